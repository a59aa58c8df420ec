#include <gmock/gmock.h>

#include "Engine/Graphics/ScreenFit.hpp"
#include "Engine/Text/RichText.hpp"
#include "Engine/UI/Seen.hpp"
#include "Engine/UI/UIRect.hpp"
#include "Tests/Online/FilledSettings.hpp"
#include "Tests/Pilot/Lookout.hpp"
#include "Tests/Play/DrawCalls.hpp"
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

// None holds a single letter beside its mark.
void CheckWrappedLines() {
  for (const VisibleText& text : FindVisibleTexts())
    for (const std::string& line : text.lines)
      if (text.lines.size() > 1)
        EXPECT_GT(DecodeUtf8(line).find_last_not_of(U"、。，！？.!?"), 0u) << text.path << ": " << text.text;
}

struct Showing {
  std::string language;
  std::vector<std::pair<int, int>> windows;
  bool isPublished = false;  // with every setting of the publisher filled
};

// What no text can hide from: all shapes in English, and the narrowest window in each other language.
const Showing Showings[] = {
    {"en", {{360, 800}, {1080, 2400}, {1600, 900}}},
    {"en", {{360, 800}}, true},
#if !__has_feature(address_sanitizer)
    {"de", {{360, 800}}},
    {"fr", {{360, 800}}},
    {"es", {{360, 800}}},
    {"it", {{360, 800}}},
    {"pt", {{360, 800}}},
    {"ru", {{360, 800}}},
    {"uk", {{360, 800}}},
    {"ja", {{360, 800}}},
    {"ko", {{360, 800}}},
    {"zh-Hans", {{360, 800}}},
    {"zh-Hant", {{360, 800}}},
#endif
};

// One test a feature and language, so that shards share them evenly.
struct ScreensTest : testing::TestWithParam<std::tuple<FeatureVisit, Showing>> {};

TEST_P(ScreensTest, FitWindowsOfAllShapesInAllLanguages) {
  const auto& [feature, showing] = GetParam();
  const auto& [language, windows, isPublished] = showing;
  std::optional<Publisher> publisher;
  if (isPublished) publisher.emplace();
  Player player(
      [&](Container& services) {
        AnswerLate(services);
        if (!publisher) return;
        publisher->FillSettings(services);
        services.Get<LocalBackend>().SetConsent(true);
      },
      500, R"({"Language": ")" + language + R"("})");
  Visit visit{player, [&](const std::string& screen) {
                if (Container::Game()) EXPECT_EQ(FindStrayNote(), std::nullopt) << screen;
                for (auto [width, height] : windows) {
                  SCOPED_TRACE(fmt::format("{} in {} at {} x {}", screen, language, width, height));
                  player.Resize(width, height);
                  CheckWhatIsSeen(visit.leastTouch);
                  CheckWrappedLines();
                  // A player sees one language. Here the letters of others lie scattered over many pictures.
                  if (language == "en") EXPECT_LT(CountDrawCalls(), MostDrawCalls);
                }
              }};
  feature.visit(visit);
  EXPECT_THAT(player.Errors(), testing::IsEmpty());
}

std::string NameOf(const testing::TestParamInfo<ScreensTest::ParamType>& row) {
  const auto& [feature, showing] = row.param;
  std::string name = feature.name + "_" + showing.language + (showing.isPublished ? "_published" : "");
  std::erase(name, '-');
  return name;
}

INSTANTIATE_TEST_SUITE_P(All, ScreensTest,
                         testing::Combine(testing::ValuesIn(AllVisits()), testing::ValuesIn(Showings)),
                         NameOf);

}  // namespace
}  // namespace Game
