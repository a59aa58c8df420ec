#pragma once
#include "Features/Global/UI/SharedControls/GameRewardsShowAnimHandler.hpp"
#include "Features/Stops/NewsStand/NewsStandOutcomeGenerator.hpp"
#include "Features/Stops/Views/StopScreen.hpp"
#include "Scripts/Modules/ViewSystem/LocalizedWindow.hpp"

namespace Game::inline Stops {

// Scratches away the picture on its object, in real time.
class ErosionRevealController final : public Component {
 public:
  // Calls back once, when enough is gone to tell what lies below. A cover that can't erode goes at once.
  Task<> RevealAsync(std::function<void()> onRevealThreshold);
  void ResetReveal() { Show(0); }
  void HideCompletely() { Show(1); }

 protected:
  void Created() override;

 private:
  void Show(float erosion);
};

// A prize under a cover.
class NewsStandCellView final : public BaseButton {
 public:
  Event<NewsStandCellView&> ScratchStarted;  // its listener gives the cell its prize
  Event<NewsStandCellView&> Revealed;        // once for each scratch

  static NewsStandCellView& Add(UIParent parent);

  int SelectedRewardIndex() const { return _selectedRewardIndex; }  // -1 without a prize
  bool IsRevealed() const { return _isRevealed; }                   // from the scratch on
  void Initialize(int rewardIndex, std::string_view picture);
  void ResetCell();
  void Lock() { Button->SetInteractable(false); }

  void PlayIdleShine();
  void PlayWinAnimation();
  void FadeOutNonWinner();

 private:
  Task<> Reveal();

  int _selectedRewardIndex = -1;
  bool _isRevealed = false;
  Task<> _reveal;
  Ref<UIPicture> _rewardImage, _shineImage, _gleam;
  Ref<ErosionRevealController> _erosionController;
};

// The marks of one prize.
class NewsStandRewardProgressView final : public Component {
 public:
  int rewardIndex = 0;

  static NewsStandRewardProgressView& Add(UIParent parent, Vec2 place, int rewardIndex, int slots,
                                          std::string_view caption);

  int Target() const { return int(_slots.size()); }
  bool IsCompleted() const { return _currentCount >= Target(); }
  void ResetProgress(std::string_view picture);
  void AddProgress();

 private:
  void UpdateVisuals();

  int _currentCount = 0;
  std::vector<Ref<UIPicture>> _slots, _backgrounds;
  Ref<UIText> _winText;
  Ref<Light> _commonBackground;
  Inject<GameRewardsShowAnimHandler> _sparkles;
};

// The scratch card in its typewriter.
class NewsStandGameView final : public LocalizedWindow {
 public:
  std::vector<Ref<NewsStandCellView>> cells;
  std::vector<Ref<NewsStandRewardProgressView>> progressBars;

  void Build();
  static NewsStandBoard Board(int rewardSprites);
  // With a picture for each reward index.
  void ResetBoard(const std::vector<std::string>& rewardSprites);
  void Celebrate(int rewardIndex);

 private:
  GameBackdrop _backdrop;
  Ref<SceneObject> _lever;
};

}  // namespace Game::inline Stops
