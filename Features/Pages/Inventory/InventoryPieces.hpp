#pragma once
#include "Engine/UI/ScrollView.hpp"
#include "Features/InfoTooltip/IInfoTooltipService.hpp"
#include "Features/Infrastructure/IIconService.hpp"
#include "Features/Infrastructure/PlayerWeaponIcons.hpp"
#include "Features/PlayerWeapon/Render/IPlayerWeaponPreviewService.hpp"
#include "Scripts/Features/CurrencyRefill/ICurrencyRefillService.hpp"
#include "Scripts/GeneralServices/Audio/IAudioService.hpp"
#include "Scripts/GeneralServices/Currency/BaseCurrencyService.hpp"
#include "Scripts/GeneralServices/Localization/ILocalizationService.hpp"
#include "Scripts/GeneralServices/Localization/Localization.hpp"
#include "Scripts/Modules/ViewSystem/IViewService.hpp"
#include "Scripts/Modules/ViewSystem/IViewStorage.hpp"
#include "Scripts/Modules/ViewSystem/Kit/Tile.hpp"
#include "Scripts/Modules/ViewSystem/Kit/Window.hpp"
#include "Scripts/Modules/ViewSystem/LocalizedWindow.hpp"

// What the screens of the hero's page share.
namespace Game::inline Pages {

using WeaponPart = PlayerWeaponPartBalanceConfig;

inline constexpr Color LockedWeaponTint = Color::Hex(0x2A3468), LockedWeaponName = Color::Hex(0x8C9BBC);

// The rules belong to IPlayerWeaponService. A controller asks, acts and redraws.
class InventoryController {
 protected:
  std::string Text(std::string_view key) const { return _localizationService->Localize(key); }
  std::string NameOf(PlayerWeaponType weapon) const;
  void ShowNote(std::string_view key, const UIRect& above) const;
  // An offer of what is missing, or else a note.
  void AnswerShortage(CurrencyType currency, int64_t price, const UIRect& noteAbove) const;

  template <class View>
  View* GetView(ViewName name) {
    return _viewService->GetView<View>(_container, name);
  }

  Connections _connections;
  Inject<IPlayerWeaponService> _playerWeaponService;
  Inject<IIconService> _iconService;
  Inject<ILocalizationService> _localizationService;
  Inject<IInfoTooltipService> _infoTooltipService;
  Inject<ICurrencyRefillService> _currencyRefillService;
  Inject<IAudioService> _audioService;

 private:
  Container& _container = *Container::Current();
  Inject<IViewService> _viewService;
};

// Redraws once in the next frame, however often it is asked: one tap may spend a currency fifty times.
class LateRefresh final : public Living {
 public:
  explicit LateRefresh(std::function<void()> refresh) : _refresh(std::move(refresh)) {}

  void Request();
  [[nodiscard]] Connection Follow(IAmountUpdatable& currency) {
    return currency.OnAmountUpdated.Connect([this] { Request(); });
  }

 private:
  Task<> RefreshLater();

  std::function<void()> _refresh;
  Task<> _waiting;
};

// "46/290", with the first number in red when it is too little.
std::string OwnedOfCost(int64_t owned, int64_t cost);
// "Lv. 24/35" in two colours.
std::string LevelOfMax(ILocalizationService& texts, int level, int max, std::string_view color,
                       std::string_view slashedColor);

// For a texture of IPlayerWeaponPreviewService. At a scale of 1 the gun is as large as its drawing.
UIPicture& AddWeaponPreview(UIParent parent, float scale);

// A rank's badge with its number.
class RankBadge final : public Component, public Placed<RankBadge> {
 public:
  static RankBadge& Add(UIParent parent, float size);
  // Without a picture it is hidden.
  void Set(std::string_view picture, std::string_view number);

 private:
  Ref<UIText> _number;
  float _size = 0;
};

// ---- parts

// The card of one part.
class WeaponPartPreview final : public TileView {
 public:
  WeaponPart config;

  static void BuildTemplate(SceneObject& root);
  void SetEquipped(bool isEquipped);

 private:
  Inject<ILocalizationService> _localizationService;
};

class IPlayerWeaponPartViewFactory {
 public:
  virtual ~IPlayerWeaponPartViewFactory() = default;

  // As large as the parent, or as a cell if that is a grid.
  virtual WeaponPartPreview& CreatePreview(const WeaponPart& part, UIRect& parent, bool isButton) = 0;
};

class PlayerWeaponPartPreviewFactory final : public IPlayerWeaponPartViewFactory {
 public:
  WeaponPartPreview& CreatePreview(const WeaponPart& part, UIRect& parent, bool isButton) override;

 private:
  Inject<IViewStorage> _viewStorage;
  Inject<IIconService> _iconService;
};

// A well for part cards, four in a row, that scrolls. It is a row of a window's panel.
ScrollView& AddPartGrid(UIParent panel, float rows);
void SetPartGridRows(ScrollView& grid, float rows);
// The rarest first; equal ones keep their order.
void SortByRarity(PlayerWeaponParts& parts);

}  // namespace Game::inline Pages
