/*
 * Builds and fills the windows and buttons for a gun's dirt and rank. The cleanup controller joins
 * the weapon, balance and currency services to its panel: Show sets what depends on the chosen
 * gun, and Refresh fills in the values that change with dirt and oil. Cleaning spends oil, cleans
 * the gun, refreshes the panel and then tells the listeners. The popup of dirt steps and the rank
 * panel hold no such logic and display what they are given.
 */
#include "Features/Pages/Inventory/WeaponStatePanels.hpp"

#include "Features/Global/UI/SharedControls/Confetti.hpp"
#include "Scripts/Extensions/MathExtensions.hpp"
#include "Scripts/Extensions/NumbersConverter.hpp"
#include "Scripts/Extensions/StringExtensions.hpp"
#include "Scripts/Modules/ViewSystem/Kit/Motion.hpp"

namespace Game::inline Pages {
namespace {

std::string WholePercent(float value) { return FillText("{0}%", RoundToInt(value)); }

// By what the dirt does to the damage.
std::string_view StateColor(float debuffPercent, std::string_view neutral) {
  // The caller picks the neutral colour because the text may stand on paper or on a dark board. A
  // debuff below 0 costs damage and takes the negative colour; one above 0 is a bonus.
  if (debuffPercent == 0) return neutral;
  return debuffPercent < 0 ? PlayerWeaponUIConst::PlayerWeaponStateNegativeColorHex
                           : PlayerWeaponUIConst::PlayerWeaponStatePositiveColorHex;
}

}  // namespace

PlayerWeaponCleanButton& PlayerWeaponCleanButton::Add(UIParent parent, std::string_view text) {
  auto& button =
      AddPriceButton<PlayerWeaponCleanButton>(parent, ButtonKind::Neutral, "icons/clean-good", text, 50);
  // The icon is looked up before the tag is added, so the search cannot meet anything that belongs
  // to the tag.
  button._badgeBack =
      button.Object().Get<Engine::Button>().Content().FindBelow<UIPicture>(Search::WithInactive);
  // The "100%" stands there until the first Refresh.
  button._percentText = AddTag(button, TagColor::Brass, "100%", 34)
                            .Top(-28)
                            .Right(12)
                            .Object()
                            .FindBelow<UIText>(Search::WithInactive);
  return button;
}

void PlayerWeaponCleanButton::Refresh(float cleanliness, std::string_view badgeBack) {
  _percentText->SetText(WholePercent(cleanliness));
  // With an empty name the button keeps the picture it had.
  if (!badgeBack.empty()) _badgeBack->Show(badgeBack);
}

void RaseRankButton::SetCost(int64_t cost) {
  // The lambda is kept by the connection after SetCost has returned, so it holds a copy of the
  // cost. A changed price needs another call of SetCost.
  auto refresh = [this, cost] {
    SetActiveState(_blueprintsCurrencyService->HasEnoughCurrency(cost));
    TextOn(*this, 1).SetText(OwnedOfCost(_blueprintsCurrencyService->Amount(), cost));
  };
  _onAmount = _blueprintsCurrencyService->OnAmountUpdated.Connect(refresh);
  // The connection reports later changes of the amount; this call sets the text and the state for
  // the present one. Since Disabled() disconnects, SetCost has to be called again once the button
  // is back.
  refresh();
}

// ---- the steps of dirt

void PlayerWeaponStatePopup::Build() {
  UIRect& panel = AddWindow(*this, Text(Localization::Weapon::WEAPON_STATE));
  TitleOf(panel).Object().Parent()->Get<UIRect>().Width(720);
  _rowsRoot = AddColumn(panel).FillX();
}

void PlayerWeaponStatePopup::ShowSteps(const std::vector<PlayerWeaponDirtinessParam>& steps) {
  // The popup is used again for each opening, so the rows of the last one go first.
  _rowsRoot->Object().DestroyChildren();
  for (size_t i = 0; i < steps.size(); ++i) {
    UIPicture& row = AddPicture(*_rowsRoot, PaperRow(i, steps.size())).FillX().Height(96);
    // Range is the upper end of a step, and the lower end is that of the step before, or 0 for the
    // first. The steps must therefore come in rising order: 30, 70 and 100 give "0-30%", "30-70%"
    // and "70-100%".
    const std::string range =
        FillText("{0}-{1}", i > 0 ? RoundToInt(steps[i - 1].Range) : 0, WholePercent(steps[i].Range));
    const float change = steps[i].DebuffPercent;
    // A plus is added from a rounded 1 upwards; a minus comes with the number itself. So 5 gives
    // "+5%", 0.3 gives "0%" and -15 gives "-15%".
    const std::string percent = (RoundToInt(change) < 1 ? "" : "+") + WholePercent(change);
    AddText(row, Style::Amount.In(Paint::Ink).Left(), range).FillX(48, 300).FillY();
    AddText(row, Style::Amount.Sized(44).Right(),
            WithColor(percent, StateColor(change, PlayerWeaponUIConst::PlayerWeaponStateNeutralColorHex)))
        .Width(240)
        .Right(48)
        .FillY();
  }
  Show();
}

// ---- cleaning

void PlayerWeaponCleanupPanel::Build() {
  UIRect& panel = AddWindow(*this, Text(Localization::Weapon::EFFICIENCY));
  WeaponPreview = AddWeaponPreview(AddCardArt(panel, Rarity::Common).FillX().Height(440), 0.74f).Turn(5);
  AddText(panel, Style::Caption.Sized(36), Text(Localization::Weapon::KEEP_WEAPON_CLEAN)).FillX().Height(52);

  UIPicture& state = AddPicture(panel, "panel-board").FillX().Height(268);
  StatusBadge = AddPicture(state, "icons/clean-good").Size({100, 100}).Left(30).Top(26);
  AddText(state, Style::Amount.Sized(44).Left(), Text(Localization::Weapon::CURRENT_STATE))
      .Size({380, 80})
      .Left(148)
      .Top(36);
  PercentText =
      AddText(state, Style::Amount.Sized(62).In(Paint::Brass).Right(), "").Size({190, 80}).Right(152).Top(36);
  InfoButton = AddIconButton(state, ButtonKind::Neutral, "icons/info").Right(32).Top(26);
  // The box is exactly as high as the bar and the bands under it, 44 + 40 = 84. Fill, bands and
  // pointer share its width, so equal shares of it fall on the same spot.
  UIRect& bar = AddBox(state, "bar").FillX(40, 40).Height(84).Top(160);
  _progressFill = AddBar(bar, BarKind::Energy, 44).Top();
  UIRect& bands = AddBox(bar, "bands").Height(40).Bottom();
  // The order is from left to right, as SetSegments matches pictures to steps by index.
  _segments = {AddPicture(bands, "clean-bar-left").Fill().Rect(),
               AddPicture(bands, "clean-bar-middle").Fill().Rect(),
               AddPicture(bands, "clean-bar-right").Fill().Rect()};
  _progressPointer = AddPicture(bar, "clean-pointer").CenterY(36).Rect();

  UIPicture& damage = AddBoard(panel, "icons/attack", Text(Localization::Stats::TOTAL_DAMAGE));
  // This narrows the board's label to make room for the numbers. It has to run before the damage
  // texts are added, or the search could find one of those.
  damage.Object().FindBelow<UIText>(Search::WithInactive)->Width(290);
  // From what the dirt leaves to what cleaning gives back.
  // The colours of dirt are made for paper.
  AfterCleanDamagePaper = AddPicture(damage, "row-single").Size({176, 84}).Right(276).Object();
  // The text lies centred on its paper: it starts 288 - 276 = 12 pixels in and is 176 - 152 = 24
  // narrower.
  AfterCleanDamageText = AddText(damage, Style::Amount.Sized(50), "").Size({152, 80}).Right(288);
  AddPicture(damage, "icons/next").Size({52, 52}).Right(212);
  CurrentDamageText = AddText(damage, Style::Amount.Sized(58), "").Size({180, 80}).Right(28);

  CleanButton = AddInactiveLook(
      AddCostButton(panel, ButtonKind::Primary, Text(Localization::Weapon::CLEAN), "icons/oil-can"));
}

void PlayerWeaponCleanupPanel::SetSegments(const std::vector<PlayerWeaponDirtinessParam>& steps) {
  // The last step's Range counts as the full width. Without steps, or with a last Range of 0, the
  // scale is 100, which avoids a division by zero. The pointer always divides by 100, so it agrees
  // with the bands when the last Range is 100.
  const float scale = !steps.empty() && steps.back().Range > 0 ? steps.back().Range : 100;
  for (size_t i = 0; i < _segments.size(); ++i) {
    // Pictures without a step are hidden. The others run from the end of the step before to their
    // own end: ranges of 30, 70 and 100 give 0 to 0.3, 0.3 to 0.7 and 0.7 to 1.
    _segments[i]->Object().SetActive(i < steps.size());
    if (i < steps.size())
      _segments[i]->SetAnchors({Clamp01(i > 0 ? steps[i - 1].Range / scale : 0), 0},
                               {Clamp01(steps[i].Range / scale), 1});
  }
  // As the scale comes from the last step, the bands drawn then stop short of the right end: four
  // steps of 25, 50, 75 and 100 leave the last quarter empty.
  if (steps.size() > _segments.size())
    Log::Gameplay::Warn(
        "[PlayerWeaponCleanupPanel] {0} dirtiness bands but only {1} segment images; overflow bands are not "
        "shown.",
        steps.size(), _segments.size());
}

void PlayerWeaponCleanupPanel::SetCleanliness(float cleanliness) {
  // The bar and the pointer are held within 0 to 1, while the text shows the value as given. A
  // cleanliness of 62 fills 0.62 of the bar.
  const float share = Clamp01(cleanliness / 100);
  PercentText->SetText(WholePercent(cleanliness));
  _progressFill->SetValue(share);
  // Equal anchors pin the pointer to one point of the bar, so it keeps its place if the bar's
  // width changes.
  _progressPointer->SetAnchors({share, 0.5f}, {share, 0.5f});
}

// Call this once for a view, since each call adds further connections. The popup is captured by
// reference and must live as long as they do.
void PlayerWeaponCleanupPanelController::Initialize(PlayerWeaponCleanupPanel& view,
                                                    PlayerWeaponStatePopup& statePopup) {
  _view = view;
  _connections += view.CleanButton->OnClicked.Connect([this] { Clean(); });
  _connections += view.InfoButton->OnClicked.Connect(
      [this, &statePopup] { statePopup.ShowSteps(_balanceService->GetDirtinessParams()); });
  _connections += _lateRefresh.Follow(*_oilerCurrencyService);
}

void PlayerWeaponCleanupPanelController::Show(PlayerWeaponType weaponType) {
  if (!_playerWeaponService->IsDirtinessEnabled()) return;
  _weaponType = weaponType;
  _view->SetSegments(_balanceService->GetDirtinessParams());
  _view->WeaponPreview->Show(
      _previewService->Render(*_view, _playerWeaponService->GetAppliedWeaponParts(weaponType)));
  // The panel has to be shown before Refresh, which returns at once while it is hidden.
  _view->Show();
  Refresh();
}

void PlayerWeaponCleanupPanelController::Refresh() {
  // A change of the oil amount can ask for a refresh while the panel is closed; there is nothing
  // to update then, and Show refreshes anyway.
  if (!_view || !_view->IsShown()) return;
  auto& weapons = *_playerWeaponService;
  // In spite of the method's name, a higher number means a cleaner gun, and it is passed on as
  // cleanliness unchanged.
  const float cleanliness = weapons.GetWeaponDirtiness(_weaponType);
  _view->SetCleanliness(cleanliness);
  const std::string_view badge = _iconService->GetPlayerWeaponStatusBadge(cleanliness);
  _view->StatusBadge->Object().SetActive(!badge.empty());
  if (!badge.empty()) _view->StatusBadge->Show(badge);

  // This is the damage without dirt, at the right of the arrow. The text named for after the
  // cleaning, at its left, gets the damage with the present dirt.
  _view->CurrentDamageText->SetText(NumbersConverter::ConvertDamage(weapons.GetFinalDamage(_weaponType)));
  const float debuff = _balanceService->GetDirtinessDebuffPercent(cleanliness);
  // Without an effect on the damage the paper is hidden and the number turns white, to be read on
  // the dark board.
  _view->AfterCleanDamagePaper->SetActive(debuff != 0);
  _view->AfterCleanDamageText->SetText(
      WithColor(NumbersConverter::ConvertDamage(weapons.GetFinalDamageWithDirtiness(_weaponType)),
                StateColor(debuff, "FFFFFF")));
  const int64_t cost = weapons.GetCleanCost(_weaponType);
  TextOn(*_view->CleanButton, 1).SetText(OwnedOfCost(_oilerCurrencyService->Amount(), cost));
  // A dirty gun may still have no debuff. The button then stays, but in its neutral look.
  _view->CleanButton->Object().SetActive(weapons.IsWeaponDirty(_weaponType));
  // Brass would advise to spend oil where it gains nothing.
  SetKind(*_view->CleanButton, debuff < 0 ? ButtonKind::Primary : ButtonKind::Neutral);
  _view->CleanButton->SetActiveState(_oilerCurrencyService->HasEnoughCurrency(cost));
}

void PlayerWeaponCleanupPanelController::Clean() {
  if (!_playerWeaponService->IsWeaponDirty(_weaponType)) return;
  // The cost is read once, before cleaning, so the amount checked, the amount spent and the amount
  // named in a shortage are the same.
  const int64_t cost = _playerWeaponService->GetCleanCost(_weaponType);
  if (!_oilerCurrencyService->HasEnoughCurrency(cost))
    return AnswerShortage(CurrencyType::Oiler, cost, _view->CleanButton->ButtonRect());
  _oilerCurrencyService->Spend(cost);
  _playerWeaponService->CleanWeapon(_weaponType);
  // The panel is brought up to date before the event, so listeners run when the oil is spent and
  // the gun is clean.
  Refresh();
  RefreshListener();
}

// ---- a new rank

void LevelUpPanel::Build() {
  UIRect& box = AddCelebration(*this, Text(Localization::Common::NEW_RANK),
                               Text(Localization::MainUI::TAP_TO_CONTINUE), Paint::Brass);
  // Being the first child puts the confetti behind the badge and the board.
  AddConfetti(box).FillY(500, -300).Object().MoveFirst();
  _rank = RankBadge::Add(box, 512).Top(164);
  UIPicture& board = AddPicture(box, "panel-board").Size({800, 240}).Top(860);
  AddText(board, Style::Caption.Sized(42), Text(Localization::Weapon::RANK_DAMAGE))
      .FillX(40, 40)
      .Height(60)
      .Top(28);
  UIRect& row = AddRow(board, {.spacing = 36}).Height(116).Bottom(28);
  _oldLevelText = AddText(row, Style::Amount.Sized(70), "");
  AddPicture(row, "icons/next").Size({76, 76});
  _newLevelText = AddText(row, Style::Amount.Sized(88).In(Paint::Green).Outlined(5, 4), "");
}

Wait LevelUpPanel::ShowRank(int rank, float damageBefore, float damageAfter) {
  // "icons/rank-gold" is drawn once more as "rank-gold-large".
  const std::string_view icon = _iconService->GetPlayerWeaponRankIcon(rank);
  // The folder is cut off and the suffix added. A name without a slash stays whole, because npos +
  // 1 wraps to 0. An empty name is passed on empty, as the suffix alone would name no picture.
  _rank->Set(icon.empty() ? "" : std::string(icon.substr(icon.find('/') + 1)) + "-large",
             std::to_string(rank));
  _oldLevelText->SetText(NumbersConverter::ConvertDamage(damageBefore));
  _newLevelText->SetText(NumbersConverter::ConvertDamage(damageAfter));
  Show();
  PopIn(_rank->Object());
  PopIn(_newLevelText->Object(), 3);
  // This is a plain function, not a coroutine: the texts are set and the window is shown during
  // the call, and the caller gets a Wait for the closing.
  return UntilClosed();
}

}  // namespace Game::inline Pages
