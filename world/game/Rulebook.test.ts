import { expect, it } from 'vitest';
import { Item } from '#wire/Item';
import { CreateGuideEnd, CreateSacrifice, OnSacrificeRet } from '#wire/MsgCard2';
import { CreateGetTime, SetTimeDifValve } from '#wire/MsgTimeSyn';
import { Cases } from './additions';
import { answer, answerCase, type Feature, refuseUnless } from './Feature';
import { give } from './goods';
import { playerPart } from './parts';
import { RawClient } from './testing/RawClient';
import { openServer, rulesOf } from './testing/smallWorld';

const nothing = () => {};
const offers = new Cases<string>('package');
const buys = (types: number | number[] | ((type: number) => boolean), rate: number): Feature => ({
  answers: [answerCase(CreateSacrifice, 'buyType', types, (session) => session.send(OnSacrificeRet, { suc: 1, rate }))],
});

it.each<[string, Feature, Feature?]>([
  ['an answer', { answers: [answer(CreateGuideEnd, nothing)] }],
  ['a case', buys([1, 2], 1), buys([2, 3], 1)],
  ['a command', { commands: { fly: nothing } }],
  ['an addition', { adds: [offers.add(7, 'card')] }],
  ['a way to tell cases apart', buys(1, 1), { answers: [answerCase(CreateSacrifice, 'count', 5, nothing)] }],
])('%s that is given twice is a problem that names both files', (_, first, second = first) => {
  expect(rulesOf({ 'a/one': first, 'b/two': second }).problems).toEqual([expect.stringMatching(/a\/one\/rules.ts.*b\/two\/rules.ts/)]);
});

it('a case goes to who names it, then to who tests for it, and is refused when nobody has it', () => {
  const ada = new RawClient(openServer({ rules: rulesOf({ 'a/even': buys((type) => type % 2 === 0, 2), 'b/four': buys(4, 4) }) })).enter(1);
  for (const buyType of [2, 4, 5]) ada.say(CreateSacrifice, { buyType });
  expect(ada.heard(OnSacrificeRet)).toMatchObject([{ rate: 2 }, { rate: 4 }, { eType: 5, suc: 0 }]);
});

it('a request that is refused half-way changes nothing, and only the refusal is heard', () => {
  const notes = playerPart('test/notes', () => ({ list: [1] }));
  const greedy = answerCase(CreateSacrifice, 'buyType', 1, (session) => {
    give(session, [
      { itemType: Item.gold, amount: 5 },
      { itemType: Item.recruitmentScroll, amount: 1 },
    ]);
    notes.of(session.player).list.push(2);
    refuseUnless(false, 'too late');
  });
  const server = openServer({ rules: rulesOf({ 'a/greedy': { answers: [greedy] } }) });
  const ada = new RawClient(server).enter(1);
  const [player] = server.players;
  const { list } = notes.of(player);
  const before = structuredClone(player);
  expect(ada.names).not.toEqual([]);
  expect(ada.say(CreateSacrifice, { buyType: 1 }).names).toEqual(['MsgCard2.OnSacrificeRet']);
  expect([player, list]).toEqual([before, [1]]);
});

it('a refusal that only repeats a record begins with an error', () => {
  const repeats = answer(
    CreateGuideEnd,
    () => refuseUnless(false, 'too late'),
    (session) => session.send(SetTimeDifValve, { seconds: session.now }),
  );
  const ada = new RawClient(openServer({ rules: rulesOf({ 'a/late': { answers: [repeats] } }) })).enter(1);
  expect(ada.say(CreateGuideEnd).names.slice(-2)).toEqual(['Msgh5new.ShowModuleError', 'MsgTimeSyn.SetTimeDifValve']);
});

it('a feature that fails at the login is logged, and the player comes in', () => {
  const log: string[] = [];
  const rules = rulesOf({ 'a/broken': { atLogin: () => refuseUnless(false, 'half done') } });
  const ada = new RawClient(openServer({ rules, log: (line) => log.push(line) })).enter(1);
  expect(ada.say(CreateGetTime).names).toContain('MsgUserInfo.processLoginSuc');
  expect(log).toEqual([expect.stringContaining('a/broken/rules.ts')]);
});
