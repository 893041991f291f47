import { expect, test } from 'vitest';
import { fightBattle } from '#world/battle/battleReport';
import { documents } from '../content/tables/documents';
import { lineUpOf } from './lineUps';
import { longTimePlayer } from './newPlayer';
import { Tables } from './Tables';
import { openServer } from './testing/smallWorld';

const COMBINATION = 1041;
const GOD_KINGS = 400001;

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
