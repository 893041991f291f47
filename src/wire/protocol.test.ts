import { readdirSync } from 'node:fs';
import { expect, it } from 'vitest';
import { random, seedRandom } from '#platform/random';
import { readRecord } from './codec';
import { frameOf, readHeader } from './frame';
import * as MsgCard2 from './MsgCard2';
import * as Msgdbthread from './Msgdbthread';
import * as MsgGuild from './MsgGuild';
import * as Msgh5new from './Msgh5new';
import * as MsgUserInfo from './MsgUserInfo';
import type { MessageLayout } from './message';
import { allMessages, findMessage } from './protocol';
import { CountedBuffer, damaged, sampleFrame } from './testing/sample';

it('gives each message a number of its own', () => {
  const numbers = new Map<string, string>();
  const clashes: string[] = [];
  for (const { name, layout } of allMessages) {
    const key = `${layout.side} ${layout.type} ${layout.action}`;
    if (numbers.has(key)) clashes.push(`${numbers.get(key)} ${name}`);
    numbers.set(key, name);
  }
  // These pairs share a number on purpose.
  expect(clashes).toEqual(['MsgMap.CreateBattleEnd MsgMap.CreateEndMap', 'MsgTalk.createBarrage MsgTalk.createTestTalk']);
});

it('knows every file of messages', () => {
  const files = readdirSync(import.meta.dirname).flatMap((file) => /^(Msg\w+)\.ts$/.exec(file)?.[1] ?? []);
  expect(new Set(allMessages.map(({ name }) => name.split('.')[0]))).toEqual(new Set(files));
});

it('finds a message by its numbers, also where the body has no action', () => {
  expect(findMessage('client', 4016, 14)?.layout).toBe(Msgdbthread.CreatePing);
  expect(findMessage('client', 6027, 77)?.name).toBe('MsgLogin.create');
  expect(findMessage('server', 6000, 255)).toBeUndefined();
});

it.each<[string, MessageLayout, number]>([
  ['login record', MsgUserInfo.processLoginSuc, 775],
  ['card', MsgCard2.parseCardInfoAdd, 8 + 127],
  ['formation', Msgh5new.parseFormInfo, 126],
  ['activity', MsgCard2.parseActInfoCreate, 232],
  ['activity progress', MsgCard2.parseActInfoUpdate, 57],
  ['treasure round', Msgh5new.parseNationalTreasure, 932],
  ['guild fort', MsgGuild.parseUpdateGuildBattleFort, 352],
])('knows the size of a %s', (_, message, bytes) => {
  expect(frameOf(message).size).toBe(5 + bytes);
});

it('reads whatever is left of a damaged message, and not one item more', () => {
  seedRandom(8);
  for (const { name, layout } of allMessages) {
    const frame = sampleFrame(layout, random);
    for (let i = 0; i < 20; i++) {
      const buf = new CountedBuffer(damaged(frame, random));
      readHeader(buf);
      if (layout.action !== undefined) buf.popUint8();
      readRecord(buf, layout);
      if (buf.reads > buf.allowed) throw new Error(`${name} was read ${buf.reads} times in ${buf.size} bytes`);
    }
  }
});
