/** Marks of places, stars and chests. */

import { SetButtonStates } from '#core/ui/controls';
import { AchieveState } from '#game/data/tables/s_achieve';
import { s_card_frame } from '#game/data/tables/s_card_frame';
import { s_config } from '#game/data/tables/s_config';
import type { Button } from '#platform/ui/controls/Button';
import type { Image } from '#platform/ui/Image';
import type { Label } from '#platform/ui/Label';
import { loopWhile } from '../loopWhile';

const LAST_MEDAL = 3;

/** Shows a medal for the first three places and the number of all others. 0 means no place. */
export function SetRankPosFlag(label: Label | undefined, place: number): void {
  if (!label) return;
  const hasMedal = place >= 1 && place <= LAST_MEDAL;
  label.text = hasMedal ? '' : place > 0 ? String(place) : '-';
  loopWhile(hasMedal, label, 'paiming', `ani_${place}`);
}

/** Shows the picture with the name of a hero's quality. */
export function SetStarQuaImage(image: Image | undefined, star: number): void {
  if (image) image.source = s_card_frame.Ins.Query(star)?.sk_qua_img ?? '';
}

/** The effect around the name of the quality; empty for all but the highest stars. */
export function GetStarQuaEff(star: number): string {
  return star > s_config.Ins.QueryVal('CARD_HUR_SHOW') ? 'ui_xx2' : '';
}

/** Shows a chest closed, full or empty. */
export function SetBoxImg(chest: Button | undefined, state: AchieveState): void {
  const look = `chest_${Math.min(Math.max(state, AchieveState.running), AchieveState.claimed)}_png`;
  SetButtonStates(chest, look, look);
}
