#!/usr/bin/env python3
"""Draws and dresses all people anew: content/art/people, content/art/portrait, content/people, content/SkinResources."""
import figures
import people
import wardrobe

figures.save_all()
wardrobe.save_all()
people.OUT.mkdir(parents=True, exist_ok=True)
for name, palettes in figures.WORN.items():
    people.write(name, palettes)
