// Who made this: a title, fifteen pages in time with their song, and a promise.
#include "core/language.hpp"
#include "core/numbers.hpp"
#include "core/sounds.hpp"
#include "rooms.hpp"

namespace {

struct Credit {
    std::vector<Text> header, names;  // names have no key: they are the same in every language
    int columns = 1;

    std::size_t rows() const { return header.size() + names.size() / static_cast<std::size_t>(columns); }
};
using Page = std::vector<Credit>;

const Page title_card{{{}, {{"MOSSGROVE", "credits_game"}, {"Chapter 3", "credits_chapter"}, {" ", ""}, {"by Odile Marrow", "credits_author"}}}};
const Page closing_card{{{}, {{"To be continued", "credits_end"}}}};
const std::vector<Page> pages{
    {{{{"-Main Artist-", "credits_main_artist"}, {"-Main Animator-", "credits_main_animator"}}, {{"Teodor Lindqvist", ""}}}},
    {{{{"-Main Team-", "credits_team"}},
      {{"Odile Marrow", ""}, {"Teodor Lindqvist", ""}, {"Wanda Achterberg", ""}, {"Jun Halloran", ""}, {"Priya Sandoval", ""}, {"Casimir Boone", ""},
       {"Ingrid Okafor (Producer)", "credits_team_producer"}}}},
    {{{{"-BG Concept Art-", "credits_concept"}},
      {{"(Original Board 1,2,3 Concept)", "credits_concept_boards"}, {"Marlowe Quist", ""}, {"(Teevie World)", "credits_concept_teevie"}, {"Saskia Bellweather", ""}}},
     {{{"-Costume Design-", "credits_costumes"}}, {{"Anouk Ferreira", ""}}}},
    {{{{"-Guest Character Design-", "credits_guest_first"}},
      {{"(Dizura, Ruroza, Vadar)", "credits_guest_first_1"}, {"(Zariri, King, Ruvod)", "credits_guest_first_2"}, {"Barnaby Yoon", ""}}},
     {{{"-Singing This Song-", "credits_singing"}}, {{"Leonie Tambling", ""}}}},
    {{{{"-Guest Character Design-", "credits_guest_second"}}, {{"(Rerozi, Dezoda)", "credits_guest_second_1"}, {"Hollis Grantham", ""}}},
     {{{"-Photoshop Edits & Weird Anim-", "credits_weird"}}, {{"Mirko Dunaway", ""}}}},
    {{{{"-Pixel Art Assistance-", "credits_pixels"}},
      {{"Yara Whitlock", ""}, {"Emeric Sato", ""}, {"Fenna Castellan", ""}, {"Dov Pemberton", ""}, {"Ruth Ilves", ""}}},
     {{{"-Development Tools (Cool)-", "credits_tools"}}, {{"Casimir Boone", ""}}}},
    {{{{"-3D Assets, Anim, Posing-", "credits_3d"}}, {{"Noor Vandermeer", ""}}},
     {{{"-3D Darud Pixel Cleanup-", "credits_3d_darud"}}, {{"Fenna Castellan", ""}}},
     {{{"-Cutscene Assistance-", "credits_scenes"}}, {{"Jun Halloran", ""}}}},
    {{{{"-Chef Minigame Program-", "credits_chef"}}, {{"Priya Sandoval", ""}}},
     {{{"-Cowboy Program & Other Detail-", "credits_cowboy"}}, {{"Gus Arrowood", ""}}},
     {{{"-Darud VHS Final Scene Assist-", "credits_vhs"}}, {{"Mirko Dunaway", ""}}},
     {{{"-Additional Puzzle Design-", "credits_puzzles"}}, {{"Wanda Achterberg", ""}}}},
    {{{{"-Japanese Localization-", "credits_japanese"}}, {{"Kohaku Lane", ""}}}, {{{"-Translator-", "credits_translator"}}, {{"Mio Farnsworth", ""}}}},
    {{{{"-Localization Producers-", "credits_loc_producers"}}, {{"Ingrid Okafor", ""}, {"Haruto Brightwell", ""}}},
     {{{"-Localization Support-", "credits_loc_support"}}, {{"Ada Kestrel", ""}, {"Lou Takahara", ""}, {"Bram Osei", ""}, {"Ines Marchetti", ""}, {"Sol Winterbourne", ""}}}},
    {{{{"-Platform Programming-", "credits_platforms"}}, {{"Gus Arrowood", ""}, {"Thandi Rask", ""}}},
     {{{"-Programming Support-", "credits_programming"}}, {{"Pell Dragomir", ""}}},
     {{{"-Japanese Graphics-", "credits_japanese_graphics"}}, {{"Kohaku Lane", ""}, {"Emeric Sato", ""}}}},
    {{{{"-QA-", "credits_qa"}, {"Second Lantern Testing", ""}},
      {{"A. Brisco", ""}, {"C. Dunmore", ""}, {"E. Falk", ""}, {"G. Hemlock", ""}, {"I. Joubert", ""}, {"K. Larkin", ""}, {"M. Nakatomi", ""}, {"O. Peverell", ""},
       {"Q. Rusk", ""}, {"S. Thorne", ""}, {"U. Varga", ""}, {"W. Xu", ""}, {"Y. Zeller", ""}, {"B. Amory", ""}, {"D. Castor", ""}, {"F. Elwood", ""}},
      2}},
    {{{{"-Super Tester-", "credits_super_tester"}}, {{"Dov Pemberton", ""}}}, {{{"-Website-", "credits_website"}}, {{"Ruth Ilves", ""}}}},
    {{{{"-Trailers & All Video Editing-", "credits_trailers"}}, {{"Saskia Bellweather", ""}}}, {{{"-Typography and Logos-", "credits_typography"}}, {{"Marlowe Quist", ""}}}},
    {{{{"-Special Thanks-", "credits_thanks"}},
      {{"Our families", "credits_thanks_families"}, {"Leonie Tambling", ""}, {"Uncle Joost's television", "credits_thanks_television"}, {"Barnaby Yoon", ""},
       {"The night shift", "credits_thanks_night"}, {"Biscuit (a dog)", "credits_thanks_dog"}, {"You", "credits_thanks_you"}}}},
};

// Frames at which the next page comes; the last turn brings the closing card.
constexpr int turns[] = {100, 201, 302, 403, 503, 604, 705, 805, 906, 1007, 1108, 1208, 1309, 1410, 1511, 1611};
constexpr int title_index = -1, closing_index = 15;

constexpr double line_height = 20, counted_height = 16;  // between lines, and what a line counts when a page is centred
constexpr double right_column = 168, left_column = 152;
constexpr Colour menugray = rgb(148, 148, 148);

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
        if (timer > 1641 && timer < 1711 && !same(creditalpha, 1)) creditalpha += 0.02;
        if (timer > 1800) {
            creditalpha -= 0.05;
            if (creditalpha < -0.1) world::go_to(room_chapter_continue);
        }
        if (timer > 1744) creditalpha += timer < 1910 ? 0.02 : -0.02;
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
