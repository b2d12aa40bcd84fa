/*
 * Declares a free function, so that callers need no panel headers.
 */
#pragma once

void RegisterJobPanels();
