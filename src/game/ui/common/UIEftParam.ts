/** The point of a control at which an effect stands. */
export enum EftPos {
  topLeft = 0,
  middle = 1,
  bottom = 2,
}

/** An effect on a control. Its setters answer the record itself. */
export class UIEftParam {
  /** The name of the animation, by which the effect is also found on its control. */
  Eft = '';
  /** An action of a skeleton; empty for the usual one. */
  Action = '';
  EftPos = EftPos.middle;
  OffX = 0;
  OffY = 0;
  /** How many times the effect plays; -1 is without end. After a single play it removes itself. */
  PlayCount = -1;
  /** Whether the effect is behind everything else in the control. */
  Back = false;
  /** Runs when a single play is over. */
  CBFunc?: () => void;
  CBObj?: unknown;
  Scale = 1;
  /** Whether the effect is a skeleton, whatever the tables say. */
  ForceDB = false;

  Reset(): this {
    return Object.assign(this, new UIEftParam(), { CBFunc: undefined, CBObj: undefined });
  }

  get(): this {
    return this.Reset();
  }

  SetEft(name: string): this {
    this.Eft = name;
    return this;
  }

  SetAction(action: string): this {
    this.Action = action;
    return this;
  }

  SetEftPos(pos: EftPos): this {
    this.EftPos = pos;
    return this;
  }

  SetOffX(x: number): this {
    this.OffX = x;
    return this;
  }

  SetOffY(y: number): this {
    this.OffY = y;
    return this;
  }

  SetPlayCount(count: number): this {
    this.PlayCount = count;
    return this;
  }

  SetBack(on: boolean): this {
    this.Back = on;
    return this;
  }

  SetCB(callback: (() => void) | undefined, owner?: unknown): this {
    this.CBFunc = callback;
    this.CBObj = owner;
    return this;
  }

  SetScale(scale: number): this {
    this.Scale = scale;
    return this;
  }

  SetForceDB(on: boolean): this {
    this.ForceDB = on;
    return this;
  }
}

/** Shared by all callers, who fill it with `get()` and use it at once. Never keep it. */
export const tmpEft = new UIEftParam();
