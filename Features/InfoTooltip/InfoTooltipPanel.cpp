/*
 * Builds the notes, fills them and plays their short life. A note is taken from its pool, filled,
 * and then placed and animated; it has to be filled first, because its height decides where it may
 * stand. When the animation is done the note releases itself, and Clear takes back those still on
 * their way. Pooled notes keep their parts and old contents, so each filling must set everything
 * that can differ.
 */
#include "Features/InfoTooltip/InfoTooltipPanel.hpp"

#include "Engine/Tween/ObjectTweens.hpp"
#include "Engine/Tween/Sequence.hpp"
#include "Scripts/Extensions/StringExtensions.hpp"
#include "Scripts/Modules/ViewSystem/Kit/Style.hpp"
#include "Scripts/Modules/ViewSystem/ViewConfig.hpp"

namespace Game::inline InfoTooltip {
namespace {

constexpr float RiseSeconds = 1.5f, FadeInSeconds = 0.2f, FadeOutSeconds = 0.3f;
// Layout pixels.
constexpr float Rise = 60, ScreenMargin = 24, WidestLine = 888;
constexpr Vec2 StatRow{620, 72}, SmallStatRow{590, 72}, SmallStatCell{468, 54};
constexpr Edges StatsPadding{40, 22, 40, 26}, SmallStatsPadding{24, 22, 24, 26};
constexpr size_t MostStatsInColumn = 4;  // more stand in two columns of smaller rows
constexpr int PooledNotes = 5;

}  // namespace

UIRect& BaseInfoTooltipView::AddPlate(const Edges& padding) {
  Object().Add<UIPicture>().Show("toast");
  Object().Add<Layout>(LayoutRule{.kind = LayoutRule::Column, .padding = padding});
  return Object().Get<UIRect>().Size({0, 0}).FitContent();
}

// Moves the note in front of its siblings first, as a reused one may lie behind newer notes.
void BaseInfoTooltipView::PlayAnimation(float yPosition) {
  Object().MoveLast();
  UIRect &rect = Object().Get<UIRect>(), &screen = *rect.Parent();
  // The plate fits its content, which has just changed, so without this the size read below could
  // be that of the last use.
  rect.LayOutNow();
  // The limit counts the whole rise. On a screen reaching from -960 to 960, a note 100 high may
  // start with its middle at 826 at most: 960 - 24 - 60 - 50. It then ends at 886, with its upper
  // edge 24 below the screen's.
  float half = rect.Size().y / 2, highest = screen.Area().max.y - ScreenMargin - Rise - half;
  // On a screen too low for the note this limit could pass the other one, and clamp needs them in
  // order. The upper limit wins then.
  float lowest = std::min(screen.Area().min.y + ScreenMargin + half, highest);
  // Half the height is added because the given height is that of the lower edge, while the
  // position is that of the middle.
  float y = std::clamp(screen.FromWindow({0, yPosition}).y + half, lowest, highest);
  Object().SetLocalPosition(Vec2{0, y});

  auto& group = Object().Get<UIGroup>();
  group.Alpha = 0.3f;
  // The fade out starts at 1.2 seconds and ends with the rise at 1.5. All of it runs in real time,
  // so a paused game doesn't hold a note on the screen.
  _sequence = Sequence(*this)
                  .Append(TweenMoveLocalY(Object(), y + Rise, RiseSeconds))
                  .Insert(0, TweenAlpha(group, 1, FadeInSeconds))
                  .Insert(RiseSeconds - FadeOutSeconds, TweenAlpha(group, 0.1f, FadeOutSeconds))
                  .Unscaled()
                  .OnDone([this] { TryToRelease(); });
}

void TextInfoTooltipView::Build() {
  TextRole style = Style::Label;
  style.wrap = true;
  _text = AddText(AddPlate({48, 22, 48, 24}), style, "");
}

// Short texts get a plate of their own width, and longer ones wrap at 888. The width is rounded up
// with one pixel to spare, so that a fraction lost in rounding doesn't wrap the last word.
void TextInfoTooltipView::SetText(std::string_view localizedText) {
  _text->SetText(localizedText);
  _text->Width(std::min(std::ceil(_text->ContentSize(0).x) + 1, WidestLine));
}

void InfoStatView::Build() {
  _statImage = AddPicture(*this, "icons/attack").Size({60, 60}).Left();
  _statName = AddText(*this, Style::Label.Sized(38).Left(), "").FillX(76, 220).FillY();
  _statValue = AddText(*this, Style::Amount.Right(), "").Width(156).Right(60).FillY();
  _arrowImage = AddPicture(*this, "icons/arrow-up").Size({48, 48}).Right();
}

void InfoStatView::SetData(const StatVisualTooltip& stat) {
  // In the order of StatStatusType, whose value is the index: a new status needs a colour here.
  constexpr std::string_view Colors[] = {"#FFFFFF", "#B3FF5E", "#F35A45"};
  // The icon is switched on again as well as off, since the row may have shown a stat without one
  // before.
  _statImage->Object().SetActive(!stat.StatSprite.empty());
  if (!stat.StatSprite.empty()) _statImage->Show(stat.StatSprite);
  _statName->SetText(stat.StatName);
  _statValue->SetText(WithColor(stat.StatValue, Colors[int(stat.StatusType)]));
  _arrowImage->Show(stat.StatusType == StatStatusType::DOWN ? "icons/arrow-down" : "icons/arrow-up");
  _arrowImage->Object().SetActive(stat.StatusType != StatStatusType::NONE);
}

void StatsInfoTooltipView::Build() { AddPlate(StatsPadding); }

// Rows are only ever added, up to the longest list this note has shown. A note that had six stats
// and now gets two keeps six rows and hides four.
void StatsInfoTooltipView::SetData(const std::vector<StatVisualTooltip>& stats) {
  while (_statViews.size() < stats.size()) {
    // The grid sizes the outer cell, so that the row inside can have a size and a scale of its
    // own.
    auto& row = AddBox(AddBox(*this, "cell"), "stat").Size(StatRow).Object().Add<InfoStatView>();
    row.Build();
    _statViews.push_back(row);
  }
  // Five stats take two columns. Each row is then scaled by 54 / 72 = 0.75, and its width of 590
  // becomes 442.5, which fits the cell of 468.
  const bool isLong = stats.size() > MostStatsInColumn;
  Object().Get<Layout>().SetRule({.kind = LayoutRule::Grid,
                                  .padding = isLong ? SmallStatsPadding : StatsPadding,
                                  .cell = isLong ? SmallStatCell : StatRow,
                                  .columns = isLong ? 2 : 1});
  for (size_t i = 0; i < _statViews.size(); ++i) {
    SceneObject& row = _statViews[i]->Object();
    // The cell is hidden and not just the row, or the grid would still keep room for it.
    row.Parent()->SetActive(i < stats.size());
    row.Get<UIRect>().Size(isLong ? SmallStatRow : StatRow).Scale(isLong ? SmallStatCell.y / StatRow.y : 1);
    if (i < stats.size()) _statViews[i]->SetData(stats[i]);
  }
}

InfoTooltipPanel::InfoTooltipPanel()
    : _textPool({"note", BuildItem<TextInfoTooltipView>}, PooledNotes),
      _statsPool({"note", BuildItem<StatsInfoTooltipView>}, PooledNotes) {}

// Both pools put their notes below this object, where Notes finds them and where they can be
// ordered among each other.
void InfoTooltipPanel::Build() {
  _textPool.InitLocalRoot(Object());
  _statsPool.InitLocalRoot(Object());
}

BaseInfoTooltipView& InfoTooltipPanel::ShowTooltip(std::string_view localizedText, float yPosition) {
  TextInfoTooltipView& note = _textPool.Get();
  note.SetText(localizedText);
  note.PlayAnimation(yPosition);
  return note;
}

BaseInfoTooltipView& InfoTooltipPanel::ShowTooltip(float yPosition,
                                                   const std::vector<StatVisualTooltip>& stats) {
  StatsInfoTooltipView& note = _statsPool.Get();
  note.SetData(stats);
  note.PlayAnimation(yPosition);
  return note;
}

void InfoTooltipPanel::Clear() {
  _textPool.ReleaseAllElements();
  _statsPool.ReleaseAllElements();
}

}  // namespace Game::inline InfoTooltip
