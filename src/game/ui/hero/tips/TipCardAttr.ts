import { CardAttr } from '#game/model/CardInfo';
import { CardParam } from '#game/ui/common/CardParam';

const { nHp, nAtk, nDef, nSpe, nDex, nResist, nPrecise, nHold, nCriDmg } = CardAttr;
/** These attributes are whole numbers. All others are hundredths of a percent. */
const WHOLE_NUMBERS: readonly number[] = [nHp, nAtk, nDef, nSpe, nDex, nResist, nPrecise, nHold];
/** The damage of a critical hit without any bonus: 150%. */
const PLAIN_CRITICAL_DAMAGE = 15_000;

/** A hero whose attributes can be read as texts. */
export class TipCardAttr extends CardParam {
  GetAttr(attribute: number): string {
    const value = this.GetAttrNum(attribute);
    if (WHOLE_NUMBERS.includes(attribute)) return String(Math.floor(value));
    return `${(attribute === nCriDmg ? Math.trunc(value) + PLAIN_CRITICAL_DAMAGE : value) / 100}%`;
  }
}
