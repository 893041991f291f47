import { fillTable } from '#game/data/reader/testing/fillTable';
import { s_item_type } from '#game/data/tables/s_item_type';
import { PreProcessMsg } from '#game/msg/PreProcessMsg';
import { useTestHost } from '#platform/host/testing/TestHost';
import { setLogSink } from '#platform/log';
import { resetAll } from '#platform/reset';
import { Attr } from '#wire/Attr';
import { frameOf } from '#wire/frame';
import { InBuffer } from '#wire/InBuffer';
import type { Field, GivenOf } from '#wire/layout';
import * as MsgAchieve2 from '#wire/MsgAchieve2';
import * as MsgCard2 from '#wire/MsgCard2';
import * as MsgRoleAttr from '#wire/MsgRoleAttr';
import * as MsgUserInfo from '#wire/MsgUserInfo';
import type { MessageLayout } from '#wire/message';
import { type Figure, median } from '../Figure';

const ITEM_TYPES = 2000;
const CARDS_A_LIST = 250;
const LARGE = 10;

const many = <T>(n: number, make: (i: number) => T): T[] => Array.from({ length: n }, (_, i) => make(i));

const itemTypes = many(ITEM_TYPES, (i) => ({ sk_id: i + 1, sk_package_type: 1 + (i % 8) }));

/** The messages of a login. With `size` 1 the player has 300 items, 100 pieces of equipment and 60 heroes. */
function loginFrames(size: number): Uint8Array[] {
  const frames: Uint8Array[] = [];
  const send = <B extends Field>(message: MessageLayout<B>, record: GivenOf<B>) => void frames.push(frameOf(message, record).buffer);
  const cards = many(60 * size, (i) => ({ idCard: 2 ** 40 + i, idCardType: 100100 + (i % 50), u8Lev: i % 200, u32Star: i % 15 }));
  const activities = many(40 * size, (i) => 10000 + i);
  const lines = activities.flatMap((ActID) => many(8, (n) => ActID * 1000 + n + 1));

  send(
    MsgRoleAttr.parseItemAddList,
    many(300 * size, (i) => ({ ID: 2 ** 41 + i, TypeID: 1 + (i % ITEM_TYPES), amount: i })),
  );
  send(
    MsgRoleAttr.parseEquipAddList,
    many(100 * size, (i) => ({ ID: 2 ** 42 + i, TypeID: 21000 + (i % 400), owner: i % 2 ? cards[i % cards.length].idCard : 0 })),
  );
  for (let i = 0; i < cards.length; i += CARDS_A_LIST) send(MsgCard2.parseCardInfoList, cards.slice(i, i + CARDS_A_LIST));
  send(MsgUserInfo.processLoginSuc, new Map([[Attr.roleId, 2 ** 40]]));
  send(
    MsgAchieve2.parseAcieveUserValList,
    many(80 * size, (i) => ({ achieveType: 110000 + i, curVal: i })),
  );
  send(
    MsgCard2.parseVersion,
    activities.map((ActID) => ({ ActID, version: 1 })),
  );
  send(
    MsgCard2.parseAllActInfoOnEnter,
    activities.map((ActID) => ({ ActID, title: 'Feast of the full moon' })),
  );
  send(
    MsgCard2.parseAllActInfoActItemOnEnter,
    lines.map((id) => ({ id, maxPrg: 5, title: 'Win five fights', itemType: [100, 101], itemNum: [5, 500], eGetType: 2 })),
  );
  send(
    MsgCard2.parseAllActInfoDetailInfoOnEnter,
    activities.map((ActID) => ({ lineId: ActID * 1000 + 1, curPrg: 3 })),
  );
  return frames;
}

/** The time in milliseconds for a number of logins, each into a new game. The tables are already filled, as after a first login. */
function timed(frames: readonly Uint8Array[], logins: number): number {
  let took = 0;
  for (let i = 0; i < logins; i++) {
    useTestHost();
    resetAll();
    setLogSink(() => {});
    fillTable(s_item_type.Ins, itemTypes);
    const start = performance.now();
    for (const frame of frames) PreProcessMsg(new InBuffer(frame));
    took += performance.now() - start;
  }
  return took;
}

/**
 * Compares the login of a player with many items and heroes with that of a player with few. Each round measures one large login and enough
 * small ones for the same number of things, so that both are slowed equally by the garbage collection and by other work on the machine.
 */
export async function bench(): Promise<Figure[]> {
  const [few, much] = [loginFrames(1), loginFrames(LARGE)];
  const rounds = many(60, () => ({ small: timed(few, LARGE) / LARGE, large: timed(much, 1) })).slice(10);
  const figure = (values: readonly number[]) => `${median(values).toFixed(1)} ms`;
  return [
    {
      name: 'a login with ten times the items, heroes and activities',
      value: figure(rounds.map(({ large }) => large)),
      against: `a small one ${figure(rounds.map(({ small }) => small))}`,
      ratio: median(rounds.map(({ small, large }) => large / small)),
      limit: 12,
    },
  ];
}
