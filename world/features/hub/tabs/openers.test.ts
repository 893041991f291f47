import { opener } from '#world/game/testing/road';

// This window is a part of the main screen.
opener('WndBattle', () => {});
