/*
 * Declares the tab for special offer groups, which needs no prefab fields because the templates
 * are loaded by name.
 */
#pragma once
#include "ui/shop2019/categories/Shop2019CategoryBehaviour.h"

struct SpecialOffer;

/// Each group names the template of its cards.
class Shop2019SpecialOffersCategoryBehaviour : public Shop2019CategoryBehaviour {
 public:
  bool IsEmpty() const override;
  void InitializeCategory() override;

 private:
  // Logs an error instead of failing when the template is unusable.
  void PlaceCard(const std::string& shopElement, const Shared<SpecialOffer>& offer);

  BOOST_DESCRIBE_CLASS(Shop2019SpecialOffersCategoryBehaviour, (Shop2019CategoryBehaviour), (), (), ())
};
