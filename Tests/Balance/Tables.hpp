#pragma once
#include <map>
#include <nlohmann/json.hpp>
#include <set>

#include "Scripts/Modules/ConfigSystem/ConfigRegistry.hpp"
#include "Scripts/Modules/ConfigSystem/IConfigService.hpp"
#include "Scripts/Modules/RewardSystem/RewardCellParser.hpp"

namespace Game::BalanceRules {

using Json = nlohmann::ordered_json;
using Lines = std::vector<std::string>;

// The rows of a list, each with its path: "Days[3]".
template <class T>
std::vector<std::pair<std::string, const T&>> Each(const std::vector<T>& list, const std::string& path) {
  std::vector<std::pair<std::string, const T&>> rows;
  for (const T& row : list) rows.emplace_back(fmt::format("{}[{}]", path, rows.size()), row);
  return rows;
}

// The members of an enumeration that stand for something: those above 0.
template <class E>
std::vector<E> AllOfKind() {
  std::vector<E> kinds;
  for (const EnumMember& member : MembersOf<E>())
    if (member.value > 0) kinds.push_back(E(member.value));
  return kinds;
}

template <class List, class Number = std::identity>
bool SumsTo100(const List& list, Number number = {}) {
  double sum = 0;
  for (const auto& row : list) sum += std::invoke(number, row);
  return std::abs(sum - 100) < 0.01;
}

// Takes the faults of one file.
struct FileFaults {
  std::string file;
  Lines& faults;

  void Add(std::string_view path, std::string_view what) const {
    faults.push_back(fmt::format("{}.json: {}: {}", file, path, what));
  }
  bool Need(bool holds, std::string_view path, std::string_view otherwise) const {
    if (!holds) Add(path, otherwise);
    return holds;
  }
  template <class List, class Number>
  void NeedCountFrom1(const List& list, Number number, std::string_view path) const {
    int next = 1;
    for (const auto& row : list)
      if (std::invoke(number, row) != next++)
        return Add(path, fmt::format("must count from 1 without gaps, but {} is not in its place", next - 1));
    Need(next > 1, path, "is empty");
  }
  template <class List, class Key>
  void NeedUnique(const List& list, Key key, const std::string& path) const {
    std::set<std::decay_t<std::invoke_result_t<Key, typename List::value_type>>> seen;
    for (auto& [at, row] : Each(list, path))
      Need(seen.insert(std::invoke(key, row)).second, at, "repeats an earlier row");
  }
};

// Notes the members that mean nothing. `known` is what the game writes of the table that it has read, so it
// has all others.
void CheckMembers(const Json& json, const Json& known, const std::string& path, const FileFaults& file);

template <class T>
struct OpenTable : FileFaults {
  const T& table;
  const T* operator->() const { return &table; }
};

// All balance tables, read strictly. What is faulty is noted and left out, so that the rest can be checked.
class Tables final : public IConfigService {
 public:
  using Texts = std::map<std::string, std::string>;  // by the name of the table

  static Texts Shipped();
  explicit Tables(const Texts& texts);

  template <class T>
  OpenTable<T> Open() {
    return {{ConfigRegistry::Get(KeyOf<T>(), typeid(T)).Name, Faults}, Get<T>()};
  }
  bool DebugEnabled() override { return false; }

  Lines Faults;  // "file: path: what is wrong"

 private:
  const void* FindTable(TypeKey type, const std::type_info& info) override {
    return _tables.at(ConfigRegistry::Get(type, info).Name).get();
  }

  std::map<std::string, ConfigEntry::Table> _tables;
};

// The groups of rules.
void CheckRoutes(Tables& tables);
void CheckWaves(Tables& tables);
void CheckEnemiesAndBosses(Tables& tables);
void CheckRunLevelsAndCards(Tables& tables);
void CheckGunsAndBlocks(Tables& tables);
void CheckChanceStops(Tables& tables);
void CheckRewards(Tables& tables);
void CheckHeroWeapons(Tables& tables);
void CheckTrainAndSkins(Tables& tables);
void CheckBoostersAndReactor(Tables& tables);
void CheckPassengers(Tables& tables);
void CheckShopAndEconomy(Tables& tables);
void CheckFirstPurchases(Tables& tables);
void CheckLooks(Tables& tables);

}  // namespace Game::BalanceRules
