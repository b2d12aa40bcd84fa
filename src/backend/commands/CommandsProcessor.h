#pragma once
#include "backend/facade/IBackendFacade.h"
#include "framework/commands/CommandProcessor.h"

/// Hands the commands that ran on this side to the server link.
class CommandsProcessor final : public INetworkCommandProcessor {
 public:
  explicit CommandsProcessor(IBackendFacade& backend) : _backend(&backend) {}

  void Process(const CommandInput& inputData, const ICommandOutputData& outputData,
               const CommandAttribute& commandAttribute) override;

 private:
  engine::Ref<IBackendFacade> _backend;
};
