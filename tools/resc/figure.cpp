// *.fig: a figure's recipe, from which all its pictures are drawn. docs/assets.md shows how to write one.
#include "figure.hpp"

#include <fmt/format.h>

#include "dyes.hpp"
#include "files.hpp"
#include "strokes.hpp"

namespace resc {

namespace {

using namespace figure;

// Looks up a word of the recipe. For an unknown one the error lists the words that are allowed, in
// the map's alphabetical order.
template <class Value>
Value one_of(const std::map<std::string, Value>& known, const std::string& word) {
    const auto found = known.find(word);
    if (found != known.end()) return found->second;
    std::string names;
    for (const auto& [name, value] : known) names += (names.empty() ? "" : ", ") + name;
    throw std::runtime_error(fmt::format("'{}' should be one of {}", word, names));
}

const std::map<std::string, View> views = {{"down", View::down}, {"right", View::right}, {"up", View::up}, {"left", View::left}};
const std::map<std::string, Layer> layers = {{"back", Layer::back},   {"legs", Layer::legs}, {"body", Layer::body}, {"arms", Layer::arms},
                                             {"cloak", Layer::cloak}, {"head", Layer::head}, {"face", Layer::face}, {"hat", Layer::hat},
                                             {"front", Layer::front}, {"tool", Layer::tool}};
// Both pairs of words share the two indices of Stance's arrays: left and right suit the front and
// back views, near and far the side views.
const std::map<std::string, std::size_t> sides = {{"left", 0}, {"near", 0}, {"right", 1}, {"far", 1}};

std::string two_colours(const std::string& word) {
    if (word.size() != 2) throw std::runtime_error(fmt::format("'{}' should be two colours, of the figure and of its outline", word));
    return word;
}

// One frame of a picture while its lines are read.
struct Frame {
    Stance stance;
    int w = 0, h = 0;    // size of the picture; 0: the figure's
    Point place;         // the figure's upper left corner in the picture
    int turned = 0;      // quarter turns clockwise
    std::string glow{};  // "": normal colours; else two letters, for the figure and its outline
    std::vector<std::string> strokes{};
};

// Pixel (x, y) goes to (h - 1 - y, x). In a drawing 4 wide and 6 high, the upper left corner (0,
// 0) goes to (5, 0), the upper right corner of the result, which is 6 wide and 4 high.
Canvas turned(const Canvas& upright) {
    Canvas lying(upright.h, upright.w);
    for (int y = 0; y < upright.h; y++)
        for (int x = 0; x < upright.w; x++) lying.put(upright.h - 1 - y, x, upright.at(x, y));
    return lying;
}

// Given to each Painter here as its source of stamps. It never returns, so a `stamp` in a recipe
// ends with this message.
const Canvas* no_stamps(const std::string& name) { throw std::runtime_error(fmt::format("figures can't use `stamp`, as for {}", name)); }

// Recolours a figure as a flat shape with an edge one pixel thick. The neighbours are read from
// `figure` while `flat` is written, so pixels already changed don't influence the test. Canvas::at
// gives '.' outside, so pixels at the border of the canvas count as edge too. Diagonal neighbours
// don't count.
Canvas glowing(const Canvas& figure, Colour inside, Colour edge) {
    Canvas flat = figure;
    for (int y = 0; y < figure.h; y++)
        for (int x = 0; x < figure.w; x++) {
            const bool outermost = figure.at(x, y - 1) == '.' || figure.at(x, y + 1) == '.' || figure.at(x - 1, y) == '.' || figure.at(x + 1, y) == '.';
            if (figure.at(x, y) != '.') flat.put(x, y, outermost ? edge : inside);
        }
    return flat;
}

// Turns a frame's description into its picture. The strokes come last, so they use the coordinates
// of the finished picture, lie on top of the figure and are neither turned nor recoloured by the
// glow.
Canvas finish(const Body& body, const Frame& frame) {
    Canvas figure = draw(body, frame.stance);
    if (!frame.glow.empty()) figure = glowing(figure, frame.glow[0], frame.glow[1]);
    for (int i = 0; i < frame.turned; i++) figure = turned(figure);
    // draw leaves 32 pixels free on each side. Without a `canvas` command these are cut off again:
    // a drawing 96 wide gives a picture 32 wide. This uses the size after turning, so an odd
    // number of quarter turns swaps width and height.
    Canvas canvas(frame.w ? frame.w : figure.w - 2 * margin, frame.h ? frame.h : figure.h - 2 * margin);
    // With place 0 0 the drawing starts at -32, -32, which brings the figure's own corner to the
    // picture's corner.
    canvas.blit(figure, frame.place.x - margin, frame.place.y - margin);
    Painter painter(no_stamps);
    painter.begin(canvas);
    for (const std::string& stroke : frame.strokes) painter.paint(stroke);
    return canvas;
}

// Commands that change a frame, each with the number of words that it needs, including itself.
using Words = std::vector<std::string>;
// Recipe::find compares `words` with the length of the line before apply runs, so the functions
// can index up to that number without a check.
struct Difference {
    std::size_t words;
    void (*apply)(Frame&, const Words&);
};
Point point(const Words& w, std::size_t at) { return {number(w[at]), number(w[at + 1])}; }
// `wear` and `without` add to a list when repeated; the other commands replace the earlier value.
// A further word after the point of `hand`, whatever it is, puts the arm in front.
const std::map<std::string, Difference> differences = {
    {"view", {2, [](Frame& f, const Words& w) { f.stance.view = one_of(views, w[1]); }}},
    {"look", {2, [](Frame& f, const Words& w) { f.stance.look = one_of(views, w[1]); }}},
    {"step", {2, [](Frame& f, const Words& w) { f.stance.step = number(w[1]); }}},
    {"lean", {2, [](Frame& f, const Words& w) { f.stance.lean = number(w[1]); }}},
    {"move", {4, [](Frame& f, const Words& w) { f.stance.moved[one_of(layers, w[1])] = point(w, 2); }}},
    {"wear", {2, [](Frame& f, const Words& w) { f.stance.worn.push_back(w[1]); }}},
    {"without", {2, [](Frame& f, const Words& w) { f.stance.left_out.push_back(one_of(layers, w[1])); }}},
    {"hand", {4, [](Frame& f, const Words& w) { f.stance.hands[one_of(sides, w[1])].emplace(point(w, 2), w.size() > 4); }}},
    {"hold",
     {4,
      [](Frame& f, const Words& w) {
          f.stance.held[one_of(sides, w[1])] = {w[2], number(w[3])};
      }}},
    {"foot", {4, [](Frame& f, const Words& w) { f.stance.feet[one_of(sides, w[1])] = point(w, 2); }}},
    {"turn", {2, [](Frame& f, const Words& w) { f.turned = number(w[1]); }}},
    {"canvas", {5, [](Frame& f, const Words& w) { f.w = number(w[1]), f.h = number(w[2]), f.place = point(w, 3); }}},
    {"glow", {2, [](Frame& f, const Words& w) { f.glow = two_colours(w[1]); }}},
};

// Reads a recipe command by command and remembers what the next line belongs to: rows or strokes
// of the last part, or the frames of an open picture. The body grows as lines are read. Frames are
// only collected at first; finish_picture draws them when a later order or the end of a file
// closes the picture.
class Recipe {
public:
    explicit Recipe(path folder) : folder(std::move(folder)) {}

    // Also called by `use`, in the middle of another file. The last part or picture has no order
    // after it, so it must be closed here.
    void read(const path& file) {
        each_line(file, [this](const std::string& text) { read_line(text); });
        finish_picture();
    }

    std::vector<Picture> pictures;

private:
    struct Order {
        std::size_t words;  // minimum number, including the order itself
        void (Recipe::*obey)(const Words&);
    };
    static const std::map<std::string, Order> orders;

    // Returns the entry for a line's first word, or null.
    template <class Order>
    static const Order* find(const std::map<std::string, Order>& orders, const Words& line) {
        const auto order = orders.find(line[0]);
        if (order == orders.end()) return nullptr;
        if (line.size() < order->second.words) throw std::runtime_error(fmt::format("'{}' needs more words", line[0]));
        return &order->second;
    }

    // '#' starts a comment, and ';' separates commands on one line. Without a '#', find returns
    // npos and substr keeps the whole text.
    void read_line(const std::string& text) {
        for (const std::string& one : split(text.substr(0, text.find('#')), ';')) read_command(one);
    }
    void read_command(const std::string& text) {
        const Words line = words(text);
        if (line.empty()) return;
        // The order of these tests decides what a line means. While rows are read, a single word
        // is a row even if it spells an order. Orders come before strokes, so that `part` or
        // `picture` can end a painted part. What no map knows is kept as a stroke, and the Painter
        // sees it only when finish draws the frame.
        if (line.size() == 1 && part_rows) row(line[0]);
        else if (const Order* order = find(orders, line)) (this->*order->obey)(line);
        else if (part_painter) part_painter->paint(text);
        else if (frames.empty()) throw std::runtime_error(fmt::format("'{}' is no command of a recipe", line[0]));
        else if (const Difference* difference = find(differences, line)) change_frames([&](Frame& f) { difference->apply(f, line); });
        else change_frames([&](Frame& f) { f.strokes.push_back(text); });
    }

    // --- The figure ---

    // Rows may end early: missing pixels are transparent.
    void row(const std::string& text) {
        // The drawing grows by one row, and in width if needed: after a drawing of 5 by 2, a row
        // of three letters gives 5 by 3 with two transparent pixels at the end. Rows are dyed
        // here, painted parts in finish_picture.
        Canvas& old = body.parts.back().drawing;
        Canvas grown(std::max(old.w, static_cast<int>(text.size())), old.h + 1);
        grown.blit(old, 0, 0);
        grown.rows(0, old.h, {dyed(text)});
        old = std::move(grown);
    }

    static void add_dyes(Dyes& dyes, const Words& w, std::size_t from) {
        for (; from < w.size(); from++) dyes.add(w[from]);
    }
    std::string dyed(const std::string& colours) const { return dyes(colours); }

    void size(const Words& w) { body.width = number(w[1]), body.height = number(w[2]); }
    static int optional_number(const Words& w, std::size_t which) { return w.size() > which ? number(w[which]) : 0; }
    // The length is checked before dyeing, which keeps it, since a dye replaces one letter by one
    // letter.
    std::string ramp(const std::string& colours) const {
        if (colours.size() != 3) throw std::runtime_error(fmt::format("'{}' should be three colours, dark to light", colours));
        return dyed(colours);
    }
    // The values follow the order of the fields in Arms, so a new field in the middle would shift
    // the rest. The same holds for legs and shoes.
    void arms(const Words& w) { body.arms = {number(w[1]), number(w[2]), number(w[3]), number(w[4]), ramp(w[5]), ramp(w[6]), optional_number(w, 7)}; }
    void legs(const Words& w) { body.legs = {number(w[1]), number(w[2]), number(w[3]), number(w[4]), ramp(w[5])}; }
    void shoes(const Words& w) { body.shoes = {number(w[1]), number(w[2]), ramp(w[3]), optional_number(w, 4)}; }
    void outline(const Words& w) { body.outline = w[1][0]; }
    void part(const Words& w) {
        // Frames still waiting must be drawn before the list of parts changes.
        finish_picture();
        const auto name = split(w[1], ':');
        Part part{one_of(layers, name[0]), name.size() > 1 ? name[1] : "", one_of(views, w[2]), point(w, 3), {}};
        // A part with a name of its own, such as `face:laugh`, replaces an earlier one of the same name and view.
        std::erase_if(body.parts,
                      [&](const Part& old) { return !part.name.empty() && old.layer == part.layer && old.name == part.name && old.view == part.view; });
        body.parts.push_back(std::move(part));
        // `part head down 3 4` has five words, so rows follow, and the drawing starts empty. With
        // a width and a height there are seven, so strokes follow on a canvas of that size.
        part_rows = w.size() < 7;
        if (part_rows) return;
        body.parts.back().drawing = Canvas(number(w[5]), number(w[6]));
        part_painter.emplace(no_stamps);
        // The painter goes on working on this canvas inside body.parts. The list must not change
        // until finish_picture has released the painter, so part, drop and dye call that first.
        part_painter->begin(body.parts.back().drawing);
    }
    void drop(const Words& w) {
        finish_picture();
        std::erase_if(body.parts, [layer = one_of(layers, w[1])](const Part& part) { return part.layer == layer; });
    }
    // Recolours the parts of one layer that exist now, in all views and under all names. `changes`
    // is local, so parts read later keep their own colours, unlike with `use`.
    void dye(const Words& w) {
        finish_picture();
        Dyes changes;
        add_dyes(changes, w, 2);
        for (Part& part : body.parts)
            if (part.layer == one_of(layers, w[1])) part.drawing.px = changes(part.drawing.px);
    }
    void use(const Words& w) {
        // The new changes are added to those in force, so a wardrobe part that uses another passes
        // its colours on. The copy brings back the old state afterwards.
        const Dyes before = dyes;
        add_dyes(dyes, w, 2);
        finish_picture();
        read(folder / "wardrobe" / (w[1] + ".part"));
        // read has closed the file's last part by now, so that part was still dyed with the
        // changes.
        dyes = before;
    }

    // Reads the lines of another figure up to its first picture.
    void like(const Words& w) {
        finish_picture();
        // Once false, this stays false: each_line still runs to the end of the file, but the
        // remaining lines are ignored.
        bool reading = true;
        each_line(folder / (w[1] + ".fig"), [&](const std::string& text) {
            reading = reading && !text.starts_with("picture ");
            if (reading) read_line(text);
        });
        // Closes the other figure's last part, so that the next lines of this recipe don't
        // continue it.
        finish_picture();
    }

    // --- Its pictures ---

    void picture(const Words& w) {
        finish_picture();
        pictures.push_back({w[1], {}});
        // A picture starts with one frame, a copy of the defaults. A bare `picture NAME` keeps
        // just this one until a `frame` follows.
        frames.push_back(usual);
        if (w.size() == 2) return;
        if (w.size() != 4 || (w[2] != "walk" && w[2] != "stand" && w[2] != "idle"))
            throw std::runtime_error("write: picture NAME, and perhaps stand, idle or walk with a view: picture NAME walk down");
        frames.back().stance.view = one_of(views, w[3]);
        // The second frame is a copy of the first with the body one pixel lower.
        if (w[2] == "idle") frames.push_back(frames.back()), frames.back().stance.moved[Layer::body] = {0, 1};  // it breathes
        if (w[2] != "walk") return;
        frames.resize(4);
        for (int step = 0; step < 4; step++) frames[static_cast<std::size_t>(step)].stance = {.view = one_of(views, w[3]), .step = step};
    }
    // Closes whatever is open, and does nothing if nothing is, so orders may call it freely. A
    // painted part gets its dyes here as a whole, while the painter's canvas is still the last
    // part. pictures.back() is valid because frames are present only after `picture` has added an
    // entry.
    void finish_picture() {
        part_rows = false;
        if (part_painter) body.parts.back().drawing.px = dyed(body.parts.back().drawing.px);
        part_painter.reset();
        for (const Frame& frame : frames) pictures.back().frames.push_back(finish(body, frame));
        frames.clear();
        open = 0;
    }
    void frame(const Words& w) {
        if (frames.empty()) throw std::runtime_error("`frame` must follow a `picture`");
        // The index of the frame about to be added: after a walk of four frames it is 4, so the
        // following lines change the fifth alone.
        open = frames.size();
        // A copy, because push_back may move the frames. `again` repeats it with its strokes and
        // glow; otherwise the new frame starts from the defaults and inherits view, size, place
        // and turns.
        const Frame last = frames.back();
        Frame next = usual;
        next.stance.view = last.stance.view, next.w = last.w, next.h = last.h, next.place = last.place, next.turned = last.turned;
        frames.push_back(w.size() > 1 && w[1] == "again" ? last : next);
    }
    // Changes the default for all following frames.
    void usually(const Words& w) {
        // Closes the picture, so a difference or stroke needs a new `picture` before it can
        // follow.
        finish_picture();
        const Words line(w.begin() + 1, w.end());
        // Strokes aren't in this map, so they can't become a default.
        const Difference* difference = find(differences, line);
        if (!difference) throw std::runtime_error(fmt::format("`usually` can't set '{}'", line[0]));
        difference->apply(usual, line);
    }
    // Changes the frames that the current lines describe: the last `frame`, or else all frames with which `picture` begins, such as the four of a walk.
    template <class Change>
    void change_frames(Change change) {
        // `open` is 0 after `picture`, so a line changes all its frames until the first `frame`
        // moves the start.
        for (std::size_t i = open; i < frames.size(); i++) change(frames[i]);
    }
    // Stays the folder of the first file, so `like` and `use` inside other files are looked up
    // from there too.
    path folder;
    // Carries over from picture to picture; nothing resets it.
    Body body;
    Dyes dyes;                            // colours that `use` replaces in its part
    bool part_rows = false;               // true: rows of letters belong to the last part
    std::optional<Painter> part_painter;  // set: strokes belong to the last part
    std::vector<Frame> frames;            // of the picture being read
    Frame usual{};                        // the default for each frame
    std::size_t open = 0;                 // index of the first frame that the current lines change
};

const std::map<std::string, Recipe::Order> Recipe::orders = {
    {"size", {3, &Recipe::size}},       {"arms", {7, &Recipe::arms}},       {"legs", {6, &Recipe::legs}}, {"shoes", {4, &Recipe::shoes}},
    {"outline", {2, &Recipe::outline}}, {"part", {5, &Recipe::part}},       {"drop", {2, &Recipe::drop}}, {"dye", {3, &Recipe::dye}},
    {"like", {2, &Recipe::like}},       {"usually", {2, &Recipe::usually}}, {"use", {2, &Recipe::use}},   {"picture", {2, &Recipe::picture}},
    {"frame", {1, &Recipe::frame}},
};
}  // namespace

std::vector<Picture> draw_figure(const path& source) {
    // The recipe's own folder is where `like` finds other figures and `use` finds the wardrobe.
    Recipe recipe(source.parent_path());
    recipe.read(source);
    return std::move(recipe.pictures);
}

}  // namespace resc
