#include "Features/Levels/Loading/LevelLoadingService.hpp"

#include "Engine/Data/Enum.hpp"
#include "Engine/Graphics/AtlasIndex.hpp"
#include "Engine/Graphics/Pictures.hpp"
#include "Features/Levels/FinalCurtainUI.hpp"

namespace Game::inline Levels {

// What a place needs in memory. What it shares with others stays there as long as one of them needs it.
struct LevelLoadingService::LoadedPlace {
  explicit LoadedPlace(IAssetLoadService& assets) : assets(assets) {}
  ~LoadedPlace() {
    for (const SoundData::Clip* clip : music) clip->CleanUp(assets);
  }

  IAssetLoadService& assets;
  std::vector<PictureGroup> pictures;
  std::vector<const SoundData::Clip*> music;
  Task<> loading;
};

namespace {

// The curtain shows it as long as this lives.
struct LoadingSign {
  explicit LoadingSign(Ref<FinalCurtainUI> curtain) : curtain(std::move(curtain)) {
    if (this->curtain) this->curtain->EnableLoading();
  }
  ~LoadingSign() {
    if (curtain) curtain->DisableLoading();
  }
  const Ref<FinalCurtainUI> curtain;
};

}  // namespace

Task<> LevelLoadingService::LoadIfNeed(int levelShowNumber) {
  LoadingSign sign(_gameUIHolder ? _gameUIHolder->FinalCurtain : nullptr);
  const LocationConfig& location = _levelSequenceService->GetLocation(levelShowNumber);
  auto known = _places.find(location.Type);
  bool isLoaded = known != _places.end() && known->second->loading.IsOver();
  Log::Assets::Debug(isLoaded ? "Location is already loaded {0}" : "Prepare to load location {0}",
                     EnumName(location.Type));
  co_await Load(location);
  const LocationConfig* next = NextLocation();
  KeepOnly(location, next);
  if (next) Run(Preload(*next), "The next place");
}

Task<> LevelLoadingService::Load(const LocationConfig& location) {
  LoadedPlacePtr place = _places[location.Type];
  if (!place) {
    place = _places[location.Type] = std::make_shared<LoadedPlace>(*_assets);
    place->loading = LoadInto(place, location);
  }
  try {
    co_await place->loading;
  } catch (const std::exception&) {
    if (auto kept = _places.find(location.Type); kept != _places.end() && kept->second == place)
      _places.erase(kept);
    throw;
  }
}

Task<> LevelLoadingService::LoadInto(LoadedPlacePtr place, const LocationConfig& location) {
  std::string name = EnumName(location.Type);
  Log::Assets::Debug("Start load location <{0}>", name);
  try {
    // Pictures that never were are a fault of the place's row. It can do without those that got lost.
    if (std::ranges::count(AtlasGroup::Shipped(), location.Pictures, &AtlasGroup::name) == 0)
      throw std::runtime_error(location.Pictures + " is missing");
    std::vector<std::string> groups{location.Pictures, "stops"};
    if (std::ranges::count(AtlasGroup::Shipped(), location.Boss, &AtlasGroup::name) > 0)
      groups.push_back(location.Boss);
    Pictures::ReadAhead(groups);  // all at once: without a window each is waited for in turn
    for (const std::string& group : groups) place->pictures.emplace_back(group);
    for (MusicSoundType music : {location.AmbientMusic, location.ThemeMusic}) {
      SoundData* data = music != MusicSoundType::None ? _soundConfigProvider->Get(music) : nullptr;
      if (!data || !data->AssetLoadContainerAudio.IsValid()) continue;
      place->music.push_back(&data->AssetLoadContainerAudio);
      co_await data->AssetLoadContainerAudio.Load(*_assets);
    }
    for (const PictureGroup& group : place->pictures) co_await group.Loaded();
  } catch (const std::exception& error) {
    Log::Assets::Error("Load location exception: => {0}", error.what());
    throw;
  }
  Log::Assets::Debug("End load location <{0}>", name);
}

// ---- the next place

const LocationConfig* LevelLoadingService::NextLocation() {
  int next = _generalProgressService->LevelShowNumber() + 1;
  bool exists = _levelSequenceService->ClampLevelShowNumber(next) == next;
  return exists ? &_levelSequenceService->GetLocation(next) : nullptr;
}

// When it fails, that is in the log, and the level itself tries again.
Task<> LevelLoadingService::Preload(const LocationConfig& location) {
  try {
    co_await Load(location);
  } catch (const std::exception&) {
  }
}

void LevelLoadingService::KeepOnly(const LocationConfig& running, const LocationConfig* next) {
  std::erase_if(_places, [&](auto& place) {
    return place.first != running.Type && (!next || place.first != next->Type);
  });
}

}  // namespace Game::inline Levels
