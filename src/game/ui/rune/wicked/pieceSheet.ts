/** The content of the tip for a piece of wicked equipment, or for a type of pieces. */

import { strFormat, strGet } from '#core/base/strings';
import { each, type Ui } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { IconInfoMgr } from '#game/data/IconInfoMgr';
import { GetEffectStr, s_effect } from '#game/data/tables/s_effect';
import { s_inscription_attr } from '#game/data/tables/s_inscription_attr';
import type { s_wicked_equip_item } from '#game/data/tables/s_wicked_equip';
import { s_wicked_equip_suit } from '#game/data/tables/s_wicked_equip_suit';
import { item } from '#game/ui/common/item';
import { UIEffect } from '#game/ui/common/UIEffect';
import { tmpEft } from '#game/ui/common/UIEftParam';
import { Component } from '#platform/ui/Component';
import { Group } from '#platform/ui/Group';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { isTierActive } from './isTierActive';
import { ANY_LEVEL, type WickedEquipInfo } from './WickedEquipInfo';
import { WickedEquipMgr } from './WickedEquipMgr';
import { LEVEL_LINE, levelBadge, showPiece, showSuit, showType, skillText, suitParts, wordIcon } from './wickedViews';

const LEVEL_REDUCTION = 320000655;
const NO_LEVEL_NEEDED = 320000661;
const ACTIVE = 0x4efd00;
const INACTIVE = 0xeee6bc;
const ATTRIBUTE_WORD = 1;
const SKILL_WORD = 2;
const BEST_QUALITY = 9;
const FRAME_EFFECTS: Readonly<Record<number, string>> = {
  3: 'fg_lan',
  4: 'fg_zi',
  5: 'fg_cheng',
  6: 'fg_hong',
  7: 'fg_jin',
  9: 'fg_anjin',
};

export const sheetParts = {
  img_wicked_lev: Image,
  img_bg: Image,
  ani: Group,
  equip_item: Component,
  equip_name: Label,
  equip_lev: Label,
  g_score: Group,
  equip_score: Label,
  g_attr: Group,
  attrLine: each(Group, 0, 9, 'g_attr#'),
  attr_num: each(Label, 0, 9),
  attr_icon: each(Image, 0, 9),
  g_ins: Group,
  insSlot: each(Group, 0, 4, 'g_ins#'),
  ins_add: each(Image, 0, 4),
  ins_item_icon: each(Image, 0, 4),
  ins_type_icon: each(Image, 0, 4),
  g_ins_attr: Group,
  insLine: each(Group, 0, 4, 'g_ins_attr#'),
  ins_name: each(Label, 0, 4),
  ins_attr: each(Label, 0, 4),
  g_init_attr: each(Group, 0, 2),
  init_attr_icon: each(Image, 0, 2),
  init_attr_num: each(Label, 0, 2),
  g_suit: Group,
  ...suitParts,
};

type Sheet = Ui<typeof sheetParts>;

export function showSheet(ui: Sheet, row: s_wicked_equip_item, piece: WickedEquipInfo | undefined): void {
  showHead(ui, row, piece);
  showWords(ui, piece ? wordsOf(piece) : []);
  showInscriptions(ui, piece?.inscriptionNum ?? row.sk_inscription_num, piece?.arrInscriptio ?? []);
  for (const [n, line] of ui.g_init_attr.entries()) {
    const effect = row.initAttr[n];
    visible(line, !!effect);
    if (!effect) continue;
    ui.init_attr_icon[n].source = s_effect.Ins.QueryIcon(effect.eType);
    ui.init_attr_num[n].text = GetEffectStr(effect.eType, effect.val, ': ');
  }
  visible(ui.g_suit, !!piece?.idSuit);
  if (piece?.idSuit) showTiers(ui, row, piece);
}

function showHead(ui: Sheet, { sk_id, sk_lev, sk_quality }: s_wicked_equip_item, piece: WickedEquipInfo | undefined): void {
  const ground = sk_quality === BEST_QUALITY ? '9b' : sk_quality;
  const effect = piece?.idSuit ? 'fg_lvcai' : FRAME_EFFECTS[sk_quality];
  ui.img_wicked_lev.source = levelBadge(sk_lev);
  ui.img_bg.source = `ywbg939_${piece?.idSuit ? '9a' : ground}_png`;
  UIEffect.DelSeqAni(ui.ani);
  if (effect) UIEffect.AddEffectFront(ui.ani, tmpEft.get().SetEft(effect).SetPlayCount(-1));
  if (piece) showPiece(ui.equip_item, ui.equip_name, piece);
  else showType(ui.equip_item, ui.equip_name, sk_id);
  ui.equip_lev.text = strFormat(LEVEL_LINE, Math.max(1, piece?.neededLev ?? sk_lev));
  visible(ui.g_score, !!piece);
  ui.equip_score.text = String(piece?.score ?? 0);
}

interface Word {
  readonly text: string;
  readonly kind: number;
}

/** The random properties of a piece: level reduction, skills and attributes. */
export function wordsOf({ levDecay, idMagic1, idMagic2, idSkill1, idSkill2, arrType, arrVal }: WickedEquipInfo): Word[] {
  const reduction = levDecay >= ANY_LEVEL ? strGet(NO_LEVEL_NEEDED) : strFormat(LEVEL_REDUCTION, levDecay);
  return [
    { text: levDecay ? reduction : '', kind: ATTRIBUTE_WORD },
    ...[idMagic1, idMagic2, idSkill1, idSkill2].map((id) => ({ text: skillText(id), kind: SKILL_WORD })),
    ...arrType.map((type, n) => ({ text: GetEffectStr(type, arrVal[n]), kind: ATTRIBUTE_WORD })),
  ].filter(({ text }) => text);
}

function showWords(ui: Sheet, words: readonly Word[]): void {
  visible(ui.g_attr, words.length > 0);
  for (const [n, line] of ui.attrLine.entries()) {
    visible(line, n < words.length);
    if (n >= words.length) continue;
    ui.attr_num[n].text = words[n].text;
    ui.attr_icon[n].source = wordIcon(words[n].kind);
  }
}

function showInscriptions(ui: Sheet, slots: number, inscriptions: readonly number[]): void {
  visible(ui.g_ins, slots > 0);
  visible(ui.g_ins_attr, inscriptions.slice(0, slots).some(Boolean));
  for (const [n, slot] of ui.insSlot.entries()) {
    const type = (n < slots && inscriptions[n]) || 0;
    const row = s_inscription_attr.Ins.Query(type);
    visible(slot, n < slots);
    visible(ui.ins_add[n], !type);
    visible(ui.insLine[n], !!type);
    ui.ins_item_icon[n].source = type ? IconInfoMgr.Ins.QueryItem(type) : undefined;
    ui.ins_type_icon[n].source = row && `${row.sk_icon}_png`;
    if (!type) continue;
    item.SetTypeName(ui.ins_name[n], type);
    ui.ins_attr[n].text = row?.desc ?? '';
  }
}

function showTiers(ui: Sheet, { sk_lev, sk_profession }: s_wicked_equip_item, { idSuit, idOwner }: WickedEquipInfo): void {
  const tiers = s_wicked_equip_suit.Ins.Query(idSuit, sk_lev, 0, sk_profession)[idSuit] ?? [];
  const worn = idOwner ? [...WickedEquipMgr.Ins.GetEquipedObj(idOwner).values()] : [];
  const levels = worn.filter((piece) => piece.idSuit === idSuit).map(({ row }) => row?.sk_lev ?? 0);
  showSuit(ui, tiers);
  for (const [n, label] of ui.suit_num.entries())
    label.textColor = ui.suit_attr[n].textColor = tiers[n] && isTierActive(tiers[n], levels) ? ACTIVE : INACTIVE;
}
