import type { AllSdk, AllSdkLogin, PayParams } from '#core/host/AllSdk';
import { setTimeOut } from '#platform/time/Ticker';
import type { ChannelPayment } from '#world/http/channel/channelServer';
import { channelCalls } from '#world/http/hosts/channelCalls';
import { StandInHost } from '#world/http/hosts/StandInHost';

type Callbacks = Parameters<AllSdk['SDKInit']>;
type Extension = (data: unknown, answer: (value: never) => void) => unknown;

/** What the channel asks of the world behind it. */
export interface ChannelWorld {
  logIn(): AllSdkLogin;
  paid(payment: ChannelPayment): void;
}

const ANSWER_MS = 50;

/**
 * The local channel's adapter without a page. It logs the player in and shares at once, but a purchase waits until the road pays or
 * cancels.
 */
export class TestChannel implements AllSdk {
  /** The purchase that the channel is asking about. */
  order?: PayParams;
  readonly shared: unknown[] = [];
  /** Every extension that the client has called, with its data. */
  readonly asked: [name: string, data: unknown][] = [];
  /** The channel's extensions by name. A road may add more. */
  readonly extensions: Record<string, Extension | undefined> = {
    GetChannelID: () => '1',
    OpenPayCb: (_data, answer) => answer(0 as never),
    CheckFocus: (_data, answer) => answer(true as never),
  };
  private callbacks?: Callbacks;
  /** The world behind the channel. The client asks for a login while the world is still starting, so the login waits until this is set. */
  world?: ChannelWorld;

  /** The client sees `host` only on a road that starts in a mini-game host. */
  constructor(readonly host = new StandInHost()) {
    Object.assign(this.extensions, channelCalls(host));
  }

  // ---- the channel's own dialog

  /** Pays for the purchase, and returns it. */
  pay(): PayParams {
    const order = this.takeOrder();
    this.world?.paid({ order: order.orderID, goods: order.goodsID, rmb: order.rmb });
    this.callbacks?.[1](null, order.goodsID);
    return order;
  }

  cancel(): void {
    const { goodsID } = this.takeOrder();
    this.callbacks?.[1](true, goodsID);
  }

  private takeOrder(): PayParams {
    const { order } = this;
    if (!order) throw new Error('the channel has not been asked to take money');
    this.order = undefined;
    return order;
  }

  // ---- what the client calls

  SDKInit(...callbacks: Callbacks): void {
    this.callbacks = callbacks;
    this.soon(() => callbacks[4](true));
  }

  Login(): void {
    this.soon(() => (this.world ? this.callbacks?.[0](this.world.logIn()) : this.Login()));
  }

  Logout(): void {
    this.soon(() => this.callbacks?.[3]({}));
  }

  Pay(order: PayParams): void {
    this.order = order;
  }

  Share(data: unknown): void {
    this.shared.push(data);
    this.soon(() => this.callbacks?.[2]({ type: (data as { type?: number } | undefined)?.type ?? 0 }));
  }

  Focus(_data: unknown, followed: () => void): void {
    followed();
  }

  ExtendAPI(name: string, data?: unknown, answer: (value: never) => void = () => {}): unknown {
    this.asked.push([name, data]);
    return this.extensions[name]?.(data, answer) ?? null;
  }

  GetState(): string {
    return '';
  }

  SetGameScreenSize(): void {}
  GetSeverListSuf(): void {}
  PaySuf(): void {}
  CollectRoleData(): void {}
  EventLog(): void {}
  OpenFocus(): void {}
  ShowShareTips(): void {}

  private soon(run: () => void): void {
    setTimeOut(run, this, ANSWER_MS);
  }
}
