#pragma once

#include <memory>

#include "model/definitions/ShipContractListDefinition.h"
#include "model/definitions/ShipContractSlotDefinition.h"
#include "ui/popups/events/EventPopupTab.h"
#include "ui/popups/events/tabs/ShipContractInstance.h"
#include "utils/layout/LayoutAnimatorPooled.h"

/// Counts down to the day on which a list of ship contracts opens.
class ShipContractsAvailableInBehaviour : public VornethBehavior<PresentationContext> {
 public:
  engine::Ref<engine::Text> AvailableInLabel;
  engine::Ref<engine::Text> AvailableInTimeText;

  void Init(Row<ShipContractListDefinition> list);
  void Update() override;

 private:
  void UpdateTime() const;

  Row<ShipContractListDefinition> _contractListDefinition;

  BOOST_DESCRIBE_CLASS(ShipContractsAvailableInBehaviour, (), (AvailableInLabel, AvailableInTimeText), (), ())
};

/// Every slot of the event's ships, the most urgent first.
class EventPopupShipContractsTabBehaviour : public EventPopupTab {
 public:
  /// The player's slots with a ship, those that wait for one, then the others from the cheapest on; at one instant.
  class ShipContractComparer {
   public:
    ShipContractComparer(const IShipContractModel& model, DateTime now) : _model(model), _now(now) {}
    bool operator()(const Row<ShipContractSlotDefinition>& left, const Row<ShipContractSlotDefinition>& right) const {
      return RankOf(*left) < RankOf(*right);
    }

   private:
    enum class Kind { Arrived, AtSea, ForVideo, ForFree, ForPrice };
    using Rank = std::tuple<Kind, TimeSpan, std::int32_t, std::int32_t>;  ///< with time, price and slot

    Rank RankOf(const ShipContractSlotDefinition& slot) const;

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
