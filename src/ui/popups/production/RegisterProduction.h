#pragma once

/// The popups of factories and warehouse.
void RegisterProduction();
