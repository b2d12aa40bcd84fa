#pragma once

/// The shop with its tabs and cards, and the popups that tell what containers hold.
void RegisterShop2019();
