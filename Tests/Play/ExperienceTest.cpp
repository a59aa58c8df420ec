#include <gmock/gmock.h>

#include "Features/Cards/ICardsRuntimeShowFlow.hpp"
#include "Features/Experience/IExpService.hpp"
#include "Features/Experience/IExpViewController.hpp"
#include "Scripts/GeneralServices/TimeScale/TimeScaleService.hpp"
#include "Tests/Play/Player.hpp"

namespace Game {
namespace {

struct TestCards final : ICardsRuntimeShowFlow {
  Wait Show(CardChoicePoint, int, int, Vec3) override {
    if (++shown == 2) throw std::runtime_error("no card fits");
    return Wait(choice = Owner<WaitCore>(new WaitCore));
  }
  void Clear() override {}
  int shown = 0;
  Owner<WaitCore> choice;
};

TEST(ExperienceTest, AFullBarOffersCardsWhileTheGameStandsStill) {
  Player player([](Container& services) { services.Bind<TestCards, ICardsRuntimeShowFlow>(); });
  player.Tap("Start");
  player.Wait(1);
  auto& cards = player.Services().Get<TestCards>();
  auto& time = player.Services().Get<TimeScaleService>();
  auto& bar = player.Services().Get<IExpViewController>();
  auto& exp = player.Services().Get<IExpService>();

  // Two kills in quick succession are one level.
  bar.AddProgressForKill(9);
  bar.AddProgressForKill(9);
  player.WaitFor("cards", [&] { return cards.shown == 1; });
  EXPECT_TRUE(player.Sees("Lv. 2"));
  EXPECT_EQ(exp.progress(), 0);
  EXPECT_TRUE(time.IsGamePaused());
  cards.choice->Finish();
  EXPECT_FALSE(time.IsGamePaused());

  bar.AddProgressForKill(100);
  player.WaitFor("an error", [&] { return cards.shown == 2; });
  EXPECT_FALSE(time.IsGamePaused());
  bar.AddProgressForKill(100);
  player.WaitFor("cards", [&] { return cards.shown == 3; });
  EXPECT_EQ(exp.LevelIndex(), 3);
}

}  // namespace
}  // namespace Game
