/** Reports about roles and events for the product's statistics services. Each is sent once, and the answers are ignored. */

import { common, encoded } from './common';
import { formatDateTime, systemName } from './device';
import type { EVENT_PARAMS, Fields, ROLE_PARAMS } from './records';
import { HttpPost, SendLog } from './requests';

/**
 * Passed instead of null, because `send` logs a failed request only when it has a callback.
 */
const ignore = () => {};

/** Sends a report to the maker's service. The service compares `sign` with its key. */
function tellMaker(path: string, fields: (sign: string) => Fields): void {
  const service = common.PRODUCT_DATA?.Statistics_LunarOk;
  // The address and the path are joined as they are, so the configured url must bring its own
  // slash. `fields` runs only if the service exists, so without it nothing in the callback is
  // evaluated, such as the scene query.
  if (service) HttpPost(service.url + path, fields(service.key), ignore);
}

const channelFields = (sdkuid: string): Fields => ({
  appid: common.curProductID,
  channel: common.curSDKType,
  sub_channel: common.curChannel,
  channel_accountname: sdkuid,
});

/**
 * `HttpPost` joins fields without encoding them, so the name is encoded here: "a&b" is sent as
 * "a%26b" and cannot start a new field.
 */
const roleFields = (role: ROLE_PARAMS): Fields => ({
  ...channelFields(role.sdkuid),
  uid: role.roleID,
  uname: encoded(role.roleName),
  level: role.roleLevel,
  gs_id: role.serverID,
  equip: common.curPlatform,
});

/**
 * Without product data or a list this is false, so nothing is skipped. The comparison is strict:
 * with [479], the number 479 matches but the text "479" would not.
 */
const filtered = (): boolean => !!common.PRODUCT_DATA?.Statistics_Filter?.includes(common.curSDKType);

function tellKVB(path: string, fields: (appid: string) => Fields): void {
  const service = common.PRODUCT_DATA?.Statistics_KVB;
  // An empty appid turns this service off, even if its url is set.
  if (service?.appid) HttpPost(service.url + path, fields(service.appid), ignore);
}

/**
 * Takes the role first and leaves the appid to `tellKVB`. Here `who` is the role's `uid`, while
 * `roleFields` sends `roleID` as `uid`.
 */
const accountFields = (role: ROLE_PARAMS) => (appid: string) => ({
  appid,
  who: role.uid,
  deviceid: role.sdkuid,
  serverid: role.serverID,
  channelid: common.curSDKType,
  level: role.roleLevel,
  subchid: common.curChannel,
});

function tellWTM(role: ROLE_PARAMS): void {
  const service = common.PRODUCT_DATA?.Statistics_WTM;
  if (!service?.appid) return;
  // The time has whole seconds and a constant fraction, such as "2024-03-05 07:08:09.001".
  HttpPost(
    service.url,
    {
      appId: service.appid,
      appversion: '1',
      msgType: 'role.login',
      accountId: role.sdkuid,
      deviceid: role.sdkuid,
      roleId: role.roleID,
      roleName: encoded(role.roleName),
      roleLevel: role.roleLevel,
      server: role.serverID,
      serverName: encoded(role.serverName),
      loginFlag: 'login',
      channel: common.curSDKType,
      datasource: 'client',
      msgVersion: '2.0',
      timestamp: `${formatDateTime(Date.now())}.001`,
    },
    ignore,
  );
}

/** Wraps a report, so that errors are logged with its name. */
function guarded<T>(name: string, report: (about: T) => void): (about: T) => void {
  return (about) => {
    try {
      report(about);
    } catch (error) {
      // The caller never sees the error, but the rest of the same report is skipped: if the first
      // service's call throws in a login, the other two get nothing.
      SendLog({ msg: name }, error);
    }
  };
}

/** The launch scene; undefined if the channel does not know it. */
function scene(): unknown {
  // `??` turns the null of a missing extension into undefined, but keeps a scene of 0 or an empty
  // text.
  const found = common.curSDKObject?.ExtendAPI('GetScene', null, null) ?? undefined;
  if (found !== undefined) console.log(`from scene: ${found}`);
  return found;
}

export const LunarOk_Register = guarded('LunarOk_Register', (role: ROLE_PARAMS) => {
  tellMaker('Login/open.php', (sign) => ({
    ...channelFields(role.sdkuid),
    scene: scene(),
    sign,
    gs_id: role.serverID,
    equip: common.curPlatform,
  }));
  if (!filtered()) tellKVB('register', accountFields(role));
});

export const LunarOk_Login = guarded('LunarOk_Login', (role: ROLE_PARAMS) => {
  tellMaker('Login/login.php', (sign) => ({ ...roleFields(role), fuid: role.fuid, sign }));
  // The filter stops both services below, but not the report above.
  if (filtered()) return;
  tellKVB('login', accountFields(role));
  tellWTM(role);
});

export const LunarOk_ValidRole = guarded('LunarOk_ValidRole', (role: ROLE_PARAMS) => {
  tellMaker('event/report_valid.php', (sign) => ({ ...roleFields(role), sign }));
  // This report does not consult the filter, unlike register and login.
  tellKVB('effectiver.php', (appid) => ({
    appid,
    who: role.uid,
    rolename: encoded(role.roleName),
    deviceid: role.sdkuid,
    serverid: role.serverID,
    channelid: common.curSDKType,
    level: role.roleLevel,
    subchid: common.curChannel,
    system: systemName(),
    ip: '',
  }));
});

/** Reports a new level. The caller must log errors. */
export function LunarOk_LevelUp(role: ROLE_PARAMS): void {
  tellMaker('Login/uplevel.php', (sign) => ({ ...roleFields(role), sign }));
}

export const LunarOk_Event = guarded('LunarOk_Event', (event: EVENT_PARAMS) => {
  // Neither the key nor the event's `data` is sent.
  tellMaker('event/new_account_event_report.php', () => ({
    appid: common.curProductID,
    channel: common.curSDKType,
    sdk_uid: event.sdkuid,
    event_type: encoded(event.eventName),
  }));
});
