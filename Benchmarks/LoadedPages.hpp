#pragma once
#include "Benchmarks/Bare/Start.hpp"

// The files of pixels whose pictures are in memory now.
std::vector<Bare::PackedFile> LoadedPages();
