#pragma once
#include "Features/Global/UI/SharedControls/ChoiceControls.hpp"
#include "Features/PlayerTower/TowerLeveling/ITowerLevelingService.hpp"
#include "Features/PlayerTower/TowerLeveling/TowerLevelingConfig.hpp"
#include "Scripts/GeneralServices/Localization/ILocalizationService.hpp"

// The small pieces of the train's page.
namespace Game::inline Pages {

struct TowerStatLook {
  TowerStatType stat;
  std::string_view icon, nameKey;
};
// In the order of the page, which is that of TowerStatType.
extern const std::array<TowerStatLook, 3> TowerStatLooks;

// "train-rank-driver" for the title "Driver-2". Below "icons/" it is the small badge, with "-large" the big
// one.
std::string TowerRankBadge(const TowerLevelingConfig& config, int rank);

// One stat that can be upgraded. The whole card is the button.
class TowerCardView final : public BaseButton {
 public:
  struct Offer {
    int upgrades;   // in this band
    float percent;  // of this band, after the purchase
    int64_t price;
    bool isMaxed, isAffordable;
  };

  static TowerCardView& Add(UIParent parent, const TowerStatLook& look);
  void SetOffer(const Offer& offer);

 private:
  Ref<UIText> _level, _value, _price;
  Ref<SceneObject> _coin;
  Inject<ILocalizationService> _localizationService;
};

// Chooses how many upgrades one tap buys.
class UpgradeAmountSelector final : public TabSwitcherView {
 public:
  static constexpr int SegmentCount = 3, DefaultSegmentIndex = 0;

  Event<int> OnAmountSelected;  // another segment

  static UpgradeAmountSelector& Add(UIParent parent);
  int SelectedIndex() const { return CurrentIndex(); }
  // Ignored for a segment that doesn't exist.
  void SetLabel(int index, std::string_view text);
  // From the selected segment downwards; the first one if none is available.
  void SelectHighestAvailableAmount(const std::function<bool(int)>& isAvailable);
};

// A small button with a picture and a count.
class DesignItemUI final : public BaseButton {
 public:
  static DesignItemUI& Add(UIParent parent);
  void SetData(std::string_view icon, int count, bool interactable);

 private:
  Ref<UIPicture> _preview;
  Ref<UIText> _countText;
};

enum class BlockLevelingMilestoneType {
  None = 0,
  HP = 1,
  DMG = 2,
  DEF = 3,
  PlayerDEF = 4,
  CritChance = 6,
  CritValue = 7,
  BlockChance = 8,
  AbilityDMG = 9,
};

// Name, picture and unit of what a milestone can improve.
struct TowerLevelingIconConfig {
  BlockLevelingMilestoneType MilestoneType;
  std::string_view MilestoneNameLocalizationKey, Sprite;
  enum ValueShowFormat ValueShowFormat = ValueShowFormat::Percent;

  // A type without a row is a programming error.
  static const TowerLevelingIconConfig& GetConfig(BlockLevelingMilestoneType type);
};

}  // namespace Game::inline Pages
