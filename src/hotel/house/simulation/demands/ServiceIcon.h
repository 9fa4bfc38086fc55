#pragma once

class Image;

namespace hotel {

struct ServiceData;

constexpr float SERVICE_ICON_SIZE = 120;

// Shows the service's picture as large as fits into a square of that side.
void ShowServiceIcon(Image& image, const ServiceData& service, float side = SERVICE_ICON_SIZE);

}  // namespace hotel
