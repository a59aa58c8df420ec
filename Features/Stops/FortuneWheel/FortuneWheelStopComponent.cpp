/*
 * Builds the wheel and turns it to a winner chosen elsewhere, showing the prize under the pointer
 * in large as the segments pass. SetRewards must come before Spin, as it supplies the segments
 * that the preview reads. While turning, each step sets the rotator's angle and then asks which
 * segment that angle means; a change of segment refreshes the preview and kicks the pointer. The
 * rotator's angle is thus the single source for both the picture and the preview.
 */
#include "Features/Stops/FortuneWheel/FortuneWheelStopComponent.hpp"

#include <cmath>

#include "Engine/Animation/FigureObjects.hpp"
#include "Engine/Graphics/SortingGroup.hpp"
#include "Engine/Tween/ObjectTweens.hpp"
#include "Engine/Tween/Sequence.hpp"
#include "Engine/World/Waits.hpp"
#include "Features/Stops/Templates/StopTemplates.hpp"
#include "Features/Weapons/Block/BlockWeaponKinds.hpp"
#include "Scripts/Extensions/PumpAnim.hpp"

namespace Game::inline Stops {
namespace {

constexpr int WheelSegments = FortuneWheelRewardFactory::SEGMENTS_COUNT;
constexpr float SegmentAngle = 360.0f / WheelSegments;
constexpr int SpinCount = 4;       // full turns
constexpr float SpinDuration = 4;  // seconds
constexpr float WindUpSeconds = 0.25f, WindUpAngle = 12;
// Must stay below half a segment, which is 30 degrees, or the disc could stop over a neighbour of
// the winner.
constexpr float MostOffTarget = 20;  // degrees by which the disc stops beside its goal, before it settles
constexpr float SettleDelay = 0.1f, PreviewDelay = 0.2f;
constexpr float SectorIconScale = 0.48f;
constexpr float PreviewScale = 2.1f;  // of the sizes below
constexpr float LargePrizeSize = 1.3f, BuffPrizeSize = 1.1f, CurrencyPrizeSize = 1.05f;
constexpr int PreviewOrder = 200;

}  // namespace

const Template FortuneWheelTemplate{"stop-wheel",
                                    [](SceneObject& root) { root.Add<FortuneWheelStopComponent>().Build(); }};

void FortuneWheelStopComponent::Build() {
  SceneObject& figure = AddStation(*this, "stop-wheel");
  _lights = figure.Get<ClipPlayer>();
  _arrow = PartOf(figure, "pointer");
  PartOf(figure, "jack").SetActive(false);
  passengerRoot = AddPlaceAt(figure, "stand");
  passengerRoot->Move({0.3f, 0});

  // At 0 the pointer stands between two segments, and they follow each other against the clock. The drawing
  // has its first place under the pointer and counts with the clock.
  SceneObject& disc = PartOf(figure, "disc");
  // The rotator takes the disc's place and carries it, so the disc can keep a fixed offset of half
  // a segment while the code counts angles from 0.
  _contentRotator = figure.AddChild("rotator");
  _contentRotator->SetLocalPosition(disc.LocalPosition());
  disc.SetParent(_contentRotator.Get(), Keep::LocalPlace);
  disc.SetLocalPosition({});
  disc.SetLocalAngle(SegmentAngle / 2);
  for (int i = 0; i < WheelSegments; ++i) {
    // Maps segments to the drawing's places in the opposite direction: segment 0 goes to prize-1,
    // 1 to prize-6, 2 to prize-5 and 5 to prize-2.
    SceneObject& place = PartOf(disc, "prize-" + std::to_string((WheelSegments - i) % WheelSegments + 1));
    place.SetLocalScale(SectorIconScale);
    _rewards.push_back(place.Add<SpriteRenderer>(nullptr, disc.Get<SpriteRenderer>().Order() + 1));
  }

  _rewardPreviewObject = AddPlaceAt(figure, "show");
  _rewardPreviewObject->Add<SortingGroup>(PreviewOrder);
  SceneObject& light = AddFigure(*_rewardPreviewObject, "fx-prize-light");
  light.SetLocalScale(1.3f);
  for (const char* part : {"glow", "rays"})
    _previewLight.push_back(PartOf(light, part).Get<SpriteRenderer>());
  _rewardRoot = _rewardPreviewObject->AddChild("prize");
  // The preview scale sits on a child of its own because the pump animation runs on the root
  // above. The block preview and the grade mark hang from that root, so they pump along without
  // taking this scale.
  SceneObject& sized = _rewardRoot->AddChild("sized");
  sized.SetLocalScale(PreviewScale);
  SceneObject& icon = sized.AddChild("icon");
  _currentReward = icon.Add<SpriteRenderer>(nullptr, 10);
  _preserveSprite = icon.Add<PreserveSpriteAspect>();
  _blockPreview = AddBlockPreview(*_rewardRoot, 10);
  SceneObject& mark = _rewardRoot->AddChild("grade");
  mark.SetLocalPosition({0.9f, 1});
  mark.SetLocalScale(0.7f);
  _evoIcon = mark.Add<SpriteRenderer>(nullptr, 11);
  _rewardPreviewObject->SetActive(false);
}

// Needs at least as many segments as the wheel has places, since they are read by index without a
// check.
void FortuneWheelStopComponent::SetRewards(FortuneWheelRewards segments) {
  _segments = std::move(segments);
  for (size_t i = 0; i < _rewards.size(); ++i)
    _rewards[i]->SetPicture(_iconService->GetFortuneWheelRewardIcon(_segments[i].Type));
  _rewardPreviewObject->SetActive(false);
  // No segment has the index -1, so the first step of the next spin counts as a change and fills
  // the preview.
  _lastPreviewIndex = -1;
}

int FortuneWheelStopComponent::SegmentUnderPointer() const {
  // The disc turns towards negative angles: -90 gives 1.5, rounded down to segment 1.
  int passed = int(std::floor(-_contentRotator->LocalAngle() / SegmentAngle));
  // The remainder keeps the sign in C++, so six is added before the second one. Winding up from 0
  // to 12 degrees gives -1, which becomes segment 5.
  return (passed % WheelSegments + WheelSegments) % WheelSegments;
}

Task<> FortuneWheelStopComponent::Spin(int winner) {
  SceneObject& rotator = *_contentRotator;
  // Whole turns from earlier spins are dropped, so that the distance to the target doesn't depend
  // on them.
  float start = std::fmod(rotator.LocalAngle(), 360.0f);  // from -360 to 0
  // Aims at the middle of the segment: winner 2 gives -150 - 1800 = -1950, and 1950 / 60 = 32.5
  // leads back to segment 2. The extra turn makes up for a start of nearly -360, so at least four
  // full turns remain.
  float target = -(float(winner) + 0.5f) * SegmentAngle - (SpinCount + 1) * 360.0f;
  // It also decides how long the wheel turns.
  float off = World::Current().Dice().Number(-MostOffTarget, MostOffTarget);
  auto turn = [this](float from, float to, float seconds) {
    return TweenValue(from, to, seconds, [this](float angle) {
      _contentRotator->SetLocalAngle(angle);
      UpdateSectorPreview();
    });
  };
  _lights->Play("wheel-spins");
  // Winds up backwards, spins past or short of the goal, waits and settles on it. Settling takes
  // 0.02 seconds per degree but no less than 0.2: 20 degrees take 0.4, while 5 degrees take 0.2.
  // The preview appears after 0.45 seconds, already filled by the earlier steps.
  co_await Sequence(rotator)
      .Append(turn(start, start + WindUpAngle, WindUpSeconds))
      .Append(turn(start + WindUpAngle, target + off, SpinDuration).Ease(Ease::OutCubic))
      .Interval(SettleDelay)
      .Append(turn(target + off, target, std::clamp(std::abs(off) * 0.02f, 0.2f, 0.6f)).Ease(Ease::OutBack))
      .CallAt(WindUpSeconds + PreviewDelay, [this] {
        _rewardPreviewObject->SetActive(true);
        PumpAnim::Pump(*_rewardRoot);
        // The last light is the rays. Their endless turn is tied to the preview being active, and
        // SetRewards hides that.
        TweenSpin(_previewLight.back()->Object(), -360, 14)
            .Ease(Ease::Linear)
            .Forever()
            .WhileActive(*_rewardPreviewObject);
      });
  // The pointer's swing back is brought to its end first, so the punch starts from an upright
  // pointer.
  CompleteTweens(*_arrow);
  TweenPunchScale(*_arrow, {.by = {0.2f, 0.2f}, .seconds = 0.5f, .vibrato = 2, .elasticity = 0.5f});
  _lights->Play("wheel-wins");
}

void FortuneWheelStopComponent::UpdateSectorPreview() {
  int segment = SegmentUnderPointer();
  // Runs on each step of the turn, but goes on only when another segment has come under the
  // pointer.
  if (std::exchange(_lastPreviewIndex, segment) == segment) return;
  ShowPrize(_segments[size_t(segment)]);
  _vibrationService->VibratePreset(HapticPreset::RigidImpact);
  PumpAnim::Pump(*_rewardRoot);
  // On a fast wheel the last swing may still be running, and it would pull against the new angle.
  KillTweens(*_arrow);
  _arrow->SetLocalAngle(24);  // a peg has pushed it aside
  TweenTurn(*_arrow, 0, 0.2f).Ease(Ease::OutBack);
}

// Shows one prize per segment: the first card if there is one, else the first collection
// passenger, else the currency.
void FortuneWheelStopComponent::ShowPrize(const FortuneWheelReward& segment) {
  const RewardData& reward = segment.Data;
  const CardData* card = reward.CardsRewards.empty() ? nullptr : reward.CardsRewards.front().get();
  CardType type = card                                   ? card->cardType()
                  : !reward.PassengerCardRewards.empty() ? CardType::Passenger
                  : !reward.CurrencyRewards.empty()      ? CardType::Currency
                                                         : CardType::none;
  std::string picture;
  float size = BuffPrizeSize;
  int rarityIndex = 0;
  const BlockCachedConfig* block = nullptr;
  if (type == CardType::Block) {
    // For an unknown block the pointer stays null, and the segment's general icon is shown
    // instead.
    if (_blockConfigService->HasBlock(card->inTypeIndex))
      block = _blockConfigService->GetBlockConfigByID(card->inTypeIndex);
  } else if (type == CardType::BlockWeapon) {
    // A negative rarity index is raised to 0, since it selects the colours below. Prizes other
    // than weapons stay at 0.
    rarityIndex = std::max(0, card->rarityIndex), size = LargePrizeSize;
    if (card->inTypeIndex > 0) picture = BlockWeaponPicture(BlockWeaponType(card->inTypeIndex), rarityIndex);
  } else if (type == CardType::AllTowerBuff) {
    picture = _iconService->GetRewardIcon(*card);
  } else if (type == CardType::Currency) {
    picture = _iconService->GetRewardIcon(reward), size = CurrencyPrizeSize;
  } else if (type == CardType::Passenger) {
    picture = _iconService->GetPassengerHeadIcon(card ? PassengerType(card->inTypeIndex)
                                                      : reward.PassengerCardRewards[0].PassengerType);
    size = LargePrizeSize;
  } else if (card && !std::exchange(_isUnknownPrizeLogged, true)) {
    Log::Gameplay::Error("Fortune wheel: no preview for a card of the type {0}", int(type));
  }
  // Catches whatever found no picture above, such as skins, which come without a card and so
  // aren't logged.
  if (picture.empty()) picture = _iconService->GetFortuneWheelRewardIcon(segment.Type);

  // Block and icon exclude each other: with a block the icon is hidden, and without one the block
  // preview is given null.
  _blockPreview->SetBlockSpritesUI(block);
  _currentReward->Object().SetActive(!block);
  _currentReward->SetPicture(picture);
  _preserveSprite->SetTargetSize(size);
  const RarityColorConfig& rarity = *_iconService->GetRarityColorConfig(rarityIndex);
  for (const auto& light : _previewLight) light->SetColor(rarity.fortuneWheelLight);
  _evoIcon->Object().SetActive(rarityIndex > 0);
  _evoIcon->SetPicture(rarity.evoIcon);
}

}  // namespace Game::inline Stops
