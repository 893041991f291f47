import { expect, test, vi } from 'vitest';
import { ZxCardMgr } from '#game/model/ZxCardMgr';
import { setLogSink } from '#platform/log';
import { random, seedRandom } from '#platform/random';
import { Evt } from '#wire/Evt';
import { frameOf } from '#wire/frame';
import { InBuffer } from '#wire/InBuffer';
import * as MsgCard2 from '#wire/MsgCard2';
import * as MsgGuild from '#wire/MsgGuild';
import * as MsgShop2 from '#wire/MsgShop2';
import { allMessages, type NamedMessage } from '#wire/protocol';
import { CountedBuffer, damaged, sampleFrame } from '#wire/testing/sample';
import { PreProcessMsg } from './PreProcessMsg';
import { hearing } from './testing/hearing';
import { receive } from './testing/TestLink';

const HEADER_SIZE = 4;

test('a message that fails is logged, and the next one is read', () => {
  const lines: string[] = [];
  setLogSink((_, text) => lines.push(text));
  vi.spyOn(ZxCardMgr.Ins, 'parseCardInfoAdd').mockImplementation(() => {
    throw new Error('no such hero');
  });
  receive(MsgCard2.parseCardInfoAdd);
  expect(lines.join()).toContain('message 6000-1: Error: no such hero');

  const heard = hearing(Evt.shopRefreshAnswered);
  receive(MsgShop2.OnRefreshShopRet, { shopType: 5, suc: 1 });
  expect(heard).toEqual([1]);
});

test.each([
  ['no header', []],
  ['a type that nobody reads', [0xff, 0xff, 0, 0, 1]],
  ['no action', [0x70, 0x17, 0, 0]],
  ['an unknown action', [0x70, 0x17, 0, 0, 255]],
])('leaves %s alone', (_, bytes) => {
  const lines: string[] = [];
  setLogSink((_, text) => lines.push(text));
  PreProcessMsg(new InBuffer(Uint8Array.from(bytes)));
  expect(lines).toEqual([]);
});

test('every message type of the server has a reader', () => {
  setLogSink(() => {});
  const isRead = ({ layout }: NamedMessage) => {
    const buf = new InBuffer(frameOf(layout).buffer);
    PreProcessMsg(buf);
    return buf.left < buf.size - HEADER_SIZE;
  };
  const unread = allMessages.filter((message) => message.layout.side === 'server' && !isRead(message));
  // The client only sends this type.
  expect(unread.map(({ name }) => name)).toEqual(['MsgActivity2.OnIgnored2']);
});

/** This makes a hundred thousand frames in all. */
const DAMAGES = 170;

test('no damage to a frame gets past the dispatcher or keeps it busy', () => {
  setLogSink(() => {});
  seedRandom(31);
  for (const { name, layout } of allMessages.filter((message) => message.layout.side === 'server')) {
    const frame = sampleFrame(layout, random);
    for (let i = 0; i < DAMAGES; i++) {
      const buf = new CountedBuffer(damaged(frame, random));
      PreProcessMsg(buf);
      if (buf.reads > buf.allowed) throw new Error(`${name} was read ${buf.reads} times in ${buf.size} bytes`);
    }
  }
  const heard = hearing(Evt.guildCreationAnswered);
  receive(MsgGuild.OnCREATEGUILDRet, { code: 3 });
  expect(heard).toEqual([3]);
});
