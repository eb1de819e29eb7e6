// Work on all cores, with a progress bar when somebody is watching.
#pragma once

#include <functional>
#include <string>
#include <vector>

namespace resc {

struct Job {
    std::string name;  // shown while it runs, and before its mistake
    std::function<void()> work;
};

// Runs them all, whatever fails; gives back what went wrong, in the order of the jobs.
std::vector<std::string> run(std::vector<Job>);

}  // namespace resc
