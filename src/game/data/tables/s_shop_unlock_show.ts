import { strFormat } from '#core/base/strings';
import { ZXGuildMgr } from '#game/ui/guild/home/ZXGuildMgr';
import { ZXActivityMapMgr } from '#game/ui/pve/progress/ZXActivityMapMgr';
import { MapType } from '#wire/MapType';
import { KeyedTable } from '../reader/KeyedTable';
import { TBDataMgr } from '../reader/TBDataMgr';
import { s_sgmap } from './s_sgmap';

const OPENS_AT_GUILD_LEVEL = 20010057;
const OPENS_AFTER_MAP = 560015693;

export enum E_SHOP_UNLOCK_CONDITION {
  none = 0,
  GUILD_LEV = 1,
  MAPID = 2,
}

export class s_shop_unlock_show_item {
  sk_shoptype = 0;
  sk_param_type = E_SHOP_UNLOCK_CONDITION.none;
  /** The required guild level or map. */
  sk_param_val = 0;
  /** How many goods this step adds. */
  sk_addnum = 0;
  /** The package that shows these goods; 0 for none. */
  sk_gift = 0;
  /** How many goods the shop has with this step. */
  total = 0;

  get desc(): string {
    if (this.sk_param_type === E_SHOP_UNLOCK_CONDITION.GUILD_LEV) return strFormat(OPENS_AT_GUILD_LEVEL, this.sk_param_val);
    const map = this.sk_param_type === E_SHOP_UNLOCK_CONDITION.MAPID ? s_sgmap.Ins.Query(this.sk_param_val) : undefined;
    if (map?.sk_activity_type !== MapType.mainLine) return '';
    return strFormat(OPENS_AFTER_MAP, s_sgmap.Ins.numberOf(this.sk_param_val, MapType.mainLine));
  }

  get bOpen(): boolean {
    if (this.sk_param_type === E_SHOP_UNLOCK_CONDITION.GUILD_LEV)
      return (ZXGuildMgr.Ins.GetMyGuildInfo()?.lev ?? Number.NEGATIVE_INFINITY) >= this.sk_param_val;
    if (this.sk_param_type !== E_SHOP_UNLOCK_CONDITION.MAPID) return false;
    return ZXActivityMapMgr.Ins.GetPassMapbyMapID(this.sk_param_val) >= this.sk_param_val;
  }
}

/** The steps by which shops offer more goods. */
export class s_shop_unlock_show extends KeyedTable<s_shop_unlock_show_item> {
  declare static readonly Ins: s_shop_unlock_show;
  protected override readonly rowCls = s_shop_unlock_show_item;
  private readonly shops = this.list('sk_shoptype');

  protected override onRow(row: s_shop_unlock_show_item): void {
    row.total = (this.QueryShop(row.sk_shoptype).at(-1)?.total ?? 0) + row.sk_addnum;
  }

  QueryShop(shop: number): s_shop_unlock_show_item[] {
    return this.shops.get(shop);
  }
}
TBDataMgr.DclIns(s_shop_unlock_show, 's_shop_unlock_show');
