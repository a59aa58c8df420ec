// Plays the game and takes the pictures of its screens. `Tools/Screens` starts it.
#include <cstdio>

#include "Tests/Play/Screens.hpp"

int main(int count, char** words) {
  if (count != 2) return std::fprintf(stderr, "screen-pictures FOLDER\n"), 2;
  const std::filesystem::path folder = words[1];
  std::filesystem::create_directories(folder);
  Game::Player player;
  player.Resize(1080, 2400);
  Game::VisitScreens(player, [&](const std::string& screen) {
    player.SavePicture((folder / (screen + ".png")).string());
  });
}
