#pragma once

// The groups in which features load their assets and let go of them.
enum class ResourcesType { common, hotel, hotel_Temp, Illustrated, decode, levelList, comic, tavg, skin_Common, skinStore, garden, travel };
