/*
 * Supplies the choices for the lines that let a player pick a reward, and the banners of the
 * activity pages. Each such line gets a gift row that points to a group of choices, and the groups
 * are written once for each place in a ladder. The gift numbers come from the same function that
 * the activities and the claim rules use, so the three agree.
 */
import type { s_diy_gift_group_item } from '#game/data/tables/s_diy_gift_group';
import { Item } from '#wire/Item';
import { type FeatureContent, type MoodName, table } from '#world/content/kit';
import { titledBanner } from '../frame/pictures';
import type { DiyGift } from '../giftChoice/choices';
import { giftOfLine, ids, withChoices } from './activities';

/** Lines with the same index share a group of choices. The amounts increase with the index. */
const PLACES = [0, 1, 2, 3];
/**
 * A condition type says what sk_cond_val is measured against. The hero chest asks for VIP level 3,
 * the chest of choice for floor 10.
 */
const GROWTH_VIP = 1;
const TRIAL_FLOOR = 2;

/**
 * The group depends on the index alone, so the first lines of both activities offer the same
 * choices. PLACES must cover the longest ladder, which has four lines, or a gift would point to a
 * group without rows.
 */
const gifts = withChoices.flatMap(({ id, lines = [] }) =>
  lines.map((_, i) => ({ sk_act_id: id, sk_key: giftOfLine(id, i), sk_gift: giftOfLine(id, i), sk_group: ids.row(i) })),
);

/**
 * Amounts are multiplied by the place plus one, while conditions stay as they are. At place 2 the
 * hero experience is 50,000 * 3 = 150,000. The new sk_item_num has to follow the spread, or the
 * base amount would win. The choices are numbered from 1 in the order of this list.
 */
const choicesAt = (place: number) =>
  [
    { sk_item_type: Item.heroExperience, sk_item_num: 50_000 },
    { sk_item_type: Item.twoHoursOfGold, sk_item_num: 2 },
    { sk_item_type: Item.emberEgg, sk_item_num: 1 },
    { sk_item_type: Item.chestOfChoice, sk_item_num: 1, sk_cond_type: TRIAL_FLOOR, sk_cond_val: 10 },
    { sk_item_type: Item.heroChest, sk_item_num: 1, sk_cond_type: GROWTH_VIP, sk_cond_val: 3 },
  ].map((choice, i) => ({ ...choice, sk_group: ids.row(place), sk_item_group: i + 1, sk_item_num: choice.sk_item_num * (place + 1) }));

/** The banners by the number in their keys. */
const BANNERS: Readonly<Record<number, readonly [mood: MoodName, sign: string, title: string, text: string]>> = {
  1: ['void', 'crystal-ball', 'New Faces', 'Recruit heroes for rewards.'],
  2: ['ember', 'crossed-swords', 'Arena Fever', 'Every duel counts.'],
  3: ['sea', 'sailboat', 'Fair Winds', 'Send your heroes on voyages.'],
  4: ['gold', 'anvil', 'Forge Days', 'Keep the anvil ringing.'],
  5: ['noon', 'sprint', 'Swift Blades', 'Every quick fight counts.'],
  6: ['night', 'star-formation', 'Rising Stars', 'Raise the stars of your heroes.'],
  8: ['ember', 'cosmic-egg', 'Hatching Days', 'Hatch eggs and pick your reward.'],
  9: ['forest', 'dragon-head', 'Eudemon Trials', 'Raise your companions.'],
  10: ['frost', 'rune-stone', 'Rune Days', 'Merge runes for rewards.'],
  11: ['desert', 'gold-stack', 'Midas Days', 'Turn it all to gold.'],
  12: ['forest', 'rally-the-troops', 'Guild Days', 'Stand by your guild.'],
  13: ['dusk', 'stone-tower', 'Tower Days', 'Climb floor after floor.'],
  14: ['rose', 'shopping-bag', 'Market Days', 'Every purchase counts.'],
  15: ['void', 'spell-book', 'Talent Days', 'Gather talents for rewards.'],
  16: ['gold', 'open-treasure-chest', 'Thank You', 'Rewards for your support.'],
  18: ['night', 'falling-star', 'Wishing Days', 'Every wish counts.'],
  19: ['sea', 'gems', 'Big Spender', 'Spend diamonds for rewards.'],
  20: ['rose', 'choice', 'Your Pick', 'Recharge and pick your reward.'],
  27: ['frost', 'cut-diamond', 'Diamond Days', 'Every diamond counts.'],
  30: ['desert', 'laurels-trophy', 'Feats of Honour', 'Great deeds, great rewards.'],
};

/**
 * The gifts are keyed by activity and line gift, the choices by group and position, so neither
 * pair may occur twice.
 */
export const content: FeatureContent = {
  tables: [
    table<DiyGift>('s_diy_gift', ['sk_act_id', 'sk_key'], gifts),
    table<s_diy_gift_group_item>('s_diy_gift_group', ['sk_group', 'sk_item_group'], PLACES.flatMap(choicesAt)),
  ],
  // Numbers without an entry, such as 7 or 17, get no picture here. The tuple is spread into the
  // arguments, so its order of mood, sign, title and text matters.
  pictures: () => Object.fromEntries(Object.entries(BANNERS).map(([n, banner]) => [`yw112_${n}_jpg`, titledBanner(...banner)])),
};
