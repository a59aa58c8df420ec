/*
 * Builds a complete settings window below a given parent, in one go in the constructor. A shade
 * comes first, then the panel with its sign, a column of boards, a row of choices and a row of
 * actions. The elements belong to the tree under the parent; the struct keeps just pointers to two
 * buttons, for tests to press or change.
 */
#pragma once
#include "Engine/UI/Build.hpp"

namespace Engine {

constexpr Color Ink = Color::Hex(0x1E1A2B);
inline const TextStyle TitleText{.size = 64, .weight = FontWeight::Black, .color = Ink};
inline const TextStyle LabelText{.size = 40, .weight = FontWeight::ExtraBold, .align = TextAlign::Left};
inline const TextStyle ButtonText{
    .size = 50, .weight = FontWeight::Black, .color = {}, .outline = 4, .shadow = 2};

// A window as the game has them: title, close button, rows of controls, two actions. An example of how
// templates are written, and what the tests look at.
struct SettingsWindow {
  // Each text has a default, so a test names just those it wants to replace.
  struct Texts {
    std::string title = "SETTINGS", sound = "Sound", music = "Music", notices = "Notices",
                power = "Save power";
    std::string language = "English", help = "HELP", leave = "LEAVE", done = "DONE";
  };

  SettingsWindow(UIParent screen, const Texts& texts) {
    AddShade(screen, Color::Hex(0x171C38).WithAlpha(0.8f));
    UIPicture& panel = AddPicture(screen, "panel-window").Size({984, 1184});
    // A negative distance moves an element outwards: the sign stands 62 above the panel's upper
    // edge.
    AddText(AddContent(AddPicture(panel, "sign-title").Top(-62).Width(580)), TitleText, texts.title).Fill();
    // The panel is 984 wide, so margins of 52 leave 984 - 104 = 880 for the rows.
    UIRect& rows = AddColumn(panel, {.spacing = 24}).FillX(52, 52).Top(116);
    AddSlider(AddBoard(rows, "icons/sound", texts.sound, 152), 0.8f);
    AddSlider(AddBoard(rows, "icons/music", texts.music, 152), 0.45f);
    AddPicture(AddBoard(rows, "icons/mail", texts.notices, 136), "toggle-on").Right(28);
    AddPicture(AddBoard(rows, "icons/energy", texts.power, 136), "toggle-off").Right(28);

    UIRect& choices = AddRow(rows, {.spacing = 24}).FillX();
    UIPicture& field = AddPicture(choices, "field-normal").FillX().Height(116);
    AddPicture(field, "icons/language").Left(40).Size({68, 68});
    AddText(field, LabelText, texts.language).FillX(132, 100).FillY();
    AddPicture(field, "icons/next").Right(34).Size({44, 44}).Turn(-90);
    AddButton(choices, "button-neutral", ButtonText, texts.help).Size({336, 128});

    // The same margins as the rows above. LEAVE takes 400 and the gap 24, which leaves 880 - 424 =
    // 456 for the other button.
    UIRect& actions = AddRow(panel, {.spacing = 24}).FillX(52, 52).Bottom(72);
    AddButton(actions, "button-danger", ButtonText, texts.leave).Size({400, 148});
    done = &AddButton(actions, "button-confirm", ButtonText, texts.done).FillX().Height(148);

    close = &AddButton(panel, "icon-button-danger").Right(-24).Top(-40).Size({108, 117});
    AddPicture(close->Content(), "icons/close").Size({63, 63});
  }

  // They point into the tree below the parent, so they hold no longer than those elements live.
  Button *done, *close;

 private:
  static UIPicture& AddBoard(UIParent rows, std::string_view icon, std::string_view text, float height) {
    UIPicture& board = AddPicture(rows, "panel-board").FillX().Height(height);
    AddPicture(board, icon).Left(36).Size({76, 76});
    // The icon ends at 36 + 76 = 112 and the text runs from 136 to 376. On a board of 880 the
    // slider starts at 880 - 68 - 420 = 392, just clear of it.
    AddText(board, LabelText, text).Left(136).Width(240).FillY();
    return board;
  }
  static void AddSlider(UIParent board, float value) {
    Slider& slider = AddBar(board, "slider-track", "slider-fill").Right(68).Size({420, 40});
    slider.SetValue(value);
    // 420 is the track's width from above and must change with it. The knob's left edge lies 40
    // before the end of the filling: at 0.8 that is 336 - 40 = 296.
    AddPicture(slider, "slider-knob").Left(420 * value - 40);
  }
};

}  // namespace Engine
