import { Effect2CardAttr } from '#game/data/tables/s_effect';
import { s_gem_star, type s_gem_star_item } from '#game/data/tables/s_gem_star';
import { GainGroup } from '#wire/GainGroup';
import * as wire from '#wire/MsgCommon';
import type { Actor } from '#world/game/Actor';
import { answerOk, type Feature, type RequestOf, refuseUnless } from '#world/game/Feature';
import { give, take } from '#world/game/goods';
import type { Hero } from '#world/game/Player';
import { heroShares, type Share, valuesOfEffects } from '#world/game/power';
import type { Session } from '#world/game/Session';
import { ownWeapon, tellWeapons, weaponWornBy } from '../godWeapon/weapons';
import { gemSuits } from './content';

/** Puts gems into god weapons, and raises them there or in the bag. */
export const rules = (): Feature => ({
  answers: [
    answerOk(wire.CreateUserGodWeaponGemSetReq, wire.OnUserGodWeaponGemSetRet, setGem),
    answerOk(wire.CreateUserGodWeaponGemUpStarReq, wire.OnUserGodWeaponGemUpStarRet, raiseGem),
  ],
  adds: [heroShares.add(shareOfGems)],
});

const rowOf = ({ server }: Actor, sk_id: number) => server.tables.row<s_gem_star_item>('s_gem_star', { sk_id });

function shareOfGems(actor: Actor, { idCard }: Hero): Share {
  const gems = weaponWornBy(actor, idCard)?.WearGemArr.filter(Boolean) ?? [];
  const suits = gemSuits.filter(
    ({ type, star, count }) => gems.filter((gem) => s_gem_star.GetTypeID(gem) === type && s_gem_star.GetStar(gem) >= star).length >= count,
  );
  return {
    values: [
      ...gems.flatMap((gem) => valuesOfEffects(rowOf(actor, gem))),
      ...suits.map(({ rate, amount }) => [Effect2CardAttr(rate), amount] as const),
    ],
  };
}

function setGem(
  session: Session,
  { godWeaponType, position, gemItemType: gem }: RequestOf<typeof wire.CreateUserGodWeaponGemSetReq>,
): void {
  const weapon = ownWeapon(session, godWeaponType);
  const old = weapon.WearGemArr[position - 1];
  refuseUnless(gem ? rowOf(session, gem) && s_gem_star.GetPos(gem) === position : old, `gem ${gem} is not for slot ${position}`);
  take(session, [{ itemType: gem, amount: 1 }]);
  give(session, [{ itemType: old, amount: 1 }], GainGroup.unshown);
  weapon.WearGemArr[position - 1] = gem;
  tellWeapons(session, [weapon]);
}

function raiseGem(
  session: Session,
  { gemItemType: gem, godWeaponType, position }: RequestOf<typeof wire.CreateUserGodWeaponGemUpStarReq>,
): void {
  const next = rowOf(session, gem) && rowOf(session, gem + 1);
  refuseUnless(next, `gem ${gem} has no next star`);
  const weapon = godWeaponType ? ownWeapon(session, godWeaponType) : undefined;
  refuseUnless(!weapon || weapon.WearGemArr[position - 1] === gem, `gem ${gem} is not in slot ${position}`);
  // The gem in the weapon is one of those that the next star costs.
  take(session, [{ itemType: next.sk_cost_item_type, amount: next.sk_cost_item_num - (weapon ? 1 : 0) }]);
  if (weapon) {
    weapon.WearGemArr[position - 1] = next.sk_id;
    tellWeapons(session, [weapon]);
  } else give(session, [{ itemType: next.sk_id, amount: 1 }], GainGroup.unshown);
}
