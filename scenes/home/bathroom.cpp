// The toilet in Rovire's house. Rovire knocks after the third, sixth and ninth flush of a visit.
#include "core/globals.hpp"
#include "core/sounds.hpp"
#include "overworld/answers/says.hpp"
#include "rooms/town.hpp"
#include "scenes/town/town_event.hpp"
#include "sounds/doors.hpp"
#include "sounds/town.hpp"
#include "text/dialogue/dialogue.hpp"

namespace {

// Answering the toilet's question with yes calls run_water(), which starts the sequence water()
// and keeps it in act. The sequence silences the music, plays the sounds, counts the flush and, on
// some counts, hands over to rovire_knocks() before it resumes the music and frees the player.
constexpr int handle_takes = 30, knock_takes = 30;  // frames
constexpr int flushes_a_complaint = 3;
constexpr int listens_from = 210;  // plot value

const Talk flushed = {"rovire_flushed", {"* (You flushed the toilet.)"}};
const std::array<Talk, 3> through_the_door{{
    {"rovire_all_right", {{"rovire", 1, "* Is everything all right in there^1, dear?"}}},
    {"rovire_what_doing", {{"rovire", 3, "* Rova.^1 What are you DOING in there?"}}},
    {"rovire_plumber", {{"rovire", 5, "* The plumber sends his regards^1, dear."}, {"rovire", 5, "* He also sends his bill.^1 I read it to him twice."}}},
}};

}  // namespace

struct obj_bathroom : Object<obj_bathroom, obj_town_event> {
    int flush = 0;  // number of flushes in this visit
    FIELDS(flush)

    void run_water() { act = water(); }

private:
    Sequence water() {
        // The sequence is started from within the question's answer, so it first lets that box
        // close.
        co_await box_closed();
        snd_pause(global::currentsong[1]);
        snd_play(snd_handle);
        co_await held(handle_takes);
        flush++;
        snd_play(snd_flush);
        say(flushed);
        co_await box_closed();
        // Flushes 3, 6 and 9 give complaints 1, 2 and 3. Flush 4 also gives 1, but its remainder
        // keeps the door quiet, and flush 12 gives 4, for which there is no talk.
        const int complaint = flush / flushes_a_complaint;
        if (flush % flushes_a_complaint == 0 && complaint <= 3 && global::plot >= listens_from) co_await rovire_knocks(complaint);
        snd_resume(global::currentsong[1]);
        free_player(*this);
        global::facing = facing::down;
    }

    Sequence rovire_knocks(int complaint) {
        snd_play(snd_knock);
        co_await held(knock_takes);
        // Complaints count from 1 and the array from 0. The caller's limit of 3 keeps the index
        // within it.
        say(through_the_door[static_cast<std::size_t>(complaint - 1)]);
        co_await box_closed();
    }
};

const Talk flush = {"rovire_flush", {"* (It's the toilet.^1 Flush it?)"}, {"#Yes", "#No"}};
const Talk save_water = {"rovire_save_water", {"* (You saved two gallons of water.^1 They will never know.)"}};
const Says toilet{room_rovirebathroom, "toilet", 355};
const Dialogue flushing{355, flush, [](int choice) -> Reply {
                            // Any answer but the first ends here, without touching the counter or
                            // the music.
                            if (choice != 0) return save_water;
                            for (obj_bathroom& it : each<obj_bathroom>()) it.run_water();
                            return nothing;
                        }};
