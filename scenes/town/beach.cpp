// The beach: a table, and an onion in the water that waits for a friend.
#include "core/globals.hpp"
#include "core/held.hpp"
#include "core/instances.hpp"
#include "core/layers.hpp"
#include "core/sequence.hpp"
#include "flags/texts.hpp"
#include "flags/town.hpp"
#include "overworld/answers/says.hpp"
#include "pictures/town_rooms.hpp"
#include "rooms/town.hpp"
#include "text/dialogue/dialogue.hpp"
#include "text/dialoguer.hpp"
#include "text/messages.hpp"

namespace {

// --- The table ------------------------------------------------------------------------------------------------------------

const Talk table = {"beach_table",
                    {"* (A metal table.^1 Cigarettes have been put out under it^1, with care.)", "* (It's full of holes.^1 Stick your fingers in?)"},
                    {"#Stick fingers", "#Don't"}};
// The first line of table without the question. It has no labels, so the fingers can't go in a
// second time.
const Talk only_table = {"beach_only_table", {"* (A metal table.^1 Cigarettes have been put out under it^1, with care.)"}};
const Talk cobwebs = {"beach_cobwebs",
                      {"* (Your fingers have grown^1, and don't fit anymore.^1 You try from below.)", "* (Your hand comes back as a glove of cobwebs.)"}};
const Talk decides_not_to = {"beach_decides_not_to", {"* (You decide not to.^1 You feel older.)"}};
const Says picnic{room_beach, "table", 192};
// The flag is read each time the talk opens: 1 gives only_table, any other value the question.
const Dialogue fingers{192, []() -> Reply { return global::flag[flag_picnic_table] == 1 ? only_table : table; },
                       [](int choice) -> Reply {
                           // Leaves before the flag is written, so a player who declines is asked
                           // again next time.
                           if (choice != 0) return decides_not_to;
                           global::flag[flag_picnic_table] = 1;
                           return cobwebs;
                       }};

// --- The onion. \M sets its face while it speaks ----------------------------------------------------------------------------------

constexpr int met = 1, friends = 2, turned_away = 3;   // flag_onion
// These start at 1, which leaves 0 for a name not chosen yet. Heard tests only for hippopotamus,
// so 0 reads as Rova.
constexpr int rova = 1, hippopotamus = 2;              // flag_onion_calls_rova
// Each value is the index of a label in forgot_mine plus 1: Beauty is at index 1 and becomes 2,
// Disgusting at 3 becomes 4. Onion becomes 1 and is handled as the case left over.
constexpr int beauty = 2, didura = 3, disgusting = 4;  // flag_onion_name

// The onion can't remember Rova's name. What it says depends on the name that the player has chosen.
struct Heard {
    Text as_rova, as_hippopotamus;
    // Reads the flag at the moment of the call, so it has to run after the name has been stored.
    std::string operator()() const { return global::flag[flag_onion_calls_rova] == hippopotamus ? as_hippopotamus() : as_rova(); }
};
const Heard once_more = {{"Roda", "onion_roda"}, {"Hippo-mo-potamuffin", "onion_potamuffin"}};
const Heard goodbye = {{"Rover", "onion_rover"}, {"Hipposhampoo", "onion_hipposhampoo"}};
const Heard chosen = {{"Rova", "onion_rova"}, {"Hip... Hipponotamus", "onion_hipponotamus"}};

// The doubled backslash puts a single one before the M in the string; written once, C++ would take
// it for an escape sequence.
const Talk who_are_you = {
    "onion_who_are_you",
    {"\\M0* H-^1hello?^1 Hello^1, up there?", "\\M1* You know me^1, don't you?^1 You must.", "\\M0* I'm very popular!^1 All over the sea!",
     "\\M3* ...I don't have any friends.", "\\M1* But you're here.^1 You haven't even run.", "\\M0* Will you be my friend?"},
    {"#Yes", "#No"}};
// A reply that asks the next question. Its labels are answered by friends_name, which therefore
// has no opening talk of its own.
const Talk so_happy = {"onion_so_happy",
                       {"\\M4* YES?^1 Yes!^1 YES!", "\\M3* I can't remember when I was so happy.", "\\M2* What's my friend called?"},
                       {"#Rova", "Hippo-#potamus"}};
const Talk fine_name = {"onion_fine_name", {"\\M0* Rova!^1 What a name for a friend!"}};
const Talk hard_name = {"onion_hard_name", {"\\M0* Hippo...^1 Hippota...^1 Popotamus...^1 HIPPOPOTAMUS!^1 Phew!"}};
const Talk forgot_mine = {
    "onion_forgot_mine",
    {"\\M1* How rude of me.^1 I haven't said who I am.", "\\M1* ...", "\\M3* I've forgotten.^1 Nobody ever says it.", "\\M1* ~1^1, will you give me a name?"},
    {"#Onion", "#Beauty", "Didura II", "Disgusting"}};
const Talk named_onion = {"onion_named_onion", {"\\M0* \"Onion\"!^1 I don't know what it means!", "\\M4* It's wonderful!", "\\M2* From now on^1, I'm Umyum!"}};
const Talk named_beauty = {"onion_named_beauty",
                           {"\\M0* \"Beauty\"?^1 Me?", "\\M4* I can feel my self-esteem!^1 It's wet!", "\\M2* From now on^1, I'm Bootis!"}};
const Talk named_didura = {"onion_named_didura",
                           {"\\M2* \"Didura\"...^1 There was a boy.^1 He threw bread at me.", "\\M4* Good bread!", "\\M2* From now on^1, I'm Cereal!"}};
const Talk cherish_it = {"onion_cherish_it", {"\\M0* Thank you.^1 I'll wear it every day.", "\\M0* ..."}};
const Talk ravioli = {"onion_ravioli", {"\\M2* You know^1, Ravioli..."}};
const Talk hypocritamus = {"onion_hypocritamus", {"\\M3* You know^1, Hypocritamus..."}};
const Talk tomorrow = {
    "onion_tomorrow", {"\\M1* There's something I want to tell you.", "\\M5* Only a friend may hear it.^1 And only tomorrow.", "\\M5* Come back soon^1, yes?"}};

// Refusing the friendship and choosing Disgusting both end here. The flag keeps obj_onion_event
// from making the body next time, and mood 1 makes obj_onionbody draw pictures 2 and 3.
void turn_away() {
    constexpr double hurt = 1;
    global::flag[flag_onion] = turned_away;
    global::flag[flag_mood] = hurt;
}

const Dialogue first_words{195, who_are_you, [](int choice) -> Reply {
                               if (choice == 0) return so_happy;
                               turn_away();
                               return nothing;
                           }};
const Dialogue friends_name{197, [](int choice) -> Reply {
                                // Must come before chosen(), which reads this flag. Choice 1
                                // stores 2, so the ~1 in forgot_mine becomes "Hip...
                                // Hipponotamus".
                                global::flag[flag_onion_calls_rova] = choice == 0 ? rova : hippopotamus;
                                go_on(choice == 0 ? fine_name : hard_name);
                                return {forgot_mine, {chosen()}};
                            }};
const Dialogue its_name{198, [](int choice) -> Reply {
                            global::flag[flag_onion_name] = choice + 1;
                            // Choice 3 has to leave here: joys has three entries, and joys[3]
                            // would read past its end.
                            if (choice + 1 == disgusting) {
                                turn_away();
                                return nothing;
                            }
                            global::flag[flag_onion] = friends;
                            const Talk* joys[] = {&named_onion, &named_beauty, &named_didura};
                            // The talks play in the order given: joy over the name, thanks, the
                            // player's name misheard, and last the returned tomorrow.
                            go_on(*joys[choice]);
                            go_on(cherish_it);
                            go_on(global::flag[flag_onion_calls_rova] == hippopotamus ? hypocritamus : ravioli);
                            return tomorrow;
                        }};

const Talk missed_you = {"onion_missed_you",
                         {"\\M0* Oh!^1 Somebody's there!", "\\M1* It's you^1, ~1!", "\\M2* I missed you^1, all day long.", "\\M0* Did you miss me^1, too?"},
                         {"#Yes", "#No"}};
// ~1 is the onion's name and ~2 the player's, so greeting has to return them in that order.
const Talk a_secret = {"onion_a_secret",
                       {"\\M4* You MISSED me?",
                        "\\M4* Somebody sat somewhere^1, and thought of ME?",
                        "\\M4* With a face^1, and everything?",
                        "\\M4* ...",
                        "\\M1* That's what friends do.",
                        "\\M2* Friends also tell each other secrets.",
                        "\\M0* Do you want to hear one?",
                        "\\M0* ...",
                        "\\M5* At night^1, when it's quiet^1, I hear a song.",
                        "\\M0* Only a piece of it.",
                        "\\M2* It comes from deep down^1, below where I've been.",
                        "\\M2* ...",
                        "\\M2* It's...^1 pretty.",
                        "\\M0* Maybe somebody wants to join my band!",
                        "\\M2* I can feel a new friend coming.",
                        "\\M2* ...",
                        "\\M5* I have one more secret.",
                        "\\M5* It's...",
                        "\\M5* ...about the song...",
                        "\\M5* ...and I don't know...",
                        "\\M5* ...if I should...",
                        "\\M2* I've heard it before.^1 All of it.",
                        "\\M2* It came from the sea^1, when I was small.",
                        "\\M2* It isn't a new song.",
                        "\\M1* But I can't remember how it ends.",
                        "\\M0* So I'll find out!",
                        "\\M0* Come back tomorrow!",
                        "\\M0* ~1 is on the case!",
                        "\\M3* (That IS my name^1, isn't it?)",
                        "\\M0* Bye^1, ~2!"}};
const Dialogue greeting{
    1030,
    []() -> Reply {
        // Called inside a function so that the name is looked up when the greeting opens.
        return {missed_you, {once_more()}};
    },
    [](int choice) -> Reply {
        static constexpr Text names[] = {{"Onion", "onion_name_onion"}, {"Beauty", "onion_name_beauty"}, {"Didura II", "onion_name_didura"}};
        // Yes is stored as 1 and No as 2, before the early return, so both answers are kept.
        global::flag[flag_onion_missed] = choice + 1;
        if (choice != 0) return nothing;
        const Number name = global::flag[flag_onion_name];
        // Turns the stored value back into an index: 2 gives 1, 3 gives 2, and the rest, with the
        // 1 of Onion, give 0. The index therefore stays inside names whatever the flag holds.
        return {a_secret, {names[name == beauty ? 1 : name == didura ? 2 : 0](), goodbye()}};
    }};

}  // namespace

// The onion: a blue glow in the water, then its face.
struct obj_onionbody : Object<obj_onionbody> {
    // At these speeds the full glow takes 20 frames (1 / 0.05) and the full rise 126 (63 / 0.5).
    // The waits in meet, 50 and 150, must stay longer than that.
    static constexpr double height_of_all = 63, glows_by = 0.05, rises_by = 0.5;  // pixels; opacity per frame; pixels per frame
    // meet sets glows, rises and sinks from outside; step itself only turns rises into is_up.
    enum { hidden, glows, rises, is_up, sinks } on = hidden;
    double onion_blue_alpha = 0, onionh = 0;
    int siner = 0;
    FIELDS(onion_blue_alpha, onionh, siner)

    void create() override {
        // Clears the hurt face that turn_away may have left behind.
        global::flag[flag_mood] = 0;
        depth = layer::flat;
    }
    void step() override {
        siner++;
        if (on == glows) onion_blue_alpha = std::min(1.0, onion_blue_alpha + glows_by);
        // The height grows inside the condition, once a frame. On frame 126 it reaches 63, is
        // pinned there, and the state moves on.
        if (on == rises && (onionh += rises_by) >= height_of_all) onionh = height_of_all, on = is_up;
        if (on == sinks) {
            // The face sinks first, and the glow fades only once the height is 0: 126 frames and
            // then about 20, which fits into the 150 that meet waits before it destroys the body.
            if (onionh > 0) onionh -= rises_by;
            else onion_blue_alpha = std::max(0.0, onion_blue_alpha - glows_by);
        }
    }
    void draw() override {
        const double pulse = 1 + 0.05 * std::sin(siner / 4.0);
        // The offsets grow with the picture, so the point 40 right of and 15 below the sprite's
        // origin stays put while the glow pulses.
        draw::sprite(spr_onion_glow, 0, x - 40 * pulse, y + height_of_all - 15 * pulse, {pulse, pulse, 0, colour::white, onion_blue_alpha});
        constexpr int pictures_a_face = 2, picture_lasts = 6;
        // Whole-number division, then remainder, so the last term flips between 0 and 1 every 6
        // frames. With mood 1 and siner 20, 20 / 6 is 3, the remainder is 1, and the picture is 2
        // + 1 = 3.
        const double face = global::flag[flag_mood] * pictures_a_face + siner / picture_lasts % pictures_a_face;
        // Draws only the top rows and keeps their lower edge at y + 63, so the face seems to come
        // out of the water. At height 10.5 that is 10 rows from y + 53.
        if (onionh > 0) draw::sprite_part(spr_onion, face, {0, 0, 64, std::floor(onionh)}, x - 32, y + height_of_all - std::floor(onionh));
    }
};

// The beach itself. `canrest` becomes true when the onion doesn't wait in the water any more.
struct obj_room_beach : Object<obj_room_beach> {
    bool canrest = false;
    FIELDS(canrest)
};

// Starts the onion's scene when the player goes far enough along the water.
struct obj_onion_event : Object<obj_onion_event> {
    void create() override {
        if (global::flag[flag_onion] == turned_away) return go_away();
        body = make<obj_onionbody>(460, 120);
    }
    void step() override {
        // Comes before the test below, which returns on each frame once has_begun is true; placed
        // after it, the scene would stand still.
        act.step();
        if (has_begun || !player() || player()->x <= x) return;
        // With another value the body stays hidden, and has_begun stays false, so the test is
        // repeated next frame.
        if (global::flag[flag_onion] != met && global::flag[flag_onion] != friends) return;
        has_begun = true;
        hold_player(*this);
        global::facing = facing::right;
        act = meet();
    }

private:
    Ref<obj_onionbody> body;
    Sequence act;
    bool has_begun = false;

    // Marks the beach objects that exist at this moment, then ends this one. It is the last call
    // in meet because act, which holds that coroutine, belongs to the object being destroyed.
    void go_away() {
        for (obj_room_beach& it : each<obj_room_beach>()) it.canrest = true;
        destroy();
    }

    // A coroutine: each co_await hands control back to step, and a later frame goes on from there.
    Sequence meet() {
        constexpr int shines_for = 50, rises_for = 150;
        body->on = obj_onionbody::glows;
        co_await frames(shines_for);
        global::facing = facing::right;
        body->on = obj_onionbody::rises;
        co_await frames(rises_for);
        // 1030 is the number of greeting. It is set and its text loaded before d_make, and the
        // loop then looks once a frame whether the dialogue is still there.
        global::msc = 1030;
        scr_text(global::msc);
        d_make();
        while (d_ex()) co_await frames(1);
        // Held again after the dialogue, because the sinking still has to play before the player
        // may walk.
        hold_player(*this);
        body->on = obj_onionbody::sinks;
        co_await frames(rises_for);
        global::flag[flag_onion_came_back] = 1;
        body->destroy();
        free_player(*this);
        global::facing = facing::down;
        go_away();
    }
};
