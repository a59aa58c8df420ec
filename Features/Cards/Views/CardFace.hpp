#pragma once
#include "Features/Infrastructure/CardRarity.hpp"
#include "Scripts/Modules/ViewSystem/Kit/Buttons.hpp"

namespace Game::inline Cards {

// What a card shows.
struct CardFace {
  struct Figure {
    std::string icon, value;
  };

  int rarityIndex = 0;
  Color lettering, dots;  // of its rarity
  std::string picture;
  std::string badge;           // a small picture on its corner
  int stars = 0;               // at its foot
  std::string kind, kindIcon;  // in the first line
  std::string name, description;
  std::vector<std::string> slots;  // pictures of what a wagon has room for
  std::vector<Figure> figures;
  std::string mark;  // on the edge, such as "NEW!"
  bool isNew = false;
};

// Shows a face on a wide card, 984 x 444, that is a button as a whole.
Button& AddCardPlate(UIParent parent, const CardFace& face);
// Lets a card pop out of nothing, also while the game is paused.
Wait PlaySpawnAnimation(SceneObject& card);

template <class Item = BaseButton>
Item& AddCard(UIParent parent, const CardFace& face) {
  return MakeItem<Item>(AddCardPlate(parent, face));
}

}  // namespace Game::inline Cards
