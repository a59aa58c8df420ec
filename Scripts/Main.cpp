#include "Engine/App/App.hpp"

int main(int count, char** arguments) {
  Engine::AppDefinition game{.title = "Armoured Train", .version = ARMOURED_VERSION, .icon = "app-icon"};
  return Engine::RunApp(game, count, arguments);
}
