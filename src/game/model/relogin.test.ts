import { readdirSync } from 'node:fs';
import { isDeepStrictEqual } from 'node:util';
import { expect, test, vi } from 'vitest';
import { Observer } from '#core/host/Observer';
import { livingSingletons } from '#core/host/singleton';
import { keptBy } from '#core/host/testing/keptBy';
import { fillTable } from '#game/data/reader/testing/fillTable';
import { s_achieve } from '#game/data/tables/s_achieve';
import { receive } from '#game/msg/testing/TestLink';
import { ZXAccMgr } from '#loader/account/ZXAccMgr';
import { EventDispatcher } from '#platform/events/EventDispatcher';
import { setLogSink } from '#platform/log';
import { random, seedRandom } from '#platform/random';
import { Evt } from '#wire/Evt';
import { LockGroup } from '#wire/MsgCard2';
import { parseActLotteryLogBegin } from '#wire/MsgLottery';
import { allMessages } from '#wire/protocol';
import { sampleRecord } from '#wire/testing/sample';
import { ActInfoMgr } from './ActInfoMgr';
import { ZXComAttrMgr } from './ZXComAttrMgr';
import { ZXPlayerMgr } from './ZXPlayerMgr';

/** The rows of the only table that also contains data of the player. */
const TABLE = /^s_achieve\.(data|records|keys|mAchiList|mAllAchiType|itemCls)$/;

/** Low values would leave lists empty and numbers at 0. */
const plenty = () => 0.25 + 0.75 * random();

/** A session in which the server sends every message, and the player does what leaves traces. */
function playAsAda(): void {
  vi.spyOn(ZXAccMgr.Ins, 'UID', 'get').mockReturnValue('1');
  fillTable(
    s_achieve.Ins,
    [1, 2, 3].map((type) => ({ sk_id: type, sk_achieveType: type, sk_goalVal: 2 })),
    'sk_id',
  );
  s_achieve.Ins.SetNotShowPayAchs([1]);
  s_achieve.Ins.SetSharePrg(1, 3);
  ActInfoMgr.Ins.SetNotShowPayActs([1]);
  ZXPlayerMgr.Ins.MsgForbit(7, true);
  seedRandom(5);
  for (const { layout } of allMessages) if (layout.side === 'server') receive(layout, sampleRecord(layout.body, plenty));
  // These things were not finished when she left.
  receive(parseActLotteryLogBegin, { lotteryId: 5 });
  receive(LockGroup, { group: 128 });
  ZXPlayerMgr.Ins.Asked(7, 12);
  ActInfoMgr.Ins.LastReceiveGiftAct = 7;
  ZXComAttrMgr.Ins.mTmpNickName = 'Ada';
}

type Fields = Record<string, unknown>;

/** The members whose values differ from those of a new object. */
function remains(manager: object): string[] {
  const fresh = new (manager.constructor as new () => Fields)();
  const held = manager as Fields;
  return Object.keys(held)
    .filter((key) => !(held[key] instanceof EventDispatcher) && !isDeepStrictEqual(held[key], fresh[key]))
    .map((key) => `${manager.constructor.name}.${key}`);
}

test('nothing of one player is left for the next', () => {
  const failed: string[] = [];
  setLogSink((_, text) => void (text.startsWith('message ') && failed.push(text)));
  const model = new Set([...readdirSync(import.meta.dirname).map((file) => file.replace('.ts', '')), s_achieve.name]);
  const managers = () => livingSingletons().filter((manager) => model.has(manager.constructor.name));
  playAsAda();
  // The tables are empty, as at the first login.
  expect(failed).toEqual([]);
  const untouched = managers().filter((manager) => !remains(manager).length);
  expect(untouched.map((manager) => manager.constructor.name)).toEqual([]);

  Observer.dispatchEvent(Evt.relogin);
  const kept = managers().flatMap(keptBy);
  const left = managers().flatMap(remains);
  expect(left.filter((member) => !kept.includes(member) && !TABLE.test(member))).toEqual([]);
});
