/** Which eudemons can be given up for another one, and in which order they are offered. */
import { s_eudemon } from '#game/data/tables/s_eudemon';
import { s_eudemon_skill_up, type s_eudemon_skill_up_item } from '#game/data/tables/s_eudemon_skill_up';
import { ActData_EudemonArena } from '#game/model/ActData_EudemonArena';
import type { EudemonInfo } from '../store/EudemonInfo';
import { orderedBy, type SortKey } from '../store/orderedBy';
import { ATTRIBUTES, FODDER_GROUP, MaterialRule, SkillKind } from '../store/traits';
import { isPlaced, ZxEudemonMgr } from '../store/ZxEudemonMgr';

/** What the materials are for. */
export enum CallType {
  fuse = 0,
  skillUp = 1,
  transfer = 2,
  swallow = 3,
}

export const NO_SKILL_KIND = -1;

/** All but the main eudemon and the one in the eudemon arena. */
export function othersThan(main?: EudemonInfo): EudemonInfo[] {
  const taken = [main?.idEudemon, ActData_EudemonArena.GetEudemonID()];
  return ZxEudemonMgr.Ins.all.filter((eudemon) => eudemon.row && !taken.includes(eudemon.idEudemon));
}

/** The table's row with the cost of a skill's next level. */
export const skillUpOf = (eudemon: EudemonInfo, kind: number): s_eudemon_skill_up_item | undefined =>
  s_eudemon_skill_up.Ins.QueryItem(eudemon.GetSkillID(kind), eudemon.GetSkillLev(kind));

/** The most by which a base value of the candidate exceeds the main eudemon's; 0 when none does. */
const leadOver = (main: EudemonInfo, candidate: EudemonInfo): number =>
  Math.max(0, ...ATTRIBUTES.map((attribute) => candidate.GetVal(attribute) - main.GetVal(attribute)));

export const IsOneAttrBig = (main?: EudemonInfo, candidate?: EudemonInfo): boolean =>
  !!main && !!candidate && leadOver(main, candidate) > 0;

export const isKin = (main?: EudemonInfo, candidate?: EudemonInfo): boolean => s_eudemon.IsFit(main?.row, candidate?.row);

/** Whether the candidate is kin, and would raise one of the main eudemon's attributes. */
export const canFuse = (main: EudemonInfo, candidate: EudemonInfo): boolean => IsOneAttrBig(main, candidate) && isKin(main, candidate);

export const isFodder = (eudemon?: EudemonInfo): boolean => eudemon?.GroupType === FODDER_GROUP;

export const IsCanSwallow = (main?: EudemonInfo, candidate?: EudemonInfo): boolean =>
  !!main?.row && (isKin(main, candidate) || isFodder(candidate));

/** Whether the candidate pays for the next level of a skill. */
export function canTeach(main: EudemonInfo, candidate: EudemonInfo, kind: number): boolean {
  if (candidate.GetSkillID(kind) !== main.GetSkillID(kind) || !candidate.GetSkillLev(kind)) return false;
  const rule = skillUpOf(main, kind)?.sk_eudemon_type;
  return rule === MaterialRule.sameSkill || (rule === MaterialRule.sameGroup && isKin(main, candidate));
}

function canHandOn(main: EudemonInfo, candidate: EudemonInfo, kind: number): boolean {
  const skill = candidate.GetSkillID(kind);
  return !!skill && (skill !== main.GetSkillID(kind) || candidate.GetSkillLev(kind) > main.GetSkillLev(kind));
}

const eligible: Record<CallType, (main: EudemonInfo, candidate: EudemonInfo, kind: number) => boolean> = {
  [CallType.fuse]: canFuse,
  [CallType.skillUp]: canTeach,
  [CallType.transfer]: canHandOn,
  [CallType.swallow]: IsCanSwallow,
};

/** A eudemon on offer, with the values by which the lists are sorted. */
function candidateOf(eudemon: EudemonInfo, main: EudemonInfo, selected: readonly number[]) {
  const { idEudemon, activeQua } = eudemon;
  return {
    idEudemon,
    isBattle: isPlaced(idEudemon),
    attrs: leadOver(main, eudemon),
    selIdx: selected.indexOf(idEudemon),
    passive: eudemon.GetSkillLev(SkillKind.passive),
    powerlev: eudemon.GetSkillLev(SkillKind.power),
    activeLev: eudemon.GetSkillLev(SkillKind.active),
    activeQua,
    isAwake: eudemon.IsAwake(),
    isMer: isFodder(eudemon),
    isScore: eudemon.GetScore(),
  };
}

type Candidate = ReturnType<typeof candidateOf>;
type Order = readonly SortKey<Candidate>[];

const freeAndChosenFirst: Order = [(c) => c.isBattle, (c) => c.selIdx < 0];

/** Undefined keeps the order in which the player got them. */
function orderFor(callType: CallType, kind: number): Order | undefined {
  if (callType === CallType.fuse) return [...freeAndChosenFirst, (c) => -c.attrs];
  if (callType === CallType.transfer) return [...freeAndChosenFirst, (c) => -c.activeQua, (c) => -c.activeLev];
  if (callType === CallType.swallow)
    return [(c) => c.isAwake, (c) => !c.isMer, (c) => (c.isMer ? c.isScore : 0), ...freeAndChosenFirst, (c) => -c.attrs];
  if (kind === SkillKind.power) return [...freeAndChosenFirst, (c) => c.attrs, (c) => c.passive, (c) => c.activeLev, (c) => c.isScore];
  return kind === SkillKind.passive ? [...freeAndChosenFirst, (c) => c.attrs, (c) => c.activeLev] : undefined;
}

function idsInOrder(candidates: readonly Candidate[], order?: Order): number[] {
  return (order ? orderedBy(candidates, [...order, (c) => c.idEudemon]) : candidates).map(({ idEudemon }) => idEudemon);
}

/** The ids of the eudemons that can serve an operation on `main`, in the order in which they are listed. */
export function materialsFor(main: EudemonInfo, callType: CallType, kind: number, selected: readonly number[]): number[] {
  const fitting = othersThan(main).filter((eudemon) => eligible[callType](main, eudemon, kind));
  return idsInOrder(
    fitting.map((eudemon) => candidateOf(eudemon, main, selected)),
    orderFor(callType, kind),
  );
}

// ---- a batch to swallow

export const ANY_LEVEL = 0;
export const ANY_QUALITY = -1;
/** A filter value in place of a level: only eudemons without such a skill. */
export const WITHOUT_SKILL = 100;

export interface SwallowFilters {
  choosePowerLev: number;
  choosePassiveLev: number;
  chooseActiveQua: number;
  chooseActiveLev: number;
}

export const NO_FILTERS: Readonly<SwallowFilters> = {
  choosePowerLev: ANY_LEVEL,
  choosePassiveLev: ANY_LEVEL,
  chooseActiveQua: ANY_QUALITY,
  chooseActiveLev: ANY_LEVEL,
};

const hasLevel = (level: number, wanted: number): boolean => wanted === ANY_LEVEL || level === (wanted === WITHOUT_SKILL ? 0 : wanted);

const passes = (c: Candidate, filters: SwallowFilters): boolean =>
  hasLevel(c.powerlev, filters.choosePowerLev) &&
  hasLevel(c.passive, filters.choosePassiveLev) &&
  hasLevel(c.activeLev, filters.chooseActiveLev) &&
  (filters.chooseActiveQua === ANY_QUALITY || c.activeQua === filters.chooseActiveQua);

const leastValuableFirst: Order = [
  (c) => c.isBattle,
  (c) => c.isAwake,
  (c) => c.activeLev > 0,
  (c) => c.passive,
  (c) => c.powerlev,
  (c) => c.activeQua,
  (c) => c.activeLev,
  (c) => c.isScore,
];

/** The ids of those among `edible` that pass the filters, the least valuable first. */
export function batchFor(main: EudemonInfo, edible: readonly EudemonInfo[], filters: SwallowFilters): number[] {
  const candidates = edible.map((eudemon) => candidateOf(eudemon, main, []));
  return idsInOrder(
    candidates.filter((candidate) => passes(candidate, filters)),
    leastValuableFirst,
  );
}
