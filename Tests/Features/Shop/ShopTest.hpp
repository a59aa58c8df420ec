/*
 * Runs the real services of shop, progress and rewards on a temporary folder and lets a test
 * decide when the program starts, stops or dies. Restart builds everything from the files, Quit
 * takes it down in order, Kill does so with a disk that no longer writes, and StartAnew also
 * clears the folder. References from Get, Wallet or Product hold only until the next of these
 * calls. The clock, the recorded console lines, storeMode and editTables outlive them.
 */
#pragma once

#include <gmock/gmock.h>

#include <atomic>

#include "Engine/Core/Console.hpp"
#include "Features/DailyRewards/IDailyRewardsService.hpp"
#include "Features/PlayerTower/TowerInstaller.hpp"
#include "Features/Rewards/GlobalRewardsService.hpp"
#include "Features/Rewards/RewardsInstaller.hpp"
#include "Features/Shop/IShopService.hpp"
#include "Features/Shop/ShopConfigService.hpp"
#include "Features/Shop/ShopInstaller.hpp"
#include "MirvexExtensions/LocalBackend.hpp"
#include "MirvexExtensions/Mirvex.hpp"
#include "Scripts/GeneralServices/GeneralServicesInstaller.hpp"
#include "Scripts/Infrastructure/IInitializable.hpp"
#include "Scripts/Modules/Progress/IGeneralProgressService.hpp"
#include "Scripts/Modules/Progress/ILocalSaveService.hpp"
#include "Scripts/Modules/Progress/ProgressInstaller.hpp"
#include "Scripts/Modules/Progress/ShopModel.hpp"
#include "Tests/EditTable.hpp"
#include "Tests/Engine/TemporaryFolder.hpp"

namespace Game {

// A disk on which nothing happens any more after so many steps, as if the program had been killed there.
struct DyingDisk final : FileSteps {
  // The step is counted first, so a dead program leaves no bytes. The two flushes only count: the
  // files are read back on the same running system.
  void Write(int file, std::string_view content) override { Step(), FileSteps::Write(file, content); }
  void Flush(int) override { Step(); }
  void FlushFolder(const std::filesystem::path&) override { Step(); }
  // A full disk fails only here, when the new file should replace the old one, so the old save
  // stays whole. storeWrites rises after the rename, when the store's file is really in place.
  void Rename(const std::filesystem::path& from, const std::filesystem::path& to) override {
    Step();
    if (isFullForSaves && to != TestStore::File()) throw std::runtime_error("the disk is full");
    FileSteps::Rename(from, to);
    storeWrites += to == TestStore::File();
  }
  // At 0 it stays at 0, so all later steps fail as well until a test sets a new limit.
  void Step() {
    if (stepsLeft == 0) throw std::runtime_error("the program is dead");
    --stepsLeft;
  }

  static constexpr int Endless = 1'000'000;
  // Atomic, so that a file may be written on another thread than the one that sets the limit.
  std::atomic<int> stepsLeft = Endless, storeWrites = 0;
  std::atomic<bool> isFullForSaves = false;
};

// The rules of shop and days with the tables that ship and real files, but without a screen. It begins at
// noon, at level 10.
struct ShopTest : testing::Test {
  static constexpr int64_t Minute = 60, Hour = 60 * Minute, Day = 24 * Hour;

  ShopTest() {
    Folders::SetData(folder);
    FileSteps::Replace(&disk);
    world.Clock().SetCalendar(740'000 * RichDateTime::TicksPerDay + RichDateTime::TicksPerDay / 2);
    // Runs before the constructor of a derived fixture, so without its editTables. A fixture that
    // sets them must start anew itself.
    StartAnew();
  }
  ~ShopTest() override {
    Quit();
    FileSteps::Replace(nullptr);
    Folders::SetData(formerFolder);
  }

  // The files can go only after Quit, which may still write. The flush at the end puts level 10 on
  // the disk, so a kill in the test falls back to this state.
  void StartAnew() {
    Quit();
    for (const auto& file : std::filesystem::directory_iterator(folder)) std::filesystem::remove(file);
    disk.stepsLeft = DyingDisk::Endless;
    disk.storeWrites = 0;
    Restart();
    Get<IGeneralProgressService>().SetLevelShowNumber(10);
    preferences->Flush();
  }
  // Takes down users before what they use: the scene hangs on the container, and the container
  // refers to the preferences. A second call does nothing.
  void Quit() {
    Container::SetGame(nullptr);
    scene.reset();
    container.reset();
    preferences.reset();
  }
  // Only what is on the disk by now is known at the next start.
  void Kill() {
    disk.stepsLeft = 0;
    Quit();
    disk.stepsLeft = DyingDisk::Endless;
  }
  // Tables are edited after the installers have bound them and before the save is loaded and the
  // services initialize, so no service starts with old numbers. Without a scene a test can still
  // limit the steps before OpenScene.
  void Restart(bool withScene = true) {
    Quit();
    preferences.emplace(folder);
    container = std::make_unique<Container>("test");
    container->BindExisting<Preferences>(*preferences);
    ProgressInstaller::Install(*container);
    GeneralServicesInstaller::Install(*container);
    TowerInstaller::Install(*container);
    RewardsInstaller::Install(*container);
    ShopInstaller::Install(*container);
    Get<Mirvex>().init();
    Get<LocalBackend>().Config().Store = storeMode;
    if (editTables) editTables();
    Get<ILocalSaveService>().Initialize();
    Get<ILocalSaveService>().LoadProgress(false);
    for (IInitializable* service : container->All<IInitializable>()) service->Initialize();
    Get<IShopService>().Initialize();
    Get<IDailyRewardsService>().Initialize();
    if (withScene) OpenScene();
  }
  void OpenScene() {
    scene = std::make_unique<Container>("scene", container.get());
    scene->Bind<GlobalRewardsService, IGlobalRewardsService>();
    Container::SetGame(scene.get());
    // A short run, so that what waits for the first tick of the scene has happened before the test
    // goes on.
    world.Run(0.05f);
  }

  template <class T>
  T& Get() {
    return container->Get<T>();
  }
  template <class T>
  T& Table() {
    return EditTable<T>(*container);
  }
  ShopModel& Saved() { return Get<IShopProgress>().Model(); }
  // The id must be in the table: the result is dereferenced without a check.
  const ShopProductConfig& Product(std::string_view id) {
    return *Get<ShopConfigService>().Config().GetByInternalId(id);
  }
  BaseCurrencyService& Wallet(CurrencyType type) { return *Get<ICurrencyWallet>().TryGet(type); }
  int64_t Gems() { return Wallet(CurrencyType::Gem).Amount(); }
  // Goes back with a negative number. The world doesn't run, so nothing that waits for a tick
  // happens yet.
  void MoveClock(int64_t seconds) {
    world.Clock().SetCalendar(world.Clock().UtcTicks() + seconds * Clock::TicksPerSecond);
  }
  std::vector<std::string> Errors() const {
    std::vector<std::string> errors;
    for (const ConsoleLine& line : console.Lines())
      if (line.kind >= ConsoleKind::Error) errors.push_back(line.text);
    return errors;
  }

  // Declared first, since it must read the folder before the constructor replaces it.
  const std::filesystem::path formerFolder = Folders::Data();
  TemporaryFolder folder;
  DyingDisk disk;
  StoreMode storeMode = StoreMode::instant;
  std::function<void()> editTables;  // at each start
  ConsoleRecorder console;
  World world;
  std::optional<Preferences> preferences;
  std::unique_ptr<Container> container, scene;
};

}  // namespace Game
