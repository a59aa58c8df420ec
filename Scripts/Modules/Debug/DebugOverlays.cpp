/*
 * Draws three overlays on top of the game: a frame counter, a profiler and a log console. The
 * first two are driven by the app's signal for each picture and rewrite their text only now and
 * then. The console takes new lines from its listener every frame, keeps a limited number of them
 * with one row each, and can fold down to a tile that counts errors. Its root object is shared by
 * the whole file and doubles as its on and off state.
 */
#include "Scripts/Modules/Debug/DebugOverlays.hpp"

#include <fmt/chrono.h>
#include <malloc.h>
#include <unistd.h>
#include <fstream>
#include <numeric>

#include "Engine/Graphics/Batches.hpp"
#include "Engine/Scene/Template.hpp"
#include "Engine/Storage/Files.hpp"
#include "Engine/Storage/Folders.hpp"
#include "Scripts/GeneralServices/Debugging/DataUtility.hpp"
#include "packages/builds/BuildEnvironmentConfig.hpp"

namespace Game::inline DebugTools {
namespace {

constexpr double ReadingSeconds = 0.2;
constexpr size_t ProfilerRefreshFrames = 10;
constexpr int ConsoleOrder = 30'999;  // just under the menu, whose tabs it would cover
// Layout pixels.
constexpr float ConsoleHeight = 800, ConsoleBar = 108, ConsoleLineHeight = 44, ConsoleLineWidth = 960;
constexpr float FrameCounterRoom = 76;  // above the console's lines

// Empty while the console is off, which is what IsOn reads.
Ref<SceneObject> consoleRoot;

std::string GetName(std::string_view text) { return fmt::format("<color=orange>{}:</color>", text); }

Color ColorOf(ConsoleKind kind) {
  return kind == ConsoleKind::Message   ? Paint::Quiet
         : kind == ConsoleKind::Warning ? Paint::Brass
                                        : Paint::Red;
}

// Into a new file of the data folder that is named after the time.
std::filesystem::path WriteLogFile(std::string_view text) {
  auto file = Folders::Data() / fmt::format("{:%d-%m-%Y--%H-%M-%S}.txt", fmt::localtime(std::time(nullptr)));
  WriteFileSafely(file, text);
  return file;
}

}  // namespace

void FpsStats::Created() {
  UIPicture& box = AddShade(Object(), Color::Hex(0xBBBBBB)).Left(10).Top(10).Size({185, 60});
  box.TakesHits = false;
  _text = AddText(box, Style::Label.Sized(45).In(Color::Hex(0)).Left(), "FPS: 0").FillX(10, 4).FillY();
  _pictures = _app->OnPicture.Connect([this](double) { CountPicture(); });
}

void FpsStats::CountPicture() {
  ++_frames;
  const auto now = std::chrono::steady_clock::now();
  const double seconds = std::chrono::duration<double>(now - _since).count();
  // Averaging over at least 0.2 seconds keeps the number readable: 12 pictures in 0.2 seconds show
  // as 60.
  if (seconds < ReadingSeconds) return;
  // Rounded: a screen of 59.95 Hz isn't late.
  _text->SetText(fmt::format("FPS: {}", std::lround(std::exchange(_frames, 0) / seconds)));
  // Moves together with the reset of _frames above, as both must cover the same span.
  _since = now;
}

void ProfilerStats::Created() {
  UIPicture& box = AddShade(Object(), Paint::Navy.WithAlpha(0.85f)).Left(10).Top(80);
  box.TakesHits = false;
  box.Object().Add<Layout>(LayoutRule{.padding = {20, 12, 20, 12}});
  box.Rect().FitContent();
  _profilerText = AddText(box, ToolText.Sized(28).Left(), "");
  _pictures = _app->OnPicture.Connect(this, &ProfilerStats::CountPicture);
}

void ProfilerStats::CountPicture(double seconds) {
  // A ring: each picture overwrites the oldest of the last Samples times.
  _frameSeconds[_frames % Samples] = seconds;
  // Every picture is timed, but the text is rebuilt only at counts 0, 10, 20 and so on, since the
  // rest of this function is far more work.
  if (_frames++ % ProfilerRefreshFrames != 0) return;

  std::string text = "<color=red>PROFILER RECORDER:</color>";
  auto line = [&text](std::string_view name, const auto& value) {
    text += fmt::format("\n{} {}", GetName(name), value);
  };
  auto size = [](size_t bytes) { return SizeUtilities::SizeSuffix(int64_t(bytes), 1); };
  // Seconds to milliseconds: an average of 0.016 shows as "16.0 ms".
  line("CPU", fmt::format("{:.1f} ms",
                          std::accumulate(_frameSeconds.begin(), _frameSeconds.end(), 0.0) / Samples * 1000));
  const DrawList& list = _app->Picture();
  int passes = 0;
  const Material* last = nullptr;
  const Batches batches(list);
  // Counts how often the material differs from that of the call before: A, A, B, A makes 3.
  for (const DrawList::Call& call : batches.calls)
    passes += std::exchange(last, call.material) != call.material;
  line("SET PASS", passes);
  line("DRAW CALLS", batches.calls.size());
  line("VERTICES IN SCENE", list.Vertices().size());
  line("TRIANGLES IN SCENE", list.Indices().size() / 3);
  // The first two numbers of statm are the total and the resident size in pages, hence the factor
  // of the page size. If they can't be read, both lines are left out.
  if (size_t reserved, resident; std::ifstream("/proc/self/statm") >> reserved >> resident) {
    line("TOTAL RESERVED MEMORY", size(reserved * size_t(getpagesize())));
    line("SYSTEM USED MEMORY", size(resident * size_t(getpagesize())));
  }
  text += "\n<color=red>\nPROFILER:</color>";
  const auto heap = mallinfo2();
  // Large blocks are mapped outside the heap's arenas and counted in hblkhd alone, so it is added
  // to the used and to the reserved size.
  line("ALLOCATED RAM", size(heap.uordblks + heap.hblkhd));
  line("RESERVED RAM", size(heap.arena + heap.hblkhd));
  _profilerText->SetText(text);
}

// ---- the console

void DebugComponent::Initialize(Container& services) {
  if (BuildEnvironmentConfig::Instance().IsProduction()) return;
  auto& preferences = services.Get<Preferences>();
  const bool on = DataUtility::Get(preferences, DebugConst::Console, false);
  // Writes the value back, so that the key is stored even if the default was used.
  DataUtility::Save(preferences, on, DebugConst::Console);
  LogConsole::Switch(on, services);
}

bool LogConsole::IsOn() { return bool(consoleRoot); }

void LogConsole::Switch(bool on, Container& services) {
  // Past this line the state really changes, so switching off can rely on a root being there.
  if (on == IsOn()) return;
  // The reference is cleared first, so IsOn already says false while the object goes.
  if (!on) return std::exchange(consoleRoot, nullptr)->Destroy();
  consoleRoot = Instantiate({"Console", [](SceneObject&) {}}, {.Services = &services});
  AddCanvas(*consoleRoot, "canvas", CanvasKind::Overlay, ConsoleOrder).Object().Add<LogConsole>();
}

void LogConsole::Created() {
  UIPicture& panel =
      AddShade(Object(), Paint::Navy.WithAlpha(0.95f)).Name("log").FillX().Top().Height(ConsoleHeight);
  _panel = panel.Object();
  _list = AddScrollList(panel, {.kind = LayoutRule::Column, .padding = {24, 0, 48, 8}});
  _list->FillY(ConsoleBar, FrameCounterRoom);
  UIRect& bar = AddToolRow(panel).FillX(24, 24).Bottom(8);
  AddToolButton(bar, "Save logs", [this] { SaveLogs(); });
  AddToolButton(bar, "Fold", [this] { Fold(true); });
  BuildDetails(panel);
  // Stands beside the panel, not in it, because it has to stay visible when the panel is folded
  // away.
  _count = AddToolTile(Object(), "", [this] { Fold(false); });
  _count->Name("errors").Size({200, 72}).Left().CenterY(110);
  // Comes last, as it uses the panel, the list and the tile.
  Fold(false);
}

void LogConsole::BuildDetails(UIParent panel) {
  // Added after the list, within the same panel, and hidden until a line is clicked. Folding the
  // panel hides it as well.
  _details = AddShade(panel, Paint::Navy).Name("details").Fill().Inactive().Object();
  ScrollView& text = AddScrollList(*_details, {.kind = LayoutRule::Column, .padding = {24, 16, 48, 8}});
  _wholeLine = AddToolNote(text.FillY(ConsoleBar, FrameCounterRoom).Content(), "", Paint::White);
  UIRect& bar = AddToolRow(*_details).FillX(24, 24).Bottom(8);
  AddToolButton(bar, "Send", [this] { SendLine(); }, ButtonKind::Confirm);
  AddToolButton(bar, "Back", [this] { _details->SetActive(false); });
}

void LogConsole::Fold(bool folded) {
  _panel->SetActive(!folded);
  _count->Object().SetActive(folded);
  // Lines may have arrived while it was folded, so unfolding jumps to the newest.
  if (!folded) _list->ScrollTo(std::numeric_limits<float>::max());
}

bool LogConsole::Shows(const ConsoleLine& line) const {
  return _showsAnalytics || line.text.find("[Analytics]") == std::string::npos;
}

void LogConsole::EveryFrame() {
  // Measured before the new rows lengthen the list. Being within one row of the end counts as
  // following it, while a reader who has scrolled further up is left in place.
  const bool followsEnd = _list->Offset() > _list->MostOffset() - ConsoleLineHeight;
  const bool showsAnalytics = DataUtility::Get(*_preferences, DebugConst::Analytics, false);
  // A flipped preference changes which of the old rows show, so it calls for the pass below even
  // without new lines.
  bool changed = std::exchange(_showsAnalytics, showsAnalytics) != showsAnalytics;
  SceneObject& rows = _list->Content().Object();
  for (ConsoleLine& line : _listener.TakeLines()) {
    // Adds 1 for an error or worse. The count isn't lowered when old lines are dropped.
    _errors += line.kind >= ConsoleKind::Error;
    // Hidden lines get a row too, or rows and lines would no longer match by position.
    AddLine(_lines.emplace_back(std::move(line)));
    changed = true;
  }
  _count->SetText(fmt::format("Errors: {}", _errors));
  if (!changed) return;
  // Rows and lines stand in the same order, and the oldest rows leave when the frame ends.
  size_t row = 0;
  // The index moves on because a destroyed row keeps its place for now: with two lines too many,
  // rows 0 and 1 go and the first line left belongs to row 2.
  for (; _lines.size() > MostLines; _lines.pop_front()) rows.Child(row++).Destroy();
  for (const ConsoleLine& line : _lines) rows.Child(row++).SetActive(Shows(line));
  if (followsEnd && _panel->IsActive()) _list->ScrollTo(std::numeric_limits<float>::max());
}

void LogConsole::AddLine(const ConsoleLine& line) {
  constexpr size_t MoreThanFits = 200;  // bytes
  TextStyle style = Style::Running.Sized(28).Left().In(ColorOf(line.kind));
  // Each entry stays one row of fixed height, and angle brackets in a log are shown as they are,
  // not read as tags.
  style.wrap = style.fit = style.tags = false;
  // Only the first line of the text, and at most 200 bytes of it, so that a huge entry isn't
  // measured in full.
  UIText& row =
      AddText(_list->Content(), style, line.text.substr(0, std::min(line.text.find('\n'), MoreThanFits)));
  row.Name("line").FillX().Height(ConsoleLineHeight).TakesHits = true;
  const std::vector<float> edges = row.CharacterEdges();
  // Finds the first edge past 960 and cuts there by characters, not bytes. One more character goes
  // to make room for the ellipsis: an edge at index 70 leaves 69. Without such an edge the text
  // stays whole.
  if (auto beyond = std::ranges::upper_bound(edges, ConsoleLineWidth); beyond != edges.end())
    row.SetText(EncodeUtf8(DecodeUtf8(row.Text()).substr(0, size_t(beyond - edges.begin()) - 1)) + "…");
  // The callback owns a copy of the full text, as the row holds only the shortened one.
  row.Object().Add<Touchable>().OnClick.Always([this, whole = line.text](auto&) {
    _wholeLine->SetText(whole);
    _details->SetActive(true);
  });
}

void LogConsole::SendLine() {
  _details->SetActive(false);
  // An empty line is neither written nor sent.
  if (!_wholeLine->Text().empty()) Run(_chat->PostFile(WriteLogFile(_wholeLine->Text())), "Sending a line");
}

void LogConsole::SaveLogs() {
  std::string text;
  // Takes every line still kept, including analytics that the list hides at the moment.
  for (const ConsoleLine& line : _lines) text += line.text + '\n';
  const std::filesystem::path file = WriteLogFile(text);
  // Logged after the text was gathered, so this message isn't in the file that it names.
  Console::Message("Logs saved to: {}", file.string());
  Run(_chat->PostFile(file), "Sending the log");
}

}  // namespace Game::inline DebugTools
