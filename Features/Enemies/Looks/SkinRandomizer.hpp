#pragma once
#include "Engine/Graphics/Figures.hpp"
#include "Engine/Graphics/SpriteRenderer.hpp"
#include "Scripts/Game.hpp"

namespace Game::inline Enemies {

// Puts the pictures of a skin on something that is no part of the figure.
class SpriteSetter : public Component {
 public:
  virtual void SetSprites(const Figure& skin) = 0;
};

// Lets the particles on its object show a part of the skin, if the skin has that part.
class ParticleSpriteSetter final : public SpriteSetter {
 public:
  std::string Part;  // set by the template
  void SetSprites(const Figure& skin) override;
};

// Dresses a figure in one of several drawings that are made of the same parts.
class SkinRandomizer final : public Component {
 public:
  Ref<SceneObject> figure;  // set by the template

  // An index that there isn't means any of them.
  void SetSkin(const std::vector<std::string>& skins, int index);
  int CurrentSkinIndex() const { return _currentSkinIndex; }

 private:
  int _currentSkinIndex = 0;
};

// A skin is a picture for each sprite of that part of the body, in their order.
struct EnemyBlockingSkinConfig {
  using Skins = std::vector<std::vector<std::string>>;
  Skins EnemyBottomSkins, EnemyBodySkins, EnemyHeadSkins;
};

// Dresses legs, body and head, each by a draw of its own.
class RandomBlockingSkin final : public Component {
 public:
  using Renderers = std::vector<Ref<SpriteRenderer>>;
  Renderers _bottomSpriteRenderers, _bodySpriteRenderers, _headSpriteRenderers;  // set by the template

  // A part whose skin doesn't fit stays as it is, with an error. The index chooses nothing.
  void SetSkin(const EnemyBlockingSkinConfig& config, int index);
  int CurrentSkinIndex() const { return _currentSkinIndex; }

 private:
  void Dress(const Renderers& part, const EnemyBlockingSkinConfig::Skins& skins);

  int _currentSkinIndex = 0;
};

}  // namespace Game::inline Enemies
