/*
 * Copies the screen's framebuffer, halves it twice by blits, then blurs the quarter-size picture
 * across and down through a second sheet. Sheets own their texture and framebuffer for the length
 * of one Take, except that the last texture passes to the snapshot. Scissor test and blending stay
 * off and the viewport stays small afterwards, so later drawing has to set its own.
 */
#include "engine/draw/snapshot.h"

#include <GLES3/gl3.h>

#include "engine/draw/shader.h"
#include "engine/draw/texture_data.h"

namespace {

// A picture that can be drawn into.
struct Sheet {
    GLuint texture = 0, buffer = 0;
    GLsizei width, height;

    Sheet(GLsizei width, GLsizei height) : width(width), height(height) {
        glGenTextures(1, &texture);
        glBindTexture(GL_TEXTURE_2D, texture);
        glTexImage2D(GL_TEXTURE_2D, 0, GL_RGBA8, width, height, 0, GL_RGBA, GL_UNSIGNED_BYTE, nullptr);
        glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, GL_LINEAR);
        glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MAG_FILTER, GL_LINEAR);
        glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_S, GL_CLAMP_TO_EDGE);
        glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_T, GL_CLAMP_TO_EDGE);
        glGenFramebuffers(1, &buffer);
        glBindFramebuffer(GL_FRAMEBUFFER, buffer);
        glFramebufferTexture2D(GL_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_TEXTURE_2D, texture, 0);
    }
    ~Sheet() {
        glDeleteFramebuffers(1, &buffer);
        if (texture) glDeleteTextures(1, &texture);
    }
    Sheet(const Sheet&) = delete;
    Sheet& operator=(const Sheet&) = delete;
};

void Shrink(GLuint from, GLsizei width, GLsizei height, const Sheet& to) {
    glBindFramebuffer(GL_READ_FRAMEBUFFER, from);
    glBindFramebuffer(GL_DRAW_FRAMEBUFFER, to.buffer);
    // Halving with a linear filter averages four pixels into one; a single step to a quarter would
    // read only four of sixteen.
    glBlitFramebuffer(0, 0, width, height, 0, 0, to.width, to.height, GL_COLOR_BUFFER_BIT, GL_LINEAR);
}

void Blur(const Shader& shader, const Sheet& from, const Sheet& to, Vec2 direction, float sigma) {
    shader.Use();
    glBindFramebuffer(GL_FRAMEBUFFER, to.buffer);
    glViewport(0, 0, to.width, to.height);
    glActiveTexture(GL_TEXTURE0);
    glBindTexture(GL_TEXTURE_2D, from.texture);
    glUniform1i(shader.Place("from"), 0);
    // One texel along the direction: 1/480 for a sheet 480 wide.
    glUniform2f(shader.Place("stride"), direction.x / float(from.width), direction.y / float(from.height));
    glUniform1f(shader.Place("sigma"), std::max(sigma, 0.1f));
    glDrawArrays(GL_TRIANGLES, 0, 3);
}

}  // namespace

// A blur hides details, so it is worked out, and kept, at a quarter of the screen's width.
void Snapshot::Take(Vec2 screenPixels, const Shader& blurring) {
    const auto width = static_cast<GLsizei>(screenPixels.x), height = static_cast<GLsizei>(screenPixels.y);
    // The scissor test would clip the blits too.
    glDisable(GL_SCISSOR_TEST);
    glDisable(GL_BLEND);
    // Rounded up, so 1081 rows give 541 and 271.
    const Sheet half((width + 1) / 2, (height + 1) / 2), across((width + 3) / 4, (height + 3) / 4);
    Sheet result((width + 3) / 4, (height + 3) / 4);
    Shrink(0, width, height, half);
    Shrink(half.buffer, half.width, half.height, result);
    // Sigma shrinks with the picture: a blur of 12 screen pixels is 3 here.
    Blur(blurring, result, across, {1, 0}, blur / 4);
    Blur(blurring, across, result, {0, 1}, blur / 4);
    glBindFramebuffer(GL_FRAMEBUFFER, 0);
    picture = Texture(
        std::make_shared<TextureData>(result.texture, Vec2{float(result.width), float(result.height)}));
    // Keeps the destructor from deleting the texture that the picture now holds.
    result.texture = 0;
    screen = screenPixels;
}
