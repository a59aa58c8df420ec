/*
 * Leads a player through the game's screens in one fixed journey and calls the given function at
 * each, once the screen has had time to settle. The parts depend on each other: the lobby part
 * refills the energy that the battle needs, and the road ends at the offer of a revival, from
 * which the results go on. Windows that play would not bring up by itself are opened through their
 * services or filled by hand.
 */
#include "Tests/Play/Screens.hpp"

#include "Features/Cards/AttackMult/IAttackMultService.hpp"
#include "Features/Cards/ICardsRuntimeShowFlow.hpp"
#include "Features/Energy/IEnergyService.hpp"
#include "Features/HeroSkins/SkinRewardResultController.hpp"
#include "Features/LevelHud/LevelNotificationPanel.hpp"
#include "Features/LevelHud/PlayerStatsPanel.hpp"
#include "Features/Levels/KestrowPreLevelPanel.hpp"
#include "Features/Levels/Progress/ILevelProgressService.hpp"
#include "Features/Passengers/Choice/PassengerAbilityChoicePanelView.hpp"
#include "Features/Passengers/Choice/PassengerChoicePanelView.hpp"
#include "Features/Passengers/Choice/PassengerComparePopUp.hpp"
#include "Features/Passengers/Choice/SocialPassengerChoicePanelView.hpp"
#include "Features/Rewards/LevelRunRewardsService.hpp"
#include "Features/Rewards/Window/GeneralRewardWindowController.hpp"
#include "Features/Rewards/Window/StopRewardsPanel.hpp"
#include "Scripts/Features/Panels/BadConnection/IBadConnectionProvider.hpp"
#include "Scripts/Features/Panels/ContinueRoute/IContinueRoutePanelProvider.hpp"
#include "Scripts/Features/Panels/LevelResult/ILevelResultPanelProvider.hpp"
#include "Scripts/Features/Panels/Settings/ISettingsPopUpProvider.hpp"
#include "Scripts/Features/Panels/TroubleNotice/TroubleNoticePopUp.hpp"
#include "Scripts/GeneralServices/Localization/ILocalizationService.hpp"
#include "Scripts/Modules/Levels/IGameUIHolder.hpp"
#include "Scripts/Modules/ViewSystem/IViewService.hpp"
#include "Tests/Play/Steps.hpp"

namespace Game {
namespace {

using Look = std::function<void(const std::string& screen)>;

// Text is looked up by localization key before it is tapped or awaited, so the journey works in
// whatever language is set.
class Visit {
 public:
  Visit(Player& player, const Look& look) : _player(player), _look(look) {}

  void Lobby() {
    _player.WaitFor("the lobby", [&] { return _player.Sees(Text(Localization::MainUI::PLAY)); });
    LookAt("lobby");
    KestrowPreLevelPanel& lobby = *InGame<IGameUIHolder>()->PreLevelPanel;
    lobby.LevelScrollPanelView->rightButton->Click();
    LookAt("locked level");
    // Play must act on the current level again and not on the locked one just shown.
    Tap(Localization::Levels::BACK_TO_CURRENT_ROUTE);

    auto& energy = Get<IEnergyService>();
    // All energy is spent so that the tap on play is turned down with a window. It is then
    // refilled, as otherwise the road would end in that same window.
    energy.TrySpend(int(energy.Amount()));
    Tap(Localization::MainUI::PLAY);
    LookAt("no energy");
    energy.Add(energy.MaxEnergy(), false);
    _player.Wait(4);
  }

  void Windows() {
    const std::string title = Text(Localization::Settings::TITLE);
    auto settings = Get<ISettingsPopUpProvider>().Show(title);
    LookAt("settings");
    Tap(Localization::Common::CONTINUE);

    auto going = Get<IContinueRoutePanelProvider>().Show();
    LookAt("unfinished run");
    Tap(Localization::Common::CANCEL);

    auto told = Get<IBadConnectionProvider>().ShowBadConnection();
    LookAt("no connection");
    Tap(Localization::Common::OK);

    // The view is taken directly and given its text, because the saves of this player are not
    // damaged.
    auto* notice = Get<IViewService>().GetView<TroubleNoticePopUp>(ViewName::TroubleNotice);
    notice->SetNotice(Text(Localization::Saves::PARTLY_UNREADABLE));
    notice->Show();
    LookAt("saves notice");
    Tap(Localization::Common::OK);

    RewardData prizes{.CurrencyRewards = {{CurrencyType::Gem, 15}, {CurrencyType::SoftCurrency, 1240}}};
    auto reward = InGame<GeneralRewardWindowController>()->Show(prizes);
    LookAt("reward", 2);
    Tap(Localization::Common::CLAIM);
    // One panel serves both outcomes, so it is shown twice with the same prizes.
    for (bool isLuck : {true, false}) {
      auto& panel = *Get<IViewService>().GetView<StopRewardsPanel>(ViewName::StopRewardsPanel);
      auto stop = panel.ShowRewards(isLuck, prizes, ChestType::Rare);
      LookAt(isLuck ? "stop with luck" : "stop without luck", 3);
      Tap(Localization::Common::CLAIM);
    }

    auto skin = Get<SkinRewardResultController>().Show("full_boss_2");
    LookAt("new skin");
    Tap(Localization::Common::CONTINUE);
  }

  void Road() {
    Tap(Localization::MainUI::PLAY);
    _player.Wait(8);
    LookAt("battle");
    // The cards are offered on demand; waiting for a chest or a level would make the journey
    // depend on the fight.
    LookAtCards("card choice", CardChoicePoint::chest);
    LookAtCards("level-up", CardChoicePoint::expLevelUp);
    _player.Press(Key::Back);
    LookAt("pause");
    Tap(Localization::Pause::LEAVE);
    LookAt("leaving");
    // The leaving is called off and the game resumed, since the later steps need a running battle.
    Tap(Localization::Common::CANCEL);
    Tap(Localization::Pause::RESUME);

    Get<LevelNotificationPanelController>().ShowLuck();
    LookAt("notice");
    Get<IAttackMultService>().ExecuteMult();
    LookAt("multiplier");
    Passengers();

    InGame<ILevelProgressService>()->ChangeStageIndex(1);
    HitTrainDeadly();
    _player.Wait(3);
    LookAt("revive");
    Tap(Localization::Revive::REVIVE);
    // The film follows the tap on revive. Back breaks it off, and the offer remains for Results to
    // decline.
    LookAt("film");
    _player.Press(Key::Back);
  }

  // Nothing opens these windows yet, so they are filled here.
  void Passengers() {
    // One look is resolved once and shared by the cards that show a hero.
    const ResolvedHeroLook hero = Get<IHeroSkinService>().Resolve({});
    auto& station = Open<SocialPassengerChoicePanelView>(ViewName::SocialPassengerChoicePanel);
    for (const char* name : {"Ada", "Marlowe the Second", "Quill"}) {
      SocialPassengerCard& card = station.AddCard();
      card.lookView->SetLook(hero);
      card.nicknameText->SetText(name);
      card.dmgText->SetText("1.2K");
    }
    station.levelProgress->Initialize();
    LookAtAndHide("station", station);

    auto& full = Open<PassengerChoicePanelView>(ViewName::PassengerChoicePanel);
    for (const char* face :
         {"", "icons/face-angel", "icons/face-medic", "icons/face-thor", "icons/face-ninja"}) {
      ChosenItem& item = full.AddItem();
      item.SetBack(*face ? PassengerType::angel : PassengerType::shooter,
                   Get<IIconService>().GetRarityColorConfig(2));
      item.lookView->SetPortrait(*face ? std::nullopt : std::optional(hero), face);
    }
    LookAtAndHide("passenger choice", full);

    auto& compared = Open<PassengerComparePopUp>(ViewName::PassengerComparePopUp);
    for (auto* side : {&compared.passengerA, &compared.passengerB}) {
      // Both sides get the same values, as only the layout is looked at.
      side->lookView->SetLook(hero);
      side->name->SetText("Marlowe the Second");
      side->rarityText->SetText("Common");
      side->desc->SetText(Text(Localization::Passengers::SOCIAL_SKILL_DESCRIPTION));
    }
    LookAtAndHide("passenger swap", compared);

    auto& abilities = Open<PassengerAbilityChoicePanelView>(ViewName::PassengerAbilityChoicePanel);
    for (const char* icon : {"icons/buff-heal", "icons/buff-dodge", "icons/buff-def"}) {
      PassengerAbilityCardView& card = abilities.AddCard(icon);
      card.nameText->SetText("Steady hand");
      card.descText->SetText(Text(Localization::Passengers::SOCIAL_SKILL_DESCRIPTION));
    }
    LookAtAndHide("passenger ability", abilities);
    LookAtAndHide("train stats", Open<PlayerStatsPanel>(ViewName::PlayerStatsPanel));
  }

  // Must follow Road, which leaves the offer of a revival open. Declining it leads to defeat and,
  // once confirmed, to the lobby.
  void Results() {
    Tap(Localization::Revive::NO_THANKS);
    _player.Wait(2);
    LookAt("defeat");
    Tap(Localization::Common::CONFIRM);
    _player.WaitFor("the lobby", [&] { return _player.Sees(Text(Localization::MainUI::PLAY)); });

    // No run was won, so the rewards are put in by hand before the victory window is shown.
    auto& rewards = *InGame<LevelRunRewardsService>();
    for (auto [type, amount] : {std::pair(CurrencyType::SoftCurrency, 1240), {CurrencyType::Gem, 15}})
      rewards.Add(type, amount);
    auto won = InGame<ILevelResultPanelProvider>()->Show(true);
    LookAt("victory");
  }

  // The player is kept from choosing while the cards are looked at, then allowed to. The end of
  // the choice is awaited, so that the next screen does not open over it.
  void LookAtCards(const std::string& screen, CardChoicePoint point) {
    _player.TakesCards = false;
    Wait choice = InGame<ICardsRuntimeShowFlow>()->Show(point);
    _player.Wait(1);
    LookAt(screen);
    _player.TakesCards = true;
    _player.WaitFor("the end of the choice", [&] { return choice.IsOver(); });
  }

 private:
  template <class T>
  T& Get() {
    return _player.Services().Get<T>();
  }
  // The window is taken from the container of the running game, so a battle must be on. It is
  // returned shown but not owned.
  template <class Window>
  Window& Open(ViewName name) {
    auto& window = *Get<IViewService>().GetView<Window>(*Container::Game(), name);
    window.Show();
    return window;
  }
  // Hidden without an animation, so nothing of it is left when the next window is looked at.
  void LookAtAndHide(const std::string& screen, BaseWindow& window) {
    LookAt(screen);
    window.HideImmediately();
  }
  std::string Text(std::string_view key) { return Get<ILocalizationService>().Localize(key); }
  void Tap(std::string_view key) { _player.Tap(Text(key)); }
  // The wait comes before the look, so that opening animations are over; richer windows ask for 2
  // or 3 seconds.
  void LookAt(const std::string& screen, float after = 1) {
    _player.Wait(after);
    _look(screen);
  }

  Player& _player;
  // Refers to the caller's function, so a visit must not outlive it; the local one in VisitScreens
  // does not.
  const Look& _look;
};

}  // namespace

void VisitScreens(Player& player, const Look& look) {
  // Called before any waiting, to catch the very first picture. The four parts must then run in
  // this order.
  look("start");
  Visit visit(player, look);
  visit.Lobby();
  visit.Windows();
  visit.Road();
  visit.Results();
}

}  // namespace Game
