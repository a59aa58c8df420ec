#pragma once
#include "Scripts/Game.hpp"
#include "Scripts/Modules/Progress/ProgressType.hpp"

namespace Game::inline Progress {

// A save record, as those see it who store it.
class IPersistent {
 public:
  virtual ~IPersistent() = default;

  virtual enum ProgressType ProgressType() const = 0;

  // Everyone who changed the record calls it. The record is on its way to the disk when it returns.
  void SaveData() { OnDataUpdated(); }
  Event<> OnDataUpdated;

  // The stored form. Reading replaces the record; false for a text that holds none. A text that doesn't fit
  // throws a DataError and changes nothing.
  virtual std::string Write() const = 0;
  virtual bool Read(std::string_view text) = 0;
  virtual bool CanRead(std::string_view text) const = 0;  // whether Read would take it
  // A new record in place of this one. Neither it nor Read saves anything.
  virtual void ClearData() = 0;
};

}  // namespace Game::inline Progress
