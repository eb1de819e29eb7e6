// The TripTicket: a hidden way out of some battles. Select the third ACT and hold left.
#pragma once

#include "engine/object.hpp"

struct obj_tripticket : Object<obj_tripticket> {
    int triptickettimer = 0;  // pixels that the soul has run; after the escape: frames
    bool escaping = false;
    FIELDS(triptickettimer, escaping)

    obj_tripticket();
    void step() override;
    void draw() override;
    bool draws_soul() const { return triptickettimer > 0; }  // true: the soul is drawn here, not by the panel

private:
    void escape();
    void arrive();
};

void offer_trip_ticket();  // creates it if this encounter has the way out, and Rova the ticket
