/*
 * Packs and unpacks text in gzip's format with zlib, wholly in memory, with a limit on the
 * unpacked size.
 */
#include "Engine/Data/Gzip.hpp"

#include <zlib.h>

#include "Engine/Data/Json.hpp"

namespace Engine {

std::string Gzip(std::string_view text) {
  z_stream stream{};
  if (deflateInit2(&stream, Z_DEFAULT_COMPRESSION, Z_DEFLATED, 16 + MAX_WBITS, 8, Z_DEFAULT_STRATEGY) != Z_OK)
    throw std::bad_alloc();
  // With room for the worst case, one deflate call with Z_FINISH can write everything.
  std::string zipped(deflateBound(&stream, text.size()), '\0');
  stream.next_in = reinterpret_cast<Bytef*>(const_cast<char*>(text.data()));
  stream.avail_in = uInt(text.size());
  stream.next_out = reinterpret_cast<Bytef*>(zipped.data());
  stream.avail_out = uInt(zipped.size());
  deflate(&stream, Z_FINISH);
  zipped.resize(stream.total_out);
  deflateEnd(&stream);
  return zipped;
}

std::string Gunzip(std::string_view zipped, size_t mostBytes) {
  z_stream stream{};
  stream.next_in = reinterpret_cast<Bytef*>(const_cast<char*>(zipped.data()));
  stream.avail_in = uInt(zipped.size());
  std::string text;
  char part[65536];
  int result = inflateInit2(&stream, 16 + MAX_WBITS);  // 16: with gzip's header
  // The size is tested before each part, so the text passes the limit by one part of 65536 bytes
  // at most.
  while (result == Z_OK && text.size() <= mostBytes) {
    stream.next_out = reinterpret_cast<Bytef*>(part);
    stream.avail_out = sizeof part;
    result = inflate(&stream, Z_NO_FLUSH);
    text.append(part, sizeof part - stream.avail_out);
  }
  inflateEnd(&stream);
  if (text.size() > mostBytes) throw DataError("the packed text is too long");
  // Data that ends too early lands here too: inflate can't go on and returns something other than
  // Z_OK, which ends the loop.
  if (result != Z_STREAM_END) throw DataError("the packed text is damaged");
  return text;
}

}  // namespace Engine
