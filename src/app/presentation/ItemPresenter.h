#pragma once
#include "app/presentation/Presenter.h"

/// Names and pictures of reward items.
class ItemPresenter : public Presenter {
 public:
  using Presenter::Presenter;
};
