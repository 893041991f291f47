/** Further effects of changed attributes. */

import { gGameCfg } from '#core/host/GameCfg';
import { log } from '#core/host/log';
import { Observer } from '#core/host/Observer';
import { page } from '#core/host/page';
import { s_config } from '#game/data/tables/s_config';
import { s_getway_detail } from '#game/data/tables/s_getway_detail';
import { s_item_type } from '#game/data/tables/s_item_type';
import { s_team } from '#game/data/tables/s_team';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { AddMoneyFlag } from '#game/flag/activity/AddMoneyFlag';
import { MonthSignFlag } from '#game/flag/activity/MonthSignFlag';
import { GuildFlag } from '#game/flag/guild/GuildFlag';
import { LotteryFlag } from '#game/flag/hero/LotteryFlag';
import { PVPFlag } from '#game/flag/pvp/PVPFlag';
import { GrowthFlag } from '#game/flag/shop/GrowthFlag';
import { ShopFlag } from '#game/flag/shop/ShopFlag';
import { ZXGoFuncMgr } from '#game/flag/ZXGoFuncMgr';
import { amountHeld } from '#game/model/ZXComAttrMgr';
import type { PlainEvent } from '#game/msg/EventData';
import { TimeSeviceGet } from '#game/net/TimeSeviceGet';
import { WndAct_PartEntrance } from '#game/ui/activity/frame/WndAct_PartEntrance';
import { getWnd } from '#game/ui/getWnd';
import { ZXGuildMgr } from '#game/ui/guild/home/ZXGuildMgr';
import { UpdateIosPay } from '#game/ui/shop/pay/iosPay';
import { QQ_GAME } from '#game/ui/social/hosts/hostKinds';
import { ZXShareMgr } from '#game/ui/social/invite/ZXShareMgr';
import { SDK_DATA, SDK_REPORT, SDKDataReporter } from '#loader/sdk/SDKDataReporter';
import { SDKProxy } from '#loader/sdk/SDKProxy';
import { ZXDCMgr } from '#loader/sdk/ZXDCMgr';
import { Attr } from '#wire/Attr';
import { Evt } from '#wire/Evt';
import { Func } from '#wire/Func';
import { Item } from '#wire/Item';
import { AMDynInfoMgr } from './AMDynInfoMgr';
import { ZXComAttrMgr } from './ZXComAttrMgr';

/**
 * The store holds values of different kinds as `unknown`, so numbers have to be cast where they
 * are read.
 */
type Values = ReadonlyMap<number, unknown>;

// ---- before the new value is stored: collects the gains

export function OnUpdateAttrPre(id: number, values: Values, value: number): void {
  const gains = AMDynInfoMgr.Ins;
  // An attribute that has not arrived yet counts as 0, so its first value is a gain in full unless
  // a case below handles it otherwise.
  const before = (values.get(id) as number | undefined) ?? 0;
  // The gain in gold is measured against a separate attribute and not against the stored gold.
  if (id === Attr.gold) gains.AddItem(id, value - ((values.get(Attr.goldBefore) as number | undefined) ?? 0));
  else if (id === Attr.teamLevel) gains.AddItem(Item.teamExperience, expOfLevels(before, value));
  else if (s_item_type.Ins.Query(id)) {
    // The first contribution total has no earlier value to compare with. The honour held stands in
    // for it: a total of 500 with 480 held is a gain of 20, not of 500.
    const uncounted = id === Attr.guildContributionTotal && !before;
    gains.AddItem(id, value - (uncounted ? amountHeld(Item.guildHonour) : before));
  }
}

/** The experience that these levels took. New levels are shown as experience. */
function expOfLevels(from: number, to: number): number {
  // Going from level 3 to 5 adds the experience of levels 3 and 4. If the level stays the same or
  // falls, the loop does not run and the gain is 0.
  let exp = 0;
  // Both levels come from the server, and a damaged message may put them billions apart.
  const end = Math.min(to, s_team.Ins.MAX_LEV + 1);
  for (let level = Math.max(from, 0); level < end; level++) exp += s_team.Ins.QueryExp(level);
  return exp;
}

// ---- after the new value was stored

type Effect = (value: number, before: number, values: Map<number, unknown>) => void;

/**
 * Builds an effect that ignores the values and dispatches the given events in their order.
 */
const tell =
  (...events: PlainEvent[]): Effect =>
  () => {
    for (const event of events) Observer.dispatchEvent(event);
  };

/** The effect of a shop's counter of free refreshes. */
const freeRefreshes =
  (shopType: number, more?: Effect): Effect =>
  (value, before, values) => {
    // The shop's flag is notified first, then the further effect runs with the same arguments.
    ShopFlag.Ins.Notify(shopType);
    more?.(value, before, values);
  };

/**
 * Effects by attribute id. The handlers are function declarations and may be named here before
 * their definition, but constants defined further down, such as `reportMap`, can be used only
 * inside functions that run after the module has loaded.
 */
const effects: { readonly [attribute: number]: Effect | undefined } = {
  [Attr.teamLevel]: OnTeamLevel,
  [Attr.vipLevel]: (level) => {
    SDKDataReporter.Ins.setData(SDK_DATA.vipLevel, level);
    Observer.dispatchEvent(Evt.vipLevelChanged);
  },
  // The moment of arrival is stored before the event, so that listeners who read it find the new
  // time.
  [Attr.onlineGiftTime]: () => {
    ZXComAttrMgr.Ins.Update(Attr.onlineGiftSetAt, TimeSeviceGet.Ins.NowSec, 1);
    Observer.dispatchEvent(Evt.onlineGiftChanged);
  },
  [Attr.onlineGiftValue]: tell(Evt.onlineGiftChanged),
  [Attr.diamonds]: () => GrowthFlag.Ins.Notify(),
  [Attr.heroBagExpansions]: tell(Evt.heroBagPlacesChanged),
  [Attr.equipBagExpansions]: tell(Evt.equipBagPlacesChanged),
  [Attr.eudemonBagExpansions]: tell(Evt.eudemonBagPlacesChanged),
  [Attr.highestMap]: OnHighestMap,
  // Map and progress arrive as separate attributes, and a report needs both. Without a map nothing
  // is sent here; `OnHighestMap` does the same from its side, so whichever comes second completes
  // the pair.
  [Attr.mapProgress]: (progress, _before, values) => {
    const map = values.get(Attr.highestMap);
    if (map) reportMap(map, progress);
  },
  [Attr.monthSign1]: () => MonthSignFlag.Ins.Notify(),
  [Attr.monthSign2]: () => MonthSignFlag.Ins.Notify(),
  [Attr.flags]: tell(Evt.playerFlagsChanged),
  [Attr.flags64]: tell(Evt.playerFlagsChanged),
  [Attr.activityMapValue1]: tell(Evt.mapProgressChanged),
  [Attr.activityMapValue2]: tell(Evt.mapProgressChanged),
  100000034: tell(Evt.attr34Changed),
  [Attr.shop24FreeRefreshes]: freeRefreshes(24, () => {
    LotteryFlag.Ins.Notify();
    Observer.dispatchEvent(Evt.freeRefreshesChanged);
  }),
  [Attr.shop41FreeRefreshes]: freeRefreshes(41, tell(Evt.freeRefreshesChanged)),
  [Attr.shop45FreeRefreshes]: freeRefreshes(45),
  [Attr.shop49FreeRefreshes]: freeRefreshes(49),
  [Attr.arenaFights]: () => {
    PVPFlag.Ins.Notify();
    Observer.dispatchEvent(Evt.arenaStateChanged);
  },
  // Everybody reads the total without the amount with which each account begins.
  [Attr.rechargedEMoney]: (total, _before, values) => {
    // Written straight into the map, so the change does not run this effect again and subtract
    // twice. It must come before the event, or listeners would read the full total.
    values.set(Attr.rechargedEMoney, total - ZX_GLOBAL.DEF_EMONEY_TOTAL);
    Observer.dispatchEvent(Evt.rechargedTotalChanged);
  },
  [Attr.freeDraws1]: () => LotteryFlag.Ins.Notify(),
  [Attr.permanentCard]: tell(Evt.permanentCardChanged),
  [Attr.monthCardExpiry]: tell(Evt.monthCardExpiryChanged),
  [Attr.quickFightCard1Expiry]: tell(Evt.quickFightExpiryChanged),
  [Attr.guildContribution]: (contribution) => {
    // Without a guild there is neither a gain nor an event.
    if (!ZXGuildMgr.Ins.GetMyGuildInfo()) return;
    AMDynInfoMgr.Ins.AddItem(Item.merit, contribution - amountHeld(Item.contribution));
    Observer.dispatchEvent(Evt.guildRecordChanged);
  },
  [Attr.guildContributionTotal]: (total) => {
    const guild = ZXGuildMgr.Ins.GetMyGuildInfo();
    if (!guild) return;
    // The guild's record keeps its own copy of the total, which has to be current before the goods
    // are announced as changed.
    guild.totalDevote = total;
    Observer.dispatchEvent(Evt.shopGoodsChanged);
  },
};

/**
 * Attributes without an entry do nothing. `values` must be the live store and not a copy, because
 * the effect of the recharged total writes to it.
 */
export function OnUpdateAttrPost(id: number, value: number, before: number, values: Map<number, unknown>): void {
  effects[id]?.(value, before, values);
}

/**
 * Flags for arena, growth, guild, shops and money are notified before the event and the windows,
 * so listeners that read them come after that. The event and the level-up window receive both the
 * old and the new level.
 */
function OnTeamLevel(level: number, before: number): void {
  report(SDK_REPORT.levelUp, SDK_DATA.roleLevel, String(level));
  for (const flag of [PVPFlag, GrowthFlag, GuildFlag]) flag.Ins.Notify();
  ShopFlag.Ins.NotifyAll();
  AddMoneyFlag.Ins.Notify();
  Observer.dispatchEvent(Evt.teamLevelChanged, { pre: before, cur: level });
  ZXDCMgr.Ins.LevelUp();
  getWnd('WndBattleRes').NotifyFuncOpen();
  getWnd('WndTeamLevUp').SetLev(before, level);
  LotteryFlag.Ins.Notify();
}

/** Functions that are opened automatically on some channels when the player reaches their map. */
const ENTERED_AT_MAP: { readonly [sdkType: number]: readonly number[] | undefined } = {
  [QQ_GAME]: [Func.subscriptionGift, Func.shortcutGift],
  636: [Func.appShortcutGift],
};

function OnHighestMap(map: number, before: number, values: Values): void {
  const progress = values.get(Attr.mapProgress);
  // A progress that is missing or 0 is not reported; the effect of the progress attribute will do
  // it when the value arrives.
  if (progress) reportMap(map, progress);
  UpdateIosPay();
  for (const func of ENTERED_AT_MAP[gGameCfg.sdkType] ?? []) {
    const opensAt = s_getway_detail.Ins.Query(func)?.sk_open_param1;
    // The map must match exactly. If a function opens at map 10 and the player's highest map jumps
    // from 9 to 11, it is not opened here. The first check skips functions without an opening map.
    if (opensAt && opensAt === map && WndAct_PartEntrance.CheckOpen(func)) ZXGoFuncMgr.Ins.OpenByItself(func);
  }
  if (map === ZX_GLOBAL.VALID_ROLE_REPORT) OnValidRole();
  if (map === s_config.Ins.QueryVal('INVITE_ROLE_MAP')) {
    const invite = getWnd('WndAct_InviteFriend_Share');
    // The answer comes through a callback and is handed on to the window fetched above.
    ZXShareMgr.Ins.ReqInviterInfo2((answer) => invite.CheckIsMainRole(false, false, answer));
  }
  // The event carries the map before the change; the new one has to be read from the store.
  Observer.dispatchEvent(Evt.mainMapChanged, before);
}

/** Called when a role has come far enough to count as a real player's. */
function OnValidRole(): void {
  if (page.zx_allsdk) {
    log.Print('ReportValid');
    page.zx_allsdk.ExtendAPI('ReportValid');
    ZXDCMgr.Ins.ValidRole();
    page.PrintPT('ReportValid');
  }
  // Independent of the block above: the gift window depends on `SDKProxy` and not on the object of
  // the page.
  if (!SDKProxy.Ins.IsNoneSDK) getWnd('WndEmpowerGift').Open();
}

/**
 * Joins both numbers into one text: map 12 with progress 3 becomes "12-3".
 */
const reportMap = (map: unknown, progress: unknown): void => report(SDK_REPORT.mapProgress, SDK_DATA.mapProgress, `${map}-${progress}`);

/**
 * A report is filled between `beginData` and `endData`, which gets the kind of event. The battle
 * power goes along with every report, as 0 if it is not known yet.
 */
function report(kind: number, slot: number, value: unknown): void {
  const reporter = SDKDataReporter.Ins;
  reporter.beginData();
  reporter.setData(SDK_DATA.battlePower, ZXComAttrMgr.Ins.Query(Attr.battlePower, 0));
  reporter.setData(slot, value);
  reporter.endData(kind);
}
