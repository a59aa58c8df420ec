#include "Tests/Pilot/Pilot.hpp"

#include <SDL.h>
#include <fmt/format.h>

#include "Engine/Data/Json.hpp"
#include "Engine/Graphics/ScreenFit.hpp"
#include "Engine/Storage/Folders.hpp"
#include "Features/Aim/TapAimService.hpp"
#include "Features/Buffs/IBuffService.hpp"
#include "Features/Enemies/IEnemyRuntimeRegistry.hpp"
#include "Features/Experience/IExpService.hpp"
#include "Features/Infrastructure/Damage/DamageColliderComponent.hpp"
#include "Features/Infrastructure/Damage/HealthComponent.hpp"
#include "Features/Levels/Progress/ILevelProgressService.hpp"
#include "Features/PlayerTower/Health/TowerHealthable.hpp"
#include "Features/PlayerTower/Tower.hpp"
#include "Features/Rewards/LevelRunRewardsService.hpp"
#include "Scripts/GeneralServices/Camera/ICameraService.hpp"
#include "Scripts/GeneralServices/Currency/BaseCurrencyService.hpp"
#include "Scripts/GeneralServices/GameModes/IGameModesService.hpp"
#include "Scripts/Infrastructure/StateMachine/GameDefeatState.hpp"
#include "Scripts/Infrastructure/StateMachine/GameLoopState.hpp"
#include "Scripts/Infrastructure/StateMachine/GamePreLevelState.hpp"
#include "Scripts/Infrastructure/StateMachine/GameStateMachine.hpp"
#include "Scripts/Infrastructure/StateMachine/GameTotalWinState.hpp"
#include "Scripts/Modules/Progress/CommonModel.hpp"
#include "Scripts/Modules/Progress/IGeneralProgressService.hpp"
#include "Scripts/Modules/Progress/IPersistent.hpp"

namespace Game {
namespace {

constexpr double Glance = 0.25;     // seconds between two looks at the screen
constexpr double LongestWait = 10;  // seconds in which nothing may change
constexpr int MostStandstills = 6;  // one after the other
constexpr int Width = 270, Height = 600;

bool IsIn(const Tappable& button, std::string_view part) {
  return button.path.find(part) != std::string::npos;
}

}  // namespace

Pilot::Pilot(const PilotOptions& options) : _options(options), _dice(options.seed) {
  Folders::SetData(options.dataFolder);
  SDL_SetHint(SDL_HINT_NO_SIGNAL_HANDLERS, "1");  // whoever stops the pilot stops it at once
  Open();
}

void Pilot::Open() {
  AppDefinition game{.title = "Armoured Train", .start = [this](App& app) {
                       auto program = std::make_shared<Program>(app);
                       _services = &program->Services();
                       return program;
                     }};
  _app = std::make_unique<App>(game, Options{.headless = true,
                                             .fast = true,
                                             .seed = _options.seed,
                                             .recording = _options.recording,
                                             .width = Width,
                                             .height = Height});
  Wait(0);
}

Pilot::~Pilot() { _app.reset(); }

PilotReport Pilot::Play() {
  while (!IsDone()) {
    Place place = Where();
    FollowRun(place);
    if (_options.restarts) RestartAfterNews(place);
    Act(place);
    Wait(Glance);
  }
  if (_run) EndRun();
  for (const ConsoleLine& line : _console.Lines())
    if (line.kind >= ConsoleKind::Error) Note(line.text);
  _report.stateHash = fmt::format("{:016x}", _app->HashState());
  return _report;
}

bool Pilot::IsDone() const {
  if (_isStuck) return true;
  if (_options.policy == PilotPolicy::random)
    return _app->World().Clock().UnscaledTime() > _options.minutes * 60;
  auto triesAt = [this](int level) {
    return std::ranges::count_if(_report.levels, [&](const PilotRun& run) { return run.level == level; });
  };
  if (_report.levels.empty()) return false;
  const PilotRun& last = _report.levels.back();
  bool isWon = last.level >= _options.lastLevel && last.result == "victory";
  return (isWon || triesAt(last.level) >= _options.mostTries) && Where() == Place::Lobby;
}

// ---- hands

void Pilot::Wait(double seconds) {
  double end = _app->World().Clock().UnscaledTime() + seconds;
  _app->Run([&] { return _app->World().Clock().UnscaledTime() >= end; });
  if (_app->World().Clock().UnscaledTime() < end) throw std::runtime_error("the game was closed");
}

void Pilot::Tap(Vec2 place) {
  _app->Input().PointerDown(place);
  Wait(0.05);
  _app->Input().PointerUp(place);
}

void Pilot::Press(const Tappable& button) { Tap(button.place); }

// ---- eyes

Pilot::Place Pilot::Where() const {
  GameStateMachine* machine = _services->Get<IGameModesService>().GameStateMachine();
  if (!machine) return Place::Elsewhere;
  auto is = [&](auto* state) { return state && machine->ActiveState() == state; };
  if (is(machine->TryGetState<GamePreLevelState>())) return Place::Lobby;
  if (is(machine->TryGetState<GameLoopState>())) return Place::Road;
  if (is(machine->TryGetState<GameDefeatState>()) || is(machine->TryGetState<GameTotalWinState>()))
    return Place::Result;
  return Place::Elsewhere;
}

void Pilot::FollowRun(Place place) {
  if (place == Place::Road && !_run) BeginRun();
  if (!_run) return;
  if (place == Place::Road) {
    if (const Ref<Tower>& train = InGame<ITowerHolder>()->Tower)
      _run->healthLeft = train->TowerHealthable->HealthComponent().HealthNormalized();
    _run->runLevel = InGame<IExpService>()->LevelIndex() + 1;
    _run->gameSeconds = float(_app->World().Clock().GameTime() - _runStart);
  } else if (place == Place::Result) {
    GameStateMachine* machine = _services->Get<IGameModesService>().GameStateMachine();
    bool isWon = machine->ActiveState() == machine->TryGetState<GameTotalWinState>();
    _run->result = isWon ? "victory" : "defeat";
    for (auto& [type, amount] : InGame<LevelRunRewardsService>()->Amounts())
      _run->rewards[std::string(EnumName(type))] = amount;
  } else {
    EndRun();
  }
}

void Pilot::BeginRun() {
  _run.emplace().level = _services->Get<IGeneralProgressService>().LevelShowNumber();
  _runStart = _app->World().Clock().GameTime();
  CountKills();
}

void Pilot::CountKills() {
  _kills = _services->Get<IEnemyRuntimeRegistry>().OnEnemyKilled.Connect([this](Healthable&) {
    if (_run) ++_run->kills;
  });
}

void Pilot::EndRun() {
  fmt::print(stderr, "level {}: {} after {:.0f} s, {:.0f} % health, {} kills, run level {}\n", _run->level,
             _run->result, _run->gameSeconds, _run->healthLeft * 100, _run->kills, _run->runLevel);
  _report.levels.push_back(*_run);
  _run.reset();
}

// ---- what to do next

void Pilot::Act(Place place) {
  std::vector<Tappable> buttons = FindTappable();
  SavePictureOfNewScreen(buttons);
  WatchForStandstill(buttons);
  if (_options.policy == PilotPolicy::random) {
    double now = _app->World().Clock().UnscaledTime();
    if (now > _moodUntil) _isPlayful = !_isPlayful, _moodUntil = now + _dice.Number(5, 60);
    if (_isPlayful) return ActAtRandom(buttons);
  }

  std::vector<Tappable> inWindows;
  for (const Tappable& button : buttons)
    if (!IsIn(button, "/Panel/")) inWindows.push_back(button);
  if (!inWindows.empty()) return ActInWindow(inWindows);
  _pressedInWindow = 0;
  if (place == Place::Lobby) return ActInLobby(buttons);
  if (place == Place::Road && _options.policy != PilotPolicy::idle) Fight();
}

void Pilot::ActInWindow(const std::vector<Tappable>& buttons) {
  std::vector<Tappable> cards;
  for (const Tappable& button : buttons)
    if (IsIn(button, "/card")) cards.push_back(button);
  if (!cards.empty()) return ChooseCard(cards);
  // The button that stands out first; if that leads nowhere, the others in turn.
  auto primary = std::ranges::find_if(buttons, [](auto& button) { return IsIn(button, "button-primary"); });
  size_t first = primary == buttons.end() ? 0 : size_t(primary - buttons.begin());
  Press(buttons[(first + _pressedInWindow++ / 4) % buttons.size()]);
}

// What a thoughtful newcomer makes of a card: repairs when they are needed, then more guns, then room for
// them, then what he has made better.
int Pilot::ValueOf(const Tappable& card) const {
  auto says = [&](std::string_view word) { return card.text.find(word) != std::string::npos; };
  bool isBattered = _run && _run->healthLeft < 0.5f;
  if (isBattered && (says("epair") || says("health"))) return 5;
  if (says("Wagon")) return 4;
  if (says("Weapon")) return 3;
  if (says("damage") || says("faster")) return 2;
  return 1;
}

void Pilot::ChooseCard(const std::vector<Tappable>& cards) {
  const Tappable* best = &cards.front();
  if (_options.policy == PilotPolicy::careful)
    best = &*std::ranges::max_element(cards, {}, [this](const Tappable& card) { return ValueOf(card); });
  if (_run) _run->cards.push_back(best->text);
  Press(*best);
  Wait(0.5);
}

// Who lacks energy waits until it is there.
void Pilot::ActInLobby(const std::vector<Tappable>& buttons) {
  auto start = std::ranges::find_if(buttons, [](auto& button) {
    return button.text.starts_with("Start") || button.text.starts_with("Back");
  });
  if (start == buttons.end()) return;
  Press(*start);
  Wait(1);
  Clock& clock = _app->World().Clock();
  if (Where() == Place::Lobby) clock.SetCalendar(clock.UtcTicks() + 600 * Clock::TicksPerSecond);
}

void Pilot::Fight() {
  auto& aim = *InGame<TapAimService>();
  if (aim.Target() && !aim.Target()->HasUntappedShield()) return;
  const Ref<Tower>& train = InGame<ITowerHolder>()->Tower;
  if (!train) return;
  float seen = _services->Get<ICameraService>().MaxWorldXPos();
  const BaseEnemy* goal = nullptr;
  float best = 1e9f;
  for (const Ref<Healthable>& target : aim.AllEnemies()) {
    auto* enemy = dynamic_cast<const BaseEnemy*>(target.Get());
    if (!enemy || !enemy->IsAlive()) continue;
    float x = enemy->DamageColliderComponent().DamageableTransform().Position().x;
    if (x > seen) continue;
    bool isPrey = _options.policy == PilotPolicy::greedy && enemy->DropType != EnemyDropType::none;
    if (float value = isPrey ? x - 100 : x; value < best) best = value, goal = enemy;
  }
  if (!goal) return;
  Vec2 place = goal->DamageColliderComponent().DamageableTransform().Position().XY();
  Tap(_services->Get<ICameraService>().WorldToScreenPoint(place));
}

void Pilot::ActAtRandom(const std::vector<Tappable>& buttons) {
  Vec2 window = ScreenFit::Current().Window();
  Vec2 place{_dice.Number(0, window.x), _dice.Number(0, window.y)};
  switch (_dice.Whole(0, 24)) {
    case 0:
    case 1:
      _app->Input().KeyDown(Key::Back);
      Wait(0.05);
      return _app->Input().KeyUp(Key::Back);
    case 2:
      return LookAway();
    case 3:
      return Resize();
    case 4: {  // a day forth or back
      Clock& clock = _app->World().Clock();
      return clock.SetCalendar(clock.UtcTicks() + _dice.Whole(-24, 24) * 3600 * Clock::TicksPerSecond);
    }
    case 5:
    case 6:
      _app->Input().PointerDown(place);
      for (int i = 0; i < 5; ++i) {
        _app->Input().PointerMoved(place += {_dice.Number(-40, 40), _dice.Number(-40, 40)});
        Wait(0.03);
      }
      return _app->Input().PointerUp(place);
    case 7:
    case 8:
    case 9:
      return Tap(place);
    default:
      if (!buttons.empty()) Press(_dice.Pick(buttons));
  }
}

// Another window comes to the front for a while, perhaps in the middle of a tap.
void Pilot::LookAway() {
  auto tell = [](uint8_t what) {
    SDL_Event event{.window = {.type = SDL_WINDOWEVENT, .event = what}};
    SDL_PushEvent(&event);
  };
  if (_dice.Coin()) _app->Input().PointerDown(ScreenFit::Current().Window() / 2);
  tell(SDL_WINDOWEVENT_FOCUS_LOST);
  Wait(_dice.Number(0.02f, 3));
  tell(SDL_WINDOWEVENT_FOCUS_GAINED);
}

void Pilot::Resize() {
  static const std::vector<Vec2> Sizes = {{Width, Height}, {180, 400}, {600, 400}, {450, 600}, {200, 900}};
  Vec2 size = _dice.Pick(Sizes);
  SDL_SetWindowSize(SDL_GL_GetCurrentWindow(), int(size.x), int(size.y));
}

// ---- closing and going on

// Closes the game whenever there is something new to lose, and notes what is another at the next start.
void Pilot::RestartAfterNews(Place place) {
  if (place != Place::Lobby && place != Place::Road) return;
  std::string news = std::to_string(int(place));
  if (place == Place::Road) {
    int stage = InGame<ILevelProgressService>()->CurrentStageIndex();
    if (stage == 0) return;  // a run that ends here isn't continued
    news += fmt::format(" {} {}", stage, InGame<IBuffService>()->GetExistBuffs().size() + _run->cards.size());
  }
  for (const Tappable& button : FindTappable())
    if (IsIn(button, "/Popups/")) return;
  if (std::exchange(_news, news) == news) return;

  auto before = Belongings();
  auto owned = Wallet();
  int64_t now = _app->World().Clock().UtcTicks();
  _kills = {};
  _app.reset();
  Open();
  _app->World().Clock().SetCalendar(now);
  double patience = _app->World().Clock().UnscaledTime() + LongestWait;
  while (Where() != place && _app->World().Clock().UnscaledTime() < patience) {
    for (const Tappable& button : FindTappable())
      if (button.text == "Confirm") {
        Press(button);
        break;
      }
    Wait(0.1);
  }
  if (Where() != place) return Note("after a restart the game isn't where it was: " + news);
  for (auto& [what, value] : Belongings()) {
    const std::string& old = before[what];
    if (old == value) continue;
    size_t same = size_t(std::ranges::mismatch(old, value).in1 - old.begin());
    size_t from = same > 30 ? same - 30 : 0;
    Note(fmt::format("after a restart ({}) {} is ...{:.80}, but was ...{:.80}", news, what,
                     value.substr(from), old.substr(from)));
  }
  for (auto& [type, amount] : Wallet())  // what still lay on the road was collected
    if (amount < owned[type])
      Note(fmt::format("after a restart ({}) {} {} are gone", news, owned[type] - amount, EnumName(type)));
  if (!_run) return;
  _runStart = _app->World().Clock().GameTime() - _run->gameSeconds;
  CountKills();
}

OrderedMap<CurrencyType, int64_t> Pilot::Wallet() const {
  OrderedMap<CurrencyType, int64_t> wallet;
  for (BaseCurrencyService* currency : _services->All<BaseCurrencyService>())
    wallet[currency->CurrencyType()] = currency->Amount();
  return wallet;
}

// All else that the player would miss.
OrderedMap<std::string, std::string> Pilot::Belongings() const {
  OrderedMap<std::string, std::string> all;
  for (IPersistent* record : _services->All<IPersistent>())
    if (record->ProgressType() != ProgressType::Currency && record->ProgressType() != ProgressType::Common)
      all["the record " + EnumName(record->ProgressType())] = record->Write();
  CommonModel common = _services->Get<ICommonProgress>().Model();
  common.EnergyData.lastRegenTicks = 0;  // moves on by itself
  all["the record Common"] = ToJson(common);
  if (!_run) return all;
  all["the stage"] = std::to_string(InGame<ILevelProgressService>()->CurrentStageIndex());
  all["the run's level"] = std::to_string(InGame<IExpService>()->LevelIndex());
  std::string& buffs = all["the buffs"];
  for (const BuffPtr& buff : InGame<IBuffService>()->GetExistBuffs())
    buffs += fmt::format("{}/{} ", buff->ID(), buff->RuntimeData->LevelIndex);
  Tower& train = *InGame<ITowerHolder>()->Tower;
  all["full health"] = fmt::format("{}", train.TowerHealthable->HealthComponent().FullHealth());
  for (const Ref<Weapon>& weapon : train.AllWeapons())
    all["the weapon " + weapon->Object().Name] += fmt::format("{} ", weapon->Stats.AttackPower.Value());
  return all;
}

// ---- what goes wrong

void Pilot::WatchForStandstill(const std::vector<Tappable>& buttons) {
  std::string sight;
  for (const Tappable& button : buttons) sight += button.path + button.text + ";";
  if (_run) {
    auto& progress = *InGame<ILevelProgressService>();
    sight += fmt::format("{} {} {}", progress.CurrentStageIndex(), _run->kills, _run->healthLeft);
    if (const Ref<Tower>& train = InGame<ITowerHolder>()->Tower)
      sight += std::to_string(int(train->Object().Position().x));
    for (const Ref<Healthable>& enemy : _services->Get<IEnemyRuntimeRegistry>().AliveEnemies())
      if (enemy) sight += std::to_string(int(enemy->HealthComponent().Health()));
  }
  double now = _app->World().Clock().UnscaledTime();
  if (sight != _lastSight) {
    _lastSight = sight;
    _sightSince = now;
    _standstills = 0;
  } else if (now - _sightSince > LongestWait) {
    Note(fmt::format("nothing happens for {} seconds; there is {}", LongestWait,
                     buttons.empty() ? "nothing to tap" : buttons.front().path));
    _sightSince = now;
    _isStuck = ++_standstills > MostStandstills;
    if (!_options.pictures.empty())
      _app->SavePicture((_options.pictures / fmt::format("standstill-{}.png", int(now))).string());
  }
}

void Pilot::Note(const std::string& error) {
  if (std::ranges::find(_report.errors, error) == _report.errors.end()) _report.errors.push_back(error);
}

void Pilot::SavePictureOfNewScreen(const std::vector<Tappable>& buttons) {
  if (_options.pictures.empty()) return;
  std::string screen;  // "PausePanel" of "Interface/Overlay/Popups/PausePanel/..."
  for (const Tappable& button : buttons) {
    size_t from = 0;
    for (int folder = 0; folder < 3 && from != std::string::npos; ++folder)
      from = button.path.find('/', from + 1);
    if (from != std::string::npos)
      screen = button.path.substr(from + 1, button.path.find('/', from + 1) - from - 1);
  }
  if (screen.empty() || !_screens.insert(screen).second) return;
  Wait(0.6);  // it may still be opening
  _app->SavePicture((_options.pictures / (screen + ".png")).string());
}

}  // namespace Game
