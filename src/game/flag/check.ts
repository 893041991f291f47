/** Which functions are open to the player. */
import { later } from '#core/host/later';

/** Functions that no row speaks of are open. */
export function FuncOpen(_func: number, _tip = false): boolean {
  later('check.FuncOpen');
  return true;
}

/** Whether its entrance is shown, open or not. */
export function FuncPreShow(_func: number): boolean {
  later('check.FuncPreShow');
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

const FIRST_ACTIVITY = 100_000_000;
const FIRST_PLAIN_ID = 101_000_000;

/** Functions from a certain number on are activities; 0 for all others. */
export function GetActIdByGetway(func: number): number {
  if (func < FIRST_ACTIVITY) return 0;
  return func < FIRST_PLAIN_ID ? func - FIRST_ACTIVITY : func;
}
