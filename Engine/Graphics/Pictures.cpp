/*
 * Keeps all pictures of the atlas by name and loads their pixels group by group. A Picture exists
 * from the first question on and stays at its address; loading and releasing only change the
 * texture it points to. The first PictureGroup of a name has the pages read on other threads, then
 * the main thread takes the textures over and shows them, and the last one to go hides them again.
 */
#include "Engine/Graphics/Pictures.hpp"

#include <fstream>
#include <future>
#include <map>
#include <numeric>
#include <stdexcept>

#include "Engine/Core/Console.hpp"
#include "Engine/Core/Task.hpp"
#include "Engine/Graphics/AtlasIndex.hpp"
#include "Engine/Graphics/Texture.hpp"
#include "Engine/Storage/Folders.hpp"
#include "Engine/Storage/ShippedFiles.hpp"
#include "Engine/World/Waits.hpp"
#include "Engine/World/World.hpp"

namespace Engine {

namespace {

using TextureOwner = std::unique_ptr<Texture>;

// Empty: wait as long as the pages need. 0: load within Begin. Another number: wait that many
// frames, then block for what isn't finished.
std::optional<int> framesToLoad;
bool unpacksWhenDrawn = false;

// What a picture shows while its pixels aren't there.
const Texture& Nothing() {
  static const TextureOwner texture = [] {
    auto made = std::make_unique<Texture>(1, 1);
    const uint32_t clear = 0;
    made->Write(0, 0, 1, 1, &clear);
    return made;
  }();
  return *texture;
}

// A pink and black chequerboard of 64 pixels.
Picture StandIn(std::string_view name) {
  static const TextureOwner texture = [] {
    auto made = std::make_unique<Texture>(64, 64);
    std::vector<uint32_t> pixels(64 * 64);
    // Squares of 16 pixels, four in a row: pixel 16 gives 1 + 0, odd, so black; pixel 1040, one
    // square right and one down, gives 65 + 1, even, so pink.
    for (size_t i = 0; i < pixels.size(); ++i)
      pixels[i] = (i / 16 + i / (16 * 64)) % 2 ? 0xFF000000 : 0xFFFF00FF;
    made->Write(0, 0, 64, 64, pixels.data());
    return made;
  }();
  return {.name = std::string(name),
          .texture = texture.get(),
          .uv = {{0, 1}, {1, 0}},
          .drawn = {{-32, -32}, {32, 32}},
          .box = {{-32, -32}, {32, 32}}};
}

// Reads all strips of the page in one go; their packed lengths add up to the size expected. On a
// loading thread the exception is kept in the future until Take.
std::vector<Pixels> ReadPage(const AtlasPage& page) {
  std::vector<char, PixelRoom<char>> packed(std::reduce(page.strips.begin(), page.strips.end(), size_t(0)));
  std::ifstream file(Folders::Built() / "Pictures" / page.file, std::ios::binary);
  if (!file.read(packed.data(), std::streamsize(packed.size())))
    throw std::runtime_error(page.file + " can't be read whole");
  return UnpackPage(page, {packed.data(), packed.size()});
}

// A strip goes to the graphics card between two pictures of the game: 4 megabytes.
void WriteStrips(Texture& texture, const AtlasPage& page, std::vector<Pixels> strips, bool shrinks) {
  for (size_t i = 0; i < strips.size(); ++i) {
    const int y = int(i) * AtlasPage::StripRows, rows = page.RowsOf(i);
    if (shrinks)
      texture.WriteShrunkToo(y, rows, std::move(strips[i]));
    else
      texture.Write(0, y, page.width, rows, std::move(strips[i]));
  }
}

// Runs beside the game. A page that may never be drawn needs no smaller copies.
TextureOwner ReadTexture(const AtlasPage& page, bool isForWindow) {
  // What can fail comes first: a texture may end only on the main thread.
  std::vector<Pixels> strips;
  // When unpacking is put off, `strips` stays empty and the first WriteStrips does nothing; the
  // file is read when the function given to WriteLater runs.
  if (!unpacksWhenDrawn) strips = ReadPage(page);
  auto texture = std::make_unique<Texture>(page.width, page.height, Texture::Filter::Mipmapped);
  WriteStrips(*texture, page, std::move(strips), isForWindow);
  if (unpacksWhenDrawn)
    texture->WriteLater([&page](Texture& drawn) { WriteStrips(drawn, page, ReadPage(page), false); });
  return texture;
}

// Undoes the multiplication by alpha, rounding down: 64 at alpha 128 becomes 64 * 255 / 128 = 127.
// The limit of 255 keeps a channel larger than its alpha from spilling into the next one.
uint32_t DivideByAlpha(uint32_t pixel) {
  uint32_t alpha = pixel >> 24, result = alpha << 24;
  if (alpha == 0) return 0;
  for (int shift = 0; shift < 24; shift += 8)
    result |= std::min((pixel >> shift & 255) * 255 / alpha, 255u) << shift;
  return result;
}

}  // namespace

// The pages of one group and how far they have come: a page has neither future nor texture, or a
// valid future while it is coming, or a texture once taken. `users` counts the PictureGroups that
// hold it.
struct LoadedPictures {
  struct Page {
    const AtlasPage* file;
    std::vector<Picture*> pictures;
    std::future<TextureOwner> coming;
    TextureOwner texture;
  };

  int users = 0;
  std::vector<Page> pages;
  Task<> loading;

  void Read();
  void Begin();
  bool IsComing() const;
  bool IsRead() const;
  void Take();
  bool IsPrepared() const;
  void Show();
  void Hide();
};

namespace {

// Maps, because their nodes don't move: pages point to pictures, and PictureGroup and the loading
// task to groups.
struct Library {
  std::map<std::string, Picture, std::less<>> pictures, standIns;
  std::map<std::string, LoadedPictures, std::less<>> groups;
};

Library ReadLibrary() {
  Library library;
  for (const AtlasGroup& group : AtlasGroup::Shipped()) {
    LoadedPictures& loaded = library.groups[group.name];
    for (const AtlasPage& page : group.pages) loaded.pages.push_back({&page, {}, {}, {}});
    for (const AtlasPicture& read : group.pictures) {
      Picture& picture = library.pictures[read.name];
      picture = {.name = read.name,
                 .texture = &Nothing(),
                 .drawn = read.drawn,
                 .box = read.box,
                 .slice = read.slice,
                 .padding = read.padding};
      // Without a page it goes on showing Nothing.
      if (read.page < 0) continue;
      const AtlasPage& page = group.pages.at(size_t(read.page));
      Vec2 size{float(page.width), float(page.height)};
      // Rows count from the top, so the lower left corner has the larger v. A picture of 64 by 32
      // at (0, 0) on a page of 256 by 256 goes from (0, 0.125) to (0.25, 0).
      picture.uv = {{float(read.x) / size.x, float(read.y + read.height) / size.y},
                    {float(read.x + read.width) / size.x, float(read.y) / size.y}};
      loaded.pages[size_t(read.page)].pictures.push_back(&picture);
    }
  }
  return library;
}

Library& All() {
  static Library library = ReadLibrary();
  return library;
}

// Without a number of frames, Take finds only finished futures here. The loop goes round again for
// pages that Read started while it waited.
Task<> ShowWhenReady(LoadedPictures& group) {
  do {
    co_await Frames(group.IsComing() ? framesToLoad.value_or(0) : 0);
    if (!framesToLoad) co_await Until([&group] { return group.IsRead(); });
    group.Take();
    if (!framesToLoad) co_await Until([&group] { return group.IsPrepared(); });
  } while (group.IsComing());
  group.Show();
}

}  // namespace

void LoadedPictures::Read() {
  // Pages on their way or already there are passed over, so ReadAhead and Begin can both call
  // this. std::cref is needed since ReadTexture may keep a reference to the page for later, and
  // std::async would otherwise pass it a copy.
  for (Page& page : pages)
    if (!page.texture && !page.coming.valid())
      page.coming = std::async(std::launch::async, ReadTexture, std::cref(*page.file), !framesToLoad);
}

void LoadedPictures::Begin() {
  Read();
  // Without a world there is nothing to run the task, so the pages are waited for here.
  if (framesToLoad == 0 || !World::Exists()) {
    Take();
    Show();
    loading = {};  // it may have ended with its world
  } else if (loading.IsOver()) {
    loading = ShowWhenReady(*this);
    Run(loading, "Loading pictures");
  }
}

// Anew, when it was released and asked for again meanwhile.
bool LoadedPictures::IsComing() const {
  return std::any_of(pages.begin(), pages.end(), [](const Page& page) { return page.coming.valid(); });
}

bool LoadedPictures::IsRead() const {
  return std::all_of(pages.begin(), pages.end(), [](const Page& page) {
    // Waiting for zero seconds only asks whether the thread is done.
    return !page.coming.valid() || page.coming.wait_for(std::chrono::seconds(0)) == std::future_status::ready;
  });
}

// A page that can't be read stays invisible, the others are shown.
void LoadedPictures::Take() {
  for (Page& page : pages) {
    if (!page.coming.valid()) continue;
    try {
      // get() blocks until the thread is done, throws what it threw and empties the future, so a
      // page that failed is tried again at the next Read.
      page.texture = page.coming.get();
      if (!unpacksWhenDrawn) page.texture->Prepare();
    } catch (...) {
      ShippedFiles::NoteLoss("Built/Pictures/" + page.file->file);
      Console::Exception("Loading " + page.file->file, std::current_exception());
    }
  }
}

bool LoadedPictures::IsPrepared() const {
  return std::all_of(pages.begin(), pages.end(),
                     [](const Page& page) { return !page.texture || page.texture->IsPrepared(); });
}

void LoadedPictures::Show() {
  // The last user may have left while pages were coming; their textures are dropped now.
  if (users == 0) return Hide();
  for (Page& page : pages)
    for (Picture* picture : page.pictures)
      if (page.texture) picture->texture = page.texture.get();
}

void LoadedPictures::Hide() {
  for (Page& page : pages) {
    // The pictures must let go of the texture before it is destroyed. Pages still coming are left
    // to Show.
    for (Picture* picture : page.pictures) picture->texture = &Nothing();
    page.texture.reset();
  }
}

const Picture& Pictures::Find(std::string_view name) {
  Library& library = All();
  if (auto found = library.pictures.find(name); found != library.pictures.end()) return found->second;
  auto [standIn, isNew] = library.standIns.try_emplace(std::string(name));
  if (isNew) {
    Console::Error("There is no picture '{}'", name);
    standIn->second = StandIn(name);
  }
  return standIn->second;
}

bool Pictures::Has(std::string_view name) { return All().pictures.contains(name); }

// Reads the whole page from its file at each call, whether or not its group is loaded, and cuts
// the picture out. Throws when no picture with a page has that name.
Image Pictures::Read(std::string_view name) {
  for (const AtlasGroup& group : AtlasGroup::Shipped()) {
    for (const AtlasPicture& picture : group.pictures) {
      if (picture.name != name || picture.page < 0) continue;
      const AtlasPage& file = group.pages.at(size_t(picture.page));
      Image page{file.width, file.height, {}};
      // The strips follow each other from the top, so joined they make the page that At expects.
      for (const Pixels& strip : ReadPage(file))
        page.pixels.insert(page.pixels.end(), strip.begin(), strip.end());
      Image image{picture.width, picture.height, {}};
      for (int y = picture.y; y < picture.y + picture.height; ++y)
        for (int x = picture.x; x < picture.x + picture.width; ++x)
          image.pixels.push_back(DivideByAlpha(page.At(x, y)));
      return image;
    }
  }
  throw std::runtime_error("there is no picture '" + std::string(name) + "'");
}

void Pictures::ReadAhead(const std::vector<std::string>& groups) {
  for (const std::string& name : groups)
    if (auto group = All().groups.find(name); group != All().groups.end()) group->second.Read();
}

void Pictures::LoadAfter(std::optional<int> frames) { framesToLoad = frames; }

// Has to come before pages are read, as ReadTexture looks at the flag on another thread.
void Pictures::UnpackWhenDrawn() { unpacksWhenDrawn = true; }

PictureGroup::PictureGroup(std::string_view name) {
  // An unknown name gets a group without pages, so the rest works as usual and the error is logged
  // once.
  auto [found, isUnknown] = All().groups.try_emplace(std::string(name));
  _group = &found->second;
  if (isUnknown) Console::Error("There is no group of pictures '{}'", name);
  ++_group->users;
  _group->Begin();
}

PictureGroup::~PictureGroup() {
  if (_group && --_group->users == 0) _group->Hide();
}

Wait PictureGroup::Loaded() const { return _group ? Wait(_group->loading) : Wait(); }

}  // namespace Engine
