/*
 * Shows a video by letting a child process decode it into raw pixels of the picture's size. A
 * reader thread fills a short queue with whole frames, and EveryFrame takes at most one from it
 * without waiting for the decoder. The queue and the end flag are shared under one lock; a full
 * queue halts the reader, and through the full pipe the child as well. Errors and the end are
 * found only in EveryFrame or Play, so events are raised by their caller's thread and not by the
 * reader.
 */
#include "Engine/Video/VideoPlayer.hpp"

#include <condition_variable>
#include <deque>
#include <mutex>
#include <thread>

#include "Engine/UI/UIPicture.hpp"
#include "Engine/UI/UIRect.hpp"
#include "Engine/Video/ChildProcess.hpp"
#include "Engine/World/World.hpp"

namespace Engine {
namespace {

constexpr int VideoFramesASecond = 30;
// Bounds the memory: at 30 frames a second, 4 frames are about 0.13 s of video.
constexpr size_t FramesAhead = 4;
constexpr std::chrono::seconds LongestSilence{3};

// The format is forced and only files may be opened, so that no playlist can pose as a video and read others.
std::vector<std::string> DecoderArguments(const std::filesystem::path& file, int width, int height) {
  // The picture is scaled until it covers the target and is then cropped: a 1600x800 video on a
  // 400x400 picture becomes 800x400, then 400x400. Each frame so has exactly width * height pixels
  // of 4 bytes, which Read counts on, as the raw stream has no marks between frames.
  return {"-nostdin",
          "-threads",
          "1",
          "-protocol_whitelist",
          "file",
          "-f",
          "mp4",
          "-i",
          "file:" + std::filesystem::absolute(file).string(),
          "-an",
          "-vf",
          fmt::format("fps={0},scale={1}:{2}:force_original_aspect_ratio=increase,crop={1}:{2}",
                      VideoFramesASecond, width, height),
          "-f",
          "rawvideo",
          "-pix_fmt",
          "rgba",
          "pipe:1"};
}

}  // namespace

// The child, and the thread that reads a few frames ahead.
class VideoPlayer::Decoder {
 public:
  using Frame = std::vector<uint32_t>;
  enum class State { Running, Over, Silent };

  Decoder(const std::filesystem::path& file, int width, int height)
      : _child(ChildProcess::FindProgram("ffmpeg"), DecoderArguments(file, width, height)),
        _reader([this, pixels = size_t(width * height)](std::stop_token stop) { Read(pixels, stop); }) {}
  // Killing the child ends a blocked ReadAll. The jthread's own destructor then requests a stop,
  // which ends a wait for room, and joins before the child is reaped.
  ~Decoder() { _child.Kill(); }

  // Leaves `frame` empty when none is ready.
  State Take(Frame& frame) {
    std::scoped_lock guard(_lock);
    const auto now = std::chrono::steady_clock::now();
    // Over is told only once the queue is empty, so frames read before the end are still shown.
    // The silence is measured from the last frame taken, or from construction.
    if (_frames.empty())
      return _isOver ? State::Over : now - _lastTaken > LongestSilence ? State::Silent : State::Running;
    frame = std::move(_frames.front());
    _frames.pop_front();
    _lastTaken = now;
    _hasRoom.notify_one();
    return State::Running;
  }

 private:
  void Read(size_t pixels, std::stop_token stop) {
    // One buffer serves all reads. An incomplete frame at the end of the output is dropped.
    for (Frame frame(pixels); _child.ReadAll(std::as_writable_bytes(std::span(frame)));) {
      std::unique_lock guard(_lock);
      // False means that a stop was requested while the queue was still full.
      if (!_hasRoom.wait(guard, stop, [this] { return _frames.size() < FramesAhead; })) return;
      // Copied, not moved: the buffer must keep its size for the next ReadAll.
      _frames.push_back(frame);
    }
    std::scoped_lock guard(_lock);
    _isOver = true;
  }

  ChildProcess _child;
  std::mutex _lock;
  std::condition_variable_any _hasRoom;
  std::deque<Frame> _frames;
  bool _isOver = false;
  std::chrono::steady_clock::time_point _lastTaken = std::chrono::steady_clock::now();
  std::jthread _reader;  // last, so that it begins after all that it uses and ends before it
};

VideoPlayer::VideoPlayer() = default;
VideoPlayer::~VideoPlayer() = default;

bool VideoPlayer::CanPlay() { return !ChildProcess::FindProgram("ffmpeg").empty(); }

// A missing program gives an empty path, which can't be spawned; that error and one from starting
// the thread both end in OnError instead of reaching the caller.
void VideoPlayer::Play(const std::filesystem::path& file) try {
  Stop();
  auto& screen = Object().Get<UIPicture>();
  const int width = std::max(int(screen.Rect().Size().x), 1),
            height = std::max(int(screen.Rect().Size().y), 1);
  _picture = std::make_unique<LoosePicture>("video", width, height);
  // Zeros stand in the picture until the first frame is decoded.
  _picture->Write(Decoder::Frame(size_t(width * height)));
  screen.Show(_picture.get());
  _hasShownFrame = false;
  _decoder = std::make_unique<Decoder>(file, width, height);
} catch (const std::system_error& error) {
  Fail(error.what());
}

void VideoPlayer::Stop() { _decoder.reset(); }

// Stops before the event, so that a listener sees IsPlaying as false and may call Play again.
void VideoPlayer::Fail(const std::string& message) {
  Stop();
  OnError(message);
}

void VideoPlayer::EveryFrame() {
  const double now = World::Current().Clock().UnscaledTime();
  // Unscaled time, so the video also runs while the game is paused.
  if (!_decoder || now < _nextFrameAt) return;
  Decoder::Frame frame;
  const Decoder::State state = _decoder->Take(frame);
  if (!frame.empty()) {
    _picture->Write(std::move(frame));
    _hasShownFrame = true;
    // Half a game frame early, so that rounding can't cost a frame: 1/30 - 1/120 is 0.025 s. At 60
    // frames a second the next frame at 0.017 s is too early and the one at 0.033 s takes a
    // picture.
    _nextFrameAt = now + 1.0 / VideoFramesASecond - Clock::FrameLength / 2;
  } else if (state == Decoder::State::Silent) {
    Fail("the video has stopped");
  } else if (state == Decoder::State::Over) {
    // The child ended without one whole frame, so this counts as an error and not as a finish.
    if (!_hasShownFrame) return Fail("the file is no video");
    Stop();
    OnFinished();
  }
}

}  // namespace Engine
