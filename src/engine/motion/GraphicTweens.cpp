/*
 * Ties the color, alpha, fill and window of drawn components to tweens. Each Property pairs a
 * reader with a writer, and both carry the value in a Vec4, whatever its real type. The factories
 * pass one of them to Change, which starts the tween, and wrap the state it returns.
 */
#include "engine/draw/Image.h"
#include "engine/draw/RawImage.h"
#include "engine/motion/TweenState.h"

// The properties of what is drawn; those of nodes are in Tween.cpp.

namespace {

using Property = ChangeState::Property;

// The order of the parts here must match the order in which the writers below take them out.
Vec4 Four(Color c) { return {c.r, c.g, c.b, c.a}; }
Vec4 Four(Rect r) { return {r.x, r.y, r.w, r.h}; }

const Property COLOR{[](ChangeState& tween) { return Four(tween.On<Graphic>().color); },
                     [](ChangeState& tween, const Vec4& v) { tween.On<Graphic>().SetColor({v.x, v.y, v.z, v.w}); }};
const Property ALPHA{[](ChangeState& tween) { return Vec4{tween.On<Graphic>().color.a}; },
                     [](ChangeState& tween, const Vec4& v) { tween.On<Graphic>().SetAlpha(v.x); }};
const Property FILL{[](ChangeState& tween) { return Vec4{tween.On<Image>().fill}; },
                    [](ChangeState& tween, const Vec4& v) { tween.On<Image>().SetFill(v.x); }};
const Property WINDOW{[](ChangeState& tween) { return Four(tween.On<RawImage>().window); },
                      [](ChangeState& tween, const Vec4& v) { tween.On<RawImage>().SetWindow({v.x, v.y, v.z, v.w}); }};

}  // namespace

// Inside Tween the name Color means this method, so the type needs the word struct.
Tween Tween::Color(Graphic* graphic, struct Color to, float seconds) { return Tween(Change(graphic, COLOR, Four(to), seconds)); }
Tween Tween::Alpha(Graphic* graphic, float to, float seconds) { return Tween(Change(graphic, ALPHA, {to}, seconds)); }
Tween Tween::Fill(Image* image, float to, float seconds) { return Tween(Change(image, FILL, {to}, seconds)); }
Tween Tween::Window(RawImage* image, Rect to, float seconds) { return Tween(Change(image, WINDOW, Four(to), seconds)); }
