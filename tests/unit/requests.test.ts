import { expect, it } from 'vitest';
import { allMessages } from '#wire/protocol';
import { foundRules } from '#world/game/foundRules';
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
