/*
 * Turns a hit into text, size and tint, then throws the number along an arc while it fades.
 * Ordinary and marked hits draw random flights and keep the least crowded; a boss aim has a fixed
 * one. Text and height must be set before a flight is made, as its start and size depend on them.
 * The end of the jump calls Stop, which frees the object for another hit.
 */
#include "Features/Infrastructure/DamageNumbers/DamageNumberObject.hpp"

#include "Engine/Tween/ObjectTweens.hpp"
#include "Engine/World/World.hpp"
#include "Scripts/Extensions/NumbersConverter.hpp"

namespace Game::inline Infrastructure {
namespace {

constexpr float DefaultSize = 0.37f, CriticalSize = 0.55f, MarkSize = 0.65f;  // units
constexpr float EdgeMargin = 0.25f;  // units that a shaking camera may take
constexpr int FlightsToChooseFrom = 24;
constexpr Color PoisonColor = Color::Hex(0x94DC62), BleedingColor = Color::Hex(0xFF7B6E);

float Pick(float from, float to) { return World::Current().LooksDice().Number(from, to); }

}  // namespace

// A straight line plus a parabola that is 0 at both ends and reaches the full height at t = 0.5.
// Times outside the flight give its first or last place.
Bounds NumberFlight::At(float time) const {
  const float t = Eased(ease, Clamp01(time / seconds));
  return Bounds::Around(start + by * t + Vec2{0, 4 * height * t * (1 - t)}, size);
}

Bounds DamageNumberObject::PlaceIn(float seconds) const {
  return _flight.At(float(World::Current().Clock().GameTime() - _startTime) + seconds);
}

void DamageNumberObject::Play(const DamageData& hit, const Crowding& crowding) {
  // The object is used again, so the turn, scale and fade of its last flight are undone here.
  // StartInPicture later reads the position set from the hit.
  Object().SetLocalAngle(0);
  Object().SetLocalScale(1);
  Object().SetPosition(hit.DamagePosition);
  text->Tint = {};
  if (hit.CurrentDamageType == DamageType::DamageMult) return PlayMarkAim(hit, crowding);
  if (hit.CurrentDamageType == DamageType::AimBoss) return PlayBossAim(hit);

  bool critical = hit.IsCritical;
  text->SetText((hit.IsBlocked ? "#" : "") + NumbersConverter::Convert(hit.Damage) + (critical ? "!" : ""),
                critical);
  text->Height = critical ? CriticalSize : DefaultSize;
  // A hit with both flags ends up in the bleeding colour; a critical one stays untinted.
  if (!critical && hit.IsPoisonTick) text->Tint = PoisonColor;
  if (!critical && hit.IsBleedingTick) text->Tint = BleedingColor;
  if (critical) Object().MoveLast();
  const NumberFlight flight = ChooseFlight(crowding, [critical] {
    float height = critical ? Pick(1.45f, 1.65f) : Pick(0.3f, 1);
    // A higher hop takes longer: 1.5 units last 0.66 s.
    float seconds = critical ? height * 0.44f : Pick(0.4f, 0.6f);
    return NumberFlight{
        .by = {critical ? Pick(0.2f, 0.5f) : Pick(-0.3f, 1), 1}, .height = height, .seconds = seconds};
  });
  Jump(flight);
  // A flight of 0.5 s is opaque for 0.25 s, and the fade fills the rest.
  TweenAlpha(*text, 0, flight.seconds / 2).Delay(flight.seconds / 2);
}

void DamageNumberObject::PlayBossAim(const DamageData& hit) {
  text->SetText(std::to_string(std::lrint(hit.Damage)), true);
  text->Height = 2 * DefaultSize;
  FitWidth();
  Object().MoveLast();
  Jump({.start = StartInPicture({}),
        .by = {0, 1},
        .height = 2.5f,
        .seconds = 1.7f,
        .ease = Ease::OutExpo,
        .size = text->Size()});
  TweenTurn(Object(), float(World::Current().LooksDice().Whole(-30, 30)), 1.7f).Ease(Ease::OutCirc);
  // Out of sight after 1 s, but busy until the flight ends at 1.7 s.
  TweenAlpha(*text, 0, 0.3f).Delay(0.7f);
}

void DamageNumberObject::FitWidth() {
  if (!_camera) return;
  const float width = _camera->MaxWorldXPos() - _camera->MinWorldXPos() - 2 * EdgeMargin;
  // Size grows in step with Height, so one factor is enough: a number 12 units wide with room for
  // 9 keeps 0.75 of its height.
  text->Height *= std::min(1.0f, width / text->Size().x);
}

// The place of the hit, or beside it where the edges of the picture would cut the number on its way.
Vec2 DamageNumberObject::StartInPicture(Vec2 by) const {
  Vec2 place = Object().Position().XY();
  if (!_camera) return place;
  const float half = text->Size().x / 2 + EdgeMargin;
  // With the right edge at 5, a number 1 wide that moves 0.5 to the right starts at 3.75 at most.
  // The left edge comes last and wins where both cannot be kept.
  place.x = std::min(place.x, _camera->MaxWorldXPos() - half - std::max(by.x, 0.0f));
  place.x = std::max(place.x, _camera->MinWorldXPos() + half - std::min(by.x, 0.0f));
  return place;
}

void DamageNumberObject::PlayMarkAim(const DamageData& hit, const Crowding& crowding) {
  text->SetText((hit.IsBlocked ? "#" : "") + std::to_string(std::lrint(hit.Damage)), true);
  text->Height = MarkSize;
  Object().MoveLast();
  Object().SetLocalScale(0);
  const NumberFlight flight = ChooseFlight(crowding, [] {
    return NumberFlight{.by = {Pick(-2, 2), 1}, .height = 2.5f, .seconds = 1.7f, .ease = Ease::OutExpo};
  });
  Jump(flight);
  if (!_markEffect) _markEffect = AddEffect(Object(), "marked-number", text->Order() - 1);
  _markEffect->Play();
  TweenSpin(Object(), -20 * flight.by.x, 1.7f).Ease(Ease::OutQuint);
  TweenScale(Object(), 1, 0.034f).Ease(Ease::OutBack);
  TweenAlpha(*text, 0, 0.3f).Delay(0.7f);
}

NumberFlight DamageNumberObject::ChooseFlight(const Crowding& crowding,
                                              const std::function<NumberFlight()>& draw) {
  FitWidth();
  NumberFlight best;
  float least = std::numeric_limits<float>::max();
  // A flight without crowding ends the search at once. On a tie the earlier one stays.
  for (int i = 0; i < FlightsToChooseFrom && least > 0; ++i) {
    NumberFlight flight = draw();
    flight.start = StartInPicture(flight.by);
    flight.size = text->Size();
    if (float found = crowding(flight); found < least) best = flight, least = found;
  }
  return best;
}

void DamageNumberObject::Jump(const NumberFlight& flight) {
  Object().SetPosition(flight.start);
  Object().SetActive(true);
  // PlaceIn works out later places from these two, so they have to match what the tween is given.
  _flight = flight;
  _startTime = World::Current().Clock().GameTime();
  TweenJump(Object(), flight.start + flight.by, flight.height, flight.seconds)
      .Ease(flight.ease)
      .OnDone([this] { Stop(); });
}

void DamageNumberObject::Stop() {
  // The fade runs on the text and the moves on the object, so both are cleared; a tween left over
  // could disturb the next flight.
  KillTweens(*text);
  KillTweens(Object());
  Object().SetActive(false);
}

}  // namespace Game::inline Infrastructure
