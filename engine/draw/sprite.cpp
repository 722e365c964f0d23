/*
 * Loads pictures by two routes. Files, bytes and raw pixels become a texture of their own on each
 * call, while built-in pictures go through a table that keeps one record a path: file name, size
 * and shape. Sprite::BuiltIn copies that shape and joins it to a texture shared among the present
 * holders. The scene field readers use the same route.
 */
#include "engine/draw/sprite.h"

#include <fstream>
#include <sstream>
#include <unordered_map>

#include "engine/draw/kept_textures.h"
#include "engine/draw/texture_data.h"
#include "engine/files/built_in.h"

namespace {

// Built-in pictures that somebody holds, and how their `.sprite` file wants them shown.
struct Known {
    // Weak, so the table doesn't keep a texture alive; once its holders are gone, BuiltIn makes a
    // new one.
    std::weak_ptr<TextureData> texture;
    Sprite shape;  // without its texture
    std::string file;
};

std::string FindFile(const std::string& path) {
    for (const char* ending : {".png", ".jpg", ".webp"})
        if (!BuiltIn::PathOf(path + ending).empty()) return path + ending;
    return {};
}

// Lines with other names are skipped, so a file may give just what differs from the defaults.
void ReadShape(Sprite& sprite, const std::string& path) {
    const std::optional<std::string> text = BuiltIn::Read(path + ".sprite");
    if (!text) return;
    std::istringstream lines(*text);
    for (std::string line; std::getline(lines, line);) {
        std::istringstream words(line);
        std::string name;
        words >> name;
        if (name == "border")
            words >> sprite.border.x >> sprite.border.y >> sprite.border.width >> sprite.border.height;
        else if (name == "margin")
            words >> sprite.margin.x >> sprite.margin.y >> sprite.margin.width >> sprite.margin.height;
        else if (name == "pivot")
            words >> sprite.pivot.x >> sprite.pivot.y;
        else if (name == "scale")
            words >> sprite.pixelsPerUnit;
    }
    // A word that is no number reads as 0, and Size divides by this.
    if (!(sprite.pixelsPerUnit > 0)) sprite.pixelsPerUnit = 1;
}

// A missing file is remembered too; code may ask for it every frame.
Known& Find(const std::string& path) {
    static std::unordered_map<std::string, Known>& all = *new std::unordered_map<std::string, Known>;
    static std::string folder;
    // Another folder makes the records stale; clearing also ends the references Find has handed
    // out.
    if (folder != BuiltIn::Folder()) {
        all.clear();
        folder = BuiltIn::Folder();
    }
    const auto [place, isNew] = all.try_emplace(path);
    Known& known = place->second;
    if (!isNew) return known;
    known.file = FindFile(path);
    if (known.file.empty()) return known;
    const Vec2 size = PictureFile::SizeOf(BuiltIn::PathOf(known.file));
    if (size.x < 1) Log::Fault("picture " + known.file + ": cannot be read");
    // UI/panel becomes panel; without a slash rfind gives npos, which plus 1 is 0, so the whole
    // path stays.
    known.shape.name = path.substr(path.rfind('/') + 1);
    known.shape.pixels = {0, 0, size.x, size.y};
    ReadShape(known.shape, path);
    return known;
}

}  // namespace

// The slash at the end keeps folder art from matching art2/x.png.
static std::string BuiltInPathOf(const std::string& fullPath) {
    const std::string folder = BuiltIn::Folder() + "/";
    return fullPath.starts_with(folder) ? fullPath.substr(folder.size()) : "";
}

Task<Texture> Texture::FromFile(std::string fullPath) {
    const std::string builtInPath = BuiltInPathOf(fullPath);
    // The lambda may refer to fullPath and builtInPath, as both live in the coroutine's frame
    // across the wait.
    const auto decoded = co_await InBackground([&] {
        std::ifstream file(fullPath, std::ios::binary);
        std::ostringstream bytes;
        bytes << file.rdbuf();
        return TextureData::Decoded(bytes.view(), builtInPath);
    });
    if (decoded && !builtInPath.empty()) {
        decoded->Prepare();
        KeptTextures::Watch(decoded);
    }
    co_return Texture(decoded);
}

Task<Texture> Texture::FromBytes(std::string bytes) {
    const auto decoded = co_await InBackground([&] { return TextureData::Decoded(bytes); });
    co_return Texture(decoded);
}

Texture Texture::FromPixels(int width, int height, const unsigned char* rgba) {
    // Copies four bytes a pixel, 24 for 2 by 3, so the caller's array stays as it was.
    Pixels pixels{width, height, 4, {rgba, rgba + size_t(width) * size_t(height) * 4}, {}};
    pixels.storedSize = {float(width), float(height)};
    PictureFile::MultiplyByAlpha(pixels);
    return Texture(std::make_shared<TextureData>(std::move(pixels)));
}

Vec2 Texture::Size() const { return data ? data->size : Vec2{}; }

// The member texture is declared before pixels, so it is already set when its size is read.
Sprite::Sprite(Texture from) : texture(std::move(from)), pixels{0, 0, texture.Size().x, texture.Size().y} {}
Sprite::Sprite(Texture from, Rect pixels) : texture(std::move(from)), pixels(pixels) {}

Sprite Sprite::BuiltIn(const std::string& path) {
    Known& known = Find(path);
    // A width below 1 marks a missing or unreadable picture.
    if (known.shape.pixels.width < 1) return {};
    Sprite sprite = known.shape;
    sprite.texture.data = known.texture.lock();
    if (!sprite.texture.data) {
        sprite.texture.data = std::make_shared<TextureData>(known.file, sprite.pixels.Size());
        sprite.texture.data->stretches = sprite.border != Rect{};
        known.texture = sprite.texture.data;
    }
    KeptTextures::Note(sprite.texture.data);
    return sprite;
}

bool Sprite::Exists(const std::string& path) { return Find(path).shape.pixels.width >= 1; }

// 100 pixels with margins of 10 and 10 at scale 2 make 40 units.
Vec2 Sprite::Size() const {
    return Vec2{pixels.width - margin.x - margin.width, pixels.height - margin.y - margin.height} /
           pixelsPerUnit;
}

Rect Sprite::Shares() const {
    const Vec2 whole = texture.Size();
    if (whole.x <= 0 || whole.y <= 0) return {};
    return {pixels.x / whole.x, pixels.y / whole.y, pixels.width / whole.x, pixels.height / whole.y};
}

Rect Sprite::WithMargin(Rect at) const {
    // Multiplying takes the scale out again. With 80 inner pixels of 100 stretched to 160, k is 2,
    // so the whole picture is 200 wide and a left margin of 10 moves it 20 to the left.
    const Vec2 inner = Size() * pixelsPerUnit;
    if (inner.x <= 0 || inner.y <= 0) return at;
    const Vec2 k{at.width / inner.x, at.height / inner.y};
    return {at.x - margin.x * k.x, at.y - margin.y * k.y, pixels.width * k.x, pixels.height * k.y};
}

bool FieldType<Sprite>::Read(Sprite& field, const SceneValue& value, const SceneFinder&) {
    // An unknown name empties the field and returns false; an empty text or "none" empties it and
    // succeeds.
    field = value.text.empty() || value.text == "none" ? Sprite() : Sprite::BuiltIn(value.text);
    return field || value.text.empty() || value.text == "none";
}

bool FieldType<Texture>::Read(Texture& field, const SceneValue& value, const SceneFinder& finder) {
    Sprite sprite;
    const bool known = FieldType<Sprite>::Read(sprite, value, finder);
    field = sprite.texture;
    return known;
}
