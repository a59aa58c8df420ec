#include <gmock/gmock.h>

#include "Engine/Graphics/ScreenFit.hpp"
#include "Engine/UI/Seen.hpp"
#include "Engine/UI/UIRect.hpp"
#include "Tests/Play/Screens/Visit.hpp"

namespace Game {
namespace {

constexpr float LeastLetters = 28, Rounding = 1;  // layout pixels

void CheckWhatIsSeen(float leastTouch) {
  for (const VisibleText& text : FindVisibleTexts()) {
    EXPECT_FALSE(text.cut) << text.path << ": " << text.text;
    EXPECT_GE(text.letters + Rounding, LeastLetters) << text.path << ": " << text.text;
  }
  for (auto& [one, other] : FindOverlappingTexts())
    ADD_FAILURE() << one.path << ": " << one.text << "\nlies on\n" << other.path << ": " << other.text;
  for (const Tappable& button : FindTappable()) {
    Bounds whole = button.area;  // with what is scrolled out of sight
    whole.Add(button.object->Get<UIRect>().AreaInWindow());
    Vec2 size = whole.Size() / ScreenFit::Current().Scale();
    EXPECT_GE(std::min(size.x, size.y) + Rounding, leastTouch) << button.path << ": " << button.text;
  }
}

struct Showing {
  std::string language;
  std::vector<std::pair<int, int>> windows;
};

// German has the longest words, Russian the widest letters, and Japanese breaks its lines anywhere.
const Showing Showings[] = {
    {"en", {{360, 800}, {1080, 2400}, {1600, 900}}},
#if !__has_feature(address_sanitizer)
    {"de", {{360, 800}}},
    {"ru", {{360, 800}}},
    {"ja", {{360, 800}}},
#endif
};

struct ScreensTest : testing::TestWithParam<FeatureVisit> {};

TEST_P(ScreensTest, FitWindowsOfAllShapesInAllScripts) {
  for (const auto& [language, windows] : Showings) {
    Player player({}, 500, R"({"Language": ")" + language + R"("})");
    Visit visit{player, [&](const std::string& screen) {
                  for (auto [width, height] : windows) {
                    SCOPED_TRACE(fmt::format("{} in {} at {} x {}", screen, language, width, height));
                    player.Resize(width, height);
                    CheckWhatIsSeen(visit.leastTouch);
                  }
                }};
    GetParam().visit(visit);
    EXPECT_THAT(player.Errors(), testing::IsEmpty());
  }
}

INSTANTIATE_TEST_SUITE_P(All, ScreensTest, testing::ValuesIn(AllVisits()),
                         [](auto& row) { return row.param.name; });

}  // namespace
}  // namespace Game
