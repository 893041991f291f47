import { strGet } from '#core/base/strings';
import { gGameCfg, gPlatform } from '#core/host/GameCfg';
import { gRemoteGameCfg } from '#core/host/RemoteGameCfg';
import { s_qq_task } from '#game/data/tables/s_qq_task';
import { s_withdrawal_limit } from '#game/data/tables/s_withdrawal_limit';
import { FuncOpen, FuncPreShow } from '#game/flag/check';
import { AchieveFlag } from '#game/flag/hub/AchieveFlag';
import { ActInfoMgr } from '#game/model/ActInfoMgr';
import { msUntil } from '#game/model/packedTimes';
import { getTimeLeft2Str } from '#game/model/timeTexts';
import { UserDataMgr } from '#game/model/UserDataMgr';
import { ZXComAttrMgr } from '#game/model/ZXComAttrMgr';
import { TimeSeviceGet } from '#game/net/TimeSeviceGet';
import { ActWndInfo } from '#game/ui/activity/frame/ActWndInfo';
import { comboRows, cyclicRows, leadsSomewhere, type SideRow } from '#game/ui/activity/frame/sideTabs/sideRows';
import { WndAct_PartEntrance } from '#game/ui/activity/frame/WndAct_PartEntrance';
import { ZxActNpcGiftMgr } from '#game/ui/activity/npcGifts/ZxActNpcGiftMgr';
import { getWnd } from '#game/ui/getWnd';
import { HBdropMgr } from '#game/ui/social/envelopes/HBdropMgr';
import { Attr } from '#wire/Attr';
import { Func } from '#wire/Func';
import { UserData } from '#wire/UserData';
import { UserRecord } from '#wire/UserRecord';
import { QQ_GAME } from './channel';
import { type IconLook, type IconRule, timeLeftOf } from './icons';

/** The icons of activities, red packets and channels beside the map. */

const OVER = 30000073;

// ---- the hub of activities

const hasDot = ({ sk_act_wnd }: SideRow) => ActWndInfo.Ins.HasFlag(sk_act_wnd - 1);

function activityHub(): IconLook | undefined {
  const all = comboRows();
  return all.some(leadsSomewhere) ? { dot: all.some(hasDot) } : undefined;
}

/** Whether any of the cyclic activities runs. */
export const GetCycli_Open = (): boolean => cyclicRows().some(leadsSomewhere);
export const hasCyclicDot = (): boolean => cyclicRows().some(hasDot);

const CYCLIC = [2828, 2829];

/** The time until the activity ends; after that, until it disappears. Undefined while no such activity is known. */
export function cyclicTime(): string | undefined {
  const info = CYCLIC.map((activity) => ActInfoMgr.Ins.QueryActInfo(activity)).find(Boolean);
  if (!info) return undefined;
  const left = [info.endTime, info.endShowTime].map(msUntil).find((ms) => ms > 0);
  return left ? getTimeLeft2Str(left) : strGet(OVER);
}

// ---- red packets

function redPacketList(): IconLook | undefined {
  if (!FuncOpen(Func.redEnvelopes) || gRemoteGameCfg.closeHB) return undefined;
  const opensLeft = ZXComAttrMgr.Ins.Query(Attr.redEnvelopeOpensLeft, -1);
  const packets = HBdropMgr.Ins;
  return { dot: opensLeft > 0 && (packets.GetRedPackageCanGet().length > 0 || packets.GetPlayParam() || packets.CheckHB()) };
}

const SKY_PACKETS = [440000705, 440000706];

function skyPacket(): IconLook | undefined {
  const sky = ZxActNpcGiftMgr.Ins;
  const round = sky.GetRedPackagenfo();
  if (!round || !FuncOpen(Func.skyDrop) || !sky.GetRedPackage()) return undefined;
  const left = 1000 * round.nEndTimeStamep - TimeSeviceGet.Ins.now;
  return left > 0 ? { left } : undefined;
}

/** What the button of the sky packet says. */
export const skyPacketLabel = (): string => strGet(SKY_PACKETS[ZxActNpcGiftMgr.Ins.GetRedPackagenfo()?.nType ? 1 : 0]);

export const skyPacketWindow = () => (ZxActNpcGiftMgr.Ins.GetRedPackagenfo()?.nType ? 'WndYearHbyMain' : 'WndHbyMain');

// ---- tasks that pay in money

const WITHDRAWAL = 4436;
const PROMOTED = 2;
const TASK_TABS = 4;

function withdrawal(): IconLook | undefined {
  const record = UserDataMgr.Ins.GetUserDataInfo(UserRecord.taskWithdrawal);
  const isPromoted = UserDataMgr.Ins.GetData(UserData.springPromotionMode) === PROMOTED;
  if (!isPromoted || !ActInfoMgr.Ins.IsOpen(WITHDRAWAL) || record.GetData(0) !== 1) return undefined;
  const canTake = Array.from({ length: TASK_TABS }, (_, tab) => tab).some((tab) => s_qq_task.Ins.QueryCanGet(tab));
  const limit = s_withdrawal_limit.Ins.QueryCurLev(ZXComAttrMgr.Ins.Query(Attr.teamLevel, 0));
  const dot = canTake || (!!record.GetData(3) && !!limit && limit.sk_rmb > record.GetData(2));
  const left = timeLeftOf(WITHDRAWAL);
  if (left === undefined) return { dot, text: '' };
  return left > 0 ? { dot, left } : { dot, text: strGet(OVER) };
}

// ---- all of them

/** A gift for invited players. */
function invitee(): IconLook | undefined {
  return getWnd('WndAchInvitee').CheckCanShow() ? {} : undefined;
}

export const activityIcons = {
  activity: activityHub,
  cyclic: () => (GetCycli_Open() ? { dot: hasCyclicDot() } : undefined),
  tasks: () => (FuncPreShow(Func.dailyTasks) ? { dot: FuncOpen(Func.dailyTasks) && AchieveFlag.Ins.FlagWndAchi } : undefined),
  redPacketList,
  skyPacket,
  withdrawal,
  invitee,
} satisfies Readonly<Record<string, IconRule>>;

// ---- what depends on the channel

const WX_PLATFORMS = [1, 25];
const PARTNER_PLATFORMS = [15, 20, 21, 28, 26];

const shownIf = (isShown: () => boolean) => (): IconLook | undefined => (isShown() ? {} : undefined);
const groupsAllowed = () => !gRemoteGameCfg.noShowQQGroup;
const isQQGame = (func: number) => gGameCfg.sdkType === QQ_GAME && WndAct_PartEntrance.CheckOpen(func);

export const channelIcons = {
  wxGroup: shownIf(() => WX_PLATFORMS.includes(gGameCfg.platform) && groupsAllowed()),
  customerService: shownIf(() => WX_PLATFORMS.includes(gGameCfg.platform)),
  dakorGroup: shownIf(() => gPlatform.PFIsDakor(gGameCfg.platform) && groupsAllowed()),
  partnerGroup: shownIf(() => PARTNER_PLATFORMS.includes(gGameCfg.platform) && groupsAllowed()),
  subscribe: shownIf(() => isQQGame(Func.subscriptionGift)),
  desktop: shownIf(() => isQQGame(Func.shortcutGift)),
} satisfies Readonly<Record<string, IconRule>>;
