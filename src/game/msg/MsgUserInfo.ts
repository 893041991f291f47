/*
 * Turns the server's login record into a running session. The values are stored in the two data
 * sets of ZXComAttrMgr first, because the later steps query them there. Then the login times are
 * stamped, the role is reported, and loginDone goes out before the login and loading windows are
 * told. The closing step lets further managers finish their login, checks the platform picture,
 * and compares the role with the first one of this run, whose id is the only state kept here.
 */
import { log } from '#core/host/log';
import { Observer } from '#core/host/Observer';
import { page } from '#core/host/page';
import { BattleMgr } from '#game/battle/flow/BattleMgr';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { ShopFlag } from '#game/flag/shop/ShopFlag';
import { ZXFlagMgr } from '#game/flag/ZXFlagMgr';
import { RunMapOtherDataMgr } from '#game/map/run/RunMapOtherDataMgr';
import { ActInfoMgr } from '#game/model/ActInfoMgr';
import { gPlatUserInfo } from '#game/model/PlatformUserInfo';
import { ClearSvrData } from '#game/model/time';
import { ZXComAttrMgr } from '#game/model/ZXComAttrMgr';
import { ZXGuildMgr } from '#game/ui/guild/home/ZXGuildMgr';
import { LowFrameMgr } from '#game/ui/hub/LowFrameMgr';
import { FundDataMgr } from '#game/ui/shop/packs/FundDataMgr';
import { ZXLevPackageMgr } from '#game/ui/shop/packs/ZXLevPackageMgr';
import { UrlHeadMgr } from '#game/ui/social/chat/UrlHeadMgr';
import { ZXShareMgr } from '#game/ui/social/invite/ZXShareMgr';
import { ZXAccMgr } from '#loader/account/ZXAccMgr';
import { E_QufuEvt } from '#loader/login/E_QufuEvt';
import { WndLoading } from '#loader/login/WndLoading';
import { WndLogin } from '#loader/login/WndLogin';
import { SDK_DATA, SDK_REPORT, SDKDataReporter } from '#loader/sdk/SDKDataReporter';
import { ZXDCMgr } from '#loader/sdk/ZXDCMgr';
import { onReset } from '#platform/reset';
import { Attr } from '#wire/Attr';
import { readRecord } from '#wire/codec';
import { Evt } from '#wire/Evt';
import type { InBuffer } from '#wire/InBuffer';
import type { ValueOf } from '#wire/layout';
import * as wire from '#wire/MsgUserInfo';
import { EntryStep, gDpEnd } from '../net/gDpEnd';
import { TimeSeviceGet } from '../net/TimeSeviceGet';
import { Message } from './Message';
import { MsgVD } from './MsgVD';
import { pass, routes } from './routes';

/** The first role that has logged in during this run. */
let LAST_LOGIN_USER_ID: number | undefined;

// Without this, the first login after a reset would be compared with a role from before it, and
// could count as a change of role.
onReset(() => {
  LAST_LOGIN_USER_ID = undefined;
});

/** The attributes that identify the player. All others belong to the role. */
const IDENTITY: readonly number[] = [Attr.roleId, Attr.roleName, Attr.lookFace];
/** The server sends this attribute reduced by one. */
const SENT_LESS_ONE = 200000005;

/** The record that ends a login, and everything that starts with it: message type 1002. */
export class MsgUserInfo extends Message {
  override process(buf: InBuffer): void {
    answers(buf);
  }

  static processLoginSuc(buf: InBuffer): void {
    store(readRecord(buf, wire.loginRecord));
    ZXLevPackageMgr.Ins.DoUpd();
    stampLoginTime();
    BattleMgr.Ins.SetLoginEnd(true);
    reportRole();
    log.Print('LoginSucc============');
    page.PrintPT('on_login_suc');
    LowFrameMgr.Ins.InitPlatformDo();
    ActInfoMgr.Ins.InitNeedReqAllAct();
    ClearSvrData();
    ZXDCMgr.Ins.OnLogin();
    Observer.dispatchEvent(Evt.loginDone);
    // The loading window cuts a link if it hears nothing for ten seconds, and its resources may take longer than that.
    WndLogin.Ins.OnEvt(E_QufuEvt.connect, true);
    WndLoading.Ins.OnMsgLoginEnd();
    gDpEnd.OnUpd(EntryStep.record);
    ZXFlagMgr.Ins.FirstLogin();
    ShopFlag.Ins.CheckForLogin();
    MsgUserInfo.OnLoginEndUpdate();
  }

  static OnLoginEndUpdate(): void {
    ZXGuildMgr.Ins.OnLoginEnd();
    RunMapOtherDataMgr.Ins.OnLoginEnd();
    ZXShareMgr.Ins.OnLoginEnd();
    const role = ZXComAttrMgr.Ins.Query(Attr.roleId, 0);
    followPlatformAvatar(role);
    // Only the first login sets this. With logins as 7, 9 and 9 it stays 7, and both later ones
    // raise the event.
    LAST_LOGIN_USER_ID ??= role;
    if (LAST_LOGIN_USER_ID !== role) Observer.dispatchEvent(Evt.otherRoleLoggedIn);
  }
}

const answers = routes(pass(wire.processLoginSuc, MsgUserInfo.processLoginSuc));

/** Stores the values without any event, because nothing in a login counts as a change. */
function store(record: ValueOf<typeof wire.loginRecord>): void {
  const identity = ZXComAttrMgr.Ins.QueryDataSet(0);
  const role = ZXComAttrMgr.Ins.QueryDataSet(1);
  for (const [key, value] of record) {
    // This key and 'unused' are names instead of attribute numbers, so neither may end up in a
    // data set.
    if (key === 'growthFundBought') FundDataMgr.Ins.SetIsBuy(Number(value));
    else if (key !== 'unused') (IDENTITY.includes(key) ? identity : role).set(key, value);
  }
  // Starts level with the current gold, so that the login itself does not look like a gain.
  role.set(Attr.goldBefore, record.get(Attr.gold) ?? 0);
  // The total arrives with a fixed base included. If the base were 1000, a received 1050 would be
  // stored as 50. This replaces the raw value from the loop, so it has to come after it.
  role.set(Attr.rechargedEMoney, Number(record.get(Attr.rechargedEMoney)) - ZX_GLOBAL.DEF_EMONEY_TOTAL);
  // Undoes the reduction: a received 4 is stored as 5. It also has to follow the loop.
  role.set(SENT_LESS_ONE, Number(record.get(SENT_LESS_ONE)) + 1);
}

function stampLoginTime(): void {
  const role = ZXComAttrMgr.Ins.QueryDataSet(1);
  // The gift stamp uses NowSec, while the other two use the Rel values. Compare each stamp only
  // with the getter it came from.
  const { NowRel, NowRelSec, NowSec } = TimeSeviceGet.Ins;
  role.set(Attr.loginTimeMs, NowRel);
  role.set(Attr.loginTime, NowRelSec);
  role.set(Attr.onlineGiftSetAt, NowSec);
}

/** Tells the channel which role plays on which server. */
function reportRole(): void {
  const attr = ZXComAttrMgr.Ins;
  const account = ZXAccMgr.Ins;
  const reporter = SDKDataReporter.Ins;
  reporter.setData(SDK_DATA.roleCreateTime, attr.Query(Attr.roleCreateTime, 0));
  reporter.beginData();
  reporter.setData(SDK_DATA.roleId, String(attr.Query(Attr.roleId, 0)));
  reporter.setData(SDK_DATA.roleName, attr.Query(Attr.roleName, ''));
  reporter.setData(SDK_DATA.serverId, String(account.SELSVRID));
  reporter.setData(SDK_DATA.serverName, account.SELSVRNAME);
  reporter.setData(SDK_DATA.roleLevel, attr.Query(Attr.teamLevel, 0));
  reporter.setData(SDK_DATA.vipLevel, String(attr.Query(Attr.vipLevel, 0)));
  reporter.setData(SDK_DATA.battlePower, attr.Query(Attr.battlePower, 0));
  // Map 12 with progress 3 is reported as "12-3".
  reporter.setData(SDK_DATA.mapProgress, `${attr.Query(Attr.highestMap, 0)}-${attr.Query(Attr.mapProgress, 0)}`);
  // Read once, before endData, because it decides both the kind of report and whether the steps
  // for a new role follow.
  const isNew = !!reporter.getData(SDK_DATA.newRole);
  reporter.endData(isNew ? SDK_REPORT.newRoleLogin : SDK_REPORT.login);
  if (!isNew) return;
  ZXDCMgr.Ins.OnCreateRole();
  page.PrintPT('new_role_on_login_suc');
}

/** If the player uses the picture of his platform, it is updated when it has changed there. */
function followPlatformAvatar(role: number): void {
  const { avatarUrl } = gPlatUserInfo;
  if (!avatarUrl || !ZXComAttrMgr.Ins.Query(Attr.platformAvatar, 0)) return;
  UrlHeadMgr.Ins.ReqUrlHead(role, (held) => {
    // The held address arrives in a callback, and a request is sent only if it differs, so an
    // unchanged picture costs no message.
    if (held !== avatarUrl) MsgVD.CreateModifyLookface(0, avatarUrl).send();
  });
}
