/*
 * Wraps libvorbisfile around a memory block and turns its separate channels into stereo frames.
 */
#include "Engine/Audio/VorbisReader.hpp"

#include <cstdio>
#include <stdexcept>

namespace Engine {

VorbisReader::VorbisReader(const std::string& data) {
  std::FILE* file = ::fmemopen(const_cast<char*>(data.data()), data.size(), "rb");
  if (!file || ov_open(file, &_file, nullptr, 0) != 0) {
    // After a successful ov_open the file belongs to the library and ov_clear closes it; after a
    // failed one it is still ours.
    if (file) std::fclose(file);
    throw std::runtime_error("this is no Ogg Vorbis file");
  }
  _rate = int(ov_info(&_file, -1)->rate);
  _length = ov_pcm_total(&_file, -1);
}

VorbisReader::~VorbisReader() { ov_clear(&_file); }

void VorbisReader::Seek(int64_t frame) { ov_pcm_seek(&_file, frame); }

int VorbisReader::Read(StereoFrame* frames, int count) {
  int done = 0;
  // One call may give fewer frames than asked for, so it is repeated until the end or an error.
  while (done < count) {
    float** channels;
    long got = ov_read_float(&_file, &channels, count - done, nullptr);
    if (got == OV_HOLE) continue;  // damaged data is skipped
    if (got <= 0) break;
    const float* left = channels[0];
    // Mono goes to both sides; channels beyond the second are left out.
    const float* right = channels[ov_info(&_file, -1)->channels > 1 ? 1 : 0];
    for (long i = 0; i < got; ++i) frames[done++] = {left[i], right[i]};
  }
  return done;
}

}  // namespace Engine
