#pragma once
#include "Engine/UI/Build.hpp"
#include "Scripts/Game.hpp"

// Small components that give several elements of a window one look.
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

// Gives texts that shrink to fit one size, so that neighbouring buttons read alike.
class SyncTextAutoSize final : public Component {
 public:
  // A text that is left out keeps its own size, and doesn't count for the others.
  struct Rule {
    int autoScaleOffAfterLineCount = 0;  // leaves out texts of so many lines or more; 0: none
    float minFontSize = 0;               // and those that come out smaller
    bool ignoreHidden = false;           // and those that are inactive below this object
  };

  explicit SyncTextAutoSize(const std::vector<UIText*>& texts) : SyncTextAutoSize(texts, Rule()) {}
  SyncTextAutoSize(const std::vector<UIText*>& texts, const Rule& rule);

  // To be called when the texts have changed.
  void SyncSize();

 private:
  struct Synced {
    Ref<UIText> text;
    float ownSize;
  };
  bool IsLeftOut(UIText& text) const;

  std::vector<Synced> _textsToSync;
  Rule _rule;
};

// An element of a row whose width goes by the number of entries in that row.
class DynamicWidthContainer final : public Component {
 public:
  DynamicWidthContainer(float forTwo, float forThree, float otherwise)
      : _forTwo(forTwo), _forThree(forThree), _otherwise(otherwise) {}

  void SetWidthByCount(int totalCount) {
    Object().Get<UIRect>().Width(totalCount == 2 ? _forTwo : totalCount == 3 ? _forThree : _otherwise);
  }

 private:
  float _forTwo, _forThree, _otherwise;
};

}  // namespace Game::inline SharedControls
