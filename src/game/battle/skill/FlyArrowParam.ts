/** How a projectile starts. Its setters answer the record itself. */
export class FlyArrowParam {
  /** Names its animation, and what belongs to that in the group "object" of the actions. */
  Tag = '';
  /** How often the animation plays; -1 without end. */
  Count = -1;
  /** In the world. */
  PosX = 0;
  PosY = 0;
  ScaleX = 1;
  ScaleY = 1;
  /** Milliseconds until it is seen and flies, and from its arrival to its hit. */
  ShootDelay = 0;
  HitDelay = 0;
  /** After the hit it flies on, off the screen. */
  Through = false;
  /** An arrow that nobody sees. */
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
