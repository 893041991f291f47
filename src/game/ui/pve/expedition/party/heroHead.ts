/** Shows the heads of heroes who keep their HP from one fight to the next. */

import { SlotAttr, tmpItemParam } from '#game/ui/common/ItemParam';
import { item } from '#game/ui/common/item';
import { setComponentGray } from '#game/ui/common/main/colours';
import type { FormCard } from '#game/ui/formation/lineUp/modes';
import type { Component } from '#platform/ui/Component';
import type { ProgressBar } from '#platform/ui/controls/ProgressBar';
import type { Label } from '#platform/ui/Label';

type Shown = Pick<FormCard, 'idCardType' | 'u8Lev' | 'u32Star' | 'nSkinId'>;

export interface HeroHpParts {
  readonly head: Component;
  readonly bar: ProgressBar;
  readonly words: Label;
}

/** Shows a hero's head; a tap on it opens nothing. `isLent` marks him as a friend's. */
export function showHeroHead(slot: Component, hero: Shown, isLent = false): void {
  const shown = tmpItemParam.get().SetItemType(hero.idCardType).SetStarLev(hero.u32Star).SetLev(hero.u8Lev).SetTipNone();
  item.SetParam(slot, shown.SetAttr(SlotAttr.cardSkin, hero.nSkinId ?? 0).SetAttr(SlotAttr.lent, Number(isLent)));
}

/** Shows a hero's head over his health bar, grey if he has fallen. `percent` is from 0 to 100. */
export function showHeroHp({ head, bar, words }: HeroHpParts, hero: Shown, percent: number, text = `${percent}%`): void {
  showHeroHead(head, hero);
  setComponentGray(head, percent <= 0);
  bar.value = percent;
  words.text = text;
}
