import { RoleInfoMgr } from '#game/battle/role/RoleInfoMgr';
import { ActionTag } from '#game/battle/role/roleConst';
import { s_card_star } from '#game/data/tables/s_card_star';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import type { ICardMP } from '#game/model/ICardMP';
import { MAIN_CARD_POS_INDEX, ZxCardMgr } from '#game/model/ZxCardMgr';
import { tmpCardParam } from './CardParam';

/** The prefix with which animation files name their actions. Callers may give an action with or without it. */
const ACTION_PREFIX = 'd_';

const usual = {
  cardType: 0,
  /** If a skin is set, it decides the looks. */
  cardSkin: 0,
  act: ActionTag.show as string,
  subImg: '',
  /** How many times the animation plays; -1 is without end. */
  count: -1,
  scale: 1,
  /** Has no effect, as a figure always stands on the lower edge. Callers may still set and read it. */
  eftPos: 2,
  /** The quality that chooses the main hero's looks. */
  qua: 0,
  star: 0,
  starEffectOX: 0,
  starEffectOY: 0,
  starEffectExtraScaleX: 1,
  starEffectExtraScaleY: 1,
};

/**
 * A hero's figure in a window. Operations with a value set it and answer the record itself.
 *
 * ```ts
 * UIEffect.SetModel(this.ui.role, tmpMdParams.get().SetCardMP(card).Star(card.u32Star));
 * ```
 */
export class ModelParams {
  private values = { ...usual };
  /** Runs when a counted action is over. */
  CBFunc?: () => void;
  CBObj?: unknown;

  reset(): this {
    this.values = { ...usual };
    return this.SetCB(undefined);
  }

  /** Returns the shared parameters. Without `reset`, the values of the last use are kept. */
  get(reset = true): this {
    return reset ? this.reset() : this;
  }

  private set(values: Partial<typeof usual>): this {
    Object.assign(this.values, values);
    return this;
  }

  CardType(cardType: number): this {
    return this.set({ cardType });
  }

  CardSkin(cardSkin: number): this {
    return this.set({ cardSkin });
  }

  SetCardMP({ idCardType, nSkinId }: ICardMP): this {
    return this.SetSpecialCardMP(nSkinId, idCardType);
  }

  SetSpecialCardMP(cardSkin: number, cardType: number): this {
    return this.set({ cardSkin, cardType });
  }

  /** "d_show" is the same as "show". */
  Act(action: string): this {
    const at = action.indexOf(ACTION_PREFIX);
    return this.set({ act: at < 0 ? action : action.slice(at + ACTION_PREFIX.length) });
  }

  SubImg(subImg: string): this {
    return this.set({ subImg });
  }

  Count(count: number): this {
    return this.set({ count });
  }

  Scale(scale: number): this {
    return this.set({ scale });
  }

  EftPos(eftPos: number): this {
    return this.set({ eftPos });
  }

  Qua(qua: number): this {
    return this.set({ qua });
  }

  /** The star changes the looks of some heroes, and makes most of them glow. */
  Star(star: number): this {
    return this.set({ star });
  }

  StarEffectOX(starEffectOX: number): this {
    return this.set({ starEffectOX });
  }

  StarEffectOY(starEffectOY: number): this {
    return this.set({ starEffectOY });
  }

  StarEffectExtraScaleX(starEffectExtraScaleX: number): this {
    return this.set({ starEffectExtraScaleX });
  }

  StarEffectExtraScaleY(starEffectExtraScaleY: number): this {
    return this.set({ starEffectExtraScaleY });
  }

  SetCB(callback: (() => void) | undefined, owner?: unknown): this {
    this.CBFunc = callback;
    this.CBObj = owner;
    return this;
  }

  GetCardType = (): number => this.values.cardType;
  GetCardSkin = (): number => this.values.cardSkin;
  GetAct = (): string => this.values.act;
  GetSubImg = (): string => this.values.subImg;
  GetCount = (): number => this.values.count;
  GetScale = (): number => this.values.scale;
  GetEftPos = (): number => this.values.eftPos;
  GetStar = (): number => this.values.star;
  GetStarEffectOX = (): number => this.values.starEffectOX;
  GetStarEffectOY = (): number => this.values.starEffectOY;
  GetStarEffectExtraScaleX = (): number => this.values.starEffectExtraScaleX;
  GetStarEffectExtraScaleY = (): number => this.values.starEffectExtraScaleY;

  /** The id of the looks that are drawn: the skin's, the main hero's or the hero's own. */
  GetLook(): number {
    const { cardSkin, cardType, qua, star } = this.values;
    if (cardSkin) return cardSkin;
    const look = RoleInfoMgr.IsMainCard(cardType) ? ZX_GLOBAL.GetHeroLookFaceByQua(qua) : cardType;
    return star ? (s_card_star.Ins.Query(look, star)?.sk_card_model ?? cardType) : look;
  }

  /** The main hero's looks, which depend on the quality of the hero who leads the formation. */
  GetLeaderLook(): number {
    return ZX_GLOBAL.GetHeroLookFaceByQua(tmpCardParam.get().SetCInfo(ZxCardMgr.Ins.GetCInfo_FPos(MAIN_CARD_POS_INDEX)).qua);
  }
}

/** Shared by all callers, who fill it with `get()` and use it at once. Never keep it. */
export const tmpMdParams = new ModelParams();
