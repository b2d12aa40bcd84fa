/*
 * A small value type that serves as a key in ordered and hashed containers.
 */
#pragma once
#include <boost/describe.hpp>
#include <compare>
#include <cstdint>
#include <functional>
#include <string>

/// Names one slot of a ship contract list.
struct ShipContractId {
  std::int32_t ContractListId = 0;
  std::int32_t Slot = 0;

  std::string ToString() const {
    return "contractListId=" + std::to_string(ContractListId) + " slot=" + std::to_string(Slot);
  }
  // Orders by list first, then by slot.
  friend auto operator<=>(const ShipContractId&, const ShipContractId&) = default;
};
BOOST_DESCRIBE_STRUCT(ShipContractId, (), (ContractListId, Slot))

template <>
struct std::hash<ShipContractId> {
  std::size_t operator()(const ShipContractId& id) const {
    // Unsigned arithmetic wraps on overflow instead of being undefined. List 2, slot 3 gives 794 ^
    // 3 = 793.
    return (static_cast<std::uint32_t>(id.ContractListId) * 397) ^ static_cast<std::uint32_t>(id.Slot);
  }
};
