/*
 * Switches the images in its tree between the grey and the plain material.
 */
#include "framework/widgets/GreyEffect.h"

#include "engine/draw/Image.h"

COMPONENT(GreyEffect)

void GreyEffect::Paint(bool grey) {
    for (Image* image : node->AllInTree<Image>()) image->SetMaterial({grey ? MaterialKind::grey : MaterialKind::plain});
}
