#pragma once
#include <typeinfo>

namespace Game {

// A change of state that the machine makes by itself, as soon as it is permitted.
class ITransition {
 public:
  virtual ~ITransition() = default;
  virtual const std::type_info& FromState() const = 0;
  virtual const std::type_info& ToState() const = 0;
  virtual bool GetPermission() = 0;
};

}  // namespace Game
