/** Describes a floating number. Its setters return the record itself. */
export class DigitalShowParam {
  private _camp = 0;
  private _logID = 0;
  private _eType = 0;
  private _pre = '';
  private _num = '';
  private _xPos = 0;
  private _yPos = 0;
  private _dir = 0;

  reset(): this {
    return Object.assign(this, new DigitalShowParam());
  }

  get(): this {
    return this.reset();
  }

  get camp(): number {
    return this._camp;
  }
  SetCamp(camp: number): this {
    this._camp = camp;
    return this;
  }

  /** Numbers with the same id keep apart. */
  get LogID(): number {
    return this._logID;
  }
  SetLogID(id: number): this {
    this._logID = id;
    return this;
  }

  /** The type of the number, which decides its pictures and its way. */
  get eType(): number {
    return this._eType;
  }
  SetEtype(type: number): this {
    this._eType = type;
    return this;
  }

  get pre(): string {
    return this._pre;
  }
  SetPre(text: string): this {
    this._pre = text;
    return this;
  }

  get num(): string {
    return this._num;
  }
  SetNum(text: string): this {
    this._num = text;
    return this;
  }

  /** The point of the world where it starts. */
  get xPos(): number {
    return this._xPos;
  }
  SetXpos(x: number): this {
    this._xPos = x;
    return this;
  }

  get yPos(): number {
    return this._yPos;
  }
  SetYpos(y: number): this {
    this._yPos = y;
    return this;
  }

  SetPos(x: number, y: number): this {
    return this.SetXpos(x).SetYpos(y);
  }

  /** An odd direction mirrors the sideways movement. */
  get DIR(): number {
    return this._dir;
  }
  SetDir(dir: number): this {
    this._dir = dir;
    return this;
  }
}

/** Used for every request, so nobody may keep it. */
export const tmpDigitalShowParams = new DigitalShowParam();
