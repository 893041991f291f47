import type { Numbered } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import type { WindowOptions } from '#core/window/WND_INFO';
import type { EffectBase } from '#game/data/EffectBase';
import { GetEffectStr, s_effect } from '#game/data/tables/s_effect';
import { KataFlag } from '#game/flag/kata/KataFlag';
import { item } from '#game/ui/common/item';
import type { Component } from '#platform/ui/Component';
import type { Group } from '#platform/ui/Group';
import type { Image } from '#platform/ui/Image';
import type { Label } from '#platform/ui/Label';
import type { KataInfo } from './KataInfo';

/** The face of a card, as `item.SetKata` fills it. */
export const CARD_SKIN = 'KataCard_PortraitSkin';

export const KATA_DIALOG: WindowOptions = { need_black: true, ani: true, needSkins: [CARD_SKIN] };

/** The face is hidden for card 0. */
export function showCard(face: Component, kataCard: number): void {
  face.visible = !!kataCard;
  item.SetKata(face, kataCard);
}

/** A position of the bag: its card with the star-up dot, an empty frame, or a lock where there is no record. */
export function showCell(cell: { face: Component; lock: Image; dot: Image }, record: KataInfo | undefined): void {
  const kataCard = record?.kataCard ?? 0;
  showCard(cell.face, kataCard);
  visible(cell.lock, !record);
  visible(cell.dot, KataFlag.Ins.GetFlag(kataCard));
}

export interface EffectLines {
  readonly g_attr: Numbered<Group>;
  readonly attricon: Numbered<Image>;
  readonly attr: Numbered<Label>;
}

/** Hides the lines that are left over. */
export function showEffects({ g_attr, attricon, attr }: EffectLines, effects: readonly EffectBase[], colour?: number): void {
  for (const [i, line] of g_attr.entries()) {
    const effect = effects.at(i);
    visible(line, !!effect);
    if (!effect) continue;
    attricon[i].source = s_effect.Ins.QueryIcon(effect.eType);
    attr[i].text = GetEffectStr(effect.eType, effect.val, '+');
    if (colour !== undefined) attr[i].textColor = colour;
  }
}
