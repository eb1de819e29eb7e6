// Each of Rozozi's turns begins with a dance. The first one has no effect. In the second one Dizura joins in, and from then on he wins over the
// guests with the spades that the party has caught.
#include "battle/flash.hpp"
#include "battle/heroes/heroes.hpp"
#include "battle/hits.hpp"
#include "core/instances.hpp"
#include "core/numbers.hpp"
#include "core/sounds.hpp"
#include "core/timed.hpp"
#include "core/view.hpp"
#include "enemies/rozozi/guests.hpp"
#include "enemies/rozozi/rozozi.hpp"
#include "gfx/animations.hpp"
#include "pictures/cast.hpp"
#include "pictures/effects.hpp"
#include "pictures/heroes.hpp"
#include "pictures/props.hpp"
#include "pictures/suits.hpp"
#include "sounds/rozozi.hpp"
#include "sounds/things.hpp"
#include "text/writer.hpp"

namespace {

// Plays the scenes that open an enemy turn, as coroutines that wait for frames and for text.
// dances() picks one by the turn counter; only recruits() carries a result: the spades from the
// buttons become one index for the answer, the mercy and the flight paths, and then
// guests_are_won() decides whether the guests change sides or, in love_phase, the battle ends.
// Positions given to glide() count from the view's corner, but x and y of an instance are in the
// room, so camerax() and cameray() convert between them. Starting a glide doesn't wait for it: a
// matching frames() has to follow.
constexpr Text everyone{"* Everyone acted out their performance!", "rozozi_dance"},
    he_recruits{"* (Dizura recruits the enemies to your side!)", "rozozi_recruits"},
    card_used{"* (Dizura used the DIZURA Card! Now you can... DIZURA?)", "rozozi_dizura_card"}, joined{"* (The enemies joined you!)", "rozozi_joined"};
// The index is the number of spades, 0 to 3, as in mercy below. One and two spades share a text
// but not their mercy, which is 35 and 45.
constexpr Text results[] = {{"* (But it wasn't too effective...)", "rozozi_spades_0"},
                            {"* (It's working!)", "rozozi_spades_1"},
                            {"* (It's working!)", "rozozi_spades_1"},
                            {"* (It's highly effective!)", "rozozi_spades_3"}};
constexpr double mercy[] = {20, 35, 45, 60};

constexpr Text what_a_battle{"Hooh!&Whate a battle,&art I Righte?", "rozozi_what_a_battle"};
const Talk just_dancing = {
    "rozozi_just_dancing",
    {{"daroz", 'H', "* Hey, we're gonna get our asses kicked just dancing around!"}, {"duzazi", 'C', "* Th... there must be something we can do...!"}}};
const Talk deal_me_in = {"rozozi_deal_me_in",
                         {{"dizura", 2, "* Ho ho ho! A dance battle? Deal me in!"},
                          {"daroz", 9, "* Dizura! Hey!"},
                          {"duzazi", 'C', "* D-Dizura, help us! Rozozi used his Rules Card and..."},
                          {"dizura", 1, "* I see, I see! Don't worry! I'm on the case!"}}};

struct Dancer {
    const char* name;
    Sprite dance;
    double lower;  // pixels that the dance's sprite is moved down
};
const Dancer party[] = {{"rova", spr_rova_dance, 15}, {"daroz", spr_daroz_dance, 0}, {"duzazi", spr_duzazi_dance, 4}};
// Callers give one point for each entry of party, in its order, because the pointer moves on
// without looking at the list's end.
void line_up(std::initializer_list<draw::Point> places) {
    const draw::Point* place = places.begin();
    for (const Dancer& it : party) {
        glide(battle_hero(it.name), place->x, place->y, 20);
        place++;
    }
}

}  // namespace

// A spade that the party has caught. It flies into Dizura.
struct obj_rozozi_spade_absorb : Object<obj_rozozi_spade_absorb> {
    double from = 0, to = 180;  // degrees around Dizura, from the start to the end of its flight
    double middle_x = 0, middle_y = 0;

    obj_rozozi_spade_absorb() {
        sprite = spr_spadebullet;
        xscale = yscale = 2;
        alpha = 0;
        angle = 90;
    }
    // Spirals in: the angle runs evenly from one end to the other while the distance shrinks. For
    // 0 to 180 degrees, frame 15 gives 90 degrees at 75 pixels. From frame 30 on the distance is
    // 0, and the spade rests on the middle until dizura_takes() removes it.
    void step() override {
        constexpr int arrival_time = 30;
        constexpr double farthest = 150;
        timer = std::min(arrival_time, timer + 1);
        const double share = static_cast<double>(timer) / arrival_time, way = std::lerp(from, to, share), far = farthest * (1 - share);
        x = middle_x + x_towards(far, way);
        y = middle_y + y_towards(far, way);
        alpha = std::min(1.0, alpha + 0.15);
    }

private:
    int timer = 0;
};

// A star over Dizura when he has fallen on his face.
struct obj_rozozi_faceplant_star : Object<obj_rozozi_faceplant_star> {
    obj_rozozi_faceplant_star() {
        sprite = spr_boxing_dizzystar;
        frame_speed = 0.25;
        xscale = yscale = 2;
        direction = 120;
        speed = 12;
    }
    void step() override {
        constexpr int shrinks_from = 10, gone_at = 15;
        angle = 10 * ++timer;
        // The speed is 0 at frame 10 and negative afterwards, so the star flies out, stops and
        // drops back along its path. From frame 11 its scale goes 0.8, 0.6 and so on, and is 0 at
        // frame 15, when it is destroyed.
        speed = 12 - 1.2 * timer;
        if (timer > shrinks_from) xscale = yscale = 1 - (timer - shrinks_from) / 5.0;
        if (timer >= gone_at) destroy();
    }

private:
    int timer = 0;
};

Sequence obj_rozozi_ch3_enemy::tells(const Talk& talk, double line_step) {
    reply(talk);
    // Set after reply(), so that it applies to the writer which is showing this talk.
    battlewriter->line_step = line_step;
    co_await all_read();
}

// Calls with true and false must come in pairs, since the shift by lower is added and taken off
// again, not set. Fallen heroes are left out both times and keep their sprite and height.
void obj_rozozi_ch3_enemy::party_dances(bool on) {
    take(on ? Pose::dances : Pose::stands);
    for (const Dancer& it : party) {
        const Ref<obj_heroparent> hero = battle_hero(it.name);
        if (!hero || !stands(hero->myself)) continue;
        if (on) scr_battle_sprite_set(it.name, it.dance, 0.25, true);
        else scr_battle_sprite_reset(it.name);
        hero->y += on ? it.lower : -it.lower;
    }
    for (obj_rozozi_goon& it : each<obj_rozozi_goon>()) it.dance_along(on);
}

void obj_rozozi_ch3_enemy::all_go_home(int frames) {
    // Homes are stored in room coordinates, so the camera is taken off for glide(). The call
    // returns at once, and the caller waits for the same number of frames.
    for (const Dancer& it : party)
        if (const Ref<obj_heroparent> hero = battle_hero(it.name))
            glide(hero, global::hero[hero->myself].home_x - camerax(), global::hero[hero->myself].home_y - cameray(), frames);
    for (const int which : slots)
        if (in_fight(which)) glide_home(global::enemy[which].instance, frames);
}

// dizura_spins is 0 while he doesn't spin, and is set to 1 to start him. It then counts calls, and
// the picture changes at every third: 1 and 2 show him from the front, 3 to 5 give the second
// picture, and 12 is back at the first.
void obj_rozozi_ch3_enemy::spin_dizura() {
    if (dizura_spins == 0) return;
    const Sprite round[] = {spr_dizura_dt, spr_dizura_lt, spr_dizura_ut, spr_dizura_rt};
    dizura->sprite = round[dizura_spins++ / 3 % 4];
}
// Clearing the counter matters, because spin_dizura() would otherwise replace the pose at its next
// call.
void obj_rozozi_ch3_enemy::dizura_stands(Sprite pose) {
    dizura_spins = 0;
    dizura->sprite = pose;
    dizura->frame = dizura->frame_speed = 0;
}
void obj_rozozi_ch3_enemy::dizura_runs(double to_x, double to_y, int frames) {
    dizura_stands(camerax() + to_x < dizura->x ? spr_dizura_lt : spr_dizura_rt);
    dizura->frame_speed = 0.4;
    glide(dizura, to_x, to_y, frames);
    // Stops his legs on arrival but keeps whatever sprite he has by then. It also ends a spin, so
    // one should not be started before the run is over.
    scr_script_delayed(this, frames, [this] { dizura_stands(dizura->sprite); });
}

// From the third turn on there is a dance only while at least one guest is still in the fight.
Sequence obj_rozozi_ch3_enemy::dances() {
    if (turn == 0) co_await first_dance();
    else if (turn == 1) co_await dizura_deals_himself_in();
    else if (in_fight(1) || in_fight(2)) co_await recruits();
}

Sequence obj_rozozi_ch3_enemy::first_dance() {
    line_up({{168, 164}, {252, 153}, {338, 150}});
    glide(this, 410, 129, 20);
    // The glides take 20 frames, and the other 20 are a pause before the dance.
    co_await frames(40);
    party_dances(true);
    co_await says(everyone());
    // The dance's shift has to come off before the glide home, which ends at a fixed place. Taken
    // off afterwards, it would leave Rova 15 pixels above his home.
    party_dances(false);
    co_await frames(20);
    all_go_home(10);
    co_await frames(10);
}

Sequence obj_rozozi_ch3_enemy::dizura_deals_himself_in() {
    line_up({{74, 168}, {155, 156}, {249, 158}});
    glide(this, 319, 132, 20);
    glide(guest(1), 410, 128, 20);
    glide(guest(2), 515, 128, 20);
    co_await frames(40);
    party_dances(true);
    co_await says(everyone());
    co_await balloon_says(x + 54, y, what_a_battle(), speech::enemy, balloon::to_text_above);  // beside him it would hide two friends
    co_await tells(just_dancing);

    dizura_spins = 1;
    glide(dizura, 80, 172, 20);
    // The party is still dancing, so these heights already contain the shift that
    // party_dances(false) takes off later: for Duzazi it is 158 + 4 = 162.
    line_up({{177, 182}, {248, 156}, {328, 162}});
    glide(this, 390, 132, 20);
    glide(guest(1), 465, 128, 20);
    glide(guest(2), 550, 128, 20);
    co_await frames(20);
    co_await tells(deal_me_in);

    snd_pause(global::batmusic[1]);
    snd_play(snd_card_shown);
    dizura_stands(spr_dizura_pose_card);
    scr_oflash(dizura);
    const Ref<obj_animation> card = scr_dark_animation(dizura->x + 56, dizura->y + 10, spr_dizura_card_shine);
    card->depth = dizura->depth - 1;
    co_await frames(20);
    // Five echoes, each quieter than the last. With the 20 frames before them the card is shown
    // for 69 frames, while the battle music is paused.
    for (const auto& [loud, until_next] : {std::pair{1.0, 11}, {0.6, 12}, {0.3, 12}, {0.1, 12}, {0.05, 2}}) {
        snd_play_x(snd_card_echo, loud, 0.9);
        co_await frames(until_next);
    }
    buttons()->bring_spade();
    co_await says(card_used());
    dizura_stands(spr_dizura_dt);
    snd_resume(global::batmusic[1]);
    party_dances(false);
    all_go_home(10);
    dizura_runs(-74, 172, 10);
    co_await frames(10);
}

Sequence obj_rozozi_ch3_enemy::recruits() {
    // Taking the spades also sets the counter to 0, so that a catch counts for one turn only. The
    // clamp keeps the number valid as an index for the three tables; without buttons it is 0.
    const int spades = buttons() ? std::clamp(std::exchange(buttons()->spadepower, 0), 0, 3) : 0;
    co_await dizura_comes_forward();
    for (obj_rozozi_goon& it : each<obj_rozozi_goon>()) it.dance_along(true);
    co_await dizura_takes(spades);
    // The text is only started here. Dizura's show and the mercy numbers run beside it, and
    // all_read() below waits for the player.
    reply(results[spades]());
    co_await dizura_shows_off(spades > 0);
    // The mercy isn't shared out: with two spades each guest still in the fight gets 45. Even
    // without spades it is 20.
    for (const int which : {1, 2}) {
        if (!in_fight(which)) continue;
        constexpr double middle = 60;
        const double home = std::exchange(global::enemy[which].x, guest(which)->x + middle);  // the number appears where the guest stands now
        scr_mercyadd(which, mercy[spades]);
        global::enemy[which].x = home;
    }
    co_await all_read();

    // The fall on his face may have changed his y, so he is put back on his row before he runs
    // off.
    dizura->y = cameray() + 153;
    dizura_runs(-74, 153, 20);
    for (obj_rozozi_goon& it : each<obj_rozozi_goon>()) it.dance_along(false);
    const bool won = guests_are_won();
    // In the earlier phases guests who are won change sides and don't go home. In love_phase they
    // do go home first, and the farewell starts from there.
    if (won && phase != love_phase) {
        co_await guests_turn_round();
        co_return;
    }
    for (const int which : {1, 2}) glide_home(guest(which), 20);
    co_await frames(20);
    if (won) co_await throuple_ends();
}

Sequence obj_rozozi_ch3_enemy::dizura_comes_forward() {
    constexpr int takes_places_for = 40;  // frames, even if the player skips the text
    // dizura_takes() reads his position once, when it makes the spades, so he must have finished
    // his run of 20 frames. If the text is gone after 12 frames, the loop waits for 28 more.
    const auto begun = world::frame();
    dizura->y = cameray() + 153;
    dizura_runs(216, 153, 20);
    for (const int which : {1, 2})
        if (const Ref<> it = guest(which)) scr_lerpvar(it, &Instance::x, it->x, camerax() + 323, 20);
    co_await says(he_recruits());
    while (world::frame() < begun + takes_places_for) co_await frames(1);
}

Sequence obj_rozozi_ch3_enemy::dizura_takes(int spades) {
    // One row for each number of spades, with one pair of start and end angles per spade. Two
    // start on opposite sides; three start at 0, 120 and 240 degrees, and each goes round by 120.
    const std::vector<std::pair<double, double>> ways[] = {{}, {{0, 180}}, {{0, 180}, {180, 360}}, {{120, 240}, {0, 120}, {240, 360}}};
    for (const auto& [from, to] : ways[spades]) {
        const Ref<obj_rozozi_spade_absorb> spade = make<obj_rozozi_spade_absorb>();
        spade->from = from, spade->to = to;
        spade->middle_x = dizura->x + 42, spade->middle_y = dizura->y + 44;
        spade->depth = dizura->depth - 1;
    }
    if (spades > 1 && phase == planes_phase) snd_play(snd_boost);
    if (spades > 0) {
        // 25 and 5 frames make up the 30 of the flight, so the flash comes just before the spades
        // reach him. With no spades there is no wait at all.
        co_await frames(25);
        snd_play(snd_card_shown);
        scr_oflash(dizura);
        co_await frames(5);
    }
    destroy_all<obj_rozozi_spade_absorb>();
}

// Dizura spins, and the guests come nearer. Without any spades he falls on his face.
Sequence obj_rozozi_ch3_enemy::dizura_shows_off(bool it_works) {
    if (!it_works) {
        // y is the top of the picture, so it is worked out again from the feet: a sprite that is
        // 20 pixels lower moves down by 20 and still stands on the same ground.
        const double feet = dizura->y + dizura->height();
        dizura_stands(spr_dizura_faceplant);
        dizura->y = feet - dizura->height();
        snd_play(snd_card_echo);
        make<obj_rozozi_faceplant_star>(dizura->x + 60, dizura->y + 40)->depth = dizura->depth - 1;
        co_return;
    }
    dizura_spins = 1;
    for (const Ref<>& it : {Ref<>(dizura), Ref<>(guest(1)), Ref<>(guest(2))})
        if (it) scr_lerpvar(it, &Instance::x, it->x, it->x - 30, 40);
    // Lets the slide of 40 frames finish. He goes on spinning until dizura_runs() in recruits()
    // stops him.
    co_await frames(48);
}

Sequence obj_rozozi_ch3_enemy::guests_turn_round() {
    for (const int which : {1, 2}) {
        const Ref<> it = guest(which);
        it->xscale = -2;
        // Mirroring turns the picture over around its origin, and the 116 pixels make up for that,
        // so the guest doesn't jump aside. The slide below must start from the corrected x.
        it->x += 116;
        scr_lerpvar(it, &Instance::x, it->x, camerax() + 253, 20);
        constexpr double steps_back = 50;  // pixels; the first two friends are in the lower one's way
        if (phase == yarn_phase && which == 2) scr_lerpvar(it, &Instance::y, it->y, it->y - steps_back, 20);
    }
    co_await frames(20);
    guests_join();
    // phase itself stays as it is here; only the coming one is noted.
    next_phase = phase + 1;
    co_await says(joined());
    line_up_friends();
}
