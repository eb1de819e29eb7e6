// Daroz and Duzazi talk while the player walks on. Lines close by themselves; confirm closes a complete line at once.
//
// Rooms place obj_dialogue_marker where a talk may begin, in the order of the way. The talks of a room begin again on each visit.
#include "scenes/couch/walking_talk.hpp"

#include "core/globals.hpp"
#include "core/instances.hpp"
#include "core/view.hpp"
#include "cutscene/verbs.hpp"
#include "flags/couch.hpp"
#include "flags/overworld.hpp"
#include "flags/plot.hpp"
#include "overworld/camera.hpp"
#include "overworld/camera_areas.hpp"
#include "overworld/walking/player.hpp"
#include "rooms/couch.hpp"
#include "text/dialoguer.hpp"
#include "text/writer.hpp"

struct obj_writer_stay;

namespace {

constexpr double near_enough = 90, one_step = 30;
constexpr int reading_time = 60, reading_time_japanese = 80;  // frames after a line is typed

const Talk movies = {"walk_movies",
                     {{"daroz", 'A', "* Been thinking about last night's movies."},
                      {"daroz", '3', "* Somebody always goes down in the basement.^1 ALONE."},
                      {"daroz", '9', "* Duzazi.^1 You hear a noise down there.^1 You gonna make it?"},
                      {"duzazi", 'Q', "* I'd take it some tea!^1 ...I've never seen a movie."},
                      {"daroz", 'H', "* You've never WHAT?"}}};
const Talk next_time = {"walk_next_time",
                        {{"daroz", '7', "* So come over next time.^1 We've got snacks."},
                         {"duzazi", 'E', "* To...^1 watch one together?"},
                         {"daroz", '9', "* You sit in the dark and eat.^1 It's great."},
                         {"duzazi", 'H', "* I sit in the dark every day!^1 It would be so nice with you!"}}};
const Talk school = {"walk_school",
                     {{"daroz", 'Q', "* Doesn't have to be movies^1, either."},
                      {"daroz", '9', "* You could come to school with us."},
                      {"daroz", '3', "* Sit next to us.^1 Do our homework."},
                      {"daroz", '2', "* ...Do ALL our homework."},
                      {"duzazi", 'E', "* Homework...!"},
                      {"duzazi", 'H', "* I would love to do your homework!"}}};
const Talk festival = {"walk_festival",
                       {{"daroz", 'L', "* Okay.^1 Best idea yet."},
                        {"daroz", '9', "* There's this Festival in a few days."},
                        {"daroz", '7', "* Whole town's there.^1 Everything's on a stick."},
                        {"daroz", '2', "* Meat on a stick.^1 Apple on a stick.^1 A smaller stick^1, on a stick."},
                        {"daroz", 'N', "* Be kinda fun^1, all of us."}}};
const Talk everyone = {"walk_everyone",
                       {{"daroz", 'Q', "* \"All\" means you^1, too."},
                        {"duzazi", 'D', "* ...Me?"},
                        {"duzazi", 'O', "* I'd like that more than anything!^1 Even without the sticks!"}}};
const Talk however = {
    "walk_however",
    {{"duzazi", 'Q', "* About the Festival..."}, {"duzazi", 'M', "* I would like to go^1. It's only that I..."}, {"daroz", 'F', "* That you what?"}}};
const Talk* const talks[] = {&movies, &next_time, &school, &festival, &everyone, &however};

std::size_t first_talk_of(Room room) {
    return room == room_dw_couch_overworld_03 ? 2 : room == room_dw_couch_overworld_04 ? 3 : room == room_dw_couch_overworld_05 ? 5 : 0;
}

// Returns the side of the screen for the text box. It depends on the player's y: the last stretch that begins above the player counts.
int side_of_words() {
    using box_at::top, box_at::bottom;
    struct Stretch {
        double from;
        int side;
    };
    using Way = std::vector<Stretch>;
    const Room room = world::room();
    const Ref<obj_mainchara> rova = the<obj_mainchara>();
    if (rova->sliding) return bottom;
    const Way way = room == room_dw_couch_overworld_02   ? Way{{0, top}, {670, bottom}, {830, top}, {1500, bottom}, {2070, top}, {2300, bottom}}
                    : room == room_dw_couch_overworld_03 ? Way{{0, top}, {1040, bottom}}
                    : room == room_dw_couch_overworld_04 ? Way{{0, bottom}, {4850, top}}
                    : room == room_dw_couch_overworld_05 ? Way{{0, bottom}, {800, top}}
                                                         : Way{{0, top}};
    int side = top;
    for (const Stretch& stretch : way)
        if (rova->y >= stretch.from) side = stretch.side;
    return side;
}

}  // namespace

struct obj_dialogue_marker : Object<obj_dialogue_marker> {
    obj_dialogue_marker() { visible = false; }
};

// While the player slides, the camera ignores its areas and only follows.
struct obj_ch3_PGS01B_slide_check : Object<obj_ch3_PGS01B_slide_check> {
    bool is_disabled = false;
    FIELDS(is_disabled)

    void step() override {
        const bool sliding = the<obj_mainchara>()->sliding;
        if (sliding == is_disabled) return;
        is_disabled = sliding;
        if (sliding) {
            put_aside<obj_camera_area>();
            put_aside<obj_camera_advanced>();
        } else {
            wake<obj_camera_area>();
            wake<obj_camera_advanced>();
        }
    }
};

struct obj_ch3_PGS01B_convo : Object<obj_ch3_PGS01B_convo> {
    std::size_t convo_index = 0;  // the current talk, or the next one
    int line = 0;                 // number of its lines that were shown
    std::size_t marker_index = 0;
    int convo_queue = 0;  // markers that were passed, but whose talk hasn't begun
    bool start_convo = false, auto_talk = false;
    bool to_the_end = false;           // true: the talk goes on although a scene holds the player
    draw::Point asked_at{-999, -999};  // the player's position at the last text of another object
    int talk_timer = 0;
    int words_at = box_at::top;
    double moved = 0;  // pixels by which the view is shifted because of the box; above 0: down
    std::vector<Ref<obj_dialogue_marker>> markers;
    Ref<obj_dialoguer> box;        // of the line that is shown
    int speaker = 0, look_on = 0;  // portrait and expression of that line
    std::vector<Ref<>> put_off;    // box, text and portrait, inactive while another object's text is open
    FIELDS(convo_index, line, marker_index, convo_queue, start_convo, auto_talk, talk_timer)

    void create() override {
        convo_index = first_talk_of(world::room());
        global::flag[flag_menu_shut] = 0;  // a game that was saved during a talk has left the menu shut
        make<obj_ch3_PGS01B_slide_check>();
    }

    void room_start() override {
        if (global::plot >= plot::cliff_reached && world::room() == room_dw_couch_overworld_05) return;  // by then, the friends know why Duzazi can't come
        for (obj_dialogue_marker& marker : each<obj_dialogue_marker>()) markers.push_back(marker);
    }

    void step() override {
        make_room();
        if (!put_off.empty() && !d_ex() && may_talk()) go_on();
        const Ref<obj_mainchara> player = the<obj_mainchara>();
        if (marker_index < markers.size() && distance(markers[marker_index]->x, markers[marker_index]->y, player->x, player->y) < near_enough) {
            convo_queue++;
            marker_index++;
        }
        if (!start_convo && convo_queue > 0 && !d_ex()) {
            convo_queue--;
            start_convo = true;
            line = 0;
        }
        if (start_convo && !d_ex() && may_talk()) {
            if (convo_index >= std::size(talks) || line >= talks[convo_index]->size()) {
                start_convo = false;
                convo_index++;
                return;
            }
            show_line();
        }
        if (auto_talk) advance();
    }

    bool may_talk() const { return to_the_end || global::interact != player_is::held; }

    // If the player has opened another object's text, it comes first. The talk continues after it.
    void make_room() {
        if (!box || count<obj_dialoguer>() < 2) return;
        asked_at = {the<obj_mainchara>()->x, the<obj_mainchara>()->y};
        put_off = {box, box->writer, box->myface};
        for (const Ref<>& it : put_off)
            if (it) put_aside(*it);
    }
    void go_on() {
        for (const Ref<>& it : std::exchange(put_off, {})) wake(it);
        box->side = side_of_words();
        talk_timer = 0;  // so that the player can read the line again
    }

    void show_line() {
        talks[convo_index]->set_line(++line);
        open_box();
    }

    void open_box() {
        global::flag[flag_menu_shut] = 1;
        destroy_all<obj_writer_stay>();  // the last line's frame can be on the other side of the screen
        box = d_make();
        box->side = side_of_words();
        box->zurasu = 1;
        speaker = global::fc, look_on = global::fe;
        auto_talk = true;
        talk_timer = 0;
    }

    void advance() {
        if (!d_ex()) {
            if (!put_off.empty()) return;
            auto_talk = false;
            global::flag[flag_menu_shut] = 0;
            if (world::room() == room_dw_couch_overworld_05) global::flag[flag_couch_road_talked] = 1;
            return;
        }
        if (!box) return;
        global::fc = speaker, global::fe = look_on;  // examining something resets them, even if it has no text
        const bool goes_on = convo_queue > 0 || (start_convo && line < talks[convo_index]->size());
        box->stay = goes_on ? 5 : 0;  // so that the frame doesn't flicker between two lines, or two talks
        if (!box->writer) return;
        const Ref<obj_mainchara> player = the<obj_mainchara>();
        const Ref<obj_writer> writer = box->writer;
        writer->skippable = 0;
        if (distance(player->x, player->y, asked_at.x, asked_at.y) < one_step) player->onebuffer = 2;  // the object has answered, so confirm is for this line
        if (writer->halt == 0 || ++talk_timer < langopt(reading_time, reading_time_japanese)) return;
        writer->forcebutton1 = 1;
        talk_timer = 0;
    }

    // Moves the view so that the box covers neither Rova nor a way that leads down. While Rova slides, the player sees
    // as much of the way ahead as without a box.
    void end_step() override {
        constexpr double below_upper_box = 176, above_lower_box = 64, sliding_above_it = 30, share_per_frame = 0.1;  // y of Rova's head in the view
        const Ref<obj_mainchara> player = the<obj_mainchara>();
        if (player->cutscene) return void(moved = 0);
        if (camera_is_shaking()) return;  // the shake's resting position includes the shift
        const double head = player->y - cameray();
        if (box) words_at = box->side == box_at::bottom ? side_of_words() : box_at::top;  // makes room for the next box before it opens at the top
        const double lowest = player->sliding ? sliding_above_it : above_lower_box;
        const double goal = !auto_talk ? 0 : words_at == box_at::bottom ? std::max(0.0, head - lowest) : std::min(0.0, head - below_upper_box);
        moved += (goal - moved) * share_per_frame;
        cameray_set(cameray() + std::round(moved));
        keep_view_in_room();
    }

    void room_end() override { global::flag[flag_menu_shut] = 0; }
};

bool friends_talk() {
    const Ref<obj_ch3_PGS01B_convo> talk = the<obj_ch3_PGS01B_convo>();
    return talk && (talk->start_convo || talk->convo_queue > 0);
}
void remark(const Talk& talk, const std::vector<std::string>& values) {
    talk.set_messages(values);
    the<obj_ch3_PGS01B_convo>()->open_box();
}
void let_friends_finish() {
    if (const Ref<obj_ch3_PGS01B_convo> talk = the<obj_ch3_PGS01B_convo>()) talk->to_the_end = true;
}
