/*
 * Offers the registration without pulling in the headers of the popups.
 */
#pragma once

void RegisterRewardPopups();
