/*
 * Tests how a role gets its name, from the request that checks a name to the record sent over
 * `TestLink`. The random seed is set anew before each test, so the names are the same in each run.
 */
import { beforeEach, expect, it } from 'vitest';
import { InitGameCfg } from '#core/host/GameCfg';
import { Observer } from '#core/host/Observer';
import { TestLink } from '#game/msg/testing/TestLink';
import { testHost } from '#platform/host/testing/TestHost';
import { seedRandom } from '#platform/random';
import { Evt } from '#wire/Evt';
import { fallbackName, WndName } from './WndName';

beforeEach(() => seedRandom(1));

const names = (link: TestLink) => link.taken().map(([, record]) => (record as { name: string }).name);

it('tries five names of the lists, then names of its own; a new creation begins anew', () => {
  const link = TestLink.open();
  WndName.Ins.CheckOpen();
  // Retries 1 to 4 still take names of the lists, which makes five with the first call; retries 5
  // and 6 reach the limit and use the time.
  for (let i = 0; i < 6; i++) WndName.Ins.CheckOpen(true);
  WndName.Ins.CheckOpen();
  const [ofLists, own] = [/^[A-Z][a-z]+[A-Z][a-z]+$/, /^[0-9a-z]{8,15}$/].map((pattern) => expect.stringMatching(pattern));
  expect(names(link)).toEqual([...new Array(5).fill(ofLists), own, own, ofLists]);
});

it('creates one role for a login, and none with a name that was checked for an earlier one', () => {
  const link = TestLink.open();
  InitGameCfg({ urls: { wfilter: 'http://words.example' } });
  const answerAll = () => {
    // The loop runs over a copy because answered requests leave the list. Each answer returns the
    // text unchanged, which accepts the name.
    for (const request of [...testHost.requests]) request.answer(new URL(request.url).searchParams.get('src') ?? '');
    return names(link).length;
  };
  for (const _ of [1, 2]) WndName.Ins.CheckOpen();
  // Both names were asked about, but only the second belongs to the current attempt, so one role
  // is created.
  expect([testHost.requests.length, answerAll()]).toEqual([2, 1]);
  WndName.Ins.CheckOpen();
  Observer.dispatchEvent(Evt.relogin);
  // The relogin came before the answer, so the accepted name creates nothing.
  expect([testHost.requests.length, answerAll()]).toEqual([1, 0]);
});

it('has short names at any time', () => {
  // In base 36, 1e25 has 17 digits even without random ones, so no try is short enough and the
  // name is cut to 15.
  expect(fallbackName(1e25).length).toBe(15);
});
