/*
 * Turns repeated looks at the screen into findings about a game that stands still or shows what it
 * should not. Watch boils the state of the game down to two texts, a narrow one of progress and a
 * wide one of what can be seen, and two Unchanged counters measure how long each stays the same.
 * Past its limit, a counter leads to a Report, which keeps the finding and a picture. Study runs
 * beside it and deals with screens seen for the first time. Sets remember what has been met, so
 * that a lasting oddity is told once.
 */
#include "Tests/Pilot/Lookout.hpp"

#include <fmt/format.h>

#include "Features/Aim/TapAimService.hpp"
#include "Features/Enemies/IEnemyRuntimeRegistry.hpp"
#include "Features/InfoTooltip/InfoTooltipPanel.hpp"
#include "Features/Infrastructure/Damage/HealthComponent.hpp"
#include "Features/Infrastructure/Damage/Healthable.hpp"
#include "Features/PlayerTower/Tower.hpp"
#include "Scripts/GeneralServices/Currency/BaseCurrencyService.hpp"
#include "Scripts/GeneralServices/Localization/ILocalizationService.hpp"
#include "Scripts/Modules/Levels/ILevelProgressService.hpp"
#include "Scripts/Modules/Levels/ITowerHolder.hpp"
#include "Scripts/Modules/ViewSystem/BaseWindow.hpp"
#include "Scripts/Modules/ViewSystem/IUIFactory.hpp"
#include "Scripts/Modules/ViewSystem/IWindowRegistry.hpp"
#include "Scripts/Modules/ViewSystem/Kit/Window.hpp"
#include "Scripts/Modules/ViewSystem/ViewConfig.hpp"

namespace Game {
namespace {

// Seconds.
constexpr double LongestWait = 10;  // in which nothing at all changes
constexpr double LongestTry = 90;   // in which something may move, but the game gets no further
constexpr double Opening = 0.6;     // of a window
constexpr float LobbyCloses = 1;    // after the start of a run

// Windows of the lobby. None of them belongs on the road.
constexpr ViewName LobbyWindows[] = {ViewName::PreLevelPanel,
                                     ViewName::InventoryPage,
                                     ViewName::TowerUpgradePage,
                                     ViewName::PassengersPage,
                                     ViewName::ShopPage,
                                     ViewName::PassengerInfoPopUp,
                                     ViewName::ReactorPage,
                                     ViewName::InventoryPlayerWeaponPanel,
                                     ViewName::RecyclePopUp,
                                     ViewName::WeaponTreePage,
                                     ViewName::ToolbarUnlockPanel,
                                     ViewName::PassengerSummonResultPanel,
                                     ViewName::NewCardUnlockedPopUp,
                                     ViewName::ReactorAbilityCardPopup,
                                     ViewName::ReactorLevelUpPanel,
                                     ViewName::ReactorAbilityResultPanel,
                                     ViewName::DailyRewardsPanel,
                                     ViewName::InventoryRewardPanel,
                                     ViewName::ContinueRoutePopUp,
                                     ViewName::PlayerProfilePopUp,
                                     ViewName::RankUpTowerPanel,
                                     ViewName::BoosterRewardResultPanel,
                                     ViewName::MoreCoinsPopup,
                                     ViewName::ShopEnergyKitPopUp};

// The name of the window with the foremost button, such as "PausePanel".
std::string ScreenOf(const std::vector<Tappable>& buttons) {
  // Study takes the empty name as nothing to look at.
  if (buttons.empty()) return "";
  // The last button counts as the foremost. The climb begins at the button itself and ends at the
  // nearest window around it.
  for (SceneObject* object = buttons.back().object.Get(); object; object = object->Parent())
    if (object->Find<BaseWindow>()) return object->Name;
  return buttons.back().object->Name;
}

// Whoever spends gets on, also at a machine for which a developer has a thousand tokens.
std::string ProgressOf(HeadlessGame& game, const PilotRun* run) {
  std::string purse;
  for (const BaseCurrencyService* currency : game.Services().All<BaseCurrencyService>())
    purse += fmt::format("{} ", currency->Amount());
  // Without a run the money alone counts, and the services of a level are not asked for.
  if (!run) return purse;
  float standing = 0;  // a boss or a barricade counts as no kill
  for (const Ref<Healthable>& enemy : InGame<TapAimService>()->AllEnemies())
    if (enemy && enemy->IsBossOrTower()) standing += enemy->HealthComponent().Health();
  // Health is cut to a whole number, so a boss going from 250.9 to 250.1 has made no progress yet.
  return purse + fmt::format("{} {} {}", InGame<ILevelProgressService>()->CurrentStageIndex(), run->kills,
                             int(standing));
}

// Contains the progress, so whatever restarts the long count restarts the short one too. On a run
// it adds the place of the train and the health of the living enemies, in whole numbers: a train
// creeping from 12.2 to 12.9 stands still.
std::string SightOf(HeadlessGame& game, const std::vector<Tappable>& buttons, const PilotRun* run) {
  std::string sight = ProgressOf(game, run);
  for (const Tappable& button : buttons) sight += button.path + button.text + ";";
  if (!run) return sight;
  if (const Ref<Tower>& train = InGame<ITowerHolder>()->Tower)
    sight += fmt::format("{} {}", int(train->Object().Position().x), run->healthLeft);
  for (const Ref<Healthable>& enemy : InGame<IEnemyRuntimeRegistry>()->AliveEnemies())
    if (enemy) sight += fmt::format(" {}", int(enemy->HealthComponent().Health()));
  return sight;
}

}  // namespace

// Needs the container of a running game, which Watch checks before it calls.
std::optional<std::string> FindStrayNote() {
  const SceneObject& noteLayer = InGame<IUIFactory>()->GetHolder(ViewName::InfoTooltipPanel);
  // The last window that fills the screen, and those that came after it.
  std::vector<const SceneObject*> inFront;
  for (const OpenedWindow& opened : InGame<IWindowRegistry>()->OpenedWindows()) {
    const SceneObject& window = opened.Window->Object();
    // Windows that hang directly in the layer of the notes don't count as covering, or a note
    // could hide the window it belongs to.
    const bool covers = FillsScreen(*opened.Window) && window.Parent() != &noteLayer;
    // With a map, a full shop and a small pop-up opened in that order, the shop clears the list
    // and the pop-up joins it: shop, pop-up.
    if (covers) inFront.clear();
    if (covers || !inFront.empty()) inFront.push_back(&window);
  }
  if (inFront.empty()) return std::nullopt;
  // This one note may lie over other windows. It is compared as localized text, so the exception
  // holds in whatever language is set.
  const std::string kept = InGame<ILocalizationService>()->Localize(Localization::Stops::TRAIN_IS_FULL);
  for (const BaseInfoTooltipView* note : noteLayer.FindAllBelow<BaseInfoTooltipView>()) {
    // The owner may be unset or gone. Such a note belongs to no window in front, and so counts as
    // stray.
    const BaseWindow* owner = note->Owner ? note->Owner->Get() : nullptr;
    auto isIn = [&](const SceneObject* window) { return owner && owner->Object().IsBelow(*window); };
    const std::string text = note->Object().FindBelow<UIText>()->Text();
    if (text != kept && std::ranges::none_of(inFront, isIn)) return text;
  }
  return std::nullopt;
}

// Passing 2, 3 and 4 seconds with the same new text gives 0, 3 and 7; another text gives 0 again.
// The time before a change is dropped, and passing 0 with an unchanged text holds the count where
// it is.
double Lookout::Unchanged::After(double passed, std::string now) {
  seconds = now == state ? seconds + passed : 0;
  state = std::move(now);
  return seconds;
}

// Must be called at short intervals: a window that opens and closes between two looks is missed
// here and later listed by UnseenWindows.
void Lookout::Watch(const std::vector<Tappable>& buttons, const PilotRun* run, Doing doing) {
  // Stores the time of this look while taking the one before, so the seconds between two looks are
  // counted once.
  double passed = _game.Now() - std::exchange(_lastLook, _game.Now());
  for (const OpenedWindow& opened : _game.Services().Get<IWindowRegistry>().OpenedWindows()) {
    _windows.insert(opened.ViewName);
    // The insertion comes last in the condition, so a window that is still closing in the first
    // second isn't marked as reported.
    if (run && run->gameSeconds > LobbyCloses && std::ranges::count(LobbyWindows, opened.ViewName) > 0 &&
        _strays.insert(opened.ViewName).second)
      Report(EnumName(opened.ViewName) + " is open during a run");
  }
  if (std::optional<std::string> note = Container::Game() ? FindStrayNote() : std::nullopt;
      note && _strayNotes.insert(*note).second)
    Report("a note of another window lies on the screen: " + *note);
  auto screen = [&] { return buttons.empty() ? "a screen with nothing to tap" : ScreenOf(buttons); };
  // With buttons to tap, a quiet screen is held against the game only if the pilot does all he
  // can. With none, he has no choice but to wait.
  bool isWaiting = doing == Doing::AllHeCan || buttons.empty();
  if (_sight.After(isWaiting ? passed : 0, SightOf(_game, buttons, run)) > LongestWait) {
    // Starts the count again, so a screen that stays frozen is reported once more after a further
    // wait of this length, not at each look.
    _sight.seconds = 0;
    Report(fmt::format("nothing happens for {} seconds in {}", LongestWait, screen()));
  }
  // Trying buttons counts here, unlike above: it may change the sight for ever without earning,
  // killing or reaching a stage. Once set, _isStuck stays set.
  if (_progress.After(doing != Doing::Fooling ? passed : 0, ProgressOf(_game, run)) > LongestTry) {
    _isStuck = true;
    Report("there is no way out of " + screen());
  }
}

// Notices are read before the check for known screens, because a notice seen before can come back
// with another text.
bool Lookout::Study(const std::vector<Tappable>& buttons) {
  std::string screen = ScreenOf(buttons);
  if (screen.ends_with("Notice"))
    for (const VisibleText& text : FindVisibleTexts())
      if (text.path.find(screen) != std::string::npos && _notices.insert(text.text).second)
        fmt::print(stderr, "on the screen: {}\n", text.text);
  // The insertion fails for a known screen, so the wait and the picture come once for a name.
  if (screen.empty() || !_screens.insert(screen).second) return false;
  _game.Wait(Opening);  // also without pictures, so that they show the same game
  SavePicture(screen);
  return true;
}

std::vector<std::string> Lookout::UnseenWindows() const {
  std::vector<std::string> unseen;
  for (const auto& view : ShippedViewConfig().Views)
    if (!_windows.contains(view.ViewName)) unseen.push_back(EnumName(view.ViewName));
  return unseen;
}

// The picture is named after the whole seconds of the game: at 93.7 it is standstill-93.
void Lookout::Report(std::string finding) {
  _findings.push_back(std::move(finding));
  SavePicture(fmt::format("standstill-{}", int(_game.Now())));
}

// Without a folder for pictures this does nothing, so callers needn't ask.
void Lookout::SavePicture(const std::string& name) {
  if (!_pictures.empty()) _game.App().SavePicture((_pictures / (name + ".png")).string());
}

}  // namespace Game
