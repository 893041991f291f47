import { expect, it, vi } from 'vitest';
import { fillTable } from '#game/data/reader/testing/fillTable';
import { s_achieve } from '#game/data/tables/s_achieve';
import { s_config } from '#game/data/tables/s_config';
import { s_sgmap } from '#game/data/tables/s_sgmap';
import { TrialTowerAwardFlag } from '#game/flag/pve/TrialTowerAwardFlag';
import { AchieveType } from '#wire/AchieveType';
import { MapType } from '#wire/MapType';
import { BIOGRAPHY_STARS, stepsToList } from './steps';

const BASE = 2700000;

/** For each achievement type: the player's progress, and the goal up to which he has claimed the rewards. */
function progress(values: Record<number, [now: number, claimed: number]>): void {
  vi.spyOn(s_achieve.Ins, 'QueryCurVal').mockImplementation((type) => values[type]?.[0] ?? 0);
  vi.spyOn(s_achieve.Ins, 'QueryGetVal').mockImplementation((type) => values[type]?.[1] ?? 0);
}

const goals = (sk_achieveType: number, sk_typeID: number, values: number[]) =>
  values.map((sk_goalVal) => ({ sk_id: sk_achieveType * 100 + (sk_goalVal % 100), sk_achieveType, sk_typeID, sk_goalVal }));

it("lists the biography's boxes by what can be done, ten at most", () => {
  const stars = [3, 6, 9, 12, 15, 18];
  fillTable(s_achieve.Ins, [...goals(143001, 50, stars), ...goals(143000, 50, stars)], 'sk_id');
  progress({ 143000: [9, 6], 143001: [3, 0] });
  const listed = stepsToList(BIOGRAPHY_STARS, -1).map(({ sk_achieveType, sk_goalVal }) => `${sk_achieveType % 10}:${sk_goalVal}`);
  expect(listed.join(' ')).toBe('0:9 1:3 0:12 0:15 0:18 1:6 1:9 1:12 1:15 1:18');
});

it.each([
  [0, 10],
  [10, 30],
  [50, 70],
  [70, 90],
  [90, undefined],
])('with steps claimed up to floor %i the tower shows that of floor %s', (claimed, shown) => {
  const type = AchieveType.trialTowerRewards;
  fillTable(
    s_sgmap.Ins,
    [1, 90].map((n) => ({ sk_id: BASE + n, sk_activity_type: MapType.trialTower })),
    'sk_id',
  );
  fillTable(
    s_achieve.Ins,
    goals(
      type,
      49,
      [10, 20, 30, 40, 50, 60, 70, 80, 90].map((n) => BASE + n),
    ),
    'sk_id',
  );
  const special = [30, 10, 50].map((n) => BASE + n).join();
  fillTable(
    s_config.Ins,
    [
      { sk_id: 'FATE_TOWER_REWARD_SPECIAL', sk_comment: special },
      { sk_id: 'FATE_TOWER_REWARD_CIRCULATION', sk_comment: '', sk_val: 20 },
    ],
    'sk_id',
  );
  progress({ [type]: [BASE + claimed, BASE + claimed] });
  TrialTowerAwardFlag.Ins.Init();
  expect(TrialTowerAwardFlag.Ins.GetShowAchi()?.sk_goalVal).toBe(shown && BASE + shown);
});
