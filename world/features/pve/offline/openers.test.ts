import { opener } from '#world/game/testing/road';

opener('WndOfflineIncome', (player) => player.tap('WndBarrageTalkBattle', 'eftBX'));
