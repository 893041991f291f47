import { Observer } from '#core/host/Observer';
import { singleton } from '#core/host/singleton';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { registerWindow } from '#core/window/WND_INFO';
import { Events } from '#platform/events/GameEvent';
import { clearTimeOut, setTimeOut } from '#platform/time/Ticker';
import { TweenGroup } from '#platform/ui/TweenGroup';
import { Evt } from '#wire/Evt';
import { WND } from '../../windows';
import { playSound } from '../playSound';

/** Milliseconds. Battles wait for the end of the banner, but not longer than this, because its skin may fail to load. */
const LONGEST_SHOW = 2800;

const parts = { pb: TweenGroup };

/** The banner at the start of a battle. It raises `Evt.battleBannerOver` once, however it ends. */
export class WndBattleBegin extends UIBase<typeof parts> {
  static get Ins(): WndBattleBegin {
    return singleton(this);
  }

  /** The timer that ends the banner; 0 if it has ended. */
  private mAutoCloseTime = 0;

  Open(): void {
    clearTimeOut(this.mAutoCloseTime);
    this.mAutoCloseTime = setTimeOut(this.onLate, this, LONGEST_SHOW);
    UIMgr.Ins.OpenWindow(WND.WndBattleBegin);
  }

  override OnCreateWindow(): void {
    this.AddCtrlLsn(this.ui.pb, this.SimpleClose, Events.COMPLETE);
  }

  override OnInit(): void {
    this.PlayUITween(this.ui.pb, 0);
    playSound('kaishi_mp3', this);
  }

  override OnHideWindow(): void {
    this.end();
  }

  /** A banner whose skin is still on its way is given up, or it would play over the battle. */
  private onLate(): void {
    UIMgr.Ins.CloseWindow(WND.WndBattleBegin);
    this.end();
  }

  private end(): void {
    if (!this.mAutoCloseTime) return;
    clearTimeOut(this.mAutoCloseTime);
    this.mAutoCloseTime = 0;
    Observer.dispatchEvent(Evt.battleBannerOver);
  }
}

registerWindow('WndBattleBegin', WndBattleBegin, parts);
