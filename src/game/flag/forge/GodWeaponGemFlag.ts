/*
 * Works out which god weapons get a red dot for gems, which for hearts, and which gems can be
 * composed. DoUpdate rebuilds three fields from the weapon, heart and bag data, and the flag
 * getters answer from those fields, so they are as fresh as the last update. Init computes them
 * once directly; later events on weapons, the bag, gems and hearts go to the inherited Notify.
 */
import { Observer } from '#core/host/Observer';
import { singleton } from '#core/host/singleton';
import { s_gem_star } from '#game/data/tables/s_gem_star';
import type { ZXItemInfo } from '#game/model/ZXItemInfo';
import { bagGems, GEM_POSITIONS, gemStep } from '#game/ui/forge/gems/gemRules';
import { ZXGodWeaponMgr } from '#game/ui/forge/godWeapon/ZXGodWeaponMgr';
import { ZxGodWeaponHeartMgr } from '#game/ui/forge/hearts/ZxGodWeaponHeartMgr';
import { Evt } from '#wire/Evt';
import { Func } from '#wire/Func';
import { FuncOpen } from '../check';
import { ZXFlagBase } from '../ZXFlagBase';

const HEART_FROM_STAR = 13;

/** The red dots of gems and hearts: there is something for an empty slot, or gems can be composed. */
export class GodWeaponGemFlag extends ZXFlagBase {
  static get Ins(): GodWeaponGemFlag {
    return singleton(this);
  }

  /** God weapon → the empty slots for which there is a gem. */
  private mFlagPos = new Map<number, number[]>();
  /** The god weapons that can take a heart. */
  private mFlagHeart: number[] = [];
  /** The item types of the gems that can be composed. */
  private mComposeFlagByType: number[] = [];

  override Init(): boolean {
    const ofGems = [Evt.godWeaponsRead, Evt.bagRecordChanged, Evt.gemStarUpAnswered, Evt.gemSetAnswered];
    const ofHearts = [Evt.weaponHeartSetAnswered, Evt.weaponHeartComposeAnswered, Evt.weaponHeartsChanged];
    Observer.addEventListenerGroup([...ofGems, ...ofHearts], this.Notify, this);
    this.DoUpdate();
    return super.Init();
  }

  override DoUpdate(): void {
    // While the function is closed, the results of the last update stay as they are.
    if (!FuncOpen(Func.godWeapons)) return;
    const weapons = [...ZXGodWeaponMgr.Ins.QueryAllGWInfo().values()];
    // Done once per position, because the bag is the same for all weapons. One fitting gem
    // therefore marks that slot on each weapon that lacks it.
    const fillable = GEM_POSITIONS.filter((position) => this.GetGemListByPos(position).length);
    const wantingHeart = weapons.filter(({ nStar, idGodWeaponHeart }) => nStar >= HEART_FROM_STAR && !idGodWeaponHeart);
    // Positions count from 1 and WearGemArr from 0, so position 3 is looked up at index 2. A
    // weapon with nothing to fill still gets an entry with an empty list, which is why
    // GetFlagByType tests the length.
    this.mFlagPos = new Map(weapons.map(({ nType, WearGemArr }) => [nType, fillable.filter((position) => !WearGemArr[position - 1])]));
    // A single heart without an owner is enough to mark all weapons that want one.
    this.mFlagHeart = ZxGodWeaponHeartMgr.Ins.GetNoOwnerAllArr().length ? wantingHeart.map(({ nType }) => nType) : [];
    this.mComposeFlagByType = bagGems().flatMap(({ TypeID }) => (gemStep(TypeID)?.isMet ? [TypeID] : []));
  }

  GetGemListByPos(position: number): ZXItemInfo[] {
    return bagGems(position);
  }

  GetFlagByPos(godWeapon: number, position: number): boolean {
    return !!this.mFlagPos.get(godWeapon)?.includes(position);
  }

  GetFlagByType(godWeapon: number): boolean {
    return !!this.mFlagPos.get(godWeapon)?.length;
  }

  GetAllFlag(): boolean {
    return this.GetObjFlag(this.mFlagPos);
  }

  GetHeartFlagByType(godWeapon: number): boolean {
    return this.mFlagHeart.includes(godWeapon);
  }

  GetAllHeart(): boolean {
    return this.mFlagHeart.length > 0;
  }

  GetComposeFlagByID(gem: number): boolean {
    return this.mComposeFlagByType.includes(gem);
  }

  GetComposeFlagByType(gemType: number): boolean {
    return this.mComposeFlagByType.some((gem) => s_gem_star.GetTypeID(gem) === gemType);
  }

  GetComposeFlagByTypeAndPos(gemType: number, position: number): boolean {
    // Both conditions must hold for the same gem. A composable gem of this type elsewhere and one
    // of another type at this position give no dot.
    return this.mComposeFlagByType.some((gem) => s_gem_star.GetTypeID(gem) === gemType && s_gem_star.GetPos(gem) === position);
  }

  GetAllComposeFlagFlag(): boolean {
    return this.mComposeFlagByType.length > 0;
  }

  ReloginClearData(): void {
    this.mFlagPos.clear();
    this.mFlagHeart = [];
    this.mComposeFlagByType = [];
  }
}
