#pragma once

/// The components and events of texts, sounds, effects and the phone's services.
void RegisterServices();
