/*
 * Spreads jobs over threads that share one counter: each thread takes the next number, runs that
 * job and reports to the progress bar. An error goes into the slot with the job's number, so no
 * two threads write to the same one. Empty slots are removed at the end, which keeps the order.
 */
#include "jobs.hpp"

#include <fmt/format.h>
#include <unistd.h>

#include <atomic>
#include <mutex>
#include <thread>

namespace resc {

namespace {

class Progress {
public:
    explicit Progress(std::size_t total) : total(total), shown(isatty(STDERR_FILENO) != 0 && total > 0) {}
    ~Progress() {
        if (shown) fmt::print(stderr, "\r\033[K");
    }
    void done(const std::string& name) {
        const std::scoped_lock lock(mutex);
        // The third of 4 jobs fills 90 / 4 = 22 of 30 places. total isn't 0 here, since run()
        // calls this only after a job.
        const std::size_t filled = ++count * width / total;
        if (shown) fmt::print(stderr, "\r\033[K[{:#<{}}{:.<{}}] {}/{} {}", "", filled, "", width - filled, count, total, name);
    }

private:
    static constexpr std::size_t width = 30;
    std::size_t total, count = 0;
    bool shown;
    std::mutex mutex;
};

}  // namespace

std::vector<std::string> run(std::vector<Job> jobs) {
    std::vector<std::string> mistakes(jobs.size());
    std::atomic<std::size_t> next = 0;
    {
        Progress progress(jobs.size());
        // Declared after progress, so the threads are joined before the bar is destroyed.
        std::vector<std::jthread> workers;
        for (unsigned i = 0; i < std::max(1u, std::thread::hardware_concurrency()) && i < jobs.size(); i++)
            workers.emplace_back([&] {
                for (std::size_t job; (job = next++) < jobs.size();) {
                    try {
                        jobs[job].work();
                    } catch (const std::exception& error) {
                        const std::string what = error.what();
                        mistakes[job] = what.starts_with(jobs[job].name) ? what : fmt::format("{}: {}", jobs[job].name, what);
                    }
                    progress.done(jobs[job].name);
                }
            });
    }
    std::erase(mistakes, "");
    return mistakes;
}

}  // namespace resc
