#include "Scripts/Infrastructure/Entry/LoadingScreenComponent.hpp"

#include "Engine/Net/Browser.hpp"
#include "Engine/Tween/ObjectTweens.hpp"
#include "Engine/UI/Build.hpp"
#include "MirvexExtensions/Texts.hpp"
#include "Scripts/Modules/ViewSystem/Kit/Buttons.hpp"
#include "Scripts/Modules/ViewSystem/Kit/Style.hpp"

namespace Game {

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
  for (auto [code, caption] : Captions)
    if (language.substr(0, 2) == code) return caption;
  return "support";
}

Ref<LoadingScreenComponent> LoadingScreenComponent::Instance;

void LoadingScreenComponent::Build() {
  hideDuration = 0.4f;
  AddShade(Object(), Paint::Navy);
  AddPicture(Object(), "boot");
  AddPicture(Object(), "logo").Top(92);
  if (_mirvex->GetSupportPage().empty()) return;
  auto& support = AddBox(Object(), "support").Object().Add<SupportButtonComponent>();
  support.Build();
  support.OnClicked.Always([this] { OpenInBrowser(_mirvex->GetSupportPage()); });
}

void LoadingScreenComponent::OnAwake() {
  BaseWindow::OnAwake();
  Instance = this;
  ShowImmediately();
}

void LoadingScreenComponent::SelfDestroy() {
  Instance = nullptr;
  Object().Destroy();
}

}  // namespace Game
