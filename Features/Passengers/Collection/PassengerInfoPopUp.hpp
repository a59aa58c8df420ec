#pragma once
#include "Engine/Graphics/SpriteRenderer.hpp"
#include "Features/Global/UI/SharedControls/CollectionControls.hpp"
#include "Features/Global/UI/SharedControls/GrayscaleImage.hpp"
#include "Features/Infrastructure/RarityColorConfig.hpp"
#include "Features/Passengers/Collection/PassengerLockedInfoBubble.hpp"
#include "Features/Passengers/PassengerUpgradeState.hpp"
#include "Scripts/GeneralServices/Localization/ILocalizationService.hpp"
#include "Scripts/Modules/ViewSystem/BaseButton.hpp"
#include "Scripts/Modules/ViewSystem/LocalizedWindow.hpp"

namespace Game::inline Passengers {

// One level of an ability. It is grey and has a lock until the collection has opened it.
class PassengerAbilityUnlockItemView final : public BaseButton {
 public:
  static PassengerAbilityUnlockItemView& Add(UIParent parent);

  void SetView(const RarityColorConfig& colors, std::string_view icon, bool isUnlocked);
  void SetUnlocked(bool isUnlocked);

 private:
  Ref<UIPicture> _back, _art, _icon, _pips;
  Ref<SceneObject> _lockObject;
  Ref<GrayscaleImage> _grayscale;
};

// The table that compares two levels. Its rows stay below their root for the next use.
class IPassengerUpgradeStatViewFactory {
 public:
  using Stat = PassengerUpgradeStatViewData;

  virtual ~IPassengerUpgradeStatViewFactory() = default;

  // With `animateChanges` a value that isn't the one shown before punches.
  virtual void Refresh(SceneObject& root, const std::vector<Stat>& stats, bool animateChanges) = 0;
  virtual void Clear(SceneObject& root) = 0;

  virtual std::string NameOf(const Stat& stat) const = 0;
  virtual std::string_view IconOf(const Stat& stat) const = 0;
  // "148", "30%" or "5.5s".
  virtual std::string Format(const Stat& stat, float value) const = 0;
  // Between the two values as they are read, so 0 when they read alike.
  virtual float GainOf(const Stat& stat) const = 0;
};

class PassengerUpgradeStatViewFactory final : public IPassengerUpgradeStatViewFactory {
 public:
  void Refresh(SceneObject& root, const std::vector<Stat>& stats, bool animateChanges) override;
  void Clear(SceneObject& root) override;
  std::string NameOf(const Stat& stat) const override;
  std::string_view IconOf(const Stat& stat) const override;
  std::string Format(const Stat& stat, float value) const override;
  float GainOf(const Stat& stat) const override;

 private:
  Inject<ILocalizationService> _localizationService;
};

// One kind of the collection: what it does, what its next level brings, and the button that buys levels.
class PassengerInfoPopUp final : public LocalizedWindow {
 public:
  Ref<UIPicture> headerBack, rarityBadge, abilityIcon;
  Ref<UIText> titleText, lvlText, rarityText, skillDescriptionText;
  Ref<CardsBar> cardsProgress;

  Ref<SceneObject> abilityUnlocksGroup, abilityUnlocksRoot;
  Ref<PassengerAbilityUnlockItemView> abilityUnlockFlyingItem;
  Ref<PassengerLockedInfoBubble> abilityUnlockBubble;
  Ref<SceneObject> statsRoot;
  Ref<UIRect> tooltipRoot;  // notes stand on it

  Ref<BaseButton> upgradeButton;
  Ref<UIText> upgradeText, upgradePriceText;
  Ref<SceneObject> upgradePriceBack, upgradeIndicator;
  // In place of the button at the highest level.
  Ref<SceneObject> maxLevelGroup;
  // In place of the button while the train's level is too low.
  Ref<SceneObject> towerLevelLockGroup;
  Ref<UIText> requiredTowerLevelText;
  Ref<BaseButton> goToTowerUpgradeButton;

  void Build();
  void ShowFigure(std::string_view drawing);
  void SetInteractable(bool isInteractable) { CanvasGroup().Interactable = isInteractable; }

 private:
  void BuildHeader(UIRect& panel);
  void BuildUpgrade(UIRect& panel);

  Ref<SpriteRenderer> _figure;
};

}  // namespace Game::inline Passengers
