#pragma once

/// The shops and small popups of both cities, and the choice of a location's look.
void RegisterCityPopups();
