// The castle's smith. He fuses two items into one and restores the party's HP, by hammering with his head.
#include <algorithm>

#include "core/globals.hpp"
#include "core/held.hpp"
#include "core/instances.hpp"
#include "core/layers.hpp"
#include "core/sequence.hpp"
#include "core/sounds.hpp"
#include "flags/texts.hpp"
#include "gfx/markers.hpp"
#include "overworld/scenery/depth.hpp"
#include "overworld/walking/followers.hpp"
#include "party/healing.hpp"
#include "party/items.hpp"
#include "party/keyitems.hpp"
#include "party/menu/fusion.hpp"
#include "party/menu/town_menu.hpp"
#include "party/party.hpp"
#include "pictures/heroes.hpp"
#include "pictures/menu.hpp"
#include "pictures/props.hpp"
#include "sounds/items.hpp"
#include "sounds/things.hpp"
#include "text/dialogue/dialogue.hpp"
#include "text/dialoguer.hpp"
#include "text/messages.hpp"
#include "text/speakers.hpp"
#include "text/talk.hpp"

namespace {

// Healing, repairs and fusion are each written as a Sequence, a coroutine that waits for frames or
// for a closed text box. The smith holds one of them in work, and his step moves it on. Dialogues
// and the fusion menu start them through treat, mend and fuse. A sequence holds the player while
// it runs and releases him at its end, so step releases him only after a talk without work. For a
// fusion, draw shows the bags according to shows and blows_for, which the sequence sets.
constexpr int wind_up_time = 30, time_for_one = 36;  // frames
constexpr int first_fusion = 50, next_fusion = 18;
constexpr int last_blow_picture = 9, blow = 4;  // of spr_hammerguy_hit
// At half a picture per frame the ten pictures of a swing take 20 frames, and the blow falls about
// 8 frames in. The 50 frames of a first fusion therefore hold three blows, near 8, 28 and 48, and
// the 18 frames of a later one hold a single blow.
constexpr double resting = 0.05, talking = 0.2, hitting = 0.5;

const Talk introduction = {"smith_introduction",
                           {{"no_name", "* Welcome to the bakery^1! It smells of bread and of sparks."},
                            {"no_name", "* I am Ruvazod^1, the smith. They had a counter free."},
                            {"no_name", "* The tools here puzzle me^1. What does one forge with a whisk?"},
                            {"no_name", "* But bring me two things^1, and I'll knock them into a better one!"}},
                           {"#Fuse Items", "#Fix Us", "Chat", "Leave"}};
const Talk welcome = {"smith_welcome", {{"no_name", "* Welcome back^1! My head is still hard."}}, {"#Fuse Items", "#Fix Us", "Chat", "Leave"}};
const Talk care = {"smith_care",
                   {{"no_name", "* A body is like a blade^1. It wants to be looked after!"}, {"no_name", "* Hold still^1, and feel my technique!"}}};
const Talk bread = {"smith_bread", {{"no_name", "* They knead it^1, they let it rest^1, they put it into the fire... and then they EAT it?"}}};
const Talk farewell = {"smith_farewell", {{"no_name", "* The farther you travel^1, the more I can make of it^1. Come again!"}}};
const Talk healed = {"smith_healed", {{"* (Everyone's HP was restored.)"}, {"no_name", "* No dents left^1! You'd be surprised how many people are crooked."}}};
const Talk technique = {"smith_technique", {{"no_name", "* Huh-hah^1! Let's feel my technique!"}}};
const Talk faster = {"smith_faster", {{"no_name", "* Let's pick up the pace."}}};
const Talk made = {"smith_made", {"* (You got ~1!)"}};

// The dialogue of the first journey, on which he repaired broken things.
const Talk your_wish = {"smith_your_wish",
                        {{"no_name", "* I'm a smith^1! I fix swords^1, shoes and people!"}, {"no_name", "* What's your wish?"}},
                        {"#Fix Item", "#Leave", "Fix Us"}};
const Talk nothing_broken = {"smith_nothing_broken",
                             {{"no_name", "* Hmm..^1. I see nothing broken here!"},
                              {"no_name", "* Bring me anything^1! A plate^1! A promise!"},
                              {"no_name", "* There's nothing I can't fix!"},
                              {"no_name", "* Except the oven^1. The oven and I don't talk."}}};
const Talk cake_seethes = {"smith_cake_seethes",
                           {{"no_name", "* This cake^1! It SEETHES^1! I have to fix it!"}, {"no_name", "* Stand back^1, and feel my technique!"}}};
const Talk key_seethes = {
    "smith_key_seethes",
    {{"no_name", "* These three bits^1! They SEETHE^1! It's a key^1, and it's angry!"}, {"no_name", "* Stand back^1, and feel my technique!"}}};
const Talk no_space = {"smith_no_space",
                       {{"no_name", "* This cake^1! It SEETHES^1! I have to fix it!"}, {"no_name", "* But you have no free space among your \\cYITEMs\\cW."}}};
const Talk good_journey = {"smith_good_journey", {{"no_name", "* Have a good journey^1! Break something!"}}};
const Text top_cake = {"the Top Cake", "smith_top_cake"}, door_key = {"the Door Key", "smith_door_key"};

}  // namespace

struct obj_npc_hammerguy : Object<obj_npc_hammerguy, obj_smith> {
    int talked = 0, times_fused = 0;
    FIELDS(talked, times_fused)

    obj_npc_hammerguy() { sprite = spr_hammerguy, frame_speed = resting; }
    void create() override {
        scr_darksize(this);
        scr_depth(this);
    }

    void addressed() override {
        begin_talk();
        scr_speaker("noone");
        global::flag[flag_mood] = 0;
        // The number of the dialogue ask, also stored in msc on the way.
        scr_text(global::msc = 1101);
        mydialoguer = d_make();
        myinteract = interaction::on;
        frame_speed = talking;
        // Counted after the text is set up: ask compares talked with 0 to choose the introduction
        // for the first talk.
        talked++;
    }
    void step() override {
        // A reply may start work while its text is still open. Then work isn't over, and the
        // sequence decides when the player may go.
        if (myinteract == interaction::on && work.over() && !d_ex()) {
            stand(resting * 2);
            myinteract = interaction::off;
            // With the fusion menu open the talk is finished, but the player is not let go yet.
            if (!exists<obj_fusionmenu>()) release_player(*this);
        }
        work.step();
        if (sprite != spr_hammerguy_hit) return;
        // Taking off a whole swing lets frame pass the blow again, so the next swing sounds as
        // well.
        if (frame > last_blow_picture) frame -= last_blow_picture + 1;
        // Steps of 0.5 land exactly on 4. A speed such as 0.3 would step from 3.9 to 4.2 and could
        // leave the blow silent.
        if (same(frame, blow)) snd_play(snd_hammer);
    }

    void treat() { work = heal_party(); }
    // hammer_together takes copies of both arguments. It goes on over many frames after this call
    // has returned, when references to the caller's values would no longer be valid.
    void mend(const std::vector<int>& parts, const std::string& whole) { work = hammer_together(parts, whole); }
    void fuse(const Fusion& it) override {
        // Kept in the object, because the sequence and draw_bags still need it in later frames,
        // after the menu has closed.
        fusion = it;
        work = make_one_of_two();
    }

    void draw() override {
        // The bags are drawn first, so the smith and his blows cover them.
        if (shows != Shows::nothing) draw_bags();
        draw_self();
    }

private:
    Sequence work;
    Fusion fusion;
    enum class Shows { nothing, ingredients, blows, result } shows = Shows::nothing;
    int blows_for = 0;  // frames

    // Like hit, this starts at frame 0, so the blows fall at the same times in every job.
    void stand(double speed) { sprite = spr_hammerguy, frame = 0, frame_speed = speed; }
    void hit() { sprite = spr_hammerguy_hit, frame = 0, frame_speed = hitting; }

    Sequence box_closed() {
        while (d_ex()) {
            // The hold is renewed in each frame as long as the box is open. If none is open, the
            // sequence goes straight on.
            hold_player(*this);
            co_await frames(1);
        }
    }

    // --- Healing: he hammers the party into shape, the last member first ------------------------------------------------------
    Sequence heal_party() {
        // Waits for the care text, which the dialogue shows as its reply in the same moment as it
        // starts the treatment.
        co_await box_closed();
        // The room's music pauses for the wind-up and the blows and resumes before the healing
        // sound.
        snd_pause(global::currentsong[1]);
        snd_play(snd_boost);
        sprite = spr_hammerguy_powerup, frame = 0, frame_speed = hitting;
        co_await frames(wind_up_time);
        hit();
        for (int slot = 2; slot >= 0; slot--) {
            // Empty places in the party are skipped, so they cost no time. Slot 0 is never
            // skipped.
            if (slot > 0 && global::party[static_cast<std::size_t>(slot)] == who::nobody) continue;
            const Ref<> member = party_figure(slot);
            // The figure in the room is hidden while its double lies on the anvil. A member
            // without a figure there is hammered all the same.
            if (member) member->visible = false;
            const Ref<obj_marker> figure = on_the_anvil(global::party[static_cast<std::size_t>(slot)]);
            co_await frames(time_for_one);
            // Both references are tested again after the wait, since an object can disappear
            // within those 36 frames.
            if (figure) figure->destroy();
            if (member) member->visible = true;
        }
        stand(resting);
        snd_resume(global::currentsong[1]);
        // The HP come back for everybody at once after the last blow, not one by one.
        restore_heroes();
        snd_play(snd_heal);
        ::say(healed);
        co_await box_closed();
        release_player(*this, 10);
    }
    Ref<obj_marker> on_the_anvil(int character) const {
        constexpr double behind_smith = layer::flying - 100000;
        // The offsets differ because the three pictures do, and each has to lie properly on the
        // anvil.
        if (character == who::rova) return scr_dark_marker_depth(x + 105, y - 48, behind_smith, spr_rovad_dark);
        if (character == who::daroz) return scr_dark_marker_depth(x + 99, y - 62, behind_smith, spr_daroz_exasperated);
        if (character == who::duzazi) return scr_dark_marker_depth(x + 105, y - 58, behind_smith, spr_duzazi_walk_down_unhappy);
        // For another character there is no picture; the caller gets an empty reference and still
        // waits out the time.
        return {};
    }

    // --- Repairs ----------------------------------------------------------------------------------------------------------------
    Sequence hammer_together(std::vector<int> parts, std::string whole) {
        co_await box_closed();
        hit();
        co_await frames(first_fusion);
        stand(resting);
        for (const int part : parts) scr_keyitemremove(part);
        // More than one part means the key, which is handed over here. The cake has a single part,
        // and mend_something has already put the new one into the bag.
        if (parts.size() > 1) scr_keyitemget(key::door_key);
        ::say(made, {whole});
        snd_play(snd_item);
        co_await box_closed();
        release_player(*this);
    }

    // --- Fusion: two bags become one --------------------------------------------------------------------------------------------
    Sequence make_one_of_two() {
        while (exists<obj_fusionmenu>()) co_await frames(1);
        // Reached once the fusion menu has gone; from here on the player is held for the
        // announcement and the blows.
        hold_player(*this);
        // Counted for this smith object: the first fusion gets the long text and 50 frames, later
        // ones 18.
        const bool first = ++times_fused == 1;
        ::say(first ? technique : faster);
        shows = Shows::ingredients;
        co_await box_closed();
        // box_closed stops holding when the box is gone, so the hold is renewed for the blows.
        hold_player(*this);
        hit();
        shows = Shows::blows;
        // Without the reset, a second fusion would start at about 50, beyond blows_end, and show
        // the finished bag before the first blow.
        blows_for = 0;
        co_await frames(first ? first_fusion : next_fusion);
        stand(resting);
        shows = Shows::result;
        ::say(made, {fusion.result});
        snd_play(snd_item);
        co_await box_closed();
        shows = Shows::nothing;
        release_player(*this);
    }

    void draw_bags() {
        constexpr double bags_y = -7, first_x = 90, second_x = 126, result_x = 108;        // on the anvil, relative to the smith
        constexpr int whole_until = 8, flat_from = 27, flashes_from = 45, blows_end = 47;  // frames
        const auto bag = [this](double at, int picture) { draw::sprite(spr_itemBag, picture, x + at, y + bags_y, {2, 2}); };
        // Counted while drawing, so the pictures follow the frames actually shown during the
        // blows.
        if (shows == Shows::blows) blows_for++;
        // In a first fusion the new bag already appears at 47, just before the blows end at 50. A
        // later fusion stops at 18 and gets it from Shows::result.
        if (shows == Shows::result || (shows == Shows::blows && blows_for >= blows_end)) return bag(result_x, fusion.made);
        const bool whole = shows == Shows::ingredients || blows_for < whole_until;
        // Once the bags aren't whole, picture 4 lasts from frame 8 to 26, picture 5 from 27 to 44,
        // and picture 6 after that. An 18-frame fusion gets no farther than picture 4.
        const int picture = blows_for < flat_from ? 4 : blows_for < flashes_from ? 5 : 6;
        bag(first_x, whole ? fusion.first : picture);
        bag(second_x, whole ? fusion.second : picture);
    }
};

static const Dialogue ask{1101, []() -> Reply { return the<obj_npc_hammerguy>()->talked > 0 ? welcome : introduction; },
                          [](int choice) -> Reply {
                              if (choice == 0) {
                                  // The menu takes over from here and there is no reply; the work
                                  // begins when fuse is called with the two items.
                                  make<obj_fusionmenu>()->type = town_menu::fusion;
                                  return nothing;
                              }
                              // The treatment starts before its text is returned, but its first
                              // step is to wait for that text to close.
                              if (choice == 1) the<obj_npc_hammerguy>()->treat();
                              return choice == 1 ? care : choice == 2 ? bread : farewell;
                          }};

// Repairs the key before the cake. The repaired cake is an item, so it takes its place in the bag before he begins.
static Reply mend_something() {
    const std::vector<int> key_parts{key::broken_key_a, key::broken_key_b, key::broken_key_c};
    const auto is_carried = [](int part) { return scr_keyitemcheck(part) > 0; };
    const Ref<obj_npc_hammerguy> smith = the<obj_npc_hammerguy>();
    // All three bits are needed. With one or two of them this is passed over, and only the cake
    // counts.
    if (std::all_of(key_parts.begin(), key_parts.end(), is_carried)) {
        smith->mend(key_parts, door_key());
        return key_seethes;
    }
    if (!is_carried(key::broken_cake)) return nothing_broken;
    // Without room nothing has changed: the broken cake stays with the player, who can come back
    // later.
    if (scr_itemget(item::top_cake).noroom) return no_space;
    smith->mend({key::broken_cake}, top_cake());
    return cake_seethes;
}
static const Dialogue first_journey{315, your_wish, [](int choice) -> Reply {
                                        if (choice == 0) return mend_something();
                                        if (choice == 1) return good_journey;
                                        // What is left is choice 2, Fix Us, which in this menu
                                        // comes after Leave.
                                        the<obj_npc_hammerguy>()->treat();
                                        return care;
                                    }};
