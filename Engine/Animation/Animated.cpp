/*
 * Binds the clips of animation sets to the parts of one object and passes their events on to
 * listeners. Created looks up the parts of the own set; from then on Bind hands out own clips with
 * their part numbers as they are. Clips of other sets go through a table that translates the
 * numbers.
 */
#include "Engine/Animation/Animated.hpp"

#include "Engine/Core/Console.hpp"
#include "Engine/World/World.hpp"

namespace Engine {

void Animated::On(std::string_view event, std::function<void(const ClipEvent&)> call) {
  _events[std::string(event)].Always(std::move(call));
}

void Animated::Created() {
  for (const std::string& part : _set.parts) Parts().Find(part);
  _knowsOwnParts = true;
}

BoundClip Animated::Bind(std::string_view name, const AnimationSet* instead) {
  const AnimationSet* set = instead && instead->FindClip(name) ? instead : &_set;
  const Clip* clip = set->FindClip(name);
  // Only a name that was not found as it stands is split, at its first slash: "raider/walk"
  // becomes the clip walk of the set raider.
  if (size_t slash = name.find('/'); !clip && slash != std::string_view::npos) {
    set = &AnimationSet::Find(name.substr(0, slash));
    clip = set->FindClip(name.substr(slash + 1));
  }
  if (!clip) {
    Console::Error("The animations {} have no clip called {}", _set.name, name);
    return {};
  }
  if (set == &_set && _knowsOwnParts) return BoundClip(*clip);

  // Part numbers count within their set, so a set gets a table here, in which -1 marks a part not
  // yet looked up. It is kept for further clips of that set.
  std::vector<int>& indexes = _indexes[set];
  indexes.resize(set->parts.size(), -1);
  auto find = [&](int part) {
    if (int& index = indexes[size_t(part)]; index < 0) index = Parts().Find(set->parts[size_t(part)]);
  };
  for (const Clip::Track& track : clip->tracks) find(track.part);
  for (const Clip::PictureKey& key : clip->pictures) find(key.part);
  return BoundClip(*clip, indexes.data());
}

float Animated::FrameSeconds() const {
  const Clock& clock = World::Current().Clock();
  return Speed * (Unscaled ? clock.WatchedFrameSeconds() : clock.FrameSeconds());
}

void Animated::Raise(const ClipEvent& event) {
  if (auto* listeners = _events.Find(event.name)) (*listeners)(event);
}

}  // namespace Engine
