#pragma once
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "framework/application/VornethBehavior.h"
#include "model/values/ItemVO.h"

class PresentationContext;

/// One item of a reward: picture, name and description, each only where the template has a place for it.
class ItemElementBehaviour : public VornethBehavior<PresentationContext> {
 public:
  virtual void Init(const ItemVO& item);

  const engine::Ref<engine::Image>& ItemImage() const { return _itemImage; }
  const engine::Ref<engine::Text>& NameText() const { return _nameText; }
  const engine::Ref<engine::Text>& DescriptionText() const { return _descriptionText; }

 private:
  std::string NameOf(const ItemVO& item, const std::string& key) const;

  engine::Ref<engine::Image> _itemImage;
  engine::Ref<engine::Text> _nameText;
  engine::Ref<engine::Text> _descriptionText;
  bool _includeAmount = false;  ///< before the name of a container, in the colour of its type

  BOOST_DESCRIBE_CLASS(ItemElementBehaviour, (), (), (), (_itemImage, _nameText, _descriptionText, _includeAmount))
};

/// Gems and gold have their amounts in their own colours.
class ArticleItemElementBehaviour : public ItemElementBehaviour {
 public:
  void Init(const ItemVO& item) override;

 private:
  bool _useArticleColor = true;

  BOOST_DESCRIBE_CLASS(ArticleItemElementBehaviour, (ItemElementBehaviour), (), (), (_useArticleColor))
};

class ContainerItemElementBehaviour : public ItemElementBehaviour {
 public:
  void Init(const ItemVO& item) override;

 private:
  bool _showTrainName = false;
  bool _showContainerName = false;
  bool _forceContainer = false;  ///< shows the container, even where a train would stand for it

  BOOST_DESCRIBE_CLASS(ContainerItemElementBehaviour, (ItemElementBehaviour), (), (),
                       (_showTrainName, _showContainerName, _forceContainer))
};

/// Lets the text fitters below it make room for a long name.
class ItemElementNameBehaviour : public ItemElementBehaviour {
 public:
  void Init(const ItemVO& item) override;

 private:
  engine::Routine FitTexts();

  BOOST_DESCRIBE_CLASS(ItemElementNameBehaviour, (ItemElementBehaviour), (), (), ())
};
