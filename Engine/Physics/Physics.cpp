/*
 * Runs Box2D for what bodies bump into, and answers queries by itself from lists of bounds per
 * layer and the true outlines. Places changed from outside are only noted; the next step carries
 * them into Box2D, and the next search of a layer renews its bounds. Simulate then steps the
 * world, writes the new poses to the objects and gathers the touches, which TellContacts hands to
 * listeners later. Between steps BlendBodies shows poses in between and UnblendBodies puts the
 * last ones back. Refresh compares objects with _shown to tell whether somebody else moved them.
 */
#include "Engine/Physics/Physics.hpp"

#include <box2d/box2d.h>

#include <algorithm>
#include <bit>

#include "Engine/Core/Prefetch.hpp"
#include "Engine/Physics/SurfaceEffector.hpp"
#include "Engine/World/World.hpp"

namespace Engine {
namespace {

constexpr float Gravity = 9.81f;
constexpr float Margin = 1e-3f;  // around bounds, so that the outlines decide what only just touches
constexpr size_t Ahead = 3;      // bodies that are moved while another is fetched
constexpr int VelocityRounds = 8, PositionRounds = 3;

b2Vec2 ToBox(Vec2 v) { return {v.x, v.y}; }
Vec2 FromBox(b2Vec2 v) { return {v.x, v.y}; }

Collider& ColliderOf(b2Fixture* fixture) {
  return *reinterpret_cast<Collider*>(fixture->GetUserData().pointer);
}

// A capsule as the polygon that the simulation works with: round enough to slide over, and one fixture.
b2PolygonShape RoundedPolygon(const Shape& shape) {
  constexpr int CornersPerEnd = 4;
  Vec2 axis = (shape.points[1] - shape.points[0]).Normalized();
  b2Vec2 corners[2 * CornersPerEnd];
  // The flat sides between the corners lie as far inside the true outline as the corners lie outside.
  float half = Pi / CornersPerEnd / 2, radius = shape.radius * 2 / (1 + std::cos(half));
  // For a radius of 1 the corners lie at 1.04 and the middles of the sides at 0.96. Seen from the
  // axis, the first end has its corners at 112.5, 157.5, 202.5 and 247.5 degrees, the second half
  // a turn further.
  for (int end = 0; end < 2; ++end)
    for (int i = 0; i < CornersPerEnd; ++i) {
      float angle = std::atan2(axis.y, axis.x) + Pi / 2 + end * Pi + (2 * i + 1) * half;
      corners[end * CornersPerEnd + i] =
          ToBox(shape.points[size_t(end)] + Vec2{std::cos(angle), std::sin(angle)} * radius);
    }
  b2PolygonShape polygon;
  polygon.Set(corners, 2 * CornersPerEnd);
  return polygon;
}

Shape Grown(Shape shape, float scale) {
  Vec2 center = shape.GetBounds().Center();
  for (int i = 0; i < shape.count; ++i) {
    Vec2& point = shape.points[size_t(i)];
    point = center + (point - center) * scale;
  }
  shape.radius *= scale;
  return shape;
}

// A collider that moves along with its body comes out the same in the body's space but for
// rounding; without the tolerance that noise could build a new fixture in each step.
bool Differ(const Shape& a, const Shape& b) {
  constexpr float Tolerance = 1e-3f;
  if (a.count != b.count || std::abs(a.radius - b.radius) > Tolerance) return true;
  for (int i = 0; i < a.count; ++i)
    if (Distance(a.points[size_t(i)], b.points[size_t(i)]) > Tolerance) return true;
  return false;
}

// The world keeps only the filter's address, so the filter must outlive it. The ground is the
// first body made, so right after this call GetBodyList returns it.
std::unique_ptr<b2World> MakeWorld(b2ContactFilter& filter) {
  auto world = std::make_unique<b2World>(b2Vec2(0, -Gravity));
  world->SetContactFilter(&filter);
  world->SetAllowSleeping(false);
  // It would find what a body passes within one step. Here nothing is so fast, and it costs a fifth of the
  // step.
  world->SetContinuousPhysics(false);
  b2BodyDef ground;
  world->CreateBody(&ground);
  return world;
}

}  // namespace

// Only adds permission: after the default, where all touch, it changes nothing until TouchNothing
// has cleared the table. Unknown names are ignored. Both rows are set, so layers 2 and 5 get bit 5
// in row 2 and bit 2 in row 5, and the filter may ask in either order.
void LayerRules::LetTouch(std::string_view a, std::string_view b) {
  int one = Layers::Find(a), two = Layers::Find(b);
  if (one < 0 || two < 0) return;
  touches[size_t(one)] |= uint64_t(1) << two;
  touches[size_t(two)] |= uint64_t(1) << one;
}

void LayerRules::SetRank(std::string_view layer, int value) {
  if (int index = Layers::Find(layer); index >= 0) rank[size_t(index)] = value;
}

class Physics::Filter : public b2ContactFilter {
 public:
  explicit Filter(const LayerRules& rules) : _rules(rules) {}
  bool ShouldCollide(b2Fixture* a, b2Fixture* b) override {
    return _rules.touches[size_t(ColliderOf(a).Object().Layer())] >> ColliderOf(b).Object().Layer() & 1;
  }

 private:
  const LayerRules& _rules;
};

Physics::Physics()
    : _filter(std::make_unique<Filter>(_rules)),
      _world(MakeWorld(*_filter)),
      _ground(_world->GetBodyList()) {}

Physics::~Physics() = default;

void Physics::SetRules(const LayerRules& rules) {
  _rules = rules;
  for (b2Body* body = _world->GetBodyList(); body; body = body->GetNext())
    for (b2Fixture* fixture = body->GetFixtureList(); fixture; fixture = fixture->GetNext())
      fixture->Refilter();
}

// ---- who takes part

void Physics::Add(Body& body) {
  body._before = body._now = body._shown = body.ObjectPose();
  b2BodyDef definition;
  definition.type = body._kind == Body::Kind::Dynamic ? b2_dynamicBody : b2_kinematicBody;
  definition.position = ToBox(body._now.position);
  definition.angle = body._now.angle * DegreesToRadians;
  definition.linearVelocity = ToBox(body._velocity);
  definition.angularVelocity = body._angularVelocity * DegreesToRadians;
  definition.angularDamping = body._angularDamping;
  definition.linearDamping = body._damping;
  definition.gravityScale = body._gravityScale;
  definition.fixedRotation = body._frozen & Body::FreezeRotation;
  definition.enabled = body._simulated;
  body._body = _world->CreateBody(&definition);
  SetMassOf(body);
  _bodies.push_back(&body);
  // Colliders that were enabled earlier hang on the ground or on a body further up and change over
  // to this one. Those with a nearer body of their own stay there. The loop needs _body to be set,
  // as Attach takes a body without it for none.
  for (Collider* collider : body.Object().FindAllBelow<Collider>()) {
    if (!collider->IsActive() || collider->Object().FindInParents<Body>() != &body) continue;
    Detach(*collider);
    Attach(*collider);
  }
}

void Physics::Remove(Body& body) {
  // The velocities are read while the simulation still has them; the next Add starts the body with
  // them.
  body._velocity = body.Velocity();
  body._angularVelocity = body.AngularVelocity();
  std::erase(_bodies, &body);
  std::erase(_movedBodies, &body);
  body._moved = body._goes = false;
  // DestroyBody frees the fixtures too, so the colliders have to forget theirs. They stay in their
  // layers, where queries still find them.
  for (Collider* collider : std::exchange(body._colliders, {})) {
    collider->_body = nullptr;
    collider->_fixture = nullptr;
  }
  _world->DestroyBody(std::exchange(body._body, nullptr));
}

void Physics::Add(Collider& collider) {
  // The first collider after all others have gone gets a new world: the old one would push a crowd in another
  // order.
  if (_world->GetBodyCount() == 1 && !_ground->GetFixtureList()) {
    _world = MakeWorld(*_filter);
    _ground = _world->GetBodyList();
  }
  collider._number = ++_lastNumber;
  AddToLayer(collider);
  Attach(collider);
}

void Physics::Remove(Collider& collider) {
  Detach(collider);
  RemoveFromLayer(collider);
  if (std::exchange(collider._moved, false)) std::erase(_movedColliders, &collider);
}

void Physics::AddToLayer(Collider& collider) {
  collider._layer = collider.Object().Layer();
  Layer& layer = _layers[size_t(collider._layer)];
  collider._index = layer.entries.size();
  layer.entries.push_back({{}, &collider});  // its bounds follow with the next search
}

void Physics::RemoveFromLayer(Collider& collider) {
  Layer& layer = _layers[size_t(collider._layer)];
  // The last entry fills the gap: of A, B, C, D without B, D goes to index 1. That upsets the
  // order of the entries, so answers must not depend on it; Sort and Sweep go by number. If the
  // collider is itself the last, the two copies change nothing.
  layer.entries.back().collider->_index = collider._index;
  layer.entries[collider._index] = layer.entries.back();
  layer.entries.pop_back();
  if (std::exchange(collider._boundsAreOld, false)) std::erase(layer.moved, &collider);
}

void Physics::Attach(Collider& collider) {
  Body* body = collider.Object().FindInParents<Body>();
  // A body that isn't in the simulation yet counts as none; Add(Body&) fetches the collider later.
  collider._body = body && body->_body ? body : nullptr;
  if (collider._body) collider._body->_colliders.push_back(&collider);
  BuildFixture(collider);
  collider.PlaceChanged();
}

void Physics::Detach(Collider& collider) {
  // Before _body is cleared, because DestroyFixture uses it to restore the mass.
  DestroyFixture(collider);
  if (collider._body) std::erase(collider._body->_colliders, &collider);
  collider._body = nullptr;
}

void Physics::DestroyFixture(Collider& collider) {
  if (!collider._fixture) return;
  collider._fixture->GetBody()->DestroyFixture(std::exchange(collider._fixture, nullptr));
  if (collider._body) SetMassOf(*collider._body);  // it was reckoned anew from what is left
}

// What bodies bump into, in the space of its own body.
Shape Physics::SolidShape(const Collider& collider) {
  Affine toBody;
  // The object stands at _shown, so that is what its outline must be measured against. Shown at
  // 1.5, halfway between 1 and 2, a collider half a unit to the right lies at 2 and still comes
  // out as 0.5; against _now it would be 0.
  if (Body* body = collider._body)
    toBody = Affine::Make(body->_shown.position, body->_shown.angle, {1, 1}).Inverse();
  return Grown(collider.WorldShape(), collider._solidScale).Placed(toBody);
}

void Physics::BuildFixture(Collider& collider) {
  DestroyFixture(collider);
  if (collider._trigger) return;
  const Shape shape = collider._solid = SolidShape(collider);

  b2CircleShape circle;
  b2EdgeShape edge;
  b2PolygonShape polygon;
  b2FixtureDef definition;
  if (shape.count == 1) {
    circle.m_p = ToBox(shape.points[0]);
    circle.m_radius = shape.radius;
    definition.shape = &circle;
  } else if (shape.count == 2 && shape.radius == 0) {
    edge.SetTwoSided(ToBox(shape.points[0]), ToBox(shape.points[1]));
    definition.shape = &edge;
  } else if (shape.count == 2) {
    polygon = RoundedPolygon(shape);
    definition.shape = &polygon;
  } else {
    b2Vec2 corners[4];
    for (size_t i = 0; i < 4; ++i) corners[i] = ToBox(shape.points[i]);
    if (Bounds size = shape.GetBounds(); size.Size().x < b2_linearSlop || size.Size().y < b2_linearSlop)
      return;
    polygon.Set(corners, 4);
    definition.shape = &polygon;
  }
  // Density stays 0, so the fixture adds nothing to the mass that SetMassOf has given the body.
  definition.friction = collider._friction;
  definition.userData.pointer = reinterpret_cast<uintptr_t>(&collider);
  collider._fixture = (collider._body ? collider._body->_body : _ground)->CreateFixture(&definition);
}

void Physics::SetMassOf(Body& body) {
  if (body._kind != Body::Kind::Dynamic) return;
  // Turning is rarely free here; a disc of half a unit is near enough to every figure.
  b2MassData mass{body._mass, b2Vec2_zero, body._mass * 0.125f};
  // A disc has half its mass times the squared radius: 0.5 * 0.5 * 0.5 is 0.125, so a mass of 4
  // gives 0.5. The centre is the body's origin, wherever its colliders are.
  body._body->SetMassData(&mass);
}

// ---- what was moved by others than the simulation

void Physics::PlaceChanged(Collider& collider) {
  if (collider._layer != collider.Object().Layer()) {
    RemoveFromLayer(collider);
    AddToLayer(collider);
  }
  // Two readers clear two flags at their own time: a search the bounds, a step the fixture. Each
  // flag also keeps a collider that moves often from entering its list twice.
  if (!std::exchange(collider._boundsAreOld, true))
    _layers[size_t(collider._layer)].moved.push_back(&collider);
  if (!std::exchange(collider._moved, true)) _movedColliders.push_back(&collider);
}

void Physics::Refresh() {
  // Bodies first: SolidShape measures against _shown, and a body that somebody moved would
  // otherwise have its fixtures rebuilt from the old place.
  for (size_t i = 0; i < _movedBodies.size(); ++i) Refresh(*_movedBodies[i]);
  _movedBodies.clear();
  for (size_t i = 0; i < _movedColliders.size(); ++i) RefreshFixture(*_movedColliders[i]);
  _movedColliders.clear();
}

void Physics::Refresh(Body& body) {
  body._moved = false;
  Body::Pose pose = body.ObjectPose();
  if (Distance(pose.position, body._shown.position) < 1e-5f &&
      std::abs(DeltaAngle(pose.angle, body._shown.angle)) < 1e-3f)
    return;
  body._before = body._now = body._shown = pose;
  body._body->SetTransform(ToBox(pose.position), pose.angle * DegreesToRadians);
}

void Physics::Refresh(Layer& layer) {
  for (Collider* collider : layer.moved) {
    collider->_boundsAreOld = false;
    layer.entries[collider->_index].bounds = collider->WorldBounds();
  }
  layer.moved.clear();
}

void Physics::RefreshFixture(Collider& collider) {
  collider._moved = false;
  // Moved with its body, the outline is the same in the body's space and the fixture stays, along
  // with its contacts. Moved against it, or without a body, it is built anew.
  if (collider._fixture && Differ(SolidShape(collider), collider._solid)) BuildFixture(collider);
}

// ---- queries

void Physics::Search(const Shape& shape, LayerMask layers, std::vector<Collider*>& found) {
  Bounds near = shape.GetBounds();
  near = {near.min - Vec2{Margin, Margin}, near.max + Vec2{Margin, Margin}};
  // Takes the lowest bit each round and then clears it: 1010 in binary gives layer 1, then layer
  // 3.
  for (uint64_t left = layers.Bits(); left; left &= left - 1) {
    Layer& layer = _layers[size_t(std::countr_zero(left))];
    Refresh(layer);
    for (auto& [bounds, collider] : layer.entries)
      if (bounds.Touches(near) && collider->WorldShape().Touches(shape)) found.push_back(collider);
  }
}

void Physics::Sort(std::vector<Collider*>& found) const {
  std::sort(found.begin(), found.end(), [this](const Collider* a, const Collider* b) {
    int first = _rules.rank[size_t(a->Object().Layer())], second = _rules.rank[size_t(b->Object().Layer())];
    return first != second ? first < second : a->_number < b->_number;
  });
  // Equal pointers have equal rank and number and end up side by side, which unique needs. They
  // occur when two outlines of one body touch the same collider.
  found.erase(std::unique(found.begin(), found.end()), found.end());
}

void Physics::Overlap(const Shape& worldShape, LayerMask layers, std::vector<Collider*>& found) {
  found.clear();
  Search(worldShape, layers, found);
  Sort(found);
}

void Physics::Overlap(const Collider& collider, LayerMask layers, std::vector<Collider*>& found) {
  Overlap(collider.WorldShape(), layers, found);
  // Colliders without a body all have null there, so without the test for it they would shut each
  // other out.
  std::erase_if(found, [&](const Collider* other) {
    return other == &collider || (other->_body && other->_body == collider._body);
  });
}

void Physics::Overlap(const Body& body, LayerMask layers, std::vector<Collider*>& found) {
  found.clear();
  for (const Collider* collider : body._colliders) Search(collider->WorldShape(), layers, found);
  std::erase_if(found, [&](const Collider* other) { return other->_body == &body; });
  Sort(found);
}

std::optional<CastHit> Physics::Sweep(const Shape& shape, Vec2 direction, float length, LayerMask layers,
                                      Triggers triggers, const Collider* own) {
  direction = direction.Normalized();
  Bounds way = shape.GetBounds();
  way.Add(Bounds{way.min + direction * length, way.max + direction * length});
  way = {way.min - Vec2{Margin, Margin}, way.max + Vec2{Margin, Margin}};
  std::optional<CastHit> first;
  for (uint64_t left = layers.Bits(); left; left &= left - 1) {
    Layer& layer = _layers[size_t(std::countr_zero(left))];
    Refresh(layer);
    for (auto& [bounds, collider] : layer.entries) {
      if (!bounds.Touches(way) || (collider->_trigger && triggers == Triggers::LeftOut)) continue;
      if (own && (collider == own || (own->_body && collider->_body == own->_body))) continue;
      std::optional<ShapeHit> hit = shape.Cast(direction, length, collider->WorldShape());
      // At equal distance the older one wins, so the answer doesn't hang on the order of the
      // entries.
      if (hit && (!first || std::pair(hit->distance, collider->_number) <
                                std::pair(first->distance, first->collider->_number)))
        first = CastHit{*hit, collider};
    }
  }
  return first;
}

std::optional<CastHit> Physics::RayCast(Vec2 from, Vec2 direction, float length, LayerMask layers,
                                        Triggers triggers) {
  return Sweep(Shape::Circle(from, 0), direction, length, layers, triggers, nullptr);
}

std::optional<CastHit> Physics::Cast(const Shape& worldShape, Vec2 direction, float length, LayerMask layers,
                                     Triggers triggers) {
  return Sweep(worldShape, direction, length, layers, triggers, nullptr);
}

std::optional<CastHit> Physics::Cast(const Collider& collider, Vec2 direction, float length, LayerMask layers,
                                     Triggers triggers) {
  return Sweep(collider.WorldShape(), direction, length, layers, triggers, &collider);
}

// ---- steps

void Physics::Simulate(float seconds) {
  Refresh();
  ApplyEffectors();
  for (Body* body : _bodies) {
    // As fast as it takes to arrive in this one step: from 1 to 1.5 in 0.02 seconds is 25 units a
    // second. What stands in the way thus meets a moving body.
    if (body->_goes) body->SetVelocity((body->_goal - body->_now.position) / seconds);
    Vec2 velocity = body->Velocity();
    if (body->_frozen & Body::FreezeX) velocity.x = 0;
    if (body->_frozen & Body::FreezeY) velocity.y = 0;
    if (body->_frozen & (Body::FreezeX | Body::FreezeY)) body->SetVelocity(velocity);
  }
  _world->Step(seconds, VelocityRounds, PositionRounds);
  _showing = true;
  for (Body* body : _bodies) AfterStep(*body);
  _showing = false;
  CollectTouches();
}

void Physics::AfterStep(Body& body) {
  if (!body._simulated) return;
  Body::Pose pose{FromBox(body._body->GetPosition()), body._body->GetAngle() * RadiansToDegrees};
  // Contacts can push a body along a frozen axis during the step, so the old coordinate is put
  // back, in Box2D as well. A goal is taken exactly, over the frozen axes too, and the body rests
  // there.
  bool corrected = body._goes || (body._frozen & (Body::FreezeX | Body::FreezeY));
  if (body._frozen & Body::FreezeX) pose.position.x = body._now.position.x;
  if (body._frozen & Body::FreezeY) pose.position.y = body._now.position.y;
  if (std::exchange(body._goes, false)) {
    pose.position = body._goal;
    body.SetVelocity({});
  }
  if (body._frozen & Body::FreezeRotation) pose.angle = body._now.angle;
  if (corrected) body._body->SetTransform(ToBox(pose.position), body._body->GetAngle());
  body._before = std::exchange(body._now, pose);
  Show(body, pose);
}

void Physics::Show(Body& body, const Body::Pose& pose) {
  if (body._shown == pose) return;
  if (body._shown.angle != pose.angle) body.Object().SetAngle(pose.angle);
  body.Object().MoveTo(pose.position);
  body.Object().World();  // only who has asked for the place hears when somebody else changes it
  body._shown = pose;
}

void Physics::BlendBodies(float fraction) {
  _showing = true;
  for (Body* body : _bodies) {
    if (body->_moved || body->_before == body->_now) continue;
    float turn = DeltaAngle(body->_before.angle, body->_now.angle);
    Show(*body, {Lerp(body->_before.position, body->_now.position, fraction),
                 body->_before.angle + turn * fraction});
  }
  _showing = false;
}

void Physics::UnblendBodies() {
  _showing = true;
  for (size_t i = 0; i < _bodies.size(); ++i) {
    // Fetching goes in two stages, as a body must be there before its pointers can be followed: at
    // i = 0 body 6 is fetched, then what body 3 points to, and body 0 is shown.
    if (i + 2 * Ahead < _bodies.size()) Prefetch(_bodies[i + 2 * Ahead], sizeof(Body));
    if (i + Ahead < _bodies.size()) {
      Body& next = *_bodies[i + Ahead];
      Prefetch(&next.Object(), sizeof(SceneObject));
      Prefetch(next._body, sizeof(b2Body));
      for (Collider* collider : next._colliders) Prefetch(collider, sizeof(Collider));
    }
    if (Body& body = *_bodies[i]; !body._moved) Show(body, body._now);
  }
  _showing = false;
}

// ---- contacts

void Physics::ApplyEffectors() {
  for (b2Contact* contact = _world->GetContactList(); contact; contact = contact->GetNext()) {
    Prefetch(contact->GetNext(), sizeof(b2Contact));
    if (!contact->IsTouching()) continue;
    Collider &a = ColliderOf(contact->GetFixtureA()), &b = ColliderOf(contact->GetFixtureB());
    bool aDrags = a._effector && a._effector->Drags(b), bDrags = b._effector && b._effector->Drags(a);
    if (!aDrags && !bDrags) continue;
    b2WorldManifold manifold;
    contact->GetWorldManifold(&manifold);
    // Box2D's normal points from A to B. Turned round for b, it leads away from the effector in
    // both calls.
    if (aDrags) a._effector->Drag(b, FromBox(manifold.normal));
    if (bDrags) b._effector->Drag(a, -FromBox(manifold.normal));
  }
}

void Physics::CollectTouches() {
  _touches.clear();
  for (b2Contact* contact = _world->GetContactList(); contact; contact = contact->GetNext()) {
    if (!contact->IsTouching()) continue;
    Collider *a = &ColliderOf(contact->GetFixtureA()), *b = &ColliderOf(contact->GetFixtureB());
    bool heard = a->OnContact.HasListeners() || a->OnContactStay.HasListeners() ||
                 b->OnContact.HasListeners() || b->OnContactStay.HasListeners();
    if (!heard) continue;
    b2WorldManifold manifold;
    contact->GetWorldManifold(&manifold);
    Vec2 normal = FromBox(manifold.normal);
    // The older goes first whichever way round Box2D has the pair, so its key is the same in every
    // step; 3 and 7 give 3 in the upper half and 7 in the lower.
    if (a->_number > b->_number) std::swap(a, b), normal = -normal;
    uint64_t key = uint64_t(a->_number) << 32 | b->_number;
    _touches.push_back({key, a, b, FromBox(manifold.points[0]), normal});
  }
  // Box2D's order depends on how the contacts came about; by key it depends on age, and
  // TellContacts can search it.
  std::sort(_touches.begin(), _touches.end(), [](const Touch& a, const Touch& b) { return a.key < b.key; });
}

void Physics::TellContacts() {
  std::vector<Touch> touches = std::exchange(_touches, {});
  std::vector<uint64_t> before = std::exchange(_touchedBefore, {});
  for (const Touch& touch : touches) _touchedBefore.push_back(touch.key);
  for (const Touch& touch : touches) {
    // If the last call told of 3 with 7, and now there are 3 with 7 and 3 with 9, the first pair
    // hears OnContactStay, the second OnContact.
    auto event = std::binary_search(before.begin(), before.end(), touch.key) ? &Collider::OnContactStay
                                                                             : &Collider::OnContact;
    // What the first one does may destroy the other.
    if (touch.a && touch.b) (touch.a.Get()->*event)({*touch.a, *touch.b, touch.point, -touch.normal});
    if (touch.a && touch.b) (touch.b.Get()->*event)({*touch.b, *touch.a, touch.point, touch.normal});
  }
}

}  // namespace Engine
