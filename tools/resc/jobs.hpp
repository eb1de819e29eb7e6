// Runs jobs on all cores, with a progress bar if the output is a terminal.
#pragma once

#include <functional>
#include <string>
#include <vector>

namespace resc {

struct Job {
    std::string name;  // shown when the job has ended, and in front of its error message
    std::function<void()> work;
};

// Runs all jobs, even if some fail. Returns the error messages in the order of the jobs.
std::vector<std::string> run(std::vector<Job>);

}  // namespace resc
