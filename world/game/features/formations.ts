import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { Attr } from '#wire/Attr';
import { FormType } from '#wire/FormType';
import type { RecordOf } from '#wire/layout';
import * as wire from '#wire/Msgh5new';
import { answer, type Feature, refuseUnless } from '../Feature';
import { attributeOf } from '../goods';
import type { Session } from '../Session';

/** Modes whose line-ups belong to others; clients can only ask for them. */
const ASKED_ONLY: readonly number[] = [FormType.masterOpponent, FormType.mineDefender, FormType.guildFortHolder, FormType.yearEudemonBoss];
const KINDS: readonly number[] = Object.values(FormType).filter((kind) => !ASKED_ONLY.includes(kind));

/** Who stands where, for each way to fight. */
export const formations: Feature = {
  atLogin: (session) => {
    for (const form of Object.values(session.player.formations)) session.send(wire.parseFormInfo, form);
  },
  answers: [answer(wire.CreateFormSet, setFormation)],
};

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
  const nBattlePower = placed.reduce((sum, id) => sum + (player.heroes[id].nBattlePower ?? 0), 0);
  player.formations[form.eForm] = { ...form, nBattlePower };
  session.send(wire.parseFormInfo, player.formations[form.eForm]);
}
