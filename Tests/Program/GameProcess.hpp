/*
 * Runs the built program through the shell in a fresh folder under the system's temporary one and
 * hands back its exit code and its text. The folder lives as long as the object, so files that one
 * Start leaves, such as saved data or a screenshot, are there for Read and for the next Start.
 */
#pragma once
#include <gtest/gtest.h>
#include <sys/wait.h>

#include <atomic>
#include <cstdio>
#include <filesystem>
#include <fstream>
#include <regex>
#include <sstream>
#include <string>

// Starts the game itself, as a person would, in a folder of its own.
class GameProcess {
 public:
  struct Outcome {
    int code;
    std::string text;  // of both outputs
  };

  GameProcess() { std::filesystem::create_directories(folder); }
  ~GameProcess() { std::filesystem::remove_all(folder); }
  GameProcess(const GameProcess&) = delete;

  // Options and environment reach the shell unquoted, so it splits them into words. After 60
  // seconds the program is ended and the code is timeout's own, 124.
  Outcome Start(const std::string& options, const std::string& environment = "") const {
    const std::string quoted = std::regex_replace(program.string(), std::regex("'"), R"('\'')");
    std::string command = "cd '" + folder.string() + "' && env " + environment + " timeout 60 '" + quoted +
                          "' --data-dir data " + options + " 2>&1 </dev/null";
    std::FILE* output = popen(command.c_str(), "r");
    std::string text;
    char part[4096];
    // Read to the end before pclose: that waits for the program, which would block on a full pipe.
    for (size_t count; (count = std::fread(part, 1, sizeof part, output)) > 0;) text.append(part, count);
    return {WEXITSTATUS(pclose(output)), text};
  }
  std::string Read(const std::filesystem::path& file) const {
    std::stringstream content;
    content << std::ifstream(folder / file, std::ios::binary).rdbuf();
    return content.str();
  }

  std::filesystem::path program = ARMOURED_TRAIN;
  const std::filesystem::path folder =
      std::filesystem::temp_directory_path() /
      ("armoured-train-test-" + std::to_string(getpid()) + "-" + std::to_string(_count++));

 private:
  static inline std::atomic<int> _count = 0;
};
