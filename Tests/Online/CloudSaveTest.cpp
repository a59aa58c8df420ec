/*
 * Runs the game's real save and session services against a server on this machine. Store changes
 * the local records, Upload sends them, and Restart builds all services anew over the same folder,
 * keyring and server, as a new start of the program would. Most calls need Connect first, and
 * again after each Restart, since the session lives in the container. The tests then compare the
 * local save, the server's objects and the console.
 */
#include "Scripts/Modules/Backend/CloudSave.hpp"

#include "Engine/Storage/Files.hpp"
#include "Engine/Storage/Folders.hpp"
#include "Scripts/Modules/Backend/BackendInstaller.hpp"
#include "Scripts/Modules/Progress/CurrencyModel.hpp"
#include "Scripts/Modules/Progress/ProgressInstaller.hpp"
#include "Tests/Engine/TemporaryFolder.hpp"
#include "Tests/Online/Servers.hpp"

namespace Game {
namespace {

namespace fs = std::filesystem;

// A keyring in memory with two ways to fail: nullopt means that it doesn't answer, an empty string
// that it has nothing under that name. While locked it reports nothing but keeps its entries.
struct TestKeyring final : Keyring {
  Task<std::optional<std::string>> Find(Entry entry) override {
    co_return answers ? std::optional(isLocked ? "" : entries[entry.name]) : std::nullopt;
  }
  Task<bool> Store(Entry entry, std::string secret) override {
    if (answers) entries[entry.name] = secret;
    co_return answers;
  }
  // The name stays with an empty secret, which Find reports just like a missing one.
  Task<bool> Remove(Entry entry) override { return Store(entry, ""); }

  bool answers = true;
  bool isLocked = false;  // it finds nothing, but opens for a store
  std::map<std::string, std::string> entries;
};

struct CloudSaveTest : testing::Test {
  CloudSaveTest() {
    // The folder has to be set before Restart, whose services load their saves from it.
    Folders::SetData(folder);
    const std::string address = server.Address();
    ServerConfig::Instance().Servers = {{.Port = std::stoi(address.substr(address.rfind(':') + 1)),
                                         .Host = "127.0.0.1",
                                         .Scheme = "http",
                                         .Environment = BuildEnvironment::Production}};
    Restart();
  }
  ~CloudSaveTest() override {
    ServerConfig::Instance().Servers.clear();
    Folders::SetData(dataBefore);
  }

  void Restart() {
    // The old services go before the new ones are made, so that two sets don't work on one folder.
    container.reset();
    container = std::make_unique<Container>("test");
    container->BindExisting<TestKeyring, Keyring>(keyring);
    container->Bind<Preferences>();
    container->Bind<Http>();
    container->Bind<NetworkConnectionService>();
    ProgressInstaller::Install(*container);
    BackendInstaller::Install(*container);
    Get<ILocalSaveService>().Initialize();
    Get<ILocalSaveService>().LoadProgress(true);
  }
  template <class T>
  T& Get() {
    return container->Get<T>();
  }
  template <class T>
  void Finish(const Task<T>& task) {
    // A failed ASSERT leaves this function alone, and the test goes on after it.
    ASSERT_TRUE(RunFramesUntil([&] { return task.IsOver(); }));
  }
  // A refused login isn't a failure here but gives false, which some tests expect. Only a login
  // that doesn't end fails.
  bool Connect() {
    Task<> login = Get<ISessionService>().Initialize(Get<IProgressResolverService>());
    Finish(login);
    return Get<ISessionService>().IsAvailable();
  }
  void Upload() { Finish(Get<ICloudSaveService>().SaveProgress()); }

  struct Save {
    int level, stage;
    int64_t gems;
    bool operator==(const Save&) const = default;
  };
  // Saves on this device alone; the server learns of it with the next Upload.
  void Store(Save save) {
    auto& battle = Get<IBattleProgress>();
    battle.Model().LevelShowNumber = save.level;
    battle.Model().GeneralProgressData.maxReachedLogicalStage = save.stage;
    battle.SaveData();
    Get<ICurrencyProgress>().Model().Gems = save.gems;
    Get<ICurrencyProgress>().SaveData();
  }
  Save Local() {
    const BattleModel& battle = Get<IBattleProgress>().Model();
    return {battle.LevelShowNumber, battle.GeneralProgressData.maxReachedLogicalStage,
            Get<ICurrencyProgress>().Model().Gems};
  }
  std::string& CloudCurrency() {
    // Needs an account, as it takes the first one. An object that isn't there yet is created
    // empty.
    return game.accounts.begin()->second.objects[{"currency_collcetion", "currency_key"}];
  }
  int64_t CloudGems() { return FromJsonStrictly<CurrencyModel>(CloudCurrency()).Gems; }
  int Troubles() { return console.Count(ConsoleKind::Warning) + console.Count(ConsoleKind::Error); }

  ConsoleRecorder console;
  // Read before the constructor's body changes the folder, so that the destructor can put the old
  // one back.
  const fs::path dataBefore = Folders::Data();
  TemporaryFolder folder;
  // Declared before the server, whose routes use it, so it outlives them.
  Online::GameServer game;
  TestServer server{[this](httplib::Server& routes) { game.Route(routes); }};
  TestKeyring keyring;
  World world;
  std::unique_ptr<Container> container;
};

TEST_F(CloudSaveTest, TheBetterSaveWins) {
  const Save cloud{4, 30, 111};
  // The level decides, then the stage, and gems don't count: {3, 99} loses to {4, 30} by its
  // level, {4, 29} by its stage. On a tie nothing moves in either direction, so the cloud keeps
  // 111 gems. A better local save replaces it, and the cloud then has 5.
  const struct {
    Save local;
    bool takesCloud;
    int64_t cloudGems;
  } cases[] = {{{3, 99, 5}, true, 111},
               {{4, 29, 5}, true, 111},
               {{4, 30, 5}, false, 111},
               {{4, 31, 5}, false, 5},
               {{5, 1, 5}, false, 5}};
  for (auto& [local, takesCloud, cloudGems] : cases) {
    ASSERT_TRUE(Connect());
    Store(cloud);
    Upload();
    Store(local);
    // The local save hasn't been uploaded, so after the restart both sides differ as the case
    // says.
    Restart();
    ASSERT_TRUE(Connect());
    Finish(Get<IProgressResolverService>().PickBestSaveBetweenLocalAndRemote());
    // After another restart Local() shows what reached the disk and not just what was in memory.
    Restart();
    EXPECT_EQ(Local(), takesCloud ? cloud : local);
    EXPECT_EQ(CloudGems(), cloudGems);
  }
  EXPECT_EQ(game.accounts.size(), 1u);
}

// A kill leaves one of the files that were written, whichever it is.
TEST_F(CloudSaveTest, AKillWhileTheCloudCopyIsTakenLeavesOneWholeSave) {
  // Keeps a copy of each content on its way to the disk, so that each state a kill could leave can
  // be tried later.
  struct Generations final : FileSteps {
    void Write(int file, std::string_view content) override {
      written.emplace_back(content);
      FileSteps::Write(file, content);
    }
    std::vector<std::string> written;
  } disk;
  const Save cloud{9, 1, 111}, local{2, 1, 5};
  ASSERT_TRUE(Connect());
  Store(cloud);
  Upload();
  Store(local);

  FileSteps::Replace(&disk);
  Restart();
  FileSteps::Replace(nullptr);
  EXPECT_TRUE(Connect());
  // Drops what the start and the login wrote; the list then holds the writes from here on.
  disk.written.clear();
  // An unrelated change is waiting to be written when the taking starts, so the first generation
  // still has the local save.
  Get<Preferences>().SetInt("Something", 1);
  Task<> taking = Get<IProgressResolverService>().PickBestSaveBetweenLocalAndRemote();
  // Flush comes first in the condition, so it is called on each turn, even while the taking runs.
  EXPECT_TRUE(RunFramesUntil([&] { return Get<Preferences>().Flush() && taking.IsOver(); }));

  std::vector<Save> found;
  for (const std::string& generation : disk.written) {
    // The old services end before the file is replaced, so they can't write over the generation
    // under test.
    container.reset();
    WriteFileSafely(folder / "preferences.json", generation);
    Restart();
    found.push_back(Local());
  }
  container.reset();
  // Two writes, each a whole save. Level 9 with 5 gems would mean that the records were written
  // apart.
  EXPECT_EQ(found, (std::vector{local, cloud}));
}

TEST_F(CloudSaveTest, ABrokenCloudCopyChangesNothing) {
  ASSERT_TRUE(Connect());
  Store({9, 1, 111});
  Upload();
  Store({2, 1, 5});
  // Just the currency is broken. The battle record still has level 9 and would win, yet it must
  // not be taken without the other.
  CloudCurrency() = R"({"Gems": "many"})";
  console.Clear();
  Finish(Get<IProgressResolverService>().PickBestSaveBetweenLocalAndRemote());
  EXPECT_EQ(Troubles(), 1);
  Restart();
  EXPECT_EQ(Local(), (Save{2, 1, 5}));
}

TEST_F(CloudSaveTest, WhatAFailedUploadHeldGoesWithTheNext) {
  // The first round has a server that is down, the second one that no longer knows the token. The
  // flag adds to the gems, 5 and then 6, so that the second round has a change to send.
  for (bool refusesToken : {false, true}) {
    ASSERT_TRUE(Connect());
    Store({2, 1, 5 + refusesToken});
    game.isDown = !refusesToken;
    if (refusesToken) game.tokens.clear();
    console.Clear();
    Upload();
    EXPECT_EQ(Troubles(), 1);
    EXPECT_FALSE(console.Has("End save progress."));
    // A server that is down leaves the session usable, while a refused token ends it.
    EXPECT_EQ(Get<ISessionService>().IsAvailable(), !refusesToken);

    game.isDown = false;
    ASSERT_TRUE(Connect());
    Upload();
    EXPECT_EQ(CloudGems(), 5 + refusesToken);
    // Emptied behind the client's back: if the next upload sent the record again, it would be
    // filled.
    CloudCurrency().clear();
    Upload();
    EXPECT_EQ(CloudCurrency(), "") << "sent again without a change";
  }
}

TEST_F(CloudSaveTest, ARecordThatIsSavedDuringAnUploadStaysPending) {
  ASSERT_TRUE(Connect());
  Store({2, 1, 5});
  // The upload has taken its copy with 5 gems when this returns. The Store after it must not be
  // counted as sent when the upload ends.
  Task<> upload = Get<ICloudSaveService>().SaveProgress();
  Store({2, 1, 6});
  Finish(upload);
  EXPECT_EQ(CloudGems(), 5);
  Upload();
  EXPECT_EQ(CloudGems(), 6);
}

TEST_F(CloudSaveTest, NoCredentialIsLoggedOrLeftInThePreferences) {
  // With a keyring the secret must be in no file at all. Without one it lies in device-secret,
  // which its owner alone may read and write.
  for (bool hasKeyring : {true, false}) {
    keyring.answers = hasKeyring;
    ASSERT_TRUE(Connect());
    Upload();
    const std::string token = Get<ISessionService>().Session()->token,
                      secret = game.devices.begin()->second.secret;
    Restart();
    EXPECT_EQ(secret.size(), 64u);
    EXPECT_FALSE(console.Has(token) || console.Has(secret));
    for (const auto& file : fs::recursive_directory_iterator(folder)) {
      const std::string text = ReadFile(file).value();
      const bool isSecretFile = !hasKeyring && file.path().filename() == "device-secret";
      EXPECT_EQ(text.find(token), text.npos) << file;
      EXPECT_EQ(text.find(secret) != text.npos, isSecretFile) << file;
      if (isSecretFile)
        EXPECT_EQ(file.status().permissions(), fs::perms::owner_read | fs::perms::owner_write);
    }

    // Deleting the account and forgetting the session leaves nothing behind, so the next round
    // begins as a new device.
    ASSERT_TRUE(Connect());
    Finish(Get<IGameServerDeleteService>().DeleteAccount());
    Finish(Get<ISessionService>().Forget());
    EXPECT_TRUE(game.accounts.empty());
    EXPECT_FALSE(fs::exists(folder / "device-secret"));
    EXPECT_EQ(keyring.entries["DeviceSecret"] + keyring.entries["SessionKey"], "");
  }
}

TEST_F(CloudSaveTest, TheDeviceIdAloneOpensNothingAndASilentOrLockedKeyringLocksNobodyOutForGood) {
  ASSERT_TRUE(Connect());
  for (bool isLocked : {true, false}) {
    // In the first round the keyring answers but is locked and finds nothing; in the second it
    // doesn't answer at all.
    keyring.answers = keyring.isLocked = isLocked;
    Restart();
    EXPECT_FALSE(Connect());

    keyring.answers = true, keyring.isLocked = false;
    // Without the session key the login has to use the device's secret again, and so shows that
    // the failed try didn't replace it.
    keyring.entries.erase("SessionKey");
    Restart();
    EXPECT_TRUE(Connect());
    fs::remove(folder / "device-secret");
  }
  // A failed try must not have opened a second account.
  EXPECT_EQ(game.accounts.size(), 1u);
}

TEST_F(CloudSaveTest, NoCredentialTravelsOverPlainHttpToAnotherHost) {
  // The port is still the test server's, so a request that went out would arrive and be counted.
  ServerConfig::Instance().Servers.front().Host = "localhost";
  EXPECT_FALSE(Connect());
  EXPECT_EQ(game.requests, 0);
}

TEST_F(CloudSaveTest, NoCredentialTravelsThroughAProxy) {
  std::atomic<int> overheard = 0;
  // Takes each POST and counts it. The count is atomic because the proxy answers on its own
  // thread.
  TestServer proxy([&](httplib::Server& routes) { routes.Post(".*", [&](auto&, auto&) { ++overheard; }); });
  ::setenv("http_proxy", proxy.Address().c_str(), 1);
  // An exception set on this machine would bypass the proxy, and the test would prove nothing.
  for (const char* name : {"no_proxy", "NO_PROXY"}) ::unsetenv(name);
  EXPECT_TRUE(Connect());
  ::unsetenv("http_proxy");
  EXPECT_EQ(overheard, 0);
}

TEST_F(CloudSaveTest, TheAccountHasADisplayName) {
  auto& calls = Get<IGameServerService>();
  // Without a session the task is over at once and holds no name.
  EXPECT_EQ(*calls.GetDisplayName().Core()->value, std::nullopt);
  ASSERT_TRUE(Connect());
  Finish(calls.UpdateDisplayName("Mara"));
  auto name = calls.GetDisplayName();
  Finish(name);
  EXPECT_EQ(*name.Core()->value, "Mara");
}

TEST_F(CloudSaveTest, OfTwoAccountsTheOneThatGotFurtherIsChosen) {
  ASSERT_TRUE(Connect());
  Store({5, 1, 0});
  Upload();
  // A second session, for the user "other", beside the one of this device. The server must know
  // its token too, which the next line sees to.
  const Session own = *Get<ISessionService>().Session(), social{"social", own.expires, "other", "other"};
  game.tokens["Bearer social"] = "other";
  auto choose = [&] {
    const GameServerClient client = *Get<ISessionService>().Client();
    DeviceIdAuthorization device(client, Get<IDeviceIdService>(), Get<Credentials>());
    AuthorizationResolver resolver{client, Get<IProgressResolverService>(), device, social};
    // The task uses the objects above it, so it has to end before the function returns.
    auto choice = resolver.ChooseSession();
    Finish(choice);
    return (*choice.Core()->value)->user_id;
  };
  // The device's own save is at level 5, stage 1. Against level 4 it wins; level 5 with the same
  // stage is a tie, which goes to the other account.
  for (auto [level, chosen] : {std::pair(4, own.user_id), {5, "other"}}) {
    game.accounts["other"].objects[{"battle_collcetion", "battle_key"}] = fmt::format(
        R"({{"LevelShowNumber":{},"GeneralProgressData":{{"maxReachedLogicalStage":1}}}})", level);
    EXPECT_EQ(choose(), chosen);
  }

  // A device without an account joins the other one.
  Finish(Get<IGameServerDeleteService>().DeleteAccount());
  EXPECT_EQ(choose(), "other");
  EXPECT_EQ(game.devices.begin()->second.user, "other");
}

}  // namespace
}  // namespace Game
