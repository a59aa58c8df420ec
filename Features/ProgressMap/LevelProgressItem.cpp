/*
 * Builds one stage of the strip and animates it. The outer box carries the place and the opacity,
 * the inner root the size and the lift, so a slide, a fade and a selection can run side by side,
 * each ending only its own earlier tween. Add leaves the stage ahead and unselected, with a blank
 * number until SetStageNumber is called.
 */
#include "Features/ProgressMap/LevelProgressItem.hpp"

#include "Engine/Tween/ObjectTweens.hpp"
#include "Scripts/Modules/ViewSystem/Kit/Light.hpp"
#include "Scripts/Modules/ViewSystem/Kit/Style.hpp"

namespace Game::inline ProgressMap {
namespace {

constexpr float Size = 86, SelectedSize = 100, SelectedHeight = 8;
constexpr float MoveSeconds = 0.25f;

}  // namespace

LevelProgressItem& LevelProgressItem::Add(UIParent parent, enum StageType type, std::string_view icon,
                                          Vec2 place) {
  UIRect& box = AddBox(parent, "Stage").Size({Size, Size});
  // Both anchors sit on the parent's left edge at half height, so the x of a place counts from
  // that edge.
  box.SetAnchors({0, 0.5f}, {0, 0.5f});
  box.SetAnchoredPosition(place);
  box.Object().Add<UIGroup>();
  auto& item = box.Object().Add<LevelProgressItem>();
  item._stageType = type;
  item._startPosition = place;

  UIRect& root = AddBox(box, "root").Size({Size, Size});
  item._root = root;
  item._passed = AddPicture(root, "stage-node-done").Fill(10).Object();
  UIRect& ahead = AddBox(root, "ahead");
  item._ahead = ahead.Object();
  AddPicture(ahead, type == StageType::boss ? "stage-node-boss" : "stage-node-next").Fill();
  UIRect& selection = AddBox(ahead, "selection");
  item._selectionBackground = selection.Object();
  AddGlow(selection, Paint::Brass.WithAlpha(0.8f)).Fill(-32);
  AddPicture(selection, "stage-node-now").Fill();
  AddPicture(ahead, icon).Fill(14);
  item._levelText = AddText(ahead, Style::Amount.Sized(28).Outlined(5, 2), "").Bottom(-15).Height(32).FillX();
  // The parts are all active when they are built; this hides the done picture and the selection.
  item.SetState(false, false);
  return item;
}

void LevelProgressItem::SetStageNumber(int number) {
  _stageNumber = number;
  _levelText->SetText(std::to_string(number));
}

// The selection lies inside the ahead branch, so a passed stage shows none even when selected is
// true, though its root would still grow from 86 to 100 and rise by 8.
void LevelProgressItem::SetState(bool passed, bool selected) {
  _passed->SetActive(passed);
  _ahead->SetActive(!passed);
  _selectionBackground->SetActive(selected);
  // Without this, tweens of the state before would go on pulling towards the old size and height.
  KillTweens(*_root);
  float size = selected ? SelectedSize : Size;
  TweenSize(*_root, {size, size}, MoveSeconds);
  TweenProperty(*_root, &UIRect::AnchoredPosition, &UIRect::SetAnchoredPosition,
                Vec2{0, selected ? SelectedHeight : 0}, MoveSeconds);
}

void LevelProgressItem::MoveTo(Vec2 place, bool smooth) {
  auto& rect = Object().Get<UIRect>();
  // Needed for the immediate move too: a slide still running would overwrite the place that is set
  // here.
  KillTweens(rect);
  if (smooth)
    TweenProperty(rect, &UIRect::AnchoredPosition, &UIRect::SetAnchoredPosition, place, MoveSeconds);
  else
    rect.SetAnchoredPosition(place);
}

void LevelProgressItem::SetAlpha(float alpha, bool smooth) {
  auto& group = Object().Get<UIGroup>();
  KillTweens(group);
  if (smooth)
    TweenAlpha(group, alpha, MoveSeconds);
  else
    group.Alpha = alpha;
}

}  // namespace Game::inline ProgressMap
