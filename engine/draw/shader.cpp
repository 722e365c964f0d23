/*
 * Puts shader programs together from pieces of GLSL. ForFrame chooses a picture lookup and writes
 * uniforms and steps for each mask into the fragment text; ForBlur uses fixed texts. The Shader
 * constructor compiles and links, so a graphics context must be current. Uniforms are found by
 * name through Place, so renaming one here means renaming it for the callers too.
 */
#include "engine/draw/shader.h"

#include <GLES3/gl3.h>

#include "engine/core/format.h"
#include "engine/core/log.h"

namespace {

// The version has to be the very first line, so this goes before every text.
constexpr const char* start = "#version 300 es\nprecision highp float;\n";

// Colours arrive as a quarter of their value and are multiplied back here. With toClip at 2 /
// size, pixel 0 lands on -1 and the far edge on 1.
constexpr const char* frameVertex = R"(
layout(location = 0) in vec4 placeAndTexel;
layout(location = 1) in vec4 inColour;
layout(location = 2) in float inGrey;
layout(location = 3) in float inWhich;
uniform vec2 toClip;
out vec2 texel;
out vec4 colour;
out float grey;
flat out int which;
void main() {
    texel = placeAndTexel.zw;
    colour = inColour * 4.0;
    grey = inGrey;
    which = int(inWhich);
    gl_Position = vec4(placeAndTexel.xy * toClip - 1.0, 0.0, 1.0);
}
)";

// Both look a little below the fitting copy: drawn somewhat smaller than stored, a picture stays crisp.
constexpr const char* onePicture = R"(
uniform sampler2D picture0;
vec4 Picture(vec2 at) { return texture(picture0, at, -0.6); }
)";

// GLSL ES 3.00 lets only constants index an array of samplers, hence the branches.
constexpr const char* severalPictures = R"(
uniform sampler2D picture0, picture1, picture2, picture3;
flat in int which;
vec4 Picture(vec2 at) {
    // A whole triangle takes the same branch, so neighbouring pixels still tell how large the picture shows.
    if (which == 0) return texture(picture0, at, -0.6);
    if (which == 1) return texture(picture1, at, -0.6);
    if (which == 2) return texture(picture2, at, -0.6);
    return texture(picture3, at, -0.6);
}
)";

// In Inside, size holds half the width, half the height and the radius. With an edge of (1, 0.5),
// a pixel half a unit inside gets 1, one on the border 0.5 and one half a unit outside 0.
constexpr const char* frameFragment = R"(
in vec2 texel;
in vec4 colour;
in float grey;
out vec4 result;

// How far inside a rounded rectangle this pixel is, 0 to 1 across its edge.
float Inside(vec2 place, vec4 size, vec2 edge) {
    vec2 q = abs(place) - size.xy + size.z;
    float outside = length(max(q, 0.0)) + min(max(q.x, q.y), 0.0) - size.z;
    float share = clamp(edge.y - outside * edge.x, 0.0, 1.0);
    return share * share * (3.0 - 2.0 * share);
}

void main() {
    vec4 c = Picture(texel);
    c.rgb = mix(c.rgb, vec3(dot(c.rgb, vec3(0.299, 0.587, 0.114))), grey);
    result = c * colour;
    MASKS
}
)";

// Vertices 0, 1 and 2 make one triangle, with texels (0,0), (2,0) and (0,2), that covers the whole
// screen and needs no vertex buffer.
constexpr const char* blurVertex = R"(
out vec2 texel;
void main() {
    texel = vec2(gl_VertexID & 1, gl_VertexID >> 1) * 2.0;
    gl_Position = vec4(texel * 2.0 - 1.0, 0.0, 1.0);
}
)";

// Blurs along stride only, so a blur in both directions takes two passes. A sigma of 2 reaches 6
// steps to each side; dividing by the sum of the weights keeps the brightness.
constexpr const char* blurFragment = R"(
in vec2 texel;
uniform sampler2D from;
uniform vec2 stride;
uniform float sigma;
out vec4 result;
void main() {
    vec4 sum = texture(from, texel);
    float weights = 1.0;
    int reach = int(ceil(sigma * 3.0));
    for (int i = 1; i <= reach; i++) {
        float weight = exp(-0.5 * float(i * i) / (sigma * sigma));
        sum += (texture(from, texel + stride * float(i)) + texture(from, texel - stride * float(i))) * weight;
        weights += 2.0 * weight;
    }
    result = vec4(sum.rgb / weights, 1.0);
}
)";

unsigned Compile(GLenum kind, const std::string& text) {
    const unsigned shader = glCreateShader(kind);
    const char* const source = text.c_str();
    glShaderSource(shader, 1, &source, nullptr);
    glCompileShader(shader);
    GLint fine = 0;
    glGetShaderiv(shader, GL_COMPILE_STATUS, &fine);
    if (!fine) {
        char message[1024] = {};
        glGetShaderInfoLog(shader, sizeof message, nullptr, message);
        Log::Fault(Format("shader: {}", message));
    }
    return shader;
}

}  // namespace

Shader::Shader(const std::string& vertex, const std::string& fragment) {
    program = glCreateProgram();
    for (const unsigned part :
         {Compile(GL_VERTEX_SHADER, start + vertex), Compile(GL_FRAGMENT_SHADER, start + fragment)}) {
        glAttachShader(program, part);
        // Only marks the shader for deletion: it lives on while it is attached to the program.
        glDeleteShader(part);
    }
    glLinkProgram(program);
}

void Shader::Use() const { glUseProgram(program); }
// Gives -1 for a uniform that the program doesn't use; GL ignores values set there.
int Shader::Place(const char* uniform) const { return glGetUniformLocation(program, uniform); }

Shader Shaders::ForFrame(int masks, bool shapes, bool severalTextures) {
    std::string fragment = frameFragment, uniforms = severalTextures ? severalPictures : onePicture, steps;
    for (int i = 0; i < masks; i++) {
        uniforms += Format("uniform vec4 turn{0}, size{0}, edge{0};\n", i);
        steps += Format("vec2 place{0} = mat2(turn{0}) * gl_FragCoord.xy + edge{0}.zw;\n", i);
        steps += Format("float inside{0} = Inside(place{0}, size{0}, edge{0}.xy);\n", i);
        if (shapes) {
            uniforms += Format("uniform sampler2D shape{0};\nuniform vec4 part{0};\n", i);
            // From -half to half becomes 0 to 1: with a half size of 100, place 50 reads at 0.75.
            steps += Format("vec2 at{0} = place{0} / size{0}.xy * 0.5 + 0.5;\n", i);
            steps += Format("inside{0} *= texture(shape{0}, part{0}.xy + part{0}.zw * at{0}).a;\n", i);
        }
        // With size.w at 0 the inside stays visible, with 1 the outside. Several masks multiply.
        steps += Format("result *= abs(size{0}.w - inside{0});\n", i);
    }
    // The 5 is the length of "MASKS"; with no masks the word simply vanishes. The uniforms go in
    // front, as main needs Picture declared before it.
    fragment.replace(fragment.find("MASKS"), 5, steps);
    return Shader(frameVertex, uniforms + fragment);
}

Shader Shaders::ForBlur() { return Shader(blurVertex, blurFragment); }
