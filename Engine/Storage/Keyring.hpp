#pragma once
#include "Engine/Core/Task.hpp"

namespace Engine {

// The desktop's store of passwords, where there is one. Its library is loaded at the first call, and three
// seconds of silence count as no keyring.
class Keyring {
 public:
  struct Entry {
    std::string name, owner;
  };

  virtual ~Keyring() = default;

  bool IsUsed = true;  // false keeps a test away from the user's own

  // Nothing when no keyring answers; an empty text when it answers that it has no such entry.
  virtual Task<std::optional<std::string>> Find(Entry entry);
  // False when no keyring has done it.
  virtual Task<bool> Store(Entry entry, std::string secret);
  virtual Task<bool> Remove(Entry entry);
};

}  // namespace Engine
