import type { s_formation_limit_item } from '#game/data/tables/s_formation_limit';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { FieldFamily, familyOf, fieldNumberOf, kindsOf, mapTypeOf } from '#game/ui/formation/lineUp/fieldFamilies';
import { Attr } from '#wire/Attr';
import { FormType } from '#wire/FormType';
import * as wire from '#wire/Msgh5new';
import type { Actor } from '#world/game/Actor';
import { Cases, Signal } from '#world/game/additions';
import { eudemonsOf } from '#world/game/eudemons';
import { answer, type Feature, type RequestOf, refuseUnless } from '#world/game/Feature';
import { reachGoal } from '#world/game/goals';
import { attributeOf } from '#world/game/goods';
import type { Formation, Hero } from '#world/game/Player';
import { powerOfFormation, refreshFormations } from '#world/game/power';
import type { Session } from '#world/game/Session';
import { TaskCounter } from '../../hub/tasks/content';
import { progressIn } from '../../pve/progress/progress';

/** Formations of other players. Clients can only read them. */
const ASKED_ONLY: readonly number[] = [FormType.masterOpponent, FormType.mineDefender, FormType.guildFortHolder];
const KINDS: readonly number[] = Object.values(FormType).filter((kind) => !ASKED_ONLY.includes(kind));

/** The positions of a beginner's heroes. */
const FIRST_PLACES = [2, 5];
const PLACES = 9;
const EUDEMONS = 5;
const GOD_KINGS = 8;

type Wish = RequestOf<typeof wire.CreateFormSet>;

/** Formation kinds with other heroes than the player's own: `adds: [formationHeroes.add(FormType.roguelike, heroesOfRun)]`, by id. */
export const formationHeroes = new Cases<(actor: Actor) => Readonly<Record<number, Pick<Hero, 'idCardType'>>>>('formation kind');

/** Raised for each formation that a player has saved, with its `FormType`. */
export const formationSaved = new Signal<[kind: number]>('saved formation');

/** The player's formations, one for each mode. */
export const rules = (): Feature => ({
  order: -20,
  newPlayer: (actor) => lineUp(actor, FIRST_PLACES, Object.values(actor.player.heroes)),
  longTimePlayer: lineUpStrongest,
  upToDate: (actor) => {
    lineUpStrongest(actor);
    placeBestEudemons(actor);
    const { formations } = actor.player;
    formations[FormType.defence] = { ...structuredClone(formations[FormType.main]), eForm: FormType.defence };
  },
  atLogin: (session) => {
    for (const form of Object.values(session.player.formations)) session.send(wire.parseFormInfo, form);
  },
  answers: [
    answer(wire.CreateFormSet, (session, wish) => save(session, [wish]), tellUnchanged),
    answer(wire.CreateContest3v3FormSet, saveFields, (session) => session.send(wire.OnContest3v3FormSetRet, { ok: 0 })),
  ],
});

/** Sets the main formation, in the first style. Its power is computed when the player's data is complete. */
function lineUp({ player }: Actor, places: readonly number[], heroes: readonly Hero[]): void {
  const posObj = Array.from({ length: PLACES }, (_, i) => heroes[places.indexOf(i + 1)]?.idCard ?? 0);
  const posEudemon = new Array<number>(EUDEMONS).fill(0);
  player.formations[FormType.main] = { eForm: FormType.main, style: 0, nBattlePower: 0, posObj, posEudemon, nGodEquipType: 0 };
}

function lineUpStrongest(actor: Actor): void {
  const heroes = Object.values(actor.player.heroes).sort((a, b) => (b.nBattlePower ?? 0) - (a.nBattlePower ?? 0));
  const different = heroes.filter((hero) => hero === heroes.find(({ idCardType }) => idCardType === hero.idCardType));
  lineUp(actor, ZX_GLOBAL.GET_FORM_STYLE_DATA(0)?.pos ?? [], different);
}

function placeBestEudemons({ player, server }: Actor): void {
  const best = Object.values(eudemonsOf.of(player)).sort((a, b) => (b.u32Score ?? 0) - (a.u32Score ?? 0));
  const places = server.tables.row('s_team', { sk_lev: attributeOf(player, Attr.teamLevel) })?.sk_eudemon_num ?? 1;
  const { posEudemon } = player.formations[FormType.main];
  for (const [place, { idEudemon }] of best.slice(0, places).entries()) posEudemon[place] = idEudemon;
}

function saveFields(session: Session, { forms }: RequestOf<typeof wire.CreateContest3v3FormSet>): void {
  const families = new Set(forms.map(({ eForm }) => familyOf(eForm)));
  refuseUnless(families.size === 1 && !families.has(FieldFamily.none), 'not the fields of one fight');
  const wishes = forms.map((form) => ({ ...form, nGodEquipType: session.player.formations[form.eForm]?.nGodEquipType ?? 0 }));
  save(session, wishes);
  session.send(wire.OnContest3v3FormSetRet, { ok: 1 });
}

/** The request has no answer of its own. The unchanged formation tells the client that it was refused. */
function tellUnchanged(session: Session, { eForm }: Wish): void {
  const kept = session.player.formations[eForm];
  if (kept) session.send(wire.parseFormInfo, kept);
}

function save(session: Session, wishes: readonly Wish[]): void {
  // Heroes and eudemons can always leave, even if those who stay could not be lined up any more.
  const changed = wishes.filter((wish) => !keepsPlaces(session, wish));
  for (const wish of wishes) {
    refuseUnless(KINDS.includes(wish.eForm), `there is no formation ${wish.eForm}`);
    refuseUnless(placed(wish.posObj).length || wish.eForm !== FormType.main, 'nobody to fight');
    refuseUnless(!isWon(session, wish.eForm) || keepsPlaces(session, wish, true), `field ${wish.eForm} is won, and keeps its line-up`);
    if (changed.includes(wish)) {
      checkHeroes(session, wish);
      checkEudemons(session, wish);
    }
    store(session, wish);
    formationSaved.raise(session, wish.eForm);
  }
  for (const wish of changed) keepApart(session, wish, wishes);
  reachGoal(session, TaskCounter.heroesLinedUp, placed(session.player.formations[FormType.main]?.posObj ?? []).length);
  refreshFormations(session);
}

/** Whether a field was won on a map of which others are still to be won. Its heroes have fought, and must not win another field. */
function isWon(actor: Actor, eForm: number): boolean {
  const mapType = mapTypeOf(eForm);
  return mapType !== undefined && !!progressIn(actor, mapType).wonFields[fieldNumberOf(eForm)];
}

/** Whether everybody who is in the formation after this wish was there before, in the same place. With `all`, nobody may have left. */
function keepsPlaces({ player }: Actor, { eForm, style, posObj, posEudemon }: Wish, all = false): boolean {
  const kept = player.formations[eForm];
  const areKept = (ids: readonly number[], before: readonly number[]) => ids.every((id, i) => id === before[i] || (!id && !all));
  return kept?.style === style && areKept(posObj, kept.posObj) && areKept(posEudemon, kept.posEudemon);
}

/** Empties the formation of a mode that has ended, so that its heroes and eudemons are free again. */
export function emptyFormation(actor: Actor, eForm: number): void {
  const form = actor.player.formations[eForm];
  if (form) store(actor, { ...form, posObj: form.posObj.map(() => 0), posEudemon: form.posEudemon.map(() => 0) });
}

function store(actor: Actor, wish: Wish): void {
  const form: Formation = { ...wish, nBattlePower: 0 };
  form.nBattlePower = powerOfFormation(actor, form);
  actor.player.formations[form.eForm] = form;
  actor.send(wire.parseFormInfo, form);
}

const placed = (ids: readonly number[]) => ids.filter((id) => id !== 0);
const areDifferent = (values: readonly number[]) => new Set(values).size === values.length;

function checkHeroes(actor: Actor, { eForm, style, posObj }: Wish): void {
  const { player, server } = actor;
  const heroes = formationHeroes.find(server, eForm)?.(actor) ?? player.heroes;
  const types = placed(posObj).map((id) => heroes[id]?.idCardType);
  refuseUnless(types.every(Boolean), 'a hero of somebody else');
  refuseUnless(areDifferent(types), 'a hero in two places');

  const open = ZX_GLOBAL.GET_FORM_STYLE_DATA(style);
  refuseUnless(open && open.lev <= attributeOf(player, Attr.teamLevel), `style ${style} is not open`);
  const isInside = posObj.every((id, i) => !id || open.pos.includes(i + 1));
  refuseUnless(isInside, 'a hero outside the formation');

  const camps = server.tables.row<s_formation_limit_item & { sk_id: number }>('s_formation_limit', { sk_id: eForm })?.sk_camp;
  if (!camps) return;
  for (const sk_id of types) {
    const { sk_camp = 0, sk_sub_camp = 0 } = server.tables.row('s_card', { sk_id }) ?? {};
    refuseUnless(camps.includes(sk_camp) || (sk_camp === GOD_KINGS && camps.includes(sk_sub_camp)), 'a hero of another camp');
  }
}

function checkEudemons({ player, server }: Actor, { eForm, posEudemon }: Wish): void {
  const owned = eudemonsOf.of(player);
  const ids = placed(posEudemon);
  refuseUnless(
    ids.every((id) => owned[id]),
    'a eudemon of somebody else',
  );
  refuseUnless(areDifferent(ids), 'a eudemon in two slots');
  const byLevel = server.tables.row('s_team', { sk_lev: attributeOf(player, Attr.teamLevel) })?.sk_eudemon_num ?? 1;
  refuseUnless(familyOf(eForm) !== FieldFamily.none || !placed(posEudemon.slice(byLevel)).length, 'a eudemon in a closed slot');
}

/**
 * A type of hero or a eudemon can be in only one field of a fight. Floors of the void tower have different numbers of fields, and the
 * client sees only those of the current floor. So if one of the hidden fields contains a hero or eudemon that is needed now, it loses him.
 */
function keepApart(actor: Actor, wish: Wish, saved: readonly Wish[]): void {
  const { formations, heroes } = actor.player;
  const family = familyOf(wish.eForm);
  const types = placed(wish.posObj).map((id) => heroes[id]?.idCardType);
  const isWanted = (id: number) => id !== 0 && (types.includes(heroes[id]?.idCardType ?? 0) || wish.posEudemon.includes(id));
  for (const kind of kindsOf(family)) {
    const other = formations[kind];
    if (kind === wish.eForm || !other || ![...other.posObj, ...other.posEudemon].some(isWanted)) continue;
    const isHidden = family === FieldFamily.voidTower && kind > wish.eForm && !saved.some(({ eForm }) => eForm === kind);
    const givesWay = isHidden && !isWon(actor, kind);
    refuseUnless(givesWay, `somebody stands in formation ${kind} already`);
    const without = (ids: readonly number[]) => ids.map((id) => (isWanted(id) ? 0 : id));
    store(actor, { ...other, posObj: without(other.posObj), posEudemon: without(other.posEudemon) });
  }
}
