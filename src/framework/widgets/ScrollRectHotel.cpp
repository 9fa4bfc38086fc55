/*
 * Holds just the COMPONENT line, as the class has its methods in its header.
 */
#include "framework/widgets/ScrollRectHotel.h"

COMPONENT(ScrollRectHotel)
