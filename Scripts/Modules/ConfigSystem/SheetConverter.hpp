#pragma once
#include "Scripts/Modules/ConfigSystem/ConfigRegistry.hpp"
#include "Scripts/Modules/ConfigSystem/Sheet.hpp"

namespace Game::inline ConfigSystem {

struct SheetDocument {
  std::string_view Name;               // in SheetsConfig.json
  std::string_view ByVersion[2] = {};  // in place of it, where the version chooses among documents
};

namespace SheetConst {
inline constexpr SheetDocument FEATURE{"FEATURE"}, LEVEL_REWARDS{"LEVEL_REWARDS"}, BUFFS{"BUFFS"},
    BUFFS_V2{"BUFFS_V2"}, TOWER_LEVELING_ID{"TOWER_LEVELING_ID"}, BLOCKS{"BLOCKS"},
    CARDS_GIVEOUT{"CARDS_GIVEOUT"}, TICKETS{"TICKETS"}, EQUIP{"EQUIP"}, DAILY_REWARDS{"DAILY_REWARDS"},
    SHOP{"SHOP"}, MINI_GAMES{"MINI_GAMES"}, SLOT_MACHINE{"SLOT_MACHINE"}, LEVEL_BALANCE{"LEVEL_BALANCE"},
    LOCALIZATION_ID{"LOCALIZATION_ID"};
}

enum class SheetKind {
  Fixed,      // its first id serves every version
  Versioned,  // one id a version
  Optional,   // fixed; without an id or an answer it counts as empty
};

struct SheetSource {
  std::string_view Name;  // in SheetsConfig.json and in the log
  SheetDocument Document;
  SheetKind Kind = SheetKind::Fixed;
};

// The sheets of one table, in the order of their sources.
struct FetchedSheets : std::vector<Sheet> {
  const Sheet& Named(std::string_view name) const;
};

// Makes one table of its sheets. `parse` takes them one by one in the order of `sources`, or all at once as
// FetchedSheets, and throws when the table fails.
struct SheetConverter {
  enum Fetch { InTurn, Together };

  template <class T, class... Sheets>
  SheetConverter(T (*parse)(const Sheets&...), std::vector<SheetSource> sources, Fetch fetch = InTurn)
      : ConfigType(KeyOf<T>()), Sources(std::move(sources)), Fetching(fetch) {
    Parse = [parse](const FetchedSheets& sheets) -> ConfigEntry::Table {
      if constexpr ((std::is_same_v<Sheets, FetchedSheets> && ...))
        return std::make_shared<T>(parse(sheets));
      else
        return [&]<size_t... I>(std::index_sequence<I...>) {
          return std::make_shared<T>(parse(sheets.at(I)...));
        }(std::index_sequence_for<Sheets...>());
    };
  }

  TypeKey ConfigType;
  std::vector<SheetSource> Sources;
  Fetch Fetching;
  std::function<ConfigEntry::Table(const FetchedSheets&)> Parse;

  // The list is in Converters/Converters.cpp. A table without a converter is a programming error, and throws.
  static const SheetConverter& Of(const ConfigEntry& entry);
};

}  // namespace Game::inline ConfigSystem
