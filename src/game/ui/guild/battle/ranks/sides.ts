/** Two guilds face to face: `<t:BattleSides/>` in a skin. */

import { strFormat, strGet } from '#core/base/strings';
import { each } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import type { UIBase } from '#core/window/UIBase';
import { PowerFormate } from '#game/data/text/numberTexts';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import type { GuildBattleSide } from '../battleRecords';

/**
 * The skin holds one state image and one set of labels per guild, at indexes 0 and 1.
 */
const NAMELESS = 410000398;
const POINTS = 410000383;

export const sideParts = { state: each(Image, 0, 1), guildName: each(Label, 0, 1), power: each(Label, 0, 1), score0: each(Label, 0, 1) };

/**
 * A side may come without a score, and its score0 is then blanked instead of reading 0 points.
 */
type ShownSide = Omit<GuildBattleSide, 'score'> & { readonly score?: number };

/** `idWinner` is 0 while the battle is undecided. */
export function showSides(ui: UIBase<typeof sideParts>['ui'], sides: readonly ShownSide[], idWinner: number): void {
  for (const [n, { id, sName, power, score }] of sides.entries()) {
    visible(ui.state[n], idWinner !== 0);
    // With idWinner 7, side 7 gets ywwd188_1_png and the other ywwd188_2_png. At 0 the image is
    // hidden, so its source does not matter.
    ui.state[n].source = `ywwd188_${id === idWinner ? 1 : 2}_png`;
    ui.guildName[n].text = sName || strGet(NAMELESS);
    ui.power[n].text = PowerFormate(power);
    ui.score0[n].text = score === undefined ? '' : strFormat(POINTS, score);
  }
}
