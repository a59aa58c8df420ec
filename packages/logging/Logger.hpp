#pragma once
#include <atomic>
#include <exception>
#include <span>
#include <string>
#include <string_view>

#include "Engine/Data/TextFormat.hpp"

namespace Packages {

// As a minimum, None silences a category.
enum class LogLevel { Verbose, Debug, Info, Warn, Error, Fatal, None };

// Writes the lines of one category to the console. Usable from any thread.
class Logger {
 public:
  explicit Logger(std::string categoryName, bool withTimestamp = false);

  const std::string& CategoryName() const { return _categoryName; }
  // Callers of Log ask this first; Log itself writes every line.
  LogLevel MinLogLevel() const { return _minLogLevel; }
  void SetMinLogLevel(LogLevel level) { _minLogLevel = level; }

  // "[Warn] [Rewards] no row for 2": arguments fill the message's placeholders, see FillText.
  void Log(LogLevel level, std::string_view message, std::span<const Engine::TextArgument> arguments = {},
           const std::exception_ptr& exception = {}) const;

 private:
  std::string _categoryName;
  bool _withTimestamp;
  std::atomic<LogLevel> _minLogLevel = LogLevel::Verbose;
};

}  // namespace Packages
