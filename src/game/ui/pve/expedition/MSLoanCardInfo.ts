import { CardAttr, CardInfo } from '#game/model/CardInfo';
import type { RecordOf } from '#wire/layout';
import type { loanCard } from '#wire/MsgVD';

/** Fills in the few attributes that the server sends for heroes in lists. */
export function sketchHero<T extends CardInfo>(card: T, type: number, lev: number, star: number, power: number): T {
  card.idCardType = type;
  card.SetAttrNum(CardAttr.u8Lev, lev);
  card.SetAttrNum(CardAttr.u32Star, star);
  card.SetAttrNum(CardAttr.nBattlePower, power);
  return card;
}

/** A lent or hired hero. `idCard` is 0 if there is none. */
export class MSLoanCardInfo extends CardInfo {
  /** The hero's owner. */
  idUser = 0;
  szName = '';
  growthVip = 0;

  SetData({ cardType, lev, star, battlepower, ...owner }: RecordOf<typeof loanCard>): this {
    return sketchHero(Object.assign(this, owner), cardType, lev, star, battlepower);
  }
}
