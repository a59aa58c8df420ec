#pragma once
#include "Engine/Graphics/ScreenFit.hpp"
#include "Engine/Text/TextStyle.hpp"
#include "Scripts/Game.hpp"

namespace Game::inline ViewSystem {

// The colours of the interface, by what they mean.
namespace Paint {
inline constexpr Color Ink = Color::Hex(0x1E1A2B);    // outlines, and text on light plates
inline constexpr Color Cream = Color::Hex(0xFFF1D0);  // text on dark panels
inline constexpr Color Quiet = Color::Hex(0xC9D3E6);  // text that matters less
inline constexpr Color White{};                       // text on red, violet, navy, green and neutral plates
inline constexpr Color Grey = Color::Hex(0xB9BDCB);   // on disabled buttons
inline constexpr Color Rust = Color::Hex(0x6B3420);   // the small line on brass

inline constexpr Color Brass = Color::Hex(0xFFC64A);  // the main action, pride
inline constexpr Color Green = Color::Hex(0x94DC62);  // gain, healing
inline constexpr Color Red = Color::Hex(0xFF7A66);    // danger, loss
inline constexpr Color Teal = Color::Hex(0x7DEBD6);   // selected, running, free
inline constexpr Color Blue = Color::Hex(0x7CC6F5);   // experience, information

inline constexpr Color Navy = Color::Hex(0x171C38);  // what dims the world behind windows, at 80 %
}  // namespace Paint

// What lies beside the column in a wide window.
namespace WideSides {
inline constexpr float Dim = 0.55f;  // of navy over the scenery
inline constexpr float Rim = 6;      // of ink along the column
}  // namespace WideSides

// A text by its role, with small changes: Style::Label.Left().In(Paint::Quiet).
struct TextRole : TextStyle {
 private:
  template <class T>
  constexpr TextRole With(T TextStyle::* member, const T& value) const {
    TextRole changed = *this;
    changed.*member = value;
    return changed;
  }

 public:
  constexpr TextRole Sized(float letters) const { return With(&TextStyle::size, letters); }
  constexpr TextRole Weighing(FontWeight weight) const { return With(&TextStyle::weight, weight); }
  constexpr TextRole In(const Color& paint) const { return With(&TextStyle::color, paint); }
  constexpr TextRole Left() const { return With(&TextStyle::align, TextAlign::Left); }
  constexpr TextRole Right() const { return With(&TextStyle::align, TextAlign::Right); }
  constexpr TextRole Top() const { return With(&TextStyle::place, TextPlace::Top); }
  // For texts that lie on a picture or a bar.
  constexpr TextRole Outlined(float line = 5, float drop = 3) const {
    return With(&TextStyle::outline, line).With(&TextStyle::shadow, drop);
  }
  // A thin rim for gains and losses among ink on paper, where their colours are too pale.
  constexpr TextRole MarksRimmed() const {
    return With(&TextStyle::outline, 2.0f).With(&TextStyle::outlinesMarks, true);
  }
};

namespace Style {
inline constexpr TextRole Victory{
    {.size = 104, .weight = FontWeight::Black, .outline = 7, .shadow = 5, .capitals = true}};
inline constexpr TextRole Title{
    {.size = 64, .weight = FontWeight::Black, .color = Paint::Ink, .capitals = true}};
inline constexpr TextRole Name{{.size = 54, .weight = FontWeight::Black}};  // of a card or level
inline constexpr TextRole Amount{{.size = 42, .weight = FontWeight::Black}};
inline constexpr TextRole Label{{.size = 40, .weight = FontWeight::ExtraBold}};  // of a row
inline constexpr TextRole Running{{.size = 33, .weight = FontWeight::SemiBold, .wrap = true}};
inline constexpr TextRole Caption{{.size = 32, .weight = FontWeight::ExtraBold, .color = Paint::Quiet}};
}  // namespace Style

}  // namespace Game::inline ViewSystem
