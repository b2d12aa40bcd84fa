/*
 * Declares the call that registers the local map's components and event.
 */
#pragma once

void RegisterLocalMap();
