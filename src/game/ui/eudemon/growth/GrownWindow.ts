/*
 * Forms the common base of windows that compare a eudemon with its earlier state. Open stores both
 * and opens the window that the subclass names by windowId; OnUpdateUI draws the figure and the
 * scores, and takes the attribute lines from linesOf. Hiding drops both eudemons.
 */
import type { NoParts, Parts, Ui } from '#core/ui/parts';
import { registerView } from '#core/ui/views';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { NumValFormate } from '#game/data/text/numberTexts';
import { UIMapRole } from '#game/ui/common/UIMapRole';
import { Label } from '#platform/ui/Label';
import { showFigure } from '../store/display';
import type { EudemonInfo } from '../store/EudemonInfo';
import type { AttributeLine } from './attributeLines';
import { EudemonAttributes } from './EudemonAttributes';

const parts = { card_role: UIMapRole, oldScore: Label, newScore: Label, addScore: Label, attributes: EudemonAttributes };

/** The result of a fusion, an awakening or a swallow: a eudemon against what it was. */
export abstract class GrownWindow<P extends Parts = NoParts> extends UIBase<P & typeof parts> {
  protected mNewInfo?: EudemonInfo;
  private mOldInfo?: EudemonInfo;

  protected abstract readonly windowId: number;
  /** When this event reports a success, the shown result is out of date and the window closes. */
  protected abstract readonly closedBy: number;

  protected abstract linesOf(now: EudemonInfo, before: EudemonInfo): AttributeLine[];

  /**
   * The earlier state may be left out, and OnUpdateUI has a substitute for it. Without a present
   * eudemon nothing opens.
   */
  Open(now: EudemonInfo | undefined, before?: EudemonInfo): void {
    if (!now) return;
    this.mNewInfo = now;
    this.mOldInfo = before;
    UIMgr.Ins.OpenWindow(this.windowId);
  }

  override OnInit(): void {
    // A failed answer carries a falsy value and leaves the window open.
    this.AddObserver(this.closedBy, ({ data }) => data && this.SimpleClose());
  }

  override OnUpdateUI(): void {
    const { shared: ui, mNewInfo: now, mOldInfo: before } = this;
    if (!now?.row) return;
    // Without an earlier state the old score is 0, so a score of 1200 is shown as a gain of 1200.
    const [oldScore, newScore] = [before?.GetScore() ?? 0, now.GetScore()];
    showFigure(ui.card_role, now);
    ui.oldScore.text = NumValFormate(oldScore);
    ui.newScore.text = NumValFormate(newScore);
    ui.addScore.text = NumValFormate(newScore - oldScore);
    // Here the substitute is the eudemon itself, so linesOf gets the same one twice and finds no
    // difference.
    ui.attributes.show(this.linesOf(now, before ?? now));
  }

  override OnHideWindow(): void {
    this.mNewInfo = this.mOldInfo = undefined;
  }

  /** The parts that all such windows have. */
  private get shared(): Ui<typeof parts> {
    // With P still open, the compiler can't resolve the parts of this.ui; the cast narrows them to
    // those declared here, which P only adds to.
    return this.ui as Ui<typeof parts>;
  }
}

registerView('GrownWindow', GrownWindow, parts);
