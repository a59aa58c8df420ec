/*
 * Holds the pictures and music of the running place and of the next one. A request waits for its
 * own place, drops the places that are neither of the two, and then starts the next one without
 * waiting for it.
 */
#pragma once
#include <map>

#include "Features/Levels/Loading/ILevelLoadingService.hpp"
#include "Features/Levels/Sequence/LevelSequenceService.hpp"
#include "Scripts/GeneralServices/Audio/ISoundConfigProvider.hpp"
#include "Scripts/Modules/Levels/IGameUIHolder.hpp"
#include "Scripts/Modules/Progress/IGeneralProgressService.hpp"

namespace Game::inline Levels {

class LevelLoadingService final : public ILevelLoadingService {
 public:
  Task<> LoadIfNeed(int levelShowNumber) override;

 private:
  struct LoadedPlace;
  using LoadedPlacePtr = std::shared_ptr<LoadedPlace>;

  // All who want the same place share one load and what becomes of it. A failed one is forgotten.
  Task<> Load(const LocationConfig& location);
  // Takes the pointer by value, so the place stays alive while it loads even if KeepOnly drops it
  // from the map.
  Task<> LoadInto(LoadedPlacePtr place, const LocationConfig& location);
  Task<> Preload(const LocationConfig& location);
  // Null when clamping changes the number, which means that there is no further level.
  const LocationConfig* NextLocation();
  void KeepOnly(const LocationConfig& running, const LocationConfig* next);

  Inject<ISoundConfigProvider> _soundConfigProvider;
  Inject<IAssetLoadService> _assets;
  Inject<LevelSequenceService> _levelSequenceService;
  Inject<IGeneralProgressService> _generalProgressService;
  InGame<IGameUIHolder> _gameUIHolder;
  std::map<LocationType, LoadedPlacePtr> _places;
};

}  // namespace Game::inline Levels
