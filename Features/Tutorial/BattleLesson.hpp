#pragma once

#include "Features/Battle/EnemyStageController.hpp"
#include "Features/Infrastructure/HealthView/HealthBarView.hpp"
#include "Scripts/GeneralServices/TimeScale/TimeScaleService.hpp"
#include "Scripts/Modules/Tutorial/TutorialHighlightUtility.hpp"

// What a lesson changes in a battle. Each is a local of the lesson's task, and undoes its change when it
// ends.
namespace Game::inline Tutorial {

// The frame of one step. It keeps touches from the road and the HUD. Its token is cancelled with the level's,
// by the close button, at the end of the battle and by any window over the road.
class BattleLesson final : public Living {
 public:
  BattleLesson(EnemyStageController& stage, const CancelToken& level);
  ~BattleLesson() override { EndLife(); }

  static bool IsRoadCovered();

  TutorialPanelController Panel;
  const Ref<EnemyStageController> Stage;

  CancelToken Token() const { return _cancel.Token(); }

 private:
  Task<> CheckStageExit();

  CancelSource _cancel;
};

// The time behind the panel's curtain: slow motion and a brighter glow, without the HUD, the numbers of hits
// and the aiming hint.
class BattleCurtain {
 public:
  static constexpr float TutorialTimeScale = 0.05f;

  explicit BattleCurtain(TutorialPanelController& panel);
  BattleCurtain(const BattleCurtain&) = delete;
  ~BattleCurtain();

 private:
  void SetState(bool isUp);

  TutorialPanelController& _panel;
  Container& _game = *Container::Game();
  Ref<Drawable> _glow;
};

// Holds enemies above the curtain, without their health bars.
class RaisedEnemies {
 public:
  static constexpr int EnemiesAboveCurtainOrder = 1;

  RaisedEnemies(EnemyStageController& stage, const Targets& enemies);
  RaisedEnemies(const RaisedEnemies&) = delete;
  ~RaisedEnemies();

 private:
  struct Group {
    Ref<SortingGroup> group;
    int orderBefore;
    bool isAdded;
  };

  void Collect(Healthable& enemy);

  Ref<EnemyStageController> _heldStageController;
  std::vector<Group> _groups;
  std::vector<std::pair<Ref<Healthable>, Ref<HealthBarView>>> _hiddenHealthBars;
};

// Holds a control of the HUD above the touch block, and shows its tutorialObjects.
class LiftedControl {
 public:
  static constexpr int TutorialUIOrder = 30000;

  explicit LiftedControl(SceneObject& control);
  LiftedControl(const LiftedControl&) = delete;
  ~LiftedControl();

  bool IsLifted() const { return _isLifted; }

 private:
  void ShowObjects(bool state);

  Ref<UITutorialComponent> _component;
  bool _hasAddedComponent, _isLifted;
};

// The train neither fires nor takes damage. Afterwards it fires if the stage's battle is running.
class MutedTrain {
 public:
  explicit MutedTrain(EnemyStageController& stage);
  MutedTrain(const MutedTrain&) = delete;
  ~MutedTrain();

 private:
  Container& _game = *Container::Game();
  Ref<EnemyStageController> _stage;
  Ref<Healthable> _train;
};

}  // namespace Game::inline Tutorial
