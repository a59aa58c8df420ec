#pragma once
#include <functional>

#include "Scripts/Modules/ViewSystem/Kit/Controls.hpp"

namespace Game::inline Gym {

using GymClasses = std::initializer_list<std::string_view>;

// A box, label or button of the sandbox. Its look is that of its classes, in their order; the table of looks
// stands in GymUi.cpp.
class GymElement final : public Component, public Placed<GymElement> {
 public:
  void AddClasses(GymClasses classes);
  void SetClass(std::string_view name, bool on);
  bool HasClass(std::string_view name) const { return std::ranges::count(_classes, name) > 0; }

  const std::string& Text() const { return _label->Text(); }
  void SetText(std::string_view text) { _label->SetText(text); }
  void SetVisible(bool visible) { Object().SetActive(visible); }  // a hidden one takes no room
  void SetAvailable(bool available);                              // of a button

 private:
  friend struct GymUi;
  void Restyle();

  std::vector<std::string_view> _classes;  // names out of the table
  Ref<UIText> _label;
};

enum class GymIconKind {
  Plus,
  Minus,
  ChevronDown,
  ChevronUp,
  ChevronsUp,
  ChevronsDown,
  Close,
  Check,
  Alert,
  Star
};

// What all of the sandbox's interface is made with.
struct GymUi {
  static constexpr std::string_view On = "gym-on";

  static GymElement& Box(UIParent parent, GymClasses classes);
  static GymElement& Text(UIParent parent, std::string_view text, GymClasses classes);
  static GymElement& Btn(UIParent parent, std::string_view text, std::function<void()> onClick,
                         GymClasses classes);
  // A button with only an icon. Sizes of icons are thirds of layout pixels.
  static GymElement& IconBtn(UIParent parent, GymIconKind kind, float size, std::function<void()> onClick,
                             GymClasses classes);
  static UIPicture& Icon(UIParent parent, GymIconKind kind, float size, const Color& color = Paint::Cream);
  static void SetIcon(const GymElement& button, GymIconKind kind);
  // A title with a second line under it, which take the room that their row leaves.
  static void Texts(UIParent row, std::string_view title, std::string_view sub);
  static GymElement& SlotMark(UIParent parent, std::string_view slotClass);
  // Takes the room that its column leaves. Rows go into its Content.
  static ScrollView& VerticalList(UIParent column);
  // Reports what it holds without blanks at the ends, in small letters.
  static TextField& Search(UIParent row, std::string_view placeholder,
                           std::function<void(std::string)> onChanged);

  static std::string Lower(std::string text);
  static std::string Number(double value);  // "1,234,568"
  static std::string Short(double value);   // "2.50M", "1.5K", "999"
  static std::string OneDecimalAtMost(double value);
};

}  // namespace Game::inline Gym
