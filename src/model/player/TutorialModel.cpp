/*
 * Records a finished tutorial sequence through TutorialModel; repeating a group adds no second
 * entry but still triggers OnTutorialSequenceFinished.
 */
#include "model/player/TutorialModel.h"

#include "model/core/CommandOutput.h"

class TutorialSequenceCompleteCommand : public CommandBase<GameModelContext, TutorialSequenceCompleteInput> {
  const CommandOutput* Execute(const TutorialSequenceCompleteInput& input) override {
    Context().Get<TutorialModel>()->SetTutorialSequenceComplete(input.Group);
    return CommandOutput::Server();
  }
};

void RegisterTutorialCommands(Commands& commands) {
  commands.Add<TutorialSequenceCompleteCommand>({.CommandName = "Tutorial:Complete", .SendImmediately = true});
}
