#pragma once
#include "engine/core/Shared.h"
#include "reflect/Type.h"

class GameModelContext;

/// Marker of the interfaces through which screens read the models.
class IReadOnlyModel {
 public:
  virtual ~IReadOnlyModel() = default;
};

/// Base of every model. `Init` runs before later models exist; others are there from `PostInit` on.
class ModelBase : public engine::Lived {
 public:
  virtual void Init(GameModelContext& context, const reflect::Value& data) = 0;
  virtual void PostInit() {}
  /// The section as it stands now, for whoever keeps the player: the local server. Empty when there is none.
  virtual reflect::Value Save() = 0;

 protected:
  GameModelContext& Context() const { return *_context; }
  GameModelContext* _context = nullptr;
};

/// A model over its section of the initial data:
///
///   class TicketModel : public ModelOf<TicketsSessionData>, public ITicketModel {
///     void Init() override;   // builds its state from Data, which is empty when the server sent no such section
///   };
template <class TData>
class ModelOf : public ModelBase {
 public:
  using SessionData = TData;

  void Init(GameModelContext& context, const reflect::Value& data) final {
    _context = &context;
    if (data.template As<TData>() != nullptr) Data = data.template Share<TData>();
    Init();
  }
  virtual void Init() = 0;
  reflect::Value Save() final {
    StoreData();
    return Data ? reflect::Value(reflect::TypeOf<TData>(), Data.GetPointer()) : reflect::Value();
  }

  /// The section itself, shared and changed in place.
  Shared<TData> Data;

 protected:
  /// Brings Data up to date. Every model whose state is more than the records that came with Data has one.
  virtual void StoreData() {}
};
