#pragma once
#include <vorbis/vorbisfile.h>

#include <cstdint>
#include <string>

#include "Engine/Audio/StereoFrame.hpp"

namespace Engine {

// Decodes an Ogg Vorbis file that lies in memory, piece by piece.
class VorbisReader {
 public:
  // The data must outlive the reader. Throws when it is no such file.
  explicit VorbisReader(const std::string& data);
  ~VorbisReader();
  VorbisReader(const VorbisReader&) = delete;

  int Rate() const { return _rate; }          // frames a second
  int64_t Length() const { return _length; }  // frames
  void Seek(int64_t frame);
  // Returns how many frames there were: fewer only at the end.
  int Read(StereoFrame* frames, int count);

 private:
  OggVorbis_File _file;
  int _rate;
  int64_t _length;
};

}  // namespace Engine
