#pragma once
#include "model/factories/FactoryData.h"
#include "ui/framework/tabs/NavigationElementBehaviour.h"

/// Steps through the player's factories; those of events count while their event runs.
class FactoryNavigationElementBehaviour : public NavigationElementBehaviour<Shared<FactoryData>> {
 public:
  void Init(const Shared<FactoryData>& shown);
  void Select(int index) override;

  BOOST_DESCRIBE_CLASS(FactoryNavigationElementBehaviour, (NavigationElementBehaviour<Shared<FactoryData>>), (), (), ())
};
