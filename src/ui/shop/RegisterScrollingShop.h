#pragma once

/// The shop of version 1, and the offer cards that others borrow from it.
void RegisterScrollingShop();
