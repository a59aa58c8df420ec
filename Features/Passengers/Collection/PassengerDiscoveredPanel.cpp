/*
 * Shows newly discovered passengers in a panel over the running game, one after the other. The
 * discovery event puts a config into a queue, and the first one starts a coroutine that takes
 * entries until the queue is empty. Discoveries that arrive meanwhile are picked up by the same
 * loop. The end of a run empties the queue and ends the coroutine.
 */
#include "Features/Passengers/Collection/PassengerDiscoveredPanel.hpp"

#include "Engine/Text/RichText.hpp"
#include "Features/Passengers/PassengerConfigData.hpp"
#include "Scripts/Extensions/StringExtensions.hpp"
#include "Scripts/GeneralServices/Localization/Localization.hpp"
#include "Scripts/GeneralServices/Localization/LocalizationKeyExtensions.hpp"
#include "Scripts/Modules/ViewSystem/HideAtExit.hpp"

namespace Game::inline Passengers {
namespace {

constexpr float EntranceSeconds = 1.5f;  // real time
constexpr float ShowSeconds = 0.1f;      // game time, after the entrance

}  // namespace

// ---- PassengerDiscoveredPanel

void PassengerDiscoveredPanel::Build() {
  showDuration = hideDuration = 0.2f;
  // The shade covers the game, so it would catch the taps if it took hits.
  AddShade(*this, Paint::Navy.WithAlpha(0.5f)).TakesHits = false;
  _frame = AddCardFrame(*this, Rarity::Common).Size({984, 588}).CenterY(120);
  bumpScaleTarget = _frame->Object();
  rarityBack = AddPicture(*_frame, "header-common").Size({940, 520}).Top(22);
  previewRarityFrame = AddCardFrame(*_frame, Rarity::Common).Size({344, 392}).Left(80).Top(70);
  preview = AddPassengerPortrait(*previewRarityFrame, {306, 346}).Top(20);
  _pips = AddPips(*previewRarityFrame, Rarity::Common).Bottom(-20);
  const TextRole title = Style::Name.Sized(60).In(Color::Hex(0xFFECA6)).Outlined(6, 4);

  titleText = AddText(*_frame, title, "").FillX(448, 48).Top(110).Height(310);
}

// Build gives these four pictures the Common look, which stands until this call.
void PassengerDiscoveredPanel::SetRarity(const RarityColorConfig& colors) {
  rarityBack->Show(colors.passengerDiscoveredBack);
  previewRarityFrame->Show(colors.rarityBack);
  _frame->Show(colors.rarityBack);
  _pips->Show(colors.topRarityIcon);
}

Wait PassengerDiscoveredPanel::ShowAsync() {
  // The base's own wait is dropped. The caller waits for the entrance time returned below instead.
  BaseWindow::ShowAsync();
  PopIn(previewRarityFrame->Object(), 1);
  PopIn(titleText->Object(), 3);
  return RealSeconds(EntranceSeconds);
}

// ---- PassengerDiscoveredController

void PassengerDiscoveredController::Initialize() {
  _discovered =
      _discoveryService->OnPassengerDiscovered.Connect(this, &PassengerDiscoveredController::Announce);
}

void PassengerDiscoveredController::RunEnded() {
  // Otherwise the next discovery would first show what was left from this run.
  _waiting.clear();
  _flow.End();
}

void PassengerDiscoveredController::Announce(const PassengerConfig& config) {
  // Queued before the check, so a loop that is already running finds it on its next turn.
  _waiting.push_back(config);
  if (IsShowing()) return;
  _flow = ShowAll();
  Run(_flow, "Announcing a new passenger");
}

Task<> PassengerDiscoveredController::ShowAll() {
  while (!_waiting.empty()) {
    // A copy, because pop_front destroys the element while the config is still needed.
    const PassengerConfig config = _waiting.front();
    _waiting.pop_front();
    Ref panel =
        _viewService->GetView<PassengerDiscoveredPanel>(*_container, ViewName::PassengerDiscoveredPanel);
    const HideAtExit hiding(*panel);
    panel->SetRarity(panel->preview->Show(config).ColorsOf(config));
    panel->titleText->SetText(TitleOf(config.ConfigData->passengerType));
    co_await panel->ShowAsync();
    co_await Seconds(ShowSeconds);
    // The panel may be gone after the two waits.
    if (panel) co_await panel->HideAsync();
  }
}

std::string PassengerDiscoveredController::TitleOf(PassengerType type) const {
  RichText name(_localizationService->Localize(ToLocalizationKey(type)));
  name.ToCapitals();
  // The name fills the format's gap on a line of its own, in cream and at 160% of the title's
  // size.
  return FillText(_localizationService->Localize(Localization::Passengers::DISCOVERED_FORMAT),
                  "<br><size=160%>" + WithColor(EncodeUtf8(name.characters), Paint::Cream) + "</size>");
}

}  // namespace Game::inline Passengers
