/*
 * Runs parts of a play in forked processes and counts those that fail. The parent collects exits
 * when it needs a free place or the final count.
 */
#include "copy.hpp"

#include <fmt/format.h>
#include <sys/wait.h>
#include <unistd.h>

#include <stdexcept>
#include <thread>

#include "fresh_start.hpp"

namespace {

bool copied = false;
unsigned running = 0;
int failed = 0;

void collect() {
    int status = 0;
    if (::wait(&status) < 0) return;
    running--;
    if (WIFSIGNALED(status)) fmt::print("FAILED  a copy of the game crashed with signal {}\n", WTERMSIG(status));
    if (status != 0) failed++;
}

}  // namespace

bool begin_copy() {
    while (running >= std::max(1u, std::thread::hardware_concurrency())) collect();
    const std::string files = FreshStart::copy_files();
    // Text still buffered would otherwise be printed by both processes.
    std::fflush(stdout);
    const pid_t copy = fork();
    if (copy < 0) throw std::runtime_error("the game can't be copied: fork() failed");
    if (copy > 0) {
        running++;
        return false;
    }
    // The parent's other copies are not children of this process, so it must not wait for them.
    copied = true, running = 0, failed = 0;
    FreshStart::use_files(files);
    return true;
}

void end_copy() {
    std::fflush(stdout);
    FreshStart::remove_files();
    // Skips destructors and exit handlers, hence the explicit flush and removal above.
    _exit(0);
}

bool is_copy() { return copied; }

int failed_copies() {
    while (running > 0) collect();
    return failed;
}
