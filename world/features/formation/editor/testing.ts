import type { Candidate } from '#game/ui/formation/lineUp/WndForm_tbl';
import type { Gamer } from '#world/game/testing/Gamer';

const LISTS = { WndForm: 'list_card', WndForm3v3: 'DataList', WndForm5v5: 'DataList' } as const;

/** Taps heroes in the list of a formation window, by card type. Heroes who are placed leave the formation, and others join it. */
export async function tapHeroes(player: Gamer, window: keyof typeof LISTS, ...cardTypes: number[]): Promise<void> {
  for (const cardType of cardTypes)
    await player.tap(window, LISTS[window], ({ id }: Candidate) => player.record.heroes[id]?.idCardType === cardType, 'card_head');
}

/** The card types in a formation by position, as the server has stored them. */
export function savedHeroes({ record }: Gamer, form: number): Record<number, number> {
  const ids = record.formations[form]?.posObj ?? [];
  return Object.fromEntries(ids.flatMap((id, i) => (id ? [[i + 1, record.heroes[id].idCardType]] : [])));
}
