/*
 * Lays out two rows of counters: the strip, whose layer can move into another view's holder, and a
 * row aside for counters that came for a flight. Build must come first, as the other methods use
 * the boxes it makes. SetLayoutMode sets the width that Put gives to each counter, so it has to
 * run before counters are placed; those already placed keep their old width until they are put
 * again.
 */
#include "Scripts/Features/Counters/CountersPanelView.hpp"

#include "Features/Energy/PlayerEnergyCounterUI.hpp"
#include "Features/Global/UI/SharedControls/ScreenCutouts.hpp"
#include "Scripts/Features/Counters/TicketsCounterUI.hpp"
#include "Scripts/Modules/ViewSystem/Kit/Motion.hpp"
#include "Scripts/Modules/ViewSystem/Kit/Pieces.hpp"

namespace Game::inline Counters {
namespace {

// Layout pixels.
constexpr float MenuWidth = 232, CrowdedWidth = 184, RunWidth = 168, PlusWidth = 48;
// Without pluses, three counters take 3 * 232 + 2 * 44 = 784 pixels. Four at full size would take
// 1060, but the crowded sizes make it 4 * 184 + 3 * 28 = 820.
constexpr size_t MostAtFullWidth = 3;

}  // namespace

void CountersPanelView::Build() {
  _layer = AddBox(Object(), "counters").Object();
  _layer->Add<UIGroup>();
  UIRect& aroundStrip = AddBox(*_layer, "strip");
  _strip = AddRow(aroundStrip);
  aroundStrip.Object().Add<CutoutShiftLeft>(*_strip);
  // On the panel itself, not on the layer, so it neither follows another view nor obeys the
  // strip's visibility and group.
  _aside = AddRow(Object());
}

void CountersPanelView::Destroyed() {
  BaseWindow::Destroyed();
  // The layer may hang in another holder at this moment, and then it wouldn't go with this panel.
  if (_layer) _layer->Destroy();
}

void CountersPanelView::SetLayoutMode(const WindowCounters& window, bool isInGameplay, size_t count) {
  bool isBesidePause = window.LayoutMode == CounterLayoutMode::Vertical ||
                       (window.LayoutMode == CounterLayoutMode::Default && isInGameplay);
  bool isCrowded = count > MostAtFullWidth;
  // The place beside the pause button wins over crowding: four counters there get 168, not 184.
  _counterWidth = isBesidePause ? RunWidth : isCrowded ? CrowdedWidth : MenuWidth;
  _strip->Object().Get<Layout>().SetRule({.spacing = isCrowded ? 28.0f : 44.0f});
  if (isBesidePause)
    _strip->Top(66).Right(172);
  else
    _strip->Top(60).CenterX(8);
  // In the lobby between the buttons below the strip, on other pages below their title, and on the road
  // beside the fight.
  const bool isInRow = window.HasRoomBelow && !isBesidePause;
  _aside->Object().Get<Layout>().SetRule(
      {.kind = isInRow ? LayoutRule::Row : LayoutRule::Column, .spacing = 16});
  if (isInRow)
    _aside->Top(172).CenterX();
  else
    _aside->Top(isBesidePause ? 392 : 300).Right(32);
}

void CountersPanelView::LieAbove(SceneObject* view) {
  // This panel lies above all screens of its own holder anyway.
  _followed = view && view->Parent() != Object().Parent() ? view : nullptr;
  FollowView();
}

// Also in each frame, since a holder sorts its children whenever a view is made.
void CountersPanelView::FollowView() {
  if (!_layer) return;
  SceneObject* parent = _followed ? _followed->Parent() : &Object();
  if (_layer->Parent() != parent) _layer->SetParent(parent, Keep::LocalPlace);
  if (!_followed || _layer->SiblingIndex() == _followed->SiblingIndex() + 1) return;
  // Moving last first keeps the index right. With the layer at 0 and the view at 2, setting 3
  // directly would let the view slip to 1 and leave a sibling between them. After MoveLast the
  // view is already at 1, and the layer goes to 2.
  _layer->MoveLast();
  _layer->SetSiblingIndex(_followed->SiblingIndex() + 1);
}

CounterUI& CountersPanelView::AddCounter(CurrencyType type) {
  // Starts in the aside row. The wallet must hold every type but Energy, since the counter keeps a
  // reference to the currency.
  UIPicture& plate = ViewSystem::AddCounter(*_aside, _iconService->GetCurrencyIconForReward(type), "");
  plate.Name("counter " + EnumName(type)).Inactive();
  if (type == CurrencyType::Energy) return plate.Object().Add<PlayerEnergyCounterUI>(*_energyService);
  if (type == CurrencyType::Tickets)
    return plate.Object().Add<TicketsCounterUI>(*_currencyWallet->TryGet(type));
  return plate.Object().Add<CounterUI>(type, *_currencyWallet->TryGet(type));
}

void CountersPanelView::PutInStrip(CounterUI& counter, size_t place, CounterViewMode mode) {
  // Refillability is asked only now, so a plus appears or goes when the counter is next placed.
  Put(counter, *_strip, counter.IsRefillable() ? mode : CounterViewMode::Default);
  counter.Object().SetSiblingIndex(place);
}

void CountersPanelView::PutAside(CounterUI& counter) {
  Put(counter, *_aside, CounterViewMode::Default);
  // Replaces the width from Put, whatever the layout. PopIn comes last because Put kills tweens.
  counter.Object().Get<UIRect>().Width(RunWidth);
  PopIn(counter.Object());
}

void CountersPanelView::Put(CounterUI& counter, UIRect& where, CounterViewMode mode) {
  SceneObject& object = counter.Object();
  // A shrink or pop still running would go on changing the scale that is reset next.
  KillTweens(object);
  object.SetLocalScale(1);
  object.Get<UIRect>().Width(_counterWidth + (mode == CounterViewMode::Refillable ? PlusWidth : 0));
  object.SetParent(&where.Object(), Keep::LocalPlace);
  object.SetActive(true);
  counter.SetViewMode(mode);
}

}  // namespace Game::inline Counters
