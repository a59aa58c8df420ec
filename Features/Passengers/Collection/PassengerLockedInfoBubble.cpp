/*
 * Builds a speech bubble, sets it above or below a card and hides it again after two seconds. Add
 * makes the objects once and leaves them inactive; Show then fills in the text, activates the
 * room, lays the bubble out, places it and starts the countdown. Placement works in the room's own
 * coordinates, so the card may sit elsewhere in the window. A later Show reuses the same objects
 * and starts the time anew.
 */
#include "Features/Passengers/Collection/PassengerLockedInfoBubble.hpp"

#include "Scripts/Extensions/StringExtensions.hpp"
#include "Scripts/Modules/ViewSystem/ClosesOnEscape.hpp"

namespace Game::inline Passengers {
namespace {

constexpr float AutoHideSeconds = 2;
// Layout pixels. The tail reaches into the gap.
constexpr float ScreenPadding = 20, CardGap = 44, TailEdgeMargin = 64, TailEdgeOffset = 10;

}  // namespace

PassengerLockedInfoBubble& PassengerLockedInfoBubble::Add(UIParent parent, std::string_view title,
                                                          bool hasBlocker) {
  SceneObject& room = AddBox(parent, "locked info").Inactive().Object();
  auto& info = room.Add<PassengerLockedInfoBubble>();
  room.Add<ClosesOnEscape>([&info] { info.Hide(); });
  if (hasBlocker) AddTapArea(room).OnClicked.Always([&info] { info.Hide(); });
  UIPicture& paper = AddBubble(room);
  paper.TakesHits = true;
  info._bubble = paper.Rect();
  info._tail = info._bubble->Object().FindChild("tail")->Get<UIRect>();
  // An empty title makes no text object at all, while the body text is made empty here and filled
  // by Show.
  if (!title.empty()) AddText(*info._bubble, Style::Amount.Sized(36).In(Paint::Ink), title);
  info._text = AddText(*info._bubble, Style::Label.Sized(34).In(Paint::Ink), "");
  return info;
}

void PassengerLockedInfoBubble::Show(std::string_view format, std::string_view passengerName,
                                     const Color& nameColor, const UIRect& card) {
  Show(FillText(format, WithColor(passengerName, nameColor)), card);
}

void PassengerLockedInfoBubble::Show(std::string_view text, const UIRect& card) {
  _text->SetText(text);
  Object().SetActive(true);
  // The layout must follow the new text and come before the placing, because PlaceBeside reads the
  // bubble's size.
  _bubble->LayOutNow();
  PlaceBeside(card);
  // Ends the countdown of an earlier Show. Without it, a bubble shown at 0 s and again at 1.5 s
  // would vanish at 2 s instead of 3.5 s.
  StopRoutines();
  StartRoutine(HideLater(), "Hiding a bubble");
}

// Above the card if there is room, else below it.
void PassengerLockedInfoBubble::PlaceBeside(const UIRect& card) {
  const UIRect& room = Object().Get<UIRect>();
  const Bounds inWindow = card.AreaInWindow(), area = room.Area();
  const Bounds target{room.FromWindow(inWindow.min), room.FromWindow(inWindow.max)};
  const Vec2 half = _bubble->Size() / 2;
  const float ceiling =
      KeepsBelow ? room.FromWindow(KeepsBelow->AreaInWindow().min).y : area.max.y - ScreenPadding;
  // The gap and the whole bubble must fit under the ceiling. With a card top at 300, a bubble 200
  // high and a ceiling of 580, 300 + 44 + 200 = 544 fits; a card top at 350 gives 594, so the
  // bubble goes below.
  const bool isAbove = target.max.y + CardGap + 2 * half.y <= ceiling;
  // How far the bubble may move from the room's centre. A room 1080 wide and a bubble 600 wide
  // leave 540 - 20 - 300 = 220 to either side. A bubble too wide for the room gets 0 and stays
  // centred, which also keeps the clamp's bounds in order.
  const float play = std::max(area.Size().x / 2 - ScreenPadding - half.x, 0.0f);
  const float x = std::clamp(target.Center().x - area.Center().x, -play, play);
  const float y = isAbove ? target.max.y + CardGap + half.y : target.min.y - CardGap - half.y;
  _bubble->Center({x, y - area.Center().y});

  const float reach = std::max(half.x - TailEdgeMargin, 0.0f), side = isAbove ? -1 : 1;
  // The tail makes up for what the bubble could not follow. With the card 400 right of centre and
  // the bubble stopped at 220, it moves 180 further, within a reach of 300 - 64 = 236.
  _tail->Center(
      {std::clamp(target.Center().x - area.Center().x - x, -reach, reach), side * (half.y + TailEdgeOffset)});
  _tail->Object().SetLocalScale({1, -side});
}

Task<> PassengerLockedInfoBubble::HideLater() {
  co_await Seconds(AutoHideSeconds);
  Hide();
}

}  // namespace Game::inline Passengers
