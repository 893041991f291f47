import { expect, it } from 'vitest';
import { ITEM_SWAP_TYPE } from '#game/ui/hero/campTemple/ITEM_SWAP_TYPE';
import { ONE_KEY_STAR } from '#game/ui/hero/fusion/starUpRules';
import { Item } from '#wire/Item';
import * as wire from '#wire/Msgh5new';
import { CreateCardAutoUpStar } from '#wire/MsgT7VQ2';
import { documents } from '#world/content/tables/documents';
import { addHero, amountOf, give } from '#world/game/goods';
import { Tables } from '#world/game/Tables';
import { RawClient } from '#world/game/testing/RawClient';
import { openServer } from '#world/game/testing/smallWorld';

const NERIDA = 101004;
const PRICE = 20;

it.each([
  ['by one key', (player: RawClient) => player.say(CreateCardAutoUpStar)],
  ['for a star', (player: RawClient, [main, , ...rest]: number[]) => player.say(wire.CreateUPSTARReq, { idCard: main, idMaterials: rest })],
  ['for his parts', (player: RawClient, ids: number[]) => player.say(wire.CreateRecCard, { idCards: [ids[3]], reset: 0 })],
])('an offer that was paid for waits for the next hero of his kind if its own is used up %s', (_, useUp) => {
  const server = openServer({ tables: new Tables(documents()) });
  new RawClient(server).enter(1).hangUp();
  const actor = server.actor(server.players[0]);
  give(actor, [
    { itemType: Item.swapStone, amount: 2 * PRICE },
    { itemType: Item.breakthroughStone, amount: 100 },
  ]);
  const ids = [1, 2, 3, 4].map(() => addHero(actor, NERIDA, 1, ONE_KEY_STAR).idCard);
  const ask = (player: RawClient, id: number) => {
    const [{ targetType }] = player.say(wire.CreateItemSwap, { kind: ITEM_SWAP_TYPE.TIEM_SWAP_CARD, id }).heard(wire.OnItemSwapRet);
    return [targetType, amountOf(actor.player, Item.swapStone)];
  };
  const [offer, left] = ask(new RawClient(server).logIn(1), ids[3]);
  const player = new RawClient(server).logIn(1);
  useUp(player, ids);
  expect([left, actor.player.heroes[ids[3]], ask(player, ids[1])]).toEqual([PRICE, undefined, [offer, PRICE]]);
  expect(ask(player, addHero(actor, NERIDA, 1, ONE_KEY_STAR).idCard)[1]).toBe(0);
});
