#pragma once

#include <map>
#include <string>
#include <vector>

#include "Engine/Scene/Template.hpp"
#include "Scripts/Game.hpp"
#include "Scripts/Modules/Kinds/AttackType.hpp"

namespace Game::inline Infrastructure {

// The pools of a level. The first row of a type counts, and general rows come before the passengers'.
struct AttackConfig {
  struct AttackData {
    enum AttackType AttackType;
    Template AttackTemplate;  // with a BaseAttackObject on its root
    int warmUpCount = 5;      // so many are made when the level is built
  };

  std::vector<AttackData> PassengerAttacks, GeneralAttacks;
};

// The attacks of the game. A new one is a row in Features/Global/Entry/ShippedAttackConfig.cpp.
struct ShippedAttackConfig : AttackConfig {
  ShippedAttackConfig();
};

// A picture of each attack by its level.
class AttacksViewConfig {
 public:
  struct AttackViewSetup {
    enum AttackType AttackType;
    std::vector<std::string> PreviewIcons;  // the first level first
  };

  // Throws when a type has two setups.
  explicit AttacksViewConfig(const std::vector<AttackViewSetup>& viewSetups);

  // A level beyond the list has its last picture. Throws for a type without pictures.
  const std::string& GetPreview(AttackType type, int levelIndex) const;

 private:
  std::map<AttackType, std::vector<std::string>> _dictionary;
};

}  // namespace Game::inline Infrastructure
