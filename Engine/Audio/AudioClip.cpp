/*
 * Holds a sound in memory and hands out its frames. A short clip is decoded once into frames that
 * all its readers share, while each reader of a long clip runs a decoder of its own over the
 * clip's data.
 */
#include "Engine/Audio/AudioClip.hpp"

#include <algorithm>
#include <stdexcept>

#include "Engine/Storage/Files.hpp"

namespace Engine {

AudioClip::AudioClip(const std::filesystem::path& file) {
  auto data = ReadFile(file);
  if (!data) throw std::runtime_error("there is no sound " + file.string());
  _data = std::move(*data);
  try {
    VorbisReader reader(_data);
    _rate = reader.Rate();
    _length = reader.Length();
  } catch (const std::runtime_error& e) {
    throw std::runtime_error(file.string() + ": " + e.what());
  }
}

AudioClip::AudioClip(std::vector<StereoFrame> frames, int rate)
    : _frames(std::move(frames)), _rate(rate), _length(int64_t(_frames.size())) {}

void AudioClip::Decode() const {
  if (_data.empty() || IsLong()) return;
  // A second thread waits here until the first is done, so after Decode the frames can be read
  // without a lock.
  std::call_once(_decoded, [this] {
    _frames.resize(size_t(_length));
    // Frames that can't be decoded stay silent, as resize left them.
    VorbisReader(_data).Read(_frames.data(), int(_length));
  });
}

ClipReader::ClipReader(std::shared_ptr<const AudioClip> clip, double fromSeconds)
    : _clip(std::move(clip)),
      _place(std::clamp(int64_t(fromSeconds * _clip->Rate()), int64_t(0), _clip->Length())) {
  _clip->Decode();
  if (!_clip->_frames.empty()) return;
  _stream = std::make_unique<VorbisReader>(_clip->_data);
  _stream->Seek(_place);
}

int ClipReader::Read(StereoFrame* frames, int count, bool loop) {
  const int64_t length = _clip->Length();
  int done = 0;
  while (done < count) {
    // With 100 frames, a place of 90 and 30 wanted, a loop gives 10, wraps and gives 20 more.
    // Without the loop it returns 10 and the other 20 are silence.
    if (_place >= length) {
      if (!loop || length == 0) break;
      _place = 0;
      if (_stream) _stream->Seek(0);
    }
    int part = int(std::min(int64_t(count - done), length - _place));
    if (_stream)
      part = _stream->Read(frames + done, part);
    else
      std::copy_n(_clip->_frames.begin() + _place, part, frames + done);
    if (part == 0 && _place == 0) break;  // damaged from its start
    // A stream that stops before its stated length counts as ended, so a loop starts over instead
    // of asking forever.
    _place = part == 0 ? length : _place + part;
    done += part;
  }
  std::fill(frames + done, frames + count, StereoFrame{});
  return done;
}

}  // namespace Engine
