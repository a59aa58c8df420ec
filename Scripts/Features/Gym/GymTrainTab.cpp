/*
 * Lets the user put wagons, guns and passengers on the train, set or damage its health, and reset
 * it. Created builds four sections, of which ShowSection shows one and notes it in the shared
 * preferences. A tap calls the gym service, and the toast tells the outcome or the reason for a
 * refusal. Tap handlers redraw no counts themselves: the service's OnTrainChanged runs
 * RefreshTrain for the header and the cells, while Refresh reads the health again and again.
 */
#include "Scripts/Features/Gym/GymTrainTab.hpp"

#include "Engine/Data/Enum.hpp"
#include "Features/Passengers/PassengerConfigData.hpp"
#include "Scripts/Extensions/StringExtensions.hpp"
#include "Scripts/Modules/ViewSystem/Kit/Pieces.hpp"

namespace Game::inline Gym {
namespace {

// Stands among the rarities as the id of a chip, so it must differ from each of them.
constexpr const char* PremiumFilter = "premium";
// Compared with EnumName of a wagon's rarity, so the spelling must match the enumerators, capitals
// included.
constexpr const char* WagonRarities[] = {"Common", "Rare", "Epic", "Legendary"};
constexpr int HpPresets[] = {10, 25, 50, 75, 100};  // percent
constexpr float DamagePresets[] = {1000, 10'000, 50'000, 100'000};

std::string WagonName(BlockType type) {
  constexpr std::string_view BlockPrefix = "Block_";
  std::string name = EnumName(type);
  // Only a leading prefix goes, and then underscores become blanks: Block_A_B reads as A B.
  if (name.starts_with(BlockPrefix)) name.erase(0, BlockPrefix.size());
  std::ranges::replace(name, '_', ' ');
  return name;
}

}  // namespace

void GymTrainTab::Created() {
  BuildHeader(GymUi::Box(Object(), {"gym-pad"}));
  // The place in this array is the value of GymTrainSection, and also the place of the caption in
  // the segmented control. All three orders must agree, or a tap opens the wrong section.
  for (Ref<GymElement>& root : _sectionRoots) root = GymUi::Box(Object(), {"gym-section"});
  // Gets the bare section and not a scrolling list as the others do, because its filter chips have
  // to stay in place above the list.
  BuildWagons(*_sectionRoots[0]);
  BuildGuns(GymUi::VerticalList(*_sectionRoots[1]).Content());
  BuildPassengers(GymUi::VerticalList(*_sectionRoots[2]).Content());
  BuildHealth(GymUi::VerticalList(*_sectionRoots[3]).Content());
  BuildResets();
  ShowSection(_prefs.TrainSection);
  RefreshTrain();
  // Connected last, when all that RefreshTrain writes to exists. The direct call before it is
  // needed because the signal tells only of later changes.
  _trainChanged = _gym->OnTrainChanged.Connect(this, &GymTrainTab::RefreshTrain);
}

void GymTrainTab::BuildHeader(UIParent pad) {
  GymElement& pills = GymUi::Box(pad, {"gym-row"});
  // Returns the value's text and not the pill, as only the value changes later. Two pills share
  // the caption "free" and are told apart by their coloured marks.
  auto addPill = [&](std::string_view slotClass, std::string_view caption) -> GymElement& {
    GymElement& pill = GymUi::Box(pills, {"gym-pill"});
    if (!slotClass.empty()) GymUi::SlotMark(pill, slotClass);
    GymUi::Text(pill, caption, {"gym-caption"});
    return GymUi::Text(pill, "", {"gym-pill__value"});
  };
  _wagonsValue = addPill("", "Wagons");
  _slotsValue = addPill("gym-slot--gun", "free");
  _seatsValue = addPill("gym-slot--seat", "free");
  _sections = GymSegmented::Add(pad, {"Wagons", "Guns", "Passengers", "HP"}, int(_prefs.TrainSection),
                                [this](int index) { ShowSection(GymTrainSection(index)); });
}

void GymTrainTab::BuildResets() {
  GymElement& actions = GymUi::Box(Object(), {"gym-actions"});
  auto add = [&](const char* label, void (GymService::*reset)(), const char* text, const char* sub) {
    // The texts are captured as bare pointers, which works because each call below passes string
    // literals. A temporary string would be gone by the time of the tap.
    auto confirm = [=, this] { (_gym.Get().*reset)(), _toast.Ok(text, sub); };
    GymConfirmButton::Add(actions, label, "Sure? Tap again", confirm,
                          {"gym-btn", "gym-btn--danger", "gym-grow"});
  };
  add("Reset buffs", &GymService::ResetBuffs, "Buffs reset", "Train rebuilt with the same loadout");
  add("Unseat all", &GymService::ResetPassengers, "Passengers unseated", "");
  add("Reset train", &GymService::ResetTrainFull, "Train reset", "One starter wagon, no buffs");
}

void GymTrainTab::ShowSection(GymTrainSection section) {
  _prefs.TrainSection = section;
  // The toast of ReportNoRoom leads here too, without a tap on the segmented control, so the
  // control has to be set as well.
  _sections->Select(int(section), false);
  for (size_t i = 0; i < _sectionRoots.size(); ++i) _sectionRoots[i]->SetVisible(i == size_t(section));
}

// ---- wagons

void GymTrainTab::BuildWagons(UIParent section) {
  // The chips are created before the list to stand above it, but filled only after the rows are
  // built, since their counts are taken from the rows.
  _wagonChips =
      GymChips::Add(section, [this](const std::string& id) { _prefs.WagonFilter = id, ApplyWagonFilter(); });
  UIRect& list = GymUi::VerticalList(section).Content();
  for (const BlockCachedConfig& config : _gym->GetWagonConfigs()) AddWagonRow(list, config, false);
  for (const BlockCachedConfig& config : _gym->GetPremiumWagonConfigs()) AddWagonRow(list, config, true);
  _wagonChips->AddChip(GymChips::All, "All", _wagonRows.size());
  // Premium rows are counted under their rarity too, just as ApplyWagonFilter shows them there.
  // The counts of the chips may therefore add up to more than the number under All.
  for (const char* rarity : WagonRarities)
    _wagonChips->AddChip(rarity, rarity, size_t(std::ranges::count(_wagonRows, rarity, &WagonRow::rarity)));
  _wagonChips->AddChip(PremiumFilter, "Premium", _gym->GetPremiumWagonConfigs().size());
  _wagonChips->Select(_prefs.WagonFilter, false);
  ApplyWagonFilter();
}

void GymTrainTab::AddWagonRow(UIParent list, const BlockCachedConfig& config, bool isPremium) {
  const BlockDataConfig& block = config.BlockDataConfig;
  const std::string name = WagonName(block.BlockType), rarity = EnumName(block.RarityType);
  // Keeps a reference to the config, so the config must live as long as the row. The name and the
  // rarity are copies, because the locals end with this call.
  auto add = [this, &config, name, rarity] {
    if (GymRefusal refusal = _gym->TryAddWagon(config))
      return _toast.Error(*refusal, "Reset the train or unseat someone");
    _toast.Ok("Wagon " + name, fmt::format("#{} · {}", config.BlockDataConfig.ID, rarity));
  };
  GymElement& row = GymUi::Btn(list, "", add, {"gym-item"});
  GymElement& slots = GymUi::Box(row, {"gym-slots"});
  // One mark for each slot; whatever is not a weapon slot is shown as a seat.
  for (BlockSlotType slot : block.SlotType)
    GymUi::SlotMark(slots, slot == BlockSlotType::Weapon ? "gym-slot--gun" : "gym-slot--seat");
  GymUi::Texts(row, name,
               fmt::format("#{} · HP {} · DEF {}{}", block.ID, GymUi::Number(block.Health),
                           GymUi::OneDecimalAtMost(block.Def), isPremium ? " · premium" : ""));
  GymUi::Text(row, rarity, {"gym-tag"});
  GymUi::Icon(row, GymIconKind::Plus, 18);
  _wagonRows.push_back({row, rarity, isPremium});
}

void GymTrainTab::ApplyWagonFilter() {
  const std::string& filter = _wagonChips->Selected();
  // Rows are hidden and never removed. An Epic premium wagon is seen under All, Epic and Premium.
  for (const WagonRow& row : _wagonRows)
    row.button->SetVisible(filter == GymChips::All ||
                           (filter == PremiumFilter ? row.isPremium : filter == row.rarity));
}

// ---- guns and passengers

void GymTrainTab::AddCell(UIParent grid, std::string_view title, std::function<void()> onClick,
                          std::function<std::string()> describe) {
  GymElement& cell = GymUi::Btn(grid, "", std::move(onClick), {"gym-cell"});
  GymUi::Text(cell, title, {"gym-cell__title"});
  // The info starts empty and is first filled by the RefreshTrain at the end of Created, which
  // asks `describe` again at each change of the train.
  _cells.push_back({cell, GymUi::Text(cell, "", {"gym-cell__info"}), std::move(describe)});
}

void GymTrainTab::ReportNoRoom(const std::string& refusal, std::string_view advice) {
  // Once the train has fallen, another wagon would not help, so the refusal is shown without
  // advice or a button.
  if (_gym->RefuseIfFallen()) return _toast.Error(refusal);
  _toast.Error(refusal, advice, "+ Wagon", [this] { ShowSection(GymTrainSection::Wagons); });
}

void GymTrainTab::BuildGuns(UIParent list) {
  GymElement& row = GymUi::Box(list, {"gym-row"});
  GymUi::Text(row, "Evolution", {"gym-caption"});
  std::vector<std::string> evolutions;
  // Starts at 0 and includes the maximum, so the index of a segment is the evolution itself. A
  // maximum of 3 would give four segments.
  for (int i = 0; i <= GymService::MaxWeaponEvo; ++i) evolutions.push_back(fmt::format("Evo {}", i));
  GymSegmented::Add(row, evolutions, Evo(), [this](int index) { _prefs.Evo = index; });

  GymElement& grid = GymUi::Box(list, {"gym-grid--4"});
  for (BlockWeaponType type : _gym->GetAllWeaponTypes()) {
    // Evo() is read at the tap and not when the cell is built, so one set of cells serves
    // whichever evolution is selected by then.
    auto install = [this, type] {
      if (GymRefusal refusal = _gym->TryAddWeapon(type, Evo()))
        return ReportNoRoom(*refusal, "Each wagon adds slots");
      _toast.Ok(EnumName(type) + " installed", fmt::format("Evolution {}", Evo()));
    };
    AddCell(grid, EnumName(type), install, [this, type] {
      const int count = _gym->GetInstalledWeaponCount(type);
      return count > 0 ? fmt::format("×{} · evo {}", count, _gym->GetWeaponEvo(type)) : "";
    });
  }
  GymUi::Text(list, "Tap a gun to install it into a free slot with the selected evolution.", {"gym-note"});
}

void GymTrainTab::BuildPassengers(UIParent list) {
  auto addGroup = [&](std::string_view title, const GymService::Passengers& configs, bool namedByType) {
    // Leaves before the title is added, so an empty group shows no heading.
    if (configs.empty()) return;
    GymUi::Text(list, title, {"gym-group"});
    GymElement& grid = GymUi::Box(list, {"gym-grid--3"});
    for (const IPassengerHolder::Entry& config : configs) {
      // Common passengers are named by their type, split into words. The others take the last part
      // of their id, or the whole id if it has no slash.
      const std::string name = namedByType ? SplitCamelCase(EnumName(config->ConfigData->passengerType))
                                           : config->Id.substr(config->Id.rfind('/') + 1);
      auto seat = [this, config, name] {
        if (GymRefusal refusal = _gym->TryAddPassenger(config))
          return ReportNoRoom(*refusal, "Seats come with wagons");
        _toast.Ok(name + " boarded");
      };
      AddCell(grid, name, seat, [this, config]() -> std::string {
        const int count = _gym->GetSeatedCount(*config);
        // None gives an empty text, which RefreshTrain takes as "not on the train"; one gives "on
        // board", and three give "on board ×3".
        return count > 1 ? fmt::format("on board ×{}", count) : count == 1 ? "on board" : "";
      });
    }
  };
  addGroup("Common", _gym->GetCommonPassengerConfigs(), true);
  addGroup("Special", _gym->GetSpecialPassengerConfigs(), false);
  addGroup("Social shooters", _gym->GetSocialPassengerConfigs(), false);
}

void GymTrainTab::RefreshTrain() {
  _wagonsValue->SetText(fmt::format("{}/{}", _gym->WagonsCount(), _gym->MaxWagons()));
  _slotsValue->SetText(std::to_string(_gym->FreeWeaponSlots()));
  _seatsValue->SetText(std::to_string(_gym->FreePassengerSeats()));
  for (const Cell& cell : _cells) {
    const std::string info = cell.describe();
    cell.info->SetText(info);
    // The empty text also decides the highlight, so a `describe` that returned "×0" would leave
    // the cell lit.
    cell.info->SetVisible(!info.empty());
    cell.button->SetClass(GymUi::On, !info.empty());
  }
}

// ---- health

void GymTrainTab::BuildHealth(UIParent list) {
  _hpFill = AddBar(list, BarKind::Health, 64);
  _hpText = GymUi::Text(*_hpFill, "", {"gym-hp__text"});
  GymUi::Btn(list, "Full heal", [this] { _toast.Report(_gym->HealTowerFull(), "Train healed", "HP 100%"); },
             {"gym-btn", "gym-btn--block"});

  GymUi::Text(list, "Set HP", {"gym-caption--block"});
  GymElement& percents = GymUi::Box(list, {"gym-seg"});
  for (int percent : HpPresets) {
    auto set = [this, percent] {
      _toast.Report(_gym->SetTowerHpPercent(float(percent)), fmt::format("Train HP {}%", percent));
    };
    GymUi::Btn(percents, fmt::format("{}%", percent), set, {"gym-seg__item"});
  }

  GymUi::Text(list, "Damage the train", {"gym-caption--block"});
  GymElement& blows = GymUi::Box(list, {"gym-seg"});
  for (float damage : DamagePresets) {
    auto hit = [this, damage] {
      // Asked before the blow, so that the toast can name the cause and where to turn it off.
      if (_gym->GodMode())
        return _toast.Error("God mode is on", "Damage is blocked — turn it off in the top bar");
      _toast.Report(_gym->DamageTower(damage), "Train took " + GymUi::Number(damage) + " damage");
    };
    // The button has the short form and the toast the full one: 10,000 reads -10K here and 10,000
    // there.
    GymUi::Btn(blows, "-" + GymUi::Short(damage), hit, {"gym-seg__item"});
  }
  GymUi::Text(list, "God mode lives in the top bar — while it's on, damage is blocked.", {"gym-note"});
}

void GymTrainTab::Refresh() {
  const auto [health, full] = _gym->GetTowerHp();
  // With a full health of zero the bar is shown empty, and the division by zero is avoided.
  _hpFill->SetValue(full > 0 ? health / full : 0);
  _hpText->SetText("HP " + GymUi::Number(health) + " / " + GymUi::Number(full));
}

}  // namespace Game::inline Gym
