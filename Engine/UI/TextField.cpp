/*
 * Edits one line of text as code points, with a caret and an anchor that enclose the selection. At
 * most one field has the focus, held in focusedField, and Dispatch gives it the keyboard. Keys end
 * in MoveCaret, Replace or a change of focus, and typed or pasted text goes through Replace.
 * MoveCaret calls Refresh, which brings label, marks and sideways shift in line with the state.
 * LateFrame repeats that and makes the caret blink.
 */
#include "Engine/UI/TextField.hpp"

#include "Engine/Core/Console.hpp"
#include "Engine/Input/Clipboard.hpp"
#include "Engine/Input/Input.hpp"
#include "Engine/World/World.hpp"

namespace Engine {
namespace {

constexpr float CaretWidth = 4;       // layout pixels
constexpr float BlinkSeconds = 1.0f;  // on and off

Ref<TextField> focusedField;

// Leaves out both ranges of control characters, so a pasted line break or tab vanishes, and the
// character that stands for a sprite.
bool CanBeShown(char32_t c) { return c >= U' ' && (c < 0x7F || c >= 0xA0) && c != RichText::Sprite; }

}  // namespace

TextField::TextField(UIRect& room, TextStyle style, const Color& accent) : _room(AddClipArea(room)) {
  style.align = TextAlign::Left;
  // Caret places are indices into the label's character edges, so the label must show the
  // characters of _text unchanged and in one line.
  style.tags = style.wrap = style.fit = style.capitals = false;
  auto addMark = [&](const char* name, const Color& color) -> UIPicture& {
    UIPicture& mark = AddShade(*_room, color).Name(name).Size({CaretWidth, style.size * 1.2f}).Inactive();
    mark.TakesHits = false;
    return mark;
  };
  // Added before the label to lie behind the letters; the caret comes last and lies over them.
  _selection = addMark("selection", accent.WithAlpha(0.35f));
  _label = AddText(*_room, style, "").Left().FillY();
  _placeholder = AddText(*_room, style, "").Left().FillY();
  _placeholder->Tint.a = 0.5f;
  _caretLine = addMark("caret", accent);
}

void TextField::Created() {
  auto& touch = Object().Add<Touchable>();
  touch.DragAxis = Axis::Horizontal;
  auto isOpen = [this] { return IsActive() && UIGroup::Over(Object()).interactable; };
  touch.OnDown.Always([this](const PointerEvent& event) {
    if (HasFocus()) MoveCaret(CharacterAt(event.place), false);
  });
  touch.OnClick.Always([this, isOpen](auto&) {
    if (isOpen() && !HasFocus()) Focus();
  });
  touch.OnBeginDrag.Always([this, isOpen](const PointerEvent& event) {
    if (!isOpen() || HasFocus()) return;
    Focus();
    // Focus has selected everything, so the selection starts anew where the press came down.
    // fromStart is in layout pixels and needs the scale to be taken from a place in the window.
    MoveCaret(CharacterAt(event.place - event.fromStart * ScreenFit::Current().Scale()), false);
  });
  touch.OnDrag.Always([this](const PointerEvent& event) {
    if (HasFocus()) MoveCaret(CharacterAt(event.place), true);
  });
}

std::string TextField::Text() const { return EncodeUtf8(_text); }

void TextField::SetText(std::string_view text) {
  _text = DecodeUtf8(text);
  std::erase_if(_text, std::not_fn(CanBeShown));
  MoveCaret(_text.size(), false);
}

void TextField::SetPlaceholder(std::string_view text) { _placeholder->SetText(text); }

// ---- the keyboard

TextField* TextField::Focused() { return focusedField.Get(); }

void TextField::Focus() {
  const bool had = HasFocus();
  if (focusedField && !had) focusedField->EndEdit();
  // Set before MoveCaret, because Refresh hides the marks of a field without focus.
  focusedField = *this;
  // Anchor at the start and caret at the end select the whole text. Control+A calls Focus for just
  // this, and then OnFocus stays silent.
  _anchor = 0;
  MoveCaret(_text.size(), true);
  if (!had) OnFocus(true);
}

void TextField::EndEdit() {
  if (!HasFocus()) return;
  // Given up before the events, so a listener that calls EndEdit again gets nowhere.
  focusedField = nullptr;
  MoveCaret(0, false);
  OnFocus(false);
  OnEndEdit(Text());
}

void TextField::Dispatch(Input& input) {
  // A copy, since a stroke can end the edit or move the focus while the loop still runs. The
  // strokes that are left are then dropped.
  const Ref<TextField> field = focusedField;
  if (!field) return;
  try {
    if (!field->IsActive() || !UIGroup::Over(field->Object()).blocksHits) return field->EndEdit();
    for (const KeyStroke& stroke : input.TakeKeyboard())
      if (field->HasFocus()) stroke.text.empty() ? field->Press(stroke) : field->Replace(stroke.text);
    if (!input.WentDown()) return;
    const Graphic* pressed = Canvas::Find(input.Place());
    if (!pressed || !pressed->Object().IsBelow(field->Object())) field->EndEdit();
  } catch (...) {
    Console::Exception("Typing into '" + field->Object().Name + "'", std::current_exception());
  }
}

void TextField::Press(const KeyStroke& stroke) {
  const size_t first = std::min(_caret, _anchor), last = std::max(_caret, _anchor);
  switch (stroke.key) {
    case Key::Left:
    case Key::Right:
      // Without shift an arrow only collapses the selection: from 2 to 5, Left goes to 2 and Right
      // to 5.
      if (first != last && !stroke.shift) return MoveCaret(stroke.key == Key::Left ? first : last, false);
      return MoveCaret(NextStop(stroke.key == Key::Right, stroke.control), stroke.shift);
    case Key::Home:
      return MoveCaret(0, stroke.shift);
    case Key::End:
      return MoveCaret(_text.size(), stroke.shift);
    case Key::Backspace:
    case Key::Delete:
      // Moving the caret alone selects what is to be deleted, and Replace removes it. At the end
      // of the text nothing is selected and OnChanged isn't raised.
      if (first == last) _caret = NextStop(stroke.key == Key::Delete, stroke.control);
      return Replace("");
    case Key::Enter:
      // Listeners hear OnFocus and OnEndEdit before OnSubmit.
      EndEdit();
      return OnSubmit(Text());
    case Key::Back:
      EndEdit();
      return OnCancel();
    case Key::Tab:
      return EndEdit();
    case Key::A:
      if (stroke.control) Focus();
      return;
    case Key::C:
    case Key::X:
      if (!stroke.control || first == last) return;
      Clipboard::SetText(EncodeUtf8(_text.substr(first, last - first)));
      if (stroke.key == Key::X) Replace("");
      return;
    case Key::V:
      if (std::string pasted = stroke.control ? Clipboard::Text() : ""; !pasted.empty()) Replace(pasted);
      return;
    default:
      return;
  }
}

size_t TextField::NextStop(bool forwards, bool byWords) const {
  auto skip = [&](size_t at, bool spaces) {
    if (forwards)
      while (at < _text.size() && (_text[at] == U' ') == spaces) ++at;
    else
      while (at > 0 && (_text[at - 1] == U' ') == spaces) --at;
    return at;
  };
  // First over spaces, then over the word: in "one two" it goes forwards from 3 to 7 and backwards
  // from 7 to 4.
  if (byWords) return skip(skip(_caret, true), false);
  // The max keeps the unsigned index from wrapping round at 0.
  return forwards ? std::min(_caret + 1, _text.size()) : std::max<size_t>(_caret, 1) - 1;
}

void TextField::Replace(std::string_view typed) {
  std::u32string taken;
  for (char32_t character : DecodeUtf8(typed))
    if (CanBeShown(character) && (!Accepts || Accepts(character))) taken += character;
  if (taken.empty() && !typed.empty()) return;  // a refused key leaves the selection
  const size_t first = std::min(_caret, _anchor), selected = std::max(_caret, _anchor) - first;
  // With room for 10, 9 characters and 2 of them selected, 3 new ones fit and the rest is dropped.
  // The inner min matters because SetText doesn't heed the limit.
  taken.resize(std::min(taken.size(), MostCharacters - std::min(MostCharacters, _text.size() - selected)));
  _text.replace(first, selected, taken);
  MoveCaret(first + taken.size(), false);
  if (selected > 0 || !taken.empty()) OnChanged(Text());
}

// ---- what is seen

void TextField::MoveCaret(size_t to, bool selects) {
  _caret = to;
  if (!selects) _anchor = to;
  // Starts the blinking over, so the caret stays visible while it moves.
  _sinceMoved = 0;
  Refresh();
}

size_t TextField::CharacterAt(Vec2 window) const {
  // Adds the shift, since the edges are measured from the start of the text and not from what is
  // in sight. The nearest edge wins.
  float x = _room->FromWindow(window).x - _room->Area().min.x + _shift;
  std::vector<float> edges = _label->CharacterEdges();
  return size_t(std::ranges::min_element(edges, {}, [x](float edge) { return std::abs(edge - x); }) -
                edges.begin());
}

void TextField::Refresh() {
  _label->SetText(Text());
  _placeholder->Object().SetActive(_text.empty());
  _caretLine->Object().SetActive(HasFocus());
  _selection->Object().SetActive(HasFocus() && _caret != _anchor);
  if (!HasFocus()) return _shift = 0, void(_label->Left());

  const std::vector<float> edges = _label->CharacterEdges();
  const float caret = edges[_caret], anchor = edges[_anchor],
              room = std::max(_room->Size().x - CaretWidth, 0.0f);
  // Scrolls no more than the caret needs. In a room of 200 with a text of 500, a caret at 350
  // shifts it by 150; back at 100 the shift becomes 100. A text that fits isn't shifted.
  _shift = std::max(std::min({std::max(_shift, caret - room), caret, edges.back() - room}), 0.0f);
  _label->Left(-_shift);
  _caretLine->Left(caret - _shift);
  _selection->Width(std::abs(caret - anchor)).Left(std::min(caret, anchor) - _shift);
}

void TextField::LateFrame() {
  if (!HasFocus()) return;
  Refresh();  // its room may have changed
  _sinceMoved += World::Current().Clock().UnscaledFrameSeconds();
  _caretLine->Tint.a = std::fmod(_sinceMoved, BlinkSeconds) < BlinkSeconds * 0.6f ? 1 : 0;
}

}  // namespace Engine
