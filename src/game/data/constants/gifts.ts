import { lookup } from './lookup';

/** The four weeks of the carnival: the package of the first day, and the first and last day. */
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

/** Packages of rewards that the client shows without being told by the server. */
export const giftConstants = {
  /** The rewards of a carnival day (1 to 28). `week` counts from 0. */
  GetActDayItemGiftID,
  GetActDayPreviewGift(week: number, day: number, slot: number): number {
    const gift = GetActDayItemGiftID(week, day);
    return gift && [0, 1, 2].includes(slot) ? gift + slot + 1 : 0;
  },
  /** The main prizes of the carnival, by its variant. */
  GetActDayRoleGiftID: lookup({ 0: 6900001, 1: 6900002, 2: 6900003, 3: 6900004 }, 0),
  /** The heroes that a luck box can hold, by camp. */
  GetLuckGift: lookup({ 1: 6900011, 2: 6900012, 3: 6900013, 4: 6900014, 5: 6900015, 6: 6900016 }, 0),
  /** The reward for unlocking a slot of kata cards, by slot from 0. */
  KATA_POS_GIFT: [6900021, 6900022, 6900023, 6900024, 6900025, 6900026, 6900027, 6900028, 6900029] as readonly number[],
  /** The cards to choose from in a kata box. */
  KATA_LOTTERY_BOX_GIFT: 6900031,
  /** The rewards of the three goals on the main quest's page. */
  CUNNUNG_GOD_ACHI_GIFT: [6900041, 6900042, 6900043] as readonly number[],
};
