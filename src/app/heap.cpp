#include "app/heap.h"

#include <malloc.h>
#include <sys/mman.h>
#include <unistd.h>

#include <cstdint>
#include <cstdlib>
#include <future>

namespace Client {

namespace {

constexpr int HeapAhead = 56 << 20; // bytes; the first island and its pictures
constexpr int HeapRoom = 256 << 20; // for those of all windows too

// Lets the heap grow, and tells where the new room begins. What lies behind `HeapAhead` is only used when it is needed,
// and comes in large pages where the system has some: a texture for a window takes a frame longer without them.
std::uintptr_t GrowHeap() {
    constexpr int block = 28 << 20;                                 // none in the heap can have more than 32 MB
    mallopt(M_MMAP_THRESHOLD, block + (1 << 20));                   // or large blocks would lie outside it
    mallopt(M_TOP_PAD, HeapRoom - block);                           // it grows by so much more than is asked for
    mallopt(M_TRIM_THRESHOLD, 2 * HeapRoom);                        // or it would shrink again at once
    void* volatile room = std::aligned_alloc(getpagesize(), block); // volatile: or the compiler would spare us it
    mallopt(M_TOP_PAD, block);                                      // or later it could ask for more than there is
    madvise(room, HeapRoom, MADV_HUGEPAGE);
    const auto begin = reinterpret_cast<std::uintptr_t>(room);
    std::free(room);
    return begin;
}

// Changes no byte, so the room may be in use already. In steps, since nobody else gets memory during one.
void FetchPages(std::uintptr_t begin) {
    constexpr int step = 256 << 10;
    for (int done = 0; done < HeapAhead; done += step)
        if (madvise(reinterpret_cast<void*>(begin + done), step, MADV_POPULATE_WRITE) != 0) return;
}

} // namespace

void FetchHeapAhead() {
    static const auto fetching = std::async(std::launch::async | std::launch::deferred, FetchPages, GrowHeap());
}

} // namespace Client
