/*
 * Turns each recorded frame into one line of text, the whole-pixel positions of a type's living
 * instances, and holds these lines in memory. After the calls of add(), keep() writes them to a
 * file, or compare() checks them against one. Both rely on the same format, one line per frame.
 */
#include "trace.hpp"

#include <fmt/format.h>

#include <cmath>
#include <filesystem>
#include <fstream>
#include <stdexcept>

namespace {

const Type& known(std::string_view name) {
    const Type* type = Type::named(name);
    if (!type) throw std::runtime_error(fmt::format("there is no type '{}'", name));
    return *type;
}

// Rounds to whole pixels. Slightly less than a half still goes up, so that rounding errors don't make builds differ.
long pixel(double place) { return std::lround(std::floor(place + 0.5001)); }

}  // namespace

Trace::Trace(std::string_view name) : type(known(name)) {}

void Trace::add() {
    // Added even if no instance lives: an empty line then stands for the frame, and later lines
    // keep their numbers.
    std::string& places = frames.emplace_back();
    for (const Instance* it : type.members)
        if (detail::lives(it->handle())) places += fmt::format("{}{},{}", places.empty() ? "" : " ", pixel(it->x), pixel(it->y));
}

void Trace::keep(const std::string& file) const {
    std::filesystem::create_directories(std::filesystem::path(file).parent_path());
    std::ofstream out(file);
    for (const std::string& places : frames) out << places << '\n';
    if (!out.flush()) throw std::runtime_error("can't write " + file);
}

void Trace::compare(const std::string& file) const {
    const std::string advice = "\n    If the change is intended: mossgrove-plays --renew PLAY";
    std::ifstream in(file);
    if (!in) throw std::runtime_error("there is no " + file + advice);
    for (std::size_t i = 0; i < frames.size(); i++) {
        std::string kept;
        std::getline(in, kept);
        // Reading past the last line fails the stream, so a file with fewer frames is caught here
        // too, with `kept` empty.
        if (!in || kept != frames[i])
            throw std::runtime_error(fmt::format("{}, frame {} of {}: the instances of {} were at\n    {}\n    and are now at\n    {}{}", file, i + 1,
                                                 frames.size(), type.name, kept, frames[i], advice));
    }
    if (std::string more; std::getline(in, more)) throw std::runtime_error(file + " has more frames" + advice);
}
