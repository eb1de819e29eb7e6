// The host's comments on battles on his boards. At the first battle he also explains the grades, while the battle waits.
#include <set>

#include "battle/bullets/soul.hpp"
#include "battle/controller.hpp"
#include "battle/outcomes.hpp"
#include "battle/rules.hpp"
#include "board/battles/fight.hpp"
#include "board/cells.hpp"
#include "core/autoplay.hpp"
#include "core/controls.hpp"
#include "core/fresh.hpp"
#include "core/globals.hpp"
#include "core/sequence.hpp"
#include "core/sounds.hpp"
#include "sounds/crowd.hpp"
#include "text/battle_texts.hpp"
#include "text/messages.hpp"
#include "text/portraits.hpp"
#include "text/speakers.hpp"
#include "text/styles.hpp"
#include "text/writer.hpp"

namespace global {
int firstboardbattle = 0;
GLOBALS(firstboardbattle)
}  // namespace global

namespace {

constexpr int thinks_for = 13;          // frames after the bullets' start
constexpr double time_for_jokes = 120;  // frames left of the bullets
constexpr int many_grazes = 10;

constexpr Text openings[] = {{"* Zova, hit that funky music! It's fightin' time!", "host_opening_1"},
                             {"* Lights! Cameras! And somebody please hide the good lamps!", "host_opening_2"},
                             {"* Two sides! One stage! Zero insurance!!", "host_opening_3"},
                             {"* Ding ding ding!! That's the bell, folks! I ate the real one!", "host_opening_4"}};
constexpr Text first_opening{"It's a battle scene! Win hard and fast for extra points!", "host_first_battle"};
constexpr Text rules[] = {{"* That's right!!! It's a battle scene, folks!!!", "host_rules_1"},
                          {"* And our boys backstage have been begging to beat you down!", "host_rules_2"},
                          {"* But this ain't your normal Saturday night slam fest!!", "host_rules_3"},
                          {"* Perform well, and you'll get extra points!!!", "host_rules_4"},
                          {"* For best \"results\", take no damage, win fast, and get gobs of TP!!!", "host_rules_5"}};

constexpr Text general[] = {{"* What will our heroes do next!?", "host_general_1"},
                            {"* Somebody at home is looking for the remote!! I can FEEL it!!", "host_general_2"},
                            {"* The tension!! You could spread it on toast!!", "host_general_3"},
                            {"* My mother just called!! She's for the OTHER team!!", "host_general_4"},
                            {"* Back to our heroes, who have no idea they're on a timer!!", "host_general_5"},
                            {"* Is it skill? Is it luck? Is it the carpet??", "host_general_6"},
                            {"* Even the snack man has sat down!! Who's got the SNACKS!?", "host_general_7"},
                            {"* Three heroes, and not ONE of them brought a sandwich!!", "host_general_8"},
                            {"* Stay right there!! We're live, and I've locked the doors!!", "host_general_9"}};
// Comes up in one of a hundred general remarks, and at most once a battle.
constexpr Text rare{"* Hey you! Stop selling tickets made of toilet paper!", "host_rare"};
constexpr Text spares[] = {{"* Our heroes score a pacifist knockdown!!", "host_spare_1"},
                           {"* Hugged right out of the ring!!! Is that legal!?", "host_spare_2"},
                           {"* They let him GO, folks! He'd only just PARKED!!", "host_spare_3"},
                           {"* Mercy!! In prime time!! The sponsors are weeping!!", "host_spare_4"}};
constexpr Text defeats[] = {{"* A brutal smack-down from our heroes!!!", "host_defeat_1"},
                            {"* And DOWN goes the hired help!!!", "host_defeat_2"},
                            {"* Ouch!! Somebody cancel his afternoon!!", "host_defeat_3"},
                            {"* That's one less for the Christmas party!!!", "host_defeat_4"}};
constexpr Text dodges[] = {{"* Wow!! Our heroes are grazing like goats!!!", "host_dodge_1"},
                           {"* So close, it could read their name tags!! And not a SCRATCH!!", "host_dodge_2"},
                           {"* You couldn't fit a commercial between them and that bullet!!", "host_dodge_3"}};
constexpr Text comebacks[] = {{"* Don't give up, heroes!! Think of the ratings!!!", "host_comeback_1"},
                              {"* One of them is lying down on the job!! Literally!!", "host_comeback_2"},
                              {"* Is there a doctor in the audience? A plumber will do!!", "host_comeback_3"},
                              {"* That's my good CARPET!! Get UP!!!", "host_comeback_4"}};
// The last line must stay last: joke() recognises it by its position and lets the audience boo
// instead of gasp.
constexpr Text hits[] = {{"* That's gotta hurt, folks!", "host_hit_1"},
                         {"* Right in the storyline!!", "host_hit_2"},
                         {"* And again, in slow motion!! Ooooouuuch!!", "host_hit_3"},
                         {"* Oof!! I felt that in my cable!!", "host_hit_4"},
                         {"* There goes the perfect score!! It WAVED!!", "host_hit_5"},
                         {"* Don't try this at home, kids! Try it at a neighbor's!", "host_hit_6"},
                         {"* A direct hit!! And I don't mean my theme song!!", "host_hit_7"},
                         {"* That bullet will be signing autographs later!!", "host_hit_8"},
                         {"* Ladies and gentlemen, that was a face!!", "host_hit_9"},
                         {"* Our heroes catch everything!! Even that!!", "host_hit_10"},
                         {"* Boo boo for bozos!", "host_hit_11"}};
constexpr Text taunts[] = {{"* Ever heard of dodging!?", "host_taunt_1"}, {"* The idea is to go AROUND them!!", "host_taunt_2"}};

}  // namespace

// Declared ahead because create() below makes one, while its own methods need the whole
// controller.
struct commentary_rules;

// The host during one battle. commentary_rules counts hits and grazes into his fields, step()
// watches the fighters and the phases, and near the end of the enemies' turn he puts one remark
// into the panel. Hits can also make him heckle while bullets fly. In the battle where he explains
// the rules, the Sequence runs first and the rest of step() waits for it.
struct obj_darudbattleconvo_controller : Object<obj_darudbattleconvo_controller, obj_commentator>, Speaks, KeyHints {
    static constexpr double has_explained = 2, needs_no_rules = 3;
    // Runs from 0 to 1 while he explains, 0.2 a line, then jumps to 2. It is 3 when there is
    // nothing to explain, and again from the first enemy talk on.
    double introcon = needs_no_rules;      // below `has_explained`: he is still explaining the rules
    enum { watches, will_say, has_said };  // values of con during the enemies' turn
    int con = watches;
    // damagecount isn't a plain count of hits: joke() moves it on by one when it reacts.
    // damagecountthisturn and grazes start again with each remark in the panel.
    int damagecount = 0, damagecountthisturn = 0, grazes = 0;
    bool grazed10bullets = false, herodowned = false, enemyspared = false, enemydefeated = false;
    bool chattedduringbulletphase = false;
    FIELDS(introcon, con, damagecount, damagecountthisturn, grazed10bullets, herodowned, enemyspared, enemydefeated)

    obj_darudbattleconvo_controller() { visible = false; }

    void create() override {
        // Counts every battle he comments on, whatever the board. If the first one isn't on board
        // 1, the explanation never comes, because the count has already passed 1.
        const bool explains = ++global::firstboardbattle == 1 && board::number() == 1;
        if (explains) introcon = 0, explanation = explain(), global::charturn = party_slots;  // no hero's menu is open meanwhile
        make<commentary_rules>();
        // Heroes who already lie at the start are noted as such, or the audience would gasp at
        // them in the first step.
        for (const int slot : slots) downed[slot] = global::hero[slot].fallen;
        destroy_all<obj_face>();
        take_the_panel();
        global::battlemsg = explains ? first_opening() : fresh(openings)();
    }

    void step() override {
        const Ref<obj_battlecontroller> battle = the<obj_battlecontroller>();
        if (!battle) return destroy();
        // Must come before the return below: the Sequence itself raises introcon, so behind that
        // test it would never get on.
        explanation.step();
        if (introcon < has_explained || battle->victory) return;
        watch_fighters();
        // Makes him ready for the coming bullets. The timer then counts frames of the bullets'
        // phase only.
        if (scr_isphase(Phase::talk)) con = watches, timer = 0, introcon = needs_no_rules;
        if (!scr_isphase(Phase::bullets)) return;
        // The timer stops once he leaves `watches`, so this happens once a turn. It also ends the
        // speaking of a joke from the first frames.
        if (con == watches && ++timer == thinks_for) {
            chattedduringbulletphase = false;
            con = will_say;
        }
        // Waits until the bullets' time is nearly up and the soul is gone. set_panel_text() then
        // sets `has_said`, which keeps this from running again in the same turn.
        if (con == will_say && global::turntimer < 2 && !exists<obj_heart>()) set_panel_text();
        if (global::turntimer > time_for_jokes && damagecountthisturn > 0) joke();
    }

    // At introcon 0 the fighters are still taking their places and he is silent; the first line
    // raises it to 0.2.
    bool speaks() const override { return chattedduringbulletphase || (introcon > 0 && introcon < has_explained); }
    std::string press() const override { return introcon < has_explained ? "confirm" : ""; }

    // Uses nothing but globals, so that commentary_rules can call it at the start of each party
    // turn as well.
    static void take_the_panel() {
        scr_speaker("darud");
        global::fc = face::host;
        global::typer = global::battletyper = style_of::host;
    }

private:
    Sequence explanation;
    int timer = 0;
    // Lines are told apart by address, not by text. That works because they live in the constant
    // arrays above, and it needs references to their elements, never copies.
    std::set<const Text*> said;  // lines of this battle
    PerSlot<int> outcomes{};
    PerSlot<bool> downed{};

    // Writes a line at once with a new writer, whereas set_panel_text() only leaves the words in
    // battlemsg. The old writers go first, or two texts would overlap.
    void say(const std::string& line) {
        destroy_all<obj_writer>();
        take_the_panel();
        msgset(0, line);
        scr_battletext(*this);
    }

    // Holds the battle while he goes through the rules: commentary_rules keeps it standing still
    // as long as introcon is below 2, and charturn keeps the menus closed.
    Sequence explain() {
        while (the<obj_battlecontroller>()->intro != obj_battlecontroller::in_place) co_await frames(1);
        for (const Text& line : rules) {
            say(line());
            // Five lines bring it to 1. The cap keeps it below `has_explained` however many lines
            // there are.
            introcon = std::min(1.0, introcon + 0.2);
            // Waits at least one frame, so that one press can't close two lines. Holding button 3
            // moves on as soon as a line is fully written; a writer that has vanished ends the
            // wait too.
            do co_await frames(1);
            while (battlewriter && !(battlewriter->reachedend && (button1_p() || button3_h())));
        }
        destroy_all<obj_writer>();
        introcon = has_explained;
        // Gives the first slot its menu. Until here charturn was past the last slot.
        global::charturn = 0;
    }

    // Notices enemies that leave or fall, and heroes that fall or get up. The audience reacts at once to all but a beaten enemy.
    void watch_fighters() {
        for (const int slot : slots) {
            const int now = outcome_of(slot);
            // The exchange stores the new outcome while it compares, so a change is noticed in one
            // step only.
            if (now != std::exchange(outcomes[slot], now) && now != outcome::undecided) {
                const bool is_spared = now == outcome::spared || now == outcome::pacified;
                (is_spared ? enemyspared : enemydefeated) = true;
                if (is_spared) snd_play(snd_crowd_aww);
            }
            const bool lies = global::hero[slot].fallen;
            if (lies == std::exchange(downed[slot], lies)) continue;
            // Stays set until choose_words() takes it, even if the hero gets up again before that.
            herodowned = herodowned || lies;
            snd_play(lies ? snd_crowd_gasp : snd_crowd_cheer);
        }
    }

    // Returns a remark on the latest events while he has a new one, else a general remark.
    std::string choose_words() {
        // A dodge needs ten grazes and no hit since his last remark. herodowned is cleared here in
        // any case, also when he has no new line for it.
        const bool dodged = grazed10bullets && damagecountthisturn == 0, fell = std::exchange(herodowned, false);
        // Cleared only when it counts. After a turn with ten grazes and a hit it stays set, and
        // the next turn without a hit is praised.
        if (dodged) grazed10bullets = false;
        // The order is the priority: if a hero fell and an enemy was spared in the same turn, he
        // talks about the fall.
        const std::pair<bool, std::span<const Text>> news[] = {{fell, comebacks}, {dodged, dodges}, {enemydefeated, defeats}, {enemyspared, spares}};
        for (const auto& [happened, lines] : news)
            if (happened && std::ranges::any_of(lines, [this](const Text& line) { return !said.contains(&line); })) return remark(lines);
        // The line is entered in `said` only when the draw hits; a second hit finds it there and
        // falls back to a general remark.
        return chance::whole(1, 100) == 1 && said.insert(&rare).second ? rare() : remark(general);
    }
    std::string remark(std::span<const Text> lines) {
        const Text& line = fresh(lines);
        said.insert(&line);
        return line();
    }

    void set_panel_text() {
        // Must come before the resets below, because the choice depends on these counts and flags.
        const std::string words = choose_words();
        destroy_all<obj_writer>();
        destroy_all<obj_face>();
        take_the_panel();
        global::battlemsg = words;
        con = has_said;
        damagecountthisturn = grazes = 0;
        enemyspared = enemydefeated = chattedduringbulletphase = false;
    }

    // Reacts to the first hit of the battle and perhaps to the third. Hit one makes damagecount 1,
    // and the joke sets it to 2; hits two and three make it 4, and it moves to 5. After that
    // neither number comes again. If hit one falls too late in the turn for a joke, hit two brings
    // the count to 2 and the joke is lost.
    void joke() {
        if (damagecount == 1) {
            damagecount = 2;
            const Text& joke = fresh(hits);
            heckle(joke, &joke == std::end(hits) - 1 ? snd_crowd_boo : snd_crowd_gasp);
        } else if (damagecount == 4) {
            // Moves on before the draw, so a taunt that doesn't come up isn't tried again in the
            // next frame.
            damagecount = 5;
            if (chance::whole(0, 1) == 0) heckle(fresh(taunts), snd_crowd_boo);
        }
    }
    void heckle(const Text& line, Sound audience) {
        // say() removes the writers but not the faces.
        destroy_all<obj_face>();
        say(line());
        snd_play(audience);
        chattedduringbulletphase = true;
    }
};

// Passes the battle's events on to the host.
struct commentary_rules : Object<commentary_rules, obj_battlerules> {
    // May be empty, so the methods below test it before they use it.
    static Ref<obj_darudbattleconvo_controller> host() { return the<obj_darudbattleconvo_controller>(); }

    // Also stops the clock in obj_boardbattle::step(), so reading the rules costs no time.
    bool stands_still() const override { return host() && host()->introcon < host()->has_explained; }
    void before_hit() override {
        if (!host()) return;
        host()->damagecount++;
        host()->damagecountthisturn++;
    }
    void grazed() override {
        // The tenth graze sets the flag and starts a new count. The panel's remark resets the
        // count too, so nine grazes in one turn and one in the next aren't enough.
        if (!host() || ++host()->grazes < many_grazes) return;
        host()->grazes = 0;
        host()->grazed10bullets = true;
    }
    void party_turn() override {
        if (host()) obj_darudbattleconvo_controller::take_the_panel();
    }
};
