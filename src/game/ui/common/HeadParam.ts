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

/** What lists of players that the server sends have in common. */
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
  private mIsUserHead = false;
  private mPlayerID = 0;
  /** The player's name, by which his avatar is found when his id is not known. */
  private mPlayerStr = '';
  /** A hero, a head icon, or 1 for the main hero. */
  private mCardType = 0;
  /** The level of the player's team; not shown below 1. */
  private mLev = 0;
  /** The level on the VIP badge; -1 for no badge. */
  private mSvip = -1;
  /** The address of the picture that the player has on the platform. */
  private mAvatarUrl = '';
  /** Whether a tap opens what the player shows of himself, with the formation `mForm`. */
  private mTip = true;
  private mForm = 0;
  /** The frame that he wears. */
  private mDecorate = 0;
  /** The quality, which is computed when it is first read; 0 until then. */
  private mQua = 0;
  private mCInfo?: CardInfo;

  get(): this {
    this.Reset();
    return this;
  }

  Reset(): void {
    new HeadParam().CloneTo(this);
  }

  /** Makes this the player's own head. It shows his avatar if he has chosen to show that. */
  SetUserHead(isUserHead: boolean): this {
    this.mIsUserHead = isUserHead;
    const avatarUrl = isUserHead && ZXComAttrMgr.Ins.Query(Attr.platformAvatar) !== 0 && gPlatUserInfo.avatarUrl;
    return avatarUrl ? this.SetAvatarUrl(avatarUrl) : this;
  }
  SetPlayerID(playerID: number): this {
    this.mPlayerID = playerID;
    return this;
  }
  SetPlayerStr(playerStr: string): this {
    this.mPlayerStr = playerStr;
    return this;
  }
  SetCardType(cardType: number): this {
    this.mCardType = cardType;
    return this;
  }
  SetLev(lev: number): this {
    this.mLev = lev;
    return this;
  }
  SetSvip(svip: number): this {
    this.mSvip = svip;
    return this;
  }
  SetForm(form: number): this {
    this.mForm = form;
    return this;
  }
  SetDecorate(decorate: number): this {
    this.mDecorate = decorate;
    return this;
  }
  SetAvatarUrl(avatarUrl: string): this {
    this.mAvatarUrl = avatarUrl;
    return this;
  }
  SetTip(tip: boolean): this {
    this.mTip = tip;
    return this;
  }
  SetQua(quality: number): this {
    this.mQua = quality;
    return this;
  }

  SetCInfo(card: CardInfo | undefined): this {
    this.mCInfo = card;
    this.mQua = 0;
    return card ? this.SetCardType(card.idCardType).SetLev(card.u8Lev) : this;
  }

  UpdateInfo(): void {
    this.SetCInfo(this.mCInfo);
  }

  /** Takes the looks of a player in a ranking. */
  SetRankInfo(entry: Listed & { readonly qua: number; readonly avatarUrl: string }): this {
    this.takeLooks(entry).SetQua(entry.qua);
    return entry.avatarUrl ? this.SetAvatarUrl(entry.avatarUrl) : this.SetPlayerID(entry.idRole);
  }

  /** Takes the looks of a player who can be attacked. */
  SetTargetInfo(entry: Listed): this {
    return this.takeLooks(entry).SetPlayerID(entry.idRole);
  }

  private takeLooks({ lookface, lev, vipLev, headFrame }: Listed): this {
    return this.SetCardType(lookface === MAIN_HERO_LOOK ? MAIN_HERO_TYPE : lookface)
      .SetLev(lev)
      .SetSvip(vipLev)
      .SetDecorate(headFrame);
  }

  /** Copies everything but the quality, which is worked out anew. */
  CloneTo(target: HeadParam): void {
    Object.assign(target, this).SetCInfo(this.mCInfo);
  }
  CloneFrom(other: HeadParam): this {
    other.CloneTo(this);
    return this;
  }

  get isUserHead(): boolean {
    return this.mIsUserHead;
  }
  get playerID(): number {
    return this.mPlayerID;
  }
  get playerStr(): string {
    return this.mPlayerStr;
  }
  get cardType(): number {
    return this.mCardType;
  }
  get lev(): number {
    return this.mLev;
  }
  get svip(): number {
    return this.mSvip;
  }
  get form(): number {
    return this.mForm;
  }
  get decorate(): number {
    return this.mDecorate;
  }
  get avatarUrl(): string {
    return this.mAvatarUrl;
  }
  get tip(): boolean {
    return this.mTip;
  }
  get CInfo(): CardInfo | undefined {
    return this.mCInfo;
  }

  /** The hero whose face is drawn. */
  get head(): number {
    const { isUserHead, cardType } = this;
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

/** Shared by all callers, who fill it with `get()` and use it at once. Never keep it. */
export const tmpHeadParam = new HeadParam();
