/*
 * Shows the calendar's time as six numbers and moves it one unit at a time. The buttons only write
 * to the calendar, through Step, and each frame reads it back through Split, so a change from
 * elsewhere appears as well. Both functions work on ticks alone and hold no state.
 */
#include "Scripts/Modules/Debug/DebugClock.hpp"

#include <chrono>

#include "Engine/Core/Console.hpp"

namespace Game::inline DebugTools {
namespace {

using std::chrono::days, std::chrono::months, std::chrono::sys_days, std::chrono::year_month_day;

constexpr sys_days FirstDay = std::chrono::year(1) / 1 / 1;
constexpr const char* UnitNames[] = {"Year", "Month", "Day", "Hour", "Minute", "Second"};

year_month_day DateOf(int64_t ticks) { return FirstDay + days(ticks / RichDateTime::TicksPerDay); }

}  // namespace

std::array<int, DateTimeTool::Units> DateTimeTool::Split(int64_t ticks) {
  const year_month_day date = DateOf(ticks);
  // The part of the day in seconds: 3661 gives 1 hour, 1 minute and 1 second.
  const int time = int(ticks % RichDateTime::TicksPerDay / RichDateTime::TicksPerSecond);
  return {
      int(date.year()), int(unsigned(date.month())), int(unsigned(date.day())), time / 3600, time / 60 % 60,
      time % 60};
}

int64_t DateTimeTool::Step(int64_t ticks, Unit unit, int by) {
  constexpr int64_t SecondsOf[] = {0, 0, 86'400, 3600, 60, 1};
  // Days and smaller units have a fixed length, so plain arithmetic does. The two zeros for Year
  // and Month only keep the table in step with Unit.
  if (unit >= Day) return ticks + by * SecondsOf[unit] * RichDateTime::TicksPerSecond;
  const year_month_day from = DateOf(ticks);
  year_month_day to = from + months(unit == Year ? 12 * by : by);
  // 31 January plus a month is 31 February, which isn't a date, so the last day of February is
  // taken.
  if (!to.ok()) to = to.year() / to.month() / std::chrono::last;
  // Whole days are added to the old ticks, which keeps the time of day.
  return ticks + (sys_days(to) - sys_days(from)).count() * RichDateTime::TicksPerDay;
}

void DateTimeTool::Created() {
  UIRect& row = AddToolRow(Object(), 290);
  for (int unit = 0; unit < Units; ++unit) AddNumberPicker(row, Unit(unit));
  AddToolButton(Object(), "Reset time", [this] { _calendar->ResetTime(); });
}

void DateTimeTool::AddNumberPicker(UIParent row, Unit unit) {
  UIRect& column = AddColumn(row, {.spacing = 4}).Name(UnitNames[unit]).Fill();
  auto addStep = [&](const char* label, int by) {
    SceneObject& button = AddToolTile(column, label, {}).Height(84).Object();
    button.Add<DebugPressableComponent>(true).OnHold.Always(
        [this, unit, by] { _calendar->SetLocal(Step(_calendar->Now(), unit, by)); });
  };
  AddText(column, Style::Caption.Sized(28), UnitNames[unit]).FillX().Height(40);
  addStep("+", 1);
  _numbers[unit] = AddText(column, Style::Amount, "").FillX().Height(60);
  addStep("−", -1);
}

void DateTimeTool::LateFrame() {
  const std::array numbers = Split(_calendar->Now());
  for (size_t unit = 0; unit < Units; ++unit) _numbers[unit]->SetText(std::to_string(numbers[unit]));
}

}  // namespace Game::inline DebugTools
