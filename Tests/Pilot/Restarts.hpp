#pragma once
#include "Tests/Pilot/Pilot.hpp"

namespace Game {

// Lets a pilot play to its end and keeps what a power cut would have left after each reward, purchase, card
// and stage. From each of these saves the game is then started again, compared with what it was, and played
// to the end of that stage, whose raiders and payments must be the same.
class Restarts {
 public:
  explicit Restarts(const PilotOptions& options);
  ~Restarts();

  // The report is that of a game without restarts.
  PilotReport Record(Pilot& pilot);
  // When that pilot is gone. Adds what is another to the errors.
  void TryAll(PilotReport& report);

 private:
  using Belongings = OrderedMap<std::string, std::string>;
  using Raiders = std::multiset<float>;  // by their full health

  class StageWatch;
  struct StageEnd {
    Raiders raiders;  // who have fallen in it
    Belongings won;
    int level = 0;  // of the run
  };

  struct Moment {
    std::string name;
    std::filesystem::path saves;
    int64_t calendar = 0;
    Place goesOnIn = Place::Lobby;
    std::pair<size_t, int> battle;  // the run and its stage
    int energy = 0;
    Belongings belongings;
  };

  void KeepIfNew(Pilot& pilot);
  std::vector<std::string> Try(const Moment& moment);
  static void Compare(const StageEnd& before, const StageEnd& now, std::vector<std::string>& errors);

  const PilotOptions _options;
  const std::filesystem::path _folder;
  std::vector<Moment> _moments;
  float _dirtAtStart = 1;  // of the run: what dirt leaves of the hero's damage
  std::map<std::pair<size_t, int>, StageEnd> _ends;
};

}  // namespace Game
