import { expect, it } from 'vitest';
import { Attr } from '#wire/Attr';
import { Item } from '#wire/Item';
import { OnAttr } from '#wire/MsgRoleAttr';
import type { Actor } from './Actor';
import { refuseUnless } from './Feature';
import { attributeOf, give, setAttribute } from './goods';
import { leftovers, leftoversOf, mailLeftovers } from './leftovers';
import { mailbox } from './mail';
import { playerPart } from './parts';
import { RawClient } from './testing/RawClient';
import { openServer, rulesOf } from './testing/smallWorld';

const claims = playerPart('leftovers test', () => ({ taken: [] as number[] }));

/** Marks first and checks afterwards, as a faulty rule would. */
function claim(actor: Actor, amount: number, check = () => {}): void {
  claims.of(actor.player).taken.push(amount);
  setAttribute(actor, Attr.vipLevel, amount);
  give(actor, [{ itemType: Item.gold, amount }]);
  check();
}

const broken = (): never => {
  throw new Error('a broken rule');
};

it('mails what can be claimed, whatever fails before and after it, and undoes what has failed', () => {
  const log: string[] = [];
  const adds = [
    leftovers.add(broken),
    leftovers.add((actor) => [
      {
        title: 'Tower',
        claims: [
          () => claim(actor, 1),
          () => claim(actor, 2, () => refuseUnless(false, 'refused')),
          () => claim(actor, 3, broken),
          () => claim(actor, 4),
        ],
      },
    ]),
    leftovers.add(function* (actor) {
      yield { title: 'Mine', claims: [() => claim(actor, 5)] };
      broken();
    }),
    leftovers.add((actor) => [{ title: 'Well', claims: [() => claim(actor, 6)] }]),
  ];
  const server = openServer({ rules: rulesOf({ 'a/b': { adds } }), log: (line) => log.push(line) });
  const ada = new RawClient(server).enter(1001);
  const [session] = server.playing;
  const gold = attributeOf(session.player, Item.gold);
  ada.heard(OnAttr);
  log.length = 0;

  mailLeftovers(session, leftoversOf);

  expect(mailbox.of(session.player).mails.at(-1)).toMatchObject({
    text: expect.stringContaining(': Tower, Mine, Well.'),
    goods: [{ itemType: Item.gold, amount: 1 + 4 + 5 + 6 }],
  });
  expect([claims.of(session.player).taken, attributeOf(session.player, Item.gold) - gold]).toEqual([[1, 4, 5, 6], 0]);
  expect(ada.heard(OnAttr).map(({ value }) => value)).toEqual([1, 4, 5, 6]);
  expect(log).toHaveLength(3);
  expect(log.every((line) => /leftovers.*a broken rule/s.test(line))).toBe(true);
});
