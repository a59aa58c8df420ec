#include <algorithm>
#include <cstdlib>

#include "Tests/Program/GameProcess.hpp"

namespace {

TEST(ProgramTest, RunsWithOneSeedAreAlike) {
  GameProcess game;
  const char* options = "--headless --fast --seed 3 --tap 540,2040 --at 5 --screenshot a.png --at 60";
  GameProcess::Outcome first = game.Start(options);
  std::string picture = game.Read("a.png");
  EXPECT_EQ(first.code, 0) << first.text;
  ASSERT_NE(first.text.find("State "), std::string::npos);
  // The size stands in the header.
  ASSERT_GT(picture.size(), 24u);
  EXPECT_EQ(picture.substr(16, 8), std::string("\0\0\x04\x38\0\0\x09\x60", 8));

  std::filesystem::remove_all(game.folder / "data");
  GameProcess::Outcome second = game.Start(options);
  auto state = [](const GameProcess::Outcome& run) { return run.text.substr(run.text.find("State ")); };
  EXPECT_EQ(state(second), state(first));
  EXPECT_EQ(game.Read("a.png"), picture);
}

TEST(ProgramTest, SaysWhatIsWrong) {
  GameProcess game;
  GameProcess::Outcome noDisplay = game.Start("", "-u DISPLAY -u WAYLAND_DISPLAY -u SDL_VIDEODRIVER");
  EXPECT_EQ(noDisplay.code, 1);
  EXPECT_EQ(noDisplay.text, "There is no display to open a window on. Use --headless to run without one.\n");
  EXPECT_EQ(game.Start("--wrong").code, 2);
  EXPECT_EQ(game.Start("--headless --fast --screenshot nowhere/a.png --at 0").code, 1);
}

// As `play --install-icon` and `--remove-icon` do it, from the project's folder.
TEST(ProgramTest, TheApplicationMenuHasAnEntryUntilItIsRemoved) {
  namespace fs = std::filesystem;
  GameProcess game;
  auto run = [&](const std::string& step) {
    std::string command = "XDG_DATA_HOME='" + (game.folder / "my data").string() +
                          "' bash -c 'source cmake/menu-entry.sh && " + step + "' >/dev/null";
    return std::system(command.c_str());
  };
  auto countFiles = [&](const char* ending) {
    auto all = fs::recursive_directory_iterator(game.folder);
    return std::count_if(begin(all), end(all), [&](auto& file) { return file.path().extension() == ending; });
  };
  ASSERT_EQ(run("install_icon"), 0);
  std::string entry = game.Read("my data/applications/armoured-train.desktop");
  EXPECT_NE(entry.find("Exec=\"" + (fs::current_path() / "play").string() + "\" --from-menu\n"), entry.npos)
      << entry;
  EXPECT_EQ(countFiles(".svg"), 1);
  ASSERT_EQ(run("remove_icon"), 0);
  EXPECT_EQ(countFiles(".svg") + countFiles(".desktop"), 0);
}

// `play` in a project that only pretends to build.
TEST(ProgramTest, AClickInTheMenuOpensATerminalOnlyWhenThereIsWorkToSee) {
  namespace fs = std::filesystem;
  GameProcess game;
  const fs::path project = game.folder / "my games";
  auto write = [&](const fs::path& file, const std::string& text) {
    fs::create_directories((project / file).parent_path());
    std::ofstream(project / file) << text;
    fs::permissions(project / file, fs::perms::owner_all);
  };
  fs::create_directories(project);
  fs::copy_file("play", project / "play");
  write("build/release/armoured-train", "#!/bin/sh\necho game $*");
  write("bin/x-terminal-emulator", "#!/bin/sh\necho terminal $*");
  const std::string terminal = "terminal -e " + (project / "play").string() + " --from-menu in-terminal\n";
  const struct {
    std::string options, missing, build, output;
  } cases[] = {
      {"--from-menu", ":", ":", "game\n"},
      {"--from-menu", "echo cmake", ":", terminal},
      {"--from-menu", ":", "sleep 10", terminal},
      {"--seed 3", "echo cmake", ":", "game --seed 3\n"},
  };
  for (auto& [options, missing, build, output] : cases) {
    write("cmake/prepare.sh",
          "missing_packages() { " + missing + "; }\ninstall_missing() { :; }\nbuild() { " + build + "; }\n");
    std::system(("cd '" + project.string() + "' && DISPLAY=:0 PATH=\"$PWD/bin:$PATH\" ./play " + options +
                 " >output </dev/null")
                    .c_str());
    EXPECT_EQ(game.Read(project / "output"), output) << options << missing << build;
  }
}

}  // namespace
