/** Describes an effect on a role or on the map. Its setters return the record itself. */
export class GameEftParam {
  /** The name of the effect, and the action to play if its skeleton has several. */
  Tag = '';
  Action = '';
  /** -1 plays without end. */
  Times = 1;
  /** Degrees. */
  Rotation = 0;
  /** Whether it is played even in the mode for slow devices. */
  LowFrameDoLoad = false;
  /** Called when it has played, or at once when it is left out. */
  CallFun?: (animation?: unknown) => void;

  // On the map: the point in the world, and the scale.
  PosX = 0;
  PosY = 0;
  SX = 0;
  SY = 0;

  // On a role: the distance from its feet, and the scale.
  OX = 0;
  OY = 0;
  ScaleX = 1;
  ScaleY = 1;
  /** Whether a role can have several effects of this name. If not, all requests share one. */
  CanRepeat = true;
  /** Whether it is removed when it has played. */
  AutoRelease = true;
  /** Whether it stands at the height of the bar over the head. */
  OYHead = false;
  /** The layer: 0 over everything, 1 in front, 2 just before the body; anything else is behind it. */
  EftLayer = 1;
  /** The kind of the effect. With 3, `AutoRelease` decides. */
  EftType = 3;
  /** Milliseconds. Only endless effects fade. */
  FadeIn = 0;
  FadeOut = 0;

  Reset(): this {
    return Object.assign(this, new GameEftParam(), { CallFun: undefined });
  }

  get(): this {
    return this.Reset();
  }

  SetTag(tag: string): this {
    this.Tag = tag;
    return this;
  }

  SetAction(action: string): this {
    this.Action = action;
    return this;
  }

  SetTimes(times: number): this {
    this.Times = times;
    return this;
  }

  SetRotation(degrees: number): this {
    this.Rotation = degrees;
    return this;
  }

  SetLowFrameDoLoad(on: boolean): this {
    this.LowFrameDoLoad = on;
    return this;
  }

  SetCallFun(callback: ((animation?: unknown) => void) | undefined): this {
    this.CallFun = callback;
    return this;
  }

  SetPosX(x: number): this {
    this.PosX = x;
    return this;
  }

  SetPosY(y: number): this {
    this.PosY = y;
    return this;
  }

  SetSX(scale: number): this {
    this.SX = scale;
    return this;
  }

  SetSY(scale: number): this {
    this.SY = scale;
    return this;
  }

  SetOX(x: number): this {
    this.OX = x;
    return this;
  }

  SetOY(y: number): this {
    this.OY = y;
    return this;
  }

  SetScaleX(scale: number): this {
    this.ScaleX = scale;
    return this;
  }

  SetScaleY(scale: number): this {
    this.ScaleY = scale;
    return this;
  }

  SetCanRepeat(on: boolean): this {
    this.CanRepeat = on;
    return this;
  }

  SetAutoRelease(on: boolean): this {
    this.AutoRelease = on;
    return this;
  }

  SetOYHead(on: boolean): this {
    this.OYHead = on;
    return this;
  }

  SetEftLayer(layer: number): this {
    this.EftLayer = layer;
    return this;
  }

  SetEftType(type: number): this {
    this.EftType = type;
    return this;
  }

  SetFadeIn(ms: number): this {
    this.FadeIn = ms;
    return this;
  }

  SetFadeOut(ms: number): this {
    this.FadeOut = ms;
    return this;
  }
}

/** Used for every effect, so nobody may keep it. */
export const tmpGameEft = new GameEftParam();
