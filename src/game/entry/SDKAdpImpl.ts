import type { AllSdk } from '#core/host/AllSdk';
import { SDKAdp, type SDKAnswer } from '#core/host/adapters';
import { gGameCfg, gPlatform } from '#core/host/GameCfg';
import { log } from '#core/host/log';
import { miniGameHost } from '#core/host/MiniGameApi';
import { Observer } from '#core/host/Observer';
import { page } from '#core/host/page';
import { gGameAdp } from '#core/host/ZXGameAdp';
import { UIMgr } from '#core/window/UIMgr';
import { ShareFlag } from '#game/flag/social/ShareFlag';
import { SDK_ACTION } from '#game/net/SDK_ACTION';
import { PayLockMgr } from '#game/ui/shop/pay/PayLockMgr';
import { ZXShareMgr } from '#game/ui/social/invite/ZXShareMgr';
import { SDKProxy } from '#loader/sdk/SDKProxy';
import { Evt } from '#wire/Evt';
import { UserData } from '#wire/UserData';
import { BattleMgr } from '../battle/flow/BattleMgr';
import { ZX_GLOBAL } from '../data/ZX_GLOBAL';
import { UserDataMgr } from '../model/UserDataMgr';
import { Msgh5new } from '../msg/Msgh5new';
import { MsgKVRE } from '../msg/MsgKVRE';
import { WND } from '../ui/windows';

type Callback = (answer?: unknown) => void;
/** What actions bring along; each uses its own. */
interface Param {
  readonly cb?: Callback;
  readonly data?: unknown;
  readonly noShareImg?: unknown;
}

/** After a share, this channel wants the window with its own thanks. */
const THANKING_CHANNEL = 157;
const SUBSCRIBING_CHANNEL = 61201;
const WECHAT = 1;
const QQ = 7;
/** The activity that rewards followers. */
const FOLLOW_ACTIVITY = 310;
const SHARED = 2;

const done = (ret: unknown): SDKAnswer => ({ bDo: true, ret });

/** Passes on what the game wants of the channel, and hears there whether the player has shared, followed or paid. */
export class SDKAdpImpl extends SDKAdp {
  /** What happened before the player was in the game waits until he is. */
  private lastShareSuc = false;
  private lastAttention = false;
  private shareSucCBs: (() => void)[] = [];
  private shareNotifySer = true;

  constructor() {
    super();
    // What the last player wanted to claim by sharing must not be claimed for the next one.
    Observer.addEventListener(Evt.relogin, () => {
      this.shareSucCBs = [];
      this.shareNotifySer = true;
    });
  }

  // ---- what the game asks of the channel

  override TakeAction(action: string, param?: unknown): SDKAnswer {
    const sdk = page.zx_allsdk;
    const run = actions[action];
    return sdk && run ? run(sdk, param as never) : super.TakeAction(action, param);
  }

  override get subscribeAppMsg(): SDKAdp['subscribeAppMsg'] {
    if (gPlatform.MidPlatform === WECHAT) return miniGameHost('wx')?.requestSubscribeMessage;
    if (gPlatform.MidPlatform === QQ) {
      const ask = miniGameHost('qq')?.subscribeAppMsg;
      return ask && ((request) => ask({ ...request, subscribe: true }));
    }
    if (gGameCfg.sdkType !== SUBSCRIBING_CHANNEL) return undefined;
    return (request, answered) => void page.zx_allsdk?.ExtendAPI('subscribAppMsg', request, (answer) => answered?.(answer));
  }

  override DoSubType(type: number): boolean {
    return !!this.subscribeAppMsg && !!ZX_GLOBAL.GetMiniGameSubIds(gGameCfg.sdkType)[type - 1];
  }

  // ---- sharing

  override onShareCB(_type: unknown, _success: boolean): void {
    if (BattleMgr.Ins.IsLoginEnd()) this.RelOnShareCB();
    else this.lastShareSuc = true;
  }

  private RelOnShareCB(): void {
    SDKProxy.Ins.TakeAction(SDK_ACTION.SET_SHARE_DESC, '');
    if (this.shareNotifySer) {
      log.Print('share succeeded');
      Msgh5new.CreateQueryShareSuc(SHARED).send();
    }
    this.shareNotifySer = true;
    for (const callback of this.shareSucCBs.splice(0)) callback();
    ShareFlag.Ins.Notify(1);
  }

  override AddShareCB(callback: () => void): void {
    this.shareSucCBs.push(callback);
  }

  override SetShareNotifySer(tell: boolean): void {
    this.shareNotifySer = tell;
  }

  // ---- following

  override onFocusCB(): void {
    if (BattleMgr.Ins.IsLoginEnd()) this.RelOnFocusCB();
    else this.lastAttention = true;
  }

  private RelOnFocusCB(): void {
    log.Print('follow succeeded');
    UserDataMgr.Ins.SetData(UserData.accountFollowed, 1);
    MsgKVRE.CreateOperateAct(FOLLOW_ACTIVITY, 0, 0).send();
    Observer.dispatchEvent(Evt.followStepDone);
  }

  override CheckGetShareGift(): void {
    if (this.lastShareSuc) this.RelOnShareCB();
    if (this.lastAttention) this.RelOnFocusCB();
    this.lastShareSuc = this.lastAttention = false;
  }

  // ---- paying

  /** `failed` is empty after a payment, and the order is the package's level then. */
  override onPaySuc(failed: unknown, order: unknown): void {
    if (!failed && order) PayLockMgr.Ins.UnLock(Number(order));
  }
}

const actions: Record<string, ((sdk: AllSdk, param: never) => SDKAnswer) | undefined> = {
  [SDK_ACTION.USER_INFO]: (_sdk, { cb }: Param) => {
    cb?.();
    return done(true);
  },
  [SDK_ACTION.USER_INFO2]: (sdk, { cb }: Param) => {
    if (gPlatform.MidPlatform === WECHAT) sdk.ExtendAPI('Authorization', null, cb);
    else cb?.();
    return done(true);
  },
  [SDK_ACTION.PAY_OUT_REPORT]: (sdk, order: unknown) => {
    sdk.ExtendAPI('payOutReport', order);
    return done(true);
  },
  [SDK_ACTION.SHARE]: (sdk, param?: Param) => {
    if (param) share(sdk, param.noShareImg);
    return done(false);
  },
  [SDK_ACTION.ADD_RECENT_COLOR_SIGN]: (sdk, { data, cb }: Param) => done(sdk.ExtendAPI('AddRecentColorSign', data, cb)),
  [SDK_ACTION.REPORT_RANK_DATA]: (sdk, { data }: Param) => done(sdk.ExtendAPI('SaveRankData', data) ?? true),
  [SDK_ACTION.SUB_WHATSNEW]: (sdk, { data, cb }: Param) => done(sdk.ExtendAPI('RequestWhatsNew', data, cb)),
  [SDK_ACTION.UPLOAD_CHAT]: (sdk, line: unknown) => done(sdk.ExtendAPI('Chat', line)),
  [SDK_ACTION.REPORT_FST_DATA]: (sdk, milestone: string) => done(sdk.ExtendAPI('FstReport', milestone)),
  [SDK_ACTION.CAN_I_SHOW]: (sdk, what: string) => {
    if (what !== 'pay') return done(sdk.ExtendAPI('CanIShow', what));
    // The answer comes later; until then what is known counts.
    gGameAdp.GetData().InitClosePay();
    return done(!gGameAdp.GetData().IsPFClosePay());
  },
};

/** Whoever follows the share is known to come from this player. */
function share(sdk: AllSdk, noShareImg: unknown): void {
  try {
    const { InviteCode: fuid } = ZXShareMgr.Ins;
    const record = ZXShareMgr.Ins.HasInviteCode() ? { ftype: 1, fuid, noShareImg } : { ftype: 1, noShareImg };
    log.Print('share', record);
    sdk.Share(record);
    sdk.ShowShareTips();
    if (gGameCfg.sdkType === THANKING_CHANNEL) UIMgr.Ins.OpenWindow(WND.Wnd8);
  } catch (error) {
    log.Debug('share', error);
  }
}
