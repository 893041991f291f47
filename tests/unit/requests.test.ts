import { expect, it } from 'vitest';
import { allMessages } from '#wire/protocol';
import { sampleFrame } from '#wire/testing/sample';
import { documents } from '#world/content/tables/documents';
import { foundRules } from '#world/game/foundRules';
import { Tables } from '#world/game/Tables';
import { RawClient } from '#world/game/testing/RawClient';
import { openServer } from '#world/game/testing/smallWorld';
import { gameCode } from './gameCode';

/** The connection itself answers these requests. They don't reach any feature. */
const OF_THE_LINK = ['MsgLogin.create', 'MsgReconnect.CreateReconnectReq', 'Msgdbthread.CreatePing'];

it('the local world answers every request that the game sends', () => {
  const code = gameCode();
  const unanswered = allMessages.filter(({ layout }) => layout.side === 'client' && !foundRules.knows(layout)).map(({ name }) => name);
  // The protocol contains a few more requests, which the game never sends. The function that builds a request has the request's name:
  // "MsgMap.CreateRelive".
  const isSent = (name: string) => new RegExp(`\\b${name}\\b`).test(code);
  const hasBuilder = (name: string) => new RegExp(`static (readonly )?${name.split('.')[1]}\\b`).test(code);
  expect(unanswered.filter((name) => isSent(name) || !hasBuilder(name)).sort()).toEqual(OF_THE_LINK);
});

it('the local world also answers when it refuses a request that a window waits for', () => {
  const sent = [...gameCode().matchAll(/(?:\.send\(|sendNext\(\w+,)\s*(Msg\w+\.\w+)\(/g)].map(([, name]) => name);
  const awaited = allMessages.filter(({ name, layout }) => layout.side === 'client' && sent.includes(name));
  expect(awaited.length).toBeGreaterThan(200);
  const ada = new RawClient(openServer({ tables: new Tables(documents()), veteran: () => 'ada' })).logIn(1001);
  const silent = awaited.filter(({ layout }) => {
    // Reading the names forgets them, so that only those of the answer are left.
    void ada.names;
    // With a 1 in all fields, hardly any request makes sense.
    return !ada.sayFrame(sampleFrame(layout, () => 0.3)).names.length;
  });
  // This one is answered for each kind of package, and item 1 is none.
  expect(silent.map(({ name }) => name)).toEqual(['MsgCommon.ReusItemOpenPackageReq']);
});
