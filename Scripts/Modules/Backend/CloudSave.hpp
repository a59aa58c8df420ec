#pragma once
#include "Engine/Data/Enum.hpp"
#include "Engine/Data/Json.hpp"
#include "Scripts/Modules/Backend/GameServerService.hpp"
#include "Scripts/Modules/Progress/BattleModel.hpp"
#include "Scripts/Modules/Progress/ILocalSaveService.hpp"
#include "Scripts/Modules/Progress/ProgressTransactionService.hpp"

namespace Game::inline Backend {

// The ten save records on the game server. Without network or session its calls do nothing.
class ICloudSaveService {
 public:
  using Cache = OrderedMap<ProgressType, StorageObjectModel>;

  virtual ~ICloudSaveService() = default;

  bool HasCachedProgress() const { return !CachedProgress().empty(); }
  virtual const Cache& CachedProgress() const = 0;
  // Reads all records, or none.
  virtual Task<> CacheProgress() = 0;
  // Uploads the records that have changed. After a failure they wait for the next upload.
  virtual Task<> SaveProgress() = 0;

  // One record of any session. Both throw for a text that doesn't fit the model.
  template <class Model>
  Task<std::optional<Model>> LoadProgress(GameServerClient client, Session session) {
    const std::optional<StorageObjectModel> object = co_await LoadObject(client, session, Model::Type);
    co_return object ? Parse<Model>(*object) : std::nullopt;
  }
  template <class Model>
  std::optional<Model> GetDataOfType() const {
    const StorageObjectModel* object = CachedProgress().Find(Model::Type);
    return object ? Parse<Model>(*object) : std::nullopt;
  }

 private:
  virtual Task<std::optional<StorageObjectModel>> LoadObject(GameServerClient client, Session session,
                                                             ProgressType type) = 0;

  template <class Model>
  static std::optional<Model> Parse(const StorageObjectModel& object) {
    auto model = FromJsonStrictly<std::optional<Model>>(object.ObjectJson);
    if (!model && !object.ObjectJson.empty())
      Log::CloudSave::Info("Received storage object is null after deserialization: => {0}",
                           EnumName(Model::Type));
    return model;
  }
};

class CloudSaveService final : public ICloudSaveService {
 public:
  const Cache& CachedProgress() const override { return _cachedProgress; }
  Task<> CacheProgress() override;
  Task<> SaveProgress() override;

 private:
  Task<std::optional<StorageObjectModel>> LoadObject(GameServerClient client, Session session,
                                                     ProgressType type) override;
  std::optional<StorageObject> TakePending(ProgressType type);
  bool IsConnected() const { return _network->IsReachable() && _sessionService->IsAvailable(); }

  Inject<IGameServerService> _gameServerService;
  Inject<ISessionService> _sessionService;
  Inject<NetworkConnectionService> _network;
  Inject<ProgressTransactionService> _transactions;
  Inject<ILocalSaveService> _localSaveService;
  Inject<Preferences> _preferences;
  Cache _cachedProgress;
  bool _savingIsProcessing = false;
};

enum class CompareResult { Less = 0, Equal = 1, Bigger = 2 };

// The better of two saves is the one with the higher level, or else the one that got further along its route.
class IProgressResolverService {
 public:
  virtual ~IProgressResolverService() = default;

  virtual Task<bool> IsDeviceIdProgressBigger(GameServerClient client, Session deviceId, Session social) = 0;
  // Takes the cloud's copy, or uploads the local one. Either way the records in memory are read anew, so
  // running services must not go on with them.
  virtual Task<> PickBestSaveBetweenLocalAndRemote() = 0;
};

class ProgressResolverService final : public IProgressResolverService {
 public:
  Task<bool> IsDeviceIdProgressBigger(GameServerClient client, Session deviceId, Session social) override;
  Task<> PickBestSaveBetweenLocalAndRemote() override;

 private:
  CompareResult IsRemoteProgressBiggerThanLocal() const;
  void SaveRemoteProgressInPrefs();

  Inject<ICloudSaveService> _cloudSaveService;
  Inject<ILocalSaveService> _localSaveService;
};

}  // namespace Game::inline Backend
