// Phones hear and feel the real world.
