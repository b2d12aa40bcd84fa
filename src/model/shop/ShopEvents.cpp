#include "model/shop/ShopEvents.h"

#include "model/shop/ContainerModel.h"
#include "model/shop/MarketModel.h"
#include "model/shop/ShopModel.h"
#include "model/shop/VoucherModel.h"
