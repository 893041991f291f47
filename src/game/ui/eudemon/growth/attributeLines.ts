/** What the before-and-after panel shows of each attribute, for each way in which a eudemon grows. */
import { s_config } from '#game/data/tables/s_config';
import { percentText } from '#game/data/text/numberTexts';
import { EudemonInfo } from '../store/EudemonInfo';
import { ATTRIBUTES } from '../store/traits';

export interface AttributeLine {
  readonly weight: number;
  readonly value: number;
  /** Where the base value lay in its range before, in percent. */
  readonly percent: number;
  /** The second bar, in percent of the range: the better value, or a bonus on the base value. */
  readonly added: number;
  /** The text beside the second bar. It is empty if nothing is gained, and then the bar has no mark. */
  readonly addedText: string;
  /** Whether an arrow says that the attribute grows, or can still grow. */
  readonly rises?: boolean;
  /** A text behind the value. */
  readonly note?: string;
}

const bonusOn = (percent: number, bonus: number) => ({ percent, added: (percent * bonus) / 100, addedText: bonus ? `${bonus}%` : '' });

/** The lines before an awakening that raises every attribute by `rise` percent. */
export const awakeningLines = (eudemon: EudemonInfo, rise: number): AttributeLine[] =>
  ATTRIBUTES.map((attribute) => ({
    weight: eudemon.GetOneWeight(attribute),
    value: eudemon.GetVal(attribute),
    ...bonusOn(eudemon.percentOf(attribute), rise),
    note: `+${rise}%`,
  }));

/** The lines after an awakening or a swallow. */
export const bonusLines = (now: EudemonInfo, before = now): AttributeLine[] =>
  ATTRIBUTES.map((attribute) => ({
    weight: now.GetOneWeight(attribute),
    value: now.GetAllVal(attribute) || before.GetAllVal(attribute),
    ...bonusOn(before.percentOf(attribute), now.GetAwakeAddUp(attribute)),
    rises: now.GetSwallowAddUp(attribute) > before.GetSwallowAddUp(attribute),
  }));

/** The lines before a swallow. Only the server knows its gain, so the arrows mark what has room to grow. */
export function swallowLines(eudemon: EudemonInfo): AttributeLine[] {
  const limit = s_config.Ins.QueryVal('EUDEMON_SWALLOW_ATTR_UP_LIMIT');
  return bonusLines(eudemon).map((line, i) => ({ ...line, rises: eudemon.GetSwallowAddUp(ATTRIBUTES[i]) < limit / 100 }));
}

/** The lines of a eudemon beside its material before a fusion, or of its old state beside its new one. */
export const fusionLines = (main: EudemonInfo, other: EudemonInfo): AttributeLine[] =>
  ATTRIBUTES.map((attribute) => {
    const [percent, added] = [main.percentOf(attribute), other.percentOf(attribute)];
    return {
      weight: Math.max(main.GetOneWeight(attribute), other.GetOneWeight(attribute)),
      value: Math.max(main.GetVal(attribute), other.GetVal(attribute)),
      percent,
      added,
      addedText: added > percent ? percentText(added) : '',
      rises: other.GetVal(attribute) > main.GetVal(attribute),
    };
  });

/** What a fusion will make: the main eudemon with the larger value of each attribute. */
export function fused(main: EudemonInfo, material: EudemonInfo): EudemonInfo {
  const preview = new EudemonInfo().Clone(main);
  for (const attribute of ATTRIBUTES) preview.SetAttrVal(attribute, Math.max(main.GetVal(attribute), material.GetVal(attribute)));
  return preview;
}
