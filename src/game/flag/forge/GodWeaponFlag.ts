import { Observer } from '#core/host/Observer';
import { singleton } from '#core/host/singleton';
import { s_god_weapon } from '#game/data/tables/s_god_weapon';
import type { Heard } from '#game/msg/EventData';
import { canActivateWeapon, canRaiseWeapon } from '#game/ui/forge/godWeapon/weaponRules';
import { ZXGodWeaponMgr } from '#game/ui/forge/godWeapon/ZXGodWeaponMgr';
import { Evt } from '#wire/Evt';
import { Func } from '#wire/Func';
import { FuncOpen } from '../check';
import { ZXFlagBase } from '../ZXFlagBase';
import { GodWeaponGemFlag } from './GodWeaponGemFlag';

/** The red dots of god weapons that can be activated, or raised by a star. */
export class GodWeaponFlag extends ZXFlagBase {
  static get Ins(): GodWeaponFlag {
    return singleton(this);
  }

  private mFlagActive = new Set<number>();
  private mFlagStar = new Set<number>();

  override Init(): boolean {
    Observer.addEventListener(Evt.godWeaponsRead, this.UpdateList, this);
    Observer.addEventListenerGroup([Evt.bagRecordChanged, Evt.leagueChanged], this.Notify, this);
    this.DoUpdate();
    return super.Init();
  }

  override DoUpdate(): void {
    if (!FuncOpen(Func.godWeapons)) return;
    const waiting = Object.values(s_god_weapon.Ins.QueryAll()).filter((row) => row && canActivateWeapon(row));
    this.mFlagActive = new Set(waiting.map((row) => row?.sk_id ?? 0));
    this.mFlagStar = new Set([...ZXGodWeaponMgr.Ins.GetObj().keys()].filter(canRaiseWeapon));
  }

  /** Computes the dots of these weapons at once, instead of with the next update. */
  UpdateList({ data: types }: Heard<'godWeaponsRead'>): void {
    for (const type of types) {
      this.mFlagActive.delete(type);
      if (canRaiseWeapon(type)) this.mFlagStar.add(type);
      else this.mFlagStar.delete(type);
    }
    this.NotifyAllListneners();
  }

  GetFlag(type: number): boolean {
    return this.mFlagActive.has(type) || this.mFlagStar.has(type);
  }

  /** Empty slots for gems count, too. */
  GetGroupFlag(group: number): boolean {
    return !!s_god_weapon.Ins.QueryGroup(group)?.some((type) => this.GetFlag(type) || GodWeaponGemFlag.Ins.GetFlagByType(type));
  }

  GetAllFlag(): boolean {
    return this.mFlagActive.size + this.mFlagStar.size > 0;
  }

  ReloginClearData(): void {
    this.mFlagActive.clear();
    this.mFlagStar.clear();
  }
}
