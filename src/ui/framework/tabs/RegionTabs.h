#pragma once
#include <functional>
#include <string>
#include <vector>

#include "engine/core/Shared.h"
#include "engine/ui/Button.h"
#include "engine/ui/Text.h"
#include "framework/application/VornethBehavior.h"

class PresentationContext;
class StateMachineComponent;
struct RegionDefinition;

/// A tab in a row of region tabs that stands for no region, such as "All".
class RegionTabsGenericItemBehaviour : public VornethBehavior<PresentationContext> {
 public:
  using Listener = engine::Delegate<RegionTabsGenericItemBehaviour&>;

  engine::Ref<StateMachineComponent> MainStateMachine;
  std::string StateSelected = "Selected";
  std::string StateDeselected = "Deselected";
  std::string StateLocked = "Locked";
  engine::Ref<engine::Button> MainButton;
  bool SetLocked = false;

  /// Once, however often it is registered.
  void RegisterOnClickListener(const Listener& listener);
  void UnregisterOnClickListener(const Listener& listener) { _onButtonClick.Remove(listener); }
  virtual bool IsLocked() const { return SetLocked; }
  virtual void SetSelected(bool isSelected);

  void Awake() override;

 protected:
  virtual void OnClicked() { _onButtonClick.Call(*this); }

 private:
  engine::Listeners<RegionTabsGenericItemBehaviour&> _onButtonClick;

  BOOST_DESCRIBE_CLASS(RegionTabsGenericItemBehaviour, (),
                       (MainStateMachine, StateSelected, StateDeselected, StateLocked, MainButton, SetLocked), (), ())
};

class RegionTabsRegionItemBehaviour : public RegionTabsGenericItemBehaviour {
 public:
  std::vector<engine::Ref<engine::Text>> RegionNames;
  std::vector<engine::Ref<engine::Text>> RegionIds;
  Shared<const ::RegionDefinition> RegionDefinition;

  /// A tap calls back with the region's ordering.
  RegionTabsRegionItemBehaviour& Init(Shared<const ::RegionDefinition> region, engine::Delegate<int> onSelect);
  bool IsLocked() const override;
  void SetSelected(bool isSelected) override;

 private:
  void OnClicked() override;
  void WriteNames() const;

  engine::Delegate<int> _onSelect;

  BOOST_DESCRIBE_CLASS(RegionTabsRegionItemBehaviour, (RegionTabsGenericItemBehaviour), (RegionNames, RegionIds), (),
                       ())
};

/// One tab for each regular region that the player has reached, behind the tabs that the template brings. Regions are
/// named by their ordering.
class RegionTabsPanelBehaviour : public VornethBehavior<PresentationContext> {
 public:
  engine::Ref<engine::Transform> RegionItemParent;
  engine::Ref<RegionTabsRegionItemBehaviour> RegionItemPrefab;

  /// The first call makes the tabs: its callback and filter stay. Later ones only move the selection.
  void Init(engine::Delegate<int> onRegionSelect, int defaultRegion, const std::function<bool(int)>& regionFilter = {});
  /// A tap on another kind of tab does not change it.
  int SelectedRegion() const { return _selectedRegion; }

 private:
  std::vector<engine::Ref<RegionTabsGenericItemBehaviour>> Tabs() const;
  void CreateTabs(const std::function<bool(int)>& regionFilter);
  void OnRegionClick(int ordering);
  void OnForeignButtonClick(RegionTabsGenericItemBehaviour& tapped);
  void UpdateSelection() const;

  int _selectedRegion = 0;
  bool _hasRegionItems = false;
  engine::Delegate<int> _onRegionSelect;

  BOOST_DESCRIBE_CLASS(RegionTabsPanelBehaviour, (), (RegionItemParent, RegionItemPrefab), (), ())
};
