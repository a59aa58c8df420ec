#include "Scripts/Features/Counters/CountersPanelView.hpp"

#include "Features/Energy/PlayerEnergyCounterUI.hpp"
#include "Scripts/Modules/ViewSystem/Kit/Motion.hpp"
#include "Scripts/Modules/ViewSystem/Kit/Pieces.hpp"

namespace Game::inline Counters {

void CountersPanelView::Build() {
  _strip = AddRow(Object(), {.spacing = 60});
  _aside = AddColumn(Object(), {.spacing = 16}).Top(392).Right(32);
}

void CountersPanelView::SetGameplay(bool isInGameplay) {
  _counterWidth = isInGameplay ? 168 : 212;
  if (isInGameplay)
    _strip->Top(66).Right(172);
  else
    _strip->Top(60).CenterX();
}

CounterUI& CountersPanelView::AddCounter(CurrencyType type) {
  UIPicture& plate = ViewSystem::AddCounter(*_aside, _iconService->GetCurrencyIconForReward(type), "");
  plate.Inactive();
  if (type == CurrencyType::Energy) return plate.Object().Add<PlayerEnergyCounterUI>(*_energyService);
  return plate.Object().Add<CounterUI>(*_currencyWallet->TryGet(type));
}

void CountersPanelView::PutInStrip(CounterUI& counter, size_t place) {
  Put(counter, *_strip);
  counter.Object().SetSiblingIndex(place);
}

void CountersPanelView::PutAside(CounterUI& counter) {
  Put(counter, *_aside);
  PopIn(counter.Object());
}

void CountersPanelView::Put(CounterUI& counter, UIRect& where) {
  SceneObject& object = counter.Object();
  KillTweens(object);
  object.SetLocalScale(1);
  object.Get<UIRect>().Width(_counterWidth);
  object.SetParent(&where.Object(), Keep::LocalPlace);
  object.SetActive(true);
}

}  // namespace Game::inline Counters
