#pragma once
#include <chrono>
#include <condition_variable>
#include <functional>
#include <mutex>
#include <string>
#include <thread>

namespace Engine {

// Writes one thing again and again on a thread of its own: always the newest, never an older one after it.
// While that fails it tries again later, and logs only the first time.
class BackgroundWriter {
 public:
  using Write = std::function<void()>;  // throws when it fails

  BackgroundWriter(std::string what, std::chrono::milliseconds retryAfter);
  // Writes what is left.
  ~BackgroundWriter();
  BackgroundWriter(const BackgroundWriter&) = delete;

  // Returns at once. A write that hasn't begun yet is replaced by this one.
  void Start(Write write);
  // Waits until all is written, or until it failed once more.
  bool Finish();
  bool IsFailing() const;

 private:
  void Run();
  std::string Try(const Write& write) const;
  void Note(const std::string& failure);

  const std::string _what;
  const std::chrono::milliseconds _retryAfter;
  mutable std::mutex _lock;
  std::condition_variable _wake, _done;
  std::thread _thread;
  Write _next;
  bool _writing = false;
  bool _hurry = false;  // somebody waits: don't wait before the next try
  bool _failing = false;
  bool _ending = false;
};

}  // namespace Engine
