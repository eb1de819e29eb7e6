#include "large_pages.hpp"

#include <malloc.h>
#include <unistd.h>

#include <cstdlib>
#include <filesystem>

void use_large_pages(char** argv) {
    mallopt(M_MMAP_THRESHOLD, 32 << 20);  // pictures lie side by side then: alone, few of them would fill a page
    // The C library asks for large pages only in a program's first moment, so the program starts once more.
    constexpr const char* tunables = "GLIBC_TUNABLES";
    if (std::getenv(tunables)) return;
    setenv(tunables, "glibc.malloc.hugetlb=1", 1);
    execv(std::filesystem::read_symlink("/proc/self/exe").c_str(), argv);
}
