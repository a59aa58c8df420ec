// From the process' start to the first frame in which something can be tapped, against a program that opens
// the same window and unpacks the same pictures, on all cores at once. The start leads into the lobby, as all
// do but the very first: that one goes on to a battle, where the train drives for four seconds before the
// first lesson.
#include <filesystem>
#include <fstream>

#include "Benchmarks/Bare/Start.hpp"
#include "Benchmarks/Measure.hpp"
#include "Engine/Graphics/AtlasIndex.hpp"
#include "Engine/Graphics/Pictures.hpp"
#include "Engine/Graphics/Texture.hpp"
#include "Engine/Storage/Folders.hpp"
#include "Engine/UI/Seen.hpp"
#include "Scripts/Infrastructure/Entry/Program.hpp"

using namespace Engine;

namespace {

constexpr int Width = 540, Height = 1200, Rounds = 9;

// Of all pages that are in use.
std::vector<Bare::PackedStrip> UnpackedStrips() {
  std::vector<Bare::PackedStrip> strips;
  for (const AtlasGroup& group : AtlasGroup::Shipped())
    for (size_t i = 0; i < group.pages.size(); ++i) {
      const AtlasPage& page = group.pages[i];
      auto shown = std::ranges::find(group.pictures, int(i), &AtlasPicture::page);
      if (shown == group.pictures.end() || Pictures::Find(shown->name).texture->Width() != page.width)
        continue;
      size_t place = 0;
      for (size_t strip = 0; strip < page.strips.size(); ++strip) {
        const auto length = size_t(page.strips[strip]);
        strips.push_back({Folders::Built() / "Pictures" / page.file, place, length,
                          size_t(page.width) * size_t(page.RowsOf(strip)) * sizeof(uint32_t)});
        place += length;
      }
    }
  return strips;
}

void StartGame(const std::filesystem::path& folder) {
  Folders::SetData(folder);
  // Its end doesn't count, so it stays.
  App& app = *new App(Game::Program::Define(), {.headless = true, .width = Width, .height = Height});
  app.Run([] { return !FindTappable().empty(); });
  std::ofstream list(folder / "strips");
  for (const auto& [file, place, length, unpacked] : UnpackedStrips())
    list << place << ' ' << length << ' ' << unpacked << ' ' << file << '\n';
}

std::vector<Bare::PackedStrip> ReadStrips(const std::filesystem::path& folder) {
  std::ifstream list(folder / "strips");
  std::vector<Bare::PackedStrip> strips;
  for (Bare::PackedStrip strip;
       list >> strip.place >> strip.length >> strip.unpacked >> std::ws && std::getline(list, strip.file);)
    strips.push_back(strip);
  return strips;
}

}  // namespace

Measured MeasureStart() {
  auto folder = std::filesystem::temp_directory_path() / ("armoured-train-start-" + std::to_string(getpid()));
  const auto saves = std::filesystem::canonical(Folders::Assets()).parent_path() /
                     "Tests/Play/KeptSaves/lobby-of-level-5.json";
  std::vector<double> ours, bare;
  for (int round = 0; round < Rounds; ++round) {
    std::filesystem::remove_all(folder);
    std::filesystem::create_directories(folder);
    std::filesystem::copy_file(saves, folder / "preferences.json");
    ours.push_back(WallTimeOf([&] { RunInProcess([&] { StartGame(folder); }); }));
    const std::vector<Bare::PackedStrip> strips = ReadStrips(folder);
    bare.push_back(WallTimeOf([&] { RunInProcess([&] { Bare::Start(Width, Height, strips); }); }));
  }
  std::filesystem::remove_all(folder);
  return {Median(ours), Median(bare), "ms"};
}
