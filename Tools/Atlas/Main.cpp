// Makes the game's pictures from its drawings:
//
//   atlas ART OUT CACHE [--show]
//
// ART is Assets/Art. OUT gets the pages and index.json. CACHE keeps what needn't be made again as long as its
// drawing stays the same; $ARMOURED_ART_CACHE, if set, takes its place. --show also writes the pages as PNG
// files into the current folder.
#include <fmt/format.h>

#include <atomic>
#include <functional>
#include <iostream>
#include <map>
#include <mutex>
#include <regex>
#include <set>
#include <thread>

#include "Engine/Storage/Files.hpp"
#include "Tools/Atlas/Cache.hpp"
#include "Tools/Atlas/Drawing.hpp"
#include "Tools/Atlas/Packer.hpp"
#include "Tools/Atlas/Postcard.hpp"
#include "Tools/Atlas/Rules.hpp"

namespace Atlas {
namespace {

namespace fs = std::filesystem;
using Engine::AtlasGroup;
using Engine::AtlasPicture;

// Parts of the keys: to be changed together with anything that changes what is made from the same drawing, or
// from the same drawings of a group.
constexpr std::string_view Version = "3", GroupVersion = "2";

// Texels a side: few pages are few draw calls, and every card that can run the game takes this many.
constexpr int LargestPage = 4096;

// Nine-slice lines and padding of a picture, as they stand beside the drawings.
struct Slice {
  Engine::Picture::Edges inset, pad;
};
BOOST_DESCRIBE_STRUCT(Slice, (), (inset, pad))
using Slices = Engine::OrderedMap<std::string, Slice>;

struct Source {
  fs::path file;
  Rule rule;
  std::string text, key;
  Drawing drawing;  // only if a group needs it
};

struct GroupJob {
  std::string name, key;
  std::vector<Source*> sources;
};

// Calls `work` for 0 to count - 1 on all processors, and throws what it throws.
void ForEach(size_t count, const std::function<void(size_t)>& work) {
  std::atomic<size_t> next = 0;
  std::mutex failing;
  std::exception_ptr failure;
  auto run = [&] {
    for (size_t i; (i = next++) < count;) {
      try {
        work(i);
      } catch (...) {
        std::lock_guard lock(failing);
        failure = std::current_exception();
        next = count;
      }
    }
  };
  {
    std::vector<std::jthread> threads(std::min<size_t>(count, std::thread::hardware_concurrency()));
    for (std::jthread& thread : threads) thread = std::jthread(run);
  }
  if (failure) std::rethrow_exception(failure);
}

// A picture of each place for the lobby: "place-ruins".
void AddPostcards(std::vector<Source>& sources) {
  std::map<std::string, std::vector<std::string>> places;  // their layers, in the order of their files
  for (const Source& source : sources) {
    std::string name = source.file.stem();
    static const std::regex layer("(\\w+)-\\d-(?!sun)\\w+");
    if (std::smatch match; std::regex_match(name, match, layer)) places[match[1]].push_back(source.text);
  }
  for (auto& [name, layers] : places)
    sources.push_back({.file = "place-" + name, .rule = PostcardRule(name), .text = DrawPostcard(layers)});
}

std::vector<Source> ReadSources(const fs::path& art) {
  std::vector<Source> sources;
  for (const fs::directory_entry& entry : fs::recursive_directory_iterator(art))
    if (entry.path().extension() == ".svg") sources.push_back({.file = entry.path()});
  std::sort(sources.begin(), sources.end(), [](auto& a, auto& b) { return a.file < b.file; });
  ForEach(sources.size(), [&](size_t i) {
    sources[i].rule = RuleFor(sources[i].file.lexically_relative(art));
    sources[i].text = Engine::ReadFile(sources[i].file).value();
  });
  AddPostcards(sources);
  for (Source& source : sources) {
    const DrawingOptions& o = source.rule.options;
    source.key = Key()
                     .Add(Version)
                     .Add(fmt::format("{} {} {} {} {}", o.name, o.scale, o.whole, o.parts, o.pivotInMiddle))
                     .Add(source.text)
                     .Text();
  }
  return sources;
}

std::vector<GroupJob> Group(std::vector<Source>& sources, const std::string& slices) {
  std::map<std::string, std::vector<Source*>> byName;
  for (Source& source : sources)
    for (const std::string& group : std::set{source.rule.group, source.rule.wholeGroup})
      byName[group].push_back(&source);
  std::vector<GroupJob> jobs;
  for (auto& [name, members] : byName) {
    Key key;
    key.Add(GroupVersion).Add(name).Add(slices);
    for (const Source* source : members)
      key.Add(source->key).Add(source->rule.group).Add(source->rule.wholeGroup);
    jobs.push_back({name, key.Text(), std::move(members)});
  }
  return jobs;
}

void Rasterise(Source& source, const Cache& cache) {
  std::string name = source.key + ".drawing";
  if (auto kept = cache.Find(name)) {
    source.drawing = Unpack(*kept);
    return;
  }
  try {
    source.drawing = Rasterise(source.text, source.rule.options);
  } catch (const std::exception& e) {
    throw std::runtime_error(source.file.string() + ": " + e.what());
  }
  cache.Keep(name, Pack(source.drawing));
}

// The pictures and figures that a group takes from its drawings. Their rasters are listed in the same order.
AtlasGroup Collect(const GroupJob& job, const Slices& slices, std::vector<const Raster*>& rasters) {
  AtlasGroup group{.name = job.name};
  for (const Source* source : job.sources) {
    const Drawing& drawing = source->drawing;
    std::vector<int> places(drawing.pictures.size(), -1);
    for (size_t i = 0; i < drawing.pictures.size(); ++i) {
      bool whole = drawing.pictures[i].name == source->rule.options.name;
      if ((whole ? source->rule.wholeGroup : source->rule.group) != job.name) continue;
      places[i] = int(group.pictures.size());
      AtlasPicture& picture = group.pictures.emplace_back(drawing.pictures[i]);
      rasters.push_back(&drawing.rasters[i]);
      if (const Slice* slice = slices.Find(picture.name))
        picture.slice = slice->inset, picture.padding = slice->pad;
    }
    if (drawing.figure.parts.empty() || source->rule.group != job.name) continue;
    group.figures.push_back(drawing.figure);
    for (Engine::AtlasPart& part : group.figures.back().parts)
      if (part.picture >= 0) part.picture = places[size_t(part.picture)];
  }
  return group;
}

AtlasGroup MakeGroup(const GroupJob& job, const Slices& slices, const Cache& cache) {
  std::vector<const Raster*> rasters;
  AtlasGroup group = Collect(job, slices, rasters);
  Packer packer(rasters, LargestPage);
  for (size_t i = 0; i < rasters.size(); ++i) {
    Spot spot = packer.Spots()[i];
    group.pictures[i].page = spot.page;
    group.pictures[i].x = spot.x;
    group.pictures[i].y = spot.y;
  }
  for (const Raster& page : packer.Pages()) {
    std::string file = fmt::format("{}-{}-{}.page", job.name, group.pages.size(), job.key);
    group.pages.push_back({file, page.width, page.height, {}});
    cache.Keep(file, Engine::PackPage(group.pages.back(), page.pixels));
  }
  cache.Keep(job.key + ".group", Engine::ToJson(group));
  return group;
}

std::optional<AtlasGroup> FindGroup(const GroupJob& job, const Cache& cache) {
  auto kept = cache.Find(job.key + ".group");
  if (!kept) return std::nullopt;
  auto group = Engine::FromJsonStrictly<AtlasGroup>(*kept);
  for (const Engine::AtlasPage& page : group.pages)
    if (!cache.Has(page.file)) return std::nullopt;
  return group;
}

void Make(const fs::path& art, const fs::path& out, const Cache& cache) {
  std::string slicesText = Engine::ReadFile(art / "Interface" / "parts" / "slices.json").value();
  auto slices = Engine::FromJsonStrictly<Slices>(slicesText);
  std::vector<Source> sources = ReadSources(art);
  std::vector<GroupJob> jobs = Group(sources, slicesText);

  std::vector<AtlasGroup> groups(jobs.size());
  std::set<Source*> needed;
  std::vector<size_t> missing;
  for (size_t i = 0; i < jobs.size(); ++i) {
    if (auto kept = FindGroup(jobs[i], cache)) {
      groups[i] = std::move(*kept);
    } else {
      missing.push_back(i);
      needed.insert(jobs[i].sources.begin(), jobs[i].sources.end());
    }
  }
  std::vector<Source*> drawings(needed.begin(), needed.end());
  ForEach(drawings.size(), [&](size_t i) { Rasterise(*drawings[i], cache); });
  ForEach(missing.size(), [&](size_t i) { groups[missing[i]] = MakeGroup(jobs[missing[i]], slices, cache); });

  std::set<std::string> used{"index.json"};
  for (const AtlasGroup& group : groups) {
    for (const Engine::AtlasPage& page : group.pages) {
      used.insert(page.file);
      if (!fs::exists(out / page.file)) cache.Copy(page.file, out / page.file);
    }
  }
  WriteFile(out / "index.json", Engine::ToJson(groups));
  for (const fs::directory_entry& entry : fs::directory_iterator(out))
    if (!used.contains(entry.path().filename())) fs::remove(entry);
  cache.DropOld();
}

// Pages as PNG files on grey, to look at.
void Show(const fs::path& out) {
  for (const AtlasGroup& group :
       Engine::FromJsonStrictly<std::vector<AtlasGroup>>(Engine::ReadFile(out / "index.json").value())) {
    ForEach(group.pages.size(), [&](size_t i) {
      const Engine::AtlasPage& page = group.pages[i];
      Engine::Image image{page.width, page.height, {}};
      for (const auto& strip : Engine::UnpackPage(page, Engine::ReadFile(out / page.file).value()))
        image.pixels.insert(image.pixels.end(), strip.begin(), strip.end());
      for (uint32_t& pixel : image.pixels) pixel += (255 - (pixel >> 24)) / 2 * 0x010101;
      Engine::WritePng(fmt::format("{}-{}.png", group.name, i), image);
    });
  }
}

}  // namespace
}  // namespace Atlas

int main(int count, char** arguments) {
  if (count < 4) {
    std::cerr << "usage: atlas ART OUT CACHE [--show]\n";
    return 2;
  }
  try {
    const char* shared = std::getenv("ARMOURED_ART_CACHE");
    std::filesystem::create_directories(arguments[2]);
    Atlas::Make(arguments[1], arguments[2], Atlas::Cache(shared && *shared ? shared : arguments[3]));
    if (count > 4) Atlas::Show(arguments[2]);
  } catch (const std::exception& e) {
    std::cerr << "atlas: " << e.what() << "\n";
    return 1;
  }
}
