import { ticker } from '#platform/time/Ticker';
import { Group } from '#platform/ui/Group';
import type { UIComponent } from '#platform/ui/UIComponent';
import { colors, label } from '../look';
import { loadGameContent } from './gameContent';

/** Frames that somebody has to stay: who only passes by does not have everything loaded. */
const PATIENCE = 12;

/** Something of the game itself. Its content is loaded when somebody stays to look, and it ends when the page is left. */
export class GameView extends Group {
  private readonly note = label('', { size: 20, textColor: colors.quiet, horizontalCenter: 0, verticalCenter: 0 });
  private frames = 0;
  private isOpen = false;

  /** `close` ends what was built when the page is left. */
  constructor(
    height: number,
    private readonly build: (view: Group) => UIComponent,
    private readonly close?: () => void,
  ) {
    super();
    this.minHeight = height;
    this.addChild(this.note);
  }

  protected override addedToStage(): void {
    super.addedToStage();
    this.frames = 0;
    ticker.add(this.tick, this);
  }

  protected override removedFromStage(): void {
    super.removedFromStage();
    ticker.remove(this.tick, this);
    if (this.isOpen) this.close?.();
    this.isOpen = false;
    this.removeChildren();
    this.addChild(this.note);
  }

  private tick(): undefined {
    if (++this.frames < PATIENCE) return;
    ticker.remove(this.tick, this);
    this.note.text = 'Loading…';
    loadGameContent().then((isThere) => this.begin(isThere));
  }

  private begin(isThere: boolean): void {
    if (!this.stage || this.isOpen) return;
    this.note.text = isThere ? '' : '`npm start` brings the content that this shows.';
    if (!isThere) return;
    this.isOpen = true;
    this.addChild(this.build(this));
  }
}
