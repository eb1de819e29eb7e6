// The chapter's intro: the logo put together out of static, or the show's jingle if there is a save file.
#include "core/controls.hpp"
#include "core/globals.hpp"
#include "core/language.hpp"
#include "core/numbers.hpp"
#include "core/sounds.hpp"
#include "core/view.hpp"
#include "gfx/markers.hpp"
#include "overworld/doors/room_ids.hpp"
#include "pictures/effects.hpp"
#include "pictures/menu.hpp"
#include "pictures/studio.hpp"
#include "save/completion.hpp"
#include "save/file_menu.hpp"
#include "sounds/crowd.hpp"
#include "sounds/tv.hpp"

namespace {

// Both paths wait this long: run_logo() starts once timer reaches it, and the jingle object is
// made once tv_timer does.
constexpr int black_time = 75;

// The logo: its nine letters appear from the outside inwards, first as static.
struct Piece {
    double x, width, dy;  // dy: small letters begin lower
};
// The order here is the order of appearance, so it jumps between the left and the right end and
// finishes with the middle letter at x = 142.
constexpr Piece pieces[] = {{48, 21, 0}, {252, 19, 10}, {76, 19, 10}, {226, 19, 10}, {102, 7, 0}, {200, 19, 10}, {116, 19, 0}, {174, 19, 10}, {142, 25, 10}};
constexpr int piece_count = std::size(pieces);
constexpr double letters_top = 83, letters_bottom = 116;
// Counted in logotimer. Pieces begin at 1, 16, 31 and so on, the ninth at 1 + 8 * 15 = 121, and it
// is complete at 136, before the cheer. The fade from 280 takes fade_time_max = 90 and so ends at
// logo_ends.
constexpr int piece_time = 15, cheer_begins = 190, logo_fades = 280, logo_ends = 370;
constexpr double cheer_gain = 0.8, cheer_pitches[] = {0.7, 0.8, 0.9};

// The jingle.
constexpr int skip_from = 105, skip_fade = 60, pause_after = 30;

}  // namespace

// The show's name, in time with its jingle.
struct obj_intro_tv_time : Object<obj_intro_tv_time> {
    Ref<obj_marker> logo;
    Sound jingle;
    FIELDS(logo)

    void create() override {
        logo = scr_marker(world::view().width / 4, cameray() + 110, scr_loc_get_sprite("spr_dw_tv_time_intro"));
        logo->depth = depth + 1;  // the fade covers it
        jingle = snd_play(snd_its_tv_time);
    }

    void step() override {
        if (!jingle) return;
        if (snd_is_playing(jingle)) {
            // The frame is taken from the sound's position instead of being counted, so the
            // picture can't drift from the music: halfway through the sound, half of the frames
            // have passed. The lower bound keeps a length of 0 from being a divisor.
            logo->frame = draw::sprite_frames(logo->sprite) * audio::position(jingle) / std::max(0.001, audio::length(jingle));
            return;
        }
        logo->sprite = scr_loc_get_sprite("spr_dw_tv_time_intro_loop");
        logo->frame_speed = 0.1;
        // An empty handle makes step() return at once from now on, so the change to the looping
        // sprite happens a single time.
        jingle = Sound();
    }
};

struct obj_intro_ch3 : Object<obj_intro_ch3> {
    Con con = 0;  // 1: the intro with the logo has begun
    int timer = 0, tv_timer = 0, logotimer = 0;
    bool files_exist = false;
    int max_logo_pieces = 0, revealed_pieces = 0;  // pieces that have begun as static, and those that are complete
    double static_anim = 0;
    double fade_alpha = 0;
    int fade_time_max = 90, tv_time_max = 240;
    bool is_canceled = false;
    FIELDS(con, timer, tv_timer, logotimer, files_exist, max_logo_pieces, revealed_pieces, fade_alpha, fade_time_max, tv_time_max, is_canceled)

    void create() override {
        snd_free_all();
        files_exist = scr_chapter_save_file_exists(static_cast<int>(global::chapter));
    }

    void step() override {
        if (con == 1) run_logo();
        else if (files_exist) run_jingle();
        else if (++timer == black_time) con = 1;
    }

    void draw() override {
        const draw::Keep keep;
        // Only one of the two counters runs in a given intro, so the sum is 1 just after the first
        // step, long before black_time is over.
        if (timer + tv_timer == 1) read_letters_of_title();
        if (con == 1) draw_logo();
        draw::state().colour = colour::black;
        draw::state().alpha = fade_alpha;
        draw::rectangle(-10, -10, world::room_width() + 10, world::room_height() + 10);
    }

private:
    void run_logo() {
        logotimer++;
        if (logotimer % piece_time == 1) next_piece();
        if (logotimer == cheer_begins) start_cheer();
        if (logotimer == logo_fades) fade_out();
        if (logotimer == logo_ends) leave();
    }

    void next_piece() {
        // The first call only begins a piece. Each later one completes the oldest piece in static
        // and begins another while there are any left, so revealed_pieces stays one behind until a
        // tenth call completes the ninth piece and ends the noise.
        if (max_logo_pieces < piece_count && ++max_logo_pieces == 1) {
            snd_stop(snd_logo_reveal);
            snd_loop(snd_logo_reveal);
        }
        if (max_logo_pieces > 1 && revealed_pieces < piece_count && ++revealed_pieces == piece_count) snd_stop(snd_logo_reveal);
    }

    void run_jingle() {
        tv_timer++;
        if (tv_timer == black_time) jingle = make<obj_intro_tv_time>();
        // Moving tv_time_max to the present makes the next condition true in this same step. A
        // press at 120 fades until 180 and leaves at 120 + 60 + 30 = 210; without one, the intro
        // leaves at 240 + 90 + 30 = 360. is_canceled is also set at the regular end, so a late
        // press can't start a second fade.
        if (tv_timer >= skip_from && !is_canceled && (button1_p() || button2_p())) {
            tv_time_max = tv_timer;
            fade_time_max = skip_fade;
            snd_volume(jingle->jingle, 0, skip_fade);
        }
        if (tv_timer == tv_time_max) {
            is_canceled = true;
            fade_out();
        }
        if (tv_timer == tv_time_max + fade_time_max + pause_after) leave();
    }

    void start_cheer() {
        for (std::size_t i = 0; i < cheer_track.size(); i++) {
            cheer_track[i] = snd_loop(snd_crowd_cheer_single);
            snd_volume(cheer_track[i], cheer_gain);
            snd_pitch(cheer_track[i], cheer_pitches[i]);
        }
    }

    void fade_out() {
        // Both paths end here. After the jingle the cheer's handles are still empty, hence the
        // check before each use.
        scr_lerpvar(this, &obj_intro_ch3::fade_alpha, 0, 1, fade_time_max);
        for (const Sound cheer : cheer_track)
            if (cheer) mus_volume(cheer, 0, fade_time_max);
    }

    void leave() {
        for (const Sound cheer : cheer_track)
            if (cheer) snd_stop(cheer);
        world::go_to(title_screen.where());
    }

    void draw_logo() {
        draw::sprite(IMAGE_LOGO_CENTER, 0, 160, 100);
        static_anim += 0.4;
        draw::state().colour = colour::black;
        // The whole logo is already drawn, and this loop hides what isn't complete: pieces before
        // revealed_pieces stay uncovered, those up to max_logo_pieces get static, and the rest are
        // black.
        for (int i = revealed_pieces; i < piece_count; i++) {
            const Piece& piece = pieces[i];
            const double top = letters_top + piece.dy, height = letters_bottom - top + 1;
            // Subtracting it turns a place on the screen into one within the static's picture: the
            // piece at 252 reads from 252 - 150 = 102.
            const double noise = piece.x < 150 ? 40 : 150;  // x at which the static begins: two copies side by side cover the logo
            if (i < max_logo_pieces) draw::sprite_part(spr_static_effect, static_anim, {piece.x - noise, top, piece.width + 1, height}, piece.x, top);
            else draw::rectangle(piece.x, top, piece.x + piece.width, letters_bottom);
        }
        if (logotimer < cheer_begins) return;
        scr_loc_set_draw_font("mainbig");
        draw::state().colour = colour::white;
        draw::text(105, 120, "CHAPTER 3", {.line_height = 10, .wrap = 900});
    }

    Ref<obj_intro_tv_time> jingle;
    std::array<Sound, 3> cheer_track;
};
