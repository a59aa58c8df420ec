/*
 * Brings several texts to one letter size in two passes. The constructor records each text's size,
 * and SyncSize goes back to these records before it measures, so repeated calls don't shrink the
 * texts further.
 */
#include "Features/Global/UI/SharedControls/SyncTextAutoSize.hpp"

namespace Game::inline SharedControls {
namespace {

void SetLetterSize(UIText& text, float size) {
  TextStyle style = text.Style();
  style.size = size;
  text.SetStyle(style);
}

}  // namespace

SyncTextAutoSize::SyncTextAutoSize(const std::vector<UIText*>& texts, const Rule& rule) : _rule(rule) {
  for (UIText* text : texts) _textsToSync.push_back({text, text->Style().size});
}

void SyncTextAutoSize::SyncSize() {
  for (auto& [text, ownSize] : _textsToSync)
    if (text) SetLetterSize(*text, ownSize);
  // The loop below reads letter sizes and line counts, which have to come from a layout at the
  // restored sizes.
  Object().Get<UIRect>().LayOutNow();

  std::vector<UIText*> synced;
  float size = std::numeric_limits<float>::max();
  for (auto& [text, ownSize] : _textsToSync) {
    if (!text || IsLeftOut(*text)) continue;
    synced.push_back(text.Get());
    size = std::min(size, text->LetterSize());
  }
  // Results of 30, 24 and 28 become 24; with a minFontSize of 26 the 24 is left out, and the other
  // two get 28.
  for (UIText* text : synced) SetLetterSize(*text, size);
}

bool SyncTextAutoSize::IsLeftOut(UIText& text) const {
  if (_rule.autoScaleOffAfterLineCount > 0 && text.LineCount() >= _rule.autoScaleOffAfterLineCount)
    return true;
  if (text.LetterSize() < _rule.minFontSize) return true;
  for (SceneObject* object = &text.Object(); _rule.ignoreHidden && object && object != &Object();
       object = object->Parent())
    if (!object->IsActive()) return true;
  return false;
}

}  // namespace Game::inline SharedControls
