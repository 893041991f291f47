import { gGameCfg } from '#core/host/GameCfg';
import { singleton } from '#core/host/singleton';
import { ZXAccMgr } from '#loader/account/ZXAccMgr';
import type { WickedEquipInfo } from '../wicked/WickedEquipInfo';
import type { WickedEquipGood } from './marketEntries';

const ENDPOINT = '/lunarok/kd/newsdk/router/h/';

/** Prepares reports for the publisher about wicked equipment that was made, offered or bought. They are never sent. */
export class ZXStatisticMgr {
  static get Ins(): ZXStatisticMgr {
    return singleton(this);
  }

  /** The last report, with its body as JSON. */
  prepared?: { readonly path: string; readonly body: string };

  private mWEquipMakeLock = false;
  private mWEquipSellLock = false;
  private mWEquipBuyLock = false;

  WEquipMakeLock(on: boolean): void {
    this.mWEquipMakeLock = on;
  }

  WEquipSellLock(on: boolean): void {
    this.mWEquipSellLock = on;
  }

  WEquipBuyLock(on: boolean): void {
    this.mWEquipBuyLock = on;
  }

  WEquipMakeRet(piece: WickedEquipInfo): void {
    if (this.mWEquipMakeLock) this.prepare('EquipBuild.php', piece);
  }

  WEquipSellRet(goods: WickedEquipGood): void {
    if (this.mWEquipSellLock) this.prepare('Sales_putaway.php', goods.WickEquipInfo, goods);
  }

  WEquipBuyRet(goods: WickedEquipGood): void {
    if (this.mWEquipBuyLock) this.prepare('Sales_buy.php', goods.WickEquipInfo, goods);
  }

  ReloginClearData(): void {
    this.mWEquipMakeLock = this.mWEquipSellLock = this.mWEquipBuyLock = false;
    this.prepared = undefined;
  }

  private prepare(page: string, { row }: WickedEquipInfo, goods?: WickedEquipGood): void {
    if (!row) return;
    const report = {
      appid: gGameCfg.productId,
      salesid: goods?.Id,
      gsid: ZXAccMgr.Ins.SELSVRID,
      gsgid: gGameCfg.group,
      equip: { level: row.sk_lev, profession: row.sk_profession, pos: row.sk_pos, quality: row.sk_quality },
      price: goods?.Price,
    };
    this.prepared = { path: ENDPOINT + page, body: JSON.stringify(report) };
  }
}
