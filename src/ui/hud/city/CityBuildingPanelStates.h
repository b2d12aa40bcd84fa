#pragma once
#include "model/city/CityBuildingModel.h"
#include "world/city/CityBuildingBehaviour.h"

class CityBuildingPanelBehaviour;

/// One mode of the classic city's panel: its look, its buttons, its view of the world.
class CityBuildingPanelState : public engine::Lived {
 public:
  CityBuildingPanelState(PresentationContext& context, CityBuildingPanelBehaviour& panel)
      : _context(context), _panel(panel) {}
  virtual void Init() = 0;
  virtual void Done() = 0;
  virtual void Update() {}

 protected:
  template <class State>
  void ChangeTo();

  PresentationContext& _context;
  CityBuildingPanelBehaviour& _panel;
};

/// Shows a building and its task.
class CityBuildingPanelStateUpgrade : public CityBuildingPanelState {
 public:
  using CityBuildingPanelState::CityBuildingPanelState;
  void Init() override;
  void Done() override;
  void Update() override;

 private:
  void Refresh();
  void RefreshInfo();
  void RefreshUpgrade();
  void RefreshCountdown();
  void OnTaskChanged(const CityModelEvents::OnCityBuildingUpgradeTaskChangedEvent& event);
  void OnUpgradeClicked();
  void Upgrade(const Shared<CityBuildingData>& building, bool forGems);
  void OnSpeedUpClicked();
  void SpeedUp(const Shared<CityBuildingData>& building);
  void OnReplaceClicked();
  TimeSpan RemainingTime() const;
};

class CityBuildingPanelStateEditPosition : public CityBuildingPanelState {
 public:
  using CityBuildingPanelState::CityBuildingPanelState;
  void Init() override;
  void Done() override;
};

/// Where a bought or stored building is to stand.
class CityBuildingPanelStatePickParcel : public CityBuildingPanelState {
 public:
  using CityBuildingPanelState::CityBuildingPanelState;
  void Init() override;
  void Done() override {}
};

/// Watches a building rise, and closes the panel then.
class CityBuildingPanelStateWaitingForAnimation : public CityBuildingPanelState {
 public:
  using CityBuildingPanelState::CityBuildingPanelState;
  void Init() override;
  void Done() override;

 private:
  void OnAnimationFinished(const CityBuildingAnimations::IGrownEvent&);
};
