import type { s_rune_quality_item } from '#game/data/tables/s_rune_quality';
import { BASE_SKILL_SLOTS, RUNE_MULTICOLOUR } from '#game/ui/rune/runes/RuneInfo';
import * as wire from '#wire/MsgVD';
import type { Actor } from '#world/game/Actor';
import { diceOf } from '#world/game/dice';
import { answer, type Feature, type RequestOf, refuseUnless } from '#world/game/Feature';
import { take } from '#world/game/goods';
import type { Session } from '#world/game/Session';
import {
  changeRune,
  hasSkillOf,
  isSkillSlotOpen,
  isSpareRune,
  ownRune,
  qualityOf,
  qualityRowOf,
  type Rune,
  spendRunes,
} from '../runes/runes';

/** A rune takes over one skill of another rune, or all of them. The skill levels belong to the slots and stay. */
export const rules = (): Feature => ({
  answers: [
    answer(wire.CreateRuneWashReq, wash, (session) => session.send(wire.RuneWashRet, { ok: 0 })),
    answer(wire.CreateRuneInheritReq, inherit, (session) => session.send(wire.RuneInheritRet, { suc: 0 })),
  ],
});

function wash(session: Session, { idTarget, targetIdx, idMaterial, materialIdx }: RequestOf<typeof wire.CreateRuneWashReq>): void {
  const { target, material, row } = useMaterial(session, idTarget, idMaterial);
  const skill = material.skillArr[materialIdx];
  refuseUnless(target.skillArr[targetIdx] && isSkillSlotOpen(session, target, targetIdx), `no skill in slot ${targetIdx}`);
  refuseUnless(skill && isSkillSlotOpen(session, material, materialIdx) && !hasSkillOf(session, target, skill), 'no new skill');
  take(session, [{ itemType: row.sk_wash_cost_type, amount: row.sk_wash_cost_num }]);
  const succeeds = diceOf(session, 'rune wash').hits(row.sk_wash_suc_rate / 100);
  if (succeeds) changeRune(session, target, { skillArr: target.skillArr.with(targetIdx, skill) });
  session.send(wire.RuneWashRet, { ok: Number(succeeds) });
}

/** The material's skills come first. The rune's own skills fill the remaining slots. */
function inherit(session: Session, { idTarget, idMaterial }: RequestOf<typeof wire.CreateRuneInheritReq>): void {
  const { target, material, row } = useMaterial(session, idTarget, idMaterial);
  refuseUnless(row.sk_inherit_cost_num, 'this quality cannot inherit');
  take(session, [{ itemType: row.sk_inherit_cost_type, amount: row.sk_inherit_cost_num }]);
  const inherited = material.skillArr.slice(0, BASE_SKILL_SLOTS).filter(Boolean);
  const kept = target.skillArr.filter((own) => own && !hasSkillOf(session, { ...material, skillArr: inherited }, own));
  const skills = [...inherited, ...kept];
  changeRune(session, target, { skillArr: target.skillArr.map((own, slot) => own && (skills[slot] ?? 0)) });
  session.send(wire.RuneInheritRet, { suc: 1 });
}

function useMaterial(actor: Actor, idTarget: number, idMaterial: number): { target: Rune; material: Rune; row: s_rune_quality_item } {
  const [target, material] = [ownRune(actor, idTarget), ownRune(actor, idMaterial)];
  const row = qualityRowOf(actor, target);
  const quality = qualityOf(actor, material);
  refuseUnless(target.starLev >= row.sk_wash_open_lev, 'the rune has too few stars');
  refuseUnless(
    quality >= actor.server.tables.setting('RUND_WASH_QUALITY') && quality <= RUNE_MULTICOLOUR,
    `quality ${quality} is no material`,
  );
  spendRunes(actor, [idMaterial], (rune) => rune !== target && isSpareRune(rune));
  return { target, material, row };
}
