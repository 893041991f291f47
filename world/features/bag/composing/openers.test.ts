import type { ZXItemInfo } from '#game/model/ZXItemInfo';
import { WndBagNewCompose } from '#game/ui/bag/WndBagNewCompose';
import { opener } from '#world/game/testing/road';

opener('WndBagNewCompose', async (player) => {
  await player.tap('WndBattle', 'btnBagNew');
  await player.tap('WndBagNew', 'btnTab2');
  WndBagNewCompose.Ins.Open(player.items<ZXItemInfo>('WndBagNew', 'list')[0]);
});
