/*
 * Builds the screen shown during the start: a drawing fitted to the window, the logo and, if there
 * is a support page, a button that opens it. Build makes the parts, while OnAwake publishes the
 * screen through Instance and shows it at once. Other code reaches it through Instance until
 * SelfDestroy clears that.
 */
#include "Scripts/Infrastructure/Entry/LoadingScreenComponent.hpp"

#include "Engine/Graphics/DrawList.hpp"
#include "Engine/Graphics/ScreenFit.hpp"
#include "Engine/Net/Browser.hpp"
#include "Engine/Tween/ObjectTweens.hpp"
#include "Engine/UI/Build.hpp"
#include "MirvexExtensions/Texts.hpp"
#include "Scripts/Modules/ViewSystem/Kit/Buttons.hpp"
#include "Scripts/Modules/ViewSystem/Kit/Style.hpp"

namespace Game {
namespace {

// The first drawing. In a wide window it goes on beside the column, darker, and ends in the shade behind it.
class StartScenery final : public Graphic, public Placed<StartScenery> {
 public:
  void Draw(DrawList& list, const Affine& place) override {
    constexpr float Column = ScreenFit::LayoutSize.x / 2;
    const Picture& drawing = Pictures::Find("boot");
    const Vec2 middle = Rect().Area().Center(), size = drawing.box.Size();
    // The factor never falls below 1: a drawing 1000 high is drawn 1.5 times as large in a window
    // 1500 high, and at its own size in one 800 high. Width and height grow alike, so nothing is
    // stretched.
    const Vec2 half = size / 2 * std::max(1.f, Rect().Size().y / size.y);  // up to the top of a high window
    list.DrawSized(drawing, place, Bounds::Around(middle, half * 2), 1);
    if (!ScreenFit::Current().HasSides()) return;
    for (float side : {-1.f, 1.f}) {
      auto band = [&](float from, float to, const Color& inner, const Color& outer) {
        auto corner = [&](float x, float y, const Color& color) {
          return DrawVertex{place.Point(middle + Vec2{side * x, side * y}), {}, PackColor(color)};
        };
        list.Quad(nullptr, nullptr,
                  {corner(from, -half.y, inner), corner(to, -half.y, outer), corner(to, half.y, outer),
                   corner(from, half.y, inner)});
      };
      // The shade behind the drawing is Navy too, so a band that ends in full Navy at the
      // drawing's edge hides where it stops.
      band(Column, half.x, Paint::Navy.WithAlpha(WideSides::Dim), Paint::Navy);
      // Drawn last, so that the rim lies over the inner edge of the dimmed band.
      band(Column, Column + WideSides::Rim, Paint::Ink, Paint::Ink);
    }
  }
};

}  // namespace

void SupportButtonComponent::Build() {
  Button& plate = AddPlate(Object(), ButtonKind::Neutral, GetLocalize(SystemLanguage()), 36);
  plate.Size({320, 124}).Right(48).Bottom(340);
  plate.OnClick.Always([this] { OnClicked(); });
  plate.OnState.Always([&object = plate.Object()](ButtonState state) {
    TweenScale(object, state == ButtonState::Pressed ? 0.9f : 1, 0.1f).Unscaled();
  });
}

std::string_view SupportButtonComponent::GetLocalize(std::string_view language) {
  constexpr std::pair<std::string_view, std::string_view> Captions[] = {
      {"ru", "поддержка"}, {"fr", "assistance"}, {"es", "soporte"}, {"it", "assistenza"}, {"pt", "suporte"},
      {"ja", "サポート"},  {"zh", "支持"},       {"ko", "지원"},    {"uk", "підтримка"}};
  // Two letters decide, so "pt-BR" finds "suporte". The comparison minds case, and an empty or
  // one-letter code matches nothing and gets the English word.
  for (auto [code, caption] : Captions)
    if (language.substr(0, 2) == code) return caption;
  return "support";
}

Ref<LoadingScreenComponent> LoadingScreenComponent::Instance;

void LoadingScreenComponent::Build() {
  hideDuration = 0.4f;
  AddBox(AddShade(Object(), Paint::Navy), "scenery").Object().Add<StartScenery>().Fill();
  AddPicture(Object(), "logo").Top(92);
  // Without a page to open, the button would lead nowhere, so none is made.
  if (_mirvex->GetSupportPage().empty()) return;
  auto& support = AddBox(Object(), "support").Object().Add<SupportButtonComponent>();
  support.Build();
  support.OnClicked.Always([this] { OpenPageOrMail(_mirvex->GetSupportPage()); });
}

void LoadingScreenComponent::OnAwake() {
  BaseWindow::OnAwake();
  Instance = this;
  ShowImmediately();
}

void LoadingScreenComponent::SelfDestroy() {
  // Cleared before the object goes, so that nobody reaches a screen through Instance while it is
  // being destroyed.
  Instance = nullptr;
  Object().Destroy();
}

}  // namespace Game
