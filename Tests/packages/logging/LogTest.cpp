/*
 * Checks the text, the kind and the filtering of log lines through a recorder that collects what
 * reaches the console. Settings and category loggers are shared by the whole process, so the
 * fixture puts them back after each test.
 */
#include "packages/logging/Log.hpp"

#include <gtest/gtest.h>

#include "Engine/Core/Console.hpp"

namespace Packages {
namespace {

using Engine::ConsoleKind;
using Engine::ConsoleRecorder;

struct LogTest : testing::Test {
  ~LogTest() override {
    LoggingConfig::Instance().Data.clear();
    Log::Pool::Logger().SetMinLogLevel(LogLevel::Verbose);
  }
  ConsoleRecorder console;
};

TEST_F(LogTest, EachLevelHasItsFormAndKind) {
  std::exception_ptr failure = std::make_exception_ptr(std::runtime_error("{0} broke"));
  // Without arguments the text isn't treated as a format, so a lone brace is kept; the same goes
  // for the {0} in the failure's text.
  Log::Pool::Verbose("a { stays");
  Log::Pool::Debug("{0} and {1}", 1.5f, LogLevel::Fatal);
  Log::Rewards::Warn("no row for priority {0}, falling back", 2);
  Log::Pool::Error("can't load", failure);
  Log::Pool::Fatal(failure);
  std::pair<ConsoleKind, std::string> lines[] = {
      {ConsoleKind::Message, "[Verbose] [Pool] a { stays"},
      {ConsoleKind::Message, "[Debug] [Pool] 1.5 and Fatal"},
      {ConsoleKind::Warning, "[Warn] [Rewards] no row for priority 2, falling back"},
      {ConsoleKind::Error, "[Error] [Pool] can't load {0} broke"},
      {ConsoleKind::Error, "[Fatal] [Pool]  {0} broke"},
  };
  ASSERT_EQ(console.Lines().size(), std::size(lines));
  for (size_t i = 0; i < std::size(lines); ++i) {
    EXPECT_EQ(console.Lines()[i].kind, lines[i].first);
    EXPECT_EQ(console.Lines()[i].text, lines[i].second);
  }
}

TEST_F(LogTest, TheFirstSettingOfACategoryDecidesWhatItWrites) {
  // Case counts, so pool doesn't touch Pool; of the two entries for Pool the first, Warn, holds.
  LoggingConfig::Instance().Data = {
      {"pool", LogLevel::None}, {"Pool", LogLevel::Warn}, {"Pool", LogLevel::None}};
  // Makes sure the logger exists, so the update has to reach loggers already in use.
  Log::Pool::Info("created before the settings change");
  LoggerFactory::UpdateMinLogLevels();
  console.Clear();
  Log::Pool::Info("no");
  Log::Pool::Warn("yes");
  EXPECT_EQ(console.Lines().size(), 1u);
  LoggingConfig::Instance().Data = {{"Pool", LogLevel::None}};
  LoggerFactory::UpdateMinLogLevels();
  Log::Pool::Fatal(nullptr);
  EXPECT_EQ(console.Lines().size(), 1u);
}

TEST_F(LogTest, ALoggerCanWriteTheTime) {
  Logger("Clock", true).Log(LogLevel::Info, "tick");
  std::string line = console.Lines().at(0).text;
  // A bracket and 12 characters such as 12:34:56.789 come before the 21 of the ending: 34 in all.
  EXPECT_TRUE(line.size() == 34 && line[3] == ':' && line[9] == '.' &&
              line.ends_with("] [Info] [Clock] tick"))
      << line;
  EXPECT_THROW(Logger("Clock").Log(LogLevel(7), ""), std::invalid_argument);
}

}  // namespace
}  // namespace Packages
