import type { s_eudemon_skill_transfer_item } from '#game/data/tables/s_eudemon_skill_transfer';
import type { s_eudemon_skill_up_item } from '#game/data/tables/s_eudemon_skill_up';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { MaterialRule, SkillKind } from '#game/ui/eudemon/store/traits';
import { BuyType } from '#wire/BuyType';
import { Item } from '#wire/Item';
import * as wire from '#wire/MsgT7VQ2';
import { unicodeZnEnNum } from '#wire/utf8';
import { nextPrice } from '#world/features/pve/progress/prices';
import { diceOf } from '#world/game/dice';
import type { Eudemon } from '#world/game/eudemons';
import { answer, type Feature, type RequestOf, refuseUnless } from '#world/game/Feature';
import { take } from '#world/game/goods';
import type { Session } from '#world/game/Session';
import { changeEudemon, kindRowOf, materialsOf, ownEudemon, removeEudemons } from '../store/eudemons';

/** The fields of the skills that can be raised: for the level in a eudemon's record, and for the type in a row of `s_eudemon`. */
const RAISABLE = new Map([
  [SkillKind.passive, { level: 'u8PassiveLev', type: 'sk_passive_skill' } as const],
  [SkillKind.power, { level: 'u8PowerLev', type: 'sk_power_skill' } as const],
]);

/** The skills and the name of a eudemon. */
export const rules = (): Feature => ({
  answers: [
    answer(wire.CreateEudemonUpSkillReq, raiseSkill, (session) => session.send(wire.OnEudemonUpSkillRet, { ok: 0 })),
    answer(wire.CreateTransferActiveSkillReq, transfer, (session) => session.send(wire.OnTransferActiveSkillRet, { ok: 0 })),
    answer(wire.CreateSetEudemonReq, rename, (session) => session.send(wire.OnSetEudemonRet, { ok: 0 })),
  ],
});

/** Both rates are hundredths of a percent of all attempts. */
function tryLuck(session: Session, successRate: number, lossRate: number): 'success' | 'failure' | 'loss' {
  const thrown = diceOf(session, 'eudemon skills').between(1, 10_000);
  if (thrown <= successRate) return 'success';
  return thrown <= successRate + lossRate ? 'loss' : 'failure';
}

function raiseSkill(
  session: Session,
  { idEudemon, skillKind, protect, idMaterials }: RequestOf<typeof wire.CreateEudemonUpSkillReq>,
): void {
  const main = ownEudemon(session, idEudemon);
  const kind = kindRowOf(session, main.nType);
  const skill = RAISABLE.get(skillKind);
  refuseUnless(skill, `no skill of kind ${skillKind} to raise`);
  const level = main[skill.level] ?? 0;
  const row = session.server.tables.row<s_eudemon_skill_up_item>('s_eudemon_skill_up', { sk_skill: kind[skill.type], sk_lev: level });
  refuseUnless(row?.sk_suc_rate, 'the skill cannot rise');
  const fits = (material: Eudemon) => {
    const its = kindRowOf(session, material.nType);
    const isKin = row.sk_eudemon_type === MaterialRule.sameSkill || its.sk_group === kind.sk_group;
    return isKin && its[skill.type] === row.sk_skill && !!material[skill.level];
  };
  refuseUnless(idMaterials.length === row.sk_eudemon_num && materialsOf(session, idMaterials, main).every(fits), 'unfit materials');

  const seal = protect ? ZX_GLOBAL.GetEudemonUpSkillCostProtectNum(skillKind, level) : undefined;
  take(session, [
    { itemType: row.sk_item_type, amount: row.sk_item_num },
    ...(seal ? [{ itemType: seal.itemType, amount: seal.itemNum }] : []),
  ]);
  removeEudemons(session, idMaterials);
  const luck = tryLuck(session, row.sk_suc_rate, seal ? 0 : row.sk_failback_rate);
  changeEudemon(session, main, { [skill.level]: level + { success: 1, failure: 0, loss: -1 }[luck] });
  session.send(wire.OnEudemonUpSkillRet, { ok: 1, levelRose: Number(luck === 'success') });
}

/** A success uses up the source, and a failure may do so. */
function transfer(session: Session, { idEudemon, idSource }: RequestOf<typeof wire.CreateTransferActiveSkillReq>): void {
  const main = ownEudemon(session, idEudemon);
  const [{ u32ActiveSkill = 0 }] = materialsOf(session, [idSource], main);
  const row = session.server.tables.row<s_eudemon_skill_transfer_item & { sk_id: number }>('s_eudemon_skill_transfer', {
    sk_id: u32ActiveSkill,
  });
  refuseUnless(row, 'the source has no skill to hand on');
  take(session, [{ itemType: row.sk_item_type, amount: row.sk_item_num }]);
  const luck = tryLuck(session, row.sk_suc_rate, row.sk_faildel_rate);
  if (luck !== 'failure') removeEudemons(session, [idSource]);
  if (luck === 'success') changeEudemon(session, main, { u32ActiveSkill });
  session.send(wire.OnTransferActiveSkillRet, { ok: Number(luck === 'success') });
}

function rename(session: Session, { idEudemon, name }: RequestOf<typeof wire.CreateSetEudemonReq>): void {
  const eudemon = ownEudemon(session, idEudemon);
  const renames = eudemon.u16SetNameNum ?? 0;
  refuseUnless(name && name === unicodeZnEnNum(name) && name !== eudemon.szName, 'no new name');
  take(session, [{ itemType: Item.diamonds, amount: nextPrice(session.server, BuyType.eudemonName, renames) }]);
  changeEudemon(session, eudemon, { szName: name, u16SetNameNum: renames + 1 });
  session.send(wire.OnSetEudemonRet, { ok: 1 });
}
