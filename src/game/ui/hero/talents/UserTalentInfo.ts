import { s_card_talent_lev } from '#game/data/tables/s_card_talent_lev';
import { s_card_talent_quality } from '#game/data/tables/s_card_talent_quality';
import { s_card_talent_star } from '#game/data/tables/s_card_talent_star';
import { FuncOpen } from '#game/flag/check';
import { Func } from '#wire/Func';

export enum TALENT_QUALITY_TYPE {
  eTQT_BLUE = 1,
  eTQT_VIOLET = 2,
  eTQT_ORANGE = 3,
  eTQT_RED = 4,
  eTQT_GOLD = 5,
  eTQT_COLOUR = 6,
}

/** The orange quality in `ShowQua`. */
const SHOWN_ORANGE = 5;

export const TALENT_SLOTS: readonly number[] = [1, 2, 3, 4];

/** A talent of the player. */
export class UserTalentInfo {
  idTalent = 0;
  /** The talent's item type. */
  nType = 0;
  /** The hero who wears it; 0 in the bag. */
  idOwner = 0;
  nEquipPos = 0;
  /** The quality, as a `TALENT_QUALITY_TYPE`. */
  u8Quality = 0;
  u16Lev = 0;
  u8Star = 0;
  /** Experience since the last level. */
  u64CurExp = 0;

  get lev(): number {
    return this.u16Lev;
  }

  /** The talent's quality on the scale that items use. */
  get ShowQua(): number {
    return s_card_talent_quality.Ins.QueryItem(this.nType, this.u8Quality)?.qua ?? this.u8Quality;
  }

  get isRedOrBetter(): boolean {
    return this.ShowQua > SHOWN_ORANGE;
  }

  IsCanUpLev(): boolean {
    return !!s_card_talent_lev.Ins.QueryByLev(this.u8Quality, this.u16Lev + 1, this.u8Star);
  }

  IsCanUpStar(): boolean {
    return this.isRedOrBetter && this.isAtTopLevel && !!s_card_talent_star.Ins.QueryItem(this.u8Quality, this.u8Star + 1);
  }

  IsCanUpQua(): boolean {
    if (!FuncOpen(Func.talentHighQuality)) return false;
    if (!this.isRedOrBetter) return this.ShowQua === SHOWN_ORANGE;
    const topStar = s_card_talent_star.Ins.QueryMaxStar(this.u8Quality);
    return !!topStar && this.u8Star >= topStar && this.isAtTopLevel;
  }

  private get isAtTopLevel(): boolean {
    const top = s_card_talent_lev.Ins.QueryMaxByStar(this.u8Quality, this.u8Star);
    return !!top && this.u16Lev >= top.sk_lev;
  }
}
