#pragma once
#include <string>

#include "engine/scene/Component.h"
#include "model/definitions/SQLiteDBUpdater.h"

/// Brings a scene's database file into the player's own folder when the scene starts.
class SQLiteDBUpdaterBehaviour : public engine::Component {
 public:
  void Start() override { SQLiteDBUpdater::Update(TargetDatabaseFileName, *SourceDatabase, ForceUpdate); }

 private:
  engine::Ref<engine::FileAsset> SourceDatabase;
  std::string TargetDatabaseFileName;
  bool ForceUpdate = false;

  BOOST_DESCRIBE_CLASS(SQLiteDBUpdaterBehaviour, (), (), (), (SourceDatabase, TargetDatabaseFileName, ForceUpdate))
};
