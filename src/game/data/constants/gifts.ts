import { lookup } from './lookup';

/** First package, and first and last day, of each week of the event. */
const weeks = [
  { gift: 6031000, from: 1, to: 7 },
  { gift: 6041000, from: 8, to: 14 },
  { gift: 6051000, from: 15, to: 21 },
  { gift: 6091000, from: 22, to: 28 },
];

function GetActDayItemGiftID(week: number, day: number): number {
  const found = weeks[week];
  return found && day >= found.from && day <= found.to ? found.gift + (day - found.from) * 1000 : 0;
}

/** Packages that the client itself names. */
export const giftConstants = {
  /** What is shown of a day of the four-week event; days run from 1 to 28. */
  GetActDayItemGiftID,
  GetActDayPreviewGift(week: number, day: number, slot: number): number {
    const gift = GetActDayItemGiftID(week, day);
    return gift && [0, 1, 2].includes(slot) ? gift + slot + 1 : 0;
  },
  /** Heroes and things that the carnival shows off, by its variant. */
  GetActDayRoleGiftID: lookup({ 0: 6900001, 1: 6900002, 2: 6900003, 3: 6900004 }, 0),
  /** The heroes in the luck box of a camp. */
  GetLuckGift: lookup({ 1: 6900011, 2: 6900012, 3: 6900013, 4: 6900014, 5: 6900015, 6: 6900016 }, 0),
  /** For opening the n-th place of kata cards, from 0. */
  KATA_POS_GIFT: [6900021, 6900022, 6900023, 6900024, 6900025, 6900026, 6900027, 6900028, 6900029] as readonly number[],
  /** The choices of the kata box. */
  KATA_LOTTERY_BOX_GIFT: 6900031,
  /** For the three goals of the main quest's page. */
  CUNNUNG_GOD_ACHI_GIFT: [6900041, 6900042, 6900043] as readonly number[],
};
