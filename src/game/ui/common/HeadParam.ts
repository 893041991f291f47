import { MAIN_HERO_TYPE } from '#game/data/itemKinds';
import { s_card } from '#game/data/tables/s_card';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import type { CardInfo } from '#game/model/CardInfo';
import { gPlatUserInfo } from '#game/model/PlatformUserInfo';
import { ZXComAttrMgr } from '#game/model/ZXComAttrMgr';
import { Attr } from '#wire/Attr';
import { CardParam } from './CardParam';
import { GetMainCard } from './main/players';

/** A look by which players say that they show their main hero. */
const MAIN_HERO_LOOK = 1;

const usual = {
  isUserHead: false,
  playerID: 0,
  /** Finds the avatar of somebody whose id is not known. */
  playerStr: '',
  /** A hero, a head icon, or 1 for the main hero. */
  cardType: 0,
  /** Of the player's team; none is shown below 1. */
  lev: 0,
  /** -1 for no badge. */
  svip: -1,
  /** The picture that the platform knows the player by. */
  avatarUrl: '',
  /** A tap opens what the player shows of himself, with this formation. */
  tip: true,
  form: 0,
  /** The frame that he wears. */
  decorate: 0,
};

/** Somebody in a list that the server has sent. */
interface Listed {
  readonly idRole: number;
  readonly lookface: number;
  readonly lev: number;
  readonly vipLev: number;
  readonly headFrame: number;
}

/**
 * A player's head: his face, level, VIP level and frame. Operations with a value set it and answer the record itself.
 *
 * ```ts
 * head.SetHead(this.ui.head, tmpHeadParam.get().SetPlayerID(id).SetCardType(look).SetLev(lev));
 * ```
 */
export class HeadParam {
  private values = { ...usual };
  /** 0 is worked out when it is first read. */
  private mQua = 0;
  private mCInfo?: CardInfo;

  get(): this {
    this.Reset();
    return this;
  }

  Reset(): void {
    this.values = { ...usual };
    this.mQua = 0;
    this.mCInfo = undefined;
  }

  private set(values: Partial<typeof usual>): this {
    Object.assign(this.values, values);
    return this;
  }

  /** The player's own head shows his avatar if he has chosen that. */
  SetUserHead(isUserHead: boolean): this {
    this.set({ isUserHead });
    const avatarUrl = isUserHead && ZXComAttrMgr.Ins.Query(Attr.platformAvatar) !== 0 && gPlatUserInfo.avatarUrl;
    return avatarUrl ? this.set({ avatarUrl }) : this;
  }
  SetPlayerID(playerID: number): this {
    return this.set({ playerID });
  }
  SetPlayerStr(playerStr: string): this {
    return this.set({ playerStr });
  }
  SetCardType(cardType: number): this {
    return this.set({ cardType });
  }
  SetLev(lev: number): this {
    return this.set({ lev });
  }
  SetSvip(svip: number): this {
    return this.set({ svip });
  }
  SetForm(form: number): this {
    return this.set({ form });
  }
  SetDecorate(decorate: number): this {
    return this.set({ decorate });
  }
  SetAvatarUrl(avatarUrl: string): this {
    return this.set({ avatarUrl });
  }
  SetTip(tip: boolean): this {
    return this.set({ tip });
  }
  SetQua(quality: number): this {
    this.mQua = quality;
    return this;
  }

  SetCInfo(card: CardInfo | undefined): this {
    this.mCInfo = card;
    this.mQua = 0;
    return card ? this.set({ cardType: card.idCardType, lev: card.u8Lev }) : this;
  }

  UpdateInfo(): void {
    this.SetCInfo(this.mCInfo);
  }

  /** Somebody in a ranking. */
  SetRankInfo(entry: Listed & { readonly qua: number; readonly avatarUrl: string }): this {
    this.takeLooks(entry).SetQua(entry.qua);
    return entry.avatarUrl ? this.SetAvatarUrl(entry.avatarUrl) : this.SetPlayerID(entry.idRole);
  }

  /** Somebody whom the player may attack. */
  SetTargetInfo(entry: Listed): this {
    return this.takeLooks(entry).SetPlayerID(entry.idRole);
  }

  private takeLooks({ lookface, lev, vipLev, headFrame }: Listed): this {
    return this.set({ cardType: lookface === MAIN_HERO_LOOK ? MAIN_HERO_TYPE : lookface, lev, svip: vipLev, decorate: headFrame });
  }

  /** The quality is worked out anew. */
  CloneTo(target: HeadParam): void {
    target.values = { ...this.values };
    target.SetCInfo(this.mCInfo);
  }
  CloneFrom(other: HeadParam): this {
    other.CloneTo(this);
    return this;
  }

  get isUserHead(): boolean {
    return this.values.isUserHead;
  }
  get playerID(): number {
    return this.values.playerID;
  }
  get playerStr(): string {
    return this.values.playerStr;
  }
  get cardType(): number {
    return this.values.cardType;
  }
  get lev(): number {
    return this.values.lev;
  }
  get svip(): number {
    return this.values.svip;
  }
  get form(): number {
    return this.values.form;
  }
  get decorate(): number {
    return this.values.decorate;
  }
  get avatarUrl(): string {
    return this.values.avatarUrl;
  }
  get tip(): boolean {
    return this.values.tip;
  }
  get CInfo(): CardInfo | undefined {
    return this.mCInfo;
  }

  /** Whose face is to be drawn. */
  get head(): number {
    const { isUserHead, cardType } = this.values;
    if (isUserHead || (s_card.IsMainCard(cardType) && this.mCInfo)) return ZXComAttrMgr.Ins.Query(Attr.lookFace, 0, 0);
    return cardType === MAIN_HERO_LOOK ? MAIN_HERO_TYPE : cardType;
  }

  get qua(): number {
    return (this.mQua ||= this.findQuality());
  }

  private findQuality(): number {
    const card = this.isUserHead ? GetMainCard() : this.mCInfo;
    if (card) return new CardParam().SetCInfo(card).qua;
    if (this.isUserHead) return 1;
    const row = s_card.Ins.Query(this.cardType);
    return row ? ZX_GLOBAL.GetCardQua(row.sk_star) : 0;
  }
}

/** Used for every head; nobody keeps it. */
export const tmpHeadParam = new HeadParam();
