/*
 * Saves preferences to a temporary folder and checks that values survive crashes, full disks,
 * damaged files and a second program. The writing happens on a thread of its own and passes
 * through replaceable file steps, which the tests use to stop, fail or observe each step. To see
 * what a crash would leave, a test copies the folder and opens the copy with a fresh object. The
 * original can't serve for that while it is open, since the first to open a folder keeps it.
 */
#include "Engine/Storage/Preferences.hpp"

#include <fcntl.h>
#include <gtest/gtest.h>
#include <sys/stat.h>
#include <unistd.h>

#include <fstream>

#include "Engine/Core/Console.hpp"
#include "Tests/Engine/TemporaryFolder.hpp"

namespace Engine {
namespace {

namespace fs = std::filesystem;
using Trouble = Preferences::Trouble;

// Counts the steps of all writes, and makes one of them or all of them fail.
class TestSteps : public FileSteps {
 public:
  // Atomic, as the steps run on the writer's thread while the test reads and sets these.
  std::atomic<int> count = 0;
  // The number of the step that fails, counted from 1; 0 matches none.
  std::atomic<int> failAt = 0;
  std::atomic<bool> diskIsFull = false;
  // Runs on whichever thread does the step, so it must not touch what the test is using at that
  // time.
  std::function<void()> beforeEach;
  bool flushed = true;  // what was written last

  // Stops to count halfway through, so that a crash or failure here leaves a file cut in two.
  void Write(int file, std::string_view content) override {
    flushed = false;
    FileSteps::Write(file, content.substr(0, content.size() / 2));
    Count();
    FileSteps::Write(file, content.substr(content.size() / 2));
  }
  void Flush(int file) override {
    // Counted before the real flush: if this step fails, the content still passes for unflushed.
    Count();
    FileSteps::Flush(file);
    flushed = true;
  }
  void Rename(const fs::path& from, const fs::path& to) override {
    Count();
    FileSteps::Rename(from, to);
  }
  void FlushFolder(const fs::path& folder) override {
    Count();
    FileSteps::FlushFolder(folder);
  }

 private:
  void Count() {
    if (beforeEach) beforeEach();
    // The count goes up even when the disk is full, because it is evaluated first.
    if (++count == failAt || diskIsFull) throw std::system_error(ENOSPC, std::generic_category(), "test");
  }
};

// For what happens on the writer's thread.
bool Becomes(const std::function<bool()>& condition) {
  // Looks once a millisecond and gives up after 5000 tries, so a broken writer fails the test
  // instead of hanging it.
  for (int i = 0; i < 5000 && !condition(); ++i) std::this_thread::sleep_for(std::chrono::milliseconds(1));
  return condition();
}

class PreferencesTest : public testing::Test {
 protected:
  void Put(const char* name, std::string_view content) {
    fs::create_directories(folder);
    std::ofstream(folder / name) << content;
  }

  ConsoleRecorder console;
  TemporaryFolder root;
  const fs::path folder = root / "data";
  TestSteps steps;
};

// Values are written by one object and read by the next, so they must have gone through the file.
// The inner block closes the first one before the second opens the same folder.
TEST_F(PreferencesTest, KeepsValuesOfEachKind) {
  {
    Preferences preferences(folder);
    EXPECT_FALSE(preferences.Has("Sound"));
    EXPECT_EQ(preferences.GetInt("Sound", 1), 1);
    // Far above 2^53, where a double can no longer hold each whole number; the final 1 would be
    // lost on the way through one.
    preferences.SetInt("Ticks", 638'000'000'000'000'001);
    preferences.SetNumber("Whole", 2.0);
    preferences.SetNumber("Shake", 0.1);
    // Quotes, a backslash and a letter outside ASCII, all of which must come back from the file
    // unchanged.
    preferences.SetText("Battle", "{\"name\":\"Zoë\\n\"}");
    preferences.SetText("Gone", "x");
    preferences.Delete("Gone");
    EXPECT_EQ(preferences.GetText("Battle"), "{\"name\":\"Zoë\\n\"}");
  }
  Preferences preferences(folder);
  EXPECT_EQ(preferences.GetInt("Ticks"), 638'000'000'000'000'001);
  EXPECT_EQ(preferences.GetNumber("Whole"), 2.0);
  EXPECT_EQ(preferences.GetInt("Whole", 7), 7);  // a number isn't a whole number
  EXPECT_EQ(preferences.GetNumber("Shake"), 0.1);
  EXPECT_EQ(preferences.GetText("Battle"), "{\"name\":\"Zoë\\n\"}");
  EXPECT_FALSE(preferences.Has("Gone"));
  EXPECT_EQ(preferences.TroubleAtStart(), Trouble::None);
  EXPECT_TRUE(console.Lines().empty());
}

TEST_F(PreferencesTest, ACrashAtAnyStepCostsAtMostTheLastChange) {
  // Each step is seen twice: as a killed program leaves the folder, and as a power cut does, after which
  // what wasn't flushed is gone.
  std::vector<std::pair<fs::path, int>> crashes;  // a copy of the folder, and the last value that was safe
  int safe = 0;
  steps.beforeEach = [&] {
    for (bool powerCut : {false, true}) {
      fs::path copy = root / std::to_string(crashes.size());
      fs::copy(folder, copy);
      fs::path fresh = copy / "preferences.json.new";
      // Emptying the new file stands for content that never reached the disk. The old generations
      // are left as they are.
      if (powerCut && !steps.flushed && fs::exists(fresh)) fs::resize_file(fresh, 0);
      crashes.emplace_back(copy, safe);
    }
  };
  {
    Preferences preferences(folder, steps);
    // Both values change in one save, so a copy in which they don't match would hold half of it.
    for (int value = 1; value <= 3; ++value) {
      preferences.SetInt("Coins", value);
      preferences.SetInt("Gems", -value);
      ASSERT_TRUE(preferences.Flush());
      // Raised only after Flush has returned: from then on no crash may bring back an older value.
      safe = value;
    }
  }
  // The first save finds no earlier generation and takes four steps, the later two take five each.
  // Each step leaves two copies, which makes 28.
  ASSERT_EQ(crashes.size(), 2 * (4 + 5 + 5));
  for (auto& [copy, last] : crashes) {
    Preferences after(copy);
    // May be newer than the last safe value, if the crash came after the new file was already in
    // place.
    EXPECT_GE(after.GetInt("Coins"), last) << copy;
    EXPECT_EQ(after.GetInt("Gems"), -after.GetInt("Coins")) << copy;
    EXPECT_EQ(after.TroubleAtStart(), Trouble::None) << copy;
  }
}

TEST_F(PreferencesTest, AnyFailingStepLeavesAValidGenerationAndIsTriedAgain) {
  for (int failing = 1; failing <= 5; ++failing) {
    SCOPED_TRACE(failing);
    fs::remove_all(folder);
    // Hides the fixture's own, so that each round counts from 0.
    TestSteps steps;
    Preferences preferences(folder, steps);
    preferences.SetInt("Coins", 1);
    ASSERT_TRUE(preferences.Flush());
    console.Clear();
    // Picks a step of the second save: after the four of the first, failing = 3 hits step 7. Later
    // steps have other numbers, so the next attempt succeeds.
    steps.failAt = steps.count + failing;
    preferences.SetInt("Coins", 2);
    preferences.SaveChanges();
    EXPECT_TRUE(Becomes([&] { return !preferences.CanSave(); }));
    // The failure concerns only the file; the value in memory stays the new one.
    EXPECT_EQ(preferences.GetInt("Coins"), 2);
    fs::copy(folder, root / "crashed");
    EXPECT_GE(Preferences(root / "crashed").GetInt("Coins"), 1) << failing;
    fs::remove_all(root / "crashed");
    EXPECT_TRUE(preferences.Flush());
    EXPECT_TRUE(preferences.CanSave());
    EXPECT_EQ(console.Count(ConsoleKind::Error), 1) << failing;
  }
}

TEST_F(PreferencesTest, FullDiskIsLoggedOnceAndTriedAgainByItself) {
  steps.diskIsFull = true;
  // The last argument shortens the wait between attempts, so the test needn't sit it out.
  Preferences preferences(folder, steps, std::chrono::milliseconds(1));
  for (int value = 1; value <= 5; ++value) {
    preferences.SetInt("Coins", value);
    EXPECT_FALSE(preferences.Flush());
  }
  // Five failed saves, one message: it isn't repeated while the trouble lasts.
  EXPECT_EQ(console.Count(ConsoleKind::Error), 1);
  steps.diskIsFull = false;
  // Nothing asks for a save any more, so the writer has to come back to it on its own.
  EXPECT_TRUE(Becomes([&] { return preferences.CanSave(); }));
  fs::copy(folder, root / "copy");
  EXPECT_EQ(Preferences(root / "copy").GetInt("Coins"), 5);
}

TEST_F(PreferencesTest, SavingNeverWaitsAndTheNewestWins) {
  std::mutex disk;
  // Held through the whole loop, so the writer gets stuck at its first step while values keep
  // coming in.
  std::unique_lock busy(disk);
  steps.beforeEach = [&] { std::lock_guard wait(disk); };
  {
    Preferences preferences(folder, steps);
    for (int value = 1; value <= 100; ++value) {
      preferences.SetInt("Coins", value);
      preferences.SaveChanges();  // would never return if it waited for the disk
    }
    // Must come before the block ends, because closing the preferences waits for the writer, which
    // waits for this.
    busy.unlock();
  }
  EXPECT_EQ(Preferences(folder).GetInt("Coins"), 100);
  // At most the save that was already under way and one more with the newest value, five steps
  // each.
  EXPECT_LE(steps.count, 2 * 5);  // what was overtaken isn't written
}

TEST_F(PreferencesTest, UnreadableFilesAreKeptAndTold) {
  // The list is of a kind that no getter asks for; it must not make the whole file count as
  // unreadable.
  const char* good = R"({"Coins": 5, "List": []})";
  // A null pointer means that the file doesn't exist, which is no trouble by itself if the older
  // one is missing too.
  const struct {
    const char *newest, *previous;
    Trouble trouble;
    int coins;
  } cases[] = {
      {good, "{\"Coins\": 1}", Trouble::None, 5}, {"{\"Coins\": 7", good, Trouble::OlderTaken, 5},
      {"", good, Trouble::OlderTaken, 5},         {"[1]", good, Trouble::OlderTaken, 5},
      {nullptr, good, Trouble::OlderTaken, 5},    {"\0\0\0", "{", Trouble::AllUnreadable, 0},
      {nullptr, nullptr, Trouble::None, 0},
  };
  for (auto& [newest, previous, trouble, coins] : cases) {
    SCOPED_TRACE(newest ? newest : "none");
    fs::remove_all(folder);
    if (newest) Put("preferences.json", newest);
    if (previous) Put("preferences.json.previous", previous);
    {
      Preferences preferences(folder);
      EXPECT_EQ(preferences.TroubleAtStart(), trouble);
      EXPECT_EQ(preferences.GetInt("Coins"), coins);
    }
    // The damaged file is put aside under this name; a missing one leaves nothing to keep.
    EXPECT_EQ(fs::exists(folder / "preferences.json.unreadable"), newest && trouble != Trouble::None);
    // The trouble is told once: by the second start the folder is in order and gives the same
    // coins.
    Preferences again(folder);
    EXPECT_EQ(again.TroubleAtStart(), Trouble::None);
    EXPECT_EQ(again.GetInt("Coins"), coins);
  }
}

TEST_F(PreferencesTest, LinksToSavesKeptElsewhereStay) {
  fs::create_directories(folder);
  // The target and its folder don't exist yet. The path is relative to the link, so it leads to
  // "elsewhere" beside "data".
  fs::create_symlink("../elsewhere/train.json", folder / "preferences.json");
  for (int coins = 1; coins <= 2; ++coins) {
    Preferences preferences(folder);
    // The first round finds nothing and reads 0, the second reads the 1 that was saved through the
    // link when the first one closed.
    EXPECT_EQ(preferences.GetInt("Coins"), coins - 1);
    preferences.SetInt("Coins", coins);
  }
  EXPECT_TRUE(fs::is_symlink(folder / "preferences.json"));
  fs::remove(root / "elsewhere/train.json");  // the generation before it is found there, too
  // With the newest generation of 2 coins removed, the one before it still holds 1.
  EXPECT_EQ(Preferences(folder).GetInt("Coins"), 1);
}

TEST_F(PreferencesTest, APipeIsWrittenToAndStays) {
  const fs::path pipe = root / "pipe";
  ASSERT_EQ(::mkfifo(pipe.c_str(), 0600), 0);
  // The reader is opened first and without blocking, since opening a pipe for writing waits until
  // someone reads.
  const int reader = ::open(pipe.c_str(), O_RDONLY | O_NONBLOCK);
  WriteFileSafely(pipe, "report");
  char content[8] = {};
  // Six bytes arrive through the pipe itself; had a new file taken its place, the reader would get
  // nothing. The buffer was zeroed, so the text is terminated.
  EXPECT_EQ(::read(reader, content, sizeof content), 6);
  EXPECT_STREQ(content, "report");
  ::close(reader);
}

TEST_F(PreferencesTest, ASecondProgramReadsButNeverWrites) {
  // Held by pointer so that it can be closed halfway, before the third one opens the folder.
  auto first = std::make_unique<Preferences>(folder);
  first->SetInt("Coins", 1);
  first->Flush();
  {
    // An object in the same process counts as a second program here.
    Preferences second(folder);
    EXPECT_EQ(second.TroubleAtStart(), Trouble::InUseElsewhere);
    EXPECT_EQ(second.GetInt("Coins"), 1);
    EXPECT_TRUE(console.Has("Another running game"));
    second.SetInt("Coins", 100);
    // Changes work in memory as usual, so the game can go on; only the saving is refused.
    EXPECT_EQ(second.GetInt("Coins"), 100);
    EXPECT_FALSE(second.Flush());
  }
  first.reset();
  Preferences third(folder);
  EXPECT_EQ(third.TroubleAtStart(), Trouble::None);
  // The second one's 100 was never written, not even when it closed.
  EXPECT_EQ(third.GetInt("Coins"), 1);
}

}  // namespace
}  // namespace Engine
