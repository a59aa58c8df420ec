#pragma once
#include <string_view>
#include <vector>

#include "packages/logging/Logger.hpp"

namespace Packages {

// The least level that a category writes.
struct LoggingData {
  std::string CategoryName;
  enum LogLevel LogLevel = LogLevel::Verbose;
};

// The settings in "Logging/LoggingConfig". The first entry of a name counts; a category without one writes
// everything.
struct LoggingConfig {
  std::vector<LoggingData> Data;

  static LoggingConfig& Instance();
};

// One logger a category name, for the whole process.
class LoggerFactory {
 public:
  static Logger& CreateLogger(std::string_view categoryName);
  // After LoggingConfig has changed.
  static void UpdateMinLogLevels();
};

}  // namespace Packages
