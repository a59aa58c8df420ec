/*
 * Builds a block's picture from sprites below one sorting group: the body, then a back and a sill
 * for each slot.
 */
#include "Features/BlockSelection/BlockPreview.hpp"

#include "Engine/Graphics/SortingGroup.hpp"
#include "Engine/Graphics/SpriteRenderer.hpp"
#include "Features/BlockSelection/BlockViewConfig.hpp"

namespace Game::inline BlockSelection {
namespace {

constexpr float HalfBlockHeight = 0.75f;  // units; blocks are drawn from their roof down
constexpr float OuterSlotX = 0.95f;

}  // namespace

BlockPreview& AddBlockPreview(SceneObject& parent, int order) {
  SceneObject& root = parent.AddChild("block-preview");
  root.Add<SortingGroup>(order);
  return root.Add<BlockPreview>();
}

void BlockPreview::SetBlockSpritesUI(const BlockCachedConfig* block) {
  // Clearing comes before the check, so a repeated call replaces the picture and a null block
  // leaves it empty.
  Object().DestroyChildren();
  if (!block || !block->BlockViewConfig) return;
  const BlockViewConfig& view = *block->BlockViewConfig;
  auto add = [this](std::string_view drawing, const char* part, Vec2 place, int order) {
    SceneObject& object = Object().AddChild(part);
    object.SetLocalPosition(place);
    // The sprite's name is drawing and part joined by a dot, as in "train-slot.sill".
    object.Add<SpriteRenderer>(std::string(drawing) + "." + part, order);
  };
  add(view.Sprite, "body", {0, HalfBlockHeight}, 0);
  const auto& slots = block->BlockDataConfig.SlotType;
  for (size_t i = 0; i < slots.size(); ++i) {
    // Spreads the slots evenly: two stand at -0.95 and 0.95, three at -0.95, 0 and 0.95. A single
    // slot is centred, which also avoids dividing by 0.
    Vec2 place{slots.size() < 2 ? 0 : Lerp(-OuterSlotX, OuterSlotX, float(i) / float(slots.size() - 1)), 0};
    add(slots[i] == BlockSlotType::Passenger ? view.passengerAttaching : view.weaponAttaching, "back", place,
        1);
    add("train-slot", "sill", place, 2);
  }
}

}  // namespace Game::inline BlockSelection
