import { CacheMgr, type ICacheAble } from '#core/base/CacheMgr';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { DisplayObject } from '#platform/display/DisplayObject';
import { GetTime } from '#platform/time/clock';
import type { DigitalShowParam } from './DigitalShowParam';
import { type Bend, Lane } from './Lane';
import { ZXDigital } from './ZXDigital';

/** Numbers of one id don't start farther apart than this. */
const MAX_STACK = 50;

const STRAIGHT: Bend = { x0: 1, y0: 1, x1: 1, y1: 1 };

const cfgOf = (type: number) => ZX_GLOBAL.digitalActionCfg[`d${type}`] ?? ZX_GLOBAL.digitalActionCfg.d_def;

/** One number on its way: it rises, drifts, grows and fades, each along a lane of its own. */
export class DigitalShow extends DisplayObject implements ICacheAble {
  readonly CAMaxCount = 20;
  type = 0;
  LogID = 0;
  /** When it was made. */
  time = 0;
  /** How long it has been on its way. */
  passTime = 0;
  private lanes: [lane: Lane, write: (value: number) => void][] = [];
  private fadeArr?: Lane;

  /** How long it stands clear before a newer number pushes it on. */
  static stayOf(type: number): number {
    return cfgOf(type).stay || 0;
  }

  /** `alive` numbers of the same id are there already. */
  show(param: DigitalShowParam, alive: number): void {
    this.type = param.eType;
    this.LogID = param.LogID;
    this.time = GetTime();
    this.passTime = 0;
    for (const letter of param.pre + param.num) {
      const digit = this.addChild(CacheMgr.Ins.New(ZXDigital));
      digit.setNum(letter, this.type);
      digit.onArrived = () => this.placeLetters();
    }
    this.placeLetters();
    this.x = param.xPos;
    this.y = param.yPos;
    this.alpha = 1;
    this.initActions(param.DIR % 2 ? -1 : 1, alive);
  }

  /** In a row, held at its middle. */
  private placeLetters(): void {
    let x = 0;
    let height = 0;
    for (const letter of this.children) {
      letter.x = x;
      x += letter.width;
      height = Math.max(height, letter.height);
    }
    this.anchorOffsetX = x / 2;
    this.anchorOffsetY = height / 2;
  }

  private initActions(side: number, alive: number): void {
    const cfg = cfgOf(this.type);
    const { x0, y0, x1, y1 } = cfg.biz ?? STRAIGHT;
    this.scaleX = this.scaleY = cfg.scaleOrg;
    this.x += side * (cfg.xOrg || 0);
    this.y += cfg.yOrg;
    const stack = Math.max(0, alive * cfg.yEndOff) % MAX_STACK;
    const to = (_end: number, value: number) => value;
    this.fadeArr = new Lane(cfg.fade, 'f', this.alpha, to);
    this.lanes = [
      [new Lane(cfg.up, 'u', this.y, (end, way, n) => end + way - (n ? stack : 0), [y0, y1]), (y) => void (this.y = y)],
      [new Lane(cfg.left, 'l', this.x, (end, way) => end + side * way, [x0, x1]), (x) => void (this.x = x)],
      [new Lane(cfg.scale, 's', this.scaleX, to), (scale) => void (this.scaleX = this.scaleY = scale)],
      [this.fadeArr, (alpha) => void (this.alpha = alpha)],
    ];
  }

  /** Answers whether it is still on its way: until it has faded, or, if it never does, until it stands still. */
  move(ms: number): boolean {
    this.passTime += ms;
    let isMoving = false;
    let isFading = false;
    for (const [lane, write] of this.lanes) {
      const value = lane.at(this.passTime);
      if (value === undefined) continue;
      write(value);
      isMoving = true;
      isFading ||= lane === this.fadeArr;
    }
    return this.fadeArr?.isEmpty ? isMoving : isFading;
  }

  CAOnRelease(): void {
    for (const letter of [...this.children]) {
      this.removeChild(letter);
      CacheMgr.Ins.Delete(letter);
    }
    this.lanes = [];
    this.fadeArr = undefined;
  }
}
