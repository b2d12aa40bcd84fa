#pragma once
#include <string>
#include <vector>

#include "reflect/Type.h"

/// What a command class is registered with.
struct CommandAttribute {
  std::string CommandName;       ///< on the wire: "Train:DispatchToJob"; none keeps the command on the client
  bool SendImmediately = false;  ///< the batch that holds it goes out at once
  bool IsAsync = false;          ///< sent alone instead of in a batch

  bool IsExecutedLocally() const { return CommandName.empty(); }
};

/// The result of a command that was accepted.
struct ICommandOutputData {
  virtual ~ICommandOutputData() = default;
  std::vector<std::string> Events;  ///< names of logged events
};

/// An input record on its way: any described struct.
struct CommandInput {
  template <class Record>
  requires(!std::same_as<Record, CommandInput>) CommandInput(const Record& record)
      : Type(reflect::TypeOf<Record>()), Data(&record) {}  // NOLINT: meant to convert
  CommandInput(const reflect::Type& type, const void* data) : Type(type), Data(data) {}

  const reflect::Type& Type;
  const void* Data;
};

template <class TModuleContext>
class ICommand {
 public:
  virtual ~ICommand() = default;
  virtual const ICommandOutputData* Run(TModuleContext& context, const void* inputData) = 0;
};

/// Base of every player command:
///
///   class UnloadTrainCommand : public CommandBase<GameModelContext, UnloadTrainInput> {
///     const CommandOutput* Execute(const UnloadTrainInput& input) override;
///   };
///
/// It checks its rule first and changes the models after; no output rejects the action, and then nothing has changed.
/// One instance serves every execution: no state of its own.
template <class TModuleContext, class TInputData>
class CommandBase : public ICommand<TModuleContext> {
 public:
  using Input = TInputData;

  const ICommandOutputData* Run(TModuleContext& context, const void* inputData) final {
    _context = &context;
    return Execute(*static_cast<const TInputData*>(inputData));
  }

 protected:
  virtual const ICommandOutputData* Execute(const TInputData& input) = 0;
  TModuleContext& Context() const { return *_context; }

 private:
  TModuleContext* _context = nullptr;
};
