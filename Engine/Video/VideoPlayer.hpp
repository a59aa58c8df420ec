#pragma once
#include <filesystem>

#include "Engine/Core/Event.hpp"
#include "Engine/Graphics/LoosePicture.hpp"
#include "Engine/Scene/Component.hpp"

namespace Engine {

// Plays an MP4 file once and without sound on the UIPicture of its object, as large as that is. It is decoded
// by `ffmpeg` where that is installed, and no frame of the game waits for it.
class VideoPlayer final : public Component {
 public:
  static bool CanPlay();

  VideoPlayer();
  ~VideoPlayer() override;

  Event<> OnFinished;
  Event<const std::string&> OnError;  // a file that is refused, or three seconds without a frame

  void Play(const std::filesystem::path& file);
  void Stop();
  bool IsPlaying() const { return _decoder != nullptr; }
  bool HasShownFrame() const { return _hasShownFrame; }  // of the last file

 protected:
  void EveryFrame() override;
  void Disabled() override { Stop(); }

 private:
  class Decoder;
  void Fail(const std::string& message);

  std::unique_ptr<Decoder> _decoder;
  std::unique_ptr<LoosePicture> _picture;
  double _nextFrameAt = 0;
  bool _hasShownFrame = false;
};

}  // namespace Engine
