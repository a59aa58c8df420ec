#pragma once
#include <filesystem>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "Engine/Text/TextStyle.hpp"

namespace Engine {

class FontFace;

// The families of Assets/Fonts/fonts.json and the order in which they are asked for a letter: the first one
// of the file is the main font, then come the fallbacks, then the others. Files are opened when a text needs
// them.
class Fonts {
 public:
  static Fonts& Shared();

  explicit Fonts(const std::filesystem::path& list);
  ~Fonts();

  // Names of families. All texts follow at once: a change of language takes no more than this.
  void SetFallbacks(const std::vector<std::string>& families);
  bool Has(std::string_view family) const;
  // A family's name that lasts as long as the fonts. Empty for an unknown one.
  std::string_view Named(std::string_view family) const;

  // The characters of a text that no font can draw, each once. Empty when all is well.
  std::string MissingGlyphs(std::string_view text);

  // Another number after each change of the fallbacks. Whoever keeps letters compares it.
  uint32_t Version() const { return _version; }
  // The font that draws a character, else the main one, which shows an empty box. Nothing if there is none at
  // all.
  const FontFace* FaceFor(char32_t character, FontWeight weight, FontWidth width,
                          std::string_view firstFamily = {});

 private:
  struct Family;
  Family* Find(std::string_view name) const;
  const FontFace* FaceWith(char32_t character, FontWeight weight, FontWidth width);

  std::vector<std::filesystem::path> _folders;
  std::vector<std::unique_ptr<Family>> _families;  // as in the file
  std::vector<Family*> _order;                     // as they are asked
  uint32_t _version = 1;
};

}  // namespace Engine
