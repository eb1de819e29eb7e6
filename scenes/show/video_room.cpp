// The host's tape about his show. Its pictures are in assets/films/the_show.film, its texts are here.
#include "core/controls.hpp"
#include "core/held.hpp"
#include "core/instances.hpp"
#include "core/language.hpp"
#include "core/sounds.hpp"
#include "core/view.hpp"
#include "engine/film.hpp"
#include "gfx/television.hpp"
#include "rooms/show.hpp"
#include "scenes/show/remote_control.hpp"
#include "sounds/tv.hpp"
#include "text/captions.hpp"

namespace {

// The captions are timed in frames, but compared as shares of the film. This is the divisor
// between the two, so it has to change together with the times below if the film is cut anew.
constexpr double film_pictures = 720;
constexpr int dark_after = 30;      // frames
constexpr double fast_forward = 4;  // times as fast, while a key is held

struct Line {
    double from, to;  // frames of the film
    Text text;
};
// In order and without overlaps, so at most one caption shows at a time. The end of a span no
// longer belongs to it.
const Line lines[] = {
    {50, 118, {"Are YOU bored?", "video_bored"}},
    {122, 158, {"Do you just SIT there?", "video_sit"}},
    {160, 194, {"Like these people?", "video_people"}},
    {197, 254, {"Then it is time for...", "video_time"}},
    {257, 308, {"See far-away places!", "video_places"}},
    {312, 363, {"See MORE places!", "video_more"}},
    {376, 424, {"...Not this place.", "video_not_this"}},
    {427, 504, {"Win prizes! Win things like prizes!", "video_prizes"}},
    {508, 564, {"And all with your own two hands!", "video_hands"}},
    {567, 590, {"How do you sign up?", "video_sign_up"}},
    {592, 614, {"You don't.", "video_dont"}},
    {616, 639, {"You did.", "video_did"}},
    {668, 716, {"(No couch was harmed.)", "video_small_print"}},
};

}  // namespace

struct obj_ch3_couch_video : Object<obj_ch3_couch_video> {
    int ended = 0;  // frames since the film was over
    FIELDS(ended)

    void create() override {
        film.emplace("the_show.mp4");
        // One less than this object's depth, so that the remote control is drawn over the film.
        remote->depth = depth - 1;
        hold_player(*this);
        snd_free_all();
        // The texts are looked up once, when the film starts, and not again for each picture.
        for (const Line& line : lines) captions.push_back({line.text(), line.from / film_pictures, line.to / film_pictures});
    }

    void step() override {
        snd_pitch(film->sound(), button1_h() || button2_h() || button3_h() ? fast_forward : 1);
        snd_volume(film->sound(), remote->gain());
        if (!film->over()) return;
        // The sound plays in the first frame after the film. In the 30th, ended becomes 30 and the
        // room changes; the exact comparison keeps that from being asked for twice.
        if (ended++ == 0) snd_play(snd_channel_change);
        if (ended == dark_after) world::go_to(room_ch3_opening_stage);
    }

    void draw() override {
        const draw::Keep keep;
        draw::clear(colour::black);
        if (film->over()) return;
        const draw::Surface& picture = film->frame();
        crt_on({.chromatic_scale = 1, .filter_amount = 0.12, .time = std::fmod(film->position() * 15, 3)});
        if (picture) draw::surface(picture, camerax(), cameray());
        crt_off();
        // Halfway through, the share is 0.5. That is frame 360 of 720, which falls into the span
        // from 312 to 363.
        const double share = film->position() / film->length();
        scr_loc_set_draw_font("mainbig");
        for (const VideoCaption& caption : captions)
            if (share >= caption.time_start && share < caption.time_end)
                scr_subtitles_draw_text(caption.caption_text, {.x = camerax() + 320, .y = cameray() + 440, .scale = 1, .colour = colour::yellow});
    }

private:
    const Ref<obj_remote_control> remote = make<obj_remote_control>();
    // Empty until create() fills it. step() and draw() use it without asking.
    std::optional<Film> film;
    std::vector<VideoCaption> captions;
};
