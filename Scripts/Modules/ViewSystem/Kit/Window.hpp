#pragma once
#include "Scripts/Modules/ViewSystem/BaseWindow.hpp"
#include "Scripts/Modules/ViewSystem/Kit/Buttons.hpp"
#include "Scripts/Modules/ViewSystem/Kit/Pieces.hpp"

// The standard window. It is a column as high as its rows:
//
//   void ConfirmLeavePopUp::Build() {
//     UIRect& panel = AddWindow(*this, _texts->Localize(Localization::Common::TIPS));
//     AddParagraph(panel, _texts->Localize(Localization::Pause::EXIT_DESCRIPTION));
//     UIRect& actions = AddActions(panel);
//     cancelButton = AddButton(actions, ButtonKind::Neutral, _texts->Localize(Localization::Common::CANCEL));
//     confirmButton = AddButton(actions, ButtonKind::Danger,
//     _texts->Localize(Localization::Common::CONFIRM)).FillX();
//   }
namespace Game::inline ViewSystem {

// The dimmed world behind a window; what lies between them is dimmed more. A tap there ends what still moves.
UIPicture& AddBackdrop(BaseWindow& window, float strength = 0.8f);
// The dimmed world, the panel with its title, and the button that closes it. Gives the panel.
UIRect& AddWindow(BaseWindow& window, std::string_view title, bool closes = true);
// What stands on the plate of such a panel, for windows that change it.
UIText& TitleOf(const UIRect& panel);
// The same without panel and button, for screens that show cards or prizes: the title stands at the top.
void AddScreen(BaseWindow& window, std::string_view title);

// Good news over the whole screen, which a tap anywhere closes: a title, rays, and the words for that tap.
// Gives a box of 1080 x 1400 between the two, whose rays shine 420 below its upper edge.
UIRect& AddCelebration(BaseWindow& window, std::string_view title, std::string_view tap, const Color& light);
// A tap on the area closes the window, but not the second one of the double click that has opened it.
void CloseOnceRead(BaseWindow& window, BaseButton& area);

// A box that fills a window and is inactive while that is hidden, so that nothing in it costs any time.
UIRect& AddRestingContent(BaseWindow& window);
// A window that is part of another one and hidden at first. Counters and the shop know it by its name.
template <class Window>
Window& AddInnerWindow(UIParent parent, ViewName name) {
  SceneObject& object = AddBox(parent, "pop-up").Object();
  auto& group = object.Add<UIGroup>();
  group.Alpha = 0, group.Interactable = group.BlocksHits = false;
  auto& window = object.Add<Window>();
  window.SetViewName(name);
  if constexpr (requires { window.Build(); }) window.Build();
  return window;
}

// ---- rows of a panel
UIText& AddParagraph(UIParent panel, std::string_view text);
// What has happened, or is about to: a picture and a sentence.
UIText& AddNotice(UIParent panel, std::string_view picture, std::string_view text);
// A board for a setting or a list's entry, with its picture and name on the left.
UIPicture& AddBoard(UIParent panel, std::string_view icon, std::string_view label, float height = 136);
// At most two buttons. The one that agrees stands on the right and fills the rest.
UIRect& AddActions(UIParent panel);

// A switch with its two looks; pressing it doesn't change it.
BaseButton& AddToggle(UIParent parent);
// The same as a box with a tick and a label. 480 x 112.
BaseButton& AddTickBox(UIParent parent, std::string_view label);

// Whether it leaves nothing of what lies behind it to be read: a page, or a screen without a panel.
bool FillsScreen(const BaseWindow& window);

}  // namespace Game::inline ViewSystem
