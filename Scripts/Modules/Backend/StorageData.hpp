/*
 * Maps the kinds of save record to their places on the game server and back. AllStorageData is the
 * one table behind it: the getters look a row up by type, GetProgressType by collection, and
 * AllIds turns the whole table into the ids for a bulk call. A record type needs a row here before
 * it can be looked up or appear in such a call.
 */
#pragma once
#include "Scripts/Modules/Backend/GameServerClient.hpp"
#include "Scripts/Modules/Progress/ProgressType.hpp"

namespace Game::inline Backend {

// Where a save record lies on the game server. The misspelt names are stored there, and stay.
struct StorageData {
  ProgressType type;
  const char *collection, *key, *objectVersionKey;
};
// Searched from the top with the first match winning, so types and collections must not repeat.
// For example, Tower gives "tower_collection" and "tower_key", and "tower_collection" gives Tower
// again.
inline constexpr StorageData AllStorageData[] = {
    {ProgressType::Shop, "shop_collcetion", "shop_key", "shop_object_version"},
    {ProgressType::Battle, "battle_collcetion", "battle_key", "battle_object_version"},
    {ProgressType::Currency, "currency_collcetion", "currency_key", "currency_object_version"},
    {ProgressType::Buffs, "buffs_collcetion", "buffs_key", "buffs_object_version"},
    {ProgressType::Blocks, "blocks_collcetion", "blocks_key", "blocks_object_version"},
    {ProgressType::Tutorial, "tutorial_collcetion", "tutorial_key", "tutorial_object_version"},
    {ProgressType::Common, "common_collection", "common_key", "common_object_version"},
    {ProgressType::Tower, "tower_collection", "tower_key", "tower_object_version"},
    {ProgressType::PassengerUpgrade, "passenger_upgrade_collection", "passenger_upgrade_key",
     "passenger_upgrade_object_version"},
    {ProgressType::PlayerStuff, "player_stuff_collection", "player_stuff_key", "player_stuff_object_version"},
};

// Each throws for what has no row.
struct ProgressExtensions {
  static std::string GetCollection(ProgressType progressType) { return RowOf(progressType).collection; }
  static std::string GetKey(ProgressType progressType) { return RowOf(progressType).key; }
  static std::string GetObjectVersionKey(ProgressType progressType) {
    return RowOf(progressType).objectVersionKey;
  }
  static ProgressType GetProgressType(std::string_view collection) {
    for (const StorageData& row : AllStorageData)
      if (row.collection == collection) return row.type;
    throw std::out_of_range("there is no such collection");
  }

  // Leaves value and version empty, as reading and deleting go by collection, key and owner.
  static StorageObjects AllIds(const std::string& owner) {
    StorageObjects ids;
    for (const StorageData& row : AllStorageData)
      ids.objects.push_back({.collection = row.collection, .key = row.key, .user_id = owner});
    return ids;
  }

 private:
  // The reference stays valid for the whole run, since the table is a constant with static
  // storage.
  static const StorageData& RowOf(ProgressType progressType) {
    for (const StorageData& row : AllStorageData)
      if (row.type == progressType) return row;
    throw std::out_of_range("progressType");
  }
};

// One record as loaded: its JSON text, not yet parsed, and the version the server gave with it.
struct StorageObjectModel {
  std::string ObjectJson, Version;
};

}  // namespace Game::inline Backend
