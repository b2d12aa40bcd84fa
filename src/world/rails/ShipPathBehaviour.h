#pragma once
#include "engine/scene/SceneObject.h"
#include "model/definitions/ShipContractId.h"

/// Its object's place is where a ship enters, lies or leaves; at the dock its heading counts too.
class ShipPathPointBehaviour : public engine::Component {
 public:
  enum class Type { Spawn, Dock, Despawn };
  BOOST_DESCRIBE_NESTED_ENUM(Type, Spawn, Dock, Despawn)

  Type PointType = Type::Spawn;
  BOOST_DESCRIBE_CLASS(ShipPathPointBehaviour, (), (PointType), (), ())
};

/// The way to and from one berth. Each point is the first of its kind, or none.
class BerthPathBehaviour : public engine::Component {
 public:
  std::vector<engine::Ref<ShipPathPointBehaviour>> PathPoints;

  engine::Ref<engine::Transform> SpawnPoint() const { return First(ShipPathPointBehaviour::Type::Spawn); }
  engine::Ref<engine::Transform> DockPoint() const { return First(ShipPathPointBehaviour::Type::Dock); }
  engine::Ref<engine::Transform> DespawnPoint() const { return First(ShipPathPointBehaviour::Type::Despawn); }

 private:
  engine::Ref<engine::Transform> First(ShipPathPointBehaviour::Type type) const {
    for (const auto& point : PathPoints) {
      if (point && point->PointType == type) return &point->GetTransform();
    }
    return {};
  }
  BOOST_DESCRIBE_CLASS(BerthPathBehaviour, (), (PathPoints), (), ())
};

/// The berth of a trade ship.
class ShipPathBehaviour : public BerthPathBehaviour {
  BOOST_DESCRIBE_CLASS(ShipPathBehaviour, (BerthPathBehaviour), (), (), ())
};

/// The berth of one slot of the harbour's contracts.
class MarivoPathBehaviour : public BerthPathBehaviour {
 public:
  std::int32_t ShipContractListId = 0;
  std::int32_t Slot = 0;

  ::ShipContractId ShipContractId() const { return {ShipContractListId, Slot}; }
  BOOST_DESCRIBE_CLASS(MarivoPathBehaviour, (BerthPathBehaviour), (ShipContractListId, Slot), (), ())
};
