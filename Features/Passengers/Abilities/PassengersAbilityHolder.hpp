#pragma once
#include "Features/Passengers/Abilities/PassengerAbility.hpp"

namespace Game::inline Passengers {

// The abilities of all passengers on board, and how new ones are made.
class PassengersAbilityHolder {
 public:
  using Make = PassengerAbility& (*)(SceneObject& figure);

  PassengersAbilityHolder();  // with the abilities of the game

  // Which ability a kind of passenger has.
  template <class T>
  void Register(PassengerType type) {
    _makers[type] = [](SceneObject& figure) -> PassengerAbility& { return figure.Add<T>(); };
  }
  bool HasAbility(PassengerType type) const { return _makers.contains(type); }

  void AddAbility(PassengerType type, BlockPassengerView& view, std::shared_ptr<PassengerConfigData> data);
  // That of this passenger, or the last of his kind when his figure is gone.
  void RemoveAbility(PassengerType type, const PassengerRuntimeData& passenger);
  void Upgrade(PassengerType type);
  void CleanUp();

  // In the order in which they boarded. A call may end abilities.
  template <class T, class Call>
  void ForEach(Call call) const {
    for (const Entry& entry : std::vector(_abilities))
      if (T* ability = dynamic_cast<T*>(entry.ability.Get())) call(*ability);
  }

 private:
  struct Entry {
    PassengerType type;
    Ref<PassengerAbility> ability;
  };
  OrderedMap<PassengerType, Make> _makers;
  std::vector<Entry> _abilities;
};

}  // namespace Game::inline Passengers
