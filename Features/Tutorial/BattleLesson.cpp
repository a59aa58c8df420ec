/*
 * Changes a running battle for a tutorial step and puts it back in destructors. BattleLesson owns
 * the panel and a token that tells the step to end; the other classes take hold of time and HUD,
 * enemy sorting, one control and the train. A step builds them as locals, so they are undone in
 * reverse order of construction, also when a wait is cancelled. Their destructors use services of
 * the game container, so they have to run while that container still exists.
 */
#include "Features/Tutorial/BattleLesson.hpp"

#include "Engine/World/Waits.hpp"
#include "Features/Aim/TapAimService.hpp"
#include "Features/Infrastructure/Damage/DamageComponent.hpp"
#include "Features/Infrastructure/Damage/InvulnerabilityHandler.hpp"
#include "Features/Infrastructure/DamageNumbers/EnemiesDamageNumbersService.hpp"
#include "Features/Infrastructure/HealthView/HealthableView.hpp"
#include "Features/Infrastructure/HighlightEffectService.hpp"
#include "Features/Infrastructure/Sorting/OrderInLayerConstants.hpp"
#include "Features/LevelHud/KestrowGamePanel.hpp"
#include "Features/PlayerTower/Health/TowerHealthable.hpp"
#include "Features/PlayerTower/Tower.hpp"
#include "Features/Weapons/Runtime/IWeaponsRuntimeController.hpp"
#include "Scripts/Features/Counters/CountersPanelController.hpp"
#include "Scripts/GeneralServices/GameModes/IGameContextService.hpp"
#include "Scripts/Modules/Levels/LevelData.hpp"

namespace Game::inline Tutorial {

// ---- the frame

BattleLesson::BattleLesson(EnemyStageController& stage, const CancelToken& level)
    : Panel(*Container::Game()), Stage(stage), _cancel(level) {
  Panel.CloseRequested.Always([this] { _cancel.Cancel(); });
  Panel.BlockRaycastState(true);
  Run(CheckStageExit(), "The watch over a lesson's battle");
}

// A window counts if its object lies below the holder for PausePanel; one opened elsewhere leaves
// the road free. A pause counts even with no window open.
bool BattleLesson::IsRoadCovered() {
  const SceneObject& popups = InGame<IUIFactory>()->GetHolder(ViewName::PausePanel);
  return InGame<TimeScaleService>()->IsGamePaused() ||
         std::ranges::any_of(InGame<IWindowRegistry>()->OpenedWindows(), [&](const OpenedWindow& opened) {
           return opened.Window && opened.Window->Object().IsBelow(popups);
         });
}

// The order of the tests matters: IsRoadCovered() takes services from the game container, and
// State() needs the stage, so both are checked for existence first.
Task<> BattleLesson::CheckStageExit() {
  co_await Until([this] {
    return !Container::Game() || !Stage || Stage->State() == EnemyStageState::finished || IsRoadCovered();
  });
  _cancel.Cancel();
}

// ---- the curtain

BattleCurtain::BattleCurtain(TutorialPanelController& panel) : _panel(panel) {
  // Without a level or such a feature _glow stays empty, and SetState passes over it.
  if (const Ref<LevelData>& level = _game.Get<ILevelContext>().CurrentLevel)
    _glow = level->Object().FindBelow<SpriteGlowOccludedFeature>();
  SetState(true);
}

BattleCurtain::~BattleCurtain() {
  SetState(false);
  _panel.Finish();
}

// Handles both directions, so a change added here must also say what it goes back to. Going down
// sets fixed values, such as speed 1, not remembered ones; of two curtains at once, the first to
// end would lower both.
void BattleCurtain::SetState(bool isUp) {
  _game.Get<TimeScaleService>().ChangeGameSpeed(isUp ? TutorialTimeScale : 1);
  _game.Get<IHighlightEffectService>().SetTutorialState(isUp);
  _game.Get<TapAimService>().TutorialHintHold = isUp;
  // The raised glow gets the same order as the lowest raised enemy group.
  if (_glow) _glow->SetOrder(isUp ? RaisedEnemies::EnemiesAboveCurtainOrder : OrderInLayerConstants::Glow);
  if (const Ref<KestrowGamePanel>& hud = _game.Get<IGameUIHolder>().GamePanel) hud->PiecesVisible(!isUp);
  _game.Get<CountersPanelController>().SetCountersVisible(!isUp);
  _game.Get<EnemiesDamageNumbersService>().SetShown(!isUp);
}

// ---- enemies above it

RaisedEnemies::RaisedEnemies(EnemyStageController& stage, const Targets& enemies)
    : _heldStageController(stage) {
  // Set before the early return below, so it holds even if no enemy is alive; the destructor
  // clears it in that case too.
  stage.TutorialSortingHold = true;
  for (const Ref<Healthable>& enemy : enemies)
    if (enemy && enemy->IsAlive()) Collect(*enemy);
  // With no groups min_element would give the end iterator, which must not be dereferenced.
  if (_groups.empty()) return;

  // One common shift keeps the enemies' order among themselves: 7, 9 and 12 become 1, 3 and 6.
  const int lowest = std::ranges::min_element(_groups, {}, &Group::orderBefore)->orderBefore;
  for (const Group& raised : _groups)
    raised.group->SetOrder(raised.orderBefore - lowest + EnemiesAboveCurtainOrder);
}

// Takes the outermost sorting groups, as inner ones are sorted within them. The look upwards
// begins at the parent, so that a group does not find itself.
void RaisedEnemies::Collect(Healthable& enemy) {
  const size_t before = _groups.size();
  for (SortingGroup* group : enemy.Object().FindAllBelow<SortingGroup>(Search::WithInactive))
    if (const SceneObject* parent = group->Object().Parent();
        !parent || !parent->FindInParents<SortingGroup>())
      _groups.push_back({group, group->Order(), false});
  // An enemy that yielded no group gets one of its own. It enters the common shift with order 0
  // and is marked, so that the destructor removes it instead of resetting its order.
  if (_groups.size() == before) _groups.push_back({enemy.Object().Add<SortingGroup>(), 0, true});

  HealthBarView* bar = enemy.HealthView() ? enemy.HealthView()->healthBar.Get() : nullptr;
  // A bar that is already off is not remembered, so the destructor does not switch on what was not
  // switched off here.
  if (!bar || !bar->Object().IsActive()) return;
  bar->EnabledState(false);
  _hiddenHealthBars.emplace_back(&enemy, bar);
}

RaisedEnemies::~RaisedEnemies() {
  for (const Group& raised : _groups)
    if (raised.group) raised.isAdded ? raised.group->Remove() : raised.group->SetOrder(raised.orderBefore);
  // An enemy that died in the meantime keeps its bar off.
  for (const auto& [enemy, bar] : _hiddenHealthBars)
    if (bar && enemy && enemy->IsAlive()) bar->EnabledState(true);
  if (_heldStageController) _heldStageController->TutorialSortingHold = false;
}

// ---- a control above it

LiftedControl::LiftedControl(SceneObject& control)
    : _component(control.Find<UITutorialComponent>()), _hasAddedComponent(!_component) {
  // The flag was derived from the component found in the initialiser list, which is declared
  // before it and so is set first.
  if (_hasAddedComponent) _component = control.Add<UITutorialComponent>();
  _isLifted = _component->SetNewCanvas(control, TutorialUIOrder);
  // If no canvas could be made, the objects are switched off, and the caller has to ask IsLifted()
  // before going on.
  ShowObjects(_isLifted);
}

LiftedControl::~LiftedControl() {
  if (!_component) return;
  ShowObjects(false);
  // The canvas goes first, because the call needs the component that may be removed next.
  if (_isLifted) _component->DestroyTutorialCanvas();
  if (_hasAddedComponent) _component->Remove();
}

void LiftedControl::ShowObjects(bool state) {
  for (const Ref<SceneObject>& object : _component->tutorialObjects)
    if (object) object->SetActive(state);
}

// ---- the train

MutedTrain::MutedTrain(EnemyStageController& stage) : _stage(stage) {
  const Ref<Tower>& tower = _game.Get<ITowerHolder>().Tower;
  // Without a tower the weapons are left alone too, and the empty _train keeps the destructor from
  // starting them.
  if (!tower) return;
  _train = tower->TowerHealthable.Get();
  _train->DamageComponent().Invulnerability().StartInvulnerability();
  auto& weapons = _game.Get<IWeaponsRuntimeController>();
  weapons.TutorialSkipAttack(true);
  weapons.EndAttackFlow();
}

MutedTrain::~MutedTrain() {
  auto& weapons = _game.Get<IWeaponsRuntimeController>();
  weapons.TutorialSkipAttack(false);
  if (!_train) return;
  _train->DamageComponent().Invulnerability().ResetInvulnerability();
  // A step that ended because the battle was over must not set the weapons going again.
  if (_stage && _stage->State() == EnemyStageState::battle && _game.Get<IGameContextService>().IsInGameplay())
    weapons.StartAttackFlow();
}

}  // namespace Game::inline Tutorial
