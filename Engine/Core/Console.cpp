/*
 * Passes each logged line through a single sink, whose one mutex guards the print switch, the
 * record and the listeners with their queues. A line first goes to the living listeners, then
 * either to the record or to a standard stream. Recorders and listeners enter the sink when
 * constructed and leave it when destroyed.
 */
#include "Engine/Core/Console.hpp"

#include <cstdio>
#include <mutex>
#include <utility>

namespace Engine {
namespace {

struct Sink {
  std::mutex lock;
  bool print = true;
  int recorders = 0;
  std::vector<ConsoleLine> recorded;
  std::vector<ConsoleListener*> listeners;
};

Sink& TheSink() {
  static Sink sink;
  return sink;
}

}  // namespace

void Console::Write(ConsoleKind kind, std::string text) {
  Sink& sink = TheSink();
  std::lock_guard guard(sink.lock);
  for (ConsoleListener* listener : sink.listeners) {
    listener->_lines.push_back({kind, text});
    // Trimmed after the push: with a limit of 2 the third line pushes out the first, and a limit
    // of 0 keeps nothing.
    if (listener->_lines.size() > listener->_mostLines) listener->_lines.pop_front();
  }
  // One living recorder is enough to stop the printing. The text can be moved here because the
  // listeners got copies.
  if (sink.recorders > 0) {
    sink.recorded.push_back({kind, std::move(text)});
    return;
  }
  if (!sink.print) return;
  std::FILE* out = kind == ConsoleKind::Message ? stdout : stderr;
  text += '\n';
  std::fwrite(text.data(), 1, text.size(), out);  // on a full disk there is nobody left to tell
  std::fflush(out);
}

void Console::Exception(std::string_view what, const std::exception_ptr& exception) {
  Write(ConsoleKind::Exception, fmt::format("{}: {}", what, Describe(exception)));
}

void Console::Print(bool on) {
  std::lock_guard guard(TheSink().lock);
  TheSink().print = on;
}

ConsoleRecorder::ConsoleRecorder() {
  std::lock_guard guard(TheSink().lock);
  // Recorders share one record. Only the first of several that overlap empties it, so an inner one
  // also sees what came before it.
  if (TheSink().recorders++ == 0) TheSink().recorded.clear();
}

ConsoleRecorder::~ConsoleRecorder() {
  std::lock_guard guard(TheSink().lock);
  --TheSink().recorders;
}

std::vector<ConsoleLine> ConsoleRecorder::Lines() const {
  std::lock_guard guard(TheSink().lock);
  return TheSink().recorded;
}

int ConsoleRecorder::Count(ConsoleKind kind) const {
  int count = 0;
  // Lines locks and returns a copy, so the loop runs unlocked. Holding the lock here as well would
  // deadlock, as the mutex isn't recursive.
  for (const ConsoleLine& line : Lines()) count += line.kind == kind;
  return count;
}

bool ConsoleRecorder::Has(std::string_view part) const {
  for (const ConsoleLine& line : Lines())
    if (line.text.find(part) != std::string::npos) return true;
  return false;
}

void ConsoleRecorder::Clear() {
  std::lock_guard guard(TheSink().lock);
  TheSink().recorded.clear();
}

ConsoleListener::ConsoleListener(size_t mostLines) : _mostLines(mostLines) {
  std::lock_guard guard(TheSink().lock);
  TheSink().listeners.push_back(this);
}

ConsoleListener::~ConsoleListener() {
  std::lock_guard guard(TheSink().lock);
  std::erase(TheSink().listeners, this);
}

std::deque<ConsoleLine> ConsoleListener::TakeLines() {
  std::lock_guard guard(TheSink().lock);
  return std::exchange(_lines, {});
}

std::string Describe(const std::exception_ptr& exception) {
  if (!exception) return "no exception";
  try {
    std::rethrow_exception(exception);
  } catch (const std::exception& e) {
    return e.what();
  } catch (...) {
    return "unknown exception";
  }
}

}  // namespace Engine
