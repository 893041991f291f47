import type { UserTalentInfo } from '#game/ui/hero/talents/UserTalentInfo';

export const MOST_IN_A_SALE = 100;

type Offered = Pick<UserTalentInfo, 'idTalent' | 'nType' | 'ShowQua'>;

/** The talents that can be sold, and which ones the player has chosen. Qualities are on the scale of items. */
export class TalentSale<Talent extends Offered = Offered> {
  private readonly mSel = new Set<number>();

  /** Talents of `sellType` are chosen at first, except those after the 99th talent of their quality. */
  constructor(
    readonly mList: readonly Talent[] = [],
    sellType = 0,
  ) {
    const mAmount = new Map<number, number>();
    for (const { idTalent, nType, ShowQua } of mList) {
      const place = (mAmount.get(ShowQua) ?? 0) + 1;
      mAmount.set(ShowQua, place);
      if (nType === sellType && place < MOST_IN_A_SALE) this.add(idTalent);
    }
  }

  /** The same choice among other talents. */
  among(mList: readonly Talent[]): TalentSale<Talent> {
    const sale = new TalentSale(mList);
    for (const { idTalent } of mList) if (this.has(idTalent)) sale.add(idTalent);
    return sale;
  }

  /** The chosen talents, in the order of the list. */
  get chosen(): Talent[] {
    return this.mList.filter(({ idTalent }) => this.has(idTalent));
  }

  has(idTalent: number): boolean {
    return this.mSel.has(idTalent);
  }

  hasAllOf(quality: number): boolean {
    const talents = this.ofQuality(quality);
    return talents.length > 0 && talents.every(({ idTalent }) => this.has(idTalent));
  }

  /** Returns false if no more talents can be chosen. */
  toggle(idTalent: number): boolean {
    return this.mSel.delete(idTalent) || this.add(idTalent);
  }

  /** Chooses all talents of a quality or, if all are chosen, none of them. Returns false if there was no room for all. */
  toggleQuality(quality: number): boolean {
    const isClearing = this.hasAllOf(quality);
    return this.ofQuality(quality).every(({ idTalent }) =>
      isClearing ? this.mSel.delete(idTalent) : this.has(idTalent) || this.add(idTalent),
    );
  }

  private add(idTalent: number): boolean {
    const hasRoom = this.mSel.size < MOST_IN_A_SALE;
    if (hasRoom) this.mSel.add(idTalent);
    return hasRoom;
  }

  private ofQuality(quality: number): Talent[] {
    return this.mList.filter(({ ShowQua }) => ShowQua === quality);
  }
}
