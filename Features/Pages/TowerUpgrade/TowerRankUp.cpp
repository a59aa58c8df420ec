/*
 * Announces a new rank of the train in a celebration window. The service listens for the leveling
 * service's signal, waits half a second, checks that the pre-level panel is still up, then plays a
 * sound and opens the window. The window builds its pieces once, and ShowPanel fills them with the
 * titles, the badge and three totals before and after.
 */
#include "Features/Pages/TowerUpgrade/TowerRankUp.hpp"

#include "Features/Global/UI/SharedControls/Confetti.hpp"
#include "Features/Levels/KestrowPreLevelPanel.hpp"
#include "Scripts/GeneralServices/Localization/Localization.hpp"
#include "Scripts/Modules/ViewSystem/Kit/Motion.hpp"
#include "Scripts/Modules/ViewSystem/Kit/Window.hpp"

namespace Game::inline Pages {
namespace {

constexpr float RankUpDelay = 0.5f;  // seconds

}  // namespace

void RankUpTowerUpgradePanel::Build() {
  auto& texts = Texts();
  UIRect& box = AddCelebration(*this, texts.Localize(Localization::Common::NEW_RANK),
                               texts.Localize(Localization::MainUI::TAP_TO_CONTINUE), Paint::Brass);
  AddConfetti(box).FillY(500, -300).Object().MoveFirst();
  _badge = AddPicture(box, "train-rank-stoker-large").Size({400, 400}).Top(220);
  UIRect& ranks = AddRow(box, {.spacing = 28}).Height(110).Top(690);
  _previousRank = AddText(ranks, Style::Amount.Sized(50).In(Paint::Quiet).Outlined(4, 3), "");
  AddPicture(ranks, "icons/next").Size({60, 60});
  _newRank = AddText(ranks, Style::Amount.Sized(78).In(Paint::Brass).Outlined(6, 4), "");
  UIRect& changes = AddColumn(box, {.spacing = 16}).Top(860);
  _dmg = AddChange(changes, "icons/attack", Localization::Stats::DMG);
  _hp = AddChange(changes, "icons/heart", Localization::Stats::HP);
  _def = AddChange(changes, "icons/defence", Localization::Stats::DEF);
}

RankUpTowerUpgradePanel::Change RankUpTowerUpgradePanel::AddChange(UIParent parent, std::string_view icon,
                                                                   std::string_view nameKey) {
  UIPicture& board = AddBoard(parent, icon, Text(nameKey), 120).Width(840);
  // Has to come before the number texts are added, so that the text found is the board's own
  // label. Its 220 pixels leave room for the numbers, which begin at 840 - 290 - 160 = 390.
  board.Object().FindBelow<UIText>(Search::WithInactive)->Width(220);
  AddPicture(board, "icons/next").Size({48, 48}).Right(220);
  return {AddText(board, Style::Amount.Sized(44).Right(), "").Size({160, 72}).Right(290),
          AddText(board, Style::Amount.Sized(52).In(Paint::Green), "").Size({170, 72}).Right(36)};
}

// The data holds the bonus alone, so 100 is added to show a total: 15 before and 25 after read
// 115% and 125%.
void RankUpTowerUpgradePanel::Change::Set(float percentBefore, float percentAfter) const {
  before->SetText(FillText("{0:0}%", 100 + percentBefore));
  after->SetText(FillText("{0:0}%", 100 + percentAfter));
}

void RankUpTowerUpgradePanel::ShowPanel(std::string_view previousRank, std::string_view newRank,
                                        std::string_view badge, const TowerRankUpData& data) {
  _previousRank->SetText(previousRank);
  _newRank->SetText(newRank);
  // Badge names come without the ending, so "train-rank-stoker" shows "train-rank-stoker-large",
  // the picture that Build starts with.
  _badge->Show(std::string(badge) + "-large");
  _dmg.Set(data.AttackPercentBefore, data.AttackPercentAfter);
  _hp.Set(data.HealthPercentBefore, data.HealthPercentAfter);
  _def.Set(data.DefensePercentBefore, data.DefensePercentAfter);
  Show();
  // The badge, the new rank and the three new totals pop in as places 0 to 4; the old values stand
  // still.
  int place = 0;
  for (Graphic* piece : std::initializer_list<Graphic*>{_badge.Get(), _newRank.Get(), _dmg.after.Get(),
                                                        _hp.after.Get(), _def.after.Get()})
    PopIn(piece->Object(), place++);
}

void TowerRankUpService::Initialize() {
  _onRankUp = _leveling->OnRankUp.Connect(
      [this](const TowerRankUpData& data) { Run(Show(data), "Showing a new rank"); });
}

// Takes the data by value, because the coroutine goes on after the signal's reference has ended.
Task<> TowerRankUpService::Show(TowerRankUpData data) {
  {
    // The scope ends the hold right after the wait, before the window opens or the method gives
    // up.
    TouchHold hold(*_uiFactory);
    co_await Seconds(RankUpDelay);
  }
  // Checked after the wait, since the lobby can change meanwhile. A panel that is gone and one
  // that is merely hidden both end it here, without a sound.
  if (!_gameUIHolder->PreLevelPanel || !_gameUIHolder->PreLevelPanel->IsShown()) co_return;
  _audioService->PlaySound(SoundType::CharacterLevelUp);
  _viewService->GetView<RankUpTowerUpgradePanel>(_container, ViewName::RankUpTowerPanel)
      ->ShowPanel(_leveling->GetRankTitle(data.PreviousRank), _leveling->GetRankTitle(data.NewRank),
                  TowerRankBadge(_configService->Get<TowerLevelingConfig>(), data.NewRank), data);
}

}  // namespace Game::inline Pages
