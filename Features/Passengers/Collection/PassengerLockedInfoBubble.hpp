#pragma once
#include "Engine/UI/Build.hpp"
#include "Engine/UI/UIText.hpp"

namespace Game::inline Passengers {

// Says beside a card why it is locked, and goes by itself. Its object fills the room that it may use.
class PassengerLockedInfoBubble final : public Component {
 public:
  // With a title, which may be empty. A blocker takes the next tap, wherever it is.
  static PassengerLockedInfoBubble& Add(UIParent parent, std::string_view title, bool hasBlocker);

  Ref<UIRect> KeepsBelow;  // something above the cards that it must not cover

  void Show(std::string_view text, const UIRect& card);
  // The name takes the place of {0}.
  void Show(std::string_view format, std::string_view passengerName, const Color& nameColor,
            const UIRect& card);
  void Hide() { Object().SetActive(false); }

 private:
  void PlaceBeside(const UIRect& card);
  Task<> HideLater();

  Ref<UIRect> _bubble, _tail;
  Ref<UIText> _text;
};

}  // namespace Game::inline Passengers
