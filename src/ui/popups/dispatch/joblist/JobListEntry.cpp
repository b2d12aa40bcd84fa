/*
 * Fills a heading with its translated name; the entry must carry a divider, which is what
 * IsHandled tests.
 */
#include "ui/popups/dispatch/joblist/JobListEntry.h"

#include "backend/localization/LocalizationProvider.h"
#include "model/definitions/JobListDividerDefinition.h"
#include "ui/popups/dispatch/joblist/JobListEntryData.h"

void JobListDivider::Init(const JobListEntryData& data) {
  _titleText->Value = LocalizationProvider::Translate(data.Divider->NameLocaKey);
}
