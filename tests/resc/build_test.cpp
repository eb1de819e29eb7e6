/*
 * Runs whole builds on a small project in a temporary folder and checks what they made, which
 * mistakes they reported and what the built tables and pictures contain. Each test starts with the
 * same valid project, changes some sources and builds again; the first build is the baseline
 * against which a later one shows what it makes anew. The lists of made files are compared as one
 * string, so their order counts too.
 */
#include "build.hpp"

#include <doctest/doctest.h>
#include <unistd.h>

#include "audio.hpp"
#include "image.hpp"
#include "table.hpp"

using namespace resc;

namespace {

// The lowest byte is red and the highest is opacity, the reverse of the palette's order: ff0000 in
// palette.txt becomes 0xff0000ff here.
constexpr std::uint32_t red = 0xff0000ff, blue = 0xffff0000, black = 0xff000000;

// A small project in a temporary folder, which the destructor deletes.
struct Project {
    // The folder must be declared first, because the other two paths are initialised from it. Its
    // name depends only on the process, so two projects alive at the same time would share their
    // files.
    path folder = std::filesystem::temp_directory_path() / ("resc-test-" + std::to_string(::getpid())), assets = folder / "assets", out = folder / "built";

    // The columns `first` and `story` set the order in which missing things are listed. The
    // pictures' sizes and frame counts must match the two .pic files, or the very first build
    // would report mistakes.
    Project() {
        write("palette.txt", "0 000000 ink\ng ff0000 red\n");
        write("pictures/things.tsv",
              "name\twidth\theight\txorigin\tyorigin\tframes\tshape\tfirst\nspr_dot\t2\t1\t0\t0\t1\tbox\t3\nspr_"
              "bar\t3\t1\t1\t0\t2\tnone\t1\n");
        write("sounds/registry.tsv", "name\tfirst\n");
        write("music/registry.tsv", "name\ttempo\tseconds\tfirst\nwaltz\t90\t2.5\t2\n");
        write("rooms/registry.tsv", "name\tlight\tstory\nroom_hall\t0\t1\nroom_yard\t0\t2\n");
        write("pictures/dot.pic", "picture spr_dot\ngg\n");
        write("pictures/bar.pic", "picture spr_bar\ng0g\nframe\n0g0\n");
    }
    ~Project() { std::filesystem::remove_all(folder); }

    void write(const path& file, const std::string& text) const { write_text(assets / file, text); }
    Report build() const { return resc::build(assets, out); }
};

// Returns the colour of a picture's corner in the built files, or 0 for a placeholder.
std::uint32_t corner_colour(const Project& project, const std::string& name) {
    const Table pictures(project.out / "pictures.tsv");
    for (const auto& row : pictures) {
        // A page of "-" marks a placeholder.
        if (row["name"] != name || row["page"] == "-") continue;
        // The places are pairs such as 5,9;20,9, one for each frame; only the first frame's corner
        // is read.
        const auto place = split(split(row["places"], ';')[0], ',');
        return read_png(project.out / row["page"]).at(number(place[0]), number(place[1]));
    }
    // Can't be mistaken for black, which has its opacity bits set.
    return 0;
}

// Every name is followed by a space, so an expected list ends with one, and no files give an empty
// string.
std::string file_names(const std::vector<std::string>& files) {
    std::string names;
    for (const std::string& file : files) names += path(file).filename().string() + ' ';
    return names;
}

}  // namespace

TEST_CASE("a build makes only what has changed") {
    const Project project;
    CHECK(file_names(project.build().made) == "bar.pic dot.pic *.tsv ");
    CHECK(file_names(project.build().made).empty());
    CHECK(corner_colour(project, "spr_dot") == red);

    // The row now begins with 0, which the palette calls ink, so the corner turns black.
    project.write("pictures/dot.pic", "picture spr_dot\n0g\n");
    CHECK(file_names(project.build().made) == "dot.pic ");
    CHECK(corner_colour(project, "spr_dot") == black);

    // Both pictures use the palette, so both are made again, though their own files are unchanged.
    project.write("palette.txt", "0 000000 ink\ng 0000ff blue\n");
    CHECK(file_names(project.build().made) == "bar.pic dot.pic ");
    CHECK(corner_colour(project, "spr_bar") == blue);

    // Nothing has to be drawn, yet the built table must drop the old picture and go back to a
    // placeholder.
    std::filesystem::remove(project.assets / "pictures/dot.pic");
    CHECK(file_names(project.build().made).empty());
    CHECK(corner_colour(project, "spr_dot") == 0);
}

TEST_CASE("a mistake in a picture is reported, and everything else is built") {
    const struct {
        const char *source, *told;
    } cases[] = {
        {"picture spr_dot\ngg\ngg\n", "spr_dot is drawn 2 x 2 in frame 0, but things.tsv says 2 x 1"},
        {"picture spr_dot\ngg\nframe\ngg\n", "spr_dot has 2 frames, but things.tsv says 1"},
        {"picture spr_dto\ngg\n", "spr_dto\t2\t1\t0\t0\t1\tnone"},  // the line to add, if the name is meant
        {"picture spr_dot\ngg\ng\n", "dot.pic:3: this row has 1 letters, the rows above have 2"},
        {"picture spr_dot\ngy\n", "spr_dot uses 'y', which is no colour"},
        {"picture spr_dot\nsize 2 1\nfil g\n", "dot.pic:3: there is no stroke called 'fil'"},
        {"picture spr_dot\nsize 2100 1\nfill g\n", "spr_dot is too big"},
        {"picture spr_dot\nsize 2 1\nsprinkle g 99\n", "spr_dot is empty"},
        {"picture spr_dot\ngg\npicture spr_bar\nggg\nframe\nggg\n", "spr_bar is drawn by another source already"},
    };
    const Project project;
    // All cases share one project: each overwrites dot.pic, so exactly one mistake is there at a
    // time.
    for (const auto& [source, told] : cases) {
        CAPTURE(std::string(source));
        project.write("pictures/dot.pic", source);
        const Report report = project.build();
        REQUIRE(report.mistakes.size() == 1);
        CHECK(report.mistakes[0].find("dot.pic") != std::string::npos);
        CHECK(report.mistakes[0].find(told) != std::string::npos);
        // The picture from the other source must survive the mistake in dot.pic.
        CHECK(corner_colour(project, "spr_bar") == red);
    }
}

TEST_CASE("a sound or a song without a row in a table is reported") {
    const Project project;
    // A sound is named by the line in its file, a song by its file's name: hence snd_lmap, but
    // walz.
    project.write("sounds/things.sfx", "sound snd_lmap\nsine 900 20\n");
    project.write("music/walz.song", "instrument tone sine\ntrack tune tone\npart a\ntune | c |\norder a\n");
    const Report report = project.build();
    REQUIRE(report.mistakes.size() == 2);
    CHECK(report.mistakes[0].find("walz.song: walz has no row in assets/music/registry.tsv") != std::string::npos);
    CHECK(report.mistakes[1].find("things.sfx: snd_lmap has no row in a table of assets/sounds/") != std::string::npos);
}

TEST_CASE("everything that isn't made yet gets a placeholder, and is listed in the order in which players need it") {
    const Project project;
    std::filesystem::remove(project.assets / "pictures/dot.pic");
    project.build();
    // waltz has 2.5 seconds in its table. Multiplying before dividing keeps the half, whereas 5 /
    // 2 alone would be 2.
    CHECK(read_sound(project.out / "mus/waltz.ogg").size() == sample_rate * 5 / 2);

    std::string names;
    const Table missing(project.out / "placeholders.tsv");
    for (const auto& row : missing) names += row["name"] + ' ';
    // The values are 1 for room_hall, 2 for waltz and room_yard, and 3 for spr_dot. spr_bar has a
    // 1 as well, but it is drawn and so isn't listed.
    CHECK(names == "room_hall waltz room_yard spr_dot ");
}

TEST_CASE("rooms of several tables are one list in the order of their places") {
    const Project project;
    // This table has no light column, and room_yard has no index: both must be read as empty, not
    // as mistakes.
    project.write("rooms/registry.tsv", "name\tid\tindex\nroom_hall\t30007\t9\nroom_yard\t30300\n");
    project.write("rooms/attic.tsv", "name\tlight\tid\tindex\nroom_attic\t1\t30009\t8\n");
    CHECK(project.build().mistakes.empty());
    std::string rooms;
    const Table built(project.out / "rooms/rooms.tsv");
    for (const auto& row : built) rooms += row["name"] + ' ' + row["id"] + ' ' + row["light"] + ' ';
    // Index 8 comes before 9, although its id is higher, and the room without an index comes last.
    // The double spaces are the empty light values.
    CHECK(rooms == "room_attic 30009 1 room_hall 30007  room_yard 30300  ");

    project.write("rooms/cellar.tsv", "name\tid\nroom_cellar\t30007\n");
    // The proposed id follows the highest one in use, 30300; the gap at 30008 isn't offered.
    CHECK(project.build().mistakes == std::vector<std::string>{"assets/rooms: room_cellar and room_hall have the same id: 30007 (30301 is free)"});
}

TEST_CASE("a source is built again only if something that it uses has changed") {
    const Project project;
    // The sources form chains: son.fig builds on father.fig, which uses coat.part; the board uses
    // the tile set, and the film uses spr_dot and waltz.
    project.write("pictures/people.tsv", "name\twidth\theight\txorigin\tyorigin\tframes\tshape\nspr_son\t2\t1\t0\t0\t1\tnone\n");
    project.write("figures/father.fig", "size 2 1\noutline g\nuse coat\n");
    project.write("figures/son.fig", "like father\npicture spr_son\n");
    project.write("figures/wardrobe/coat.part", "part body down 0 0\ngg\n");
    project.write("tilesets/ground.tiles", "size 16\ntile sand\nfill g\n");
    std::string board = "tiles ground\nbase sand\nstart 0 0 4 4\n. sand\nX sand wall\nscreens 0 0\nXXXXXXXXXXXX\n";
    // Six open rows between two walls make the 8 rows of a screen.
    for (int row = 0; row < 6; row++) board += "X..........X\n";
    project.write("rooms/room_hall.board", board + "XXXXXXXXXXXX\n");
    project.write("films/dots.film", "size 4 2\nshot 3\nput spr_dot 1 1\nsong waltz\nshot 2\nfill g\n");
    CHECK(project.build().mistakes == std::vector<std::string>{});
    CHECK(std::filesystem::file_size(project.out / "vid/dots.mp4") > 0);
    // Without this baseline, a source that is made in every build would go unnoticed in the cases
    // below.
    CHECK(file_names(project.build().made).empty());

    // The changes add up, so each `from` must occur in the file as the earlier cases left it. A
    // change to coat.part reaches son.fig only through father.fig, and one to bar.pic leaves the
    // film alone, as it doesn't show spr_bar.
    const struct {
        const char *file, *from, *to;
        std::string made;
    } changes[] = {
        {"pictures/bar.pic", "g0g", "ggg", "bar.pic "},
        {"pictures/dot.pic", "gg", "g0", "dot.pic dots.film "},
        {"pictures/things.tsv", "spr_dot\t2\t1\t0", "spr_dot\t2\t1\t1", "dots.film "},  // its origin
        {"figures/father.fig", "outline g", "outline 0", "father.fig son.fig "},
        {"figures/wardrobe/coat.part", "gg", "g0", "father.fig son.fig "},
        {"tilesets/ground.tiles", "fill g", "fill 0", "room_hall.board ground.tiles "},
        {"palette.txt", "ff0000", "0000ff", "father.fig son.fig bar.pic dot.pic room_hall.board ground.tiles dots.film "},
    };
    for (const auto& [file, from, to, made] : changes) {
        CAPTURE(std::string(file));
        std::string text = read_text(project.assets / file);
        REQUIRE(text.find(from) != std::string::npos);
        project.write(file, text.replace(text.find(from), std::string(from).size(), to));
        CHECK(file_names(project.build().made) == made);
    }
}

TEST_CASE("a film's picture that isn't drawn is reported") {
    const Project project;
    project.write("films/dots.film", "shot 3\nput spr_dto 1 1\n");
    const Report report = project.build();
    REQUIRE(report.mistakes.size() == 1);
    // The 2 is the line of the `put` in the film's source.
    CHECK(report.mistakes[0].find("dots.film:2: spr_dto isn't drawn") != std::string::npos);
}
