#pragma once
#include "Engine/Core/Console.hpp"

namespace Game::inline MirvexExtensions {

// The SDK's own lines, for those who look into it. It is silent until InitDebugLogs.
struct MirvexDebug {
  static inline bool LogsEnabled = true;
  static inline Engine::ConsoleKind Level =
      Engine::ConsoleKind::Message;  // of every line, whichever call writes it

  static void InitDebugLogs(bool on) { _debugLogs = on && LogsEnabled; }

  static void Log(const std::string& message) { Write("[Mirvex Engine]: " + message); }
  static void LogWarning(const std::string& message) { Log(message); }
  static void LogError(const std::string& message) { Write("[Mirvex Engine][Error]: " + message); }

 private:
  static void Write(std::string line) {
    if (LogsEnabled && _debugLogs) Engine::Console::Write(Level, std::move(line));
  }

  static inline bool _debugLogs = false;
};

}  // namespace Game::inline MirvexExtensions
