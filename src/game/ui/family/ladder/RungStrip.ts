import { ScaleLayoutH } from '#core/controls/scroll/ScaleLayoutH';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { clearTimeOut, setTimeOut } from '#platform/time/Ticker';
import { Tween } from '#platform/tween/Tween';
import { ArrayCollection } from '#platform/ui/list/ArrayCollection';
import type { LadderUi } from './ladderParts';
import { entriesOf, focusOf, type RungEntry } from './ladderRules';
import { WndFamilyKingMain_tbl } from './WndFamilyKingMain_tbl';

const PLACE_MS = 100;
const GLIDE_MS = 1000;
const AT_REST_MS = 1100;

/** The strip of the ladder's window: its entries, which of them is in the middle, and the player's step up after a victory. */
export class RungStrip {
  readonly mList = new ArrayCollection<RungEntry>();

  private mTimeOut: number[] = [];
  /** The row on which the player has just arrived. */
  private mTbl?: WndFamilyKingMain_tbl;
  /** Whether the strip has been placed since it was shown. The first time is skipped: the ranking arrives next and places it again. */
  private bMove = false;

  /** `onCentred` runs whenever the strip has come to rest. */
  constructor(
    private readonly window: { readonly ui: LadderUi; readonly curSkin: unknown },
    private readonly onCentred: () => void,
  ) {}

  get centred(): RungEntry | undefined {
    return this.layout && this.mList.getItemAt(this.layout.GetNearIdx());
  }

  show(medalLev: number, glides: boolean): void {
    this.mList.source = entriesOf(medalLev);
    const focus = focusOf(this.mList.source);
    if (glides && focus > 0) this.glideTo(focus);
    else this.Move2Idx(focus, PLACE_MS, true);
  }

  redraw(): void {
    this.mList.allUpdated();
  }

  snap(): void {
    this.layout?.OnTouchEnd(this.onCentred);
  }

  /** Moves the player's figure onto the entry in the middle. `done` gets its index, or none if the entries have gone meanwhile. */
  promote(done: (arrivedAt?: number) => void): void {
    const to = this.layout?.GetNearIdx() ?? 0;
    const figure = this.rowAt(to - 1);
    if (!figure) return;
    figure.flash();
    this.after(ZX_GLOBAL.FAMILY_KING_DEALY_TIME, () => {
      const [left, reached] = [this.mList.getItemAt(to - 1), this.mList.getItemAt(to)];
      this.mTbl = this.rowAt(to);
      if (!left || !reached || !this.mTbl) return done();
      [left.isMe, reached.isMe] = [false, true];
      this.redraw();
      this.mTbl.flash();
      this.mTbl.celebrate(() => done(to));
    });
  }

  glideTo(index: number): void {
    this.Move2Idx(Math.min(index, this.mList.length - 1), GLIDE_MS, false);
    this.after(AT_REST_MS, this.onCentred);
  }

  /** Ends all that moves or waits. */
  stop(): void {
    if (this.window.curSkin) Tween.removeTweens(this.window.ui.DataList);
    for (const timer of this.mTimeOut.splice(0)) clearTimeOut(timer);
    this.mTbl?.stopCelebrating();
    this.mTbl = undefined;
  }

  /** Call when the window shows and when it hides. */
  reset(): void {
    this.stop();
    this.bMove = false;
  }

  private get layout(): ScaleLayoutH | undefined {
    const layout = this.window.curSkin && this.window.ui.DataList.layout;
    return layout instanceof ScaleLayoutH ? layout : undefined;
  }

  private rowAt(index: number): WndFamilyKingMain_tbl | undefined {
    const row = this.layout && index >= 0 ? this.window.ui.DataList.getElementAt(index) : undefined;
    return row instanceof WndFamilyKingMain_tbl ? row : undefined;
  }

  private Move2Idx(index: number, durationMs: number, isImmediate: boolean): void {
    if (this.bMove) this.layout?.Move2Idx(index, durationMs, this.onCentred, undefined, isImmediate);
    this.bMove = true;
  }

  private after(delayMs: number, run: () => void): void {
    this.mTimeOut.push(setTimeOut(run, this, delayMs));
  }
}
