/*
 * Declares the call that registers the info window components.
 */
#pragma once

void RegisterInfoWindows();
