import { Attr } from '#wire/Attr';
import { ZXComAttrMgr } from '../../model/ZXComAttrMgr';
import { numberIn } from '../reader/columns';
import { KeyedTable } from '../reader/KeyedTable';
import { TBDataMgr } from '../reader/TBDataMgr';
import { ZX_GLOBAL } from '../ZX_GLOBAL';

/** The recharge that a VIP level needs. Its values include the amount that every player has from the start. */
const RECHARGE = 0;
/** Privileges from this id on belong to the growth VIP. */
const FIRST_OF_GROWTH_VIP = 500;
/** Stands for the player's own level. */
const OWN = -1;

/** A privilege. Its columns "sk_vip0", "sk_vip1" and so on hold its values. */
export class s_vip2_item {
  private values?: readonly number[];

  /** The values by VIP level. */
  get sk_viparr(): readonly number[] {
    return (this.values ??= Array.from({ length: s_vip2.MaxVip + 1 }, (_, level) => numberIn(this, `sk_vip${level}`)));
  }
}

/** The privileges of each VIP level. */
export class s_vip2 extends KeyedTable<s_vip2_item> {
  declare static readonly Ins: s_vip2;
  protected override readonly rowCls = s_vip2_item;

  static get MaxVip(): number {
    return ZX_GLOBAL.MAX_VIP_LEV;
  }

  QueryVipNum(privilege: number, level = OWN): number {
    const value = this.getItem(privilege)?.sk_viparr[levelFor(privilege, level)] ?? 0;
    return value && privilege === RECHARGE ? value - ZX_GLOBAL.DEF_EMONEY_TOTAL : value;
  }

  /** The next level at which a privilege has a higher value. */
  QueryNextAdd(privilege: number, level = OWN): { vipLev: number; num: number } | undefined {
    const held = this.QueryVipNum(privilege, level);
    for (let vipLev = levelFor(privilege, level) + 1; vipLev <= s_vip2.MaxVip; vipLev++) {
      const num = this.QueryVipNum(privilege, vipLev);
      if (num > held) return { vipLev, num };
    }
    return undefined;
  }

  /** The first level at which a privilege has at least this value; 0 if there is none. */
  QueryMinLev(privilege: number, least = 1): number {
    return Math.max(0, this.getItem(privilege)?.sk_viparr.findIndex((value) => value >= least) ?? 0);
  }

  /** The value for the player's growth VIP level, even if the privilege belongs to the ordinary VIP. */
  QueryGrowthVipVal(privilege: number): number {
    return this.getItem(privilege)?.sk_viparr[levelFor(FIRST_OF_GROWTH_VIP, OWN)] ?? 0;
  }
}
TBDataMgr.DclIns(s_vip2, 's_vip2');

function levelFor(privilege: number, level: number): number {
  if (level !== OWN) return level;
  return ZXComAttrMgr.Ins.Query(privilege >= FIRST_OF_GROWTH_VIP ? Attr.growthVipLevel : Attr.vipLevel, 0);
}
