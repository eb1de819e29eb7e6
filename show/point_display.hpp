// Money, or money and POINTs, shown beside a talk that is about them: make<obj_moneydisplay>() when it begins. It goes with the box.
#pragma once

struct obj_moneydisplay;
struct obj_pointdisplay;
