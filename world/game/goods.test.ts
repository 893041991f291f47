/*
 * Checks the ways in which goods, hero values and mail reach a player and leave again, together
 * with the messages that the client gets. `enter` opens a small server with a test's own feature
 * and the real rules it names, then lets one player in. Tests act on the actor `ada` and read the
 * messages through `client`, where `heard` also uses up what it returns. Some features close over
 * local variables, so a test can change their behaviour while the server runs.
 */
import { expect, it } from 'vitest';
import { IsRune } from '#game/data/itemKinds';
import { CardAttr } from '#game/model/CardInfo';
import { Attr } from '#wire/Attr';
import { FormType } from '#wire/FormType';
import { LockGroup, OnBattlePowerChg, parseCardInfoUpdate } from '#wire/MsgCard2';
import { parseEquipDel } from '#wire/Msgh5new';
import { parseMailDel, parseMailNew } from '#wire/MsgPackage';
import { table } from '#world/content/tables/table';
import { deedsOf } from './deeds';
import { type Feature, Refusal } from './Feature';
import { amountOf, give, inGroup, objectKinds, take } from './goods';
import { mailbox, sendMail } from './mail';
import { newResident } from './newPlayer';
import { heroShares, refreshHeroes, type Share } from './power';
import { Tables } from './Tables';
import { RawClient } from './testing/RawClient';
import { openServer, rulesOf } from './testing/smallWorld';

const { diamonds, boundDiamonds, gold } = Attr;
/**
 * Object keys are strings, so the types are turned back into numbers. Integer keys are also listed
 * in ascending order, whatever the order in the literal.
 */
const goods = (amounts: Record<number, number>) => Object.entries(amounts).map(([type, amount]) => ({ itemType: Number(type), amount }));

/** Only attack counts in battle power. */
const tables = new Tables(table('s_battle_power', ['sk_id'], [{ sk_id: 2, sk_rate: 2 }]));

function enter(feature: Feature = {}, ...real: string[]) {
  const server = openServer({ tables, rules: rulesOf({ 'a/own': feature }, ...real) });
  return { client: new RawClient(server).enter(1), ada: server.playing[0], server };
}

// Columns are the price, what is left of bound diamonds, diamonds and gold, and the diamonds
// spent. In the first row 30 bound diamonds cover part of 50 and 20 ordinary ones the rest, which
// leaves 0 and 80. In the third the same 20 come on top of 90, and 110 is more than 100.
it.each([
  ['bound diamonds go first', { [boundDiamonds]: 50 }, [0, 80, 5], 50],
  ['plain diamonds are not paid with bound ones', { [diamonds]: 100 }, [30, 0, 5], 100],
  ['both together are too much', { [boundDiamonds]: 50, [diamonds]: 90 }, [30, 100, 5], 0],
  ['one part is missing', { [diamonds]: 10, [gold]: 6 }, [30, 100, 5], 0],
  ['a negative price is none', { [gold]: -1 }, [30, 100, 5], 0],
])('a price is taken whole or not at all: %s', (_, price, left, spent) => {
  const { ada } = enter();
  give(ada, goods({ [boundDiamonds]: 30, [diamonds]: 100, [gold]: 5 }));
  // A row with 0 spent is one that must be refused.
  if (spent) take(ada, goods(price));
  else expect(() => take(ada, goods(price))).toThrow(Refusal);
  expect([boundDiamonds, diamonds, gold].map((type) => amountOf(ada.player, type))).toEqual(left);
  expect(deedsOf(ada, 'diamondsSpent').total).toBe(spent);
});

it('makes groups within a group part of it, also after one that has failed', () => {
  const { client, ada } = enter();
  const fail = () => {
    throw new Refusal('no room');
  };
  expect(() => inGroup(ada, 5, fail)).toThrow(Refusal);
  // Uses up the messages of the failed group, so that the last check sees only later ones.
  client.heard(LockGroup);
  inGroup(ada, 7, () => {
    // Groups 8 and 9 send nothing of their own inside 7. Had the failed group stayed open, 7 would
    // be missing as well.
    for (const group of [8, 9]) give(ada, goods({ [gold]: 5 }), group);
  });
  give(ada, goods({ [gold]: 5 }), 8);
  expect(client.heard(LockGroup)).toEqual([7, 0, 8, 0].map((group) => ({ group })));
});

it('gives and takes the objects of a feature, and no equipment that is worn', () => {
  const [RUNE, BLADE] = [30001, 21001];
  let runes: number[] = [];
  // Runes go through this kind, while blades use the default for equipment in `kindOf`.
  const kind = objectKinds.add(IsRune, {
    add: ({ server }) => runes.push(server.newId()),
    spare: () => runes,
    remove: (_, ids) => (runes = runes.filter((id) => !ids.includes(id))),
  });
  const { ada } = enter({ adds: [kind] });
  give(ada, goods({ [RUNE]: 3, [BLADE]: 2 }));
  const [worn] = Object.values(ada.player.equipment);
  worn.owner = 7;
  // Only one blade is spare, since the other has an owner. `take` checks the whole price first, so
  // the rune stays, too.
  expect(() => take(ada, goods({ [RUNE]: 1, [BLADE]: 2 }))).toThrow(Refusal);
  take(ada, goods({ [RUNE]: 2, [BLADE]: 1 }));
  expect([runes.length, Object.values(ada.player.equipment), ada.player.items]).toEqual([1, [worn], {}]);
});

it('tells the client of every piece that is gone, even if they are too many for one message', () => {
  const { ada, client } = enter();
  const blades = goods({ 21001: 300 });
  give(ada, blades);
  take(ada, blades);
  // 300 pieces are split into a full message of 255 and one with the remaining 45.
  expect(client.heard(parseEquipDel).map(({ length }) => length)).toEqual([255, 45]);
});

it("a share counts once in a hero's values, his formation and the player's power, and goes again", () => {
  let share: Share | undefined;
  const { ada, client } = enter({ adds: [heroShares.add(() => share)] }, 'hero/list', 'formation/editor');
  const [hero] = Object.values(ada.player.heroes);
  // The hero is changed in place, so his old values need a copy. `form` stays a live reference,
  // and only its power is saved as a number.
  const [plain, form] = [structuredClone(hero), ada.player.formations[FormType.main]];
  const power = form.nBattlePower;
  share = {
    values: [
      [CardAttr.nAtk, 99],
      [CardAttr.nSpe, 4],
    ],
    rates: { nAtk: 5000 },
    power: 10,
  };
  refreshHeroes(ada, [hero.idCard]);
  // The second refresh must change nothing, or the share would be added twice and more messages
  // would follow.
  refreshHeroes(ada, [hero.idCard]);
  const told = client.heard(parseCardInfoUpdate).map(({ attrType, newValue }) => [attrType, newValue]);
  expect(told).toEqual([
    [CardAttr.nAtk, 150],
    [CardAttr.nSpe, 4],
    [CardAttr.nBattlePower, hero.nBattlePower],
  ]);
  // Attack rises from 1 to (1 + 99) * 1.5 = 150, and each of these 149 points is worth 2. With the
  // share's own 10 that makes 308. Speed adds nothing, because the table has no rate for it.
  const change = 2 * 149 + 10;
  expect([form.nBattlePower, client.heard(OnBattlePowerChg)]).toMatchObject([power + change, [{ change }]]);
  share = undefined;
  refreshHeroes(ada);
  expect([hero, form.nBattlePower]).toEqual([plain, power]);
});

it('mail reaches who is in and who is not; a full box keeps the goods, and tells what it loses', () => {
  const { ada, client, server } = enter();
  // Bob has an actor but no client, so he stands for a player who is not in.
  const bob = server.actor(newResident(server, { id: 1_005_000, name: 'Bob', lookFace: 0, avatarUrl: '' }, 0));
  const prize = { title: 'Prize', text: '', goods: goods({ [gold]: 1 }) };
  for (const actor of [ada, bob]) sendMail(actor, prize);
  for (let i = 0; i < 120; i++) for (const actor of [ada, bob]) sendMail(actor, { title: 'News', text: '' });
  const { mails } = mailbox.of(ada.player);
  // Of 121 mails 100 stay. The prize is the oldest, but it holds goods, so 21 of the news go
  // instead.
  expect([mails.length, mails[0].title]).toEqual([100, 'Prize']);
  expect([parseMailNew, parseMailDel].map((message) => client.heard(message).length)).toEqual([121, 21]);
  for (let i = 0; i < 120; i++) for (const actor of [ada, bob]) sendMail(actor, prize);
  // Ada keeps all 121 prizes, above the usual 100, while Bob's box stays at 100.
  expect([ada, bob].map(({ player }) => mailbox.of(player).mails.length)).toEqual([121, 100]);
});
