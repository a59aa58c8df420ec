#include "Scripts/Infrastructure/Entry/Program.hpp"

int main(int count, char** arguments) {
  Engine::AppDefinition game{
      .title = "Armoured Train",
      .version = ARMOURED_VERSION,
      .icon = "app-icon",
      .start = [](Engine::App& app) { return std::make_shared<Game::Program>(app); },
  };
  return Engine::RunApp(game, count, arguments);
}
