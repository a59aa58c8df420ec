/*
 * Drives a headless game the way a person at the screen would, for tests to script. Taps, keys and
 * drags go in through the game's Input, and buttons and signs are found by the text they show. The
 * steps that take time end in Play, which runs frames until a condition holds and meanwhile takes
 * offered cards and acts at stops, so even a plain Wait may tap something. _definition outlives
 * the running game, so Kill and Restart can build another one on the same data folder.
 */
#include "Tests/Play/Player.hpp"

#include <unistd.h>

#include "Engine/Graphics/ScreenFit.hpp"
#include "Engine/Storage/Files.hpp"
#include "Engine/UI/Seen.hpp"
#include "Features/Cards/Choice/ICardChoicePanelController.hpp"
#include "Features/Shop/IShopService.hpp"
#include "Scripts/GeneralServices/Localization/ILocalizationService.hpp"
#include "Scripts/Infrastructure/IInitializable.hpp"
#include "Scripts/Modules/Progress/BattleModel.hpp"
#include "Scripts/Modules/Progress/CommonModel.hpp"
#include "Scripts/Modules/Progress/ShopModel.hpp"
#include "Scripts/Modules/Tutorial/PassedTutorials.hpp"

namespace Game {
namespace {

namespace fs = std::filesystem;

// Seconds.
constexpr double Patience = 10;
constexpr float Reaction = 0.5f;  // from seeing a button to tapping it

// Ends a failure message with one line per button, its path and text, so that a test that missed
// its button tells what it could have tapped.
std::string WhatIsThere() {
  std::string all;
  for (const Tappable& button : FindTappable()) all += "\n  " + button.path + " '" + button.text + "'";
  return all.empty() ? " nothing to tap" : all;
}

// Bound for every kind but a newcomer. It sets the saved flags before the test acts, so that
// neither the first level nor a lesson gets in its way.
struct BeenHereBefore final : IInitializable {
  void Initialize() override {
    CommonModel& saved = common->Model();
    saved.HasAutoStartedFirstLevel = saved.IsRateUsShown = true;
    saved.IsInventoryPageUnlocked = saved.IsTowerUpgradePageUnlocked = true;
    for (std::string_view lesson : TutorialIDs::All) lessons->MarkPassed(lesson);
  }
  Inject<PassedTutorials> lessons;
  Inject<ICommonProgress> common;
};

// Neither the daily panel nor an offer comes by itself, and the free pack is taken.
struct NoCustomer final : IInitializable {
  // The tab is opened at once and again whenever battle data changes, because the shop may unlock
  // later in the test. The |= can set the flag but never takes it back.
  void Initialize() override {
    common->Model().DailyRewardsData.lastClaimUtcDayTicks = ShopModel::ForEver;
    ShopModel& saved = shop->Model();
    saved.shopVisited = saved.starterPackPurchased = saved.dailyPackFreeClaimed = true;
    saved.energyOffer.cooldownUntilUtcTicks = ShopModel::ForEver;
    // The assignment replaces the whole list, leaving a single cascade that is already finished.
    saved.cascades = {{.offer = ShopOfferType::SkinOffer, .phase = OfferCascadePhase::Finished}};
    auto openTab = [this] { common->Model().IsStorePageUnlocked |= shopService->IsUnlocked(); };
    onLevel = battle->OnDataUpdated.Connect(openTab);
    openTab();
  }
  Connection onLevel;
  Inject<IShopService> shopService;
  Inject<IBattleProgress> battle;
  Inject<ICommonProgress> common;
  Inject<IShopProgress> shop;
};

}  // namespace

// The folder carries the process id, so test processes running side by side don't share saves.
// Within one process two Players would share it, and the later one clears it, so they must live
// one after the other.
Player::Player(std::function<void(Container&)> bind, uint64_t seed, std::string_view preferences, Kind kind)
    : _definition{
          .dataFolder = fs::temp_directory_path() / ("armoured-train-play-" + std::to_string(getpid())),
          .seed = seed,
          .bind =
              [bind, kind](Container& services) {
                // A Customer gets this service but not the next, which is why the daily panel and
                // the offers still come to him.
                if (kind != Kind::Newcomer) services.Bind<BeenHereBefore, IInitializable>();
                if (kind == Kind::Returning || kind == Kind::Developer)
                  services.Bind<NoCustomer, IInitializable>();
                // The test's own services are bound after those of the kind.
                if (bind) bind(services);
              },
          .development = kind == Kind::Developer} {
  // The tests read English, whatever the machine speaks.
  [[maybe_unused]] static const int once = ::setenv("LC_ALL", "C.UTF-8", 1);
  // Whatever an earlier Player left under this name must go before the preferences are written,
  // and both must happen before the game starts and reads its folder.
  fs::remove_all(_definition.dataFolder);
  if (!preferences.empty()) WriteFileSafely(_definition.dataFolder / "preferences.json", preferences);
  _game.emplace(_definition);
}

// The saves are copied while the game still runs. Whatever its orderly end writes afterwards goes
// into the old folder, which is thrown away and replaced by the copy. The new game starts with the
// size in _definition, not with one set by Resize.
void Player::Kill() {
  const fs::path saved = WithSuffix(_definition.dataFolder, "-saved");
  _game->CopySaves(saved);
  _game.reset();
  fs::remove_all(_definition.dataFolder);
  fs::rename(saved, _definition.dataFolder);
  _game.emplace(_definition);
}

void Player::Restart() {
  // Read before the reset, while there is still a game with a window. Through _definition the size
  // carries over to the next game.
  const Vec2 window = ScreenFit::Current().Window();
  _definition.width = int(window.x), _definition.height = int(window.y);
  _game.reset();
  _game.emplace(_definition);
}

// The game ends first, so that it can't write into a folder that has just been removed.
Player::~Player() {
  _game.reset();
  fs::remove_all(_definition.dataFolder);
}

// The key is also passed as the fallback, so a plain name such as "100%" comes back as it is. A
// result that still starts with "ui/" is a key without a text, and throws.
std::string Player::Text(std::string_view key) {
  std::string text = _game->Services().Get<ILocalizationService>().Localize(key, key);
  if (text.starts_with("ui/")) throw std::runtime_error("there is no text for " + text);
  return text;
}

// A button that says exactly the text wins over one that goes on after a space: "Claim" would find
// "Claim 5", but not "Claimed".
void Player::Tap(std::string_view name) {
  const std::string text = Text(name);
  Vec2 place;
  // Notes the button's place as a side effect, so the last successful call decides where the tap
  // lands.
  auto find = [&] {
    const std::vector<Tappable> buttons = FindTappable();
    auto button = std::ranges::find(buttons, text, &Tappable::text);
    if (button == buttons.end())
      button = std::ranges::find_if(buttons, [&](auto& one) { return one.text.starts_with(text + " "); });
    if (button == buttons.end()) return false;
    place = button->place;
    return true;
  };
  WaitFor("a button '" + text + "'", find);
  Wait(Reaction);
  // Looked up again after the reaction time, because the button may have moved or gone since it
  // was first seen.
  WaitFor("a button '" + text + "' that stays", find);
  TapAt(place);
}

// Time passes between press and release so that the game has frames in which to see the pointer
// held, and after the release so that the tap takes effect before the caller looks.
void Player::TapAt(Vec2 place) {
  _game->App().Input().PointerDown(place);
  Wait(0.05f);
  _game->App().Input().PointerUp(place);
  Wait(0.05f);
}

// Returns right after the release, without running a frame. A test that looks at the result has to
// wait first.
void Player::Press(Key key) {
  _game->App().Input().KeyDown(key);
  Wait(0.05f);
  _game->App().Input().KeyUp(key);
}

void Player::Drag(Vec2 from, Vec2 to) {
  Input& input = _game->App().Input();
  input.PointerDown(from);
  // Five positions along the way. The pointer rests for 0.3 seconds on the last one, so it has no
  // speed left when it is released.
  for (float part : {0.0f, 0.25f, 0.5f, 0.75f, 1.0f}) {
    input.PointerMoved(Lerp(from, to, part));
    Wait(part < 1 ? 0.05f : 0.3f);
  }
  input.PointerUp(to);
  Wait(0.05f);
}

void Player::ScrollTo(std::string_view name) {
  const std::string text = Text(name);
  auto isThere = [&] {
    return Sees(text) ||
           std::ranges::any_of(FindTappable(), [&](auto& button) { return button.text == text; });
  };
  if (!_game->ScrollUntil(isThere))
    throw std::runtime_error("no list shows '" + text + "', but" + WhatIsThere());
}

// Counts unscaled time, so a paused or slowed game doesn't stretch the wait. It ends early if the
// game quits.
void Player::Wait(float seconds) {
  double end = World().Clock().UnscaledTime() + seconds;
  Play([&] { return World().Clock().UnscaledTime() >= end; });
}

// The condition may be called on every frame, so it must be cheap and bear repetition.
void Player::WaitFor(const std::string& what, const std::function<bool()>& condition) {
  double end = World().Clock().UnscaledTime() + Patience;
  Play([&] { return condition() || World().Clock().UnscaledTime() >= end; });
  // Asked once more, because Play also returns when time is up or the game has quit.
  if (condition()) return;
  std::string message = "there is never " + what + ", but" + WhatIsThere();
  for (const std::string& error : Errors()) message += "\n  logged: " + error;
  throw std::runtime_error(message);
}

// Runs the game until isOver holds or it quits. A run of frames is interrupted for offered cards
// or for a look at a stop; that is dealt with and the frames go on. TakeFirstCard and ActAtStop
// wait through Play themselves, so it is entered again from within.
void Player::Play(const std::function<bool()>& isOver) {
  auto isOffered = [this] {
    auto* choice =
        TakesCards && Container::Game() ? Container::Game()->Find<ICardChoicePanelController>() : nullptr;
    return choice && choice->IsShown();
  };
  constexpr int FramesBetweenLooks = 20;
  // Texts are collected on every twentieth frame and when a run of frames ends, so one that
  // flashes up for less may never reach _seen.
  auto isOverNow = [&, frame = 0]() mutable {
    if (++frame % FramesBetweenLooks == 0) RememberTexts();
    return isOver();
  };
  // The order of the conditions matters: a frame is counted only at a stop and with a manner set.
  // The count is a member, so several short waits add up to one look.
  auto looks = [this] { return AtStops && IsAtStop() && ++_framesAtStop >= FramesBetweenLooks; };
  while (true) {
    _game->App().Run([&] { return isOverNow() || isOffered() || looks(); });
    RememberTexts();
    // Comes before the reactions: once the awaited thing is there, no further tap is made.
    if (isOver() || HasQuit()) return;
    isOffered() ? TakeFirstCard() : ActAtStop();
  }
}

void Player::ActAtStop() {
  // Reset before the tap, because TapAt runs Play again, which would otherwise call for another
  // look at once.
  _framesAtStop = 0;
  std::vector<Tappable> buttons = FindTappable();
  if (const Tappable* button = ChooseAtStop(buttons, *AtStops)) TapAt(button->place);
}

void Player::TakeFirstCard() {
  // Switched off while the card is tapped, because those waits run Play, which would see the same
  // offer and come back here. It was on before, or Play wouldn't have called this, so it can
  // simply be switched on again.
  TakesCards = false;
  for (const Tappable& button : FindTappable())
    if (button.object->Name == "card") {
      TapAt(button.place);
      break;
    }
  Wait(0.05f);
  TakesCards = true;
}

void Player::Resize(int width, int height) {
  _game->App().Resize(width, height);
  Wait(0.05f);
}

// Compares whole texts: "10" isn't seen where "100" stands.
bool Player::Sees(std::string_view name) {
  const std::string text = Text(name);
  for (const VisibleText& seen : FindVisibleTexts())
    if (seen.text == text) return true;
  return false;
}

bool Player::NoLongerSees(std::string_view name) {
  const std::string text = Text(name);
  // Guards against a misspelt name, which would otherwise count as gone. _seen is filled while
  // frames run and also lasts over Kill and Restart.
  if (!_seen.contains(text)) throw std::runtime_error("there was never a text '" + text + "'");
  return !Sees(text);
}

void Player::RememberTexts() {
  for (VisibleText& seen : FindVisibleTexts()) _seen.insert(std::move(seen.text));
}

std::vector<std::string> Player::Errors() const {
  std::vector<std::string> errors;
  // Kinds are ordered by gravity, so what ranks above Error is included.
  for (const ConsoleLine& line : _console.Lines())
    if (line.kind >= ConsoleKind::Error) errors.push_back(line.text);
  return errors;
}

}  // namespace Game
