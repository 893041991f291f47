import type { UserTalentInfo } from '#game/ui/hero/talents/UserTalentInfo';

export const MOST_IN_A_SALE = 100;

type Offered = Pick<UserTalentInfo, 'idTalent' | 'nType' | 'ShowQua'>;

/** The talents that are offered for sale, and which of them are chosen. Qualities are those of items. */
export class TalentSale<Talent extends Offered = Offered> {
  private readonly mSel = new Set<number>();

  /** Talents of `sellType` are chosen from the start, if they are among the first 99 of their quality. */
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

  /** In the order of the list. */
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

  /** Returns false when there is no room for it. */
  toggle(idTalent: number): boolean {
    return this.mSel.delete(idTalent) || this.add(idTalent);
  }

  /** Chooses a whole quality, or none of it if all were chosen. Returns false when there was no room for all. */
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
