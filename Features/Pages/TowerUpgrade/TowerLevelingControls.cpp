/*
 * Builds and updates the small controls of the train's page: stat cards, the amount selector and
 * the design button, along with their picture tables. Each Add creates the control and keeps
 * references to the parts that change later, so SetOffer, SetLabel and SetData only rewrite texts,
 * pictures and colours. The selector sends taps and its own automatic changes through
 * OnTabClicked, so listeners hear of both in the same way.
 */
#include "Features/Pages/TowerUpgrade/TowerLevelingControls.hpp"

#include "Engine/Graphics/Pictures.hpp"
#include "Features/Global/UI/SharedControls/CollectionControls.hpp"
#include "Scripts/Extensions/CollectionExtensions.hpp"
#include "Scripts/GeneralServices/Localization/Localization.hpp"
#include "Scripts/Modules/ViewSystem/Kit/Light.hpp"
#include "Scripts/Modules/ViewSystem/Kit/Pieces.hpp"

namespace Game::inline Pages {
namespace {

constexpr TextRole CardLevel = Style::Caption, CardValue = Style::Amount.Sized(58).Outlined(),
                   CardPrice = Style::Amount.Sized(50).Outlined(4, 2);

// Every milestone type except None has a row here. Rows show their value as a percentage unless
// they name another format, as PlayerDEF does.
constexpr TowerLevelingIconConfig TowerCardIcons[] = {
    {BlockLevelingMilestoneType::HP, Localization::Stats::HP, "icons/heart"},
    {BlockLevelingMilestoneType::DMG, Localization::Stats::DMG, "icons/attack"},
    {BlockLevelingMilestoneType::DEF, Localization::Stats::DEF, "icons/defence"},
    {BlockLevelingMilestoneType::PlayerDEF, Localization::Stats::DEF, "icons/defence", ValueShowFormat::None},
    {BlockLevelingMilestoneType::CritChance, Localization::Weapon::CRIT_CHANCE, "icons/stat-crit-chance"},
    {BlockLevelingMilestoneType::CritValue, Localization::Weapon::CRIT_ATTACK, "icons/stat-crit-damage"},
    {BlockLevelingMilestoneType::BlockChance, Localization::Stats::DEF, "icons/stat-dodge"},
    {BlockLevelingMilestoneType::AbilityDMG, Localization::Stats::DAMAGE, "icons/buff-reactor-dmg-ability"},
};

}  // namespace

// The page indexes its cards by size_t(stat), and the controller reads this table the same way, so
// a row's position must equal its enum value.
const std::array<TowerStatLook, 3> TowerStatLooks = {{
    {TowerStatType::Attack, "icons/attack", Localization::Stats::ATK},
    {TowerStatType::Defense, "icons/defence", Localization::Stats::DEF},
    {TowerStatType::Health, "icons/heart", Localization::Stats::HP},
}};

// Ranks count from 1 and the list from 0, hence rank - 1. "Driver-2" is cut at position 6 and
// becomes "driver"; a title without a hyphen keeps its whole length, because npos loses to size().
// A name without a picture falls back to the stoker's badge.
std::string TowerRankBadge(const TowerLevelingConfig& config, int rank) {
  std::string name = SafeGet(config.ranks, rank - 1);
  name.resize(std::min(name.find('-'), name.size()));
  // The cast matters: tolower is undefined for negative values, which a plain char can have.
  for (char& letter : name) letter = char(std::tolower(uint8_t(letter)));
  return Pictures::Has("icons/train-rank-" + name) ? "train-rank-" + name : "train-rank-stoker";
}

// ---- a card

TowerCardView& TowerCardView::Add(UIParent parent, const TowerStatLook& look) {
  auto& card = MakeButton<TowerCardView>(AddPicture(parent, "upgrade-card-normal").Size({312, 472}));
  card.Name("upgrade " + EnumName(look.stat));
  // Takes the middle of the line, not its top: 54 gives a top of 32 less, 22, for the height of
  // 64.
  auto addLine = [&card](const TextStyle& style, std::string_view text, float middle) -> UIText& {
    return AddText(card, style, text).FillX(24, 24).Height(64).Top(middle - 32);
  };
  addLine(Style::Amount.Sized(46), card._localizationService->Localize(look.nameKey), 54);
  AddGlow(card, Paint::White.WithAlpha(0.3f)).Size({260, 220}).Top(50);
  AddPicture(card, look.icon).Size({144, 144}).Top(84);
  // Taller than the other lines for its larger type, yet still centred on 260, as 222 + 76 / 2
  // shows.
  card._value = addLine(CardValue, "", 260).Height(76).Top(222);
  card._level = addLine(CardLevel, "", 316);
  UIRect& price = AddIconText(card, "icons/coin", CardPrice, "", 64).FillX(20, 20).Height(72).Bottom(36);
  // Relies on AddIconText placing the icon before the text. They are kept apart so that SetOffer
  // can hide the coin and leave the text.
  card._coin = price.Object().Child(0);
  card._price = price.Object().Child(1).Get<UIText>();
  return card;
}

void TowerCardView::SetOffer(const Offer& offer) {
  auto& texts = *_localizationService;
  // A maxed stat is never dear, whatever the balance, so the card shows its final state and not a
  // shortage.
  const bool isDear = !offer.isAffordable && !offer.isMaxed;
  Object().Get<UIPicture>().Show(offer.isMaxed ? "upgrade-card-max"
                                 : isDear      ? "upgrade-card-dear"
                                               : "upgrade-card-normal");

  const std::string max = texts.Localize(Localization::Common::MAX);
  _level->SetText(
      offer.isMaxed ? max : FillText(texts.Localize(Localization::Common::LEVEL_FORMAT), offer.upgrades));
  _level->SetStyle(CardLevel.In(offer.isMaxed ? Paint::Brass : Paint::White));
  _value->SetText(FillText("+{0:0}%", offer.percent));
  _value->SetStyle(CardValue.In(offer.isMaxed ? Paint::White : Paint::Green));
  _coin->SetActive(!offer.isMaxed);
  _price->SetText(offer.isMaxed ? max : std::to_string(offer.price));
  _price->SetStyle(offer.isMaxed ? Style::Title.Sized(54).In(Paint::Brass)
                                 : CardPrice.In(isDear ? NotEnoughColor : Paint::White));
}

// ---- the amount

UpgradeAmountSelector& UpgradeAmountSelector::Add(UIParent parent) {
  // The "x1" labels only fill the segments until the controller's Show sets the real ones from the
  // config.
  auto& selector = AddTabSwitcher<UpgradeAmountSelector>(
      parent, std::vector<std::string>(SegmentCount, "x1"),
      {.size = {656, 96},
       .spacing = 4,
       .resting = "",
       .selector = "panel-tile-selected",
       .selectorRise = 0,
       .restingText = Style::Amount.Sized(46).In(Color::Hex(0x8C9BBC)),
       .selectedText = Style::Amount.Sized(46).In(Paint::White).Outlined(4, 0)});
  // Moved to the front of the child list so that the well lies behind the tabs.
  AddPicture(selector, "panel-well").Size({672, 104}).Object().MoveFirst();
  selector.OnTabClicked.Always([&selector](int index) {
    // The tab is set before the event goes out, because the listener reads SelectedIndex() to work
    // out the new offers.
    selector.SetTab(index, false);
    selector.OnAmountSelected(index);
  });
  return selector;
}

// The labels come from config rows, whose button number may not match a segment; such a row is
// skipped.
void UpgradeAmountSelector::SetLabel(int index, std::string_view text) {
  if (index >= 0 && index < SegmentCount) TextOn(TabButton(index)).SetText(text);
}

void UpgradeAmountSelector::SelectHighestAvailableAmount(const std::function<bool(int)>& isAvailable) {
  // The first segment is accepted without asking. From segment 2, with neither 2 nor 1 available,
  // the loop stops at 0.
  int index = SelectedIndex();
  while (index > DefaultSegmentIndex && !isAvailable(index)) --index;
  // Raises the click event instead of setting the tab directly, so the handler from Add also
  // reports the new amount. An unchanged index raises nothing.
  if (index != SelectedIndex()) OnTabClicked(index);
}

// ---- the rest

DesignItemUI& DesignItemUI::Add(UIParent parent) {
  auto& item = MakeButton<DesignItemUI>(AddPicture(parent, "panel-tile").Size({144, 144}));
  item._preview = AddPicture(item, "icons/blueprint").Size({96, 96});
  item._countText =
      AddText(item, Style::Amount.Sized(36).Outlined().Right(), "").FillX(12, 16).Height(48).Bottom(4);
  return item;
}

void DesignItemUI::SetData(std::string_view icon, int count, bool interactable) {
  _preview->Show(icon).Tint.a = interactable ? 1 : 0.5f;
  _countText->SetText(std::to_string(count));
  SetActiveState(interactable);
}

const TowerLevelingIconConfig& TowerLevelingIconConfig::GetConfig(BlockLevelingMilestoneType type) {
  auto row = std::ranges::find(TowerCardIcons, type, &TowerLevelingIconConfig::MilestoneType);
  // None ends up here, as does a type added to the enum without a row. The returned reference
  // otherwise points into the constant table and stays valid.
  if (row == std::end(TowerCardIcons))
    throw std::out_of_range("no icon for the milestone type " + EnumName(type));
  return *row;
}

}  // namespace Game::inline Pages
