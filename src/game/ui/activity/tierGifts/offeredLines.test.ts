/*
 * Checks which line of a range is put on offer, and how two other pages order their lines. The
 * activities come from short strings, which announce turns into mocked answers of ActInfoMgr, so
 * it has to run before the lines are read. Line ids are 1000 times the activity plus the position,
 * which makes 3002 the second line of activity 3.
 */
import { expect, it, vi } from 'vitest';
import { s_en_activity_config, type s_en_activity_config_item } from '#game/data/tables/s_en_activity_config';
import { ActInfo } from '#game/model/ActInfo';
import { ActInfoMgr } from '#game/model/ActInfoMgr';
import { ActItem } from '#game/model/ActItem';
import { linesOfTab } from '../cumulative/WndAct_CyclicActivitys';
import { welfareLines } from '../welfare/WndAct_ActiveWelfare';
import { firstOpenOffer, knownActsIn, offerOfDay, offerOfFirstAct } from './tierLines';

/** A letter a line, by activity: claimed (x), waiting (w), or not bought (-). */
function announce(acts: Record<number, string | undefined>): void {
  // An activity missing from the record stays unknown, while one with no letters is known but has
  // no lines.
  vi.spyOn(ActInfoMgr.Ins, 'QueryActInfo').mockImplementation((actId) => {
    const ArrActItem = acts[actId]?.split('').map((_, i) => new ActItem(1000 * actId + i + 1));
    return ArrActItem && Object.assign(new ActInfo(actId), { ArrActItem });
  });
  vi.spyOn(ActInfoMgr.Ins, 'QueryActItemPrg').mockImplementation((actId, id) => {
    // Turns the id back into a position: 3002 gives index 1, the second letter.
    const letter = acts[actId]?.[(id % 1000) - 1];
    return { id, curPrg: 0, hasGet: letter === 'x', canGet: letter === 'w' };
  });
}

it.each([
  ['an activity without lines', { 1: '', 3: 'x-' }, 3002, 3002],
  ['an activity that is through', { 1: 'xx', 2: 'w-' }, 1002, 2001],
  ['a range that is through', { 1: 'xx', 2: 'x' }, 1002, undefined],
  ['a range that is not known', {}, undefined, undefined],
])('finds the line on offer after %s', (_, acts, staying, movingOn) => {
  announce(acts);
  // The order of the two functions must match the last two columns of the table, staying and then
  // movingOn.
  expect([offerOfFirstAct, firstOpenOffer].map((offerOf) => offerOf(knownActsIn(1, 3))?.AItem.id)).toEqual([staying, movingOn]);
});

it("offers a day's waiting line before the next one, and stays at the last", () => {
  // In activity 1 the waiting second line wins. Activity 2 has one claimed line, so index 1 is
  // next. In activity 3 index 3 lies past the end, which leaves the last line.
  announce({ 1: 'xw-', 2: 'x--', 3: 'xxx', 4: '' });
  expect([1, 2, 3, 4].map((actId) => offerOfDay(actId)?.AItem.id)).toEqual([1002, 2002, 3003, undefined]);
});

it('lists one line of each activity for the eudemon goals and the last cyclic tab, the waiting ones first', () => {
  announce({ 680: 'xx', 681: 'x--', 683: 'xw-' });
  // Activity 682 has a row but is not announced, so it must drop out of the result.
  const rows = [680, 681, 682, 683].map((sk_actID) => ({ sk_actID }) as s_en_activity_config_item);
  vi.spyOn(s_en_activity_config.Ins, 'QueryArr').mockImplementation((group) => (group === 204 ? rows : []));
  for (const lines of [welfareLines(680), linesOfTab(205)]) expect(lines.map(({ AItem }) => AItem.id)).toEqual([683002, 681002, 680002]);
});
