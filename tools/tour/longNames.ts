import { ZXRichText } from '#core/controls/text/ZXRichText';
import type { TextRun } from '#platform/text/TextRun';
import { Label } from '#platform/ui/Label';
import { residentGuilds } from '#world/features/guild/home/residentGuilds';
import { RESIDENTS_NAME } from '#world/game/residents';

/** The accounts that roads use. */
const ACCOUNTS = ['ada', 'bob', 'mate', 'rival'];
const PLAYER = new RegExp(`\\b(?:${[RESIDENTS_NAME, ...ACCOUNTS].join('|')})\\b`, 'g');
const GUILD = new RegExp(`\\b(?:${residentGuilds.join('|')})\\b`, 'g');

/** Labels draw these names instead of all others. They are as long as the game allows, and wide. */
const [LONG_NAME, LONG_GUILD] = ['MaximilianaGold', 'WonderfulGuilds'];

const lengthen = (run: TextRun): TextRun => ({
  ...run,
  text: run.text.replace(GUILD, LONG_GUILD).replace(PLAYER, LONG_NAME),
});

/** From now on, every player and every guild has a long name on the screen. Roads still find them by their own names. */
export function showLongNames(): void {
  const ofLabels = Object.getOwnPropertyDescriptor(Label.prototype, 'textFlow');
  Object.defineProperty(Label.prototype, 'textFlow', {
    ...ofLabels,
    get(this: Label) {
      return ofLabels?.get?.call(this).map(lengthen);
    },
  });
  // A rich text breaks its lines before it gives them to labels.
  const ofRichTexts = Object.getOwnPropertyDescriptor(ZXRichText.prototype, 'layRun');
  Object.defineProperty(ZXRichText.prototype, 'layRun', {
    ...ofRichTexts,
    value(this: ZXRichText, run: TextRun) {
      ofRichTexts?.value.call(this, lengthen(run));
    },
  });
}
