// *.pic: pictures as rows of letters and strokes, several to a file. docs/assets.md shows them.
#include <fmt/format.h>

#include <algorithm>

#include "canvas.hpp"
#include "dyes.hpp"
#include "files.hpp"
#include "strokes.hpp"

namespace resc {

namespace {

// The result refers into the vector, so it must not be kept once another picture is added.
const Picture& named(const std::vector<Picture>& pictures, const std::string& name) {
    const auto found = std::ranges::find(pictures, name, &Picture::name);
    if (found == pictures.end()) throw std::runtime_error(fmt::format("{} must be drawn further up in this file", name));
    return *found;
}

// picture NEW like OLD [mirrored] [a=b ...]
Picture variant(const std::vector<std::string>& words, const std::vector<Picture>& pictures) {
    // Copies the frames, so that dyes and mirroring leave the older picture as it was. The caller
    // makes sure that there are at least four words; those after them are dyes, except `mirrored`.
    Picture made{words[1], named(pictures, words[3]).frames};
    Dyes dyes;
    for (std::size_t i = 4; i < words.size(); i++)
        if (words[i] != "mirrored") dyes.add(words[i]);
    for (Canvas& frame : made.frames) {
        frame.px = dyes(frame.px);
        if (std::ranges::find(words, "mirrored") != words.end()) frame = frame.mirrored();
    }
    return made;
}

// Reads one file line by line. Rows and strokes go to the painter, which begin() starts anew on
// the last frame of the last picture.
class Reader {
public:
    std::vector<Picture> pictures;

    void read(const std::string& line) {
        const auto order = words(line);
        if (order.empty()) return;
        // This is tested first because the other commands use pictures.back(), which needs at
        // least one picture.
        if (order[0] == "picture") start(order);
        else if (pictures.empty()) throw std::runtime_error("a file starts with: picture NAME");
        else if (order[0] == "size" && order.size() == 3) begin(Canvas(number(order[1]), number(order[2])));
        else if (order[0] == "frame") next_frame(order.size() == 2 && order[1] == "again");
        else painter.paint(line);
    }

private:
    void start(const std::vector<std::string>& order) {
        if (order.size() >= 4 && order[2] == "like") {
            pictures.push_back(variant(order, pictures));
        } else if (order.size() == 2) {
            pictures.push_back({order[1], {Canvas()}});
            begin(Canvas());
        } else {
            throw std::runtime_error("write: picture NAME, or: picture NAME like OTHER ...");
        }
    }

    void next_frame(bool again) {
        std::vector<Canvas>& frames = pictures.back().frames;
        if (frames.back().h == 0) return;  // `frame` above the first frame's rows has no effect
        // A copy, since emplace_back may move the frames and leave a reference dangling.
        const Canvas last = frames.back();
        frames.emplace_back();
        // After a frame of 16 x 16, `frame again` starts from its contents. Plain `frame` starts
        // from a new canvas, which is 16 x 16 too if `sized` is set.
        begin(again ? last : sized ? Canvas(last.w, last.h) : Canvas());
    }

    void begin(Canvas canvas) {
        sized = canvas.w > 0;
        pictures.back().frames.back() = std::move(canvas);
        painter.begin(pictures.back().frames.back());
    }

    bool sized = false;
    // The lambda keeps `this`, so a Reader must stay where it was made. It offers a picture's
    // first frame only.
    Painter painter{[this](const std::string& name) { return &named(pictures, name).frames.front(); }};
};

}  // namespace

std::vector<Picture> draw_letters(const path& source) {
    Reader reader;
    each_line(source, [&](const std::string& text) { reader.read(text); });
    std::erase_if(reader.pictures, [](const Picture& picture) { return picture.name.starts_with('_'); });  // parts for `stamp`, which the game doesn't use
    // A plain return would copy the member; std::move avoids that.
    return std::move(reader.pictures);
}

}  // namespace resc
