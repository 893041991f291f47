/** Computes the values of heroes and the battle power of formations, including the bonuses from features. */
import { effectsOf } from '#game/data/EffectBase';
import { Effect2CardAttr } from '#game/data/tables/s_effect';
import { CardAttr } from '#game/model/CardInfo';
import { Attr } from '#wire/Attr';
import { FormType } from '#wire/FormType';
import { OnBattlePowerChg, parseCardInfoUpdate } from '#wire/MsgCard2';
import { parseFormInfo } from '#wire/Msgh5new';
import type { Actor } from './Actor';
import { Contributions, Signal } from './additions';
import { attributeChanged } from './goods';
import { heroOf, powerOf, speedOf } from './heroOf';
import type { Formation, Hero } from './Player';

/** A bonus for a hero. */
export interface Share {
  /** Pairs of a `CardAttr` and an amount, as in the tables. */
  readonly values?: readonly (readonly [attribute: number, amount: number])[];
  /** Increases in ten-thousandths, which are applied to the sum of all values. */
  readonly rates?: { readonly nHp?: number; readonly nAtk?: number; readonly nDef?: number };
  /** Additional battle power, besides that of the values. */
  readonly power?: number;
}

/**
 * Lets features add bonuses to heroes: `adds: [heroShares.add((actor, hero) => ({ values: … }))]`. When a bonus changes, the feature must
 * call `refreshHeroes`.
 */
export const heroShares = new Contributions<(actor: Actor, hero: Hero) => Share | undefined>('share of a hero');
/** Lets features add battle power to formations. When it changes, the feature must call `refreshFormations`. */
export const formationShares = new Contributions<(actor: Actor, form: Formation) => number>('share of a formation');

/** Lets features replace a hero's level, for example by the crystal's. When it changes, the feature must call `refreshHeroes`. */
export const lentLevels = new Contributions<(actor: Actor, hero: Hero) => number | undefined>('lent level');

/** Raised by `changeHero` after the hero's level, star or title has changed. */
export const heroChanged = new Signal<[hero: Hero]>('changed hero');

/** The level that counts for the hero's values and skills. */
export const levelOf = (actor: Actor, hero: Hero): number =>
  lentLevels.all(actor.server).reduce((level, lentTo) => lentTo(actor, hero) || level, hero.u8Lev ?? 1);

/** The `values` of a bonus from a row with the columns `sk_attr_type1`, `sk_attr_val1` and so on. */
export const valuesOfEffects = (row: object | undefined): [attribute: number, amount: number][] =>
  row ? effectsOf(row).map(({ eType, val }) => [Effect2CardAttr(eType), val]) : [];

/** The attributes that raise another one by hundredths of a percent: health bonus, attack bonus and so on. */
const BONUSES = { nHp: 11, nAtk: 12, nDef: 14, nSpe: 15 };
const OWN_POWER = 0;
const WHOLE = 10_000;
/** The attributes that are stored in lists in a hero's record. */
const LISTS = [
  { name: 'attr7to29', first: 7, length: 23 },
  { name: 'attr40to42', first: 40, length: 3 },
  { name: 'attr50to59', first: 50, length: 10 },
] as const;
const MOST_IN_LIST = 0xffff;

/** A hero with all bonuses. */
export function withShares(actor: Actor, hero: Hero): Hero {
  const { attr7to29: _a, attr40to42: _b, attr50to59: _c, ...bare } = hero;
  bare.u8Lev = levelOf(actor, hero);
  const whole = heroOf(actor.server.tables, bare);
  whole.u8Lev = hero.u8Lev ?? 1;
  const shares = heroShares
    .all(actor.server)
    .map((shareOf) => shareOf(actor, whole))
    .filter((share) => !!share);
  const amounts = new Map<number, number>();
  const added = (attribute: number) => amounts.get(attribute) ?? 0;
  for (const { values } of shares) for (const [attribute, amount] of values ?? []) amounts.set(attribute, added(attribute) + amount);
  const raised = (value: number, name: keyof typeof BONUSES, rate = 0) =>
    Math.floor(((value + added(CardAttr[name])) * (WHOLE + rate + added(BONUSES[name]))) / WHOLE);
  for (const name of ['nHp', 'nAtk', 'nDef'] as const) {
    const rate = sum(shares, ({ rates }) => rates?.[name] ?? 0);
    whole[name] = raised(whole[name] ?? 0, name, rate);
  }
  const speed = raised(speedOf(whole), 'nSpe');
  for (const { name, first, length } of LISTS) {
    const own = whole[name];
    const list: number[] = [];
    for (let i = 0; i < length; i++) {
      const value = first + i === CardAttr.nSpe ? speed : (own?.[i] ?? 0) + added(first + i);
      list.push(Math.min(MOST_IN_LIST, value));
    }
    if (list.some(Boolean)) whole[name] = list;
  }
  whole.nBattlePower = powerOf(actor.server.tables, whole) + sum(shares, ({ power = 0 }) => power);
  return whole;
}

/** Changes a hero, for example with `{ u8Lev: 12 }`, updates his values and tells the client. */
export function changeHero(actor: Actor, idCard: number, changes: Partial<Hero>): void {
  const hero = actor.player.heroes[idCard];
  renewHero(actor, hero, changes);
  refreshFormations(actor);
  heroChanged.raise(actor, hero);
}

/** Updates the values of these heroes, or of all, and tells the client about changes. */
export function refreshHeroes(actor: Actor, ids?: readonly number[]): void {
  const { heroes } = actor.player;
  for (const hero of ids?.flatMap((id) => heroes[id] ?? []) ?? Object.values(heroes)) renewHero(actor, hero);
  refreshFormations(actor);
}

export function powerOfFormation(actor: Actor, form: Formation): number {
  const ofHeroes = sum(form.posObj, (id) => actor.player.heroes[id]?.nBattlePower ?? 0);
  return ofHeroes + sum(formationShares.all(actor.server), (shareOf) => shareOf(actor, form));
}

/** Updates the power of all formations and of the player, who has the power of the main formation, and tells the client about changes. */
export function refreshFormations(actor: Actor): void {
  const { formations, attributes } = actor.player;
  for (const form of Object.values(formations)) {
    const power = powerOfFormation(actor, form);
    if (power === form.nBattlePower) continue;
    form.nBattlePower = power;
    actor.send(parseFormInfo, form);
  }
  const newPower = formations[FormType.main]?.nBattlePower ?? 0;
  const before = attributes[Attr.battlePower] ?? 0;
  if (newPower === before) return;
  attributes[Attr.battlePower] = newPower;
  actor.send(OnBattlePowerChg, { kind: OWN_POWER, newPower, change: newPower - before });
  attributeChanged.raise(actor, Attr.battlePower, newPower, before);
}

/** Like `changeHero`, but without updating the formations. The record stays the same object. */
function renewHero(actor: Actor, hero: Hero, changes: Partial<Hero> = {}): void {
  const before = attributesOf(hero);
  const renewed = withShares(actor, Object.assign({}, hero, changes));
  for (const { name } of LISTS) delete hero[name];
  Object.assign(hero, renewed);
  const after = attributesOf(hero);
  for (const attrType of TOLD)
    if (after[attrType] !== before[attrType]) actor.send(parseCardInfoUpdate, { idCard: hero.idCard, attrType, newValue: after[attrType] });
}

const NAMED = Object.entries(CardAttr);
/** All attributes in the order in which changes are sent. */
const TOLD = new Set([...Object.values(CardAttr), ...LISTS.flatMap(({ first, length }) => Array.from({ length }, (_, i) => first + i))]);

/** The hero's attributes by `CardAttr`. */
function attributesOf(hero: Hero): number[] {
  const attributes: number[] = [];
  for (const [name, attribute] of NAMED) attributes[attribute] = Reflect.get(hero, name) ?? 0;
  for (const { name, first, length } of LISTS) {
    const list = hero[name];
    for (let i = 0; i < length; i++) attributes[first + i] = list?.[i] ?? 0;
  }
  return attributes;
}

const sum = <T>(list: readonly T[], amountOf: (entry: T) => number) => list.reduce((total, entry) => total + amountOf(entry), 0);
