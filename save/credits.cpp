// Who made this: a title, fifteen pages in time with their song, and a promise.
#include "core/language.hpp"
#include "core/numbers.hpp"
#include "core/sounds.hpp"
#include "engine/fact.hpp"

namespace {

struct Credit {
    std::vector<Text> header, names;  // names have no key: they are the same in every language
    int columns = 1;

    std::size_t rows() const { return header.size() + names.size() / static_cast<std::size_t>(columns); }
};
using Page = std::vector<Credit>;

const Page title_card{
    {{}, {{"MOSSGROVE", "credits_game"}, {"Chapter 3", "credits_chapter"}, {" ", ""}, {"by whoever sat on the couch last", "credits_author"}}}};
const Page closing_card{{{}, {{"To be continued", "credits_end"}}}};
// clang-format off
const std::vector<Page> pages{
    {{{{"-Main Artist-", "credits_main_artist"}, {"-Main Animator-", "credits_main_animator"}}, {{"The Chewed Pencil", ""}}}},
    {{{{"-Main Team-", "credits_team"}},
      {{"Rova", ""}, {"Daroz", ""}, {"Duzazi", ""}, {"The Other Sock", ""}, {"The Other Other Sock", ""}, {"Zideza's Snowman", ""},
       {"Mr. Darud (Said So Himself)", "credits_team_producer"}}}},
    {{{{"-BG Concept Art-", "credits_concept"}},
      {{"(Original Board 1,2,3 Concept)", "credits_concept_boards"}, {"A Checkerboard, Folded", ""}, {"(Teevie World)", "credits_concept_teevie"}, {"Static", ""}}},
     {{{"-Costume Design-", "credits_costumes"}}, {{"A Coat without Its Button", ""}}}},
    {{{{"-Guest Character Design-", "credits_guest_first"}},
      {{"(Dizura, Ruroza, Vadar)", "credits_guest_first_1"}, {"(Zariri, King, Ruvod)", "credits_guest_first_2"}, {"A Deck Minus One Card", ""}}},
     {{{"-Singing This Song-", "credits_singing"}}, {{"Daroz (Uninvited)", ""}}}},
    {{{{"-Guest Character Design-", "credits_guest_second"}}, {{"(Rerozi, Dezoda)", "credits_guest_second_1"}, {"Tomorrow's Weather", ""}}},
     {{{"-Photoshop Edits & Weird Anim-", "credits_weird"}}, {{"A Thumb on the Lens", ""}}}},
    {{{{"-Pixel Art Assistance-", "credits_pixels"}}, {{"One Pixel", ""}, {"Its Neighbor", ""}, {"The One Above", ""}, {"The Dead One", ""}, {"A Crumb on the Screen", ""}}},
     {{{"-Development Tools (Cool)-", "credits_tools"}}, {{"Cardboard 3D Glasses", ""}}}},
    {{{{"-3D Assets, Anim, Posing-", "credits_3d"}}, {{"Mr. Darud's Good Side", ""}}},
     {{{"-3D Darud Pixel Cleanup-", "credits_3d_darud"}}, {{"Varidev, with a Broom", ""}}},
     {{{"-Cutscene Assistance-", "credits_scenes"}}, {{"The Confirm Button", ""}}}},
    {{{{"-Chef Minigame Program-", "credits_chef"}}, {{"A Pie, Almost", ""}}},
     {{{"-Cowboy Program & Other Detail-", "credits_cowboy"}}, {{"A Hat, Shot Off", ""}}},
     {{{"-Darud VHS Final Scene Assist-", "credits_vhs"}}, {{"Be Kind, Rewind", ""}}},
     {{{"-Additional Puzzle Design-", "credits_puzzles"}}, {{"The Missing Piece", ""}}}},
    {{{{"-Japanese Localization-", "credits_japanese"}}, {{"The Subtitles", ""}}}, {{{"-Translator-", "credits_translator"}}, {{"Dizir, a Laptop", ""}}}},
    {{{{"-Localization Producers-", "credits_loc_producers"}}, {{"Left Speaker", ""}, {"Right Speaker", ""}}},
     {{{"-Localization Support-", "credits_loc_support"}}, {{"Woof", ""}, {"Meow", ""}, {"Guruuuu---", ""}, {"Hoofah Doofah", ""}, {"(Applause)", ""}}}},
    {{{{"-Platform Programming-", "credits_platforms"}}, {{"The Remote Control", ""}, {"The Other Remote Control", ""}}},
     {{{"-Programming Support-", "credits_programming"}}, {{"A Book under the Table", ""}}},
     {{{"-Japanese Graphics-", "credits_japanese_graphics"}}, {{"A Very Small Brush", ""}, {"A Larger One", ""}}}},
    {{{{"-QA-", "credits_qa"}, {"What Fell into the Couch", ""}},
      {{"A Coin", ""}, {"A Button", ""}, {"Its Thread", ""}, {"Spring No. 4", ""}, {"A Battery, Half", ""}, {"A Die (1 to 5)", ""}, {"The 6", ""}, {"A Cassette", ""},
       {"Popcorn", ""}, {"More Popcorn", ""}, {"The Clock (12:00)", ""}, {"Hair, Nobody's", ""}, {"A Grape, Once", ""}, {"A Key to What?", ""}, {"Lint", ""}, {"Lint Jr.", ""}},
      2}},
    {{{{"-Super Tester-", "credits_super_tester"}}, {{"Whoever Pressed the Red Button", ""}}}, {{{"-Website-", "credits_website"}}, {{"A Spider behind the Set", ""}}}},
    {{{{"-Trailers & All Video Editing-", "credits_trailers"}}, {{"Scissors", ""}}}, {{{"-Typography and Logos-", "credits_typography"}}, {{"Alphabet Soup", ""}}}},
    {{{{"-Special Thanks-", "credits_thanks"}},
      {{"Both cushions", "credits_thanks_families"}, {"The light in the hallway", ""}, {"The television, for trying", "credits_thanks_television"}, {"Gravity", ""},
       {"The night shift", "credits_thanks_night"}, {"A dog (it knows why)", "credits_thanks_dog"}, {"You", "credits_thanks_you"}}}},
};
// clang-format on

// Frames at which the next page comes; the last turn brings the closing card.
constexpr int turns[] = {100, 201, 302, 403, 503, 604, 705, 805, 906, 1007, 1108, 1208, 1309, 1410, 1511, 1611};
constexpr int card_brightens = 1641, card_is_bright = 1711, card_climbs = 1744, card_fades = 1800, card_falls = 1910;
constexpr int title_index = -1, closing_index = 15;

constexpr double line_height = 20, counted_height = 16;  // between lines, and what a line counts when a page is centred
constexpr double right_column = 168, left_column = 152;
constexpr Colour menugray = rgb(148, 148, 148);

const Fact<double> follows_credits{"follows_credits"};

}  // namespace

struct obj_credits_ch3 : Object<obj_credits_ch3> {
    int timer = 0;
    int credit_index = title_index;
    double creditalpha = 1;  // climbs above 1: the closing card stays a while before it fades
    FIELDS(timer, credit_index, creditalpha)

    void step() override {
        if (timer == 0) {
            snd_free_all();
            mus_play(snd_init("ch2_credits.ogg"));
        }
        timer++;
        if (std::find(std::begin(turns), std::end(turns), timer) != std::end(turns)) credit_index++;
        if (timer == turns[closing_index]) creditalpha = 0;
        if (timer > card_brightens && timer < card_is_bright && !same(creditalpha, 1)) creditalpha += 0.02;
        if (timer > card_fades) {
            creditalpha -= 0.05;
            if (creditalpha < -0.1) world::go_to(follows_credits.where());
        }
        if (timer > card_climbs) creditalpha += timer < card_falls ? 0.02 : -0.02;
    }

    void draw() override {
        const draw::Keep keep;
        scr_loc_set_draw_font("main");
        draw::state().alpha = clamp01(creditalpha);
        draw_page(credit_index == title_index ? title_card : credit_index == closing_index ? closing_card : pages[static_cast<std::size_t>(credit_index)]);
    }

private:
    static void draw_page(const Page& page) {
        const bool crowded = page.size() > 3;
        double lines = 1;
        for (const Credit& credit : page) lines += static_cast<double>(credit.rows()) + (credit.header.empty() ? 0 : 1);
        double y = cameray() + (world::view().height - lines * counted_height) / 2 + (crowded ? 10 : 0);
        for (const Credit& credit : page) {
            draw_credit(credit, y);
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
            const double row_y = y + static_cast<double>(i % rows) * line_height;
            if (credit.columns == 1) write(middle, row_y, credit.names[i], draw::Align::centre, colour::white);
            else if (i < rows) write(right_column, row_y, credit.names[i], draw::Align::left, colour::white);
            else write(left_column, row_y, credit.names[i], draw::Align::right, colour::white);
        }
    }
};
