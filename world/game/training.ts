import { CardAttr } from '#game/model/CardInfo';
import { Attr } from '#wire/Attr';
import { FormType } from '#wire/FormType';
import { OnBattlePowerChg, parseCardInfoUpdate } from '#wire/MsgCard2';
import { parseFormInfo } from '#wire/Msgh5new';
import { attributeOf } from './goods';
import { heroOf } from './heroOf';
import type { Session } from './Session';

const OWN_POWER = 0;
const TRAINED = ['u8Lev', 'nHp', 'nAtk', 'nDef', 'nBattlePower'] as const;

/** Whoever fights for a team learns as it does: no hero of the main formation stays below the team's level. */
export function trainHeroes(session: Session): void {
  const { player, server } = session;
  const form = player.formations[FormType.main];
  const u8Lev = attributeOf(player, Attr.teamLevel);
  const behind = form.posObj.flatMap((id) => (player.heroes[id] && (player.heroes[id].u8Lev ?? 1) < u8Lev ? [player.heroes[id]] : []));
  if (!behind.length) return;
  for (const hero of behind) {
    const trained = heroOf(server.tables, { ...hero, u8Lev });
    player.heroes[hero.idCard] = trained;
    for (const name of TRAINED) {
      session.send(parseCardInfoUpdate, { idCard: hero.idCard, attrType: CardAttr[name], newValue: trained[name] ?? 0 });
    }
  }
  const newPower = form.posObj.reduce((sum, id) => sum + (player.heroes[id]?.nBattlePower ?? 0), 0);
  const change = newPower - form.nBattlePower;
  form.nBattlePower = newPower;
  player.attributes[Attr.battlePower] = newPower;
  session.send(parseFormInfo, form);
  session.send(OnBattlePowerChg, { kind: OWN_POWER, newPower, change });
}
