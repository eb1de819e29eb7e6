// Two long cups who both thought that they were the only one of their kind. A sign between them asks a moral question.
#include "core/easing.hpp"
#include "core/globals.hpp"
#include "core/held.hpp"
#include "core/instances.hpp"
#include "core/language.hpp"
#include "core/layers.hpp"
#include "core/numbers.hpp"
#include "core/sequence.hpp"
#include "core/sounds.hpp"
#include "core/trophies.hpp"
#include "core/view.hpp"
#include "gfx/markers.hpp"
#include "gfx/television.hpp"
#include "overworld/answers/readables.hpp"
#include "overworld/answers/says.hpp"
#include "overworld/scenery/shakes.hpp"
#include "overworld/scenery/solids.hpp"
#include "pictures/cellar.hpp"
#include "pictures/couple.hpp"
#include "pictures/people.hpp"
#include "rooms/studio.hpp"
#include "show/halls/ropes.hpp"
#include "sounds/crowd.hpp"
#include "sounds/fanfares.hpp"
#include "sounds/impacts.hpp"
#include "sounds/moves.hpp"
#include "text/dialogue/dialogue.hpp"

namespace {

constexpr int too_violent = 5;  // encounters; from then on the answer is always hate
// The middle of a room that is 640 wide. The two colliders below are each this wide and meet here.
constexpr double meets_at = 320, stands_y = 146, neck = 56;
constexpr double barrier_height = 104;  // height of what keeps the player from hiding their heads

// A cup with a very long body.
struct LongCup {
    Ref<obj_marker> body, head;
    double side = 1;  // 1 or -1: direction of the body

    void come(double x, double towards) {
        side = towards;
        // The body starts 56 pixels above the head's position, but its depth is taken from 56
        // below it. The head gets one less, so it is drawn over the body.
        body = scr_dark_marker_depth(x, stands_y - neck, layer::standing_at(stands_y + 56), spr_b3bs_long_cup);
        head = scr_dark_marker_depth(x, stands_y, body->depth - 1, spr_npc_gildedtwinFaceOnly);
        body->frame_speed = head->frame_speed = 0;
        body->xscale = head->xscale = 2 * side;
    }
    void glide(double by, int time, double curve, ease::Way way) const {
        // Body and head each move from their own current x by the same distance, so they stay
        // together. A glide that begins before the last one has ended would start from somewhere
        // in between.
        for (const Ref<obj_marker>& it : {body, head}) scr_lerpvar(it, &Instance::x, it->x, it->x + by, time, curve, way);
    }
};

}  // namespace

// The winner, in large letters that move.
struct obj_dw_teevie_voza_word_fx : Object<obj_dw_teevie_voza_word_fx> {
    Text words;
    bool is_love = true;

    obj_dw_teevie_voza_word_fx() { depth = layer::foreground - 1000; }
    void create() override {
        // Drops from above the view to 300 within 25 frames. The object then stays until frame 90,
        // so after love() it is gone as the player is freed, while hate() frees the player about
        // 30 frames earlier.
        scr_lerpvar(this, &Instance::y, -80, 300, 25, ease::bounce, ease::out);
        scr_doom(this, 90);
    }
    void draw() override {
        siner++;
        const draw::Keep keep;
        scr_loc_set_draw_font("main");
        draw::state().align = draw::Align::centre;
        // Hate trembles: the middle is drawn by lot again for each picture, up to 2 pixels to
        // either side. Love stands still.
        const double middle = camerax() + camerawidth() / 2 + (is_love ? 0 : chance::between(-2, 2));
        // The sine counts without its sign, so the width swells from 4 to 4.25 and back and never
        // drops below 4.
        const draw::TextLook look{.xscale = 4 + std::abs(std::sin(siner / 8.0)) / 4, .yscale = 4};
        // Nine black copies, shifted by up to 4 pixels, make the outline. The coloured text has to
        // come after them, as it covers the middle one.
        draw::state().colour = colour::black;
        for (const int dx : {-4, 0, 4})
            for (const int dy : {-4, 0, 4}) draw::text(middle + dx, y + dy, words(), look);
        draw::state().colour = is_love ? rgb(248, 104, 176) : rgb(200, 60, 72);
        draw::text(middle, y, words(), look);
    }

private:
    int siner = 0;
};

struct obj_room_teevie_voza : Object<obj_room_teevie_voza> {
    void create() override {
        visible = false;
        vadazev.come(meets_at - 6, -1);
        zozadiv.come(meets_at + 6, 1);
        readable = make<obj_readable_room1>(114, 224);
        scr_sizeexact(readable, 400, 40);
        // The tag decides which of the three answers at the end of the file belongs to the sign.
        // Choosing replaces it, so the question can't be asked twice.
        readable->extflag = "voza";
        // Two halves instead of one wide block, because hate() opens the right half and reshapes
        // the left one.
        collider_left = make<obj_solidblock>(0, 150);
        scr_sizeexact(collider_left, meets_at, barrier_height);
        collider_right = make<obj_solidblock>(meets_at, 150);
        scr_sizeexact(collider_right, meets_at, barrier_height);
        constexpr int posts = 16;  // from wall to wall
        put_ropes(0, 150 + barrier_height + 4, posts, true, 0);
    }
    void step() override { act.step(); }

    // Both begin when the sign's text is closed.
    void choose_love() {
        // The tag changes at once, but the sequence first waits until the text is closed. That is
        // why the sign may call this while its dialogue still runs.
        readable->extflag = "love";
        act = love();
    }
    void choose_hate() {
        readable->extflag = "hate";
        act = hate();
    }

private:
    LongCup vadazev, zozadiv;
    Ref<obj_readable_room1> readable;
    Ref<> collider_left, collider_right;
    Sequence act;

    static void show_winner(const Text& words, bool is_love) {
        make<obj_dw_teevie_voza_word_fx>(0, -80, [&](obj_dw_teevie_voza_word_fx& it) {
            it.words = words;
            it.is_love = is_love;
        });
    }

    Sequence love() {
        while (global::interact != 0) co_await frames(1);
        hold_player(*this);
        snd_play(snd_twinkle);
        // They start at 314 and 326 and end at 322 and 318, so the two overlap slightly for the
        // kiss.
        vadazev.glide(8, 6, ease::quad, ease::out);
        zozadiv.glide(-8, 6, ease::quad, ease::out);
        // The loop copies the cups, but the copies refer to the same markers, so the change is
        // seen on the screen.
        for (const LongCup& it : {vadazev, zozadiv}) it.head->sprite = spr_npc_gildedtwin_kiss;
        const Ref<obj_marker> heart = scr_marker(camerax() + camerawidth() / 2, stands_y, spr_weather_heart);
        heart->depth = layer::before_the_room;
        heart->xscale = heart->yscale = 2;
        heart->vspeed = -chance::between(4, 6);
        heart->friction = 0.3;
        // An alpha above 1 looks the same as 1, so starting at 3 delays the fading. At an even
        // pace the heart stays solid for 20 of the 30 frames.
        scr_lerpvar(heart, &Instance::alpha, 3, 0, 30);
        scr_doom(heart, 60);
        co_await frames(45);
        snd_play(snd_game_clear);
        snd_play(snd_crowd_aww);
        show_winner({"LOVE WINS", "voza_love_wins"}, true);
        co_await frames(90);
        free_player(*this);
    }

    Sequence hate() {
        while (global::interact != 0) co_await frames(1);
        hold_player(*this);
        scr_shakeobj(vadazev.head);
        vadazev.head->colour = rgb(240, 120, 104);
        co_await frames(15);
        snd_play(snd_wing);
        // Draws back from 314 to 254. The pause after it is longer than the 15 frames of the
        // glide, so the blow below starts from 254 and ends at 444.
        vadazev.glide(-60, 15, ease::cubic, ease::in);
        co_await frames(30);
        vadazev.glide(190, 15, ease::elastic, ease::out);
        snd_play(snd_impact);
        // From 326 to 746, beyond the right wall at 640.
        zozadiv.glide(420, 15, ease::cubic, ease::out);
        co_await frames(60);
        snd_play(snd_crowd_gasp);
        show_winner({"HATE WINS", "voza_hate_wins"}, false);
        // The sign can now be read from 60 to 460, which follows the cup that is left.
        readable->x = 60;
        collider_right->destroy();
        // The head has long come to rest at 444, so the left block now reaches from the wall to
        // there. To the right of it the way is open.
        scr_sizeexact(collider_left, vadazev.head->x, barrier_height);
        co_await frames(60);
        free_player(*this);
    }
};

namespace {

// --- The sign ---------------------------------------------------------------------------------------------------------------------

const Talk moral_choice = {"voza_moral_choice", {"* (It's a moral choice...)"}, {"#Love", "#Hate"}};
const Talk chosen_already = {"voza_chosen_already", {"* (It's a moral choice...)", "* (You have made it^1, a while ago.)"}};
const Talk love_won = {"voza_love_won", {"* (Love won...)"}};
const Talk hate_won = {"voza_hate_won", {"* (Hate won...)"}};

const Dialogue asks{1325,
                    []() -> Reply {
                        // With 4 encounters the player still gets the choice; with 5 the scene
                        // begins without one.
                        if (scr_ch3_violencecheck() < too_violent) return moral_choice;
                        // Called before the text is even shown. This works because hate() waits
                        // for the game to be free before it does anything.
                        the<obj_room_teevie_voza>()->choose_hate();
                        return chosen_already;
                    },
                    [](int choice) -> Reply {
                        if (choice == 0) the<obj_room_teevie_voza>()->choose_love();
                        else the<obj_room_teevie_voza>()->choose_hate();
                        return nothing;
                    }};
// All three answer for the same readable object, one at a time, depending on its current tag.
const Says sign{room_dw_teevie_voza, "voza", asks};
const Says after_love{room_dw_teevie_voza, "love", love_won};
const Says after_hate{room_dw_teevie_voza, "hate", hate_won};

}  // namespace
