// Starts the game itself, as a person would.
#include <gtest/gtest.h>
#include <sys/wait.h>

#include <algorithm>
#include <cstdio>
#include <cstdlib>
#include <filesystem>
#include <fstream>
#include <sstream>
#include <string>

namespace {

namespace fs = std::filesystem;

struct Outcome {
  int code;
  std::string text;  // of both outputs
};

class ProgramTest : public testing::Test {
 protected:
  ProgramTest() { fs::create_directories(folder); }
  ~ProgramTest() override { fs::remove_all(folder); }

  Outcome Start(const std::string& options, const std::string& environment = "") {
    std::string command = "cd '" + folder.string() + "' && env " + environment +
                          " timeout 60 " ARMOURED_TRAIN " --data-dir data " + options + " 2>&1 </dev/null";
    std::FILE* output = popen(command.c_str(), "r");
    std::string text;
    char part[4096];
    for (size_t count; (count = std::fread(part, 1, sizeof part, output)) > 0;) text.append(part, count);
    return {WEXITSTATUS(pclose(output)), text};
  }
  std::string Read(const char* file) {
    std::stringstream content;
    content << std::ifstream(folder / file, std::ios::binary).rdbuf();
    return content.str();
  }

  fs::path folder = fs::temp_directory_path() / ("armoured-train-test-" + std::to_string(getpid()));
};

TEST_F(ProgramTest, RunsWithOneSeedAreAlike) {
  const char* options = "--headless --fast --seed 3 --tap 540,2040 --at 5 --screenshot a.png --at 60";
  Outcome first = Start(options);
  std::string picture = Read("a.png");
  EXPECT_EQ(first.code, 0) << first.text;
  ASSERT_NE(first.text.find("State "), std::string::npos);
  // The size stands in the header.
  ASSERT_GT(picture.size(), 24u);
  EXPECT_EQ(picture.substr(16, 8), std::string("\0\0\x04\x38\0\0\x09\x60", 8));

  fs::remove_all(folder / "data");
  Outcome second = Start(options);
  auto state = [](const Outcome& run) { return run.text.substr(run.text.find("State ")); };
  EXPECT_EQ(state(second), state(first));
  EXPECT_EQ(Read("a.png"), picture);
}

TEST_F(ProgramTest, SaysWhatIsWrong) {
  Outcome noDisplay = Start("", "-u DISPLAY -u WAYLAND_DISPLAY -u SDL_VIDEODRIVER");
  EXPECT_EQ(noDisplay.code, 1);
  EXPECT_EQ(noDisplay.text, "There is no display to open a window on. Use --headless to run without one.\n");
  EXPECT_EQ(Start("--wrong").code, 2);
  EXPECT_EQ(Start("--headless --fast --screenshot nowhere/a.png --at 0").code, 1);
}

// As `play --install-icon` and `--remove-icon` do it, from the project's folder.
TEST_F(ProgramTest, TheApplicationMenuHasAnEntryUntilItIsRemoved) {
  auto run = [&](const std::string& step) {
    std::string command = "XDG_DATA_HOME='" + (folder / "my data").string() +
                          "' bash -c 'source cmake/menu-entry.sh && " + step + "' >/dev/null";
    return std::system(command.c_str());
  };
  auto countFiles = [&](const char* ending) {
    auto all = fs::recursive_directory_iterator(folder);
    return std::count_if(begin(all), end(all), [&](auto& file) { return file.path().extension() == ending; });
  };
  ASSERT_EQ(run("install_icon"), 0);
  std::string entry = Read("my data/applications/armoured-train.desktop");
  EXPECT_NE(entry.find("Exec=\"" + (fs::current_path() / "play").string() + "\"\n"), entry.npos) << entry;
  EXPECT_EQ(countFiles(".svg"), 1);
  ASSERT_EQ(run("remove_icon"), 0);
  EXPECT_EQ(countFiles(".svg") + countFiles(".desktop"), 0);
}

}  // namespace
