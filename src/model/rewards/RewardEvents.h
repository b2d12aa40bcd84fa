#pragma once

/// Those of the daily and monthly rewards, the calendars and the message board.
void RegisterRewardEvents();
