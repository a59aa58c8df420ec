/*
 * Puts poses on the objects of a figure. PosedParts::Find ties a name to an object and remembers
 * how that rests. Show then combines rest and pose for the channels touched by this pose or the
 * one before, so that what a pose no longer touches goes back to rest. PartPose mixes poses before
 * they are shown and joins their touched channels, which decide what gets written.
 */
#include "Engine/Animation/Pose.hpp"

#include <algorithm>
#include <bit>

#include "Engine/Core/Prefetch.hpp"
#include "Engine/Graphics/ScreenFit.hpp"
#include "Engine/Graphics/SpriteRenderer.hpp"
#include "Engine/Scene/SceneObject.hpp"
#include "Engine/UI/UIGroup.hpp"
#include "Engine/UI/UIPicture.hpp"

namespace Engine {
namespace {

// Gives each channel the bit of its number, to be compared with `touched`: channels numbered 1 and
// 2 give 6.
constexpr uint16_t Bits(std::initializer_list<Channel> channels) {
  uint16_t bits = 0;
  for (Channel channel : channels) bits |= uint16_t(1 << int(channel));
  return bits;
}
constexpr uint16_t MoveBits = Bits({Channel::MoveX, Channel::MoveY}), TurnBits = Bits({Channel::Turn}),
                   ScaleBits = Bits({Channel::ScaleX, Channel::ScaleY}), ShownBits = Bits({Channel::Shown}),
                   ColorBits = Bits({Channel::Red, Channel::Green, Channel::Blue, Channel::Alpha});

// Searches a child and what is below it before the next child, and passes over a match that is
// being destroyed.
SceneObject* FindBelow(SceneObject& object, std::string_view name) {
  for (size_t i = 0; i < object.ChildCount(); ++i) {
    SceneObject& child = object.Child(i);
    SceneObject* found = child.Name == name ? &child : FindBelow(child, name);
    if (found && !found->IsBeingDestroyed()) return found;
  }
  return nullptr;
}

// An element of the interface, or something that stands on one, has its place in pixels already.
float UnitOf(const SceneObject& object) {
  bool isElement = object.Find<UIRect>() || (object.Parent() && object.Parent()->Find<UIRect>());
  return isElement ? 1 : 1 / ScreenFit::PixelsPerUnit;
}

Color ColorOf(const SceneObject& object) {
  if (auto* sprite = object.Find<SpriteRenderer>()) return sprite->Color();
  if (auto* graphic = object.Find<Graphic>()) return graphic->Tint;
  auto* group = object.Find<UIGroup>();
  return {1, 1, 1, group ? group->Alpha : 1};
}
void SetColorOf(const SceneObject& object, const Color& color) {
  if (auto* sprite = object.Find<SpriteRenderer>())
    sprite->SetColor(color);
  else if (auto* graphic = object.Find<Graphic>())
    graphic->Tint = color;
  else if (auto* group = object.Find<UIGroup>())
    group->Alpha = color.a;
}

const Picture* PictureOf(const SceneObject& object) {
  if (auto* sprite = object.Find<SpriteRenderer>()) return sprite->Picture();
  auto* picture = object.Find<UIPicture>();
  return picture ? picture->Shown() : nullptr;
}
void SetPictureOf(const SceneObject& object, const Picture* shown) {
  if (auto* sprite = object.Find<SpriteRenderer>())
    sprite->SetPicture(shown);
  else if (auto* picture = object.Find<UIPicture>())
    picture->Show(shown);
}

}  // namespace

// `part` is how much of the earlier pose is left: a value of 10 that was 30 before becomes 15 at
// 0.25. Shown can't be in between, so the new pose's value counts at once. Joining the touched
// channels lets Show write those too that only the earlier pose had.
void PartPose::FadeFrom(const PartPose& before, float part) {
  for (size_t i = 0; i < ChannelCount; ++i)
    if (i != size_t(Channel::Shown)) values[i] = Lerp(values[i], before.values[i], part);
  touched |= before.touched;
}

void PartPose::Blend(const PartPose& other, float weight) {
  // Clears the lowest set bit each time, so only touched channels are visited: 6 gives channel 1,
  // then 2.
  for (unsigned left = other.touched; left; left &= left - 1) {
    int i = std::countr_zero(left);
    float& value = values[size_t(i)];
    // Nothing is half shown: below a weight of 0.5 the value stays, from there on the other's
    // counts.
    if (i == int(Channel::Shown))
      value = weight < 0.5f ? value : other.values[size_t(i)];
    else
      value = weight == 1 ? other.values[size_t(i)] : Lerp(value, other.values[size_t(i)], weight);
  }
  touched |= other.touched;
  if (other.picture && weight >= 0.5f) picture = other.picture;
}

PosedParts::PosedParts(SceneObject& root, const std::vector<std::string>& names)
    : _root(root), _parts(names.size(), Pooled::Memory()), _details(names.size()) {
  for (size_t i = 0; i < names.size(); ++i) _details[i].name = names[i];
}

int PosedParts::Find(std::string_view name) {
  auto index = size_t(std::ranges::find(_details, name, &Details::name) - _details.begin());
  if (index == _parts.size()) {
    _parts.emplace_back();
    _details.emplace_back().name = name;
  }
  // Marks the name even if no object is found, so the tree is searched only once for each. The
  // place read below counts as rest from then on, so this has to happen before a pose moves the
  // object.
  if (std::exchange(_details[index].wasLookedFor, true)) return int(index);
  if (SceneObject* object = name == "figure" ? &_root : FindBelow(_root, name))
    _parts[index] = {.object = object,
                     .unit = UnitOf(*object),
                     .position = object->LocalPosition(),
                     .scale = object->LocalScale(),
                     .angle = object->LocalAngle(),
                     .active = object->IsActive()};
  return int(index);
}

void PosedParts::PrefetchParts() const { Prefetch(_parts.data(), _parts.size() * sizeof(Part)); }

void PosedParts::PrefetchObjects() const {
  for (const Part& part : _parts)
    if (part.object) part.object->PrefetchPlace();
}

void PosedParts::Show(const Pose& pose) {
  static const PartPose rest;
  for (size_t i = 0; i < _parts.size(); ++i) {
    Part& part = _parts[i];
    const PartPose& to = i < pose.size() ? pose[i] : rest;
    auto changed = uint16_t(part.touched | to.touched);
    if (changed && part.object) ShowPlace(part, to, changed);
    if ((changed & ColorBits || part.hasOtherPicture || to.picture) && part.object)
      ShowLooks(part, _details[i], to, changed);
    // Comes last, as ShowLooks still needs to know what the previous pose touched.
    part.touched = to.touched;
  }
}

void PosedParts::ShowPlace(const Part& part, const PartPose& pose, uint16_t changed) {
  SceneObject& object = *part.object;
  auto value = [&](Channel channel) { return pose.values[size_t(channel)]; };
  if (changed & MoveBits)
    object.SetLocalPosition(part.position + Vec3(value(Channel::MoveX), value(Channel::MoveY)) * part.unit);
  if (changed & TurnBits) object.SetLocalAngle(part.angle + value(Channel::Turn));
  if (changed & ScaleBits)
    object.SetLocalScale(part.scale * Vec2{value(Channel::ScaleX), value(Channel::ScaleY)});
  if (changed & ShownBits) {
    float shown = value(Channel::Shown);
    // A negative value leaves it to how the object was when it was looked up; otherwise anything
    // above 0.5 shows it.
    bool active = shown < 0 ? part.active : shown > 0.5f;
    if (active != object.IsActive()) object.SetActive(active);
  }
}

void PosedParts::ShowLooks(Part& part, Details& before, const PartPose& pose, uint16_t changed) {
  SceneObject& object = *part.object;
  // Saves the object's own picture when the first other one comes, to put it back once a pose has
  // none.
  if (pose.picture && !part.hasOtherPicture) before.picture = PictureOf(object);
  if (pose.picture || part.hasOtherPicture)
    SetPictureOf(object, pose.picture ? pose.picture : before.picture);
  part.hasOtherPicture = pose.picture != nullptr;

  if (!(changed & ColorBits)) return;
  // Reads the color only if the previous pose left it alone. Otherwise the object has a posed
  // color already: an alpha of 0.8 posed with 0.5 shows 0.4, and posing that again would give 0.2.
  if (!(part.touched & ColorBits)) before.color = ColorOf(object);
  auto value = [&](Channel channel) { return pose.values[size_t(channel)]; };
  SetColorOf(object, before.color * Color{value(Channel::Red), value(Channel::Green), value(Channel::Blue),
                                          value(Channel::Alpha)});
}

}  // namespace Engine
