#include "Features/Levels/LevelFactory.hpp"

#include "Engine/Data/Settings.hpp"
#include "Features/Infrastructure/Sorting/OrderInLayerConstants.hpp"
#include "Features/LevelCamera/ParallaxController.hpp"
#include "Features/Levels/LevelData.hpp"
#include "Features/Levels/Objects/EffectsHolder.hpp"
#include "Features/Levels/Objects/LevelCeiling.hpp"
#include "Features/Levels/Objects/LevelVariant.hpp"
#include "Features/Levels/Objects/ShadowsPool.hpp"
#include "Features/Levels/Templates/LevelTemplates.hpp"
#include "Features/PlayerTower/View/TowerViewComponent.hpp"

namespace Game::inline Levels {

LevelFactory::LevelFactory() : _locations(LoadSettings<LocationsConfig>("Locations")) {}

Task<LevelData*> LevelFactory::CreateLevel(int levelShowNumber) {
  if (_levelContext->CurrentLevel) _cleanUpService->DestroyLevel();
  const LocationConfig& location = GetLocation(levelShowNumber);
  PictureGroup pictures(location.Pictures);
  co_await pictures.Loaded();
  _levelContext->Location = &location;
  LevelData& level = SpawnLevel(location);
  InitializeLevel(level, location);
  co_return &level;
}

const LocationConfig& LevelFactory::GetLocation(int levelShowNumber) const {
  const auto& all = _locations.Locations;
  if (all.empty()) throw std::runtime_error("there are no places to drive through");
  return all[size_t(std::max(levelShowNumber - 1, 0)) % all.size()];
}

LevelData& LevelFactory::SpawnLevel(const LocationConfig& location) {
  auto& level =
      Instantiate<LevelData>(LevelTemplate, {.Parent = _sceneService->ComponentsProvider()->Root.Get()});
  auto& variant =
      Instantiate<LevelVariant>(LocationTemplate(location), {.Parent = level.contentTransform.Get()});
  variant.variantSortingGroup->SetOrder(OrderInLayerConstants::Level);
  level.levelVariant = variant;
  level.shadowsPool->CurrentShadowColor = variant.shadowColor;
  for (auto* layer : variant.Object().FindAllBelow<ParallaxLayerLabel>())
    level.parallax->SetParallaxLayers(*layer);
  return level;
}

void LevelFactory::InitializeLevel(LevelData& level, const LocationConfig& location) {
  using Order = OrderInLayerConstants;
  _levelContext->CurrentLevel = level;
  Tower& tower = _towerFactory->CreateTower(level);
  _towerHolder->Tower = tower;

  _levelAudioContext->AmbientMusic = location.AmbientMusic;
  _levelAudioContext->ThemeMusic = location.ThemeMusic;
  _levelAudioContext->AdditionalAmbient = location.AdditionalAmbient;

  level.shadowsPool->sortingGroup->SetOrder(Order::Shadows);
  level.roadEffectsPool->SetSortingLayer(Order::RoadEffects);
  level.levelEffectsPool->SetSortingLayer(Order::LevelEffects);
  tower.View->Chassis->SetOrder(Order::TowerChassis);
  tower.View->Wheels->SetOrder(Order::TowerWheels);
  tower.Blocks->RefreshSortingOrder();

  level.ceiling->SetEnabled(true);
  _cameraFollowService->ForceUpdateCameraPosition();
  CreateNewTower(tower);
}

void LevelFactory::CreateNewTower(Tower& tower) {
  _towerPersistentDataService->ClearProgress();
  _towerBuilderService->CreateNewBlock(tower, _blockConfigService->GetMainBlockConfig(), true);
}

}  // namespace Game::inline Levels
