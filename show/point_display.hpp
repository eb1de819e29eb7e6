// Shows the player's money, or money and POINTs, during a talk about them. Call make<obj_moneydisplay>() when the talk begins; it ends with the text box.
#pragma once

struct obj_moneydisplay;
struct obj_pointdisplay;
