/*
 * Builds the object trees of an ordinary wagon and of the main block, which the two templates at
 * the end offer for instantiation. Both builders add their block component first and then call
 * AddBasics, because the body or figure goes under the sorting group that it makes. Slots, damage
 * marks and fire follow, and the references to them are stored in the block for later use.
 */
#include <span>

#include "Engine/Animation/Animator.hpp"
#include "Engine/Animation/FigureObjects.hpp"
#include "Features/BoosterButton/TowerPipeWeaponComponent.hpp"
#include "Features/Infrastructure/Sorting/OrderInLayerConstants.hpp"
#include "Features/PlayerTower/Blocks/BlockAnimationComponent.hpp"
#include "Features/PlayerTower/Blocks/BlockWear.hpp"
#include "Features/PlayerTower/Blocks/MainBlock.hpp"
#include "Features/PlayerTower/Blocks/MainBlockEffectComponent.hpp"
#include "Features/PlayerTower/Blocks/WaitingDriver.hpp"
#include "Features/PlayerTower/Blocks/WeaponBasicEffectsComponent.hpp"
#include "Features/PlayerTower/Templates/TowerTemplates.hpp"

namespace Game::inline PlayerTower {
namespace {

using Order = OrderInLayerConstants;

constexpr Vec2 WagonSize{3, WagonHeight}, MainBlockSize{3.2f, 2};
// All of the main block's smoke and steam effects stand here.
constexpr Vec2 FunnelMouth{-0.68f, 2.32f};

// What all blocks have. Their middle is at x 0.
void AddBasics(SceneObject& root, Block& block, Vec2 size) {
  // The origin is the middle of the lower edge: a wagon 3 wide reaches from -1.5 to 1.5, and from
  // 0 up to its height.
  block._bounds = {{-size.x / 2, 0}, {size.x / 2, size.y}};
  SceneObject& content = root.AddChild("content");
  block.contentSortingGroup = content.Add<SortingGroup>(Order::Blocks);
  block.animationComponent = root.Add<BlockAnimationComponent>();
  block.animationComponent->_blockAnimation = root.Add<ClipPlayer>("block");
  block.weaponEffectsComponent = root.Add<WeaponBasicEffectsComponent>();
}

// The picture's name serves twice: it names the child object, and after "fx-damage." it names the
// sprite.
struct Mark {
  const char* picture;
  Vec2 place;
  float angle, size;
};
constexpr Mark WagonMarks[] = {{"crack", {-0.47f, 1.28f}, 8, 0.8f},
                               {"holes", {1.28f, 0.3f}, 0, 0.75f},
                               {"planks", {-1.12f, 0.2f}, -4, 0.7f},
                               {"soot", {0.5f, 1.25f}, 0, 1}};
constexpr Mark MainMarks[] = {{"holes", {-1.24f, 1.2f}, 30, 0.8f},
                              {"crack", {0.36f, 1.28f}, 0, 0.8f},
                              {"planks", {-1.2f, 0.3f}, 6, 0.7f},
                              {"soot", {0.1f, 0.35f}, 0, 1.1f}};

// The marks hang on the root and not in the content group, so their own order counts and puts them
// in front of the slots' sills. They start inactive, and BlockWear gets them in the order of the
// table.
void AddWear(SceneObject& root, Block& block, std::span<const Mark> marks, Vec2 fire) {
  block.wear = root.Add<BlockWear>();
  for (const Mark& mark : marks) {
    SceneObject& object = root.AddChild(mark.picture);
    object.SetLocalPosition(mark.place);
    object.SetLocalAngle(mark.angle);
    object.SetLocalScale(mark.size);
    object.Add<SpriteRenderer>("fx-damage." + std::string(mark.picture), Order::SlotFront + 1);
    object.SetActive(false);
    block.wear->marks.push_back(object);
  }
  // One order above the marks, so that the flames are drawn over them.
  block.wear->fire = AddEffect(root, "train-fire", Order::SlotFront + 2);
  block.wear->fire->Object().SetLocalPosition(fire);
}

// A window for a guest: its back shows what may come here, its sill hides the guest's lower half.
SceneObject& AddSlot(SceneObject& root, Vec2 place, bool hasWindow) {
  SceneObject& slot = root.AddChild("slot");
  slot.SetLocalPosition(place);
  // Has no picture yet. BlocksViewFactory sets one according to what the slot takes, but leaves
  // the hero's slot without.
  slot.Add<SpriteRenderer>(nullptr, Order::BlockSlot);
  if (hasWindow) slot.AddChild("sill").Add<SpriteRenderer>("train-slot.sill", Order::SlotFront);
  return slot;
}

void BuildBlock(SceneObject& root) {
  auto& block = root.Add<Block>();
  AddBasics(root, block, WagonSize);
  SceneObject& body = block.contentSortingGroup->Object().AddChild("body");
  body.SetLocalPosition({0, WagonHeight});  // wagons are drawn from their roof down
  block.mainSprite = body.Add<SpriteRenderer>();
  // The order matters: BlocksViewFactory pairs these slots by index with those of the saved block.
  for (Vec2 place : TrainMeasures::WagonSlots) block.slotRoots.push_back(AddSlot(root, place, true));
  AddWear(root, block, WagonMarks, {-0.48f, 1.2f});
}

// Lies one order below the blocks, so the smoke rises from behind the funnel.
ParticleSystem& AddSmoke(SceneObject& root, std::string_view effect) {
  ParticleSystem& smoke = AddEffect(root, effect, Order::Blocks - 1);
  smoke.Object().SetLocalPosition(FunnelMouth);
  return smoke;
}

void BuildMainBlock(SceneObject& root) {
  auto& block = root.Add<MainBlock>();
  AddBasics(root, block, MainBlockSize);
  block.animationComponent->_addBlockClip = "stand";  // it is there before the first wagon
  SceneObject& figure = AddFigure(block.contentSortingGroup->Object(), "train-main");
  // Unlike a wagon, whose sprite starts empty, the main block takes its body from the figure.
  block.mainSprite = PartOf(figure, "body").Get<SpriteRenderer>();
  // The rail hides the hero's legs, so it can't lie in the group with the rest.
  SceneObject& rail = PartOf(figure, "rail");
  rail.SetParent(&root);
  rail.Get<SpriteRenderer>().SetOrder(Order::SlotFront);

  // The hero's slot must be the first and the gun's the second: playerHolder takes index 0 below,
  // and BlocksViewFactory sets the weapon icon at index 1.
  block.slotRoots = {AddSlot(root, TrainMeasures::HeroFeet, false),
                     AddSlot(root, TrainMeasures::MainGun, true)};
  block.playerHolder = block.slotRoots[0];
  // Stands at the same place as the hero's slot. Its sorting group draws its parts together at the
  // order of a player on the tower.
  SceneObject& driver = root.AddChild("waiting-driver");
  driver.SetLocalPosition(TrainMeasures::HeroFeet);
  driver.Add<SortingGroup>(Order::PlayerOnTower);
  driver.Add<WaitingDriver>();

  AddWear(root, block, MainMarks, {-1.25f, 1.75f});
  // The pipe weapon and the engine's animator work on the figure, while the smoke effects hang on
  // the root.
  block.TowerPipeWeaponComponent = TowerPipeWeaponComponent::AddTo(figure);
  block.effects = root.Add<MainBlockEffectComponent>();
  block.effects->_engine = figure.Add<Animator>("engine");
  block.effects->_steam = AddSmoke(root, "train-steam");
  block.effects->_particleSystem = AddSmoke(root, "train-smoke");
  block.effects->_startEffect = AddSmoke(root, "train-start");
  block.effects->_reactorSmoke = AddSmoke(root, "reactor-smoke");
  block.effects->_reactorFrozenSmoke = AddSmoke(root, "reactor-smoke-frost");
  block.effects->_reactorPlasmaRainSmoke = AddSmoke(root, "reactor-smoke-plasma");
}

}  // namespace

const Template BlockTemplate{"Block", BuildBlock};
const Template MainBlockTemplate{"MainBlock", BuildMainBlock};

}  // namespace Game::inline PlayerTower
