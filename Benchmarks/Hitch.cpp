// What a player feels: the slowest frame of some visits that open each page for the first time and play a
// level with its stops and its boss, against the time for which a frame is shown. Tells on stderr which were
// slowest.
#include <filesystem>
#include <fstream>

#include "Benchmarks/Measure.hpp"
#include "Engine/Graphics/DrawList.hpp"
#include "Engine/Graphics/SceneRenderer.hpp"
#include "Engine/UI/Canvas.hpp"
#include "Engine/UI/UIGroup.hpp"
#include "Features/Energy/IEnergyService.hpp"
#include "Features/Levels/FinalCurtainUI.hpp"
#include "Features/Reactor/ReactorPanelController.hpp"
#include "Scripts/Extensions/ScopeGuard.hpp"
#include "Scripts/Infrastructure/Entry/LoadingScreenComponent.hpp"
#include "Tests/Play/BossSteps.hpp"
#include "Tests/Play/LobbySteps.hpp"

using namespace Game;

namespace {

constexpr int Visits = 5, MostSeconds = 600, Told = 12;

struct Frame {
  double time = 0;  // milliseconds; 0 when a curtain hides it
  std::string moment;
};

// Milliseconds for which this thread has waited while other programs had the core.
double TimeWaited() {
  double worked = 0, waited = 0;  // nanoseconds
  std::ifstream("/proc/thread-self/schedstat") >> worked >> waited;
  return waited * 1e-6;
}

// Milliseconds on the wall, without that wait. Both are read anew when the core is lost in between.
double UndisturbedTime() {
  for (;;) {
    const double waited = TimeWaited();
    const std::chrono::duration<double, std::milli> now = std::chrono::steady_clock::now().time_since_epoch();
    if (TimeWaited() == waited) return now.count() - waited;
  }
}

// Times each frame with the list of what is drawn, but without the driver that draws it.
class Stopwatch {
 public:
  explicit Stopwatch(Player& player)
      : _onFrame(player.Services().Get<Engine::App>().OnPicture.Connect([this](double) { Note(); })) {}

  void Call(std::string moment) { _moment = std::move(moment); }
  const std::vector<Frame>& Frames() const { return _frames; }

 private:
  static bool Hides(const BaseWindow* curtain) {
    return curtain && curtain->IsShown() && Engine::UIGroup::Over(curtain->Object()).alpha == 1;
  }
  static bool IsHidden() {
    return Hides(LoadingScreenComponent::Instance.Get()) ||
           (Container::Game() && Hides(InGame<IGameUIHolder>()->FinalCurtain.Get()));
  }
  void Note() {
    _list.Clear();
    _scene.Draw(_list);
    Engine::Canvas::DrawOverlays(_list);
    const double now = UndisturbedTime();
    _frames.push_back({std::exchange(_isHidden, IsHidden()) ? 0 : now - _last, _moment});
    _last = UndisturbedTime();
  }

  Engine::SceneRenderer _scene;
  Engine::DrawList _list;
  std::vector<Frame> _frames;
  std::string _moment = "lobby";
  double _last = UndisturbedTime();
  bool _isHidden = true;  // at the last picture, which stays as long as the next frame takes
  Engine::Connection _onFrame;
};

void OpenPages(Player& player, Stopwatch& watch) {
  auto& toolbar = player.Services().Get<IToolbarService>();
  const std::vector<PageId> pages{PageId::Inventory, PageId::Passengers, PageId::Store, PageId::TowerUpgrade};
  toolbar.UnlockSilently(pages);
  KestrowPreLevelPanel& lobby = *InGame<IGameUIHolder>()->PreLevelPanel;
  lobby.UpdateButtonsLockedState();
  for (PageId page : pages) {
    watch.Call("page " + Engine::EnumName(page));
    player.TapAt(lobby.toolbarGroup->GetButton(page)->Object().Get<Engine::UIRect>().AreaInWindow().Center());
    player.Wait(1.5f);
    if (lobby.CurrentPageId() != page) throw std::runtime_error("a page stays closed");
  }
  lobby.ResetPage();
  watch.Call("reactor");
  auto& reactor = player.Services().Get<ReactorPanelController>();
  reactor.Show();
  player.Wait(1.5f);
  reactor.Hide();
  player.Wait(1);
}

void PlayLevel(Player& player, Stopwatch& watch) {
  player.AtStops = StopManner::Plays;
  watch.Call("start of the run");
  player.Tap("Start");
  player.WaitFor("the first stage", [] { return RunningStage<StageController>(); });
  TrainBody().SetFullHealth(1e6f);
  Engine::Connection stages = InGame<ILevelProgressService>()->OnStageCompleted.Connect(
      [&](const StageRuntimeData& stage) { watch.Call("after stage " + Engine::EnumName(stage.stageType)); });
  for (int second = 0; !player.Sees("Confirm"); ++second) {
    if (second == MostSeconds) throw std::runtime_error("the level has no end");
    player.Wait(1);
  }
  watch.Call("end of the run");
  player.Tap("Confirm");
  WaitForLobby(player);
  player.Wait(1);
}

void Visit(const std::filesystem::path& file, int number) {
  Engine::Pictures::UnpackWhenDrawn();  // other threads do that
  Player player;
  Engine::Pictures::LoadAfter(20);  // as in a window, where no frame waits for them
  Engine::Renderer();  // takes the place of the game's and goes: from now on nothing is drawn into textures
  Stopwatch watch(player);
  WaitForLobby(player);
  player.Wait(1);
  OpenPages(player, watch);
  PlayLevel(player, watch);
  std::ofstream frames(file, std::ios::app);
  for (size_t i = 0; const Frame& frame : watch.Frames())
    frames << frame.time << " visit " << number << ", " << frame.moment << ", frame " << i++ << '\n';
}

}  // namespace

Measured MeasureHitch() {
  const auto file =
      std::filesystem::temp_directory_path() / ("armoured-train-hitch-" + std::to_string(getpid()));
  ScopeGuard end([&] { std::filesystem::remove(file); });
  for (int visit = 1; visit <= Visits; ++visit) RunInProcess([&] { Visit(file, visit); });
  std::vector<Frame> frames;
  std::ifstream stream(file);
  for (Frame frame; stream >> frame.time >> std::ws && std::getline(stream, frame.moment);)
    frames.push_back(frame);
  std::ranges::sort(frames, std::greater(), &Frame::time);
  for (size_t i = 0; i < Told; ++i)
    std::fprintf(stderr, "%6.2f ms  %s\n", frames.at(i).time, frames[i].moment.c_str());
  return {frames.front().time, Engine::Clock::FrameLength * 1000, "ms"};
}
