import { expect, test } from 'vitest';
import { CardAttr } from '#game/model/CardInfo';
import { fightBattle } from '#world/battle/battleReport';
import { documents } from '../content/tables/documents';
import { heroOf } from './heroOf';
import { fighterOf, lineUpOf } from './lineUps';
import { longTimePlayer } from './newPlayer';
import { Tables } from './Tables';
import { openServer } from './testing/smallWorld';

const COMBINATION = 1041;
const GOD_KINGS = 400001;
/** A skin of Arden. */
const DAWN = 18001;

test('a hero fights with what he has above a plain one, and with the skill of his skin', () => {
  const tables = new Tables(documents());
  const plain = heroOf(tables, { idCard: 1, idCardType: 101000, u8Lev: 10 });
  const attr7to29 = plain.attr7to29?.with(CardAttr.nDodgeRate - 7, 250);
  const { attributes, skills } = fighterOf(tables, { ...plain, nDef: 2 * (plain.nDef ?? 0), attr7to29, nSkinId: DAWN });
  expect(fighterOf(tables, plain)).toEqual(expect.objectContaining({ attributes: {}, skills: skills.slice(0, -1) }));
  expect([attributes, skills.at(-1)]).toEqual([{ defence: 100, evasion: 2.5 }, 1031001]);
});

test('heroes who have a skill together cast it, and so do god kings', () => {
  const tables = new Tables(documents());
  const server = openServer({ tables });
  const ada = longTimePlayer(server, { id: 1, uid: 1, name: 'ada', lookFace: 101000, avatarUrl: '' });
  const side = lineUpOf(server.actor(ada));
  const cast = new Set<number>();
  for (let seed = 1; seed <= 20; seed++) {
    const report = fightBattle({
      occasion: { mapId: 1 },
      fights: [{ left: side, right: side }],
      seed,
      idBattle: 1,
      idAward: 1,
    });
    for (const event of report.fights[0].story.events) if (event.type === 3) cast.add(Math.floor(Number(event.mSkillID) / 1000));
  }
  expect([cast.has(COMBINATION), cast.has(GOD_KINGS)]).toEqual([true, true]);
});
