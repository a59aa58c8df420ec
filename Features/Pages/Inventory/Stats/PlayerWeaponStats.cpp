/*
 * Turns the buffs and damage of weapon parts and guns into text, and that text into tables or into
 * rows of a note. The tooltip service captures numbers as an ordered map from buff type to value.
 * The view factory reads such maps, or asks the weapon service for damage, formats and colours the
 * values and hands them to a new window as rows. For a note about a change, the caller captures a
 * map before the change and passes it in afterwards together with a fresh one.
 */
#include "Features/Pages/Inventory/Stats/PlayerWeaponStats.hpp"

#include "Scripts/Extensions/NumbersConverter.hpp"
#include "Scripts/Extensions/StringExtensions.hpp"

namespace Game::inline Pages {
namespace {

using BufType = PlayerWeaponPartBufType;

constexpr std::string_view BetterColor = "#00AE1A", WorseThanColor = "#DF3B2B", MissingStatText = "—";
constexpr float MostWithTenths = 30;  // points of damage
// Layout pixels. The middles of the columns count from the right edge.
constexpr float StatRowHeight = 88, StatColumnWidth = 180, CurrentColumn = 290, NewColumn = 104;

// Counts are printed as bare whole numbers, without a percent sign.
bool IsCount(BufType type) { return type == BufType::RicocheteBullet || type == BufType::ShootBulletCount; }

// A chance is shown without a plus, so 4 reads "4%", while another percentage of 20 reads "+20%".
bool IsChance(BufType type) {
  using enum PlayerWeaponPartBufType;
  return type == OneShot || type == CritChance || type == DoubleDamage || type == AdditionalBullet ||
         type == ExplosionBullet || type == Bleeding;
}

// Without a sign. A level of a part brings less than a point of damage at first, so tenths count there.
std::string FormatAmount(BufType type, float value, ILocalizationService& texts) {
  // The cast cuts the fraction off and does not round: 2.9 gives "2".
  if (IsCount(type)) return std::to_string(int(value));
  if (type != BufType::DMG) return texts.Number(value) + "%";
  // Damage of 30 or more, and of 0 or less, takes the common damage format. Between them one
  // decimal is kept, and the floor of 0.1 stops a small gain from reading as 0: 12.34 gives "12.3"
  // and 0.04 gives "0.1".
  if (value >= MostWithTenths || value <= 0) return NumbersConverter::ConvertDamage(value);
  return texts.Number(std::max(value, 0.1f), "0.#");
}

UIText& AddStatColumn(UIParent row, const TextStyle& style, std::string_view text, float middle) {
  // Right() takes the distance to the column's near edge, so half the width comes off the middle:
  // 290 - 90 = 200, and the column covers 200 to 380 from the right.
  return AddText(row, style, text).Width(StatColumnWidth).Right(middle - StatColumnWidth / 2).FillY();
}

}  // namespace

std::string FormatWeaponStat(BufType type, float value, ILocalizationService& texts) {
  return (IsChance(type) ? "" : "+") + FormatAmount(type, value, texts);
}

std::string FormatWeaponStatDelta(BufType type, float delta, ILocalizationService& texts) {
  // Rounding to hundredths first decides what counts as no change: 0.004 becomes 0 and gives an
  // empty text, which ShowStatsChange uses to leave the row out. The sign comes from the unrounded
  // delta, and chances carry it here too.
  const float magnitude = std::round(std::abs(delta) * 100) / 100;
  return magnitude == 0 ? "" : (delta < 0 ? "-" : "+") + FormatAmount(type, magnitude, texts);
}

// ---- the tables

void PlayerWeaponStatsWindow::Build() {
  Object().Add<Layout>(LayoutRule{.kind = LayoutRule::Column, .spacing = 20});
  Object().Get<UIRect>().Height(0).FitContent(false, true);
}

// Groups are added below what the window already holds. Both size checks matter: first(1) needs at
// least one row, and without the second check a single row would be followed by a heading with
// nothing under it.
void PlayerWeaponStatsWindow::SetRows(std::span<const Row> rows, bool compares) {
  if (!rows.empty()) AddGroup(Localization::Weapon::BASIC_SPECS, rows.first(1), compares);
  if (rows.size() > 1) AddGroup(Localization::Weapon::ADDITIONAL_SPECS, rows.subspan(1), compares);
}

void PlayerWeaponStatsWindow::AddGroup(std::string_view titleKey, std::span<const Row> rows, bool compares) {
  auto& texts = *_localizationService;
  UIRect& group = AddColumn(*this).FillX();
  UIRect& header = AddBox(group, "header").Height(56);
  AddText(header, Style::Amount.Sized(38).In(Paint::Brass).Left(), texts.Localize(titleKey))
      .FillX(8, 400)
      .FillY();
  if (compares) {
    AddStatColumn(header, Style::Caption.Sized(30), texts.Localize(Localization::Common::CURRENT),
                  CurrentColumn);
    AddStatColumn(header, Style::Caption.Sized(30), texts.Localize(Localization::Common::NEW), NewColumn);
  }
  constexpr TextRole Value = Style::Amount.In(Color::Hex(0x51545A)).MarksRimmed();
  for (size_t i = 0; i < rows.size(); ++i) {
    UIPicture& paper = AddPicture(group, PaperRow(i, rows.size()))
                           .FillX()
                           .Height(StatRowHeight + (i + 1 == rows.size() ? 8 : 0));
    // The last paper is 8 pixels taller than the others. The content sits in a box of the common
    // height at the top, so its text keeps the same place as in the other rows.
    UIRect& row = AddBox(paper, "stat").Height(StatRowHeight).Top();
    if (!rows[i].icon.empty()) AddPicture(row, rows[i].icon).Size({68, 68}).Left(26);
    // The right margin keeps the name clear of the numbers. With two columns the current one
    // reaches 290 + 90 = 380 from the right, hence 384; a lone column reaches 126 + 90 = 216,
    // hence 220.
    AddText(row, Style::Label.Sized(38).In(Paint::Ink).Left(), rows[i].name)
        .FillX(112, compares ? 384 : 220)
        .FillY();
    if (compares) AddStatColumn(row, Value, rows[i].current, CurrentColumn);
    AddStatColumn(row, compares ? Value : Value.Right(), rows[i].value,
                  compares ? NewColumn : NewColumn + 22);
  }
}

PlayerWeaponStatsWindow& PlayerWeaponStatsViewFactory::CreateWindow(UIRect& parent) const {
  return Instantiate<PlayerWeaponStatsWindow>(
      *_viewStorage->GetTemplate(ViewTemplateName::PlayerWeaponStatsWindow), {.Parent = &parent.Object()});
}

// The first stat listed by the part becomes the basic row and is the one painted green; the rest
// keep the plain colour.
void PlayerWeaponStatsViewFactory::CreateGroupView(const WeaponPart& part, UIRect& parent) {
  std::vector<PlayerWeaponStatsWindow::Row> rows;
  for (auto& [type, value] : _stats->CapturePartStats(part)) {
    std::string text = FormatWeaponStat(type, value, *_localizationService);
    rows.push_back({_iconService->GetPlayerWeaponStatsIcon(type), _balanceService->GetBuffName(type),
                    rows.empty() ? WithColor(text, BetterColor) : text});
  }
  CreateWindow(parent).SetRows(rows, false);
}

PlayerWeaponStatsWindow::Row PlayerWeaponStatsViewFactory::Compare(BufType type, const float* current,
                                                                   const float* next) const {
  // A null pointer means that the part lacks this stat, which shows as a dash and not as 0.
  auto textOf = [this, type](const float* value) {
    return value ? FormatWeaponStat(type, *value, *_localizationService) : std::string(MissingStatText);
  };
  // Equal values and a stat that the current part lacks count as better. From 20 to 15 is red,
  // from 20 to 20 green, from nothing to 4 green, and from 4 to nothing a red dash.
  const bool isWorse = !next || (current && *next < *current);
  return {_iconService->GetPlayerWeaponStatsIcon(type), _balanceService->GetBuffName(type),
          WithColor(textOf(next), isWorse ? WorseThanColor : BetterColor), textOf(current)};
}

void PlayerWeaponStatsViewFactory::CreateComparisonGroupView(const WeaponPart* current,
                                                             const WeaponPart& next, UIRect& parent) {
  // A null current part stands for an empty slot and compares as a part without stats.
  const PlayerWeaponStats now = current ? _stats->CapturePartStats(*current) : PlayerWeaponStats();
  const PlayerWeaponStats then = _stats->CapturePartStats(next);
  // Every part brings damage, whether it lists it or not.
  const float damageNow = _playerWeaponService->GetSlotDamageContributionForConfig(current);
  const float damageThen = _playerWeaponService->GetSlotDamageContributionForConfig(&next);
  std::vector<PlayerWeaponStatsWindow::Row> rows;
  // Damage skips the captured maps, so a part that does not list it still shows its number and not
  // a dash. The row itself appears when at least one of the two parts lists damage.
  auto add = [&](BufType type) {
    rows.push_back(type == BufType::DMG ? Compare(type, &damageNow, &damageThen)
                                        : Compare(type, now.Find(type), then.Find(type)));
  };
  // The next part's stats come first, in its order, and its first one becomes the basic row. Stats
  // found just on the current part follow and show what would be lost. With damage and crit on the
  // next part, and damage and bleeding on the current one, the rows are damage, crit, bleeding.
  for (auto& [type, value] : then) add(type);
  for (auto& [type, value] : now)
    if (!then.contains(type)) add(type);
  CreateWindow(parent).SetRows(rows, true);
}

void PlayerWeaponStatsViewFactory::CreateWeaponDmgView(PlayerWeaponType weapon, UIRect& parent) {
  auto& weapons = *_playerWeaponService;
  // A gun has whole points, as on its page.
  const float now = std::round(weapons.GetFinalDamageWithDirtiness(weapon));
  // The present dirt is applied to the next rank as well, so that the two columns differ by rank
  // alone. Both are rounded before Compare, which keeps the colour in line with the whole numbers
  // shown.
  const float next =
      std::round(weapons.GetFinalDamageAtNextRank(weapon) * weapons.GetDirtinessDamageMultiplier(weapon));
  CreateWindow(parent).SetRows(std::array{Compare(BufType::DMG, &now, &next)}, true);
}

// ---- the notes

PlayerWeaponStats PlayerWeaponStatsTooltipService::CaptureWeaponStats(PlayerWeaponType weapon) const {
  // Each buff type except None gets an entry, whatever its value. ShowStatsChange walks the later
  // map, so a buff that has dropped to 0 is still found there and reported as a loss.
  PlayerWeaponStats stats;
  for (auto& member : MembersOf<BufType>())
    if (auto type = BufType(member.value); type != BufType::None)
      stats[type] = type == BufType::DMG ? _playerWeaponService->GetFinalDamageWithDirtiness(weapon)
                                         : _playerWeaponService->GetAppliedBuffSum(weapon, type);
  return stats;
}

// For damage the buff's own number is replaced by what the part contributes in its slot; the other
// types use the buff's primary value.
PlayerWeaponStats PlayerWeaponStatsTooltipService::CapturePartStats(const WeaponPart& part) const {
  PlayerWeaponStats stats;
  for (auto& [type, buff] : _buffService->GetBuffData(part.Bufs))
    stats[type] = type == BufType::DMG ? _playerWeaponService->GetSlotDamageContributionForConfig(&part)
                                       : buff.PrimaryValue();
  return stats;
}

void PlayerWeaponStatsTooltipService::ShowStatsChange(const PlayerWeaponStats& before,
                                                      const PlayerWeaponStats& after, const UIRect& above) {
  std::vector<StatVisualTooltip> rows;
  // A stat missing from the earlier map counts as 0 before. One that is missing from the later map
  // gets no row, so both maps should cover the same types if losses are to show.
  for (auto& [type, value] : after) {
    const float* earlier = before.Find(type);
    const float delta = value - (earlier ? *earlier : 0);
    // Changes that round to nothing are dropped here, so delta is never 0 when UP or DOWN is
    // chosen. From 20 to 25 gives "+5%" and UP.
    if (std::string text = FormatWeaponStatDelta(type, delta, *_localizationService); !text.empty())
      rows.push_back({std::string(_iconService->GetPlayerWeaponStatsIcon(type)),
                      _balanceService->GetBuffName(type), text,
                      delta > 0 ? StatStatusType::UP : StatStatusType::DOWN});
  }
  if (!rows.empty()) _infoTooltipService->ShowInfoTooltipAbove(rows, above);
}

}  // namespace Game::inline Pages
