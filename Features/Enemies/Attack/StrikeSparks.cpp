#include "Features/Enemies/Attack/StrikeSparks.hpp"

#include "Engine/Animation/Animator.hpp"
#include "Engine/Graphics/SortingGroup.hpp"
#include "Engine/World/World.hpp"
#include "Features/Infrastructure/Sorting/OrderInLayerConstants.hpp"

namespace Game::inline Enemies {

void StrikeSparks::Started() {
  Object().Get<Animator>().On("AttackEvent", [this] { Strike(); });
}

void StrikeSparks::Strike() const {
  EffectPlayer* sparks = _effectsService ? _effectsService->GetEffect(EffectName::TrainStruck) : nullptr;
  if (!sparks) return;
  Bounds area = attack->GetArea();
  Random& dice = World::Current().LooksDice();
  float height = area.Size().y * dice.Number(0.4f, 0.9f);
  sparks->Object().SetPosition({area.min.x, area.min.y + height});
  if (auto* group = sparks->Object().Find<SortingGroup>())
    group->SetOrder(OrderInLayerConstants::TowerEffect);
  sparks->Play();
}

}  // namespace Game::inline Enemies
