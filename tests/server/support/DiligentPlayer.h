#pragma once
#include <map>
#include <set>

#include "model/trains/TrainModel.h"
#include "model/warehouse/WarehouseModel.h"
#include "server/support/Table.h"

/// Looks in now and then and does what waits, without spending a gem. In either city.
class DiligentPlayer {
 public:
  explicit DiligentPlayer(Table& table) : _table(table) {}

  void LookIn();

  std::map<std::int32_t, int> JobsDone;                          ///< by type
  std::set<std::pair<std::int32_t, std::int32_t>> ChaptersDone;  ///< job location and place in its line
  int ShipsServed = 0;
  int ContractsServed = 0;

 private:
  engine::Ref<WarehouseModel> Stock() const { return _table.Get<WarehouseModel>(); }
  const TrainList& Trains() const { return _table.Get<TrainModel>()->GetTrains(); }

  void Collect();
  void Claim();
  void Grow();
  void Build();
  void BuildGrowingCity();
  void Trade();
  /// What a ship in the harbour waits for.
  std::int32_t SetAside(std::int32_t articleId) const;
  /// Jobs that want special trains have the first pick.
  void Deliver();
  void Work();
  void Tidy();
  /// Orders it from its factory, or sends a train for it.
  void Want(const ArticleVO& article);
  /// The one whose power is nearest to the load.
  std::int32_t FreeTrainFor(const Shared<ITripTarget>& target, std::int32_t load = 1000) const;

  Table& _table;
  std::map<std::int32_t, std::int32_t> _wanted;  ///< the most that one customer asks for
  std::set<std::int32_t> _ordered;               ///< in this round
};
