// How building stays quick: what a step makes is kept in OUT/.made/HASH, where the hash covers all that its result depends
// on. A step whose folder is there needs no work.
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

    // Makes what isn't there yet, on all cores. Gives back the mistakes.
    std::vector<std::string> make(const std::vector<Step>&) const;
    // OUT's folders then hold exactly what these steps made, and .made nothing else. Gives back the mistakes.
    std::vector<std::string> publish(const std::vector<Step>&) const;

private:
    path out;
};

}  // namespace resc
