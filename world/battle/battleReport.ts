import { ReportType } from '#game/battle/report/ReportType';
import { frameOf } from '#wire/frame';
import type { GivenOf } from '#wire/layout';
import { BattleReportEnd, BattleReportUnit, type battleExtension, MAP_HEADER, PK_HEADER } from '#wire/MsgVD';
import { type Combatant, ENEMY_PLACES, FULL_MP } from './Combatant';
import { Dice } from './Dice';
import { Fight } from './Fight';
import type { LineUp } from './rules';

/** The occasion of a battle: a map or another player. */
export type Occasion = { readonly mapId: number; readonly field?: number } | { readonly idTarget: number; readonly topType: number };

export interface Pairing {
  readonly left: LineUp;
  readonly right: LineUp;
  /** Replaces the field in the occasion. */
  readonly field?: number;
}

export interface BattleOrder {
  readonly occasion: Occasion;
  /** The fights, one after the other. Most battles have only one. */
  readonly fights: readonly Pairing[];
  /** The same order and seed give the same report. */
  readonly seed: number;
  readonly idBattle: number;
  readonly idAward: number;
  /** The id of a stored report that is sent again; 0 for a new battle. */
  readonly idReport?: number;
  readonly rounds?: number;
  /** The round from which blows grow harder and harder; by default none. */
  readonly berserkFrom?: number;
  /** When the battle was fought, in seconds. */
  readonly time?: number;
}

export interface BattleReport {
  /** Whether the attacker won every fight, or two of three in a contest. */
  readonly won: boolean;
  readonly fights: readonly Fight[];
  /** The messages with the report for a client. */
  readonly frames: readonly Uint8Array[];
}

const ROUNDS = 20;

/**
 * Fights a battle and reports it.
 *
 * ```ts
 * const report = fightBattle({ occasion: { mapId: 100001 }, fights: [{ left, right }], seed: 1, idBattle: 7, idAward: 7 });
 * for (const frame of report.frames) link.send(frame);
 * ```
 */
export function fightBattle(order: BattleOrder): BattleReport {
  const dice = new Dice(order.seed);
  const fights = order.fights.map(({ left, right }) => new Fight(left, right, dice, order.rounds ?? ROUNDS, order.berserkFrom));
  // The cards must show the state before the fight.
  const frames = fights.map((fight, i) => {
    const cards = fight.units.map(cardOf);
    return unitFrame(order, order.fights[i], fight.play(), cards);
  });
  const wins = fights.filter((fight) => fight.won).length;
  const mostWin = 'topType' in order.occasion && order.occasion.topType === ReportType.contest3v3;
  return {
    won: mostWin ? 2 * wins > fights.length : wins === fights.length,
    fights,
    frames: [...frames, endOfReport(order.idReport ?? 0, true)],
  };
}

/** The end of a report. `suc` false means that there was no battle. */
export function endOfReport(idReport: number, suc: boolean): Uint8Array {
  return frameOf(BattleReportEnd, { idReport, suc }).buffer;
}

type Block = NonNullable<GivenOf<(typeof BattleReportUnit)['body']>['blocks']>[number];
type Card = NonNullable<Extract<Block, { tag: 1 }>['cards']>[number];

function unitFrame(order: BattleOrder, { left, right, field }: Pairing, fight: Fight, cards: Card[]): Uint8Array {
  const { occasion, idBattle, idAward, idReport = 0, time } = order;
  const outcome = { battleId: idBattle, bWin: fight.won, roundCount: fight.rounds };
  const header =
    'mapId' in occasion
      ? { headerKind: MAP_HEADER, map: { ...outcome, mapId: occasion.mapId, nFieldIndex: field ?? occasion.field ?? 0 } }
      : { headerKind: PK_HEADER, pk: { ...outcome, ...occasion } };
  const blocks: Block[] = [
    { tag: 1, cards },
    ...[left, right].flatMap((side, i) => sideBlocks(side, i === 0, time)),
    { tag: 5, extensions: [...extensionsOf(left, 0), ...extensionsOf(right, ENEMY_PLACES)] },
    { tag: 6, events: fight.story.events },
  ];
  return frameOf(BattleReportUnit, { ...header, idReport, idBattle, idAward, blocks }).buffer;
}

function cardOf({ fighter, pos, hp, maxHp, mp }: Combatant): Card {
  return {
    mCardType: fighter.cardType,
    pos,
    mHp: hp,
    mMaxHP: maxHp,
    mMP: mp,
    mMaxMP: FULL_MP,
    isBoss: fighter.boss,
    capName: fighter.name,
    nMaxRagePoint: fighter.rage,
  };
}

/** The values of a eudemon, which depend on its attack. */
const valuesOf = (attack: number) => ({
  u32Strngth: 4 * attack,
  u32Mana: 3 * attack,
  u32Guard: 2 * attack,
  u32Recover: attack,
  u32Dexterity: attack,
});

function sideBlocks({ name, lookFace, power, fighters, eudemons = [], badges }: LineUp, isLeft: boolean, time?: number): Block[] {
  const before = isLeft ? 0 : ENEMY_PLACES;
  // The first position is 0 here.
  const cards = Object.entries(fighters).map(([place, { lev, star, rank }]) => ({
    pos: before + Number(place) - 1,
    lev,
    star,
    toptenzPos: rank,
  }));
  const five = <T>(of: (eudemon: (typeof eudemons)[number]) => T) => [0, 1, 2, 3, 4].map((i) => (eudemons[i] ? of(eudemons[i]) : {}));
  return [
    { tag: 2, side: isLeft, eudemons: five(({ type, lev }) => ({ nEudemonType: type, u8PowerLev: lev })) },
    { tag: 3, side: isLeft, eudemons: five(({ type, attack, details }) => ({ ...(details ?? valuesOf(attack)), nEudemonType: type })) },
    { tag: 4, ...badges, side: isLeft, lookFace, battlePower: power, strName: name, time, cards },
  ];
}

/** Additional data of the fighters. `a` is the position in the report, from 0. */
function extensionsOf({ fighters, inspired }: LineUp, before: number): GivenOf<typeof battleExtension>[] {
  const own = Object.entries(fighters).flatMap(([place, { clergyLev, godWeapon, skin }]) => {
    const a = before + Number(place) - 1;
    return [
      clergyLev ? [{ type: 1, a, b: clergyLev }] : [],
      godWeapon ? [{ type: 3, a, b: godWeapon.type, c: godWeapon.star }] : [],
      skin ? [{ type: 4, a, b: skin }] : [],
    ].flat();
  });
  return inspired ? [...own, { type: 2, a: before ? 2 : 1, b: inspired }] : own;
}
