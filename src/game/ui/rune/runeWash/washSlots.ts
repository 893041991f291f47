import type { RuneInfo } from '../runes/RuneInfo';
import { carries, type RuneSkill, skillOf } from '../runes/runeSkills';

export enum WashMode {
  wash = 0,
  inherit = 1,
}

/** The rune whose skills a list shows. */
export enum Side {
  target = 1,
  material = 2,
}

export const NO_SLOT = -1;

/** A skill slot, as a row in the wash window shows it. */
export interface WashSlot {
  readonly side: Side;
  readonly slot: number;
  /** Whether no material is chosen yet. */
  readonly isPlaceholder?: boolean;
  readonly skill?: RuneSkill;
  /** For a closed slot, the star at which it opens. */
  readonly opensAt?: number;
  readonly canTick?: boolean;
  readonly isTicked?: boolean;
  readonly isGrey?: boolean;
}

/** All five slots of a rune. If `target` already has a skill, that cannot be chosen. */
export function slotsOfRune(rune: RuneInfo, side: Side, mode: WashMode, chosen: number, target?: RuneInfo): WashSlot[] {
  const canTick = mode === WashMode.wash;
  return rune.skillArr.map((_id, slot) => {
    const skill = skillOf(rune, slot);
    const repeats = !!skill && carries(target, skill);
    return {
      side,
      slot,
      skill,
      opensAt: rune.GetIsCampSkillOp(slot) ? undefined : rune.GetCampSkillOpLev(slot),
      canTick,
      isTicked: slot === chosen && !repeats,
      isGrey: canTick && (repeats || (chosen !== NO_SLOT && slot !== chosen)),
    };
  });
}
