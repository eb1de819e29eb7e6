// *.pic: pictures as rows of letters, several to a file.
//
//     # A line that starts with '#' is a comment.
//     picture spr_heart
//     .gg.gg.
//     ghggggf
//     ...
//     frame
//     (the next frame's rows)
//     picture spr_heart_blue like spr_heart g=w h=x f=v
//     picture spr_arrow_left like spr_arrow_right mirrored
#include <fmt/format.h>

#include <algorithm>

#include "canvas.hpp"
#include "files.hpp"

namespace resc {

namespace {

// picture NEW like OLD [mirrored] [a=b ...]
Picture variant(const std::vector<std::string>& order, const std::vector<Picture>& pictures) {
    const auto old = std::ranges::find(pictures, order[3], &Picture::name);
    if (old == pictures.end()) throw std::runtime_error(fmt::format("{} has to stand further up in this file", order[3]));
    Picture made{order[1], old->frames};
    for (Canvas& frame : made.frames) {
        const std::string before = frame.px;
        for (std::size_t i = 4; i < order.size(); i++) {
            const std::string& change = order[i];
            if (change == "mirrored") continue;
            if (change.size() != 3 || change[1] != '=') throw std::runtime_error(fmt::format("'{}' should be 'mirrored' or a change of colours such as g=w", change));
            for (std::size_t p = 0; p < before.size(); p++)
                if (before[p] == change[0]) frame.px[p] = change[2];
        }
        if (std::ranges::find(order, "mirrored") != order.end()) frame = frame.mirrored();
    }
    return made;
}

void add_row(Canvas& frame, const std::string& row) {
    const int width = static_cast<int>(row.size());
    if (frame.h > 0 && frame.w != width) throw std::runtime_error(fmt::format("this row has {} letters, the rows above have {}", width, frame.w));
    frame.w = width;
    frame.h++;
    frame.px += row;
}

}  // namespace

std::vector<Picture> draw_letters(const path& source) {
    std::vector<Picture> pictures;
    int line = 0;
    for (const std::string& text : split(read_text(source), '\n')) {
        line++;
        const auto order = words(text);
        if (order.empty()) continue;
        try {
            if (order[0] == "picture") {
                if (order.size() >= 4 && order[2] == "like") pictures.push_back(variant(order, pictures));
                else if (order.size() == 2) pictures.push_back({order[1], {Canvas()}});
                else throw std::runtime_error("write: picture NAME, or: picture NAME like OTHER ...");
            } else if (pictures.empty()) {
                throw std::runtime_error("a file starts with: picture NAME");
            } else if (order[0] == "frame") {
                if (pictures.back().frames.back().h > 0) pictures.back().frames.emplace_back();  // one before the first rows is fine too
            } else if (order.size() == 1) {
                add_row(pictures.back().frames.back(), order[0]);
            } else {
                throw std::runtime_error("a row has no blanks; see-through pixels are dots");
            }
        } catch (const std::exception& error) {
            mistake(source, line, error.what());
        }
    }
    return pictures;
}

}  // namespace resc
