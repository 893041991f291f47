import { Func } from '#wire/Func';
import type { FeatureContent } from '#world/content/kit';
import { templates } from './templates';

export const TIERS_LEVEL = 24;

export const content: FeatureContent = {
  functions: {
    [Func.dailyCashPacks]: {
      name: 'Deal of the Day',
      desc: 'Four packs a day, at a discount.',
      icon: 'price-tag',
      level: 10,
      hidden: true,
    },
    [Func.dailyRechargeOpens]: {
      name: 'Diamond Stairs',
      desc: 'Each step opens a better pack.',
      icon: 'cut-diamond',
      level: TIERS_LEVEL,
      hidden: true,
    },
    [Func.dailyRecharge]: {
      name: 'Golden Stairs',
      desc: 'Each step opens a better pack.',
      icon: 'stairs',
      level: TIERS_LEVEL,
      hidden: true,
    },
  },
  templates,
};
