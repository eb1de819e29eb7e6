// The camera shrine: a face in the wall, a camera below it, and podiums for the photos. Three special ones bring a raft.
#include "board/effects.hpp"
#include "board/layers.hpp"
#include "board/levels/island/face.hpp"
#include "board/levels/island/island.hpp"
#include "board/levels/remarks.hpp"
#include "board/props/door_wall.hpp"
#include "board/screen_event.hpp"
#include "board/text_box.hpp"
#include "board/tools/camera_frame.hpp"
#include "board/typed_sign.hpp"
#include "core/globals.hpp"
#include "core/held.hpp"
#include "core/numbers.hpp"
#include "core/sounds.hpp"
#include "flags/board.hpp"
#include "pictures/board.hpp"
#include "pictures/island_photos.hpp"
#include "sounds/board_screens.hpp"

namespace {

// The captions stand before the table below because its rows refer to these objects and don't copy
// them.
const Talk empty_podium = {"board2_podium", {"A PODIUM FOR HOLDING A PHOTOGRAPH.&A PHOTIUM."}};
const Talk of_flower = {"board2_podium_flower", {"A PHOTO OF A FLOWER TORN IN TWO."}};
const Talk of_spring = {"board2_podium_spring", {"A PHOTO OF A SPRING OF GREEN PERFUME."}};
const Talk of_cactus = {"board2_podium_cactus", {"A PHOTO OF THE SMITTEN CACTUS."}};
const Talk of_antlion = {"board2_podium_antlion", {"A PHOTO OF THE SCARLET ANTLION."}};

const Text fourth_podium{"The fourth one's for show-offs.", "board2_podium_fourth"};

// One kind of podium content. The caption is a reference, so the Talk behind it has to live as
// long as the table.
struct OnPodium {
    int flag;
    const Talk& caption;
};
// The row number does double duty: it finds the caption and is also the frame drawn from
// spr_board_small_photo. A new row must therefore go in at the place of its picture. Flag 0 stands
// for an empty podium.
const OnPodium on_podiums[] = {{(flag_photos + 0).number, of_flower},
                               {(flag_photos + 1).number, of_spring},
                               {(flag_photos + 2).number, of_cactus},
                               {flag_antlion_photo.number, of_antlion},
                               {0, empty_podium}};  // in the order of the pictures in spr_board_small_photo
// Turns a flag into its row: 0 gives 4, the number of flag_antlion_photo gives 3. The flag has to
// be in the table, because a failed search gives 5, one past the last row, and addressed() uses
// the result as an index.
std::size_t photo_of(int flag) { return std::ranges::find(on_podiums, flag, &OnPodium::flag) - std::begin(on_podiums); }

}  // namespace

// --- Where the camera lies --------------------------------------------------------------------------------------------------------

struct obj_b2camera : Object<obj_b2camera, obj_board_event> {
    // Set in left() and read by obj_b2raftget::shown(), which shuts the door on the strength of
    // it.
    bool noreturn = false;  // the party has left with the camera: the way back shuts behind it
    FIELDS(noreturn)

    void create() override {
        Parent::create();
        constexpr double higher = 16;
        face.appear(*this, higher);
    }

    // Takes a snapshot of whether Rova already has a camera before anything can happen on this
    // screen. shown() compares against it to tell a camera found during this visit from one
    // brought along.
    void entered() override {
        duzazi->follow = false;
        daroz->poses_for_photos = true;
        had_camera = rova->camera;
        scr_pathfind_to_point("duzazi", 2, 5, facing::up);
        scr_pathfind_to_point("daroz", 9, 5, facing::up);
        if (visit == 1) story = couch({{0, "duzazi", {"Oh, a camera!", "board2_oh_a_camera"}, 60}});
    }

    // Runs while the screen is shown. It stays silent for the whole visit if Rova came in with a
    // camera. Otherwise the first frame with a camera brings the request for a photo, and after
    // that each photo is judged once.
    void shown() override {
        if (!rova->camera || had_camera) return;
        if (!std::exchange(has_camera, true)) story = couch({{10, "duzazi", {"Rova! Take a photo!", "board2_take_a_photo"}, 90}});
        const Ref<obj_board_playercamera> photo = the<obj_board_playercamera>();
        // Without a frame, or before its picture is taken, the mark is cleared. So look_at() runs
        // on the first frame in which picturetaken is true, and again only for a later photo.
        if (!photo || !photo->picturetaken) return void(is_looked_at = false);
        if (!std::exchange(is_looked_at, true)) look_at(*photo);
    }

    void left() override {
        duzazi->follow = true;
        daroz->poses_for_photos = false;
        noreturn = rova->camera;
    }

private:
    SleepingFace face;
    bool had_camera = false;  // Rova got one when the controllers were swapped, so this one is no surprise
    bool has_camera = false, is_looked_at = false, duzazi_was_in = false, daroz_was_in = false, was_selfie = false;

    // Collects what the friends say about one photo. Each remark has a mark of its own that is
    // never cleared, so it is said once, however many photos follow.
    void look_at(const obj_board_playercamera& photo) {
        // Tests whether a square of 32 by 32 overlaps the photo. Touching edges don't count: with
        // the photo's left side at 200, a piece at x 168 is out and one at 169 is in.
        const auto is_in = [&photo](const Instance& it) {
            return it.x + 32 > photo.x && it.x < photo.x + photo.camwidth * board::cell && it.y + 32 > photo.y &&
                   it.y < photo.y + photo.camheight * board::cell;
        };
        std::vector<Remark> remarks;
        // The overlap is tested before the exchange, so a photo without Duzazi doesn't use up her
        // remark.
        if (is_in(*duzazi) && !std::exchange(duzazi_was_in, true)) remarks.push_back({4, "duzazi", {"A-Ahh! Hahaha! That's me!", "board2_thats_me"}, 60});
        if (is_in(*daroz) && !std::exchange(daroz_was_in, true))
            remarks.push_back({4, "daroz", {"Heh, guess it's OK if it's in a game.", "board2_in_a_game"}, 120});
        // This can replace the list without losing anything: it needs both friends out of the
        // picture, so neither remark above was added.
        if (is_in(*rova) && !is_in(*duzazi) && !is_in(*daroz) && !std::exchange(was_selfie, true))
            remarks = {{4, "duzazi", {"Cute selfie, Rova!", "board2_selfie"}, 90}, {74, "daroz", {"Pff. Can't you even pose?", "board2_pose"}, 90}};
        // With nothing new to say, the running story is left alone.
        if (!remarks.empty()) story = couch(std::move(remarks));
    }
};

// --- Where the photos go -------------------------------------------------------------------------------------------------------------

struct obj_board_b2_photopodium : Object<obj_board_b2_photopodium, obj_board_interactable_solid> {
    int myflag = 0;  // flag of the photo on this podium
    // buffer counts the steps in which the podium can't be addressed after a talk. siner counts
    // draws and drives the hovering.
    int buffer = 0, siner = 0;
    FIELDS(myflag)

    obj_board_b2_photopodium() {
        sprite = spr_board_b2_photopodium;
        mask = {};
        xscale = yscale = 2;
    }
    void addressed() override {
        if (buffer > 0 || global::interact != 0) return;
        hold_player(*this);
        // Marks this podium as the one that opened the box, so that the others don't react in
        // step() when it closes.
        myinteract = interaction::on;
        on_podiums[photo_of(myflag)].caption.set_messages();
        bw_make();
    }
    void step() override {
        scr_depth_board(this);
        if (buffer > 0) buffer--;
        if (myinteract != interaction::on || bw_ex()) return;
        myinteract = interaction::off;
        // Blocks addressed() for the next three steps, so the end of one talk doesn't start the
        // next at once.
        buffer = 3;
        free_player(*this);
        // The photos the party has are counted, not those standing on podiums. Daroz explains
        // while there are some but too few. With exactly enough he hints at the fourth, and only
        // at an empty podium. With none, or with more than enough, he says nothing.
        const std::size_t photos = special_photos().size();
        if (photos > 0 && photos < photos_for_raft)
            remark("daroz", {"It wants SPECIAL photos. THREE. The fourth one's for show-offs.", "board2_podium_waits"}, 110);
        else if (photos == photos_for_raft && myflag == 0) remark("daroz", fourth_podium, 90);
    }
    void draw() override {
        draw_self_board(*this);
        // The picture moves up and down by 2 pixels, and one full swing takes about 50 draws (2 pi
        // times 8).
        const double hover_offset = 2 * std::sin(siner++ / 8.0);
        // An empty podium has a picture too, number 4, which hovers like the photos.
        draw::sprite(spr_board_small_photo, photo_of(myflag), scr_even(x), scr_even(y - 20 + hover_offset), {2, 2});
    }
};

// Gives the raft. con starts at wants_photos and moves on once, in bring_raft(). From then on,
// each entry puts the sign up again and fills podiums with photos that have been added since.
struct obj_b2raftget : Object<obj_b2raftget, obj_board_event> {
    enum { wants_photos, gave_raft };  // con

    void entered() override {
        if (con == wants_photos && special_photos().size() >= photos_for_raft) story = bring_raft();
        else if (con == gave_raft) put_up_sign(), story = place_photos();  // the party may have a fourth photo
    }
    void shown() override {
        // The door is shut only after the party has left the camera's screen with a camera. The
        // order to Daroz goes out on one frame, while shut_way_back() is called on each shown
        // frame.
        if (!the<obj_b2camera>()->noreturn) return;
        if (timer == 1) scr_pathfind_to_point("daroz", 7, 6, facing::down);  // out of the doorway
        shut_way_back(spr_board_door_up);
    }
    void left() override { destroy_all<obj_board_shopwriter>(); }

private:
    static void put_up_sign() {
        const Ref<obj_board_shopwriter> sign = type_sign({"RAFT APPEARS IN#THE RIVER", "board2_raft_appears"});
        sign->yloc = 108;
        sign->plated = true;  // the ground below it is partly floor, partly a strip of film
    }

    // Gives an empty reference if no podium matches, which for 0 means that they are all taken.
    static Ref<obj_board_b2_photopodium> podium_with(int flag) {  // 0: a free one
        for (obj_board_b2_photopodium& podium : each<obj_board_b2_photopodium>())
            if (podium.myflag == flag) return podium;
        return {};
    }
    // Can be run again at any time: a photo that already stands somewhere is skipped without a
    // wait. If three are in place and a fourth is new, only the fourth takes a free podium, and
    // the sequence lasts 20 frames.
    Sequence place_photos() {
        for (const Flag photo : special_photos()) {
            const Ref<obj_board_b2_photopodium> podium = podium_with(0);
            if (!podium || podium_with(photo.number)) continue;
            // Set before the wait, so the next pass no longer finds this podium free.
            podium->myflag = photo.number;
            snd_play(snd_board_start);
            board_puff(podium->x, podium->y - 20);
            co_await frames(20);
        }
    }

    Sequence bring_raft() {
        // Changed before the first wait, so shrine_shines() turns false right away and a later
        // entry() can't start the raft scene again.
        con = gave_raft;
        take_player();
        co_await place_photos();
        co_await frames(10);
        put_up_sign();
        if (const Ref<obj_b2intro> river = the<obj_b2intro>()) river->makeboat = true;
        co_await frames(50);
        // The player can walk again before the friends begin to talk.
        free_player();
        std::vector<Remark> remarks;
        if (darudhere()) remarks.push_back({0, "darud", {"A RAFT! In the RIVER!#That's where I'd have looked LAST!", "board2_raft"}, 120});
        // Left out when the party already has more photos than the raft needs.
        if (special_photos().size() == photos_for_raft) remarks.push_back({130, "daroz", fourth_podium, 90});
        co_await couch(std::move(remarks));
    }
};

// The same condition that makes entered() bring the raft. Without the shrine object the answer is
// false.
bool shrine_shines() {
    const Ref<obj_b2raftget> shrine = the<obj_b2raftget>();
    return shrine && shrine->con == obj_b2raftget::wants_photos && special_photos().size() >= photos_for_raft;
}

// A light over the shrine's door, on the first screen. It pulses when there are enough photos.
struct obj_board_b2cameraglow : Object<obj_board_b2cameraglow, obj_board_parent> {
    int timer = 0;
    bool notify = false;
    obj_board_b2cameraglow() {
        sprite = spr_board_b2cameraglow;
        depth = layer::board_finds - 1;
    }
    void step() override {
        const bool is_ready = active && shrine_shines();
        // Starts from 0 again when the light goes out, so the next pulse begins dark and the
        // remark has to wait anew.
        timer = is_ready ? timer + 1 : 0;
        // A sine with its lower part cut off. At timer 3 it is still picture 0, at 10 about 1.5,
        // and near 24 it peaks at 3. A pulse takes about 47 frames, with a short dark gap between
        // two.
        frame = is_ready ? std::clamp(std::abs(4 * std::sin(timer / 15.0)) - 1, 0.0, 3.0) : 0;
        // The exchange comes last, so the remark isn't used up while the host is away; it waits
        // until he is there.
        if (!is_ready || timer < 10 || !darudhere() || std::exchange(notify, true)) return;
        remark("darud", {"The SHRINE is ASHINE!#What could it mean!?", "board2_ashine"}, 180);
    }
};
