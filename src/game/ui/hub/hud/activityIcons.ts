/** The icons of activities, red packets and channels beside the map. */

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
import type { WndHbyMain } from '#game/ui/activity/npcGifts/WndHbyMain';
import { ZxActNpcGiftMgr } from '#game/ui/activity/npcGifts/ZxActNpcGiftMgr';
import { getWnd, getWndAs } from '#game/ui/getWnd';
import { ZxVoidMgr } from '#game/ui/pve/voidTower/ZxVoidMgr';
import { HBdropMgr } from '#game/ui/social/envelopes/HBdropMgr';
import { QQ_GAME } from '#game/ui/social/hosts/hostKinds';
import { Attr } from '#wire/Attr';
import { Evt } from '#wire/Evt';
import { Func } from '#wire/Func';
import { UserData } from '#wire/UserData';
import { UserRecord } from '#wire/UserRecord';
import { openCustomerService } from './channel';
import { type Icon, type IconLook, timeLeftOf } from './icons';
import { hasVoidDot } from './voidDot';

const OVER = 30000073;

// ---- the hub of activities

const hasDot = ({ sk_act_wnd }: SideRow) => ActWndInfo.Ins.HasFlag(sk_act_wnd - 1);

/**
 * The icon is there if at least one row leads somewhere; undefined hides it. The dot asks all
 * rows, including those that lead nowhere.
 */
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
  // The order of CYCLIC is a preference. The first activity with known info is taken, whether or
  // not it still runs, so 2829 counts only while nothing is known of 2828.
  const info = CYCLIC.map((activity) => ActInfoMgr.Ins.QueryActInfo(activity)).find(Boolean);
  if (!info) return undefined;
  // The end comes before the end of showing, and the first moment still ahead wins. If the
  // activity ended two hours ago and is shown for one more hour, the values are about -7200000 and
  // 3600000, and the text counts down that last hour. With both in the past nothing is found, and
  // the text says that it is over.
  const left = [info.endTime, info.endShowTime].map(msUntil).find((ms) => ms > 0);
  return left ? getTimeLeft2Str(left) : strGet(OVER);
}

// ---- red packets

function redPacketList(): IconLook | undefined {
  if (!FuncOpen(Func.redEnvelopes) || gRemoteGameCfg.closeHB) return undefined;
  // Both 0 and the fallback of -1 fail the test below, so without opens left there is no dot,
  // whatever packets are waiting. The icon itself stays.
  const opensLeft = ZXComAttrMgr.Ins.Query(Attr.redEnvelopeOpensLeft, -1);
  const packets = HBdropMgr.Ins;
  return { dot: opensLeft > 0 && (packets.GetRedPackageCanGet().length > 0 || packets.GetPlayParam() || packets.CheckHB()) };
}

const SKY_PACKETS = [440000705, 440000706];

/**
 * Shows the sky packet while a round is known, the function is open, there is a packet and time is
 * left. If one of these fails, the icon disappears with its caption.
 */
function skyPacket(): IconLook | undefined {
  const sky = ZxActNpcGiftMgr.Ins;
  const round = sky.GetRedPackagenfo();
  if (!round || !FuncOpen(Func.skyDrop) || !sky.GetRedPackage()) return undefined;
  // The round ends at a time in seconds, while the clock runs in milliseconds. An end at 1700 with
  // the clock at 1640000 leaves 60000, which is one minute.
  const left = 1000 * round.nEndTimeStamep - TimeSeviceGet.Ins.now;
  return left > 0 ? { left, caption: strGet(SKY_PACKETS[round.nType ? 1 : 0]) } : undefined;
}

/**
 * Has to split on nType just as the caption in skyPacket does, or the icon would announce one kind
 * of packet and open the window of the other. It is asked at the tap, so it follows a change of
 * round.
 */
const skyPacketWindow = () => (ZxActNpcGiftMgr.Ins.GetRedPackagenfo()?.nType ? 'WndYearHbyMain' : 'WndHbyMain');

// ---- tasks that pay in money

const WITHDRAWAL = 4436;
const PROMOTED = 2;
const TASK_TABS = 4;

/**
 * The icon needs the promotion mode, the open activity and a 1 in field 0 of the record. Once
 * these hold, it stays even when the time has run out, and then says so instead of counting down.
 */
function withdrawal(): IconLook | undefined {
  const record = UserDataMgr.Ins.GetUserDataInfo(UserRecord.taskWithdrawal);
  const isPromoted = UserDataMgr.Ins.GetData(UserData.springPromotionMode) === PROMOTED;
  if (!isPromoted || !ActInfoMgr.Ins.IsOpen(WITHDRAWAL) || record.GetData(0) !== 1) return undefined;
  // Tabs are numbered from 0, so this asks 0 to 3 and stops at the first with something to take.
  const canTake = Array.from({ length: TASK_TABS }, (_, tab) => tab).some((tab) => s_qq_task.Ins.QueryCanGet(tab));
  const limit = s_withdrawal_limit.Ins.QueryCurLev(ZXComAttrMgr.Ins.Query(Attr.teamLevel, 0));
  // The dot has two independent reasons: a task that can be taken, or a limit for the team level
  // above field 2 of the record while field 3 is set. With a limit of 10 and 6 in field 2 it
  // shows; at 10 it no longer does. A level without a limit row leaves just the first reason.
  const dot = canTake || (!!record.GetData(3) && !!limit && limit.sk_rmb > record.GetData(2));
  const left = timeLeftOf(WITHDRAWAL);
  if (left === undefined) return { dot, text: '' };
  return left > 0 ? { dot, left } : { dot, text: strGet(OVER) };
}

// ---- all of them

function shownIf(isShown: () => boolean): () => IconLook | undefined {
  // The condition is asked again at each look, not once when the table is built. The empty look
  // shows the icon without dot, caption or time.
  return () => (isShown() ? {} : undefined);
}

/**
 * Each entry ties a group of the skin to a look that decides about its visibility, and where
 * needed to a tap and to events that can change the look. Windows are fetched inside the
 * functions, so loading this table creates none of them. The satisfies clause checks the entries
 * against Icon and still keeps their exact keys and names.
 */
export const activityIcons = {
  activity: {
    group: 'g_Activity',
    dot: 'flagActivity',
    look: activityHub,
    open: () => getWnd('Wnd_En_ActMainEnter').Open(),
  },
  cyclic: {
    group: 'g_CyclicActivity',
    dot: 'flagCyclicActivity',
    look: () => (GetCycli_Open() ? { dot: hasCyclicDot() } : undefined),
    open: () => getWnd('Wnd_Cyclic_ActMainEnter').Open(),
  },
  cyclicTime: {
    group: 'glbl_CyclicActivity',
    label: 'lbl_CyclicActivity',
    // A missing text has to become an undefined look, since an object without text would still
    // count as shown.
    look: () => {
      const text = cyclicTime();
      return text ? { text } : undefined;
    },
  },
  tasks: {
    group: 'g_achieve',
    button: 'btnAchieve',
    dot: 'flagAchieve',
    // The icon can appear before the function is open. Until then the dot is held back, and a tap
    // does not open the window.
    look: () => (FuncPreShow(Func.dailyTasks) ? { dot: FuncOpen(Func.dailyTasks) && AchieveFlag.Ins.FlagWndAchi } : undefined),
    open: () => FuncOpen(Func.dailyTasks, true) && getWnd('WndAchieve').Open(),
  },
  redPacketList: {
    group: 'g_hbList',
    button: 'btnHbLIst',
    dot: 'flagHbList',
    look: redPacketList,
    open: () => getWnd('WndHBKList').Open(),
    changedBy: [Evt.redEnvelopeTakersArrived],
  },
  skyPacket: {
    group: 'g_redpackage',
    button: 'btnredpackage',
    label: 'lbl_redpackage',
    look: skyPacket,
    open: () => getWndAs<WndHbyMain>(skyPacketWindow()).Open(),
    changedBy: [Evt.skyDropRoundChanged, Evt.skyDropOwnRecordChanged],
  },
  withdrawal: {
    group: 'g_QQWithdrawal',
    button: 'btnQQWithdrawal',
    label: 'lbl_QQWithdrawal',
    dot: 'flag_QQWithdrawal',
    look: withdrawal,
    open: () => getWnd('WndQQWithdrawal_CheckPoint').Open(),
    changedBy: [Evt.withdrawalTasksArrived],
  },
  /** A gift for invited players. */
  invitee: {
    group: 'btnInvitee',
    look: shownIf(() => getWnd('WndAchInvitee').CheckCanShow()),
    open: () => getWnd('WndAchInvitee').Open(),
    changedBy: [Evt.inviterAnswered, Evt.inviteeStateChanged],
  },
  /** The red dot of the way to the void realm. */
  voidRealm: {
    group: 'voidflag',
    look: shownIf(() => !ZxVoidMgr.Ins.isInVoid() && hasVoidDot()),
    changedBy: [Evt.marketRedraw1, Evt.wickedEquipChanged],
  },
} as const satisfies Readonly<Record<string, Icon>>;

// ---- what depends on the channel

const WX_PLATFORMS = [1, 25];
const PARTNER_PLATFORMS = [15, 20, 21, 28, 26];

/**
 * A function rather than a constant, so that the remote setting is read at each look and not when
 * the module loads. It governs the group icons below, but not customer service.
 */
const groupsAllowed = () => !gRemoteGameCfg.noShowQQGroup;
export const hasPartnerGroup = () => PARTNER_PLATFORMS.includes(gGameCfg.platform) && groupsAllowed();
/**
 * Both are needed: the right kind of SDK, and an open entrance for the function that is passed in.
 */
const isQQGame = (func: number) => gGameCfg.sdkType === QQ_GAME && WndAct_PartEntrance.CheckOpen(func);

export const channelIcons = {
  wxGroup: {
    group: 'btnWXQQ',
    look: shownIf(() => WX_PLATFORMS.includes(gGameCfg.platform) && groupsAllowed()),
    open: () => getWnd('WndWxJoinQQ').Open(),
  },
  customerService: {
    group: 'btnKF',
    look: shownIf(() => WX_PLATFORMS.includes(gGameCfg.platform)),
    open: openCustomerService,
  },
  dakorGroup: {
    group: 'gDakorQQ',
    look: shownIf(() => gPlatform.PFIsDakor(gGameCfg.platform) && groupsAllowed()),
    open: () => getWnd('WndWxJoinQQ').Open(),
  },
  partnerGroup: {
    group: 'gPemriltaQQ',
    look: shownIf(hasPartnerGroup),
    open: () => getWnd('WndWxJoinQQ').Open(),
  },
  subscribe: {
    group: 'gSubscribe',
    look: shownIf(() => isQQGame(Func.subscriptionGift)),
    open: () => getWnd('WndQQSubscribe').Open(),
    changedBy: [Evt.subscriptionGiftClaimed],
  },
  desktop: {
    group: 'gDesk',
    look: shownIf(() => isQQGame(Func.shortcutGift)),
    open: () => getWnd('WndDesktop').Open(),
    changedBy: [Evt.shortcutStepReported],
  },
} as const satisfies Readonly<Record<string, Icon>>;
