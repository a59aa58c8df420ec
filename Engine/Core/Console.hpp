#pragma once
#include <fmt/format.h>

#include <deque>
#include <exception>
#include <functional>
#include <string>
#include <string_view>
#include <vector>

namespace Engine {

enum class ConsoleKind { Message, Warning, Error, Exception };

struct ConsoleLine {
  ConsoleKind kind;
  std::string text;
};

// Where everything is logged in the end. Usable from any thread; lines keep their order.
class Console {
 public:
  template <class... Args>
  static void Message(fmt::format_string<Args...> format, Args&&... args) {
    Write(ConsoleKind::Message, fmt::format(format, std::forward<Args>(args)...));
  }
  template <class... Args>
  static void Warning(fmt::format_string<Args...> format, Args&&... args) {
    Write(ConsoleKind::Warning, fmt::format(format, std::forward<Args>(args)...));
  }
  template <class... Args>
  static void Error(fmt::format_string<Args...> format, Args&&... args) {
    Write(ConsoleKind::Error, fmt::format(format, std::forward<Args>(args)...));
  }
  // `what` says what was being done, the text of the exception follows.
  static void Exception(std::string_view what, const std::exception_ptr& exception);

  static void Write(ConsoleKind kind, std::string text);

  // Messages go to standard output, the others to standard error. Off in tests and quiet tools.
  static void Print(bool on);
};

// Keeps what is logged while it lives, instead of printing it. Tests use it to expect errors.
class ConsoleRecorder {
 public:
  ConsoleRecorder();
  ~ConsoleRecorder();
  ConsoleRecorder(const ConsoleRecorder&) = delete;

  std::vector<ConsoleLine> Lines() const;
  int Count(ConsoleKind kind) const;
  bool Has(std::string_view part) const;
  void Clear();
};

// Hears all that is logged while it lives, on whatever thread, and changes nothing about the printing.
class ConsoleListener {
 public:
  explicit ConsoleListener(size_t mostLines);  // that wait to be taken; older ones are dropped
  ~ConsoleListener();
  ConsoleListener(const ConsoleListener&) = delete;

  // What has come since the last call.
  std::deque<ConsoleLine> TakeLines();

 private:
  friend class Console;
  const size_t _mostLines;
  std::deque<ConsoleLine> _lines;
};

// The text of an exception, also of one that isn't a std::exception.
std::string Describe(const std::exception_ptr& exception);

}  // namespace Engine
