/*
 * Builds the results of steps in folders named by their hashes, and links the files to their
 * places in OUT. make comes first, because publish only looks at what is in .made by then. publish
 * needs the complete list of steps, since it deletes whatever none of them claims.
 */
#include "store.hpp"

#include <fmt/format.h>

#include <map>
#include <set>

#include "jobs.hpp"

namespace resc {

namespace fs = std::filesystem;

Store::Store(const path& out) : out(out) { fs::create_directories(out / ".made"); }

std::vector<std::string> Store::make(const std::vector<Step>& steps) const {
    std::vector<Job> jobs;
    for (const Step& step : steps) {
        if (has(step)) continue;
        // The job refers to the caller's step instead of copying it, so the list has to outlive
        // run.
        jobs.push_back({step.name, [this, &step] {
                            const path half_done = made(step).string() + ".part";  // an interrupted build leaves no half folder under the final name
                            fs::remove_all(half_done);
                            fs::create_directories(half_done);
                            step.make(half_done);
                            // If step.make throws, this is never reached: has() stays false, and
                            // the next build tries again.
                            fs::rename(half_done, made(step));
                        }});
    }
    return run(std::move(jobs));
}

std::vector<std::string> Store::publish(const std::vector<Step>& steps) const {
    std::vector<std::string> mistakes;
    std::map<path, path> wanted;  // in OUT -> in .made
    std::set<path> folders, used;
    for (const Step& step : steps) {
        // Noted before the checks below, so that results which are only read by later steps stay
        // in .made.
        used.insert(made(step));
        if (step.folder.empty()) continue;
        folders.insert(out / step.folder);
        if (!has(step)) continue;
        for (const auto& file : fs::directory_iterator(made(step))) {
            const path target = out / step.folder / file.path().filename();
            // try_emplace keeps the first entry, so the step that comes first in the list supplies
            // the file.
            if (!wanted.try_emplace(target, file.path()).second)
                mistakes.push_back(fmt::format("{}: another source makes {} too", step.name, target.filename().string()));
        }
    }

    for (const path& folder : folders) {
        fs::create_directories(folder);
        for (const auto& file : fs::directory_iterator(folder))
            if (!wanted.contains(file.path())) fs::remove_all(file.path());
    }
    for (const auto& [target, kept] : wanted) {  // hard links: no second copy, and easily recognised as up to date
        if (fs::exists(target) && fs::equivalent(target, kept)) continue;
        // A hard link can't be created under a name that is taken.
        fs::remove(target);
        fs::create_hard_link(kept, target);
    }
    // Leftover .part folders go too, as no step claims their names.
    for (const auto& kept : fs::directory_iterator(out / ".made"))
        if (kept.is_directory() && !used.contains(kept.path())) fs::remove_all(kept.path());
    return mistakes;
}

}  // namespace resc
