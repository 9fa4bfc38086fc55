#pragma once

// What a weaker device asks of drawing. The game's own steps stay at 60 a second.
struct DrawingQuality {
    int framesPerSecond = 60;
    int width = 1080;  // in pixels, at most; a larger window shows the same picture enlarged
};
