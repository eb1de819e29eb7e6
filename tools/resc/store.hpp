// A cache that keeps builds quick: the result of a step is stored in OUT/.made/HASH. The hash covers everything that the result depends on,
// so a step whose folder exists needs no work.
#pragma once

#include <functional>

#include "files.hpp"

namespace resc {

struct Step {
    std::string name;    // its source, for messages
    std::string hash;    // of everything that its result depends on
    std::string folder;  // in OUT, where its files belong; empty: they are only read by later steps
    std::function<void(const path& into)> make;
};

class Store {
public:
    explicit Store(const path& out);

    path made(const Step& step) const { return out / ".made" / step.hash; }
    bool has(const Step& step) const { return std::filesystem::exists(made(step)); }

    // Makes everything that is missing, on all cores. Returns error messages.
    std::vector<std::string> make(const std::vector<Step>&) const;
    // Afterwards OUT's folders contain exactly what these steps made, and .made nothing else. Returns error messages.
    std::vector<std::string> publish(const std::vector<Step>&) const;

private:
    path out;
};

}  // namespace resc
