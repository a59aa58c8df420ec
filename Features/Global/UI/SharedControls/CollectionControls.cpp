/*
 * Builds and fills the controls for summoning cards and raising levels. The Add functions create
 * the objects once and keep references to the parts that change; Show, SetCards and SetData later
 * write into those references and build nothing. A view therefore has to come from its Add
 * function before it is given data. The stat rows and their heading take their columns from the
 * same constants, which is what keeps the captions above the values.
 */
#include "Features/Global/UI/SharedControls/CollectionControls.hpp"

#include "Engine/Tween/ObjectTweens.hpp"
#include "Features/Infrastructure/IIconService.hpp"
#include "Scripts/Modules/ViewSystem/Kit/Pieces.hpp"
#include "Scripts/Modules/ViewSystem/Kit/Style.hpp"

namespace Game::inline SharedControls {

namespace {

constexpr float SummonHeight = 184, FreeSummonWidth = 320;
// With a width of 176 the columns reach from 242 to 418 and from 10 to 186, measured from the
// right edge. The arrow, 44 wide, takes 192 to 236 and so fits between them.
constexpr float NowColumn = 330, ArrowColumn = 214, NextColumn = 98;  // their middles, from the right
constexpr float StatColumnWidth = 176;
constexpr Punch StatPunch{.by = {0.15f, 0.15f}, .seconds = 0.8f, .vibrato = 2, .elasticity = 1};

constexpr TextRole StatValue = Style::Amount.Sized(44);
constexpr TextRole SummonLetters = Style::Title.Sized(44).In(Paint::White).Outlined(4, 2);

SummonButtonView AddSummonButton(UIParent row) {
  BaseButton& button =
      AddInactiveLook(AddButton(row, ButtonKind::Primary, "", 42).FillX().Height(SummonHeight));
  UIText& label = TextOn(button).Height(56).CenterY(30);
  UIRect& price =
      AddIconText(button.Object().Get<Button>().Content(), "icons/gem", SummonLetters, "", 60).CenterY(-32);
  return {button, label, price.Object().FindBelow<UIText>(Search::WithInactive),
          price.Object().FindBelow<UIPicture>(Search::WithInactive), AddDot(button).Object()};
}

UIText& AddStatColumn(UIParent parent, const TextStyle& style, std::string_view text, float middle) {
  return AddText(parent, style, text).Width(StatColumnWidth).Right(middle - StatColumnWidth / 2).FillY();
}

// Writes a value and punches it if it replaces a different one. The first value of an empty text
// is not punched, since nothing has changed for the player yet.
void SetStatValue(UIText& text, Tween& punch, std::string_view value, bool animate) {
  // Has to be compared before SetText overwrites the old value.
  bool changes = !text.Text().empty() && text.Text() != value;
  text.SetText(value);
  if (!animate || !changes) return;
  // Brings a running punch to its end first, otherwise the new one would start from a text that is
  // still stretched.
  punch.Complete();
  punch = TweenPunchScale(text.Object(), StatPunch).Ease(Ease::OutExpo).Unscaled();
}

}  // namespace

// ---- summons

void SummonButtonView::Show(const Offer& offer) const {
  labelText->SetText(offer.label);
  priceText->SetText(std::to_string(offer.price));
  priceText->SetStyle(SummonLetters.In(offer.canPay ? Paint::White : NotEnoughColor));
  currencyIcon->Show(InGame<IIconService>()->GetCurrencyIconForReward(offer.currency));
  SetKind(*button, offer.currency == CurrencyType::Gem ? ButtonKind::Confirm : ButtonKind::Primary);
  button->SetActiveState(offer.isActive);
  notify->SetActive(offer.hasDot);
}

SummonButtons AddSummonButtons(UIParent parent) {
  // Beside the free button 984 - 320 - 2 * 24 = 616 are left for the two paid ones; without it 984
  // - 24 = 960.
  UIRect& row = AddRow(parent, {.spacing = 24}).Size({984, SummonHeight});
  auto& free = AddButton<RerollButton>(row, ButtonKind::Neutral, "");
  AddInactiveLook(free.Size({FreeSummonWidth, SummonHeight}));
  SceneObject& content = free.Object().Get<Button>().Content();
  UIRect& title = AddIconText(content, "icons/ad", SummonLetters, "", 60).FillX().CenterY(26);
  free.icon = title.Object().FindBelow<UIPicture>(Search::WithInactive);
  free.freeText = title.Object().FindBelow<UIText>(Search::WithInactive);
  free.leftTime =
      AddText(content, Style::Caption.Sized(34).In(Paint::White), "").FillX().Height(44).CenterY(-34);
  // Braces are evaluated from left to right, so x1 enters the row before x10.
  return {row, free, AddSummonButton(row), AddSummonButton(row)};
}

// Walks through the rows until the count is used up; the last row that begins at or before the
// index decides. Of 10 items the rows hold 3, 4 and 3. Index 4 is the second in the row that
// begins at 3, so x is 1 - 1.5 = -0.5 and y is -1.
Vec2 SummonPlace(size_t index, size_t count, Vec2 step) {
  Vec2 place;
  size_t rows = 0;
  for (size_t first = 0, length = 0; first < count; first += length, ++rows) {
    length = std::min<size_t>(rows % 2 ? 4 : 3, count - first);
    if (index >= first) place = {float(index - first) - float(length - 1) / 2, -float(rows)};
  }
  // Moves the rows up by half their extent, so that the middle of all is at 0. With three rows
  // that adds 1, which puts index 4 of 10 at (-0.5, 0) steps.
  return (place + Vec2{0, float(rows - 1) / 2}) * step;
}

// ---- cards

void CardsBar::SetCards(int held, int needed, bool canUpgrade) {
  bar->Filling()->Show(needed > 0 && held >= needed ? "bar-fill-health" : "bar-fill-experience");
  // A need below 1 means a full bar, and avoids a division by zero. Otherwise 30 of 40 cards give
  // 0.75.
  bar->SetValue(needed < 1 ? 1 : float(held) / float(needed));
  progressText->SetText(fmt::format("{}/{}", held, needed));
  upgradeArrow->SetActive(canUpgrade);
}

void CardsBar::SetMax(std::string_view text) {
  // Fills the bar and hides the arrow, but also writes "0/0", so the text has to be set
  // afterwards.
  SetCards(0, 0, false);
  progressText->SetText(text);
}

CardsBar& AddCardsBar(UIParent parent, float height) {
  Slider& bar = AddBar(parent, BarKind::Experience, height);
  auto& cards = bar.Object().Add<CardsBar>();
  cards.bar = bar;
  // The letters grow with the bar but don't get smaller than 30: a height of 48 would give 29.76.
  cards.progressText =
      AddText(bar, Style::Amount.Sized(std::max(30.0f, height * 0.62f)).In(Paint::White).Outlined(4, 0), "")
          .Fill();
  // Whatever the height, the inset of 16 - arrow / 2 puts the arrow's middle 16 inside the bar's
  // right edge, so that it juts out. At a height of 48 it is 76.8 wide and the inset is -22.4.
  float arrow = height * 1.6f;
  cards.upgradeArrow = AddPicture(bar, "icons/upgrade")
                           .Size({arrow, arrow})
                           .Right(16 - arrow / 2)
                           .CenterY(12)
                           .Inactive()
                           .Object();
  return cards;
}

// ---- stats

void StatRowView::SetData(std::string_view name, std::string_view value, std::string_view nextValue,
                          std::string_view icon, bool animate) {
  statIcon->Object().SetActive(!icon.empty());
  if (!icon.empty()) statIcon->Show(icon);
  statNameText->SetText(name);
  SetStatValue(*valueText, _valueTween, value, animate);
  SetStatValue(*nextValueText, _nextValueTween, nextValue, animate);
  nextValueText->SetStyle(nextValue == value ? StatValue : StatValue.In(Paint::Green));
}

// Ends both punches, so that a row that is hidden halfway doesn't come back with stretched values.
void StatRowView::Disabled() {
  _valueTween.Complete();
  _nextValueTween.Complete();
}

StatRowView& AddStatRow(UIParent parent) {
  UIPicture& well = AddPicture(parent, "panel-well").FillX().Height(112);
  auto& row = well.Object().Add<StatRowView>();
  row.statIcon = AddPicture(well, "icons/attack").Size({66, 66}).Left(25);
  // Ends at 330 + 88 = 418 from the right, just where the column of the present value begins.
  row.statNameText =
      AddText(well, Style::Label.Left(), "").FillX(110, NowColumn + StatColumnWidth / 2).FillY();
  row.valueText = AddStatColumn(well, StatValue, "", NowColumn);
  AddPicture(well, "icons/next").Size({44, 44}).Right(ArrowColumn - 22).Tint.a = 0.6f;
  row.nextValueText = AddStatColumn(well, StatValue, "", NextColumn);
  return row;
}

UIRect& AddStatsHeading(UIParent parent, std::string_view title, std::string_view now,
                        std::string_view then) {
  UIRect& heading = AddBox(parent, "heading").Height(52);
  UIRect& line = AddRow(heading, {.spacing = 32}).FillX(8, NowColumn + 100).FillY();
  AddText(line, Style::Amount.Sized(40).In(Paint::Brass), title);
  AddDivider(line);
  AddStatColumn(heading, Style::Caption, now, NowColumn);
  AddStatColumn(heading, Style::Caption, then, NextColumn);
  return heading;
}

}  // namespace Game::inline SharedControls
