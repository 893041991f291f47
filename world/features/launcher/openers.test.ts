import { WndAgreenments } from '#loader/login/WndAgreenments';
import { WndPublicNotice } from '#loader/login/WndPublicNotice';
import { opener } from '#world/game/testing/road';

for (const window of ['WndAgeTips', 'WndAttention', 'WndRegister', 'WndWaitting']) opener(window);
opener('WndAgreenments', () => WndAgreenments.Ins.Open(0));
opener('WndPublicNotice', () => WndPublicNotice.Ins.CheckOpen());
opener('WndSelSvr', async (player) => {
  await player.world.logOut();
  await player.type('ada', 'WndNoneLogin', 'idtext');
  await player.tap('WndNoneLogin', 'Btn_Yes2');
  await player.tap('WndLogin', 'btnChoice');
});
