// What has happened since it was asked last: rooms, story points, flags, and every text that was shown.
#include "core/globals.hpp"
#include "engine/engine.hpp"
#include "tests/pilots/pilots.hpp"
#include "text/writer.hpp"

// Without line breaks: the writer's own come a frame later.
static std::string plain(std::string text) {
    std::erase(text, '|');
    std::ranges::replace(text, '&', ' ');
    return text;
}

std::vector<std::string> story() {
    static Room room;
    static double plot = -1;
    static std::array<Number, 9999> flags;
    static std::vector<std::pair<Ref<obj_writer>, std::string>> shown;
    std::vector<std::string> lines;
    if (world::room() != room) lines.push_back(fmt::format("\n{}: {}", world::frame(), world::room_name(room = world::room())));
    if (global::plot != plot) lines.push_back(fmt::format("plot {}", plot = global::plot));
    for (std::size_t i = 0; i < flags.size(); i++)
        if (global::flag.all[i] != flags[i]) lines.push_back(fmt::format("flag {} = {}", i, static_cast<double>(flags[i] = global::flag.all[i])));
    std::erase_if(shown, [](const auto& said) { return !said.first; });
    for (const obj_writer& writer : each<obj_writer>()) {
        const Ref<obj_writer> he = writer;
        auto said = std::ranges::find(shown, he, &std::pair<Ref<obj_writer>, std::string>::first);
        if (said == shown.end()) said = shown.emplace(said, he, "");
        if (const std::string text = plain(writer.message()); std::exchange(said->second, text) != text) lines.push_back("    " + text);
    }
    return lines;
}
