/*
 * Keeps the local save and the cloud's copy in step. CloudSaveService downloads records into a
 * cache and uploads those that are pending. ProgressResolverService compares the two battle
 * records at startup and lets the further one replace the other. Failures are mostly caught and
 * logged here, so callers go on with what they have.
 */
#include "Scripts/Modules/Backend/CloudSave.hpp"

#include "Scripts/Extensions/ScopeGuard.hpp"

namespace Game::inline Backend {
namespace {

// Compares the level first and the stage only if the levels are equal: level 5, stage 1 beats
// level 4, stage 9. A missing battle counts as (0, 0), so two missing ones are Equal.
CompareResult IsABiggerB(const std::optional<BattleModel>& a, const std::optional<BattleModel>& b) {
  auto reach = [](const std::optional<BattleModel>& battle) {
    return battle ? std::pair(battle->LevelShowNumber, battle->GeneralProgressData.maxReachedLogicalStage)
                  : std::pair(0, 0);
  };
  return reach(a) == reach(b)  ? CompareResult::Equal
         : reach(a) > reach(b) ? CompareResult::Bigger
                               : CompareResult::Less;
}

}  // namespace

Task<> CloudSaveService::CacheProgress() try {
  if (!IsConnected()) co_return;
  // A copy, so that the request doesn't depend on what the service holds during the wait.
  const Session session = *_sessionService->Session();
  auto read = co_await _gameServerService->LoadProgress(*_sessionService->Client(), session,
                                                        ProgressExtensions::AllIds(session.user_id));
  if (!read) co_return;
  // Filled aside and moved in at the end, so an exception halfway leaves the old cache whole.
  // Types that the answer lacks, or has with an empty value, keep their earlier entry.
  Cache whole = _cachedProgress;
  for (const StorageObject& object : read->objects)
    if (ProgressType type = ProgressExtensions::GetProgressType(object.collection); !object.value.empty())
      whole[type] = {object.value, object.version};
  _cachedProgress = std::move(whole);
} catch (const std::exception& error) {
  Log::CloudSave::Error("Error load progress: => {0}", error.what());
}

Task<> CloudSaveService::SaveProgress() try {
  // One upload at a time: a call during another returns at once, and its records stay pending for
  // a later one.
  if (_savingIsProcessing || !IsConnected()) co_return;
  Log::CloudSave::Info("Start save progress.");
  _savingIsProcessing = true;
  // They leave the queue now, so that a record which is saved during the upload stays pending.
  std::vector<ProgressType> unsent = _transactions->ComposeTransactions();
  // Runs on every way out, exceptions included. If two types were pending and the upload fails,
  // both are queued again. It is declared after unsent because it uses that list when it is
  // destroyed.
  ScopeGuard end([&] {
    _savingIsProcessing = false;
    for (ProgressType type : unsent) _transactions->AddTransaction(type);
  });
  StorageObjects objects;
  for (const StorageData& row : AllStorageData)
    if (auto object = TakePending(row.type))
      objects.objects.push_back(*object);
    else
      Log::CloudSave::Info("Progress is null: => {0}", EnumName(row.type));
  if (!co_await _gameServerService->UploadProgress(objects)) co_return;
  // Only a successful upload empties the list, which leaves the guard nothing to queue again.
  unsent.clear();
  Log::CloudSave::Info("End save progress.");
} catch (const std::exception& error) {
  Log::CloudSave::Error("Error save progress: {0}", error.what());
}

// Gives nothing if the type isn't pending. Otherwise it takes the type off the queue and builds
// the object from the local record as it is now, not as it was when it was queued.
std::optional<StorageObject> CloudSaveService::TakePending(ProgressType type) {
  const std::vector<ProgressType> pending = _transactions->ComposeTransactions();
  if (pending.empty()) {
    Log::CloudSave::Info("Transactions count is {0}: => {1}", 0, EnumName(type));
    return std::nullopt;
  }
  if (!std::ranges::count(pending, type)) {
    Log::CloudSave::Info("Progress <{0}> is null", EnumName(type));
    return std::nullopt;
  }
  _transactions->ClearTransaction(type);
  return StorageObject{.collection = ProgressExtensions::GetCollection(type),
                       .key = ProgressExtensions::GetKey(type),
                       .value = _localSaveService->RecordOf(type).Write(),
                       .version = _preferences->GetText(ProgressExtensions::GetObjectVersionKey(type))};
}

// Empty both when the network can't be reached and when the server has no such object, so the
// caller can't tell these apart.
Task<std::optional<StorageObjectModel>> CloudSaveService::LoadObject(GameServerClient client, Session session,
                                                                     ProgressType type) {
  if (!_network->IsReachable()) co_return std::nullopt;
  const StorageObject id{.collection = ProgressExtensions::GetCollection(type),
                         .key = ProgressExtensions::GetKey(type),
                         .user_id = session.user_id};
  auto object = co_await _gameServerService->LoadProgress(client, session, id);
  if (!object) Log::CloudSave::Info("Received storage object is null: => {0}", EnumName(type));
  co_return object;
}

// ---- the better save

Task<bool> ProgressResolverService::IsDeviceIdProgressBigger(GameServerClient client, Session deviceId,
                                                             Session social) try {
  const auto first = co_await _cloudSaveService->LoadProgress<BattleModel>(client, deviceId);
  const auto second = co_await _cloudSaveService->LoadProgress<BattleModel>(client, social);
  // A tie counts as no. With no battle on either side, both reach (0, 0) and the answer is false,
  // as it is after an error.
  co_return IsABiggerB(first, second) == CompareResult::Bigger;
} catch (const std::exception& error) {
  Log::Progress::Error("IsDeviceIdProgressBigger error: {0}", error.what());
  co_return false;
}

Task<> ProgressResolverService::PickBestSaveBetweenLocalAndRemote() try {
  _localSaveService->Initialize();
  const bool hasLocal = _localSaveService->HasSavedProgress();
  _localSaveService->LoadProgress(false);
  // Doesn't throw if the download fails. What counts afterwards is whether the cache holds
  // anything.
  co_await _cloudSaveService->CacheProgress();
  const bool hasRemote = _cloudSaveService->HasCachedProgress();
  Log::Progress::Info("Has local progress: => {0}", hasLocal ? "True" : "False");
  Log::Progress::Info("Has remote progress: => {0}", hasRemote ? "True" : "False");
  // Without a cloud save nothing is uploaded here either.
  if (!hasRemote) co_return;

  // Without a local save the cloud wins uncompared. A comparison could give Equal for a cloud save
  // at (0, 0), and it would not be taken over.
  const CompareResult remote = hasLocal ? IsRemoteProgressBiggerThanLocal() : CompareResult::Bigger;
  if (remote == CompareResult::Bigger) SaveRemoteProgressInPrefs();
  // Equal changes neither side. Only a lagging cloud goes on: remote (3, 2) against local (3, 4)
  // is Less, so the local save is uploaded.
  if (remote != CompareResult::Less) co_return;
  Log::CloudSave::Info("Save local progress in cloud");
  _localSaveService->CollectAllSaveData();
  co_await _cloudSaveService->SaveProgress();
} catch (const std::exception& error) {
  Log::Progress::Error("Progress resolver error: {0}", error.what());
}

// The result is seen from the cloud's side: Bigger means that the cloud is ahead.
CompareResult ProgressResolverService::IsRemoteProgressBiggerThanLocal() const {
  const CompareResult result = IsABiggerB(_cloudSaveService->GetDataOfType<BattleModel>(),
                                          _localSaveService->GetDataOfType<BattleModel>());
  Log::Progress::Info("Is remote progress bigger than local: => {0}", EnumName(result));
  return result;
}

// All in one frame, so that the file of preferences holds the whole old save or the whole new one.
void ProgressResolverService::SaveRemoteProgressInPrefs() {
  const ICloudSaveService::Cache& cache = _cloudSaveService->CachedProgress();
  // Checks every record before the first is written. One unreadable record throws here and leaves
  // the local save as it was.
  for (const auto& [type, object] : cache)
    if (!_localSaveService->RecordOf(type).CanRead(object.ObjectJson))
      throw DataError("the cloud's record " + EnumName(type) + " can't be read");
  for (const auto& [type, object] : cache) {
    Log::Progress::Info("Override progress with cloud save: {0}", EnumName(type));
    _localSaveService->SetData(type, object.ObjectJson);
  }
  // After the loop, so that the load finds all the new records and no mix with old ones.
  _localSaveService->LoadProgress(true);
}

}  // namespace Game::inline Backend
