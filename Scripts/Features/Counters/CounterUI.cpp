/*
 * Shows the amount of a currency and counts towards a new one when it changes. While enabled it
 * listens to the currency; each change starts a tween from the number on show to the visible
 * amount. A tap outside of gameplay is passed to the click service, and the view mode decides
 * whether the plus that takes the taps is there.
 */
#include "Scripts/Features/Counters/CounterUI.hpp"

#include "Engine/Tween/ValueTween.hpp"
#include "Engine/UI/Build.hpp"
#include "Scripts/Extensions/NumbersConverter.hpp"
#include "Scripts/Modules/ViewSystem/Kit/Motion.hpp"

namespace Game::inline Counters {
namespace {

constexpr float CountSeconds = 0.25f;

}  // namespace

void CounterUI::Created() {
  _text = Object().FindBelow<UIText>(Search::WithInactive);
  // Taken before the plus is added below, which would otherwise be among the pictures searched.
  _icon = Object().FindAllBelow<UIPicture>(Search::WithInactive).back()->Object();
  UIRect& refill = AddBox(Object(), "refill").Inactive();
  _plus = refill.Object();
  AddPicture(refill, "plus").Size({64, 64}).Right(-2);
  // Negative margins make the area for taps larger than the box.
  AddHitArea(refill).FillX(-16, -8).FillY(-22, -22);
  Object().Add<Touchable>().OnClick.Always([this](auto&) { OnTapped(); });
}

bool CounterUI::IsRefillable() const {
  return !_gameContextService->IsInGameplay() && _counterClickService->CanHandle(_type);
}

// Without its plus a counter takes no hits, so that taps reach the battle behind it.
void CounterUI::SetViewMode(CounterViewMode mode) {
  bool isRefillable = mode == CounterViewMode::Refillable;
  _plus->SetActive(isRefillable);
  // The wider margin on the right keeps the number clear of the plus.
  _text->FillX(62, isRefillable ? 62 : 20);
}

void CounterUI::OnTapped() {
  if (_gameContextService->IsInGameplay()) return;
  _audioService->PlaySound(UISoundType::Tap);
  _counterClickService->Handle(_type);
}

void CounterUI::Enabled() {
  // Set at once, without counting, to catch up with changes made while it was disabled.
  UpdateAmount(VisibleAmount());
  _connections += _currency.OnAmountUpdated.Connect([this] { AnimateAmount(); });
  _connections += _currency.OnVisualAmountAdded.Connect([this](int64_t) { AnimateAmount(); });
}

void CounterUI::Disabled() {
  _connections.Clear();
  // A count that is still running would go on writing to the text.
  KillTweens(*this);
}

void CounterUI::Pump() { Hop(*_icon); }

void CounterUI::AnimateAmount() {
  // Ends the count under way, so that two don't write by turns. If 130 is on show between 100 and
  // 200 when 250 arrives, the new one runs from 130 to 250.
  KillTweens(*this);
  TweenValue<int64_t>(_displayedAmount, VisibleAmount(), CountSeconds,
                      [this](int64_t amount) { UpdateAmount(amount); })
      .Target(*this)
      .Unscaled();
}

void CounterUI::UpdateAmount(int64_t amount) {
  _displayedAmount = amount;
  _text->SetText(FormatAmount(amount));
}

std::string CounterUI::FormatAmount(int64_t amount) const {
  return NumbersConverter::Convert(double(amount));
}

}  // namespace Game::inline Counters
