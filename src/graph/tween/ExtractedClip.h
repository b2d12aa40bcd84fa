#pragma once
#include <stdexcept>
#include <string>
#include <vector>

#include "engine/animation/AnimationClip.h"
#include "reflect/OrderedMap.h"

namespace Ostrel {

/// What a graph needs of an engine clip: its length, and its curves by property.
struct ExtractedClip {
  float length = 0;
  reflect::OrderedMap<std::string, engine::AnimationCurve> _animationCurves;
};
BOOST_DESCRIBE_STRUCT(ExtractedClip, (), (length, _animationCurves))

/// Extracted clips, kept and stored with their graph.
class ExtractedClipCache {
 public:
  void SetExtractedClip(const engine::Ref<engine::AnimationClip>& clip, ExtractedClip extracted) {
    if (Entry* entry = Find(clip)) {
      entry->extracted = std::move(extracted);
    } else {
      _clips.push_back({clip, std::move(extracted)});
    }
  }
  /// None without a clip; throws for one that was not extracted.
  const ExtractedClip* GetExtractedClip(const engine::Ref<engine::AnimationClip>& clip) {
    if (!clip) return nullptr;
    if (const Entry* entry = Find(clip)) return &entry->extracted;
    throw std::out_of_range("The clip " + clip->Name + " was not extracted");
  }

 private:
  struct Entry {
    engine::Ref<engine::AnimationClip> clip;
    ExtractedClip extracted;
    BOOST_DESCRIBE_CLASS(Entry, (), (clip, extracted), (), ())
  };
  Entry* Find(const engine::Ref<engine::AnimationClip>& clip) {
    for (Entry& entry : _clips) {
      if (entry.clip == clip) return &entry;
    }
    return nullptr;
  }

  std::vector<Entry> _clips;
  BOOST_DESCRIBE_CLASS(ExtractedClipCache, (), (), (), (_clips))
};

}  // namespace Ostrel
