#include "Scripts/Infrastructure/Entry/Program.hpp"
#include "packages/builds/BuildInfoConfig.hpp"

int main(int count, char** arguments) {
  Engine::AppDefinition game{
      .title = "Armoured Train",
      .version = Packages::BuildInfoConfig::Instance().BuildAppVersion,
      .icon = "app-icon",
      .start = [](Engine::App& app) { return std::make_shared<Game::Program>(app); },
  };
  return Engine::RunApp(game, count, arguments);
}
