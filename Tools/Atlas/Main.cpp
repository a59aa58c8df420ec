// Makes the game's pictures from its drawings:
//
//   atlas ART OUT CACHE [--png]
//
// ART is Assets/Art. OUT gets the pages and index.json. CACHE keeps what needn't be made again as long as its
// drawing stays the same; $ARMOURED_ART_CACHE, if set, takes its place. --png also writes pages to look at.
#include <fmt/format.h>

#include <atomic>
#include <iostream>
#include <map>
#include <mutex>
#include <set>
#include <thread>

#include "Tools/Atlas/Cache.hpp"
#include "Tools/Atlas/Drawing.hpp"
#include "Tools/Atlas/Pack.hpp"
#include "Tools/Atlas/Packer.hpp"
#include "Tools/Atlas/Rules.hpp"

namespace Atlas {
namespace {

namespace fs = std::filesystem;
using Engine::AtlasGroup;
using Engine::AtlasPicture;
using nlohmann::json;

// Part of every key: to be changed together with anything that changes what is made from the same drawing.
constexpr std::string_view Version = "1";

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

std::vector<Source> ReadSources(const fs::path& art) {
  std::vector<Source> sources;
  for (const fs::directory_entry& entry : fs::recursive_directory_iterator(art))
    if (entry.path().extension() == ".svg") sources.push_back({.file = entry.path()});
  std::sort(sources.begin(), sources.end(), [](auto& a, auto& b) { return a.file < b.file; });
  ForEach(sources.size(), [&](size_t i) {
    Source& source = sources[i];
    source.rule = RuleFor(source.file.lexically_relative(art));
    source.text = ReadFile(source.file);
    const DrawingOptions& o = source.rule.options;
    source.key = Key()
                     .Add(Version)
                     .Add(fmt::format("{} {} {} {} {}", o.name, o.scale, o.whole, o.parts, o.pivotInMiddle))
                     .Add(source.text)
                     .Text();
  });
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
    key.Add(name).Add(slices).Add(std::to_string(LargestPage(name)));
    for (const Source* source : members)
      key.Add(source->key).Add(source->rule.group).Add(source->rule.wholeGroup);
    jobs.push_back({name, key.Text(), std::move(members)});
  }
  return jobs;
}

void Rasterise(Source& source, const Cache& cache) {
  std::string name = source.key + ".drawing";
  if (auto kept = cache.Find(name)) {
    source.drawing = UnpackDrawing(*kept);
    return;
  }
  try {
    source.drawing = Rasterise(source.text, source.rule.options);
  } catch (const std::exception& e) {
    throw std::runtime_error(source.file.string() + ": " + e.what());
  }
  cache.Keep(name, PackDrawing(source.drawing));
}

// Nine-slice lines and padding as written beside the drawings: left, top, right, bottom.
void AddSlices(AtlasPicture& picture, const json& slices) {
  auto found = slices.find(picture.name);
  if (found == slices.end()) return;
  auto read = [&](const char* member, AtlasPicture::Box& box) {
    if (found->contains(member)) {
      auto [left, top, right, bottom] = found->at(member).get<AtlasPicture::Box>();
      box = {left, bottom, right, top};
    }
  };
  read("inset", picture.slice);
  read("pad", picture.padding);
}

AtlasGroup Pack(const GroupJob& job, const json& slices, const Cache& cache, const fs::path& out, bool png) {
  AtlasGroup group{.name = job.name};
  std::vector<const Raster*> rasters;
  for (const Source* source : job.sources) {
    const Drawing& drawing = source->drawing;
    std::vector<int> places(drawing.pictures.size(), -1);
    for (size_t i = 0; i < drawing.pictures.size(); ++i) {
      bool whole = drawing.pictures[i].name == source->rule.options.name;
      if ((whole ? source->rule.wholeGroup : source->rule.group) != job.name) continue;
      places[i] = int(group.pictures.size());
      group.pictures.push_back(drawing.pictures[i]);
      rasters.push_back(&drawing.pixels[i]);
      if (job.name == "interface") AddSlices(group.pictures.back(), slices);
    }
    if (drawing.figure.parts.empty() || source->rule.group != job.name) continue;
    group.figures.push_back(drawing.figure);
    for (Engine::AtlasPart& part : group.figures.back().parts)
      if (part.picture >= 0) part.picture = places[size_t(part.picture)];
  }

  Packer packer(rasters, LargestPage(job.name));
  for (size_t i = 0; i < rasters.size(); ++i) {
    Spot spot = packer.Spots()[i];
    group.pictures[i].page = spot.page;
    if (spot.page >= 0) group.pictures[i].texels = {spot.x, spot.y, rasters[i]->width, rasters[i]->height};
  }
  for (const Raster& page : packer.Pages()) {
    std::string name = fmt::format("{}-{}", job.name, group.pages.size());
    group.pages.push_back({fmt::format("{}-{}.page", name, job.key), page.width, page.height});
    cache.Keep(group.pages.back().file, PackPixels(page.pixels));
    if (png) Engine::WritePng(out / (name + ".png"), page);
  }
  cache.Keep(job.key + ".group", json(group).dump());
  return group;
}

void Make(const fs::path& art, const fs::path& out, const Cache& cache, bool png) {
  std::string slicesText = ReadFile(art / "Interface" / "parts" / "slices.json");
  json slices = json::parse(slicesText);
  std::vector<Source> sources = ReadSources(art);
  std::vector<GroupJob> jobs = Group(sources, slicesText);

  std::vector<AtlasGroup> groups(jobs.size());
  std::set<Source*> needed;
  std::vector<size_t> missing;
  for (size_t i = 0; i < jobs.size(); ++i) {
    auto kept = png ? std::nullopt : cache.Find(jobs[i].key + ".group");
    if (kept) {
      groups[i] = json::parse(*kept).get<AtlasGroup>();
    } else {
      missing.push_back(i);
      needed.insert(jobs[i].sources.begin(), jobs[i].sources.end());
    }
  }
  std::vector<Source*> drawings(needed.begin(), needed.end());
  ForEach(drawings.size(), [&](size_t i) { Rasterise(*drawings[i], cache); });
  ForEach(missing.size(),
          [&](size_t i) { groups[missing[i]] = Pack(jobs[missing[i]], slices, cache, out, png); });

  std::set<std::string> used{"index.json"};
  for (const AtlasGroup& group : groups) {
    for (const Engine::AtlasPage& page : group.pages) {
      used.insert(page.file);
      if (!fs::exists(out / page.file)) cache.Copy(page.file, out / page.file);
    }
  }
  WriteFile(out / "index.json", json(groups).dump());
  for (const fs::directory_entry& entry : fs::directory_iterator(out))
    if (!used.contains(entry.path().filename()) && entry.path().extension() != ".png") fs::remove(entry);
  cache.DropOld();
}

}  // namespace
}  // namespace Atlas

int main(int count, char** arguments) {
  if (count < 4) {
    std::cerr << "usage: atlas ART OUT CACHE [--png]\n";
    return 2;
  }
  try {
    const char* shared = std::getenv("ARMOURED_ART_CACHE");
    std::filesystem::create_directories(arguments[2]);
    Atlas::Cache cache(shared && *shared ? shared : arguments[3]);
    Atlas::Make(arguments[1], arguments[2], cache, count > 4 && std::string_view(arguments[4]) == "--png");
  } catch (const std::exception& e) {
    std::cerr << "atlas: " << e.what() << "\n";
    return 1;
  }
}
