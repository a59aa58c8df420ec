/*
 * Prepares a player's progress for chosen lessons and follows the hand that teaches them.
 * LeaveLessons decides which lessons are still due, while FixLessonTables and AffordLessons give
 * them known prices and enough to pay with. WaitForHand and FollowHand then play a lesson by
 * tapping where its fingertip points. A caller that wants the reactor open runs
 * UpgradeTrainToReactor before AffordLessons, because both set the coins and the later call wins.
 */
#pragma once

#include "Features/Global/UI/Toolbar/IToolbarService.hpp"
#include "Features/Passengers/Balance/PassengerUpgradeBalanceConfig.hpp"
#include "Features/Passengers/Collection/IPassengerCollectionService.hpp"
#include "Features/PlayerTower/TowerLeveling/ITowerLevelingService.hpp"
#include "Features/PlayerWeapon/Balance/PlayerWeaponBalanceConfig.hpp"
#include "Features/PlayerWeapon/IPlayerWeaponGiveOutService.hpp"
#include "Features/PlayerWeapon/IPlayerWeaponService.hpp"
#include "Features/Reactor/IReactorCollectionService.hpp"
#include "Features/Reactor/ReactorBalanceConfig.hpp"
#include "Scripts/GeneralServices/Currency/BaseCurrencyService.hpp"
#include "Scripts/Modules/Tutorial/PassedTutorials.hpp"
#include "Tests/EditTable.hpp"
#include "Tests/Pilot/Pupil.hpp"
#include "Tests/Play/Steps.hpp"

namespace Game {

// Of the lessons only these are still to come.
inline void LeaveLessons(Container& services, const std::vector<std::string_view>& ids) {
  auto& progress = services.Get<ITutorialProgress>();
  // The list is built anew, so earlier progress doesn't count. With no ids every lesson is passed;
  // an id that TutorialIDs::All lacks changes nothing here.
  progress.Model().passedTutorials.clear();
  for (std::string_view id : TutorialIDs::All)
    if (std::ranges::count(ids, id) == 0) progress.Model().passedTutorials.emplace_back(id);
  progress.SaveData();
}

// The lessons' prices and gift, whatever designers make of them. To be called at each start.
inline void FixLessonTables(Container& services) {
  FixPassengerPrices(services);
  ReactorSummonOption& abilities = EditTable<ReactorBalanceConfig>(services).summonX1;
  // The same 50 that AffordLessons hands out in reactor tokens.
  abilities.count = 1, abilities.price = 50;
  EditTable<PlayerWeaponBalanceConfig>(services).RankParams.BaseCostValue = 20;
  FixShop(EditShop(services));
}

// The pages, and all that the lessons of the lobby ask for but the reactor.
inline void AffordLessons(Container& services) {
  FixLessonTables(services);
  services.Get<IToolbarService>().UnlockSilently(
      {PageId::Inventory, PageId::Passengers, PageId::TowerUpgrade});
  services.Get<SoftCurrencyService>().SetAmount(5000);
  services.Get<GearsCurrencyService>().SetAmount(38);
  services.Get<PassengerTokensCurrencyService>().SetAmount(50);
  services.Get<ReactorTokensCurrencyService>().SetAmount(50);
  services.Get<IPassengerCollectionService>().Unlock(PassengerType::barman);
  const auto& guns = services.Get<IPlayerWeaponService>();
  const PlayerWeaponType gun = guns.CurrentWeaponType();
  // The part is of the same type as the first one applied to the current weapon, so at least one
  // part must be applied already.
  services.Get<IPlayerWeaponGiveOutService>().GiveWeaponPart(
      gun, guns.GetAppliedWeaponParts(gun).front()->PartType, 1);
}

inline void UpgradeTrainToReactor(Container& services) {
  auto& leveling = services.Get<ITowerLevelingService>();
  // Tries the three stats in turn, 0, 1, 2, 0 and so on, with the coins refilled before each try.
  // Does nothing if the reactor is unlocked already, and gives up after 1001 tries.
  for (int stat = 0; !services.Get<IReactorCollectionService>().IsReactorUnlocked(); ++stat) {
    if (stat > 1000) throw std::logic_error("no upgrade of the train unlocks the reactor");
    services.Get<SoftCurrencyService>().SetAmount(50'000);
    leveling.TryUpgrade(TowerStatType(stat % 3));
  }
}

// On the way he claims a summon's result. The first battle may take its time.
inline void WaitForHand(Player& player, const std::string& claim = "Claim") {
  // Looks for up to 25 seconds, 100 times 0.25, and taps the claim buttons that stand in the way.
  // The wait below then names what is missing if no hand has come.
  for (int looks = 0; looks < 100 && !LessonFingertip(); ++looks) {
    for (const Tappable& button : FindTappable())
      if (button.text == claim) player.TapAt(button.place);
    player.Wait(0.25f);
  }
  player.WaitFor("a lesson's hand", [] { return LessonFingertip().has_value(); });
}

inline void FollowHand(Player& player) {
  WaitForHand(player);
  // The fingertip is asked for again after the wait, so the tap goes to where the hand is now.
  player.TapAt(*LessonFingertip());
}

}  // namespace Game
