/*
 * Tests the program and the `play` script from outside, by what they print, the codes they end
 * with and the files they leave. The first tests start the built game through GameProcess. The
 * later ones copy the real `play` into a pretended project, where small shell scripts take the
 * place of the game, the terminal and the build tools, and compare what those wrote down. Relative
 * paths such as `play` need the tests to run from the project's folder.
 */
#include <gmock/gmock.h>

#include <algorithm>
#include <cstdlib>

#include "Tests/Program/GameProcess.hpp"

namespace {

TEST(ProgramTest, RunsWithOneSeedAreAlike) {
  GameProcess game;
  const char* options = "--headless --fast --seed 3 --tap 890,1590 --at 5 --screenshot a.png --at 60";
  GameProcess::Outcome first = game.Start(options);
  std::string picture = game.Read("a.png");
  EXPECT_EQ(first.code, 0) << first.text;
  ASSERT_NE(first.text.find("State "), std::string::npos);
  // The tap hits a raider, and the train wins its first battle.
  EXPECT_NE(first.text.find("LevelStageCompleted"), std::string::npos);
  // The size stands in the header.
  ASSERT_GT(picture.size(), 24u);
  // Bytes 16 to 23 of a PNG hold its width and height, high byte first: 0x0438 is 1080 and 0x0960
  // is 2400. The length 8 is given because the text holds zero bytes, at which it would otherwise
  // end.
  EXPECT_EQ(picture.substr(16, 8), std::string("\0\0\x04\x38\0\0\x09\x60", 8));

  // Without the data of the first run the second has the same beginning. The picture was read
  // before, as this run writes a.png anew.
  std::filesystem::remove_all(game.folder / "data");
  GameProcess::Outcome second = game.Start(options);
  auto state = [](const GameProcess::Outcome& run) { return run.text.substr(run.text.find("State ")); };
  EXPECT_EQ(state(second), state(first));
  EXPECT_TRUE(game.Read("a.png") == picture);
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

// `play` in a project whose game only notes that it was started, and logs a line.
struct PretendedProject : GameProcess {
  // The base makes its folder first, so project can be derived from it. The scripts write to
  // descriptor 3, which Play directs into the file `started`, apart from the ordinary output.
  explicit PretendedProject(const std::string& name = "my games") : project(folder / name) {
    Write("build/release/armoured-train", "#!/bin/sh\necho game $* >&3\necho logged\n");
    Write("bin/x-terminal-emulator", "#!/bin/sh\necho terminal $* >&3\n");
    // Must follow the first Write, which creates the project's folder.
    std::filesystem::copy_file("play", project / "play");
  }
  void Write(const std::filesystem::path& file, const std::string& text) const {
    std::filesystem::create_directories((project / file).parent_path());
    std::ofstream(project / file) << text;
    std::filesystem::permissions(project / file, std::filesystem::perms(0755));
  }
  // What was started, then what it wrote.
  std::string Play(const std::string& options, const std::string& as = "") const {
    // What stands in `as` is the command that runs ./play. The project's bin comes first in PATH,
    // so its scripts hide the system's programs of the same name.
    std::system(("cd '" + project.string() + "' && DISPLAY=:0 PATH=\"$PWD/bin:$PATH\" " + as + " ./play " +
                 options + " 3>started >output 2>&1 </dev/null")
                    .c_str());
    return Read(project / "started") + Read(project / "output");
  }

  const std::filesystem::path project;
};

TEST(ProgramTest, AClickInTheMenuOpensATerminalOnlyWhenThereIsWorkToSee) {
  PretendedProject game;
  const std::string terminal =
      "terminal -e " + (game.project / "play").string() + " --from-menu in-terminal\n";
  // `missing` and `build` become bodies of functions in prepare.sh. From the menu, a missing
  // package or a build of ten seconds opens the terminal, which here doesn't run its arguments, so
  // no line of the game follows. Without --from-menu the game starts where it is and its log is
  // shown as well.
  const struct {
    std::string options, missing, build, output;
  } cases[] = {
      {"--from-menu", ":", ":", "game\n"},
      {"--from-menu", "echo cmake", ":", terminal},
      {"--from-menu", ":", "sleep 10", terminal},
      {"--seed 3", "echo cmake", ":", "game --seed 3\nlogged\n"},
  };
  for (auto& [options, missing, build, output] : cases) {
    game.Write("cmake/prepare.sh", "is_game_of_another() { false; }\nmissing_packages() { " + missing +
                                       "; }\ninstall_missing() { :; }\nbuild() { " + build + "; }\n");
    EXPECT_EQ(game.Play(options), output) << options << missing << build;
  }
}

TEST(ProgramTest, WhereItCantBeBuiltNothingIsInstalled) {
  PretendedProject game("my;games");
  game.Write("bin/apt-get", "#!/bin/sh\necho apt-get >&3\n");
  game.Write("cmake/packages.txt", "no-such-package\n");
  std::filesystem::copy_file("cmake/prepare.sh", game.project / "cmake/prepare.sh");
  // What was started stands first in the text, so a beginning with the path also proves that
  // apt-get wasn't called.
  EXPECT_THAT(game.Play(""), testing::StartsWith(std::filesystem::canonical(game.project).string() +
                                                 "\nArmoured Train can't be built there."));
}

TEST(ProgramTest, TwoStartsAtOnceBuildOneAfterTheOther) {
  PretendedProject game;
  std::filesystem::create_directories(game.project / "cmake");
  std::filesystem::copy_file("cmake/prepare.sh", game.project / "cmake/prepare.sh");
  game.Write("cmake/packages.txt", "");
  game.Write("bin/cmake",
             "#!/bin/sh\ncd build/release\ntouch build.ninja\n"
             "echo CMAKE_HOME_DIRECTORY:INTERNAL=${PWD%/build/release} >CMakeCache.txt\n");
  // mkdir fails if the folder exists, so a second build at the same time would end with an error.
  // The loop holds the first build for up to 100 times 0.1 seconds, until the other start has
  // written that it waits.
  game.Write("bin/ninja",
             "#!/bin/sh\nmkdir build/busy || exit 1\n"
             "for i in `seq 100`; do grep -q Waiting output && break; sleep 0.1; done\n"
             "echo 'echo game >&3' >build/release/armoured-train\n"
             "chmod +x build/release/armoured-train\nrmdir build/busy\n");
  // The ./play that Play appends becomes $0 of this sh and starts nothing more, so two lines of
  // the game are expected.
  const std::string output = game.Play("", "sh -c './play & ./play; wait'");
  EXPECT_THAT(output, testing::StartsWith("game\ngame\n"));
  EXPECT_THAT(output, testing::HasSubstr("Waiting for another start"));
}

TEST(ProgramTest, AnotherUserPlaysWhatWasBuiltInThisPlace) {
  namespace fs = std::filesystem;
  PretendedProject game;
  const fs::path built = game.project / "build/release";
  fs::create_directories(game.project / "cmake");
  fs::copy_file("cmake/prepare.sh", game.project / "cmake/prepare.sh");
  game.Write("cmake/packages.txt", "no-such-package\n");
  game.Write("started", ""), game.Write("output", "");  // in the folder itself he may write nothing
  // Root could write all the same.
  const std::string another = getuid() ? "" : "setpriv --reuid=65534 --regid=65534 --clear-groups";
  auto playFromHome = [&](const std::string& home, const std::string& options) {
    // The build's cache names the folder it was made for. If that is this one, the game is played
    // as it is, though a package is missing; if not, the folder would have to be written to.
    game.Write("build/release/CMakeCache.txt", "CMAKE_HOME_DIRECTORY:INTERNAL=" + home + "\n");
    for (const fs::path& place : {built, game.project}) fs::permissions(place, fs::perms(0555));
    std::string output = game.Play(options, another);
    // Given back before the next call writes the cache again and before the folder is removed.
    for (const fs::path& place : {built, game.project}) fs::permissions(place, fs::perms(0755));
    return output;
  };
  const std::string here = fs::canonical(game.project).string();
  EXPECT_EQ(playFromHome(here, "--seed 3"), "game --seed 3\nlogged\n");
  EXPECT_EQ(playFromHome(here, "--from-menu"), "game\n");
  EXPECT_EQ(playFromHome("/elsewhere", "--seed 3"),
            here + "/build/release can't be written. Does it belong to another user?\n");
}

}  // namespace
