/*
 * Turns the name and text of a table cell into entries of a RewardData. TryParse splits the name
 * into a preset and a kind, looks the kind up in a table of functions and hands that function both
 * pieces with the bundle to fill. A function adds to the bundle only after it has accepted the
 * cell, so a rejected one leaves the bundle as it was. RewardDataConfigParser runs the same parser
 * on a scratch bundle to check a sheet's row, but keeps the texts, from which
 * RewardCellParser::Parse makes the rewards.
 */
#include "Scripts/Modules/RewardSystem/RewardCellParser.hpp"

#include "Engine/Core/Console.hpp"
#include "Engine/Data/ParseNumber.hpp"
#include "Scripts/Extensions/StringExtensions.hpp"
#include "Scripts/Modules/RewardSystem/CardData.hpp"

namespace Game::inline RewardSystem {
namespace {

// "Rare_Weapon_Part" is the kind "Weapon Part" with the preset "Rare". What a cell gives goes to the bundle.
struct Cell {
  // Views into strings of TryParse and its caller, good for that call alone. What outlives it has
  // to be copied, as Skin does with its ids.
  std::string_view preset, text;
  RewardData& to;
};

// ---- pieces of text

bool SameWord(std::string_view a, std::string_view b) {
  // Folds ASCII letters alone, so the outcome doesn't hang on the locale, and other bytes must
  // match exactly.
  auto lower = [](char c) { return c >= 'A' && c <= 'Z' ? char(c - 'A' + 'a') : c; };
  return std::ranges::equal(a, b, {}, lower, lower);
}

// A sign and blanks around it are all that a number may have.
std::optional<int> Whole(std::string_view text) {
  text = Trim(text);
  // "+-5" keeps its plus, since the rest alone would read as -5.
  if (text.starts_with('+') && !text.starts_with("+-")) text.remove_prefix(1);
  return ParseNumber<int>(text);
}

// "[a, b]", with or without brackets, and without empty pieces.
std::vector<std::string_view> Pieces(std::string_view text) {
  std::vector<std::string_view> pieces;
  for (text = Trim(text, "[] \t\r\n"); !text.empty();) {
    // Without a further comma the piece runs to the end, and the second min keeps remove_prefix
    // within the text. "[a, , b]" gives "a" and "b".
    size_t comma = std::min(text.find(','), text.size());
    if (std::string_view piece = Trim(text.substr(0, comma)); !piece.empty()) pieces.push_back(piece);
    text.remove_prefix(std::min(comma + 1, text.size()));
  }
  return pieces;
}

// A member by its name in any case, or by its number.
template <class E>
std::optional<E> Member(std::string_view text) {
  // Text that reads as a number is compared with values, never with names, and a number that no
  // member has gives nothing. An empty preset matches neither, so kinds that need one fail without
  // it.
  std::optional<int> number = Whole(text);
  for (const EnumMember& member : MembersOf<E>())
    if (number ? member.value == *number : SameWord(member.name, text)) return E(member.value);
  return std::nullopt;
}

// The position is the rarity's number: "Rare" is 1 and "Mythic" 4. A new order would change what
// the words in cells mean, and the length bounds the numbers that RarityByNumber takes.
constexpr std::string_view Rarities[] = {"Common", "Rare", "Epic", "Legendary", "Mythic"};

std::optional<int> RarityByNumber(std::string_view text) {
  std::optional<int> number = Whole(text);
  return number && *number >= 0 && *number < int(std::size(Rarities)) ? number : std::nullopt;
}

// Takes "[Epic]", "epic" and "2" alike, all as 2. Brackets go before the number is read, which
// RarityByNumber alone doesn't do.
std::optional<int> Rarity(std::string_view text) {
  text = Trim(text, "[] \t\r\n");
  for (int i = 0; i < int(std::size(Rarities)); ++i)
    if (SameWord(text, Rarities[i])) return i;
  return RarityByNumber(text);
}

// ---- the kinds of cells. False: it can't be read.

bool Currency(const Cell& cell) {
  auto type = Member<CurrencyType>(cell.preset);
  auto count = Whole(cell.text);
  // A negative amount counts as read and adds nothing, just like 0, while WeaponPart refuses it.
  if (!type || type == CurrencyType::None || !count) return false;
  if (*count > 0) cell.to.CurrencyRewards.push_back({*type, *count});
  return true;
}

bool WeaponPart(const Cell& cell) {
  auto count = Whole(cell.text);
  // No preset gives -1, an open rarity. A negative number that is written out, as in
  // "-1_Weapon_Part", must not pass for that, so the check below refuses it.
  auto rarity = cell.preset.empty() ? std::optional(-1) : Whole(cell.preset);
  if (!rarity) rarity = Rarity(cell.preset);
  if (!count || *count < 0 || !rarity || (*rarity < 0 && !cell.preset.empty())) return false;
  if (*count > 0) cell.to.CurrencyRewards.push_back({CurrencyType::PlayerWeaponPart, *count, *rarity});
  return true;
}

// The ids are taken as they stand: nothing looks them up here, and repeated ones stay.
bool Skin(const Cell& cell) {
  auto ids = Pieces(cell.text);
  cell.to.SkinIds.insert(cell.to.SkinIds.end(), ids.begin(), ids.end());
  return !ids.empty();
}

// The card lives on the heap, owned by the bundle's shared pointer, so the reference stays good
// when the list grows. Callers use it to fill in fields that just their type of card has.
template <class Card>
Card& AddCard(const Cell& cell, int inTypeIndex, int rarity) {
  auto card = std::make_shared<Card>();
  card->inTypeIndex = inTypeIndex;
  card->rarityIndex = rarity;
  cell.to.CardsRewards.push_back(card);
  return *card;
}

// A card of which there are so many, and whose kind may still be open.
template <class Card>
bool CountedCard(const Cell& cell, int inTypeIndex = -1) {
  auto count = Whole(cell.text);
  // Here 0 is an error that gets logged, unlike an amount of 0 in Currency.
  if (!count || *count < 1) return false;
  AddCard<Card>(cell, inTypeIndex, -1).Count = *count;
  return true;
}

// "Random_PassengerCard": "2" gives one card of the type Random with a Count of 2, not two cards.
bool PassengerCard(const Cell& cell) {
  auto type = Member<PassengerType>(cell.preset);
  return type && CountedCard<PassengerCardData>(cell, int(*type));
}

bool WeaponCard(const Cell& cell) {
  auto type = Member<BlockWeaponType>(cell.preset);
  auto rarity = Rarity(cell.text);
  // Narrower than BlockWeaponCard: the type's number must be at least 1, where the other takes any
  // member but None.
  if (!type || int(*type) < 1 || !rarity) return false;
  AddCard<BlockWeaponCardData>(cell, int(*type), *rarity);
  return true;
}

// Also takes a random gun, and "next" for the next level of one that is mounted.
bool BlockWeaponCard(const Cell& cell) {
  auto type = Member<BlockWeaponType>(cell.preset);
  bool next = SameWord(Trim(cell.text, "[] \t\r\n"), "next");
  // "next" names no rarity, so 0 fills the field. As 0 also means "Common", the word is accepted
  // for EvolveInstalled alone; with another gun it would pass for a common card.
  auto rarity = next ? std::optional(0) : Rarity(cell.text);
  if (!type || type == BlockWeaponType::None || !rarity) return false;
  if (next && type != BlockWeaponType::EvolveInstalled) return false;
  AddCard<BlockWeaponCardData>(cell, int(*type), *rarity);
  return true;
}

bool AllTowerBuffCard(const Cell& cell) {
  auto type = Member<AllTowerBuffType>(cell.preset);
  auto pieces = Pieces(cell.text);
  // Exactly one number from 0 to 4, with or without brackets: "[1]" passes, "Rare" and "[1, 2]"
  // don't.
  auto rarity = pieces.size() == 1 ? RarityByNumber(pieces[0]) : std::nullopt;
  if (!type || !rarity) return false;
  AddCard<AllTowerBuffCardData>(cell, int(*type), *rarity);
  return true;
}

bool BoosterCard(const Cell& cell) {
  auto type = Member<BoosterType>(cell.preset);
  auto rarity = RarityByNumber(cell.text);
  if (!type || type == BoosterType::none || type == BoosterType::heal || !rarity) return false;
  AddCard<BoosterCardData>(cell, int(*type), *rarity);
  return true;
}

struct Kind {
  std::string_view name;
  bool (*parse)(const Cell& cell);
};
// Names are compared after underscores have become blanks, so one of two words is written with a
// blank here. The lambdas are needed because a function pointer can't carry CountedCard's default
// argument.
constexpr Kind Kinds[] = {
    {"Currency", Currency},
    {"Weapon Part", WeaponPart},
    {"Skin", Skin},
    {"WeaponCard", WeaponCard},
    {"BlockWeaponCard", BlockWeaponCard},
    {"AllTowerBuffCard", AllTowerBuffCard},
    {"PassengerCard", PassengerCard},
    {"BoosterCard", BoosterCard},
    {"RandomBlock", [](const Cell& cell) { return CountedCard<RandomBlockCardData>(cell); }},
    {"RandomEvoluteWeapon", [](const Cell& cell) { return CountedCard<RandomEvoluteWeaponCardData>(cell); }},
};

}  // namespace

bool RewardCellParser::TryParse(std::string_view name, std::string_view text, RewardData& to,
                                std::string_view source) {
  // Blank cells count as read, so a sparse row leaves no errors in the log.
  if (Trim(text).empty()) return true;

  std::string kind(Trim(name));
  std::string preset;
  std::ranges::replace(kind, '_', ' ');
  // This kind has a blank of its own. Split like the others, "Weapon_Part" would become the preset
  // "Weapon" and an unknown kind "Part".
  if (!SameWord(kind, "Weapon Part")) {
    // A leading underscore would otherwise give an empty preset. If the name has nothing but
    // blanks, npos erases it all.
    kind.erase(0, kind.find_first_not_of(' '));
    if (size_t end = kind.find(' '); end != kind.npos) {
      preset = kind.substr(0, end);
      kind.erase(0, end + 1);
      // A trailing underscore leaves the kind empty: "Gem_" is split into "Gem" and "", and the
      // swap makes "Gem" the kind again.
      if (kind.empty()) kind.swap(preset);
    }
  }

  auto found = std::ranges::find_if(Kinds, [&](const Kind& known) { return SameWord(known.name, kind); });
  // A currency may be called by its own name.
  bool isCurrency = found == std::end(Kinds) &&
                    Member<CurrencyType>(kind).value_or(CurrencyType::None) != CurrencyType::None;
  // A currency's own name serves as the preset, so "SoftCurrency" is read as
  // "SoftCurrency_Currency" would be. Names in Kinds are tried first.
  if (isCurrency ? Currency({kind, text, to}) : found != std::end(Kinds) && found->parse({preset, text, to}))
    return true;

  std::string from = source.empty() ? "" : std::string(source) + ": ";
  if (isCurrency || found != std::end(Kinds))
    Console::Error("[RewardCellParserResolver] {}Can't parse value '{}' from reward '{}' (parser: '{}').",
                   from, text, name, isCurrency ? "Currency" : found->name);
  else
    Console::Error("[RewardCellParserResolver] {}Unknown reward '{}' with value '{}'.", from, name, text);
  return false;
}

RewardData RewardCellParser::Parse(const RewardDataConfig& config) {
  RewardData data;
  for (auto& [name, text] : config.Rewards) TryParse(name, text, data);
  return data;
}

RewardDataConfig RewardDataConfigParser::Parse(const Cells& cells, int rowNumber) {
  RewardDataConfig config;
  auto add = [&](std::string_view name, size_t position) {
    std::string_view text = Trim(cells[position].second);
    if (name.empty() || text.empty()) return;
    RewardData reward;
    RewardCellParser::TryParse(name, text, reward, FillText("row {0}", rowNumber));
    // The result of TryParse wouldn't do: an amount of 0 reads well, yet gives nothing.
    if (reward.IsEmpty())
      throw InvalidReward(FillText("Invalid reward at row {0}: '{1}' = '{2}'.", rowNumber, name, text),
                          position);
    // The first entry stays. A duplicate has been checked by now, so one that gives nothing throws
    // instead of being logged here.
    if (config.Rewards.contains(name))
      Console::Error("[RewardDataConfigParser] row {}: duplicate reward '{}'.", rowNumber, name);
    else
      config.Rewards[std::string(name)] = text;
  };
  auto positionOf = [&](std::string_view header) {
    auto found = std::ranges::find_if(cells, [&](auto& cell) { return SameWord(Trim(cell.first), header); });
    // Equals cells.size() if no header matches, so comparing the larger of two positions with the
    // size tells whether both were found.
    return size_t(found - cells.begin());
  };

  if (size_t reward = positionOf("reward"), value = positionOf("value");
      std::max(reward, value) < cells.size()) {
    // The name comes from a cell's text in this form, and the other columns are ignored. A blank
    // name or value leaves the config empty without an exception.
    add(Trim(cells[reward].second), value);
    return config;
  }
  // A row with just one of "reward" and "value" also ends up here, and that header is then taken
  // for a reward's name.
  for (size_t i = 0; i < cells.size(); ++i)
    if (std::string_view header = Trim(cells[i].first);
        !SameWord(header, "result") && !SameWord(header, "weight") && !SameWord(header, "coef"))
      add(header, i);
  return config;
}

}  // namespace Game::inline RewardSystem
