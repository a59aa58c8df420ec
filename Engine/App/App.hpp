#pragma once
#include <chrono>
#include <functional>
#include <memory>
#include <string>

#include "Engine/App/Options.hpp"
#include "Engine/App/Pacer.hpp"
#include "Engine/App/Rehearsal.hpp"
#include "Engine/App/StateHash.hpp"
#include "Engine/App/Window.hpp"
#include "Engine/Audio/Audio.hpp"
#include "Engine/Graphics/DrawList.hpp"
#include "Engine/Graphics/LastPicture.hpp"
#include "Engine/Graphics/Renderer.hpp"
#include "Engine/Graphics/SceneRenderer.hpp"
#include "Engine/Input/Input.hpp"
#include "Engine/Storage/Preferences.hpp"
#include "Engine/World/World.hpp"

namespace Engine {

class App;

// What makes a program out of the engine.
struct AppDefinition {
  std::string title;
  std::string version;
  Color bars = Color::Hex(0x171C38);  // beside the world, where a very wide window shows its end
  std::string icon;                   // a picture of the atlas
  std::vector<std::string> pictures;  // groups that the start needs: they are read while the window opens
  // Begins the game. What it returns, such as the container of all services, ends after the scenes and before
  // the App.
  std::function<std::shared_ptr<void>(App&)> start;
};

// The whole program for `main`: reads its options, plays until the player leaves, and gives the exit code.
int RunApp(const AppDefinition& definition, int count, const char* const* arguments);

// The running program: its window, its world, and the loop that turns one into the other.
class App {
 public:
  App(const AppDefinition& definition, const Options& options);
  ~App();

  // Starts the game and plays until Quit, until the window is closed, or until the last picture that the
  // options asked for. A test may name a further end and go on from there with the next call.
  void Run(const std::function<bool()>& until = [] { return false; });
  void Quit() { _quit = true; }
  bool HasQuit() const { return _quit; }

  bool IsForDevelopment() const { return _options.development; }
  Engine::Renderer& Renderer() { return _renderer; }
  Engine::Preferences& Preferences() { return _preferences; }
  Engine::Input& Input() { return _input; }
  Engine::Audio& Audio() { return _audio; }
  Engine::World& World() { return _world; }

  // False while the player is busy elsewhere.
  bool HasFocus() const { return _focus; }
  Event<bool> OnFocus;
  Event<> OnQuit;  // while everything still stands

  // After each new picture for the window, with the seconds that its frame took before it was handed over.
  // One that equals the last isn't shown. Without a window each frame counts as one.
  Event<double> OnPicture;
  // Its triangles, for a listener of OnPicture. They last no longer than that call.
  const DrawList& Picture();

  // What is on the screen now.
  Image TakePicture();
  void SavePicture(const std::string& file) { WritePng(file, TakePicture()); }
  // As if the player had changed the window.
  void Resize(int width, int height) { _window.Resize(width, height); }
  void KeepScreenOn(bool on) { _window.KeepScreenOn(on); }

  // For state outside the scene's objects: its owner adds it here. Runs that went alike show the same number.
  Event<StateHash&> OnHash;
  uint64_t HashState();

 private:
  using Time = std::chrono::steady_clock::time_point;

  void NoticeWindow();
  void Frame();
  void Draw();
  void TakePictures();
  void Show();
  int FramesDue(Pacer& pacer);
  void KeepWindowPlace();

  const Options _options;
  const std::function<std::shared_ptr<void>(App&)> _start;
  Engine::Preferences _preferences;
  Window _window;
  Engine::Renderer _renderer;
  Engine::Audio _audio;
  Engine::Input _input;
  Engine::World _world;
  std::shared_ptr<void> _game;

  SceneRenderer _sceneRenderer;
  DrawList _picture;
  LastPicture _shown;
  Rehearsal _rehearsal;
  Pacer _pacer;
  Pacer _restingPacer{0, false};  // for pictures that needn't be shown, so that no driver waits
  Time _frameStart, _lastPicture;
  int _framesDue = 1;
  bool _focus = true, _quit = false;
};

}  // namespace Engine
