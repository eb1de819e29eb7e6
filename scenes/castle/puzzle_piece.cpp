// A puzzle piece that blocks a gap in the fence and sells a tutorial. After any answer he makes way in the end.
#include "core/globals.hpp"
#include "core/held.hpp"
#include "core/instances.hpp"
#include "flags/castle.hpp"
#include "flags/earlier_chapters.hpp"
#include "flags/texts.hpp"
#include "overworld/answers/interactable.hpp"
#include "overworld/doors/doors.hpp"
#include "overworld/scenery/depth.hpp"
#include "overworld/walking/player.hpp"
#include "party/party.hpp"
#include "pictures/people.hpp"
#include "scenes/castle/piece_moods.hpp"
#include "text/dialogue/dialogue.hpp"
#include "text/dialoguer.hpp"
#include "text/talk.hpp"

namespace {

// Two state machines share one object and advance in its step: con takes the puzzle piece from
// standing to gone, and lecturecon takes the party through its lecture. Talking to him opens
// dialogue 225, and the dialogues at the end set con to leaves. Step then waits for the text to
// close, removes the wall, lets him slide off and finally records in a flag that he is gone. From
// then on create destroys him before he can block anything.
constexpr double lesson_learned = 42;  // global::plot
// y grows downwards, so the lecture starts at 270 or farther up; at 271 it doesn't yet.
constexpr double lecture_above = 270;  // greatest y of the player at which the lecture begins

const Talk go_easy = {"tutor_go_easy",
                      {{"duzazi", 1, "* Daroz? A hero can bring a peaceful future!"},
                       {"duzazi", 1, "* So perhaps you could try something new."},
                       {"duzazi", 1, "* Such as not hitting EVERYBODY."},
                       {"daroz", 0, "* ..."},
                       {"duzazi", 6, "* Enemies get tired! One can see it."},
                       {"duzazi", 6, "* Then I sing, and they sleep. It's my spell!"},
                       {"duzazi", 6, "* It's called PACIFY."},
                       {"daroz", 2, "* It works. I nearly nodded off."},
                       {"duzazi", 8, "* Do think about it!"},
                       {"duzazi", 8, "* ...Rova? Could you warn them when she swings?"}}};

}  // namespace

struct obj_npc_puzzlemaster1 : Object<obj_npc_puzzlemaster1, obj_interactablesolid> {
    // slides is 6 and gone_for_good is 7. alarm4 just adds 1 to con, so these two have to stay
    // next to each other.
    enum { stands, leaves = 5, slides, gone_for_good };
    Con con = stands;
    int talked = 0;
    Ref<obj_soliddark> pwall;
    // done and never both mean that lecture has nothing left to do. never is set in create, when
    // the lecture is already behind the party.
    enum { pending, speaks, done = 10, never = 100 };
    int lecturecon = pending;
    FIELDS(con, talked, lecturecon)

    obj_npc_puzzlemaster1() { sprite = spr_npc_puzzlepiece; }
    void create() override {
        const bool is_behind_him = global::entrance == entrance_number("w");  // from the great door
        // This comes before the parent's create and before the wall is made, so no invisible wall
        // remains where he is missing.
        if (is_behind_him || global::flag[flag_puzzle_piece_gone] == 1) return destroy();
        Parent::create();
        scr_darksize(this);
        scr_depth(this);
        // The wall is an object of its own beside him, three times as tall as usual, and closes
        // the gap. make_way has to destroy it separately.
        pwall = make<obj_soliddark>(x + 10, y - 20);
        pwall->yscale = 3;
        if (global::plot >= lesson_learned || global::flag[flag_lectured] == 3) lecturecon = never;
    }

    void addressed() override {
        begin_talk();
        frame_speed = 0.2;
        // show_mood reads this flag while the text is open, so it is reset first; otherwise he
        // would begin with the face from the last talk.
        global::flag[flag_mood] = 0;
        // 225 is the number of first_price below.
        scr_text(225);
        mydialoguer = d_make();
        myinteract = interaction::on;
        talked++;
    }

    void step() override {
        if (myinteract == interaction::off) frame = 0, frame_speed = 0;
        if (myinteract == interaction::on) show_mood();
        // The replies set leaves while their text is still open. He moves off only after it has
        // closed.
        if (con == leaves && !d_ex()) make_way();
        if (con == gone_for_good) {
            global::facing = facing::down;
            global::flag[flag_puzzle_piece_gone] = 1;
            // From leaves onwards release_after_talk is no longer called, so the player is freed
            // here, when the slide is over.
            free_player(*this);
            // Returning at once keeps the release and the lecture below from running on a
            // destroyed object.
            return destroy();
        }
        if (con == stands) release_after_talk(*this);
        lecture();
    }
    // Set off by make_way after the slide, this takes con from slides to gone_for_good.
    void alarm4() override { con += 1; }

private:
    void show_mood() {
        // A mood outside the table gives no value, and he keeps his present sprite and speed.
        if (const std::optional<PieceMood> mood = mood_of_piece()) sprite = mood->sprite, frame_speed = mood->pace;
    }
    void make_way() {
        pwall->destroy();
        hspeed = -8;
        // Leaving leaves at once means that step calls make_way a single time; a second call would
        // set the alarm back to 30.
        con = slides;
        // 30 frames at 8 pixels take him 240 pixels to the left before alarm4 ends the slide.
        alarm[4] = 30;
    }
    // Duzazi's lecture to Daroz, given while the puzzle piece blocks the way.
    void lecture() {
        const Ref<obj_mainchara> player = the<obj_mainchara>();
        // The player is checked for existence before y is read. interact must be 0, so the lecture
        // doesn't cut into something that already holds the player.
        if (lecturecon == pending && player && player->y <= lecture_above && global::interact == 0) {
            hold_player(*this);
            lecturecon = speaks;
            say(go_easy);
        } else if (lecturecon == speaks && !d_ex()) {
            lecturecon = done;
            free_player(*this);
            // The plot is only ever raised here; a value already beyond 42 stays.
            if (global::plot < lesson_learned) global::plot = lesson_learned;
        }
    }
};

namespace {

constexpr int buy = 0;

const Talk a_tutorial = {"piece_a_tutorial",
                         {{"no_name", "* Hey^1, kid! Yeah^1, you^1, with the hands!"},
                          {"no_name", "* You look like you've never been TAUGHT anything!"},
                          {"no_name", "* One tutorial! 50 Dark Dollars!"}},
                         {"#Buy", "#No"}};
const Talk sale = {"piece_sale", {{"no_name", "\\M1* SALE! It's 20! Since right now!"}}, {"#Buy", "#No"}};
const Talk one_dollar = {"piece_one_dollar", {{"no_name", "\\M2* ONE! One dollar! I have a wife^1, she's the SKY PART!"}}, {"#Buy", "#No"}};
const Talk really_buys = {"piece_really_buys", {{"no_name", "\\M1* You're... BUYING it?"}, {"no_name", "\\M0* Then this way! Lesson one: walking!"}}};
const Talk cant_pay = {"piece_cant_pay",
                       {{"no_name", "\\M1* You're... BUYING it?"},
                        {"no_name", "\\M0* So. The money^1, please."},
                        {"no_name", "\\M1* ..."},
                        {"no_name", "\\M2* You don't HAVE any."},
                        {"no_name", "\\M1* Kid!"},
                        {"no_name", "\\M0* You're broke! You're one of US! And we stick together. We're a puzzle."},
                        {"no_name", "\\M0* This way. Lesson one: walking."}}};
const Talk changed_their_mind = {"piece_changed_mind",
                                 {{"no_name", "\\M1* You've changed your MIND!"}, {"no_name", "\\M0* Then this way! Lesson one: walking!"}}};
const Talk not_even_one = {"piece_not_even_one",
                           {{"no_name", "\\M1* You're buying it! FINALLY!"},
                            {"no_name", "\\M0* So. The dollar^1, please."},
                            {"no_name", "\\M1* ..."},
                            {"no_name", "\\M2* You don't even have ONE."},
                            {"no_name", "\\M1* Kid!"},
                            {"no_name", "\\M0* You're broke! You're one of US! And we stick together. We're a puzzle."},
                            {"no_name", "\\M0* This way. Lesson one: walking."}}};
const Talk duzazis_dollar = {"piece_duzazis_dollar",
                             {{"duzazi", 6, "* Would a dollar help? I have a dollar."},
                              {"no_name", "\\M0* ...Is it a DARK one?"},
                              {"duzazi", 1, "* I... believe so? It was dark where I found it."},
                              {"no_name", "* SOLD! This way! Lesson one: walking!"}}};

// con is set before the gold is looked at, so he makes way for a player who can't pay as well.
// With 30 gold and a price of 50 the reply is broke and the 30 remain; with 50 the reply is thanks
// and 0 remains.
Reply paid(double price, const Talk& thanks = really_buys, const Talk& broke = cant_pay) {
    for (obj_npc_puzzlemaster1& it : each<obj_npc_puzzlemaster1>()) it.con = obj_npc_puzzlemaster1::leaves;
    if (global::gold < price) return broke;
    global::gold -= price;
    return thanks;
}
// Refusing leads from 50 to 20 to 1. Only this dialogue has an opening text, because sale and
// one_dollar, the replies to a refusal, already ask the next question.
const Dialogue first_price{225, a_tutorial, [](int choice) -> Reply { return choice == buy ? paid(50) : sale; }};
const Dialogue second_price{227, [](int choice) -> Reply { return choice == buy ? paid(20) : one_dollar; }};
const Dialogue last_price{228, [](int choice) -> Reply {
                              if (choice == buy) return paid(1, changed_their_mind, not_even_one);
                              // A third refusal doesn't go through paid, so con has to be set here
                              // too; otherwise he would stay in the gap. No gold is taken.
                              for (obj_npc_puzzlemaster1& it : each<obj_npc_puzzlemaster1>()) it.con = obj_npc_puzzlemaster1::leaves;
                              return duzazis_dollar;
                          }};

}  // namespace
