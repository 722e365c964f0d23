#pragma once
#include <string_view>

// The moments that a service for tasks would want to hear of. This release is connected to none.
namespace VlrDataMgr {

using Words = std::string_view;

inline void LevelCompleteTask(Words /*id*/, int /*level*/, int /*star*/, int /*get_prop*/, int /*use_prop*/,
                              int /*get_scan*/, int /*use_scan*/, Words /*game_type*/, bool /*is_first*/) {}
inline void LevelGetStarTask(Words /*id*/, int /*level*/, int /*star*/, Words /*game_type*/) {}
inline void BackMenuEvent(Words /*levelName*/, Words /*game_type*/, Words /*level*/, Words /*duration*/) {}
inline void UserPropEvent(Words /*levelName*/, Words /*game_type*/, Words /*propstype*/) {}
inline void getPropEvent(Words /*levelName*/, Words /*game_type*/, Words /*propstype*/) {}
inline void FurnitureUnlockTask(Words /*unlock_type*/, Words /*style_id*/) {}
inline void setUserEvent(Words /*eventName*/, Words /*property*/, bool /*once*/) {}

}  // namespace VlrDataMgr
