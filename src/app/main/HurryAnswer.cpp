#include "app/main/HurryAnswer.h"

#include "app/main/MainContext.h"
#include "app/presentation/PresentationContext.h"
#include "framework/application/CommonApplication.h"

void HurryAnswer(const PresentationContext& context) {
  MainContext& main = context.Application()->GetContext<MainContext>();
  // A command that is still being carried out joins the batch after it.
  context.Scheduler()->ScheduleOnce(engine::Delegate<>([&main] { main.Backend->SendCommandsSoon(); }).OwnedBy(&main),
                                    0);
}
