/*
 * Builds the gun panel in code and keeps references to the pieces that change. Build lays out the
 * page, the gun with its shadow, the rank bar and the slots, then leaves stats, buttons and
 * pop-ups to a method each. Fixed labels are localized here, while names, numbers and pictures
 * stay blank until the controller fills them. SetPreview later gives the gun's texture to the
 * picture and its shadow.
 */
#include "Features/Pages/Inventory/InventoryPlayerWeaponPanelView.hpp"

#include "Engine/Tween/ObjectTweens.hpp"
#include "Engine/World/World.hpp"
#include "Scripts/Modules/ViewSystem/Kit/Light.hpp"
#include "Scripts/Modules/ViewSystem/Kit/Page.hpp"

namespace Game::inline Pages {
namespace {

// Bobs while it is active.
class UpgradeArrow final : public Component {
 protected:
  void LateFrame() override {
    constexpr float Height = 6, Speed = 5;  // layout pixels, radians a second
    // Swings 6 pixels up and down about once in 1.26 seconds (2 * Pi / 5). The position is
    // overwritten each frame, so the object cannot carry a placement of its own.
    Object().SetLocalPosition(
        Vec2{0, Height * std::sin(_phase + Speed * float(World::Current().Clock().WatchedTime()))});
  }

 private:
  // Spans a full turn of the sine, so an arrow may start at any height and in either direction.
  float _phase = World::Current().LooksDice().Number(0.0f, 2 * Pi);
};

}  // namespace

UIRect& AddUpgradeArrow(UIParent parent) {
  // The caller places this still box, and the picture bobs inside it. Returning the picture would
  // let the bobbing undo the placement.
  UIRect& place = AddBox(parent, "upgrade").Size({76, 76});
  AddPicture(place, "icons/upgrade").Size({76, 76}).Object().Add<UpgradeArrow>();
  return place;
}

PlayerWeaponPartSlot& PlayerWeaponPartSlot::Add(UIParent parent, std::string_view maxText) {
  auto& slot = AddTile<PlayerWeaponPartSlot>(parent, {228, 284});
  UIPicture& plate = AddPicture(slot.Name("slot"), "panel-shade").FillX(16, 16).Height(58).Bottom(30);
  slot.levelText = AddText(plate, Style::Amount.Sized(36), "").FillX(8, 8).FillY();
  // The negative offsets let the tag and the arrow stick out over the tile's edge.
  slot.maxObject = AddTag(slot, TagColor::Brass, maxText, 30).Bottom(-28).Object();
  slot.lvlUpArrow = AddUpgradeArrow(slot).Right(-16).Top(14).Object();
  slot.notifyGroup = AddDot(slot).Object();
  return slot;
}

void InventoryPlayerWeaponPanelView::Build() {
  showDuration = 0.15f;
  PageFrame page = AddPage(*this, {.title = " ", .picture = "workbench", .dockTop = 1396});
  page.sign->Width(660);
  // The page's title serves as the gun's name, which changes with each gun shown.
  WeaponNameText = page.title;

  // A box without size acts as a point on which the rays and the gun are centred.
  UIRect& light = AddBox(page.stage, "light").Size({0, 0}).Top(716);
  AddRays(light, Paint::White.WithAlpha(0.4f), 14).Size({840, 840});
  _weaponPreviewRoot = AddBox(light, "gun").Size({0, 0});
  // The shadow is the gun's own texture in translucent black, shifted but with the same scale and
  // turn. It is added before the gun so that it lies beneath it.
  _weaponShadow = AddWeaponPreview(*_weaponPreviewRoot, 1.05f).Center({16, -22}).Turn(6);
  _weaponShadow->Tint = Color(0, 0, 0, 0.28f);
  _weaponPreview = AddWeaponPreview(*_weaponPreviewRoot, 1.05f).Turn(6);

  rankProgressFill = AddBar(page.sheet, BarKind::Brass, 60).Width(520).Left(300).Top(318);
  rankProgressText =
      AddText(*rankProgressFill, Style::Amount.Sized(38).Outlined(5, 2), "").FillX(70, 20).FillY();
  // Added after the bar to lie over its left end. The badge spans 224 to 368 and the bar starts at
  // 300, so 68 pixels are covered; the text's left inset of 70 keeps clear of that.
  rank = RankBadge::Add(page.sheet, 144).Left(224).Top(280);
  for (size_t i = 0; i < slots.size(); ++i) {
    slots[i] = PlayerWeaponPartSlot::Add(page.sheet, Text(Localization::Common::MAX));
    // Tiles of 228 with gaps of 24 start at 48, 300, 552 and 804; the last ends at 1032.
    slots[i]->Left(48 + float(i) * 252).Top(1068);
  }
  tooltipRoot = AddBox(page.sheet, "notes").Size({0, 0}).Top(1860);  // clear of the gun and its parts

  BuildStats(page.sheet);
  BuildButtons(page.sheet);
  BuildPopUps(page.content);
}

void InventoryPlayerWeaponPanelView::BuildStats(UIRect& sheet) {
  UIPicture& damage = AddPicture(sheet, "panel-board").Size({984, 152}).Top(1460);
  AddPicture(damage, "icons/attack").Size({116, 116}).Left(34);
  AddText(damage, Style::Amount.Sized(50).Left(), Text(Localization::Stats::DMG))
      .Width(300)
      .Left(172)
      .FillY();
  DamageText = AddText(damage, Style::Amount.Sized(88).In(Paint::Brass).Outlined(5, 4).Right(), "")
                   .Width(440)
                   .Right(48)
                   .FillY();

  float left = 48;
  auto addStat = [&](std::string_view icon, std::string_view nameKey) {
    UIPicture& board =
        AddPicture(sheet, "panel-board").Size({312, 184}).Left(std::exchange(left, left + 336)).Top(1636);
    AddText(board, Style::Caption.Sized(34), Text(nameKey)).FillX(24, 24).Height(48).Top(22);
    // The builder returns the whole row of icon and text, so the text is looked up inside it for
    // the controller to fill.
    return AddIconText(board, icon, Style::Amount.Sized(56), "", 80)
        .FillX(20, 20)
        .Height(84)
        .Bottom(22)
        .Object()
        .FindBelow<UIText>(Search::WithInactive);
  };
  CritChanceText = addStat("icons/stat-crit-chance", Localization::Weapon::CRIT_CHANCE);
  CritDamageText = addStat("icons/stat-crit-damage", Localization::Weapon::CRIT_ATTACK);
  ReloadText = addStat("icons/stat-reload", Localization::Weapon::RELOAD);
}

void InventoryPlayerWeaponPanelView::BuildButtons(UIRect& sheet) {
  constexpr Vec2 MainAction{588, 200};
  // All four actions share one row, but the controller shows at most two. The best-parts button
  // and a main action make 372 + 24 + 588 = 984, the width of the damage board; enhancing and
  // raising the rank take turns, hence their equal size.
  UIRect& actions = AddRow(sheet, {.spacing = 24}).Height(MainAction.y).Top(1880);
  EquipWeaponButton =
      AddButton(actions, ButtonKind::Primary, Text(Localization::Weapon::EQUIP_WEAPON), 68).Size({640, 200});
  EquipBestButton =
      AddInactiveLook(AddButton(actions, ButtonKind::Confirm, Text(Localization::Common::EQUIP_BEST), 48))
          .Size({372, 200});
  MaxEnhanceButton =
      AddInactiveLook(AddButton(actions, ButtonKind::Primary, Text(Localization::Common::MAX_ENHANCE), 60))
          .Size(MainAction);
  RaiseRankButton = AddCostButton<RaseRankButton>(
      actions, ButtonKind::Primary, Text(Localization::Weapon::RAISE_RANK), "icons/blueprint", 58);
  AddInactiveLook(*RaiseRankButton).Size(MainAction);

  AddDock(sheet, 260);
  UIRect& bar = AddRow(sheet, {.spacing = 24}).FillX(48, 48).Height(144).Bottom(48);
  backButton = AddIconButton(bar, ButtonKind::Neutral, "icons/back", 132).Name("back");
  recycleButton =
      AddPriceButton(bar, ButtonKind::Neutral, "icons/recycle", Text(Localization::Recycle::RECYCLE), 50)
          .Fill();
  recycleNotification = AddDot(*recycleButton).Object();
  cleanupButton = PlayerWeaponCleanButton::Add(bar, Text(Localization::Weapon::CLEAN));
  cleanupButton->Fill();
  // The controller connects nothing to the back button; it closes the panel through this list.
  CloseButtons = {backButton};
}

// They carry the panel's name, so its counters stay.
void InventoryPlayerWeaponPanelView::BuildPopUps(UIRect& content) {
  constexpr auto Name = ViewName::InventoryPlayerWeaponPanel;
  UIRect& popUps = AddBox(content, "pop-ups");
  slotPopUp = AddInnerWindow<InventoryWeaponPartSlotPopUp>(popUps, Name);
  partChangePopUp = AddInnerWindow<InventoryWeaponPartChangePopUp>(popUps, Name);
  replacePopUp = AddInnerWindow<InventoryReplaceWeaponPartPopUp>(popUps, Name);
  playerWeaponCleanupPanel = AddInnerWindow<PlayerWeaponCleanupPanel>(popUps, Name);
  statePopup = AddInnerWindow<PlayerWeaponStatePopup>(popUps, Name);
  levelUpPanel = AddInnerWindow<LevelUpPanel>(popUps, Name);
  // Without this, a pop-up left open would still be there when the panel is next shown. The search
  // includes inactive objects so that no window is passed over.
  OnHidden.Always([&popUps] {
    for (BaseWindow* popUp : popUps.Object().FindAllBelow<BaseWindow>(Search::WithInactive))
      popUp->HideImmediately();
  });
}

void InventoryPlayerWeaponPanelView::SetPreview(const std::shared_ptr<RenderTexture>& texture, Vec2 offset) {
  _weaponPreview->Show(texture);
  _weaponShadow->Show(texture);
  // Only the common root moves, so the shadow keeps its distance from the gun whatever the offset.
  _weaponPreviewRoot->Center(offset);
}

}  // namespace Game::inline Pages
