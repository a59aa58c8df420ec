/*
 * Builds the strip of stage numbers and the stage banner without a running level, and reads back
 * what they show. StartAt writes a route into the level context, sets the current stage and
 * initializes the strip; Seen then collects the numbers that are fully visible. Stage indices
 * count from 0 while the numbers shown count from 1, so index 3 is the stage with number 4.
 */
#include "Engine/Scene/Template.hpp"
#include "Features/Infrastructure/IconService.hpp"
#include "Features/LevelHud/NewStageUI.hpp"
#include "Features/Levels/GameplayHolderService.hpp"
#include "Features/Levels/Progress/LevelProgressService.hpp"
#include "Features/ProgressMap/LevelProgressBaseUI.hpp"
#include "Features/Stops/Stage/StageData.hpp"
#include "Scripts/Modules/ViewSystem/ViewConfig.hpp"
#include "Tests/Features/PlayerTower/TrainTest.hpp"

namespace Game {
namespace {

using testing::ElementsAre;

struct Stage final : IStageConfig {
  // The method StageType hides the enum of the same name inside this struct, so the type has to be
  // written as enum StageType.
  explicit Stage(enum StageType type) : type(type) {}
  enum StageType StageType() const override { return type; }
  enum StageType type;
};

struct LevelMapTest : TrainTest {
  LevelMapTest() {
    container->Bind<IconService, IIconService>();
    container->Bind<GameplayHolderService, ILevelContext>();
    container->Bind<LevelProgressService, ILevelProgressService>();
    map = Instantiate<LevelProgressBaseUI>({"map", BuildItem<LevelProgressBaseUI>},
                                           {.Services = container.get()});
  }
  // Each letter is a stage: a battle or a boss. The final stop comes by itself.
  void StartAt(int stage, std::string_view route) {
    // The strip is initialized last because it has to find the new route and index already in
    // place. The context is shared by the calls within one test, hence the clear before the route
    // is filled.
    auto& stages = Get<ILevelContext>().CurrentLevelStages;
    stages.clear();
    for (char letter : std::string(route) + "f") {
      auto type = letter == 'b' ? StageType::boss : letter == 'f' ? StageType::final : StageType::enemy;
      stages.push_back(std::make_shared<StageData>(StageData{.stageConfig = std::make_shared<Stage>(type)}));
    }
    Get<ILevelProgressService>().ChangeStageIndex(stage);
    map->Initialize();
    world.Frame();
  }
  // The numbers that are seen, from left to right.
  std::vector<int> Seen() {
    // The map sorts by x, which gives the order from left to right; two items at the same x would
    // leave only one number. An item that is still fading has an alpha below 1 and is left out.
    std::map<float, int> seen;
    for (auto* item : map->Object().FindAllBelow<LevelProgressItem>())
      if (item->Object().Get<UIGroup>().Alpha == 1)
        seen[item->Object().Get<UIRect>().AnchoredPosition().x] = item->StageNumber();
    std::vector<int> numbers;
    for (auto& [x, number] : seen) numbers.push_back(number);
    return numbers;
  }

  Ref<LevelProgressBaseUI> map;
};

TEST_F(LevelMapTest, ThreeStagesAroundTheTrainAreSeenAndWhatAwaitsItAtTheEnd) {
  struct {
    std::string_view route;
    int stage;
    std::vector<int> seen;
  } cases[] = {
      {"eeeeeee", 0, {1, 2, 3, 7}},
      {"eeeeeee", 1, {1, 2, 3, 7}},
      {"eeeeeee", 2, {2, 3, 4, 7}},
      {"eeeeeee", 3, {3, 4, 5, 7}},
      {"eeeeeee", 5, {4, 5, 6, 7}},
      {"eeeeeee", 6, {4, 5, 6, 7}},
      {"eebeb", 0, {1, 2, 3, 3}},  // the next boss has the last place
      {"eeeeeebe", 2, {2, 3, 4, 7}},
      {"eeeeeebe", 5, {5, 6, 7, 8}},
      {"ee", 1, {1, 2}},
      {"e", 0, {1}},
      {"", 0, {}},
  };
  for (auto& [route, stage, seen] : cases) {
    StartAt(stage, route);
    EXPECT_EQ(Seen(), seen) << route << " at " << stage;
  }
}

TEST_F(LevelMapTest, TheStripSlidesWhenTheTrainHasMovedOn) {
  StartAt(1, "eeeeeee");
  map->MoveElementsToStagePositions(2, true);
  map->InitializeAlpha(2, true);
  // Right after both calls the old numbers are still the visible ones; the change takes place over
  // the following frames.
  EXPECT_THAT(Seen(), ElementsAre(1, 2, 3, 7));
  for (int i = 0; i < 30; ++i) world.Frame();
  EXPECT_THAT(Seen(), ElementsAre(2, 3, 4, 7));
}

TEST_F(LevelMapTest, ABannerAnnouncesEachStageButTheFirstAndGoesByItself) {
  StartAt(0, "eeeee");
  auto& banner = Instantiate<NewStageUI>({"banner", BuildItem<NewStageUI>}, {.Services = container.get()});
  banner.HideImmediately();
  auto announced = [&](int stageIndex) {
    banner.ShowUI({stageIndex, StageType::enemy});
    std::vector<std::string> texts;
    for (auto* text : banner.Object().FindAllBelow<UIText>()) texts.push_back(text->Text());
    return texts;
  };
  announced(0);
  EXPECT_FALSE(banner.IsShown());
  EXPECT_THAT(announced(1), ElementsAre("Stage 2"));
  banner.SetNextStyleForCurtain(50);
  // The curtain style splits the text in two and puts the banner on a canvas one above the given
  // order, 50 + 1. It holds for one showing: the next has a single text again and no canvas.
  EXPECT_THAT(announced(2), ElementsAre("Stage", "3"));
  EXPECT_EQ(banner.Object().Get<Canvas>().Order(), 51);
  EXPECT_THAT(announced(3), ElementsAre("Stage 4"));
  EXPECT_FALSE(banner.Object().Find<Canvas>());
  world.Run(1.6f);
  EXPECT_FALSE(banner.IsShown());
}

}  // namespace
}  // namespace Game
