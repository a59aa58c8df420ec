/*
 * Plays the choice of cards as a player would: asks for it through the show flow or straight from
 * the panel controller, lets time pass, taps what can be tapped and looks at the train, the buffs,
 * the purse and the picture. The fixture starts a battle and leaves the choosing to the tests.
 * What is offered is fixed before the panel is shown, by a script, a type, a list of cards or a
 * saved offer, since the showing draws on it. End closes a choice from the code without taking a
 * card.
 */
#include <gmock/gmock.h>

#include "Engine/Graphics/Image.hpp"
#include "Engine/Input/Input.hpp"
#include "Engine/UI/Seen.hpp"
#include "Features/BlockSelection/BlocksConfig.hpp"
#include "Features/Buffs/IBlockWeaponEvoService.hpp"
#include "Features/Buffs/IBuffService.hpp"
#include "Features/Cards/Choice/CardChoicePanelView.hpp"
#include "Features/Cards/Choice/ICardChoicePanelController.hpp"
#include "Features/Cards/GiveOut/CardsRerollService.hpp"
#include "Features/Cards/ICardsRuntimeShowFlow.hpp"
#include "Features/Cards/TakeAllConfig.hpp"
#include "Features/Cards/Views/CardFaceService.hpp"
#include "Features/Global/UI/SharedControls/CasinoSlot.hpp"
#include "Features/LevelHud/KestrowGamePanel.hpp"
#include "Features/LevelHud/PassengersAbilityPanel.hpp"
#include "Features/Levels/IEndAttemptService.hpp"
#include "Features/Passengers/Collection/IPassengerCollectionService.hpp"
#include "Features/PlayerTower/ITowerPersistentDataService.hpp"
#include "Scripts/Extensions/StringExtensions.hpp"
#include "Scripts/GeneralServices/Audio/SfxPlayer.hpp"
#include "Scripts/GeneralServices/TimeScale/TimeScaleService.hpp"
#include "Scripts/Modules/Levels/IGameUIHolder.hpp"
#include "Scripts/Modules/Progress/BattleModel.hpp"
#include "Scripts/Modules/Progress/IGeneralProgressService.hpp"
#include "Scripts/Modules/ViewSystem/IViewService.hpp"
#include "Tests/Features/BoosterButton/BoosterTables.hpp"
#include "Tests/Play/Crew.hpp"
#include "Tests/Play/Player.hpp"
#include "Tests/Play/Steps.hpp"

namespace Game {
namespace {

class CardChoiceTest : public testing::Test {
 protected:
  CardChoiceTest() {
    // Cards must stay on offer until a test taps one, so the player's own taking is switched off
    // before the battle begins.
    _player.TakesCards = false;
    _player.Tap(Localization::MainUI::PLAY);
    _player.WaitFor("the road", [&] { return _player.Sees(Localization::Stats::EXP); });
    _player.Services().Get<IGeneralProgressService>().SetLevelShowNumber(3);
    // The same number as the level shown, which brings the button that takes all cards within
    // reach of these tests.
    EditTable<TakeAllConfig>(_player.Services()).openLevelShowNumber = 3;
  }
  // Texts of the cards that can be tapped at this moment. While the reels of a depot turn, the
  // list is empty or short, and the tests use its size to tell how far the showing has come.
  std::vector<std::string> Cards() {
    std::vector<std::string> cards;
    for (const Tappable& button : FindTappable())
      if (button.object->Name == "card") cards.push_back(button.text);
    return cards;
  }
  // Of a part of the screen, in shares of it from the upper left corner. White is 1.
  float Brightness(Bounds part) {
    // Adds up three bytes of each pixel in the part and divides by the pixels, by 3 and by 255, so
    // that a pixel with all three at 255 counts as 1. The part must cover at least one pixel, or
    // the result would be 0 / 0.
    const Image picture = _player.TakePicture();
    const Vec2 size{float(picture.width), float(picture.height)};
    double sum = 0;
    int count = 0;
    for (int y = int(part.min.y * size.y); y < int(part.max.y * size.y); ++y)
      for (int x = int(part.min.x * size.x); x < int(part.max.x * size.x); ++x, ++count)
        for (int shift : {0, 8, 16}) sum += (picture.At(x, y) >> shift) & 255;
    return float(sum / count / 3 / 255);
  }
  bool IsShown() { return InGame<ICardChoicePanelController>()->IsShown(); }

  Player _player;
};

TEST_F(CardChoiceTest, AFilmBringsOtherCards) {
  // Set before the choice opens; after one reroll of 3 the label has to read 2/3 left.
  EditTable<RerollConfig>(_player.Services()).limitPerLevel = 3;
  auto& rerolls = *InGame<CardsRerollService>();
  Wait choice = InGame<ICardsRuntimeShowFlow>()->Show(CardChoicePoint::chest);
  _player.Wait(1.5f);
  std::vector<std::string> before = Cards();
  EXPECT_EQ(before.size(), 3u);
  _player.Press(Key::Back);  // there is no way out
  _player.Tap(Localization::Cards::REROLL);
  _player.WaitFor("less rerolls", [&] { return _player.Sees("2/3 left"); });
  // The comparison waits for three cards, since a shorter list would differ from the old one for
  // that reason alone.
  _player.WaitFor("the cards", [&] { return Cards().size() == 3; });
  EXPECT_NE(Cards(), before);

  // The choice ends during the second film: nothing comes of it.
  _player.Tap(Localization::Cards::REROLL);
  _player.Wait(1);
  InGame<ICardChoicePanelController>()->End();
  EXPECT_TRUE(choice.IsOver());
  _player.Wait(6);
  // Still 1: the first film has counted, while the second was cut short by End. The six seconds
  // before this give a late reward the time to do harm, such as another count, a panel that
  // returns or a pause that stays.
  EXPECT_EQ(rerolls.Used(), 1);
  EXPECT_FALSE(IsShown());
  EXPECT_FALSE(_player.Services().Get<TimeScaleService>().IsGamePaused());
  EXPECT_THAT(_player.Errors(), testing::IsEmpty());
}

TEST_F(CardChoiceTest, AllCardsOfAMixedOfferCanBeHadForAFilm) {
  auto& panel = *InGame<ICardChoicePanelController>();
  int chosen = 0;
  Connection listener = panel.OnCardChosen.Connect([&](const CardPtr&) { ++chosen; });
  panel.SetScriptedOffers(
      {{.spin = 1,
        .cards = {"RandomBlock", "MachineGun_WeaponCard", "maxHp_AllTowerBuffCard", "nonsense"},
        .values = {"1", "0", "1", "1"}}},
      "test");
  panel.ShowPanel(CardChoicePoint::tickets);
  _player.Tap(Localization::Cards::TAKE_ALL);
  _player.WaitFor("the end of the choice", [&] { return !IsShown(); });
  // Three of the four names make a card, as nonsense stands for none. The wagon takes the train
  // from 1 to 2, the gun is mounted, and the health card is the one buff.
  EXPECT_EQ(chosen, 3);
  EXPECT_EQ(InGame<ITowerPersistentDataService>()->BlocksCount(), 2);
  EXPECT_TRUE(InGame<ITowerPersistentDataService>()->HasWeapon(BlockWeaponType::MachineGun));
  EXPECT_EQ(InGame<IBuffService>()->GetExistBuffs().size(), 1u);
}

TEST_F(CardChoiceTest, WagonsOfADepotAreDrawnByLot) {
  auto& panel = *InGame<ICardChoicePanelController>();
  panel.SetCertainCardType(CardType::Block);
  panel.ShowPanel(CardChoicePoint::blocks);
  _player.Wait(1);
  // After a second the reels still turn, so there is nothing to tap yet.
  EXPECT_THAT(Cards(), testing::IsEmpty());
  _player.WaitFor("all cards", [&] { return Cards().size() == 3; });
  _player.Tap(Cards().front());
  _player.WaitFor("the end of the choice", [&] { return !IsShown(); });
  EXPECT_EQ(InGame<ITowerPersistentDataService>()->BlocksCount(), 2);
  EXPECT_THAT(_player.Errors(), testing::IsEmpty());
}

TEST_F(CardChoiceTest, AWagonIsAsBrightAsItsReelWasOnceThatStops) {
  auto& panel = *InGame<ICardChoicePanelController>();
  panel.SetCertainCardType(CardType::Block);
  panel.ShowPanel(CardChoicePoint::blocks);
  _player.WaitFor("the first card", [&] { return Cards().size() == 1; });
  const Bounds frame{{0.05f, 0.25f}, {0.95f, 0.38f}};
  // Measured when the first card can be tapped and again two seconds later. If the card flashed or
  // faded in as it takes the place of its reel, the two would be more than 0.02 apart.
  const float atOnce = Brightness(frame);
  _player.Wait(2);
  EXPECT_NEAR(atOnce, Brightness(frame), 0.02f);
}

TEST_F(CardChoiceTest, ItStaysDarkFromAChestToTheLastCards) {
  const Bounds sky{{0, 0.3f}, {0.02f, 0.35f}};  // beside the cards
  _player.Wait(1);                              // until the picture stands
  // The battle without cards is the measure for what follows: if it is 0.5 bright, every picture
  // taken later must stay below 0.2.
  const float battle = Brightness(sky);
  auto watch = [&](float seconds) {
    // Takes sixty pictures for a second: 120 for 2 s, 30 for 0.5 s and 3 for 0.05 s. A failed
    // ASSERT leaves only this lambda, so the test itself goes on after it.
    for (int frame = 0; float(frame) < seconds * 60; ++frame) {
      _player.Wait(0.001f);
      ASSERT_LT(Brightness(sky), battle * 0.4f) << "frame " << frame;
    }
  };
  InGame<ICardsRuntimeShowFlow>()->Show(CardChoicePoint::chest);
  // Asked for while the chest is still on its way. The two showings come one after the other: the
  // cards of the chest are tapped first, and then the screen tells of the level reached.
  InGame<ICardsRuntimeShowFlow>()->Show(CardChoicePoint::expLevelUp);
  _player.Wait(0.3f);
  watch(2);
  ASSERT_EQ(Cards().size(), 3u);
  const Vec2 card = FindTappable().front().place;
  // Down and up are sent apart instead of as one tap, so that the darkness is also watched while
  // the finger is down.
  _player.Services().Get<Input>().PointerDown(card);
  watch(0.05f);
  _player.Services().Get<Input>().PointerUp(card);
  watch(0.5f);
  EXPECT_TRUE(_player.Sees("Level 1 reached"));
}

TEST_F(CardChoiceTest, OneWagonCostsAFilmAndAFoundOneCanBeClaimed) {
  auto& panel = *InGame<ICardChoicePanelController>();
  auto& train = *InGame<ITowerPersistentDataService>();
  panel.SetCertainCardType(CardType::Block);
  panel.ShowPanel(CardChoicePoint::blocks);
  _player.WaitFor("all cards", [&] { return Cards().size() == 3; });
  _player.Tap(Cards().back());
  _player.Wait(0.5f);
  // Still 1 half a second after the tap, because this wagon has to be paid for with a film. It is
  // on the train by the time the panel has gone.
  EXPECT_EQ(train.BlocksCount(), 1);
  _player.WaitFor("the end of the choice", [&] { return !IsShown(); });
  EXPECT_EQ(train.BlocksCount(), 2);

  const GamePause pause(_player.Services().Get<TimeScaleService>());
  panel.SetCertainCardsList({CardDataFactory::CreateCard(CardType::Block, 7, 0)});
  panel.ShowPanel(CardChoicePoint::deathPoint);
  _player.WaitFor("the button", [&] { return _player.Sees(Localization::Common::CLAIM); });
  _player.Wait(1);
  // Other than in the choice from a chest, Back has an effect here: it ends the claim, and the
  // wagon is still taken, as the last one on the train has the ID 7 of the card.
  _player.Press(Key::Back);
  _player.WaitFor("the end of the claim", [&] { return !IsShown(); });
  EXPECT_EQ(train.Blocks().back()->blockID, 7);
  EXPECT_THAT(_player.Errors(), testing::IsEmpty());
}

TEST_F(CardChoiceTest, AfterARerollEachReelStartsWithTheWagonAtWhichItStopped) {
  auto& panel = *InGame<ICardChoicePanelController>();
  panel.SetCertainCardType(CardType::Block);
  panel.ShowPanel(CardChoicePoint::blocks);
  auto& view =
      *_player.Services().Get<IViewService>().GetView<CardChoicePanelView>(ViewName::CardChoicePanel);
  // For each reel that is still there, takes the cell that lies nearest to it in x and gives the
  // picture shown in it. A reel must have at least one cell, since ranges::min needs something to
  // choose from.
  auto inTheMiddle = [&] {
    std::vector<const Picture*> pictures;
    for (CasinoSlot* reel : view.cards->FindAllBelow<CasinoSlot>()) {
      auto cells = reel->Object().FindAllBelow<CasinoReelItem>();
      auto away = [&](auto* cell) {
        return std::abs(cell->Object().Position().x - reel->Object().Position().x);
      };
      pictures.push_back(std::ranges::min(cells, {}, away)->Object().Get<UIPicture>().Shown());
    }
    return pictures;
  };
  // Filled from the back: three reels write all places, two write the last two, one writes the
  // last. As the first reel goes first, each place keeps the last picture that its own reel has
  // shown.
  std::vector<const Picture*> stopped(3);
  _player.Wait(0.2f);
  ASSERT_EQ(inTheMiddle().size(), 3u);
  // They stop and go one after the other, the first one first.
  for (auto now = inTheMiddle(); !now.empty(); _player.Wait(0.05f), now = inTheMiddle())
    std::copy_backward(now.begin(), now.end(), stopped.end());
  _player.Wait(0.5f);
  // The film is left out and its reward handed over directly, so the new reels can be read a
  // twentieth of a second after they start.
  view.rerollButton->OnRewardReceived();
  _player.Wait(0.05f);
  EXPECT_EQ(inTheMiddle(), stopped);

  // One that is skipped falls silent.
  auto isHeard = [&] {
    return std::ranges::any_of(_player.Services().Get<SfxPlayer>().Playing(), [](SoundController* voice) {
      return voice->Key == "TrainWagonCardsSpinner" && voice->IsPlaying();
    });
  };
  EXPECT_TRUE(isHeard());
  // All reels are skipped together, as the sound of one that still turned would be found as well.
  for (CasinoSlot* reel : view.cards->FindAllBelow<CasinoSlot>()) reel->SkipSpin();
  _player.Wait(0.1f);
  EXPECT_FALSE(isHeard());
}

// Ten presses a second go on over the whole screen while it comes up, and then a single one.
TEST_F(CardChoiceTest, APressCountsOnlyOnWhatHasStoodStill) {
  using enum CardChoicePoint;
  auto& panel = *InGame<ICardChoicePanelController>();
  auto& purse = _player.Services().Get<TicketsCurrencyService>();
  auto& input = _player.Services().Get<Input>();
  auto show = [&](CardChoicePoint point) {
    // The rerolls start from zero for each showing, so that presses on their button in earlier
    // rounds don't use up the limit.
    InGame<CardsRerollService>()->Reset();
    if (point == blocks) panel.SetCertainCardType(CardType::Block);
    if (point == deathPoint) panel.SetCertainCardsList({CardDataFactory::CreateCard(CardType::Block, 7, 0)});
    panel.ShowPanel(point);
  };
  // What a press can change: the panel goes, a ticket is spent, or a window with skills opens. A
  // press has counted when one of the three differs from before.
  auto state = [&] {
    return std::tuple(IsShown(), purse.Amount(),
                      std::ranges::count(InGame<IWindowRegistry>()->OpenedWindows(), ViewName::SkillsPopUp,
                                         &OpenedWindow::ViewName));
  };
  purse.Add(100);  // a press on a film's button takes one
  const GamePause pause(_player.Services().Get<TimeScaleService>());
  for (CardChoicePoint point : {expLevelUp, chest, tickets, blocks, deathPoint}) {
    show(point);
    _player.Wait(4);
    // The places are learned once from a panel that has come to rest, and pressed in the later
    // showings while the buttons are still on their way there.
    const std::vector<Tappable> buttons = FindTappable();
    panel.End();
    // With fewer than these, some button would go untried and the test would still pass.
    ASSERT_TRUE(point == deathPoint ? buttons.size() == 2 : buttons.size() >= 5);
    for (size_t first = 0; first < buttons.size(); ++first) {
      SCOPED_TRACE(EnumName(point) + " " + buttons[first].path);
      show(point);
      const auto before = state();
      // Starts with the button under test and goes round the list without a pause. With 5 buttons
      // and first at 3 the order is 3, 4, 0, 1, 2 and the same again.
      for (size_t i = 0; i < 10; ++i) _player.TapAt(buttons[(first + i) % buttons.size()].place);
      EXPECT_EQ(state(), before);
      // After half a second of rest a single press on the same place must change something. This
      // also shows that the presses before it were aimed at a button that works.
      _player.Wait(0.5f);
      _player.TapAt(buttons[first].place);
      EXPECT_NE(state(), before);
      panel.End();
      _player.Wait(0.3f);

      // One that begins too early counts for nothing, however long it is held.
      show(point);
      const auto untouched = state();
      _player.Wait(0.1f);
      input.PointerDown(buttons[first].place);
      // The finger goes down 0.1 s after the showing begins and up 1.8 s after it, when the panel
      // has long come to rest. What decides is the moment of going down, not that of letting go.
      _player.Wait(1.7f);
      input.PointerUp(buttons[first].place);
      _player.Wait(0.05f);
      EXPECT_EQ(state(), untouched);
      panel.End();
      _player.Wait(0.3f);
    }
  }
}

TEST_F(CardChoiceTest, AChoiceWaitsForThePauseAndEndsWithItsRun) {
  // Resuming is tried first, since leaving ends the run that both rounds need.
  for (bool leaves : {false, true}) {
    _player.Wait(0.5f);
    _player.Press(Key::Back);
    Wait choice = InGame<ICardsRuntimeShowFlow>()->Show(CardChoicePoint::expLevelUp);
    // Back has opened the pause, and the choice asked for during it must not come up over it, even
    // in a whole second. It is shown after the pause, unless the run was left.
    _player.Wait(1);
    ASSERT_FALSE(IsShown());
    _player.Tap(leaves ? Localization::Pause::LEAVE : Localization::Pause::RESUME);
    if (leaves) _player.Tap(Localization::Common::CONFIRM);
    _player.Wait(0.2f);
    EXPECT_EQ(IsShown(), !leaves);
    InGame<ICardChoicePanelController>()->End();
    EXPECT_TRUE(choice.IsOver());
  }
}

TEST_F(CardChoiceTest, TheRowOfAbilitiesMakesRoomWhereItIsShown) {
  auto& row = *InGame<IGameUIHolder>()->GamePanel->PassengersAbilityPanel;
  for (bool isShown : {true, false}) {
    // Put into its state without a movement, so that the checks below can read the row at once.
    isShown ? row.ShowImmediately() : row.HideImmediately();
    InGame<ICardsRuntimeShowFlow>()->Show(CardChoicePoint::expLevelUp);
    EXPECT_FALSE(row.IsShown());
    InGame<ICardChoicePanelController>()->End();
    // The end of the choice brings back what was there before: a row that was hidden must not
    // appear just because a choice has been shown.
    EXPECT_EQ(row.IsShown(), isShown);
  }
}

TEST_F(CardChoiceTest, AChestInFlightEndsWithItsRun) {
  InGame<ICardsRuntimeShowFlow>()->Show(CardChoicePoint::chest);
  // Long enough for the chest to be in the air, and too short for the cards to be there.
  _player.Wait(0.2f);
  InGame<IEndAttemptService>()->EndAttempt();
  // Looks thirty times in three seconds instead of once at the end, so that a panel which comes up
  // and goes again is noticed too.
  for (int tenth = 0; tenth < 30; ++tenth) {
    _player.Wait(0.1f);
    ASSERT_FALSE(IsShown());
  }
  EXPECT_FALSE(_player.Services().Get<TimeScaleService>().IsGamePaused());
}

TEST(BlockNameTest, WithoutATextItIsThatOfTheTable) {
  Player player;
  WaitForLobby(player);
  // A type without a text of its own, so its name can come only from the row added to the table
  // below.
  const auto unknown = BlockType(999);
  EditTable<BlocksConfig>(player.Services()).Localization[unknown] = "Mail van";
  EXPECT_EQ(InGame<CardFaceService>()->GetBlockName(unknown), "Mail van");
}

TEST_F(CardChoiceTest, NoErrorHoldsAShowing) {
  auto& panel = *InGame<ICardChoicePanelController>();
  // Replaced by another showing before a card is chosen. Its wait has to be over all the same, or
  // whoever waits for it would wait forever.
  Wait replaced = panel.ShowPanel(CardChoicePoint::tickets);
  panel.SetScriptedOffers(
      {{.spin = 1,
        .cards = {"EvolveInstalled_BlockWeaponCard", "maxHp_AllTowerBuffCard", "def_AllTowerBuffCard"},
        .values = {"next", "1", "1"}}},
      "test");
  Wait choice = panel.ShowPanel(CardChoicePoint::tickets);
  // Throws for each card taken. The choice must end nevertheless and both buffs be applied, so the
  // error of one listener may hold back neither the other card nor the end.
  Connection listener = panel.OnCardChosen.Connect([](const CardPtr&) { throw std::runtime_error("no"); });
  _player.Wait(1);
  EXPECT_TRUE(replaced.IsOver());
  // One of the three names makes no card here, and the other two are offered without it.
  EXPECT_EQ(Cards().size(), 2u);
  _player.Tap(Localization::Cards::TAKE_ALL);
  _player.WaitFor("the end of the choice", [&] { return choice.IsOver(); });
  EXPECT_EQ(InGame<IBuffService>()->GetExistBuffs().size(), 2u);
}

TEST_F(CardChoiceTest, AScriptedCardOfAMountedGunShowsItsNextGrade) {
  auto& panel = *InGame<ICardChoicePanelController>();
  auto power = [](int grade) {
    return std::to_string(
        InGame<IBlockWeaponService>()->GetAttackPowerByWeapon(BlockWeaponType::MachineGun, grade));
  };
  // The rounds build on each other. The first finds no such gun, so the card says NEW! with the
  // power of grade 0, and the tap at the end mounts it. The same script then shows Grade 2 and the
  // step from power(0) to power(1), as grades are counted from 0 here and from 1 on the card.
  for (auto& [mark, damage] :
       {std::pair("NEW!", power(0)), {"Grade 2", power(0) + " -> " + WithColor(power(1), Paint::Green)}}) {
    panel.SetScriptedOffers({{.spin = 1, .cards = {"MachineGun_WeaponCard"}, .values = {"0"}}}, "test");
    panel.ShowPanel(CardChoicePoint::tickets);
    _player.Wait(1);
    ASSERT_EQ(Cards().size(), 1u);
    EXPECT_THAT(Cards().front(), testing::AllOf(testing::HasSubstr(mark), testing::HasSubstr(damage)));
    _player.Tap(Cards().front());
  }
}

// Other cards may have come before it.
TEST_F(CardChoiceTest, ARerolledOfferComesBackWithoutWhatTheRunCannotTakeAnyMore) {
  using enum CardType;
  SwitchReactorOff(_player.Services());
  InGame<IPassengerCollectionService>()->SetLevel(PassengerType::thor, 2);  // opens his ability
  SeatInNewWagon({PassengerType::thor});
  auto& cards = *InGame<ICardsService>();
  auto& panel = *InGame<ICardChoicePanelController>();
  // Saves an offer of this card and a health buff for the next level-up and shows it. Two cards
  // mean that the run can still take the given one; if it was dropped, the health buff comes
  // alone. The panel is ended without a choice, so asking changes nothing on the train.
  auto comesBack = [&](const OfferedCard& card) {
    _player.Services().Get<IBattleProgress>().Model().RerolledOffers[int(CardChoicePoint::expLevelUp)] = {
        card, {AllTowerBuff, int(AllTowerBuffType::maxHp), 0}};
    panel.ShowPanel(CardChoicePoint::expLevelUp);
    _player.Wait(1);
    const size_t shown = Cards().size();
    panel.End();
    return shown == 2;
  };

  const GamePause pause(_player.Services().Get<TimeScaleService>());  // no other offer comes
  const OfferedCard gun{BlockWeapon, int(BlockWeaponType::MachineGun), 0};
  // The first card mounts the gun and the others raise its grade. The last index is included: if
  // it were 4, five cards would be applied, and only after the fifth is the gun refused.
  for (int grade = 0; grade <= IBlockWeaponEvoService::MaxEvoLevelIndex; ++grade) {
    EXPECT_TRUE(comesBack(gun)) << grade;
    cards.ApplyCard(CardDataFactory::CreateCard(gun.Type, gun.Item, gun.Rarity));
  }
  EXPECT_FALSE(comesBack(gun));
  // The plasma gun is refused for another reason than the machine gun: it has no slot to go to.
  // Without this check the next line could pass for the wrong reason.
  ASSERT_FALSE(InGame<ITowerPersistentDataService>()->HasWeaponSlots());
  EXPECT_FALSE(comesBack({BlockWeapon, int(BlockWeaponType::PlasmaGun), 0}));

  // Each of these helps the run once: it comes back until it is applied and no more after that.
  for (auto [type, item, rarity] : {std::tuple(BlockWeaponBuff, gun.Item, 1),
                                    {AllTowerBuff, int(AllTowerBuffType::def), 0},
                                    {PassengerBuff, int(PassengerType::thor), 0},
                                    {PassengerAbilityBuff, int(PassengerType::thor), 1},
                                    {Booster, int(BoosterType::ghost), 4}}) {
    SCOPED_TRACE(EnumName(type));
    const CardPtr card = CardDataFactory::CreateCard(type, item, rarity);
    // Comes before the cast, so that buffIndex is read from a prepared card. The cast gives null
    // for the other types, and those are saved with -1.
    ASSERT_TRUE(cards.Prepare(*card));
    auto* chip = dynamic_cast<const BlockWeaponBuffCardData*>(card.get());
    const OfferedCard offered{type, item, rarity, chip ? chip->buffIndex : -1};
    EXPECT_TRUE(comesBack(offered));
    cards.ApplyCard(card);
    EXPECT_FALSE(comesBack(offered));
  }
  EXPECT_THAT(_player.Errors(), testing::IsEmpty());
}

TEST_F(CardChoiceTest, NotAllCanBeTakenWhenAGunWouldFindNoSlot) {
  auto& panel = *InGame<ICardChoicePanelController>();
  panel.SetScriptedOffers(
      {{.spin = 1,
        .cards = {"MachineGun_WeaponCard", "PlasmaGun_WeaponCard", "maxHp_AllTowerBuffCard"},
        .values = {"0", "0", "1"}}},
      "test");
  panel.ShowPanel(CardChoicePoint::tickets);
  _player.Wait(2);
  // The guns are offered together, since either would fit alone. But the train has a single free
  // slot, so taking all would leave one gun without a place, and the button for it isn't there.
  EXPECT_EQ(Cards().size(), 3u);
  EXPECT_FALSE(_player.Sees(Localization::Cards::TAKE_ALL));
}

TEST_F(CardChoiceTest, AScriptedGunNeedsAPlaceOnTheTrain) {
  auto& panel = *InGame<ICardChoicePanelController>();
  // Scripts one showing, returns the texts of its cards and ends it with nothing taken. The value
  // is given twice even for a single card.
  auto offer = [&](const std::vector<std::string>& cards, const std::string& value = "0") {
    panel.SetScriptedOffers({{.spin = 1, .cards = cards, .values = {value, value}}}, "test");
    panel.ShowPanel(CardChoicePoint::expLevelUp);
    _player.Wait(2);
    std::vector<std::string> shown = Cards();
    panel.End();
    return shown;
  };
  const auto isNewGun = testing::AllOf(testing::HasSubstr("Weapon"), testing::HasSubstr("NEW!"));
  EXPECT_THAT(offer({"MachineGun_WeaponCard", "PlasmaGun_WeaponCard"}), testing::Each(isNewGun));
  InGame<ICardsService>()->ApplyCard(
      CardDataFactory::CreateCard(CardType::BlockWeapon, int(BlockWeaponType::MachineGun), 0));
  ASSERT_FALSE(InGame<ITowerPersistentDataService>()->HasWeaponSlots());
  // The slot is taken now. The card of the mounted gun comes as its next grade, while the plasma
  // gun is dropped from the script.
  EXPECT_THAT(offer({"MachineGun_WeaponCard", "PlasmaGun_WeaponCard"}),
              testing::ElementsAre(testing::HasSubstr("Grade 2")));
  EXPECT_THAT(offer({"RandomEvoluteWeapon"}, "1"), testing::ElementsAre(testing::HasSubstr("Grade 2")));
  // Neither gun has a place, so nothing of the script is left and three cards of the usual kind
  // come instead. No new weapon may be among them either.
  const std::vector<std::string> usual = offer({"Saw_WeaponCard", "PlasmaGun_WeaponCard"});
  EXPECT_EQ(usual.size(), 3u);
  EXPECT_THAT(usual, testing::Each(testing::Not(isNewGun)));

  // A second one of these still helps.
  InGame<ICardsService>()->ApplyCard(
      CardDataFactory::CreateCard(CardType::AllTowerBuff, int(AllTowerBuffType::maxHp), 0));
  EXPECT_EQ(offer({"maxHp_AllTowerBuffCard", "def_AllTowerBuffCard"}).size(), 2u);
}

}  // namespace
}  // namespace Game
