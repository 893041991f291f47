import { Observer } from '#core/host/Observer';
import { singleton } from '#core/host/singleton';
import { KuangBattleMgr } from '#game/ui/pve/mine/KuangBattleMgr';
import { ZXPVPMgr } from '#game/ui/pvp/arena/ZXPVPMgr';
import { ShopType } from '#game/ui/shop/goods/ShopType';
import { ZXShopMgr } from '#game/ui/shop/goods/ZXShopMgr';
import { Evt } from '#wire/Evt';
import { Func } from '#wire/Func';
import { Ranking } from '#wire/Ranking';
import { UserData } from '#wire/UserData';
import { FuncOpen } from '../check';
import { LastLook } from '../pvp/LastLook';
import { RecordFlag } from '../pvp/RecordFlag';

const INPUTS = [
  Evt.mineOccupantFiled,
  Evt.myMineChanged,
  Evt.guildMinePositionsArrived,
  Evt.mineDataChanged,
  Evt.mineCooldownCleared,
  Evt.pkRecordsArrived,
  Evt.shopRefreshAnswered,
  Evt.guildRecordChanged,
  // The mine closes for the end of the week.
  Evt.newHour,
];
const SHOP_INPUTS = [Evt.shopListEnded, Evt.shopPurchaseDone, Evt.shopGoodsEnded, Evt.teamLevelChanged];

/** The dots of the mine: it is open and the player holds no position, he has been attacked, or the shop can be refreshed for free. */
export class MineFlag extends RecordFlag {
  static get Ins(): MineFlag {
    return singleton(this);
  }

  mShopFlag = false;
  readonly lastLook = new LastLook(UserData.mineLastLookMillions, UserData.mineLastLookThousands, UserData.mineLastLookRest);
  private holdsNothing = false;

  get FlagCache(): boolean {
    return this.FlagDefFail || this.flagNew || this.mShopFlag;
  }

  /** Whether the player could hold a position, but holds none. */
  GetFlag(): boolean {
    return FuncOpen(Func.mine) && this.holdsNothing;
  }

  GetAllFlag(): boolean {
    return this.GetFlag() || (FuncOpen(Func.mine) && this.FlagCache);
  }

  override Init(): boolean {
    Observer.addEventListenerGroup(INPUTS, this.Notify, this);
    Observer.addEventListenerGroup(SHOP_INPUTS, this.UpdShopFlag, this);
    this.DoUpdate();
    return super.Init();
  }

  UpdShopFlag(): void {
    this.mShopFlag = ZXShopMgr.Ins.freeRefreshesOf(ShopType.ore) > 0;
  }

  override DoUpdate(): void {
    this.holdsNothing = FuncOpen(Func.mine) && !KuangBattleMgr.Ins.IsBattleClose && !KuangBattleMgr.Ins.GetIsHavePos();
    [this.flagNew, this.FlagDefFail] = this.unseenDefences(ZXPVPMgr.Ins.GetEventList(Ranking.mine));
    this.UpdShopFlag();
  }

  ReloginClearData(): void {
    this.holdsNothing = this.mShopFlag = this.flagNew = this.FlagDefFail = false;
  }
}
