/*
 * Walks through the hero's page with a revolver: its parts, cleaning, recycling, enhancing and
 * rank, and at the end the hero's skins. All parts, dirt, currencies and skins are handed out
 * before the page is opened. From then on the steps form one chain, in which each window has to be
 * closed before the controls under it can be tapped.
 */
#include "Features/Global/UI/Toolbar/IToolbarService.hpp"
#include "Features/Pages/Inventory/InventoryPanelController.hpp"
#include "Features/PlayerWeapon/Balance/PlayerWeaponBalanceConfig.hpp"
#include "Features/PlayerWeapon/IPlayerWeaponGiveOutService.hpp"
#include "Tests/EditTable.hpp"
#include "Tests/Play/Screens/Visit.hpp"

namespace Game {

void VisitHeroPage(Visit& visit) {
  using Common = Localization::Common;
  visit.WaitForLobby();
  EditTable<PlayerWeaponBalanceConfig>(visit.player.Services()).DirtinessParam.DirtinessEnabled = true;
  auto& weapons = visit.Get<IPlayerWeaponService>();
  // The pause after Back gives a window time to close before the next input.
  auto escape = [&] { visit.player.Press(Key::Back), visit.player.Wait(0.3f); };
  // Every part type is given once in each rarity from 0 to 4, five parts per slot, which leaves
  // spares to swap and to recycle.
  for (int rarity = 0; rarity < 5; ++rarity)
    for (auto& slot : MembersOf<PlayerWeaponPartType>())
      visit.Get<IPlayerWeaponGiveOutService>().GiveWeaponPart(PlayerWeaponType::Revolver,
                                                              PlayerWeaponPartType(slot.value), rarity);
  // Dirt has to be enabled in the table above before these 21 rounds of it are applied.
  for (int battle = 0; battle < 21; ++battle) weapons.ApplyBattlePollution();
  visit.Get<GearsCurrencyService>().SetAmount(2350);
  visit.Get<OilerCurrencyService>().SetAmount(120);
  for (const char* skin : {"head_rank_3", "body_rank_2"}) visit.Get<IHeroSkinService>().Unlock(skin);
  visit.Get<IToolbarService>().GoTo(PageId::Inventory);
  visit.LookAt("arsenal");

  InventoryPanelController& page = *InGame<InventoryPanelController>();
  InventoryPlayerWeaponPanelView& panel = *InGame<InventoryPlayerWeaponPanelController>()->View();
  page.ShowWeaponPanel(PlayerWeaponType::Revolver);
  visit.LookAt("weapon");
  panel.slots[3]->Click();
  visit.LookAt("weapon slot");
  visit.Tap(Common::ENHANCE);
  visit.LookAt("better part", 0.5f);
  visit.Tap(Common::CHANGE);
  // Children count from zero, so this picks the second part in the list.
  panel.partChangePopUp->partsRoot->Content().Object().Child(1).Get<BaseButton>().Click();
  visit.LookAt("weapon parts");
  visit.Tap(Common::CHANGE);
  visit.LookAt("two parts");
  visit.Tap(Common::CONFIRM);
  visit.player.Wait(2);
  escape();
  visit.Tap(Common::EQUIP_BEST);
  visit.LookAt("best parts", 2.5f);

  visit.Tap(Localization::Weapon::CLEAN);
  visit.LookAt("cleaning");
  panel.playerWeaponCleanupPanel->InfoButton->Click();
  visit.LookAt("steps of dirt");
  // Two windows are open here, the steps of dirt above the cleaning panel, so Back is needed
  // twice.
  escape(), escape();

  visit.Tap(Localization::Recycle::RECYCLE);
  RecyclePopUp& recycling = InGame<RecyclePopUpController>()->View();

  // Picks the second, third and sixth entries; the list must still hold at least six parts after
  // the changes above.
  for (size_t i : {1, 2, 5}) recycling.contentRoot->Content().Object().Child(i).Get<BaseButton>().Click();
  visit.LookAt("recycling");
  recycling.infoButton->Click();
  visit.LookAt("about recycling");
  escape();
  recycling.recycleButton->Click();
  visit.LookAt("question of recycling");
  visit.Tap(Common::CONFIRM);
  visit.LookAt("reward of recycling");
  escape();
  // Recycling the rest empties the list, which the look at "nothing to recycle" depends on.
  recycling.recycleAllButton->Click();
  visit.Tap(Common::CONFIRM);
  visit.player.Wait(1);
  escape();
  visit.LookAt("nothing to recycle");
  escape();

  visit.Tap(Common::MAX_ENHANCE);
  visit.LookAt("weapon before its rank", 2);
  // The blueprints come only after the look at the weapon before its rank, so that look shows it
  // without them, and the raise that follows can be paid.
  visit.Get<BlueprintsCurrencyService>().SetAmount(320);
  visit.Tap(Localization::Weapon::RAISE_RANK);
  visit.LookAt("weapon new rank");
  escape();
  visit.LookAt("weapon tree", 3);
  escape();
  visit.LookAt("arsenal with a new weapon");

  visit.Tap(Localization::Inventory::SKINS);
  HeroSkinsPanelView& skins = *page.View()->skinsPanel;
  skins.gridRoot->Content().Object().Child(1).Get<BaseButton>().Click();
  visit.LookAt("heads");
  visit.Tap(Localization::Inventory::BODY);
  // Heads and bodies share one grid, so the same child is a body once the other tab has been
  // tapped.
  skins.gridRoot->Content().Object().Child(1).Get<BaseButton>().Click();
  visit.LookAt("bodies");
}

}  // namespace Game
