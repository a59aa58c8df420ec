#pragma once
#include "Engine/UI/Build.hpp"
#include "Scripts/Game.hpp"

namespace Game::inline SharedControls {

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

}  // namespace Game::inline SharedControls
