import { expect } from 'vitest';
import { FormType } from '#wire/FormType';
import type { Gamer } from '#world/game/testing/Gamer';
import { road } from '#world/game/testing/road';
import { openCardOfRival } from '../../hub/rankings/testing';
import { CHAT, openChat } from '../../social/chat/testing';

const READY = 'WndContest3v3Ready';
const REPORT = 'WndContest3v3Report';
const REPLAY_LIMIT_MS = 120_000;

async function challenge(player: Gamer, button: 'btnContest' | 'btnContest3v3'): Promise<string> {
  const name = await openCardOfRival(player);
  await player.tap('WndPlayerInfo', button);
  return name;
}

road('a contest of three is set up, fought, shared and replayed', { veteran: true }, async (player) => {
  const teams = () => [FormType.contest1, FormType.contest2, FormType.contest3].map((form) => player.record.formations[form]?.posObj);
  await challenge(player, 'btnContest3v3');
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

  // Leaving the window after a swap starts no fight.
  await player.tap(READY, 'btnReturn');
  expect(player.record.awards).toEqual({});
  await challenge(player, 'btnContest3v3');
  await player.tap(READY, 'btnFight');
  await player.skipBattle();
  await player.tap('WndBattleRes', player.shows('WndBattleRes', 'btnReportWin') ? 'btnReportWin' : 'btnReportFailed');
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

  await player.closeAll();
  await openChat(player, 'btnGuild');
  await player.tap(CHAT, 'DataList', /Watch/, /Watch/);
  await player.sees(REPORT);
});

road('a single contest is replayed from its result, and left only after a question', { veteran: true }, async (player) => {
  await challenge(player, 'btnContest');
  await player.wait(1500);
  await player.tap('WndBattle', 'btnBagNew');
  expect(await player.confirm()).toMatch(/Skip this battle/);
  await player.sees('WndBagNew');
  await player.wait(3000);
  expect(player.windows).not.toContain('WndBattleRes');

  const name = await challenge(player, 'btnContest');
  await player.skipBattle();
  expect(player.text('WndBattleRes', 'contest_name2_s')).toBe(name);
  await player.tap('WndBattleRes', 'btnReplay_s');
  await player.watchBattle();
  expect(player.windows).toContain('WndVideoRes');
  expect(player.tips()).not.toContain('This will open later.');
  expect(player.gains()).toEqual({});

  await player.closeAll();
  await challenge(player, 'btnContest');
  await player.skipBattle();
  await player.tap('WndBattleRes', 'btnReportWin');
  await player.tap('WndWarReportInfo', 'btnPlayback');
  await player.watchBattle();
  expect(player.popups[0]).toBe('WndVideoRes');
});
