import { WndToptenzHurt } from '#game/ui/hub/rankings/WndToptenzHurt';
import { WndToptenzWuShuang } from '#game/ui/hub/rankings/WndToptenzWuShuang';
import { Ranking } from '#wire/Ranking';
import { opener } from '#world/game/testing/road';

opener('WndToptenzHurt', async (player) => {
  WndToptenzHurt.Ins.Open(1, Ranking.arena, Ranking.arenaWeek, Ranking.power);
  await player.wait(1000);
  await player.picture('rewards');
  await player.tap('WndToptenzHurt', 'btnTab0');
  await player.picture('ranking');
});
opener('WndToptenzWuShuang', () => WndToptenzWuShuang.Ins.OpenFor(Ranking.level));
