import { opener } from '#world/game/testing/road';

// It is part of the main screen.
opener('WndWorldMap', () => {});
