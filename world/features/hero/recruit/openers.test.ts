import { WndLotteryGet2 } from '#game/ui/hero/recruit/WndLotteryGet2';
import { WndLotteryGetInBattle } from '#game/ui/hero/recruit/WndLotteryGetInBattle';
import { GainGroup } from '#wire/GainGroup';
import { opener } from '#world/game/testing/road';
import { deliverDraw } from './draws';

opener('WndLotteryGetInBattle', () => WndLotteryGetInBattle.Ins.Open(108105));
opener('WndLotteryGet2', async (player) => {
  deliverDraw(player.session, 1, [{ itemType: 101004, amount: 1 }], GainGroup.unshown);
  await player.wait(500);
  WndLotteryGet2.Ins.Open(false, false);
});
