// The alternative route, which may have begun in an earlier chapter's file. This chapter can only end it.
#pragma once

int scr_sideb_get_phase();  // 0 (never begun, or failed) to 4
bool scr_sideb_active();
void scr_sideb_fail();
