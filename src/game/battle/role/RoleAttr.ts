/** The attributes of a role, by number. Reports and the running map set most of them. */
export enum RoleAttr {
  /** Factor of the move speed, in 10000ths. */
  speed = 0,
  /** The number of the last hit. */
  lastHit = 2,
  title = 4,
  maxHp = 5,
  hp = 6,
  maxMp = 7,
  mp = 8,
  /** 1 on the running map, 0 in a battle. */
  runMap = 9,
  /** The place that others are told. */
  posShow = 10,
  id = 11,
  /** Speed factor of its effects, in 10000ths. */
  effectSpeed = 12,
  frameRate = 13,
  /** Percent. */
  modelScale = 14,
  soulLev = 15,
  goldenLev = 16,
  evolution = 17,
  superEvolution = 18,
  awake = 19,
  topTenRank = 22,
  /** Card or eudemon type. */
  cardType = 23,
  captainType = 24,
  boss = 25,
  name = 26,
  avatar = 27,
  nameColour = 33,
  formationPos = 36,
  /** The HP with which the role comes back after its death; 0 if it does not. */
  reborn = 38,
  /** Set if the role dies again in the cast that has revived it. This and the next attribute are never read. */
  diedAfterReborn = 39,
  mark = 40,
  /** Banners of super skills on screen, and the place of the last one. */
  superShows = 41,
  superShowSlot = 42,
  lev = 45,
  lookFace = 46,
  quality = 47,
  star = 53,
  skillPoint = 54,
  maxSkillPoint = 55,
  power = 56,
  /** A ball of power flies from the role to its eudemon; the role itself keeps nothing. */
  powerBall = 57,
  evolutionSkin = 58,
  /** Above 0: it cannot die. */
  guard = 59,
  maxRagePoint = 61,
  ragePoint = 62,
  clergyLev = 63,
  /** 1 for a unit that another one has called. */
  callee = 64,
  godWeapon = 65,
  godWeaponStar = 66,
}

type Value = number | string;

/** The numbers and texts of one role. */
export class ZXAttrMgr {
  private values: Partial<Record<number, Value>> = {};

  GetAttr(id: RoleAttr, fallback = 0): number {
    const value = this.values[id];
    return value === undefined ? fallback : Number(value);
  }

  GetText(id: RoleAttr): string {
    return String(this.values[id] ?? '');
  }

  GetVal(id: RoleAttr, fallback = 0): number {
    return this.GetAttr(id, fallback);
  }

  SetAttr(id: RoleAttr, value: Value): void {
    this.values[id] = value;
  }

  Reset(): void {
    this.values = {};
  }
}
