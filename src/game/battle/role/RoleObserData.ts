/** The data of role events. Its setters return the record itself. */
export class RoleObserData {
  private eCamp = 1;
  private mp = 0;
  private hp = 0;
  private pos_show = 0;
  private skillId = 0;

  get Camp(): number {
    return this.eCamp;
  }

  get MP(): number {
    return this.mp;
  }

  get HP(): number {
    return this.hp;
  }

  get PosShow(): number {
    return this.pos_show;
  }

  get SkillId(): number {
    return this.skillId;
  }

  Reset(): this {
    return Object.assign(this, new RoleObserData());
  }

  get(): this {
    return this.Reset();
  }

  SetCamp(camp: number): this {
    this.eCamp = camp;
    return this;
  }

  SetMP(mp: number): this {
    this.mp = mp;
    return this;
  }

  SetHP(hp: number): this {
    this.hp = hp;
    return this;
  }

  /** The position in the formation that is reported to others. */
  SetPosShow(pos: number): this {
    this.pos_show = pos;
    return this;
  }

  SetSkillId(id: number): this {
    this.skillId = id;
    return this;
  }
}

/** Used for every event; listeners copy what they keep. */
export const tmpRoleObsData = new RoleObserData();
