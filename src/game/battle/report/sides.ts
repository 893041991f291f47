import type { ICacheAble } from '#core/base/CacheMgr';
import { fillGiven } from '#core/host/given';
import { s_item_type } from '#game/data/tables/s_item_type';
import type { LocalBtlSet } from './IBattleReport';
import { FORMATION_EUDEMON_POS } from './places';

/** A eudemon of a side's line-up. */
export class BattleEudemon implements ICacheAble, LocalBtlSet {
  nEudemonType = 0;
  u8PowerLev = 0;
  /** The eudemon's number in the line-up, 1 to 5. */
  nIdx = 0;
  camp = 0;
  /** Known once it has entered. */
  skillPoint = 0;
  maxSkillPoint = 0;

  get Pos(): number {
    return this.nIdx + FORMATION_EUDEMON_POS;
  }

  Reset(): void {
    Object.assign(this, noEudemon);
  }

  SetRawData(raw: object): void {
    fillGiven<BattleEudemon>(this, noEudemon, raw);
  }

  CAOnRelease(): void {
    this.Reset();
  }
}

const noEudemon = new BattleEudemon();

/** The player behind a side. */
export class BtlExtInfo implements ICacheAble, LocalBtlSet {
  lookFace = 0;
  battlePower = 0;
  strName = '';
  /** The level of the player's league medal. */
  medaLev = 0;
  vip = 0;
  growthVip = 0;
  /** The style of his formation. */
  style = 0;
  bSetFormation = 0;
  /** Seconds. */
  time = 0;
  nLookFaceFrame = 0;
  nNameFrame = 0;

  Clear(): void {
    Object.assign(this, nobody);
  }

  SetRawData(raw: object): void {
    fillGiven<BtlExtInfo>(this, nobody, raw);
  }

  CAOnRelease(): void {
    this.Clear();
  }
}

const nobody = new BtlExtInfo();

/** What a report tells of a eudemon beyond its line-up. */
export class BtlExtEudemon implements ICacheAble, LocalBtlSet {
  nEudemonType = 0;
  u32Strngth = 0;
  u32Mana = 0;
  u32Guard = 0;
  u32Recover = 0;
  u32Dexterity = 0;
  szName = '';
  u16ToptenzPos = 0;
  nSkin = 0;
  nEvolutionSkin = 0;
  // The values without any bonus.
  u32BaseStrngth = 0;
  u32BaseMana = 0;
  u32BaseGuard = 0;
  u32BaseRecover = 0;
  u32BaseDexterity = 0;

  GetName(): string {
    return this.szName || s_item_type.Ins.QueryName(this.nEudemonType);
  }

  /** 1 strength, 2 mana, 3 guard, 4 recovery, 5 dexterity. */
  GetVal(kind: number): number {
    return [0, this.u32Strngth, this.u32Mana, this.u32Guard, this.u32Recover, this.u32Dexterity][kind] ?? 0;
  }

  GetBaseVal(kind: number): number {
    return [0, this.u32BaseStrngth, this.u32BaseMana, this.u32BaseGuard, this.u32BaseRecover, this.u32BaseDexterity][kind] ?? 0;
  }

  /** What the name of its model ends with. */
  GetSkin(): string {
    return this.nSkin ? '1' : '';
  }

  Clear(): void {
    Object.assign(this, unknownEudemon);
  }

  SetRawData(raw: object): void {
    fillGiven<BtlExtEudemon>(this, unknownEudemon, raw);
  }

  CAOnRelease(): void {
    this.Clear();
  }
}

const unknownEudemon = new BtlExtEudemon();
