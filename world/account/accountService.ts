import type { Asked, Routes } from '../http/Answering';
import type { Accounts } from './Accounts';

/** The channels on which an account only needs a name. */
const LOGIN_FREE = ['0', '2'];

/** Accounts that may enter servers in maintenance, and are operators there. */
export const WHITE_LIST = ['tester', 'gm'];

/** Operators' accounts have no password, so they work from this machine only. */
export const mayUse = (name: string, asked: Pick<Asked, 'fromThisMachine'>): boolean => asked.fromThisMachine || !WHITE_LIST.includes(name);

/** Whether an account starts as a long-time player: "veteran", "veteran2" and so on. */
export const isVeteran = (name: string): boolean => name.startsWith('veteran');

/** The account service: logins, sign-ups and the played servers of accounts. Clients identify themselves with `checkKey`. */
export function accountService(accounts: Accounts, checkKey: string): Routes {
  const text = (fields: URLSearchParams, name: string) => fields.get(name) ?? '';
  const played = (fields: URLSearchParams) => accounts.find(Number(fields.get('uid')));
  return {
    '/lunarok/kd/sdk/login_req.php': (fields, asked) => {
      if (!mayUse(text(fields, 'uname'), asked)) return { code: 2 };
      const account = accounts.login(text(fields, 'uname'), text(fields, 'token'), LOGIN_FREE.includes(text(fields, 'sdk')));
      if (!account) return { code: 2 };
      const { uid, token, name, history } = account;
      return { code: 1, resp: { uid, token, sdkuid: name, svr: history[0] ?? 0, nick: encodeURIComponent(name) }, param: {} };
    },

    '/lunarok/kd/sdk/xaccount/create_account.php': (fields, asked) => ({
      code: mayUse(text(fields, 'account'), asked) && accounts.signUp(text(fields, 'account'), text(fields, 'pw')) ? 1 : 2,
    }),

    '/lunarok/kd/sdk/svr_req.php': (fields) => {
      const account = played(fields);
      const server = Number(fields.get('svr'));
      if (account && server > 0) account.history = [server, ...account.history.filter((id) => id !== server)];
      return {};
    },

    '/lunarok/kd/sdk/get_svr_history.php': (fields) => ({ code: 1, history: played(fields)?.history ?? [] }),

    [`/lunarok/kd/newsdk/router/h/${checkKey}/m/login/s/check_login/p/all/f/check/`]: (fields, asked) => ({
      code: asked.fromThisMachine && WHITE_LIST.includes(text(fields, 'uname')) ? 1 : 0,
    }),

    '/lunarok/log/log.php': () => '',
  };
}
