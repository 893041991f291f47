import { singleton } from '#core/host/singleton';
import { gGameAdp } from '#core/host/ZXGameAdp';
import { AuctionMgr } from '#game/ui/family/auction/AuctionMgr';
import { mayBidIn } from '#game/ui/family/auction/auctionAccess';
import { SOURCES } from '#game/ui/family/auction/auctionRules';
import { ZXFlagBase } from '../ZXFlagBase';

/**
 * The dots of auctions: how many lots each source has on sale. Mail of the auctions sets no dot, so `LeagueMail` and `GuildMail` stay
 * false.
 */
export class AuctionFlag extends ZXFlagBase {
  static get Ins(): AuctionFlag {
    return singleton(this);
  }

  /** The messages of the platform are offered once per run. */
  static readonly keptAtRelogin = ['mWxReq'];

  readonly LeagueMail = false;
  readonly GuildMail = false;
  private readonly mGoodsNum = new Map<number, number>();
  private readonly mWxReq = new Set<number>();

  override Init(): boolean {
    this.DoUpdate();
    return super.Init();
  }

  GetFlag(source: number): number {
    return this.mGoodsNum.get(source) ?? 0;
  }

  GetAllFlag(): boolean {
    return !gGameAdp.GetData().IsIOSShopClose() && this.GetObjFlag(this.mGoodsNum);
  }

  GetMailFlag(_source: number): boolean {
    return false;
  }

  SetMailFlag(_title: string): void {}

  RestMailFlag(_source: number): void {}

  NeedWxReq(source: number): boolean {
    return !this.mWxReq.has(source);
  }

  SetWxReq(source: number): void {
    this.mWxReq.add(source);
  }

  override DoUpdate(): void {
    this.mGoodsNum.clear();
    for (const { source } of SOURCES) if (mayBidIn(source)) this.mGoodsNum.set(source, AuctionMgr.Ins.GetCurGoodsNum(source));
  }

  ReloginClearData(): void {
    this.mGoodsNum.clear();
  }
}
