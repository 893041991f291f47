/** The skills that the god kings of a sub-camp share, and when they are ready. */

import { visible } from '#core/ui/visible';
import type { UIBase } from '#core/window/UIBase';
import { s_card } from '#game/data/tables/s_card';
import { s_godking_skill } from '#game/data/tables/s_godking_skill';
import { s_skill } from '#game/data/tables/s_skill';
import { loopWhile } from '#game/ui/common/loopWhile';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { MapType } from '#wire/MapType';
import { rolesOf } from './health';
import type { lineUpParts } from './lineUpParts';

type Overlay = UIBase<typeof lineUpParts>;

export const SUB_CAMPS = [1, 2, 3, 4, 5, 6];
const READY = 'ui_swjn02';
/** On these maps the bosses are god kings without such skills. */
const WITHOUT_ENEMIES: readonly number[] = [MapType.yearBoss, MapType.yearEudemonBoss];

/** The next round in which a skill is ready: after its first wait, then again after each cooldown. */
export function readyRound(round: number, preCd: number, cd: number): number {
  const first = preCd + 1;
  return round <= first ? first : first + (cd + 1) * Math.ceil((round - first) / (cd + 1));
}

/** How many god kings of each sub-camp a side has; the same hero counts once. */
function countGodKings(cardTypes: readonly number[]): Map<number, number> {
  const counts = new Map<number, number>();
  for (const type of new Set(cardTypes)) {
    const card = s_card.Ins.Query(type);
    if (card?.IsGodKing) counts.set(card.sk_sub_camp, (counts.get(card.sk_sub_camp) ?? 0) + 1);
  }
  return counts;
}

export function showGodKings(wnd: Overlay, mapType: number | undefined, round: number): void {
  for (const camp of [1, 2]) {
    const counts = countGodKings(rolesOf(camp).map(({ CardType }) => CardType));
    const isHidden = camp === 2 && mapType !== undefined && WITHOUT_ENEMIES.includes(mapType);
    visible(wnd.ui.gGodKing[camp], counts.size > 0 && !isHidden);
    if (counts.size) for (const subCamp of SUB_CAMPS) showCell(wnd, `${camp}${subCamp}`, subCamp, counts.get(subCamp) ?? 0, round);
  }
}

function showCell(wnd: Overlay, cell: string, subCamp: number, count: number, round: number): void {
  const sign = wnd.ctr(`gkCamp_${cell}`, Image);
  if (sign) sign.source = `ywbg091_8_${Math.max(count - 1, 0)}${subCamp}_png`;
  visible(wnd.ctr(`gkLock_${cell}`), !count);
  const skill = count ? s_skill.Ins.Query(s_godking_skill.Ins.Query(subCamp, count)?.sk_skill1 ?? 0) : undefined;
  const wait = skill ? readyRound(round, skill.sk_pre_cd, skill.sk_cd) - round : undefined;
  visible(wnd.ctr(`gkBack_${cell}`), wait !== 0);
  const countdown = wnd.ctr(`gkCd_${cell}`, Label);
  visible(countdown, !!wait);
  if (countdown && wait) countdown.text = String(wait);
  const holder = wnd.ctr(`gkRect_${cell}`);
  loopWhile(wait === 0, holder, READY, READY);
}
