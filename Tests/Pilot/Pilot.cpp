#include "Tests/Pilot/Pilot.hpp"

#include <fmt/format.h>

#include "Engine/UI/TextField.hpp"
#include "Engine/UI/UIPicture.hpp"
#include "Features/Aim/TapAimService.hpp"
#include "Features/BoosterButton/BoostersPanelController.hpp"
#include "Features/Bosses/BaseBoss.hpp"
#include "Features/Buffs/BlockWeaponChips.hpp"
#include "Features/Enemies/Attack/EnemyAttacker.hpp"
#include "Features/Enemies/Configs/EnemyConfig.hpp"
#include "Features/Enemies/IEnemyRuntimeRegistry.hpp"
#include "Features/Energy/IEnergyService.hpp"
#include "Features/Infrastructure/Damage/DamageColliderComponent.hpp"
#include "Features/Levels/StartButton.hpp"
#include "Features/PlayerTower/ITowerPersistentDataService.hpp"
#include "Features/Weapons/Block/IBlockWeaponService.hpp"
#include "MirvexExtensions/LocalBackend.hpp"
#include "Scripts/GeneralServices/Ads/RewardButton.hpp"
#include "Scripts/GeneralServices/Camera/ICameraService.hpp"
#include "Scripts/GeneralServices/Localization/LocalizationKeyExtensions.hpp"
#include "Scripts/Modules/ViewSystem/BaseWindow.hpp"
#include "Tests/Pilot/PassengerErrand.hpp"
#include "Tests/Pilot/ReactorErrand.hpp"
#include "Tests/Play/Stops.hpp"

namespace Game {
namespace {

constexpr double Glance = 0.25;  // seconds between two looks at the screen
constexpr int CrowdForBooster = 3;
constexpr int MostTries = 8;    // at one level
constexpr int PressesEach = 4;  // of a button, before the next one is tried

bool IsIn(const Tappable& button, std::string_view part) {
  return button.path.find(part) != std::string::npos;
}

bool IsChip(const Tappable& card) {
  return std::ranges::any_of(card.object->FindAllBelow<UIPicture>(), [](const UIPicture* picture) {
    return picture->Shown() && std::ranges::any_of(BlockWeaponChips::All(), [&](const BlockWeaponChip& chip) {
             return picture->Shown()->name == chip.picture;
           });
  });
}

// The card mounts a gun that none of these runs has had.
bool IsUntriedGun(const Tappable& card, const std::vector<PilotRun>& runs) {
  if (card.text.find("Weapon") == std::string::npos) return false;
  for (const BlockWeaponKind& kind : BlockWeaponKinds()) {
    const BlockWeaponType gun = kind.BlockWeaponType;
    if (card.text.find(InGame<ILocalizationService>()->Localize(ToLocalizationKey(gun))) == std::string::npos)
      continue;
    return !InGame<IBlockWeaponService>()->GetBlockWeapon(gun) && std::ranges::none_of(runs, [&](auto& run) {
      return std::ranges::count(run.guns, EnumName(gun)) > 0;
    });
  }
  return false;
}

// What a thoughtful newcomer makes of a card: repairs when they are needed, then more guns, then room for
// them, then what he has made better.
int UseOf(const Tappable& card, bool isBattered) {
  auto says = [&](std::string_view word) { return card.text.find(word) != std::string::npos; };
  if (card.text.starts_with("Ability")) return 6;
  if (isBattered && (says("epair") || says("health"))) return 5;
  if (PassengerCard kind = PassengerCardOf(card); kind != PassengerCard::None)
    return kind == PassengerCard::Ability ? 5 : 3;
  if (says("Wagon")) return 4;
  if (says("Weapon") || IsChip(card)) return 3;
  if (says("damage") || says("faster")) return 2;
  return 1;
}

// Of two wagons: one with a gun mount while none is free, else the one with more seats. The one for a ticket
// or a film comes before both, or last.
int RoomIn(const Tappable& card, bool isPatron) {
  if (card.object->FindBelow<RewardButton>()) return isPatron ? 100 : -1;
  int seats = 0, mounts = 0;
  for (const UIPicture* picture : card.object->FindAllBelow<UIPicture>())
    if (const Picture* shown = picture->Shown())
      seats += shown->name == "train-slot-seat", mounts += shown->name == "train-slot-mount";
  return seats + (InGame<ITowerPersistentDataService>()->HasWeaponSlots() ? 0 : 4 * mounts);
}

// As its frame shows it.
int RarityOf(const Tappable& card) {
  static const std::vector<std::string> Frames = {"card-common", "card-rare", "card-epic", "card-legendary",
                                                  "card-mythic"};
  const std::string& shown = card.object->Get<UIPicture>().Shown()->name;
  auto frame = std::ranges::find_if(Frames, [&](const std::string& name) { return shown.ends_with(name); });
  if (frame == Frames.end()) throw std::logic_error("the pilot knows no card in the frame " + shown);
  return int(frame - Frames.begin());
}

// 0 comes first.
int UrgencyOf(const BaseEnemy& enemy) {
  auto* raider = dynamic_cast<const MovableEnemy*>(&enemy);
  if (!raider) return 3;
  if (!raider->enemyConfig->Shot.Bullet.empty()) return 1;
  return raider->EnemyAttacker().InAttackNow() ? 0 : 2;
}

}  // namespace

Pilot::Pilot(const PilotOptions& options)
    : _options(options),
      _game({.dataFolder = options.dataFolder,
             .seed = options.seed,
             .bind =
                 [options](Container& services) {
                   // Ad breaks and the publisher's offers come only with them.
                   if (options.policy == PilotPolicy::random) {
                     services.Get<LocalBackend>().Config().Interstitials = true;
                     AnswerLate(services);
                   }
                   if (options.bind) options.bind(services);
                 },
             .recording = options.recording,
             .development = options.development}) {}

PilotReport Pilot::Play() {
  while (!IsDone()) Step();
  return Finish();
}

void Pilot::Step() try {
  size_t ended = _logbook.Ended().size();
  _logbook.Follow();
  _customer.Follow();
  if (_logbook.Ended().size() > ended) OnRunEnded(_logbook.Ended().back());
  Act();
  _game.Wait(Glance);
} catch (const GameClosed&) {
  if (_options.policy != PilotPolicy::random) throw;
  _game.Restart();
}

bool Pilot::IsDone() {
  if (_lookout.IsStuck()) return true;
  if (_options.policy == PilotPolicy::random) return _game.Now() > _options.minutes * 60;
  const std::vector<PilotRun>& runs = _logbook.Ended();
  if (runs.empty() || PlaceIn(_game) != Place::Lobby) return false;
  bool isWon = runs.back().level >= _options.lastLevel && runs.back().result == "victory";
  bool givesUp = runs.back().result != "victory" &&
                 std::ranges::count(runs, runs.back().level, &PilotRun::level) >= MostTries;
  return isWon || givesUp;
}

PilotReport Pilot::Finish() {
  _logbook.EndRun();
  PilotReport report{.stateHash = fmt::format("{:016x}", _game.App().HashState())};
  for (const PilotRun& run : _logbook.Ended())
    if (run.level >= _options.firstLevel) report.levels.push_back(run);
  if (Container::Game()) report.shipped = _logbook.Shipped();  // or else the game is starting, without tables
  _customer.AddTo(report);
  _pupil.AddTo(report);
  for (const std::string& finding : _lookout.Findings()) report.AddError(finding);
  if (_options.policy == PilotPolicy::random) report.unseen = _lookout.UnseenWindows();
  for (const ConsoleLine& line : _console.Lines())
    if (line.kind >= ConsoleKind::Error && !Mischief::HasAskedFor(line.text)) report.AddError(line.text);
  return report;
}

// ---- what to do next

void Pilot::Act() {
  std::vector<Tappable> buttons = FindTappable();
  const bool isFooling = _options.policy == PilotPolicy::random && _mischief.IsAwake();
  if (!isFooling)
    std::erase_if(buttons, [](const Tappable& button) {
      return button.path.starts_with("Debug/") || button.path.starts_with("Console/") || button.text == "SDK";
    });
  std::vector<Tappable> inWindows;
  for (const Tappable& button : buttons)
    if (!IsIn(button, "/Panel/") && !IsIn(button, "/counters/")) inWindows.push_back(button);

  using enum Lookout::Doing;
  auto doing = _pressedInWindow / PressesEach < inWindows.size() ? TryingButtons : AllHeCan;
  if (isFooling) doing = Fooling;
  // A spectator stands before a closed shield for minutes, which is no fault of the game.
  _lookout.Watch(buttons, _logbook.Run(), Is({PilotPolicy::spectator}) ? Fooling : doing);
  NotePopUp(inWindows);
  if (_lookout.Study(buttons)) return;
  if (doing == Fooling) {
    _pressedInWindow = 0;
    return _mischief.DoSomething(buttons);
  }

  if (_pupil.FollowHand(buttons) || _customer.ActInWindow(inWindows)) return;
  if (IsAnyButtonGuarded()) return;
  if (Invests() && PlaceIn(_game) == Place::Lobby && IsLobbyFree() &&
      HasHadLesson(TutorialIDs::ReactorOpenTutor) && TendReactor(_game, buttons))
    return;
  if (!inWindows.empty()) return ActInWindow(inWindows);
  _pressedInWindow = 0;
  Place place = PlaceIn(_game);
  if (place == Place::Lobby) return ActInLobby(buttons);
  if (place == Place::Road && Fights()) Fight();
}

// What comes by itself in the lobby. What a lesson or a tap has brought doesn't.
void Pilot::NotePopUp(const std::vector<Tappable>& inWindows) {
  constexpr ViewName Answers[] = {ViewName::GeneralRewardWindow, ViewName::ShopRewardPanel,
                                  ViewName::PassengerSummonResultPanel};
  if (PlaceIn(_game) != Place::Lobby || IsLobbyFree()) return;
  if (IsLessonShown()) return _logbook.NotePopUp(IdOfShownLesson());
  const BaseWindow* window =
      inWindows.empty() ? nullptr : inWindows.back().object->FindInParents<BaseWindow>();
  if (window && std::ranges::count(Answers, window->ViewName()) == 0)
    _logbook.NotePopUp(std::string(EnumName(window->ViewName())));
}

void Pilot::ActInWindow(const std::vector<Tappable>& buttons) {
  if (IsIn(buttons.front(), "ToolbarUnlockPanel")) return;  // it ends by itself
  if (IsIn(buttons.front(), "RateUsPopUp")) {
    auto decline = std::ranges::find(buttons, "Not now", &Tappable::text);
    if (decline != buttons.end()) return _game.TapAt(decline->place);
    if (_options.policy != PilotPolicy::random) return;
  }
  if (IsIn(buttons.front(), "SkillsPopUp")) return _game.PressEscape();  // its many buttons lead nowhere
  for (const Tappable& button : buttons)
    if (IsIn(button, "[MirvexDebugMenu]/sheet/icon-button") ||  // an ad below it may hold Escape
        (IsIn(button, "Configuration") && button.text == "Accept") ||
        (IsIn(button, "GymPanel") && (button.text == "Exit" || button.text == "Sure?")))
      return _game.TapAt(button.place);
  std::vector<Tappable> cards;
  for (const Tappable& button : buttons)
    if (button.object->Name == "card") cards.push_back(button);
  if (!cards.empty()) return ChooseCard(cards);
  const bool isCurious =
      Is({PilotPolicy::random}) && int64_t(_game.Now()) % 2 == 0;  // or he would ask for ever
  StopManner manner = Is({PilotPolicy::idle}) ? StopManner::Skips
                      : isCurious             ? StopManner::Curious
                      : ThinksOverCards()     ? StopManner::Plays
                                              : StopManner::WatchesAds;
  if (const Tappable* button = ChooseAtStop(buttons, manner)) return _game.TapAt(button->place);
  auto isUnnamed = [] { return TextField::Focused() && TextField::Focused()->Text() != "Pilot"; };
  if (isUnnamed()) {
    _game.Type("Pilot");
    if (isUnnamed()) _game.PressEscape();  // the text wasn't selected, or may not be this
    return;
  }
  // What he looks for may lie further down, when all buttons in sight have led nowhere.
  if (_pressedInWindow >= buttons.size() * PressesEach)
    for (const Scrollable& list : FindScrollable())
      if (list.hasMoreAfter) _game.TurnWheel(list.place, -2);
  // How hard a level is counts without the revive that a film or a ticket pays for. So the others leave such
  // buttons alone, and wait for the one that refuses, which comes later.
  const bool watchesFilms = Is({PilotPolicy::greedy, PilotPolicy::random});
  std::vector<Tappable> choice = buttons;
  if (!watchesFilms)
    std::erase_if(choice, [](auto& button) { return button.object->template Find<RewardButton>(); });
  if (choice.empty()) return;
  auto primary = std::ranges::find_if(choice, [](auto& button) { return IsIn(button, "button-primary"); });
  if (IsIn(choice.front(), "AdScreen")) return;  // it ends by itself
  // The button that stands out first; if that leads nowhere, the others in turn.
  size_t first = primary == choice.end() ? 0 : size_t(primary - choice.begin());
  _game.TapAt(choice[(first + _pressedInWindow++ / PressesEach) % choice.size()].place);
}

void Pilot::ChooseCard(const std::vector<Tappable>& cards) {
  const Tappable& best =
      *std::ranges::max_element(cards, {}, [this](const Tappable& card) { return ValueOf(card); });
  if (PilotRun* run = _logbook.Run()) run->cards.push_back(best.text);
  _game.TapAt(best.place);
  _game.Wait(0.5);
}

// Of equal cards the first one is taken.
int Pilot::ValueOf(const Tappable& card) {
  if (_options.policy == PilotPolicy::greedy) return RarityOf(card);
  if (!ThinksOverCards()) return 0;
  if (IsUntriedGun(card, _logbook.Ended())) return 40;
  return 10 * UseOf(card, _logbook.Run() && _logbook.Run()->healthLeft < 0.5f) +
         RoomIn(card, Is({PilotPolicy::patron}));
}

// Who lacks energy waits until it is there.
void Pilot::ActInLobby(const std::vector<Tappable>& buttons) {
  if (!IsLobbyFree()) return;
  if (_customer.ActInLobby(buttons)) return;
  if (!Is({PilotPolicy::idle, PilotPolicy::miser}) && _errands.Tend(buttons)) return;
  if (Invests() && HasHadLesson(TutorialIDs::PassengerPageTutor) && TendPassengers(_game)) return;
  if (_errands.ReturnToBattle(buttons)) return;
  // A developer may have changed the language.
  const std::string back =
      InGame<ILocalizationService>()->Localize(Localization::Levels::BACK_TO_CURRENT_ROUTE);
  auto start = std::ranges::find_if(buttons, [&](auto& button) {
    return button.object->template Find<StartButton>() || button.text == back;
  });
  if (start == buttons.end()) return;
  const bool isTired = !InGame<IEnergyService>()->HasEnoughToStart();
  _game.TapAt(start->place);
  _game.Wait(1);
  if (PlaceIn(_game) != Place::Lobby) return;
  if (isTired) _logbook.NoteWait();
  _game.MoveCalendar(600);
}

// A ready one, at a crowd or at somebody who is worth it alone.
bool Pilot::FireBooster() {
  const float edge = _game.Services().Get<ICameraService>().MaxWorldXPos();
  int worth = 0;
  for (const Ref<Healthable>& target : InGame<TapAimService>()->AllEnemies()) {
    if (!target || !target->IsAlive() ||
        target->DamageColliderComponent().DamageableTransform().Position().x > edge)
      continue;
    auto* enemy = dynamic_cast<const BaseEnemy*>(target.Get());
    worth += target->IsBossOrTower() || (enemy && enemy->AimHealthable) ? CrowdForBooster : 1;
  }
  auto& panel = _game.Services().Get<BoostersPanelController>();
  const BoosterSlotButton* button = panel.TryGetReadyButton();
  if (worth < CrowdForBooster || !button) return false;
  BoosterType type =
      std::ranges::find(panel.Slots(), button, [](auto& slot) { return slot.Button.Get(); })->Type;
  Connection fired = panel.OnBoosterActivated.Connect([this, type] {
    if (PilotRun* run = _logbook.Run()) ++run->boosters[EnumName(type)];
  });
  _game.TapAt(button->ButtonRect().AreaInWindow().Center());
  _game.Wait(0.05);  // the next frame sees the click
  return true;
}

// Taps a boss's weak point when it has opened. Else who strikes the train comes first, then who shoots at it,
// then who is still on the way, and the barricade last.
void Pilot::Fight() {
  if (HasHadLesson(TutorialIDs::FirstBattleBooster) && FireBooster()) return;
  auto& aim = *InGame<TapAimService>();
  auto& camera = _game.Services().Get<ICameraService>();
  auto placeOf = [](const Healthable& enemy) {
    return enemy.DamageColliderComponent().DamageableTransform().Position().XY();
  };
  if (BaseBoss* boss = FindBoss(aim.AllEnemies())) {
    if (boss->ActiveAim()) _game.TapAt(camera.WorldToScreenPoint(placeOf(*boss)));
    return;
  }
  const BaseEnemy* best = nullptr;
  float least = 1e9f;
  for (const Ref<Healthable>& target : aim.AllEnemies()) {
    auto* enemy = dynamic_cast<const BaseEnemy*>(target.Get());
    if (!enemy || !enemy->IsAlive() || placeOf(*enemy).x > camera.MaxWorldXPos()) continue;
    bool isPrey = _options.policy == PilotPolicy::greedy && enemy->DropType != EnemyDropType::none;
    if (float value = placeOf(*enemy).x + 100 * float(isPrey ? -1 : UrgencyOf(*enemy)); value < least)
      least = value, best = enemy;
  }
  const BaseEnemy* aimed = aim.Target();
  bool isFree = !aimed || aimed->HasUntappedShield() || aimed->IsBossOrTower();
  if (!best || !isFree) return;
  if (best->AimHealthable && best->AimHealthable->IsShown()) best = best->AimHealthable.Get();
  if (best != aimed) _game.TapAt(camera.WorldToScreenPoint(placeOf(*best)));
}

}  // namespace Game
