import { FuncOpen } from '#game/flag/check';
import { Func } from '#wire/Func';
import { ownedChips } from '../talents/ownedChips';

/** Whether the bag holds enough chips for some talent. */
export function GetTalentFlag(): boolean {
  return FuncOpen(Func.talentTab) && ownedChips().some(({ compseItem }) => compseItem.meet);
}
