#pragma once
#include "Features/Pages/Inventory/InventoryPieces.hpp"
#include "Features/PlayerWeapon/Balance/IPlayerWeaponBalanceService.hpp"
#include "Features/PlayerWeapon/Balance/PlayerWeaponPartBuffService.hpp"

// The numbers of parts and guns: as tables in pop-ups, and as notes about what has changed.
namespace Game::inline Pages {

using PlayerWeaponStats = OrderedMap<PlayerWeaponPartBufType, float>;

// "+262", "4%", "+20%".
std::string FormatWeaponStat(PlayerWeaponPartBufType type, float value, ILocalizationService& texts);
// Empty for a change that rounds to nothing.
std::string FormatWeaponStatDelta(PlayerWeaponPartBufType type, float delta, ILocalizationService& texts);

// Tables of stats, one below the other.
class PlayerWeaponStatsWindow final : public Component {
 public:
  // Values may hold colour tags. Only comparisons have a current one.
  struct Row {
    std::string_view icon;
    std::string name, value, current = {};
  };

  void Build();
  // The first row is basic, the others are extra.
  void SetRows(std::span<const Row> rows, bool compares);

 private:
  void AddGroup(std::string_view titleKey, std::span<const Row> rows, bool compares);

  Inject<ILocalizationService> _localizationService;
};

// Each adds a table to a column. Whoever calls again empties that first.
class IPlayerWeaponStatsViewFactory {
 public:
  virtual ~IPlayerWeaponStatsViewFactory() = default;

  virtual void CreateGroupView(const WeaponPart& part, UIRect& parent) = 0;
  virtual void CreateComparisonGroupView(const WeaponPart* current, const WeaponPart& next,
                                         UIRect& parent) = 0;
  // Now and at the next rank.
  virtual void CreateWeaponDmgView(PlayerWeaponType weapon, UIRect& parent) = 0;
};

class IPlayerWeaponStatsTooltipService {
 public:
  virtual ~IPlayerWeaponStatsTooltipService() = default;

  virtual PlayerWeaponStats CaptureWeaponStats(PlayerWeaponType weapon) const = 0;
  // What the part brings in its slot, in its own order.
  virtual PlayerWeaponStats CapturePartStats(const WeaponPart& part) const = 0;
  // One row for each stat that differs; no note when none does.
  virtual void ShowStatsChange(const PlayerWeaponStats& before, const PlayerWeaponStats& after,
                               const UIRect& above) = 0;
  void ShowWeaponStatsChange(PlayerWeaponType weapon, const PlayerWeaponStats& before, const UIRect& above) {
    ShowStatsChange(before, CaptureWeaponStats(weapon), above);
  }
};

class PlayerWeaponStatsViewFactory final : public IPlayerWeaponStatsViewFactory, InventoryController {
 public:
  void CreateGroupView(const WeaponPart& part, UIRect& parent) override;
  void CreateComparisonGroupView(const WeaponPart* current, const WeaponPart& next, UIRect& parent) override;
  void CreateWeaponDmgView(PlayerWeaponType weapon, UIRect& parent) override;

 private:
  PlayerWeaponStatsWindow::Row Compare(PlayerWeaponPartBufType type, const float* current,
                                       const float* next) const;
  PlayerWeaponStatsWindow& CreateWindow(UIRect& parent) const;

  Inject<IViewStorage> _viewStorage;
  Inject<IPlayerWeaponBalanceService> _balanceService;
  Inject<IPlayerWeaponStatsTooltipService> _stats;
};

class PlayerWeaponStatsTooltipService final : public IPlayerWeaponStatsTooltipService, InventoryController {
 public:
  PlayerWeaponStats CaptureWeaponStats(PlayerWeaponType weapon) const override;
  PlayerWeaponStats CapturePartStats(const WeaponPart& part) const override;
  void ShowStatsChange(const PlayerWeaponStats& before, const PlayerWeaponStats& after,
                       const UIRect& above) override;

 private:
  Inject<IPlayerWeaponBalanceService> _balanceService;
  Inject<IPlayerWeaponPartBuffService> _buffService;
};

}  // namespace Game::inline Pages
