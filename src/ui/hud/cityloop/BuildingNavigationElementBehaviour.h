#pragma once
#include "model/city/CityLoopModel.h"
#include "ui/framework/tabs/NavigationElementBehaviour.h"

class CityLoopBuildingPanelBehaviour;

/// Steps through the buildings that have a task.
class BuildingNavigationElementBehaviour : public NavigationElementBehaviour<Shared<CityLoopBuildingData>> {
 public:
  void Init(CityLoopBuildingPanelBehaviour& panel, const Shared<CityLoopBuildingData>& building);
  void Select(int index) override;

  static ICityLoopModel::BuildingList BuildingsWithTasks(ICityLoopModel::BuildingList buildings, DateTime now);

 private:
  /// Those that are ready, the lowest first; then the others as they get ready.
  struct BuildingComparer {
    DateTime Time;
    bool operator()(const Shared<CityLoopBuildingData>& x, const Shared<CityLoopBuildingData>& y) const;
  };

  engine::Ref<CityLoopBuildingPanelBehaviour> _panel;

  BOOST_DESCRIBE_CLASS(BuildingNavigationElementBehaviour, (NavigationElementBehaviour<Shared<CityLoopBuildingData>>),
                       (), (), ())
};
