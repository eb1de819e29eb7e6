// How building stays quick: whatever a source is made into goes to OUT/.made/HASH, where the hash covers the source, the
// shared files beside it and the makers' own code. A source whose folder is there already needs no work. What is then
// put together from them (pages, pictures.tsv) remembers the hash of all that went into it in the same way.
#include "build.hpp"

#include <fmt/format.h>

#include <algorithm>
#include <functional>
#include <set>
#include <unordered_map>

#include "atlas.hpp"
#include "image.hpp"
#include "jobs.hpp"
#include "makers.hpp"

namespace resc {

namespace fs = std::filesystem;

namespace {

using Draw = std::vector<Picture> (*)(const path& source);
using Render = void (*)(const path& source, const path& folder);

struct Kind {
    std::string_view extension;
    std::string_view made_by;  // the hash of the makers' code
    Draw draw;
    std::string_view folder = {};  // in OUT, for what is rendered there; pictures go to the pages
    Render render = nullptr;
    bool on_pages() const { return render == nullptr; }
};

void copy(const path& source, const path& folder) { fs::copy_file(source, folder / source.filename()); }

const Kind kinds[] = {
    {".pic", makers::pictures, draw_letters},
    {".fig", makers::pictures, draw_figure},
    {".face", makers::pictures, draw_portrait},
    {".words", makers::pictures, draw_lettering},
    {".tiles", makers::pictures, draw_tiles, "tilesets", render_tiles},
    {".tmj", "", nullptr, "rooms", copy},
    {".font", makers::pictures, nullptr, "fonts", render_font},
    {".sfx", makers::sounds, nullptr, "sounds", render_sounds},
    {".song", makers::sounds, nullptr, "mus", render_song},
};

struct Source {
    path file;
    const Kind* kind;
    path made;  // its folder in OUT/.made
};

// --- Finding what there is ---------------------------------------------------------------------------------------

const Kind* kind_of(const path& file) {
    const auto kind = std::ranges::find(kinds, file.extension().string(), &Kind::extension);
    return kind == std::end(kinds) ? nullptr : kind;
}

// Sources share the other files of their top folder (instruments, body templates); tables and notes change no picture.
bool is_shared(const path& file) { return !kind_of(file) && file.extension() != ".tsv" && file.extension() != ".md"; }

std::vector<Source> find_sources(const path& assets, const path& out) {
    std::vector<path> files;
    for (const auto& entry : fs::recursive_directory_iterator(assets))
        if (entry.is_regular_file()) files.push_back(entry.path());
    std::ranges::sort(files);

    const auto top_folder = [&](const path& file) { return file.lexically_relative(assets).begin()->string(); };
    std::unordered_map<std::string, Hash> shared;
    for (const path& file : files)
        if (is_shared(file)) shared[top_folder(file)] << file.string() << read_text(file);
    const Hash palette = Hash() << read_text(assets / "palette.txt");

    std::vector<Source> sources;
    for (const path& file : files) {
        const Kind* kind = kind_of(file);
        if (!kind) continue;
        const std::string key = (Hash() << kind->made_by << file.filename().string() << read_text(file) << shared[top_folder(file)].text() << palette.text()).text();
        sources.push_back({file, kind, out / ".made" / key});
    }
    return sources;
}

// --- Drawn pictures between the steps --------------------------------------------------------------------------------

void keep(const std::vector<Picture>& pictures, const path& file) {
    std::string text;
    for (const Picture& picture : pictures) {
        text += fmt::format("{} {}\n", picture.name, picture.frames.size());
        for (const Canvas& frame : picture.frames) text += fmt::format("{} {} {}\n", frame.w, frame.h, frame.px);
    }
    write_text(file, text);
}

std::vector<Picture> kept(const path& file) {
    std::vector<Picture> pictures;
    const auto lines = split(read_text(file), '\n');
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

// --- Making --------------------------------------------------------------------------------------------------------------

void make(const Source& source) {
    const path half_done = source.made.string() + ".part";  // an interrupted build leaves no half folder under the final name
    fs::remove_all(half_done);
    fs::create_directories(half_done);
    if (source.kind->on_pages()) keep(source.kind->draw(source.file), half_done / "pictures");
    else source.kind->render(source.file, half_done);
    fs::rename(half_done, source.made);
}

// OUT/FOLDER holds exactly what its sources were made into, as hard links.
void publish(const std::vector<Source>& sources, const path& out, std::vector<std::string>& mistakes) {
    std::map<path, path> wanted;  // in OUT -> in .made
    for (const Source& source : sources) {
        if (source.kind->on_pages() || !fs::exists(source.made)) continue;
        for (const auto& entry : fs::directory_iterator(source.made)) {
            const path target = out / source.kind->folder / entry.path().filename();
            if (!wanted.try_emplace(target, entry.path()).second) mistakes.push_back(fmt::format("{}: another source makes {} too", source.file.string(), target.filename().string()));
        }
    }
    for (const Kind& kind : kinds) {
        if (kind.on_pages()) continue;
        fs::create_directories(out / kind.folder);
        for (const auto& entry : fs::directory_iterator(out / kind.folder))
            if (!wanted.contains(entry.path())) fs::remove_all(entry.path());
    }
    for (const auto& [target, made] : wanted) {
        if (fs::exists(target) && fs::equivalent(target, made)) continue;
        fs::remove(target);
        fs::create_hard_link(made, target);
    }
}

void forget_unused(const std::vector<Source>& sources, const path& out) {
    std::set<path> used;
    for (const Source& source : sources) used.insert(source.made);
    for (const auto& entry : fs::directory_iterator(out / ".made"))
        if (entry.is_directory() && !used.contains(entry.path())) fs::remove_all(entry.path());
}

// --- Pictures ------------------------------------------------------------------------------------------------------------

// What the sources draw and the registry agrees with.
std::map<std::string, Picture> fitting_pictures(const std::vector<Source>& sources, const Registry& registry, const Palette& palette, std::vector<std::string>& mistakes) {
    std::map<std::string, Picture> pictures;
    for (const Source& source : sources) {
        if (!source.kind->on_pages() || !fs::exists(source.made)) continue;
        for (Picture& picture : kept(source.made / "pictures")) {
            const auto complain = [&](const std::string& what) { mistakes.push_back(fmt::format("{}: {}", source.file.string(), what)); };
            std::string wrong = difference(registry, picture);
            for (const Canvas& frame : picture.frames)
                for (const Colour letter : frame.px)
                    if (!palette.has(letter) && wrong.empty()) wrong = fmt::format("{} uses '{}', which is no colour of the palette", picture.name, letter);
            if (!wrong.empty()) complain(wrong);
            else if (pictures.contains(picture.name)) complain(fmt::format("{} is drawn by another source already", picture.name));
            else pictures.emplace(picture.name, std::move(picture));
        }
    }
    return pictures;
}

std::string page_name(int page) { return fmt::format("page_{:02}.png", page); }

void write_pages(const std::map<std::string, Picture>& pictures, const Registry& registry, const Palette& palette, const path& out) {
    std::vector<Frames> sizes;
    for (const auto& [name, picture] : pictures) sizes.push_back({picture.frames[0].w, picture.frames[0].h, static_cast<int>(picture.frames.size())});
    const std::vector<Places> places = pack(sizes);

    std::vector<Image> pages;
    std::string table = "name\twidth\theight\txorigin\tyorigin\tframes\tshape\tleft\ttop\tright\tbottom\tpage\tplaces\n";
    auto next = places.begin();
    for (const auto& [name, row] : registry) {
        std::string page = "-", corners;
        if (const auto picture = pictures.find(name); picture != pictures.end()) {  // both are sorted by name
            page = page_name(next->page);
            while (static_cast<int>(pages.size()) <= next->page) pages.emplace_back(page_size, page_size);
            for (std::size_t i = 0; i < next->corners.size(); i++) {
                const auto [x, y] = next->corners[i];
                pages[static_cast<std::size_t>(next->page)].blit(palette.image(picture->second.frames[i]), x, y);
                corners += fmt::format("{}{},{}", i == 0 ? "" : ";", x, y);
            }
            ++next;
        }
        table += fmt::format("{}\t{}\t{}\t{}\t{}\t{}\t{}\t{}\t{}\t{}\t{}\t{}\t{}\n", name, row.width, row.height, row.xorigin, row.yorigin, row.frames, row.shape,
                             row.box.left, row.box.top, row.box.right, row.box.bottom, page, corners);
    }

    std::vector<Job> jobs;
    for (std::size_t page = 0; page < pages.size(); page++)
        jobs.push_back({page_name(static_cast<int>(page)), [&, page] { write_png(out / page_name(static_cast<int>(page)), pages[page]); }});
    for (const std::string& failed : run(std::move(jobs))) throw std::runtime_error(failed);
    for (int page = static_cast<int>(pages.size()); fs::remove(out / page_name(page)); page++) {}
    write_text(out / "pictures.tsv", table);
}

// All that the pages and pictures.tsv are put together from.
std::string pages_key(const std::vector<Source>& sources, const path& assets) {
    Hash hash;
    hash << makers::pictures << read_text(assets / "palette.txt");
    for (const Source& source : sources)
        if (source.kind->on_pages()) hash << source.made.filename().string() << (fs::exists(source.made) ? "made" : "failed");
    for (const auto& entry : fs::directory_iterator(assets / "pictures"))
        if (entry.path().extension() == ".tsv") hash << read_text(entry.path());
    return hash.text();
}

}  // namespace

Report build(const path& assets, const path& out) {
    Report report;
    fs::create_directories(out / ".made");
    const std::vector<Source> sources = find_sources(assets, out);

    std::vector<Job> jobs;
    for (const Source& source : sources) {
        if (fs::exists(source.made)) continue;
        report.made.push_back(source.file.string());
        jobs.push_back({source.file.string(), [&source] { make(source); }});
    }
    report.mistakes = run(std::move(jobs));
    publish(sources, out, report.mistakes);

    const Registry registry = read_registry(assets / "pictures", report.mistakes);
    const Palette palette(assets / "palette.txt");
    const auto pictures = fitting_pictures(sources, registry, palette, report.mistakes);
    const path last_pages = out / ".made" / "pages";
    if (const std::string key = pages_key(sources, assets); !fs::exists(out / "pictures.tsv") || !fs::exists(last_pages) || read_text(last_pages) != key) {
        write_pages(pictures, registry, palette, out);
        write_text(last_pages, key);
    }
    forget_unused(sources, out);
    return report;
}

std::vector<Picture> draw(const path& assets, const std::string& what) {
    if (const Kind* kind = kind_of(what); kind && kind->draw && fs::exists(what)) return kind->draw(what);

    std::vector<std::string> mistakes;
    const Registry registry = read_registry(assets / "pictures", mistakes);
    const auto asked_for = [&](const Picture& picture) {
        const auto row = registry.find(picture.name);
        return !picture.frames.empty() && (picture.name.starts_with(what) || (row != registry.end() && row->second.family == what));
    };
    const std::vector<Source> sources = find_sources(assets, "");
    std::vector<std::vector<Picture>> drawn(sources.size());
    std::vector<Job> jobs;
    for (std::size_t i = 0; i < sources.size(); i++)
        if (sources[i].kind->on_pages()) jobs.push_back({sources[i].file.string(), [&, i] { drawn[i] = sources[i].kind->draw(sources[i].file); }});
    for (const std::string& mistake : run(std::move(jobs))) fmt::print(stderr, "{}\n", mistake);

    std::vector<Picture> found;
    for (std::vector<Picture>& pictures : drawn) std::ranges::copy_if(pictures, std::back_inserter(found), asked_for);
    return found;
}

}  // namespace resc
