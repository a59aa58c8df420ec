/*
 * Holds the lessons' names as compile-time text, and one array of all eight for code that must go
 * through them.
 */
#pragma once

#include <string_view>

namespace Game::inline Tutorial {

// What the save calls each lesson.
struct TutorialIDs {
  static constexpr std::string_view FirstBattleTap = "FirstBattleTap";
  static constexpr std::string_view FirstBattleBooster = "FirstBattleBooster";
  static constexpr std::string_view TowerUpgradeTutor = "TowerUpgradeTutor";
  // This text has no "Page", unlike the constant, so neither can be derived from the other.
  // Bringing them in line would change the stored name.
  static constexpr std::string_view InventoryPageTutor = "InventoryTutor";
  static constexpr std::string_view PassengerPageTutor = "PassengerPageTutor";
  static constexpr std::string_view ReactorOpenTutor = "ReactorOpenTutor";
  static constexpr std::string_view ReactorUpgradeTutor = "ReactorUpgradeTutor";
  static constexpr std::string_view ReactorEquipTutor = "ReactorEquipTutor";

  // Nothing ties this list to the constants above, so a new lesson must be added here by hand too.
  static constexpr std::string_view All[] = {FirstBattleTap,      FirstBattleBooster, TowerUpgradeTutor,
                                             InventoryPageTutor,  PassengerPageTutor, ReactorOpenTutor,
                                             ReactorUpgradeTutor, ReactorEquipTutor};
};

}  // namespace Game::inline Tutorial
