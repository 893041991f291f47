/** Counts the quick fights that a player has each day, for the window, for the red dot and for the local server. */
import { Attr } from '#wire/Attr';

/** The VIP privileges for more free fights, and for more fights that can be bought. */
export const MORE_FREE_FIGHTS = 56;
export const MORE_FIGHTS_TO_BUY = 75;
/** The settings for what each of the two privilege cards adds: free fights, and fights that can be bought. */
export const CARD_SETTINGS = [
  'RAPID_FIGHT_PRIVILEGE_FREE_NUM',
  'RAPID_FIGHT_PRIVILEGE_BUY_NUM',
  'RAPID_FIGHT2_PRIVILEGE_FREE_NUM',
  'RAPID_FIGHT_PRIVILEGE2_BUY_NUM',
] as const;

export interface QuickFightFacts {
  /** The current time in seconds. */
  readonly now: number;
  attribute(id: number): number;
  setting(name: string): number;
  /** The first VIP level that has a privilege, and the privilege's value at that level. */
  privilege(id: number): { level: number; value: number };
}

export interface RapidFightData {
  readonly freeTotal: number;
  readonly buyTotal: number;
  /** How many free fights were used today, and how many fights were bought. */
  readonly fightNum: number;
  readonly buyNum: number;
  readonly bVipPrivelege: boolean;
  /** Whether each of the two privilege cards is valid now. */
  readonly bPrivelege1: boolean;
  readonly bPrivelege2: boolean;
}

export function countQuickFights({ now, attribute, setting, privilege }: QuickFightFacts): RapidFightData {
  const [vipFree, vipBuy] = [privilege(MORE_FREE_FIGHTS), privilege(MORE_FIGHTS_TO_BUY)];
  const [free1, buy1, free2, buy2] = CARD_SETTINGS.map(setting);
  const bVipPrivelege = attribute(Attr.vipLevel) >= Math.min(vipFree.level, vipBuy.level);
  const bPrivelege1 = attribute(Attr.quickFightCard1Expiry) > now;
  const bPrivelege2 = attribute(Attr.quickFightCard2Expiry) > now;
  const extra = (vip: number, card1: number, card2: number) =>
    (bVipPrivelege ? vip : 0) + (bPrivelege1 ? card1 : 0) + (bPrivelege2 ? card2 : 0);
  return {
    freeTotal: setting('RAPID_FIGHT_FREE_NUM') + extra(vipFree.value, free1, free2),
    buyTotal: setting('RAPID_FIGHT_BUY_NUM') + extra(vipBuy.value, buy1, buy2),
    fightNum: attribute(Attr.quickFights),
    buyNum: attribute(Attr.quickFightsBought),
    bVipPrivelege,
    bPrivelege1,
    bPrivelege2,
  };
}

export const hasFreeFight = ({ freeTotal, fightNum }: RapidFightData): boolean => fightNum < freeTotal;
export const hasQuickFight = (data: RapidFightData): boolean => hasFreeFight(data) || data.buyNum < data.buyTotal;
