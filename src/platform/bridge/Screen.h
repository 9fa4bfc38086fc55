#pragma once

// Whether there is a window with somebody before it: neither a test nor a game that a script plays.
bool HasScreen();
