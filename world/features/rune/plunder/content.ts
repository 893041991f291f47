/*
 * Defines the data of the plunder: the table of options, the adventure card, the settings, the
 * token, the reward packages and the layout of an option. The option number links these parts. It
 * is the key of the table row and of the chip chance, and it selects the gift package that the row
 * refers to.
 */
import type { s_talent_rob_item } from '#game/data/tables/s_talent_rob';
import { E_BATTLE_TYPE } from '#game/ui/pve/adventure/E_BATTLE_TYPE';
import { HOUR_S } from '#platform/time/durations';
import { Func } from '#wire/Func';
import { Item } from '#wire/Item';
import { type FeatureContent, idsOf, Page, table } from '#world/content/kit';
import { adventureCard } from '#world/features/pve/adventure/card';

const ids = idsOf('rune', 21);

const OPTIONS = [1, 2, 3];
/**
 * Number 4 lies beyond the options, so this package is separate from their rewards. It holds one
 * of each certain reward, for the card.
 */
const SHOWN_REWARDS = ids.gift(4);

/** The chance of chips for each option, in percent. The better the certain reward, the lower the chance. */
export const CHIP_CHANCES: Readonly<Record<number, number>> = { 1: 80, 2: 50, 3: 30 };
/**
 * The stake is the same for each option, so just the chance differs: a victory brings 1.6 chips on
 * average with option 1 (80% of 2) and 0.6 with option 3.
 */
export const CHIPS_AT_STAKE = 2;

/**
 * A new option needs a table row, a chance and a package under the same number. The buttons in the
 * template count from zero, so option 3 gets `btnTarget2` beside `giftItem3`.
 */
export const content: FeatureContent = {
  tables: [
    table<s_talent_rob_item & { sk_id: number }>(
      's_talent_rob',
      ['sk_id'],
      OPTIONS.map((sk_id) => ({ sk_id, sk_gain_package: ids.gift(sk_id) })),
    ),
    adventureCard({
      place: 35,
      tab: E_BATTLE_TYPE.DailyBattle,
      func: Func.talentPlunder,
      mood: 'night',
      sign: 'robber',
      text: 'Take talent chips from other players.',
      rewards: SHOWN_REWARDS,
    }),
  ],
  settings: {
    TALENT_ROB_RECOVER_MAX_NUM: 5,
    TALENT_ROB_AUTO_RECOVER_INTERVAL: 2 * HOUR_S,
    TALENT_ROB_REFRESH_COMSUME: 10,
    TALENT_ROB_REFRESH_TIME: 5,
    TALENT_ROB_REVENGE_CD: 12 * HOUR_S,
  },
  items: {
    [Item.plunderToken]: {
      name: 'Plunder Token',
      quality: 4,
      page: Page.things,
      icon: 'pirate-flag',
      desc: 'One more plunder when the free ones are used up.',
      from: [Func.talentShop],
      to: Func.talentPlunder,
    },
  },
  packages: {
    [ids.gift(1)]: [[Item.talentDust, 10]],
    [ids.gift(2)]: [[Item.talentScroll, 5]],
    [ids.gift(3)]: [[Item.wishingCoin, 2]],
    [SHOWN_REWARDS]: [Item.talentDust, Item.talentScroll, Item.wishingCoin].map((itemType) => [itemType, 1] as const),
  },
  functions: { [Func.talentPlunder]: { name: 'Plunder', desc: 'Take talent chips from other players.', icon: 'robber', level: 32 } },
  templates: {
    /** One of the three options for a plunder: its certain reward, the possible chip, and its button. */
    PlunderOption: ({ option, name, chance }) => `
      <s:Group width="596" height="124">
        <t:Cell/><t:Slot id="giftItem${option}" size="88" left="16" verticalCenter="0"/><t:Slot id="talentItem${option}" size="88" left="110" verticalCenter="0"/>
        <t:Text size="25" text="${name}" left="212" top="28"/><t:Text tone="quiet" size="20" text="${chance}" left="212" top="68"/>
        <s:Button id="btnTarget${Number(option) - 1}" skinName="btn_priceSkin" right="14" verticalCenter="0" width="160" height="62"/>
      </s:Group>`,
  },
  references: { 's_talent_rob.sk_gain_package': 'gift' },
};
