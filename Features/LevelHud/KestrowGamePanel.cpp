/*
 * Builds the panel that lies over the road and keeps a reference to each widget for those who run
 * it. The panel holds the tap area, then the box of pieces, then the boosters. Within the pieces,
 * the top group contains the progress group, so hiding the outer one takes the inner one along.
 * ShowAsync sets the top rows back to their state at the start of a run.
 */
#include "Features/LevelHud/KestrowGamePanel.hpp"

#include "Features/BoosterButton/BoostersPanelView.hpp"
#include "Features/Global/UI/SharedControls/ScreenCutouts.hpp"
#include "Features/LevelHud/BossHealthUI.hpp"
#include "Features/LevelHud/HudLayout.hpp"
#include "Features/LevelHud/LevelInfoPanelView.hpp"
#include "Features/LevelHud/NewStageUI.hpp"
#include "Features/LevelHud/NextStageButton.hpp"
#include "Features/LevelHud/PassengersAbilityPanel.hpp"
#include "Features/LevelHud/PauseButtonManager.hpp"
#include "Features/LevelHud/PlayerAttackInputArea.hpp"
#include "Features/LevelHud/StageWavesProgressUI.hpp"
#include "Features/ProgressMap/LevelProgressBaseUI.hpp"
#include "Scripts/Modules/ViewSystem/Kit/Buttons.hpp"
#include "Scripts/Modules/ViewSystem/Kit/Pieces.hpp"
#include "Scripts/Modules/ViewSystem/Kit/Veil.hpp"
#include "Scripts/Modules/ViewSystem/ViewConfig.hpp"

namespace Game::inline LevelHud {
namespace {

constexpr float FadeSeconds = 0.25f;

// A piece with a class of its own, which fills the panel until its place is said.
template <class Item>
Item& AddItem(UIParent parent, std::string_view name) {
  // The box comes first, because BuildItem puts the component on an existing object, where Get
  // then finds it.
  SceneObject& object = AddBox(parent, name).Object();
  BuildItem<Item>(object);
  return object.Get<Item>();
}

// Pieces that come and go together.
BaseUIItem& AddGroup(UIParent parent, std::string_view name) {
  SceneObject& object = AddBox(parent, name).Object();
  object.Add<UIGroup>();
  auto& group = object.Add<BaseUIItem>();
  // Both ways take the same time, like the panel itself.
  group.showDuration = group.hideDuration = FadeSeconds;
  return group;
}

UIRect& RectOf(const Component& component) { return component.Object().Get<UIRect>(); }

}  // namespace

// What is added first lies lowest, so taps reach the road only where no button is.
void KestrowGamePanel::Build() {
  showDuration = hideDuration = FadeSeconds;
  HitArea& road = AddHitArea(Object()).Name("road").FillX();
  // The word class is needed here, because inside the panel the member of the same name hides the
  // type.
  PlayerAttackInputArea = road.Object().Add<class PlayerAttackInputArea>();
  SceneObject& pieces = AddBox(Object(), "pieces").Object();
  // PiecesVisible changes only the alpha of this group, so each piece keeps its own shown or
  // hidden state meanwhile.
  _pieces = pieces.Add<UIGroup>();
  AddBottomVeil(pieces, 440);
  BuildTopGroup();

  PassengersAbilityPanel = AddItem<class PassengersAbilityPanel>(pieces, "passengers");
  RectOf(*PassengersAbilityPanel).FillX().Bottom(384).Height(112);
  NextStageButton = AddButton<class NextStageButton>(pieces, ButtonKind::Primary, "");
  NextStageButton->Bottom(300);
  auto& nextStage = NextStageButton->Object().Get<UIGroup>();
  // The button is transparent but its object stays active, so both flags go off too. Otherwise it
  // would take taps that are meant for the road.
  nextStage.Alpha = 0;
  nextStage.Interactable = nextStage.BlocksHits = false;
  NewStageTitle = AddItem<NewStageUI>(pieces, "new stage");
  RectOf(*NewStageTitle).Top(470).Size({580, 128});
  NewStageTitle->HideImmediately();

  // A child of the panel and not of the pieces, so it stays visible when PiecesVisible hides
  // those.
  BoostersPanel = AddItem<BoostersPanelView>(Object(), "boosters");
  RectOf(*BoostersPanel).FillX().Bottom(126).Height(208);
  BoostersPanel->HideImmediately();
}

void KestrowGamePanel::BuildTopGroup() {
  _topGroup = AddGroup(_pieces->Object(), "top");
  SceneObject& top = _topGroup->Object();
  BuildProgress(top);
  LevelInfoPanelView = AddItem<class LevelInfoPanelView>(top, "figures");
  StageWavesProgressUI = AddItem<class StageWavesProgressUI>(top, "waves");
  RectOf(*StageWavesProgressUI).Left(HudLayout::RightColumn + 20).Top(276).Size({260, 56});
  BossHealthUI = AddItem<class BossHealthUI>(top, "boss");
  // Shares the row of the experience bar: the same left edge and width, and a top only 8 pixels
  // higher.
  RectOf(*BossHealthUI).Left(HudLayout::Left).Top(170).Size({HudLayout::BarWidth, 60});  // for the experience

  // Belongs to the top group but not to the progress group, so it stays when only experience and
  // map are hidden.
  BaseButton& pause = AddIconButton(top, ButtonKind::Neutral, "icons/pause").Top(52).Right(48);
  pause.Object().Add<PauseButtonManager>();
  pause.Object().Add<CutoutShiftDown>();
  escapeButton = pause;
}

void KestrowGamePanel::BuildProgress(SceneObject& top) {
  _progressGroup = AddGroup(top, "progress");
  SceneObject& progress = _progressGroup->Object();
  // Added before the bar and the map, so that it lies behind them, and in their group, so that it
  // goes when they go.
  AddTopVeil(progress, 520);
  BuildExperience(progress);
  LevelProgressBaseUI = AddItem<class LevelProgressBaseUI>(progress, "map");
  // A third of its length from stage to stage; the scale gives the chosen one its 120 pixels.
  RectOf(*LevelProgressBaseUI).Size({469.5f, 100}).Scale(1.2f).Left(HudLayout::Left + 47).Top(254);
}

void KestrowGamePanel::BuildExperience(SceneObject& progress) {
  Slider& bar =
      AddBar(progress, BarKind::Experience, 40).Left(HudLayout::Left).Top(178).Width(HudLayout::BarWidth);
  expBarView = bar.Object().Add<ExpBarView>();
  expBarView->slider = bar;
  // Relies on AddBar naming this child "rest", as the bar of the boss does too.
  expBarView->whiteFillImage = bar.Object().FindChild("rest")->Get<UIPicture>();
  expBarView->effectAnim = AddPicture(bar, "bar-fill-gain").Fill(4);
  // Only the alpha is cleared, so the picture is unseen at first but keeps its colour.
  expBarView->effectAnim->Tint.a = 0;
  expBarView->titleText =
      AddText(bar, Style::Caption.Sized(28).Right().Outlined(4, 2), "").Right(22).Width(120).FillY();
  UIPicture& level = AddTag(bar, TagColor::Navy, "", 34).Left(-18);
  // The tag starts with an empty caption but must still contain a text, since the result is used
  // without a check.
  expBarView->text = *level.Object().FindBelow<UIText>();
  // The level tag is both where things fly to and what gets pumped.
  expBarView->flightTarget = level.Object();
  expBarView->pumpObjects = {level.Object()};
}

Wait KestrowGamePanel::ShowAsync() {
  // The wait is passed on to the caller and not waited for here, so the rows below are set without
  // a delay.
  Wait shown = BaseWindow::ShowAsync();
  TopUIVisible(true);
  // The boss bar goes at once and the experience bar is switched on, since they share a row.
  BossHealthUI->HideImmediately();
  StageWavesProgressUI->Hide();
  expBarView->Object().SetActive(true);
  return shown;
}

// Switches whole objects off, unlike PiecesVisible, which only makes them transparent.
void KestrowGamePanel::ShowOnlyTapArea() {
  ShowImmediately();
  // Goes through the direct children and compares addresses, so only the object of the tap area
  // stays active.
  for (size_t i = 0; i < Object().ChildCount(); ++i)
    Object().Child(i).SetActive(&Object().Child(i) == &PlayerAttackInputArea->Object());
}

}  // namespace Game::inline LevelHud
