#include "Tests/Play/Stops.hpp"

#include "Engine/Data/Enum.hpp"
#include "Features/Buffs/IBlockWeaponEvoService.hpp"
#include "Features/Buffs/IBuffService.hpp"
#include "Features/GrabMachine/GrabMachineService.hpp"
#include "Features/PlayerTower/ITowerPersistentDataService.hpp"
#include "Features/Stops/Stage/ILevelStagesController.hpp"
#include "Features/Stops/Stage/IStagesFactory.hpp"
#include "Features/Stops/StageKinds.hpp"
#include "Features/Stops/Views/StopPrompt.hpp"
#include "Scripts/GeneralServices/Ads/RewardButton.hpp"
#include "Scripts/GeneralServices/Currency/ICurrencyWallet.hpp"
#include "Scripts/Modules/Levels/ILevelProgressService.hpp"
#include "Scripts/Modules/Levels/LevelData.hpp"
#include "Scripts/Modules/Progress/BattleModel.hpp"
#include "Scripts/Modules/ViewSystem/BaseWindow.hpp"
#include "Scripts/Modules/ViewSystem/IWindowRegistry.hpp"
#include "Scripts/Modules/ViewSystem/Kit/PressGuard.hpp"

namespace Game {
namespace {

ViewName WindowOf(const Tappable& button) {
  auto* window = button.object->FindInParents<BaseWindow>();
  return window ? window->ViewName() : ViewName::Unknown;
}

bool IsClawOverPrize() {
  constexpr float NearEnough = 0.25f;  // units
  const GrabMachineRig& rig = *InGame<GrabMachineService>()->Rig();
  std::vector<GrabMachineBall*> balls = BallsOnTop(rig);
  std::erase_if(balls, [](auto* ball) { return ball->IsTrash(); });
  auto isBelow = [&](auto* ball) {
    return std::abs(ball->Object().Position().x - rig.Claw().X()) < NearEnough;
  };
  return !rig.Claw().IsBusy() && (balls.empty() || std::ranges::any_of(balls, isBelow));
}

}  // namespace

std::vector<GrabMachineBall*> BallsOnTop(const GrabMachineRig& rig) {
  constexpr float SwingLeft = 3.65f, SwingRight = 7.5f, Radius = GrabMachineBall::Radius;  // units
  const std::vector<GrabMachineBall*> all = rig.Balls();
  std::vector<GrabMachineBall*> top;
  for (GrabMachineBall* ball : all) {
    const Vec2 place = ball->Object().Position().XY();
    auto covers = [&](auto* other) {
      const Vec2 way = other->Object().Position().XY() - place;
      return way.y > Radius && std::abs(way.x) < 2 * Radius;
    };
    if (place.x > SwingLeft && place.x < SwingRight && std::ranges::none_of(all, covers)) top.push_back(ball);
  }
  return top;
}

bool IsAtStop() {
  auto* stages = Container::Game() ? Container::Game()->Find<ILevelStagesController>() : nullptr;
  StageController* stage = stages ? stages->CurrentStageController() : nullptr;
  return stage && stage->StageType() != StageType::enemy && stage->StageType() != StageType::boss &&
         stage->StageType() != StageType::final;
}

bool IsAnyButtonGuarded() {
  if (!Container::Game()) return false;
  return std::ranges::any_of(InGame<IWindowRegistry>()->OpenedWindows(), [](const OpenedWindow& opened) {
    return opened.Window && HoldsPressesBack(opened.Window->Object());
  });
}

const Tappable* ChooseAtStop(std::span<const Tappable> buttons, StopManner manner) {
  if (buttons.empty() || !IsAtStop() || IsAnyButtonGuarded()) return nullptr;
  const ViewName window = WindowOf(buttons.back());
  // The first button of that window with such a name.
  auto find = [&](std::string_view name) -> const Tappable* {
    for (const Tappable& button : buttons)
      if (WindowOf(button) == window && button.object->Name.starts_with(name)) return &button;
    return nullptr;
  };
  const Tappable *go = find("button-primary"), *skip = find("button-neutral");
  const bool hasSeat =
      manner == StopManner::Curious || InGame<ITowerPersistentDataService>()->HasPassengerSlots();
  const bool isAd = go && go->object->Find<RewardButton>();
  const bool goes = go && manner != StopManner::Skips && (!isAd || manner == StopManner::WatchesAds);

  if (buttons.back().object->FindInParents<StopPromptView>()) return goes ? go : skip;
  switch (window) {
    case ViewName::AskToJoinPanel:
      return goes && (hasSeat || isAd) ? go : skip;
    case ViewName::SocialPassengerChoicePanel:
      if (const Tappable* card = find("social passenger"); card && hasSeat) return card;
      return skip ? skip : find("button-confirm");
    case ViewName::PassengerChoicePanel:
      return skip;
    case ViewName::AbandonedPlace: {
      const Tappable* best = nullptr;
      for (const Tappable& button : buttons)
        if (button.object->Name == "searcher" && (!best || std::stoi(button.text) > std::stoi(best->text)))
          best = &button;
      return best ? best : goes ? go : skip;
    }
    case ViewName::GrabMachineGame:
      if (skip) return goes ? go : skip;  // no token is left
      return IsClawOverPrize() ? go : nullptr;
    case ViewName::NewsStandGamePanel:
      return find("cell");
    case ViewName::FlipCoinChoiceContent:
      return go ? go : skip;  // the sides are neutral too
    case ViewName::SlotMachineContent:
    case ViewName::GeneralRewardWindow:
      return go;
    case ViewName::PassengerDiscoveredPanel:
      return &buttons.back();
    default:
      return nullptr;
  }
}

OrderedMap<std::string, int64_t> Holdings() {
  OrderedMap<std::string, int64_t> all;
  for (const EnumMember& type : MembersOf<CurrencyType>())
    if (auto* currency = InGame<ICurrencyWallet>()->TryGet(CurrencyType(type.value)))
      all[std::string(type.name)] = currency->Amount();
  all[EnumName(CurrencyType::GrabMachineTokens)] = 0;  // they are no prize
  InGame<ITowerPersistentDataService> train;
  all["blocks"] = train->BlocksCount();
  all["guns"] = int64_t(train->GetAllBlockWeapons().size());
  all["buffs"] = int64_t(InGame<IBuffService>()->GetExistBuffs().size());
  all["grades"] = 0;
  for (BlockWeaponType type : train->GetCurrentBlockWeaponTypes())
    all["grades"] += InGame<IBlockWeaponEvoService>()->GetWeaponEvoLevelIndex(type);
  for (const auto& passenger : train->GetCurrentPassengers(false)) ++all[EnumName(passenger->passengerType)];
  return all;
}

void DriveToStop(StageKey key, float distance) {
  constexpr int Place = 1;
  InGame<ILevelContext> level;
  InGame<IStagesFactory> factory;
  StageKind::Config config = FindStageConfig(key);
  Task<StopComponent*> station =
      factory->CreateStage(*level->CurrentLevel, Place, level->LevelShowNumber, *config);
  level->CurrentLevelStages[Place] = factory->CreateStageData(station.Core()->value.value(), config);
  level->CurrentLevelStages[Place]->overridenMovingDistance = distance;
  InGame<IBattleProgress>()->Model().PaidStops.clear();
  InGame<ILevelProgressService>()->ChangeStageIndex(Place - 1);
  InGame<ILevelStagesController>()->ForcePassToStage(Place);
}

}  // namespace Game
