/** The answers to a login, the session, and its resumption after a lost link. */
import { i32, i64, text, unused } from './layout';
import { messageType } from './message';

const { client, server } = messageType(6024);

export const CreateReconnectReq = client(2, { idAccount: i64, version: i32, session: text(32) });
export const OnSession = server(1, { session: text(32) });
/** `outcome` 0 means that the session continues. */
export const OnReconnectRet = server(3, { outcome: i32 });
/** What `OnLoginRet` says of a login. The client shows any other number. */
export const LoginOutcome = {
  accepted: 1987666,
  /** The client has to be loaded again. */
  outdated: 1411,
  refused: 1502,
} as const;
export const OnLoginRet = server(4, { idAccount: i64, outcome: i32, unused1: unused(i64), unused2: unused(text(32)) });
/** The account has no role yet. */
export const OnNoRole = server(5);
/** The new role was created. */
export const OnBtn_AfterNameLogin = server(7);
