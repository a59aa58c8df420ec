/*
 * Builds and animates the panel that presents an unlocked page. Build makes the parts, Setup fills
 * in picture and title, and ShowAsync plays the entrance, after which the icon pulses until
 * KillTweens. HideBackground shrinks all but the icon, which the caller then moves by itself.
 */
#include "Features/Global/UI/Toolbar/ToolbarUnlockPanel.hpp"

#include "Engine/Tween/ObjectTweens.hpp"
#include "Engine/Tween/Sequence.hpp"
#include "Scripts/GeneralServices/Localization/Localization.hpp"
#include "Scripts/Modules/ViewSystem/Kit/Light.hpp"
#include "Scripts/Modules/ViewSystem/Kit/Window.hpp"

namespace Game::inline Pages {
namespace {

constexpr float IconBumpDuration = 0.5f, IconIdleDuration = 0.6f;  // seconds
constexpr float IconIdleScale = 1.06f;

struct UnlockStar {
  Vec2 place;
  float size, angle;
};
constexpr UnlockStar UnlockStars[] = {
    {{-244, 150}, 84, 16}, {{250, 100}, 64, -12}, {{-210, -170}, 52, -10}, {{224, -150}, 92, -20}};

}  // namespace

void ToolbarUnlockPanel::Build() {
  showDuration = 0.15f, hideDuration = 0.2f;
  _background = AddShade(*this, Paint::Navy.WithAlpha(0.9f));
  // One button has both roles, so escape and a tap skip in the same way.
  escapeButton = SkipButton = AddTapArea(*this).Name("skip");
  UIRect& middle = AddBox(*SkipButton, "middle").Size({0, 0}).CenterY(40);

  _content = AddBox(middle, "content").Object();
  AddRays(*_content, Paint::Brass.WithAlpha(0.5f), 16).Size({1240, 1240});
  AddPicture(*_content, "tab-glow").Size({620, 620});
  _title = AddSign(*_content, "").Width(620).CenterY(-314).Object().FindBelow<UIText>(Search::WithInactive);
  _stars = AddBox(middle, "stars").Object();
  for (const UnlockStar& star : UnlockStars)
    AddPicture(*_stars, "icons/star").Size({star.size, star.size}).Center(star.place).Turn(star.angle);
  _newLabel = AddBox(middle, "new").Size({0, 0}).CenterY(250).Object();
  AddTag(*_newLabel, TagColor::Green, Text(Localization::Common::NEW_MARK), 36).Scale(1.5f);
  // A child of the middle box and not of _content, so that it keeps its scale when HideBackground
  // shrinks the content.
  Icon = AddPicture(middle, "icons/lock").Size({340, 340});
}

void ToolbarUnlockPanel::Setup(std::string_view icon, std::string_view title) {
  Icon->Show(icon);
  _title->SetText(title);
}

Wait ToolbarUnlockPanel::ShowAsync() {
  // Comes before the start scales are set, because completing an older sequence would write its
  // end values over them.
  KillTweens();
  SceneObject& icon = Icon->Object();
  icon.SetLocalScale(0.5f);
  _newLabel->SetLocalScale(0);
  _stars->SetLocalScale(0);
  // Its result isn't awaited: the sequence below leaves room for it by starting its parts after
  // showDuration.
  BaseWindow::ShowAsync();
  // 0.15 + 0.5 / 2 = 0.4 seconds, when the icon is halfway through its bump.
  const float labelComes = showDuration + IconBumpDuration / 2;
  _showSequence =
      Sequence(*this)
          .Insert(showDuration, TweenScale(icon, 1, IconBumpDuration).Ease(Ease::OutBack))
          .Insert(showDuration, TweenScale(*_stars, 1, IconBumpDuration))
          .Insert(labelComes, TweenScale(*_newLabel, 1, 0.3f).Ease(Ease::OutBack, 2.5f))
          .Insert(labelComes, TweenPunchAngle(*_newLabel, {.by = {12, 0}, .seconds = 0.4f, .vibrato = 8}))
          .Unscaled()
          .OnDone([this, &icon] {
            // Starts only after the entrance, since both scale the icon.
            _iconIdleTween = TweenScale(icon, IconIdleScale, IconIdleDuration)
                                 .Ease(Ease::InOutSine)
                                 .Forever(Loop::BackAndForth)
                                 .On(TweenClock::Watched);
          });
  return _showSequence;
}

void ToolbarUnlockPanel::KillTweens() {
  // This may run OnDone, which starts the idle pulse, so the pulse has to be killed afterwards. In
  // the other order it could go on while the icon flies.
  _showSequence.Complete();
  _iconIdleTween.Kill();
}

void ToolbarUnlockPanel::HideBackground() {
  KillTweens();
  for (auto& piece : {_content, _newLabel, _stars}) TweenScale(*piece, 0, hideDuration).Unscaled();
  TweenAlpha(*_background, 0, hideDuration).Unscaled();
}

}  // namespace Game::inline Pages
