// From the process' start to the first frame in which something can be tapped, against a program that opens
// the same window and unpacks the same pictures. The start leads into the lobby, as all do but the very
// first: that one goes on to a battle, where the train drives for four seconds before the first lesson.
#include <filesystem>
#include <fstream>

#include "Benchmarks/LoadedPages.hpp"
#include "Benchmarks/Measure.hpp"
#include "Engine/Storage/Folders.hpp"
#include "Engine/UI/Seen.hpp"
#include "Scripts/Infrastructure/Entry/Program.hpp"

namespace {

constexpr int Width = 540, Height = 1200, Rounds = 9;

void StartGame(const std::filesystem::path& folder) {
  Engine::Folders::SetData(folder);
  Engine::App app(Game::Program::Define(), {.headless = true, .width = Width, .height = Height});
  app.Run([] { return !Engine::FindTappable().empty(); });
  std::ofstream pages(folder / "pages");
  for (const Bare::PackedFile& page : LoadedPages()) pages << page.bytes << ' ' << page.name << '\n';
}

std::vector<Bare::PackedFile> ReadPages(const std::filesystem::path& folder) {
  std::ifstream stream(folder / "pages");
  std::vector<Bare::PackedFile> pages;
  for (Bare::PackedFile page; stream >> page.bytes >> std::ws && std::getline(stream, page.name);)
    pages.push_back(page);
  return pages;
}

}  // namespace

Measured MeasureStart() {
  auto folder = std::filesystem::temp_directory_path() / ("armoured-train-start-" + std::to_string(getpid()));
  const auto saves = std::filesystem::canonical(Engine::Folders::Assets()).parent_path() /
                     "Tests/Play/KeptSaves/lobby-of-level-5.json";
  std::vector<double> ours, bare;
  for (int round = 0; round < Rounds; ++round) {
    std::filesystem::remove_all(folder);
    std::filesystem::create_directories(folder);
    std::filesystem::copy_file(saves, folder / "preferences.json");
    ours.push_back(WallTimeOf([&] { RunInProcess([&] { StartGame(folder); }); }));
    const std::vector<Bare::PackedFile> pages = ReadPages(folder);
    bare.push_back(WallTimeOf([&] { RunInProcess([&] { Bare::Start(Width, Height, pages); }); }));
  }
  std::filesystem::remove_all(folder);
  return {Median(ours), Median(bare), "ms"};
}
