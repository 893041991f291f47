import { beforeEach, expect, it } from 'vitest';
import { Attr } from '#wire/Attr';
import { FormType } from '#wire/FormType';
import { MapType } from '#wire/MapType';
import * as wire from '#wire/Msgh5new';
import { CreateCancelMultiFieldMapReq } from '#wire/MsgVD';
import type { BattleOrder } from '#world/battle/battleReport';
import { documents } from '#world/content/tables/documents';
import type { Actor } from '#world/game/Actor';
import { addPlainEudemon } from '#world/game/eudemons';
import { addHero, setAttribute } from '#world/game/goods';
import { lineUpOf, lineUpOfHeroes } from '#world/game/lineUps';
import { Tables } from '#world/game/Tables';
import { RawClient } from '#world/game/testing/RawClient';
import { openServer } from '#world/game/testing/smallWorld';
import { progressIn } from '../../pve/progress/progress';

const { main, defence, elementTower1, contest1, contest2, voidTower1, voidTower2, voidTower3, yearEudemonBoss, masterOpponent } = FormType;
const HEROES = { rook: 101001, twin: 101001, nerida: 101004, corvin: 101005, pip: 102201, thalassa: 108101 };
type Name = keyof typeof HEROES | 'ember' | 'frost' | 'stranger';
type Places = Record<number, Name>;

let ada: RawClient;
let actor: Actor;
let ids: Record<string, number>;

beforeEach(() => {
  const server = openServer({ tables: new Tables(documents()) });
  ada = new RawClient(server).enter(1001);
  [actor] = server.playing;
  setAttribute(actor, Attr.teamLevel, 10);
  ids = Object.fromEntries(Object.entries(HEROES).map(([name, cardType]) => [name, addHero(actor, cardType).idCard]));
  Object.assign(ids, {
    ember: addPlainEudemon(actor, 800001, 10).idEudemon,
    frost: addPlainEudemon(actor, 800002, 10).idEudemon,
    stranger: 99,
  });
});

const listOf = (places: Places, length: number) => Array.from({ length }, (_, i) => ids[places[i + 1]] ?? 0);
const form = (eForm: number, heroes: Places, eudemons: Places = {}, style = 0) => ({
  eForm,
  style,
  posObj: listOf(heroes, 9),
  posEudemon: listOf(eudemons, 5),
});
const savesFields = (...forms: ReturnType<typeof form>[]) =>
  ada.say(wire.CreateContest3v3FormSet, { forms }).heard(wire.OnContest3v3FormSetRet)[0].ok === 1;

it.each<[string, boolean, ...Parameters<typeof form>]>([
  ['own heroes and a eudemon', true, main, { 2: 'rook', 4: 'pip' }, { 1: 'ember' }],
  ['the kind of the eudemon boss', true, yearEudemonBoss, { 2: 'rook' }],
  ['a god king from an allowed camp', true, elementTower1, { 2: 'rook', 4: 'thalassa' }],
  ['all five slots of a field', true, contest1, { 2: 'rook' }, { 5: 'ember' }],
  ['a kind that can only be asked for', false, masterOpponent, { 2: 'rook' }],
  ['a hero of somebody else', false, main, { 2: 'stranger' }],
  ['two heroes of one type', false, main, { 2: 'rook', 4: 'twin' }],
  ['nobody in the main formation', false, main, {}],
  ['a closed position', false, main, { 1: 'rook' }],
  ['a closed style', false, main, { 2: 'rook' }, {}, 1],
  ['a hero of another camp', false, elementTower1, { 2: 'pip' }],
  ['a eudemon of somebody else', false, defence, { 2: 'rook' }, { 1: 'stranger' }],
  ['a eudemon twice', false, contest1, { 2: 'rook' }, { 1: 'ember', 2: 'ember' }],
  ['a closed slot', false, defence, { 2: 'rook' }, { 1: 'ember', 2: 'frost' }],
])('%s: saved %s', (_what, isSaved, ...wish) => {
  const wanted = form(...wish);
  const before = structuredClone(actor.player.formations[wanted.eForm]);
  ada.say(wire.CreateFormSet, wanted);
  expect(actor.player.formations[wanted.eForm]).toEqual(isSaved ? expect.objectContaining(wanted) : before);
});

it('lets heroes leave a formation that could not be set like this any more, but nobody enter or move', () => {
  const { expedition } = FormType;
  const kept = { ...form(expedition, { 2: 'rook', 4: 'pip' }, { 1: 'ember' }), nBattlePower: 0, nGodEquipType: 0 };
  actor.player.formations[expedition] = kept;
  for (const refused of [form(expedition, { 2: 'pip' }), form(expedition, { 2: 'rook', 5: 'nerida' })]) {
    ada.say(wire.CreateFormSet, refused);
    expect(actor.player.formations[expedition]).toEqual(kept);
  }
  const left = form(expedition, { 4: 'pip' });
  ada.say(wire.CreateFormSet, left);
  expect(actor.player.formations[expedition]).toMatchObject(left);
});

it('keeps the fields of a fight apart, and saves all of them or none', () => {
  expect(savesFields(form(contest1, { 2: 'rook' }, { 1: 'ember' }), form(contest2, { 2: 'pip' }))).toBe(true);
  expect(savesFields(form(contest2, { 2: 'twin' }))).toBe(false);
  expect(savesFields(form(contest2, { 2: 'pip' }, { 1: 'ember' }))).toBe(false);
  expect(savesFields(form(contest1, { 2: 'nerida' }), form(contest2, { 2: 'nerida' }))).toBe(false);
  expect(savesFields(form(main, { 2: 'nerida' }))).toBe(false);
  expect(actor.player.formations[contest1].posObj).toContain(ids.rook);
  expect(savesFields(form(contest1, { 2: 'pip' }), form(contest2, { 2: 'rook' }))).toBe(true);
});

it('takes a hero from a field of the void tower that the present floor may not have', () => {
  expect(savesFields(form(voidTower1, { 2: 'nerida' }), form(voidTower3, { 2: 'rook', 4: 'pip' }))).toBe(true);
  expect(savesFields(form(voidTower2, { 2: 'nerida' }))).toBe(false);
  expect(savesFields(form(voidTower2, { 2: 'rook' }))).toBe(true);
  expect(actor.player.formations[voidTower3].posObj).toEqual(listOf({ 4: 'pip' }, 9));
});

it('keeps the line-up of a field that is won until the map is given up', () => {
  const [first, third] = [form(voidTower1, { 2: 'nerida' }), form(voidTower3, { 2: 'rook', 4: 'pip' })];
  expect(savesFields(first, third)).toBe(true);
  progressIn(actor, MapType.voidTower).wonFields = { 1: {} as BattleOrder, 3: {} as BattleOrder };
  const corvin = form(voidTower2, { 2: 'corvin' });
  expect(savesFields(first, corvin, third)).toBe(true);
  for (const refused of [form(voidTower1, {}), form(voidTower1, { 4: 'nerida' }), form(voidTower2, { 2: 'rook' })])
    expect(savesFields(refused)).toBe(false);
  ada.say(CreateCancelMultiFieldMapReq, { mapType: MapType.voidTower });
  expect(savesFields(form(voidTower2, { 2: 'rook' }))).toBe(true);
});

it('lets three heroes of one camp fight with 5 percent more', () => {
  ada.say(wire.CreateFormSet, form(main, { 2: 'rook', 4: 'nerida', 5: 'corvin' }));
  const alone = lineUpOfHeroes(actor.server.tables, { name: '', lookFace: 0 }, { 2: actor.player.heroes[ids.rook] }).fighters[2];
  expect(lineUpOf(actor).fighters[2]).toMatchObject({ maxHp: Math.ceil(alone.maxHp * 1.05), attack: Math.ceil(alone.attack * 1.05) });
});
