#pragma once
#include <sys/mman.h>

#include <cstddef>
#include <cstdint>
#include <new>
#include <vector>

namespace Engine {

// Room for whole pages of pictures and their files. It isn't cleared, and the system is asked to give it in
// large pieces: in small ones, that costs more time than unpacking the pixels.
template <class T>
struct PixelRoom {
  using value_type = T;
  static constexpr std::size_t Piece = 2 << 20;

  T* allocate(std::size_t count) {
    std::size_t size = count * sizeof(T);
    if (size >= Piece) size = (size + Piece - 1) / Piece * Piece;  // so that the last piece is large, too
    void* room = ::operator new(size, Alignment(count));
    if (size >= Piece) madvise(room, size, MADV_HUGEPAGE);
    return static_cast<T*>(room);
  }
  void deallocate(T* room, std::size_t count) { ::operator delete(room, Alignment(count)); }
  void construct(T* pixel) { ::new (pixel) T; }
  bool operator==(const PixelRoom&) const = default;

 private:
  static std::align_val_t Alignment(std::size_t count) {
    return std::align_val_t(count * sizeof(T) >= Piece ? Piece : alignof(std::max_align_t));
  }
};

// As 0xAABBGGRR. Those that are made without a value may have any.
using Pixels = std::vector<uint32_t, PixelRoom<uint32_t>>;

}  // namespace Engine
