import { opener } from '#world/game/testing/road';

opener('WndMapEntrance', (player) => player.tap('WndBattle', 'btnMap'));
