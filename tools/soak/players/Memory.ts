import type { Dot } from '../weeks/redDots';

/** So often he follows each dot of the main screens, whatever he has done before. */
const MOST_TRAILS = 6;

interface Trail {
  times: number;
  readonly windows: Set<string>;
}

/** What somebody has seen behind red dots on one road after the other, so that he turns back where he would see the same again. */
export class Memory {
  private readonly sights = new Set<string>();
  private readonly trails = new Map<string, Trail>();
  private trail?: Trail;
  private visited: ReadonlySet<string> = new Set();

  /** Begins another road, on which he has visited these windows. */
  begin(visited: ReadonlySet<string>): void {
    this.visited = visited;
  }

  /** Whether he has seen this before. From now on he has. */
  knows(sight: string): boolean {
    const isKnown = this.sights.has(sight);
    this.sights.add(sight);
    return isKnown;
  }

  /** Whether a dot of the main screens is worth a look: it is rather new to him, or leads to a window in which he has done something. */
  isWorth(dot: Dot): boolean {
    const { times, windows } = this.trailOf(dot);
    return times < MOST_TRAILS || [...windows].some((window) => this.visited.has(window));
  }

  /** Follows a dot of the main screens. */
  follow(dot: Dot): void {
    this.trail = this.trailOf(dot);
    this.trail.times++;
  }

  /** Notes a window to which it has led. */
  meet(window: string): void {
    this.trail?.windows.add(window);
  }

  private trailOf({ name, picture }: Dot): Trail {
    const key = name.replace(/ \d+/g, '') + picture;
    const trail = this.trails.get(key) ?? { times: 0, windows: new Set() };
    this.trails.set(key, trail);
    return trail;
  }
}
