/*
 * Creates one material and hands it to the pictures, so a single change of its number greys them
 * all alike.
 */
#include "Features/Global/UI/SharedControls/GrayscaleImage.hpp"

#include "Engine/Graphics/Material.hpp"

namespace Game::inline SharedControls {
namespace {

constexpr std::string_view GrayscaleAmountId = "_GrayscaleAmount";

}  // namespace

GrayscaleImage::GrayscaleImage(const std::vector<UIPicture*>& images, float amount)
    : _materialInstance(std::make_shared<Material>("GreyScaleUI")) {
  for (UIPicture* image : images) Add(*image);
  SetAmount(amount);
}

// Read from the material itself, so there is no second copy to keep in step.
float GrayscaleImage::Amount() const { return _materialInstance->Number(GrayscaleAmountId); }
// Values outside the range are clamped: 1.5 counts as 1.
void GrayscaleImage::SetAmount(float amount) {
  _materialInstance->SetNumber(GrayscaleAmountId, Clamp01(amount));
}

}  // namespace Game::inline SharedControls
