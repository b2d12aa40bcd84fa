/*
 * Declares a single free function that takes and returns nothing.
 */
#pragma once

void RegisterEventPopups();
