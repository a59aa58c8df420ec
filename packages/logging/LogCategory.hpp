/*
 * Gives a category, named at compile time, static calls that log under it. A call first compares
 * its level with the logger's minimum and stops there if it is lower. Otherwise message and
 * arguments go to the Logger that LoggerFactory keeps for that name.
 */
#pragma once
#include "packages/logging/LoggerFactory.hpp"

namespace Packages {

// A text as a template's argument.
template <size_t Size>
struct CategoryText {
  char text[Size];
  // Size counts the closing null, so "Ads" gives 4; copying it too keeps text readable as a C
  // string.
  consteval CategoryText(const char (&name)[Size]) { std::copy_n(name, Size, text); }
};

// The front of one category, see Log. A line below the category's least level costs one comparison.
template <CategoryText Name>
class LogCategory {
 public:
  static Packages::Logger& Logger() {
    // Only the first use of a category pays for the factory's lock and lookup; later level changes
    // alter this same object.
    static Packages::Logger& logger = LoggerFactory::CreateLogger(Name.text);
    return logger;
  }
  static bool IsEnabled(LogLevel level) { return level >= Logger().MinLogLevel(); }

  static void Verbose(std::string_view message, const auto&... arguments) {
    Write(LogLevel::Verbose, message, arguments...);
  }
  static void Debug(std::string_view message, const auto&... arguments) {
    Write(LogLevel::Debug, message, arguments...);
  }
  static void Info(std::string_view message, const auto&... arguments) {
    Write(LogLevel::Info, message, arguments...);
  }
  static void Warn(std::string_view message, const auto&... arguments) {
    Write(LogLevel::Warn, message, arguments...);
  }
  static void Error(std::string_view message, const auto&... arguments) {
    Write(LogLevel::Error, message, arguments...);
  }

  // In a catch block: Log::App::Error("the start failed", std::current_exception()).
  static void Error(std::string_view message, const std::exception_ptr& exception) {
    // Overload resolution prefers this non-template to the variadic one when the sole argument is
    // an exception_ptr.
    if (IsEnabled(LogLevel::Error)) Logger().Log(LogLevel::Error, message, {}, exception);
  }
  static void Fatal(const std::exception_ptr& exception) {
    if (IsEnabled(LogLevel::Fatal)) Logger().Log(LogLevel::Fatal, "", {}, exception);
  }

 private:
  static void Write(LogLevel level, std::string_view message, const auto&... arguments) {
    if (!IsEnabled(level)) return;
    if constexpr (sizeof...(arguments) == 0)
      Logger().Log(level, message);
    else
      Logger().Log(level, message, std::initializer_list<Engine::TextArgument>{arguments...});
  }
};

}  // namespace Packages
