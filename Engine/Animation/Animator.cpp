/*
 * Runs a state machine for each layer and shows the blend of their clips on the parts. EveryFrame
 * lets Advance move the layers on, with changes of state at the moment they open within the frame,
 * and then Show poses the result. Start, Play and Change all go through Enter. The layers share
 * one set of parameters, so a trigger used up by one layer is gone for those after it. Listeners
 * to clip events may enter another state or switch the object off in the midst of a step, which is
 * checked after each call.
 */
#include "Engine/Animation/Animator.hpp"

#include "Engine/Core/Console.hpp"
#include "Engine/Core/Prefetch.hpp"

namespace Engine {
namespace {

constexpr int MostChanges = 8;      // a layer and frame, so that a machine that runs in circles doesn't hang
constexpr double Tolerance = 1e-6;  // seconds

}  // namespace

void Animator::Created() {
  Animated::Created();
  for (const AnimationLayer& layer : Animations().layers) {
    _layers.emplace_back();
    _layers.back().data = &layer;
    _layers.back().weight = layer.weight;
  }
  Start();
}

void Animator::Start() {
  // A layer without states keeps no rules and no clip, which the other methods have to allow for.
  for (Layer& layer : _layers)
    if (!layer.data->states.empty()) Enter(layer, layer.data->states.begin()->first, 0);
}

void Animator::Enabled() {
  if (!_keepsState) Start();
  // Settles the changes at once, so that the first picture doesn't show a state that the
  // parameters already lead out of.
  Evaluate();
}

void Animator::Reset() {
  _values.DropTriggers();
  Start();
  Show();
}

void Animator::EveryFrame() {
  Prefetch(_layers.data(), _layers.size() * sizeof(Layer));
  Parts().PrefetchParts();
  double seconds = FrameSeconds();
  for (Layer& layer : _layers) {
    Advance(layer, seconds);
    if (!IsActive()) return;
  }
  Show();
}

void Animator::Evaluate() {
  for (Layer& layer : _layers)
    for (int i = 0; i < MostChanges && Change(layer);) ++i;
  Show();
}

// ---- states

const Animator::Layer* Animator::FindLayer(std::string_view name) const {
  for (const Layer& layer : _layers)
    if (layer.data->name == name || name.empty()) return &layer;
  return nullptr;
}

const Animator::Layer* Animator::FindLayerOf(std::string_view state) const {
  for (const Layer& layer : _layers)
    if (layer.data->states.contains(state)) return &layer;
  return nullptr;
}

void Animator::SetLayerWeight(std::string_view name, float weight) {
  if (auto* layer = const_cast<Layer*>(FindLayer(name))) layer->weight = weight;
}

void Animator::Play(std::string_view state, float progress) {
  if (auto* layer = const_cast<Layer*>(FindLayerOf(state)))
    Enter(*layer, state, 0, progress);
  else
    Console::Error("The animations {} have no state called {}", Animations().name, state);
}

void Animator::Enter(Layer& layer, std::string_view state, float fade, float progress) {
  // The snapshot comes before state and clip are replaced, since it has to show the old ones,
  // along with a fade that is still under way.
  if (fade > 0) {
    Pose before(Parts().Count());
    PoseLayer(layer, before);
    layer.before = std::move(before);
  }
  for (auto& [name, rules] : layer.data->states)
    if (name == state) layer.state = name, layer.rules = &rules;
  layer.clip = Bind(layer.rules->clip, _clipsInstead);
  layer.time = {layer.clip ? double(progress) * layer.clip->length : 0};
  layer.fade = layer.fadeLeft = fade;
  // Lets Advance notice that a listener entered a state, even the same one again.
  ++layer.entries;
}

void Animator::UseClips(std::string_view set) {
  _clipsInstead = &AnimationSet::Find(set);
  for (Layer& layer : _layers)
    if (layer.rules) layer.clip = Bind(layer.rules->clip, _clipsInstead);
}

Animator::Moment Animator::Now(std::string_view name) const {
  const Layer* layer = FindLayer(name);
  if (!layer || !layer->clip) return {};
  float length = layer->clip->length;
  return {layer->state, length, float(layer->time.seconds / length), layer->fadeLeft > 0};
}

// ---- time

void Animator::Advance(Layer& layer, double seconds) {
  // A frame is cut where a way opens. With 0.1 seconds, speed 2 and a way that opens in 0.05 of
  // clip time, the first step takes 0.025 seconds and the next state gets the other 0.075. After
  // MostChanges changes the rest of the frame is dropped.
  for (int changes = 0; changes < MostChanges;) {
    if (Change(layer)) {
      ++changes;
      continue;
    }
    if (!layer.clip || (seconds <= 0 && !layer.time.isFresh)) return;
    double speed = SpeedOf(layer), begin = layer.time.seconds;
    // The margin lets a way that opens right at the frame's end, give or take rounding, be taken
    // in this frame.
    double whole = seconds * speed, soon = whole + 2 * Tolerance, change = NextChange(layer, soon);
    double step = std::min(change, whole);
    bool mayChange = change < soon;
    auto raise = [&](const ClipEvent& event) {
      mayChange = true;
      int entries = layer.entries;
      // Noted before the call, since a listener that enters a state sets the layer's time anew.
      layer.eventAt = layer.time.seconds;
      Raise(event);
      return IsActive() && layer.entries == entries;
    };
    bool stays = layer.time.Advance(*layer.clip, step, std::ref(raise));
    if (!IsActive()) return;
    if (!stays) ++changes, step = layer.eventAt - begin;
    // At speed 0 the clip stands still, but the frame passes and a fade goes on.
    double passed = speed == 0 ? seconds : step / speed;
    if (stays) layer.fadeLeft = layer.fadeLeft > passed + 1e-5 ? layer.fadeLeft - float(passed) : 0;
    if (!mayChange) return;
    seconds -= passed;
  }
}

float Animator::SpeedOf(const Layer& layer) const {
  float speed = layer.rules->speed;
  for (const AnimationParameter& parameter : layer.rules->speedBy) speed *= _values.Get(parameter);
  return speed;
}

bool Animator::Change(Layer& layer) {
  const StateChange* change = FindChange(layer);
  if (!change) return false;
  _values.UseUpTriggers(change->when);
  Enter(layer, change->state, change->fade);
  return true;
}

// Seconds until a way out of the state opens: 0 where it is open. In a loop that is one moment of each round.
double Animator::Opens(const Layer& layer, const StateChange& change) const {
  if (change.after <= 0 || !layer.clip) return 0;
  const Clip& clip = *layer.clip;
  double way = change.after * clip.length - layer.time.seconds;
  // Example: with after 1, a length of 2 and a time of 4.5, way is -2.5 and gets two rounds added,
  // which leaves 1.5 until second 6. Without the tolerance, a moment missed by a rounding error
  // would come a whole round later. In a clip that doesn't loop, the way stays open once passed.
  if (clip.loop) way += std::max(0.0, std::ceil((-way - Tolerance) / clip.length)) * clip.length;
  return way > Tolerance ? way : 0;
}

const StateChange* Animator::FindChange(const Layer& layer) const {
  if (!layer.rules) return nullptr;
  for (auto* changes : {&layer.data->always, &layer.rules->next})
    for (const StateChange& change : *changes) {
      if (!_values.Hold(change.when) || Opens(layer, change) > 0) continue;
      // A state follows itself only by a trigger, which is used up.
      if (change.state != layer.state || _values.HasTrigger(change.when)) return &change;
    }
  return nullptr;
}

// As far as a step may go before another way opens.
double Animator::NextChange(const Layer& layer, double step) const {
  for (auto* changes : {&layer.data->always, &layer.rules->next})
    for (const StateChange& change : *changes)
      if (double way = Opens(layer, change); way > 0 && way < step && _values.Hold(change.when)) step = way;
  return step;
}

// Adds what a layer shows now to a pose.
void Animator::PoseLayer(const Layer& layer, Pose& pose) {
  if (!layer.clip) return;
  layer.clip.Pose(layer.time.Seconds(*layer.clip), Parts(), pose);
  if (layer.fadeLeft <= 0) return;
  static const PartPose rest;
  // Falls from 1, all of the old pose, to 0: with 0.05 of 0.1 seconds left it is one half.
  float part = Eased(Ease::InOutSine, layer.fadeLeft / layer.fade);
  for (size_t i = 0; i < pose.size(); ++i)
    pose[i].FadeFrom(i < layer.before.size() ? layer.before[i] : rest, part);
}

void Animator::Show() {
  Parts().PrefetchObjects();
  // Shared by all animators: those of a crowd would fill the processor's cache.
  static Pose spare, ofLayer;
  // Taking the pose out reuses its memory, and a Show called from within this one would get an
  // empty pose rather than overwrite it.
  Pose all = std::exchange(spare, {});
  all.assign(Parts().Count(), {});
  for (const Layer& layer : _layers) {
    // A fade works on the whole pose it is given, so a fading layer needs one of its own;
    // otherwise it would also change what the layers before it put there.
    if (layer.weight == 1 && layer.fadeLeft <= 0) {
      PoseLayer(layer, all);
      continue;
    }
    ofLayer.assign(all.size(), {});
    PoseLayer(layer, ofLayer);
    for (size_t i = 0; i < all.size(); ++i) all[i].Blend(ofLayer[i], layer.weight);
  }
  Parts().Show(all);
  spare = std::move(all);
}

}  // namespace Engine
