#include "tests/watcher/rules.hpp"

#include "core/layers.hpp"

namespace {

constexpr double leap = 20;        // pixels by which a step is longer than those before and after it
constexpr double pose = 20;        // pixels by which another picture may shift a character
constexpr int moment = 6;          // frames
constexpr int longest_slide = 12;  // frames in which the picture of a walk doesn't change
constexpr double short_way = 12;   // pixels
constexpr int most_treads = 4;     // pictures of a walk that leads nowhere
constexpr int longest_stop = 20;   // frames in the middle of a step

constexpr std::string_view characters[] = {"rova", "daroz", "duzazi", "dizura", "darud", "rozozi", "zideza", "dezoda", "zidoduduru"};
constexpr std::string_view other_pictures[] = {"face", "head", "hand", "snap", "shadow", "card", "bt"};  // effects, and parts of a character

std::string character_on(const Figure& it) {
    const auto shows = [&](std::string_view part) { return it.picture.find(part) != it.picture.npos; };
    if (it.type == "obj_afterimage" || std::ranges::any_of(other_pictures, shows)) return "";
    const auto* name = std::ranges::find_if(characters, shows);
    return name == std::end(characters) ? "" : std::string(*name);
}

// True if its depth is that of its feet, as for everybody in a room.
bool stands_on_floor(const Figure& it) {
    constexpr double tolerance_of_depth = 60;  // six pixels
    return !it.is_on_board && it.type != "obj_afterimage" && std::abs(it.depth - layer::standing_at(it.box.bottom + it.ground.y)) < tolerance_of_depth;
}

// The direction in which the picture of a walk looks; 0, 0 for other pictures.
draw::Point direction(const Figure& it) {
    static constexpr struct {
        std::string_view word;
        draw::Point way;
    } ways[] = {{"_walk_down", {0, 1}}, {"_walk_right", {1, 0}}, {"_walk_up", {0, -1}}, {"_walk_left", {-1, 0}},
                {"rovad", {0, 1}},      {"rovar", {1, 0}},       {"rovau", {0, -1}},    {"roval", {-1, 0}}};
    if (it.is_on_board || draw::sprite_frames(draw::sprite_named(it.picture)) < 2) return {};  // the boards' small figures slide as they like
    for (const auto& [word, way] : ways)
        if (it.picture.find(word) != it.picture.npos) return {it.is_mirrored ? -way.x : way.x, way.y};
    return {};
}

}  // namespace

// Compares how a character moves with how its feet go.
void CharacterRules::check_feet(Track& track, const Figure& now, draw::Point moved, const std::function<void(const std::string&)>& report) {
    const draw::Point looks = direction(now);
    const bool walks = length(looks) > 0 && now.picture == track.figure.picture, moves = length(moved) > 0.1, steps = now.frame != track.figure.frame;
    if (!walks || !moves || steps) track.slide = {};
    else track.slide.go_on(length(moved));
    if (track.slide.frames == longest_slide && track.slide.pixels > short_way) report("slides");
    if (!walks || !moves || looks.x * moved.x + looks.y * moved.y > -length(moved)) track.backwards = {};
    else track.backwards.go_on(length(moved));
    if (track.backwards.frames == moment && track.backwards.pixels > short_way) report("walks backwards");
    if (!walks || moves || steps || now.frame == 0) track.stop = 0;
    else if (++track.stop == longest_stop) report("stands with a foot in the air");
    if (!walks || moves) track.treads = 0;
    else if (steps && ++track.treads == most_treads) report("walks on the spot");
}

// Returns the track that goes on with this figure: its instance's, else the nearest of the character that no instance shows any more.
std::map<Id, CharacterRules::Track>::iterator CharacterRules::track_of(const Sight& now, Id id, const std::string& name, const Figure& figure) {
    auto track = tracks.find(id);
    if (track != tracks.end() || figure.is_on_board) return track;
    const auto far = [&](const auto& it) { return length(shift(it->second.figure.box, figure.box)); };
    for (auto it = tracks.begin(); it != tracks.end(); ++it)
        if (it->second.name == name && !it->second.figure.is_on_board && !now.figures.contains(it->first) && (track == tracks.end() || far(it) < far(track)))
            track = it;
    return track;
}

Faults CharacterRules::check(const Sight& before, const Sight& now) {
    Faults faults;
    if (now.room != before.room || now.is_game) {
        tracks.clear();
        gone_since.clear();
    }
    const bool rova_was_seen = std::ranges::any_of(tracks, [](const auto& it) { return it.second.name == "rova"; });
    std::map<Id, Track> next;
    for (const auto& [id, figure] : now.figures) {
        std::string name = character_on(figure);
        if (name.empty() && stands_on_floor(figure)) name = fmt::format("{}#{}", figure.type, id);
        if (name.empty() || figure.is_covered || now.is_game) continue;
        const auto report = [&](const std::string& what) { faults.push_back(fmt::format("{} {}, {}", name, what, figure.picture)); };
        const auto old = track_of(now, id, name, figure);
        if (old == tracks.end()) {
            const bool appears = !before.figures.contains(id) && !figure.is_on_board;
            next[id] = {.name = name, .figure = figure, .since = appears && !tracks.empty() ? now.frame : 0};
            const auto gone = gone_since.find(name);
            const long frames = gone == gone_since.end() ? moment : now.frame - gone->second;
            const bool is_late = gone != gone_since.end() && rova_was_seen && figure.type == "obj_caterpillarchara";  // a scene has ended without it
            if (appears && !figure.is_at_edge && (frames < moment || is_late)) report(fmt::format("is missing (for {} frames)", frames));
            continue;
        }
        Track track = std::move(old->second);
        tracks.erase(old);
        const draw::Point seen = shift(track.figure.box, figure.box);
        const draw::Point moved{seen.x + figure.ground.x - track.figure.ground.x, seen.y + figure.ground.y - track.figure.ground.y};
        const double way = std::min(length(seen), length(moved));  // neither the view's nor the scrolling board's
        const double step = std::max(0.0, way - (figure.picture == track.figure.picture ? 0 : pose));
        if (track.step > std::max(track.step_before, step) + leap) report(fmt::format("leaps (by {:.0f} pixels)", track.step));
        track.step_before = std::exchange(track.step, step);
        check_feet(track, figure, moved, report);
        track.figure = figure;
        next[id] = std::move(track);
    }
    for (const auto& [id, track] : tracks) {
        if (track.figure.is_at_edge || now.figures.contains(id)) continue;
        gone_since[track.name] = now.frame;
        if (const long frames = now.frame - track.since; frames < moment)
            faults.push_back(fmt::format("{} flashes up (for {} frames), {}", track.name, frames, track.figure.picture));
    }
    tracks = std::move(next);
    return faults;
}

Faults FighterRule::check(const Sight& now) {
    Faults faults;
    for (const auto& [id, it] : now.figures) {
        if (!it.is_fighter) continue;
        const long last = std::exchange(seen.try_emplace(id, now.frame).first->second, now.frame), frames = now.frame - last - 1;
        if (frames > 0 && frames < moment) faults.push_back(fmt::format("{} is missing (for {} frames), {}", it.type, frames, it.picture));
    }
    return faults;
}
