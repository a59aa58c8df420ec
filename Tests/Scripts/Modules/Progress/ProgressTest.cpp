/*
 * Runs the save system on preferences in memory and checks what is written, what comes back and
 * what survives damage. A Start stands for one run of the program: it builds all services anew,
 * while the preferences belong to the fixture and carry the texts from one Start to the next.
 * Loading takes the texts through ILocalSaveService into the models, and saving a progress service
 * writes its model back. What goes wrong on the way is read from the console.
 */
#include <gtest/gtest.h>

#include "Engine/Core/Console.hpp"
#include "Engine/Data/Json.hpp"
#include "Engine/Storage/Preferences.hpp"
#include "Scripts/Modules/Progress/BattleModel.hpp"
#include "Scripts/Modules/Progress/BlocksModel.hpp"
#include "Scripts/Modules/Progress/CurrencyModel.hpp"
#include "Scripts/Modules/Progress/IGeneralProgressService.hpp"
#include "Scripts/Modules/Progress/ILocalSaveService.hpp"
#include "Scripts/Modules/Progress/ProgressInstaller.hpp"
#include "Scripts/Modules/Progress/ProgressTransactionService.hpp"
#include "Scripts/Modules/Progress/TowerModel.hpp"
#include "Scripts/Modules/Progress/TutorialModel.hpp"
#include "Tests/Scripts/Modules/Progress/RecordCases.hpp"

namespace Game {
namespace {

// One start of the program on the preferences of the last one.
struct Start {
  // Installs but loads nothing, so a test can act before Load. The preferences are only referred
  // to and must outlive the Start.
  explicit Start(Preferences& preferences) {
    container.BindExisting<Preferences>(preferences);
    ProgressInstaller::Install(container);
  }
  void Load() {
    Get<ILocalSaveService>().Initialize();
    // With true, records whose text is out of date are also written back; with false, the
    // preferences stay as they are.
    Get<ILocalSaveService>().LoadProgress(true);
  }
  template <class T>
  T& Get() {
    return container.Get<T>();
  }
  Container container{"test"};
};

struct ProgressTest : testing::Test {
  ConsoleRecorder console;
  Preferences preferences{Preferences::InMemory};
};

TEST_F(ProgressTest, EveryRecordHasItsExactTextAndIsReadBack) {
  Start start(preferences);
  // Keyed by name, so two records of the same name would fall together and the size check below
  // would notice. The same check catches a record that has no case.
  OrderedMap<std::string, IPersistent*> records;
  for (IPersistent* record : start.container.All<IPersistent>())
    records[EnumName(record->ProgressType())] = record;
  ASSERT_EQ(records.size(), std::size(RecordCases));
  for (auto& [name, fresh, filled] : RecordCases) {
    IPersistent& record = *records.at(name);
    EXPECT_EQ(record.Write(), fresh);
    EXPECT_TRUE(record.Read(filled));
    EXPECT_EQ(record.Write(), filled);
    // Reading replaces the whole record: keys that are absent go back to their defaults and don't
    // keep the filled values.
    EXPECT_TRUE(record.Read("{}"));
    EXPECT_EQ(record.Write(), fresh);
  }
}

TEST_F(ProgressTest, AnEmptyTextReplacesNoRecord) {
  preferences.SetText("Battle", R"({"LevelShowNumber":7})");
  Start start(preferences);
  // Done before loading, so a service that took the empty text for a record would end with the
  // default level 1 and not with 7.
  start.Get<ILocalSaveService>().SetData(ProgressType::Battle, "");
  start.Load();
  EXPECT_EQ(start.Get<IBattleProgress>().Model().LevelShowNumber, 7);
}

TEST_F(ProgressTest, ASlotIsReadAsTheClassThatItNames) {
  // The class is chosen while a block's list of slots is read, so the slot is wrapped in a block.
  // The returned pointer is a copy and keeps the slot alive after the block is gone; at(0) throws
  // if the slot was dropped.
  auto read = [](std::string_view slot) {
    return FromJsonStrictly<BlockData>(R"({"blockSlots":[)" + std::string(slot) + "]}").blockSlots.at(0);
  };
  // Here blockSlotType stands behind the weapon's own key: 1 makes a weapon and 2 a passenger,
  // wherever the key stands. Without it, BlockWeaponType alone doesn't make a weapon. A null stays
  // an empty pointer, and a number is an error.
  auto weapon =
      std::dynamic_pointer_cast<BlockWeaponData>(read(R"({"BlockWeaponType":8,"blockSlotType":1})"));
  ASSERT_TRUE(weapon);
  EXPECT_EQ(weapon->BlockWeaponType, BlockWeaponType::Saw);
  auto passenger =
      std::dynamic_pointer_cast<PassengerRuntimeData>(read(R"({"blockSlotType":2,"passengerLook":{}})"));
  ASSERT_TRUE(passenger);
  EXPECT_EQ(passenger->passengerLook, HeroLook());
  EXPECT_FALSE(std::dynamic_pointer_cast<BlockWeaponData>(read(R"({"BlockWeaponType":8,"isUsing":true})")));
  EXPECT_FALSE(read("null"));
  EXPECT_THROW(read("5"), DataError);
}

TEST_F(ProgressTest, WhatWasSavedIsThereAtTheNextStart) {
  {
    Start first(preferences);
    first.Load();
    EXPECT_FALSE(first.Get<ILocalSaveService>().HasSavedProgress());
    first.Get<ITowerProgress>().Model().TowerLevelingData.Level = 5;
    first.Get<ITowerProgress>().SaveData();
    first.Get<ICurrencyProgress>().SetAmount(CurrencyType::Gem, 7);
    // Changes the model directly after SetAmount has stored the record, so the 9 is lost with this
    // Start.
    first.Get<ICurrencyProgress>().Model().Gears = 9;  // never saved
    // Clears the model in memory only; the stored level 5 must still be there at the next start.
    first.Get<ITowerProgress>().ClearData();
  }
  Start second(preferences);
  // Asked before loading, so the answer comes from the preferences and not from the models.
  EXPECT_TRUE(second.Get<ILocalSaveService>().HasSavedProgress());
  second.Load();
  EXPECT_EQ(second.Get<ITowerProgress>().Model().TowerLevelingData.Level, 5);
  EXPECT_EQ(second.Get<ICurrencyProgress>().GetAmount(CurrencyType::Gem), 7);
  EXPECT_EQ(second.Get<ICurrencyProgress>().GetAmount(CurrencyType::Gears), 0);
  // Loading creates no text for a record that nobody has saved.
  EXPECT_FALSE(preferences.Has("Battle"));
  // Only the records with a saved text are listed, and Currency comes before Tower although Tower
  // was saved first.
  EXPECT_EQ(second.Get<ProgressTransactionService>().ComposeTransactions(),
            (std::vector{ProgressType::Currency, ProgressType::Tower}));
}

TEST_F(ProgressTest, RecordsOfOlderVersionsAreStoredAnew) {
  preferences.SetText("Tutorial", R"({"old":1})");
  Start start(preferences);
  // The first load leaves the old text alone. The second writes the record in today's form, in
  // which the unknown key "old" is gone and the missing list is there.
  start.Get<ILocalSaveService>().LoadProgress(false);
  EXPECT_EQ(preferences.GetText("Tutorial"), R"({"old":1})");
  start.Load();
  EXPECT_EQ(preferences.GetText("Tutorial"), R"({"passedTutorials":[]})");
}

// Three kinds of text at once: Currency is cut off, Tower has a text where a number belongs, and
// Tutorial is good. Two errors are expected, and the good record must load in spite of its
// neighbours.
TEST_F(ProgressTest, AnUnreadableRecordIsCopiedAndTheOthersLoad) {
  preferences.SetText("Currency", R"({"Gems":12,"Gears)");
  preferences.SetText("Tower", R"({"TowerLevelingData":{"Level":5,"AttackPercent":"x"}})");
  preferences.SetText("Tutorial", R"({"passedTutorials":["InventoryTutor"]})");
  Start start(preferences);
  start.Load();
  EXPECT_EQ(console.Count(ConsoleKind::Error), 2);
  EXPECT_TRUE(
      console.Has("[Error] [Progress] [LocalSaveService] Failed to load Tower.\nException: "
                  R"(TowerLevelingData.AttackPercent should be a number, not "x")"));
  // The level 5 stood before the bad field and could be read, but a record is taken whole or not
  // at all, so the default 1 remains.
  EXPECT_EQ(start.Get<ITowerProgress>().Model().TowerLevelingData.Level, 1);
  EXPECT_EQ(start.Get<ITutorialProgress>().Model().passedTutorials.size(), 1u);

  // Loading leaves the damaged text under its key. Saving replaces it, and by then the copy must
  // exist, or the player's text would be lost.
  EXPECT_EQ(preferences.GetText("Currency"), R"({"Gems":12,"Gears)");
  start.Get<ICurrencyProgress>().SetAmount(CurrencyType::Gem, 1);
  EXPECT_EQ(preferences.GetText("Currency.unreadable"), R"({"Gems":12,"Gears)");
  EXPECT_TRUE(preferences.GetText("Currency").starts_with(R"({"CoinsLevel":0,"Gems":1,)"));
}

// A key that names no known kind drops only its own entry, also in a map deeper inside a record.
// The rest is kept, and the record is stored again without it: "thor" stays with level 7 while
// "juggler" goes.
TEST_F(ProgressTest, AKindThatNobodyKnowsCostsOnlyItsOwnEntry) {
  preferences.SetText("PassengerUpgrade", R"({"Passengers":{"juggler":{"Level":2},"thor":{"Level":7}}})");
  preferences.SetText("Common", R"({"ReactorData":{"Abilities":{"juggler":{},"ghost":{}}}})");
  Start start(preferences);
  start.Load();
  EXPECT_TRUE(console.Has("PassengerUpgrade: Passengers.juggler"));
  EXPECT_TRUE(preferences.GetText("PassengerUpgrade").starts_with(R"({"Passengers":{"thor":{"Level":7,)"));
  EXPECT_NE(preferences.GetText("Common").find(R"("Abilities":{"ghost":)"), std::string::npos);
}

TEST_F(ProgressTest, AnUnreadableRecordThatNothingWritesIsToldOnce) {
  preferences.SetText("Tutorial", "{");
  // No text is saved between the two starts, so the record is just as unreadable the second time.
  // Only the preferences can tell the second start that the first has already reported it.
  for (bool isTold : {true, false}) {
    Start start(preferences);
    start.Load();
    EXPECT_EQ(start.Get<ILocalSaveService>().HasUnreadableProgress(), isTold);
  }
}

TEST_F(ProgressTest, EnergyIsNotInTheWallet) {
  Start start(preferences);
  start.Get<ILocalSaveService>().Initialize();
  EXPECT_EQ(start.Get<ICurrencyProgress>().GetAmount(CurrencyType::Energy), 0);
  start.Get<ICurrencyProgress>().SetAmount(CurrencyType::Energy, 5);
  // The second line is the one of SetAmount, as GetAmount has already logged its own. The record
  // is stored even though the amount was refused.
  EXPECT_EQ(console.Lines().at(1).text, "[Error] [Progress] No type: Energy");
  EXPECT_TRUE(preferences.Has("Currency"));
}

TEST_F(ProgressTest, TheHighestStageOnlyRises) {
  Start start(preferences);
  auto& progress = start.Get<IGeneralProgressService>();
  int saves = 0;
  Connection count = start.Get<IBattleProgress>().OnDataUpdated.Connect([&] { ++saves; });
  // The logical stage counts on top of the passed ones: 10 and 3 give 13. The later 2 would give
  // 12, which is lower, so it changes nothing and saves nothing; hence two saves for three calls.
  progress.UpdatePassedStages(10);
  progress.UpdateMaxReachedLogicalStage(3);
  progress.UpdateMaxReachedLogicalStage(2);
  EXPECT_EQ(progress.MaxReachedLogicalStage(), 13);
  EXPECT_EQ(saves, 2);
}

}  // namespace
}  // namespace Game
