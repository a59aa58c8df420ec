#include "Engine/App/App.hpp"

int main(int count, char** arguments) {
  return Engine::RunApp({.title = "Armoured Train", .version = ARMOURED_VERSION, .start = [](Engine::App&) {}}, count,
                        arguments);
}
