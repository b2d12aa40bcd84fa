/*
 * Declares the tab for container offers, whose cards all come from one prefab.
 */
#pragma once
#include "ui/shop2019/categories/Shop2019CategoryBehaviour.h"

class Shop2019TrainContainerElementBehaviour;

class Shop2019TrainsCategoryBehaviour : public Shop2019CategoryBehaviour {
 public:
  /* Its ElementWidth decides how many cards share a row: a width of 4 gives three. */
  engine::Ref<Shop2019TrainContainerElementBehaviour> TrainContainerShopElementPrefab;

  bool IsEmpty() const override;
  void InitializeCategory() override;

  BOOST_DESCRIBE_CLASS(Shop2019TrainsCategoryBehaviour, (Shop2019CategoryBehaviour), (TrainContainerShopElementPrefab),
                       (), ())
};
