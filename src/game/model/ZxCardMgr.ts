import { Observer } from '#core/host/Observer';
import { singleton } from '#core/host/singleton';
import { s_card } from '#game/data/tables/s_card';
import { GetCardTypeFirstTimeFlag } from '#game/flag/hero/GetCardTypeFirstTimeFlag';
import { onHeroGone } from '#game/flag/hero/onHeroGone';
import { getWnd } from '#game/ui/getWnd';
import { readRecord } from '#wire/codec';
import { Evt } from '#wire/Evt';
import type { InBuffer } from '#wire/InBuffer';
import type { RecordOf } from '#wire/layout';
import * as wire from '#wire/MsgCard2';
import * as wireSkins from '#wire/MsgT7VQ2';
import { AMDynInfoMgr } from './AMDynInfoMgr';
import { CardInfo } from './CardInfo';
import { ZxFormMgr } from './ZxFormMgr';

/** The position of the main hero. */
export const MAIN_CARD_POS_INDEX = 1;

/** Events for heroes with these stars. They bring the hero's id, and come again each time the server sends him. */
const STAR_EVENTS: { readonly [star: number]: typeof Evt.nineStarCardParsed | typeof Evt.sevenStarCardParsed | undefined } = {
  9: Evt.nineStarCardParsed,
  7: Evt.sevenStarCardParsed,
};

/** The heroes and hero skins that the player owns. */
export class ZxCardMgr {
  static get Ins(): ZxCardMgr {
    return singleton(this);
  }

  private readonly mCInfoAll = new Map<number, CardInfo>();
  private readonly mSkinList = new Set<number>();

  // ---- heroes

  GetCInfo(idCard: number): CardInfo | undefined {
    return this.mCInfoAll.get(idCard);
  }

  GetCInfoAll(): ReadonlyMap<number, CardInfo> {
    return this.mCInfoAll;
  }

  get AllCardNum(): number {
    return this.mCInfoAll.size;
  }

  QueryType(cardType: number): CardInfo[] {
    return [...this.mCInfoAll.values()].filter((card) => card.idCardType === cardType);
  }

  /** The best hero of a type: each further one replaces it if its level or its star is higher. */
  GetCInfo_Best(cardType: number): CardInfo | undefined {
    let best: CardInfo | undefined;
    for (const card of this.QueryType(cardType)) if (!best || card.u8Lev > best.u8Lev || card.u32Star > best.u32Star) best = card;
    return best;
  }

  /** The hero in a position from 1 to 9. */
  GetCInfo_FPos(position: number, form = 0): CardInfo | undefined {
    return this.GetCInfo(ZxFormMgr.Ins.GetFInfo(form)?.posObj[position] ?? 0);
  }

  /** The number of cards of a type, and of a star if one is given, that are in no formation. */
  GetCardCounts(cardType: number, star = 0, exceptCard = 0): number {
    const spare = ({ idCard, u32Star }: CardInfo) =>
      idCard !== exceptCard && (!star || u32Star === star) && !ZxFormMgr.Ins.CheckInForm(idCard, -1);
    return cardType ? this.QueryType(cardType).filter(spare).length : 0;
  }

  getGodCardNum(): number {
    let n = 0;
    for (const { idCardType } of this.mCInfoAll.values()) if (s_card.Ins.Query(idCardType)?.IsGodKing) n++;
    return n;
  }

  parseCardInfoAdd(buf: InBuffer): void {
    const card = this.parseCardInfo([readRecord(buf, wire.card)])[0];
    Observer.dispatchEvent(Evt.cardAdded);
    if (s_card.Ins.Query(card.idCardType)) GetCardTypeFirstTimeFlag.Ins.Notify(card.idCardType);
  }

  parseCardInfoList(buf: InBuffer): void {
    this.parseCardInfo(readRecord(buf, wire.parseCardInfoList));
  }

  parseCardInfoDel(buf: InBuffer): void {
    this.mCInfoAll.delete(readRecord(buf, wire.parseCardInfoDel).idCard);
    onHeroGone();
  }

  parseCardInfoUpdate(buf: InBuffer): void {
    const { idCard, attrType, newValue } = readRecord(buf, wire.parseCardInfoUpdate);
    const card = this.GetCInfo(idCard);
    if (!card) return;
    const oldValue = card.GetAttrNum(attrType);
    card.SetAttrNum(attrType, newValue);
    Observer.dispatchEvent(Evt.cardAttrChanged, { idCard, attrType, newValue, oldValue });
  }

  /** Changes the record of a card that is known, because windows may hold it. Listeners are told when all cards have been read. */
  private parseCardInfo(records: readonly RecordOf<typeof wire.card>[]): CardInfo[] {
    const added: CardInfo[] = [];
    const cards = records.map((record) => {
      let card = this.GetCInfo(record.idCard);
      if (!card) {
        card = new CardInfo(record.idCard);
        this.mCInfoAll.set(card.idCard, card);
        added.push(card);
      }
      card.Take(record);
      return card;
    });
    for (const { idCardType, idCard } of added) AMDynInfoMgr.Ins.AddUnStack(idCardType, idCard);
    if (added.length) getWnd('WndBarrageTalkBattle').UpdFlag();
    for (const { idCard, idCardType, u32Star } of cards) {
      const event = STAR_EVENTS[u32Star];
      if (event !== undefined) Observer.dispatchEvent(event, idCard);
      GetCardTypeFirstTimeFlag.Ins.CheckCardType(idCardType);
    }
    return cards;
  }

  // ---- skins

  /** The looks 0 are always available. */
  CheckSkinActive(skinId: number): boolean {
    return !skinId || this.mSkinList.has(skinId);
  }

  parseUserCardSkinInfo(buf: InBuffer): void {
    this.mSkinList.add(readRecord(buf, wireSkins.parseUserCardSkinInfo).skinId);
  }

  parseUserCardSkinList(buf: InBuffer): void {
    for (const skinId of readRecord(buf, wireSkins.parseUserCardSkinList).skinIds) this.mSkinList.add(skinId);
  }

  private OnClear(): void {
    // Anybody who still holds a card must not see the values of the old role.
    for (const card of this.mCInfoAll.values()) card.attrObj.length = 0;
    this.mCInfoAll.clear();
    this.mSkinList.clear();
  }

  ReloginClearData(): void {
    this.OnClear();
  }
}
