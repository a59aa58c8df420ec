#pragma once
#include <functional>
#include <string>

#include "Engine/UI/Build.hpp"

namespace Engine {

class Input;
struct KeyStroke;

// One line that the player types into. While it has the keyboard, nobody else sees a key. Enter, Escape, Tab,
// a press elsewhere and the hiding of its window end the edit.
class TextField final : public Component, public Placed<TextField> {
 public:
  // Builds text, caret and selection into `room`, a rectangle on or below an object that takes hits.
  TextField(UIRect& room, TextStyle style, const Color& accent);

  size_t MostCharacters = 200;
  // Asked for each typed or pasted character; without it all are taken that can be shown.
  std::function<bool(char32_t)> Accepts;

  Event<const std::string&> OnChanged;  // by the player
  Event<const std::string&> OnEndEdit;  // whichever way it ended
  Event<const std::string&> OnSubmit;   // after that, if it was Enter
  Event<> OnCancel;                     // or if it was Escape
  Event<bool> OnFocus;

  std::string Text() const;
  void SetText(std::string_view text);         // without events
  void SetPlaceholder(std::string_view text);  // stands there while it is empty

  // Takes the keyboard, with the whole text selected.
  void Focus();
  void EndEdit();
  bool HasFocus() const { return Focused() == this; }
  static TextField* Focused();

  // Once a frame, before the pointer's turn.
  static void Dispatch(Input& input);

 protected:
  void Created() override;
  void LateFrame() override;
  void Disabled() override { EndEdit(); }

 private:
  void Press(const KeyStroke& stroke);
  void Replace(std::string_view typed);  // the selection
  void MoveCaret(size_t to, bool selects);
  size_t CharacterAt(Vec2 window) const;
  size_t NextStop(bool forwards, bool byWords) const;
  void Refresh();

  Ref<UIRect> _room;
  Ref<UIText> _label, _placeholder;
  Ref<UIPicture> _caretLine, _selection;
  std::u32string _text;
  size_t _caret = 0, _anchor = 0;  // the selection lies between them
  float _shift = 0;                // layout pixels of a long text that lie left of the room
  float _sinceMoved = 0;           // seconds; the caret blinks by them
};

}  // namespace Engine
