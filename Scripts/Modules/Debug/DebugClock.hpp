#pragma once
#include <array>

#include "Scripts/GeneralServices/Calendar/RichDateTime.hpp"
#include "Scripts/Modules/Debug/DebugWidgets.hpp"

namespace Game::inline DebugTools {

// Six numbers with a plus and a minus that move the game's calendar, on a column of a debug page.
class DateTimeTool final : public Component {
 public:
  enum Unit { Year, Month, Day, Hour, Minute, Second, Units };

  static std::array<int, Units> Split(int64_t ticks);
  // Years and months keep the day, as far as the month that they lead to has it.
  static int64_t Step(int64_t ticks, Unit unit, int by);

 protected:
  void Created() override;
  void Enabled() override { LateFrame(); }
  void LateFrame() override;

 private:
  void AddNumberPicker(UIParent row, Unit unit);

  Inject<RichDateTime> _calendar;
  std::array<Ref<UIText>, Units> _numbers;
};

}  // namespace Game::inline DebugTools
