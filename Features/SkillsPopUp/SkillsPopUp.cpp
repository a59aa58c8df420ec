/*
 * Builds the skills window and the bubble that explains one of its items. The window has two
 * scroll lists, one for each tab, and exposes their grids as public members for its owner to fill
 * with tiles. A tile's click leads to the bubble, which fills its text or its block values and
 * then places itself over that tile. The bubble's position is worked out once, when it opens, so
 * scrolling, changing the tab and clearing the grids all hide it. Build must run before anything
 * else, since it sets the references that the other methods use unchecked.
 */
#include "Features/SkillsPopUp/SkillsPopUp.hpp"

#include "Scripts/GeneralServices/Localization/Localization.hpp"
#include "Scripts/Modules/ViewSystem/ClosesOnEscape.hpp"
#include "Scripts/Modules/ViewSystem/Kit/Controls.hpp"

namespace Game::inline SkillsPopUps {
namespace {

// Layout pixels.
constexpr float ListHeight = 1460;
// VerticalOffset is the gap between an item's top edge and the bubble. PointerInset keeps the
// tail's centre that far from the bubble's sides.
constexpr float WidestDescription = 600, VerticalOffset = 34, ScreenEdgePadding = 24, PointerInset = 64;

}  // namespace

// Health keeps only its text, since it is shown in every case. Defence also keeps the root of its
// icon and text, so that Setup can hide both together.
void BlockInfoView::Build() {
  constexpr TextRole Value = Style::Amount.Sized(40).In(Paint::Ink);
  _hpText = AddIconText(*this, "icons/heart", Value, "", 56).Object().FindBelow<UIText>(Search::WithInactive);
  _defRoot = AddIconText(*this, "icons/defence", Value, "", 56).Object();
  _defText = _defRoot->FindBelow<UIText>(Search::WithInactive);
}

void BlockInfoView::Setup(float health, float defence) {
  _hpText->SetText("+" + _localizationService->Number(health));
  _defRoot->SetActive(defence > 0);
  _defText->SetText("+" + _localizationService->Number(defence));
}

// ---- the bubble

void SkillTooltipPopUp::Build() {
  // The description and the block values share one bubble, and Toggle leaves just one of them
  // active.
  _skillName = AddText(*this, Style::Amount.Sized(44).In(Paint::Ink), "");
  _skillDescription = AddText(*this, Style::Running.In(Paint::Ink).MarksRimmed(), "");
  _blockInfoView = AddRow(*this, {.spacing = 36}).Object().Add<BlockInfoView>();
  _blockInfoView->Build();
  MakeButton<StillButton>(Object().Get<UIPicture>()).OnClicked.Always([this] { Hide(); });
  Object().Add<ClosesOnEscape>([this] { Hide(); });
  Hide();
}

void SkillTooltipPopUp::ShowTooltip(const UIRect& target, std::string_view name,
                                    std::string_view description) {
  _skillDescription->SetText(description);
  // The width follows the text up to the limit: a content width of 312.4 gives 313 + 1 = 314,
  // while one of 900 gives 600. It has to be set before Toggle, which lays the bubble out and
  // reads its size.
  _skillDescription->Width(std::min(std::ceil(_skillDescription->ContentSize(0).x) + 1, WidestDescription));
  Toggle(target, name, false);
}

void SkillTooltipPopUp::ShowBlockTooltip(const UIRect& target, std::string_view name, float health,
                                         float defence) {
  _blockInfoView->Setup(health, defence);
  Toggle(target, name, true);
}

void SkillTooltipPopUp::Toggle(const UIRect& target, std::string_view name, bool isBlock) {
  // The new target is stored whether or not the bubble closes. The check for an active bubble lets
  // the same item open it again after a scroll or a click has hidden it.
  if (std::exchange(_lastTarget, target) == &target && Object().IsActive()) return Hide();
  Object().SetActive(true);
  _skillName->SetText(name);
  _skillDescription->Object().SetActive(!isBlock);
  _blockInfoView->Object().SetActive(isBlock);

  UIRect &bubble = Object().Get<UIRect>(), &screen = *bubble.Parent();
  // The texts and the active parts have just changed, so without this layout the size read below
  // would be that of the earlier content.
  bubble.LayOutNow();
  const Bounds item = target.AreaInWindow();
  const Vec2 top = screen.FromWindow({item.Center().x, item.max.y});
  // Places are measured from the centre of the screen. On a screen 1080 wide, a bubble 400 wide
  // has room for 540 - 200 - 24 = 316 to either side.
  const Vec2 half = bubble.Size() / 2,
             room = screen.Size() / 2 - half - Vec2{ScreenEdgePadding, ScreenEdgePadding};
  // Unlike std::clamp, this also has a defined result when `most` is negative, as for a bubble
  // larger than the screen allows.
  auto inside = [](float place, float most) { return std::max(std::min(place, most), -most); };
  const Vec2 place{inside(top.x, room.x), inside(top.y + half.y + VerticalOffset, room.y)};
  bubble.Center(place);
  // The tail makes up for what the clamp took away. With the bubble above held at 316 and an item
  // centred at 400, the tail moves 84 to the right, within its limit of 200 - 64 = 136.
  Object().FindChild("tail")->Get<UIRect>().CenterX(
      inside(top.x - place.x, std::max(half.x - PointerInset, 0.0f)));
}

// ---- the window

void SkillsPopUp::Build() {
  UIRect& panel = AddWindow(*this, Text(Localization::Common::INFO)).CenterY(10);
  UIRect& body = AddBox(panel, "body").Height(ListHeight + 108);
  // The order of the titles must match the values of SkillsPopUpTab, because the chosen index is
  // cast straight to that type.
  _tabs = AddTabs(body, {Text(Localization::Skills::SKILLS), Text(Localization::Skills::TRAIN)},
                  TabLook::Segments, 44)
              .FillX(24, 24)
              .Height(112)
              .Top();
  _tabs->OnChosen.Always([this](int index) { SelectTab(SkillsPopUpTab(index)); });
  UIPicture& well = AddPicture(body, "panel-well").FillX().Height(ListHeight).Bottom();
  for (auto& list : _lists) {
    list =
        AddScrollList(
            well, {.kind = LayoutRule::Column, .spacing = 8, .padding = {20, 20, 32, 24}, .align = {0.5f, 1}})
            .FillY(6, 6);
    // The callback reads the member when it runs, so the bubble can be made after the lists, but
    // it must exist before one of them moves.
    list->OnMoved.Always([this](float) { skillTooltipPopUp->Hide(); });
  }

  ScrollView& skills = *_lists[size_t(SkillsPopUpTab::Skills)];
  passengerSkillsGroup = AddGroup(skills, Localization::Skills::PASSENGER_SKILLS, ItemSize, 4);
  weaponSkillsGroup = AddGroup(skills, Localization::Skills::WEAPON_SKILLS, ItemSize, 4);
  generalSkillsGroup = AddGroup(skills, Localization::Skills::GENERAL_SKILLS, ItemSize, 4);
  ScrollView& train = *_lists[size_t(SkillsPopUpTab::Train)];
  AddStatLine(train.Content());
  carriagesGroup = AddGroup(train, Localization::Skills::CARRIAGES, BlockSize, 2);
  weaponsGroup = AddGroup(train, Localization::Skills::WEAPONS, WeaponSize, 4);
  passengersGroup = AddGroup(train, Localization::Menu::PASSENGERS, ItemSize, 4);

  skillTooltipPopUp = AddBubble(*this).Object().Add<SkillTooltipPopUp>();
  skillTooltipPopUp->Build();
  OnHidden.Always([this] { Clear(); });
}

// The grid is recorded in _groups, so Clear empties it while its title and divider stay. Its cell
// size is kept in the layout rule, from which the tiles later take theirs.
UIRect& SkillsPopUp::AddGroup(ScrollView& list, std::string_view titleKey, Vec2 cell, int columns) {
  UIRect& title = AddRow(list.Content(), {.spacing = 24, .padding = {8, 12, 8, 0}}).FillX().Height(72);
  AddText(title, Style::Amount.Sized(40).In(Paint::Brass), Text(titleKey));
  AddDivider(title);
  UIRect& grid =
      AddGrid(list.Content(), {.spacing = 20, .align = {0, 1}, .cell = cell, .columns = columns}).FillX();
  _groups.push_back(grid);
  return grid;
}

void SkillsPopUp::AddStatLine(UIParent parent) {
  UIPicture& board = AddPicture(parent, "panel-board").FillX().Height(132);
  constexpr TextRole Value = Style::Amount.Sized(46).Left();
  AddPicture(board, "icons/attack").Size({80, 80}).Left(20);
  AddText(board, Style::Caption.Sized(28).Left(), Text(Localization::Stats::DMG))
      .Size({120, 36})
      .Left(110)
      .Top(22);
  dmgText = AddText(board, Value, "").Size({124, 58}).Left(110).Bottom(18);
  AddPicture(board, "icons/defence").Size({76, 76}).Left(238);
  defText = AddText(board, Value, "").Size({88, 64}).Left(322);
  hpImage = AddBar(board, BarKind::Health, 60).Width(244).Left(460);
  // The heart spans 410 to 494 and so covers the start of the bar at 460. The text on the bar is
  // inset by 40, to 500, to stay clear of it.
  AddPicture(board, "icons/heart").Size({84, 84}).Left(410);
  hpText = AddText(*hpImage, Style::Amount.Sized(36).Outlined(4, 0), "").FillX(40, 12).FillY();
  hpPercentsText = AddText(board, Style::Amount.Sized(40).Right(), "").Size({100, 64}).Right(20);
}

void SkillsPopUp::SetCloseButton(bool isShown) {
  CloseButtons.front()->Object().SetActive(isShown);
  Object().FindChild("shade")->SetActive(isShown);
}

// Serves both a click on a tab and the first choice made by the window's owner. The value indexes
// _lists unchecked, so it must be one of the two tabs.
void SkillsPopUp::SelectTab(SkillsPopUpTab tab) {
  _tabs->Select(int(tab));
  for (size_t i = 0; i < _lists.size(); ++i) _lists[i]->Object().SetActive(i == size_t(tab));
  _lists[size_t(tab)]->ScrollTo(0);
  skillTooltipPopUp->Hide();
}

void SkillsPopUp::Clear() {
  skillTooltipPopUp->Hide();
  for (auto& group : _groups) group->Object().DestroyChildren();
}

}  // namespace Game::inline SkillsPopUps
