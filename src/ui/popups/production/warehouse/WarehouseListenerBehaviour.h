#pragma once
#include "framework/application/VornethBehavior.h"
#include "model/warehouse/WarehouseModel.h"

class PresentationContext;

/// A part of the warehouse that follows its stock and its level while it is shown.
class WarehouseListenerBehaviour : public VornethBehavior<PresentationContext> {
 public:
  void OnEnable() override;
  void OnDisable() override;
  virtual void Refresh() = 0;

 private:
  void OnWarehouseChanged(const WarehouseModel::OnWarehouseChanged&) { Refresh(); }
  void OnArticleChanged(const WarehouseModel::OnArticleChanged&) { Refresh(); }
};
