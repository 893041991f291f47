import { opener } from '#world/game/testing/road';

opener('WndDebug');
opener('WndSellChoose');
