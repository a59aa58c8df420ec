#pragma once
#include "MirvexExtensions/MirvexBackend.hpp"

namespace Game::inline MirvexExtensions {

// Shows one ad at a time. Asking for one costs nothing, so buttons may do it in each frame.
class AdsManager {
 public:
  bool IsAvailable(AdKind kind, const std::string& place);
  // False when there is no ad or another one is being shown. Otherwise it calls back once, when it is closed.
  bool Show(AdKind kind, const std::string& place, std::function<void(bool earned)> onClosed);

 private:
  struct Answer {
    double holdsUntil = 0;  // in real time
    bool available = false;
  };
  void Log(const std::string& line) const;

  Inject<MirvexBackend> _backend;
  OrderedMap<std::pair<AdKind, std::string>, Answer> _answers;
  int _shows = 0;
  int _shown = 0;  // the number of the show that goes on, or 0
};

}  // namespace Game::inline MirvexExtensions
