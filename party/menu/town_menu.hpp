// The services of the castle town, each on a screen of its own: make<obj_fusionmenu>(), then set its `type`.
//
// Each screen is a file that registers itself by type: `const TownScreenOf<StorageScreen> storage(town_menu::storage);`
#pragma once

#include <memory>

#include "party/menu/grid_menu.hpp"

struct obj_fusionmenu;

namespace town_menu {
enum { fusion = 1, dojo, recruits, storage, music };  // obj_fusionmenu::type
enum { cafe, progress_of_full, progress_of_all };     // its subtype for `recruits`
enum { only_listens, for_the_town };                  // its subtype for `music`
}  // namespace town_menu

class TownScreen {
public:
    virtual ~TownScreen() = default;
    virtual void set_up(obj_fusionmenu&) = 0;  // fills its menus
    virtual void step(obj_fusionmenu&) = 0;    // after the presses were read
    virtual void draw(obj_fusionmenu&) = 0;    // over the menus
};

struct obj_fusionmenu : Object<obj_fusionmenu, obj_custommenu> {
    int type = town_menu::music, subtype = 0;
    FIELDS(type, subtype)

    void step() override;
    void draw() override;

    double xx = 0, yy = 0;  // the view's corner, to which all positions are relative

private:
    std::unique_ptr<TownScreen> screen;
};

template <class Screen>
struct TownScreenOf {
    explicit TownScreenOf(int type);
};
using MakeTownScreen = std::unique_ptr<TownScreen> (*)();
void know_town_screen(int type, MakeTownScreen);
template <class Screen>
TownScreenOf<Screen>::TownScreenOf(int type) {
    know_town_screen(type, []() -> std::unique_ptr<TownScreen> { return std::make_unique<Screen>(); });
}

grid::Menu yes_or_no(const obj_fusionmenu&, const std::string& question);  // appears below the others; "Yes" has the effect `custom`
