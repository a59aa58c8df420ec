// Whole pictures of the lobby, the fullest battle and the shop, against a loop that fills as many twice with
// one texture. Without a graphics card the pixels cost nearly all.
#include <epoxy/gl.h>

#include "Benchmarks/Bare/Quads.hpp"
#include "Benchmarks/Measure.hpp"
#include "Engine/Graphics/Renderer.hpp"
#include "Engine/Graphics/SceneRenderer.hpp"
#include "Engine/UI/Canvas.hpp"
#include "Features/Global/UI/Toolbar/IToolbarService.hpp"
#include "Tests/Play/FullestBattle.hpp"

using namespace Game;

namespace {

constexpr int Width = 540, Height = 1200, Rounds = 60;

class Painter {
 public:
  // The median times of a picture as it is now.
  void Measure() {
    std::vector<double> ours, bare;
    Draw();  // takes over the textures
    for (int round = 0; round < Rounds; ++round) {
      ours.push_back(WallTimeOf([&] { Draw(); }));
      bare.push_back(WallTimeOf([&] {
        _bare.Draw({{0, 0, 0}, {0, 0, 0}});
        glFinish();
      }));
    }
    Sum.ours += Median(ours), Sum.reference += Median(bare);
  }

  Measured Sum{0, 0, "ms"};

 private:
  void Draw() {
    _list.Clear();
    _list.SetPixels({Width, Height});
    _scene.Draw(_list);
    Engine::Canvas::DrawOverlays(_list);
    Engine::Renderer::Current()->Draw(_list, Width, Height);
    glFinish();
  }

  Engine::SceneRenderer _scene;
  Engine::DrawList _list;
  Bare::Quads _bare{2, 1, 1};
};

}  // namespace

Measured MeasurePicture() {
  Player player;
  player.Resize(Width, Height);
  player.Restart();  // without a display only a new window has room for all pixels
  WaitForLobby(player);
  player.Wait(1);
  Painter painter;
  painter.Measure();
  InGame<IToolbarService>()->GoTo(PageId::Store);
  player.Wait(1);
  painter.Measure();
  InGame<IToolbarService>()->GoTo(PageId::Battle);
  player.Wait(1);
  StartFullestBattle(player);
  player.Wait(8);  // until the first ones have arrived
  painter.Measure();
  return painter.Sum;
}
