#pragma once
#include <filesystem>

#include "Scripts/Infrastructure/Entry/Program.hpp"

namespace Game {

// Pictures, ads, the store and the publisher's answers come 20 frames late. To be called before the start.
void AnswerLate(Container& services);

// The player, or the game itself, has closed the program.
struct GameClosed : std::runtime_error {
  GameClosed() : runtime_error("the game was closed") {}
};

// The whole game without a window, from its start to its end. Frames pass as fast as they can, and only
// while somebody waits. There is one at a time.
class HeadlessGame {
 public:
  static constexpr int Width = 270, Height = 600;

  struct Definition {
    std::filesystem::path dataFolder;
    uint64_t seed = 1;
    std::function<void(Container&)> bind;  // further services, before the start
    std::filesystem::path recording;       // of the sound
    bool development = false;
    int width = Width, height = Height;  // pixels of its window
  };
  explicit HeadlessGame(const Definition& definition);

  Engine::App& App() { return *_app; }
  Container& Services() { return *_services; }
  double Now() const { return _playedBefore + _app->World().Clock().UnscaledTime(); }

  // Throws GameClosed when the game ends meanwhile.
  void Wait(double seconds);
  void TapAt(Vec2 place);
  void PressEscape();
  void TurnWheel(Vec2 place, float notches);  // up counts positive
  // Goes through all lists on the screen, to their start and then to their end, until it holds.
  bool ScrollUntil(const std::function<bool()>& condition);
  void Type(const std::string& text);  // into the field that has the keyboard
  void MoveCalendar(int64_t seconds);
  // What a power cut after this frame would leave of the data folder.
  void CopySaves(const std::filesystem::path& to);
  // What the game wanted to show in the browser.
  const std::vector<std::string>& OpenedPages() const { return _openedPages; }
  // Closes the program if it still runs, and starts it again. Now() and the calendar go on.
  void Restart();

 private:
  void Start();

  Definition _definition;
  double _playedBefore = 0;
  std::vector<std::string> _openedPages;
  Container* _services = nullptr;
  std::unique_ptr<Engine::App> _app;
};

}  // namespace Game
