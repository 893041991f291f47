import type { ICacheAble } from '#core/base/CacheMgr';
import type { IUpdate } from '#core/base/RhythmMgr';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { DisplayObject } from '#platform/display/DisplayObject';
import { onReset } from '#platform/reset';
import { GetTime } from '#platform/time/clock';
import { ANY_TYPE, type DigitalShowBase } from './DigitalShowBase';
import { type Bend, Lane } from './Lane';
import { letterKey, ZXDigital } from './ZXDigital';

/** The more numbers of one id are shown, the higher a new one rises, but at most by this many pixels. */
const MAX_STACK = 50;
const MAX_IDLE_LETTERS = 6;

const STRAIGHT: Bend = { x0: 1, y0: 1, x1: 1, y1: 1 };

/** Letters that no number shows at present, by their keys. */
const arrayNumCache = new Map<string, ZXDigital[]>();
onReset(() => arrayNumCache.clear());

/** One floating number. It rises, drifts, grows and fades; each of these values has its own `Lane`. */
export class DigitalShow extends DisplayObject implements ICacheAble, IUpdate {
  readonly CAMaxCount = 20;
  /** The container in which it floats. */
  owner?: DigitalShowBase;
  type = 0;
  LogID = 0;
  /** When it was created. */
  time = 0;
  /** For how many milliseconds it has been shown. */
  passTime = 0;
  private dir = 0;
  private upArr?: Lane;
  private leftArr?: Lane;
  private scaleArr?: Lane;
  private fadeArr?: Lane;

  private get cfg() {
    return ZX_GLOBAL.digitalActionCfg[`d${this.type}`] ?? ZX_GLOBAL.digitalActionCfg.d_def;
  }

  private get letters(): readonly ZXDigital[] {
    return this.children as readonly ZXDigital[];
  }

  /** Sets what the number shows. Older numbers with this id make room. */
  setNum(pre: string, num: string, type: number, logID: number, dir: number): void {
    this.type = type;
    this.LogID = logID;
    this.dir = dir;
    this.time = GetTime();
    this.owner?.AdjustPassTime(logID, ANY_TYPE, this.cfg.stay || 0);
    this.reset();
    for (const [i, letter] of [...(pre + num)].entries()) this.addChild(this.getCache(letter, type)).setIndex(i);
    this.OnResGet();
  }

  /** Puts its letters in a row, whose middle is the anchor. */
  OnResGet(): void {
    let x = 0;
    for (const letter of this.letters) {
      letter.setPos(x, 0);
      x += letter.getWidth() + this.GetXOff();
    }
    this.anchorOffsetX = x / 2;
    this.anchorOffsetY = Math.max(0, ...this.letters.map((letter) => letter.getHeight())) / 2;
  }

  /** Pixels between two letters. */
  GetXOff(): number {
    return 0;
  }

  /** Sets the point at which the number begins its way. */
  setXY(x: number, y: number): void {
    this.x = x;
    this.y = y;
    this.initActions();
  }

  private initActions(): void {
    const { cfg } = this;
    const { x0, y0, x1, y1 } = cfg.biz ?? STRAIGHT;
    const side = this.dir % 2 ? -1 : 1;
    this.scaleX = this.scaleY = cfg.scaleOrg;
    this.x += side * (cfg.xOrg || 0);
    this.y += cfg.yOrg;
    const stack = Math.max(0, (this.owner?.GetLogIDAmount(this.LogID) ?? 0) * cfg.yEndOff) % MAX_STACK;
    const to = (_end: number, value: number) => value;
    this.upArr = new Lane(cfg.up, 'u', this.y, (end, way, n) => end + way - (n ? stack : 0), [y0, y1]);
    this.leftArr = new Lane(cfg.left, 'l', this.x, (end, way) => end + side * way, [x0, x1]);
    this.scaleArr = new Lane(cfg.scale, 's', this.scaleX, to);
    this.fadeArr = new Lane(cfg.fade, 'f', this.alpha, to);
  }

  /** The number is shown until it has faded or, if it never fades, until it stands still. */
  OnUpdate(ms: number): void {
    this.passTime += ms;
    const [y, x, scale, alpha] = [this.upArr, this.leftArr, this.scaleArr, this.fadeArr].map((lane) => lane?.at(this.passTime));
    this.x = x ?? this.x;
    this.y = y ?? this.y;
    this.scaleX = this.scaleY = scale ?? this.scaleX;
    this.alpha = alpha ?? this.alpha;
    if ((this.fadeArr?.isEmpty ? (x ?? y ?? scale) : alpha) === undefined) this.Release();
  }

  Release(): void {
    const { owner } = this;
    this.owner = undefined;
    this.reset();
    this.parent?.removeChild(this);
    owner?.removeShow(this);
  }

  reset(): void {
    for (const letter of [...this.letters]) this.addCache(letter);
    this.upArr = this.leftArr = this.scaleArr = this.fadeArr = undefined;
    this.passTime = 0;
    this.alpha = 1;
  }

  private getCache(num: string, type: number): ZXDigital {
    const letter = arrayNumCache.get(letterKey(num, type))?.pop() ?? new ZXDigital();
    if (!letter.texture) letter.setNum(num, type);
    letter.listener = this;
    return letter;
  }

  private addCache(letter: ZXDigital): void {
    this.removeChild(letter);
    letter.reset();
    const idle = arrayNumCache.get(letter.getName()) ?? [];
    if (idle.length < MAX_IDLE_LETTERS) arrayNumCache.set(letter.getName(), [...idle, letter]);
  }
}
