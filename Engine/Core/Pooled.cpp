#include "Engine/Core/Pooled.hpp"

#include <sys/mman.h>

#include <algorithm>
#include <cstdint>
#include <utility>

namespace Engine {
namespace {

// In bytes. A slab serves one size; large pages are those of the processor.
constexpr size_t Grain = 16, Largest = 1024, Slab = 16 << 10, LargePage = 2 << 20;

// Keeps what it once had, for the next thing of that size.
class Pool final : public std::pmr::memory_resource {
  struct Free {
    Free* next;
  };

  static size_t Rounded(size_t size, size_t alignment) {
    size_t step = std::max(alignment, Grain);
    return (std::max(size, Grain) + step - 1) & ~(step - 1);
  }

  void* do_allocate(size_t size, size_t alignment) override {
    size = Rounded(size, alignment);
    if (size > Largest) return std::pmr::new_delete_resource()->allocate(size, alignment);
    Free*& first = _free[size / Grain];
    if (!first) {
      std::byte* slab = TakeSlab();
      for (size_t i = Slab / size; i-- > 0;) first = new (slab + i * size) Free{first};
    }
    return std::exchange(first, first->next);
  }

  void do_deallocate(void* memory, size_t size, size_t alignment) override {
    size = Rounded(size, alignment);
    if (size > Largest) return std::pmr::new_delete_resource()->deallocate(memory, size, alignment);
    Free*& first = _free[size / Grain];
    first = new (memory) Free{first};
  }

  bool do_is_equal(const memory_resource& other) const noexcept override { return this == &other; }

  std::byte* TakeSlab() {
    if (_left == 0) {
      _page = static_cast<std::byte*>(::operator new(LargePage, std::align_val_t(LargePage)));
      madvise(_page, LargePage, MADV_HUGEPAGE);  // only a wish
      _left = LargePage;
    }
    return _page + (_left -= Slab);
  }

  Free* _free[Largest / Grain + 1] = {};
  std::byte* _page = nullptr;
  size_t _left = 0;
};

}  // namespace

std::pmr::memory_resource* Pooled::Memory() {
#if __has_feature(address_sanitizer)
  return std::pmr::new_delete_resource();  // so that it sees each thing
#endif
  static auto* pool = new Pool;  // never destroyed: things may end while the program does
  return pool;
}

}  // namespace Engine
