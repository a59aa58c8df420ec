/*
 * Turns a level number into a level that can be played. The previous level is taken down and the
 * place is loaded; then the scenery, the stops and the tower are made, in that order, since each
 * step uses what the one before it has left. The steps share the level context, which is filled
 * bit by bit: number and location, then the level, then its stages. CreateLevel can pause while it
 * loads and while it makes stops, so the context may be seen half filled until the task is over.
 */
#include "Features/Levels/LevelFactory.hpp"

#include "Features/Enemies/Looks/ElephantSpecialState.hpp"
#include "Features/Infrastructure/Sorting/OrderInLayerConstants.hpp"
#include "Features/LevelCamera/ParallaxController.hpp"
#include "Features/Levels/Objects/BattleFlagView.hpp"
#include "Features/Levels/Objects/LevelCeiling.hpp"
#include "Features/Levels/Objects/LevelVariant.hpp"
#include "Features/Levels/Objects/ShadowsPool.hpp"
#include "Features/Levels/Templates/LevelTemplates.hpp"
#include "Features/PlayerTower/View/TowerViewComponent.hpp"
#include "Features/Stops/Final/FinalPlace.hpp"
#include "Scripts/Modules/Levels/EffectsHolder.hpp"
#include "Scripts/Modules/Levels/LevelData.hpp"

namespace Game::inline Levels {

Task<LevelData*> LevelFactory::CreateLevel(int levelShowNumber) {
  if (_levelContext->CurrentLevel) _cleanUpService->DestroyLevel();
  co_await _levelLoadingService->LoadIfNeed(levelShowNumber);
  const LocationConfig& location = _levelSequenceService->GetLocation(levelShowNumber);
  _levelContext->LevelShowNumber = levelShowNumber;
  // The context keeps a pointer to the row and not a copy, so the row has to outlive the level.
  _levelContext->Location = &location;
  LevelData& level = SpawnLevel(location);
  _levelContext->CurrentLevel = level;
  co_await BuildStages(level, _levelSequenceService->GetStages(levelShowNumber));
  // Nothing in here waits, so the tower, the pools and the sorting are set up in one go once the
  // last stop is there.
  InitializeLevel(level, location);
  co_return &level;
}

LevelData& LevelFactory::SpawnLevel(const LocationConfig& location) {
  auto& level =
      Instantiate<LevelData>(LevelTemplate, {.Parent = _sceneService->ComponentsProvider()->Root.Get()});
  auto& variant =
      Instantiate<LevelVariant>(LocationTemplate(location), {.Parent = level.contentTransform.Get()});
  level.levelVariant = variant;
  variant.variantSortingGroup->SetOrder(OrderInLayerConstants::Level);
  // Both ends of the route leave the variant and join the other buildings under one parent. The
  // final place stays hidden for now.
  variant.departurePlace->SetParent(level.buildingsParent.Get());
  variant.finalPlace->Object().SetParent(level.buildingsParent.Get());
  variant.finalPlace->Object().SetActive(false);
  for (const Ref<BattleFlagView>& flag : variant.battleFlags) flag->Object().SetActive(false);
  level.shadowsPool->CurrentShadowColor = variant.shadowColor;
  for (auto* layer : variant.Object().FindAllBelow<ParallaxLayerLabel>())
    level.parallax->SetParallaxLayers(*layer);
  return level;
}

// One after the other, so that the stops are made in the order of the route.
Task<> LevelFactory::BuildStages(LevelData& level, const LevelSequenceService::Stages& configs) {
  auto& stages = _levelContext->CurrentLevelStages;
  stages.clear();
  for (size_t i = 0; i < configs.size(); ++i) {
    StopComponent* stop = nullptr;
    // An adaptive stop gets its stage data without a stop component. The index still counts it: of
    // three configs with an adaptive second one, the third is created with index 2, and the list
    // ends up as stop, null, stop, final place.
    if (configs[i]->StageType() != StageType::adaptiveStopPoint)
      stop = co_await _stagesFactory->CreateStage(level, int(i), _generalProgressService->LevelShowNumber(),
                                                  *configs[i]);
    stages.push_back(_stagesFactory->CreateStageData(stop, configs[i]));
  }
  stages.push_back(_stagesFactory->CreateStageData(level.levelVariant->finalPlace.Get(),
                                                   std::make_shared<FinalStageConfig>()));
  // The final stage was added just above, so there is a front even when the level has no configs;
  // then the final stage is the first one too.
  stages.front()->isFirstStage = true;
}

void LevelFactory::InitializeLevel(LevelData& level, const LocationConfig& location) {
  using Order = OrderInLayerConstants;
  Tower& tower = _towerFactory->CreateTower(level);
  _towerHolder->Tower = tower;

  _attackPoolService->Setup();
  _viewTemplatesPool->Setup();
  _enemyBulletsPoolService->Initialize();
  // This belongs to the class and not to a level, so without the reset a new level would go on
  // from the value of the last.
  ElephantSpecialState::AdditiveSortingOrderValue = 0;

  _levelAudioContext->AmbientMusic = location.AmbientMusic;
  _levelAudioContext->ThemeMusic = location.ThemeMusic;
  _levelAudioContext->AdditionalAmbient = location.AdditionalAmbient;

  level.shadowsPool->sortingGroup->SetOrder(Order::Shadows);
  level.roadEffectsPool->SetSortingLayer(Order::RoadEffects);
  level.levelEffectsPool->SetSortingLayer(Order::LevelEffects);
  tower.Blocks->RefreshSortingOrder();

  // The ceiling switches itself off when it is created. It may run now, as the holder has the
  // tower that it follows.
  level.ceiling->SetEnabled(true);
  _cameraFollowService->ForceUpdateCameraPosition();
  if (_reviveService->CanRestoreTower())
    _reviveService->TryRestoreTower();
  else
    _reviveService->CreateNewTower();
}

}  // namespace Game::inline Levels
