/*
 * Keeps the progress of recruits in one flag for each monster type: -1 is lost, 0 is no progress,
 * a fraction is the share of the spares done, and 1 is recruited. The functions reach these flags
 * through flag_of(), which refuses numbers too high to have one. Names and numbers of spares come
 * from scr_recruit_info(). Rooms that know an enemy only by name go through any_called(), which
 * finds the types that the name may mean and puts a question about the flag to each.
 */
#include "party/recruits.hpp"

#include "core/globals.hpp"
#include "core/numbers.hpp"
#include "flags/battle.hpp"
#include "flags/earlier_chapters.hpp"

namespace {

constexpr int types = flag_recruits.count;

// Returns a reference, so that callers can write the flag as well as read it.
Number& flag_of(int type) {
    if (type >= types)
        throw std::out_of_range(fmt::format("monster type {}: who can become a friend has one below {}, all others aren't `recruitable`", type, types));
    return global::flag[flag_recruits + type];
}

// Both ends belong to the range. Chapter 0 has no entry, which makes scr_recruits_to_array() take
// the types of all chapters.
constexpr struct { int chapter, first, last; } chapters[] = {{1, 0, 24}, {2, 30, 53}, {3, 54, 79}};

// Parts of the names by which rooms refer to enemies.
constexpr struct {
    std::string_view part;
    int type;
} nicknames[] = {{"dzi", 5},  {"hat", 6},  {"pon", 11}, {"rab", 13}, {"blo", 14}, {"veravivi", 15}, {"ran", 22}, {"hea", 23},
                 {"amb", 30}, {"pop", 31}, {"tas", 32}, {"wer", 33}, {"mau", 34}, {"vir", 35},      {"swa", 36}, {"wwr", 40},
                 {"man", 42}, {"whe", 44}, {"sha", 54}, {"shu", 55}, {"zap", 56}, {"rib", 57},      {"wat", 58}, {"pip", 59}};

// A name may fit several types. One that fails the test doesn't end the search, so the answer is
// true as soon as a single fitting type passes.
template <class Test>
bool any_called(std::string_view name, Test test) {
    const auto in_name = [&](std::string_view part) { return name.find(part) != std::string_view::npos; };
    for (const auto& [part, type] : nicknames)
        if (in_name(part) && test(type)) return true;
    for (int type = 0; type < types; type++) {
        const Recruit it = scr_recruit_info(type);
        // A row without a name has to be skipped: the empty text is found in every name, and the
        // test would run for a type that the room didn't mean.
        if (it.chapter == 0) continue;
        // The English name is used in every language, because the names that rooms pass aren't
        // translated. Only this side is put into lower case, so `name` has to come in lower case
        // already.
        std::string lower(it.name.english);
        std::ranges::transform(lower, lower.begin(), [](unsigned char letter) { return static_cast<char>(std::tolower(letter)); });
        if (in_name(lower) && test(type)) return true;
    }
    return false;
}

}  // namespace

bool recruited(int type) { return flag_of(type) >= 1; }
bool recruit_lost(int type) { return flag_of(type) < 0; }
// Rounding undoes the error of the stored fraction: 2 of 3 spares are kept as 0.666..., and times
// 3 that is 2 again. The count is right only if scr_recruit() was given the same number of spares
// as the table has.
int recruit_progress(int type) { return static_cast<int>(std::round(flag_of(type) * scr_recruit_info(type).spares)); }
// Also takes back a finished recruit. Afterwards scr_recruit() refuses the type, since its flag is
// below 0.
void lose_recruit(int type) { flag_of(type) = -1; }

// The flag is calculated from the whole number of spares, so that six sixths are exactly 1.
bool scr_recruit(int type, int needed) {
    Number& share = flag_of(type);
    if (needed <= 0 || global::flag[flag_no_recruits] != 0 || share < 0 || share >= 1) return false;
    // With 3 needed, the flag goes from 0 to 1/3, then round(1) + 1 = 2 makes it 2/3, and the
    // third spare reaches 3 and stores 1.
    const double spares = std::round(share * needed) + 1;
    share = spares >= needed ? 1 : spares / needed;
    return true;
}

std::vector<int> scr_recruits_to_array(Recruits which, int chapter) {
    std::vector<int> found;
    for (int type = 0; type < types; type++) {
        const auto in = std::ranges::find(chapters, chapter, [](const auto& it) { return it.chapter; });
        if (in != std::end(chapters) && (type < in->first || type > in->last)) continue;
        const double share = flag_of(type);
        const bool whole = recruited(type);
        // A share above 0 leaves out both lost types and those without progress. For `half`, the
        // comparison with `full` is false, so that only types that aren't whole pass.
        if (share > 0 && (which == Recruits::either || whole == (which == Recruits::full))) found.push_back(type);
    }
    return found;
}

// Type 20 has a row of chapter 1 in the table but isn't listed here, so it counts neither for the
// total nor for having recruited all.
std::vector<int> scr_get_chapter_recruit_data(int chapter) {
    switch (chapter) {
        case 1: return {5, 6, 11, 13, 14, 15, 22, 23};
        case 2: return {30, 31, 32, 33, 34, 35, 36, 40, 42, 44};
        case 3: return {54, 55, 56, 57, 58, 59, 60, 61};
        default: return {};
    }
}
// For a chapter without a list this is true, as all_of() is for an empty range.
bool scr_recruited_all_in_chapter(int chapter) { return std::ranges::all_of(scr_get_chapter_recruit_data(chapter), recruited); }
int scr_get_total_recruits(int chapter) { return static_cast<int>(std::ranges::count_if(scr_get_chapter_recruit_data(chapter), recruited)); }

bool scr_enemylostcheck(std::string_view name) { return any_called(name, recruit_lost); }
bool scr_enemyrecruitcheck(std::string_view name) {
    // "star" has a flag of its own instead of a type, and is therefore asked about before the
    // search by name.
    return (name.find("star") != std::string_view::npos && global::flag[flag_ravorezodo_recruited] > 0) || any_called(name, recruited);
}
