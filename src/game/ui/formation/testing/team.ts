import { vi } from 'vitest';
import { fillTable } from '#game/data/reader/testing/fillTable';
import { s_card } from '#game/data/tables/s_card';
import { s_eudemon } from '#game/data/tables/s_eudemon';
import { s_skill_convert_show } from '#game/data/tables/s_skill_convert_show';
import { s_team } from '#game/data/tables/s_team';
import { ZXComAttrMgr } from '#game/model/ZXComAttrMgr';
import { receive } from '#game/msg/testing/TestLink';
import type { EudemonInfo } from '#game/ui/eudemon/store/EudemonInfo';
import { ZxEudemonMgr } from '#game/ui/eudemon/store/ZxEudemonMgr';
import { Attr } from '#wire/Attr';
import { parseCardInfoList } from '#wire/MsgCard2';
import { parseFormInfo } from '#wire/Msgh5new';

/** Heroes 1 to 7 are warriors of camp 1 (odd) or 2 (even), each of his own type; the lower his id, the stronger. */
export const typeOf = (hero: number): number => 101000 + hero;
/** A second, weak hero of the type of hero 1. */
export const TWIN = 8;
/** Heroes 2 and 3 have this skill together. */
export const COMBINATION = 1041;
/** The best one comes first. The player has three open slots. */
export const EUDEMONS = [21, 22, 23, 24];

const EUDEMON_TYPE = 800001;

export function giveTeam(): void {
  const heroes = [1, 2, 3, 4, 5, 6, 7];
  const rows = heroes.map((hero) => ({ sk_id: typeOf(hero), sk_camp: 2 - (hero % 2), sk_profession: 1 }));
  fillTable(s_card.Ins, rows, 'sk_id');
  fillTable(s_skill_convert_show.Ins, [{ sk_comb_skill: COMBINATION, sk_comb_card1: typeOf(2), sk_comb_card_group: [typeOf(3)] }]);
  fillTable(s_team.Ins, [{ sk_lev: 30, sk_eudemon_num: 3 }], 'sk_lev');
  fillTable(s_eudemon.Ins, [{ sk_id: EUDEMON_TYPE, sk_type: 1 }], 'sk_id');
  ZXComAttrMgr.Ins.QueryDataSet(1).set(Attr.teamLevel, 30);
  const cards = [...heroes, TWIN].map((idCard) => ({ idCard, idCardType: typeOf(idCard % TWIN || 1), nBattlePower: 100 - idCard }));
  receive(parseCardInfoList, cards);
  const eudemon = (idEudemon: number) => ({ idEudemon, nType: EUDEMON_TYPE, GetScore: () => -idEudemon, GetName: () => '' }) as EudemonInfo;
  vi.spyOn(ZxEudemonMgr.Ins, 'GetEudemonObj').mockReturnValue(new Map(EUDEMONS.map((id) => [id, eudemon(id)])));
}

type ByPlace = Readonly<Record<number, number>>;

/** Lets the server send a formation. */
export function hasSaved(eForm: number, heroes: ByPlace, eudemons: ByPlace = {}): void {
  const listOf = (ids: ByPlace, length: number) => Array.from({ length }, (_, i) => ids[i + 1] ?? 0);
  receive(parseFormInfo, { eForm, posObj: listOf(heroes, 9), posEudemon: listOf(eudemons, 5) });
}

/** The taken places, with the id of who stands there. */
export const taken = (ids: readonly number[] = []): ByPlace => Object.fromEntries([...ids.entries()].filter(([, id]) => id));
