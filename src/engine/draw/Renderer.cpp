/*
 * Turns the scene into a list of runs and draws them with OpenGL ES. Draw first decides whether a
 * frame is due, builds now_, compares it with last_ and only then calls Paint; Picture paints
 * regardless, once all pictures have loaded. Paint goes straight to the window or to a canvas in
 * memory, which Enlarge stretches into the window or Picture reads back. Card holds the OpenGL
 * objects and leaves its vertex array and buffers bound, which Paint relies on.
 */
#include "engine/draw/Renderer.h"

#include <SDL_video.h>
#include <epoxy/egl.h>
#include <epoxy/gl.h>

#include <stdexcept>

#include "engine/base/Clock.h"
#include "engine/base/Log.h"
#include "engine/base/Session.h"
#include "engine/draw/DrawingQuality.h"
#include "engine/draw/PictureTextures.h"
#include "engine/draw/Png.h"
#include "engine/draw/TextureOnCard.h"
#include "engine/scene/Scene.h"

namespace {

// For pictures that are being read. They usually come in two or three; a screen that appears whole looks better.
constexpr int STEPS_TO_WAIT = 12;

// Canvas units from the lower left corner become -1 to 1: x = 270 on a canvas 1080 wide gives
// -0.5. uv counts from the bottom too, while textures start with their top row, so y is turned
// round.
const char* const VERTEX_SHADER = R"(#version 300 es
layout(location = 0) in vec2 at;
layout(location = 1) in vec2 uv;
layout(location = 2) in vec4 color;
uniform vec2 canvas;
out vec4 tint;
out vec2 share;
void main() {
    gl_Position = vec4(at / canvas * 2.0 - 1.0, 0.0, 1.0);
    share = vec2(uv.x, 1.0 - uv.y);
    tint = vec4(color.rgb * color.a, color.a);
})";

// Colours are multiplied by their opacity everywhere, in the texture, in `tint` and in what comes out.
// Mesa's software renderer has a much faster way for simple shaders of high precision; there the tint must come first.
const char* const FRAGMENT_BEGIN = R"(#version 300 es
precision highp float;
precision highp sampler2D;
uniform sampler2D picture;
uniform vec4 values;
uniform vec2 size;
in vec4 tint;
in vec2 share;
out vec4 result;
void main() {
)";

// Both factors are already multiplied by their opacity, and so is their product.
const char* const PLAIN = "result = texture(picture, share) * tint;";
const char* const WHITE = "result = tint;";
// values.x goes from 0, fully grey, to 1, full colour. The weights add up to 1, so white stays
// white; opacity isn't touched.
const char* const GREY = R"(
    vec4 color = texture(picture, share) * tint;
    result = vec4(mix(vec3(dot(color.rgb, vec3(0.299, 0.587, 0.114))), color.rgb, values.x), color.a);)";
// Only the picture's opacity counts, not its colours, so the shape fills with the tint. With
// values.x at 1 the triangles are filled whole.
const char* const SILHOUETTE = "result = max(texture(picture, share).a, values.x) * tint;";  // max keeps off that way, which is wrong here
// Clear within a step of either point, thick from a few steps on.
const char* const FOG = R"(
    vec2 here = vec2(share.x, 1.0 - share.y);
    float nearest = min(distance(here * size, values.xy * size), distance(here * size, values.zw * size));
    result = texture(picture, share) * tint * smoothstep(130.0, 330.0, nearest);)";

// A failure leaves as an exception with the driver's message, through Card's constructor and out
// of Renderer's.
GLuint Compile(GLenum kind, const std::string& text) {
    GLuint shader = glCreateShader(kind);
    const char* source = text.c_str();
    glShaderSource(shader, 1, &source, nullptr);
    glCompileShader(shader);
    GLint works = 0;
    glGetShaderiv(shader, GL_COMPILE_STATUS, &works);
    if (works) return shader;
    char message[1000] = "";
    glGetShaderInfoLog(shader, sizeof message, nullptr, message);
    throw std::runtime_error(std::string("A shader doesn't compile: ") + message);
}

// Each paint has its own body, set between FRAGMENT_BEGIN and the closing brace; the vertex shader
// is the same for all. A uniform that the body doesn't use has the place -1, and Paint skips it.
struct Program {
    GLuint name = 0;
    GLint canvas = -1, values = -1, size = -1;

    explicit Program(const char* body) : name(glCreateProgram()) {
        for (GLuint shader :
             {Compile(GL_VERTEX_SHADER, VERTEX_SHADER), Compile(GL_FRAGMENT_SHADER, FRAGMENT_BEGIN + std::string(body) + "}")}) {
            glAttachShader(name, shader);
            // This only marks it: an attached shader lives as long as its program.
            glDeleteShader(shader);
        }
        glLinkProgram(name);
        canvas = glGetUniformLocation(name, "canvas");
        values = glGetUniformLocation(name, "values");
        size = glGetUniformLocation(name, "size");
    }
    ~Program() { glDeleteProgram(name); }
};

// Makes drawing possible in a process without a window.
class HiddenContext {
public:
    HiddenContext() {
        if (epoxy_has_egl_extension(EGL_NO_DISPLAY, "EGL_MESA_platform_surfaceless"))
            display_ = eglGetPlatformDisplayEXT(EGL_PLATFORM_SURFACELESS_MESA, EGL_DEFAULT_DISPLAY, nullptr);
        else display_ = eglGetDisplay(EGL_DEFAULT_DISPLAY);
        // Surface type 0 asks for no kind of surface; left out, EGL would insist on one that can
        // draw to windows.
        const EGLint wanted[] = {EGL_RENDERABLE_TYPE, EGL_OPENGL_ES3_BIT, EGL_SURFACE_TYPE, 0, EGL_NONE};
        const EGLint version[] = {EGL_CONTEXT_CLIENT_VERSION, 3, EGL_NONE};
        EGLConfig config;
        EGLint count = 0;
        // eglChooseConfig succeeds even when nothing matches, hence the look at count.
        if (!eglInitialize(display_, nullptr, nullptr) || !eglBindAPI(EGL_OPENGL_ES_API) ||
            !eglChooseConfig(display_, wanted, &config, 1, &count) || count == 0 ||
            !(context_ = eglCreateContext(display_, config, EGL_NO_CONTEXT, version)) ||
            !eglMakeCurrent(display_, EGL_NO_SURFACE, EGL_NO_SURFACE, context_))
            throw std::runtime_error("This machine can't draw: OpenGL ES 3 is missing (Debian: libegl1, libgles2, libgl1-mesa-dri)");
    }
    ~HiddenContext() {
        // A context that is still current would not be destroyed until it is released.
        eglMakeCurrent(display_, EGL_NO_SURFACE, EGL_NO_SURFACE, EGL_NO_CONTEXT);
        eglDestroyContext(display_, context_);  // the driver stays for the next run in this process
    }

private:
    EGLDisplay display_ = EGL_NO_DISPLAY;
    EGLContext context_ = EGL_NO_CONTEXT;
};

}  // namespace

struct Renderer::Card {
    // Members are made in this order and destroyed in reverse, so the context is there before the
    // programs and goes after them. With a window's context current, none is made.
    std::unique_ptr<HiddenContext> hidden{SDL_GL_GetCurrentContext() ? nullptr : new HiddenContext};
    std::shared_ptr<void> alive = std::make_shared<int>();
    Program plain{PLAIN}, white{WHITE}, grey{GREY}, silhouette{SILHOUETTE}, fog{FOG};
    GLuint array = 0, buffers[2] = {};
    struct Canvas {  // a screen in memory
        GLuint frame = 0, colors = 0;
        int width = 0, height = 0;
    } screen, apart;  // the second for what fades as one
    // Mesa's software renderer sees that triangles are rectangles, which it draws much faster, in calls up to this long.
    GLsizei longestCall =
        std::string_view(reinterpret_cast<const char*>(glGetString(GL_RENDERER))).starts_with("llvmpipe") ? 1020 : 1 << 20;
    Texture nothing{White()};  // for what is grey or foggy without a picture

    // White times the tint is the tint, so the shaders that read a picture work without one.
    static Pixels White() {
        Pixels white(1, 1);
        std::fill(white.bytes.begin(), white.bytes.end(), 255);
        return white;
    }

    Card() {
        glGenVertexArrays(1, &array);
        // It remembers the attributes and the index buffer. It stays bound, as do both buffers,
        // because Paint uploads to whatever is bound.
        glBindVertexArray(array);
        glGenBuffers(2, buffers);
        glBindBuffer(GL_ARRAY_BUFFER, buffers[0]);
        glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, buffers[1]);
        auto member = [](GLuint place, GLint count, GLenum type, bool share, size_t offset) {
            glVertexAttribPointer(place, count, type, share, sizeof(Vertex), reinterpret_cast<void*>(offset));
            glEnableVertexAttribArray(place);
        };
        member(0, 2, GL_FLOAT, false, offsetof(Vertex, at));
        member(1, 2, GL_FLOAT, false, offsetof(Vertex, uv));
        // Four bytes are scaled from 0..255 to 0..1 for the shader.
        member(2, 4, GL_UNSIGNED_BYTE, true, offsetof(Vertex, color));
        glEnable(GL_BLEND);
        // For colours already multiplied by opacity: new + old * (1 - new opacity). The usual
        // GL_SRC_ALPHA would multiply them twice and darken soft edges.
        glBlendFunc(GL_ONE, GL_ONE_MINUS_SRC_ALPHA);
        // Rows of one-byte pixels needn't end at a multiple of four, which is what OpenGL assumes
        // by default.
        glPixelStorei(GL_UNPACK_ALIGNMENT, 1);
        for (Canvas* canvas : {&screen, &apart}) {
            glGenFramebuffers(1, &canvas->frame);
            glGenTextures(1, &canvas->colors);
        }
    }
    ~Card() {
        for (Canvas* canvas : {&screen, &apart}) {
            glDeleteFramebuffers(1, &canvas->frame);
            glDeleteTextures(1, &canvas->colors);
        }
        glDeleteBuffers(2, buffers);
        glDeleteVertexArrays(1, &array);
    }

    // The framebuffer to draw to.
    static GLuint InMemory(Canvas& canvas, int width, int height) {
        // The same size keeps its storage. A new one leaves this canvas's framebuffer and texture
        // bound, so callers must bind their own target afterwards.
        if (canvas.width == width && canvas.height == height) return canvas.frame;
        canvas.width = width;
        canvas.height = height;
        glBindFramebuffer(GL_FRAMEBUFFER, canvas.frame);
        glBindTexture(GL_TEXTURE_2D, canvas.colors);
        // The default filter expects smaller levels, which this texture lacks; sampling it would
        // then not work.
        glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, GL_LINEAR);
        glFramebufferTexture2D(GL_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_TEXTURE_2D, canvas.colors, 0);
        // Software draws much faster to the first of these; not every machine can draw to it.
        for (GLenum order : {GL_BGRA_EXT, GL_RGBA}) {
            glTexImage2D(GL_TEXTURE_2D, 0, GLint(order), width, height, 0, order, GL_UNSIGNED_BYTE, nullptr);
            if (glCheckFramebufferStatus(GL_FRAMEBUFFER) == GL_FRAMEBUFFER_COMPLETE) break;
        }
        return canvas.frame;
    }

    // What was drawn in memory fills the window.
    void Enlarge(int windowWidth, int windowHeight, int margin) {
        glBindFramebuffer(GL_READ_FRAMEBUFFER, screen.frame);
        glBindFramebuffer(GL_DRAW_FRAMEBUFFER, 0);
        // The blit doesn't cover the margins. The clear colour is still the black that Paint has
        // set, so Paint must come first.
        if (margin > 0) glClear(GL_COLOR_BUFFER_BIT);
        glBlitFramebuffer(0, 0, screen.width, screen.height, margin, 0, margin + windowWidth, windowHeight, GL_COLOR_BUFFER_BIT, GL_LINEAR);
    }

    // The copy belongs to the texture and is made at first use, so runs with the same texture
    // share it.
    Texture::OnCard& CopyOf(Texture& texture) {
        if (!texture.onCard_) texture.onCard_ = std::make_shared<Texture::OnCard>(alive);
        return *texture.onCard_;
    }

    // Only the default case tells runs with a texture from those without; grey, silhouette and fog
    // read the white pixel instead.
    const Program& ProgramFor(const DrawList::Run& run) const {
        switch (run.paint) {
            case DrawList::Paint::grey: return grey;
            case DrawList::Paint::silhouette: return silhouette;
            case DrawList::Paint::fog: return fog;
            case DrawList::Paint::apart: return plain;
            default: return run.texture ? plain : white;
        }
    }
};

Renderer::Renderer() {
    Session::Get<Scene>();
    Session::Get<PictureTextures>();
    card_ = std::make_unique<Card>();
}

Renderer::~Renderer() = default;

// Prepares all textures, uploads the whole list once and then draws run after run, in order, since
// later ones cover earlier ones.
void Renderer::Paint(uint32_t frame, int width, int height) {
    card_->CopyOf(card_->nothing).Prepare(card_->nothing, 0);
    for (const DrawList::Run& run : now_.Runs())
        if (run.texture) card_->CopyOf(*run.texture).Prepare(*run.texture, run.level);
    glBindFramebuffer(GL_FRAMEBUFFER, frame);
    glViewport(0, 0, width, height);
    glClearColor(0, 0, 0, 1);
    glClear(GL_COLOR_BUFFER_BIT);
    glBufferData(GL_ARRAY_BUFFER, GLsizeiptr(now_.Vertices().size() * sizeof(Vertex)), now_.Vertices().data(), GL_STREAM_DRAW);
    glBufferData(GL_ELEMENT_ARRAY_BUFFER, GLsizeiptr(now_.Indices().size() * sizeof(uint32_t)), now_.Indices().data(), GL_STREAM_DRAW);
    Vec2 canvas = Session::Get<Scene>().CanvasSize();
    const Program* last = nullptr;
    bool apart = false;
    for (const DrawList::Run& run : now_.Runs()) {
        if (run.apart != apart) {
            apart = run.apart;
            // Runs that fade as one collect on a canvas of their own, of the same size, so the
            // viewport still fits. A later run with Paint::apart then draws that canvas as a
            // picture.
            glBindFramebuffer(GL_FRAMEBUFFER, apart ? card_->InMemory(card_->apart, width, height) : frame);
            constexpr GLfloat CLEAR[4] = {};
            // It starts out transparent, not black. This call leaves the clear colour alone, which
            // Enlarge still needs.
            if (apart) glClearBufferfv(GL_COLOR, 0, CLEAR);
        }
        const Program& program = card_->ProgramFor(run);
        if (&program != last) {
            glUseProgram(program.name);
            // Uniforms belong to a program, so the canvas size has to be given after each change.
            glUniform2f(program.canvas, canvas.x, canvas.y);
            last = &program;
        }
        if (program.values >= 0) glUniform4f(program.values, run.values.x, run.values.y, run.values.z, run.values.w);
        if (program.size >= 0) glUniform2f(program.size, run.size.x, run.size.y);
        if (run.paint == DrawList::Paint::apart) glBindTexture(GL_TEXTURE_2D, card_->apart.colors);
        else card_->CopyOf(run.texture ? *run.texture : card_->nothing).Bind(run.level);
        // The offset is in bytes, hence the factor. With calls of at most 1020, a run of 2400
        // indices goes out as 1020, 1020 and 360.
        for (size_t from = run.from; from < run.to; from += size_t(card_->longestCall))
            glDrawElements(GL_TRIANGLES, std::min(GLsizei(run.to - from), card_->longestCall), GL_UNSIGNED_INT,
                           reinterpret_cast<void*>(from * sizeof(uint32_t)));
    }
}

// The cheap tests come first: too early, then pictures missing, then nothing changed. width_ and
// height_ change only when something is painted, so after a resize or Forget each call tries again
// until a frame comes out.
bool Renderer::Draw(int width, int height, int margin) {
    const DrawingQuality& quality = Session::Get<DrawingQuality>();
    // Counted in steps of the clock: 30 frames per second wait 2 steps, 60 wait 1. The clamp also
    // keeps 0 from dividing.
    int64_t step = Session::Get<Clock>().Frames(), wait = 60 / std::clamp(quality.framesPerSecond, 1, 60);
    bool sameWindow = width == width_ && height == height_;
    if (sameWindow && step < lookedAt_ + wait) return false;
    lookedAt_ = step;
    Session::Get<PictureTextures>().IsLoading();  // takes in what has arrived
    Scene& scene = Session::Get<Scene>();
    // A window of 1080 x 1920 with a quality width of 720 is drawn at 720 x 1280. The product is
    // taken in 64 bits so that it can't overflow.
    int drawnWidth = std::min(width, quality.width), drawnHeight = int(int64_t(height) * drawnWidth / std::max(width, 1));
    now_.Build(scene.Root(), float(drawnWidth) / scene.CanvasSize().x);
    if (now_.IsWhole()) wholeAt_ = step;
    // Holds back an incomplete screen for up to 12 steps after the last whole one; from then on it
    // is drawn with gaps.
    if (step < wholeAt_ + STEPS_TO_WAIT && !now_.IsWhole()) return false;
    if (sameWindow && now_ == last_) return false;
    width_ = width;
    height_ = height;
    // The window can be drawn to directly only at full size and without margins; a hidden context
    // has no window framebuffer at all.
    bool direct = !card_->hidden && drawnWidth == width && margin == 0;
    Paint(direct ? 0 : card_->InMemory(card_->screen, drawnWidth, drawnHeight), drawnWidth, drawnHeight);
    if (!direct && !card_->hidden) card_->Enlarge(width, height, margin);
    // What was just painted becomes the list to compare with, and the older one is built anew next
    // time.
    std::swap(now_, last_);
    return true;
}

// Leaves last_ and the remembered window size as they are, so the next Draw still compares with
// what the window shows.
Pixels Renderer::Picture(int width) {
    Scene& scene = Session::Get<Scene>();
    auto& textures = Session::Get<PictureTextures>();
    // Building finds out which pictures are needed. If any had to be waited for, the list was made
    // without them and is built again.
    do now_.Build(scene.Root(), float(width) / scene.CanvasSize().x);
    while (textures.WaitUntilLoaded());

    // At a width of 540, a canvas of 1080 x 1920 gives a height of 960.
    Pixels picture(width, int(std::lround(float(width) * scene.CanvasSize().y / scene.CanvasSize().x)));
    Paint(card_->InMemory(card_->screen, picture.width, picture.height), picture.width, picture.height);
    Pixels upsideDown(picture.width, picture.height);
    // Reads from the framebuffer that Paint has bound, as RGBA; Pixels keep blue first, hence the
    // swap.
    glReadPixels(0, 0, picture.width, picture.height, GL_RGBA, GL_UNSIGNED_BYTE, upsideDown.bytes.data());
    upsideDown.SwapRedAndBlue();
    // OpenGL gives the bottom row first, so row 0 goes to the last place.
    for (int row = 0; row < picture.height; ++row) picture.Put(upsideDown.Part(0, row, picture.width, 1), 0, picture.height - 1 - row);
    return picture;
}

void Renderer::SavePicture(const std::string& file, int width) { SavePng(Picture(width), file); }
