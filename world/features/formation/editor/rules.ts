import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { Attr } from '#wire/Attr';
import { FormType } from '#wire/FormType';
import type { RecordOf } from '#wire/layout';
import * as wire from '#wire/Msgh5new';
import type { Actor } from '#world/game/Actor';
import { answer, type Feature, refuseUnless } from '#world/game/Feature';
import { attributeOf } from '#world/game/goods';
import type { Hero } from '#world/game/Player';
import { powerOfFormation, refreshFormations } from '#world/game/power';
import type { Session } from '#world/game/Session';

/** Modes whose line-ups belong to others; clients can only ask for them. */
const ASKED_ONLY: readonly number[] = [FormType.masterOpponent, FormType.mineDefender, FormType.guildFortHolder, FormType.yearEudemonBoss];
const KINDS: readonly number[] = Object.values(FormType).filter((kind) => !ASKED_ONLY.includes(kind));

/** Where a beginner's heroes stand. */
const FIRST_PLACES = [2, 5];
const PLACES = 9;
const EUDEMONS = 5;

/** Who stands where, for each way to fight. */
export const rules = (): Feature => ({
  order: -20,
  newPlayer: (actor) => lineUp(actor, FIRST_PLACES, Object.values(actor.player.heroes)),
  longTimePlayer: lineUpStrongest,
  atLogin: (session) => {
    for (const form of Object.values(session.player.formations)) session.send(wire.parseFormInfo, form);
  },
  answers: [answer(wire.CreateFormSet, setFormation)],
});

/** Sets the main formation, in the first style. Its power is worked out when the player is complete. */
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

function setFormation(session: Session, form: RecordOf<typeof wire.formation>): void {
  const { player } = session;
  const placed = form.posObj.filter((id) => id !== 0);
  refuseUnless(KINDS.includes(form.eForm), `there is no formation ${form.eForm}`);
  refuseUnless(
    placed.every((id) => player.heroes[id]),
    'a hero of somebody else',
  );
  refuseUnless(new Set(placed.map((id) => player.heroes[id].idCardType)).size === placed.length, 'a hero in two places');
  const style = ZX_GLOBAL.GET_FORM_STYLE_DATA(form.style);
  refuseUnless(style && style.lev <= attributeOf(player, Attr.teamLevel), `style ${form.style} is not open`);
  refuseUnless(
    form.posObj.every((id, i) => !id || style.pos.includes(i + 1)),
    'a hero outside the formation',
  );
  refuseUnless(placed.length || form.eForm !== FormType.main, 'nobody to fight');
  const nBattlePower = powerOfFormation(session, { ...form, nBattlePower: 0 });
  player.formations[form.eForm] = { ...form, nBattlePower };
  session.send(wire.parseFormInfo, player.formations[form.eForm]);
  refreshFormations(session);
}
