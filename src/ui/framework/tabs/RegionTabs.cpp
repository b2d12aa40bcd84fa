/*
 * Runs a row of tabs in which region tabs stand beside generic ones. The panel takes region tabs
 * from a pool, and each calls it back with its region's ordering, while generic tabs reach it
 * through their click listeners. A tap on a region moves the remembered selection, redraws the row
 * and then informs the owner; a tap on a generic tab only changes the looks. Whether a tab is
 * locked is asked anew at each redraw, so a region tab appears at the first redraw after the
 * player reaches its level.
 */
#include "ui/framework/tabs/RegionTabs.h"

#include "app/audio/SoundManager.h"
#include "app/presentation/PresentationContext.h"
#include "backend/localization/LocalizationProvider.h"
#include "model/definitions/Definitions.h"
#include "model/definitions/RegionDefinition.h"
#include "model/player/PlayerModel.h"
#include "ui/framework/states/StateMachineComponent.h"
#include "utils/scene/ObjectPool.h"

void RegionTabsGenericItemBehaviour::Awake() {
  // OnClicked is virtual, so this one handler serves both kinds of tab: the generic one calls its
  // listeners, the region one its own delegate.
  const auto onClick = [this] {
    Context()->SoundManager->PlayAudioClip(GenericAudioClip::ok_clicked);
    OnClicked();
  };
  MainButton->OnClick.Set(engine::Delegate<>(onClick).OwnedBy(this));
}

void RegionTabsGenericItemBehaviour::RegisterOnClickListener(const Listener& listener) {
  // Removing first keeps a listener from being called twice; the panel relies on this, as each of
  // its Init calls registers again.
  _onButtonClick.Remove(listener);
  _onButtonClick.Add(listener);
}

void RegionTabsGenericItemBehaviour::SetSelected(bool isSelected) {
  // Selected wins over locked in the look, but the button follows the lock alone: a selected tab
  // that is locked looks selected and cannot be tapped.
  MainStateMachine->SetState(isSelected ? StateSelected : IsLocked() ? StateLocked : StateDeselected);
  MainButton->Interactable = !IsLocked();
}

RegionTabsRegionItemBehaviour& RegionTabsRegionItemBehaviour::Init(Shared<const ::RegionDefinition> region,
                                                                   engine::Delegate<int> onSelect) {
  // From here on only the member may be used, as the parameter has been moved from.
  RegionDefinition = std::move(region);
  _onSelect = std::move(onSelect);
  for (const auto& label : RegionIds) label->Value = std::to_string(RegionDefinition->Ordering);
  WriteNames();
  return *this;
}

bool RegionTabsRegionItemBehaviour::IsLocked() const {
  // Needs Init first, unless SetLocked already decides it. With a requirement of 10, level 9 is
  // locked and level 10 is open.
  return SetLocked || Context()->GetModel<IPlayerModel>()->Level() < RegionDefinition->LevelRequirement;
}

void RegionTabsRegionItemBehaviour::SetSelected(bool isSelected) {
  RegionTabsGenericItemBehaviour::SetSelected(isSelected);
  WriteNames();
}

// Does not call the base, so click listeners registered on a region tab stay silent.
void RegionTabsRegionItemBehaviour::OnClicked() { _onSelect(RegionDefinition->Ordering); }

void RegionTabsRegionItemBehaviour::WriteNames() const {
  for (const auto& label : RegionNames) label->Value = LocalizationProvider::Translate(RegionDefinition->LocaKey);
}

void RegionTabsPanelBehaviour::Init(engine::Delegate<int> onRegionSelect, int defaultRegion,
                                    const std::function<bool(int)>& regionFilter) {
  _selectedRegion = defaultRegion;
  // The flag is set in the same step as it is tested, so tabs are made once; selection and
  // listeners are brought up to date at each call.
  if (!std::exchange(_hasRegionItems, true)) {
    _onRegionSelect = std::move(onRegionSelect);
    CreateTabs(regionFilter);
  }
  for (const auto& tab : Tabs()) {
    tab->RegisterOnClickListener(engine::Bind<&RegionTabsPanelBehaviour::OnForeignButtonClick>(this));
  }
  UpdateSelection();
}

std::vector<engine::Ref<RegionTabsGenericItemBehaviour>> RegionTabsPanelBehaviour::Tabs() const {
  return RegionItemParent->Object().GetComponentsInChildren<RegionTabsGenericItemBehaviour>(true);
}

void RegionTabsPanelBehaviour::CreateTabs(const std::function<bool(int)>& regionFilter) {
  ObjectPool::ReturnChildrenInstancesToPool(*RegionItemParent, RegionItemPrefab);
  for (const auto& region : Context()->Definitions().GetRegionDefinitions()) {
    // The filter is tested before use because calling an empty std::function throws.
    if (region->RegionType != RegionType::Regular || (regionFilter && !regionFilter(region->Ordering))) continue;
    ObjectPool::RetrieveInstanceFromPool(*RegionItemParent, RegionItemPrefab)
        .Init(region, engine::Bind<&RegionTabsPanelBehaviour::OnRegionClick>(this));
  }
}

void RegionTabsPanelBehaviour::OnRegionClick(int ordering) {
  // Selection and looks change before the callback, which can therefore already read the new
  // SelectedRegion.
  _selectedRegion = ordering;
  UpdateSelection();
  _onRegionSelect(ordering);
}

// Reached from generic tabs only. _selectedRegion stays as it was, so the next UpdateSelection
// marks the region again.
void RegionTabsPanelBehaviour::OnForeignButtonClick(RegionTabsGenericItemBehaviour& tapped) {
  for (const auto& tab : Tabs()) {
    // Without this, the last line of the loop would bring back hidden tabs that are not locked.
    if (!tab->Object().IsActiveSelf()) continue;
    tab->SetSelected(tab == &tapped);
    tab->Object().SetActive(!tab->IsLocked());
  }
}

void RegionTabsPanelBehaviour::UpdateSelection() const {
  for (const auto& tab : Tabs()) {
    // The cast tells the two kinds apart: a region tab is shown or hidden by its lock, a generic
    // one keeps its visibility and is deselected. If no region has the selected ordering, no tab
    // is marked.
    const auto* region = dynamic_cast<RegionTabsRegionItemBehaviour*>(tab.get());
    if (region != nullptr) tab->Object().SetActive(!tab->IsLocked());
    tab->SetSelected(region != nullptr && region->RegionDefinition->Ordering == _selectedRegion);
  }
}
