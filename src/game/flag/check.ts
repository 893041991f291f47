/** Which functions are open to the player. */
import { later } from '#core/host/later';

/** Functions that no row speaks of are open. */
export function FuncOpen(_func: number): boolean {
  later('check.FuncOpen');
  return true;
}

/** The same for an activity's function. */
export function ActOpen(_activity: number, _tip = false): boolean {
  later('check.ActOpen');
  return true;
}

export function TeamLev(_level: number, _tip = false, _textId?: number): { bOpen: boolean; desc: string } {
  later('check.TeamLev');
  return { bOpen: true, desc: '' };
}
