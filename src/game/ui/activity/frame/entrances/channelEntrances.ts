/** Entrances that belong to single channels and platforms. */
import { isIOS } from '#core/base/device';
import { gGameCfg, gPlatform } from '#core/host/GameCfg';
import { log } from '#core/host/log';
import { page, queryText } from '#core/host/page';
import { gRemoteGameCfg } from '#core/host/RemoteGameCfg';
import { s_achieve } from '#game/data/tables/s_achieve';
import { FuncOpen } from '#game/flag/check';
import { ActInfoMgr } from '#game/model/ActInfoMgr';
import type { EntranceRule } from '#game/ui/entrances';
import { GiftAct } from '#game/ui/social/gifts/GiftAct';
import { QQ_GAME } from '#game/ui/social/hosts/hostKinds';
import { ZXAccMgr } from '#loader/account/ZXAccMgr';
import { SDKProxy } from '#loader/sdk/SDKProxy';
import { onReset } from '#platform/reset';
import { AchieveType } from '#wire/AchieveType';
import { Func } from '#wire/Func';

/** Types of SDK. */
const [VORN, APP_SHORTCUTS] = [473, 636];
/**
 * Platform numbers, compared with `gGameCfg.platform` and not with `sdkType` as the SDK numbers
 * above are.
 */
const WECHAT = 1;
const [PUMORA_PLATFORMS, FOLLOW_PLATFORMS] = [
  [14, 18],
  [15, 20],
];

/** The channel tells the player's VIP standing as 0 or 1. This value stands for a channel that has none. */
const DOES_NOT_APPLY = 2;
/**
 * Indexed by `VORN_VipState`: 0 takes the first icon and 1 the second. `DOES_NOT_APPLY` is 2,
 * which has no entry here.
 */
const TRAVEL_ICONS = ['ywwd170_21_png', 'ywwd170_20_png'];

const fresh = () => ({ VORN_VipState: 0, hasAnswered: false });
const vip = fresh();
// `Object.assign` writes into the same object, so the rules that read `vip` see the reset at once.
// Clearing `hasAnswered` lets the channel be asked again.
onReset(() => Object.assign(vip, fresh()));

/** The entrances that show the player's standing with the channel. */
export const VIP_ENTRANCES: readonly number[] = [Func.travelChannel, Func.followAccount, Func.fennixChannel];

/** Asks the channel, until it has answered once. */
export function checkChannelVip(onKnown: () => void): void {
  // On another channel the state is settled here and `onKnown` is not called. `hasAnswered` stays
  // unset in this branch and in the last one, so both are worked out afresh at the next call.
  if (!isChannel(VORN)) vip.VORN_VipState = DOES_NOT_APPLY;
  else if (vip.hasAnswered) return;
  else if (page.zx_allsdk)
    page.zx_allsdk.ExtendAPI('CheckSVIP', undefined, (state: number) => {
      log.Print(`checkSVIP: ${state}`);
      // Stored before `onKnown` runs, so that whatever it reads from `vip` is already the answer.
      Object.assign(vip, { VORN_VipState: state, hasAnswered: true });
      onKnown();
    });
  else {
    // The state is 0 without an SDK, and 2 when there is an SDK but the page lacks `zx_allsdk`,
    // which hides the VIP entrances.
    vip.VORN_VipState = hasNoSdk() ? 0 : DOES_NOT_APPLY;
    onKnown();
  }
}

const hasNoSdk = (): boolean => SDKProxy.Ins.IsNoneSDK;
/** A client without a channel shows the entrances of all channels. */
const isChannel = (sdkType: number): boolean => hasNoSdk() || gGameCfg.sdkType === sdkType;
const isPlatform = (...platforms: number[]): boolean => hasNoSdk() || platforms.includes(gGameCfg.platform);
const isDone = (actId: number): boolean => ActInfoMgr.Ins.QueryIsDone(actId);

/**
 * A rule's `shown` takes the place of the plain `FuncOpen` test in `appliesNow`, so this wrapper
 * puts that test back in after the rule's own condition.
 */
const openIf = (holds: () => boolean) => (func: number) => holds() && FuncOpen(func);
const always = () => true;

const mayBindPhone = () => !s_achieve.Ins.AchieveTypeIsDone(AchieveType.phoneBound);
const offersBinding = () => gPlatform.PFIsDakor(gGameCfg.platform) && Number(ZXAccMgr.Ins.GetLoginParam('showBindTelephoneOn')) === 1;
/**
 * States 0 and 1 both show the entrance; 2 hides it. `sdkType` is compared directly, so lacking an
 * SDK is not enough here as it is for `isChannel`.
 */
const isVipOf = (channel: string) => () =>
  gGameCfg.sdkType === VORN && queryText('channel') === channel && vip.VORN_VipState !== DOES_NOT_APPLY;

function mayFollow(): boolean {
  if (!isChannel(VORN)) return false;
  const channel = queryText('channel');
  log.Print(`channelId: ${channel}`);
  return ['fennix', 'ostravel'].includes(channel) && !isDone(GiftAct.follow);
}

/**
 * Only the activity's first line counts. An unknown activity or an empty list gives no line, and
 * so no entrance.
 */
const hasQQGift = (actId: number) => (): boolean => {
  const line = isChannel(QQ_GAME) ? ActInfoMgr.Ins.QueryActInfo(actId)?.ArrActItem.at(0) : undefined;
  return !!line && !ActInfoMgr.Ins.QueryIsDone(actId, line.id);
};

function hasShortcutGift(): boolean {
  const gift = s_achieve.Ins.QueryAllAchiData(AchieveType.appShortcut).at(0);
  return isChannel(APP_SHORTCUTS) && !(gGameCfg.IsMiniGame && isIOS()) && !!gift && !gift.HasGetAll();
}

/**
 * Without an SDK, both phone bindings need just an open function and a phone not yet bound; with
 * one, each adds its own condition. `channelFollowPage` alone skips `openIf`, so `FuncOpen` is not
 * asked for it.
 */
export const channelEntrances: Readonly<Record<number, EntranceRule>> = {
  [Func.phoneBinding1]: { shown: openIf(() => mayBindPhone() && (hasNoSdk() || (isPlatform(WECHAT) && !!gRemoteGameCfg.vornCode))) },
  [Func.phoneBinding]: { shown: openIf(() => mayBindPhone() && (hasNoSdk() || offersBinding())) },
  [Func.followAccount]: { shown: openIf(mayFollow), dot: always },
  [Func.travelChannel]: { shown: openIf(isVipOf('ostravel')), icon: () => TRAVEL_ICONS[vip.VORN_VipState] ?? '' },
  [Func.fennixChannel]: { shown: openIf(isVipOf('fennix')) },
  [Func.subscriptionGift]: { shown: openIf(hasQQGift(GiftAct.subscription)), dot: always },
  [Func.shortcutGift]: { shown: openIf(hasQQGift(GiftAct.shortcut)), dot: always },
  [Func.miniGameRanking]: { shown: openIf(() => gGameCfg.sdkType === QQ_GAME) },
  [Func.appShortcutGift]: { shown: openIf(hasShortcutGift), dot: always },
  [Func.channelFollowPage]: { shown: () => isPlatform(...PUMORA_PLATFORMS) },
};

/** Further conditions for listing some functions, beside `CheckOpen`. */
export const listedOnlyIf: Readonly<Record<number, (() => boolean) | undefined>> = {
  // `entranceOf` asks these after `appliesNow` and takes a missing entry as true.
  [Func.followPage]: () => (isPlatform(...FOLLOW_PLATFORMS) || !!gGameCfg.cfgExt.attention_img) && !isDone(GiftAct.follow),
  [Func.authorisationGift]: () => isPlatform(WECHAT) && !isDone(GiftAct.authorisation),
  [Func.miniGameGuide]: () => isPlatform(WECHAT, ...PUMORA_PLATFORMS) && !isDone(GiftAct.guide),
};
