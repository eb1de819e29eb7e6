/*
 * Runs a photo session in battle: the player moves a viewfinder and takes one picture, which can
 * bring mercy, words and points. One coroutine, session(), leads from the scene to the printed
 * photo, and draw_end() moves it on. The motif, chosen by the enemy's wish, plays the scene and
 * judges the shot, but a hero in focus takes precedence. The drawing methods read what the
 * coroutine leaves in `taken`, `over`, `flash` and `praise_timer`, and count the last two
 * themselves.
 */
#include "enemies/zavuvo/camera.hpp"

#include "battle/controller.hpp"
#include "battle/heroes/heroes.hpp"
#include "core/controls.hpp"
#include "core/easing.hpp"
#include "core/fresh.hpp"
#include "core/globals.hpp"
#include "core/numbers.hpp"
#include "core/shapes.hpp"
#include "core/sounds.hpp"
#include "core/vectors.hpp"
#include "core/view.hpp"
#include "flags/battle.hpp"
#include "overworld/scenery/movers.hpp"
#include "party/party.hpp"
#include "pictures/vovazo.hpp"
#include "pictures/zavuvo.hpp"
#include "show/points_box.hpp"
#include "sounds/answers.hpp"
#include "sounds/battle.hpp"
#include "sounds/stage.hpp"
#include "text/glyphs.hpp"
#include "text/messages.hpp"
#include "text/portraits.hpp"
#include "text/writer.hpp"

namespace {

constexpr int scene_begins = 10, shutter_from = 36, fades_in = 10;  // frames
constexpr double pace = 10;
constexpr int shutter_flash = 12;  // frames; in the first one, which the photo shows, the screen isn't white yet

constexpr Text approving[] = {{"* Good, good, EYE approve!", "photo_good_1"}, {"* Confidence, baby, CONFIDENCE!", "photo_good_2"}};
constexpr Text comfort{"* That's okay, baby! Give it another SSSHOT!", "photo_bad"};
constexpr Text perfect{"* A PERFECT SHOT!! DON'T KNOW WHO WANTS IT, BUT STILL!", "photo_perfect"};
constexpr Text too_late{"* UUMM!! Maybe actually&press ~1 to take a photo&next time?", "photo_too_late"};
// Indexed by the hero's number in who::, so the entries must keep that order; the empty one fills
// place 0.
struct {
    Text first, later;
} constexpr heroes_photos[] = {
    {},
    {{"* Nice! That one's going in my Rova compilation!", "photo_rova_1"}, {"* Stop! My Rova compilation is full!", "photo_rova_2"}},
    {{"* Oh! A wild Daroz photo! ... Arms inside the ride, folks!", "photo_daroz_1"}, {"* What is this, a Daroz safari?", "photo_daroz_2"}},
    {{"* Duzazi photo!? We can sell that! Here's 100PTs!", "photo_duzazi_1"}, {"* More Duzazi!? No, we need the scarcity!!", "photo_duzazi_2"}},
};

// Returns null for `blink`, and session() needs a motif, so this controller must not be started
// for that wish.
std::unique_ptr<Motif> motif_of(const obj_zavuvo_enemy& enemy) {
    switch (enemy.wish()) {
        case Wish::anybody: return anybody();
        case Wish::smile: return smile(false);
        case Wish::tongue:
        case Wish::other_tongue: return tongue();
        case Wish::explosion: return explosion();
        case Wish::duzazi: return crowd();
        case Wish::other_smile: return smile(enemy.acedrotationphoto);
        case Wish::family: return family();
        case Wish::pose: return pose();
        case Wish::pipes: return pipes(enemy.acedrotationphoto);
        case Wish::palms: return palms(enemy.acedrotationphoto);
        case Wish::volley: return volley();
        case Wish::fireworks: return fireworks();
        case Wish::guests: return guests();
        case Wish::blink: break;  // it has a camera of its own
    }
    return {};
}

// Smaller than the hero's full area, by 14 at each side and 10 at the top, so a photo that just
// grazes the edge doesn't show the hero.
Instance::Box shape_of(const obj_heroparent& hero) { return {hero.x + 14, hero.y + 10, hero.x + hero.hero_look.width - 14, hero.y + hero.hero_look.height}; }

// Returns false if figures must take their places before the camera appears.
bool comes_at_once(Wish wish) { return wish != Wish::anybody && wish != Wish::smile && wish != Wish::other_smile && wish != Wish::duzazi; }

}  // namespace

const Text nothing_shot{"* Nothing!? You shot nothing!? Shows why you keep me off!", "photo_nothing"};
const Text not_posed{"* Photo at the right moment for extra power!", "photo_not_posed"};
const Text not_centred{"* Rule of thirds? No! Try to center your target, folks!", "photo_not_centred"};

// The goals count from the starting places, so a second call doesn't push the figures further.
// tidy_up() brings them back.
void make_room(bool daroz_stays) {
    constexpr double step_aside = 180;
    for (obj_monsterparent& it : each<obj_monsterparent>()) scr_move_to_point_over_time(it, it.xstart + step_aside, it.ystart, 8);
    for (obj_heroparent& it : each<obj_heroparent>())
        if (!daroz_stays || it.character != who::daroz) scr_move_to_point_over_time(it, it.xstart - step_aside, it.ystart, 8);
}

std::string kind_words() { return fresh(approving)(); }
Text missed_all(const Camera& camera) {
    return camera.on_the_show() ? nothing_shot : Text{"* You missed! Try to take a real photo next time!", "photo_missed"};
}

// --- What a photo is worth -------------------------------------------------------------------------------------------------------------------

bool Motif::promising(const Camera& camera) const { return camera.hero_in_focus() != who::nobody || caught(camera); }
Text Motif::missed(const Camera& /*unused*/) const { return nothing_shot; }

// If a hero is in focus, the photo counts as one of this hero, whatever else it shows.
Verdict Motif::judge(const Camera& camera) const {
    if (const int hero = camera.hero_in_focus(); hero != who::nobody) return camera.hero_photo(hero);
    const bool show = camera.on_the_show(), good = caught(camera);
    // A failed photo can still earn mercy, as worth() is told about `good` and its result is used
    // for both outcomes.
    const Worth it = worth(camera, good);
    const double mercy = show ? camera.with_power(it.show, it.show_power) : camera.with_power(it.usual, it.usual_power);
    if (good) return {mercy, show ? perfect() : kind_words(), true};
    return {mercy, show ? missed(camera)() : comfort()};
}

Verdict obj_zavuvo_photo_controller::hero_photo(int hero) const {
    // Marks the hero as photographed and gets the old value in one go. This happens before the
    // test for the show, so a photo taken elsewhere uses up the first words, and for Duzazi the
    // 100 points.
    const bool first = std::exchange(global::flag[flag_heroes_photographed + (hero - who::rova)], 1) <= 0;
    const Text& words = first ? heroes_photos[hero].first : heroes_photos[hero].later;
    if (!on_the_show()) return {0, kind_words()};
    constexpr int worth = 100;  // the first photo of Duzazi
    return {0, words(), false, hero == who::duzazi && first ? worth : 0};
}

bool obj_zavuvo_photo_controller::sees(const Instance::Box& it) const {
    return it.left <= x + width / 2 && it.right >= x - width / 2 && it.top <= y + height / 2 && it.bottom >= y - height / 2;
}
bool obj_zavuvo_photo_controller::focuses(const Instance::Box& it, double around) const {
    // The clamped point is the one in the box that is nearest to the camera's centre, or the
    // centre itself if it lies inside. With x at 150 and a box from 100 to 140 at the same height,
    // the distance is 10.
    return distance(x, y, std::clamp(x, it.left, it.right), std::clamp(y, it.top, it.bottom)) <= reticle + around;
}
bool obj_zavuvo_photo_controller::sees(int hero) const {
    for (const obj_heroparent& it : each<obj_heroparent>())
        if (it.character == hero) return sees(shape_of(it));
    return false;
}
int obj_zavuvo_photo_controller::hero_in_focus() const {
    const obj_heroparent* best = nullptr;
    double nearest = HUGE_VAL;
    for (const obj_heroparent& it : each<obj_heroparent>()) {
        const double away = distance(x, y, it.x + it.hero_look.width / 2, it.y + it.hero_look.height / 2);
        if (away >= nearest) continue;
        nearest = away;
        best = &it;
    }
    // Just the nearest hero is tested: if this one is out of the picture, nobody is in focus. On a
    // tie the earlier hero stays.
    return best && sees(shape_of(*best)) ? best->character : who::nobody;
}

// --- The session ---------------------------------------------------------------------------------------------------------------------------------

void obj_zavuvo_photo_controller::create() {
    depth = the<obj_battlecontroller>()->depth - 1;
    x = camerax() + 320;
    y = cameray() + 160;
    alpha = 0;
    faces = global::faceaction;
    steps = session();
}

void obj_zavuvo_photo_controller::draw_end() {
    introtimer++;
    steps.step();
}

Sequence obj_zavuvo_photo_controller::session() {
    // Nine frames of waiting. A camera that comes at once reaches alpha 0.9 here and is all but
    // ready when the scene begins; otherwise it starts to fade in only then, while the figures
    // take their places.
    for (int t = 1; t < scene_begins; t++) {
        if (comes_at_once(enemy->wish())) alpha += 1.0 / fades_in;
        co_await frames(1);
    }
    motif = motif_of(*enemy);
    motif->begin(*this);
    for (;; timer++) {
        aim();
        motif->frame(*this);
        if (std::exchange(good, alpha >= 1 && motif->promising(*this)) != good) snd_play(snd_graze);
        co_await frames(1);
        alpha = std::min(1.0, alpha + 1.0 / fades_in);
        if (button1_p() && introtimer >= shutter_from) break;
        constexpr int kept = 7;  // frames
        // A busy motif holds the clock seven frames before the end, so time can't run out during
        // its action, and the bar in draw_finder() waits there as well.
        if (motif->busy()) timer = std::min(timer, timer_duration - kept);
        if (timer + 1 >= timer_duration) {
            over = true;
            break;
        }
    }
    if (over) snd_play(snd_wrong);
    else take_photo();
    tidy_up();
    add_mercy();  // the numbers appear where the enemies stand
    co_await frames(1);
    say(over ? substringargs(too_late(), {scr_get_input_name(button::confirm)}) : verdict.words);

    constexpr int rise_time = 20, fall_time = 10;
    constexpr double out_of_view = 440;
    x = camerax() + 320;
    // For a taken photo, `flash` keeps the press on the shutter from also closing the print.
    // draw_screen() counts it down, so this loop can't end unless that is called.
    for (int t = 1; flash > 0 || !button1_p(); t++) {
        // Rises from 480 to 200 below the camera's top, with some overshoot; after 20 frames the
        // capped t holds it there. The fall below starts from the same 200.
        y = ease_out_back(std::min(t, rise_time), cameray() + 480, -280, rise_time);
        tilt = ease_out_back(std::min(t, rise_time), -50, 60, rise_time);
        co_await frames(1);
    }
    // Takes "Great shot!" off the screen before the print falls.
    praise_timer = 0;
    co_await frames(1);
    for (int t = 1; t <= fall_time; t++) {
        y = ease_in_sine(t, cameray() + 200, out_of_view, fall_time);
        co_await frames(1);
    }
    if (verdict.points > 0) {
        const Ref<obj_dw_points_fake_ui> points = make<obj_dw_points_fake_ui>();
        points->yy -= 60;
        points->alarm[0] = 60;
        points->add_points(verdict.points);
        points->show_point_increase();
        while (exists<obj_dw_points_fake_ui>()) co_await frames(1);
    }
    destroy();
}

void obj_zavuvo_photo_controller::aim() {
    x = std::clamp(x + pace * (right_h() - left_h()), camerax() + 100, camerax() + 540);
    y = std::clamp(y + pace * (down_h() - up_h()), cameray() + 80, cameray() + 256);
}

void obj_zavuvo_photo_controller::take_photo() {
    snd_play_volume(snd_camera_flash, 0.8);
    taken = true;
    flash = shutter_flash;
    draw::copy_frame(frame_copy);
    // The part is measured from the view's corner, so the camera's position is subtracted.
    photo_part = {x - camerax() - width / 2, y - cameray() - height / 2, width, height};
    // Needs the figures where the shutter caught them, so it must run before tidy_up(), which also
    // destroys the motif that is asked here and on the next line.
    verdict = motif->judge(*this);
    printed = motif->is_printed();
    praise_timer = verdict.great ? 1 : 0;
    if (verdict.great) enemy->photosuccessballoon = true;
}

void obj_zavuvo_photo_controller::add_mercy() const {
    // A hero's photo has 0 mercy and passes through here without effect; larger amounts are cut to
    // 100.
    for (const obj_monsterparent& it : each<obj_monsterparent>())
        if (in_fight(it.myself) && it.alpha > 0 && verdict.mercy > 0) scr_mercyadd(it.myself, std::min(100.0, verdict.mercy));
}

// Moves all figures back to their places.
void obj_zavuvo_photo_controller::tidy_up() {
    // Called by session() and again by clean_up(). The motif is the sign that there is something
    // to undo, so the second call does nothing, and neither does one before the scene begins.
    if (!motif) return;
    motif.reset();
    // The movers go first, or they could pull the figures away from the places set below.
    destroy_all<obj_move_to_point>();
    for (obj_monsterparent& it : each<obj_monsterparent>()) it.x = it.xstart, it.y = it.ystart;
    for (obj_heroparent& it : each<obj_heroparent>()) it.x = it.xstart, it.y = it.ystart;
    for (const std::string_view hero : {"rova", "daroz", "duzazi"}) scr_battle_sprite_reset(hero);
    global::faceaction = faces;
}
void obj_zavuvo_photo_controller::clean_up() { tidy_up(); }

void obj_zavuvo_photo_controller::say(const std::string& words) {
    destroy_all<obj_writer>();
    destroy_all<obj_face>();  // so that the host rises anew
    msgset(0, words + "/%");
    if (!on_the_show()) return void(scr_battletext_default(*enemy));
    enemy->set_speaker();
    scr_battletext(*enemy);
}

// --- Its look ----------------------------------------------------------------------------------------------------------------------------------------

void obj_zavuvo_photo_controller::draw() {
    if (taken && printed) draw_print();
    else if (!taken && !over) draw_finder();
    if (praise_timer <= 0) return;
    constexpr int comes_after = 15;
    // Stays 0 until the timer passes 15, then rises to 1 within 10 frames: a timer of 20 gives
    // 0.5. Drawing itself advances the timer.
    const double shown = std::clamp((praise_timer++ - comes_after) / 10, 0.0, 1.0);
    const draw::Keep keep;
    draw::state().font = scr_loc_get_font("main");
    draw::state().align = draw::Align::right;
    draw::state().alpha = shown;
    const double right = camerax() + 460, top = cameray() + 252 - ease_out_back(shown, 0, 20, 1);
    const std::string great = stringsetloc("Great shot!", "photo_great");
    draw::state().colour = colour::black;
    for (const auto& [dx, dy] : {std::pair{-1, 0}, {1, 0}, {0, -1}, {0, 1}}) draw::text(right + dx, top + dy, great);
    draw::state().colour = colour::yellow;
    draw::text(right, top, great);
}

void draw_viewfinder(double x, double y, double w, double h, double alpha, bool good) {
    const draw::Keep keep;
    const Colour white = colour::white;
    draw::state().alpha = alpha;
    draw::state().colour = white;
    for (const double inset : {0.0, 1.0}) draw::rectangle(x - w / 2 + inset, y - h / 2 + inset, x + w / 2 - inset, y + h / 2 - inset, true);
    draw::sprite(spr_zavuvo_hands2, 0, x - w / 2 - 12, y - h / 2 - 12, {2, 2, 0, white, alpha});
    draw::sprite(spr_zavuvo_hands2, 1, x + w / 2 - 36, y + h / 2 - 36, {2, 2, 0, white, alpha});

    // The ring is fainter than the frame and appears only once alpha is above 0.5; a good aim
    // makes it solid at once.
    draw::state().alpha = good ? 1 : alpha - 0.5;
    draw::state().colour = good ? colour::lime : white;
    draw::circle(x, y, Camera::reticle, true);
    if (good) draw::circle(x, y, Camera::reticle + 1, true);
}

void obj_zavuvo_photo_controller::draw_finder() const {
    const double grown = ease_out_back(alpha, 0, 1, 1);
    draw_viewfinder(x, y, 64 + (width - 64) * grown, 64 + (height - 64) * grown, alpha, good);

    const draw::Keep keep;
    constexpr double bar = 180;
    const double left = camerax() + 200, top = cameray() + 290, shown = std::min(1.0, introtimer / 10.0);
    draw::state().alpha = shown;
    draw::state().colour = rgb(0, 255, 255);
    // Shrinks as time passes: 180 wide at first, 90 at half time.
    ossafe_fill_rectangle(left, top, left + bar * (1 - static_cast<double>(timer) / timer_duration), top + 9);
    draw::sprite(spr_dovezi_hourglass, 1, left, top + 5, {2, 2, 0, colour::white, shown});
}

void obj_zavuvo_photo_controller::draw_print() const {
    constexpr double scale = 1.5, border = 10;
    // The paper turns around the picture's upper left corner, as the picture does: point(10, 10)
    // lands on (left, top) at any tilt.
    const Vector2 corner = scr_rotatevector_xy(-border, -border, tilt);
    const double left = x - width * scale / 2, top = y - height * scale / 2;
    const double w = width * scale + 2 * border, h = height * scale + 2 * border;
    const auto point = [&](double dx, double dy) {
        const Vector2 turned = scr_rotatevector_xy(dx, dy, tilt);
        return draw::Vertex{left + corner.x + turned.x, top + corner.y + turned.y};
    };
    // A strip takes its corners row by row; going round the edge instead would make the two
    // triangles overlap.
    const draw::Vertex paper[] = {point(0, 0), point(w, 0), point(0, h), point(w, h)};
    draw::vertices(draw::Shape::strip, paper);
    draw::surface_part(frame_copy, photo_part, left, top, {scale, scale, tilt});
}

void obj_zavuvo_photo_controller::draw_screen() {
    if (flash <= 0) return;
    const draw::Keep keep;
    draw::state().alpha = std::min(1.0, flash / 10.0);
    // The first call, at 12, draws no white but still counts down. 11 and 10 are fully white, then
    // the white fades by a tenth per frame.
    if (flash < shutter_flash) ossafe_fill_rectangle(0, 0, 640, 480);
    flash--;
}
