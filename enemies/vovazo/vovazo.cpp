// Vovazo: a remote control that works for the show.
//
//   laser.cpp, cannon.cpp   its attacks          volume.cpp   what its ACTs do to the battle's sound
#include "battle/controller.hpp"
#include "battle/enemy.hpp"
#include "battle/heroes/heroes.hpp"
#include "battle/layers.hpp"
#include "battle/slots.hpp"
#include "board/enemies/look.hpp"
#include "core/instances.hpp"
#include "core/numbers.hpp"
#include "core/sounds.hpp"
#include "core/view.hpp"
#include "cutscene/host/darud.hpp"
#include "enemies/darud/encore/host.hpp"
#include "enemies/vovazo/volume.hpp"
#include "overworld/doors/tv_turn_off.hpp"
#include "party/party.hpp"
#include "pictures/board_foes.hpp"
#include "pictures/cast.hpp"
#include "pictures/lettering.hpp"
#include "pictures/vovazo.hpp"
#include "sounds/enemies.hpp"
#include "sounds/things.hpp"
#include "text/messages.hpp"
#include "text/writer.hpp"

// Named below just as template arguments, for exists<> and pattern<>, so declarations are enough
// here.
struct obj_shadowman_enemy;
struct obj_zavuvo_enemy;
struct obj_zezeruv_enemy;
struct Cannon;
struct Laser;

namespace {

// Indexed by myself, the enemy's slot, so it needs an entry for each slot, and Vovazos side by
// side give different answers.
constexpr Text lines_when_loud[] = {{"CAN SOMEONE&TURN THAT&BACK DOWN?", "vovazo_loud_1"},
                                    {"WHAT? I CAN'T&HEAR YOU!!!", "vovazo_loud_2"},
                                    {"TURN IT UP??&OKAY, YOU DA BOSS!", "vovazo_loud_3"}};

}  // namespace

// A large caption in the view, for example when Duzazi has enabled captions.
struct obj_vovazo_caption : Object<obj_vovazo_caption> {
    Sprite words = langopt(spr_vovazo_caption2, spr_vovazo_caption2_ja);
    double height = 60;
    obj_vovazo_caption() { depth = layer::panel - 2; }
    // Nothing in here ends the caption: whoever makes one must destroy it, as turn_up() and
    // show_captions() do.
    void draw() override { draw::sprite(words, 0, camerax() + 320, cameray() + height); }
};

// The ACT sequences leave flags behind, and line() later turns them into speech and clears them.
// attack() looks at which other enemies exist and whether the volume is raised, so an ACT can
// change the next attack as well.
struct obj_vovazo_enemy : Object<obj_vovazo_enemy, obj_monsterparent> {
    // ACTs since it has spoken last.
    bool volumeused = false, mutedlastturn = false, sactused = false, ractused = false, sharpshootballoon = false;
    // Counts this Vovazo's own VolumeUps: at 0 the long explanation is given, later the short
    // text.
    int VolumeUpcount = 0;
    FIELDS(VolumeUpcount)

    obj_vovazo_enemy() {
        sprite = idlesprite = spr_vovazo_idle;
        hurtsprite = spr_vovazo_hurt;
        sparedsprite = spr_vovazo_spare;
        frame_speed = 0.2;
    }

    draw::Point mouth() const override { return {x, y + 36}; }
    void was_shot_at() override { sharpshootballoon = true; }
    std::string line() override {
        // Returns before the flags are touched, so they stay set while the host is there.
        if (exists<obj_darud_board4_enemy>()) return {};  // only the host talks
        std::string says;
        const auto answer_if = [&](bool& happened, const Text& text) {
            // A flag is cleared even if a later one replaces the text, so an unused answer does
            // not turn up next turn. The order of the calls sets the priority: with sactused and
            // mutedlastturn both set, the silent line wins.
            if (std::exchange(happened, false)) says = text();
        };
        answer_if(ractused, {"Hey, I can&see da music.!", "vovazo_captions"});
        answer_if(sactused, {"D-don't touch&that, you's!", "vovazo_mashed"});
        answer_if(sharpshootballoon, {"My buttons... pushed.", "vovazo_shot"});
        answer_if(volumeused, lines_when_loud[myself]);
        answer_if(mutedlastturn, {"       ", "vovazo_silent"});
        return says.empty() ? Parent::line() : says;
    }

    std::string message() override { return exists<obj_darud_board4_enemy>() ? "" : Parent::message(); }

    Attack attack() override {
        const bool loud = exists<obj_volumeup>();
        bool laser = chance::whole(0, 1) == 0;
        if (exists<obj_zavuvo_enemy>() || (loud && exists<obj_shadowman_enemy>())) laser = false;
        // Runs after the test above and wins over it: with obj_zavuvo_enemy and the encore's host
        // both present, the attack is the laser. If neither test applies, the coin toss stands.
        if (exists<obj_darud_board4_enemy>() || (loud && exists<obj_zezeruv_enemy>())) laser = true;
        return laser ? Attack{"vovazo laser", pattern<Laser>(), 1, 200} : Attack{"vovazo cannon", pattern<Cannon>(), 1, 200};
    }

    // --- What its ACTs start -----------------------------------------------------------------------------------------------------------
    Sequence turn_up() {
        volumeused = true;
        // Ends an earlier Mute; volume::turn_up() below changes just the song's loudness and would
        // leave it paused.
        snd_resume(global::batmusic[1]);
        add_mercy(25);
        if (VolumeUpcount++ > 0) {
            volume::turn_up(x, y);
            co_await says(stringsetloc("* The bullets increased in volume! Try getting close to gather TP!", "vovazo_volume_again"));
            co_return;
        }
        // Empty outside the encore. It is declared out here so that the caption can stay through
        // the messages and be removed before the last one.
        Ref<obj_vovazo_caption> louder;
        if (exists<obj_darud_board4_enemy>()) {  // in the encore, a caption shows it, too
            louder = make<obj_vovazo_caption>();
            louder->words = langopt(spr_vovazo_caption3, spr_vovazo_caption3_ja);
            louder->height = 230;
        }
        co_await says(stringsetloc("* You turned up the volume!", "vovazo_volume_up"));
        volume::turn_up(x, y);
        co_await says(stringsetloc("* ...", "vovazo_pause"));
        make<obj_volumeup>(x, y);
        safe_delete(louder);
        co_await says(stringsetloc("* The bullets increased in volume, too...!&(But, they'll give more TP!)", "vovazo_volume_more"));
    }

    // The cast succeeds for the encore's host, which Mute therefore does not tire.
    static bool never_tires(int enemy) { return bool(global::enemy[enemy].instance.as<obj_darud_board4_enemy>()); }
    Sequence mute() {
        co_await says(stringsetloc("* You hit the MUTE button!", "vovazo_mute_hit"));
        volume::mute();
        co_await says(stringsetloc("* ...", "vovazo_pause"));
        // Reaches all Vovazos and not just the one whose button was hit, so each of them gets the
        // silent line.
        for (obj_vovazo_enemy& it : each<obj_vovazo_enemy>()) it.mutedlastturn = true;
        for (const int enemy : slots)
            if (in_fight(enemy) && !never_tires(enemy) && !global::enemy[enemy].tired) scr_monster_make_tired(enemy);
        // Three times what the other ACTs here add: Mute and one of those ask for 100 together.
        add_mercy(75);
        co_await says(stringsetloc("* All foes became TIRED!", "vovazo_all_tired"));
    }

    // Turns the whole television off. All enemies leave.
    Sequence turn_off() {
        co_await says(stringsetloc("* You hit the OFF button!", "vovazo_off_hit"));
        const Ref<obj_tvturnoff_reroriz> off = make<obj_tvturnoff_reroriz>(x, y);
        if (const Ref<obj_darud_board4_enemy> boss = the<obj_darud_board4_enemy>()) {
            boss->hidetvcount = true;
            snd_free_all();
            switch_off_all_but_host(*off);
        }
        while (off) co_await frames(1);
        // Looked up again, because the wait above spans frames and the host may be gone by then.
        if (const Ref<obj_darud_board4_enemy> boss = the<obj_darud_board4_enemy>()) co_await boss->panic(this);
        // The others are spared first; this one is skipped and leaves through leave_after_act(),
        // once its own sequence has nothing more to do.
        for (const int enemy : slots)
            if (in_fight(enemy) && enemy != myself) scr_spare(enemy);
        leave_after_act();
    }

    // In the encore the host stays: all others disappear, and the view is dark for a while.
    static void switch_off_all_but_host(obj_tvturnoff_reroriz& off) {
        constexpr int dark_for = 60;
        constexpr double out_of_view = -9999;
        off.dark_frames = dark_for;
        // The callbacks are stored and can run after this function has returned, so they capture
        // nothing and look up their objects when called.
        off.on_white = [] {
            // Hidden and not destroyed: turn_off() still runs on one of them and needs it until
            // the end.
            for (obj_vovazo_enemy& it : each<obj_vovazo_enemy>()) it.alpha = 0;
            for (obj_actor_darud& host : each<obj_actor_darud>()) host.preset = stance::at_rest;
        };
        off.on_black = [] {
            for (obj_heroparent& hero : each<obj_heroparent>()) hero.x = out_of_view;
        };
    }

    // Vovazo changes colours, and its noise changes its pitch.
    Sequence be_mashed() {
        constexpr int colours = 6, fades_for = 3;
        sactused = true;
        add_mercy(25);
        snd_play(snd_remote_click);
        be_hurt();
        msgset(0, stringsetloc("* Daroz mashed random buttons!/%", "vovazo_daroz"));
        // Shows the text without waiting for it, so the colours can change for 6 * 3 = 18 frames
        // meanwhile; all_read() at the end does the waiting.
        scr_battletext_default(*this);
        const Sound voice = snd_loop(snd_fountain_make);
        double pitch = 1;
        for (int i = 1; i <= colours; i++) {
            // The sixth and last goal is white, the plain tint, so no random colour is left
            // behind.
            const Colour before = colour, goal = i == colours ? colour::white : scr_make_color_hsv(chance::whole(0, 255), 250, 255);
            // Returns the old pitch while storing a new one between 1 and 3, so each change glides
            // on from where the last one ended.
            const double pitch_before = std::exchange(pitch, 1 + chance::below(2));
            for (int t = 1; t <= fades_for; t++) {
                const double share = t / static_cast<double>(fades_for);
                colour = merge_colour(before, goal, share);
                snd_pitch(voice, std::lerp(pitch_before, pitch, share));
                co_await frames(1);
            }
        }
        // A looped sound would go on playing after the ACT if it were not stopped here.
        snd_stop(voice);
        co_await all_read();
    }

    Sequence show_captions() {
        add_mercy(25);
        co_await says(stringsetloc("* Duzazi enabled captions!", "vovazo_duzazi"));
        if (audio::is_paused(global::batmusic[1])) co_return;  // without sound there are no captions
        // Set after the check above, so a Vovazo without music does not remark on it; the mercy is
        // given either way.
        ractused = true;
        const Ref<obj_vovazo_caption> caption = make<obj_vovazo_caption>();
        co_await frames(70);
        caption->destroy();
    }
};

// Ties the ACT menus to the sequences above: each .starts names a member of obj_vovazo_enemy, so a
// renamed sequence must be changed here, too.
static const Monster vovazo{{
    .type = 56,
    .name = {"Vovazo", "monster_vovazo"},
    .hp = 421,
    .at = 11,
    .gold = 80,
    .rova = {check_says({"* VOVAZO - \"Hoofer\", \"Clicker-Clacker\", any name, it'll do the work.", "vovazo_check"}),
             {.name = {"VolumeUp", "vovazo_volume"},
              .about = {"Bullets#give big#TP...", "vovazo_volume_about"},
              .starts = on_enemy<&obj_vovazo_enemy::turn_up>},
             {.name = {"Mute", "vovazo_mute"}, .about = {"Tire#enemies", "vovazo_mute_about"}, .cost = 80, .starts = on_enemy<&obj_vovazo_enemy::mute>},
             {.name = {"OffButton", "vovazo_off"},
              .about = {"Turn#it off", "vovazo_off_about"},
              .cost = 250,
              .with = With::both,
              .starts = on_enemy<&obj_vovazo_enemy::turn_off>}},
    .daroz = {{.name = standard_names[0], .starts = on_enemy<&obj_vovazo_enemy::be_mashed>}},
    .duzazi = {{.name = standard_names[1], .starts = on_enemy<&obj_vovazo_enemy::show_captions>}},
    .lines = {{"Hoofah&doofah.", "vovazo_1"},
              {"Yeah, yeah,&Mr. Darud's&orders.", "vovazo_2"},
              {"Yeah, yeah,&show your ID!", "vovazo_3"},
              {"Deez buttons&ain't for&show, twerps.", "vovazo_4"}},
    .remarks = {.usual = {{"* Vovazo clicks and clacks, zip and zaps.", "vovazo_remark_1"},
                          {"* Vovazo quickly presses the buttons on its chest.", "vovazo_remark_2"},
                          {"* Vovazo keeps just popping all night long.", "vovazo_remark_3"},
                          {"* Vovazo checks if Darud is watching.", "vovazo_remark_4"}},
                .by_line = true,
                .weak = {"* Vovazo's buttons feel mushy.", "vovazo_weak"},
                .tired = {"* Vovazo's seeing visions of Rerozi.", "vovazo_tired"},
                .happy = {"* Vovazo blushes in infrared, too.", "vovazo_happy"}},
}};
static const BoardLook on_a_board{56, {spr_board_vovazo}};
