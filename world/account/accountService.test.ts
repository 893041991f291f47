/*
 * Sends a login and a sign-up through the account service's routes and expects the same code from
 * both, so an operator's name is refused from elsewhere.
 */
import md5 from 'blueimp-md5';
import { expect, test } from 'vitest';
import { Accounts } from './Accounts';
import { accountService } from './accountService';

test.each([
  ['gm', true, 1],
  ['gm', false, 2],
  ['ada', false, 1],
])('%s, from this machine: %s, gets code %i at the login and at signing up', (name, fromThisMachine, code) => {
  // Each path needs new accounts: the login creates the name, and signing up would then find it
  // taken.
  const fields = new URLSearchParams({ uname: name, token: md5(`${name}salt`), sdk: '0', account: name, pw: md5('secret1') });
  for (const path of ['/lunarok/kd/sdk/login_req.php', '/lunarok/kd/sdk/xaccount/create_account.php'])
    expect(accountService(new Accounts('salt'), 'key')[path](fields, { text: '', fromThisMachine })).toMatchObject({ code });
});
