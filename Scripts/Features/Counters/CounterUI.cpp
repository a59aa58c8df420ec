#include "Scripts/Features/Counters/CounterUI.hpp"

#include "Engine/Tween/ValueTween.hpp"
#include "Engine/UI/UIPicture.hpp"
#include "Scripts/Extensions/NumbersConverter.hpp"
#include "Scripts/Modules/ViewSystem/Kit/Motion.hpp"

namespace Game::inline Counters {
namespace {

constexpr float CountSeconds = 0.25f;

}  // namespace

void CounterUI::Created() {
  _text = Object().FindBelow<UIText>(Search::WithInactive);
  _icon = Object().FindAllBelow<UIPicture>(Search::WithInactive).back()->Object();
}

void CounterUI::Enabled() {
  UpdateAmount(VisibleAmount());
  _connections += _currency.OnAmountUpdated.Connect([this] { AnimateAmount(); });
  _connections += _currency.OnVisualAmountAdded.Connect([this](int64_t) { AnimateAmount(); });
}

void CounterUI::Disabled() {
  _connections.Clear();
  KillTweens(*this);
}

void CounterUI::Pump() { Hop(*_icon); }

void CounterUI::AnimateAmount() {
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
