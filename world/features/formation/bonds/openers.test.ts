import { opener } from '#world/game/testing/road';

opener('WndTipsGaySkill', async (player) => {
  await player.tap('WndBarrageTalkBattle', 'btnForm');
  await player.tap('WndForm', 'btnGay');
  await player.tap('WndFormGay', 'gCamp5');
});
