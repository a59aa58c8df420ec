#pragma once
#include <array>

#include "Engine/Graphics/SpriteRenderer.hpp"
#include "Scripts/Game.hpp"

namespace Game::inline Weapons {

// What one slot of a hand gun shows.
struct WeaponPartSprite {
  std::string picture;       // empty: nothing
  Vec2 offset;               // units
  std::optional<int> order;  // without one, that of the template
};
using WeaponPartSprites = std::array<WeaponPartSprite, 4>;

// The pieces of which a hand gun is put together, one for each kind of part.
class GameplayWeaponPartsView final : public Component {
 public:
  std::array<Ref<SpriteRenderer>, 4> Parts;  // set by the template

  void SetParts(const WeaponPartSprites& sprites) {
    for (size_t i = 0; i < Parts.size(); ++i) {
      const WeaponPartSprite& sprite = sprites[i];
      sprite.picture.empty() ? Parts[i]->SetPicture(nullptr) : Parts[i]->SetPicture(sprite.picture);
      Parts[i]->Object().SetLocalPosition(sprite.offset);
      Parts[i]->SetOrder(sprite.order.value_or(_defaultSortingOrders[i]));
    }
  }

 protected:
  void Created() override {
    for (size_t i = 0; i < Parts.size(); ++i) _defaultSortingOrders[i] = Parts[i] ? Parts[i]->Order() : 0;
  }

 private:
  std::array<int, 4> _defaultSortingOrders{};
};

}  // namespace Game::inline Weapons
