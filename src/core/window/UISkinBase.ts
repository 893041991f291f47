import { FrmEuiPath } from '#core/skin/skinFiles';
import { showsSomethingAt } from '#core/ui/showsSomethingAt';
import type { DisplayObject } from '#platform/display/DisplayObject';
import { GetTime } from '#platform/time/clock';
import { Component } from '#platform/ui/Component';
import type { UIBase } from './UIBase';

/** A window that is still not there after this time lets the player tap what lies behind it. */
const LATEST_MS = 10_000;

/** The object in the window layer that hosts the skin of a window. */
export class UISkinBase extends Component {
  mLoadingSkin = false;
  /** When it was opened. */
  readonly since = GetTime();
  /** How often it has waited for the skins of its rows and sub-views. */
  waits = 0;
  /** Whether the player could not open it again by another tap: the tab of another window shows it, or a guide leads to it. */
  isAwaited = false;
  /** If the window shows what a payment has brought: the spot that was tapped for it, and when the window has come. */
  answers?: { readonly spot: number; readonly at: number };
  /** The reason why the skin could not be loaded, for the log. */
  problem = '';

  constructor(
    /** The window id. */
    public ID: number,
    readonly mControl: UIBase,
    /** A window with a smaller key is drawn above one with a larger key. */
    public uiZIndex = ID,
  ) {
    super();
  }

  ctr(name: string): unknown {
    return this.parts[name];
  }

  set mySkin(name: string) {
    this.skinName = FrmEuiPath(name);
  }

  GetIns(): UIBase {
    return this.mControl;
  }

  SetUIZIndex(key: number): void {
    this.uiZIndex = key;
  }

  $SetLoadingSkin(loading: boolean): void {
    this.mLoadingSkin = loading;
  }

  $IsLoadingSkin(): boolean {
    return this.mLoadingSkin;
  }

  $HasSkin(): boolean {
    return !this.mLoadingSkin && !!this.skin;
  }

  protected override partAdded(name: string, part: unknown): void {
    super.partAdded(name, part);
    this.mControl.$partAdded(name, part);
  }

  protected override partRemoved(name: string, part: unknown): void {
    super.partRemoved(name, part);
    this.mControl.$partRemoved(name, part);
  }

  protected override currentStateName(): string {
    return this.mControl.$getCurState();
  }

  protected override skinFailed(problem: string): void {
    this.problem = problem;
  }

  /**
   * A closed window is visible until it has faded out. It takes touches instead of its buttons, so that a double tap presses them once. A
   * window that answers a payment does the same for a finger that goes on tapping there, until the player can have seen it.
   */
  override hitTest(stageX: number, stageY: number): DisplayObject | undefined {
    if (this.visible && this.isUnseen) return this;
    const hit = super.hitTest(stageX, stageY);
    return hit && this.mControl.curSkin !== this ? this : hit;
  }

  private get isUnseen(): boolean {
    const { answers, stage, mLoadingSkin } = this;
    if (!answers || answers.spot !== stage?.touch.spot) return false;
    return mLoadingSkin ? GetTime() - answers.at < LATEST_MS : !stage.touch.hasSeen(answers.at);
  }

  /** A window is as large as the screen. Touches stay with it where it shows something, and pass through everywhere else. */
  override covers(x: number, y: number): boolean {
    return showsSomethingAt(this, x, y);
  }
}
