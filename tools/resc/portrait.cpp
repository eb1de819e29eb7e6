// *.face: a speaker's portrait. Its parts are drawn over each other, and each expression is a line that lists its parts.
#include <fmt/format.h>

#include <algorithm>
#include <map>

#include "canvas.hpp"
#include "dyes.hpp"
#include "files.hpp"

namespace resc {

namespace {

// Texts refer to an expression by one letter. Its index here is the picture's frame.
const std::string expressions = "0123456789ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz";

constexpr Colour shadow = '-';  // in a part: the colour beneath it, one step darker

// "mouth:smile:speaking" is what "mouth:smile" looks like while the face speaks.
const std::string while_speaking = ":speaking";

struct Drawing {
    int x = 0, y = 0;
    std::vector<std::string> rows;
};

// A part of the face, such as the brows. A face shows one of its drawings.
struct Part {
    std::string name;
    bool always;  // true: a face that names no drawing shows the first one
    std::string first;
    std::map<std::string, Drawing> drawings;
};

struct Window {
    std::string picture;
    int width = 0, height = 0, x = 0, y = 0;
    bool speaking = false;
};

struct Face {
    Canvas quiet, speaking;
};

class Speaker {
public:
    explicit Speaker(path folder) : folder(std::move(folder)) {}

    void read(const path& file) {
        each_line(file, [this](const std::string& text) { read_line(words(text)); });
    }

    // Expressions without a `face` line look like face 0.
    std::vector<Picture> pictures() const {
        if (windows.empty() || !faces.contains(0)) throw std::runtime_error("a speaker needs a picture and at least the face 0");
        std::vector<Picture> made;
        for (const Window& window : windows) {
            Picture& picture = made.emplace_back(window.picture, std::vector<Canvas>(faces.rbegin()->first + 1));
            for (std::size_t frame = 0; frame < picture.frames.size(); frame++) {
                const Face& face = faces.at(faces.contains(frame) ? frame : 0);
                picture.frames[frame] = (window.speaking ? face.speaking : face.quiet).part(window.x, window.y, window.width, window.height);
            }
        }
        return made;
    }

private:
    using Words = std::vector<std::string>;

    void read_line(const Words& line) {
        if (line.empty()) return;
        const std::string& order = line[0];
        if (line.size() == 1 && open) open->rows.push_back(dyes(order));
        else if (order == "picture" && (line.size() == 4 || line.size() == 6)) picture(line);
        else if (order == "speaking" && line.size() == 2 && !windows.empty()) speaking(line[1]);
        else if ((order == "part" || order == "extra") && line.size() == 4) begin(line);
        else if (order == "use" && line.size() >= 4) use(line);
        else if (order == "face" && line.size() >= 2) faces[frame(line[1])] = draw(line);
        else throw std::runtime_error(fmt::format("'{}' should be letters, or picture, speaking, part, extra, use or face with what they need", order));
    }

    // The first picture shows the whole drawing; a later one may show only the part that begins at X Y.
    void picture(const Words& line) {
        windows.push_back({line[1], number(line[2]), number(line[3])});
        if (line.size() == 6) windows.back().x = number(line[4]), windows.back().y = number(line[5]);
    }

    // Adds a second picture of the whole drawing, with moving mouths.
    void speaking(const std::string& name) {
        windows.push_back(windows.front());
        windows.back().picture = name;
        windows.back().speaking = true;
    }

    // Reads parts that several speakers share, and places them here in other colours: use NAME X Y [a=b ...]
    void use(const Words& line) {
        left = number(line[2]), top = number(line[3]);
        for (std::size_t i = 4; i < line.size(); i++) dyes.add(line[i]);
        read(folder / (line[1] + ".part"));
        left = top = 0;
        dyes = {};
        open = nullptr;
    }

    // "brows:angry" is one drawing of the part "brows".
    struct Name {
        explicit Name(const std::string& word) : part(word.substr(0, word.find(':'))), drawing(word.substr(std::min(word.size(), part.size() + 1))) {}
        std::string part, drawing;
    };

    void begin(const Words& line) {
        const Name called(line[1]);
        auto part = std::ranges::find(parts, called.part, &Part::name);
        if (part == parts.end()) part = parts.insert(part, {called.part, line[0] == "part", called.drawing, {}});
        open = &part->drawings[called.drawing];
        *open = {left + number(line[2]), top + number(line[3]), {}};
    }

    static std::size_t frame(const std::string& letter) {
        const std::size_t place = letter.size() == 1 ? expressions.find(letter) : std::string::npos;
        if (place == std::string::npos) throw std::runtime_error(fmt::format("'{}' should be an expression's letter, as after \\E in a text", letter));
        return place;
    }

    Face draw(const Words& line) {
        open = nullptr;
        std::map<std::string, std::string> worn;  // the chosen drawing of each part
        for (const Part& part : parts)
            if (part.always) worn[part.name] = part.first;
        for (std::size_t i = 2; i < line.size(); i++) {
            const Name called(line[i]);
            const auto part = std::ranges::find(parts, called.part, &Part::name);
            if (part == parts.end() || !part->drawings.contains(called.drawing)) throw std::runtime_error(fmt::format("there is no {} further up", line[i]));
            worn[called.part] = called.drawing;
        }

        if (windows.empty()) throw std::runtime_error("a speaker's picture comes before the faces: picture NAME WIDTH HEIGHT");
        const Face face{dressed(worn, ""), dressed(worn, while_speaking)};
        if (std::ranges::any_of(windows, &Window::speaking) && face.speaking.px == face.quiet.px)
            throw std::runtime_error(fmt::format("this face speaks without moving: its mouth needs a second drawing, such as mouth:smile{}", while_speaking));
        return face;
    }

    Canvas dressed(const std::map<std::string, std::string>& worn, const std::string& moment) const {
        Canvas face(windows.front().width, windows.front().height);
        for (const Part& part : parts) {
            if (!worn.contains(part.name)) continue;
            const std::string& drawing = worn.at(part.name);
            const auto now = part.drawings.find(drawing + moment);
            put_on(face, now == part.drawings.end() ? part.drawings.at(drawing) : now->second);
        }
        face.outline();
        return face;
    }

    static void put_on(Canvas& face, const Drawing& drawing) {
        const Canvas below = face;
        face.rows(drawing.x, drawing.y, drawing.rows);
        for (int y = 0; y < face.h; y++)
            for (int x = 0; x < face.w; x++)
                if (face.at(x, y) == shadow) face.put(x, y, darker(below.at(x, y)));
    }

    path folder;
    std::vector<Window> windows;
    int left = 0, top = 0;  // offset of the parts that `use` reads
    Dyes dyes;
    std::vector<Part> parts;  // the lowest first
    Drawing* open = nullptr;  // the drawing to which rows of letters are added; null: none
    std::map<std::size_t, Face> faces;
};

}  // namespace

std::vector<Picture> draw_portrait(const path& source) {
    Speaker speaker(source.parent_path());
    speaker.read(source);
    return speaker.pictures();
}

}  // namespace resc
