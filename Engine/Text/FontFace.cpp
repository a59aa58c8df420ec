/*
 * Turns a font file into placed letters and pixel covers: HarfBuzz decides which glyphs follow one
 * another and where, FreeType draws them. Shape hands out the glyph numbers that Draw takes. Its
 * lengths are shares of the letter size, so one shaped text serves for many sizes, while Draw
 * needs the size in pixels. All faces work with one library, stroker and text buffer, so calls
 * must not overlap, even on different faces.
 */
#include "Engine/Text/FontFace.hpp"

#include <ft2build.h>
#include <hb-ot.h>
#include <hb.h>

#include <stdexcept>

#include FT_FREETYPE_H
#include FT_GLYPH_H
#include FT_OUTLINE_H
#include FT_STROKER_H

namespace Engine {
namespace {

constexpr float Unit = 64;  // FreeType's parts of a pixel

template <class T, auto Free>
struct Freed {
  void operator()(T* object) const { Free(object); }
};
template <class T, auto Free>
using Held = std::unique_ptr<T, Freed<T, Free>>;

// What all faces share. They are only used on the main thread.
struct Tools {
  FT_Library library = nullptr;
  FT_Stroker stroker = nullptr;
  Held<hb_buffer_t, hb_buffer_destroy> buffer{hb_buffer_create()};

  Tools() {
    if (FT_Init_FreeType(&library) || FT_Stroker_New(library, &stroker))
      throw std::runtime_error("FreeType doesn't start");
  }
  ~Tools() {
    FT_Stroker_Done(stroker);
    FT_Done_FreeType(library);
  }
};

// Each face holds a share, so the library survives this static when faces in other statics are
// destroyed later.
const std::shared_ptr<Tools>& SharedTools() {
  static const auto tools = std::make_shared<Tools>();
  return tools;
}

// The drawn letter grown by the stroker's line on both sides of its edge.
struct Outline : FT_Outline {
  Outline(FT_Library library, FT_Stroker stroker) : FT_Outline{}, _library(library) {
    FT_UInt points = 0, contours = 0;
    FT_Stroker_GetCounts(stroker, &points, &contours);
    if (FT_Outline_New(library, points, FT_Int(contours), this)) throw std::bad_alloc();
    // FT_Outline_New sets both counts to the full room, and the export appends behind what is
    // counted. Without the zeros it would write past the arrays.
    n_points = n_contours = 0;
    FT_Stroker_Export(stroker, this);
  }
  ~Outline() { FT_Outline_Done(_library, this); }
  Outline(const Outline&) = delete;

 private:
  FT_Library _library;
};

// Draws into pixels that are already large enough. Where shapes overlap, the stronger cover counts.
void Rasterize(FT_Library library, FT_Outline& outline, GlyphPixels& pixels) {
  // A zeroed buffer of its own, as rendering may overwrite what is there. The loop below merges:
  // 200 kept and 90 drawn leave 200.
  std::vector<uint8_t> alpha(pixels.alpha.size());
  FT_Bitmap bitmap{};
  bitmap.width = unsigned(pixels.width);
  bitmap.rows = unsigned(pixels.height);
  bitmap.pitch = pixels.width;
  bitmap.buffer = alpha.data();
  bitmap.num_grays = 256;
  bitmap.pixel_mode = FT_PIXEL_MODE_GRAY;
  FT_Outline_Translate(&outline, -pixels.left * 64, -pixels.bottom * 64);
  FT_Outline_Get_Bitmap(library, &outline, &bitmap);
  for (size_t i = 0; i < alpha.size(); ++i) pixels.alpha[i] = std::max(pixels.alpha[i], alpha[i]);
}

// Rounds the box outward to whole pixels. With xMin -10 and xMax 130, in 64ths, left is -1, the
// right edge (130 + 63) >> 6 = 3 and the width 4.
GlyphPixels RoomFor(const FT_Outline& outline) {
  FT_BBox box;
  FT_Outline_Get_CBox(&outline, &box);
  GlyphPixels pixels;
  pixels.left = int(box.xMin >> 6), pixels.bottom = int(box.yMin >> 6);
  pixels.width = int((box.xMax + 63) >> 6) - pixels.left,
  pixels.height = int((box.yMax + 63) >> 6) - pixels.bottom;
  pixels.alpha.resize(size_t(pixels.width) * size_t(pixels.height));
  return pixels;
}

}  // namespace

// Members are destroyed from the last to the first. The file must stay above the face, because
// FreeType reads its bytes in place.
struct FontFace::Handles {
  std::shared_ptr<Tools> tools = SharedTools();  // outlives the face
  Held<hb_blob_t, hb_blob_destroy> file;
  Held<hb_font_t, hb_font_destroy> shaper;
  Held<FT_FaceRec, FT_Done_Face> face;
  float unitsPerSize = 1000;
};

FontFace::FontFace(const std::filesystem::path& file, int index, float scale) : _scale(scale) {
  static uint32_t opened = 0;
  _id = opened++;
  _handles = std::make_unique<Handles>();
  Handles& h = *_handles;
  // Both libraries read the same mapped file: a font of 20 MB costs nothing until its letters are used.
  h.file.reset(hb_blob_create_from_file_or_fail(file.c_str()));
  if (!h.file) throw std::runtime_error("can't open " + file.string());
  unsigned length = 0;
  auto* data = reinterpret_cast<const FT_Byte*>(hb_blob_get_data(h.file.get(), &length));
  FT_Face face = nullptr;
  if (FT_New_Memory_Face(h.tools->library, data, FT_Long(length), index, &face))
    throw std::runtime_error("not a font: " + file.string());
  h.face.reset(face);
  h.unitsPerSize = face->units_per_EM;

  Held<hb_face_t, hb_face_destroy> tables(hb_face_create(h.file.get(), unsigned(index)));
  h.shaper.reset(hb_font_create(tables.get()));
  // HarfBuzz now answers in the font's own units, which Shape divides by unitsPerSize.
  hb_font_set_scale(h.shaper.get(), face->units_per_EM, face->units_per_EM);
}

FontFace::~FontFace() = default;

bool FontFace::Has(char32_t character) const {
  hb_codepoint_t glyph;
  return hb_font_get_nominal_glyph(_handles->shaper.get(), character, &glyph);
}

// HarfBuzz sees the whole text, so neighbours outside the part can still affect the letters at its
// edges, and `character` is an index into the whole text. With 1000 units and a scale of 1, an
// advance of 500 becomes 0.5.
void FontFace::Shape(std::u32string_view text, size_t first, size_t count,
                     std::vector<ShapedGlyph>& to) const {
  hb_buffer_t* buffer = _handles->tools->buffer.get();
  hb_buffer_clear_contents(buffer);
  hb_buffer_add_utf32(buffer, reinterpret_cast<const uint32_t*>(text.data()), int(text.size()),
                      unsigned(first), int(count));
  // Clearing has dropped the direction. It is set before the guess, which fills in only what is
  // still open.
  hb_buffer_set_direction(buffer, HB_DIRECTION_LTR);
  hb_buffer_guess_segment_properties(buffer);
  hb_shape(_handles->shaper.get(), buffer, nullptr, 0);

  unsigned length = 0;
  const hb_glyph_info_t* infos = hb_buffer_get_glyph_infos(buffer, &length);
  const hb_glyph_position_t* positions = hb_buffer_get_glyph_positions(buffer, &length);
  float unit = _scale / _handles->unitsPerSize;
  for (unsigned i = 0; i < length; ++i)
    to.push_back({infos[i].codepoint, infos[i].cluster, float(positions[i].x_advance) * unit,
                  Vec2{float(positions[i].x_offset), float(positions[i].y_offset)} * unit});
}

GlyphPixels FontFace::Draw(uint32_t glyph, float size, float outline, float shift) const {
  FT_Face face = _handles->face.get();
  FT_Library library = _handles->tools->library;
  // At 72 dpi a point is a pixel: a size of 20.25 at scale 1 gives 1296. It is set each time,
  // since the face keeps the size of the previous call.
  FT_Set_Char_Size(face, 0, FT_F26Dot6(std::lround(size * _scale * Unit)), 72, 72);
  if (FT_Load_Glyph(face, glyph, FT_LOAD_NO_BITMAP | FT_LOAD_TARGET_LIGHT)) return {};
  FT_Outline& letter = face->glyph->outline;
  // A space has no points. GlyphAtlas keeps the empty result as a letter without a texture.
  if (letter.n_points == 0) return {};
  FT_Outline_Translate(&letter, std::lround(shift * Unit), 0);
  if (outline <= 0) {
    GlyphPixels pixels = RoomFor(letter);
    Rasterize(library, letter, pixels);
    return pixels;
  }
  FT_Stroker stroker = _handles->tools->stroker;
  // This also forgets the previous letter's line. The radius reaches to both sides of the edge, so
  // the letter grows by `outline` all around.
  FT_Stroker_Set(stroker, std::lround(outline * Unit), FT_STROKER_LINECAP_ROUND, FT_STROKER_LINEJOIN_ROUND,
                 0);
  if (FT_Stroker_ParseOutline(stroker, &letter, false)) return {};
  Outline line(library, stroker);
  GlyphPixels pixels = RoomFor(line);
  Rasterize(library, line, pixels);
  // The line leaves the inside of thick strokes hollow, so the letter is drawn into the same
  // pixels. They have room for it, as the line surrounds its edge.
  Rasterize(library, letter, pixels);
  return pixels;
}

}  // namespace Engine
