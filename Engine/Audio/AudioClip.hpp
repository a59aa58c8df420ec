#pragma once
#include <cstdint>
#include <filesystem>
#include <memory>
#include <mutex>
#include <string>
#include <vector>

#include "Engine/Audio/StereoFrame.hpp"
#include "Engine/Audio/VorbisReader.hpp"

namespace Engine {

// A sound that can be played. Its length is known at once. A short one is decoded whole, in the background or
// when it is first heard; a long one, such as music, bit by bit while it plays.
class AudioClip {
 public:
  static constexpr double LongestWhole = 10;  // seconds

  // An Ogg Vorbis file. Throws when it is missing or something else.
  explicit AudioClip(const std::filesystem::path& file);
  AudioClip(std::vector<StereoFrame> frames, int rate);

  double Seconds() const { return double(_length) / _rate; }
  int Rate() const { return _rate; }          // frames a second
  int64_t Length() const { return _length; }  // frames
  bool IsLong() const { return Seconds() > LongestWhole; }

  // Decodes a short clip, unless that has been done. From any thread, about 2 ms for a second of sound.
  void Decode() const;

 private:
  friend class ClipReader;
  std::string _data;
  mutable std::vector<StereoFrame> _frames;  // of a short clip, once it is decoded
  mutable std::once_flag _decoded;
  int _rate;
  int64_t _length;
};

// Reads a clip from one place on, as often around as wanted.
class ClipReader {
 public:
  ClipReader(std::shared_ptr<const AudioClip> clip, double fromSeconds);

  const AudioClip& Clip() const { return *_clip; }
  int64_t Place() const { return _place; }  // frames
  // Fills the rest with silence when the clip ends. Returns how many frames it gave.
  int Read(StereoFrame* frames, int count, bool loop);

 private:
  std::shared_ptr<const AudioClip> _clip;
  std::unique_ptr<VorbisReader> _stream;  // of a long clip
  int64_t _place;
};

}  // namespace Engine
