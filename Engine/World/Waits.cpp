/*
 * Keeps a list of waits for each moment of a frame and finishes those whose condition holds when
 * Resume is called for that moment. The free functions put their waits into the current world's
 * lists, so they need a world, except where the wait is over at once. Time waits are conditions on
 * the clock like any other.
 */
#include "Engine/World/Waits.hpp"

#include "Engine/World/World.hpp"

namespace Engine {

Wait NextFrame() { return Seconds(0); }
Wait Frames(int count) {
  if (count <= 0) return Wait();
  const Clock& clock = World::Current().Clock();
  // Counts frames and not seconds, so neither a pause nor a long frame changes it.
  return Until([&clock, due = clock.Frame() + count] { return clock.Frame() >= due; });
}

Wait Seconds(float seconds) { return World::Current().Waits().AddAfter(seconds, false); }
Wait RealSeconds(float seconds) { return World::Current().Waits().AddAfter(seconds, true); }

Wait NextStep() {
  return World::Current().Waits().Add(Moment::Step, [] { return true; });
}

Wait EndOfFrame() {
  return World::Current().Waits().Add(Moment::EndOfFrame, [] { return true; });
}

Wait Until(std::function<bool()> condition, Moment moment) {
  if (condition()) return Wait();
  return World::Current().Waits().Add(moment, std::move(condition));
}

// Each list is taken out before it is walked, so a task that begins a wait while it ends can't
// change the list under the loop.
Waits::~Waits() {
  // Tasks that belong to nobody end here.
  for (auto& entries : _entries)
    for (Entry& entry : std::exchange(entries, {})) entry.wait->Finish(WaitCore::Outcome::Cancelled);
}

Wait Waits::Add(Moment moment, std::function<bool()> isOver) {
  Owner<WaitCore> wait(new WaitCore);
  _entries[int(moment)].push_back({wait, std::move(isOver)});
  return Wait(wait);
}

Wait Waits::AddAfter(double seconds, bool unscaled) {
  const Clock* clock = &_clock;
  int64_t frame = clock->Frame();
  double due = (unscaled ? clock->UnscaledTime() : clock->GameTime()) + seconds;
  // The frame must have changed, so that even 0 seconds last until a later frame. The small margin
  // lets a wait end in its frame although the summed times are rounded.
  return Add(Moment::Frame, [clock, frame, due, unscaled] {
    return clock->Frame() > frame && (unscaled ? clock->UnscaledTime() : clock->GameTime()) >= due - 1e-6;
  });
}

void Waits::Resume(Moment moment) {
  std::vector<Entry>& entries = _entries[int(moment)];
  // Tasks that go on may begin new waits: those stand behind `count` and are asked the next time.
  size_t count = entries.size(), kept = 0;
  // Waits that go on are moved to the front, to `kept`, which never passes `i`, so their order
  // stays and none is overwritten before it is asked.
  for (size_t i = 0; i < count; ++i) {
    // Moved out of the list, because Finish may let a task add waits, and the vector may then move
    // its elements.
    Entry entry = std::move(entries[i]);
    // One owner means that only this list still holds the wait.
    if (entry.wait->Owners() == 1 || entry.wait->IsOver()) continue;
    std::exception_ptr failure;
    try {
      if (!entry.isOver()) {
        entries[kept++] = std::move(entry);
        continue;
      }
    } catch (...) {
      // A condition that throws ends its wait, and the exception goes to the waiting task instead
      // of stopping the loop.
      failure = std::current_exception();
    }
    entry.wait->Finish(failure ? WaitCore::Outcome::Failed : WaitCore::Outcome::Done, failure);
  }
  // Removes only the gap between the kept waits and those added meanwhile. With 5 asked, 2 kept
  // and 1 added, places 2 to 4 go and the new one moves to place 2.
  entries.erase(entries.begin() + long(kept), entries.begin() + long(count));
}

int Waits::Count() const {
  int count = 0;
  for (auto& entries : _entries) count += int(entries.size());
  return count;
}

}  // namespace Engine
