/** What to float up, and from where. Its setters answer the record itself. */
export class DigitalShowParam {
  camp = 0;
  /** Numbers with the same id keep out of each other's way. */
  LogID = 0;
  /** The kind of number: its pictures and its way. */
  eType = 0;
  pre = '';
  num = '';
  /** In the world. */
  xPos = 0;
  yPos = 0;
  /** An odd facing mirrors the way sideways. */
  DIR = 0;

  reset(): this {
    return Object.assign(this, new DigitalShowParam());
  }

  get(): this {
    return this.reset();
  }

  SetCamp(camp: number): this {
    this.camp = camp;
    return this;
  }

  SetLogID(id: number): this {
    this.LogID = id;
    return this;
  }

  SetEtype(type: number): this {
    this.eType = type;
    return this;
  }

  SetPre(text: string): this {
    this.pre = text;
    return this;
  }

  SetNum(text: string): this {
    this.num = text;
    return this;
  }

  SetXpos(x: number): this {
    this.xPos = x;
    return this;
  }

  SetYpos(y: number): this {
    this.yPos = y;
    return this;
  }

  SetPos(x: number, y: number): this {
    return this.SetXpos(x).SetYpos(y);
  }

  SetDir(dir: number): this {
    this.DIR = dir;
    return this;
  }
}

/** Used for every request; nobody keeps it. */
export const tmpDigitalShowParams = new DigitalShowParam();
