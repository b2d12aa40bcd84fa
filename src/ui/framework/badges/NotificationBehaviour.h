#pragma once
#include <string>
#include <vector>

#include "engine/ui/Text.h"
#include "framework/application/VornethBehavior.h"
#include "ui/framework/badges/NotificationConstants.h"
#include "utils/scene/ConstantClassReference.h"
#include "utils/text/TextPattern.h"

class PresentationContext;
struct OnNotificationChanged;

/// Names one of the NotificationConstants: {"FieldName": "NewJobs"}.
class NotificationId : public ConstantClassReference<NotificationConstants> {
 public:
  NotificationId() = default;
  explicit NotificationId(std::string constantName) { FieldName = std::move(constantName); }

  /// Empty when none is named.
  std::string GetNotificationId() const;

  BOOST_DESCRIBE_CLASS(NotificationId, (ConstantClassReference<NotificationConstants>), (), (), ())
};

enum class NotificationStyle {
  WithCumulativeNumber,  ///< the sum of its identifiers' values
  WithoutNumber,         ///< "!"
  WithAggregateNumber    ///< the text of the template
};
BOOST_DESCRIBE_ENUM(NotificationStyle, WithCumulativeNumber, WithoutNumber, WithAggregateNumber)

/// A badge that shows what the NotificationManager holds under its identifiers, as long as that is above 0.
class NotificationBehaviour : public VornethBehavior<PresentationContext> {
 public:
  std::vector<NotificationId> Identifiers;
  NotificationStyle Style = NotificationStyle::WithCumulativeNumber;
  engine::Ref<engine::SceneObject> NotificationPanel;
  engine::Ref<engine::Text> NotificationText;

  /// The special identifier tells badges of one kind apart: the id of an offer or an event.
  void Init(NotificationStyle style, NotificationId id, const TextArgument& specialIdentifier = "");
  void SetSpecialIdentifier(const TextArgument& specialIdentifier);
  /// Asks the manager.
  void SetNotification();
  void SetNotification(int value);
  /// As the manager knows them: with the special identifier.
  std::vector<std::string> GetNotificationIds() const;
  std::string GetSingleNotificationId() const { return GetNotificationIds().at(0); }

  void OnEnable() override;
  void OnDisable() override;

 private:
  void OnChanged(const OnNotificationChanged& change);

  std::string _specialIdentifier;

  BOOST_DESCRIBE_CLASS(NotificationBehaviour, (), (Identifiers, Style, NotificationPanel, NotificationText), (), ())
};
