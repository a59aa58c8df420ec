// What a player feels: the slowest frame of a visit that opens each page for the first time and plays a level
// with its stops and its boss. Tells on stderr which frames were slowest.
#include <filesystem>
#include <fstream>

#include "Benchmarks/Bare/Crowd.hpp"
#include "Benchmarks/Measure.hpp"
#include "Engine/Graphics/DrawList.hpp"
#include "Engine/Graphics/SceneRenderer.hpp"
#include "Engine/UI/Canvas.hpp"
#include "Engine/UI/UIGroup.hpp"
#include "Features/Energy/IEnergyService.hpp"
#include "Features/Levels/FinalCurtainUI.hpp"
#include "Features/Reactor/ReactorPanelController.hpp"
#include "Scripts/Infrastructure/Entry/LoadingScreenComponent.hpp"
#include "Tests/Play/BossSteps.hpp"
#include "Tests/Play/LobbySteps.hpp"

using namespace Game;

namespace {

constexpr int Rounds = 5, MostSeconds = 600, CrowdSteps = 1200, Told = 12;

struct Frame {
  double time = 0;  // milliseconds; 0 when a curtain hides it
  std::string moment;
};

// Times each frame with the list of what is drawn, but without the driver that draws it.
class Stopwatch {
 public:
  explicit Stopwatch(Player& player)
      : _onFrame(player.Services().Get<Engine::App>().OnPicture.Connect(
            [this](const Engine::DrawList&, double) { Note(); })) {}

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
    const double now = TimeWorked();
    _frames.push_back({std::exchange(_isHidden, IsHidden()) ? 0 : now - _last, _moment});
    _last = TimeWorked();
  }

  Engine::SceneRenderer _scene;
  Engine::DrawList _list;
  std::vector<Frame> _frames;
  std::string _moment = "lobby";
  double _last = TimeWorked();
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

void Visit(const std::filesystem::path& file) {
  Engine::Pictures::UnpackWhenDrawn();  // other threads do that
  Player player;
  Engine::Renderer();  // takes the place of the game's and goes: from now on nothing is drawn into textures
  Stopwatch watch(player);
  WaitForLobby(player);
  player.Wait(1);
  OpenPages(player, watch);
  PlayLevel(player, watch);
  std::ofstream frames(file);
  for (const Frame& frame : watch.Frames()) frames << frame.time << ' ' << frame.moment << '\n';
}

std::vector<Frame> ReadFrames(const std::filesystem::path& file) {
  std::ifstream stream(file);
  std::vector<Frame> frames;
  for (Frame frame; stream >> frame.time >> std::ws && std::getline(stream, frame.moment);)
    frames.push_back(frame);
  return frames;
}

}  // namespace

Measured MeasureHitch() {
  const auto file =
      std::filesystem::temp_directory_path() / ("armoured-train-hitch-" + std::to_string(getpid()));
  std::vector<Frame> best;
  for (int round = 0; round < Rounds; ++round) {
    RunInProcess([&] { Visit(file); });
    const std::vector<Frame> frames = ReadFrames(file);
    std::filesystem::remove(file);
    if (best.empty()) best = frames;
    if (frames.size() != best.size()) throw std::runtime_error("two visits alike took different ways");
    for (size_t i = 0; i < frames.size(); ++i) best[i].time = std::min(best[i].time, frames[i].time);
  }
  for (size_t i = 0; i < best.size(); ++i) best[i].moment += ", frame " + std::to_string(i);
  std::ranges::sort(best, std::greater(), &Frame::time);
  for (int i = 0; i < Told; ++i)
    std::fprintf(stderr, "%6.2f ms  %s\n", best[size_t(i)].time, best[size_t(i)].moment.c_str());

  Bare::Crowd crowd;
  std::vector<double> bare;
  for (int step = 0; step < CrowdSteps; ++step)
    bare.push_back(TimeOf([&] { crowd.Step(Engine::Clock::FrameLength); }));
  return {best.front().time, Median(bare), "ms"};
}
