// Dazi, Zideza's father. On the first visit, Zideza is with him. Later Rova can talk to him.
#include "core/depth.hpp"
#include "core/globals.hpp"
#include "core/held.hpp"
#include "core/instances.hpp"
#include "core/layers.hpp"
#include "core/sounds.hpp"
#include "core/until.hpp"
#include "flags/town.hpp"
#include "gfx/markers.hpp"
#include "overworld/answers/npc_room.hpp"
#include "overworld/answers/says.hpp"
#include "overworld/walking/followers.hpp"
#include "overworld/walking/player.hpp"
#include "pictures/heroes.hpp"
#include "pictures/people.hpp"
#include "pictures/town_rooms.hpp"
#include "rooms/town.hpp"
#include "sounds/couch.hpp"
#include "sounds/town.hpp"
#include "text/dialogue/dialogue.hpp"
#include "text/dialoguer.hpp"
#include "text/messages.hpp"

namespace {

// --- What Rova walks in on ------------------------------------------------------------------------------------------------

const Talk my_jaw = {"visit_my_jaw",
                     {{"zideza", 4, "* Dad!^1 I can't say THAT to anybody!"},
                      {"zideza", 6, "* Not even to the cactus!"},
                      {"dazi", 0, "* I said it when I first saw your mother!"},
                      {"dazi", 3, "* \"Ma'am^1, you dropped something.^1 It's my jaw!\""},
                      {"zideza", 2, "* Really?^1 And it WORKED?"},
                      {"dazi", 7, "* She slapped me out cold."}}};
// Follows the laugh and the cough in visit(), which is why Zideza begins by reminding him that he
// may not laugh.
const Talk the_voices = {"visit_the_voices",
                         {{"zideza", 4, "* You're not allowed to laugh^1, remember?"},
                          {"dazi", 5, "* Then stop looking at me like that!"},
                          {"zideza", 6, "* I'm NOT saying it."},
                          {"dazi", 3, "* So!^1 The game!^1 Have you beaten that wizard?"},
                          {"zideza", 3, "* I'm right before him."},
                          {"zideza", 5, "* For three weeks now."},
                          {"dazi", 2, "* Is he so strong?"},
                          {"zideza", 0, "* No..."},
                          {"zideza", 6, "* You always do the voices."},
                          {"dazi", 7, "* ..."},
                          {"dazi", 0, "* Bring it here!^1 We'll plug it into the heart machine!"},
                          {"zideza", 4, "* DAD!"},
                          {"zideza", 0, "* ...Okay.^1 Tomorrow."},
                          {"dazi", 1, "* I'll warm up the wizard!"},
                          {"zideza", 3, "* It's late.^1 I still have that group project."},
                          {"dazi", 2, "* With whom?^1 Do I have to beat him up?"},
                          {"zideza", 4, "* With Dazaze.^1 You'd have to fill in a form."},
                          {"dazi", 0, "* Good night^1, captain!"},
                          {"dazi", 0, "* Mind the step!"}}};
const Talk hi_rova = {"visit_hi_rova", {{"zideza", 4, "* Oh!^1 Hi^1, Rova!^1 (How much did you hear?)"}}};

// --- Alone with him -----------------------------------------------------------------------------------------------------------

const Talk no_jokes_left = {"dazi_no_jokes_left",
                            {{"dazi", 4, "* Phew.^1 I've used up all my jokes for today."},
                             {"dazi", 5, "* I won't be much fun."},
                             {"dazi", 4, "* I'd yawn^1, but it tickles."},
                             {"dazi", 0, "* But you came!^1 You and Daroz!"},
                             {"dazi", 2, "* Nobody else brings me a bodyguard."}},
                            {"#Current#situation", "#Daroz", "Zideza", "Nothing"}};
// Opens each talk in which talked is above 1, and also the case where no obj_npc_dazi exists. Its
// four choices must keep the order of no_jokes_left, because one list of topics answers both.
const Talk rovacado = {"dazi_rovacado", {{"dazi", 2, "* If it isn't little Rovacado!^1 What's up?"}}, {"#Current#situation", "#Daroz", "Zideza", "Nothing"}};

// Answers choice 0. The same choice starts the coughing fit, but has_a_fit() waits for the
// dialogue to close, so these lines are read to the end first.
const Talk more_tests = {"dazi_more_tests",
                         {{"dazi", 0, "* They want a few more tests!"},
                          {"dazi", 2, "* I must be very interesting."},
                          {"dazi", 3, "* So I lie here^1, and wait them out."},
                          {"dazi", 1, "* And one of these days^1, I BUST out!"}}};
const Talk the_movies = {"dazi_the_movies",
                         {{"dazi", 0, "* That Daroz is a nice girl!"},
                          {"dazi", 7, "* And you take her to a HOSPITAL?"},
                          {"dazi", 1, "* Take her to the movies!"},
                          {"daroz", 2, "* Yeah^1, Rova.^1 Why aren't we at the movies?"},
                          {"dazi", 2, "* Take me^1, too!"},
                          {"daroz", 2, "* Rova!^1 Get the CAR!"},
                          {"dazi", 2, "* And a kettle corn!^1 The size that needs its own seat!"}}};
const Talk my_little_girl = {"dazi_my_little_girl",
                             {{"dazi", 6, "* (Psst.^1 Come closer.)"},
                              {"dazi", 6, "* (It's about my little girl.)"},
                              {"dazi", 7, "* (Her mother is hard on her.)"},
                              {"dazi", 5, "* (She means well.^1 In capital letters.)"},
                              {"dazi", 3, "* (At home^1, I make a joke^1, and then it's even.)"},
                              {"dazi", 6, "* (From here^1, I can't reach.)"},
                              {"dazi", 6, "* (Zideza doesn't argue^1, you know.^1 She tidies up.)"},
                              {"dazi", 0, "* (So I have to get better.)"},
                              {"dazi", 2, "* (It's on my list!^1 Right above \"soup\"!)"}}};
const Talk have_fun = {"dazi_have_fun", {{"dazi", 1, "* Then off with you!^1 Go and have fun^1, for both of us!"}}};

const Talk without_it = {"dazi_without_it", {{"dazi", 0, "* There!^1 A dad's not much without his cough."}}};
// Joined to without_it in the same dialogue, and only if flag_store_visited is 1, because Daroz
// refers to what happened at the store.
const Talk free_pickles = {"dazi_free_pickles",
                           {{"daroz", 'K', "* Rova's dad had to ask the store guy for free pickles."},
                            {"dazi", 6, "* Vidozo?^1 ASK?^1 For PICKLES?"},
                            {"dazi", 7, "* Where's my coat?^1 Where's that clerk?"},
                            {"daroz", 5, "* I'll hold him^1, you cough."},
                            {"dazi", 7, "* He'll be in a jar HIMSELF!"}}};

}  // namespace

// Dazi after the first visit.
struct obj_npc_dazi : Object<obj_npc_dazi, obj_npc_room> {
    // True from the choice that starts the fit until its last line is read. While it is set, the
    // parent's begin_step() and step() are skipped and addressed() does nothing, so the parent
    // can't interfere with the sprite and the talk that has_a_fit() controls.
    bool coughs = false;
    FIELDS(coughs)

    void begin_step() override {
        if (!coughs) Parent::begin_step();
        // The order of the two tests matters. sits_up is set only when the flag is already 1, so
        // the change below happens on the first such step and not again for this instance. Without
        // the latch he would move 5 pixels to the right on every step.
        if (global::flag[flag_dazi_sits_up] != 1 || std::exchange(sits_up, true)) return;
        sprite = spr_dazi_d;
        x += 5;
    }
    void step() override {
        if (coughs) fit.step();
        else Parent::step();
    }
    void addressed() override {
        if (coughs) return;
        // The opening of four_topics compares talked with 1, so the very first talk must already
        // count as 1 when scr_text() runs.
        talked++;  // counted first, because the text depends on it
        begin_talk();
        scr_text(global::msc = 1047);
        myinteract = interaction::on;
        mydialoguer = d_make();
    }
    void cough() {
        coughs = true;
        fit = has_a_fit();
    }

private:
    Sequence fit;
    bool sits_up = false;

    // Takes over once the current dialogue has closed: he coughs for 30 frames, remarks on it, and
    // is handed back to the parent's step. At a frame_speed of 0.25, those 30 frames advance the
    // animation by 7.5 pictures.
    Sequence has_a_fit() {
        constexpr int cough_time = 30;
        while (d_ex()) co_await frames(1);
        snd_play(snd_cough);
        sprite = spr_dazi_cough;
        frame_speed = 0.25;
        co_await frames(cough_time);
        sprite = spr_dazi_d;
        // Both are zeroed so that he rests on the first picture of spr_dazi_d. Stopping the speed
        // alone would keep the picture number that the cough had reached.
        frame = frame_speed = 0;
        say(without_it);
        if (global::flag[flag_store_visited] == 1) go_on(free_pickles);
        while (d_ex()) co_await frames(1);
        // Only now can he be addressed again. Clearing coughs gives step() back to the parent, so
        // in the same step myinteract is turned off, which undoes addressed(), and the player is
        // released.
        coughs = false;
        myinteract = interaction::off;
        free_player(*this);
    }
};

// The sprite is the one that visit() passes to add_npc(), and the number is the one that
// four_topics carries and addressed() sends. A change to either has to be made in all these
// places.
static const Says after_the_visit{room_hospital_dazi, spr_dazi_l, 1047};
static const Dialogue four_topics{1047,
                                  []() -> Reply {
                                      // he may be empty, and the opening is then rovacado. The
                                      // answer below makes the same check before it calls cough().
                                      const Ref<obj_npc_dazi> he = the<obj_npc_dazi>();
                                      return he && he->talked == 1 ? no_jokes_left : rovacado;
                                  },
                                  [](int choice) -> Reply {
                                      if (choice == 0 && exists<obj_npc_dazi>()) the<obj_npc_dazi>()->cough();
                                      // In the order of the choices: 0 is "Current situation", 1
                                      // is "Daroz", 2 is "Zideza" and 3 is "Nothing". choice
                                      // indexes the array directly, so it has to lie between 0 and
                                      // 3.
                                      const Talk* topics[] = {&more_tests, &the_movies, &my_little_girl, &have_fun};
                                      return *topics[choice];
                                  }};

// The first visit: Rova stands in the door and listens, unnoticed.
struct obj_dazi : Object<obj_dazi> {
    obj_dazi() { sprite = spr_dazi_l; }
    void create() override {
        scr_depth(this);
        // His own depth has to be set first, because the blanket's is derived from it. A lower
        // depth is drawn in front, so 10 less puts the blanket over him.
        scr_marker(143, 103, spr_ward_blanket)->depth = depth - 10;
        // Any value but 0 means that the first visit is over. The blanket is made before this test
        // because both cases need it. This object then leaves its place to an obj_npc_dazi at the
        // same position.
        if (global::flag[flag_dazi_visited] != 0) {
            make<obj_npc_dazi>(x, y);
            return destroy();
        }
        zideza = scr_marker(118, 88, spr_zideza_walk_right_lw);
        zideza->depth = layer::behind_everybody;
        act = visit();
    }
    void step() override {
        // Repeated on each step for as long as this object lives. visit() therefore has to destroy
        // the object once it has freed the player.
        hold_player(*this);
        act.step();
    }

private:
    Ref<obj_marker> zideza;
    Sequence act;

    // Sets her picture and her speeds in pixels a frame; the marker then moves by itself until the
    // next call. With both speeds at 0, the animation stops on picture 0, so she stands still
    // instead of freezing in mid-stride.
    void walk_zideza(Sprite picture, double hspeed, double vspeed) const {
        zideza->sprite = picture;
        zideza->hspeed = hspeed, zideza->vspeed = vspeed;
        zideza->frame_speed = same(hspeed, 0) && same(vspeed, 0) ? 0 : 0.25;
        if (same(zideza->frame_speed, 0)) zideza->frame = 0;
    }

    // The party steps aside, or it would hide Zideza when she speaks, and stand in her way.
    static void make_room() {
        constexpr double beside_the_door = 140;
        const Ref<obj_mainchara> rova = the<obj_mainchara>();
        // Rova's position decides for everybody: once it is 140 or less, the followers stop as
        // well. Moving all of them by the same pixel keeps the distances between them.
        if (rova->x <= beside_the_door) return;
        rova->x--;
        for (obj_caterpillarchara& it : each<obj_caterpillarchara>()) it.x--;
    }

    Sequence visit() {
        // The first is a y, the second an x. At 2 pixels a frame she needs 31 frames from y 88 to
        // 150, and then 29 frames from x 118 to 176.
        constexpr double foot_of_the_bed = 150, before_the_door = 176;
        co_await frames(10);
        co_await say(my_jaw);
        const Sound laugh = snd_play(snd_laugh);
        sprite = spr_dazi_laugh;
        frame_speed = 0.25;
        co_await frames(30);
        // Cuts off what is left of the laugh after 30 frames, or it would sound through the cough.
        snd_stop(laugh);
        snd_play(snd_cough);
        sprite = spr_dazi_cough;
        frame = 0;
        co_await frames(30);
        sprite = spr_dazi_l;
        co_await say(the_voices);

        walk_zideza(spr_zideza_walk_down_lw, 0, 2);
        while (zideza->y < foot_of_the_bed) co_await frames(1);
        sprite = spr_dazi_d;
        walk_zideza(spr_zideza_walk_right_lw, 2, 0);
        // One call a frame while she walks, so the party moves about 29 pixels at most, and less
        // if Rova gets to 140 first.
        for (; zideza->x < before_the_door; co_await frames(1)) make_room();
        walk_zideza(spr_zideza_walk_down_lw, 0, 0);
        co_await frames(30);
        co_await say(hi_rova);
        walk_zideza(spr_zideza_walk_down_lw, 0, 3);
        co_await frames(30);
        add_npc(x, y, "", spr_dazi_l);
        global::facing = facing::down;
        // From now on create() makes an obj_npc_dazi instead of playing the visit. first_chat uses
        // the same flag and sets it to 2.
        global::flag[flag_dazi_visited] = 1;
        // The order counts: step() took hold of the player earlier in this same step, so the
        // release has to come after it, and destroy() keeps the next step from taking hold again.
        free_player(*this);
        destroy();
    }
};

// --- A talk of an earlier day, when Rova came alone ------------------------------------------------------------------------------

namespace {

const Talk rovaween = {
    "dazi_rovaween",
    {{"dazi", 2, "* Happy Rova-ween!"}, {"dazi", 7, "* Now give it to me straight^1, kid."}, {"dazi", 2, "* Did your mother make you come?"}},
    {"#Yes", "#No"}};
const Talk all_grown_up = {"dazi_all_grown_up",
                           {{"dazi", 1, "* You've grown up!^1 I'm proud of you!"}, {"dazi", 1, "* And your face hasn't noticed!^1 HA HA!"}}};
const Talk the_spoon = {"dazi_the_spoon", {{"dazi", 2, "* HA!^1 I knew it!"}, {"dazi", 1, "* She made me eat soup^1, too!^1 Your father held the spoon!"}}};
const Talk seriously = {"dazi_seriously", {{"dazi", 0, "* But seriously.^1 Do you want to chat?"}}, {"#Zideza", "#Family", "Illness", "Nothing"}};
// Replaces both the joke and seriously once the flag is 2. It offers the same four choices in the
// same order, so chat can answer either.
const Talk the_ceiling = {"dazi_the_ceiling",
                          {{"dazi", 0, "* Do you want to chat?"}, {"dazi", 2, "* You can't bore me.^1 I've read the ceiling."}},
                          {"#Zideza", "#Family", "Illness", "Nothing"}};
const Talk my_angel = {"dazi_my_angel",
                       {{"dazi", 0, "* My daughter's the best there is!"},
                        {"dazi", 3, "* She irons her homework!"},
                        {"dazi", 6, "* But she's scared of so much."},
                        {"dazi", 7, "* Thunder.^1 Bees.^1 The letter Q."},
                        {"dazi", 2, "* And who's to blame for the Q?"},
                        {"dazi", 1, "* YOU told her it's an O that was bitten!"},
                        {"dazi", 1, "* She slept in our bed for a week!"},
                        {"dazi", 5, "* Ahh^1, that was nice."},
                        {"dazi", 6, "* While I'm in here..."},
                        {"dazi", 0, "* ...keep an eye on her^1, will you?"},
                        {"dazi", 2, "* And no new letters!"}}};
const Talk college_days = {"dazi_college_days",
                           {{"dazi", 0, "* Your family!^1 I love the whole herd!"},
                            {"dazi", 3, "* Your father and I went to college together."},
                            {"dazi", 1, "* We had one bed^1, and he was in it."},
                            {"dazi", 3, "* One night there was a party."},
                            {"dazi", 3, "* And there stood your mother^1, with a book."},
                            {"dazi", 7, "* At a PARTY."},
                            {"dazi", 2, "* Vidozo went over to say something clever."},
                            {"dazi", 7, "* He said^1, \"Moo.\""},
                            {"dazi", 1, "* She wasn't even offended!^1 She corrected his vowel!"},
                            {"dazi", 5, "* He cried for joy into the dip."},
                            {"dazi", 0, "* I've never seen two people fit so well."}}};
const Talk a_few_tests = {"dazi_a_few_tests",
                          {{"dazi", 0, "* Oh^1, that!^1 A few tests!"},
                           {"dazi", 2, "* They take my blood^1, I take their pudding."},
                           {"dazi", 3, "* It's a fair trade!"},
                           {"dazi", 5, "* I'll be out in no time."},
                           {"dazi", 0, "* I've told them so."}}};
const Talk gawking = {"dazi_gawking", {{"dazi", 7, "* Then what did you come for?"}, {"dazi", 2, "* No gawking for free!^1 Bring grapes!"}}};

const Dialogue first_chat{180, rovaween, [](int choice) -> Reply {
                              constexpr double has_chatted = 2;
                              // Reads the old value and stores 2 at once. If the flag was 1, the
                              // old value is below 2 and the joke follows. On the next talk it is
                              // 2, and the_ceiling comes whatever was chosen.
                              if (std::exchange(global::flag[flag_dazi_visited], has_chatted) >= has_chatted) return the_ceiling;
                              // Choice 0 is "Yes" and gets the_spoon, choice 1 is "No" and gets
                              // all_grown_up. seriously is what the function returns, because its
                              // four choices have to end the talk.
                              go_on(choice == 1 ? all_grown_up : the_spoon);
                              return seriously;
                          }};
const Dialogue chat{182, [](int choice) -> Reply {
                        // Indexed by the choices of seriously and the_ceiling: 0 is "Zideza", 1 is
                        // "Family", 2 is "Illness" and 3 is "Nothing".
                        const Talk* topics[] = {&my_angel, &college_days, &a_few_tests, &gawking};
                        return *topics[choice];
                    }};

}  // namespace
