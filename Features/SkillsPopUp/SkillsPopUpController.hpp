/*
 * Declares the controller that turns the state of the run into tiles of the skills window. Show
 * drives the private Add methods and FillStatLine in one pass, and they all write into the same
 * view. The view and the connection to the opener last from one call to the next, so that Hide can
 * undo what Show set up.
 */
#pragma once
#include "Features/BlockSelection/IBlockConfigService.hpp"
#include "Features/Buffs/IBlockWeaponEvoService.hpp"
#include "Features/Buffs/IBuffService.hpp"
#include "Features/Cards/Views/CardFaceService.hpp"
#include "Features/HeroSkins/IHeroSkinService.hpp"
#include "Features/Infrastructure/IIconService.hpp"
#include "Features/Passengers/IPassengerHolder.hpp"
#include "Features/Passengers/PassengerDamageDisplayService.hpp"
#include "Features/PlayerTower/ITowerPersistentDataService.hpp"
#include "Features/SkillsPopUp/ISkillsPopUpController.hpp"
#include "Features/SkillsPopUp/SkillsPopUp.hpp"
#include "Scripts/Modules/Levels/IPlayerDeathPendingService.hpp"
#include "Scripts/Modules/Levels/ITowerHolder.hpp"
#include "Scripts/Modules/ViewSystem/IViewService.hpp"
#include "Scripts/Modules/ViewSystem/IWindowRegistry.hpp"
#include "Scripts/Modules/ViewSystem/Kit/Tile.hpp"

namespace Game::inline SkillsPopUps {

class SkillsPopUpController final : public ISkillsPopUpController {
 public:
  void Show(BaseWindow& opener, bool showCloseButton, SkillsPopUpTab initialTab) override;
  void Hide() override;

 private:
  // The Add methods and FillStatLine use _view unchecked, so they may run only once Show has
  // fetched it.
  void AddSkill(const BuffInstance& buff);
  void AddCarriage(const BlockData& block);
  void AddWeapon(BlockWeaponType type);
  void AddPassenger(const PassengerRuntimeData& passenger);
  void FillStatLine();

  // With a bubble.
  TileView& AddItem(UIRect& group, std::string name, std::string description);
  void SetRarity(TileView& item, int rarityIndex) const;
  // Of the train's guns of one kind, or of all its weapons.
  float AttackPower(std::optional<BlockWeaponType> type = {}) const;

  // Null until the first Show. It is kept after hiding, so Hide has to ask whether the window is
  // still shown.
  Ref<SkillsPopUp> _view;
  // Renewed by each Show and dropped by Hide.
  Connection _onOpenerHidden;

  // Taken when the controller is constructed, so a container must be current at that moment.
  Container& _container = *Container::Current();
  Inject<IViewService> _viewService;
  Inject<IWindowRegistry> _windowRegistry;
  Inject<ITowerPersistentDataService> _towerData;
  Inject<ITowerHolder> _towerHolder;
  Inject<IPlayerDeathPendingService> _playerDeathPendingService;
  Inject<IBuffService> _buffService;
  Inject<IBlockWeaponEvoService> _evoService;
  Inject<IBlockConfigService> _blockConfigService;
  Inject<IPassengerHolder> _passengerHolder;
  Inject<IPassengerDamageDisplayService> _passengerDamageDisplay;
  Inject<IHeroSkinService> _heroSkinService;
  Inject<IIconService> _iconService;
  Inject<CardFaceService> _cardFaceService;
  Inject<ILocalizationService> _localizationService;
};

}  // namespace Game::inline SkillsPopUps
