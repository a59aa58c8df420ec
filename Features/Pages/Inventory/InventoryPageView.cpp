/*
 * Builds the widgets of the inventory page and of its gun cards, and keeps references to those
 * that change later. Everything is created once: a card holds both its empty look and its gun
 * look, and SetData only switches objects on and off and fills them in. The page itself decides
 * nothing about guns or skins; it offers its parts as public fields for a controller to fill and
 * listen to.
 */
#include "Features/Pages/Inventory/InventoryPageView.hpp"

#include "Features/Global/UI/SharedControls/GrayscaleImage.hpp"
#include "Features/Pages/Inventory/InventoryPlayerWeaponPanelView.hpp"
#include "Scripts/Modules/ViewSystem/Kit/Light.hpp"
#include "Scripts/Modules/ViewSystem/Kit/Page.hpp"

namespace Game::inline Pages {
namespace {

// Used for the card and for the grid cell, which have to agree.
constexpr Vec2 WeaponCardSize{480, 264};

}  // namespace

PlayerWeaponItemUI& PlayerWeaponItemUI::Add(UIParent parent) {
  // Picture and button share one object, which lets SetData find both through Object().
  auto& card = MakeButton<PlayerWeaponItemUI>(AddPicture(parent, "tile-empty").Size(WeaponCardSize));
  card.Name("weapon card");
  card.Build();
  return card;
}

void PlayerWeaponItemUI::Build() {
  UIPicture& chevrons = AddPicture(*this, "start-chevrons");
  chevrons.Object().Add<GrayscaleImage>(std::vector{&chevrons});
  chevrons.Tint = Color(0.6f, 0.7f, 1, 0.8f);
  _emptyObject = chevrons.Object();

  _weaponObject = AddBox(*this, "weapon").Object();
  SceneObject& gun = *_weaponObject;
  AddGlow(gun, Paint::White.WithAlpha(0.4f)).Size({440, 208}).Top(12);
  // Holds what only an open gun shows, so that shade and rank frame vanish together when it is
  // locked. The rank badge hangs on the gun itself and stays visible.
  _activeObject = AddBox(gun, "open").Object();
  AddPicture(*_activeObject, "panel-shade").FillX(10, 10).Height(62).Bottom(10);
  _rankFrame = AddPicture(*_activeObject, "frame-rank-bronze").Fill(-4);
  // The box has no size and serves as a point from which the preview is placed.
  _weaponPreview = AddWeaponPreview(AddBox(gun, "place").Size({0, 0}).Top(104), 0.36f).Turn(4);
  _lockObject = AddPicture(gun, "icons/lock").Size({92, 92}).Top(70).Object();
  _weaponName = AddText(gun, Style::Amount, "").FillX(70, 70).Height(56).Bottom(14);
  _rank = RankBadge::Add(gun, 116).Left(-18).Top(-16);
  _equipObject =
      AddTag(gun, TagColor::Teal, _localizationService->Localize(Localization::Common::EQUIPPED), 30)
          .Right(40)
          .Top(-24)
          .Object();
  // Lies on the same spot as the equipped tag, so SetData must never show both.
  _newGroup = AddTag(gun, TagColor::Green, _localizationService->Localize(Localization::Common::NEW_MARK), 30)
                  .Right(40)
                  .Top(-24)
                  .Object();
  _upgradeAvailableObject = AddUpgradeArrow(gun).Right(20).Bottom(24).Object();
  _notifyGroup = AddDot(gun).Object();
}

void PlayerWeaponItemUI::SetData(const Data& data) {
  auto& back = Object().Get<UIPicture>();
  // The first match wins: no texture means an empty place, and being locked counts before being
  // equipped.
  back.Show(!data.texture     ? "tile-empty"
            : !data.isOpen    ? "panel-board"
            : data.isEquipped ? "panel-tile-selected"
                              : "panel-tile");
  // Default data is not open, so empty places cannot be clicked either.
  Object().Get<Engine::Button>().SetInteractable(data.isOpen);
  _emptyObject->SetActive(!data.texture);
  _weaponObject->SetActive(data.texture != nullptr);
  // Everything below sits inside the hidden gun object, so old values may stay there until the
  // next gun fills them.
  if (!data.texture) return;

  _weaponPreview->Show(data.texture).Center(data.previewOffset).Tint =
      data.isOpen ? Paint::White : LockedWeaponTint;
  _weaponName->SetText(data.name);
  _weaponName->SetStyle(Style::Amount.Sized(38).In(data.isOpen ? Paint::Cream : LockedWeaponName));
  _rank->Set(_iconService->GetPlayerWeaponRankIcon(data.rank), std::to_string(data.rank));
  // A rank without a frame of its own keeps the picture shown before, which is bronze on a new
  // card.
  if (std::string_view frame = _iconService->GetPlayerWeaponRankFrame(data.rank); !frame.empty())
    _rankFrame->Show(frame);
  _lockObject->SetActive(!data.isOpen);
  _activeObject->SetActive(data.isOpen);
  _newGroup->SetActive(data.isNew);
  _notifyGroup->SetActive(data.isNew || data.hasRecyclableParts);
  // The arrow gives way to the dot: an equipped gun with an upgrade and recyclable parts shows
  // only the dot.
  _upgradeAvailableObject->SetActive(data.isEquipped && data.hasUpgrade && !data.isNew &&
                                     !data.hasRecyclableParts);
  // A gun that is both new and equipped is shown as new.
  _equipObject->SetActive(data.isEquipped && !data.isNew);
}

void InventoryPageView::Build() {
  const std::string arsenal = Text(Localization::Inventory::ARSENAL);
  PageFrame page = AddPage(
      *this,
      {.title = arsenal, .titleTop = 150, .picture = "workbench", .pictureTop = -170, .dockTop = 1236});
  titleText = page.title;

  UIRect& feet = AddBox(page.stage, "hero").Size({0, 0}).Left(424).Top(1096);
  AddGlow(feet, Color::Hex(0x3B2438).WithAlpha(0.5f), {{0, 1}, {0.85f, 1}, {1, 0}})
      .Size({480, 64})
      .Center({30, -8});
  heroPreview = feet.Object().Add<HeroLookPreviewView>();
  // Built before its place for the weapon is asked for in the next step.
  heroPreview->Build();
  playerWeaponImage = AddWeaponPreview(heroPreview->WeaponPlace(), 1);

  // The order of the names must match ArsenalTabIndex 0 and SkinsTabIndex 1, by which the dots
  // below and the controller address the tabs.
  tabSwitcher = AddTabSwitcher(page.stage, {arsenal, Text(Localization::Inventory::SKINS)}).Top(1144);
  arsenalTabNewBadge = AddDot(tabSwitcher->TabButton(ArsenalTabIndex)).Right(-4).Top(-14).Object();
  skinsTabNewBadge = AddDot(tabSwitcher->TabButton(SkinsTabIndex)).Right(-4).Top(-14).Object();

  // All of the arsenal hangs under this one box, so a single SetActive hides it when the skins are
  // open.
  arsenalContent = AddBox(page.sheet, "arsenal").Object();
  UIPicture& damage = AddPicture(*arsenalContent, "panel-counter").Size({300, 120}).Left(732).Top(490);
  AddPicture(damage, "icons/attack").Size({124, 124}).Left(-40);
  AddText(damage, Style::Caption.Sized(30), Text(Localization::Stats::DMG)).FillX(84, 24).Height(36).Top(10);
  dmgText = AddText(damage, Style::Amount.Sized(62).In(Paint::Brass), "").FillX(84, 24).Height(78).Bottom(2);
  weaponTreeButton = AddPriceButton(*arsenalContent, ButtonKind::Primary, "icons/weapon-tree",
                                    Text(Localization::Inventory::PREVIEW), 40)
                         .Size({392, 112})
                         .Left(640)
                         .Top(1030);
  // Six cards in two columns make three rows, 984 wide (2 x 480 + 24) and 840 high (3 x 264 + 2 x
  // 24).
  UIRect& grid = AddGrid(*arsenalContent, {.spacing = 24, .cell = WeaponCardSize, .columns = 2}).Top(1304);
  // All places are made up front; those without a gun stay as empty cards.
  for (auto& item : weaponItems) item = PlayerWeaponItemUI::Add(grid);

  skinsPanel = AddBox(page.sheet, "skins").Object().Add<HeroSkinsPanelView>();
  skinsPanel->Build();
}

}  // namespace Game::inline Pages
