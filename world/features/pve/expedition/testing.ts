import { EASY } from '#game/ui/pve/expedition/difficulties';
import { FormType } from '#wire/FormType';
import type { Session } from '#world/game/Session';
import { match } from './fights';
import { setOut } from './party';

/** Starts the expedition with the player's main formation, before the first map of the easy road. */
export function setOutWithMainFormation(session: Session): void {
  const { formations } = session.player;
  match(session, { rank: EASY });
  setOut(session, { idCards: formations[FormType.main].posObj.filter(Boolean) });
  formations[FormType.expedition] = { ...formations[FormType.main], eForm: FormType.expedition };
}
