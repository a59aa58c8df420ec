/*
 * Runs the exchange pop-up for one pair from opening to close. The state is a step index, not an
 * amount: slider, buttons and balance changes all go through SetStepIndex, which limits the index
 * to what can be paid and redraws. Amount and price are worked out from that index. Show sets the
 * pair first, as all other methods read it.
 */
#include "Scripts/Features/Conversion/ConversionPopUpController.hpp"

#include "Scripts/GeneralServices/Localization/LocalizationKeyExtensions.hpp"

namespace Game::inline Conversion {
namespace {

constexpr std::string_view TargetNameColor = "#7CC6F5";

}  // namespace

Task<> ConversionPopUpController::Show(const ConversionPairService& pair, int64_t requestedAmount) {
  _view = _views->GetView<ConversionPopUp>(ViewName::ConversionPopUp);
  if (_view->IsShown()) co_return;
  _pair = &pair;
  ApplyPair();
  // A request beyond what the balance pays is cut to the last step that can be paid.
  SetStepIndex(pair.GetStepIndexCovering(requestedAmount));

  // Lives in this task, so the controls stay connected until the wait for the close is over.
  Connections connections;
  ConnectControls(connections);
  _view->Show();
  co_await _view->UntilClosed();
}

void ConversionPopUpController::ConnectControls(Connections& connections) {
  // A new balance moves the last step, so the same index is set again to be limited and redrawn.
  connections += Source().OnAmountUpdated.Connect([this] { SetStepIndex(_stepIndex); });
  connections += _view->amountSlider->OnChanged.Connect([this](float value) {
    // A value equal to the current step needs no work, such as one written by SetStepIndex. The
    // smaller of the two is taken in 64 bits because a float can round the last step up:
    // 2147483647 becomes 2147483648, too much for an int.
    if (value != float(_stepIndex)) SetStepIndex(int(std::min<int64_t>(std::llrint(value), _maxStepIndex)));
  });
  connections += _view->decreaseButton->OnClicked.Connect([this] { SetStepIndex(_stepIndex - 1); });
  connections += _view->increaseButton->OnClicked.Connect([this] { SetStepIndex(_stepIndex + 1); });
  connections += _view->maxButton->OnClicked.Connect([this] { SetStepIndex(_maxStepIndex); });
  connections += _view->convertButton->OnClicked.Connect([this] { Convert(); });
  // A button that changes its state writes its letters in their own colour again.
  connections += _view->convertButton->Button->OnState.Connect([this](ButtonState) { ShowPrice(); });
}

void ConversionPopUpController::ApplyPair() {
  CurrencyType target = _pair->TargetCurrency, source = _pair->SourceCurrency;
  _view->counterCurrencies = {target, source};
  // The amount of 1 doesn't matter, as just the back and the icon of the item are used.
  RewardItem item = _rewardsFactory->OnPlainGround(_rewardsFactory->ItemOf(target, 1));
  _view->rewardBack->Show(item.rarityBack);
  _view->rewardIcon->Show(item.icon);
  _view->priceIcon->Show(_icons->GetCurrencyIconForReward(source));
  auto nameOf = [this](CurrencyType type) {
    return _texts->Localize(ToLocalizationKey(type), EnumName(type));
  };
  _view->descriptionText->SetText(
      FillText(_texts->Localize(Localization::Conversion::DESCRIPTION_FORMAT), nameOf(source),
               FillText("<color={0}>{1}</color>", TargetNameColor, nameOf(target))));
}

void ConversionPopUpController::SetStepIndex(int index) {
  // When even the minimum can't be paid, step 0 stays on show with its price in red.
  _maxStepIndex = _pair->TryGetMaxStepIndex(Source().Amount()).value_or(0);
  // Callers may pass an index out of range: less at step 0 asks for -1 and gets 0.
  _stepIndex = std::clamp(index, 0, _maxStepIndex);

  Slider& slider = *_view->amountSlider;
  slider.Most = float(_maxStepIndex);
  slider.SetValue(float(_stepIndex));
  // With a single step there is nothing to drag, so the slider takes no hits.
  slider.Object().Get<UIGroup>().BlocksHits = _maxStepIndex > 0;
  _view->rewardAmountText->SetText(std::to_string(Amount()));
  _view->decreaseButton->SetActiveState(_stepIndex > 0);
  _view->increaseButton->SetActiveState(_stepIndex < _maxStepIndex);
  _view->maxButton->SetActiveState(_stepIndex < _maxStepIndex);
  ShowPrice();
}

void ConversionPopUpController::ShowPrice() {
  int64_t cost = _pair->GetCost(Amount());
  TextStyle style = _view->priceText->Style();
  style.color = Source().HasEnoughCurrency(cost) ? Paint::White : Paint::Red;
  _view->priceText->SetStyle(style);
  _view->priceText->SetText(std::to_string(cost));
}

void ConversionPopUpController::Convert() {
  if (!_view->IsShown()) return;
  int64_t amount = Amount();
  // A cost of 30 against a balance of 20 gives 10 missing; a balance of 50 gives -20, so nothing
  // is.
  auto shortage =
      CurrencyRefillRequest::Shortage(_pair->SourceCurrency, _pair->GetCost(amount) - Source().Amount());
  if (!shortage.IsShortage()) {
    if (!_conversion->TryConvert(*_pair, amount)) return;
    _view->Hide();
    // The cast loses nothing, since TryConvert refuses amounts above the largest int.
    Run(_rewardPresenter->ShowCurrencyRewards({{_pair->TargetCurrency, int(amount)}}), "What was exchanged");
  } else if (_refill->CanRefill(shortage)) {
    // Closed before the refill, because Show returns at once while this view is open, and a refill
    // may lead back to it.
    _view->Hide();
    _refill->TryRefill(shortage);
  } else {
    _tooltips->ShowInfoTooltipAbove(_texts->Localize(Localization::Common::NOT_ENOUGH_RESOURCES),
                                    _view->convertButton->ButtonRect());
  }
}

}  // namespace Game::inline Conversion
