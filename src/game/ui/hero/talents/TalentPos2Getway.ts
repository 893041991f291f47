import { Func } from '#wire/Func';

const SLOT_FUNCTIONS = [Func.talentSlot1, Func.talentSlot2, Func.talentSlot3, Func.talentSlot4];

/** The function that opens a talent slot, from 1 to 4; 0 for any other. */
export const TalentPos2Getway = (pos: number): number => SLOT_FUNCTIONS[pos - 1] ?? 0;
