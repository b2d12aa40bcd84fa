#pragma once
#include <optional>
#include <string>
#include <vector>

#include "model/core/GameModelContext.h"
#include "model/definitions/DefinitionBase.h"
#include "model/values/ArticleVO.h"

struct TicketDefinition;

struct TicketSessionData {
  std::string Category;
  std::int32_t CurrentCount = 0;
  DateTime NextAvailableAt;  ///< when the next ticket comes
};
BOOST_DESCRIBE_STRUCT(TicketSessionData, (), (Category, CurrentCount, NextAvailableAt))

struct TicketsSessionData {
  std::vector<TicketSessionData> Tickets;
};
BOOST_DESCRIBE_STRUCT(TicketsSessionData, (), (Tickets))

/// The tickets of one category.
struct TicketData {
  std::string Category;
  std::int32_t Count = 0;  ///< when it last changed
  DateTime NextFreeAt;     ///< the largest value while there are as many as can be
  DateTime UsableAt;       ///< a use locks the category for a moment
  Row<TicketDefinition> Definition;
};

class ITicketModel : public IReadOnlyModel {
 public:
  /// Ships are called with tickets.
  virtual bool IsActive() const = 0;
  virtual std::int32_t GetCount(std::int32_t articleId, DateTime time) const = 0;
  /// None when no ticket is on its way.
  virtual std::optional<TimeSpan> NextIn(std::int32_t articleId, DateTime time) const = 0;
  virtual bool Exists(std::int32_t articleId) const = 0;
  /// Whether the category is not locked; it may be empty.
  virtual bool CanUse(std::int32_t articleId, DateTime time) const = 0;
};

/// The tickets that call ships to the harbour, by their article. They come back with time, up to a number.
class TicketModel : public ModelOf<TicketsSessionData>, public ITicketModel {
 public:
  /// Both come with the next frame.
  struct OnTicketAdded : IEvent {
    std::int32_t ArticleId = 0;
    std::int32_t Amount = 0;
  };
  struct OnTicketRemoved : IEvent {
    std::int32_t ArticleId = 0;
    std::int32_t Amount = 0;
  };

  void Init() override;

  /// What the server says counts, and lifts the lock. An unknown category is left out.
  void Update(const TicketSessionData& ticket);
  void Add(const ArticleVO& tickets, DateTime time);
  /// The category counts on as before: one that was full starts again when the server says so.
  void Remove(const ArticleVO& tickets, DateTime time);

  bool IsActive() const override { return _isActive; }
  std::int32_t GetCount(std::int32_t articleId, DateTime time) const override;
  std::optional<TimeSpan> NextIn(std::int32_t articleId, DateTime time) const override;
  bool Exists(std::int32_t articleId) const override { return _tickets.contains(articleId); }
  bool CanUse(std::int32_t articleId, DateTime time) const override;

 private:
  void StoreData() override;
  /// With the tickets that have come by then. The category must exist.
  TicketData Recalculate(std::int32_t articleId, DateTime time) const;
  std::optional<TicketData> Create(std::int32_t articleId, std::int32_t amount, DateTime time) const;

  reflect::OrderedMap<std::int32_t, TicketData> _tickets;
  reflect::OrderedMap<std::int32_t, Row<TicketDefinition>> _articleIdToCategory;
  bool _isActive = false;
};
