// Base class of the island's shops: the music pauses, Daroz looks about, and a sign is typed over the counter.
#pragma once

#include "board/layers.hpp"
#include "board/levels/island/shopkeeper.hpp"
#include "board/props/pickup.hpp"
#include "board/screen_event.hpp"
#include "board/typed_sign.hpp"

struct obj_island_shop : Object<obj_island_shop, obj_board_event> {
    obj_island_shop() {
        visible = true;
        depth = layer::board_marks;
    }
    void create() override;
    void entered() override;
    void left() override;
    void draw() override;

protected:
    Ref<obj_board_zezeruv_grabbable> zezeruv;
    Ref<obj_board_shopwriter> sign;

    virtual void open() {}  // lays out the goods
    virtual void draw_labels() const {}
    virtual void look_around() const;  // by Daroz
    void put_up(const Text&);
    bool says(const Text& text) const { return sign && sign->shopstring == text(); }
    static void label(const Instance& goods, std::string_view text);
    Ref<obj_board_pickup> lay_out(std::string_view type, double column, double row) const;
    static bool is_there(const Ref<obj_board_pickup>& goods) { return goods && goods->con != obj_board_pickup::taken; }
};
