/*
 * Finds the one tap that brings the train, the hero's gun or his skins a step further, and writes
 * his equipment into a run. Each errand asks the services what is still to do, then looks at which
 * page or panel is open and gives the button that leads there. No plan is kept between looks: the
 * next step follows afresh from the game's state, so a tap that had no effect is simply chosen
 * again. Reach does the tapping and keeps the only memory, a count of looks in which the goal
 * wasn't to be seen.
 */
#include "Tests/Pilot/LobbyErrands.hpp"

#include "Features/Levels/KestrowPreLevelPanel.hpp"
#include "Features/Pages/Inventory/InventoryPanelController.hpp"
#include "Features/Pages/TowerUpgrade/TowerLevelingPanelController.hpp"
#include "Features/Passengers/Collection/IPassengerCollectionService.hpp"
#include "Features/Reactor/IReactorCollectionService.hpp"
#include "Scripts/Modules/Levels/IGameUIHolder.hpp"
#include "Scripts/Modules/Tutorial/TutorialIDs.hpp"
#include "Tests/Pilot/Pupil.hpp"

namespace Game {
namespace {

constexpr int LooksBeforeEscape = 3;  // in which a window may still be opening or closing

KestrowPreLevelPanel& LobbyPanel() { return *InGame<IGameUIHolder>()->PreLevelPanel; }
const BaseButton* TabOf(PageId page) { return LobbyPanel().toolbarGroup->GetButton(page); }
bool CanVisit(PageId page) { return !InGame<IToolbarService>()->IsPageLockedOnToolbar(page); }
bool StandsOn(PageId page) { return LobbyPanel().CurrentPageId() == page; }

// Each of these gives the button that brings its errand further, or nothing when it is done.

const BaseButton* NextForTrain() {
  const auto& leveling = *InGame<ITowerLevelingService>();
  // The stat with the fewest upgrades among those that can be raised now. On a tie the earlier one
  // in the table stays, so the stats grow evenly.
  std::optional<TowerStatType> lowest;
  for (const TowerStatLook& look : TowerStatLooks)
    if (leveling.CanUpgrade(look.stat) &&
        (!lowest || leveling.GetStatUpgrades(look.stat) < leveling.GetStatUpgrades(*lowest)))
      lowest = look.stat;
  // Without the lesson or with the page locked the errand counts as done, or he would try for a
  // page he can't use yet.
  if (!lowest || !CanVisit(PageId::TowerUpgrade) || !HasHadLesson(TutorialIDs::TowerUpgradeTutor))
    return nullptr;
  if (!StandsOn(PageId::TowerUpgrade)) return TabOf(PageId::TowerUpgrade);
  const TowerLevelingPageView& page = *InGame<TowerLevelingPanelController>()->View();
  // The first amount has to be chosen before a card is tapped, and that takes a look of its own.
  if (page.amountSelector->SelectedIndex() != 0) return &page.amountSelector->TabButton(0);
  return page.cards[size_t(*lowest)].Get();
}

// The steps go by rank: equip, leave a wrong panel, clean, fit better parts, recycle, enhance,
// raise the rank. Each is asked for again at the next look, so one that is finished gives way to
// the one below it.
const BaseButton* NextInWeaponPanel(PlayerWeaponType gun) {
  const auto& guns = *InGame<IPlayerWeaponService>();
  const auto& panel = *InGame<InventoryPlayerWeaponPanelController>()->View();
  if (guns.CurrentWeaponType() != gun) return panel.EquipWeaponButton.Get();
  // Mischief has left the panel of another one open.
  if (panel.IsShown() && panel.EquipWeaponButton->Object().IsActive()) return panel.backButton.Get();
  // Dirt matters once it lowers the damage. If he can't pay for the cleaning, he goes on to the
  // steps below instead of waiting here.
  if (guns.GetDirtinessDamageMultiplier(gun) < 1 &&
      InGame<OilerCurrencyService>()->HasEnoughCurrency(guns.GetCleanCost(gun))) {
    const PlayerWeaponCleanupPanel& cleanup = *panel.playerWeaponCleanupPanel;
    return cleanup.IsShown() ? cleanup.CleanButton.Get() : panel.cleanupButton.Get();
  }
  if (guns.HasBetterPartsAvailable(gun)) return panel.EquipBestButton.Get();
  if (guns.HasRecyclableParts(gun)) {
    const RecyclePopUp& recycling = InGame<RecyclePopUpController>()->View();
    // The innermost window comes first: the confirmation lies over the pop-up, and that over the
    // panel.
    if (recycling.confirmRecyclePopUp->IsShown()) return recycling.confirmRecyclePopUp->confirmButton.Get();
    return recycling.IsShown() ? recycling.recycleAllButton.Get() : panel.recycleButton.Get();
  }
  if (guns.CanMaxEnhance(gun)) return panel.MaxEnhanceButton.Get();
  return guns.CanUpgradeRank(gun) ? panel.RaiseRankButton.Get() : nullptr;
}

const BaseButton* NextForGun() {
  if (!HasHadLesson(TutorialIDs::InventoryPageTutor)) return nullptr;
  const auto& guns = *InGame<IPlayerWeaponService>();
  const std::vector<PlayerWeaponType> chain = guns.GetWeaponChain();
  // With the first, second and fourth gun of a chain of five open, this ends at 4 and the gun is
  // chain[3]. It ends at 0 when none is open.
  size_t open = chain.size();  // up to the best one that he has: a developer may lack some before it
  while (open > 0 && !guns.IsWeaponOpen(chain[open - 1])) --open;
  const BaseButton* next =
      open > 0 && CanVisit(PageId::Inventory) ? NextInWeaponPanel(chain[open - 1]) : nullptr;
  // Nothing to do ends the errand, and in the open panel the button can be pressed directly.
  // Otherwise the lines below lead there: page, arsenal tab, then the gun.
  if (!next || InGame<InventoryPlayerWeaponPanelController>()->View()->IsShown()) return next;
  if (!StandsOn(PageId::Inventory)) return TabOf(PageId::Inventory);
  const InventoryPageView& page = *InGame<InventoryPanelController>()->View();
  if (page.arsenalContent->IsActive()) return page.weaponItems[open - 1].Get();
  return &page.tabSwitcher->TabButton(InventoryPageView::ArsenalTabIndex);
}

const BaseButton* NextForLook() {
  if (!CanVisit(PageId::Inventory)) return nullptr;
  const auto& skins = *InGame<IHeroSkinService>();
  const InventoryPageView& page = *InGame<InventoryPanelController>()->View();
  const HeroSkinsPanelView& panel = *page.skinsPanel;
  const bool isOpen = StandsOn(PageId::Inventory) && !page.arsenalContent->IsActive();
  // Saving comes before the search, so that a choice already made is kept before he taps the next
  // new skin.
  if (isOpen && panel.saveButton->IsActiveState()) return panel.saveButton.Get();

  for (const auto& tab : panel.categoryTabs)
    for (const HeroSkinItemConfig* skin : skins.GetItems(tab.Category)) {
      if (!skins.IsNew(skin->Id)) continue;
      if (!StandsOn(PageId::Inventory)) return TabOf(PageId::Inventory);
      if (!isOpen) return &page.tabSwitcher->TabButton(InventoryPageView::SkinsTabIndex);
      // Cards are known by their object's name. If the new skin has none below the panel, its
      // category isn't the one on show, and the tab is tapped first.
      for (const HeroSkinItemCardView* card : panel.Object().FindAllBelow<HeroSkinItemCardView>())
        if (card->Object().Name == "skin " + skin->Id) return card;
      return tab.Button.Get();
    }
  return nullptr;
}

}  // namespace

// Errands go in the order of the list, and the first with a button gets this look's tap. With none
// left he goes back to the battle page, and once he stands there the answer is false.
bool LobbyErrands::Tend(const std::vector<Tappable>& buttons) {
  if (!StandsOn(PageId::Battle) && !StandsOn(PageId::TowerUpgrade) && !StandsOn(PageId::Inventory))
    return false;
  for (auto* errand : {NextForTrain, NextForGun, NextForLook})
    if (const BaseButton* next = errand()) return Reach(next->Object(), buttons), true;
  return ReturnToBattle(buttons);
}

bool LobbyErrands::ReturnToBattle(const std::vector<Tappable>& buttons) {
  if (StandsOn(PageId::Battle)) return false;
  Reach(TabOf(PageId::Battle)->Object(), buttons);
  return true;
}

// What hides the goal is closed.
void LobbyErrands::Reach(const SceneObject& goal, const std::vector<Tappable>& buttons) {
  auto seen = std::ranges::find(buttons, &goal, [](const Tappable& button) { return button.object.Get(); });
  // Counts only looks without the goal. The first two in a row wait, the third presses escape and
  // starts the count again.
  if (seen == buttons.end() && ++_looksInVain < LooksBeforeEscape) return;
  _looksInVain = 0;
  if (seen != buttons.end()) return _game.TapAt(seen->place);
  _game.PressEscape();
}

// The upgrades are one sum of all levels that he can raise, so that a later run with a larger sum
// shows that he bought something. The train's level starts the sum, and the rest is added to it.
void NoteEquipment(PilotRun& run) {
  const auto& guns = *InGame<IPlayerWeaponService>();
  const auto& crew = *InGame<IPassengerCollectionService>();
  const auto& boosters = *InGame<IReactorCollectionService>();
  run.upgrades = InGame<ITowerLevelingService>()->CurrentLevel();
  for (PlayerWeaponType gun : guns.GetAllOpenWeapons()) {
    run.upgrades += guns.GetWeaponRank(gun);
    // Slots are counted through the parts in them, so the level of an empty slot doesn't enter the
    // sum.
    for (const auto* part : guns.GetAppliedWeaponParts(gun))
      run.upgrades += guns.GetSlotLevel(gun, part->PartType);
  }
  for (PassengerType kind : crew.GetUnlockedTypes()) run.upgrades += crew.GetLevel(kind);
  for (BoosterType kind : boosters.Unlocked()) run.upgrades += boosters.GetLevel(kind);
  run.trainLevel = InGame<ITowerLevelingService>()->CurrentLevel();
  run.weapon = EnumName(guns.CurrentWeaponType());
  run.weaponRank = guns.GetWeaponRank(guns.CurrentWeaponType());
}

}  // namespace Game
