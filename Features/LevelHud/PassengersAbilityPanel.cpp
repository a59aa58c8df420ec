/*
 * Builds the row of passengers and the bubble that explains one of them. Each item stacks a bright
 * picture on a faded copy, and SetProgress uncovers the bright one from below. The bubble keeps a
 * task that hides it after a while; showing it anew restarts that task, and hiding it by other
 * ways ends it. PointAt moves the bubble's box and its pointer separately, so that the box stays
 * on screen while the pointer still aims at the element.
 */
#include "Features/LevelHud/PassengersAbilityPanel.hpp"

#include "Engine/World/Waits.hpp"
#include "Scripts/Modules/ViewSystem/Kit/Buttons.hpp"
#include "Scripts/Modules/ViewSystem/Kit/Pieces.hpp"
#include "Scripts/Modules/ViewSystem/ViewConfig.hpp"

namespace Game::inline LevelHud {
namespace {

constexpr float ItemSize = 112, ItemSpacing = 16;
constexpr float RowWidth = 1040;  // a longer row shrinks
constexpr Vec2 BubbleSize{640, 176};
constexpr float PointerMargin = 60;  // it stays so far from the bubble's corners
constexpr float BubbleSeconds = 2;
constexpr Color PlateColor = Color::Hex(0x27315C);  // of a board's lower edge
constexpr Color Faded{0.35f, 0.38f, 0.5f, 1};

}  // namespace

// ---- PassengersAbilityItem

void PassengersAbilityItem::SetPicture(std::string_view icon) {
  fadePreview->Show(icon);
  preview->Show(icon);
}

// ---- PassengerAbilityBubble

void PassengerAbilityBubble::Build() {
  showDuration = hideDuration = 0.15f;
  // A press anywhere else closes it.
  HitArea& elsewhere = AddHitArea(Object()).Size({8000, 8000});
  // The area is far larger than the screen, and the box is added after it and so lies on top.
  elsewhere.Object().Add<Touchable>().OnDown.Always([this](const PointerEvent&) { Hide(); });
  UIRect& box = AddBox(Object(), "tip").Size(BubbleSize).Bottom(ItemSize + 40);
  root = box.Object();
  UIPicture& pointer = AddShade(box, Paint::Ink).Size({44, 44}).Turn(45).Bottom(-18);
  AddShade(pointer, PlateColor).Fill(6);
  _pointer = pointer.Rect();
  UIPicture& plate = AddPicture(box, "panel-board").Fill();
  lookView = AddHeroLook(plate, 128).Left(24).Object().Get<HeroLookImageView>();
  description = AddText(plate, Style::Running.Left(), "").FillX(172, 28).FillY(16, 16);
}

Wait PassengerAbilityBubble::ShowAsync() {
  // Ends the former countdown, so that a bubble shown again stays for its full time.
  _hiding.End();
  _hiding = HideLater();
  return BaseUIItem::ShowAsync();
}

Wait PassengerAbilityBubble::HideAsync() {
  // A countdown left running would close the bubble too early if it were shown again within it.
  _hiding.End();
  return BaseUIItem::HideAsync();
}

Task<> PassengerAbilityBubble::HideLater() {
  co_await Seconds(BubbleSeconds);
  // Calls the base method on purpose: the override ends `_hiding`, which is this very task.
  BaseUIItem::HideAsync();
}

void PassengerAbilityBubble::PointAt(const UIRect& element) {
  auto& plate = root->Get<UIRect>();
  // How far the box may move from the middle before it leaves its parent. With a parent 1080 wide
  // that is 540 - 320 = 220, so for a target at 400 the box stops at 220 and the pointer sits 180
  // to the right of its middle.
  float room = plate.Parent()->Size().x / 2 - BubbleSize.x / 2;
  float target = Object().Get<UIRect>().FromWindow(element.AreaInWindow().Center()).x;
  // A parent narrower than the bubble gives a negative room; taken as zero, it keeps the box
  // centred and the bounds of the clamp in order.
  float middle = std::clamp(target, -std::max(room, 0.0f), std::max(room, 0.0f));
  plate.SetAnchoredPosition({middle, plate.AnchoredPosition().y});
  float reach = BubbleSize.x / 2 - PointerMargin;
  // The pointer can go 260 to either side of the middle; a target further out is pointed at less
  // exactly.
  _pointer->SetAnchoredPosition({std::clamp(target - middle, -reach, reach), _pointer->AnchoredPosition().y});
}

// ---- PassengersAbilityPanel

void PassengersAbilityPanel::Build() {
  SceneObject& tip = AddBox(Object(), "bubble").Object();
  BuildItem<PassengerAbilityBubble>(tip);
  bubble = tip.Get<PassengerAbilityBubble>();
  bubble->HideImmediately();
  groupRoot = AddRow(Object(), {.spacing = ItemSpacing}).Bottom(0).Height(ItemSize).Object();
}

PassengersAbilityItem& PassengersAbilityPanel::AddItem(std::string_view icon) {
  UIPicture& plate = AddPicture(*groupRoot, "stage-node-next").Size({ItemSize, ItemSize});
  auto& item = MakeButton<PassengersAbilityItem>(plate);
  float count = 0;
  // Items being destroyed are still children and must not shrink the row. The new item is already
  // among the children, so the count is not zero in the division below.
  for (size_t i = 0; i < groupRoot->ChildCount(); ++i) count += !groupRoot->Child(i).IsBeingDestroyed();
  // Eight items need 1024 and keep their size; ten need 1280 and shrink to about 0.81.
  groupRoot->SetLocalScale(std::min(1.0f, RowWidth / (count * (ItemSize + ItemSpacing))));
  item.frame = AddPicture(plate, "stage-node-now").Fill(-4).Inactive();
  item.fadePreview = AddPicture(plate, icon).Fill(12);
  item.fadePreview->Tint = Faded;
  // Has to come after the faded picture to lie over it. Filling from the bottom is what lets
  // SetAmount show progress.
  item.preview = AddPicture(plate, icon).FillAs(PictureFill::FromBottom).Fill(12);
  return item;
}

}  // namespace Game::inline LevelHud
