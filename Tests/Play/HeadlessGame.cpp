#include "Tests/Play/HeadlessGame.hpp"

#include <SDL.h>

#include "Engine/Storage/Folders.hpp"

namespace Game {

HeadlessGame::HeadlessGame(const Definition& definition) {
  Folders::SetData(definition.dataFolder);
  SDL_SetHint(SDL_HINT_NO_SIGNAL_HANDLERS, "1");  // whoever stops the process stops it at once
  auto start = [this, bind = definition.bind](Engine::App& app) {
    auto program = std::make_shared<Program>(app);
    _services = &program->Services();
    if (bind) bind(*_services);
    return program;
  };
  _app = std::make_unique<Engine::App>(AppDefinition{.title = "Armoured Train", .start = start},
                                       Options{.headless = true,
                                               .fast = true,
                                               .seed = definition.seed,
                                               .recording = definition.recording,
                                               .width = Width,
                                               .height = Height});
  Wait(0);
}

void HeadlessGame::Wait(double seconds) {
  double end = Now() + seconds;
  _app->Run([&] { return Now() >= end; });
  if (Now() < end) throw std::runtime_error("the game was closed");
}

void HeadlessGame::TapAt(Vec2 place) {
  _app->Input().PointerDown(place);
  Wait(0.05);
  _app->Input().PointerUp(place);
}

void HeadlessGame::MoveCalendar(int64_t seconds) {
  Clock& clock = _app->World().Clock();
  clock.SetCalendar(clock.UtcTicks() + seconds * Clock::TicksPerSecond);
}

void HeadlessGame::CopySaves(const std::filesystem::path& to) {
  _app->Preferences().Flush();
  std::filesystem::copy(Folders::Data(), to, std::filesystem::copy_options::recursive);
}

}  // namespace Game
