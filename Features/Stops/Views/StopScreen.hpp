#pragma once
#include <initializer_list>

#include "Engine/Particles/ParticleSystem.hpp"
#include "Engine/UI/Build.hpp"
#include "Features/LevelCamera/CameraFollowService.hpp"
#include "Features/LevelHud/KestrowGamePanel.hpp"
#include "Scripts/Modules/Levels/IGameUIHolder.hpp"
#include "Scripts/Modules/ViewSystem/BaseButton.hpp"
#include "Scripts/Modules/ViewSystem/BaseWindow.hpp"
#include "Scripts/Modules/ViewSystem/HideAtExit.hpp"
#include "Scripts/Modules/ViewSystem/Kit/Light.hpp"
#include "Scripts/Modules/ViewSystem/Kit/Style.hpp"

// What the windows of stops are made of. Places are pixels of a 1080 x 2400 sheet, from its upper left
// corner.
namespace Game::inline Stops {

// The sheet, on the lower edge of a window.
UIRect& AddSheet(BaseWindow& window);
// For Center(): the place on a sheet, seen from its middle.
constexpr Vec2 OnSheet(Vec2 place) { return {place.x - 540, 1200 - place.y}; }

// The platform at the lower edge, on which machines and questions stand. It lets no press through.
UIPicture& AddPlatform(UIParent sheet, float top);
// A title plate as wide as its text needs.
UIPicture& AddWideSign(UIParent parent, std::string_view title, std::string_view sign = "sign-title");

// The dark in which a game is played, with a coloured light behind the machine.
struct GameBackdrop {
  Ref<UIRect> sheet;
  Ref<Light> glow, rays;
  Ref<ParticleSystem> confetti;

  void Paint(const Color& deep, const Color& light) const;
};
GameBackdrop AddGameBackdrop(BaseWindow& window, float lightY, const Color& deep, const Color& light);

// A drawing of the world with its 0, 0 at a place. Gives the figure, whose parts count in units.
SceneObject& AddDrawing(UIParent sheet, std::string_view drawing, Vec2 place, float scale = 1);
// For drawings between whose parts other elements lie.
void ShowOnly(SceneObject& figure, std::initializer_list<std::string_view> parts);
void HideParts(SceneObject& figure, std::initializer_list<std::string_view> parts);
// Its parts "lights-a" and "lights-b" shine in turn, for so many seconds each.
void BlinkLights(SceneObject& figure, float seconds);

// Shows a window until the scope ends, however it ends.
struct WindowShowing : HideAtExit {
  explicit WindowShowing(BaseWindow& window) : HideAtExit(window) { window.Show(); }
};

// Moves the road up the screen until the scope ends, for windows that would cover it. What of the HUD would
// then lie over the train is hidden meanwhile.
class RaisedRoad {
 public:
  using HudPart = void (KestrowGamePanel::*)(bool isVisible);

  explicit RaisedRoad(HudPart inTheWay);
  RaisedRoad(const RaisedRoad&) = delete;
  ~RaisedRoad();

 private:
  void MoveTo(float offset);

  CameraFollowService& _camera = *InGame<CameraFollowService>();
  const Ref<KestrowGamePanel> _hud = InGame<IGameUIHolder>()->GamePanel;
  const HudPart _inTheWay;
};

// The index of the event that is raised first: co_await FirstOf({&skip.OnClicked, &go.OnClicked}).
Task<int> FirstOf(std::vector<Event<>*> events);

}  // namespace Game::inline Stops
