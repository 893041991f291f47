import { FormType } from '#wire/FormType';
import { Func } from '#wire/Func';
import { MapType } from '#wire/MapType';
import { FieldFamily, familyOf } from '../lineUp/fieldFamilies';

/** The tabs of the editor. While one field is edited, the tabs are the fields instead. */
export const EditorTab = { own: 0, defence: 1, contest: 2 } as const;

/** The function that a tab needs. */
export const TAB_FUNCTIONS: Readonly<Record<number, number | undefined>> = {
  [EditorTab.defence]: Func.arena,
  [EditorTab.contest]: Func.contestLineUps,
};

/** The names of the fields of a contest, on tabs and cards. */
export const FIELD_TABS: readonly number[] = [320000231, 320000232, 320000233, 440000674, 440000675];
const LINE_UP_TABS: readonly number[] = [320000228, 320000229, 320000230];

export function firstTabOf(form: number): number {
  if (familyOf(form) !== FieldFamily.none) return EditorTab.contest;
  return form === FormType.defence ? EditorTab.defence : EditorTab.own;
}

/** The texts of the tabs that the editor offers for what it was opened with, while no field is edited. */
export function lineUpTabsOf(form: number, mapType: number, forFight: boolean): readonly number[] {
  const isAlone = firstTabOf(form) !== EditorTab.own || form === FormType.serverPk || form === FormType.roguelike;
  const isPlunder = form === FormType.main && mapType === MapType.talentPlunder;
  return forFight || isAlone || isPlunder ? [] : LINE_UP_TABS;
}
