/** What can be done with eudemons right now. The rules read the model, and `EudemonFlag` keeps the results. */
import { s_eudemon_awake } from '#game/data/tables/s_eudemon_awake';
import { s_eudemon_heart } from '#game/data/tables/s_eudemon_heart';
import { s_eudemon_power_skill_evolution } from '#game/data/tables/s_eudemon_power_skill_evolution';
import { s_eudemon_skill_transfer } from '#game/data/tables/s_eudemon_skill_transfer';
import { s_team } from '#game/data/tables/s_team';
import { s_vip2 } from '#game/data/tables/s_vip2';
import { BitTest } from '#game/model/bits';
import { ZXComAttrMgr } from '#game/model/ZXComAttrMgr';
import { ZxFormMgr } from '#game/model/ZxFormMgr';
import { TimeSeviceGet } from '#game/net/TimeSeviceGet';
import { CheckItemNum } from '#game/ui/common/main/spending';
import { canFuse, canTeach, othersThan, skillUpOf } from '#game/ui/eudemon/picker/materials';
import type { EudemonInfo } from '#game/ui/eudemon/store/EudemonInfo';
import { MaterialRule, SkillKind } from '#game/ui/eudemon/store/traits';
import { ZxEudemonMgr } from '#game/ui/eudemon/store/ZxEudemonMgr';
import { familyOf, kindsOf } from '#game/ui/formation/lineUp/fieldFamilies';
import { Attr } from '#wire/Attr';
import { Func } from '#wire/Func';
import { FuncOpen, FuncPreShow } from '../check';

const ANY_FORM = -1;

// ---- eggs

export const HATCH_SLOTS = [1, 2, 3, 4, 5, 6];
/** The VIP and growth VIP privileges that say how many slots are open. */
export const SlotPrivilege = { vip: 82, growthVip: 519 } as const;
/** The package type of eggs. */
export const EGGS = 7;

/** The item types of the eggs in the bag. */
export const eggsHeld = (): number[] => [
  ...new Set(ZXComAttrMgr.Ins.GetItemInfoList(EGGS).flatMap(({ TypeID, Amount }) => (Amount > 0 ? [TypeID] : []))),
];

export const hasEgg = (): boolean => eggsHeld().length > 0;

export type Slot = 'locked' | 'empty' | 'hatching' | 'hatched';

export function slotState(slot: number): Slot {
  if (!Object.values(SlotPrivilege).some((privilege) => slot <= s_vip2.Ins.QueryVipNum(privilege))) return 'locked';
  const hatch = ZxEudemonMgr.Ins.GetHatchByPos(slot);
  if (!hatch) return 'empty';
  return hatch.nEndTime <= TimeSeviceGet.Ins.NowSec ? 'hatched' : 'hatching';
}

// ---- formations

const MOST_PLACES = 5;

/** Whether a formation has a free place, and the player has a eudemon for it. None stands in two fields of the same fight. */
export function hasFreePlace(form: number): boolean {
  const info = ZxFormMgr.Ins.GetFInfo(form);
  if (!info) return false;
  const allowed = s_team.Ins.getItem(ZXComAttrMgr.Ins.Query(Attr.teamLevel, 0))?.sk_eudemon_num ?? 1;
  const hasPlace = info.posEudemon.slice(1, Math.min(MOST_PLACES, allowed) + 1).includes(0);
  const taken = [form, ...kindsOf(familyOf(form))].flatMap((kind) => ZxFormMgr.Ins.GetFInfo(kind)?.posEudemon ?? []);
  const isOneLeft = [...ZxEudemonMgr.Ins.GetEudemonObj().keys()].some((id) => !taken.includes(id));
  return hasPlace && isOneLeft && FuncPreShow(Func.eudemons) && FuncOpen(Func.eudemons);
}

// ---- growth and skills, which cost other eudemons

export enum Raise {
  growth = 1,
  powerSkill = 2,
  passiveSkill = 3,
  activeSkill = 4,
}
const ALL_RAISES = [Raise.growth, Raise.powerSkill, Raise.passiveSkill, Raise.activeSkill];
/** The skills that are raised with the same skills of other eudemons. */
const SKILL_KIND: Partial<Record<Raise, SkillKind>> = { [Raise.powerSkill]: SkillKind.power, [Raise.passiveSkill]: SkillKind.passive };

/** What can be raised about a eudemon, among `asked`. */
export function raisable(target: EudemonInfo, asked: readonly Raise[] = ALL_RAISES): Raise[] {
  const wanted = asked.filter((raise) => isPaid(target, raise));
  const materials = wanted.length ? spareFor(target) : [];
  return materials.length ? wanted.filter((raise) => suffice(materials, target, raise)) : [];
}

/** Whether the player can pay for it. A skill at its highest level has no success rate. */
function isPaid(target: EudemonInfo, raise: Raise): boolean {
  const { row } = target;
  if (!row) return false;
  if (raise === Raise.growth) return CheckItemNum(row.sk_grow_cost_type, row.sk_grow_cost_num);
  const kind = SKILL_KIND[raise];
  if (!kind) return !target.u32ActiveSkill;
  if (kind === SkillKind.passive && !target.u8PassiveLev) return false;
  const up = skillUpOf(target, kind);
  return !!up?.sk_suc_rate && CheckItemNum(up.sk_item_type, up.sk_item_num);
}

/** Eudemons that can be given away, because they are in none of the player's formations. */
const spareFor = (target: EudemonInfo): EudemonInfo[] =>
  othersThan(target).filter(({ idEudemon }) => !ZxFormMgr.Ins.CheckEudemonInForm(idEudemon, ANY_FORM, true));

function suffice(materials: readonly EudemonInfo[], target: EudemonInfo, raise: Raise): boolean {
  if (raise === Raise.growth) return materials.some((one) => canFuse(target, one));
  const kind = SKILL_KIND[raise];
  if (!kind) {
    return materials.some(({ u32ActiveSkill }) => {
      const cost = s_eudemon_skill_transfer.Ins.Query(u32ActiveSkill);
      return !!cost && CheckItemNum(cost.sk_item_type, cost.sk_item_num);
    });
  }
  const up = skillUpOf(target, kind);
  // The player can also give others of the same group, but he is only reminded of those of the same type.
  const isMeant = ({ nType }: EudemonInfo) => up?.sk_eudemon_type !== MaterialRule.sameGroup || nType === target.nType;
  return !!up && materials.filter((one) => canTeach(target, one, kind) && isMeant(one)).length >= up.sk_eudemon_num;
}

// ---- upgrades that cost only items

export function canAwaken({ idEudemon, bIsAwake, GroupType }: EudemonInfo): boolean {
  if (bIsAwake || !ZxFormMgr.Ins.CheckEudemonInForm(idEudemon, ANY_FORM, true)) return false;
  const row = s_eudemon_awake.Ins.Query(GroupType);
  return !!row && CheckItemNum(row.sk_cost_item, row.sk_cost_num);
}

export function canRaiseHeart({ bIsAwake, GroupType, u32HeartStar }: EudemonInfo): boolean {
  const row = bIsAwake ? s_eudemon_heart.Ins.QueryItem(GroupType, u32HeartStar + 1) : undefined;
  return !!row && CheckItemNum(row.sk_cost_item, row.sk_cost_num);
}

/** Slots, from 1, in which an evolution of the power skill can be unlocked, or still needs its magic. */
export function evolutionSlots({ u32ActiveEvolutionFlag, u32EvolutionMagicId }: EudemonInfo): number[] {
  return s_eudemon_power_skill_evolution.Ins.QueryAllArr().flatMap(({ sk_item_type }, i) => {
    const slot = i + 1;
    const waits = BitTest(u32ActiveEvolutionFlag, slot) ? !u32EvolutionMagicId : CheckItemNum(sk_item_type, 1);
    return waits ? [slot] : [];
  });
}
