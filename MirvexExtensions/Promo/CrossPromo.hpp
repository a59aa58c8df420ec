#pragma once
#include "Engine/UI/Build.hpp"
#include "MirvexExtensions/Mirvex.hpp"
#include "MirvexExtensions/Promo/CrossPromoService.hpp"

namespace Game::inline MirvexExtensions {

enum class InPlayMediationWinner { CrossPromo = 0, InPlay = 1 };

struct InPlayMediationCalculator {
  // Compares what each would earn in a second of the slot.
  static InPlayMediationWinner ChooseWinner(double crossCpm, int crossRefreshTimeout, double inPlayRevenue,
                                            int inPlayRefreshTimeout, float inPlayCoef, bool force);
};

// The backend's ad for the slot.
class InPlayService {
 public:
  bool IsAvailable() const;
  bool TryShow(const UIRect& promoRect);
  void Hide() { _backend->HideInPlay(); }

 private:
  Inject<Mirvex> _mirvex;
  Inject<MirvexBackend> _backend;
};

// A place on the screen for a video of the promotion or an in-play ad. While it is empty it has no frame and
// takes no click.
class CrossPromo final : public Component {
 public:
  enum class MediationType { CrossPromo = 0, InPlay = 1, Mediation = 2, Disabled = 3 };

  // Starts the promotion, where the remote settings and the player's consent allow it.
  static void Init(Mirvex& mirvex, MirvexBackend& backend, CrossPromoService& service);

  void Build();
  // Fills it now, again and again, and as soon as the promotion is ready.
  void Show();
  void Hide();

 protected:
  void Created() override;

 private:
  // Each gives the seconds until the next filling, or 0 when nothing is shown.
  int ShowMediated();
  int Mediate();
  int TryShowCrossPromo(const CrossPromoResponseLine* line);
  int TryShowInPlay();
  void HideAds();
  void RefreshIn(float seconds);
  Task<> RefreshRoutine(float seconds);
  void OnVideoFinished();

  Inject<Mirvex> _mirvex;
  Inject<MirvexBackend> _backend;
  Inject<CrossPromoService> _service;
  Inject<InPlayService> _inPlayService;
  Ref<UIRect> _promoRect;
  Ref<UIPicture> _inPlayImage;
  Ref<UIText> _inPlayText;
  Ref<VideoPlayer> _videoPlayer;
  Ref<BaseButton> _promoButton;
  Task<> _refreshRoutine;
  bool _isWanted = false, _isCrossPromoShown = false;
  double _shownAt = 0;
  Connections _connections;
};

// 208 x 208.
CrossPromo& AddCrossPromo(UIParent parent);

// Tells the author of a screen whether the slot is large enough.
class PromoBoxResizer final : public Component {
 public:
  static constexpr float MinLogicalSize = 140, BaselineWidth = 320;

  bool overrideReferenceResolution = false;
  Vec2 overrideRes{1440, 2960};
  // ---- of the last check
  Vec2 refRes;
  float minPx = 0;
  std::string refSource, status;

  void Recalculate();
};

}  // namespace Game::inline MirvexExtensions
