/*
 * Keeps the picture names of the block models in a fixed table and finds the entry for a model by
 * a linear search.
 */
#include "Features/BlockSelection/BlockViewConfig.hpp"

#include <algorithm>

namespace Game::inline BlockSelection {
namespace {

// Entries name only type and sprite; the two slot icons come from the defaults in the struct.
constexpr BlockViewConfig Views[] = {
    {BlockType::Main, "train-main"},
    {BlockType::Block_Wooden_Carriage, "wagon-cabin"},
    {BlockType::Block_Garbage_Bin, "wagon-bin"},
    {BlockType::Block_Truck, "wagon-truck"},
    {BlockType::Block_Trailer, "wagon-trailer"},
    {BlockType::Block_Metal_Carriage, "wagon-freight"},
    {BlockType::Block_School_Bus, "wagon-bus"},
    {BlockType::Block_Barman, "wagon-bar"},
    {BlockType::Block_Container, "wagon-container"},
    {BlockType::Block_Electrical_Panel, "wagon-switchbox"},
    {BlockType::Block_Refrigerator, "wagon-fridge"},
    {BlockType::Block_Fire_Truck, "wagon-firetruck"},
    {BlockType::Block_Armored, "wagon-vault"},
    {BlockType::Block_Thor, "wagon-forge"},
    {BlockType::Block_Gorgon, "wagon-garden"},
};

}  // namespace

const BlockViewConfig* BlockViewConfig::Find(BlockType type) {
  auto view = std::ranges::find(Views, type, &BlockViewConfig::Type);
  // The pointer leads into the static table, so it stays valid while the program runs and nobody
  // has to free it.
  return view != std::end(Views) ? view : nullptr;
}

}  // namespace Game::inline BlockSelection
