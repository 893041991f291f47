import { FormType } from '#wire/FormType';
import type { Actor } from '#world/game/Actor';
import { formationOf } from '#world/game/lineUps';
import { changeHero } from '#world/game/power';
import type { Gamer } from '#world/game/testing/Gamer';

/** Gives the player a formation with one strong hero for each field of a mode. */
export function lineUpFields(actor: Actor, firstForm: number, fields: number): void {
  const { player } = actor;
  const main = formationOf(player, FormType.main);
  const heroes = main.posObj.filter(Boolean);
  for (const id of heroes) changeHero(actor, id, { u8Lev: 60 });
  const place = main.posObj.findIndex(Boolean);
  for (let n = 0; n < fields; n++)
    player.formations[firstForm + n] = {
      ...main,
      eForm: firstForm + n,
      posObj: main.posObj.map((_, at) => (at === place ? heroes[n] : 0)),
      posEudemon: main.posEudemon.map(() => 0),
    };
}

/** Gives the player a whole team for each field, with all levels and stars that heroes can have. */
export function lineUpTeams(actor: Actor, firstForm: number, fields: number): void {
  const { player } = actor;
  const main = formationOf(player, FormType.main);
  const heroes = [...new Map(Object.values(player.heroes).map(({ idCardType, idCard }) => [idCardType, idCard])).values()];
  for (let n = 0; n < fields; n++) {
    const posObj = main.posObj.map((id) => (id && heroes.shift()) || 0);
    for (const id of posObj.filter(Boolean)) changeHero(actor, id, { u8Lev: 250, u32Star: 17 });
    player.formations[firstForm + n] = { ...main, eForm: firstForm + n, posObj, posEudemon: main.posEudemon.map(() => 0) };
  }
}

/** Fights the fields one after another in the open editor. */
export async function winFields(player: Gamer, editor: string, fields: number): Promise<void> {
  for (let n = 0; n < fields; n++) {
    await player.tap(editor, `btnTab${n}`);
    await player.tap(editor, 'btnFight');
    // The editor asks about eudemons that could still be placed.
    if (player.windows.includes('WndConfirm2')) await player.confirm();
    await player.watchBattle();
    await player.tap('WndBattleRes', 'btnConfirm');
  }
}
