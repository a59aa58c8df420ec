#pragma once
#include <string>
#include <vector>

namespace Atlas {

// The drawing of a small view of a place, with its road: from the texts of its layers, from the sky to the
// ground.
std::string DrawPostcard(const std::vector<std::string>& layers);

}  // namespace Atlas
