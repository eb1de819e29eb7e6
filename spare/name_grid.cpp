/*
 * Builds the grid of cells for entering a name in one of four alphabets. A layout gives the
 * spacing and the rows of characters, and each character becomes a cell with its own place. Labels
 * then replace certain blank cells, and last the cursor and its heart are placed. The labels must
 * be in before that, since the heart's place depends on the text of the starting cell.
 */
#include "spare/name_grid.hpp"

#include "core/letters.hpp"
#include "engine/draw.hpp"

namespace {

using Rows = std::vector<std::u32string_view>;

// label_columns runs parallel to japanese_labels, and first_label is an index into both. The
// English layout leaves the columns empty because its labels are set separately.
struct Layout {
    double x, y, column_width, row_height, name_y;
    Rows rows;
    std::vector<std::size_t> label_columns;  // in the order of the labels
    std::size_t first_label;                 // label under the cursor at the start
};

// dx and dy replace the cell's regular place. The first label is at 28 + 12 = 40, 80 + 98 = 178,
// whereas its cell in column 2 of row 6 would be at 60, 170.
struct Label {
    std::string_view text;
    std::size_t row;
    double dx, dy;  // from the grid's corner: Japanese labels are wider than their cells
};
constexpr Label japanese_labels[] = {
    {"(1)ひらがな", 6, 12, 98}, {"(2)カタカナ", 6, 104, 98}, {"(3)アルファベット", 6, 184, 98}, {"(B)さくじょ", 7, 56, 121}, {"(E)けってい", 7, 148, 121}};

// The last two rows hold the arrows, and the single blanks between them are the cells that labels
// overwrite: columns 2, 8 and 14, then 4 and 12. Changing these strings means changing
// label_columns too.
const Rows kana{U"あいうえお　まみむめも　ぁぃぅぇぉ",
                U"かきくけこ　や　ゆ　よ　がぎぐげご",
                U"さしすせそ　らりるれろ　ざじずぜぞ",
                U"たちつてと　わをんー　　だぢづでど",
                U"なにぬねの　ゃゅょっゎ　ばびぶべぼ",
                U"はひふへほ　　　　　　　ぱぴぷぺぽ",
                U">> << >> << >> <<",
                U">>>> <<<>>>> <<<<"};
// The blank rows keep the labels in rows 6 and 7, as in the kana grid, so that both can share
// japanese_labels.
const Rows latin{U"ABCDEFGHI", U"JKLMNOPQR", U"STUVWXYZ ", U"         ", U"         ", U"         ", U"> <> <> <", U">> <>> <<"};

// In Unicode each of these hiragana has its katakana 96 places further on: あ, U+3042, becomes ア,
// U+30A2. Blanks, arrows and the long vowel mark lie outside the range and stay unchanged.
char32_t katakana_of(char32_t letter) { return letter >= U'ぁ' && letter <= U'ゖ' ? letter + 96 : letter; }

}  // namespace

NameGrid scr_loc_name_input_setup(NameLetters letters) {
    // The entries must keep the order of NameLetters, whose value is the index.
    static const Layout layouts[] = {{68, 70, 20, 20, 40, {U"ABCDEFGHIJ", U"KLMNOPQRST", U"UVWXYZ < <"}, {}, 0},
                                     {28, 80, 16, 15, 60, kana, {2, 8, 14, 4, 12}, 0},
                                     {28, 80, 16, 15, 60, kana, {2, 8, 14, 4, 12}, 1},
                                     {28, 80, 32, 15, 60, latin, {1, 4, 7, 2, 6}, 2}};
    const Layout& layout = layouts[static_cast<std::size_t>(letters)];
    NameGrid grid;
    grid.name_y = layout.name_y;
    for (const std::u32string_view row : layout.rows) {
        // The row count is read before the new row is added, so the first row lies at layout.y
        // itself.
        const double y = layout.y + layout.row_height * static_cast<double>(grid.rows.size());
        std::vector<NameGrid::Cell>& cells = grid.rows.emplace_back();
        for (const char32_t letter : row) {
            const char32_t shown = letters == NameLetters::katakana ? katakana_of(letter) : letter;
            // The number of cells so far is the column: the third English letter is at 68 + 2 * 20
            // = 108.
            cells.push_back({utf8_of({&shown, 1}), layout.x + layout.column_width * static_cast<double>(cells.size()), y});
        }
    }
    if (letters == NameLetters::english) {
        // Columns 6 and 8 are the blanks before the two arrows. Only the text changes, so the
        // labels keep their cells' places.
        grid.rows[2][6].text = "(B)BACK";
        grid.rows[2][8].text = "(E)END";
    } else {
        for (std::size_t i = 0; i < std::size(japanese_labels); i++) {
            const Label& label = japanese_labels[i];
            grid.rows[label.row][layout.label_columns[i]] = {std::string(label.text), layout.x + label.dx, layout.y + label.dy};
        }
        // The cursor starts on the label of the alphabet being shown. In English it stays at 0, 0,
        // on the A.
        grid.column = layout.label_columns[layout.first_label];
        grid.row = japanese_labels[layout.first_label].row;
    }
    const NameGrid::Cell& start = grid.rows[grid.row][grid.column];
    // text_width measures with the current font, so that must be set before the call. A text 16
    // wide at x 68 puts the heart at 68 + 8 - 10 = 66.
    grid.heart_x = start.x + draw::text_width(start.text) / 2 - 10;
    grid.heart_y = start.y;
    return grid;
}
