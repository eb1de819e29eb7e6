// The TripTicket: a way out of some battles, for who finds it. On the third ACT, hold left.
#pragma once

#include "engine/object.hpp"

struct obj_tripticket : Object<obj_tripticket> {
    int triptickettimer = 0;  // how far the soul has run
    bool escaping = false;
    FIELDS(triptickettimer, escaping)

    obj_tripticket();
    void step() override;
    void draw() override;
    bool carries_mark() const { return triptickettimer > 0; }  // the soul isn't where the panel would draw it

private:
    void escape();
    void arrive();
};

void offer_trip_ticket();  // when this encounter has the way out, and Rova the ticket
