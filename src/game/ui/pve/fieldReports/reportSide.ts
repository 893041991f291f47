import type { Numbered } from '#core/ui/parts';
import type { BattleInfoUnit } from '#game/battle/report/BattleInfoUnit';
import { NumValFormate } from '#game/data/text/numberTexts';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { tmpHeadParam } from '#game/ui/common/HeadParam';
import { tmpItemParam } from '#game/ui/common/ItemParam';
import { item } from '#game/ui/common/item';
import { SetLeagueMedalIcon } from '#game/ui/family/league/leagueMedal';
import { showPerson } from '#game/ui/reports/portraits';
import type { Component } from '#platform/ui/Component';
import type { Group } from '#platform/ui/Group';
import type { Image } from '#platform/ui/Image';
import type { Label } from '#platform/ui/Label';

const WON = 'ywwd189_1_png';
const LOST = 'ywwd189_2_png';

/** The controls that show one side of a report. */
export interface SideUi {
  readonly win: Image;
  readonly name: Label;
  readonly power: Label;
  readonly head: Component;
  readonly medal: Image;
  readonly medalGroup: Group;
  readonly style: Image;
  readonly pos: Numbered<Component>;
}

/** `side`: 1 is the attacker, 2 the defender. */
export function showSide(ui: SideUi, unit: BattleInfoUnit, side: 1 | 2): void {
  const who = unit.mExtInfo[side];
  if (!who) return;
  ui.win.source = unit.mWin === (side === 1) ? WON : LOST;
  ui.power.text = NumValFormate(who.battlePower);
  const face = tmpHeadParam.get().SetCardType(who.lookFace).SetSvip(who.vip).SetDecorate(who.nLookFaceFrame);
  showPerson(ui, face, who.strName, who.growthVip);
  SetLeagueMedalIcon(who.medaLev, ui.medal, ui.medalGroup);
  ui.style.source = ZX_GLOBAL.GET_FORM_STYLE_DATA(who.style)?.img;
  for (const [place, slot] of ui.pos.entries()) {
    const card = unit.mCamps[side][place];
    slot.visible = !!card;
    if (card) item.SetParam(slot, tmpItemParam.get().SetItemType(card.mCardType).SetStarLev(card.star).SetLev(card.lev).SetTipNone());
  }
}
