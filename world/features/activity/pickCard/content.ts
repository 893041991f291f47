import { Item } from '#wire/Item';
import { type FeatureContent, idsOf, rest } from '#world/content/kit';
import { glimmer, slowBurst } from '../draws/effects';
import { chancesFrom, lotteryRows, prizesOf } from '../draws/odds';
import { LOG_LINE_SKIN } from '../draws/templates';
import { BONUS_GIFTS } from './activities';
import { COMPASS_ODDS, EGG_ODDS, MINE_ODDS, SNATCHER_ODDS, TALENT_ODDS } from './prizes';

const ids = idsOf('activity', 61);
const [EGG_PRIZES, TALENT_PRIZES, SUPER_PRIZE] = [ids.gift(1), ids.gift(2), ids.gift(3)];
/** The client uses these two ids. */
const SNATCHER_PRIZES = 6071101;
const COMPASS_PRIZES = 6074101;

const freeOnce = { sk_free_num: 1 };
const eggPrices = {
  sk_cost_itemnum: 50,
  sk_multi_cost_itemnum: 450,
  sk_replace_cost_itemtype: Item.goldenMallet,
  sk_multi_replace_cost_num: 10,
};

const PRIZE_SKIN =
  '<s:Skin width="96" height="106"><t:Slot id="item" size="96" top="10"/><t:Tag group="tag" text="Rare" left="0" top="0" scaleX="0.8" scaleY="0.8"/></s:Skin>';
const logWindow = (list: string) => `<s:Skin><t:LogWindow id="${list}"/></s:Skin>`;

export const content: FeatureContent = {
  tables: [
    ...lotteryRows(10, Item.runePick, chancesFrom(MINE_ODDS), freeOnce),
    ...lotteryRows(13, Item.luckyClaw, chancesFrom(SNATCHER_ODDS), freeOnce),
    ...lotteryRows(14, Item.talentKey, chancesFrom(TALENT_ODDS), freeOnce),
    ...lotteryRows(15, Item.diamonds, chancesFrom(EGG_ODDS), { ...eggPrices, sk_free_num: 2 }),
    ...lotteryRows(16, Item.compassNeedle, chancesFrom(COMPASS_ODDS), freeOnce),
  ],
  settings: {
    Luckyegg_gift: EGG_PRIZES,
    Luckyegg_gift_num: 2,
    TalentBox_gift: TALENT_PRIZES,
    TalentBox_gift_num: 2,
    TreasureSnatcher_Superpackage: SUPER_PRIZE,
  },
  packages: {
    [EGG_PRIZES]: prizesOf(EGG_ODDS),
    [TALENT_PRIZES]: prizesOf(TALENT_ODDS),
    [COMPASS_PRIZES]: prizesOf(COMPASS_ODDS),
    [SUPER_PRIZE]: prizesOf(SNATCHER_ODDS.slice(0, 1)),
    [SNATCHER_PRIZES]: prizesOf(SNATCHER_ODDS.slice(1)),
    [BONUS_GIFTS[0]]: [[Item.goldenMallet, 3]],
    [BONUS_GIFTS[1]]: [[Item.goldenMallet, 5]],
  },
  effects: () => ({
    zajd: { ani1: glimmer('#ffe070'), ani2: slowBurst('#ffd23c') },
    hsqy: { hsqy1: glimmer('#9fe4ff'), hsqy2: slowBurst('#6cc8ff') },
    xybx: { ani1: glimmer('#e0b0ff'), ani2: slowBurst('#c07aff') },
  }),
  templates: {
    /** The two buttons at the bottom of a `t:DrawPage`, with the number of free draws above the first. */
    LotteryButtons: ({ free = 'free_desc', dot = 'flagLottery' }) => `
      <t:Text id="${free}" tone="light" size="21" left="50" width="320" bottom="132" textAlign="center"/>
      <t:LotteryButton id="btnLottery1" dot="${dot}1" left="80" bottom="18"/>
      <t:LotteryButton id="btnLottery10" dot="${dot}10" ten="1" right="80" bottom="18"/>`,

    /** The page of the rune mine and of the talent box. What is inside is its centre. */
    TickerPage: (values, inside) => `
      <t:DrawPage${rest(values)}>
        <t:Purse id="my_num" iconId="my_icon" add="btnAdd" right="30" top="104"/>
        <t:Entry id="btnShop" icon="medal_gold_shop_png" label="Shop" dot="flag_shop" right="20" top="180"/>${inside}
        <t:LogTicker more="btnMoreLog" left="20" right="20" bottom="176"/>
        <t:LotteryButtons free="free_time" dot="flag_lottery"/>
      </t:DrawPage>`,

    /** Slots in a circle around a point. The first one is at the top. */
    SlotRing: ({ from = '0', count = '8', x = '360', y = '480', radius = '235' }) =>
      Array.from({ length: Number(count) }, (_, i) => {
        const angle = (2 * Math.PI * i) / Number(count);
        const [left, top] = [Number(x) + Number(radius) * Math.sin(angle), Number(y) - Number(radius) * Math.cos(angle)];
        return `<t:Slot id="item${Number(from) + i}" x="${Math.round(left - 55)}" y="${Math.round(top - 55)}"/>`;
      }).join(''),

    /** A dark disc with a golden rim, as the background of a `t:SlotRing`. */
    Dial: (values) => `
      <s:Group width="610" height="610" horizontalCenter="0" touchEnabled="false" touchChildren="false"${rest({ top: '175', ...values })}>
        <s:Rect fillColor="0xEEB243" ellipseWidth="610" ellipseHeight="610" width="610" height="610"/>
        <s:Rect fillColor="0x161F47" ellipseWidth="594" ellipseHeight="594" x="8" y="8" width="594" height="594"/>
        <s:Image source="ui_glow_blue_png" x="45" y="45" width="520" height="520" alpha="0.7"/>
      </s:Group>`,
  },
  skins: {
    Activity_LuckyGoldenEgg_tblSkin: PRIZE_SKIN,
    Activity_TalentBox_tblSkin: PRIZE_SKIN,
    Activity_LuckyGoldenEgg_tbl_logSkin: LOG_LINE_SKIN,
    Activity_LuckyGoldenEgg_LogtblSkin: LOG_LINE_SKIN,
    Activity_Runemine_tblSkin: LOG_LINE_SKIN,
    Activity_TalentBox_tbl_logSkin: LOG_LINE_SKIN,
    Activity_TalentBox_LogtblSkin: LOG_LINE_SKIN,
    Act_LuckyEggLogSkin: logWindow('list_log'),
    Act_RunemineLogSkin: logWindow('ListLog'),
    Act_TalentBoxLogSkin: logWindow('ListLog'),
    ActLoopConfirmSkin: '<s:Skin><t:Question/></s:Skin>',
  },
};
