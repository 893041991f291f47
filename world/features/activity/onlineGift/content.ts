import { AchieveType } from '#wire/AchieveType';
import { Func } from '#wire/Func';
import { type FeatureContent, idsOf } from '#world/content/kit';
import { ONLINE_GIFTS } from './activities';

const ids = idsOf('activity', 15);
/** The group of goals that no list shows. */
const UNLISTED = 31;

/** A gift with the time that it needs, on a cell of this size. */
const giftCell = (width: number, height: number) => `
  <s:Skin width="${width}" height="${height}">
    <t:Cell/>
    <t:Text id="needed" tone="accent" size="25" horizontalCenter="0" top="14"/>
    <s:Group id="g_gift" width="110" height="110" horizontalCenter="0" verticalCenter="2"><t:Slot id="gift"/></s:Group>
    <t:Anchor id="eft" horizontalCenter="0" verticalCenter="2"/>
    <t:Tag group="canGet" text="Tap to claim" horizontalCenter="0" bottom="12"/>
    <t:Text id="hasGet" tone="good" size="23" text="Claimed" horizontalCenter="0" bottom="16"/>
  </s:Skin>`;

export const content: FeatureContent = {
  functions: {
    [Func.onlineGift]: { name: 'Online Gifts', desc: 'Gifts for your time in the game.', icon: 'stopwatch', level: 10, hidden: true },
    [Func.onlineTimeGifts]: { name: 'Festival', desc: 'Gifts for days and hours in the game.', icon: 'party-flags', level: 10 },
  },
  packages: Object.fromEntries(ONLINE_GIFTS.map(({ goods }, i) => [ids.gift(i), goods])),
  goals: Object.fromEntries(
    ONLINE_GIFTS.map(({ seconds }, i) => [
      ids.row(i),
      { group: UNLISTED, counter: AchieveType.onlineGifts, goal: seconds, text: 'Stay for {0} seconds', gift: ids.gift(i) },
    ]),
  ),
  skins: { OnLineGift_tblSkin: giftCell(184, 214), Activity_Festival_OnLinetblSkin: giftCell(214, 290) },
};
