/*
 * Turns a level, a message and an optional exception into one console line. The level picks the
 * console kind, then time, level and category go in front of the text and the exception's
 * description behind it.
 */
#include "packages/logging/Logger.hpp"

#include <fmt/chrono.h>

#include "Engine/Core/Console.hpp"

namespace Packages {
namespace {

using namespace Engine;

// The local time as "HH:mm:ss.fff".
std::string Timestamp() {
  auto now = std::chrono::system_clock::now().time_since_epoch();
  auto milliseconds = std::chrono::duration_cast<std::chrono::milliseconds>(now).count();
  // 5250 ms since the epoch splits into second 5 and the fraction "250".
  return fmt::format("{:%H:%M:%S}.{:03}", fmt::localtime(time_t(milliseconds / 1000)), milliseconds % 1000);
}

ConsoleKind KindOf(LogLevel level) {
  if (level < LogLevel::Verbose || level > LogLevel::Fatal)
    throw std::invalid_argument("logLevel: " + EnumName(level));
  return level < LogLevel::Warn    ? ConsoleKind::Message
         : level == LogLevel::Warn ? ConsoleKind::Warning
                                   : ConsoleKind::Error;
}

}  // namespace

Logger::Logger(std::string categoryName, bool withTimestamp)
    : _categoryName(std::move(categoryName)), _withTimestamp(withTimestamp) {}

void Logger::Log(LogLevel level, std::string_view message, std::span<const TextArgument> arguments,
                 const std::exception_ptr& exception) const {
  // None is the highest level and so passes any minimum; it has to leave here, before KindOf would
  // throw on it.
  if (level == LogLevel::None) return;
  ConsoleKind kind = KindOf(level);
  std::string line = _withTimestamp ? "[" + Timestamp() + "] " : "";
  line += "[" + EnumName(level) + "] [" + _categoryName + "] ";
  // Without arguments the message skips FillText and is written as it stands.
  line += arguments.empty() ? std::string(message) : FillText(message, arguments);
  if (exception) line += " " + Describe(exception);
  Console::Write(kind, std::move(line));
}

}  // namespace Packages
