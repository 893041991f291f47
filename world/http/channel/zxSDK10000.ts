import type { PAY_PARAMS } from '../../../src/channel/records';
import type { zx_allsdk as Adapter } from '../../../src/channel/zx_allsdk';
import { channelCalls } from '../hosts/channelCalls';
import { StandInHost } from '../hosts/StandInHost';
import { ask } from './ask';
import { CHANNEL_PAY, CHANNEL_TYPES } from './record';

/** The adapter, which has run before this script. */
declare const zx_allsdk: typeof Adapter & Record<string, unknown>;

const NAME_KEY = 'local channel account';
const CENTS = 100;

/**
 * The publishing channel that the local world imitates. It asks for an account name, takes payments that cost nothing, and shares at once.
 */
class LocalChannel extends zx_allsdk.zxSDKBase {
  override async CreateLoginReqParams(cb: (request: boolean) => void): Promise<void> {
    const name = await ask('Log in to the local channel', 'Log in', {
      label: 'Account name',
      value: localStorage.getItem(NAME_KEY) ?? 'player',
    });
    if (!name) return this.LoginFail();
    localStorage.setItem(NAME_KEY, name);
    this._loginReqParams = { gameid: 'local', uid: encodeURIComponent(name) };
    cb(true);
  }

  override async Pay(pay: PAY_PARAMS): Promise<void> {
    const agreed = await ask(`${pay.goodsCount} × ${pay.goodsName} for ${pay.rmb / CENTS}`, 'Pay');
    const { SDK_URL } = zx_allsdk.zxCommon;
    if (agreed === null) return this._payCB?.(true, pay.goodsID);
    zx_allsdk.zxCommon.HttpPost(new URL(CHANNEL_PAY, SDK_URL).href, { order: pay.orderID, goods: pay.goodsID, rmb: pay.rmb }, (answer) =>
      this._payCB?.(answer ? null : true, pay.goodsID),
    );
  }

  override Focus(_data: unknown, cb: () => void): void {
    cb();
  }

  ExtendAPI_OpenPayCb(_data: unknown, cb: (closed: number) => void): void {
    cb(0);
  }

  ExtendAPI_GetChannelID(): string {
    return '1';
  }

  ExtendAPI_CheckFocus(_data: unknown, cb: (followed: boolean) => void): void {
    cb(true);
  }
}

/** The pages of the mini-game hosts have already made the host's stand-in. Other pages get one here. */
const host = (globalThis as { standInHost?: StandInHost }).standInHost ?? new StandInHost();
host.onMessage = (text) => ask(text, 'OK');
for (const [name, call] of Object.entries(channelCalls(host))) Object.assign(LocalChannel.prototype, { [`ExtendAPI_${name}`]: call });

for (const type of CHANNEL_TYPES) zx_allsdk[`zxSDK${type}`] = LocalChannel;
