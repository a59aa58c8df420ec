/*
 * Builds the window with a passenger's details, together with the ability cards and the stat table
 * that it shows. Build only lays out the parts and keeps references to them; texts, pictures and
 * visibility that depend on the passenger are set later through these. The stat factory turns each
 * stat into a row of name, icon and two formatted values, and it measures gains with the same
 * number patterns, so that they agree with what is read. The upgrade button, the note for the
 * highest level and the train level lock share one place, so whoever fills the window has to show
 * one of them at a time.
 */
#include "Features/Passengers/Collection/PassengerInfoPopUp.hpp"

#include "Engine/Data/ParseNumber.hpp"
#include "Scripts/GeneralServices/Localization/LocalizationKeyExtensions.hpp"

namespace Game::inline Passengers {
namespace {

// Seconds may show one decimal, as in 5.5, while other values are shown as whole numbers. GainOf
// depends on the same choice.
std::string_view PatternOf(const PassengerUpgradeStatViewData& stat) {
  return stat.ValueFormat == PassengerUpgradeStatValueFormat::Seconds ? "0.#" : "0";
}

}  // namespace

// ---- PassengerAbilityUnlockItemView

PassengerAbilityUnlockItemView& PassengerAbilityUnlockItemView::Add(UIParent parent) {
  UIPicture& back = AddCardFrame(parent, Rarity::Common).Size({196, 208}).Name("ability card");
  auto& item = MakeButton<PassengerAbilityUnlockItemView>(back);
  item._back = back;
  item._art = AddCardArt(back, Rarity::Common).Size({160, 166}).Top(20);
  item._icon = AddPicture(back, "icons/ability-thor").Size({122, 122}).CenterY(6);
  item._pips = AddPips(back, Rarity::Common).Bottom(-16);
  item._lockObject = AddPicture(back, "icons/lock").Size({72, 72}).Right(-10).Top(-10).Object();
  // Only the frame, the art and the icon turn grey. The pips and the lock keep their colours.
  item._grayscale = back.Object().Add<GrayscaleImage>(std::vector{&back, item._art.Get(), item._icon.Get()});
  return item;
}

void PassengerAbilityUnlockItemView::SetView(const RarityColorConfig& colors, std::string_view icon,
                                             bool isUnlocked) {
  _back->Show(colors.rarityBack);
  _art->Show(colors.wideBack);
  _pips->Show(colors.topRarityIcon);
  _icon->Show(icon);
  SetUnlocked(isUnlocked);
}

// Leaves the pictures alone, so a card that is already dressed can be opened in place.
void PassengerAbilityUnlockItemView::SetUnlocked(bool isUnlocked) {
  _lockObject->SetActive(!isUnlocked);
  _grayscale->SetAmount(isUnlocked ? 0 : 1);
}

// ---- PassengerUpgradeStatViewFactory

void PassengerUpgradeStatViewFactory::Refresh(SceneObject& root, const std::vector<Stat>& stats,
                                              bool animateChanges) {
  while (root.ChildCount() < stats.size()) AddStatRow(root);
  // Rows are added but not removed, so a shorter list leaves some over: with 4 rows and 2 stats,
  // rows 2 and 3 are switched off.
  for (size_t i = 0; i < root.ChildCount(); ++i) {
    root.Child(i).SetActive(i < stats.size());
    if (i >= stats.size()) continue;
    const Stat& stat = stats[i];
    root.Child(i).Get<StatRowView>().SetData(NameOf(stat), Format(stat, stat.CurrentValue),
                                             Format(stat, stat.NextValue), IconOf(stat), animateChanges);
  }
}

// An empty list hides the rows but leaves their old values in them. The first Refresh for another
// passenger should therefore not animate, or it would compare with these.
void PassengerUpgradeStatViewFactory::Clear(SceneObject& root) { Refresh(root, {}, false); }

std::string PassengerUpgradeStatViewFactory::NameOf(const Stat& stat) const {
  return _localizationService->Localize(ToLocalizationKey(stat.StatType), stat.Label);
}

std::string_view PassengerUpgradeStatViewFactory::IconOf(const Stat& stat) const {
  constexpr std::string_view statIcons[] = {"icons/attack", "icons/clock", "icons/stat-revive",
                                            "icons/heart"};
  // The enum's value is the index, so the icons must stay in the order of the stat types, and a
  // new type needs an icon here.
  return statIcons[size_t(stat.StatType)];
}

std::string PassengerUpgradeStatViewFactory::Format(const Stat& stat, float value) const {
  if (stat.ValueFormat == PassengerUpgradeStatValueFormat::Seconds)
    return _localizationService->Number(value, PatternOf(stat)) +
           _localizationService->Localize(Localization::Time::SECONDS, "s");
  // Percent values are on a scale of 100 already: 30 becomes 30%, and nothing is multiplied.
  return FormatNumber(value, PatternOf(stat)) +
         (stat.ValueFormat == PassengerUpgradeStatValueFormat::Percent ? "%" : "");
}

// Compares the numbers as shown, not as stored. A change from 10.2 to 10.4 reads as 10 both times
// and gives 0, while 10.4 to 11.2 reads as 10 and 11 and gives 1.
float PassengerUpgradeStatViewFactory::GainOf(const Stat& stat) const {
  auto read = [&stat](float value) {
    // Format would add a unit, which isn't part of the number, so the plain pattern is used here.
    // If the text can't be parsed, the raw value counts.
    return ParseNumber<float>(FormatNumber(value, PatternOf(stat))).value_or(value);
  };
  return read(stat.NextValue) - read(stat.CurrentValue);
}

// ---- PassengerInfoPopUp

void PassengerInfoPopUp::Build() {
  UIRect& panel = AddWindow(*this, "");
  // The header shows the passenger's name, so the window's own title bar is switched off.
  TitleOf(panel).Rect().Parent()->Inactive();
  BuildHeader(panel);
  // The header was added after the close button and would cover it. This has to follow
  // BuildHeader.
  CloseButtons.front()->Object().MoveLast();

  UIPicture& skill = AddPicture(panel, "panel-board").FillX().Height(216);
  AddGlow(skill, Paint::Brass.WithAlpha(0.45f)).Size({208, 208}).Left(12);
  abilityIcon = AddPicture(skill, "icons/ability-thor").Size({152, 152}).Left(40);
  skillDescriptionText = AddText(skill, Style::Running.Sized(38).Left(), "").FillX(232, 40).FillY(24, 24);

  UIRect& skills = AddColumn(panel, {.spacing = 12, .padding = {0, 0, 0, 24}}).FillX();
  // Holds the heading and the row of cards, so both vanish together for a passenger without
  // ability values.
  abilityUnlocksGroup = skills.Object();
  AddStatsHeading(skills, Text(Localization::Passengers::OWNED_SKILLS), "", "");
  abilityUnlocksRoot = AddRow(skills, {.spacing = 29}).Object();

  UIRect& stats = AddColumn(panel, {.spacing = 12}).FillX();
  AddStatsHeading(stats, Text(Localization::Common::SPECS), Text(Localization::Common::CURRENT),
                  Text(Localization::Common::NEXT));
  // The rows get a column of their own below the heading, because the stat factory takes each
  // child of its root for a row.
  statsRoot = AddColumn(stats, {.spacing = 16}).FillX().Object();
  BuildUpgrade(panel);

  // A child of the popup and not of the row of cards: the row's layout doesn't place it, and it
  // stays when the row's children are destroyed.
  abilityUnlockFlyingItem = PassengerAbilityUnlockItemView::Add(*this);
  abilityUnlockFlyingItem->Inactive();
  abilityUnlockBubble =
      PassengerLockedInfoBubble::Add(*this, Text(Localization::Passengers::UPGRADE_CARD), true);
  abilityUnlockBubble->KeepsBelow = skill.Rect();
}

// It reaches into the panel's padding, up to the frame.
void PassengerInfoPopUp::BuildHeader(UIRect& panel) {
  // The texts begin at 514, about twice the 256 at which the figure stands, so the figure has the
  // left half to itself.
  constexpr float TextLeft = 514, TextRight = 36;
  UIRect& room = AddBox(panel, "header").FillX().Height(442);
  headerBack = AddPicture(room, "header-common").Size({940, 520}).Top(-94);
  // A box without size is just a point for the figure to stand on.
  UIRect& ground = AddBox(*headerBack, "ground").Size({0, 0}).Left(256).Bottom(30);
  _figure = AddStage(ground, "stage").AddChild("figure").Add<SpriteRenderer>();
  titleText = AddText(*headerBack, Style::Name.Sized(96).Left().Outlined(7, 5), "")
                  .FillX(TextLeft, 64)
                  .Top(64)
                  .Height(124);
  UIRect& rarity =
      AddRow(*headerBack, {.spacing = 14, .align = {0, 0.5f}}).FillX(TextLeft, TextRight).Top(198).Height(48);
  rarityBadge = AddPips(rarity, Rarity::Common);
  rarityText = AddText(rarity, Style::Amount, "");
  lvlText = AddText(*headerBack, Style::Name.Sized(52).Left().Outlined(), "")
                .FillX(TextLeft, TextRight)
                .Top(280)
                .Height(66);
  // The icon sticks out 38 beyond the bar's left end. With the inset of 28 the bar starts at 542
  // and the icon at 504, close to the texts' edge at 514.
  cardsProgress = AddCardsBar(*headerBack, 60).FillX(TextLeft + 28, TextRight + 10).Top(368);
  AddPicture(*cardsProgress, "icons/passenger-cards").Size({88, 88}).Left(-38);
}

// With the feet on the ground, and all that he holds in the middle of his half.
void PassengerInfoPopUp::ShowFigure(std::string_view drawing) {
  constexpr float Scale = 2.3f;
  // The picture comes first, since the position below is worked out from its drawn area.
  _figure->SetPicture(drawing);
  _figure->Object().SetLocalScale(Scale);
  // The drawn centre is in pixels of the unscaled picture. If it lies 20 to the right, the figure
  // moves 46 pixels to the left, which is then turned into world units. Height isn't corrected, so
  // the feet stay on the ground.
  _figure->Object().SetLocalPosition(
      Vec2{-_figure->Picture()->drawn.Center().x * Scale / ScreenFit::PixelsPerUnit, 0});
}

void PassengerInfoPopUp::BuildUpgrade(UIRect& panel) {
  UIRect& room = AddBox(panel, "upgrade").FillX().Height(216);
  constexpr float NoteHeight = 260;  // with two rows, and what it rises
  // This point lies 260 below the panel's lower edge, which leaves that much height for notes
  // shown above it.
  tooltipRoot = AddBox(panel, "notes").Size({0, 0}).Bottom(-NoteHeight);
  // Keeps the panel's column from placing the point or giving it room.
  tooltipRoot->SetWish({.ignored = true});
  upgradeButton =
      AddInactiveLook(AddButton(room, ButtonKind::Primary, Text(Localization::Common::UPGRADE), 62)
                          .Size({640, 200})
                          .Bottom());
  SceneObject& content = upgradeButton->Object().Get<Button>().Content();
  // Raised by 32 to leave room for the price below it. Without a price the controller moves it
  // back to the middle.
  upgradeText = TextOn(*upgradeButton).Height(80).CenterY(32);
  UIRect& price =
      AddIconText(content, "icons/coin", Style::Amount.Sized(50).In(Paint::White).Outlined(4, 2), "", 68)
          .CenterY(-38);
  upgradePriceBack = price.Object();
  // Inactive objects are searched too, so the text is found whether or not the popup is visible
  // yet.
  upgradePriceText = price.Object().FindBelow<UIText>(Search::WithInactive);
  upgradeIndicator = AddPicture(*upgradeButton, "icons/upgrade").Size({96, 96}).Right(-30).Top(-36).Object();

  UIPicture& last = AddPicture(room, "panel-well").FillX().Height(112);
  maxLevelGroup = last.Object();
  AddText(last, Style::Amount.In(Paint::Brass), Text(Localization::Common::MAX_LEVEL_REACHED))
      .FillX(40, 40)
      .FillY();

  UIPicture& lock = AddPicture(room, "panel-well").FillX().Height(160);
  towerLevelLockGroup = lock.Object();
  AddPicture(lock, "icons/tab-train").Size({112, 112}).Left(24);
  // The right margin of 268 clears the button, which takes 232 and stands 20 from the edge, and
  // leaves a gap of 16.
  AddText(lock, Style::Label.Sized(36).Left(), Text(Localization::Passengers::REACH_TRAIN_LEVEL))
      .FillX(156, 268)
      .Top(22)
      .Height(52);
  UIRect& level =
      AddIconText(lock, "icons/lock", Style::Amount.Sized(50).In(Paint::Brass), "", 52).Left(154).Top(78);
  requiredTowerLevelText = level.Object().FindBelow<UIText>(Search::WithInactive);
  goToTowerUpgradeButton =
      AddButton(lock, ButtonKind::Primary, Text(Localization::Passengers::GO)).Size({232, 128}).Right(20);
}

}  // namespace Game::inline Passengers
