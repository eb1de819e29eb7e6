// Money and POINTs, shown beside a talk that is about them: make<obj_pointdisplay>() when it begins. It goes with the box.
#pragma once

struct obj_pointdisplay;
