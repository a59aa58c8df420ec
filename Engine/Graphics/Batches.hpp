#pragma once
#include "Engine/Graphics/DrawList.hpp"

namespace Engine {

// A list's calls with as few changes of texture and material as its picture allows. A call joins an earlier
// one alike when nothing that is drawn between them lies beneath it, so fifty rows of a table take as many
// calls as one row.
struct Batches {
  std::vector<DrawList::Call> calls;
  std::vector<uint32_t> indices;  // of the list's vertices

  explicit Batches(const DrawList& list);
};

}  // namespace Engine
