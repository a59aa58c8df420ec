/*
 * Fills the skills window with a snapshot of the run and opens it. Show fetches the window,
 * empties it, adds tiles for buffs, carriages, weapons, passengers and unused slots, writes the
 * stat line, and only then selects the tab and shows the window. Nothing refreshes the tiles while
 * the window is open; another Show rebuilds them. Contents come from the tower's persistent data,
 * while damage and health are read from the tower itself, which may be absent.
 */
#include "Features/SkillsPopUp/SkillsPopUpController.hpp"

#include "Features/BlockSelection/BlockViewConfig.hpp"
#include "Features/HeroSkins/HeroLookImageView.hpp"
#include "Features/Infrastructure/Damage/HealthComponent.hpp"
#include "Features/Passengers/Choice/PassengerComparePopUp.hpp"
#include "Features/Passengers/Views/PassengerViewConfig.hpp"
#include "Features/PlayerTower/Health/TowerHealthable.hpp"
#include "Features/PlayerTower/Tower.hpp"
#include "Features/Weapons/Block/BlockWeapon.hpp"
#include "Scripts/Extensions/NumbersConverter.hpp"
#include "Scripts/Extensions/StringExtensions.hpp"
#include "Scripts/GeneralServices/Localization/Localization.hpp"
#include "Scripts/GeneralServices/Localization/LocalizationKeyExtensions.hpp"

namespace Game::inline SkillsPopUps {
namespace {

constexpr std::string_view GainOnPaper = "#00AE1A";

// Cards mark their numbers in a green that is too pale for the bubble.
std::string OnPaper(std::string description) {
  // The search starts from the beginning each time, so the replacement must not contain GainColor,
  // or the loop would not end.
  for (size_t at; (at = description.find(GainColor)) != std::string::npos;)
    description.replace(at, GainColor.size(), GainOnPaper);
  return description;
}

// The size comes from the grid's own rule, so a tile fits whichever group it is added to and the
// sizes are set only where the grids are built.
TileView& AddCell(UIRect& group) { return AddTile(group, group.Object().Get<Layout>().Rule().cell); }

// Those that have just been cleared stay until the end of the frame.
bool HasItems(const UIRect& group) {
  // Inactive tiles count too, because the skills list is inactive while the train tab is chosen.
  return std::ranges::any_of(group.Object().FindAllBelow<TileView>(Search::WithInactive),
                             [](const TileView* item) { return !item->Object().IsBeingDestroyed(); });
}

}  // namespace

// Can be called again while the window is open: the grids are emptied here as well as on hiding,
// so the items don't pile up.
void SkillsPopUpController::Show(BaseWindow& opener, bool showCloseButton, SkillsPopUpTab initialTab) {
  _view = _viewService->GetView<SkillsPopUp>(_container, ViewName::SkillsPopUp);
  // Windows other than the opener also raise this event, hence the comparison.
  _onOpenerHidden =
      _windowRegistry->WindowHidden.Connect([this, opener = Ref(opener)](const OpenedWindow& hidden) {
        if (hidden.Window == opener) Hide();
      });
  _view->SetCloseButton(showCloseButton);
  _view->Clear();

  for (const BuffPtr& buff : _buffService->GetExistBuffs()) AddSkill(*buff);
  for (const auto& block : _towerData->Blocks()) AddCarriage(*block);
  for (const auto& weapon : _towerData->GetAllBlockWeapons()) AddWeapon(weapon->BlockWeaponType);
  for (const auto& passenger : _towerData->GetCurrentPassengers(true)) AddPassenger(*passenger);
  // These come after the real weapons and passengers, so the empty tiles stand at the end of each
  // grid. A slot of any kind but Weapon counts as a place for a passenger.
  for (const auto& slot : _towerData->GetAllUnusedSlots())
    AddCell(slot->blockSlotType == BlockSlotType::Weapon ? *_view->weaponsGroup : *_view->passengersGroup)
        .SetEmpty();
  // A title with nothing below it would look like a fault.
  for (auto& group : {_view->passengerSkillsGroup, _view->weaponSkillsGroup, _view->generalSkillsGroup})
    if (!HasItems(*group)) AddCell(*group).SetEmpty();
  FillStatLine();

  _view->SelectTab(initialTab);
  _view->Show();
}

void SkillsPopUpController::Hide() {
  _onOpenerHidden.Disconnect();
  // There is no view before the first Show. The window may also have been hidden already, or be on
  // its way out with its scene, when the opener's event arrives.
  if (_view && _view->IsShown() && !_view->Object().IsBeingDestroyed()) _view->Hide();
}

TileView& SkillsPopUpController::AddItem(UIRect& group, std::string name, std::string description) {
  TileView& item = AddCell(group);
  // The colours are changed once, here, and not on each click. The tile's own button rectangle is
  // the bubble's target, which is how a second click on the same tile is recognised and closes it.
  item.OnClicked.Always([this, &item, name, description = OnPaper(std::move(description))] {
    _view->skillTooltipPopUp->ShowTooltip(item.ButtonRect(), name, description);
  });
  return item;
}

// The index must have a colour config, since the result is used without a check.
void SkillsPopUpController::SetRarity(TileView& item, int rarityIndex) const {
  item.SetBack(_iconService->GetRarityColorConfig(rarityIndex)->tileBack);
}

void SkillsPopUpController::AddSkill(const BuffInstance& buff) {
  UIRect* group = nullptr;
  // A buff without runtime data is treated as `none` and gets no tile, like the types that no case
  // names. Past this switch RuntimeData is therefore set, and the rarity below relies on it.
  switch (buff.RuntimeData ? buff.RuntimeData->BuffType : BuffType::none) {
    case BuffType::specialPassenger:
    case BuffType::specialPassengerAbility:
      group = _view->passengerSkillsGroup.Get();
      break;
    case BuffType::blockWeaponEvo:  // a chip that has been picked
      group = _view->weaponSkillsGroup.Get();
      break;
    case BuffType::allTower:
      group = _view->generalSkillsGroup.Get();
      break;
    default:
      return;
  }
  auto& texts = *_localizationService;
  const auto* passenger = buff.Passenger();
  // A buff tied to a passenger is shown under that passenger's name and level; any other uses its
  // own.
  TileView& item = AddItem(
      *group, passenger ? texts.Localize(ToLocalizationKey(passenger->PassengerType)) : buff.GetName(texts),
      buff.GetDescription(texts));
  SetRarity(item, passenger ? passenger->levelIndex : buff.RuntimeData->LevelIndex);
  item.SetPreview(buff.Chip() ? buff.BuffTypePreview : buff.Preview, {0.7f, 0.72f});
}

void SkillsPopUpController::AddCarriage(const BlockData& block) {
  const BlockCachedConfig* config = _blockConfigService->GetBlockConfig(block);
  if (!config || !config->BlockViewConfig)
    return Log::Gameplay::Error("[SkillsPopUp] Block config not found for id {0}.", block.blockID);
  const BlockDataConfig& data = config->BlockDataConfig;
  TileView& item = AddCell(*_view->carriagesGroup);
  item.SetPreview(config->BlockViewConfig->Sprite, {0.82f, block.isMain ? 0.86f : 0.76f});
  if (!block.isMain) {
    // Block rarities are shifted down by one to give the index: 3 becomes 2, while 1 and 0 both
    // become 0.
    SetRarity(item, std::max(int(block.rarity) - 1, 0));
    UIRect& slots = AddRow(item.Face(), {.spacing = 14});
    for (BlockSlotType slot : data.SlotType)
      AddPicture(slots, _iconService->GetBlockSlotView(data.BlockType, slot))
          .FillAs(PictureFill::KeepAspect)
          .Size({80, 92});
  }
  const std::string name = block.isMain ? _localizationService->Localize(Localization::Skills::MY_TRAIN)
                                        : _cardFaceService->GetBlockName(data.BlockType);
  // `data` is captured by reference, so the block config has to outlive the tile. Name and numbers
  // go to the block form of the bubble, which is why this tile doesn't come from AddItem.
  item.OnClicked.Always([this, &item, name, &data] {
    _view->skillTooltipPopUp->ShowBlockTooltip(item.ButtonRect(), name, data.Health, data.Def);
  });
}

void SkillsPopUpController::AddWeapon(BlockWeaponType type) {
  auto& texts = *_localizationService;
  // The damage is the sum for all the train's guns of this type: two guns of 50 give 100. The
  // number already has the bubble's green, so OnPaper has nothing to change in it.
  TileView& item = AddItem(*_view->weaponsGroup, texts.Localize(ToLocalizationKey(type)),
                           texts.Localize(Localization::Stats::DMG) + ": " +
                               WithColor(NumbersConverter::Convert(AttackPower(type)), GainOnPaper));
  const int evolution = _evoService->GetWeaponEvoLevelIndex(type);
  SetRarity(item, evolution);
  item.SetPreview(_iconService->GetWeaponPreview(type), {0.8f, 0.58f}, 18);
  UIRect& stars = AddRow(item, {.spacing = -10}).Bottom(8);
  // The level index starts at 0, which still earns one star; index 2 gives three.
  for (int star = 0; star <= evolution; ++star) AddPicture(stars, "icons/star").Size({54, 54});
}

void SkillsPopUpController::AddPassenger(const PassengerRuntimeData& passenger) {
  // The passenger's own config comes first, then the one with its id, then the one for its type.
  // If none is found, or it lacks its data or view, the passenger is logged and gets no tile.
  std::shared_ptr<PassengerConfig> config = passenger.PassengerConfig;
  if (!config && passenger.passengerConfigId)
    config = _passengerHolder->GetById(*passenger.passengerConfigId);
  if (!config) config = _passengerHolder->GetByType(passenger.passengerType);
  if (!config || !config->ConfigData || !config->viewConfig)
    return Log::Gameplay::Error("[SkillsPopUp] Passenger config not found for '{0}' ({1}).",
                                passenger.passengerConfigId, passenger.passengerType);

  const PassengerConfigData& data = *config->ConfigData;
  const bool isHero = passenger.passengerType == PassengerType::mainHero;
  TileView& item = AddItem(*_view->passengersGroup, data.GetDisplayName(*_localizationService),
                           _passengerDamageDisplay->GetDescription(*config, *_localizationService));
  // The hero wears whatever is equipped now, and others keep the look stored with them. Without a
  // look the portrait gets only the config's sprite.
  const std::optional<HeroLook> look = isHero ? _heroSkinService->GetEquippedLook() : passenger.passengerLook;
  AddHeroLook(item.Face(), 158)
      .Bottom(16)
      .Object()
      .Get<HeroLookImageView>()
      .SetPortrait(look ? std::optional(_heroSkinService->Resolve(*look)) : std::nullopt,
                   config->viewConfig->uiSprite);
  // The hero has a back of its own and leaves here, without a rarity or a type icon.
  if (isHero) return item.SetBack("panel-tile-selected");
  // Social passengers get index 0, whatever rarity their data holds.
  SetRarity(item, dynamic_cast<const SocialPassengerConfigData*>(&data) ? 0 : data.Rarity);
  AddPicture(
      item, PassengerTypeIconResolver::GetIcon(passenger.passengerType,
                                               _iconService->GetBuffTargetIcon(BuffTarget::SpecialPassengers),
                                               _iconService->GetBuffTargetIcon(BuffTarget::SocialPassengers)))
      .Size({60, 60})
      .Right(0)
      .Top(-10);
}

float SkillsPopUpController::AttackPower(std::optional<BlockWeaponType> type) const {
  if (!_towerHolder->Tower) return 0;
  float sum = 0;
  for (const Ref<Weapon>& weapon : _towerHolder->Tower->AllWeapons()) {
    // The cast gives null for a weapon that is not a BlockWeapon. Such a weapon counts in the
    // total without a type, but in no sum for one type.
    const auto* gun = dynamic_cast<const BlockWeapon*>(weapon.Get());
    if (!type || (gun && gun->BlockWeaponData->BlockWeaponType == type))
      sum += weapon->Stats.AttackPower.Value();
  }
  return sum;
}

void SkillsPopUpController::FillStatLine() {
  if (!_towerHolder->Tower) return;
  const HealthComponent& health = _towerHolder->Tower->TowerHealthable->HealthComponent();
  _view->dmgText->SetText(NumbersConverter::Convert(AttackPower()));
  _view->defText->SetText(NumbersConverter::Convert(health.Def()));
  // While a death is pending, the text, the bar and the percentage all show 0, whatever health the
  // component still reports. Otherwise negative health and percentages are raised to 0 for the
  // texts.
  const bool isLost = _playerDeathPendingService->IsDeathPending();
  _view->hpText->SetText(NumbersConverter::Convert(isLost ? 0 : std::max(health.Health().Value(), 0.0f)));
  _view->hpImage->SetValue(isLost ? 0 : health.HealthNormalized());
  _view->hpPercentsText->SetText(FillText("{0}%", isLost ? 0 : std::max(health.HealthPercent(), 0)));
}

}  // namespace Game::inline SkillsPopUps
