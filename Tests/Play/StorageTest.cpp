// A session in which the disk fails, and the program may be killed at any moment.
#include <gmock/gmock.h>
#include <unistd.h>

#include <nlohmann/json.hpp>
#include <set>

#include "Engine/Storage/Folders.hpp"
#include "Engine/Storage/Preferences.hpp"
#include "Engine/UI/Seen.hpp"
#include "Features/DailyRewards/IDailyRewardsService.hpp"
#include "Features/Global/UI/Toolbar/IToolbarService.hpp"
#include "Features/Levels/IEndAttemptService.hpp"
#include "Features/Pages/Inventory/InventoryPanelController.hpp"
#include "Features/Pages/TowerUpgrade/TowerLevelingPanelController.hpp"
#include "Features/Passengers/Collection/PassengersPageController.hpp"
#include "Features/Reactor/IReactorBalanceService.hpp"
#include "Features/Reactor/IReactorCraftService.hpp"
#include "Features/Rewards/IGlobalRewardsService.hpp"
#include "Features/Shop/ShopRewardPresenter.hpp"
#include "Features/Stops/Revive/IReviveService.hpp"
#include "Scripts/GeneralServices/Currency/ICurrencyWallet.hpp"
#include "Scripts/Modules/Levels/ILevelProgressService.hpp"
#include "Scripts/Modules/Progress/BattleModel.hpp"
#include "Scripts/Modules/Progress/CommonModel.hpp"
#include "Tests/Play/BossSteps.hpp"

namespace Game {
namespace {

namespace fs = std::filesystem;

// Fails once in each save, at the same step, and keeps what a killed program would leave before every step.
class FailingDisk final : public FileSteps {
 public:
  // One copy of the data folder, taken just before a step, which the test later opens as a
  // restarted program would.
  struct Moment {
    fs::path folder;
    size_t safe;  // so many generations had reached the disk
  };

  // Pass raises _step before comparing it, so a value of 0 is never met and no step fails.
  static constexpr int Never = 0;

  // The disk has to be made before the Player and outlive it, because file steps go through this
  // object until the destructor takes it out again.
  FailingDisk(int failingStep, fs::path root) : _failingStep(failingStep), _root(std::move(root)) {
    FileSteps::Replace(this);
  }
  ~FailingDisk() override {
    FileSteps::Replace(nullptr);
    fs::remove_all(_root);
  }

  // New text opens a generation and restarts the count of steps. A retry brings the same text, so
  // the count runs on: with a failing step of 3, the first rename fails, the retry's write counts
  // as 4, and 3 isn't met again until the content changes.
  void Write(int file, std::string_view content) override {
    if (generations.empty() || generations.back() != content) {
      generations.emplace_back(content);
      _step = 0;
    }
    // The step falls between the two halves, so both the copy and a failure find a file that is
    // cut in the middle.
    FileSteps::Write(file, content.substr(0, content.size() / 2));
    Pass();
    FileSteps::Write(file, content.substr(content.size() / 2));
  }
  void Flush(int file) override {
    Pass();
    FileSteps::Flush(file);
  }
  void Rename(const fs::path& from, const fs::path& to) override {
    Pass();
    FileSteps::Rename(from, to);
  }
  void FlushFolder(const fs::path& folder) override {
    Pass();
    FileSteps::FlushFolder(folder);
    // Reached only if the flush didn't throw. A rename may be lost until its folder is flushed, so
    // a generation isn't counted before this point.
    _safe = generations.size();
  }

  std::vector<std::string> generations;
  std::vector<Moment> moments;

 private:
  // The copy comes before the throw, so a step that fails leaves its moment too. The number of
  // moments so far names the folder, which keeps the names apart.
  void Pass() {
    fs::path copy = _root / std::to_string(moments.size());
    fs::create_directories(copy);
    for (auto& entry : fs::directory_iterator(Folders::Data()))
      if (entry.path().filename() != "preferences.lock") fs::copy(entry, copy);
    moments.push_back({copy, _safe});
    if (++_step == _failingStep) throw std::system_error(EIO, std::generic_category(), "the test's disk");
  }

  const int _failingStep;
  const fs::path _root;
  int _step = 0;
  size_t _safe = 0;
};

// A price and its goods, which lie in different parts of the save: "record" or "record/member".
struct Deal {
  const char* name;
  std::vector<std::string> sides;
  // It only has to set the deal going: Close runs further frames and waits for the save to change.
  std::function<void(Container&)> close;
};

// These run in this order within one session and draw on the same stock that Prepare hands out, so
// a new deal may need more of it there.
const std::vector<Deal> DealsInLobby = {
    {"an upgrade of the train",
     {"Currency", "Tower"},
     [](Container& services) { services.Get<TowerLevelingPanelController>().View()->cards[0]->Click(); }},
    {"a summon of passengers",
     {"Currency", "PassengerUpgrade"},
     [](Container& services) { services.Get<PassengersPageController>().SummonX1Button()->Click(); }},
    {"an upgrade of a passenger",
     {"Currency", "PassengerUpgrade"},
     [](Container& services) {
       auto& page = services.Get<PassengersPageController>();
       // value() throws if no passenger can be upgraded; Prepare unlocks one and gives it cards
       // for this.
       page.TryGetFirstUpgradeablePassenger().value().button.Click();
       page.UpgradeButton()->Click();
     }},
    {"a summon of boosters",
     {"Currency", "Common/ReactorData"},
     [](Container& services) {
       auto& reactor = services.Get<IReactorCraftService>();
       reactor.Craft(services.Get<IReactorBalanceService>().SummonX1());
     }},
    {"recycled parts",
     {"Currency", "PlayerStuff"},
     [](Container& services) {
       services.Get<InventoryPanelController>().ShowRecyclePopUp();
       RecyclePopUp& recycling = services.Get<RecyclePopUpController>().View();
       recycling.recycleAllButton->Click();
       recycling.confirmRecyclePopUp->confirmButton->Click();
     }},
    {"energy for gems",
     {"Currency", "Common/EnergyData"},
     [](Container& services) {
       const ShopConfig& shop = services.Get<ShopConfigService>().Config();
       auto energy = std::ranges::find(shop.Products, "energy_10", &ShopProductConfig::InternalId);
       Engine::Run(services.Get<ShopRewardPresenter>().Buy(*energy), "a purchase");
     }},
    {"a daily reward",
     {"Currency", "Common/DailyRewardsData"},
     [](Container& services) {
       auto& days = services.Get<IDailyRewardsService>();
       // value() throws if nothing can be claimed, which is why Prepare empties DailyRewardsData.
       days.CompleteClaim(days.TryClaim().value());
     }},
};

class Session {
 public:
  explicit Session(FailingDisk& disk) : _disk(disk) {
    TapUntil(Localization::Common::OK, Localization::MainUI::PLAY);
  }

  // Rewards, purchases and a level, all of it saved at the end.
  void Play() {
    // Saving after each change gives the changes generations of their own, so a lost one can be
    // told from the one before it.
    Save();
    auto& gems = _player.Services().Get<GemCurrencyService>();
    InGame<IGlobalRewardsService>()->ApplyReward(
        {.CurrencyRewards = {{CurrencyType::Gem, 50}}, .SkinIds = {"full_boss_2"}},
        RewardFlightData::Deferred());
    Save();
    gems.Spend(20);
    Save();
    SetOff();
    Save();
    for (int stage : {1, 2}) {
      InGame<ILevelProgressService>()->ChangeStageIndex(stage);
      _player.Services().Get<IReviveService>().SaveReviveCheckpoint();
      Save();
    }
    InGame<IEndAttemptService>()->EndAttempt();
    TapUntil(Localization::Common::CONFIRM, Localization::MainUI::PLAY);
    Save();
    EXPECT_EQ(gems.Amount(), 30);
  }

  // In the lobby, at a stop and with a boss.
  void CloseAllDeals() {
    Prepare();
    for (const Deal& deal : DealsInLobby) Close(deal);
    _player.Restart();  // their windows are in the way
    TapUntil(Localization::Common::OK, Localization::MainUI::PLAY);
    SetOff();
    // The list needs an entry before the deal, or its side of the save would have nothing to lose.
    // The Save below makes this the state from which Close starts.
    _player.Services().Get<IBattleProgress>().Model().DeathBlockIds = {7};
    InGame<IBattleProgress>()->SaveData();
    Save();
    _player.AtStops = StopManner::Plays;
    Close({"a wagon at a death point", {"Battle/DeathBlockIds", "Blocks"}, [](Container&) {
             DriveToStop(StageKey::death_point, 0);
           }});
    InGame<ILevelStagesController>()->ForcePassToStage(InGame<ILevelProgressService>()->LastStageIndex() - 1);
    // Looked up anew at each call, since the stage changes during the wait; null means that no
    // boss stage is running yet.
    auto boss = [] {
      auto* stage = RunningStage<BossStageController>();
      return stage ? stage->Boss() : nullptr;
    };
    _player.WaitFor("the boss", [&] { return boss() && boss()->IsReady(); });
    Close({"the gems of a boss", {"Battle/ReceivedLevelRewards", "Currency/Gems"}, [&](Container&) {
             boss()->ForceKill();
           }});
  }

 private:
  // A notice that nothing could be saved may come between at any time, as the disk has its own thread.
  void TapUntil(std::string_view button, std::string_view text) {
    // Gives up after 40 rounds of half a second, about 20 seconds, and then the expectation below
    // fails.
    for (int i = 0; i < 40 && !_player.Sees(text); ++i) {
      for (const Tappable& seen : FindTappable())
        if (seen.text == _player.Text(Localization::Common::OK) ||
            seen.text.starts_with(_player.Text(button)))
          _player.TapAt(seen.place);
      _player.Wait(0.5f);
    }
    EXPECT_TRUE(_player.Sees(text)) << text;
  }
  void SetOff() {
    TapUntil(Localization::MainUI::PLAY, Localization::Stats::EXP);
    _player.Wait(2);
  }
  void Save() {
    auto& preferences = _player.Services().Get<Preferences>();
    // Flush returns false when a save fails. Three failures are put up with, and the fourth fails
    // the test; the assertion leaves only this method, so the caller goes on.
    for (int tries = 0; !preferences.Flush(); ++tries) ASSERT_LT(tries, 3);
  }
  // Gives every deal what it costs or consumes, and ends with a save, because Close needs at least
  // one generation to start from.
  void Prepare() {
    Container& services = *Container::Game();
    for (BaseCurrencyService* currency : _player.Services().All<BaseCurrencyService>())
      currency->SetAmount(5000);
    auto& crew = services.Get<IPassengerCollectionService>();
    crew.Unlock(PassengerType::barman);
    crew.AddCards(PassengerType::barman, 10);
    services.Get<IPlayerWeaponService>().AddWeaponPart("revolver_2_common");
    services.Get<ICommonProgress>().Model().DailyRewardsData = {};
    for (PageId page : {PageId::TowerUpgrade, PageId::Passengers, PageId::Inventory}) {
      services.Get<IToolbarService>().GoTo(page);
      _player.Wait(0.5f);
    }
    Save();
  }
  // Closes the deal, saves after every frame and gathers the distinct states of its sides from all
  // generations written meanwhile. Sides that always change together show up as equally many
  // values and states.
  void Close(const Deal& deal) {
    constexpr int Patience = 1200, Aftermath = 60;  // frames
    // Starts at the last generation before the deal, so that the untouched state is among those
    // compared.
    size_t next = _disk.generations.size() - 1;
    std::set<std::vector<std::string>> states;
    deal.close(*Container::Game());
    // The countdown starts only when a second state has appeared, as the comparison adds 0 or 1. A
    // deal thus has up to 1200 frames to show itself, and then a side that lags behind has about
    // 60 more to give itself away.
    for (int frame = 0, left = Aftermath; frame < Patience && left > 0; ++frame, left -= states.size() > 1) {
      _player.Wait(0.001f);
      Save();
      for (; next < _disk.generations.size(); ++next) {
        std::vector<std::string> state;
        for (const std::string& side : deal.sides) state.push_back(PartOf(_disk.generations[next], side));
        states.insert(state);
      }
    }
    // With a single state the deal never reached the save, and the check below would pass without
    // proving anything.
    EXPECT_GT(states.size(), 1u) << deal.name;
    // A deal from 100 coins and level 1 to 90 and level 2 gives two states and two values a side.
    // Had a save caught 90 with level 1, there would be three states but still two values a side.
    for (size_t side = 0; side < deal.sides.size(); ++side) {
      std::set<std::string> values;
      for (const auto& state : states) values.insert(state[side]);
      EXPECT_EQ(values.size(), states.size()) << deal.name << testing::PrintToString(states);
    }
  }
  // A record is stored as a string that is JSON itself, hence the second parse. For
  // "Common/EnergyData" the slash is at 6, so "Common" is the record and "EnergyData" its member;
  // without a slash, min turns npos into the full length and the whole record is returned. A
  // missing record or member reads as null.
  static std::string PartOf(const std::string& save, const std::string& part) {
    using Json = nlohmann::json;
    const size_t slash = std::min(part.find('/'), part.size());
    const Json stored = Json::parse(save).value(part.substr(0, slash), "null"),
               record = Json::parse(stored.get<std::string>());
    return (slash == part.size() ? record : record.value(part.substr(slash + 1), Json())).dump();
  }

  FailingDisk& _disk;
  Player _player;
};

TEST(StorageTest, ADiskThatFailsOnceAndAKilledProgramCostAtMostTheLastChange) {
  constexpr int Steps = 5;  // write, flush, two renames, and the flush of the folder
  int olderOnes = 0;
  for (int failing = 1; failing <= Steps; ++failing) {
    SCOPED_TRACE(failing);
    // The process number keeps test programs that run side by side out of each other's folders.
    FailingDisk disk(failing,
                     fs::temp_directory_path() / ("armoured-train-moments-" + std::to_string(getpid())));
    Session(disk).Play();
    EXPECT_GE(disk.generations.size(), 6u);
    // Opening the copies must not go through the disk any more: a step taken there would add to
    // the moments while the loop walks over them.
    FileSteps::Replace(nullptr);

    ConsoleRecorder console;
    for (auto& [folder, safe] : disk.moments) {
      bool hasNewest = fs::exists(folder / "preferences.json");
      // Read before Preferences opens the folder, since opening may move or replace the files.
      auto fresh = ReadFile(folder / "preferences.json.new");
      auto trouble = Preferences(folder).TroubleAtStart();
      std::string after = ReadFile(folder / "preferences.json").value_or("");
      auto found = std::find(disk.generations.begin(), disk.generations.end(), after);
      // Counts from 1 to match safe. Text that was never saved is not found and gets one more than
      // the number of generations, which the first expectation below catches.
      size_t generation = size_t(found - disk.generations.begin()) + 1;
      if (safe == 0) continue;  // nothing was there to lose
      EXPECT_LE(generation, disk.generations.size()) << folder << " holds what was never saved";
      EXPECT_GE(generation, safe) << folder;
      // Without preferences.json, the complete new file may be taken silently, and only something
      // else counts as older. A missing new file is an empty optional, which differs from any
      // text.
      bool isOlder = !hasNewest && after != fresh;
      EXPECT_EQ(trouble, isOlder ? Preferences::Trouble::OlderTaken : Preferences::Trouble::None) << folder;
      olderOnes += isOlder;
    }
  }
  // Makes sure that the fallback to an older save really occurred in some moment, so its branch
  // above was tested.
  EXPECT_GT(olderOnes, 0);
}

TEST(StorageTest, AfterEachFrameTheDiskHoldsBothSidesOfADealOrNeither) {
  FailingDisk disk(FailingDisk::Never,
                   fs::temp_directory_path() / ("armoured-train-deals-" + std::to_string(getpid())));
  Session(disk).CloseAllDeals();
}

TEST(StorageTest, ThePlayerIsToldWhenAnOlderSaveIsTaken) {
  Player player;
  // Asks the services each time, because a wallet from before the Kill must not be used after it.
  auto gems = [&] { return player.Services().Get<ICurrencyWallet>().TryGet(CurrencyType::Gem); };
  player.WaitFor("the lobby", [&] { return player.Sees(Localization::MainUI::PLAY); });
  player.Wait(1);
  // Two flushed saves are needed: the second holds 50, and the first, with 20, is what remains to
  // fall back on.
  for (int64_t amount : {20, 50}) {
    gems()->SetAmount(amount);
    ASSERT_TRUE(player.Services().Get<Preferences>().Flush());
  }
  // Cutting the newest save to its first 100 bytes leaves JSON without its end, so it can't be
  // read.
  fs::resize_file(Folders::Data() / "preferences.json", 100);
  player.Kill();
  player.WaitFor("the notice", [&] { return player.Sees(Localization::Saves::OLDER_TAKEN); });
  EXPECT_EQ(gems()->Amount(), 20);
  player.Tap(Localization::Common::OK);
  player.Tap(Localization::MainUI::PLAY);
}

}  // namespace
}  // namespace Game
