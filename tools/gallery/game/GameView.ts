import { ticker } from '#platform/time/Ticker';
import { Group } from '#platform/ui/Group';
import type { UIComponent } from '#platform/ui/UIComponent';
import { colors, label } from '../look';
import { loadGameContent } from './gameContent';

/** The number of frames before the content is loaded. Somebody who only passes by doesn't load everything. */
const PATIENCE = 12;

/** Shows a part of the game itself. Its content is loaded when the page has been open for a moment, and removed when the page is left. */
export class GameView extends Group {
  private readonly note = label('', { size: 20, textColor: colors.quiet, horizontalCenter: 0, verticalCenter: 0 });
  private frames = 0;
  private isOpen = false;

  /** `close` is called when the page is left, to end whatever `build` has started. */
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
