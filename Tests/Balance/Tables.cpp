/*
 * Reads the balance tables with the game's own reader and collects their faults instead of
 * stopping at the first. Each text is parsed, which shows repeated keys, then read, then searched
 * for unknown members, and last put to the game's own validity check. These steps share one JSON
 * tree, and their order matters: reading cuts wrong values out of it, so the search for unknown
 * members doesn't meet them again. Paths such as "Days[3].Day" serve both to name a fault and to
 * find the value to cut.
 */
#include "Tests/Balance/Tables.hpp"

#include <fstream>

#include "Engine/Storage/Folders.hpp"
#include "Scripts/Modules/RewardSystem/CardData.hpp"

namespace Game::BalanceRules {
namespace {

std::string MemberPath(const std::string& path, const std::string& key) {
  return path.empty() ? key : path + "." + key;
}

// Only the parser sees a repeated key: afterwards the last value is all that is left.
Json ParseNotingRepeatedKeys(const std::string& text, const FileFaults& file) {
  struct Nest {
    std::string path;
    bool isList;
    int elements = 0;
    std::set<std::string> keys;
  };
  // The open objects and lists, innermost last. For {"Days": [{"Day": 1}]} the path becomes
  // "Days", then "Days[0]", then "Days[0].Day".
  std::vector<Nest> nests;
  std::string path;
  auto note = [&](int, Json::parse_event_t event, Json& parsed) {
    using enum Json::parse_event_t;
    if (event == object_end || event == array_end) {
      nests.pop_back();
    } else if (event == key) {
      path = MemberPath(nests.back().path, parsed.get<std::string>());
      file.Need(nests.back().keys.insert(path).second, path, "repeated key");
    } else {
      // A member has its path from the key before it, but an element of a list has no key and must
      // count its own index.
      if (!nests.empty() && nests.back().isList)
        path = fmt::format("{}[{}]", nests.back().path, nests.back().elements++);
      if (event != value) nests.push_back({.path = path, .isList = event == array_start});
    }
    return true;
  };
  try {
    return Json::parse(text, note);
  } catch (const Json::exception& failure) {
    file.Add("the text", failure.what());
    // The steps that follow need an object, so text that can't be parsed goes on as an empty one.
    return Json::object();
  }
}

// False if there is nothing at such a path as "Days[3].Day".
bool LeaveOut(Json& json, std::string path) {
  std::erase(path, ']');
  std::ranges::replace_if(path, [](char letter) { return letter == '.' || letter == '['; }, '/');
  Json::json_pointer place("/" + path);
  if (!json.contains(place)) return false;
  // An element of a list becomes null instead of being erased, so that the rows after it keep
  // their indexes and later faults still name the right row.
  if (Json& parent = json[place.parent_pointer()]; parent.is_object())
    parent.erase(place.back());
  else
    json[place] = nullptr;
  return true;
}

// The game's reader stops at the first wrong type or name, so it starts again without that value.
ConfigEntry::Table ReadNotingWrongValues(const ConfigEntry& entry, Json& json, const FileFaults& file) {
  while (file.Need(json.is_object(), "the text", "should be an object")) {
    try {
      return entry.Parse(json.dump());
    } catch (const DataError& error) {
      // The message is split at its first space: the path stands before it, the fault after it.
      std::string fault = error.what(), path = fault.substr(0, fault.find(' '));
      file.Add(path, fault.substr(path.size() + 1));
      if (!LeaveOut(json, path)) break;
    }
  }
  return entry.Default();
}

// Each cell gives something, and no currency stands in the row twice.
void CheckRewardRow(const Json& row, const std::string& path, const FileFaults& file) {
  RewardData all;
  for (auto& [name, cell] : row.items()) {
    RewardData data;
    std::string at = MemberPath(path, name);
    file.Need(cell.is_string() && RewardCellParser::TryParse(name, cell.get<std::string>(), data) &&
                  !data.IsEmpty(),
              at, "gives no reward");
    file.Need(!data.GroupCurrency().contains(CurrencyType::NoAds), at, "is no reward for a table");
    for (auto& card : data.CardsRewards)
      file.Need(card->cardType() != CardType::Booster, at, "gives nothing while the reactor is on");
    all += data;
  }
  // Grouping merges equal currencies: two cells that give the same one make two rewards but one
  // group, so the sizes differ.
  file.Need(all.GroupCurrency().size() == all.CurrencyRewards.size(), path, "holds a currency twice");
}

}  // namespace

void CheckMembers(const Json& json, const Json& known, const std::string& path, const FileFaults& file) {
  // Lists are compared row by row, as far as the shorter one goes.
  if (json.is_array() && known.is_array())
    for (size_t i = 0; i < std::min(json.size(), known.size()); ++i)
      CheckMembers(json[i], known[i], fmt::format("{}[{}]", path, i), file);
  if (!json.is_object()) return;
  for (auto& [key, value] : json.items()) {
    std::string at = MemberPath(path, key);
    if (!file.Need(known.contains(key), at, "unknown member")) continue;
    if (key == "Rewards" && value.is_object() && !known[key].contains("Rewards"))
      CheckRewardRow(value, at, file);
    else
      CheckMembers(value, known[key], at, file);
  }
}

Tables::Texts Tables::Shipped() {
  Texts texts;
  for (const ConfigEntry& entry : ConfigRegistry::All()) {
    // A file that can't be opened leaves an empty text, which the parser then reports as a fault.
    std::ifstream file(Folders::Assets() / "Balance" / (entry.Name + ".json"));
    texts[entry.Name].assign(std::istreambuf_iterator<char>(file), {});
  }
  return texts;
}

// The texts must hold an entry for each registered table, even an empty one, or at() throws.
Tables::Tables(const Texts& texts) {
  for (const ConfigEntry& entry : ConfigRegistry::All()) {
    FileFaults file{entry.Name, Faults};
    Json json = ParseNotingRepeatedKeys(texts.at(entry.Name), file);
    // The map owns the table; the bare pointer is only for the checks below.
    const void* table = (_tables[entry.Name] = ReadNotingWrongValues(entry, json, file)).get();
    CheckMembers(json, Json::parse(entry.Write(table)), "", file);
    file.Need(entry.IsValid(table), "the text", "the game would refuse this table");
  }
}

}  // namespace Game::BalanceRules
