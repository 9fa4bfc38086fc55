/*
 * Holds no logic of its own: DrawList::AddTree looks for it.
 */
#include "engine/draw/FadesAsOne.h"

COMPONENT(FadesAsOne)
