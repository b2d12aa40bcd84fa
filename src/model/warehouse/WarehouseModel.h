#pragma once
#include <optional>
#include <set>
#include <span>
#include <vector>

#include "model/core/GameModelContext.h"
#include "model/core/ModelBase.h"
#include "model/definitions/DefinitionBase.h"
#include "model/values/ArticleVO.h"
#include "model/values/MissingArticlesVO.h"
#include "model/values/RewardVO.h"
#include "reflect/OrderedMap.h"

struct ArticleDefinition;
struct WarehouseLevelDefinition;

struct WarehouseSessionData {
  std::int32_t Level = 0;
  std::vector<ArticleVO> Articles;
};
BOOST_DESCRIBE_STRUCT(WarehouseSessionData, (), (Level, Articles))

/// One stocked article.
struct ArticleData {
  std::int32_t ArticleId = 0;
  Row<ArticleDefinition> Definition;
  std::int32_t Amount = 0;
};

class IWarehouseModel : public IReadOnlyModel {
 public:
  /// The live events whose articles count and can be stored now.
  virtual const std::set<std::int32_t>& ActiveEvents() const = 0;
  virtual std::int32_t Occupancy() const = 0;
  virtual std::int32_t Capacity() const = 0;
  virtual std::int32_t Level() const = 0;

  virtual std::int32_t GetAmount(std::int32_t articleId) const = 0;
  /// Unlimited for special articles.
  virtual std::int32_t GetRemainingCapacity(std::int32_t articleId) const = 0;
  virtual bool CanAdd(const ArticleVO& article) const = 0;
  virtual bool HasEnough(const ArticleVO& article) const = 0;
  virtual bool HasEnough(std::span<const ArticleVO> articles) const = 0;
  virtual bool HasEnoughStorageForUnload(std::int32_t articleId) const = 0;
  /// What a price lacks and its price in gems; none when nothing is missing.
  virtual std::optional<MissingArticlesVO> GetMissing(std::span<const ArticleVO> articles) const = 0;
  virtual ArticleVO GetMissing(const ArticleVO& article) const = 0;
  /// Empty at the top level.
  virtual Row<WarehouseLevelDefinition> GetNextLevelDefinition() const = 0;
  virtual const ArticleData* GetArticle(std::int32_t articleId) const = 0;
  /// The stocked articles that take room.
  virtual std::vector<ArticleData> GetArticles() const = 0;
  /// Whether a planned exchange fits.
  virtual bool SimulateChanges(std::span<const ArticleVO> toAdd, std::span<const ArticleVO> toRemove) const = 0;
};

/// The player's stock of every article. Its capacity limits ordinary articles only, and is asked by the commands that
/// bring them in; a reward may exceed it.
class WarehouseModel : public ModelOf<WarehouseSessionData>, public IWarehouseModel {
 public:
  struct OnArticleChanged : IEvent {
    std::int32_t ArticleId = 0;
    std::int32_t Amount = 0;  ///< the signed change
  };
  struct OnWarehouseChanged : IEvent {};

  void Init() override;
  void PostInit() override;

  void Add(const ArticleVO& article);
  void Add(std::span<const ArticleVO> articles);
  /// The articles among them; other kinds are skipped.
  void Add(std::span<const ItemVO> items);
  void Remove(const ArticleVO& article);
  void Remove(std::span<const ArticleVO> articles);
  /// Pays from the stock. False, and nothing is changed, when that does not hold all of it.
  bool TryPay(const ArticleVO& price);
  bool TryPay(std::span<const ArticleVO> price);
  /// Pays a price of which something is missing: gems for that part, the stock for the rest. False, and nothing is
  /// changed, when nothing is missing, when gems cannot replace it or when there are too few.
  bool TryPayWithGems(std::span<const ArticleVO> price);
  void ActivateEvent(std::int32_t eventId);
  void DeactivateEvent(std::int32_t eventId);
  void UpgradeWarehouse();

  const std::set<std::int32_t>& ActiveEvents() const override { return _activeEvents; }
  std::int32_t Occupancy() const override { return _occupancy; }
  std::int32_t Capacity() const override { return _capacity; }
  std::int32_t Level() const override { return _level; }
  std::int32_t GetAmount(std::int32_t articleId) const override;
  std::int32_t GetRemainingCapacity(std::int32_t articleId) const override;
  bool CanAdd(const ArticleVO& article) const override;
  bool HasEnough(const ArticleVO& article) const override;
  bool HasEnough(std::span<const ArticleVO> articles) const override;
  bool HasEnoughStorageForUnload(std::int32_t articleId) const override;
  std::optional<MissingArticlesVO> GetMissing(std::span<const ArticleVO> articles) const override;
  ArticleVO GetMissing(const ArticleVO& article) const override;
  Row<WarehouseLevelDefinition> GetNextLevelDefinition() const override;
  const ArticleData* GetArticle(std::int32_t articleId) const override;
  std::vector<ArticleData> GetArticles() const override;
  bool SimulateChanges(std::span<const ArticleVO> toAdd, std::span<const ArticleVO> toRemove) const override;

 private:
  void StoreData() override;
  void Change(const Row<ArticleDefinition>& definition, std::int32_t amount);
  void SetLevel(std::int32_t level);
  void RecalculateOccupancy();
  bool Counts(const ArticleDefinition& definition) const;

  reflect::OrderedMap<std::int32_t, ArticleData> _articles;
  std::int32_t _occupancy = 0;
  std::int32_t _capacity = 0;
  std::int32_t _level = 0;
  std::set<std::int32_t> _activeEvents;
};
