#pragma once
#include "Engine/Animation/ClipPlayer.hpp"
#include "Engine/Graphics/SpriteRenderer.hpp"
#include "Engine/Scene/Template.hpp"
#include "Features/BlockSelection/BlockPreview.hpp"
#include "Features/Infrastructure/IIconService.hpp"
#include "Features/Infrastructure/PreserveSpriteAspect.hpp"
#include "Features/Stops/FortuneWheel/FortuneWheelRewards.hpp"
#include "Features/Stops/StopComponent.hpp"
#include "packages/vibration/VibrationService.hpp"

namespace Game::inline Stops {

// The wheel beside the road, and above it the prize that its pointer is on.
class FortuneWheelStopComponent final : public StopComponent {
 public:
  Ref<SceneObject> passengerRoot;

  void Build();

  // Puts their icons on the disc, and takes the prize above it away.
  void SetRewards(FortuneWheelRewards segments);
  // Over when the pointer rests on the middle of that segment.
  Task<> Spin(int winner);
  int SegmentUnderPointer() const;
  const SpriteRenderer& SectorIcon(int segment) const { return *_rewards[size_t(segment)]; }

 private:
  void UpdateSectorPreview();
  void ShowPrize(const FortuneWheelReward& segment);

  FortuneWheelRewards _segments;
  int _lastPreviewIndex = -1;
  bool _isUnknownPrizeLogged = false;

  Ref<SceneObject> _contentRotator, _arrow;
  std::vector<Ref<SpriteRenderer>> _rewards;  // in the order of the segments
  Ref<SceneObject> _rewardPreviewObject, _rewardRoot;
  Ref<SpriteRenderer> _currentReward, _evoIcon;
  std::vector<Ref<SpriteRenderer>> _previewLight;
  Ref<PreserveSpriteAspect> _preserveSprite;
  Ref<BlockPreview> _blockPreview;
  Ref<ClipPlayer> _lights;

  Inject<IIconService> _iconService;
  Inject<IBlockConfigService> _blockConfigService;
  Inject<IVibrationService> _vibrationService;
};

extern const Template FortuneWheelTemplate;

}  // namespace Game::inline Stops
