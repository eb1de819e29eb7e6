// After a lost shootout: the host complains about lost hats, and has three new ones.
#include "minigames/results.hpp"
#include "overworld/scenery/shakes.hpp"
#include "pictures/host.hpp"
#include "rooms/challenges.hpp"
#include "text/talk.hpp"

namespace {

const Talk hats = {"west_lost_hats", {{"darud", "* Rova!^1! Daroz!^1! Duzazi!^1! What did I say about holding onto your HATS!!"}}};
const Talk cowboy = {"west_lost_cowboy", {{"darud", "* A cowboy without a cowboy hat^1, why^1, it might as well be --"}}};
const Talk boy_or_cow = {"west_lost_boy", {{"darud", "* Just a boy!^1! Or a cow!!"}}};
const Talk descriptors = {"west_lost_descriptors", {{"darud", "* And I can't say those descriptors totally match all of you."}}};
const Talk shipment = {"west_lost_shipment",
                       {{"darud", "* But DON'T WORRY!^1! Zova^1, lovely man that he is^1, pre-ordered a BACKUP shipment of headwear --"}}};
const Talk truck = {"west_lost_truck", {{"darud", "* And that max-size mack truck is pulling in the back right now!!"}}};
const Talk three_hats = {"west_lost_three", {{"darud", "* ..^1. Unfortunately^1, it only contains 3 hats."}}};
const Talk again = {"west_lost_again", {{"darud", "* So make 'em count!^1! Hold onto your head and don't let go!!"}, {"darud", "* LET'S CHALLENGE AGAIN!!"}}};

}  // namespace

struct obj_gameover_cowboy : Object<obj_gameover_cowboy, obj_gameover_talk> {
    // Each pose is set before its line, because says() holds up the sequence until it is time for
    // the next one. The order of the statements is therefore the order on the screen.
    Sequence host_talks() override {
        darud->sprite = spr_darud_grasp;
        // Gives the first pose time to be seen before the shaking starts.
        co_await frames(between_lines);
        host_clutches_head();
        co_await says(hats);
        laughs();
        co_await says(cowboy);
        host_clutches_head();
        co_await says(boy_or_cow);
        whispers();
        co_await says(descriptors);
        pose(spr_darud_point_up, stance::pointing_up);
        co_await says(shipment);
        darud->sprite = spr_darud_point_left;
        // He is turned round and moved for a single line. Both changes are undone after it, and
        // have to stay in pairs: x 300 becomes 340 and then 300 again. Flipping `reversal` instead
        // of setting it brings back whatever it was before.
        darud->reversal = !darud->reversal;
        darud->x += 40;
        co_await says(truck);
        darud->x -= 40;
        darud->reversal = !darud->reversal;
        whispers();
        co_await says(three_hats);
        laughs();
        co_await says(again);
        // Comes after the last line has been awaited; earlier it would cut the host short.
        over->leave();
    }

private:
    void host_clutches_head() {
        pose(spr_darud_grasp);
        scr_shakeobj(darud);
    }
    void whispers() {
        pose(spr_darud_whisper);
        // Starts the whisper from its first picture, whichever picture the pose before had
        // reached.
        darud->frame = 0;
        darud->bounce = 1;
    }
    void laughs() {
        darud->sprite = spr_darud_laugh_pose;
        darud->bounce = 1;
    }
};

// Ties the shootout's room to the scene above. It names the type only, so no host is made until a
// shootout has been lost.
static const Minigame shootout{{.room = room_shootout, .failure = &type_of<obj_gameover_cowboy>()}};
