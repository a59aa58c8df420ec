#pragma once
#include "Engine/UI/Build.hpp"
#include "Engine/UI/Carousel.hpp"
#include "Scripts/Game.hpp"

namespace Game::inline SharedControls {

struct SlotParams {
  float Duration = 3;  // seconds that a spin takes at least
  float Length = 250;  // of a cell along the strip, in layout pixels
  bool Vertical = true;
};

// A cell of a reel. It stands on one object with its picture.
class CasinoReelItem final : public Component {
 public:
  Ref<SceneObject> currentPreviewObject;
  int index = 0;  // of the prize that the object stands for

  // Shows an element of the interface instead of the picture.
  void SetPreviewObject(SceneObject& preview, int i);
};

// A reel of prizes that turns and stops at one of them, also while the game is paused.
//
//   CasinoSlot& reel = AddCasinoSlot(machine, {});
//   reel.OnPreviewCalled.Always([](UIPicture& cell, int place) { cell.Show(icons[place]); });
//   reel.Initialize({3, 5, 8});
//   co_await reel.Spin(5);
class CasinoSlot final : public Component, public Placed<CasinoSlot> {
 public:
  explicit CasinoSlot(const SlotParams& params) : _params(params) {}

  // From now on this cell stands for the prize at that place of the list, and is to show it.
  Event<UIPicture&, int> OnPreviewCalled;

  // Prizes by their numbers.
  void Initialize(std::vector<int> prizes);
  void ImmediatelyJump(int prize);
  // Over when the reel stands. A spin that still runs ends at once. Without such a prize there is none.
  Wait Spin(int winner, int prevWinner = 0, float additionalDuration = 0);
  // Ends a running spin at its winner.
  void SkipSpin();
  bool IsSpinning() const { return _spin && !_spin->IsOver(); }
  // The cell that shows a prize, if it can be seen now.
  UIPicture* CellOf(int prize) const;

 protected:
  void Created() override;
  void Destroyed() override { FinishSpin(); }

 private:
  int PlaceOf(int prize, int atLeast = 0) const;
  void FinishSpin();

  SlotParams _params;
  Ref<Carousel> _strip;
  std::vector<int> _prizes;
  Tween _scroll, _shake;
  Owner<WaitCore> _spin;
};

CasinoSlot& AddCasinoSlot(UIParent parent, const SlotParams& params);

}  // namespace Game::inline SharedControls
