#include "build.hpp"

#include <fmt/format.h>

#include <algorithm>
#include <unordered_map>

#include "atlas.hpp"
#include "film.hpp"
#include "image.hpp"
#include "japanese.hpp"
#include "jobs.hpp"
#include "makers.hpp"
#include "pages.hpp"
#include "placeholders.hpp"
#include "rooms.hpp"
#include "sound_recording.hpp"
#include "store.hpp"

namespace resc {

namespace fs = std::filesystem;

namespace {

using Draw = std::vector<Picture> (*)(const path& source);
using Render = void (*)(const path& source, const path& folder);

// How sources with one extension are built. If `render` is set, build() uses it and ignores
// `draw`. A kind with both, such as .tiles, is drawn only when draw() is given the file itself.
struct Kind {
    std::string_view extension;
    // Part of the hash of each source of this kind, so a new value gives all of them a new hash.
    std::string_view maker_hash;
    std::string_view reads;  // extension of other sources that its maker reads as well; empty: none
    Draw draw;
    std::string_view folder = {};  // in OUT, for the files of `render`; "": pictures, which are packed onto pages
    Render render = nullptr;
    std::string (*tool_version)() = nullptr;  // version of the sound font, which changes the result
    // Must agree with `folder`: step_of asks this function, but the later stages take a step with
    // an empty folder for one that holds pictures. A kind without `render` therefore needs an
    // empty folder, and a kind with `render` needs a name there.
    bool on_pages() const { return render == nullptr; }
};

// copy_file without options fails if the target exists, so the folder must not hold a file of that
// name yet.
void copy(const path& source, const path& folder) { fs::copy_file(source, folder / source.filename()); }

// A .tmj is copied as it is, so no maker counts for its hash. The .fig row names its own extension
// in `reads`: a change to one figure gives all figures a new hash.
const Kind kinds[] = {
    {".pic", makers::all, "", draw_letters},
    {".fig", makers::all, ".fig", draw_figure},
    {".face", makers::all, "", draw_portrait},
    {".words", makers::all, "", draw_lettering},
    {".tiles", makers::all, "", draw_tiles, "tilesets", render_tiles},
    {".tmj", "", "", nullptr, "rooms", copy},
    {".board", makers::all, ".tiles", nullptr, "rooms", render_board},
    {".font", makers::all, "", nullptr, "fonts", render_font},
    {".sfx", makers::sounds, "", nullptr, "sounds", render_sounds, sound_font_version},
    {".song", makers::sounds, "", nullptr, "mus", render_song, sound_font_version},
};

// Compares the last extension exactly, including upper and lower case. The result points into
// `kinds` and so stays valid for the whole run; it is null for a file that is no source.
const Kind* kind_of(const path& file) {
    const auto kind = std::ranges::find(kinds, file.extension().string(), &Kind::extension);
    return kind == std::end(kinds) ? nullptr : kind;
}

// --- The sources ---------------------------------------------------------------------------------------------------

struct Source {
    path file;
    const Kind* kind;
    std::string hash;
};

// The sources of a top folder share its other files, such as instruments and the wardrobe: if one changes, all are built again. Tables and notes
// don't count, because they don't change a source's result.
bool is_shared(const path& file) { return !kind_of(file) && file.extension() != ".tsv" && file.extension() != ".md"; }

std::vector<Source> find_sources(const path& assets) {
    std::vector<path> files;
    for (const auto& entry : fs::recursive_directory_iterator(assets))
        if (entry.is_regular_file()) files.push_back(entry.path());
    // Directories are listed in no fixed order, but the hashes below depend on the order in which
    // files are fed in. Unsorted, the same assets could get other hashes and be built again. The
    // order also decides which of two pictures with the same name is kept.
    std::ranges::sort(files);

    // For assets/sounds/doors/creak.sfx this is "sounds". A file directly in assets gives its own
    // name, so palette.txt is shared with no folder, and its text is added to each source's hash
    // separately.
    const auto top_folder = [&](const path& file) { return file.lexically_relative(assets).begin()->string(); };
    std::unordered_map<std::string, Hash> shared;
    for (const path& file : files)
        if (is_shared(file)) shared[top_folder(file)] << file.filename().string() << read_text(file);
    const std::string palette = read_text(assets / "palette.txt");
    std::unordered_map<std::string_view, Hash> read;  // sources that other makers read, by the extension of the reader
    // With .board reading .tiles, read[".board"] covers the names and texts of all .tiles files,
    // wherever they lie in assets. Changing one of them thus changes the hash of each board.
    for (const Kind& kind : kinds)
        for (const path& file : files)
            if (!kind.reads.empty() && file.extension() == kind.reads) read[kind.extension] << file.filename().string() << read_text(file);

    std::vector<Source> sources;
    for (const path& file : files)
        if (const Kind* kind = kind_of(file)) {
            Hash hash;
            // Takes the bare file name, not the full path, so the hash doesn't depend on where
            // assets lies on the disk. If nothing is shared or read, the lookup creates an empty
            // Hash, which adds the same text each time.
            hash << kind->maker_hash << file.filename().string() << read_text(file) << shared[top_folder(file)].text() << read[kind->extension].text()
                 << palette;
            if (kind->tool_version) hash << kind->tool_version();
            sources.push_back({file, kind, hash.text()});
        }
    return sources;
}

// --- Files of drawn pictures, for the later steps --------------------------------------------------------------------

void save_pictures(const std::vector<Picture>& pictures, const path& file) {
    std::string text;
    for (const Picture& picture : pictures) {
        // A head with name and number of frames, then one line per frame. A picture "eye" with one
        // frame of 2 x 1 becomes "eye 1" and "2 1 a.". Names and letters must hold no space or
        // line break, because load_pictures splits at both.
        text += fmt::format("{} {}\n", picture.name, picture.frames.size());
        for (const Canvas& frame : picture.frames) text += fmt::format("{} {} {}\n", frame.w, frame.h, frame.px);
    }
    write_text(file, text);
}

std::vector<Picture> load_pictures(const path& file) {
    std::vector<Picture> pictures;
    const auto lines = split(read_text(file), '\n');
    // The inner loop moves `line` on as well, so each round starts at a head. The last piece is
    // never taken as one, since a saved file ends with a line break. Written as `line + 1`,
    // because size() - 1 would wrap around for an empty list.
    for (std::size_t line = 0; line + 1 < lines.size();) {
        const auto head = split(lines[line++], ' ');
        Picture picture{head[0], {}};
        for (int i = number(head[1]); i > 0; i--) {
            const auto frame = split(lines[line++], ' ');
            picture.frames.emplace_back();
            picture.frames.back().w = number(frame[0]);
            picture.frames.back().h = number(frame[1]);
            picture.frames.back().px = frame[2];
        }
        pictures.push_back(std::move(picture));
    }
    return pictures;
}

Step step_of(const Source& source) {
    // Captures a copy of the source: build() runs the steps after the list from find_sources is
    // gone. The pointer to the kind stays valid, as it points into a constant table.
    return {source.file.string(), source.hash, std::string(source.kind->folder), [source](const path& into) {
                if (source.kind->on_pages()) save_pictures(source.kind->draw(source.file), into / "pictures");
                else source.kind->render(source.file, into);
            }};
}

// The game's table of rooms, with their order, ids and settings.
Step room_table(const path& assets) {
    // The rows are worked out at once because the hash is made from them; the step itself only
    // writes them. Its name is a pattern for messages, not a file that is opened.
    const std::string rows = room_rows(assets);
    return {(assets / "rooms/*.tsv").string(), (Hash() << "rooms.tsv" << rows).text(), "rooms",
            [rows](const path& into) { write_text(into / "rooms.tsv", rows); }};
}

// Checks all rooms but the boards against their rules. For a room that isn't drawn yet, the grey placeholder is checked.
std::vector<std::string> check_rooms(const path& assets, const Rooms& rooms, const Registry& registry) {
    std::vector<Job> jobs;
    for (const auto& [room, rules] : rooms) {
        // Appends the extension instead of replacing one, so that a dot in a room's name wouldn't
        // cost the part behind it.
        const path place = assets / "rooms" / room, map = place.string() + ".tmj";
        if (fs::exists(place.string() + ".board")) continue;
        const bool is_drawn = fs::exists(map);
        const std::string file = is_drawn ? map.string() : place.string() + ".rules";
        // The names and paths are copied, since they change with each round of the loop, while the
        // jobs run after it. `rooms` and `registry` belong to the caller and outlive run().
        jobs.push_back({file, [=, &rooms, &registry] {
                            std::string told;
                            for (const std::string& broken : broken_rules(room, is_drawn ? read_text(map) : grey_room(room, rooms), rooms, registry))
                                told += (told.empty() ? "" : "\n") + fmt::format("{}: {}", file, broken);
                            // A job reports by throwing, which it can do only once, so all broken
                            // rules of a room are first joined into one message with a line for
                            // each.
                            if (!told.empty()) throw std::runtime_error(told);
                        }});
    }
    return run(std::move(jobs));
}

// Returns an error message if a picture can't be used, else "".
std::string mistake_in(const Picture& picture, const Row& row, const Palette& palette) {
    for (const Canvas& frame : picture.frames)
        for (const Colour letter : frame.px)
            if (!palette.has(letter)) return fmt::format("{} uses '{}', which is no colour of the palette", picture.name, letter);
    // Needs at least one frame; fitting_pictures skips pictures without any before it calls this.
    const Canvas& first = picture.frames[0];
    const auto is_empty = [](const Canvas& frame) { return frame.px.find_first_not_of('.') == std::string::npos; };
    // A first frame of exactly "." marks a picture as empty on purpose. A blank frame of 2 x 1,
    // "..", is a mistake if all other frames are blank too.
    if (first.px != "." && std::ranges::all_of(picture.frames, is_empty))
        return fmt::format("{} is empty. If that is intended, draw only a single '.'", picture.name);
    if (!fits({first.w, first.h, static_cast<int>(picture.frames.size())}))
        return fmt::format("{} is too big: together, its frames have to fit onto a page of {} x {}. Draw it in parts", picture.name, page_width,
                           largest_page_height);
    return difference(row, picture);
}

// Returns the drawn pictures that match the registry.
std::map<std::string, Picture> fitting_pictures(const std::vector<Step>& steps, const Store& store, const Registry& registry, const Palette& palette,
                                                std::vector<std::string>& mistakes) {
    std::map<std::string, Picture> pictures;
    for (const Step& step : steps) {
        // Steps with a folder hold no file of pictures, and a step that failed has no result to
        // load.
        if (!step.folder.empty() || !store.has(step)) continue;
        std::string new_rows;
        for (Picture& picture : load_pictures(store.made(step) / "pictures")) {
            if (picture.frames.empty()) continue;
            const auto row = registry.find(picture.name);
            if (row == registry.end()) {
                // Unknown pictures are gathered, so that a source gets one message with all the
                // lines to add.
                new_rows += "\n" + row_for(picture, registry);
                continue;
            }
            std::string wrong = mistake_in(picture, row->second, palette);
            // The first source in the order of the steps keeps the name; a later one gets the
            // message. Only pictures without another mistake take a name, so a faulty one doesn't
            // block a good one.
            if (wrong.empty() && pictures.contains(picture.name)) wrong = fmt::format("{} is drawn by another source already", picture.name);
            if (wrong.empty()) pictures.emplace(picture.name, std::move(picture));
            else mistakes.push_back(fmt::format("{}: {}", step.name, wrong));
        }
        if (!new_rows.empty())
            mistakes.push_back(fmt::format("{}: these pictures are in no table. If the names are right, add these lines to a table in assets/pictures/:{}",
                                           step.name, new_rows));
    }
    return pictures;
}

// Hash of everything that the pages and pictures.tsv depend on.
std::string pages_hash(const std::vector<Step>& steps, const Store& store, const path& assets) {
    Hash hash;
    hash << makers::all << read_text(assets / "palette.txt");
    // Whether a step succeeded counts too: a source can fail and later succeed with the same hash,
    // and then the pages need its pictures.
    for (const Step& step : steps)
        if (step.folder.empty()) hash << step.hash << (store.has(step) ? "made" : "failed");
    for (const path& table : tables_in(assets / "pictures")) hash << read_text(table);
    return hash.text();
}

std::map<std::string, FilmStock::SoundFile> sound_files(const std::vector<Step>& steps, const Store& store) {
    std::map<std::string, FilmStock::SoundFile> sounds;
    // Sounds and songs share one set of names here, without their folder: a later file replaces an
    // earlier one with the same stem.
    for (const Step& step : steps)
        if ((step.folder == "sounds" || step.folder == "mus") && store.has(step))
            for (const auto& file : fs::directory_iterator(store.made(step))) sounds[file.path().stem().string()] = {file.path(), step.hash};
    return sounds;
}

// Returns error messages for sounds and songs that have no row in a table: the game would never play them.
std::vector<std::string> without_row(const std::vector<Step>& steps, const Store& store, const path& assets) {
    std::set<std::string> rows;
    // The folder in front keeps a sound and a song of the same name apart: "sounds/bell" is not
    // "mus/bell". The table is declared in the loop's head so that it lives as long as its rows
    // are read.
    for (const Table sounds(tables_in(assets / "sounds")); const Table::Row& row : sounds) rows.insert("sounds/" + row["name"]);
    for (const Table songs(assets / "music/registry.tsv"); const Table::Row& row : songs) rows.insert("mus/" + row["name"]);
    std::vector<std::string> mistakes;
    for (const Step& step : steps)
        if ((step.folder == "sounds" || step.folder == "mus") && store.has(step))
            for (const auto& file : fs::directory_iterator(store.made(step)))
                if (const std::string name = file.path().stem(); !rows.contains(step.folder + '/' + name))
                    mistakes.push_back(fmt::format("{}: {} has no row in {}", step.name, name,
                                                   step.folder == "mus" ? "assets/music/registry.tsv" : "a table of assets/sounds/"));
    return mistakes;
}

// Returns the tables of letters of all built fonts, by the font's name.
std::map<std::string, path> fonts_in(const std::vector<Step>& steps, const Store& store) {
    std::map<std::string, path> fonts;
    for (const Step& step : steps)
        if (step.folder == "fonts" && store.has(step))
            for (const auto& file : fs::directory_iterator(store.made(step)))
                if (file.path().extension() == ".tsv") fonts[file.path().stem()] = file.path();
    return fonts;
}

}  // namespace

Report build(const path& assets, const path& out) {
    Report report;
    // Keeps the first of several equal messages, in the order in which they came up.
    const auto add_mistakes = [&](const std::vector<std::string>& more) {
        for (const std::string& mistake : more)
            if (std::ranges::find(report.mistakes, mistake) == report.mistakes.end()) report.mistakes.push_back(mistake);
    };
    const Store store(out);
    std::vector<Step> steps;
    for (const Source& source : find_sources(assets)) steps.push_back(step_of(source));
    steps.push_back(room_table(assets));
    // Has to run before make(), after which the finished steps would no longer count as new. A
    // step that then fails is listed all the same.
    for (const Step& step : steps)
        if (!store.has(step)) report.made.push_back(step.name);
    add_mistakes(store.make(steps));

    const Registry registry = read_registry(assets, report.mistakes);
    const Palette palette(assets / "palette.txt");
    const auto pictures = fitting_pictures(steps, store, registry, palette, report.mistakes);
    const path last_pages = out / "pages.made";  // not in .made, which may be a link to a folder that several builds share
    if (const std::string hash = pages_hash(steps, store, assets);
        !fs::exists(out / "pictures.tsv") || !fs::exists(last_pages) || read_text(last_pages) != hash) {
        write_pages(pictures, registry, palette, out);
        // Written after the pages: if write_pages breaks off with an exception, the old hash stays
        // and the next build writes them again.
        write_text(last_pages, hash);
    }

    add_mistakes(without_row(steps, store, assets));
    std::set<std::string> existing;
    for (const auto& [name, picture] : pictures) existing.insert(name);
    for (const Step& step : steps)
        if (!step.folder.empty() && store.has(step))
            for (const auto& file : fs::directory_iterator(store.made(step))) existing.insert(step.folder + '/' + file.path().stem().string());
    const Rooms rooms = read_rooms(assets, report.mistakes);
    add_mistakes(check_rooms(assets, rooms, registry));
    const std::vector<Placeholder> missing = placeholders(assets, registry, rooms, existing);
    write_list(missing, out / "placeholders.tsv");
    std::vector<Step> stand_ins;
    // A placeholder without a `make` function needs no step, but is still listed and counted in
    // report.missing.
    for (const Placeholder& placeholder : missing)
        if (placeholder.stand_in.make) stand_ins.push_back(placeholder.stand_in);
    add_mistakes(store.make(stand_ins));

    steps.insert(steps.end(), stand_ins.begin(), stand_ins.end());

    const FilmStock stock{pictures, registry, palette, sound_files(steps, store)};
    const std::vector<Step> films = film_steps(assets, stock);
    for (const Step& film : films)
        if (!store.has(film)) report.made.push_back(film.name);
    add_mistakes(store.make(films));
    steps.insert(steps.end(), films.begin(), films.end());

    if (fs::exists(assets / "japanese")) {
        // Needs the fonts from the steps above, so it comes after they are made. Without a
        // japanese folder, the whole stage is left out.
        const Step texts = japanese_step(assets, fonts_in(steps, store));
        add_mistakes(store.make({texts}));
        if (store.has(texts)) report.japanese = split(read_text(store.made(texts) / "notes_ja.txt"), '\n');
        std::erase(report.japanese, "");
        steps.push_back(texts);
    }
    add_mistakes(store.publish(steps));
    report.missing = missing.size();
    return report;
}

std::vector<Picture> draw(const path& assets, const std::string& what) {
    // An existing source file that can be drawn is drawn whole, with no look at the registry.
    // Anything else, even a sound file, is taken as a family or the beginning of a name.
    if (const Kind* kind = kind_of(what); kind && kind->draw && fs::exists(what)) return kind->draw(what);

    std::vector<std::string> mistakes;
    const Registry registry = read_registry(assets, mistakes);
    const auto asked_for = [&](const Picture& picture) {
        const auto row = registry.find(picture.name);
        return !picture.frames.empty() && (picture.name.starts_with(what) || (row != registry.end() && row->second.family == what));
    };
    const std::vector<Source> sources = find_sources(assets);
    // One slot per source, made before the jobs start: each job writes only to its own, so they
    // need no lock, and the result keeps the order of the sources.
    std::vector<std::vector<Picture>> drawn(sources.size());
    std::vector<Job> jobs;
    for (std::size_t i = 0; i < sources.size(); i++)
        if (sources[i].kind->on_pages()) jobs.push_back({sources[i].file.string(), [&, i] { drawn[i] = sources[i].kind->draw(sources[i].file); }});
    // A source that fails leaves its slot empty; the pictures of the others are still searched.
    for (const std::string& mistake : run(std::move(jobs))) fmt::print(stderr, "{}\n", mistake);

    std::vector<Picture> found;
    for (std::vector<Picture>& pictures : drawn) std::ranges::copy_if(pictures, std::back_inserter(found), asked_for);
    return found;
}

}  // namespace resc
