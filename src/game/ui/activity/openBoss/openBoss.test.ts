/*
 * Checks that tapping the skill slots of the challenge window opens the tips of the boss's first
 * rank, with the tables filled by hand and the tip window replaced by a spy.
 */
import { expect, it, vi } from 'vitest';
import { openTestWindow } from '#core/window/testing/testWindows';
import { fillTable } from '#game/data/reader/testing/fillTable';
import { s_card_skill } from '#game/data/tables/s_card_skill';
import { s_sgmap, s_sgmap_item } from '#game/data/tables/s_sgmap';
import { WndTipSkill } from '#game/ui/hub/tips/WndTipSkill';
import { tapObject } from '#platform/input/TouchInput';
import { WndActOpenBossChallenge } from './WndActOpenBossChallenge';

const WYRM = 100940;

it("opens the tip of the skill that a slot shows, which is that of the boss's first rank", () => {
  const rank = (sk_rank: number) => ({ sk_card_type: WYRM, sk_rank, sk_skill1: 1000 + sk_rank, sk_skill2: 2000 + sk_rank });
  fillTable(s_card_skill.Ins, [rank(1), rank(2)], 'sk_card_type', 'sk_rank');
  vi.spyOn(s_sgmap.Ins, 'Query').mockReturnValue(Object.assign(new s_sgmap_item(), { sk_lookface: WYRM }));
  const tip = vi.spyOn(WndTipSkill.Ins, 'OpenSkill').mockImplementation(() => {});
  const { ui } = openTestWindow(WndActOpenBossChallenge);
  for (const slot of [0, 1, 2]) tapObject(ui.g_skill[slot]);
  // Three slots are tapped but two tips are expected, since a rank has two skills here. Rank 1
  // yields 1001 and 2001; 1002 or 2002 would mean that rank 2 was read.
  expect(tip.mock.calls).toEqual([[1001], [2001]]);
});
