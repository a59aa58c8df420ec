#include "Engine/Animation/Animated.hpp"

#include "Engine/Core/Console.hpp"
#include "Engine/World/World.hpp"

namespace Engine {

void Animated::On(std::string_view event, std::function<void(const ClipEvent&)> call) {
  _events[std::string(event)].Always(std::move(call));
}

void Animated::Created() {
  for (auto& [name, clip] : _set.clips) Bind(name);
}

PosedParts& Animated::Parts() {
  if (!_parts) _parts.emplace(Object());
  return *_parts;
}

BoundClip* Animated::Bind(std::string_view name, const AnimationSet* instead) {
  const Clip* clip = instead ? instead->FindClip(name) : nullptr;
  if (!clip) clip = _set.FindClip(name);
  if (size_t slash = name.find('/'); !clip && slash != std::string_view::npos)
    clip = AnimationSet::Find(name.substr(0, slash)).FindClip(name.substr(slash + 1));
  if (!clip) {
    Console::Error("The animations {} have no clip called {}", _set.name, name);
    return nullptr;
  }
  for (auto& bound : _clips)
    if (&bound->Get() == clip) return bound.get();
  _clips.push_back(std::make_unique<BoundClip>(*clip, Parts()));
  return _clips.back().get();
}

float Animated::FrameSeconds() const {
  const Clock& clock = World::Current().Clock();
  return Speed * (Unscaled ? clock.UnscaledFrameSeconds() : clock.FrameSeconds());
}

void Animated::Raise(const ClipEvent& event) {
  if (auto* listeners = _events.Find(event.name)) (*listeners)(event);
}

}  // namespace Engine
