import { MAX_INTEGER_BITSET } from '#core/base/bits';
import { singleton } from '#core/host/singleton';
import { s_card } from '#game/data/tables/s_card';
import { BitSet, BitTest } from '#game/model/bits';
import { UserDataMgr } from '#game/model/UserDataMgr';
import { getWnd } from '#game/ui/getWnd';
import { ZXFlagBase } from '../ZXFlagBase';

/** The types of heroes that the player has had are bits in his user data. Word 11000 begins with card type 100000. */
const CardtypeBeg = 100000;
const FIRST_WORD = 11000;
const LAST_WORD = 14333;
/** Heroes below this star are not revealed. */
const REVEALED_FROM_STAR = 4;

const reveal = () => getWnd('WndLotteryGetSR');
const isWorthRevealing = (cardType: number): boolean => (s_card.Ins.Query(cardType)?.sk_star ?? 0) >= REVEALED_FROM_STAR;

/** This is no red dot. It reveals the heroes that the player gets for the first time, the newest first. */
export class GetCardTypeFirstTimeFlag extends ZXFlagBase {
  static get Ins(): GetCardTypeFirstTimeFlag {
    return singleton(this);
  }

  private readonly mMapGet = new Set<number>();
  /** Card types, or card types with a star. The newest is the last. */
  private mArrShow: number[] = [];
  /** Types that a draw reveals itself. */
  private readonly mBePickingCard = new Set<number>();
  private mBeBattleRes = false;
  private mFlagAll = false;
  private mLoginEnd = false;

  /** Whether a new hero has to be revealed. */
  get FlagAll(): boolean {
    return this.mFlagAll;
  }

  override Init(): boolean {
    for (let key = FIRST_WORD; key <= LAST_WORD; key++) {
      const word = UserDataMgr.Ins.GetData(key);
      for (let bit = 0; word && bit < MAX_INTEGER_BITSET; bit++)
        if (BitTest(word, bit)) this.mMapGet.add(CardtypeBeg + (key - FIRST_WORD) * MAX_INTEGER_BITSET + bit);
    }
    return super.Init();
  }

  /** Called when a hero has been read. Heroes that arrive with the login are not new. */
  CheckCardType(cardType: number): void {
    if (!this.mLoginEnd) this.mMapGet.add(cardType);
    else if (this.IsNewCard(cardType) && !this.mArrShow.includes(cardType)) {
      this.mArrShow.push(cardType);
      if (isWorthRevealing(cardType)) reveal().PushNewCard(cardType);
    }
  }

  /** Requests an update. If a hero type is given, it is revealed next. */
  override Notify(cardType = 0): void {
    if (cardType) this.mArrShow = [...this.mArrShow.filter((other) => other !== cardType), cardType];
    this.OnNotifyToUpdate();
  }

  SetBePickingCard(cardType: number, on: boolean): void {
    if (on) this.mBePickingCard.add(cardType);
    else this.mBePickingCard.delete(cardType);
  }

  /** While this is on, no hero is revealed. */
  SetBeBattleRes(on: boolean): void {
    this.mBeBattleRes = on;
    if (!on && this.mFlagAll) this.PlayDrawing();
  }

  SetLoginEnd(done: boolean): void {
    this.mLoginEnd = done;
  }

  /** Whether the player never had a hero of this type before. */
  IsNewCard(cardType: number): boolean {
    return !this.mMapGet.has(cardType);
  }

  GetArrShow(): readonly number[] {
    return this.mArrShow;
  }

  override DoUpdate(): void {
    this.mArrShow = this.mArrShow.filter((value) => this.IsNewCard(s_card.GetRealType(value)));
    this.mFlagAll = this.mArrShow.length > 0;
    if (!this.mBeBattleRes) this.PlayDrawing();
  }

  ReloginClearData(): void {
    this.mMapGet.clear();
    this.mBePickingCard.clear();
    this.mArrShow = [];
    this.mFlagAll = this.mBeBattleRes = this.mLoginEnd = false;
  }

  /** Reveals the next hero. When that is hidden, it calls `Notify`. After the last hero, the rewards that have waited are shown. */
  private PlayDrawing(): void {
    if (reveal().IsRevealing()) return;
    for (let value = this.mArrShow.pop(); value; value = this.mArrShow.pop()) {
      const cardType = s_card.GetRealType(value);
      if (!this.IsNewCard(cardType)) continue;
      this.markObtained(cardType);
      if (this.mBePickingCard.delete(cardType) || !isWorthRevealing(cardType)) continue;
      reveal().setRealType(value);
      reveal().Open(cardType);
      // Heroes without a picture are not revealed.
      if (reveal().IsRevealing()) return;
    }
    getWnd('WndTipCompose').ShowArrDelay();
  }

  private markObtained(cardType: number): void {
    const index = cardType - CardtypeBeg;
    const key = FIRST_WORD + Math.floor(index / MAX_INTEGER_BITSET);
    this.mMapGet.add(cardType);
    if (key >= FIRST_WORD && key <= LAST_WORD)
      UserDataMgr.Ins.SetData(key, BitSet(UserDataMgr.Ins.GetData(key), index % MAX_INTEGER_BITSET, true));
  }
}
