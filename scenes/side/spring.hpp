// A talking spring. It throws the whole party to the other end of the searchlights' hall.
#pragma once

#include "core/sequence.hpp"
#include "overworld/answers/interactable.hpp"

struct obj_teevie_spring : Object<obj_teevie_spring, obj_interactablesolid> {
    std::string name = "left";
    FIELDS(name)

    obj_teevie_spring();
    void create() override;
    void addressed() override;
    void step() override { act.step(); }

private:
    bool is_first() const;  // true: Rova met this one first, so it is Dedoduv Edi and the other one number 2
    Sequence talk();
    Sequence throw_party();
    Sequence act;
};
