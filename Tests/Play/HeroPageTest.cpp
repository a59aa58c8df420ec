/*
 * Plays the hero's page in the lobby: the parts and slots of the guns, cleaning, recycling, the
 * chain of guns, their previews and the skins. The fixture has short ways to the views and
 * services. Tests put parts and currency straight into the services, then tap as a player would
 * and compare what the views show with what the services hold. The page must be open before its
 * views are tapped, which OpenCard does for one gun.
 */
#include "Features/InfoTooltip/InfoTooltipPanel.hpp"
#include "Features/Pages/Inventory/InventoryPanelController.hpp"
#include "Features/Passengers/Weapons/PassengerWeapon.hpp"
#include "Features/PlayerWeapon/IPlayerWeaponGiveOutService.hpp"
#include "Features/Weapons/Views/GameplayWeaponPartsView.hpp"
#include "Scripts/Modules/ViewSystem/IWindowRegistry.hpp"
#include "Tests/FileTexts.hpp"
#include "Tests/Play/LobbySteps.hpp"

namespace Game {
namespace {

struct HeroPageTest : InLobbyTest {
  HeroPageTest() { LetGunsGetDirty(); }

  static constexpr auto Revolver = PlayerWeaponType::Revolver;
  static constexpr auto Barrel = PlayerWeaponPartType::Part1;

  InventoryPanelController& Page() { return Get<InventoryPanelController>(); }
  InventoryPlayerWeaponPanelView& Panel() { return *Get<InventoryPlayerWeaponPanelController>().View(); }
  RecyclePopUp& Recycling() { return Get<RecyclePopUpController>().View(); }
  IPlayerWeaponService& Guns() { return Get<IPlayerWeaponService>(); }
  BaseCurrencyService& Gears() { return Wallet(CurrencyType::Gears); }
  // Meant for writing: the game then reckons with what a test changes here, so prices and damage
  // can be set to round numbers.
  PlayerWeaponBalanceConfig& Table() { return EditTable<PlayerWeaponBalanceConfig>(player.Services()); }

  // An id given twice adds two parts, which the recycling test relies on.
  void Give(std::initializer_list<const char*> parts) {
    for (const char* id : parts) Guns().AddWeaponPart(id);
  }
  void OpenCard(size_t index) {
    Open(PageId::Inventory);
    Tap(*Page().View()->weaponItems[index]);
  }
  // The index runs over the direct children of the list, while Count below looks for tiles at any
  // depth.
  static BaseButton& Item(const Ref<ScrollView>& list, size_t index) {
    return list->Content().Object().Child(index).Get<BaseButton>();
  }
  // Inactive tiles are passed over, so what a filter hides isn't in the number.
  static size_t Count(const Ref<ScrollView>& list) {
    return list->Content().Object().FindAllBelow<TileView>().size();
  }
};

TEST(WeaponStatTextTest, ValuesAndChangesReadAsThePlayerExpects) {
  using enum PlayerWeaponPartBufType;
  // Small damage keeps one decimal and large damage none: 11.4 stays, 30.4 becomes 30. A number of
  // bullets is cut, not rounded, so 1.9 reads as 1. A critical chance gets its plus only as a
  // change, and a change of 0 gives no text, though a value of 0 does.
  const struct {
    PlayerWeaponPartBufType type;
    float value;
    std::string_view text, change;
  } cases[] = {{DMG, 1234.4f, "+1,234", "+1,234"},
               {DMG, 0.35f, "+0.4", "+0.4"},
               {DMG, 1.42f, "+1.4", "+1.4"},
               {DMG, 11.4f, "+11.4", "+11.4"},
               {DMG, 30.4f, "+30", "+30"},
               {CritChance, 12.5f, "12.5%", "+12.5%"},
               {CritDamage, 20, "+20%", "+20%"},
               {ShootBulletCount, 1.9f, "+1", "+1"},
               {DMG, 0, "+0", ""}};
  FileTexts english, german("de");
  for (auto& [type, value, text, change] : cases) {
    EXPECT_EQ(FormatWeaponStat(type, value, english), text);
    EXPECT_EQ(FormatWeaponStatDelta(type, value, english), change);
  }
  // In floats 5.1 - 7.2 isn't exactly -2.1, so the text must round, and German writes a comma. A
  // difference as tiny as 1e-5 must read as no change instead of as a zero with a sign.
  EXPECT_EQ(FormatWeaponStatDelta(ReloadSpeed, 5.1f - 7.2f, german), "-2,1%");
  EXPECT_EQ(FormatWeaponStatDelta(ReloadSpeed, 1e-5f, german), "");
}

TEST_F(HeroPageTest, ASlotIsLevelledAndGetsAnotherPart) {
  Table().RankParams = {
      .BaseCostValue = 20, .PercentPerLevelCost = 10, .FactorLevel = 5, .FactorPercent = 25};
  Give({"revolver_1_rare", "revolver_1_common", "revolver_1_epic"});
  // A level costs 20 and a tenth of that more each time: 20, 22, 24. The first tap takes 20 and
  // leaves 51, the full upgrade takes 46 for two more levels, and the 5 left can't pay for
  // another, so the button goes inactive.
  Gears().SetAmount(20 + 22 + 24 + 5);
  OpenCard(0);
  Tap(*Page().GetWeaponPartSlot(Barrel));
  Tap(*Page().EnhanceButton());
  EXPECT_EQ(Guns().GetSlotLevel(Revolver, Barrel), 2);
  EXPECT_TRUE(player.Sees(ToLocalizationKey(PlayerWeaponPartBufType::DMG)));
  Tap(*Panel().slotPopUp->fullUpgradeButton);
  EXPECT_EQ(Guns().GetSlotLevel(Revolver, Barrel), 4);
  EXPECT_EQ(Gears().Amount(), 5);
  EXPECT_FALSE(Page().EnhanceButton()->IsActiveState());

  Tap(*Page().PartChangeButton());
  InventoryWeaponPartChangePopUp& change = *Panel().partChangePopUp;
  // The three given parts and the one already on the gun.
  EXPECT_EQ(Count(change.partsRoot), 4u);
  Tap(Item(change.partsRoot, 2));  // the one that is on the gun
  Tap(*change.changeButton);
  // Choosing the part that is already on the gun changes nothing, so no question may come.
  EXPECT_FALSE(Panel().replacePopUp->IsShown());
  Tap(*change.showOnlyPowerfulToggle);
  // Only the rare and the epic part beat the one on the gun. The second in the list is the rare
  // one, which leaves the epic for the button that equips the best.
  EXPECT_EQ(Count(change.partsRoot), 2u);
  Tap(Item(change.partsRoot, 1));
  Tap(*change.changeButton);
  player.Tap(Localization::Common::CONFIRM);
  player.Wait(0.3f);
  EXPECT_EQ(Guns().GetAppliedWeaponPart(Revolver, Barrel)->ID, "revolver_1_rare");

  Tap(*Page().PartChangeButton());
  Tap(*Page().PartEquipBestButton());
  EXPECT_EQ(Guns().GetAppliedWeaponPart(Revolver, Barrel)->ID, "revolver_1_epic");
  // Escape closes the slot's pop-up alone; the gun's panel below it must stay.
  Escape();
  EXPECT_TRUE(Panel().IsShown() && !Panel().slotPopUp->IsShown());
  // The best part is on the gun by now, so the button can only say so.
  Tap(*Panel().EquipBestButton);
  EXPECT_TRUE(player.Sees(Localization::Weapon::BEST_PARTS_ALREADY_EQUIPPED));
}

TEST_F(HeroPageTest, TheNotesOfASlotGoWithItsPopUpUnlessTheyAreKept) {
  OpenCard(0);
  for (bool keeps : {true, false}) {
    Tap(*Page().GetWeaponPartSlot(Barrel));
    Get<IInfoTooltipService>().ShowInfoTooltipAbove("A note", *Panel().slotPopUp->tooltipRoot);
    // Both ways hide the pop-up, but only the first leaves the note, so what is seen at the end
    // must equal keeps.
    keeps ? Get<InventoryWeaponPartSlotPopUpController>().HideKeepingTooltips() : Panel().slotPopUp->Hide();
    player.Wait(0.5f);
    EXPECT_FALSE(Panel().slotPopUp->IsShown());
    EXPECT_EQ(player.Sees("A note"), keeps);
  }
}

TEST_F(HeroPageTest, AQuestionEndsTheNoteThatWouldHideItsAnswers) {
  Give({"revolver_1_epic", "revolver_2_epic", "revolver_1_common"});
  OpenCard(0);
  Tap(*Panel().EquipBestButton);
  const auto notes = [this] {
    return Get<IViewService>().GetView<InfoTooltipPanel>(ViewName::InfoTooltipPanel)->Notes().size();
  };
  EXPECT_EQ(notes(), 1u);
  // Opening the recycling must take away the note that equipping has just brought.
  Page().ShowRecyclePopUp();
  EXPECT_EQ(notes(), 0u);
  player.Wait(0.3f);
  // No part is chosen, so this press brings just a note. The next one asks a question, and the
  // note must be gone by then. The waits are short, so that a note can't have left by itself in
  // the meantime.
  Tap(*Recycling().recycleButton, 0.1f);
  EXPECT_EQ(notes(), 1u);
  Tap(*Recycling().recycleAllButton, 0.1f);
  EXPECT_EQ(notes(), 0u);
}

TEST_F(HeroPageTest, TheNoteOfABetterPartStandsClearOfTheTitleThatMovesForItsRows) {
  Give({"revolver_1_common", "revolver_1_epic"});
  OpenCard(0);
  Tap(*Page().GetWeaponPartSlot(Barrel));
  Tap(*Page().PartChangeButton());
  // The short wait lets the note be measured soon after it has come.
  Tap(*Page().PartEquipBestButton(), 0.05f);
  const auto notes = Get<IViewService>().GetView<InfoTooltipPanel>(ViewName::InfoTooltipPanel)->Notes();
  ASSERT_EQ(notes.size(), 1u);
  // The least y of the note may not be under the greatest y of the title's area, so the two may
  // touch but not overlap in height.
  EXPECT_GE(notes[0]->Object().Get<UIRect>().AreaInWindow().min.y,
            Panel().slotPopUp->tooltipRoot->AreaInWindow().max.y);
}

TEST_F(HeroPageTest, APopUpOfThePageGivesWayToTheExchangeThatItOpens) {
  // A battle makes the gun dirty, so there is something to clean, and without enough oil the
  // button leads to the exchange.
  Guns().ApplyBattlePollution();
  OpenCard(0);
  Tap(*Panel().cleanupButton);
  const BaseButton& clean = *Panel().playerWeaponCleanupPanel->CleanButton;
  Tap(clean, 0.5f);
  EXPECT_TRUE(player.Sees(Localization::Conversion::TITLE));
  // The pop-up isn't closed but made invisible through the group above its button, so that Escape
  // from the exchange can bring it back as it was.
  EXPECT_EQ(UIGroup::Over(clean.Object()).alpha, 0);
  Escape();
  EXPECT_EQ(UIGroup::Over(clean.Object()).alpha, 1);
}

TEST_F(HeroPageTest, CleaningIsAdvisedOnlyWhereDirtCostsDamage) {
  OpenCard(0);
  // The gun isn't cleaned between the rounds, so the dirt adds up: one battle in the first, 26 in
  // the second. The plate of the button shows whether cleaning is advised.
  for (auto [battles, plate] : {std::pair(1, "button-neutral-normal"), {25, "button-primary-normal"}}) {
    for (int battle = 0; battle < battles; ++battle) Guns().ApplyBattlePollution();
    Tap(*Panel().cleanupButton);
    EXPECT_EQ(Panel().playerWeaponCleanupPanel->CleanButton->Button->Target()->Shown()->name, plate);
    Escape();
  }
}

TEST_F(HeroPageTest, CleaningWaitsForOilAndCostsOnce) {
  for (int battle = 0; battle < 25; ++battle) Guns().ApplyBattlePollution();
  // The price is asked while the gun is still dirty, as cleaning may change it.
  const int64_t cost = Guns().GetCleanCost(Revolver);
  OpenCard(0);
  Tap(*Panel().cleanupButton);
  BaseButton& clean = *Panel().playerWeaponCleanupPanel->CleanButton;
  EXPECT_FALSE(clean.IsActiveState());
  // Oil for three cleanings would let a second payment pass, so a double charge would show. After
  // a single one, two prices are left.
  Wallet(CurrencyType::Oiler).SetAmount(cost * 3);
  player.Wait(0.1f);
  EXPECT_TRUE(clean.IsActiveState());
  // No time passes between the tap and the click, so the second press comes before the view can
  // have changed.
  Tap(clean, 0);
  clean.Click();
  EXPECT_FALSE(Guns().IsWeaponDirty(Revolver));
  EXPECT_EQ(Wallet(CurrencyType::Oiler).Amount(), cost * 2);
}

TEST_F(HeroPageTest, RecyclingExplainsItselfWhileItHasNoParts) {
  Open(PageId::Inventory);
  // The part is given at the end of a round, so the first round finds none and the second finds
  // one. The explanation may stand only in the empty list.
  for (size_t parts : {0, 1}) {
    Page().ShowRecyclePopUp();
    player.Wait(0.3f);
    EXPECT_EQ(Count(Recycling().contentRoot), parts);
    EXPECT_EQ(player.Sees(player.Text(Localization::Recycle::INFO) + " <sprite=icons/gear>"), parts == 0);
    Escape();
    Give({"revolver_1_common"});
  }
}

TEST_F(HeroPageTest, RecyclingKeepsTheBetterPartAndPaysForWhatWasAsked) {
  Give({"revolver_1_epic", "revolver_1_epic", "revolver_2_common", "revolver_2_common"});
  Open(PageId::Inventory);
  Page().ShowRecyclePopUp();
  player.Wait(0.3f);
  // Four parts were given but three are offered: one of the two epics is better than the part on
  // the gun and is held back.
  EXPECT_EQ(Count(Recycling().contentRoot), 3u);
  Tap(*Recycling().infoButton);
  EXPECT_TRUE(Recycling().infoPopUp->IsShown());
  Escape();
  Tap(*Recycling().recycleButton);
  EXPECT_TRUE(player.Sees(Localization::Recycle::NO_ITEMS_SELECTED));

  Tap(*Recycling().partTypeDropdown);
  // The open list takes the Escape for itself, and the pop-up around it must stay.
  Escape();
  EXPECT_TRUE(Recycling().IsShown() && !Recycling().partTypeDropdown->IsOpen());
  Tap(*Recycling().partTypeDropdown);
  player.Tap(ToLocalizationKey(PlayerWeaponPartType::Part2));
  // Only the two common parts belong to Part2, and equal parts get a tile each.
  EXPECT_EQ(Count(Recycling().contentRoot), 2u);
  Tap(*Recycling().recycleAllButton);
  player.Tap(Localization::Common::CANCEL);
  player.Wait(0.3f);
  // Cancelling must also undo the choice of all parts, and with nothing chosen the button is
  // inactive.
  EXPECT_FALSE(Recycling().recycleButton->IsActiveState());

  Tap(Item(Recycling().contentRoot, 0));
  Tap(*Recycling().recycleButton);
  Recycling().recycleAllButton->Click();  // behind the question
  player.Tap(Localization::Common::CONFIRM);
  player.Wait(0.5f);
  // The click behind the question must not widen what is recycled: the pay is for one common part,
  // and three of the four are left.
  EXPECT_EQ(Gears().Amount(), Table().Rarities.at(0).GearsCost);
  EXPECT_EQ(Guns().GetNotAppliedWeaponParts(Revolver).size(), 3u);

  // A jump to another page closes everything, and hides no Gears.
  Get<IToolbarService>().GoTo(PageId::Battle);
  // Asked before any time passes, so the jump itself must settle what was still on its way to the
  // counter.
  EXPECT_EQ(Gears().PendingVisualAmount(), 0);
  player.Wait(0.3f);
  EXPECT_TRUE(Lobby().StartButton->IsVisibleAndInteractable() && player.Sees(Localization::MainUI::PLAY));
  for (const OpenedWindow& open : Get<IWindowRegistry>().OpenedWindows())
    EXPECT_THAT(open.ViewName,
                testing::Not(testing::AnyOf(ViewName::RecyclePopUp, ViewName::InventoryRewardPanel)));
}

TEST_F(HeroPageTest, TheChainLeadsToTheFifthGunAndEachFiresWhatItsPanelSays) {
  // Enough for the whole chain, so that no step fails for want of currency.
  Gears().SetAmount(100'000);
  Wallet(CurrencyType::Blueprints).SetAmount(1000);
  const std::vector<PlayerWeaponType> chain = Guns().GetWeaponChain();
  ASSERT_EQ(chain.size(), 5u);
  for (size_t i = 0; i < chain.size(); ++i) {
    SCOPED_TRACE(EnumName(chain[i]));
    for (auto& slot : MembersOf<PlayerWeaponPartType>())
      Get<IPlayerWeaponGiveOutService>().GiveWeaponPart(chain[i], PlayerWeaponPartType(slot.value), 4);
    OpenCard(i);
    // The first gun is in the hero's hand from the start; each later one must be equipped.
    if (i > 0) Tap(*Panel().EquipWeaponButton, 0.1f);
    Tap(*Panel().EquipBestButton, 0.1f);
    // Ranks start at 1, so a needed rank of 4 takes three raises. The max makes sure of at least
    // one, also for a gun that opens no other. All slots are levelled before each raise, and
    // Escape closes what the raise has opened.
    for (int rank = 1; rank < std::max(2, Guns().GetWeaponToOpenRank(chain[i])); ++rank) {
      Tap(*Panel().MaxEnhanceButton, 0.1f);
      Tap(*Panel().RaiseRankButton, 0.5f);
      Escape();
    }
    if (i + 1 < chain.size()) {
      // Only the first gun waits for the tree to play its flow to the end. For the later ones the
      // next gun must be open although the flow is cut short.
      if (i == 0) {
        player.Wait(2.5f);
        EXPECT_EQ(Get<WeaponTreePageController>().CardOf(chain[0])->State(), WeaponTreeCardState::Completed);
        EXPECT_EQ(Get<WeaponTreePageController>().CardOf(chain[1])->State(), WeaponTreeCardState::Invented);
      }
      EXPECT_TRUE(Guns().IsWeaponOpen(chain[i + 1]));
    }
    Escape();  // the tree, in the middle of its flow, or the last gun's panel

    // Taken before the battle, whose dirt may lower the damage.
    const float promised = Guns().GetFinalDamageWithDirtiness(chain[i]);
    Open(PageId::Battle);
    Lobby().StartButton->Click();
    Ref<PassengerWeapon> gun;
    player.WaitFor("the hero's gun", [&] {
      // The condition assigns while it looks: it is false as long as no gun is found, and once the
      // wait is over gun is set.
      return bool(gun = Get<ITowerHolder>().Tower->Object().FindBelow<PassengerWeapon>());
    });
    EXPECT_EQ(gun->Kind, chain[i]);
    EXPECT_FLOAT_EQ(gun->Stats.AttackPower.Value(), promised);
    for (auto& part : gun->View->Object().Get<GameplayWeaponPartsView>().Parts)
      EXPECT_THAT(part->Picture()->name, testing::HasSubstr("-3."));
    // Noted before the four seconds, so a kill within them counts as well as a later one.
    const int64_t coins = Wallet(CurrencyType::SoftCurrency).Amount();
    player.Wait(4);
    player.WaitFor("a kill", [&] { return Wallet(CurrencyType::SoftCurrency).Amount() > coins; });
    GiveUp(player);
    WaitForLobby(player);
    player.Wait(1);
  }
}

TEST_F(HeroPageTest, AnotherPictureForItsOwnerEndsAShine) {
  auto& previews = Get<IPlayerWeaponPreviewService>();
  const PlayerWeaponParts parts = Guns().GetAppliedWeaponParts(Revolver);
  auto& owner = AddBox(Lobby(), "owner");
  // Kept only to compare addresses later; the pointer owns nothing.
  RenderTexture* texture = previews.Render(owner, parts).get();
  // Two owners shine at once with the same parts. A new picture for the first must end its shine,
  // keep its texture and leave the other's shine alone.
  Task<bool> ended = previews.PlayShineAsync(owner, parts, Barrel),
             whole = previews.PlayShineAsync(Lobby(), parts, Barrel);
  EXPECT_EQ(previews.Render(owner, parts).get(), texture);
  player.Wait(0.1f);
  EXPECT_TRUE(ended.IsOver() && !whole.IsOver());

  auto& next = AddBox(Lobby(), "next owner");
  // A texture that was given back goes to the next owner. Destroying an owner must give it back
  // too, without a call of Release.
  previews.Release(owner);
  EXPECT_EQ(previews.Render(next, parts).get(), texture);
  next.Object().Destroy();
  EXPECT_EQ(previews.Render(*Lobby().StartButton, parts).get(), texture);

  // The figure expected at the end rests on these two numbers, so they are set before the view is
  // made.
  PassengerWeaponBaseParams& revolver = Table().Weapons.at(0).BaseParams;
  revolver.Damage = 14, revolver.SlotLevelCoef = 2.5f;
  OpenCard(0);
  Tap(*Panel().slots[0]);
  Get<IPlayerWeaponStatsViewFactory>().CreateWeaponDmgView(Revolver, *Panel().slotPopUp->statsRoot);
  player.Wait(0.1f);
  EXPECT_TRUE(player.Sees(Localization::Common::CURRENT) && player.Sees("+15"));
}

TEST_F(HeroPageTest, OnlyAnOwnedLookIsSavedAndTheDotFollowsNewSkins) {
  auto& skins = Get<IHeroSkinService>();
  ToolbarItemBehaviour& tab = *Lobby().toolbarGroup->GetItem(PageId::Inventory);
  EXPECT_FALSE(tab.HasNotification());
  skins.Unlock("body_rank_2");
  EXPECT_TRUE(tab.HasNotification());

  Get<IToolbarService>().GoToInventorySkins(HeroSkinCategory::Body);
  player.Wait(0.3f);
  HeroSkinsPanelView& panel = *Page().View()->skinsPanel;
  // The third skin isn't owned, so saving must leave the look as it was. The draft is then
  // dropped, or it would still count as an unsaved change.
  Tap(Item(panel.gridRoot, 2));
  Tap(*panel.saveButton);
  EXPECT_EQ(skins.GetEquippedLook(), HeroLook());
  Get<HeroSkinsPanelController>().DiscardDraft();
  EXPECT_FALSE(Get<HeroSkinsPanelController>().HasUnsavedChanges());

  // This is the skin unlocked above, and picking it is enough to put the dot out, before anything
  // is saved.
  Tap(Item(panel.gridRoot, 1));
  EXPECT_FALSE(tab.HasNotification());
  player.Tap(Localization::Inventory::HEAD);  // drops the draft
  Tap(*panel.saveButton);
  EXPECT_EQ(skins.GetEquippedLook(), HeroLook());
  player.Tap(Localization::Inventory::BODY);
  Tap(Item(panel.gridRoot, 1));
  Tap(*panel.saveButton);
  // The reference to the skins belongs to the program that ends here, so the service is asked for
  // again below.
  Restart();
  EXPECT_EQ(Get<IHeroSkinService>().GetEquippedLook().BodyId, "body_rank_2");
}

TEST_F(HeroPageTest, ABetterPartLightsTheDotAtOnce) {
  const ToolbarItemBehaviour& tab = *Lobby().toolbarGroup->GetItem(PageId::Inventory);
  EXPECT_FALSE(tab.HasNotification());
  // The page stays closed, so the dot must follow the new part by itself.
  Give({"revolver_1_epic"});
  player.Wait(0.1f);
  EXPECT_TRUE(tab.HasNotification());
}

TEST_F(HeroPageTest, AnyPressTakesTheBubbleAboutBonusesAway) {
  Get<IToolbarService>().GoToInventorySkins(HeroSkinCategory::Body);
  player.Wait(0.3f);
  HeroSkinsPanelView& panel = *Page().View()->skinsPanel;
  Tap(Item(panel.gridRoot, 1));  // a skin with a bonus
  const std::string_view note = Localization::Skins::OWNED_BONUS_INFO;
  const BaseButton& info = *panel.bonusPanel->Object().FindBelow<BaseButton>();
  // The bubble is still hidden and would be missed by a search among active objects. Its text is
  // the last one in the panel.
  const UIText* bubble = panel.bonusPanel->Object().FindAllBelow<UIText>(Search::WithInactive).back();
  // The casts bring three types to their common base. The bubble must go when its own button, the
  // bubble itself or a tab is pressed, and each round opens it afresh.
  for (const Component* pressed : {(const Component*)&info, (const Component*)bubble,
                                   (const Component*)panel.categoryTabs.front().Button.Get()}) {
    Tap(info);
    EXPECT_TRUE(player.Sees(note));
    Tap(*pressed);
    EXPECT_TRUE(player.NoLongerSees(note));
  }
}

}  // namespace
}  // namespace Game
