/*
 * Makes the physical balls of the machine and gives them their looks. The template builds a round
 * body on the layer that the claw searches, still without a picture. SetReward then stores the
 * prize and adds the figure that fits it: trash for an empty reward, else a capsule with an icon
 * on its "prize" part. SetHeld takes the ball out of the physics while something carries it, and
 * puts it back.
 */
#include "Features/GrabMachine/GrabMachineBall.hpp"

#include "Engine/Animation/FigureObjects.hpp"
#include "Engine/Graphics/SortingGroup.hpp"
#include "Engine/Graphics/SpriteRenderer.hpp"
#include "Features/BlockSelection/IBlockConfigService.hpp"
#include "Features/Infrastructure/IIconService.hpp"
#include "Features/Infrastructure/PreserveSpriteAspect.hpp"
#include "Features/Weapons/Block/BlockWeaponKinds.hpp"
#include "Scripts/Modules/RewardSystem/CardData.hpp"

namespace Game::inline GrabMachine {
namespace {

constexpr int BallOrder = 100;
constexpr int CurrencyRarity = 3;  // the golden ball

// On a part of a ball's drawing, below its arrow and its shine.
void AddBallIcon(SceneObject& figure, std::string_view part, std::string_view picture, float pixels) {
  SceneObject& icon = PartOf(figure, part).AddChild("icon");
  icon.Add<SpriteRenderer>(picture, PartOf(figure, "ball").Get<SpriteRenderer>().Order());
  icon.Add<PreserveSpriteAspect>().SetTargetSize(pixels / ScreenFit::PixelsPerUnit);
}

void DressAsBlock(SceneObject& ball, const BlockDataConfig& block, const IIconService& icons) {
  constexpr float SlotSpacing = 34 / ScreenFit::PixelsPerUnit;
  SceneObject& figure = AddFigure(ball, "game-ball-wagon");
  AddBallIcon(figure, "prize", icons.GetBlockViewSprite(block.BlockType), 108);
  const size_t slots = std::min<size_t>(block.SlotType.size(), 3);
  for (size_t i = 0; i < slots; ++i) {
    const std::string part = "slot-" + std::to_string(i + 1);
    // The shift centres a shorter row: with 2 slots it is 34 * (3 - 2) / 2 = 17 pixels, with 1
    // slot 34, with 3 none. Slots past the third are not shown.
    PartOf(figure, part).Move({SlotSpacing * float(3 - slots) / 2, 0});
    AddBallIcon(
        figure, part,
        block.SlotType[i] == BlockSlotType::Passenger ? "icons/buff-type-crew" : "icons/buff-type-guns", 36);
  }
}

}  // namespace

const Template GrabMachineBallTemplate{
    "GrabMachineBall", [](SceneObject& root) {
      // The claw's casts and overlaps look at this layer alone, so on another one the ball could
      // be neither met nor caught.
      root.SetLayer("grabBall");
      root.Add<SortingGroup>(BallOrder);
      Body& body = root.Add<Body>();
      body.SetGravityScale(2);  // the machine is much smaller than the world
      body.SetDamping(0.4f);
      body.SetAngularDamping(4);
      Collider& collider = root.Add<Collider>();
      collider.SetShape(Shape::Circle({}, GrabMachineBall::Radius));
      collider.SetFriction(0.7f);
      root.Add<GrabMachineBall>();
    }};

void GrabMachineBall::SetReward(RewardData reward) {
  _reward = std::move(reward);
  // IsTrash reads _reward, so the reward has to be stored before this.
  if (IsTrash()) return void(AddFigure(Object(), "game-ball-trash"));

  const IIconService& icons = *InGame<IIconService>();
  const CardData* card = _reward.CardsRewards.empty() ? nullptr : _reward.CardsRewards[0].get();
  if (card && card->cardType() == CardType::BlockWeapon)
    return AddBallIcon(AddFigure(Object(), "game-ball-grade"), "prize",
                       icons.GetWeaponPreview(BlockWeaponType(card->inTypeIndex)), 112);
  // A block whose ID has no config falls through to the plain capsule below.
  if (card && card->cardType() == CardType::Block)
    if (auto* block = InGame<IBlockConfigService>()->GetBlockConfigByID(card->inTypeIndex))
      return DressAsBlock(Object(), block->BlockDataConfig, icons);

  // HP is a currency too, but does not get the golden ball: without a card it ends at rarity 0.
  const bool isMoney =
      !_reward.CurrencyRewards.empty() && _reward.CurrencyRewards[0].CurrencyType != CurrencyType::HP;
  const int rarity = isMoney ? CurrencyRarity : card ? card->rarityIndex : 0;
  AddBallIcon(AddFigure(Object(), icons.GetRarityColorConfig(rarity)->grabMachineBallBack), "prize",
              icons.GetRewardIcon(_reward), 94);
}

void GrabMachineBall::SetHeld(bool held) {
  Body& body = Object().Get<Body>();
  // Cleared on both ways, so a released ball falls from rest and not with the speed it had when
  // caught.
  body.SetVelocity({});
  body.SetAngularVelocity(0);
  body.SetEnabled(!held);
  Object().Get<Collider>().SetEnabled(!held);
}

}  // namespace Game::inline GrabMachine
