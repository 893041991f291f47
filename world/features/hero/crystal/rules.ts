import { numberedPairs } from '#game/data/reader/columns';
import type { s_crystal_lev_item } from '#game/data/tables/s_crystal_lev';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { DAY_S, HOUR_S } from '#platform/time/durations';
import { Attr } from '#wire/Attr';
import { BuyType } from '#wire/BuyType';
import { Item } from '#wire/Item';
import { CreateSacrifice, OnSacrificeRet } from '#wire/MsgCard2';
import { CreateActivateCrystalReq, parseActivateCrystalRet, parseCrystalInfo } from '#wire/MsgT7VQ2';
import * as wire from '#wire/MsgVD';
import type { Actor } from '#world/game/Actor';
import { countDeed } from '#world/game/deeds';
import { answer, answerCase, answerOk, type Feature, type RequestOf, refuseUnless } from '#world/game/Feature';
import { attributeOf, heroAdded, setAttribute, take } from '#world/game/goods';
import { heroSpent, ownHero } from '#world/game/heroes';
import { changeHero, heroChanged, lentLevels, refreshHeroes } from '#world/game/power';
import { teamOf } from '../../formation/editor/team';
import { crystals, isInCrystal, type Slot, slotOf } from './crystal';

const { CRYSTAL_GUARDIAN_NUM: GUARDIANS, CRYSTAL_BASIC_NUM: FREE_SLOTS, CRYSTAL_SLOT_MAX: MOST_SLOTS } = ZX_GLOBAL;

/**
 * The heroes in the crystal have its level. That is the level of the fifth best hero outside it, until the crystal is activated and raised
 * itself.
 */
export const rules = (): Feature => ({
  longTimePlayer: raiseGuardians,
  upToDate: (actor) => activate(actor, { activate: 1, idCards: teamOf(actor).map(({ idCard }) => idCard) }),
  atLogin: (session) => {
    const { level, slots } = crystals.of(session.player);
    followGuardians(session);
    session.send(parseCrystalInfo, { mLev: level });
    session.send(wire.parseCrystalSlotInfoList, Object.values(slots));
  },
  answers: [
    answerCase(CreateSacrifice, 'buyType', BuyType.crystalSlot, buySlot),
    answer(wire.Create_SetCrystalSlotReq, setSlot, (session) => session.send(wire.parseCrystalSlotRet, { result: 0 })),
    answer(wire.Create_SPEEDUP_CRYSTAL_SLOT_TIME_REQ, endCoolDown, (session) =>
      session.send(wire.parseSpeedupCrystalSlotRet, { result: 0 }),
    ),
    answer(CreateActivateCrystalReq, activate, (session) => session.send(parseActivateCrystalRet, { result: 0 })),
    answerOk(wire.CreateUpLevCrystalReq, wire.OnUpLevCrystalRet, raise),
  ],
  adds: [
    lentLevels.add((actor, { idCard }) => (isInCrystal(actor, idCard) ? crystalLevel(actor) : undefined)),
    heroAdded.on((actor) => followGuardians(actor)),
    heroChanged.on((actor) => followGuardians(actor)),
    heroSpent.on((actor, { idCard }) => {
      const slot = slotOf(actor, idCard);
      followGuardians(actor, idCard);
      if (slot) store(actor, { ...slot, idCard: 0, nLeaveTimeStamp: actor.now });
    }),
  ],
});

const crystalLevel = ({ player }: Actor): number => attributeOf(player, Attr.crystalLevel);
const slottedIds = ({ player }: Actor): number[] => Object.values(crystals.of(player).slots).flatMap(({ idCard }) => idCard || []);
const levelRows = ({ server }: Actor) => server.tables.rows<s_crystal_lev_item>('s_crystal_lev');
const coolingSeconds = ({ now }: Actor, slot?: Slot): number =>
  slot?.nLeaveTimeStamp ? Math.max(0, slot.nLeaveTimeStamp + DAY_S - now) : 0;

/** Gives a long-time player five good heroes outside his formations with which he can activate the crystal. */
function raiseGuardians(actor: Actor): void {
  const { heroes, formations } = actor.player;
  const [{ sk_id: u8Lev, sk_need_star: star }] = levelRows(actor);
  const fighting = Object.values(formations).flatMap(({ posObj }) => posObj);
  const reserve = Object.values(heroes).filter(({ idCard, u32Star }) => u32Star === star && !fighting.includes(idCard));
  for (const { idCard } of reserve.slice(-GUARDIANS)) changeHero(actor, idCard, { u8Lev });
}

function store(actor: Actor, slot: Slot): void {
  crystals.of(actor.player).slots[slot.nSlotPos] = slot;
  actor.send(wire.parseCrystalSlotInfo, slot);
}

function setLevel(actor: Actor, level: number): void {
  if (level === crystalLevel(actor)) return;
  setAttribute(actor, Attr.crystalLevel, level);
  if (slottedIds(actor).length) refreshHeroes(actor, slottedIds(actor));
}

/** `idLeaving`: a hero who is about to be given away. */
function followGuardians(actor: Actor, idLeaving = 0): void {
  if (crystals.of(actor.player).level) return;
  const apart = [idLeaving, ...slottedIds(actor)];
  const levels = Object.values(actor.player.heroes).flatMap(({ idCard, u8Lev = 1 }) => (apart.includes(idCard) ? [] : u8Lev));
  setLevel(actor, levels.sort((a, b) => b - a)[GUARDIANS - 1] ?? 0);
}

function buySlot(actor: Actor): void {
  const bought = attributeOf(actor.player, Attr.extraCrystalSlots);
  refuseUnless(FREE_SLOTS + bought < MOST_SLOTS, 'all slots are open');
  take(actor, [{ itemType: Item.crystalKey, amount: actor.server.tables.price(BuyType.crystalSlot, bought) ?? 0 }]);
  setAttribute(actor, Attr.extraCrystalSlots, bought + 1);
  actor.send(OnSacrificeRet, { eType: BuyType.crystalSlot, rate: 1, suc: 1 });
}

function setSlot(actor: Actor, { idCard, nSlotPos, putIn }: RequestOf<typeof wire.Create_SetCrystalSlotReq>): void {
  const { level, slots } = crystals.of(actor.player);
  const slot = slots[nSlotPos];
  ownHero(actor, idCard);
  if (putIn) {
    const last = GUARDIANS + FREE_SLOTS + attributeOf(actor.player, Attr.extraCrystalSlots);
    refuseUnless(nSlotPos > (level ? 0 : GUARDIANS) && nSlotPos <= last, `slot ${nSlotPos} is not open`);
    refuseUnless(!slot?.idCard && !coolingSeconds(actor, slot) && !isInCrystal(actor, idCard), 'the slot or the hero is not free');
  } else refuseUnless(slot?.idCard === idCard, `he is not in slot ${nSlotPos}`);
  store(actor, { nSlotPos, idCard: putIn ? idCard : 0, nLeaveTimeStamp: putIn ? 0 : actor.now });
  followGuardians(actor);
  refreshHeroes(actor, [idCard]);
  actor.send(wire.parseCrystalSlotRet, { result: 1 });
}

function endCoolDown(actor: Actor, { nSlotPos }: RequestOf<typeof wire.Create_SPEEDUP_CRYSTAL_SLOT_TIME_REQ>): void {
  const left = coolingSeconds(actor, crystals.of(actor.player).slots[nSlotPos]);
  refuseUnless(left, `slot ${nSlotPos} does not cool down`);
  const hours = Math.min(DAY_S / HOUR_S, Math.floor(left / HOUR_S) + 1);
  take(actor, [{ itemType: Item.diamonds, amount: hours * ZX_GLOBAL.CRYSTAL_SPEEDUP_COOL_COST_PER_HOUR }]);
  store(actor, { nSlotPos, idCard: 0, nLeaveTimeStamp: 0 });
  actor.send(wire.parseSpeedupCrystalSlotRet, { result: 1 });
}

/** Activates the crystal. The guardians take the first slots. */
function activate(actor: Actor, { idCards }: RequestOf<typeof CreateActivateCrystalReq>): void {
  const first = levelRows(actor)[0].sk_id;
  const isGuardian = (id: number) => (ownHero(actor, id).u8Lev ?? 1) >= first && !isInCrystal(actor, id);
  refuseUnless(!crystals.of(actor.player).level, 'activated already');
  refuseUnless(idCards.length === GUARDIANS && new Set(idCards).size === GUARDIANS && idCards.every(isGuardian), 'these are no guardians');
  for (const [i, idCard] of idCards.entries()) store(actor, { nSlotPos: i + 1, idCard, nLeaveTimeStamp: 0 });
  reach(actor, first);
  actor.send(parseActivateCrystalRet, { result: 1 });
}

/** All heroes in the slots gain a level. */
function raise(actor: Actor): void {
  const { level } = crystals.of(actor.player);
  const row = levelRows(actor).find(({ sk_id }) => sk_id === level);
  refuseUnless(row, `nothing follows level ${level}`);
  refuseUnless(
    slottedIds(actor).filter((id) => (ownHero(actor, id).u32Star ?? 0) >= row.sk_need_star).length >= row.sk_need_num,
    'too few good heroes',
  );
  take(
    actor,
    numberedPairs(row, 'sk_item_type', 'sk_item_num').map(([itemType, amount]) => ({ itemType, amount })),
  );
  reach(actor, level + 1);
  countDeed(actor, 'heroLevelled', slottedIds(actor).length);
}

function reach(actor: Actor, mLev: number): void {
  crystals.of(actor.player).level = mLev;
  setLevel(actor, mLev);
  actor.send(parseCrystalInfo, { mLev });
}
