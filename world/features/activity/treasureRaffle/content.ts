import { Func } from '#wire/Func';
import { Item } from '#wire/Item';
import { type FeatureContent, idsOf } from '#world/content/kit';
import { toolOfDraws } from '../draws/wheelArt';

const ids = idsOf('activity', 77);

export const DRAW_HOURS = [12, 22];
export const OPENING_LEVEL = 24;
/** The prizes by the round of the day. */
export const ROUND_PRIZES = [ids.gift(1), ids.gift(2)];

export const content: FeatureContent = {
  functions: {
    [Func.nationalTreasure]: {
      name: 'Treasure Raffle',
      desc: 'Twenty places, one winner.',
      icon: 'open-treasure-chest',
      level: OPENING_LEVEL,
    },
  },
  items: { [Item.raffleTicket]: toolOfDraws('Raffle Ticket', 'ticket', 'Takes a place in the treasure raffle.', Func.nationalTreasure) },
  packages: {
    [ROUND_PRIZES[0]]: [
      [Item.royalSummons, 2],
      [Item.recruitmentScroll, 10],
      [Item.gold, 300000],
    ],
    [ROUND_PRIZES[1]]: [
      [Item.heroChest, 1],
      [Item.greaterSeal, 2],
      [Item.recruitmentScroll, 10],
      [Item.gold, 500000],
    ],
  },
  settings: { NATIONAL_AWARD_TIME1: 100 * DRAW_HOURS[0], NATIONAL_AWARD_TIME2: 100 * DRAW_HOURS[1] },
  skins: {
    Looting_tblSkin:
      '<s:Skin width="300" height="30"><t:Text id="pName" tone="light" size="22" horizontalCenter="0" verticalCenter="0"/></s:Skin>',
  },
};
