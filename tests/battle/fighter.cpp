#include "tests/battle/fighter.hpp"

#include <filesystem>

#include "battle/back.hpp"
#include "battle/box.hpp"
#include "battle/bullets.hpp"
#include "battle/controller.hpp"
#include "battle/soul.hpp"
#include "core/globals.hpp"
#include "party/party.hpp"
#include "rooms.hpp"
#include "start/start.hpp"
#include "text/writer.hpp"

namespace {

constexpr std::size_t confirm = 'Z', cancel = 'X', menu_key = 'C', left = 37, up = 38, right = 39, down = 40;
constexpr int looks_ahead = 10;            // frames, as a person would
constexpr long longest = 30L * 60 * 12;  // frames of a battle

}  // namespace

Fighter::Fighter(int encounter, unsigned luck) {
    const std::string assets = std::filesystem::read_symlink("/proc/self/exe").parent_path() / "assets";
    draw::open(draw::Renderer::null, "test", assets);
    audio::open(audio::Device::none, assets);
    world::open(assets);
    const Program program = the_program();
    world::clear();
    program.start(program);
    chance::seed(luck);
    global::party = {who::rova, who::daroz, who::duzazi};
    global::plot = 100;
    program.enter_by("A");
    world::go_to(room_battletest);
    for (int i = 0; i < 20; i++) world::run_frame();
    scr_battle(encounter);
}
Fighter::~Fighter() {
    world::clear();
    audio::close();
    draw::close();
}

Fighter::End Fighter::fight(Manner how) {
    manner = how;
    while (frames < longest) {
        frame();
        if (world::room() != room_battletest) return lost;
        if (!global::fighting && !exists<obj_battleback>() && global::interact == 0) return won;
    }
    return hangs;
}

std::string Fighter::where() const {
    return fmt::format("frame {}: myfight {}, mnfight {}, page {}, turn of {}, writers {}, enemies {}, time {}", frames, global::myfight, global::mnfight.value(), global::bmenuno,
                       global::charturn, count<obj_writer>(), scr_monsterpop(), global::turntimer);
}

void Fighter::press(int key) { held.keys[static_cast<std::size_t>(key)] = true; }

void Fighter::frame() {
    held.keys.reset();
    if (exists<obj_heart>()) {
        if (manner != gives_up) dodge();
    } else if (!std::exchange(pressed, !pressed)) {
        choose();
    }
    const double inv = global::inv;
    input::frame(held);
    world::run_frame();
    frames++;
    if (global::inv > inv + 1) hits++;
}

void Fighter::choose() {
    if (manner == mashes) return press(static_cast<int>(chance::one_of({confirm, confirm, confirm, cancel, left, right, up, down, menu_key})));
    if (!scr_isphase(Phase::menu) || !exists<obj_battlecontroller>()) return press(manner == befriends && chance::whole(0, 1) ? menu_key : confirm);
    if (global::bmenuno != page::commands) return press(manner == befriends && chance::whole(0, 3) == 0 ? right : confirm);
    // To a button, then press it.
    const int wants = manner == strikes ? button_of::fight : manner == gives_up ? button_of::defend : scr_monsterpop() > 0 && std::ranges::any_of(slots, [](int enemy) { return in_fight(enemy) && global::mercymod[at(enemy)] >= 100; }) ? button_of::spare : button_of::act;
    const int at_button = the<obj_battlecontroller>()->menuc[page::commands][at(global::charturn)];
    press(static_cast<int>(at_button < wants ? right : at_button > wants ? left : confirm));
}

// Of all ways to go for the next frames the one that stays farthest from what comes, rather near the middle.
void Fighter::dodge() {
    const Ref<obj_heart> soul = the<obj_heart>();
    const Ref<obj_growtangle> box = the<obj_growtangle>();
    if (!box) return;
    struct Flight {
        Instance::Box shape;
        double dx, dy;
    };
    std::vector<Flight> bullets;
    for (const obj_collidebullet& it : each<obj_collidebullet>())
        if (!it.box().empty()) bullets.push_back({it.box(), it.x - it.xprevious, it.y - it.yprevious});
    double best = -HUGE_VAL;
    int best_x = 0, best_y = 0;
    constexpr double pace = 4, margin = 8;
    for (int way_x = -1; way_x <= 1; way_x++)
        for (int way_y = -1; way_y <= 1; way_y++) {
            double worth = 0;
            for (int t = 1; t <= looks_ahead; t++) {
                const double x = std::clamp(soul->centre_x() + way_x * pace * t, gt_minx() + 14, gt_maxx() - 14), y = std::clamp(soul->centre_y() + way_y * pace * t, gt_miny() + 14, gt_maxy() - 14);
                for (const Flight& it : bullets) {
                    const double away_x = std::max({it.shape.left + it.dx * t - x, x - it.shape.right - it.dx * t, 0.0}), away_y = std::max({it.shape.top + it.dy * t - y, y - it.shape.bottom - it.dy * t, 0.0});
                    const double away = std::max(away_x, away_y);
                    if (away < 10 + margin) worth -= (10 + margin - away) * (looks_ahead + 1 - t);
                }
                if (t == looks_ahead) worth -= (std::abs(x - box->x) + std::abs(y - box->y)) / 50;
            }
            if (worth <= best) continue;
            best = worth;
            best_x = way_x, best_y = way_y;
        }
    if (best_x != 0) press(static_cast<int>(best_x < 0 ? left : right));
    if (best_y != 0) press(static_cast<int>(best_y < 0 ? up : down));
}
