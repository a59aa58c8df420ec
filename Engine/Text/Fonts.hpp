#pragma once
#include <string>
#include <string_view>
#include <vector>

namespace Engine {

// The families of Assets/Fonts/fonts.json and the order in which they are asked for a letter: the main one,
// then the fallbacks, then the others as they stand in the file. Files are opened when a text needs them.
class Fonts {
 public:
  static Fonts& Shared();

  // Names of families. All texts follow at once, so this is all that a change of language takes.
  void SetFallbacks(std::vector<std::string> families);
  const std::vector<std::string>& Fallbacks() const { return _fallbacks; }
  const std::string& Main() const;
  bool Has(std::string_view family) const;

  // The characters of a text that no font can draw, each once. Empty when all is well.
  std::string MissingGlyphs(std::string_view text);

 private:
  std::vector<std::string> _fallbacks;
};

}  // namespace Engine
