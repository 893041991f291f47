import { strFormat, strGet } from '#core/base/strings';
import { errorTip_strFormat, errorTip_strGet } from '#core/base/tips';
import { ZXTimer } from '#core/base/ZXTimer';
import { Observer } from '#core/host/Observer';
import { each } from '#core/ui/parts';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import type { Heard } from '#game/msg/EventData';
import { showRewards } from '#game/ui/common/showRewards';
import { Subscriptions } from '#game/ui/hub/Subscriptions';
import { Events } from '#platform/events/GameEvent';
import { GetTime } from '#platform/time/clock';
import { SECOND_MS } from '#platform/time/durations';
import { Component } from '#platform/ui/Component';
import { Button } from '#platform/ui/controls/Button';
import { Label } from '#platform/ui/Label';
import { TextInput } from '#platform/ui/TextInput';
import { AchieveType } from '#wire/AchieveType';
import { Evt } from '#wire/Evt';
import { goalGift } from '../gifts/gifts';

const INVALID_NUMBER = 560015744;
const NO_CODE = 560015745;
const SECONDS_LEFT = 560015746;
const SEND_AGAIN = 560015747;
const SEND_CODE = 560015748;
const NOT_SENT = 560015749;

const gift = goalGift(AchieveType.phoneBound);

export const phoneParts = {
  phoneNumer: TextInput,
  yzCode: TextInput,
  btnGetYZCode: Button,
  btnBind: Button,
  cutDown: Label,
  item: each(Component, 1, 6),
};

export interface PhoneSpec {
  readonly window: number;
  /** The phone numbers that the channel accepts. */
  readonly numbers: RegExp;
  /** How long the player must wait before he can request another code. */
  readonly waitMs: number;
}

/** Connects a phone number with the account. The channel sends a code to the phone. When the client reports success, there is a gift. */
export abstract class PhoneWindow extends UIBase<typeof phoneParts> {
  protected abstract readonly spec: PhoneSpec;

  private readonly timer = new ZXTimer(SECOND_MS);
  private startTime = 0;
  private readonly subscriptions = new Subscriptions(this);

  Open(): void {
    UIMgr.Ins.OpenWindow(this.spec.window);
  }

  override OnCreateWindow(): void {
    this.tap(this.ui.btnGetYZCode, () => this.checkNumber() && this.requestCode(this.phone));
    this.tap(this.ui.btnBind, () => this.OnBtnBind());
  }

  override OnInit(): void {
    this.ui.btnGetYZCode.label = strGet(SEND_CODE);
    this.ui.phoneNumer.text = this.ui.yzCode.text = '';
    this.endCountdown();
    this.subscriptions.on(this.timer, Events.TIMER, this.showCountdown);
    this.AddObserver(Evt.achievementsChanged, this.onGoalsChanged);
  }

  override OnUpdateUI(): void {
    showRewards(this.ui.item, gift.items);
  }

  override OnHideWindow(): void {
    this.timer.reset();
    this.startTime = 0;
  }

  protected abstract requestCode(phone: string): void;
  /** Must call `onBound` or `onRefused` when the channel has answered. */
  protected abstract bind(phone: string, code: string): void;

  protected checkNumber(): boolean {
    const isValid = this.spec.numbers.test(this.phone);
    if (!isValid) errorTip_strGet(INVALID_NUMBER);
    return isValid;
  }

  protected onCodeSent(): void {
    if (!this.curSkin) return;
    this.startTime = GetTime();
    this.timer.start();
    Object.assign(this.ui.btnGetYZCode, { label: strGet(SEND_AGAIN), enabled: false });
    this.showCountdown();
  }

  protected onCodeNotSent(reason: unknown): void {
    errorTip_strFormat(NOT_SENT, reason ?? '');
  }

  protected onBound(): void {
    gift.report();
    this.endCountdown();
  }

  protected onRefused(text: number, reason: unknown): void {
    errorTip_strFormat(text, reason ?? '');
    this.ui.btnGetYZCode.enabled = true;
  }

  private get phone(): string {
    return this.ui.phoneNumer.text;
  }

  private OnBtnBind(): void {
    const code = this.ui.yzCode.text;
    if (code) this.bind(this.phone, code);
    else errorTip_strGet(NO_CODE);
  }

  private showCountdown(): void {
    const left = this.spec.waitMs - (GetTime() - this.startTime);
    if (left > 0) this.ui.cutDown.text = strFormat(SECONDS_LEFT, Math.floor(left / SECOND_MS));
    else this.endCountdown();
  }

  private endCountdown(): void {
    this.timer.stop();
    this.ui.cutDown.text = '';
    this.ui.btnGetYZCode.enabled = true;
  }

  private onGoalsChanged({ data: types }: Heard<'achievementsChanged'>): void {
    if (!types?.includes(AchieveType.phoneBound)) return;
    this.SimpleClose();
    Observer.dispatchEvent(Evt.phoneBindingClosed);
  }
}

export const PHONE_WINDOW = { skin: 'PhoneBindingSkin', need_black: true, ani: true } as const;
