#pragma once
#include <iterator>
#include <string_view>

namespace Engine {

// Sounds with a common level, in a tree below "Master". The knobs are the names for Audio::Set.
struct AudioGroup {
  std::string_view path;
  int parent;  // in the list below; none is "Master"
  std::string_view level = {};
  std::string_view lowpass = {};

  int Index() const;
};

// Parents come before their children.
inline constexpr AudioGroup AudioGroups[] = {
    {"Master/MainGroup", -1, {}, "MainGroupLowpass"},
    {"Master/MainGroup/UI", 0, "UI"},
    {"Master/MainGroup/SFX", 0, "SFX"},
    {"Master/MainGroup/Music", 0, "Music", "MusicLowpass"},
    {"Master/MainGroup/Skills", 0, "Skills"},
    {"Master/MainGroup/Weapons", 0, "Weapons"},
    {"Master/MainGroup/ThemeMusic", 0, "ThemeMusic", "ThemeMusicLowpass"},
    {"Master/Overlap", -1, "Overlap"},
};
inline constexpr int AudioGroupCount = std::size(AudioGroups);

inline int AudioGroup::Index() const { return int(this - AudioGroups); }

// Nothing for an unknown path.
constexpr const AudioGroup* FindAudioGroup(std::string_view path) {
  for (const AudioGroup& group : AudioGroups)
    if (group.path == path) return &group;
  return nullptr;
}

}  // namespace Engine
