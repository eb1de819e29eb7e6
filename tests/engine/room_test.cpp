// Tests rooms that are loaded from files.
#include <doctest/doctest.h>

#include <filesystem>
#include <fstream>

#include "engine/fact.hpp"
#include "engine/maps.hpp"
#include "tests/frame.hpp"

// Records in `told`, in order, what the engine calls on it, so a test can compare the whole
// sequence. The list is static because the objects belong to the world, and it outlasts each of
// them, so `Files` has to empty it.
struct obj_room_tester : Object<obj_room_tester> {
    static inline std::vector<std::string> told;
    double number = 1;
    std::string word;
    // Only the names listed here can be set from a room's file: the test of bad rooms gives
    // `colour_of_hat` and expects a refusal.
    FIELDS(number, word)

    void create() override {
        double sum = 0;  // all others exist already, with their fields
        // The sum includes this object itself. Had the later objects not been made yet, or not had
        // their values, the first total would be too small.
        for (const obj_room_tester& it : each<obj_room_tester>()) sum += it.number;
        told.push_back(fmt::format("{} is made, {}", word, sum));
    }
    void room_start() override { told.push_back(word + " starts"); }
};

namespace {

// The files of a room with these objects on its only layer.
class Files {
public:
    // Needs a `TestWorld` that is already open, since it only points the world at another folder.
    // The stream is a temporary, closed at the end of its statement, so the file is complete
    // before world::open() reads it.
    explicit Files(const std::string& objects) {
        obj_room_tester::told.clear();
        std::ofstream(folder / "rooms/room_made.tmj")
            << R"({"width":16,"height":12,"tilewidth":40,"tileheight":40,"layers":[{"type":"objectgroup","name":"things","objects":[)" << objects << "]}]}";
        world::open(folder);
    }
    Files(const Files&) = delete;
    Files& operator=(const Files&) = delete;

private:
    TestFolder folder;
};

// Returns one object as JSON, with id 7 at 10, 20, which the expected messages repeat. Doubled
// braces are literal ones for fmt. Objects made by two calls share the id.
std::string thing(const char* type, const char* properties = "") {
    return fmt::format(R"({{"id":7,"x":10,"y":20,"type":"{}","properties":[{}]}})", type, properties);
}

}  // namespace

TEST_CASE("all objects of a room have their fields before create() is called for the first") {
    const TestWorld world;
    const Files files(thing("obj_room_tester", R"({"name":"word","value":"A"},{"name":"number","value":5})") + "," +
                      thing("obj_room_tester", R"({"name":"word","value":2})"));  // a word that looks like a number
    world::go_to(Room("room_made"));
    world::run_frame();
    // A has the number 5 and the other keeps its default of 1, so both totals are 6. Both create()
    // calls come before the first room_start().
    CHECK(obj_room_tester::told == std::vector<std::string>{"A is made, 6", "2 is made, 6", "A starts", "2 starts"});
}

TEST_CASE("put_aside() and wake() with a layer affect only the objects that the room's file has on it") {
    const TestWorld world;
    const Files files(thing("obj_room_tester") + "," + thing("obj_room_tester"));
    world::go_to(Room("room_made"));
    world::run_frame();
    // Made by code and not by the file, so it is on no layer of the file: of three objects it
    // alone remains when the layer is put aside.
    make<obj_room_tester>();
    put_aside(LayerName("things"));
    CHECK(count<obj_room_tester>() == 1);
    wake(LayerName("things"));
    CHECK(count<obj_room_tester>() == 3);
}

TEST_CASE("a bad room is refused with a message that names its file, the object and the mistake, and the old room goes on") {
    // Each text goes between the brackets of the object list. The last one, a lone brace, breaks
    // the JSON itself, so only the start of the parser's message is compared.
    const std::pair<std::string, const char*> cases[] = {
        {thing("obj_nobody"), "room_made: obj_nobody at 10, 20 (object 7): there is no such type"},
        {thing(""), "room_made: object 7 in layer things has no type"},
        {thing("obj_room_tester", R"({"name":"colour_of_hat","value":1})"), "room_made: obj_room_tester at 10, 20 (object 7) has no field 'colour_of_hat'"},
        {thing("obj_room_tester", R"({"name":"number","value":"five"})"), "room_made: obj_room_tester at 10, 20 (object 7): 'number' can't be five"},
        {"{", "room_made: [json.exception"},
    };
    const TestWorld world;
    // Lives in room_test, so the reference would become empty if a refused room still ended the
    // old one.
    const Ref<> here = make<obj_room_tester>();
    for (const auto& [objects, words] : cases) {
        CAPTURE(words);
        const Files files(objects);
        world::go_to(Room("room_made"));
        world::run_frame();
        CHECK(world::room() == Room("room_test"));
        CHECK(here);
        CHECK(logbook::count(words) == 1);
    }
}

TEST_CASE("a room with an undeclared fact, or with the wrong kind of value for one, is refused") {
    static const Fact<double> hats{"hats", 3};
    static const Fact<std::string> motto{"motto"};
    static const Fact<Sprite> banner{"banner"};
    const TestFolder folder;
    // The empty cells of room_good are no mistakes, not even the one under the undeclared `htas`.
    // In room_bad each of the four cells is wrong in its own way.
    std::ofstream(folder / "rooms/rooms.tsv") << "name\thats\tmotto\tbanner\thtas\n"
                                                 "room_good\t7\tonwards\t\t\n"
                                                 "room_bad\titem.hat\t5\tspr_nothing\t7\n";
    for (const char* room : {"good", "bad"})
        std::ofstream(folder / "rooms/room_" + room + ".tmj") << R"({"width":16,"height":12,"tilewidth":40,"tileheight":40,"layers":[]})";
    world::open(folder);
    CHECK(hats.of(Room("room_good")) == 7);
    CHECK(motto.of(Room("room_good")) == "onwards");
    // This room has no row in the table, so the fact gives its default.
    CHECK(hats.of(Room("room_elsewhere")) == 3);
    CHECK(mistakes_in_maps() == std::vector<std::string>{"room_bad.rules: 'hats' can't be item.hat", "room_bad.rules: 'motto' can't be 5",
                                                         "room_bad.rules: 'banner' is spr_nothing, which doesn't exist",
                                                         "room_bad.rules: no code reads 'htas'"});
}
