import { g_flyLayer } from '#core/tips/UIFlyWndMgrBase';
import { UIMgr } from '#core/window/UIMgr';
import { UISkinBase } from '#core/window/UISkinBase';
import { DamageNumberComp } from '#game/battle/buff/DamageNumberComp';
import type { DisplayObject } from '#platform/display/DisplayObject';
import { Rectangle } from '#platform/display/geometry';
import { DataGroup } from '#platform/ui/list/DataGroup';
import type { Onlooker } from '#world/game/testing/Gamer';
import { isFoldedConsole, isMask, openWindows, shownIn, stage, viewName } from '#world/game/testing/screen';
import { type Sight, sightsOf } from '#world/game/testing/sights';
import { faultsOf, type Scene, touchFaultsOf } from './faults';
import type { Still } from './Still';
import { takeStill } from './takeStill';

export interface Shot {
  readonly title: string;
  readonly still: Still;
  /** The id of the window or page in the still. */
  readonly id: number;
  readonly faults: readonly string[];
  /** The visible part of the window or page, as a score. */
  readonly score: number;
}

/** A sub-view that fills at least this part of the screen counts as a page, and gets its own picture. */
const PAGE_SHARE = 0.25;
/** The area in square stage units from which on a picture hides everything below it. */
const COVERING_AREA = 10_000;
/** The factor for the score of something that is moving, so that any moment of rest is preferred. */
const IN_MOTION = 0.01;
/** The steps without movement after which something counts as resting. Moving objects don't move at each step. */
const RESTING_STEPS = 3;

const screenBox = () => new Rectangle(0, 0, stage().stageWidth, stage().stageHeight);
const area = ({ width, height }: Rectangle | DisplayObject) => width * height;

/** Follows roads, and keeps for each wanted window or page the moment at which most of it was visible and at rest. */
export class Camera implements Onlooker {
  /** The best shots by title. */
  readonly shots = new Map<string, Shot>();
  /** The positions of the texts in each window or page at the last step, and the number of steps since they last changed. */
  private poses = new Map<DisplayObject, { pose: string; steps: number }>();

  constructor(
    private readonly wanted: ReadonlySet<string>,
    private readonly hasGlyph: Scene['hasGlyph'],
  ) {}

  step(): void {
    const before = this.poses;
    this.poses = new Map();
    const windows = openWindows().filter((host) => !isFoldedConsole(host) && !isIdleTicker(host));
    const seen = new Map<DisplayObject, Sight[]>();
    const sightsIn = (view: DisplayObject) => seen.get(view) ?? seen.set(view, sightsOf(view)).get(view) ?? [];
    let still: Still | undefined;
    for (const [depth, host] of windows.entries()) {
      for (const subject of this.subjectsIn(host)) {
        const sights = sightsIn(subject);
        const covers = windows.slice(0, depth).flatMap((above) => sightsIn(above).filter(({ box }) => area(box) > COVERING_AREA));
        const pose = poseOf(sights);
        const last = before.get(subject);
        const isAtRest = last?.pose === pose && !sights.some(waitsOutside) && !shownIn(subject).some(isDamage);
        const steps = isAtRest ? last.steps + 1 : 0;
        this.poses.set(subject, { pose, steps });
        const score = (1 + amountSeen(sights, covers)) * (steps >= RESTING_STEPS ? 1 : IN_MOTION);
        const title = viewName(subject);
        if (score <= (this.shots.get(title)?.score ?? 0) + IN_MOTION) continue;
        // Tips are left out, because they would float over whatever window is open.
        still ??= takeStill(stage(), [g_flyLayer, ...fadingWindows()]);
        this.shots.set(title, { title, still, id: subject.hashCode, faults: this.judge(subject), score });
      }
    }
  }

  picture(caption: string): void {
    const windows = openWindows().filter((host) => !isMask(host) && !isFoldedConsole(host) && !isIdleTicker(host));
    const subject = windows.find((host) => this.wanted.has(viewName(host)));
    if (!subject) return;
    const title = `${viewName(subject)}: ${caption}`;
    const still = takeStill(stage(), fadingWindows());
    this.shots.set(title, { title, still, id: subject.hashCode, faults: this.judge(subject), score: 0 });
  }

  private subjectsIn(host: DisplayObject): DisplayObject[] {
    const least = PAGE_SHARE * area(screenBox());
    const isPage = (view: DisplayObject) => 'ui' in view && !(view.parent instanceof DataGroup) && area(view) > least;
    return shownIn(host).filter((view) => (view === host || isPage(view)) && this.wanted.has(viewName(view)));
  }

  private judge(subject: DisplayObject): string[] {
    return [...faultsOf({ sights: sightsOf(subject), screen: screenBox(), hasGlyph: this.hasGlyph }), ...touchFaultsOf(subject)];
  }
}

/** Windows that are closed and still fading out. They would lie like ghosts over the open ones. */
const fadingWindows = () => UIMgr.Ins.children.filter((child) => child instanceof UISkinBase && !UIMgr.Ins.IsWndVisible(child.ID));

/**
 * A description that changes when a window moves. It uses the positions of texts, because effects never rest. A picture that has just been
 * loaded is a change, too.
 */
const poseOf = (sights: readonly Sight[]) =>
  sights.flatMap(({ text, box, isMissing, source }) => (text ? [box.x, box.y].map(Math.round).join() : isMissing ? source : [])).join();

/**
 * Whether a text is outside the screen. It may be about to come in, as fighters do. If it never does, this is reported as a fault anyway.
 */
const waitsOutside = ({ text, box }: Sight) => !!text && (box.x < 0 || box.right > stage().stageWidth);

/** Whether this is a damage number. These cover everything, and may stop for a moment before they fly on. */
const isDamage = (view: DisplayObject) => view instanceof DamageNumberComp;

/**
 * Whether this is the barrage or the radio with nothing to show. Both always lie above other windows, and count only while all their lines
 * are completely visible.
 */
function isIdleTicker(host: DisplayObject): boolean {
  if (!['WndPKMasterBarrage', 'WndRadio'].includes(viewName(host))) return false;
  const sights = sightsOf(host);
  return !sights.length || sights.some(waitsOutside);
}

function amountSeen(sights: readonly Sight[], covers: readonly Sight[]): number {
  const screen = screenBox();
  const isFree = ({ box }: Sight) => {
    const [x, y] = [box.x + box.width / 2, box.y + box.height / 2];
    return screen.contains(x, y) && !covers.some((cover) => cover.box.contains(x, y));
  };
  return sights.reduce((sum, sight) => sum + (isFree(sight) && !sight.isMissing ? sight.alpha : 0), 0);
}
