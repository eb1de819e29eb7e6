#include "large_pages.hpp"

#include <malloc.h>
#include <unistd.h>

#include <cstdlib>
#include <filesystem>

void use_large_pages(char** argv) {
    mallopt(M_MMAP_THRESHOLD, 32 << 20);  // places pictures side by side: few would fill a large page alone
    // The C library reads this setting only at program start, so the program starts itself again.
    constexpr const char* tunables = "GLIBC_TUNABLES";
    if (std::getenv(tunables)) return;
    setenv(tunables, "glibc.malloc.hugetlb=1", 1);
    execv(std::filesystem::read_symlink("/proc/self/exe").c_str(), argv);
}
