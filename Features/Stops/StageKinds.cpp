/*
 * Holds the one table that ties a kind of stage to its configs, its station template, its
 * controller and its pause. A route's key leads to a config through FindStageConfig, and the
 * config's type leads back to the row through FindStageKind, from which CreateStageController
 * makes the controller. To add a kind, add a row. The configs are made once and shared by those
 * who look them up, so they must be treated as fixed.
 */
#include "Features/Stops/StageKinds.hpp"

#include "Engine/Data/Enum.hpp"
#include "Features/Battle/BossStageController.hpp"
#include "Features/Battle/EnemyStageController.hpp"
#include "Features/Levels/Sequence/EnemyStageData.hpp"
#include "Features/Stops/Abandoned/AbandonedPlaceStageController.hpp"
#include "Features/Stops/DeathPoint/DeathPointStageController.hpp"
#include "Features/Stops/Depot/BlockStopStageController.hpp"
#include "Features/Stops/Final/FinalStageController.hpp"
#include "Features/Stops/FlipCoin/FlipCoinStageController.hpp"
#include "Features/Stops/FortuneWheel/FortuneWheelStageController.hpp"
#include "Features/Stops/GrabMachine/GrabMachineStageController.hpp"
#include "Features/Stops/NewsStand/NewsStandStageController.hpp"
#include "Features/Stops/Passengers/PassengerStageControllers.hpp"
#include "Features/Stops/SlotMachine/SlotMachineStageController.hpp"
#include "Features/Stops/StopStageConfigs.hpp"
#include "Features/Stops/Ticket/TicketStageController.hpp"

namespace Game::inline Stops {
namespace {

// Gives the controller classes one common signature, so that a row can hold its maker. A call
// makes a new controller.
template <class Controller>
std::unique_ptr<StageController> Make() {
  return std::make_unique<Controller>();
}

// The key and the config of a stop without settings.
template <class Config>
std::pair<StageKey, StageKind::Config> Plain(StageKey key) {
  // Works for configs whose defaults are complete; one that needs a field set is built by a
  // function of its own below.
  return {key, std::make_shared<Config>()};
}

using Configs = decltype(StageKind::configs);

// Fourteen keys in one row: the social passengers, two special stops that are settled by flags,
// and eleven that name their passenger.
Configs PassengerStops() {
  Configs configs{{StageKey::social_passengers, std::make_shared<PassengersStopStageConfig>()}};
  // The reference it returns is to the config on the heap, not to an element of the vector, so it
  // stays good when later entries make the vector grow.
  auto addSpecial = [&configs](StageKey key) -> PassengersStopStageConfig& {
    auto config = std::make_shared<PassengersStopStageConfig>();
    config->specialPassenger = true;
    configs.emplace_back(key, config);
    return *config;
  };
  // Differs from the next one in a single flag: this one unlocks a passenger who was skipped, the
  // next keeps to those already unlocked.
  PassengersStopStageConfig& due = addSpecial(StageKey::special_passenger_adaptive);
  due.adaptive = due.unlockSkippedPassenger = true;
  PassengersStopStageConfig& known = addSpecial(StageKey::special_passenger_unlocked_adaptive);
  known.adaptive = known.unlockedPassengersOnly = true;

  using enum StageKey;
  // The first pair is spelled out so that the list gets its type; the braces after it rely on
  // that.
  for (auto [key, type] : {std::pair(passenger_angel, PassengerType::angel),
                           {passenger_barman, PassengerType::barman},
                           {passenger_diver, PassengerType::diver},
                           {passenger_drone_pilot, PassengerType::dronePilot},
                           {passenger_gorgon, PassengerType::gorgon},
                           {passenger_leprechaun, PassengerType::leprechaun},
                           {passenger_mysterious, PassengerType::mysterious},
                           {passenger_ninja, PassengerType::ninja},
                           {passenger_repairman, PassengerType::repairman},
                           {passenger_thor, PassengerType::thor},
                           {passenger_wizard, PassengerType::wizard}})
    addSpecial(key).passengerType = type;
  return configs;
}

// Two keys for the same kind of stop; the second narrows the passengers to the unlocked ones.
Configs BlocksOnRoad() {
  auto known = std::make_shared<BlockOnRoadStageConfig>();
  known->unlockedPassengersOnly = true;
  return {Plain<BlockOnRoadStageConfig>(StageKey::block_on_road), {StageKey::block_on_road_unlocked, known}};
}

// Two groups without a barricade: five with axes, 1.2 seconds apart, and three with knives. The
// delay of the second group is 5 * 1.2 = 6 seconds, one interval for each of the first five, so
// change the 5 in both places.
std::shared_ptr<const IEnemyStageConfig> Ambush() {
  constexpr float Apart = 1.2f;  // seconds
  return std::make_shared<EnemyStageData>(
      BarricadeType::None,
      EnemySpawnConfig{{{.EnemyType = EnemyBalanceType::MiniMobAxe, .Count = 5, .DelayBetweenSpawns = Apart},
                        {.EnemyType = EnemyBalanceType::MiniMobKnife,
                         .DelayAfterPreviousSpawn = 5 * Apart,
                         .Count = 3,
                         .DelayBetweenSpawns = Apart}}});
}

// A place is a caption and two names, kept together in one entry. The battle that may come of the
// stop is the same Ambush as in the enemy row, but a config of its own.
StageKind::Config AbandonedPlace() {
  auto config = std::make_shared<AbandonedPlaceStageConfig>();
  config->EnemyConfig = Ambush();
  config->placesList = {{std::string(Localization::Stops::PLACE_BOOT), "stop-lost-boot", "lost-boot"},
                        {std::string(Localization::Stops::PLACE_FISH), "stop-lost-fish", "lost-fish"},
                        {std::string(Localization::Stops::PLACE_SCOOP), "stop-lost-scoop", "lost-scoop"}};
  return config;
}

// Lists what the stop can turn into. Both candidates have rows of their own in the table, which
// give them their station and controller once one is chosen.
StageKind::Config AbandonedPlaceOrCoin() {
  auto config = std::make_shared<AdaptiveStageConfig>();
  config->Stages = {AbandonedPlace(), std::make_shared<FlipCoinStageConfig>()};
  return config;
}

}  // namespace

// Built at the first call and kept for the rest of the program, so spans and pointers into it stay
// valid. The number at the end of some rows is the pause in seconds that StageCompletedFlow waits,
// 0.5 for the wheel, the abandoned place and the passengers. The adaptive row has neither station
// nor controller, because LevelStagesController replaces such a stage before it asks for one. The
// final row has no key, so FindStageConfig can't lead to it.
std::span<const StageKind> AllStageKinds() {
  // clang-format off
  static const StageKind kinds[] = {
      {StageType::enemy, {{StageKey::abandoned_enemy, Ambush()}}, nullptr, Make<EnemyStageController>},
      {StageType::boss, {Plain<BossStageConfig>(StageKey::boss)}, nullptr, Make<BossStageController>},
      {StageType::block, {Plain<BlockStageConfig>(StageKey::block)}, &DepotTemplate,
       Make<BlockStopStageController>},
      {StageType::ticketStop, {Plain<TicketStageConfig>(StageKey::ticket)}, &TicketsTemplate,
       Make<TicketStageController>},
      {StageType::deathPoint, {Plain<DeathPointStageConfig>(StageKey::death_point)}, &DeathPointTemplate,
       Make<DeathPointStageController>},
      {StageType::flipCoinStop, {Plain<FlipCoinStageConfig>(StageKey::flip_coin)}, &FlipCoinTemplate,
       Make<FlipCoinStageController>},
      {StageType::slotMachine, {Plain<SlotMachineStageConfig>(StageKey::slot_machine)}, &SlotMachineTemplate,
       Make<SlotMachineStageController>},
      {StageType::grabMachine, {Plain<GrabMachineStageConfig>(StageKey::grab_machine)}, &GrabMachineTemplate,
       Make<GrabMachineStageController>},
      {StageType::newsStand, {Plain<NewsStandStageConfig>(StageKey::news_stand)}, &NewsStandStopTemplate,
       Make<NewsStandStageController>},
      {StageType::fortuneWheel, {Plain<FortuneWheelStageConfig>(StageKey::fortune_wheel)},
       &FortuneWheelTemplate, Make<FortuneWheelStageController>, 0.5f},
      {StageType::abandonedPlace, {{StageKey::abandoned_place, AbandonedPlace()}}, &AbandonedPlaceTemplate,
       Make<AbandonedPlaceStageController>, 0.5f},
      {StageType::adaptiveStopPoint, {{StageKey::abandoned_or_flip_coin, AbandonedPlaceOrCoin()}}},
      {StageType::passengersStop, PassengerStops(), &PassengerDefaultStopTemplate,
       Make<PassengerStopStageController>, 0.5f},
      {StageType::blockOnRoad, BlocksOnRoad(), &BlockOnRoadTemplate, Make<BlockOnRoadStageController>},
      {StageType::final, {}, nullptr, Make<FinalStageController>},
  };
  // clang-format on
  return kinds;
}

// The first row of a type wins, so a type should have one row. Null for a type without a row.
const StageKind* FindStageKind(StageType type) {
  for (const StageKind& kind : AllStageKinds())
    if (kind.type == type) return &kind;
  return nullptr;
}

// Goes through the keys of all rows, as one row can hold several. Null for a key that no row
// names, and the caller has to check.
StageKind::Config FindStageConfig(StageKey key) {
  for (const StageKind& kind : AllStageKinds())
    for (const auto& [named, config] : kind.configs)
      if (named == key) return config;
  return nullptr;
}

std::unique_ptr<StageController> CreateStageController(StageType type, Container& services) {
  const StageKind* kind = FindStageKind(type);
  // Catches a row without a controller as well as a missing row; adaptiveStopPoint would end here
  // if it came unresolved.
  if (!kind || !kind->controller) {
    Log::Gameplay::Error("Unknown stage type: {0}", EnumName(type));
    return nullptr;
  }
  // Opened before the controller is made, so that its constructor and its injected fields run with
  // these services as the current container.
  Container::Scope scope(&services);
  return kind->controller();
}

}  // namespace Game::inline Stops
