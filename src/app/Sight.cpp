/*
 * Answers what can be seen on the session's screen by walking the scene's node tree. A clip
 * rectangle in world space travels down with the walk: it begins as the root's rectangle, shrinks
 * at working masks, and whatever keeps no area inside it counts as unseen. Questions that start in
 * the middle of the tree first gather the clip from the nodes above. Paths are searched over the
 * whole tree, by names first and by places only when names find nothing. No state is kept between
 * calls, so an answer holds for the scene as it stands at that moment.
 */
#include "app/Sight.h"

#include <fmt/format.h>

#include <algorithm>

#include "engine/base/PlayCommand.h"
#include "engine/base/Session.h"
#include "engine/draw/Image.h"
#include "engine/draw/Mask.h"
#include "engine/scene/Scene.h"
#include "engine/skeleton/Skeleton.h"
#include "engine/text/Markup.h"
#include "engine/text/Text.h"
#include "engine/touch/Input.h"

namespace Sight {
namespace {

// The upright box around the four corners once they are in world space, cut to the clip. A turned
// rectangle gets a box larger than itself: 10 x 10 turned by 45 degrees gives about 14 x 14.
Rect Within(const Node& node, Rect local, Rect clip) {
    const Affine& world = node.World();
    // Reversed infinities, so that the first corner sets both bounds.
    Vec2 min{INFINITY, INFINITY}, max = -min;
    for (Vec2 corner : {local.Min(), Vec2{local.x + local.w, local.y}, local.Max(), Vec2{local.x, local.y + local.h}}) {
        Vec2 point = world.Point(corner);
        min = {std::min(min.x, point.x), std::min(min.y, point.y)};
        max = {std::max(max.x, point.x), std::max(max.y, point.y)};
    }
    return Rect::Between(min, max).Common(clip);
}

bool IsArea(Rect rect) { return rect.w > 0 && rect.h > 0; }

bool IsDrawn(const Graphic& graphic, Rect clip) {
    return graphic.IsWorking() && graphic.color.a > 0 && IsArea(Within(*graphic.node, graphic.MeshBounds(), clip));
}

Rect Narrowed(const Node& node, Rect clip) {
    Mask* mask = node.Get<Mask>();
    return mask && mask->IsWorking() ? Within(node, mask->Opening(), clip) : clip;
}

// The node's own graphics are tested against the clip from above; its own mask narrows the clip
// just for the children. A node without graphics is drawn as soon as one child is.
bool IsDrawn(const Node& node, Rect clip) {
    if (!node.IsActive() || node.Opacity() <= 0) return false;
    for (Component* component : node.Components()) {
        auto* graphic = component->Kind().isGraphic ? static_cast<Graphic*>(component) : nullptr;
        if (graphic && IsDrawn(*graphic, clip)) return true;
    }
    clip = Narrowed(node, clip);
    return IsArea(clip) && std::any_of(node.Children().begin(), node.Children().end(), [&](Node* child) { return IsDrawn(*child, clip); });
}

// The steps are views into the path and mustn't outlive its text. A slash at the end adds no step,
// while a doubled one adds an empty step.
std::vector<std::string_view> Steps(std::string_view path) {
    std::vector<std::string_view> steps;
    while (!path.empty()) {
        size_t slash = std::min(path.find('/'), path.size());
        steps.push_back(path.substr(0, slash));
        path.remove_prefix(std::min(slash + 1, path.size()));
    }
    return steps;
}

// How many nodes the path leaves out between its steps; -1 when it doesn't lead here.
int LeftOut(const Node* node, const std::vector<std::string_view>& steps, bool byPlace) {
    auto fits = [&](const Node* at, std::string_view step) {
        return at->Name() == step || (byPlace && step == std::to_string(at->SiblingIndex()));
    };
    // The last step has to fit the node itself, so the steps must not be empty.
    if (!fits(node, steps.back())) return -1;
    int leftOut = 0;
    size_t step = steps.size() - 1;
    // Climbs and lets each step take the nearest ancestor that fits. "ExitPanel/okBtn" for an
    // okBtn in a Box in ExitPanel passes over Box and answers 1. Ancestors above the first step
    // aren't counted, as the climb ends there.
    for (const Node* at = node->Parent(); at && step > 0; at = at->Parent()) {
        if (fits(at, steps[step - 1])) --step;
        else ++leftOut;
    }
    return step == 0 ? leftOut : -1;
}

void Describe(const Node& node, Rect clip, int depth, std::string& lines) {
    if (!IsDrawn(node, clip)) return;
    std::string kinds;
    for (Component* component : node.Components()) kinds += (kinds.empty() ? "" : " ") + std::string(component->Kind().name);
    Vec2 middle = node.WorldRect().Center(), size = node.WorldRect().Size();
    std::string line = fmt::format("{:{}}{}", "", depth * 2, node.Name());
    lines += fmt::format("{:<44} {:>5.0f} {:<5.0f} {:>5.0f} x {:<5.0f} {}", line, middle.x, middle.y, size.x, size.y, kinds);
    if (node.Get<Text>()) lines += " \"" + TextOf(node) + "\"";
    // Asks the input what lies at the node's middle, so a button that something else covers at
    // that point gets no mark.
    Graphic* hit = Session::Get<Input>().Hit(middle);
    if (hit && hit->node->IsBelow(&node) && node.Get<ClickHandler>()) lines += "  <- tap";
    lines += '\n';
    clip = Narrowed(node, clip);
    for (Node* child : node.Children()) Describe(*child, clip, depth + 1, lines);
}

// What masks above leave of the screen; nothing below a hidden node.
Rect ClipAbove(const Node& node) {
    // Masks only ever cut the clip down, so it doesn't matter that they are applied from the
    // inside out. The node's own state isn't looked at here; IsDrawn does that.
    Rect clip = Session::Get<Scene>().Root().WorldRect();
    for (const Node* at = node.Parent(); at; at = at->Parent()) {
        if (!at->IsActive() || at->Opacity() <= 0) return {};
        clip = Narrowed(*at, clip);
    }
    return clip;
}

std::string Letters(const Text& text) {
    std::u16string letters = (text.tags ? ReadMarkup(text.text, text.sprites.size()) : ReadPlain(text.text)).letters;
    std::erase(letters, StyledText::PICTURE);
    std::string shown = ToUtf8(letters);
    // Trims spaces at both ends. For nothing but three spaces, from is 3 and npos + 1 is 0; the
    // length wraps round to a huge number, and substr from the end still gives an empty string.
    size_t from = std::min(shown.find_first_not_of(' '), shown.size());
    return shown.substr(from, shown.find_last_not_of(' ') + 1 - from);
}

// "icon:coin" and "wardrobe/coin" are both a coin.
template <class Asset>
std::string NameOf(const Asset& asset) {
    std::string address = asset.ToText();
    // Without a separator npos + 1 is 0, which keeps the whole address.
    return address.substr(address.find_last_of("/:") + 1);
}

std::string NameOf(Color color) {
    uint32_t packed = Packed(color);
    // Lowest byte first, and the top byte is left out: a packed 0xFF0080FF is written FF8000.
    return fmt::format("{:02X}{:02X}{:02X}", packed & 255, packed >> 8 & 255, packed >> 16 & 255);
}

void AddLook(const std::string& name, Color color, std::vector<std::string>& look) {
    look.push_back(name);
    // Compared at full alpha, so that half-transparent white still passes as white.
    if (color.WithAlpha(1) != Color()) look.push_back(NameOf(color));
}

// How it lies on the screen, to the nearest quarter turn.
void AddTurn(const Graphic& graphic, std::vector<std::string>& look) {
    const Affine& world = graphic.node->World();
    auto* figure = dynamic_cast<const Skeleton*>(&graphic);
    // A negative determinant means that the node is flipped. A figure can be mirrored by itself as
    // well, and two flips cancel out, hence the "unequal".
    if ((world.Determinant() < 0) != (figure && figure->IsMirrored())) look.push_back("mirrored");
    // Where the graphic's own upward direction points on the screen. The longer part decides, so a
    // lean of less than 45 degrees adds no word.
    Vec2 top = world.Direction({0, 1});
    if (std::abs(top.x) > std::abs(top.y)) look.push_back(top.x < 0 ? "turned-left" : "turned-right");
    else if (top.y < 0) look.push_back("upside-down");
}

void AddLook(const Graphic& graphic, std::vector<std::string>& look) {
    if (auto* text = dynamic_cast<const Text*>(&graphic)) {
        AddLook(Letters(*text), text->color, look);
    } else if (auto* figure = dynamic_cast<const Skeleton*>(&graphic)) {
        look.push_back(NameOf(figure->data));
        if (figure->Current()) look.push_back(figure->Current()->animation);
        for (const SkinEntry& entry : figure->OwnSkin().Entries())
            if (entry.attachment.picture) AddLook(NameOf(entry.attachment.picture), entry.attachment.color, look);
    } else {
        // Any other kind of graphic, and an image without a picture, is listed as "plain".
        auto* image = dynamic_cast<const Image*>(&graphic);
        AddLook(image && image->picture ? NameOf(image->picture) : "plain", graphic.color, look);
    }
    if (graphic.material.kind == MaterialKind::grey) look.push_back("grey");
    AddTurn(graphic, look);
}

void AddLook(const Node& node, Rect clip, std::vector<std::string>& look) {
    if (!IsDrawn(node, clip)) return;
    // Each graphic is tested again, since the node may have passed merely because a child is
    // drawn. Parents come before children, which gives the order from back to front.
    for (Component* component : node.Components())
        if (component->Kind().isGraphic && IsDrawn(*static_cast<Graphic*>(component), clip))
            AddLook(*static_cast<Graphic*>(component), look);
    clip = Narrowed(node, clip);
    for (Node* child : node.Children()) AddLook(*child, clip, look);
}

}  // namespace

bool IsVisible(const Node& node) {
    Rect clip = ClipAbove(node);
    return IsArea(clip) && IsDrawn(node, clip);
}

std::vector<Node*> Named(std::string_view path) {
    std::vector<std::string_view> steps = Steps(path);
    if (steps.empty()) return {};
    std::vector<Node*> named;
    // The second pass, in which numbers count as places too, runs only if names found nothing. A
    // child whose name is "3" therefore wins over the child at place 3.
    for (bool byPlace : {false, true}) {
        int fewest = INT_MAX;
        auto search = [&](auto& self, Node* node) -> void {
            int leftOut = LeftOut(node, steps, byPlace);
            // Keeps the nodes for which the path leaves out least: one that skips fewer clears the
            // list, an equal one joins it. A single step such as "okBtn" skips 0 everywhere, so
            // all nodes of that name are returned.
            if (leftOut >= 0 && leftOut <= fewest) {
                if (leftOut < fewest) named.clear();
                fewest = leftOut;
                named.push_back(node);
            }
            for (Node* child : node->Children()) self(self, child);
        };
        search(search, &Session::Get<Scene>().Root());
        if (!named.empty()) break;
    }
    return named;
}

Node& Find(std::string_view path) {
    // Named has picked the closest fits before visibility is asked. A hidden close fit thus hides
    // a visible one further off, and the failure then says "hidden".
    std::vector<Node*> named = Named(path), visible = named;
    std::erase_if(visible, [](Node* node) { return !IsVisible(*node); });
    if (visible.size() == 1) return *visible[0];
    std::string found = visible.size() > 1 ? fmt::format("{} of that name:", visible.size())
                        : named.empty()    ? "nothing of that name"
                                           : "hidden:";
    for (Node* node : visible.empty() ? named : visible) found += " " + node->Path();
    throw PlayFailure(fmt::format("{} on the screen", path), found);
}

std::string TextOf(const Node& node) {
    Text* text = node.GetInTree<Text>(Node::Which::Active);
    if (!text) throw PlayFailure("a text in " + node.Path(), "none");
    return Letters(*text);
}

std::vector<std::string> LookOf(const Node& node) {
    std::vector<std::string> look;
    AddLook(node, ClipAbove(node), look);
    return look;
}

std::string Describe() {
    Scene& scene = Session::Get<Scene>();
    std::string lines;
    // Starts with the root's children, so the root itself gets no line.
    for (Node* layer : scene.Root().Children()) Describe(*layer, scene.Root().WorldRect(), 0, lines);
    return lines;
}

}  // namespace Sight
