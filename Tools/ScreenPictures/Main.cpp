// Plays the game and takes pictures of its screens. `Tools/Screens` starts it.
#include <cstdio>
#include <set>

#include "Engine/Storage/Files.hpp"
#include "Tests/Play/Screens.hpp"

int main(int count, char** words) {
  const std::set<std::string_view> options(words + std::min(count, 2), words + count);
  if (count < 2) return std::fprintf(stderr, "screen-pictures FOLDER [--all]\n"), 2;
  const std::filesystem::path folder = words[1];
  std::filesystem::create_directories(folder);
  Game::Player player;
  player.Resize(1080, 2400);
  Game::VisitScreens(
      player, [&](const std::string& screen) { player.SavePicture((folder / (screen + ".png")).string()); });
}
