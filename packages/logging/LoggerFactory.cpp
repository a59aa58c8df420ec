/*
 * Keeps one Logger for each category name and sets its least level from the loaded settings. One
 * mutex covers finding, creating and updating, so two threads asking for a new name get the same
 * object.
 */
#include "packages/logging/LoggerFactory.hpp"

#include <map>
#include <memory>
#include <mutex>

#include "Engine/Data/Settings.hpp"

namespace Packages {

BOOST_DESCRIBE_STRUCT(LoggingData, (), (CategoryName, LogLevel))
BOOST_DESCRIBE_STRUCT(LoggingConfig, (), (Data))

namespace {

struct Loggers {
  std::mutex lock;
  // The transparent less lets find take a string_view without building a string.
  std::map<std::string, std::unique_ptr<Logger>, std::less<>> byName;
};

Loggers& TheLoggers() {
  static Loggers& loggers = *new Loggers;  // what ends last may still log
  return loggers;
}

void ApplySettings(Logger& logger) {
  for (const LoggingData& entry : LoggingConfig::Instance().Data)
    if (entry.CategoryName == logger.CategoryName()) return logger.SetMinLogLevel(entry.LogLevel);
}

}  // namespace

LoggingConfig& LoggingConfig::Instance() {
  // Loaded at the first call; later calls return the same object, so changes to it reach loggers
  // through UpdateMinLogLevels.
  static auto config = Engine::LoadSettings<LoggingConfig>("Logging/LoggingConfig");
  return config;
}

Logger& LoggerFactory::CreateLogger(std::string_view categoryName) {
  Loggers& loggers = TheLoggers();
  std::lock_guard guard(loggers.lock);
  auto found = loggers.byName.find(categoryName);
  if (found == loggers.byName.end()) {
    std::string name(categoryName);
    found = loggers.byName.emplace(name, std::make_unique<Logger>(name)).first;
  }
  ApplySettings(*found->second);
  return *found->second;
}

void LoggerFactory::UpdateMinLogLevels() {
  std::lock_guard guard(TheLoggers().lock);
  for (auto& [name, logger] : TheLoggers().byName) ApplySettings(*logger);
}

}  // namespace Packages
