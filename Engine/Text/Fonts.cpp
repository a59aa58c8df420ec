/*
 * Chooses the font that draws a character by asking an ordered list of families until one has it.
 * The families are read once and stay in place; SetFallbacks rearranges only pointers to them and
 * raises the version. A font file is opened when a lookup first reaches its family with that
 * weight and width. Hits and misses are both remembered, so later lookups needn't touch the disk.
 */
#include "Engine/Text/Fonts.hpp"

#include <optional>

#include "Engine/Core/Console.hpp"
#include "Engine/Data/Json.hpp"
#include "Engine/Storage/Folders.hpp"
#include "Engine/Storage/ShippedFiles.hpp"
#include "Engine/Text/FontFace.hpp"
#include "Engine/Text/RichText.hpp"

namespace Engine {
namespace {

namespace fs = std::filesystem;

// Family::Face uses the values of both enums as indexes, so these counts must cover them.
constexpr int WeightCount = 4, WidthCount = 3;

struct FontFamily {
  std::string name;
  std::string package;  // that brings the files
  std::string file;     // with {weight} and {width} for their names
  int face = 0;         // within the file
  float scale = 1;
  OrderedMap<FontWeight, std::string> weights;  // which have another name in this family
};
BOOST_DESCRIBE_STRUCT(FontFamily, (), (name, package, file, face, scale, weights))

struct FontList {
  std::vector<std::string> folders;
  std::vector<FontFamily> families;
};
BOOST_DESCRIBE_STRUCT(FontList, (), (folders, families))

void Replace(std::string& text, std::string_view what, std::string_view by) {
  if (size_t at = text.find(what); at != text.npos) text.replace(at, what.size(), by);
}

}  // namespace

struct Fonts::Family : FontFamily {
  explicit Family(const FontFamily& family) : FontFamily(family) {}

  // Nothing when there is no such file. It is opened, or missed, once.
  const FontFace* Face(FontWeight weight, FontWidth width, const std::vector<fs::path>& folders) {
    // An empty optional was never asked for. One that holds null was missed and isn't tried again.
    auto& face = _faces[int(weight)][int(width)];
    if (!face) face = Open(weight, width, folders);
    return face->get();
  }

 private:
  // A weight that isn't installed is replaced by another one.
  std::shared_ptr<const FontFace> Open(FontWeight weight, FontWidth width,
                                       const std::vector<fs::path>& folders) {
    // The wanted weight comes first, then heavy ones; the width is never replaced. If SemiBold is
    // wanted and only Bold is installed, SemiBold and Black fail and Bold serves. The first folder
    // with a usable file wins.
    for (FontWeight candidate : {weight, FontWeight::Black, FontWeight::Bold, FontWeight::SemiBold}) {
      const std::string* renamed = weights.Find(candidate);
      std::string path = file;
      Replace(path, "{weight}", renamed ? *renamed : EnumName(candidate));
      Replace(path, "{width}", EnumName(width));
      auto& opened = _opened[path];
      for (const fs::path& folder : folders)
        if (!opened && fs::exists(folder / path)) opened = TryOpen(folder / path);
      if (opened) return opened;
    }
    // One report for the whole family, however many weights and widths are missed.
    if (!std::exchange(_isMissed, true))
      Console::Error("The font {} is missing. The package {} brings it", name, package);
    return nullptr;
  }

  // A broken file becomes null here instead of an exception, so that Open can go on to the next
  // folder or weight.
  std::shared_ptr<const FontFace> TryOpen(const fs::path& path) const {
    try {
      return std::make_shared<FontFace>(path, face, scale);
    } catch (const std::exception& error) {
      Console::Error("The font {} can't be used: {}", name, error.what());
      return nullptr;
    }
  }

  std::optional<std::shared_ptr<const FontFace>> _faces[WeightCount][WidthCount];
  // By path: one file may serve several weights and widths.
  std::map<std::string, std::shared_ptr<const FontFace>> _opened;
  bool _isMissed = false;
};

Fonts& Fonts::Shared() {
  static Fonts fonts(Folders::Assets() / "Fonts/fonts.json");
  return fonts;
}

Fonts::Fonts(const fs::path& list) {
  auto read = FromJson<FontList>(ShippedFiles::Read(list).value_or(""), list.string());
  if (read.families.empty()) Console::Error("{} names no fonts, so no text can be seen", list.string());
  _folders.assign(read.folders.begin(), read.folders.end());
  // Each family is allocated on its own, so the pointers in _order and the names given out by
  // Named stay valid.
  for (const FontFamily& family : read.families) _families.push_back(std::make_unique<Family>(family));
  SetFallbacks({});
}

Fonts::~Fonts() = default;

// The main family, then the named ones, then the rest, each once. With A, B, C, D in the file, {C,
// A, C} gives A, C, B, D. Unknown names are reported and skipped.
void Fonts::SetFallbacks(const std::vector<std::string>& families) {
  _order.clear();
  auto add = [&](Family& family) {
    if (std::find(_order.begin(), _order.end(), &family) == _order.end()) _order.push_back(&family);
  };
  if (!_families.empty()) add(*_families.front());
  for (const std::string& name : families) {
    if (Family* family = Find(name))
      add(*family);
    else
      Console::Error("There is no font {} in the list of fonts", name);
  }
  for (auto& family : _families) add(*family);
  ++_version;
}

Fonts::Family* Fonts::Find(std::string_view name) const {
  for (auto& family : _families)
    if (family->name == name) return family.get();
  return nullptr;
}

bool Fonts::Has(std::string_view family) const { return Find(family) != nullptr; }

// Each family that is asked may open a file, so a rare character can open many. A family without a
// usable file is passed over.
const FontFace* Fonts::FaceWith(char32_t character, FontWeight weight, FontWidth width) {
  for (Family* family : _order)
    if (const FontFace* face = family->Face(weight, width, _folders); face && face->Has(character))
      return face;
  return nullptr;
}

std::string_view Fonts::Named(std::string_view family) const {
  const Family* found = Find(family);
  // A view of the family's own string, not of the argument, which may be gone sooner.
  return found ? std::string_view(found->name) : "";
}

const FontFace* Fonts::FaceFor(char32_t character, FontWeight weight, FontWidth width,
                               std::string_view firstFamily) {
  if (Family* family = firstFamily.empty() ? nullptr : Find(firstFamily))
    if (const FontFace* face = family->Face(weight, width, _folders); face && face->Has(character))
      return face;
  if (const FontFace* face = FaceWith(character, weight, width)) return face;
  // No font has the character, so the first face that opens will do. That is another family's when
  // the main one has no usable file.
  for (Family* family : _order)
    if (const FontFace* face = family->Face(weight, width, _folders)) return face;
  return nullptr;
}

// Asks for one weight and width only, and may open font files to do so. Control characters such as
// line breaks are skipped, as they aren't drawn.
std::string Fonts::MissingGlyphs(std::string_view text) {
  std::u32string missing;
  for (char32_t character : DecodeUtf8(text))
    if (character >= U' ' && missing.find(character) == missing.npos &&
        !FaceWith(character, FontWeight::Black, FontWidth::SemiCondensed))
      missing.push_back(character);
  return EncodeUtf8(missing);
}

}  // namespace Engine
