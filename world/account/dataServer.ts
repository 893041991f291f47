import { nextTimeOfWeek } from '../game/calendar';
import type { Routes } from '../http/Answering';
import { groupText, noticeText, privacyPolicy, userAgreement } from './notices';
import { entryOf, gameServers } from './servers';

const RECOMMENDED = 1;
/** New servers open on Fridays at ten. */
const nextOpening = (now: number) => nextTimeOfWeek(now, 5, 10);

/**
 * The data server: server lists, notices and agreements. `addressOf` returns a game server's address without a scheme, and `clock` the time
 * in milliseconds.
 */
export function dataServer(addressOf: (serverId: number) => string, clock: () => number): Routes {
  const list = (wanted: (id: number) => boolean) => ({
    code: 1,
    s_serverIp: gameServers.filter(({ id }) => wanted(id)).map((server) => entryOf(server, addressOf(server.id))),
    gsnum: gameServers.length,
    recommend_gs: RECOMMENDED,
  });
  return {
    // The servers that the login window shows: the requested one and the newest.
    '/get_welcome': (fields) => {
      const asked = Number(fields.get('gsid')) || RECOMMENDED;
      return list((id) => id === asked || id === gameServers.length);
    },
    '/get_svrinfo': (fields) => {
      const [first, last] = [Number(fields.get('begin_s')), Number(fields.get('end_s'))];
      return list((id) => id >= first && (!last || id <= last));
    },
    '/get_svrlist2': () => ({ ...list(() => true), newgs: gameServers.filter((server) => server.isNew).map(({ id }) => id) }),
    '/get_notify': () => ({ v: 1, new_gs_ts: nextOpening(clock() / 1000), content: noticeText }),
    '/get_sdk_cfg': () => ({ 1: encodeURIComponent(groupText) }),
    '/get_battle_server': () => ({ host: addressOf(RECOMMENDED).split('/')[0] }),
    // If the answer is the same text, nothing in it is offensive. One word is replaced as an example.
    '/gobw/mossveil_wfilter': (fields) => (fields.get('src') ?? '').replace(/nitwit/gi, '******'),
    '/agreement/user.json': () => userAgreement,
    '/agreement/privacy.json': () => privacyPolicy,
    '/relc_qp7/ver/morvide/desc/usernormal.json': () => userAgreement,
  };
}
