// The other way to play, which an earlier chapter's file may bring along. This chapter can only end it.
#pragma once

int scr_sideb_get_phase();  // 0 (never begun, or failed) to 4
bool scr_sideb_active();
void scr_sideb_fail();
