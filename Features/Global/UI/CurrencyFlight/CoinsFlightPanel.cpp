/*
 * Draws icons that travel from a start to a target and reports their landings. StartFlying keeps a
 * shared record of the flight and launches its icons; each runs its own tween sequence, goes back
 * to the pool and calls Land. EveryFrame moves the common goal along with the target, or ends the
 * flight when the target is gone. Every way out leads through End, which makes the closing calls
 * once and finishes the wait, while icons still in the air fly on without effect.
 */
#include "Features/Global/UI/CurrencyFlight/CoinsFlightPanel.hpp"

#include "Engine/Tween/Sequence.hpp"
#include "Engine/UI/Build.hpp"
#include "Engine/World/World.hpp"
#include "Scripts/Extensions/CollectionExtensions.hpp"
#include "Scripts/Extensions/TweenExtensions.hpp"

namespace Game::inline CurrencyFlight {
namespace {

// Lengths are layout pixels and seconds.
constexpr float IconSize = 72;
constexpr float LootScale = 0.55f;
constexpr float FlightSeconds = 0.6f, ArcHeight = 130;
constexpr float SpreadSeconds = 0.25f, LongestDelay = 0.3f;

std::string_view PictureOf(CoinType type) {
  switch (type) {
    case CoinType::soft:
      return "icons/coin";
    case CoinType::hard:
      return "icons/gem";
    case CoinType::exp:
    case CoinType::expSmall:
      return "icons/experience";
    case CoinType::energy:
      return "icons/energy";
    case CoinType::tickets:
      return "icons/ticket";
    case CoinType::heal:
      return "icons/heart";
    case CoinType::gear:
      return "icons/gear";
    case CoinType::blueprints:
      return "icons/blueprint";
    case CoinType::passengerToken:
      return "icons/token-passenger";
    case CoinType::reactorToken:
      return "icons/token-reactor";
  }
  throw std::invalid_argument("nothing flies as coin " + std::to_string(int(type)));
}

// A Count above 0 wins over the type. With Count 0 a default flight of gems has 1 icon and one of
// gears 8, while multSmallRange gives both 8.
int IconsOf(const CoinFlight& flight) {
  using enum CoinType;
  if (flight.Count > 0) return flight.Count;
  if (flight.FlightType == FlightType::single) return 1;
  bool fliesAlone = Contains(std::vector{hard, exp, energy, tickets, heal}, flight.CoinType);
  return fliesAlone && flight.FlightType != FlightType::multSmallRange ? 1 : 8;
}

const Template Icon{"FlyingCoin", [](SceneObject& root) {
                      root.Add<UIRect>().Size({IconSize, IconSize});
                      root.Add<UIPicture>();
                    }};

}  // namespace

CoinsFlightPanel::CoinsFlightPanel() : _icons(Icon, 10) {}

void CoinsFlightPanel::OnAwake() {
  BaseWindow::OnAwake();
  _icons.InitLocalRoot(Object());
  _icons.WarmUp();
}

Vec2 CoinsFlightPanel::PlaceOfStart(const CoinFlight& flight) const {
  auto& panel = Object().Get<UIRect>();
  switch (flight.PositionType) {
    case PositionType::world:
      return panel.FromWindow(_cameraService->WorldToScreenPoint(flight.SpawnPos.XY()));
    case PositionType::ui:
      return panel.FromWindow(flight.SpawnPos.XY());
    case PositionType::localInHolder:
      return panel.Area().Center();
  }
  return {};
}

Vec2 CoinsFlightPanel::PlaceOfTarget(const SceneObject& target) const {
  auto* element = target.Find<UIRect>();
  return Object().Get<UIRect>().FromWindow(element
                                               ? element->AreaInWindow().Center()
                                               : _cameraService->WorldToScreenPoint(target.Position().XY()));
}

Wait CoinsFlightPanel::StartFlying(CoinFlight data) {
  auto flight = std::make_shared<Flight>();
  static_cast<CoinFlight&>(*flight) = std::move(data);
  flight->total = IconsOf(*flight);
  // The goal is set before the first frame, so the icons have a place to go even if the target
  // dies early. The target must still exist here, which SpawnCoin has checked.
  flight->goal = PlaceOfTarget(*flight->Target);
  _flights.push_back(flight);
  Vec2 start = PlaceOfStart(*flight);
  // From the frame, not from dice for looks: experience counts when the last icon has landed.
  Random delays(uint64_t(World::Current().Clock().Frame()));
  for (int i = 0; i < flight->total; ++i) Launch(flight, start, delays.Number(0, LongestDelay));
  return Wait(flight->over);
}

void CoinsFlightPanel::EveryFrame() {
  // Runs over a copy, because End erases from _flights and its callbacks may start new flights.
  for (const FlightPtr& flight : std::vector(_flights)) {
    if (flight->Target)
      flight->goal = PlaceOfTarget(*flight->Target);
    else
      End(flight);
  }
}

// Several icons first scatter around the start. Then each flies to the target in an arc.
void CoinsFlightPanel::Launch(const FlightPtr& flight, Vec2 start, float delay) {
  UIPicture& icon = _icons.Get();
  icon.Show(PictureOf(flight->CoinType));
  SceneObject& object = icon.Object();
  object.SetLocalPosition(start);
  object.SetLocalScale(0);

  Sequence way(object);
  // A lone icon skips delay and scatter and lands after 0.25 + 0.6 = 0.85 s; one of several takes
  // up to 0.3 s more. The scatter reaches 72 pixels each way for multSmallRange and 144 otherwise.
  if (flight->total > 1) {
    Random& dice = World::Current().LooksDice();
    float range = IconSize * (flight->FlightType == FlightType::multSmallRange ? 1.0f : 2.0f);
    start += Vec2{dice.Number(-range, range), dice.Number(-range, range)};
    way.Interval(delay);
    way.Append(TweenMoveLocal(object, start, SpreadSeconds).Ease(Ease::OutCubic));
  }
  way.Join(TweenScale(object, _iconScale, SpreadSeconds).Ease(Ease::OutBack));
  // Reads the goal anew at each step, so the arc bends after a moving target. The start is the
  // scattered point, copied into the lambda.
  way.Append(TweenValue(0, 1, FlightSeconds, [&object, flight, start](float t) {
               object.SetLocalPosition(CalculateParabolicArc(start, flight->goal, ArcHeight, t));
             }).Ease(Ease::InQuad));
  // The icon is released before Land, which returns early for a flight that is already over.
  way.Call([this, &icon, flight] {
    _icons.Release(icon);
    Land(flight);
  });
  way.Unscaled();
}

void CoinsFlightPanel::Land(const FlightPtr& flight) {
  if (flight->over->IsOver()) return;
  ++flight->landed;
  if (flight->landed == 1 && flight->FirstArrivalCallback) flight->FirstArrivalCallback();
  if (flight->ArrivalCallback) flight->ArrivalCallback(flight->landed, flight->total);
  bool endsAtFirst = flight->CoinType == CoinType::expSmall;
  if (!endsAtFirst) _vibrationService->VibratePreset(HapticPreset::SoftImpact);
  if (flight->landed == flight->total || endsAtFirst) End(flight);
}

// Takes the pointer by value: Disabled passes a reference into _flights, which the erase would
// destroy. The erase is also the guard against a second End, and since it precedes the calls,
// IsFlying no longer counts this flight during FinCallback.
void CoinsFlightPanel::End(FlightPtr flight) {
  if (std::erase(_flights, flight) == 0) return;
  if (flight->landed == 0 && flight->FirstArrivalCallback) flight->FirstArrivalCallback();
  if (flight->FinCallback) flight->FinCallback();
  flight->over->Finish();
}

// Icons shrink to about 40 pixels (72 * 0.55), but Launch still scatters them by the full
// IconSize.
void LootFlightPanel::Build() {
  _iconScale = LootScale;
  Object().Add<ClipArea>();
}

// The panel goes with the game's scene, but before its services.
void CoinsFlightPanel::Disabled() {
  while (!_flights.empty()) End(_flights.front());
}

}  // namespace Game::inline CurrencyFlight
