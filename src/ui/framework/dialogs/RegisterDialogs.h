/*
 * Declares the call that registers the dialog components and their event.
 */
#pragma once

void RegisterDialogs();
