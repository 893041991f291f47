import type { s_eudemon_awake_item } from '#game/data/tables/s_eudemon_awake';
import type { s_eudemon_heart_item } from '#game/data/tables/s_eudemon_heart';
import { ATTRIBUTE_FIELDS, FODDER_GROUP } from '#game/ui/eudemon/store/traits';
import * as common from '#wire/MsgCommon';
import { CreateEudemonMergeReq, OnEudemonMergeRet } from '#wire/MsgT7VQ2';
import { diceOf } from '#world/game/dice';
import type { Eudemon } from '#world/game/eudemons';
import { answer, type Feature, type RequestOf, refuseUnless } from '#world/game/Feature';
import { take } from '#world/game/goods';
import type { Session } from '#world/game/Session';
import { baseValues, changeEudemon, kindRowOf, materialsOf, ownEudemon, removeEudemons } from '../store/eudemons';

const MOST_SWALLOWED = 100;
/** The range of what one swallowed eudemon adds to each attribute, in hundredths of a percent. */
const GAIN = { ofFodder: [5, 15], ofOwnGroup: [10, 100] } as const;

/** Raises the attributes of eudemons: by fusing, by awakening, and after that by the heart and by swallowing others. */
export const rules = (): Feature => ({
  answers: [
    answer(CreateEudemonMergeReq, fuse, (session) => session.send(OnEudemonMergeRet, { ok: 0 })),
    answer(common.UserEudemonAwakeReq, awaken, (session) => session.send(common.OnUserEudemonAwakeRet, { ok: 0 })),
    answer(common.UserEudemonHeartUpStarReq, raiseHeart, (session) => session.send(common.OnUserEudemonHeartUpStarRet, { ok: 0 })),
    answer(common.UserEudemonOneKeySwallowReq, swallow, (session) => session.send(common.OnUserEudemonOneKeySwallowRet, { ok: 0 })),
  ],
});

function fuse(session: Session, { idEudemon, idMaterial }: RequestOf<typeof CreateEudemonMergeReq>): void {
  const main = ownEudemon(session, idEudemon);
  const [material] = materialsOf(session, [idMaterial], main);
  const kind = kindRowOf(session, main.nType);
  refuseUnless(kindRowOf(session, material.nType).sk_group === kind.sk_group, 'a material of another group');
  take(session, [{ itemType: kind.sk_grow_cost_type, amount: kind.sk_grow_cost_num }]);
  removeEudemons(session, [idMaterial]);
  changeEudemon(session, main, baseValues(ATTRIBUTE_FIELDS.map(({ base }) => Math.max(main[base] ?? 0, material[base] ?? 0))));
  session.send(OnEudemonMergeRet, { ok: 1 });
}

/** A eudemon that is awake already changes between its two skins for free. */
function awaken(session: Session, { idEudemon }: RequestOf<typeof common.UserEudemonAwakeReq>): void {
  const eudemon = ownEudemon(session, idEudemon);
  if (eudemon.bIsAwake) changeEudemon(session, eudemon, { bIsSetAwakeSkin: eudemon.bIsSetAwakeSkin ? 0 : 1 });
  else {
    const { sk_group } = kindRowOf(session, eudemon.nType);
    const row = session.server.tables.row<s_eudemon_awake_item & { sk_group: number }>('s_eudemon_awake', { sk_group });
    refuseUnless(row, `group ${sk_group} does not awaken`);
    take(session, [{ itemType: row.sk_cost_item, amount: row.sk_cost_num }]);
    const bonuses = Object.fromEntries(ATTRIBUTE_FIELDS.map(({ awakened }) => [awakened, row.sk_attr_quality_up]));
    changeEudemon(session, eudemon, { ...bonuses, bIsAwake: 1, bIsSetAwakeSkin: 1 });
  }
  session.send(common.OnUserEudemonAwakeRet, { ok: 1 });
}

/** The bonus of a star replaces that of the star before. */
function raiseHeart(session: Session, { idEudemon }: RequestOf<typeof common.UserEudemonHeartUpStarReq>): void {
  const eudemon = ownEudemon(session, idEudemon);
  const sk_eudemon_group = kindRowOf(session, eudemon.nType).sk_group;
  const heart = (sk_star: number) => session.server.tables.row<s_eudemon_heart_item>('s_eudemon_heart', { sk_eudemon_group, sk_star });
  const star = eudemon.u32HeartStar ?? 0;
  const next = heart(star + 1);
  refuseUnless(eudemon.bIsAwake && next, 'its heart cannot grow');
  take(session, [{ itemType: next.sk_cost_item, amount: next.sk_cost_num }]);
  const gain = next.sk_attr_quality_up - (heart(star)?.sk_attr_quality_up ?? 0);
  for (const { awakened } of ATTRIBUTE_FIELDS) eudemon[awakened] = (eudemon[awakened] ?? 0) + gain;
  changeEudemon(session, eudemon, { u32HeartStar: next.sk_star });
  session.send(common.OnUserEudemonHeartUpStarRet, { ok: 1 });
}

/**
 * Swallows the materials one by one until no attribute can grow any more; the player keeps the rest. `swallowed` is the part of the awakening
 * bonus that comes from swallowing.
 */
function swallow(session: Session, { idEudemon, idMaterials }: RequestOf<typeof common.UserEudemonOneKeySwallowReq>): void {
  const main = ownEudemon(session, idEudemon);
  const groupOf = ({ nType }: Eudemon) => kindRowOf(session, nType).sk_group;
  const materials = materialsOf(session, idMaterials, main);
  const edible = [FODDER_GROUP, groupOf(main)];
  const limit = session.server.tables.setting('EUDEMON_SWALLOW_ATTR_UP_LIMIT');
  refuseUnless(
    materials.length <= MOST_SWALLOWED && materials.every((material) => edible.includes(groupOf(material))),
    'it cannot swallow these',
  );
  const canGrow = () => ATTRIBUTE_FIELDS.some(({ swallowed }) => (main[swallowed] ?? 0) < limit);
  refuseUnless(main.bIsAwake && canGrow(), 'it cannot grow by swallowing');
  const dice = diceOf(session, 'swallowing');
  const eaten: number[] = [];
  for (const material of materials) {
    if (!canGrow()) break;
    const [least, most] = groupOf(material) === FODDER_GROUP ? GAIN.ofFodder : GAIN.ofOwnGroup;
    for (const { awakened, swallowed } of ATTRIBUTE_FIELDS) {
      const gain = Math.min(dice.between(least, most), limit - (main[swallowed] ?? 0));
      main[swallowed] = (main[swallowed] ?? 0) + gain;
      main[awakened] = (main[awakened] ?? 0) + gain;
    }
    eaten.push(material.idEudemon);
  }
  removeEudemons(session, eaten);
  changeEudemon(session, main, {});
  session.send(common.OnUserEudemonOneKeySwallowRet, { ok: 1 });
}
