// *.fig: a figure's recipe, from which all its pictures are drawn. docs/assets.md shows how to write one.
#include "figure.hpp"

#include <fmt/format.h>

#include "files.hpp"
#include "strokes.hpp"

namespace resc {

namespace {

using namespace figure;

template <class Value>
Value one_of(const std::map<std::string, Value>& known, const std::string& word) {
    const auto found = known.find(word);
    if (found != known.end()) return found->second;
    std::string names;
    for (const auto& [name, value] : known) names += (names.empty() ? "" : ", ") + name;
    throw std::runtime_error(fmt::format("'{}' should be one of {}", word, names));
}

const std::map<std::string, View> views = {{"down", View::down}, {"right", View::right}, {"up", View::up}, {"left", View::left}};
const std::map<std::string, Layer> layers = {
    {"back", Layer::back}, {"legs", Layer::legs}, {"body", Layer::body}, {"arms", Layer::arms}, {"cloak", Layer::cloak}, {"head", Layer::head}, {"face", Layer::face}, {"hat", Layer::hat}, {"front", Layer::front}};
const std::map<std::string, std::size_t> sides = {{"left", 0}, {"near", 0}, {"right", 1}, {"far", 1}};

// One frame of a picture while its lines are read.
struct Frame {
    Stance stance;
    int w = 0, h = 0;  // of the picture, when it is larger than the figure
    Point place;       // of the figure in it
    int turned = 0;    // quarter turns clockwise
    std::string glow{};        // two colours, of the figure and its outline, instead of its own
    std::vector<std::string> strokes{};
};

Canvas turned(const Canvas& upright) {
    Canvas lying(upright.h, upright.w);
    for (int y = 0; y < upright.h; y++)
        for (int x = 0; x < upright.w; x++) lying.put(upright.h - 1 - y, x, upright.at(x, y));
    return lying;
}

const Canvas* no_stamps(const std::string& name) { throw std::runtime_error(fmt::format("there is no {} to stamp in a figure", name)); }

Canvas finish(const Body& body, const Frame& frame) {
    Canvas figure = draw(body, frame.stance);
    if (!frame.glow.empty()) {
        Canvas inside = figure;
        for (int y = 0; y < figure.h; y++)
            for (int x = 0; x < figure.w; x++) {
                const bool edge = figure.at(x, y - 1) == '.' || figure.at(x, y + 1) == '.' || figure.at(x - 1, y) == '.' || figure.at(x + 1, y) == '.';
                if (figure.at(x, y) != '.') inside.put(x, y, frame.glow[edge ? 1 : 0]);
            }
        figure = inside;
    }
    for (int i = 0; i < frame.turned; i++) figure = turned(figure);
    Canvas canvas(frame.w ? frame.w : figure.w - 2 * margin, frame.h ? frame.h : figure.h - 2 * margin);
    canvas.blit(figure, frame.place.x - margin, frame.place.y - margin);
    Painter painter(no_stamps);
    painter.begin(canvas);
    for (const std::string& stroke : frame.strokes) painter.paint(stroke);
    return canvas;
}

class Recipe {
public:
    explicit Recipe(path folder) : folder(std::move(folder)) {}

    void read(const path& file) {
        int line = 0;
        for (const std::string& text : split(read_text(file), '\n')) {
            line++;
            try {
                read_line(text);
            } catch (const std::exception& error) {
                mistake(file, line, error.what());
            }
        }
        finish_picture();
    }

    std::vector<Picture> pictures;

private:
    using Words = std::vector<std::string>;
    struct Order {
        std::size_t words;  // at least, with the order itself
        void (Recipe::*obey)(const Words&);
    };
    static const std::map<std::string, Order> orders, frame_orders;

    void read_line(const std::string& text) {
        const Words line = words(text);
        if (line.empty()) return;
        const auto obey = [&](const std::map<std::string, Order>& known) {
            const auto order = known.find(line[0]);
            if (order == known.end()) return false;
            if (line.size() < order->second.words) throw std::runtime_error(fmt::format("'{}' needs more words", line[0]));
            (this->*order->second.obey)(line);
            return true;
        };
        if (line.size() == 1 && part_rows) return row(line[0]);
        if (obey(orders)) return;
        if (part_painter) return part_painter->paint(text);
        if (frames.empty()) throw std::runtime_error(fmt::format("'{}' is no word of a recipe", line[0]));
        if (!obey(frame_orders)) each([&](Frame& f) { f.strokes.push_back(text); });
    }

    // --- The figure ---

    // Rows may end early: what is missing is see-through.
    void row(const std::string& text) {
        Canvas& old = body.parts.back().drawing;
        Canvas grown(std::max(old.w, static_cast<int>(text.size())), old.h + 1);
        grown.blit(old, 0, 0);
        grown.rows(0, old.h, {dyed(text)});
        old = std::move(grown);
    }

    using Dyes = std::map<Colour, Colour>;
    // Changes of colours such as abcd=IJKL, from a word on.
    static void add_dyes(Dyes& dyes, const Words& w, std::size_t from) {
        for (; from < w.size(); from++) {
            const auto change = split(w[from], '=');
            if (change.size() != 2 || change[0].size() != change[1].size()) throw std::runtime_error(fmt::format("'{}' should be a change of colours such as abcd=IJKL", w[from]));
            for (std::size_t c = 0; c < change[0].size(); c++) dyes[change[0][c]] = change[1][c];
        }
    }
    static std::string dyed(std::string colours, const Dyes& dyes) {
        for (Colour& c : colours)
            if (const auto dye = dyes.find(c); dye != dyes.end()) c = dye->second;
        return colours;
    }
    std::string dyed(const std::string& colours) const { return dyed(colours, dyes); }
    void size(const Words& w) { body.width = number(w[1]), body.height = number(w[2]); }
    void arms(const Words& w) { body.arms = {number(w[1]), number(w[2]), number(w[3]), number(w[4]), dyed(w[5]), dyed(w[6]), w.size() > 7 ? number(w[7]) : 0}; }
    void legs(const Words& w) {
        body.legs.hip = number(w[1]), body.legs.apart = number(w[2]), body.legs.thick = number(w[3]), body.legs.stride = number(w[4]);
        body.legs.trousers = dyed(w[5]);
    }
    void shoes(const Words& w) { body.legs.shoe_height = number(w[1]), body.legs.shoe_length = number(w[2]), body.legs.shoes = dyed(w[3]), body.legs.shoe_splay = w.size() > 4 ? number(w[4]) : 0; }
    void outline(const Words& w) { body.outline = w[1][0]; }
    void part(const Words& w) {
        finish_picture();
        const auto name = split(w[1], ':');
        Part part{one_of(layers, name[0]), name.size() > 1 ? name[1] : "", one_of(views, w[2]), {number(w[3]), number(w[4])}, {}};
        // A later part of the same name takes the place of the first.
        std::erase_if(body.parts, [&](const Part& old) { return !part.when.empty() && old.layer == part.layer && old.when == part.when && old.view == part.view; });
        body.parts.push_back(std::move(part));
        part_rows = w.size() < 7;
        if (part_rows) return;
        body.parts.back().drawing = Canvas(number(w[5]), number(w[6]));
        part_painter.emplace(no_stamps);
        part_painter->begin(body.parts.back().drawing);
    }
    void drop(const Words& w) {
        finish_picture();
        std::erase_if(body.parts, [layer = one_of(layers, w[1])](const Part& part) { return part.layer == layer; });
    }
    void dye(const Words& w) {
        finish_picture();
        Dyes changes;
        add_dyes(changes, w, 2);
        for (Part& part : body.parts)
            if (part.layer == one_of(layers, w[1]))
                part.drawing.px = dyed(part.drawing.px, changes);
    }
    void use(const Words& w) {
        const Dyes before = dyes;
        add_dyes(dyes, w, 2);
        finish_picture();
        read(folder / "wardrobe" / (w[1] + ".part"));
        dyes = before;
    }

    // --- Its pictures ---

    void picture(const Words& w) {
        finish_picture();
        pictures.push_back({w[1], {}});
        frames.emplace_back();
        if (w.size() == 2) return;
        if (w.size() != 4 || (w[2] != "walk" && w[2] != "stand" && w[2] != "idle"))
            throw std::runtime_error("write: picture NAME, and perhaps stand, idle or walk with a view: picture NAME walk down");
        frames.back().stance.view = one_of(views, w[3]);
        if (w[2] == "idle") frames.push_back(frames.back()), frames.back().stance.moved[Layer::body] = {0, 1};  // it breathes
        if (w[2] != "walk") return;
        frames.resize(4);
        for (int step = 0; step < 4; step++) frames[static_cast<std::size_t>(step)].stance = {.view = one_of(views, w[3]), .step = step};
    }
    void finish_picture() {
        part_rows = false;
        if (part_painter) body.parts.back().drawing.px = dyed(body.parts.back().drawing.px);
        part_painter.reset();
        for (const Frame& frame : frames) pictures.back().frames.push_back(finish(body, frame));
        frames.clear();
        open = 0;
    }
    void frame(const Words& w) {
        open = frames.size();
        const Frame last = frames.back();
        frames.push_back(w.size() > 1 && w[1] == "again" ? last : Frame{.stance = {.view = last.stance.view}, .w = last.w, .h = last.h, .place = last.place, .turned = last.turned});
    }
    // What the lines of a picture change: its last frame, or all four of a walk.
    template <class Change>
    void each(Change change) {
        for (std::size_t i = open; i < frames.size(); i++) change(frames[i]);
    }
    void canvas(const Words& w) { each([&](Frame& f) { f.w = number(w[1]), f.h = number(w[2]), f.place = {number(w[3]), number(w[4])}; }); }
    void turn(const Words& w) { each([&](Frame& f) { f.turned = number(w[1]); }); }
    void view(const Words& w) { each([&](Frame& f) { f.stance.view = one_of(views, w[1]); }); }
    void look(const Words& w) { each([&](Frame& f) { f.stance.look = one_of(views, w[1]); }); }
    void lean(const Words& w) { each([&](Frame& f) { f.stance.lean = number(w[1]); }); }
    void step(const Words& w) { each([&](Frame& f) { f.stance.step = number(w[1]); }); }
    void move(const Words& w) { each([&](Frame& f) { f.stance.moved[one_of(layers, w[1])] = {number(w[2]), number(w[3])}; }); }
    void wear(const Words& w) { each([&](Frame& f) { f.stance.worn.push_back(w[1]); }); }
    void without(const Words& w) { each([&](Frame& f) { f.stance.left_out.push_back(one_of(layers, w[1])); }); }
    void hand(const Words& w) { each([&](Frame& f) { f.stance.hands[one_of(sides, w[1])] = Stance::Hand{{number(w[2]), number(w[3])}, w.size() > 4}; }); }
    void foot(const Words& w) { each([&](Frame& f) { f.stance.feet[one_of(sides, w[1])] = Point{number(w[2]), number(w[3])}; }); }
    void glow(const Words& w) {
        if (w[1].size() != 2) throw std::runtime_error("write: glow and two colours, of the figure and of its outline");
        each([&](Frame& f) { f.glow = w[1]; });
    }

    path folder;
    Body body;
    Dyes dyes;                      // colours that a used part has otherwise
    bool part_rows = false;         // rows of letters belong to the last part
    std::optional<Painter> part_painter;  // or strokes do
    std::vector<Frame> frames;      // of the picture being read
    std::size_t open = 0;           // the first of those that its lines still change
};

const std::map<std::string, Recipe::Order> Recipe::orders = {
    {"size", {3, &Recipe::size}},   {"arms", {7, &Recipe::arms}},       {"legs", {6, &Recipe::legs}}, {"shoes", {4, &Recipe::shoes}},
    {"outline", {2, &Recipe::outline}}, {"part", {5, &Recipe::part}}, {"drop", {2, &Recipe::drop}},   {"dye", {3, &Recipe::dye}},   {"use", {2, &Recipe::use}},   {"picture", {2, &Recipe::picture}},
};
const std::map<std::string, Recipe::Order> Recipe::frame_orders = {
    {"frame", {1, &Recipe::frame}}, {"canvas", {5, &Recipe::canvas}}, {"turn", {2, &Recipe::turn}},       {"view", {2, &Recipe::view}},
    {"look", {2, &Recipe::look}},   {"lean", {2, &Recipe::lean}},   {"step", {2, &Recipe::step}},   {"move", {4, &Recipe::move}},     {"wear", {2, &Recipe::wear}},       {"without", {2, &Recipe::without}},
    {"glow", {2, &Recipe::glow}},   {"hand", {4, &Recipe::hand}},   {"foot", {4, &Recipe::foot}},
};

}  // namespace

std::vector<Picture> draw_figure(const path& source) {
    Recipe recipe(source.parent_path());
    recipe.read(source);
    return std::move(recipe.pictures);
}

}  // namespace resc
