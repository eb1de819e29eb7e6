// The credits: a title, fifteen pages in time with their song, and a closing card.
#include "core/language.hpp"
#include "core/numbers.hpp"
#include "core/sounds.hpp"
#include "core/view.hpp"
#include "engine/fact.hpp"

namespace {

// One heading with its names. The number of names must be a multiple of columns, because the rows
// are counted by whole division: the sixteen testers in 2 columns make 8 rows, but a seventeenth
// would be written over a name in the first row.
struct Credit {
    std::vector<Text> header, names;
    int columns = 1;

    std::size_t rows() const { return header.size() + names.size() / static_cast<std::size_t>(columns); }
};
using Page = std::vector<Credit>;

// A single credit without a heading, so its four lines count as names and are written in white.
// The line that holds a space keeps a row empty.
const Page title_card{
    {{}, {{"MOSSGROVE", "credits_game"}, {"Chapter 3", "credits_chapter"}, {" ", ""}, {"by whoever sat on the couch last", "credits_author"}}}};
const Page closing_card{{{}, {{"To be continued", "credits_end"}}}};
// clang-format off
const std::vector<Page> pages{
    {{{{"-Main Artist-", "credits_main_artist"}, {"-Main Animator-", "credits_main_animator"}}, {{"The Chewed Pencil", "credits_by_chewed_pencil"}}}},
    {{{{"-Main Team-", "credits_team"}},
      {{"Rova", "credits_by_rova"}, {"Daroz", "credits_by_daroz"}, {"Duzazi", "credits_by_duzazi"}, {"The Other Sock", "credits_by_other_sock"}, {"The Other Other Sock", "credits_by_other_other_sock"}, {"Zideza's Snowman", "credits_by_zidezas_snowman"},
       {"Mr. Darud (Said So Himself)", "credits_team_producer"}}}},
    {{{{"-BG Concept Art-", "credits_concept"}},
      {{"(Original Board 1,2,3 Concept)", "credits_concept_boards"}, {"A Checkerboard, Folded", "credits_by_checkerboard_folded"}, {"(Teevie World)", "credits_concept_teevie"}, {"Static", "credits_by_static"}}},
     {{{"-Costume Design-", "credits_costumes"}}, {{"A Coat without Its Button", "credits_by_coat_without_button"}}}},
    {{{{"-Guest Character Design-", "credits_guest_first"}},
      {{"(Dizura, Ruroza, Vadar)", "credits_guest_first_1"}, {"(Zariri, King, Ruvod)", "credits_guest_first_2"}, {"A Deck Minus One Card", "credits_by_deck_minus_one"}}},
     {{{"-Singing This Song-", "credits_singing"}}, {{"Daroz (Uninvited)", "credits_by_daroz_uninvited"}}}},
    {{{{"-Guest Character Design-", "credits_guest_second"}}, {{"(Rerozi, Dezoda)", "credits_guest_second_1"}, {"Tomorrow's Weather", "credits_by_tomorrows_weather"}}},
     {{{"-Photoshop Edits & Weird Anim-", "credits_weird"}}, {{"A Thumb on the Lens", "credits_by_thumb_lens"}}}},
    {{{{"-Pixel Art Assistance-", "credits_pixels"}}, {{"One Pixel", "credits_by_one_pixel"}, {"Its Neighbor", "credits_by_neighbor"}, {"The One Above", "credits_by_one_above"}, {"The Dead One", "credits_by_dead_one"}, {"A Crumb on the Screen", "credits_by_crumb_screen"}}},
     {{{"-Development Tools (Cool)-", "credits_tools"}}, {{"Cardboard 3D Glasses", "credits_by_cardboard_3d_glasses"}}}},
    {{{{"-3D Assets, Anim, Posing-", "credits_3d"}}, {{"Mr. Darud's Good Side", "credits_by_mr_daruds_good"}}},
     {{{"-3D Darud Pixel Cleanup-", "credits_3d_darud"}}, {{"Varidev, with a Broom", "credits_by_varidev_with_broom"}}},
     {{{"-Cutscene Assistance-", "credits_scenes"}}, {{"The Confirm Button", "credits_by_confirm_button"}}}},
    {{{{"-Chef Minigame Program-", "credits_chef"}}, {{"A Pie, Almost", "credits_by_pie_almost"}}},
     {{{"-Cowboy Program & Other Detail-", "credits_cowboy"}}, {{"A Hat, Shot Off", "credits_by_hat_shot_off"}}},
     {{{"-Darud VHS Final Scene Assist-", "credits_vhs"}}, {{"Be Kind, Rewind", "credits_by_be_kind_rewind"}}},
     {{{"-Additional Puzzle Design-", "credits_puzzles"}}, {{"The Missing Piece", "credits_by_missing_piece"}}}},
    {{{{"-Japanese Localization-", "credits_japanese"}}, {{"The Subtitles", "credits_by_subtitles"}}}, {{{"-Translator-", "credits_translator"}}, {{"Dizir, a Laptop", "credits_by_dizir_laptop"}}}},
    {{{{"-Localization Producers-", "credits_loc_producers"}}, {{"Left Speaker", "credits_by_left_speaker"}, {"Right Speaker", "credits_by_right_speaker"}}},
     {{{"-Localization Support-", "credits_loc_support"}}, {{"Woof", "credits_by_woof"}, {"Meow", "credits_by_meow"}, {"Guruuuu---", "credits_by_guruuuu"}, {"Hoofah Doofah", "credits_by_hoofah_doofah"}, {"(Applause)", "credits_by_applause"}}}},
    {{{{"-Platform Programming-", "credits_platforms"}}, {{"The Remote Control", "credits_by_remote_control"}, {"The Other Remote Control", "credits_by_other_remote_control"}}},
     {{{"-Programming Support-", "credits_programming"}}, {{"A Book under the Table", "credits_by_book_under_table"}}},
     {{{"-Japanese Graphics-", "credits_japanese_graphics"}}, {{"A Very Small Brush", "credits_by_very_small_brush"}, {"A Larger One", "credits_by_larger_one"}}}},
    {{{{"-QA-", "credits_qa"}, {"What Fell into the Couch", "credits_by_what_fell_into"}},
      {{"A Coin", "credits_by_coin"}, {"A Button", "credits_by_button"}, {"Its Thread", "credits_by_thread"}, {"Spring No. 4", "credits_by_spring_no_4"}, {"A Battery, Half", "credits_by_battery_half"}, {"A Die (1 to 5)", "credits_by_die_1_to"}, {"The 6", "credits_by_6"}, {"A Cassette", "credits_by_cassette"},
       {"Popcorn", "credits_by_popcorn"}, {"More Popcorn", "credits_by_more_popcorn"}, {"The Clock (12:00)", "credits_by_clock_1200"}, {"Hair, Nobody's", "credits_by_hair_nobodys"}, {"A Grape, Once", "credits_by_grape_once"}, {"A Key to What?", "credits_by_key_to_what"}, {"Lint", "credits_by_lint"}, {"Lint Jr.", "credits_by_lint_jr"}},
      2}},
    {{{{"-Super Tester-", "credits_super_tester"}}, {{"Whoever Pressed the Red Button", "credits_by_whoever_pressed_red"}}}, {{{"-Website-", "credits_website"}}, {{"A Spider behind the Set", "credits_by_spider_behind_set"}}}},
    {{{{"-Trailers & All Video Editing-", "credits_trailers"}}, {{"Scissors", "credits_by_scissors"}}}, {{{"-Typography and Logos-", "credits_typography"}}, {{"Alphabet Soup", "credits_by_alphabet_soup"}}}},
    {{{{"-Special Thanks-", "credits_thanks"}},
      {{"Both cushions", "credits_thanks_families"}, {"The light in the hallway", "credits_by_light_hallway"}, {"The television, for trying", "credits_thanks_television"}, {"Gravity", "credits_by_gravity"},
       {"The night shift", "credits_thanks_night"}, {"A dog (it knows why)", "credits_thanks_dog"}, {"You", "credits_thanks_you"}}}},
};
// clang-format on

// Frames at which the next page comes; the last turn brings the closing card.
constexpr int page_frames[] = {100, 201, 302, 403, 503, 604, 705, 805, 906, 1007, 1108, 1208, 1309, 1410, 1511, 1611};
// The closing card comes at 1611 with creditalpha 0. It brightens from 1642, reaches 1 at 1691 and
// rests, then climbs from 1745 to about 2.12 at 1800. From there it sinks by 0.03 a step, looks
// dimmer from about 1838, and the next room is requested at 1874.
constexpr int card_brightens = 1641, card_is_bright = 1711, card_climbs = 1744, card_fades = 1800, card_falls = 1910;
// The title's -1 becomes 0, the first page, at the first entry of page_frames. closing_index must
// equal both pages.size() and the last index of page_frames, so one more page needs one more frame
// and a higher closing_index.
constexpr int title_index = -1, closing_index = 15;

constexpr double line_height = 20, counted_height = 16;  // between lines; per line when a page is centred
// Each column keeps 8 pixels from 160, the middle of a picture 320 wide.
constexpr double right_column = 168, left_column = 152;
constexpr Colour lamplight = rgb(255, 214, 120);
constexpr Colour menugray = rgb(148, 148, 148);

const Fact<double> follows_credits{"follows_credits"};

}  // namespace

struct obj_credits_ch3 : Object<obj_credits_ch3> {
    int timer = 0;
    int credit_index = title_index;
    double creditalpha = 1;  // rises above 1, so that the closing card stays a while before it fades
    FIELDS(timer, credit_index, creditalpha)

    void step() override {
        // Runs in the first step alone, since timer is raised right after it. The song is loaded
        // after snd_free_all, so it isn't among the sounds which that call frees.
        if (timer == 0) {
            snd_free_all();
            mus_play(snd_init("ch2_credits.ogg"));
        }
        timer++;
        // timer grows by one per step, so no listed frame is skipped. Step 100 turns -1 into 0,
        // step 201 turns 0 into 1, and step 1611 turns 14 into 15.
        if (std::find(std::begin(page_frames), std::end(page_frames), timer) != std::end(page_frames)) credit_index++;
        // In the same step as the last turn, so the closing card isn't shown at full brightness
        // before it fades in.
        if (timer == page_frames[closing_index]) creditalpha = 0;
        // Fifty steps of 0.02 lead from 0 to 1. Their sum may miss 1 by a rounding error, hence
        // same() instead of ==. Without this stop, the 69 steps of the span would lead to 1.38.
        if (timer > card_brightens && timer < card_is_bright && !same(creditalpha, 1)) creditalpha += 0.02;
        // From 1801 on this works against the climb below: 0.05 down, 0.02 up. The test lies
        // between the two, so it sees the value before the 0.02 is given back; at 1874 that is
        // about -0.12.
        if (timer > card_fades) {
            creditalpha -= 0.05;
            if (creditalpha < -0.1) world::go_to(follows_credits.where());
        }
        if (timer > card_climbs) creditalpha += timer < card_falls ? 0.02 : -0.02;
    }

    void draw() override {
        const draw::Keep keep;
        draw_night(credit_index == closing_index ? clamp01(creditalpha) : 0);
        scr_loc_set_draw_font("main");
        // Set after draw_night, which leaves its own alpha in the state. Clamped, because
        // creditalpha runs past 1 and below 0.
        draw::state().alpha = clamp01(creditalpha);
        // The indices of the title and the closing card, -1 and 15, lie outside of pages, so they
        // must be sorted out before the list is indexed.
        draw_page(credit_index == title_index ? title_card : credit_index == closing_index ? closing_card : pages[static_cast<std::size_t>(credit_index)]);
    }

private:
    // The room shows Rova's home. It is black until the closing card, then half dark with one light on.
    static void draw_night(double seen) {
        const auto fill = [](Colour colour, double alpha, double left, double top, double right, double bottom) {
            draw::state().colour = colour;
            draw::state().alpha = alpha;
            draw::rectangle(camerax() + left, cameray() + top, camerax() + right, cameray() + bottom);
        };
        // The light comes second, or the black would dim it. With seen at 0.5 the black has an
        // alpha of 0.75 and the light 0.4.
        fill(colour::black, 1 - 0.5 * seen, 0, 0, 320, 240);
        fill(lamplight, 0.8 * seen, 163, 188, 172, 199);
    }
    static void draw_page(const Page& page) {
        const bool crowded = page.size() > 3;
        // One line is counted for the page and one more for each heading. The first page has 2
        // heading lines and 1 name: 1 + 3 + 1 = 5 lines, or 80 pixels, so in a view 240 high it
        // starts at 80.
        double lines = 1;
        for (const Credit& credit : page) lines += static_cast<double>(credit.rows()) + (credit.header.empty() ? 0 : 1);
        double y = cameray() + (world::view().height - lines * counted_height) / 2 + (crowded ? 10 : 0);
        for (const Credit& credit : page) {
            draw_credit(credit, y);
            // One empty line follows a credit, but only half a line on a page of four or more.
            // There a heading with one name takes 2.5 * 20 = 50 pixels instead of 60.
            y += (static_cast<double>(credit.rows()) + (crowded ? 0.5 : 1)) * line_height;
        }
    }

    static void draw_credit(const Credit& credit, double y) {
        const double middle = camerax() + world::view().width / 2;
        const auto write = [](double x, double y, const Text& line, draw::Align align, Colour colour) {
            draw::state().align = align;
            draw::state().colour = colour;
            draw::text(x, y, line());
        };
        for (const Text& line : credit.header) {
            write(middle, y, line, draw::Align::centre, menugray);
            y += line_height;
        }
        const std::size_t rows = credit.names.size() / static_cast<std::size_t>(credit.columns);
        for (std::size_t i = 0; i < credit.names.size(); i++) {
            // With two columns the rows start again at the top after the first half: of sixteen
            // names, 0 to 7 go down the right column and 8 to 15 down the left.
            const double row_y = y + static_cast<double>(i % rows) * line_height;
            if (credit.columns == 1) write(middle, row_y, credit.names[i], draw::Align::centre, colour::white);
            else if (i < rows) write(right_column, row_y, credit.names[i], draw::Align::left, colour::white);
            else write(left_column, row_y, credit.names[i], draw::Align::right, colour::white);
        }
    }
};
