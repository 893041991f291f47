import { ScaleLayoutH } from '#core/controls/scroll/ScaleLayoutH';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { laidOut, whenThere } from '#platform/time/whenThere';
import { Tween } from '#platform/tween/Tween';
import { ArrayCollection } from '#platform/ui/list/ArrayCollection';
import type { LadderUi } from './ladderParts';
import { entriesOf, focusOf, isReached, type RungEntry } from './ladderRules';
import { WndFamilyKingMain_tbl } from './WndFamilyKingMain_tbl';

const PLACE_MS = 100;
const GLIDE_MS = 1000;
const AT_REST_MS = 1100;

/** The strip of the ladder's window: its entries, which of them is in the middle, and the player's step up after a victory. */
export class RungStrip {
  readonly mList = new ArrayCollection<RungEntry>();

  /** Functions that cancel what waits. */
  private readonly mTimeOut: (() => void)[] = [];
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

  /**
   * Moves the player's figure onto the entry in the middle. `done` gets its index, or none if the entries have gone meanwhile, or the player
   * has turned to others.
   */
  promote(done: (arrivedAt?: number) => void): void {
    const to = this.layout?.GetNearIdx() ?? 0;
    this.wait(
      () => this.stepTo(to, to - 1),
      ({ row: figure }) => {
        if (!figure) return done();
        figure.flash();
        this.wait(
          () => this.stepTo(to, to),
          ({ row, left, reached }) => {
            if (!row || !left || !reached) return done();
            this.mTbl = row;
            [left.isMe, reached.isMe] = [false, true];
            this.redraw();
            row.flash();
            row.celebrate(() => done(to));
          },
          ZX_GLOBAL.FAMILY_KING_DEALY_TIME,
        );
      },
    );
  }

  glideTo(index: number): void {
    this.Move2Idx(Math.min(index, this.mList.length - 1), GLIDE_MS, false);
    this.wait(laidOut, this.onCentred, AT_REST_MS);
  }

  /** Ends all that moves or waits. */
  stop(): void {
    if (this.window.curSkin) Tween.removeTweens(this.window.ui.DataList);
    for (const cancel of this.mTimeOut.splice(0)) cancel();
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

  /**
   * The entries of a step up to the middle, once the row at `index` is there. Empty if there is no such step any more. If the strip was drawn
   * after the victory, the next opponent is already in the middle.
   */
  private stepTo(middle: number, index: number): { left?: RungEntry; reached?: RungEntry; row?: WndFamilyKingMain_tbl } | undefined {
    const [left, reached] = [this.mList.getItemAt(middle - 1), this.mList.getItemAt(middle)];
    if (!left || !reached || this.layout?.GetNearIdx() !== middle || !isReached(reached)) return {};
    const row = this.rowAt(index);
    return row && { left, reached, row };
  }

  private rowAt(index: number): WndFamilyKingMain_tbl | undefined {
    const row = this.layout && index >= 0 ? this.window.ui.DataList.getElementAt(index) : undefined;
    return row instanceof WndFamilyKingMain_tbl && row.skin ? row : undefined;
  }

  private Move2Idx(index: number, durationMs: number, isImmediate: boolean): void {
    if (this.bMove) this.layout?.Move2Idx(index, durationMs, this.onCentred, undefined, isImmediate);
    this.bMove = true;
  }

  private wait<T>(find: () => T | undefined | false, act: (found: T) => void, afterMs = 0): void {
    this.mTimeOut.push(whenThere(find, act, afterMs));
  }
}
