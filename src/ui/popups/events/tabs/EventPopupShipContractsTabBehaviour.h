#pragma once
#include <compare>
#include <memory>

#include "model/definitions/ShipContractListDefinition.h"
#include "model/definitions/ShipContractSlotDefinition.h"
#include "ui/popups/events/EventPopupTab.h"
#include "ui/popups/events/tabs/ShipContractInstance.h"
#include "ui/popups/events/tabs/ShipContractsAvailableInBehaviour.h"
#include "utils/layout/LayoutAnimatorPooled.h"

/// Every slot of the event's ships, the most urgent first.
class EventPopupShipContractsTabBehaviour : public EventPopupTab {
 public:
  /// The player's slots with a ship, those that wait for one, then the others from the cheapest on; at one instant.
  class ShipContractComparer {
   public:
    ShipContractComparer(const IShipContractModel& model, DateTime now) : _model(model), _now(now) {}
    bool operator()(const Row<ShipContractSlotDefinition>& left, const Row<ShipContractSlotDefinition>& right) const {
      return Compare(*left, *right) < 0;
    }

    std::weak_ordering Compare(const ShipContractSlotDefinition& left, const ShipContractSlotDefinition& right) const;
    static std::weak_ordering CompareDefinitions(const ShipContractSlotDefinition& left,
                                                 const ShipContractSlotDefinition& right);
    /// A video, then nothing, then by the amount.
    static std::weak_ordering ComparePrices(ArticleVO left, ArticleVO right);

   private:
    const IShipContractModel& _model;
    DateTime _now;
  };

  engine::Ref<engine::RectTransform> ContractParent;
  engine::Ref<ShipContractInstance> ContractPrefab;
  engine::Ref<ShipContractsAvailableInBehaviour> InactivePanel;

  const char* Identifier() const override { return EventPopupTabs::ShipContract; }
  void Awake() override;
  void Show() override;
  void Hide() override;
  void Update() override;
  bool HasContent() const override;
  std::string GetHeaderText() const override;

 protected:
  void PostInit() override;

 private:
  std::vector<ShipContractId> SortedSlots() const;
  void OnShipContractEvent(const ShipContractModel::IShipContractEvent&) { Show(); }

  std::unique_ptr<LayoutAnimatorPooled<ShipContractInstance, ShipContractId>> LayoutAnimator;
  Row<ShipContractListDefinition> _contractListDefinition;
  bool _needsUpdate = false;  ///< the list has not opened yet

  BOOST_DESCRIBE_CLASS(EventPopupShipContractsTabBehaviour, (EventPopupTab),
                       (ContractParent, ContractPrefab, InactivePanel), (), ())
};
