/*
 * Declares the packing of pixels and drawings into compressed strings, and the unpacking of
 * drawings.
 */
#pragma once
#include <cstdint>
#include <string>
#include <vector>

#include "Tools/Atlas/Drawing.hpp"

namespace Atlas {

std::string PackPixels(const std::vector<uint32_t>& pixels);

// For the cache.
std::string PackDrawing(const Drawing& drawing);
Drawing UnpackDrawing(const std::string& packed);

}  // namespace Atlas
