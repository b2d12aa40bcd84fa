/*
 * Registers the heading, both job cards and the popup with the engine; their base JobListEntry is
 * not in the list.
 */
#include "ui/popups/dispatch/joblist/JobListEntry.h"
#include "ui/popups/dispatch/joblist/JobListInstance2019Behaviour.h"
#include "ui/popups/dispatch/joblist/JobListInstanceBehaviour.h"
#include "ui/popups/dispatch/joblist/JobListPopupBehaviour.h"

void RegisterUiPopupsDispatchJoblist() {
  engine::RegisterComponents<JobListDivider, JobListInstance2019Behaviour, JobListInstanceBehaviour,
                             JobListPopupBehaviour>();
}
