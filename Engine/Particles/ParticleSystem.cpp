/*
 * Lets particles come, fly and be drawn, one emitter to a system. Play, StopEmitting, Stop and
 * IsPlaying go through all systems below the object. Each frame LateFrame first moves and removes
 * old particles, then Emit works out which stretch of time has passed, EmitBetween counts what
 * falls into it, and Add makes each particle with the age it already has. Particles are stored in
 * the coordinates of SpaceObject, or of the world if there is none, and Draw and WorldBounds
 * convert them back.
 */
#include "Engine/Particles/ParticleSystem.hpp"

#include <fmt/format.h>

#include "Engine/Graphics/DrawList.hpp"
#include "Engine/Graphics/Material.hpp"
#include "Engine/Graphics/Pictures.hpp"
#include "Engine/Graphics/ScreenFit.hpp"
#include "Engine/Graphics/SortingGroup.hpp"
#include "Engine/UI/Build.hpp"
#include "Engine/World/World.hpp"

namespace Engine {
namespace {

// How many units a picture reaches from its pivot.
float Reach(const Picture& picture) {
  // The farthest corner on either side gives a radius that holds at any angle: a box from (-30,
  // -10) to (10, 40) gives the corner (30, 40), so 50 pixels.
  Vec2 corner{std::max(-picture.box.min.x, picture.box.max.x),
              std::max(-picture.box.min.y, picture.box.max.y)};
  return corner.Length() / ScreenFit::PixelsPerUnit;
}

}  // namespace

// The base is built before Settings, so the order is read before the emitter is moved.
ParticleSystem::ParticleSystem(Emitter emitter) : Drawable(emitter.order), Settings(std::move(emitter)) {}

// Visits the object and then its children, depth first, also passing through objects without a
// system.
template <class Do>
void ParticleSystem::WithBelow(const SceneObject& object, Do what) {
  if (auto* system = object.Find<ParticleSystem>()) what(*system);
  for (size_t i = 0; i < object.ChildCount(); ++i) WithBelow(object.Child(i), what);
}

void ParticleSystem::Play() {
  WithBelow(Object(), [](ParticleSystem& system) {
    // Negative while the delay lasts: a delay of 0.5 starts at -0.5, and nothing comes before 0.
    system._time = -system.Settings.delay;
    system._begunInFrame = World::Current().Clock().Frame();
    system._atStart = true;
    system._due = 0;
    // Set anew, because it isn't kept up while the system rests, and Add would spread particles
    // from the old place.
    system._place = system.Object().Position().XY();
    auto* element = system.Object().FindInParents<UIRect>();
    system._canvas = element && element->GetCanvas() ? &element->GetCanvas()->Object() : nullptr;
    system._isOnElement = system._canvas && !element->Object().Find<Stage>();
    system._emitting = true;
  });
}

void ParticleSystem::StopEmitting() {
  WithBelow(Object(), [](ParticleSystem& system) { system._emitting = false; });
}

void ParticleSystem::Stop() {
  WithBelow(Object(), [](ParticleSystem& system) { system.Disabled(); });
}

void ParticleSystem::Disabled() {
  _emitting = false;
  _particles.clear();
}

bool ParticleSystem::IsPlaying() const {
  bool playing = false;
  // A system still in its delay counts too, since Play has already set _emitting.
  WithBelow(Object(),
            [&](const ParticleSystem& system) { playing |= system._emitting || !system._particles.empty(); });
  return playing;
}

// ---- flying

void ParticleSystem::LateFrame() {
  const Clock& clock = World::Current().Clock();
  // A frame without time is skipped, which also keeps Add from dividing by a _frame of 0.
  if (clock.FrameSeconds() <= 0 || (!_emitting && _particles.empty())) return;
  _frame = clock.FrameSeconds();
  // Before Emit, because Add already moves new particles by their own age and they would otherwise
  // move twice.
  Move(_frame);
  // It begins now, not when this frame began.
  if (_emitting) Emit(_begunInFrame == clock.Frame() ? 0 : _frame);
  // Only now, since Add needs the previous place. If the object moved 10 units, a particle due
  // half a frame ago starts 5 units back.
  _place = Object().Position().XY();
}

void ParticleSystem::Move(float seconds) {
  for (Particle& particle : _particles) Move(particle, seconds);
  // Keeps the order of those that stay, so the oldest remain first.
  std::erase_if(_particles, [](const Particle& particle) { return particle.age >= particle.life; });
}

void ParticleSystem::Move(Particle& particle, float seconds) const {
  particle.age += seconds;
  // Gravity is in the emitter's units, and scale converts it to those the particle is stored in.
  particle.speed.y -= Settings.gravity * particle.scale * seconds;
  // The exponential makes the loss independent of the frame rate: a drag of 1 leaves about 37%
  // after a second, in one step or in sixty.
  particle.speed = particle.speed * std::exp(-Settings.drag * seconds);
  particle.place += particle.speed * seconds;
  particle.angle += particle.spin * seconds;
}

// ---- coming

void ParticleSystem::Emit(float seconds) {
  float from = _time, duration = Settings.duration;
  _time += seconds;
  // Finishes every round that ended in this frame. With duration 1, _time 0.9 and 0.3 seconds
  // passing, it emits 0.9 to 1 with 0.2 late, and the rest below emits 0 to 0.2. A duration of 0
  // is kept out, as the loop would never end.
  while (Settings.loop && duration > 0 && _time > duration) {
    _time -= duration;
    EmitBetween(from, duration, _time);
    from = 0;
    _atStart = true;
  }
  if (_time < 0) return;
  // Without a loop the last stretch is cut at the duration: at 1.1 of 1 it ends at 1, and its
  // particles are 0.1 seconds older.
  float to = std::min(_time, duration);
  EmitBetween(from, to, _time - to);
  _emitting = _time < duration || Settings.loop;
}

// Emits what is due after from, up to and including to; late is how many seconds ago to was.
void ParticleSystem::EmitBetween(float from, float to, float late) {
  if (from < 0) from = 0;  // the delay ended meanwhile
  // Cleared even when Emits is off, so a burst at the very start isn't made up for later.
  bool atStart = std::exchange(_atStart, false);
  if (!Emits) return;
  for (const Burst& burst : Settings.bursts) {
    // A burst exactly at from belonged to the stretch before, unless this is the start of a round.
    // So one at 0.1 comes once, not in both 0 to 0.1 and 0.1 to 0.2.
    if (burst.at > to || burst.at < from || (burst.at == from && !atStart)) continue;
    for (long left = std::lround(burst.count.Pick(World::Current().LooksDice())); left > 0; --left)
      Add(to - burst.at + late);
  }
  if (Settings.rate <= 0) return;
  // The fraction is carried over: a rate of 25 over 0.1 seconds gives 2.5, so two come now and 0.5
  // stays.
  _due += Settings.rate * (to - from);
  // In that example the two were due 1.5 / 25 = 0.06 and 0.5 / 25 = 0.02 seconds before the end of
  // the stretch.
  for (; _due >= 1; --_due) Add((_due - 1) / Settings.rate + late);
}

// Space goes first, then the system's own object if the settings ask for it, then the canvas; null
// stands for the world.
SceneObject* ParticleSystem::SpaceObject() const {
  return Space ? Space.Get() : Settings.space == ParticleSpace::Own ? &Object() : _canvas.Get();
}

Affine ParticleSystem::Place() const {
  float unit = _isOnElement ? ScreenFit::PixelsPerUnit : 1;
  return Object().World() * Affine{unit, 0, 0, unit, 0, 0};
}

void ParticleSystem::Add(float secondsAgo) {
  // At the limit new particles are dropped, not put off.
  if (Settings.pictures.empty() || int(_particles.size()) >= Settings.most) return;
  Random& dice = World::Current().LooksDice();
  SceneObject* space = SpaceObject();
  // Leads from the emitter's units through the world into the space in which particles are stored.
  Affine way = space ? space->World().Inverse() * Place() : Place();
  Vec2 from = Settings.round ? dice.InUnitCircle() : Vec2{dice.Number(-1, 1), dice.Number(-1, 1)};
  float direction = Settings.direction.Pick(dice) * DegreesToRadians;
  Vec2 speed = Vec2{std::cos(direction), std::sin(direction)} * Settings.speed.Pick(dice);

  Particle particle;
  // Offsets run from -1 to 1, so half the area is applied: an area of (4, 2) reaches 2 to each
  // side and 1 up and down.
  particle.place = way.Point(Settings.at + from * Settings.area / 2);
  // A source that moves leaves an even trace, not one heap a frame.
  if (!space) particle.place += (_place - Object().Position().XY()) * (secondsAgo / _frame);
  particle.speed = way.Direction(speed);
  particle.age = 0;
  // The lower limit keeps age / life in Draw from dividing by 0.
  particle.life = std::max(Settings.life.Pick(dice), 0.01f);
  // The root of the area's growth: doubling both axes gives a determinant of 4 and a scale of 2.
  // The absolute value allows for mirrored objects.
  particle.scale = std::sqrt(std::abs(way.Determinant()));
  particle.size = Settings.size.Pick(dice) * particle.scale;
  // Adds the emitter's rotation, since the particle no longer hangs on its object.
  particle.angle = Settings.turn.Pick(dice) + std::atan2(way.b, way.a) * RadiansToDegrees;
  particle.spin = Settings.spin.Pick(dice);
  particle.color = Settings.color.At(dice.Fraction());
  // The pointer is kept for the particle's whole life, so the picture must stay at its address.
  particle.picture = &Pictures::Find(dice.Pick(Settings.pictures));
  Move(particle, secondsAgo);
  _particles.push_back(particle);
}

// ---- drawing

void ParticleSystem::Draw(DrawList& list) {
  const Material* material = (Settings.glow ? Material::Glow() : Material::Plain()).get();
  SceneObject* space = SpaceObject();
  Affine base = space ? space->World() : Affine{};
  for (const Particle& particle : _particles) {
    float t = particle.age / particle.life, size = particle.size * Settings.sizeOverLife.At(t);
    float angle = Settings.alongWay ? std::atan2(particle.speed.y, particle.speed.x) * RadiansToDegrees
                                    : particle.angle;
    list.Draw(*particle.picture, base * Affine::Make(particle.place, angle, {size, size}),
              1 / ScreenFit::PixelsPerUnit, particle.color * Settings.colorOverLife.At(t), material);
  }
}

Bounds ParticleSystem::WorldBounds() const {
  Bounds bounds;
  if (_particles.empty()) return bounds;
  float growth = 0;
  // Uses the largest key of the curve for all particles, whatever their age, instead of evaluating
  // it for each.
  for (const Curve::Key& key : Settings.sizeOverLife.Keys()) growth = std::max(growth, std::abs(key.value));
  SceneObject* space = SpaceObject();
  Affine base = space ? space->World() : Affine{};
  // The longer of the two axes, so that uneven scaling doesn't make the bounds too small.
  float scale = std::max(Vec2{base.a, base.b}.Length(), Vec2{base.c, base.d}.Length());
  for (const Particle& particle : _particles) {
    float reach = Reach(*particle.picture) * particle.size * growth * scale;
    Vec2 place = base.Point(particle.place);
    bounds.Add(place - Vec2{reach, reach});
    bounds.Add(place + Vec2{reach, reach});
  }
  return bounds;
}

ParticleSystem& AddEffect(SceneObject& parent, std::string_view effect, int order) {
  SceneObject& object = parent.AddChild(std::string(effect));
  object.Add<SortingGroup>(order);
  const std::vector<Emitter>& emitters = FindEffect(effect);
  // An effect without emitters still gets a system to return. With a duration of 0 it stops
  // emitting at its first update.
  auto& first = object.Add<ParticleSystem>(emitters.empty() ? Emitter{.duration = 0} : emitters.front());
  for (size_t i = 1; i < emitters.size(); ++i)
    object.AddChild(fmt::format("{} {}", effect, i + 1)).Add<ParticleSystem>(emitters[i]);
  return first;
}

}  // namespace Engine
