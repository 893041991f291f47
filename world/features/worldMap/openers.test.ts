import { opener } from '#world/game/testing/road';

// This window is part of the main screen.
opener('WndWorldMap', () => {});
