import { gRemoteGameCfg } from '#core/host/RemoteGameCfg';
import { testHost } from '#platform/host/testing/TestHost';
import { frameLoop } from '#platform/time/FrameLoop';
import { callLater } from '#platform/time/Ticker';
import type { TestWorld } from '#world/game/testing/TestWorld';
import { maskWatch } from './maskWatch';

/** The shortest and the longest time that a frame takes, and a file, and a picture or sound, of which there are many. */
const FRAME_MS = [200, 500] as const;
const FILE_MS = [300, 3000] as const;
const PICTURE_MS = [300, 1000] as const;
const PICTURE = /\.(png|jpg|webp|mp3)$/;
const FILE = /(^|\/)resource\//;
/** Skins and fonts. Before they are there, the player cannot read the window that he has opened. */
const NEEDED = /\.exml$|\/fonts\//;
/** In steps of this part of a range all values come up, neighbours far from each other. */
const GOLDEN = 0.618;
/** So many frames after a tap or a request, the answer is there, and a window has grown to its size. */
const CALM_FRAMES = 4;

interface Delivery {
  readonly due: number;
  readonly arrive: () => void;
  readonly isNeeded: boolean;
}

/**
 * Makes the test's host a slow one. Frames take long, files come late and in another order than they were asked for, and lists make their
 * rows over several frames. Logs an error when the mask stays without a window, because nothing can be tapped then.
 */
export class SlowDevice {
  private readonly deliveries: Delivery[] = [];
  /** The time up to which whoever moves the clock wants the frames to run. The last one may take longer. */
  private wanted = testHost.time;
  private readonly watchMask = maskWatch();
  private calmFrames = 0;
  /** The number of messages that the client has sent. */
  private sent = 0;

  /** `chance` is a fraction. With another one, frames and files take other times. */
  constructor(
    private readonly world: TestWorld,
    private chance: number,
  ) {
    // Otherwise the player would be asked whether to show less.
    gRemoteGameCfg.closeLowFps = true;
    testHost.advance = (ms) => {
      this.wanted += ms;
      while (testHost.time < this.wanted) this.frame();
    };
    const { http } = testHost;
    const { send } = http;
    http.send = (request, done) => {
      const [path] = request.url.split('?');
      if (!FILE.test(path)) return send(request, done);
      let withdraw = () => {
        this.deliveries.splice(this.deliveries.indexOf(delivery), 1);
      };
      const arrive = () => {
        withdraw = send(request, done);
      };
      const due = testHost.time + this.between(PICTURE.test(path) ? PICTURE_MS : FILE_MS);
      const delivery = { due, arrive, isNeeded: NEEDED.test(path) };
      this.deliveries.push(delivery);
      return () => withdraw();
    };
  }

  /** Whether the last tap may still open or fill windows. Their pictures and effects may come later. */
  get isBusy(): boolean {
    return this.calmFrames < CALM_FRAMES;
  }

  touched(): void {
    this.calmFrames = 0;
  }

  private frame(): void {
    const end = testHost.time + this.between(FRAME_MS);
    const work = () => {
      testHost.time = end;
    };
    // The frame's work takes this time before the layout, which notices that it is late.
    callLater(work);
    frameLoop.step();
    work();
    const sent = this.world.lines.reduce((sum, line) => sum + line.sent.length, 0);
    if (sent === this.sent) this.calmFrames++;
    else this.touched();
    this.sent = sent;
    this.deliver();
    this.watchMask();
  }

  private deliver(): void {
    const arrived = this.deliveries.filter(({ due }) => due <= testHost.time).sort((a, b) => a.due - b.due);
    for (const delivery of arrived) {
      this.deliveries.splice(this.deliveries.indexOf(delivery), 1);
      delivery.arrive();
    }
    if ([...arrived, ...this.deliveries].some(({ isNeeded }) => isNeeded)) this.touched();
  }

  private between([least, most]: readonly [number, number]): number {
    this.chance = (this.chance + GOLDEN) % 1;
    return least + this.chance * (most - least);
  }
}
