import { effectsOf } from '#game/data/EffectBase';
import { Effect2CardAttr } from '#game/data/tables/s_effect';
import type { s_god_weapon_item } from '#game/data/tables/s_god_weapon';
import type { s_god_weapon_star_item } from '#game/data/tables/s_god_weapon_star';
import { Attr } from '#wire/Attr';
import * as wire from '#wire/MsgCommon';
import type { Actor } from '#world/game/Actor';
import { answer, type Feature, type RequestOf, refuseUnless } from '#world/game/Feature';
import { attributeOf, setAttribute, take } from '#world/game/goods';
import { heroSpent, ownHero } from '#world/game/heroes';
import type { Hero } from '#world/game/Player';
import { heroShares, type Share } from '#world/game/power';
import type { Session } from '#world/game/Session';
import { FIRST_WEAPON_STAR, godWeapons, HEART_STAR, weaponSkills } from './content';
import { addWeapon, ownWeapon, tellWeapons, weaponsOf, weaponWornBy } from './weapons';

const UNLOCKING_HEROES = 5;

/** These requests have no answer of their own. An empty list ends the client's wait. */
const refuse = (session: Session) => tellWeapons(session, []);

/** Unlocks, activates and raises god weapons, and gives them to heroes. */
export const rules = (): Feature => ({
  longTimePlayer(actor) {
    actor.player.attributes[Attr.godWeaponsOpen] = 1;
    for (const [i, star] of [HEART_STAR, HEART_STAR, FIRST_WEAPON_STAR].entries()) addWeapon(actor, godWeapons[i].type, star);
  },
  atLogin: (session) => session.send(wire.parseUserGodWeaponList, Object.values(weaponsOf.of(session.player))),
  answers: [
    answer(wire.CreateUserGodWeaponReq, unlock, refuse),
    answer(wire.CreateUserGodWeaponActiveReq, activate, refuse),
    answer(wire.CreateUserGodUpStarReq, raise, refuse),
    answer(wire.CreateUserGodWeaponSetReq, hand, refuse),
  ],
  adds: [
    heroShares.add(shareOfWeapon),
    heroSpent.on((actor, { idCard }) => {
      const worn = weaponWornBy(actor, idCard);
      if (worn) hand(actor, { godWeaponType: worn.nType, idCard: 0 });
    }),
  ],
});

const rowOf = ({ server }: Actor, sk_id: number) => server.tables.row<s_god_weapon_item>('s_god_weapon', { sk_id });
const starRowOf = ({ server }: Actor, sk_type: number, sk_star: number) =>
  server.tables.row<s_god_weapon_star_item>('s_god_weapon_star', { sk_type, sk_star });

function shareOfWeapon(actor: Actor, hero: Hero): Share | undefined {
  const weapon = weaponWornBy(actor, hero.idCard);
  const row = weapon && starRowOf(actor, weapon.nType, weapon.nStar);
  if (!row) return undefined;
  const isHis = rowOf(actor, row.sk_type)?.sk_belong_card_type === hero.idCardType;
  const skills = [
    row.sk_skill1,
    row.sk_skill2,
    row.sk_skill3,
    row.sk_skill4,
    ...(isHis ? [row.sk_belong_skill1, row.sk_belong_skill2] : []),
  ];
  const ofSkills = weaponSkills.filter(({ id }) => skills.includes(id)).map(({ effect, amount }) => ({ eType: effect, val: amount }));
  const ofHero = isHis ? effectsOf(row, 'sk_belong_attr_type', 'sk_belong_attr_val') : [];
  return { values: [...effectsOf(row), ...ofSkills, ...ofHero].map(({ eType, val }) => [Effect2CardAttr(eType), val]) };
}

function unlock(session: Session): void {
  const star = session.server.tables.setting('GOD_WEAPON_OPEN_CARD_STAR');
  refuseUnless(
    Object.values(session.player.heroes).filter(({ u32Star = 0 }) => u32Star >= star).length >= UNLOCKING_HEROES,
    'too few great heroes',
  );
  setAttribute(session, Attr.godWeaponsOpen, 1);
}

function activate(session: Session, { useReplacement, godWeaponType }: RequestOf<typeof wire.CreateUserGodWeaponActiveReq>): void {
  const own = weaponsOf.of(session.player);
  const row = rowOf(session, godWeaponType);
  refuseUnless(row && !own[godWeaponType] && attributeOf(session.player, Attr.godWeaponsOpen), `${godWeaponType} cannot be activated`);
  const needed = session.server.tables
    .rows<s_god_weapon_item>('s_god_weapon')
    .filter(({ sk_group }) => sk_group === row.sk_active_need_group);
  refuseUnless(
    needed.every(({ sk_id }) => own[sk_id]),
    'the group before is not complete',
  );
  const [itemType, amount] = useReplacement
    ? [row.sk_active_replace_item, row.sk_active_replace_num]
    : [row.sk_active_item_type, row.sk_active_item_num];
  take(session, [{ itemType, amount }]);
  tellWeapons(session, [addWeapon(session, godWeaponType, row.sk_init_star)]);
}

function raise(session: Session, { godWeaponType }: RequestOf<typeof wire.CreateUserGodUpStarReq>): void {
  const weapon = ownWeapon(session, godWeaponType);
  const next = starRowOf(session, godWeaponType, weapon.nStar + 1);
  refuseUnless(next, 'at its last star');
  take(session, [{ itemType: next.sk_cost_item_type1, amount: next.sk_cost_item_num1 }]);
  weapon.nStar++;
  tellWeapons(session, [weapon]);
}

/** A hero can wear only one weapon, so the one that he had is taken off. */
function hand(actor: Actor, { godWeaponType, idCard }: RequestOf<typeof wire.CreateUserGodWeaponSetReq>): void {
  const weapon = ownWeapon(actor, godWeaponType);
  const former = weapon.idWearCard;
  const replaced = idCard ? weaponWornBy(actor, ownHero(actor, idCard).idCard) : undefined;
  if (replaced) replaced.idWearCard = 0;
  weapon.idWearCard = idCard;
  tellWeapons(actor, replaced ? [replaced, weapon] : [weapon], [former]);
}
