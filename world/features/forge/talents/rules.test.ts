import { expect, it } from 'vitest';
import { ITEM_SWAP_TYPE } from '#game/ui/hero/campTemple/ITEM_SWAP_TYPE';
import { Item } from '#wire/Item';
import { CreateItemSwap, OnItemSwapRet } from '#wire/Msgh5new';
import { documents } from '#world/content/tables/documents';
import { RED, specialTalent } from '#world/features/hero/talents/kinds';
import { addTalent } from '#world/features/hero/talents/talents';
import { addHero, amountOf, give } from '#world/game/goods';
import { Tables } from '#world/game/Tables';
import { RawClient } from '#world/game/testing/RawClient';
import { openServer } from '#world/game/testing/smallWorld';

const FIRST_OF_THREE = 101100;
const SWAPS = 12;

it.each([
  ['talent', ITEM_SWAP_TYPE.TIEM_SWAP_TALENT, Item.talentDust, 200],
  ['hero', ITEM_SWAP_TYPE.TIEM_SWAP_CARD, Item.swapStone, 40],
])('each swap of a %s that is paid offers something else than the one before', (_what, kind, itemType, price) => {
  const server = openServer({ tables: new Tables(documents()) });
  const ada = new RawClient(server).enter(1001);
  const [session] = server.playing;
  const id =
    kind === ITEM_SWAP_TYPE.TIEM_SWAP_CARD
      ? addHero(session, FIRST_OF_THREE, 1, 7).idCard
      : addTalent(session, specialTalent(11, RED)).idTalent;
  give(session, [{ itemType, amount: SWAPS * price }]);
  const offers = Array.from({ length: SWAPS }, () => ada.say(CreateItemSwap, { kind, id }).heard(OnItemSwapRet)[0].targetType);
  expect(offers.filter((offer, i) => !offer || offer === offers[i - 1])).toEqual([]);
  expect(amountOf(session.player, itemType)).toBe(0);
});
