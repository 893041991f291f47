import type { s_camp_gay_item } from '#game/data/tables/s_camp_gay';
import { flash, orbit } from '#world/content/art/controlEffects';
import type { FeatureContent } from '#world/content/FeatureContent';
import { table } from '#world/content/tables/table';
import { BONDS, GOD_KING_BONUS } from './bonds';

const LETTERS = ' abcd';
const ONE_CAMP = 'ywbg091_2_png';
const OTHER_CAMP = 'ywbg091_1_png';

const signs = (source: string, count: number) => `<s:Image source="${source}" width="38" height="38"/>`.repeat(count);

/** The heroes for a bond, as signs of two camps, beside the bonus. */
function bondRow({ id, heroes: [first, second], attack, hp }: (typeof BONDS)[number]): string {
  const part = LETTERS[id];
  const middle = 18 + 21 * (first + second);
  return `
    <s:Group width="600" height="62">
      <t:Cell look="dark"/>
      <t:Row gap="4" left="20" verticalCenter="0">${signs(ONE_CAMP, first)}${signs(OTHER_CAMP, second)}</t:Row>
      <s:Rect id="${part}_black" fillColor="0x161F47" alpha="0.55" left="14" width="222" top="10" bottom="10"/>
      <t:Text id="${part}_desc1" tone="light" size="23" text="Attack +${attack}%" x="280" verticalCenter="0"/>
      <t:Text id="${part}_desc2" tone="light" size="23" text="Health +${hp}%" x="460" verticalCenter="0"/>
      <t:Anchor id="${part}_effect" x="${middle}" verticalCenter="0"/>
    </s:Group>`;
}

const godKingStep = (count: number) => `<t:Text id="f_desc${count}" tone="light" size="22" text="${count}: +${count * GOD_KING_BONUS}%"/>`;

export const content: FeatureContent = {
  tables: [
    table<s_camp_gay_item>(
      's_camp_gay',
      ['sk_id'],
      BONDS.map(({ id, heroes }) => ({ sk_id: id, sk_camp_num1: heroes[0], sk_camp_num2: heroes[1] })),
    ),
  ],
  templates: {
    CampBonds: () => `<t:Row down="1" gap="4">${BONDS.toReversed().map(bondRow).join('')}</t:Row>`,
    GodKingSteps: () => `<t:Row gap="20" x="84" verticalCenter="0">${[1, 2, 3, 4, 5].map(godKingStep).join('')}</t:Row>`,
  },
  effects: () => ({ ui_hbyf: { show: flash('#9dff6a', 50) }, ui_swjn01: { ui_swjn01: orbit('#ffd23c', 40) } }),
};
