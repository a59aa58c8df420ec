// What others hand to the running game: in the first line "layout", "promotion", "server" or "presets", in
// the others the document.
#include "Features/Gym/GymPresetService.hpp"
#include "MirvexExtensions/LocalBackend.hpp"
#include "MirvexExtensions/Promo/CrossPromoService.hpp"
#include "MirvexExtensions/Rii/RiiPopups.hpp"
#include "Scripts/Modules/Backend/GameServerClient.hpp"
#include "Tests/Fuzz/Fuzz.hpp"
#include "Tests/Play/DeveloperSteps.hpp"
#include "Tests/Play/Steps.hpp"

namespace Game {
namespace {

constexpr float Frame = 0.001f;

// In the sandbox, which has all that a preset can name.
Player& Developer() {
  static Player& player = *[] {
    // A layout may name any address, and nobody out there is asked.
    for (const char* proxy : {"http_proxy", "https_proxy", "all_proxy"})
      ::setenv(proxy, "http://127.0.0.1:9", 1);
    auto* made = new Player({}, 500, {}, Player::Kind::Developer);
    WaitForLobby(*made);
    EnterSandbox(*made);
    return made;
  }();
  return player;
}

void ShowOffer(const std::string& layout) {
  Container& services = Developer().Services();
  const_cast<RemoteConfig&>(*services.Get<LocalBackend>().Document()).game_settings.rii_config_ui = layout;
  for (bool isIcon : {false, true}) {
    services.Get<LocalBackend>().Config().OfferBeginsAsIcon = isIcon;
    services.Get<LocalBackend>().ShowRewardInsteadInterstitial("any", 9, false);
    Developer().Wait(Frame);
    auto& popup = MirvexRiiPopup::GetInstance(services.Get<MirvexAssets>());
    popup.Hide();
    popup.Object().Parent()->Destroy();  // the next input finds the template as it was
    Developer().Wait(Frame);
  }
}

void ApplyPresets(const std::string& presets) {
  auto& preferences = Developer().Services().Get<Preferences>();
  preferences.SetText("gym_presets", presets);
  const Container::Scope scope(Container::Game());
  GymPresetService service;
  GymPanelPrefs prefs;
  for (const GymPreset& preset : std::vector(service.Presets())) {
    service.Apply(preset, prefs);
    Developer().Wait(Frame);
    service.Overwrite(preset, prefs);
  }
}

template <class... Answers>
void Read(std::string_view text) {
  auto read = [&]<class Answer>(std::optional<Answer> answer) {
    try {
      answer = FromJsonStrictly<Answer>(text);
    } catch (const DataError&) {
      return;
    }
    const std::string written = ToJson(*answer);
    Promise(ToJson(FromJsonStrictly<Answer>(written)) == written, "what was read can be written and read");
  };
  (read(std::optional<Answers>()), ...);
}

}  // namespace
}  // namespace Game

void TryOne(std::string_view text) {
  using namespace Game;
  size_t end = std::min(text.find('\n'), text.size());
  std::string_view kind = text.substr(0, end), document = text.substr(std::min(end + 1, text.size()));
  if (kind == "layout") return ShowOffer(std::string(document));
  if (kind == "presets") return ApplyPresets(std::string(document));
  if (kind == "promotion") return Read<CrossPromoResponse>(document);
  if (kind == "server") return Read<Session, Account, StorageObjects>(document);
}
