import { DailyFlag } from '#wire/DailyFlag';
import * as wire from '#wire/Msgh5new';
import { UserData } from '#wire/UserData';
import type { Actor } from '#world/game/Actor';
import { dayNumber } from '#world/game/calendar';
import { answer, type Feature } from '#world/game/Feature';

/** Settings and marks that the client stores on the server, as numbers under keys. */
export const rules = (): Feature => ({
  upToDate: lookAtEverything,
  atLogin: (session) => {
    tellUserData(session);
    session.send(wire.parseUserDataInfoList);
  },
  answers: [
    answer(wire.CreateSetDIYDataReq, (session, { key, value }) => {
      session.player.userData[key] = value;
      session.send(wire.DiyRet, { key });
    }),
  ],
});

/** The first three user data of each mode with records. Together they are the second at which the player last closed its records. */
const LAST_LOOKS = [UserData.arenaLastLookMillions, UserData.talentLastLookMillions, UserData.mineLastLookMillions];

/** Sets the marks for what the player has seen before: functions, packs, records, and what calls him once a day. */
function lookAtEverything({ player: { userData }, server, now }: Actor): void {
  // All bits that the client uses.
  Object.assign(userData, { [UserData.newFunctionMarks1]: 2 ** 30 - 2, [UserData.newFunctionMarks2]: 2 });
  for (const key of [UserData.gift1049Seen, UserData.gift1050Seen, UserData.gift1058Seen, UserData.gift1082Seen]) userData[key] = 0;
  for (const first of LAST_LOOKS)
    for (const [i, digits] of [Math.floor(now / 1e6), Math.floor(now / 1000) % 1000, now % 1000].entries()) userData[first + i] = digits;
  userData[UserData.noticeReadDay] = userData[UserData.preNoticeReadDay] = dayNumber(server.openedAt, now);
  userData[UserData.dailyBitsResetTime] = now;
  userData[UserData.dailyBits1] = Object.values<number>(DailyFlag).reduce((bits, flag) => bits | (1 << flag), 0);
}

/** The client replaces all its data with this list. */
export function tellUserData(actor: Actor): void {
  const values = Object.entries(actor.player.userData).map(([key, value]) => ({ key: Number(key), value }));
  actor.send(wire.parseDiyData, values);
}
