#pragma once
#include "Engine/UI/Build.hpp"
#include "Scripts/Game.hpp"

namespace Game::inline SharedControls {

// Greys out pictures through one material that they share.
class GrayscaleImage final : public Component {
 public:
  explicit GrayscaleImage(const std::vector<UIPicture*>& images, float amount = 1);

  void Add(UIPicture& image) { image.SetMaterial(_materialInstance); }
  // From 0, full colour, to 1.
  float Amount() const;
  void SetAmount(float amount);

 private:
  std::shared_ptr<Material> _materialInstance;
};

}  // namespace Game::inline SharedControls
