import { singleton } from '#core/host/singleton';
import { s_fund } from '#game/data/tables/s_fund';
import { s_vip2 } from '#game/data/tables/s_vip2';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { ZXComAttrMgr } from '#game/model/ZXComAttrMgr';
import { FundDataMgr } from '#game/ui/shop/packs/FundDataMgr';
import { Attr } from '#wire/Attr';
import { ZXFlagBase } from '../ZXFlagBase';

/** The two groups of `s_fund`. */
const [BY_LEVEL, BY_BUYERS] = [1, 2];
/** The VIP privilege that allows the purchase. */
const MAY_BUY_FUND = 24;

/** The red dot of the growth fund: a reward can be claimed, or the player can buy the fund. */
export class GrowthFlag extends ZXFlagBase {
  static get Ins(): GrowthFlag {
    return singleton(this);
  }

  FlagArr1Cache = false;
  FlagArr2Cache = false;
  FlagBuyCache = false;

  GetAllFlag(): boolean {
    return this.FlagArr1Cache || this.FlagArr2Cache || this.FlagBuyCache;
  }

  override GetBaseFlag(_activity: number): boolean {
    return this.GetAllFlag();
  }

  override Init(): boolean {
    this.DoUpdate();
    return super.Init();
  }

  override DoUpdate(): void {
    const [fund, attributes] = [FundDataMgr.Ins, ZXComAttrMgr.Ins];
    const isBought = !!fund.GetIsBuy();
    this.FlagArr1Cache = isBought && waiting(BY_LEVEL).some((level) => attributes.Query(Attr.teamLevel, 0) >= level);
    this.FlagArr2Cache = isBought && waiting(BY_BUYERS).some((buyers) => fund.GetBuyNum() > buyers);
    this.FlagBuyCache =
      !isBought &&
      attributes.Query(Attr.vipLevel, 0) >= s_vip2.Ins.QueryMinLev(MAY_BUY_FUND) &&
      attributes.QueryAmount(Attr.diamonds) >= ZX_GLOBAL.FUND_NEED_MONEY;
  }
}

/** The conditions of the rewards that have not been claimed. */
function waiting(group: number): number[] {
  const conditions = s_fund.Ins.GetDic(group).map((row) => row.sk_condition);
  return conditions.filter((condition) => !FundDataMgr.Ins.IsReceiveGift(group, condition));
}
