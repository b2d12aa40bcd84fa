/*
 * Orders shared rows by a number that a small function takes from each row, so one comparer serves
 * different row classes.
 */
#pragma once
#include "model/definitions/DefinitionBase.h"
#include "model/definitions/TemporaryDispatcherDefinition.h"

/// Rows by a number of theirs, none last:   std::ranges::sort(rows, SingleKeyDefinitionComparer)
template <class Number>
struct DefinitionComparer {
  Number Of;

  template <class T>
  bool operator()(const Row<T>& left, const Row<T>& right) const {
    // Two empty rows compare as equal, which sorting needs; an empty right side is settled before
    // it would be read.
    return left && (!right || Of(*left) < Of(*right));
  }
};
template <class Number>
DefinitionComparer(Number) -> DefinitionComparer<Number>;

inline constexpr DefinitionComparer SingleKeyDefinitionComparer{[](const auto& row) { return row.Key(); }};
inline constexpr DefinitionComparer TemporaryDispatcherOrderComparer{
    [](const TemporaryDispatcherDefinition& row) { return row.Ordering; }};
