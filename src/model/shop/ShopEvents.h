#pragma once

/// Those of the shop, its containers, markets and vouchers.
void RegisterShopEvents();
