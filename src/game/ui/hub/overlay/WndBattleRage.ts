import { ZXTimer } from '#core/base/ZXTimer';
import { singleton } from '#core/host/singleton';
import { visible } from '#core/ui/visible';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { registerWindow } from '#core/window/WND_INFO';
import { TimeSeviceGet } from '#game/net/TimeSeviceGet';
import { Events } from '#platform/events/GameEvent';
import { TweenGroup } from '#platform/ui/TweenGroup';
import { UIComponent } from '#platform/ui/UIComponent';
import { WND } from '../../windows';

const parts = {
  round5: UIComponent,
  round6: UIComponent,
  kuangbao: UIComponent,
  sT: TweenGroup,
  battle_kuangbao: TweenGroup,
};

enum Shown {
  nothing = 0,
  announcement = 1,
  rage = 2,
}

/** Announces the round in which all fighters begin to rage, and plays an animation when it begins. */
export class WndBattleRage extends UIBase<typeof parts> {
  static get Ins(): WndBattleRage {
    return singleton(this);
  }

  private mPlayIdx = Shown.nothing;
  private mIsBefore = false;
  private mIsPlayingRage = false;
  /** Seconds after which the animation counts as over, even if it has not reported its end. */
  private readonly mCheckTime = 5000;
  private mStartTm = 0;
  private readonly mTimerSec = new ZXTimer(1000);

  get IsPlayingRage(): boolean {
    return this.mIsPlayingRage;
  }

  /** Opens the window. With `isBefore` it only announces the next round. */
  Open(isBefore = false): void {
    this.mIsBefore = isBefore;
    UIMgr.Ins.OpenWindow(WND.WndBattleRage);
  }

  /** Changes what the open window shows. If it shows that already, nothing happens. */
  ResetState(isBefore = false): void {
    this.mIsBefore = isBefore;
    this.OnUpdateUI();
  }

  override OnCreateWindow(): void {
    this.AddCtrlLsn(this.ui.battle_kuangbao, this.onPlayed, Events.COMPLETE);
  }

  /** The animations play when the rage begins, not when the window opens. */
  override OnShowPlayTw(): void {}

  override OnInit(): void {
    this.mTimerSec.addEventListener(Events.TIMER, this.onSecond, this);
    if (this.curSkin) this.curSkin.touchEnabled = this.curSkin.touchChildren = false;
  }

  override OnUpdateUI(): void {
    const wanted = this.mIsBefore ? Shown.announcement : Shown.rage;
    if (!this.curSkin || this.mPlayIdx === wanted) return;
    this.mPlayIdx = wanted;
    const { ui } = this;
    const isRage = wanted === Shown.rage;
    visible(ui.round5, !isRage);
    visible(ui.round6, isRage);
    visible(ui.kuangbao, isRage);
    if (!isRage) {
      ui.sT.stop();
      return;
    }
    this.mIsPlayingRage = true;
    this.mTimerSec.reset();
    this.onSecond();
    this.mTimerSec.start();
    this.PlayUITween(ui.sT, 0);
    this.PlayUITween(ui.battle_kuangbao, 0);
  }

  private onPlayed(): void {
    this.mIsPlayingRage = false;
    this.mTimerSec.stop();
  }

  private onSecond(): void {
    const now = TimeSeviceGet.Ins.NowSec;
    if (!this.mStartTm) this.mStartTm = now;
    else if (now - this.mStartTm >= this.mCheckTime) this.mIsPlayingRage = false;
    if (!this.mIsPlayingRage) this.mTimerSec.stop();
  }

  override OnHideWindow(): void {
    this.mTimerSec.removeEventListener(Events.TIMER, this.onSecond, this);
    this.mTimerSec.reset();
    this.mPlayIdx = Shown.nothing;
    this.mIsBefore = this.mIsPlayingRage = false;
    this.mStartTm = 0;
  }
}

registerWindow('WndBattleRage', WndBattleRage, parts);
