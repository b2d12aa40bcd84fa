/*
 * Declares the inputs of the ship contract commands, each a type of its own over the same slot id,
 * so that the type alone tells which command is meant. The descriptions name ShipContractId as a
 * base so that its fields are reflected too.
 */
#pragma once
#include <boost/describe.hpp>
#include <cstdint>

#include "model/definitions/ShipContractId.h"

/// Each is made from the id of its slot: ShipContractAcceptInput{id}.
struct ShipContractPurchaseInput : ShipContractId {};
BOOST_DESCRIBE_STRUCT(ShipContractPurchaseInput, (ShipContractId), ())

struct ShipContractActivateInput : ShipContractId {};
BOOST_DESCRIBE_STRUCT(ShipContractActivateInput, (ShipContractId), ())

struct ShipContractSpeedUpInput : ShipContractId {};
BOOST_DESCRIBE_STRUCT(ShipContractSpeedUpInput, (ShipContractId), ())

struct ShipContractAcceptInput : ShipContractId {};
BOOST_DESCRIBE_STRUCT(ShipContractAcceptInput, (ShipContractId), ())

struct ShipContractRejectInput : ShipContractId {};
BOOST_DESCRIBE_STRUCT(ShipContractRejectInput, (ShipContractId), ())

struct ShipContractReplaceInput : ShipContractId {};
BOOST_DESCRIBE_STRUCT(ShipContractReplaceInput, (ShipContractId), ())

struct ShipContractReplaceInstantlyInput : ShipContractId {
  // Gems cost the amount in the replacement definition, a video counts as one; other ids are
  // refused.
  std::int32_t ArticleId = 0;  ///< gems, or a video
};
BOOST_DESCRIBE_STRUCT(ShipContractReplaceInstantlyInput, (ShipContractId), (ArticleId))
