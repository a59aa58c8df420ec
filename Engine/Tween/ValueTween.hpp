#pragma once
#include <cmath>
#include <concepts>
#include <functional>

#include "Engine/Tween/Tween.hpp"

namespace Engine {

// What a tween must know about a type of value. Whole numbers are rounded.
template <class T>
struct TweenMath {
  static T Between(const T& from, const T& to, float t) {
    if (t == 0) return from;
    if (t == 1) return to;
    if constexpr (std::is_integral_v<T>)
      return T(std::llround(from + (static_cast<long double>(to) - from) * t));
    else
      return Lerp(from, to, t);
  }
  // The goal that lies as far from another start.
  static T Onwards(const T& start, const T& from, const T& to) {
    if constexpr (std::is_same_v<T, Color>)
      return {start.r + to.r - from.r, start.g + to.g - from.g, start.b + to.b - from.b,
              start.a + to.a - from.a};
    else
      return start + (to - from);
  }
  static float Distance(const T& from, const T& to) {
    if constexpr (std::is_arithmetic_v<T>)
      return std::abs(float(to - from));
    else if constexpr (std::is_same_v<T, Vec2>)
      return (to - from).Length();
    else
      return 1;
  }
};

// `From` is the first value, or a function that reads it when the tween starts.
template <class T, class From, class Set>
class ValueTween final : public TweenCore {
 public:
  ValueTween(From start, T to, Set set) : _start(std::move(start)), _to(to), _set(std::move(set)) {}

 private:
  void Begin(bool onwards) override {
    T start;
    if constexpr (std::is_invocable_v<From>)
      start = _start();
    else
      start = onwards ? _to : _start;
    if (onwards) _to = TweenMath<T>::Onwards(start, _from, _to);
    _from = start;
  }
  void Show(float progress) override { _set(TweenMath<T>::Between(_from, _to, progress)); }
  float Distance() const override { return TweenMath<T>::Distance(_from, _to); }

  From _start;
  T _from{}, _to;
  Set _set;
};

// Changes any value: TweenValue(0, 1, 0.3f, [this](float t) { ... }).Target(*this). For numbers with a
// fraction nothing more is needed; TweenValue<int64_t>(...) counts.
template <class T = float, std::invocable<T> Set>
Tween TweenValue(std::type_identity_t<T> from, std::type_identity_t<T> to, float seconds, Set set) {
  return Tween(new ValueTween<T, T, Set>(from, to, std::move(set)), seconds);
}
// The same, from the value that `get` gives when the tween starts.
template <class T = float, std::invocable Get, std::invocable<T> Set>
Tween TweenValue(Get get, std::type_identity_t<T> to, float seconds, Set set) {
  return Tween(new ValueTween<T, Get, Set>(std::move(get), to, std::move(set)), seconds);
}

// A value that an object or a component has a getter and a setter for:
//   TweenProperty(bar, &Bar::Fill, &Bar::SetFill, 0.5f, 0.3f)
template <class Thing, class Getter, class Setter, class V>
Tween TweenProperty(Thing& thing, Getter getter, Setter setter, const V& to, float seconds) {
  using T = std::remove_cvref_t<std::invoke_result_t<Getter, Thing&>>;
  Ref<Thing> ref(thing);
  return TweenValue<T>([ref, getter] { return T(std::invoke(getter, *ref)); }, T(to), seconds,
                       [ref, setter](const T& value) { std::invoke(setter, *ref, value); })
      .Target(thing);
}

// The same for a member that is open to all: TweenProperty(group, &UIGroup::Alpha, 0, 0.3f).
template <class Thing, class Base, class V>
Tween TweenProperty(Thing& thing, V Base::* member, const std::type_identity_t<V>& to, float seconds) {
  return TweenProperty(thing, member, [member](Thing& t, const V& value) { t.*member = value; }, to, seconds);
}

}  // namespace Engine
