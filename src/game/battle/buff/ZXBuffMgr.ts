import { later } from '#core/host/later';
import type { MapRoleBase } from '../role/MapRoleBase';
import type { BuffParam } from './BuffParam';

/** The buffs of one role. */
export class ZXBuffMgr {
  /** Ids of buffs and skills never meet. */
  static IsBuff(id: number): boolean {
    return id >= 100_000_000 && id < 110_000_000;
  }

  AddBuff(_buff: BuffParam, _idCast = -1, _index = 0, _immediate = false): void {
    later('ZXBuffMgr.AddBuff');
  }

  Update(_buff: BuffParam, _idCast = -1, _index = 0, _immediate = false): void {
    later('ZXBuffMgr.Update');
  }

  DelBuff(_id: number, _immediate = false): void {
    later('ZXBuffMgr.DelBuff');
  }

  AddShield(_id: number, _amount: number): void {
    later('ZXBuffMgr.AddShield');
  }

  DecShield(_id: number, _amount: number, _kind: number): void {
    later('ZXBuffMgr.DecShield');
  }

  SetOwner(_role: MapRoleBase | undefined): void {
    later('ZXBuffMgr.SetOwner');
  }

  HasBuff(_special: number): boolean {
    later('ZXBuffMgr.HasBuff');
    return false;
  }

  OnRebornEvent(): void {
    later('ZXBuffMgr.OnRebornEvent');
  }

  OnCombSkillStart(): void {
    later('ZXBuffMgr.OnCombSkillStart');
  }

  OnCombSkillEnd(): void {
    later('ZXBuffMgr.OnCombSkillEnd');
  }
}
