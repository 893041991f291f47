import { giftConstants } from '#game/data/constants/gifts';
import type { s_7day_item } from '#game/data/tables/s_7day';
import type { s_newsvr_present_item } from '#game/data/tables/s_newsvr_present';
import { Func } from '#wire/Func';
import { type FeatureContent, fill, type Goods, icon, Page, table } from '#world/content/kit';
import { DAYS, TICKET, WEEKS, type Week } from './weeks';

const SHOP_TAG = 4;
const { GetActDayItemGiftID, GetActDayPreviewGift, GetActDayRoleGiftID } = giftConstants;

const rowsOf = ({ week, tasks, goods }: Week) => [
  ...tasks.map(({ day, tag, lineId }) => ({ sk_day: 7 * week + day, sk_paging: tag, sk_task_id: lineId })),
  ...goods.map(({ day, id }) => ({ sk_day: 7 * week + day, sk_paging: SHOP_TAG, sk_task_id: id })),
];

/** The first draw of a board is free, and each further one costs one ticket more than the one before. */
const drawsOf = ({ week, prizes }: Week) =>
  prizes.map(([sk_item_type, sk_item_num], i) => ({
    sk_stage: week + 1,
    sk_flag_id: i + 1,
    sk_item_type,
    sk_item_num,
    sk_cost_item_type: TICKET,
    sk_cost_item_num: i,
  }));

/**
 * The rewards that the window shows. For each day these are the picture of its button and the previews of its login gift, its tasks and its
 * shop.
 */
function packagesOf({ week, tasks, goods, showcase }: Week): [number, Goods][] {
  const ofDays = DAYS.flatMap((day): [number, Goods][] => {
    const [login, ...others] = tasks.filter((task) => task.day === day).map((task) => task.goods);
    const sold = goods.filter((one) => one.day === day).map(({ items }) => items);
    const previews = [login, totalOf(others), totalOf(sold)];
    return [
      [GetActDayItemGiftID(week, 7 * week + day), login],
      ...previews.map((shown, n): [number, Goods] => [GetActDayPreviewGift(week, 7 * week + day, n), shown]),
    ];
  });
  return [[GetActDayRoleGiftID(week), showcase], ...ofDays];
}

function totalOf(all: readonly Goods[]): Goods {
  const amounts = new Map<number, number>();
  for (const [itemType, amount] of all.flat()) amounts.set(itemType, (amounts.get(itemType) ?? 0) + amount);
  return [...amounts];
}

const toggle = (size: string, inside: string) => `<s:Skin states="up,down,disabled,selected,selectedDisabled" ${size}>${inside}</s:Skin>`;

export const content: FeatureContent = {
  tables: [
    table<s_7day_item>(
      's_7day',
      ['sk_id'],
      WEEKS.flatMap(rowsOf).map((row, i) => ({ sk_id: i + 1, ...row })),
    ),
    table<s_newsvr_present_item>('s_newsvr_present', ['sk_stage', 'sk_flag_id'], WEEKS.flatMap(drawsOf)),
  ],
  settings: { NEW_AWARD_NUM: 10 },
  items: {
    [TICKET]: {
      name: 'Carnival Ticket',
      quality: 4,
      page: Page.things,
      icon: 'ticket',
      desc: 'Pays for draws on the lucky board of the carnival.',
      from: [Func.carnival4200],
      to: Func.carnival4200,
    },
  },
  packages: Object.fromEntries(WEEKS.flatMap(packagesOf)),
  functions: Object.fromEntries(
    WEEKS.map(({ func }) => [func, { name: 'Carnival', desc: 'Tasks and gifts of a new realm.', icon: 'party-popper', hidden: true }]),
  ),
  // The crown of the last day, which has the finest gift.
  pictures: () =>
    Object.fromEntries((['gold', 'sea', 'ember'] as const).map((mood, i) => [`ywwd170_9_${i + 1}_png`, icon('jewel-crown', mood)])),
  skins: {
    Carnival_DaySkin: toggle(
      'width="96" height="122"',
      `<s:Image source="ui_cell_png" source.selected="ui_cell_on_png" ${fill}/>
      <t:Text id="labelDisplay" size="21" horizontalCenter="0" bottom="12"/>
      <s:Image id="iconDisplay" width="40" height="40" horizontalCenter="0" top="-24"/>`,
    ),
    Carnival_TagSkin: toggle(
      'width="172" height="60"',
      `<s:Image source="ui_tab_png" source.selected="ui_tab_on_png" ${fill}/>
      <t:Text id="labelDisplay" tone="light" size="20" left="4" right="4" top="4" bottom="0" textAlign="center" verticalAlign="middle"/>`,
    ),
  },
  templates: {
    /** Slot `n` of the lucky board, with its highlight and the mark for a prize that was won. */
    LuckySlot: ({ n, x, y }) => `
      <s:Group x="${x}" y="${y}" width="148" height="148">
        <t:Cell look="dark"/>
        <s:Image id="img_sel${n}" source="ui_cell_on_png" ${fill} visible="false"/>
        <t:Slot id="item${n}" size="112" horizontalCenter="0" verticalCenter="0"/>
        <s:Group id="g_inForm${n}" ${fill} visible="false" touchEnabled="false" touchChildren="false">
          <s:Rect fillColor="0x0D1330" fillAlpha="0.6" ellipseWidth="24" ${fill}/><t:Claimed horizontalCenter="0" verticalCenter="0"/>
        </s:Group>
      </s:Group>`,
  },
  references: { 's_newsvr_present.sk_item_type': 'item', 's_newsvr_present.sk_cost_item_type': 'item' },
};
