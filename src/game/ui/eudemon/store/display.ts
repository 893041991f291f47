/** Drawing helpers for the windows of eudemons. */
import { strFormat } from '#core/base/strings';
import { ActionTag } from '#game/battle/role/roleConst';
import { IconInfoMgr } from '#game/data/IconInfoMgr';
import { amountHeld } from '#game/model/ZXComAttrMgr';
import { tmpItemParam } from '#game/ui/common/ItemParam';
import { ItemTip } from '#game/ui/common/ItemTip';
import { item } from '#game/ui/common/item';
import { tmpMdParams } from '#game/ui/common/ModelParams';
import { SetCommonTextColor } from '#game/ui/common/main/colours';
import { UIEffect } from '#game/ui/common/UIEffect';
import type { UIMapRole } from '#game/ui/common/UIMapRole';
import type { Component } from '#platform/ui/Component';
import type { ProgressBar } from '#platform/ui/controls/ProgressBar';
import type { Image } from '#platform/ui/Image';
import type { Label } from '#platform/ui/Label';
import type { UIComponent } from '#platform/ui/UIComponent';
import type { EudemonInfo } from './EudemonInfo';

const HELD_OF_NEEDED = 410000543;
const FIGURE_SCALE = 1.2;

/** The seal of an overall grade. */
export const gradePicture = (grade: number): string => `ywtybg032_${grade}_png`;
/** The ribbon of an attribute's grade. */
export const weightPicture = (weight: number): string => `ywtybg033_${weight}_png`;
export const typePicture = (type: number): string => `ywtybg036_${type}_png`;

export function showFigure(place: UIMapRole, eudemon: EudemonInfo, skin = eudemon.GetSetSkin()): void {
  UIEffect.SetModel(place, tmpMdParams.get().CardType(eudemon.nType).SubImg(skin).Act(ActionTag.stand).Scale(FIGURE_SCALE));
}

export function showHead(slot: Component, eudemon: EudemonInfo, tip = ItemTip.none): void {
  item.SetParam(slot, tmpItemParam.get().SetEudInfo(eudemon).SetTip(tip));
}

/** Fills a bar, and moves its mark to the end of what is filled. */
export function showShare(bar: ProgressBar, mark: UIComponent, percent: number): void {
  bar.value = percent;
  mark.x = (bar.width * percent) / 100;
}

/** Shows what the player holds of a cost and what is needed. Returns whether it is enough. */
export function showCost(icon: Image, amounts: Label, itemType: number, needed: number, textId = HELD_OF_NEEDED): boolean {
  const held = amountHeld(itemType);
  icon.source = IconInfoMgr.Ins.QueryItem(itemType);
  amounts.text = strFormat(textId, held, needed);
  SetCommonTextColor(amounts, held >= needed);
  return held >= needed;
}
