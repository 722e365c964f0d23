#pragma once
#include <string>
#include <string_view>

// Where the player's progress lies among their files: the records, and what each mode notes of a level that
// was begun.
inline constexpr std::string_view progressFolders[] = {"gamedb", "Game1", "Game2/TextureGroup",
                                                       "Game2/Thumbnail", "Game3/TemplateProgress"};

// The full path for something downloaded, whose name may come from a server. Empty when it would leave the
// player's folder or touch their progress.
std::string DownloadPath(std::string_view path);
