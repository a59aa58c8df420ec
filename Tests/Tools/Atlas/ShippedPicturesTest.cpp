/*
 * Checks the shipped pictures against the drawings they were made from. One test puts figures
 * together from their parts, renders them into an image and compares it pixel by pixel with the
 * drawing rasterised directly. The other walks through the drawings and groups and fails on
 * anything that is written to the console.
 */
#include <gtest/gtest.h>

#include <cmath>
#include <map>
#include <optional>

#include "Engine/App/Window.hpp"
#include "Engine/Core/Console.hpp"
#include "Engine/Graphics/AtlasIndex.hpp"
#include "Engine/Graphics/DrawList.hpp"
#include "Engine/Graphics/Figures.hpp"
#include "Engine/Graphics/Pictures.hpp"
#include "Engine/Graphics/Renderer.hpp"
#include "Engine/Graphics/Texture.hpp"
#include "Engine/Storage/Files.hpp"
#include "Engine/Storage/Folders.hpp"
#include "Tools/Atlas/Raster.hpp"

namespace Engine {
namespace {

// Draws the figure at rest with its 0,0 at the place's origin.
void Draw(DrawList& list, const Figure& figure, const Affine& origin) {
  // Kept by index, so a parent must come before its children in the list; a child's place builds
  // on its parent's, and hiding a parent hides its children.
  std::vector<Affine> places;
  std::vector<bool> hidden;
  // Sorted by order, which is the drawing order and may differ from the list's. Two parts with an
  // equal order would leave just the later one.
  std::map<int, size_t> byOrder;
  for (const FigurePart& part : figure.parts) {
    byOrder[part.order] = places.size();
    Affine place = Affine::Make(part.position, part.angle, {1, 1});
    places.push_back((part.parent < 0 ? origin : places[size_t(part.parent)]) * place);
    hidden.push_back(part.hidden || (part.parent >= 0 && hidden[size_t(part.parent)]));
  }
  for (auto [order, index] : byOrder)
    if (figure.parts[index].picture && !hidden[index])
      list.Draw(*figure.parts[index].picture, places[index], 1);
}

class FigureTest : public testing::TestWithParam<const char*> {
 protected:
  static void SetUpTestSuite() {
    window.emplace(WindowDefinition{.headless = true, .headlessWidth = 16, .headlessHeight = 16});
    // The renderer comes after the window and the groups come last; the teardown goes the opposite
    // way, as static members would otherwise outlive the suite.
    renderer.emplace();
    for (const char* group : {"figures", "boss-stoker", "stops"}) groups.emplace_back(group);
  }
  static void TearDownTestSuite() {
    groups.clear();
    renderer.reset();
    window.reset();
  }

  static inline std::optional<Window> window;
  static inline std::optional<Renderer> renderer;
  static inline std::vector<PictureGroup> groups;
};

// Turned parts are a little softer than drawn ones, so edges may differ; surfaces may not.
TEST_P(FigureTest, PutTogetherItLooksLikeItsDrawing) {
  std::string svg = *ReadFile(Folders::Assets() / "Art" / "World" / (std::string(GetParam()) + ".svg"));
  float x, y;
  ASSERT_EQ(std::sscanf(svg.c_str() + svg.find("viewBox"), "viewBox=\"%f %f", &x, &y), 2);
  Atlas::Raster drawn = Atlas::Draw(svg);

  DrawList list;
  // Maps pixels to the range -1 to 1: in a width of 200, 100 becomes 100 * 0.01 - 1 = 0.
  Vec2 toScreen{2 / float(drawn.width), 2 / float(drawn.height)};
  list.SetView({toScreen.x, 0, 0, toScreen.y, -1, -1});
  // Puts the figure's 0,0 where the drawing has it, counted from the bottom: a viewBox of -50 -100
  // 100 100 gives 50 across and 100 - 100 = 0 up.
  Draw(list, Figures::Find(GetParam()), {1, 0, 0, 1, -x, float(drawn.height) + y});
  Image assembled = renderer->DrawImage(list, drawn.width, drawn.height);

  double difference = 0, ink = 0;
  int wrong = 0;
  for (size_t i = 0; i < drawn.pixels.size(); ++i) {
    // The largest gap among the three colour channels stands for the pixel; alpha is left out.
    int most = 0;
    for (int shift : {0, 8, 16})
      most = std::max(
          most, std::abs(int(drawn.pixels[i] >> shift & 255) - int(assembled.pixels[i] >> shift & 255)));
    difference += most;
    wrong += most > 100;
    ink += drawn.pixels[i] >> 24 > 0;
  }
  EXPECT_LT(difference / ink, 8);
  EXPECT_LT(wrong / ink, 0.01);
}

INSTANTIATE_TEST_SUITE_P(All, FigureTest,
                         testing::Values("crew-hero", "crew-diver", "raider-axe", "raider-flyer", "gun-flame",
                                         "train-main", "fx-explosion", "boss-stoker", "stop-depot"));

TEST(ShippedPicturesTest, EveryDrawingIsThereAndEveryGroupLoads) {
  ConsoleRecorder console;
  int drawings = 0;
  for (auto& entry : std::filesystem::recursive_directory_iterator(Folders::Assets() / "Art")) {
    if (entry.path().extension() != ".svg") continue;
    std::string name = entry.path().stem();
    // Icons go by their folder too: icons/gem.svg is looked up as icons/gem.
    if (entry.path().parent_path().filename() == "icons") name = "icons/" + name;
    Figures::Find(name);  // logs one that is missing
    ++drawings;
  }
  EXPECT_GT(drawings, 600);
  for (const AtlasGroup& group : AtlasGroup::Shipped()) {
    // Lives for one round, so each group's pictures are looked up while that group is loaded.
    PictureGroup loaded(group.name);
    for (const AtlasPicture& picture : group.pictures)
      if (picture.page >= 0) EXPECT_GT(Pictures::Find(picture.name).texture->Width(), 1) << picture.name;
  }
  for (const ConsoleLine& line : console.Lines()) ADD_FAILURE() << line.text;
}

}  // namespace
}  // namespace Engine
