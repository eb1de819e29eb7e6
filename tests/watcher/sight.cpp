/*
 * Takes down what a frame shows and sounds like, and tells in words how two such records differ.
 * sight_now gathers drawn sprites and texts, writers, sounds and the state of the game into a
 * Sight, so it must be called once the frame has been drawn. Figures and texts are keyed by their
 * painter's created(), which lets one sight be matched with the next. Boxes are in pixels of the
 * screen; adding ground gives the place in the room or on the board, so that a moving view can be
 * told from a moving figure. shift and length measure such moves.
 */
#include "tests/watcher/sight.hpp"

#include "battle/enemy.hpp"
#include "battle/heroes/heroes.hpp"
#include "board/cells.hpp"
#include "board/layers.hpp"
#include "board/tools/camera_frame.hpp"
#include "core/controls.hpp"
#include "core/globals.hpp"
#include "engine/draw/seen.hpp"
#include "engine/roster.hpp"
#include "engine/sound/heard.hpp"
#include "overworld/camera.hpp"
#include "overworld/walking/player.hpp"
#include "tests/pilots/pilots.hpp"
#include "text/writer.hpp"

// Declared outside the unnamed namespace, or they would be other types than those that exist<>()
// is to look for.
struct obj_encounterbasic;
struct obj_endbattle;

namespace {

// An area: 12 by 12 pixels are too few, 13 by 12 are enough.
constexpr double smallest_area = 150;  // pixels of a figure
constexpr double faintest = 0.1;       // alpha that can be seen
constexpr double edge = 32;            // pixels

double area(const Instance::Box& box) { return (box.right - box.left) * (box.bottom - box.top); }

// Whether the middle of the box lies in the other one, and that far from its edge.
bool holds_middle(const Instance::Box& outer, const Instance::Box& box, double from_edge = 0) {
    const double x = (box.left + box.right) / 2, y = (box.top + box.bottom) / 2;
    // A middle right on the border is outside. With from_edge 32, a box from 0 to 100 holds only
    // middles between 32 and 68.
    return x > outer.left + from_edge && x < outer.right - from_edge && y > outer.top + from_edge && y < outer.bottom - from_edge;
}

double nearest_to_0(std::initializer_list<double> all) {
    // Compares sizes but keeps the sign: of -1 and 4 it returns -1. The first wins a tie.
    return std::min(all, [](double a, double b) { return std::abs(a) < std::abs(b); });
}

std::map<Id, Figure> figures_now() {
    const View& view = world::view();
    const auto [board_x, board_y] = board::origin();
    const Instance::Box frame{0, 0, draw::frame_width, draw::frame_height};
    Instance::Box glass = shown_part_of_board();
    // From the room to the screen, as the boxes of the sprites are compared with it.
    glass = {glass.left - view.x, glass.top - view.y, glass.right - view.x, glass.bottom - view.y};
    const bool has_board = world::layer("BOARD_Tiles");
    std::map<Id, Figure> figures;
    for (const draw::SeenSprite& seen : draw::seen_sprites()) {
        // Null for what is too faint and for a painter that the roster doesn't find, so that one
        // test skips both.
        const Instance* painter = seen.alpha < faintest ? nullptr : Roster::find(seen.painter);
        if (!painter || !draw::sprite_exists(seen.sprite)) continue;
        const bool on_board = has_board && painter->depth > layer::closet_wall;
        const Instance::Box box = seen.box(), &seen_part = on_board ? glass : frame;
        // Must come before the map is touched, or a rejected sprite would leave an empty figure
        // behind.
        if (area(box) < smallest_area || !holds_middle(seen_part, box)) continue;
        Figure& figure = figures[painter->created()];
        // An instance may draw several sprites; the largest stands for it. After a body of 40 by
        // 80 pixels, a shadow of 30 by 10 changes nothing, and neither does a second sprite of
        // equal size.
        if (area(box) <= area(figure.box)) continue;
        // The frame is wrapped, as it may run beyond the last one: 7 of 4 becomes 3. max(1, ...)
        // prevents a division by zero.
        figure = {.type = std::string(painter->type().name),
                  .picture = draw::sprite_name(seen.sprite),
                  .frame = static_cast<int>(seen.frame) % std::max(1, draw::sprite_frames(seen.sprite)),
                  .box = box,
                  .ground = on_board ? draw::Point{view.x - board_x, view.y - board_y} : draw::Point{view.x, view.y},
                  .alpha = seen.alpha,
                  .depth = painter->depth,
                  .is_mirrored = seen.xscale < 0,
                  .is_covered = seen.is_covered(),
                  .is_at_edge = !holds_middle(seen_part, box, edge),
                  .is_on_board = on_board,
                  .is_fighter = dynamic_cast<const obj_monsterparent*>(painter) || dynamic_cast<const obj_heroparent*>(painter)};
    }
    return figures;
}

std::map<std::pair<Id, std::string>, draw::Point> texts_now() {
    std::map<std::pair<Id, std::string>, draw::Point> texts;
    // Single letters are left out, since a writer's would each become a text of their own; its
    // whole message is added below.
    for (const draw::SeenText& seen : draw::seen_texts())
        if (const Instance* painter = Roster::find(seen.painter); painter && seen.text.size() > 1 && seen.alpha >= faintest && !seen.is_covered())
            texts[{painter->created(), seen.text}] = seen.at;
    for (const obj_writer& writer : each<obj_writer>()) {  // draws each letter by itself
        std::string words = writer.message();
        // The words are part of the key, so a mark that comes or goes would make TextRule see
        // another text.
        std::erase(words, '|');
        std::ranges::replace(words, '&', ' ');  // where a line is full, its blank becomes a break while it writes
        texts[{writer.created(), words}] = {writer.x - world::view().x, writer.y - world::view().y};
    }
    return texts;
}

}  // namespace

// Pictures differ in size, so the edge that has moved least counts.
draw::Point shift(const Instance::Box& from, const Instance::Box& to) {
    // If the box goes from 100..140 to 104..160, the edges move by 4 and 20 and the middle by 12:
    // the shift is 4. One that widens equally on both sides hasn't moved, thanks to the middle.
    return {nearest_to_0({to.left - from.left, to.right - from.right, (to.left + to.right - from.left - from.right) / 2}),
            nearest_to_0({to.top - from.top, to.bottom - from.bottom})};
}

// The longer axis, not the diagonal: 3, 4 gives 4. check_feet needs this: a figure that looks
// right and moves by -4, 3 has the product -4, which equals -length, and so walks backwards.
double length(draw::Point it) { return std::max(std::abs(it.x), std::abs(it.y)); }

Sight sight_now() {
    const Ref<obj_mainchara> player = the<obj_mainchara>();
    // is_game silences most rules. is_lost needs a visible player and an interact of 0, so a scene
    // that holds the player may look elsewhere.
    Sight sight{.frame = world::frame(),
                .room = world::room_name(world::room()),
                .view = {world::view().x, world::view().y},
                .is_game = plays_a_game() || exists<obj_encounterbasic>() || exists<obj_endbattle>(),
                .is_press = button1_p() || button2_p(),
                .is_lost = player && player->visible && global::interact == 0 && scr_outside_camera(*player, 0),
                .darkness = draw::seen_darkness(),
                .figures = figures_now(),
                .texts = texts_now(),
                .typing = {},
                .sounds = {}};
    // For these a press doesn't count as closing the text. While button 2 is held none is listed,
    // and a press excuses a text that disappears.
    for (const obj_writer& writer : each<obj_writer>())
        if (writer.dialoguer && writer.halt == obj_writer::typing && !button2_h()) sight.typing.insert(writer.created());
    // Rounded to hundredths, so that pitches of 1.001 and 0.999 share the key 100. The count shows
    // SoundRule that a sound has begun again while the first is still heard.
    for (const auto& [name, pitch] : audio::all_heard()) sight.sounds[{name, std::lround(100 * pitch)}]++;
    return sight;
}

std::vector<std::string> changes(const Sight& before, const Sight& now) {
    std::vector<std::string> lines;
    const auto add = [&]<class... Args>(fmt::format_string<Args...> text, Args&&... args) {
        lines.push_back(fmt::format("{} ", now.frame) + fmt::format(text, std::forward<Args>(args)...));
    };
    // Figures are compared by this text, so moves lost in rounding make no line. With ground
    // added, a scrolling view doesn't list everything that stands still.
    const auto looks = [](const Figure& it) {
        return fmt::format("{} {} at {:.0f} {:.0f} alpha {:.1f} depth {:.0f}", it.picture, it.frame, (it.box.left + it.box.right) / 2 + it.ground.x,
                           it.box.bottom + it.ground.y, it.alpha, it.depth);
    };
    if (now.room != before.room) add("{}", now.room);
    if (!same(now.view.x, before.view.x) || !same(now.view.y, before.view.y)) add("view {:.0f} {:.0f}", now.view.x, now.view.y);
    for (const auto& [id, it] : before.figures)
        if (!now.figures.contains(id)) add("{}#{} gone", it.type, id);
    for (const auto& [id, it] : now.figures)
        if (const auto was = before.figures.find(id); was == before.figures.end() || looks(was->second) != looks(it)) add("{}#{} {}", it.type, id, looks(it));
    for (const auto& [text, at] : before.texts)
        if (!now.texts.contains(text)) add("text#{} gone: {}", text.first, text.second);
    for (const auto& [text, at] : now.texts)
        if (const auto was = before.texts.find(text); was == before.texts.end() || !same(was->second.x, at.x) || !same(was->second.y, at.y))
            add("text#{} at {:.0f} {:.0f}: {}", text.first, at.x, at.y, text.second);
    // Only a higher count makes a line; a sound that ends is passed over.
    for (const auto& [sound, count] : now.sounds)
        if (const auto was = before.sounds.find(sound); was == before.sounds.end() || was->second < count) add("sound {}", sound.first);
    return lines;
}
