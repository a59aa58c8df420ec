#pragma once
#include <string>
#include <string_view>

namespace Engine {

std::string Gzip(std::string_view text);
// Throws a DataError for damaged data, and beyond `mostBytes`: a few packed bytes may stand for more than the
// memory holds.
std::string Gunzip(std::string_view zipped, size_t mostBytes);

}  // namespace Engine
