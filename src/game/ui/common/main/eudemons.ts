/** The panels of eudemons. */

import { visible } from '#core/ui/visible';
import { s_eudemon, type s_eudemon_item } from '#game/data/tables/s_eudemon';
import { s_eudemon_attr_qua } from '#game/data/tables/s_eudemon_attr_qua';
import { s_eudemon_power_skill_evolution } from '#game/data/tables/s_eudemon_power_skill_evolution';
import { s_eudemon_skillshow } from '#game/data/tables/s_eudemon_skillshow';
import { SetSkillTarget, SKILL_LEV_EXTENDING_BASIC_NUM, s_skill } from '#game/data/tables/s_skill';
import { percentText } from '#game/data/text/numberTexts';
import type { EudemonInfo } from '#game/ui/eudemon/store/EudemonInfo';
import { getWnd } from '#game/ui/getWnd';
import { Component } from '#platform/ui/Component';
import { ProgressBar } from '#platform/ui/controls/ProgressBar';
import { labelOf, partOf, setImage, setText, show, showImage } from '../fill';
import { openSkillTip } from '../openTips';

const ATTRIBUTES = 5;
const AWAKENED = 0x00adc6;
const PLAIN = 0x0ec000;
const FULL = 100;

const Slot = { passive: 1, power: 2, active: 3, awakening: 4 } as const;
/** The power skill of a eudemon of this quality or above can evolve. */
const EVOLVES_FROM = 13;

/** Fills a panel with the attributes of a eudemon and its skills; against `compared` it marks what is better. */
export function SetEudemonCulture(panel: Component, eudemon: EudemonInfo, compared?: EudemonInfo, count = ATTRIBUTES): void {
  fillCulture(panel, eudemon, compared, count, false);
}

/** Shows the values of a eudemon that would come from a fusion. */
export function SetFuseEudemonCulture(panel: Component, eudemon: EudemonInfo, compared?: EudemonInfo, count = ATTRIBUTES): void {
  fillCulture(panel, eudemon, compared, count, true);
}

function fillCulture(panel: Component, eudemon: EudemonInfo, compared: EudemonInfo | undefined, count: number, isFusion: boolean): void {
  let isFull = true;
  for (let i = 0; i < count; i++) {
    const attribute = i + 1;
    const value = eudemon.GetVal(attribute);
    const percent = eudemon.GetCalcPercent(value, eudemon.nType, attribute);
    const bonus = eudemon.GetAwakeAddUp(attribute);
    isFull &&= percent >= FULL && bonus >= FULL;

    setText(panel, `cur${i}`, percentText(percent));
    setText(panel, `max${i}`, isFusion ? value : eudemon.GetAllVal(attribute));
    const full = labelOf(panel, `max${i}`);
    if (full) full.textColor = eudemon.bIsAwake && !isFusion ? AWAKENED : PLAIN;
    setImage(panel, `weight${i}`, `ywtybg033_${s_eudemon_attr_qua.Ins.QueryWeight(eudemon.nType, attribute, value)}_png`);
    setText(panel, `endAdd${i}`, `${bonus}%`);
    fillBar(panel, `bar${i}`, `g_cur${i}`, percent);
    // The second bar is set to 0 first, as it may slide to its value.
    fillBar(panel, `addbar${i}`, `g_endadd${i}`, 0);
    fillBar(panel, `addbar${i}`, `g_endadd${i}`, (percent * bonus) / FULL);
    show(panel, `g_endadd${i}`, bonus > 0);
    if (compared) show(panel, `up${i}`, value > compared.GetVal(attribute));
  }
  show(panel, 'g_fuse', !isFull);
  for (const slot of Object.values(Slot)) {
    const skill = partOf(panel, `showSkill${slot}`);
    if (skill instanceof Component) SetEudemonSkill(skill, eudemon, slot);
  }
}

/** A bar with a mark at its end. */
function fillBar(panel: Component, name: string, markName: string, percent: number): void {
  const bar = partOf(panel, name);
  const mark = partOf(panel, markName);
  if (bar instanceof ProgressBar) bar.value = percent;
  if (bar && mark) mark.x = (bar.width * percent) / FULL;
}

interface ShownSkill {
  readonly type: number;
  readonly lev: number;
  readonly quality: number;
}

function skillOf(eudemon: EudemonInfo, row: s_eudemon_item, slot: number): ShownSkill {
  // A eudemon that nobody owns is shown with its best skills.
  const isPreview = !eudemon.idEudemon;
  const shown = (type: number, lev: number) => ({ type, lev, quality: s_eudemon_skillshow.Ins.QueryQua(0, type) });
  if (slot === Slot.power) return { type: row.sk_power_skill, lev: isPreview ? eudemon.GetMaxPowerLev() : eudemon.u8PowerLev, quality: 0 };
  if (slot === Slot.passive)
    return { type: row.sk_passive_skill, lev: isPreview ? eudemon.GetMaxPassiveLev() : eudemon.u8PassiveLev, quality: 0 };
  if (slot === Slot.active) return shown(s_skill.getSkillType(eudemon.u32ActiveSkill), s_skill.getSkillLevel(eudemon.u32ActiveSkill));
  return shown(row.sk_awake_skill, 1);
}

/** The pictures that name the kind of a skill. */
const KINDS: Readonly<Record<number, number>> = { [Slot.power]: 1, [Slot.passive]: 2, [Slot.active]: 3, [Slot.awakening]: 4 };

/** The icon of one skill: 1 passive, 2 power, 3 active, 4 awakening. It hides while there is no such skill. */
export function SetEudemonSkill(control: Component, eudemon: EudemonInfo, slot: number, bonus = 0): void {
  const row = s_eudemon.Ins.Query(eudemon.nType);
  if (!row || !KINDS[slot]) return;
  const { type, lev: own, quality } = skillOf(eudemon, row, slot);
  const lev = own && own + bonus;
  const skill = s_skill.Ins.Query(type * SKILL_LEV_EXTENDING_BASIC_NUM + lev);
  const evolution = slot === Slot.power ? eudemon.u32EvolutionMagicId : 0;

  const target = partOf(control, 'skill_target');
  if (target instanceof Component) SetSkillTarget(target, skill);
  setImage(control, 'img', skill?.picture);
  setText(control, 'skillLev', lev);
  setImage(control, 'skillType', `ywtybg034_${KINDS[slot]}_png`);
  showImage(control, 'imgQua', quality ? `ywwd306_${quality}_png` : undefined);
  showImage(control, 'pic', evolution ? s_eudemon_power_skill_evolution.Ins.QueryImg(evolution) : undefined);
  visible(control, lev !== 0);
}

/**
 * Opens the tip of a skill. A power skill that can evolve has a window of its own, unless `powerTips` is false. With `evolutionTips` that
 * window is a tip too, and opens only if an evolution is applied.
 */
export function OnEudemonSkill(eudemon: EudemonInfo, slot: number, bonus = 0, powerTips = true, evolutionTips = true): void {
  const skill = eudemon.GetSkillID(slot);
  if (!skill) return;
  const lev = eudemon.GetSkillLev(slot) || (slot === Slot.awakening ? 1 : 0);
  const id = skill * SKILL_LEV_EXTENDING_BASIC_NUM + lev + bonus;
  const canEvolve = slot === Slot.power && powerTips && eudemon.GetSQua() >= EVOLVES_FROM;
  if (canEvolve && (eudemon.u32EvolutionMagicId || !evolutionTips)) getWnd('WndEudemonPowerSkillTips').Open(eudemon, id, evolutionTips);
  else openSkillTip(id);
}
