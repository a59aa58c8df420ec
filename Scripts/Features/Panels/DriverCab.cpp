/*
 * Puts the cab of the train on a stage in the interface and stands a dressed driver in it. The
 * driver is a child of the cab, so she shares its scale and moves with it.
 */
#include "Scripts/Features/Panels/DriverCab.hpp"

#include "Engine/Animation/FigureObjects.hpp"
#include "Engine/Graphics/SortingGroup.hpp"
#include "Engine/Graphics/SpriteRenderer.hpp"
#include "Features/HeroSkins/HeroFigure.hpp"
#include "Scripts/Modules/ViewSystem/Kit/Pieces.hpp"

namespace Game::inline Panels {
namespace {

constexpr float Scale = 1.32f;
// Scaled with the cab: 0.6 and 1.08 come to about 0.79 and 1.43 on the stage.
constexpr Vec2 DriverFeet{0.6f, 1.08f};  // units from the middle of the floor
constexpr int InFront = 100;

class Driver final : public DressedDriver {
 public:
  explicit Driver(std::string_view face) : _face(face) {}

 protected:
  void OnDressed(SceneObject& figure) override {
    figure.SetLocalScale(1);
    ShowFace(figure, _face);
  }

 private:
  // A copy, as the view given to AddDriverCab may be gone by the time the figure is dressed.
  std::string _face;
};

}  // namespace

UIRect& AddDriverCab(UIParent parent, std::string_view face) {
  SceneObject& stage = AddStage(parent, "cab");
  SceneObject& cab = AddFigure(stage, "train-main");
  cab.SetLocalScale(Scale);
  // At 101, one above the driver's group at 100, the rail is drawn over her.
  PartOf(cab, "rail").Get<SpriteRenderer>().SetOrder(InFront + 1);
  SceneObject& driver = cab.AddChild("driver");
  driver.SetLocalPosition(DriverFeet);
  driver.Add<SortingGroup>(InFront);
  driver.Add<Driver>(face);
  // No size, so that what a caller places is a single point.
  return stage.Get<UIRect>().Size({});
}

}  // namespace Game::inline Panels
