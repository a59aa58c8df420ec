#pragma once
#include <array>
#include <chrono>
#include <deque>

#include "Engine/App/App.hpp"
#include "Engine/Core/Console.hpp"
#include "Engine/Graphics/Pictures.hpp"
#include "Engine/Storage/Preferences.hpp"
#include "Scripts/Modules/Debug/DebugWidgets.hpp"
#include "packages/chat/Chat.hpp"

namespace Game::inline DebugTools {

// Pictures a second that were really shown, by the machine's clock.
class FpsStats final : public Component {
 protected:
  void Created() override;

 private:
  void CountPicture();

  Inject<App> _app;
  Connection _pictures;
  Ref<UIText> _text;
  std::chrono::steady_clock::time_point _since = std::chrono::steady_clock::now();  // the last reading
  int _frames = 0;
};

// What a frame costs: time, draw calls and memory.
class ProfilerStats final : public Component {
 protected:
  void Created() override;

 private:
  static constexpr size_t Samples = 15;
  void CountPicture(double seconds);

  Inject<App> _app;
  Connection _pictures;
  Ref<UIText> _profilerText;
  std::array<double, Samples> _frameSeconds{};
  size_t _frames = 0;
};

// The last lines of the log, over the upper third of the screen. There is one at most.
class LogConsole final : public Component {
 public:
  static constexpr size_t MostLines = 500;

  static bool IsOn();
  static void Switch(bool on, Container& services);

 protected:
  void Created() override;
  void EveryFrame() override;

 private:
  void BuildDetails(UIParent panel);
  void Fold(bool folded);
  bool Shows(const ConsoleLine& line) const;
  void AddLine(const ConsoleLine& line);
  void SendLine();
  void SaveLogs();

  Inject<Preferences> _preferences;
  Inject<SlackPostFile> _chat;
  PictureGroup _pictures{"interface"};  // it may stand before the start has loaded them
  ConsoleListener _listener{MostLines};
  std::deque<ConsoleLine> _lines;
  int _errors = 0;
  bool _showsAnalytics = false;
  Ref<SceneObject> _panel, _details;
  Ref<ScrollView> _list;
  Ref<UIText> _wholeLine;
  Ref<ToolButton> _count;
};

// At the start of a build that isn't for players, it brings back the console that was left on.
struct DebugComponent {
  static void Initialize(Container& services);
};

}  // namespace Game::inline DebugTools
