/*
 * Plays the queued games one after the other inside the host's battle. play() is a coroutine that
 * step() resumes: it zooms in, runs a game, zooms out and has the misses paid before the next one.
 * `con` is the state they share; draw(), end_game() and the queries of obj_darud_game go by it.
 * Games end by request: over(), the last permitted miss and the time limit lead to end_game(),
 * which sets a flag that run() checks once per frame. The game object itself lives on until
 * fly_out() has covered the screen with snow.
 */
#include "enemies/darud/on_air.hpp"

#include "battle/heroes/heroes.hpp"
#include "battle/layers.hpp"
#include "battle/numbers.hpp"
#include "core/instances.hpp"
#include "core/layers.hpp"
#include "core/sounds.hpp"
#include "core/view.hpp"
#include "enemies/darud/fighter.hpp"
#include "enemies/darud/host.hpp"
#include "enemies/darud/popular_boy.hpp"
#include "gfx/screen_copy.hpp"
#include "minigames/banner.hpp"
#include "party/party.hpp"
#include "pictures/host.hpp"
#include "sounds/tv.hpp"
#include "text/portraits.hpp"
#include "text/writer.hpp"

namespace {

constexpr int lead = 5;                                            // frames until the first zoom
constexpr double hiss_volume = 0.25, never_less = 4;               // 0 to 1; frames left of the turn, so that it can't end during a game
constexpr double in_front_of_games = layer::before_the_black - 2;  // the light game's sight is at before_the_black - 1
constexpr int heroes_fly_for = 5;

void clear_words() {
    destroy_all<obj_face>();
    destroy_all<obj_writer>();
    destroy_all<obj_dmgwriter>();
}
// Needs the enemy to exist; the result isn't checked for null.
obj_darud_enemy& host() { return *the<obj_darud_enemy>(); }

}  // namespace

obj_darud_zoom::obj_darud_zoom() { depth = in_front_of_games; }
void obj_darud_zoom::create() {
    final_episode = host().minigameinsanity;
    hiss_on(true);
}
void obj_darud_zoom::clean_up() { hiss_on(false); }

void obj_darud_zoom::hiss_on(bool on) {
    // Stops the old loop first, so that switching on twice doesn't leave a second one running
    // without a handle.
    if (hiss) snd_stop(hiss);
    hiss = {};
    if (on) snd_volume(hiss = snd_loop(snd_tv_static), hiss_volume);
}

void obj_darud_zoom::step() {
    scr_turntimer(never_less);
    // Snow starts at 2 and draw() caps its opacity at 1. After the picture is taken it therefore
    // stays opaque for about five frames and fades during the next five.
    if (con == flies_in && picture_state == taken) snow = std::max(0.0, snow - 0.2);
    act.step();
    // Renewed in each step of the flight out, so the full 30 are still there when it ends.
    if (con == flies_out) global::inv = 30;
}

Sequence obj_darud_zoom::play() {
    // The queue must have its first game before fly_in() begins one, as front() is read without a
    // check.
    co_await frames(lead);
    for (;;) {
        co_await fly_in();
        if (final_episode) co_await surf();
        co_await run();
        co_await fly_out();
        // The game just played is still in front, so a size of 1 means it was the last. With three
        // games the sizes seen here are 3, 2 and 1, and payment happens here twice.
        if (queue.size() < 2) break;
        con = between;
        host().pay_for_misses();
        while (host().is_paying()) co_await frames(1);
        queue.erase(queue.begin());
        hiss_on(true);
    }
    host().come_back();
    destroy();
}

// --- In ----------------------------------------------------------------------------------------------------------------------------------

Sequence obj_darud_zoom::fly_in() {
    con = flies_in;
    surface_scale = 1;
    snow = 2;
    while (duzazi_is_changing()) co_await frames(1);
    clear_words();
    hide_heroes();
    picture_state = wanted;
    // The next draw() takes the picture, hence the frame of waiting. The game may only begin after
    // that, or it would be copied into the battle's picture.
    co_await frames(1);
    clear_words();
    begin(queue.front());
    co_await frames(9);
    move_heroes(true);
    // Only the first 9 of the 35 frames are seen, because draw() stops once `con` is running. With
    // the cubic curve the scale is then about 1 + 499 * (9/35)^3 = 9.5, while yoffset has just
    // reached its 100.
    scr_lerpvar(this, &obj_darud_zoom::surface_scale, surface_scale, 500, 35, ease::cubic, ease::in);
    scr_lerpvar(this, &obj_darud_zoom::yoffset, yoffset, 100, 9, ease::cubic, ease::in);
    co_await frames(7);
    hiss_on(false);
    co_await frames(2);
    con = running;
    snow = 0;
    if (const Ref<obj_darud_enemy_bg> stage = the<obj_darud_enemy_bg>()) stage->minigametimecon = obj_darud_enemy_bg::no_banner;
    const Game& now = *queue.front();
    if (now.title().empty()) co_return;
    const Ref<obj_minigame_banner> title = make<obj_minigame_banner>(x, y);
    title->mystring = now.title();
    title->haste = now.title_speed;
    title->depth = layer::over_the_battle + 1;
}

void obj_darud_zoom::begin(const Game* row) {
    if (const Ref<obj_darud_minigame_ui> display = the<obj_darud_minigame_ui>()) display->game = row, display->timer = 0;
    // make() runs before `row` is set, so a game that needs its row or the times_ functions has to
    // ask in begin() or later, not in create().
    game = make(row->object_type(), camerax(), cameray()).as<obj_darud_game>();
    game->row = row;
    game->begin();
}

void obj_darud_zoom::end_this_game() {
    if (!game) return;
    // The counts are kept per row with the host and outlive the game. They rise only here, and the
    // game is destroyed last because its row and misses are still read. Without a game nothing is
    // counted.
    auto& [times, flawless, surfed] = host().played[game->row];
    times++;
    flawless += game->misses == 0;
    surfed += surfing;
    game->destroy();
}

// --- On the air ----------------------------------------------------------------------------------------------------------------------------

Sequence obj_darud_zoom::run() {
    con = running;
    ends = false;
    const double time_limit = game->row->time_limit;
    for (int t = 1; !ends; t++) {
        // With a limit of 300 the request comes at t = 300, after 299 frames, and the wait below
        // completes the 300. A limit of 0 leaves the end to the game.
        if (time_limit > 0 && t >= time_limit) end_game(0);
        co_await frames(1);
    }
}

void obj_darud_zoom::end_game(int stays) {
    // The first request wins, and a later one can't change picture_stays. Requests during the
    // flight in, the flight out or the surfing are dropped, so a game must ask again if it still
    // wants to end.
    if (ends || con != running || surfing) return;
    ends = true;
    picture_stays = stays;
}

// --- Out -----------------------------------------------------------------------------------------------------------------------------------

Sequence obj_darud_zoom::fly_out() {
    constexpr int shrinks_for = 13;
    // From here on is_leaving() is true and is_on_air() false, even while the last picture stays.
    con = flies_out;
    co_await frames(picture_stays);
    scr_lerpvar(this, &obj_darud_zoom::surface_scale, 15, 1, shrinks_for, ease::cubic, ease::in);
    scr_lerpvar(this, &obj_darud_zoom::yoffset, yoffset, 0, shrinks_for, ease::cubic, ease::in);
    // 13 - 5 = 8 frames of waiting, so that the heroes land just when the picture has its normal
    // size.
    co_await frames(shrinks_for - heroes_fly_for);
    move_heroes(false);
    co_await frames(heroes_fly_for);
    hiss_on(true);
    // Six times 0.2 from 0: the snow is opaque from about the fifth frame and hides the change
    // from game to battle below.
    for (int t = 0; t < 6; t++) {
        snow += 0.2;
        co_await frames(1);
    }
    hiss_on(false);
    if (const Ref<obj_darud_minigame_ui> display = the<obj_darud_minigame_ui>()) {
        // The points must be handed over before the display is cleared. Without a stage they are
        // dropped.
        if (const Ref<obj_darud_enemy_bg> stage = the<obj_darud_enemy_bg>()) stage->addscore += display->myscore;
        display->game = nullptr;
        display->myscore = display->timer = 0;
    }
    // Not earlier: the game is still seen through the mouth while the picture shrinks.
    end_this_game();
    show_heroes();
    host().pointsmultiplierthisturn = 5;
    picture_state = none;
}

// --- The zoom into his mouth ------------------------------------------------------------------------------------------------------------------

// Replaces the heroes by copies in front of the host's mouth. These fly past the viewer.
void obj_darud_zoom::hide_heroes() {
    heroes.clear();
    for (const int slot : slots) {
        const Ref<obj_heroparent> hero = global::hero[slot].instance;
        if (!hero) continue;
        const Ref<obj_marker> copy = scr_dark_marker(hero->x, hero->y, hero->sprite);
        copy->frame = hero->frame;
        copy->frame_speed = hero->sprite == hero->hero_look.defend ? 0 : 1.0 / 6;
        copy->xscale = copy->yscale = hero->xscale;
        // In front of the zoom, so the copies are drawn after its draw() and don't get into the
        // picture it takes.
        copy->depth = depth - 1 - slot;
        hero->visible = false;
        heroes.push_back({copy, copy->x, copy->y});
    }
}
void obj_darud_zoom::move_heroes(bool away) {
    // One point per copy, by its place in `heroes` and not by slot: with an empty first slot, the
    // hero of the second takes the first point. There can't be more than three copies.
    constexpr draw::Point beyond[] = {{-200, 80}, {-300, 240}, {-400, 480}};
    constexpr double near_scale = 6;
    // The same path both ways: `away` only swaps start and end. The scale at home is taken to be
    // 2, whatever the copy had.
    const auto fly = [away](Ref<> who, double Instance::*what, double home, double there) {
        scr_lerpvar(who, what, away ? home : there, away ? there : home, heroes_fly_for, ease::cubic, ease::in);
    };
    for (std::size_t i = 0; i < heroes.size(); i++) {
        const auto& [copy, home_x, home_y] = heroes[i];
        fly(copy, &Instance::x, home_x, camerax() + beyond[i].x);
        fly(copy, &Instance::y, home_y, cameray() + beyond[i].y);
        fly(copy, &Instance::xscale, 2, near_scale);
        fly(copy, &Instance::yscale, 2, near_scale);
    }
}
void obj_darud_zoom::show_heroes() {
    for (const Copy& it : heroes) safe_delete(it.marker);
    heroes.clear();
    for (const int slot : slots)
        if (const Ref<obj_heroparent> hero = global::hero[slot].instance) hero->visible = true, hero->depth = layer::heroes - 20 * slot;
}

// Copies the screen, with a hole where the host's mouth is.
void obj_darud_zoom::take_picture() {
    copy_screen(picture);
    const draw::Keep keep;
    const draw::Onto onto(picture);
    // A fresh state, so that settings of the current drawing don't affect the mask; `keep` is made
    // before it to hold the old one. The surface begins at the corner of the view, hence the
    // camera is subtracted.
    draw::state() = draw::State();
    draw::state().blend = draw::blend::subtract;
    draw::sprite(spr_darud_grasp_mask, 0, x - camerax(), y - cameray(), {2, 2});
    picture_state = taken;
}

void obj_darud_zoom::draw() {
    if (con == running) return;
    index += 0.5;
    const auto draw_snow = [this] { draw::sprite(spr_darud_grasp_static, index, x, y, {2, 2, 0, colour::white, std::min(1.0, snow)}); };
    if (picture_state != taken) {
        draw::sprite(spr_darud_grasp_zoom_static, index, x, y, {2, 2});
        draw_snow();
        // After mouth and snow are drawn, so that the copy contains them. The enlarged copy
        // replaces them from the next draw() on.
        if (picture_state == wanted) take_picture();
        return;
    }
    // Scales around the mouth. If x is 400 right of the view's edge and the scale is 2, the
    // picture starts at x - 800; its point 400 is then 800 further right, at x again. Only yoffset
    // shifts it.
    const double left = x - (x - camerax()) * surface_scale, top = y - (y - cameray()) * surface_scale + yoffset;
    draw_screen_copy(picture, left, top, {surface_scale, surface_scale});
    draw_snow();
}

// --- For games ----------------------------------------------------------------------------------------------------------------------------------

static Ref<obj_darud_zoom> air() { return the<obj_darud_zoom>(); }

bool obj_darud_game::surfing() const { return air() && air()->surfing; }
bool obj_darud_game::is_on_air() const { return air() && air()->con == obj_darud_zoom::running; }
bool obj_darud_game::is_leaving() const { return !air() || air()->con > obj_darud_zoom::running; }
double obj_darud_game::channel_length() const { return air()->minigameinsanitytimermax; }
// With a channel of 120 frames and 30 left, the timer is set to 90. More frames than the channel
// has make the timer negative and so prolong it.
void obj_darud_game::hold_channel(int frames_left) const { air()->minigameinsanitytimer = air()->minigameinsanitytimermax - frames_left; }
void obj_darud_game::over(int stays) {
    if (air()) air()->end_game(stays);
}
void obj_darud_game::missed(int stays) {
    constexpr int most_failures = 3;
    misses++;
    global::inv = -1;
    // The host's count decides, not this game's `misses`. The comparison is `==`, so just the
    // third miss asks for the end, and further ones don't ask again.
    if (++host().minigamefailcount == most_failures) over(stays);
}
int obj_darud_game::times_played() const { return host().played[row].times; }
int obj_darud_game::times_flawless() const { return host().played[row].flawless; }
int obj_darud_game::times_surfed() const { return host().played[row].surfed; }
