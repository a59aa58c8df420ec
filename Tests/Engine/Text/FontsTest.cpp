#include "Engine/Text/Fonts.hpp"

#include <gtest/gtest.h>

#include <fstream>

#include "Engine/Core/Console.hpp"
#include "Engine/Text/FontFace.hpp"
#include "Engine/Text/GlyphAtlas.hpp"
#include "Tests/Engine/TemporaryFolder.hpp"

namespace Engine {
namespace {

TEST(FontsTest, NameCharactersWithoutGlyph) {
  Fonts& fonts = Fonts::Shared();
  EXPECT_EQ(fonts.MissingGlyphs("Größe, naïveté, Łódź, Ґанок, Ёлка, 列車を守れ！, 열차, 升级, 1 240 €\n"),
            "");
  EXPECT_EQ(fonts.MissingGlyphs("a😀b😀\U0010FFFD"), "😀\U0010FFFD");
}

TEST(FontsTest, AskTheLanguagesFontFirst) {
  Fonts& fonts = Fonts::Shared();
  auto face = [&](char32_t character) {
    return fonts.FaceFor(character, FontWeight::Black, FontWidth::SemiCondensed);
  };
  const FontFace* latin = face('A');
  uint32_t version = fonts.Version();
  fonts.SetFallbacks({"Noto Sans CJK KR"});
  EXPECT_NE(fonts.Version(), version);
  const FontFace* korean = face(U'直');
  EXPECT_EQ(korean, face(U'한'));
  EXPECT_EQ(latin, face('A'));
  fonts.SetFallbacks({});
  EXPECT_NE(face(U'直'), korean);
}

TEST(FontsTest, MissingFilesAreNamedOnce) {
  TemporaryFolder folder;
  std::filesystem::path path = folder / "fonts.json";
  std::ofstream(path) << R"({"folders": ["/nowhere"], "families": [{"name": "Lost", "package": "fonts-lost",
                             "file": "Lost-{weight}.ttf"}]})";
  ConsoleRecorder log;
  Fonts fonts(path);
  EXPECT_EQ(fonts.FaceFor('a', FontWeight::Bold, FontWidth::Condensed), nullptr);
  EXPECT_EQ(fonts.MissingGlyphs("ab"), "ab");
  EXPECT_EQ(log.Lines().size(), 1u);
  EXPECT_TRUE(log.Has("fonts-lost"));
}

TEST(GlyphAtlasTest, VeryLargeLettersShareTheirPixelsButNotTheirSize) {
  GlyphAtlas atlas;
  const FontFace& face = *Fonts::Shared().FaceFor('A', FontWeight::Black, FontWidth::SemiCondensed);
  auto large = atlas.Find(face, 36, 400, 0, 0), twice = atlas.Find(face, 36, 800, 0, 0);
  EXPECT_EQ(twice.uv.min, large.uv.min);
  EXPECT_FLOAT_EQ(twice.box.Size().y, 2 * large.box.Size().y);
}

TEST(GlyphAtlasTest, TakesNoMorePagesThanItMay) {
  GlyphAtlas atlas(2);
  const FontFace& face = *Fonts::Shared().FaceFor('A', FontWeight::Black, FontWidth::SemiCondensed);
  size_t most = 0;
  for (int second = 0; second < 400; ++second) {
    atlas.BeginFrame(uint32_t(second) * 60);
    for (uint32_t glyph = 36; glyph < 40; ++glyph) {
      auto letter = atlas.Find(face, glyph, 50 + float(second) / 4, 4, 0);
      ASSERT_NE(letter.texture, nullptr);
      EXPECT_EQ(atlas.Find(face, glyph, 50 + float(second) / 4, 4, 0).uv.min, letter.uv.min);
    }
    most = std::max(most, atlas.PageCount());
  }
  EXPECT_EQ(most, 3u) << "the one that was just given up may still be drawn";
  EXPECT_GT(atlas.Version(), 3u);
}

}  // namespace
}  // namespace Engine
