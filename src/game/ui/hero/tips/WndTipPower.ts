import { Observer } from '#core/host/Observer';
import { singleton } from '#core/host/singleton';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { registerWindow } from '#core/window/WND_INFO';
import { BattleMgr } from '#game/battle/flow/BattleMgr';
import { NumValFormate } from '#game/data/text/numberTexts';
import { ZXComAttrMgr } from '#game/model/ZXComAttrMgr';
import { playOnce } from '#game/ui/common/playOnce';
import { WND } from '#game/ui/windows';
import { Events } from '#platform/events/GameEvent';
import { setTimeOut } from '#platform/time/Ticker';
import { Tween } from '#platform/tween/Tween';
import { BitmapLabel } from '#platform/ui/BitmapLabel';
import { Group } from '#platform/ui/Group';
import { TweenGroup } from '#platform/ui/TweenGroup';
import { Attr } from '#wire/Attr';
import { Evt } from '#wire/Evt';

const parts = { PowerUpVal: BitmapLabel, effect: Group, tPowerUp: TweenGroup, tPowerDown: TweenGroup };

const COUNT_MS = 1000;
/** Reports that come within this time are one change for the player. */
const TOGETHER_MS = 100;

/** Shows how the player's battle power has changed, and closes by itself. Gains during that time are added up. */
abstract class PowerPopup extends UIBase<typeof parts> {
  protected abstract readonly id: number;
  private mPowerOrg = 0;
  private mPowerNew = 0;
  /** Set while another window keeps this one from opening. */
  private needHandle = false;
  private mTween?: TweenGroup;
  /** The gains since the popup has opened. */
  private toPower = 0;
  /** The gain on the label. It counts up to `toPower`, and is 0 while the label shows a loss. */
  private readonly count = { power: 0 };

  constructor() {
    super();
    for (const event of [Evt.relogin, Evt.powerPopupResumes]) Observer.addEventListener(event, () => this.SetHandleOpen(false));
  }

  SetOrgPower(power: number): void {
    this.mPowerOrg = power;
  }

  SetNewPower(power: number): void {
    this.mPowerNew = power;
  }

  SetHandleOpen(isHeld: boolean): void {
    this.needHandle = isHeld;
  }

  /** Shows the change, if there is one. An old or new power that was not set counts as the player's present power. */
  TryOpen(_force = false): void {
    if (!BattleMgr.Ins.IsEnteredGame() || this.needHandle) return;
    this.mPowerNew ||= ZXComAttrMgr.Ins.Query(Attr.battlePower, 0);
    this.mPowerOrg ||= this.mPowerNew;
    if (this.mPowerOrg !== this.mPowerNew) UIMgr.Ins.OpenRefresh(this.id);
  }

  // ---- the window

  override OnCreateWindow(): void {
    if (this.curSkin) this.curSkin.touchEnabled = this.curSkin.touchChildren = false;
  }

  override OnInit(): void {
    this.begin();
  }

  override OnHideWindow(): void {
    this.endTween();
    this.begin();
  }

  override OnUpdateUI(): void {
    // At the beginning of a day all open windows are redrawn. That is no new change.
    if (!this.mPowerOrg) return;
    const { ui } = this;
    const change = this.mPowerNew - this.mPowerOrg;
    this.mPowerOrg = 0;
    this.endTween();
    if (change > 0) this.showGain(change);
    if (change < 0) {
      ui.PowerUpVal.font = 'wdmf007_fnt';
      this.count.power = 0;
      this.say(-change, '-');
    }
    if (change) this.closeAfter(change > 0 ? ui.tPowerUp : ui.tPowerDown);
  }

  private begin(): void {
    this.toPower = this.count.power = 0;
    this.say(0);
  }

  private say(power: number, sign = ''): void {
    this.ui.PowerUpVal.text = sign + NumValFormate(Math.floor(power), 1);
  }

  private showGain(change: number): void {
    const { ui, count } = this;
    ui.PowerUpVal.font = 'wdmf006_fnt';
    playOnce(ui.effect, 'ui_zdlts');
    this.toPower += change;
    const tell = () => this.say(count.power, '+');
    Tween.get(count, { onChange: tell }).to({ power: this.toPower }, COUNT_MS);
    tell();
  }

  private closeAfter(group: TweenGroup): void {
    this.mTween = group;
    group.addEventListener(Events.COMPLETE, this.SimpleClose, this);
    this.PlayUITween(group, 0);
  }

  private endTween(): void {
    this.mTween?.removeEventListener(Events.COMPLETE, this.SimpleClose, this);
    this.mTween?.stop();
    this.mTween = undefined;
    Tween.removeTweens(this.count);
  }
}

/** Opens whenever the server reports another battle power. */
export class WndTipPower extends PowerPopup {
  static get Ins(): WndTipPower {
    return singleton(this);
  }

  protected override readonly id = WND.WndTipPower;
  private isCollecting = false;

  /**
   * Call this when the server has reported another power. `before` is the power before the report. When a rune takes the place of another, a
   * loss and a gain are reported, and the popup shows the difference.
   */
  Report(before: number): void {
    if (this.isCollecting || !BattleMgr.Ins.IsEnteredGame()) return;
    this.isCollecting = true;
    setTimeOut(() => this.showSince(before), this, TOGETHER_MS);
  }

  IsAutoOpen(): boolean {
    return false;
  }

  private showSince(before: number): void {
    this.isCollecting = false;
    const now = ZXComAttrMgr.Ins.Query(Attr.battlePower, 0);
    if (now === before) return;
    this.SetOrgPower(before);
    this.SetNewPower(now);
    this.TryOpen();
  }
}

registerWindow('WndTipPower', WndTipPower, parts);

/** The same popup above all other windows, for changes that the client knows before the server reports them. */
export class WndTipScore extends PowerPopup {
  static get Ins(): WndTipScore {
    return singleton(this);
  }

  protected override readonly id = WND.WndTipScore;
}

registerWindow('WndTipScore', WndTipScore, parts, { skin: 'TipPowerSkin' });
