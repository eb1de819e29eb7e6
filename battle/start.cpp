// The start of a battle: the party runs to its places, the enemies come, weapons are drawn.
#include "battle/back.hpp"
#include "battle/controller.hpp"
#include "battle/encounters.hpp"
#include "battle/layers.hpp"
#include "core/globals.hpp"
#include "core/held.hpp"
#include "core/numbers.hpp"
#include "core/sounds.hpp"
#include "engine/fact.hpp"
#include "flags/battle.hpp"
#include "gfx/afterimages.hpp"
#include "gfx/markers.hpp"
#include "overworld/scenery/movers.hpp"
#include "overworld/walking/followers.hpp"
#include "overworld/walking/player.hpp"
#include "party/equipment.hpp"
#include "party/party.hpp"
#include "party/route.hpp"
#include "pictures/battle_heroes.hpp"
#include "sounds/battle.hpp"

namespace {

// The intro takes 24 steps in all, so the enemies' flight of 20 frames fits into it.
constexpr int runs_for = 10, poses_for = 15, enemies_fly_for = 20;  // frames
// How far to the right of its place an enemy's figure starts if the caller gave none.
constexpr double from_the_right = 300;                              // pixels

const Fact<std::string> battle_song{"battle_song", "battle.ogg"}, photo_song{"photo_song"};

// The photo shoot falls back to the usual battle song where no song for photos is set.
std::string song_of(int encounter) {
    constexpr int photo_shoot = 111;
    const std::string for_photos = photo_song.here();
    return encounter == photo_shoot && !for_photos.empty() ? for_photos : battle_song.here();
}

}  // namespace

// Plays the intro. create() hides the player and the followers and sends figures to the party's
// places, step() lets them run and pose, and at the end the figures give way to the battle's
// controller.
struct obj_encounterbasic : Object<obj_encounterbasic> {
    enum { running = 1, posing };
    int fightcon = running, counttimer = 0;
    int count = 0;  // number of followers that fight
    // Filled by scr_battle() after this object was made, with its own figures or those of the
    // caller. Both kinds are destroyed when the pose ends.
    std::vector<Ref<>> enemies;
    FIELDS(fightcon, counttimer, count)

    obj_encounterbasic() { visible = false; }

    void create() override {
        clear_holders(player_is::meeting_enemies);
        // The flag and the encounter's number must be set before this object is made, as
        // scr_battle() does.
        if (global::flag[flag_battle_music] == battle_music::by_battle) snd_volume(global::currentsong[1], 0, 20);
        scr_encountersetup(global::encounterno);

        const Ref<obj_mainchara> player = the<obj_mainchara>();
        player->visible = false;
        player->fun = 0;
        for (obj_caterpillarchara& follower : each<obj_caterpillarchara>()) follower.fun = 0;
        // The player's figure goes first because send() gives out party slots in the order of its
        // calls.
        send(*player, spr_rovab_intro);
        // Follower i belongs to party slot i + 1, since slot 0 is the player's.
        for (std::size_t i = 0; i < 2; i++) {
            const Ref<obj_caterpillarchara> follower = global::cinstance[i];
            if (!follower) continue;
            follower->visible = false;
            // The follower is already hidden, but gets no figure and isn't counted.
            if (!character_in(static_cast<int>(i) + 1)) continue;  // this follower stays out of the battle
            const bool zideza = follower->name == "zideza";
            // Zideza's intro is animated; other followers run with a still picture. The picture
            // for side B needs phase 2 or later and Zideza as the first follower.
            send(*follower, !zideza                                ? follower->rsprite
                            : i == 0 && scr_sideb_get_phase() >= 2 ? spr_zidezab_battleintro_sideb
                                                                   : spr_zidezab_battleintro)
                ->frame_speed = zideza ? 0.5 : 0;
            count++;
        }
    }

    // The second test isn't an else: the tenth step ends the run and also counts as the first
    // frame of the pose. The pose's count therefore reaches 15 in step 24.
    void step() override {
        if (fightcon == running) run();
        if (fightcon == posing && ++counttimer == poses_for) {
            for (const Ref<obj_marker>& figure : figures) figure->destroy();
            // An enemy's figure may be gone by now, so the reference is tested.
            for (const Ref<>& enemy : enemies)
                if (enemy) enemy->destroy();
            // Made before this object is destroyed, so battle_lasts() stays true during the
            // change.
            make<obj_battlecontroller>();
            destroy();
        }
    }

private:
    std::vector<Ref<obj_marker>> figures;  // by party slot

    // The slot is the number of figures sent so far. The third figure gets slot 2, runs to the
    // home of that slot and has a depth 40 below layer::heroes, in front of the first two.
    Ref<obj_marker> send(const Instance& member, Sprite worn) {
        const std::size_t slot = figures.size();
        const Ref<obj_marker> figure = scr_dark_marker(member.x, member.y, worn);
        figure->depth = layer::heroes - 20 * static_cast<double>(slot);
        scr_move_to_point_over_time(figure, global::hero[slot].home_x, global::hero[slot].home_y, runs_for);
        figures.push_back(figure);
        throw_shadow(figure, character_in(static_cast<int>(slot)));
        return figure;
    }

    void run() {
        if (global::flag[flag_battle_music] == battle_music::by_battle) snd_pause(global::currentsong[1]);
        // Steps 1 to 9 leave an afterimage of each figure; step 10 goes on to the sounds and the
        // pose.
        if (++counttimer < runs_for) {
            for (const Ref<obj_marker>& figure : figures) scr_afterimage(figure)->alpha = 0.5;
            return;
        }
        snd_play_volume(snd_battle_land, 0.7);
        snd_play_volume(snd_battle_draw, 0.8);
        for (const int slot : slots)
            if (slot < std::ssize(figures)) strike_pose(*figures[slot], character_in(slot));
        fightcon = posing;
        // The same counter now measures the pose.
        counttimer = 0;
    }

    static void strike_pose(obj_marker& figure, int character) {
        figure.frame_speed = 0.5;
        // Zideza's intro picture simply goes on, so neither its frame nor its sprite is changed.
        if (character == who::zideza) return;
        figure.frame = 0;
        // This matters for Daroz alone, whose pictures are also used for a character that isn't
        // tested below.
        const bool unarmed = global::charweapon[who::daroz] == weapon::none;
        figure.sprite = character == who::rova     ? spr_rovab_attack
                        : character == who::duzazi ? spr_duzazi_battleintro
                        : unarmed                  ? spr_darozb_attack_unarmed
                                                   : spr_darozb_attack;
    }
};

// Returns the place where the figure's feet are at the enemy's feet. The enemy's picture may be larger.
static draw::Point in_place_of(Sprite enemy, double x, double y, const Instance& figure) {
    // Distance from the origin to the middle, before scaling: a picture 40 wide gives 20 with its
    // origin at the left edge, and 0 with its origin at 20.
    const auto middle = [](Sprite it) { return draw::sprite_width(it) / 2.0 - draw::sprite_xorigin(it); };
    const auto feet = [](Sprite it) { return draw::sprite_height(it) - draw::sprite_yorigin(it); };
    // The enemy's part ignores mirroring, the figure's part doesn't. If both middles are 20 and
    // xscale is -2, the result is 40 + 40 = 80: the mirrored figure extends to the left of its
    // origin and so covers the enemy's place.
    const double across = std::abs(figure.xscale) * middle(enemy) - figure.xscale * middle(figure.sprite);  // the figure may be mirrored
    return {x + across, y + figure.yscale * (feet(enemy) - feet(figure.sprite))};
}

// Starts a battle. `markers` holds, by enemy slot, figures that already stand in the room; for an
// empty reference a new figure is made.
void scr_battle(int number, int specialbattle, std::array<Ref<>, 3> markers) {
    global::specialbattle = specialbattle;
    global::encounterno = number;
    // If the caller takes care of the music, the flag and the song stay as they are, and the intro
    // doesn't fade or pause anything.
    if (global::flag[flag_battle_music] != battle_music::by_caller) {
        global::flag[flag_battle_music] = battle_music::by_battle;
        global::batmusic[0] = snd_init(song_of(number));
    }
    make<obj_battleback>();
    // Made before the loop, because its create() sets up the encounter whose slots the loop reads.
    const Ref<obj_encounterbasic> start = make<obj_encounterbasic>();

    const std::vector<Foe>& foes = encounter(number).foes;
    for (const int slot : slots) {
        if (global::enemy[slot].type == 0) continue;
        const double x = global::enemy[slot].home_x, y = global::enemy[slot].home_y;
        Ref<> figure = markers[slot];
        const Sprite enemy = global::enemy[slot].object->sample().sprite;
        if (!figure) figure = scr_dark_marker(x + from_the_right, y, enemy);
        // In slot 2, a depth of 100 becomes -2, while -50 stays.
        figure->depth = std::min<double>(figure->depth, -slot);  // in front of the battle's background, whatever its depth was in the room
        const draw::Point place = in_place_of(enemy, x, y, *figure);
        // An entrance of the enemy's own moves the figure itself; `place` is then unused.
        if (foes[slot].enters) foes[slot].enters(figure, slot);
        else scr_move_to_point_over_time(figure, place.x, place.y, enemies_fly_for);
        start->enemies.push_back(figure);
        throw_shadow(figure);
    }
}

bool battle_lasts() { return exists<obj_encounterbasic>() || exists<obj_battlecontroller>(); }
