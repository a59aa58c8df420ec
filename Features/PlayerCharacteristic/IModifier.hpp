#pragma once
#include "Scripts/Game.hpp"

namespace Game::inline PlayerCharacteristic {

// How a modifier changes a value, in the order in which they apply.
enum class ModifierType {
  Flat = 0,      // adds
  Multiply = 1,  // times
  Percent = 2,   // plus so many percent
  Replace = 3,   // takes the place of all before
};

// A change to a Stat. Each class is a kind of bonus of its own: with `NeedReplace`, a newer modifier of
// exactly the same class takes this one's place.
class IModifier {
 public:
  virtual ~IModifier() = default;

  enum ModifierType ModifierType() const { return _type; }
  bool NeedReplace() const { return _needReplace; }
  void Modify(float& value) const;

  float Value() const { return _value; }
  // A stat notices it at its next recalculation.
  void SetValue(float value) { _value = value; }

 protected:
  IModifier(enum ModifierType type, float value, bool needReplace)
      : _type(type), _needReplace(needReplace), _value(value) {}

 private:
  enum ModifierType _type;
  bool _needReplace;
  float _value;
};

}  // namespace Game::inline PlayerCharacteristic
