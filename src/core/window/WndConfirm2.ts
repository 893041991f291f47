import { strFormat, strGet } from '#core/base/strings';
import { ZXTimer } from '#core/base/ZXTimer';
import { singleton } from '#core/host/singleton';
import { Events } from '#platform/events/GameEvent';
import { ConfirmInfo2 } from './ConfirmInfo2';
import { registerWindow } from './WND_INFO';
import { WndConBase } from './WndConBase';

const OK = 30000228;
const SECONDS = 310000106;

const TICK_MS = 500;

/** The game's dialog. It can disable "yes" for some time, and calls back when it closes. */
export class WndConfirm2 extends WndConBase {
  static get Ins(): WndConfirm2 {
    return singleton(this);
  }

  private readonly timer = new ZXTimer(TICK_MS);

  /** Whether the player has ticked the box; true if there is none. */
  get IsChecked(): boolean {
    return this.ui.check?.selected ?? true;
  }

  override OnInit(): void {
    super.OnInit();
    this.timer.addEventListener(Events.TIMER, this.OnTimer, this);
  }

  protected override beginQuestion(): void {
    super.beginQuestion();
    // A plain question must not find the button as another one has left it.
    const { BtnGrayTime, BtnYesLabel } = this._info instanceof ConfirmInfo2 ? this._info : new ConfirmInfo2();
    this.timer.reset();
    if (BtnGrayTime) this.timer.start();
    // In the operator's review mode timers do not run, so the button would never be enabled.
    this.showYes(this.timer.running ? BtnGrayTime : 0, BtnYesLabel);
  }

  OnTimer(): void {
    const info = this._info;
    if (!this.curSkin || !(info instanceof ConfirmInfo2)) return;
    const left = info.BtnGrayTime - TICK_MS * this.timer.currentCount;
    if (left <= 0) this.timer.reset();
    this.showYes(left, strGet(OK));
  }

  private showYes(msLeft: number, label: string): void {
    const { Btn_Yes } = this.ui;
    Btn_Yes.enabled = msLeft <= 0;
    Btn_Yes.label = msLeft > 0 ? strFormat(SECONDS, Math.floor(msLeft / 1000)) : label;
  }

  override OnHideWindow(): void {
    const info = this._info;
    if (!info) return;
    super.OnHideWindow();
    this.timer.removeEventListener(Events.TIMER, this.OnTimer, this);
    this.timer.reset();
    if (info instanceof ConfirmInfo2) info.OnHideFunc?.call(info.OnHideObj ?? this, this.IsChecked);
  }
}

registerWindow('WndConfirm2', WndConfirm2, {});
