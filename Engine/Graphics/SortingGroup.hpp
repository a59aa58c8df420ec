#pragma once
#include "Engine/Scene/Component.hpp"

namespace Engine {

// Makes its object and all below it one thing in the drawing order: nothing else comes between them. Orders
// inside count only among themselves. Groups may lie in groups.
class SortingGroup final : public Component {
 public:
  explicit SortingGroup(int order = 0) : Component(DrawRole::Group), _order(order) {}

  int Order() const { return _order; }
  void SetOrder(int order);

 protected:
  void Enabled() override;
  void Disabled() override;

 private:
  int _order;
};

}  // namespace Engine
