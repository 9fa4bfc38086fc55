#pragma once

// What a weaker device asks of drawing. The game's own steps stay at 60 a second.
struct DrawingQuality {
    int framesPerSecond = 60;
};
