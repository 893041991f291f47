/** How a projectile starts. Its setters return the record itself. */
export class FlyArrowParam {
  /** The name of its animation, and of its entry in the group "object" of the actions. */
  Tag = '';
  /** How often the animation plays; -1 without end. */
  Count = -1;
  /** The point of the world where it starts. */
  PosX = 0;
  PosY = 0;
  ScaleX = 1;
  ScaleY = 1;
  /** Milliseconds until it appears and flies, and from its arrival to its hit. */
  ShootDelay = 0;
  HitDelay = 0;
  /** Whether it flies on after the hit, until it is off the screen. */
  Through = false;
  /** Whether it is invisible. */
  Substitute = false;

  Reset(): this {
    return Object.assign(this, new FlyArrowParam());
  }

  get(): this {
    return this.Reset();
  }

  SetTag(tag: string): this {
    this.Tag = tag;
    return this;
  }

  SetCount(count: number): this {
    this.Count = count;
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

  SetScaleX(scale: number): this {
    this.ScaleX = scale;
    return this;
  }

  SetScaleY(scale: number): this {
    this.ScaleY = scale;
    return this;
  }

  SetShootDelay(ms: number): this {
    this.ShootDelay = ms;
    return this;
  }

  SetHitDelay(ms: number): this {
    this.HitDelay = ms;
    return this;
  }

  SetThrough(on: boolean): this {
    this.Through = on;
    return this;
  }

  SetSubstitute(on: boolean): this {
    this.Substitute = on;
    return this;
  }
}
