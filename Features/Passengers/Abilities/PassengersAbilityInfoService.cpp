/*
 * Shows an icon for each seated passenger with a config, fills it as the cooldown passes and
 * explains the ability in a bubble when clicked. RefreshView rebuilds the icons and the progress
 * entries together. During a battle a loop advances the entries once a frame, counting time by
 * itself without asking the abilities.
 */
#include "Features/Passengers/Abilities/PassengersAbilityInfoService.hpp"

#include "Engine/World/World.hpp"
#include "Features/LevelHud/KestrowGamePanel.hpp"
#include "Features/LevelHud/PassengersAbilityPanel.hpp"
#include "Features/Passengers/BlockPassengerView.hpp"
#include "Features/Passengers/Views/PassengerViewConfig.hpp"
#include "Scripts/Extensions/PumpAnim.hpp"
#include "Scripts/GeneralServices/Localization/LocalizationKeyExtensions.hpp"

namespace Game::inline Passengers {
namespace {

constexpr float ShortestCooldownShown = 1.5f;  // seconds: a faster ability counts as always ready

}  // namespace

PassengersAbilityPanel* PassengersAbilityInfoService::Panel() const {
  return _gameUIHolder->GamePanel ? _gameUIHolder->GamePanel->PassengersAbilityPanel.Get() : nullptr;
}

// Compares the shared pointer, not the kind. The reference holds only until the list changes,
// since a new entry may move the others.
PassengersAbilityInfoService::Progress& PassengersAbilityInfoService::ProgressOf(
    const std::shared_ptr<PassengerConfig>& passenger) {
  auto found = std::ranges::find(_progress, passenger, &Progress::passenger);
  return found != _progress.end() ? *found : _progress.emplace_back(Progress{passenger, {}});
}

void PassengersAbilityInfoService::RefreshView(bool animLastAdded) {
  PassengersAbilityPanel* panel = Panel();
  if (!panel) return;
  panel->groupRoot->DestroyChildren();
  // The entries refer to the icons just destroyed, so they have to go with them.
  _progress.clear();
  Ref<PassengersAbilityItem> last;
  for (auto& passenger : _towerPersistentDataService->GetCurrentPassengers(true)) {
    if (!passenger->PassengerConfig) continue;
    PassengersAbilityItem& item =
        panel->AddItem(_iconService->GetPassengerAbilityIcon(passenger->passengerType));
    item.OnClicked.Set([this, &item, passenger] { OnClick(*passenger, item); });
    ProgressOf(passenger->PassengerConfig).items.push_back(item);
    last = item;
  }
  if (animLastAdded && last) PumpAnim::Pump(last->Object(), PumpData::Smooth);
}

void PassengersAbilityInfoService::StartUpdateProgressView() {
  // A loop still running would count each frame twice.
  _progressLoop.End();
  _progressLoop = UpdateProgress();
  Run(_progressLoop, "the progress of abilities");
}

Task<> PassengersAbilityInfoService::UpdateProgress() {
  for (;;) {
    for (Progress& one : _progress) Advance(one);
    co_await NextFrame();
  }
}

void PassengersAbilityInfoService::Advance(Progress& one) {
  const float cooldown = one.passenger->ConfigData->Cooldown();
  // With a cooldown of 10, a frame of 0.02 seconds adds 0.002. A cooldown of 0 or less can't be
  // divided by and adds a whole 1, so a new entry reaches 2 and shows as ready.
  const float progress =
      one.progress + (cooldown > 0 ? World::Current().Clock().FrameSeconds() / cooldown : 1);
  if (progress > 1 && cooldown < ShortestCooldownShown) {
    // The stored progress stays as it is, so the next frame in which time passes gets here again
    // and the icon remains ready.
    for (auto& item : one.items)
      if (item) item->frame->Object().SetActive(true);
    return;
  }
  // The excess is dropped: 1.004 starts over at 0, not at 0.004.
  one.progress = progress > 1 ? 0 : progress;
  for (auto& item : one.items)
    if (item) item->SetProgress(one.progress);
}

void PassengersAbilityInfoService::RemoveAbilityView(PassengerType type) {
  auto found =
      std::ranges::find(_progress, type, [](auto& one) { return one.passenger->ConfigData->passengerType; });
  if (found == _progress.end()) return;
  // There is a first item, because an entry gets one as soon as it is made and is erased with its
  // last.
  if (found->items[0]) found->items[0]->Object().Destroy();
  found->items.erase(found->items.begin());
  if (found->items.empty()) _progress.erase(found);
}

void PassengersAbilityInfoService::OnClick(const PassengerRuntimeData& seated,
                                           const PassengersAbilityItem& item) const {
  const PassengerConfig& passenger = *seated.PassengerConfig;
  PassengerAbilityBubble& bubble = *Panel()->bubble;
  PassengerType type = passenger.ConfigData->passengerType;
  // A second click on the same kind closes the bubble, while one on another kind fills it anew.
  if (bubble.IsShown() && bubble.lastPassengerType == type) {
    bubble.Hide();
    return;
  }
  bubble.Show();
  PumpAnim::Pump(*bubble.root, PumpData::Smooth);
  bubble.description->SetText(_localizationService->Localize(ToLocalizationKey(type)) + ": " +
                              _damageDisplayService->GetDescription(passenger, *_localizationService));
  // The main hero wears what is equipped now, others the look stored with their seat. Without a
  // look the kind's own sprite is shown.
  const std::optional<HeroLook> look =
      type == PassengerType::mainHero ? _heroSkinService->GetEquippedLook() : seated.passengerLook;
  if (look)
    bubble.lookView->SetLook(_heroSkinService->Resolve(*look));
  else
    bubble.lookView->SetSingleSprite(passenger.viewConfig->uiSprite);
  bubble.lastPassengerType = type;
  bubble.PointAt(item.Object().Get<UIRect>());
}

}  // namespace Game::inline Passengers
