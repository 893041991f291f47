import { report } from '../log';
import { onReset } from '../reset';
import { frameLoop } from '../time/FrameLoop';
import { guarded } from '../time/Ticker';
import type { Group } from './Group';
import type { UIComponent } from './UIComponent';

/** Marked components by their depth. Either the outermost or the innermost one can be taken next. */
class DepthQueue {
  private readonly levels: Set<UIComponent>[] = [];
  /** The range of levels that can contain marked components. */
  private first = 0;
  private last = -1;
  size = 0;

  add(c: UIComponent): void {
    const level = (this.levels[c.depth] ??= new Set());
    if (level.has(c)) return;
    level.add(c);
    this.size++;
    this.first = Math.min(this.first, c.depth);
    this.last = Math.max(this.last, c.depth);
  }

  take(fromInside: boolean): UIComponent | undefined {
    while (this.size) {
      const level = this.levels[fromInside ? this.last : this.first];
      if (level?.size) {
        const [c] = level;
        level.delete(c);
        this.size--;
        return c;
      }
      if (fromInside) this.last--;
      else this.first++;
    }
    return undefined;
  }

  clear(): void {
    this.levels.length = 0;
    this.first = this.size = 0;
    this.last = -1;
  }
}

/**
 * The greatest number of updates in one pass, which is more than any screen needs. A layout that marks itself again and again is stopped
 * here, so that it doesn't freeze the page.
 */
const MAX_STEPS = 200_000;

/** After this time a frame leaves to the next one what can wait. */
const LONG_FRAME_MS = 50;

/**
 * Updates the marked components once in each frame. It first updates their properties, the outermost first, then their measured sizes, the
 * innermost first, and then their layout, the outermost first. Components that are marked meanwhile are updated in the same pass.
 */
class Validator {
  private readonly properties = new DepthQueue();
  private readonly sizes = new DepthQueue();
  private readonly layouts = new DepthQueue();
  private readonly created: UIComponent[] = [];
  private running = false;
  /** Whether the pass is that of a frame, and nobody needs the sizes of something at once. */
  private patient = false;
  /** The groups whose contents are made when somebody can see them. */
  readonly concealed = new Set<Group>();
  private somethingShown = false;
  private readonly settled: (() => void)[] = [];
  /** The number of updates since the start. Tests and benchmarks check that a still screen needs none. */
  steps = { properties: 0, sizes: 0, layouts: 0 };

  markProperties(c: UIComponent): void {
    this.properties.add(c);
  }

  markSize(c: UIComponent): void {
    this.sizes.add(c);
  }

  markLayout(c: UIComponent): void {
    this.layouts.add(c);
  }

  /** Calls the component's `complete` when everything that is marked by then has been updated. */
  markCreated(c: UIComponent): void {
    this.created.push(c);
  }

  /** Calls `run` once, after everything that is marked by then has been updated. Sizes are final at that time, and nothing is drawn yet. */
  whenSettled(run: () => void): void {
    this.settled.push(run);
  }

  /** Called when any component is shown, or begins to count in its parent's layout. */
  markShown(): void {
    this.somethingShown = this.concealed.size > 0;
  }

  /** Marks the groups that are no longer concealed. */
  revealShown(): void {
    if (!this.somethingShown) return;
    this.somethingShown = false;
    for (const c of this.concealed) {
      if (c.isConcealed) continue;
      this.concealed.delete(c);
      c.invalidateProperties();
    }
  }

  get isRunning(): boolean {
    return this.running;
  }

  get isClean(): boolean {
    if (this.somethingShown) return false;
    return this.properties.size + this.sizes.size + this.layouts.size + this.created.length + this.settled.length === 0;
  }

  /** Whether the frame has taken so long that what can wait should come with the next one, so that the player sees something now. */
  get isLate(): boolean {
    return this.patient && frameLoop.elapsed >= LONG_FRAME_MS;
  }

  /** Updates everything that is marked before a drawing. */
  validateFrame(): void {
    this.patient = true;
    this.validateAll();
    this.patient = false;
  }

  /** Runs updates of which the sizes are needed at once, so that nothing in them can wait. */
  atOnce(update: () => void): void {
    const { patient } = this;
    this.patient = false;
    update();
    this.patient = patient;
  }

  /** Updates everything that is marked. Also called by code that must read sizes at once. */
  validateAll(): void {
    if (this.running) return;
    this.running = true;
    let steps = 0;
    // An error ends the inner loop. The outer one goes on with the next component.
    while (!this.isClean && steps <= MAX_STEPS)
      guarded('layout', () => {
        while (!this.isClean && steps <= MAX_STEPS) {
          steps++;
          this.step();
        }
      });
    if (!this.isClean) {
      report('error', 'layout does not come to rest; the rest of this pass is dropped');
      this.clear();
    }
    this.running = false;
  }

  private step(): void {
    this.revealShown();
    if (this.properties.size) {
      this.steps.properties++;
      this.properties.take(false)?.validateProperties();
    } else if (this.sizes.size) {
      this.steps.sizes++;
      this.sizes.take(true)?.validateSize();
    } else if (this.layouts.size) {
      this.steps.layouts++;
      this.layouts.take(false)?.validateDisplayList();
    } else if (this.created.length) this.created.shift()?.complete();
    else this.settled.shift()?.();
  }

  clear(): void {
    this.properties.clear();
    this.sizes.clear();
    this.layouts.clear();
    this.created.length = 0;
    this.settled.length = 0;
    this.running = false;
  }
}

export const validator = new Validator();

frameLoop.on('layout', () => validator.validateFrame());
onReset(() => {
  validator.clear();
  validator.concealed.clear();
});
