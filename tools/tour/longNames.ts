import { Label } from '#platform/ui/Label';
import { residentGuilds } from '#world/features/guild/home/residentGuilds';
import { RESIDENTS_NAME } from '#world/game/residents';

/** The accounts that roads use. */
const ACCOUNTS = ['ada', 'bob', 'mate', 'rival'];
const PLAYER = new RegExp(`\\b(?:${[RESIDENTS_NAME, ...ACCOUNTS].join('|')})\\b`, 'g');
const GUILD = new RegExp(`\\b(?:${residentGuilds.join('|')})\\b`, 'g');

/** Labels draw these names instead of all others. They are as long as the game allows, and wide. */
const [LONG_NAME, LONG_GUILD] = ['MaximilianaGold', 'WonderfulGuilds'];

/** From now on, every player and every guild has a long name on the screen. Roads still find them by their own names. */
export function showLongNames(): void {
  const own = Object.getOwnPropertyDescriptor(Label.prototype, 'textFlow');
  Object.defineProperty(Label.prototype, 'textFlow', {
    ...own,
    get(this: Label) {
      const runs: Label['textFlow'] = own?.get?.call(this);
      return runs.map((run) => ({ ...run, text: run.text.replace(GUILD, LONG_GUILD).replace(PLAYER, LONG_NAME) }));
    },
  });
}
