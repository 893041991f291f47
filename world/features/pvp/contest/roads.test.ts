import { expect } from 'vitest';
import { E_QUERY_INFO_TYPE } from '#game/model/E_QUERY_INFO_TYPE';
import { PlayerInfo } from '#game/model/PlayerInfo';
import { MsgT7VQ2 } from '#game/msg/MsgT7VQ2';
import { ContestMgr } from '#game/ui/pvp/contest/ContestMgr';
import { WndContest3v3Ready } from '#game/ui/pvp/contest/WndContest3v3Ready';
import { FormType } from '#wire/FormType';
import { Ranking } from '#wire/Ranking';
import { residentsOf } from '#world/game/residents';
import type { Gamer } from '#world/game/testing/Gamer';
import { road } from '#world/game/testing/road';

const READY = 'WndContest3v3Ready';
const REPORT = 'WndContest3v3Report';
const REPLAY_LIMIT_MS = 120_000;

/** As the card of a player does, which has his details. */
function challenge(player: Gamer): void {
  const { id } = residentsOf(player.server)[6].player;
  MsgT7VQ2.CreateUserDetailInfoReq(id, FormType.main, E_QUERY_INFO_TYPE.eQIT_USER).send();
  WndContest3v3Ready.Ins.Open(id, FormType.contest1);
}

road('a contest of three is set up, fought, shared and replayed', { veteran: true }, async (player) => {
  const teams = () => [FormType.contest1, FormType.contest2, FormType.contest3].map((form) => player.record.formations[form]?.posObj);
  challenge(player);
  await player.sees(READY, 'enemy_form2', 'pos0');
  await player.tap(READY, 'btnFight');
  expect(player.tips()).toEqual(['Set up your teams first.']);

  await player.tap(READY, 'btnForm');
  for (let hero = 0; hero < 12; hero++) await player.tap('WndForm', 'list_card', hero);
  await player.tap('WndForm', 'btnSaveContest');
  await player.close('WndForm');
  const [first, second, third] = teams();
  await player.tap(READY, 'btnSwitch01');
  expect(teams()).toEqual([second, first, third]);
  await player.picture('swapped');

  // Leaving after a swap starts nothing.
  await player.tap(READY, 'btnReturn');
  expect(player.record.awards).toEqual({});
  challenge(player);
  await player.tap(READY, 'btnFight');
  await player.skipBattle();
  await player.tap('WndBattleRes', 'btnReportWin');
  await player.tap(REPORT, 'btnTab1');
  const rounds = player.text(REPORT, 'round');
  expect(player.text(REPORT, 'score')).toMatch(/^(3:0|2:1|1:2|0:3)$/);
  await player.tap(REPORT, 'btnShare');
  await player.tap('WndWarReportShare', 'btnGuild');
  expect(player.tips()).toContain('Shared.');
  await player.tap(REPORT, 'btnReplay');
  await player.wait(2000);
  expect(player.windows).not.toContain(REPORT);
  await player.until(() => player.shows(REPORT), REPLAY_LIMIT_MS);
  expect([player.text(REPORT, 'round'), player.gains()]).toEqual([rounds, {}]);
});

road('a single contest is replayed from its result, and left only after a question', { veteran: true }, async (player) => {
  const { id, name } = residentsOf(player.server)[6].player;
  const fight = () => ContestMgr.Ins.CreateContestMsg(new PlayerInfo({ id, name }), Ranking.contest);
  fight();
  await player.wait(1500);
  await player.tap('WndBattle', 'btnBagNew');
  expect(await player.confirm()).toMatch(/Skip this battle/);
  await player.sees('WndBagNew');
  await player.wait(3000);
  expect(player.windows).not.toContain('WndBattleRes');

  fight();
  await player.skipBattle();
  expect(player.text('WndBattleRes', 'contest_name2_s')).toBe(name);
  await player.tap('WndBattleRes', 'btnReplay_s');
  await player.watchBattle();
  expect(player.windows).toContain('WndVideoRes');
  expect(player.gains()).toEqual({});
});
