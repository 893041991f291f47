/*
 * Checks the chat protocol's packing and unpacking against frames written out byte by byte in hex.
 * Messages are compared in both directions, so a mistake made alike in writer and reader still
 * fails.
 */
import { expect, it } from 'vitest';
import { ChatMessageType, PackageType, packJson, packMessage, packPackage, unpackMessage, unpackPackages } from './pomelo';
import { hex } from './testing/hex';

it('packs a request with its id and route', () => {
  const body = packMessage({ type: ChatMessageType.request, id: 121, route: 'a.b', body: { x: 1 } });
  // The length 0D is 13: flag, id 79 (121), route length, 3 route bytes and 7 of JSON.
  expect(packPackage(PackageType.data, body)).toEqual(hex('04 00 00 0D 00 79 03 61 2E 62 7B 22 78 22 3A 31 7D'));
  expect(packPackage(PackageType.heartbeat)).toEqual(hex('03 00 00 00'));
});

it.each([
  ['a notification', ChatMessageType.notify, '02 03 61 2E 62 7B 7D', { route: 'a.b', body: {} }],
  ['an answer', ChatMessageType.response, '04 79 7B 7D', { id: 121, body: {} }],
  ['a push', ChatMessageType.push, '06 01 61 5B 5D', { route: 'a', body: [] }],
])('reads %s as it was written', (_, type, bytes, message) => {
  expect(packMessage({ type, ...message })).toEqual(hex(bytes));
  // `toEqual` ignores undefined properties, so the absent id or route need not be listed.
  expect(unpackMessage(hex(bytes))).toEqual({ type, ...message });
});

it.each([
  ['a push', '07 01 02 5B 5D', { type: ChatMessageType.push, id: undefined, route: 'onChat', body: [] }],
  ['a request', '01 79 01 02 7B 7D', { type: ChatMessageType.request, id: 121, route: 'onChat', body: {} }],
  ['a route that was never announced', '07 01 03 5B 5D', undefined],
])('reads %s with a shortened route', (_, bytes, message) => {
  // 01 02 is 258, high byte first; `msgList` at 2 would match if only the low byte counted.
  expect(unpackMessage(hex(bytes), { msgList: 2, onChat: 258 })).toEqual(message);
});

it('writes letters of other scripts so that no encoding can spoil them', () => {
  // The emoji is two UTF-16 units, each escaped separately.
  expect(String.fromCharCode(...packJson({ n: 'é😀' }))).toBe('{"n":"\\u00e9\\ud83d\\ude00"}');
});

it('splits a frame into its packages and leaves out one that is cut off', () => {
  // The last package announces 4 bytes but has 1.
  const frame = hex('03 00 00 00 04 00 00 02 01 02 05 00 00 04 01');
  expect(unpackPackages(frame)).toEqual([
    { type: PackageType.heartbeat, body: hex('') },
    { type: PackageType.data, body: hex('01 02') },
  ]);
});

// In turn: empty input, unknown type 15, no body, broken JSON, and a route length of 255 that
// leaves no body.
it.each(['', '1E 00', '04', '04 79 7B', '06 FF 61 7B 7D'])('takes "%s" for no message', (bytes) => {
  expect(unpackMessage(hex(bytes))).toBeUndefined();
});
