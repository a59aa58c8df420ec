#pragma once
#include <set>

#include "Engine/UI/Seen.hpp"
#include "Scripts/Modules/Debug/DebugWidgets.hpp"
#include "Tests/Play/Player.hpp"

namespace Game {

// Nothing when no such object can be tapped now.
inline std::optional<Vec2> PlaceOfNamed(std::string_view name) {
  for (const Tappable& button : FindTappable())
    if (button.object->Name == name) return button.place;
  return {};
}

// For buttons without words.
inline void TapNamed(Player& player, const std::string& name) {
  player.WaitFor("a button named " + name, [&] { return PlaceOfNamed(name).has_value(); });
  player.TapAt(*PlaceOfNamed(name));
}

// Text fields have no words to find them by. They count from the top.
inline void FillField(Player& player, size_t index, const std::string& text) {
  std::vector<Tappable> fields = FindTappable();
  std::erase_if(fields, [](const Tappable& button) { return button.object->Name != "field"; });
  player.TapAt(fields.at(index).place);
  player.Type(text);
  player.Press(Key::Enter);
}

inline void OpenDebugPage(Player& player, const std::string& page) {
  if (!player.Sees("Giveout")) TapNamed(player, "debug");
  player.Tap(page);
}

inline void TapDebugRow(Player& player, const std::string& page, const std::string& row) {
  OpenDebugPage(player, page);
  if (!row.ends_with(":")) player.ScrollTo(row);  // otherwise more words follow
  player.Tap(row);
}

// All that neither quits nor leaves the place. Switches are flipped twice, and of the speeds 1 comes last.
inline void PressEveryDebugRow(Player& player) {
  const std::set<std::string> leftOut{"Configuration", "Deletes", "Enter GYM",       "Pause",
                                      "Console",       "Pin",     "Publisher's menu"};
  for (std::string page : {"Build", "Giveout", "PlayerWeapon", "Passengers", "Buffs", "Stages"}) {
    OpenDebugPage(player, page);
    player.Wait(0.1f);
    for (const Tappable& row : FindTappable()) {
      auto* button = row.object ? row.object->Find<ToolButton>() : nullptr;
      if (!button || row.object->Name == "tab" || leftOut.contains(row.text) ||
          row.path.find("stage skip") != std::string::npos)
        continue;
      const bool wasOn = button->IsOn();
      player.TapAt(row.place);
      if (button->IsOn() != wasOn) player.TapAt(row.place);
    }
  }
  player.Tap("Pause");
  player.Tap("×1");
  player.Press(Key::Back);
}

inline void EnterSandbox(Player& player) {
  TapDebugRow(player, "Stages", "Enter GYM");
  player.WaitFor("the sandbox", [&] { return player.Sees("DPS"); });
}

}  // namespace Game
