#include "tests/watcher/sight.hpp"

#include "engine/draw/seen.hpp"
#include "engine/roster.hpp"
#include "engine/sound/heard.hpp"
#include "text/writer.hpp"

namespace {

constexpr double smallest_area = 150;  // of a figure, in pixels

Figure figure_of(const draw::SeenSprite& seen, const Instance& painter) {
    const double left = seen.x - draw::sprite_xorigin(seen.sprite) * seen.look.xscale, top = seen.y - draw::sprite_yorigin(seen.sprite) * seen.look.yscale;
    const double width = draw::sprite_width(seen.sprite) * seen.look.xscale, height = draw::sprite_height(seen.sprite) * seen.look.yscale;
    const Instance::Box box{std::min(left, left + width), std::min(top, top + height), std::max(left, left + width), std::max(top, top + height)};
    return {std::string(painter.type().name),
            draw::sprite_name(seen.sprite),
            static_cast<int>(seen.frame) % std::max(1, draw::sprite_frames(seen.sprite)),
            (box.left + box.right) / 2,
            box.bottom,
            box,
            seen.look.xscale,
            seen.look.yscale,
            seen.look.angle,
            seen.look.alpha,
            painter.depth};
}

double area(const Instance::Box& box) { return (box.right - box.left) * (box.bottom - box.top); }

}  // namespace

bool Figure::looks_like(const Figure& other) const {
    return picture == other.picture && frame == other.frame && std::abs(x - other.x) < 0.1 && std::abs(y - other.y) < 0.1 && std::abs(alpha - other.alpha) < 0.05 &&
           std::abs(angle - other.angle) < 1;
}

Sight sight_now() {
    const View& view = world::view();
    Sight sight{world::frame(), world::room_name(world::room()), {view.x, view.y, view.x + view.width, view.y + view.height}, {}, {}, {}};
    for (const draw::SeenSprite& seen : draw::seen_sprites()) {
        const Instance* painter = Roster::find(seen.painter);
        if (!painter || seen.look.alpha <= 0) continue;
        const Figure figure = figure_of(seen, *painter);
        if (area(figure.box) < smallest_area) continue;
        Figure& largest = sight.figures[static_cast<std::uint64_t>(painter->created())];
        if (area(figure.box) > area(largest.box)) largest = figure;
    }
    for (const draw::SeenText& seen : draw::seen_texts())
        if (const Instance* painter = Roster::find(seen.painter); painter && seen.alpha > 0.1 && !dynamic_cast<const obj_writer*>(painter))
            if (seen.text.size() > 1) sight.texts[{static_cast<std::uint64_t>(painter->created()), seen.text}] = {seen.x, seen.y};
    for (const std::string& name : audio::all_heard()) sight.sounds[name]++;
    for (const obj_writer& writer : each<obj_writer>()) sight.texts[{static_cast<std::uint64_t>(writer.created()), writer.message()}] = {writer.x, writer.y};
    return sight;
}

std::vector<std::string> changes(const Sight& before, const Sight& now) {
    std::vector<std::string> lines;
    const auto add = [&]<class... Args>(fmt::format_string<Args...> text, Args&&... args) {
        lines.push_back(fmt::format("{} ", now.frame) + fmt::format(text, std::forward<Args>(args)...));
    };
    if (now.room != before.room) add("{}", now.room);
    if (!same(now.view.left, before.view.left) || !same(now.view.top, before.view.top)) add("view {:.0f} {:.0f}", now.view.left, now.view.top);
    for (const auto& [id, figure] : before.figures)
        if (!now.figures.contains(id)) add("{}#{} gone", figure.type, id);
    for (const auto& [id, figure] : now.figures) {
        const auto was = before.figures.find(id);
        if (was != before.figures.end() && was->second.looks_like(figure)) continue;
        add("{}#{} {} {} at {:.1f} {:.1f} alpha {:.2f} depth {:.0f}", figure.type, id, figure.picture, figure.frame, figure.x, figure.y, figure.alpha, figure.depth);
    }
    for (const auto& [name, count] : now.sounds)
        if (const auto was = before.sounds.find(name); was == before.sounds.end() || was->second < count) add("sound {}", name);
    for (const auto& [text, at] : before.texts)
        if (!now.texts.contains(text)) add("text#{} gone: {}", text.first, text.second);
    for (const auto& [text, at] : now.texts)
        if (const auto was = before.texts.find(text); was == before.texts.end() || !same(was->second.x, at.x) || !same(was->second.y, at.y))
            add("text#{} at {:.0f} {:.0f}: {}", text.first, at.x, at.y, text.second);
    return lines;
}
