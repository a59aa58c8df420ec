#include "Features/Infrastructure/DamageNumbers/DamageNumberObject.hpp"

#include "Engine/Tween/ObjectTweens.hpp"
#include "Engine/World/World.hpp"
#include "Scripts/Extensions/NumbersConverter.hpp"

namespace Game::inline Infrastructure {
namespace {

constexpr float DefaultSize = 0.37f, CriticalSize = 0.55f, MarkSize = 0.65f;  // units
constexpr Color PoisonColor = Color::Hex(0x94DC62), BleedingColor = Color::Hex(0xFF7B6E);

float Pick(float from, float to) { return World::Current().LooksDice().Number(from, to); }

}  // namespace

void DamageNumberObject::Play(const DamageData& hit) {
  Object().SetActive(true);
  Object().SetLocalAngle(0);
  Object().SetLocalScale(1);
  Object().SetPosition(hit.DamagePosition);
  text->Tint = {};
  if (hit.CurrentDamageType == DamageType::DamageMult) return PlayMarkAim(hit);
  if (hit.CurrentDamageType == DamageType::AimBoss) return PlayBossAim(hit);

  bool critical = hit.IsCritical;
  float height = critical ? Pick(1.45f, 1.65f) : Pick(0.3f, 1);
  float seconds = critical ? height * 0.44f : Pick(0.4f, 0.6f);
  float aside = critical ? Pick(0.2f, 0.5f) : Pick(-0.3f, 1);
  text->SetText(NumbersConverter::Convert(hit.Damage) + (critical ? "!" : ""), critical);
  text->Height = critical ? CriticalSize : DefaultSize;
  if (!critical && hit.IsPoisonTick) text->Tint = PoisonColor;
  if (!critical && hit.IsBleedingTick) text->Tint = BleedingColor;
  if (critical) Object().MoveLast();
  Jump({aside, 1}, height, seconds, Ease::OutQuad);
  TweenAlpha(*text, 0, seconds / 2).Delay(seconds / 2);
}

void DamageNumberObject::PlayBossAim(const DamageData& hit) {
  text->SetText(std::to_string(std::lrint(hit.Damage)), true);
  text->Height = 2 * DefaultSize;
  Object().MoveLast();
  Jump({0, 1}, 2.5f, 1.7f, Ease::OutExpo);
  TweenTurn(Object(), float(World::Current().LooksDice().Whole(-30, 30)), 1.7f).Ease(Ease::OutCirc);
  TweenAlpha(*text, 0, 0.3f).Delay(0.7f);
}

void DamageNumberObject::PlayMarkAim(const DamageData& hit) {
  text->SetText(std::to_string(std::lrint(hit.Damage)), true);
  text->Height = MarkSize;
  if (!_markEffect) _markEffect = AddEffect(Object(), "marked-number", text->Order() - 1);
  _markEffect->Play();
  Object().MoveLast();
  Object().SetLocalScale(0);
  float aside = Pick(-2, 2);
  Jump({aside, 1}, 2.5f, 1.7f, Ease::OutExpo);
  TweenSpin(Object(), -20 * aside, 1.7f).Ease(Ease::OutQuint);
  TweenScale(Object(), 1, 0.034f).Ease(Ease::OutBack);
  TweenAlpha(*text, 0, 0.3f).Delay(0.7f);
}

void DamageNumberObject::Jump(Vec2 by, float height, float seconds, Ease ease) {
  TweenJump(Object(), Object().Position().XY() + by, height, seconds).Ease(ease).OnDone([this] {
    KillTweens(*text);
    KillTweens(Object());
    Object().SetActive(false);
  });
}

}  // namespace Game::inline Infrastructure
