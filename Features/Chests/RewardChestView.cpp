/*
 * Shows a chest as two figures on one stage, closed and open, with one of them active at a time.
 * SetChestSkin makes both, so it has to run before PlayOpenChestAnimation. Closing and hiding only
 * fade the group that AddRewardChest put on the object. The animations run on unscaled time, so a
 * paused game doesn't stop them.
 */
#include "Features/Chests/RewardChestView.hpp"

#include "Engine/Animation/FigureObjects.hpp"
#include "Engine/Tween/Sequence.hpp"

namespace Game::inline Rewards {
namespace {

constexpr Vec2 ChestSize{500, 452};
constexpr float FootAbove = 20;  // the lower edge
// As raiders carry them.
constexpr std::string_view Skins[] = {"game-chest-common", "game-chest-rare", "game-chest-legendary"};

constexpr float RattleSeconds = 0.32f, BurstSeconds = 0.35f;
constexpr float CloseSeconds = 0.1f, HideSeconds = 0.2f;

}  // namespace

RewardChestView& AddRewardChest(UIParent parent) {
  SceneObject& chest = AddBox(parent, "chest").Size(ChestSize).Object();
  chest.Add<UIGroup>();
  return chest.Add<RewardChestView>();
}

void RewardChestView::SetChestSkin(ChestType type) {
  // An earlier opening would go on with figures that are destroyed below, and an earlier fade
  // would take the alpha down again. This is what lets one chest be used repeatedly.
  KillTweens(*this);
  KillTweens(Object().Get<UIGroup>());
  Object().DestroyChildren();
  Object().Get<UIGroup>().Alpha = 1;
  // Types count from 1 and the array from 0: 2 gives the second skin, 5 is held at the third and 0
  // at the first.
  std::string skin(Skins[std::clamp(int(type), 1, int(std::size(Skins))) - 1]);
  SceneObject& stage = AddStage(*this, "stage");
  stage.Get<UIRect>().Size({}).Bottom(FootAbove);
  _closed = AddFigure(stage, skin);
  _opened = AddFigure(stage, skin + "-open");
  for (SceneObject* figure : {_closed.Get(), _opened.Get()}) figure->SetLocalScale(1);
  _opened->SetActive(false);
}

void RewardChestView::PlayOpenChestAnimation() {
  _audioService->PlaySound(UISoundType::ChestOpen);
  // The figures change places after the rattle, at 0.32 seconds, so the punch is seen on the open
  // chest.
  Sequence(*this)
      .Append(TweenShakeAngle(*_closed, {.strength = {9, 0}, .seconds = RattleSeconds, .fadeOut = false}))
      .Call([this] {
        _closed->SetActive(false);
        _opened->SetActive(true);
      })
      .Append(TweenPunchScale(*_opened, {.by = {0.12f, 0.24f}, .seconds = BurstSeconds, .vibrato = 6}))
      .Unscaled();
}

void RewardChestView::PlayCloseChestAnimation() {
  TweenAlpha(Object().Get<UIGroup>(), 0, CloseSeconds).Ease(Ease::InSine).Unscaled();
}

void RewardChestView::HideChest() {
  TweenAlpha(Object().Get<UIGroup>(), 0, HideSeconds).Ease(Ease::InSine).Unscaled();
}

}  // namespace Game::inline Rewards
