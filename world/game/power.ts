/** The values of heroes and the battle power of formations, with the shares that features have in them. */
import { effectsOf } from '#game/data/EffectBase';
import { Effect2CardAttr } from '#game/data/tables/s_effect';
import { CardAttr } from '#game/model/CardInfo';
import { Attr } from '#wire/Attr';
import { FormType } from '#wire/FormType';
import { OnBattlePowerChg, parseCardInfoUpdate } from '#wire/MsgCard2';
import { parseFormInfo } from '#wire/Msgh5new';
import type { Actor } from './Actor';
import { Contributions, Signal } from './additions';
import { heroOf, powerOf } from './heroOf';
import type { Formation, Hero } from './Player';

/** What something adds to a hero. */
export interface Share {
  /** Pairs of a `CardAttr` and an amount, as tables have them. */
  readonly values?: readonly (readonly [attribute: number, amount: number])[];
  /** Ten-thousandths of the sum of all values. */
  readonly rates?: { readonly nHp?: number; readonly nAtk?: number; readonly nDef?: number };
  /** Besides the power that follows from the values. */
  readonly power?: number;
}

/** `adds: [heroShares.add((actor, hero) => ({ values: … }))]`; whoever changes his share calls `refreshHeroes`. */
export const heroShares = new Contributions<(actor: Actor, hero: Hero) => Share | undefined>('share of a hero');
/** Battle power that a formation has besides that of its heroes; whoever changes it calls `refreshFormations`. */
export const formationShares = new Contributions<(actor: Actor, form: Formation) => number>('share of a formation');

/** A level that a hero has in place of his own, such as the crystal's; whoever changes it calls `refreshHeroes`. */
export const lentLevels = new Contributions<(actor: Actor, hero: Hero) => number | undefined>('lent level');

/** Raised by `changeHero`, when he has his new level, star or title. */
export const heroChanged = new Signal<[hero: Hero]>('changed hero');

/** The level that his values and skills follow. */
export const levelOf = (actor: Actor, hero: Hero): number =>
  lentLevels.all(actor.server).reduce((level, lentTo) => lentTo(actor, hero) || level, hero.u8Lev ?? 1);

/** The `values` of a share, from a row with the columns `sk_attr_type1`, `sk_attr_val1` and so on. */
export const valuesOfEffects = (row: object | undefined): [attribute: number, amount: number][] =>
  row ? effectsOf(row).map(({ eType, val }) => [Effect2CardAttr(eType), val]) : [];

const OWN_POWER = 0;
const WHOLE = 10_000;
/** The attributes that a hero's record holds in lists. */
const LISTS = [
  { name: 'attr7to29', first: 7, length: 23 },
  { name: 'attr40to42', first: 40, length: 3 },
  { name: 'attr50to59', first: 50, length: 10 },
] as const;
const MOST_IN_LIST = 0xffff;

/** A hero as he is with everything that he has and wears. */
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
  for (const name of ['nHp', 'nAtk', 'nDef'] as const) {
    const rate = sum(shares, ({ rates }) => rates?.[name] ?? 0);
    whole[name] = Math.floor((((whole[name] ?? 0) + added(CardAttr[name])) * (WHOLE + rate)) / WHOLE);
  }
  for (const { name, first, length } of LISTS) {
    const own = whole[name];
    const list: number[] = [];
    for (let i = 0; i < length; i++) list.push(Math.min(MOST_IN_LIST, (own?.[i] ?? 0) + added(first + i)));
    if (list.some(Boolean)) whole[name] = list;
  }
  whole.nBattlePower = powerOf(actor.server.tables, whole) + sum(shares, ({ power = 0 }) => power);
  return whole;
}

/** Changes a hero, for instance by `{ u8Lev: 12 }`, works out what follows from it and tells the client. */
export function changeHero(actor: Actor, idCard: number, changes: Partial<Hero>): void {
  const hero = actor.player.heroes[idCard];
  renewHero(actor, hero, changes);
  refreshFormations(actor);
  heroChanged.raise(actor, hero);
}

/** Works out the values of these heroes anew, or of all, and tells the client what has changed. */
export function refreshHeroes(actor: Actor, ids?: readonly number[]): void {
  const { heroes } = actor.player;
  for (const hero of ids?.flatMap((id) => heroes[id] ?? []) ?? Object.values(heroes)) renewHero(actor, hero);
  refreshFormations(actor);
}

export function powerOfFormation(actor: Actor, form: Formation): number {
  const ofHeroes = sum(form.posObj, (id) => actor.player.heroes[id]?.nBattlePower ?? 0);
  return ofHeroes + sum(formationShares.all(actor.server), (shareOf) => shareOf(actor, form));
}

/** Tells of the formations whose power has changed, and of the player's own, which is that of the main one. */
export function refreshFormations(actor: Actor): void {
  const { formations, attributes } = actor.player;
  for (const form of Object.values(formations)) {
    const power = powerOfFormation(actor, form);
    if (power === form.nBattlePower) continue;
    form.nBattlePower = power;
    actor.send(parseFormInfo, form);
  }
  const newPower = formations[FormType.main]?.nBattlePower ?? 0;
  const change = newPower - (attributes[Attr.battlePower] ?? 0);
  attributes[Attr.battlePower] = newPower;
  if (change) actor.send(OnBattlePowerChg, { kind: OWN_POWER, newPower, change });
}

/** Like `changeHero`, but leaves it to the caller to refresh the formations. The record stays the same object. */
export function renewHero(actor: Actor, hero: Hero, changes: Partial<Hero> = {}): void {
  const before = attributesOf(hero);
  const renewed = withShares(actor, Object.assign({}, hero, changes));
  for (const { name } of LISTS) delete hero[name];
  Object.assign(hero, renewed);
  const after = attributesOf(hero);
  for (const attrType of TOLD)
    if (after[attrType] !== before[attrType]) actor.send(parseCardInfoUpdate, { idCard: hero.idCard, attrType, newValue: after[attrType] });
}

const NAMED = Object.entries(CardAttr);
/** Every `CardAttr`, in the order in which changes are told. */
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
