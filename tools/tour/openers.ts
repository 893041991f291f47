import type { WindowName } from '#game/ui/windows';

type Name = WindowName | 'WndAgreenments' | 'WndBlack';

/** What the steps of guides are made of: a tap on a control by its window and the way to it, or a call of a window. A window alone is opened. */
export type Step =
  readonly [wnd: Name, ...control: (string | number)[]] | { readonly cls: Name; readonly func: string; readonly param: readonly unknown[] };

const call = (cls: Name, func: string, ...param: unknown[]): Step => ({ cls, func, param });

/** As much of a thing in the bag as windows ask for. */
const thing = (TypeID: number) => ({ ID: 1, TypeID, Amount: 60, GetAttr: () => 0 });

const PIECES = 2101000;
const HERO = 101000;
const CHEST = 50001;
const CHEST_OF_CHOICE = 57001;
const BAG_OF_WONDERS = 90001;
const prizes = [
  { itemType: 101, itemNum: 5000 },
  { itemType: 100, itemNum: 20 },
  { itemType: PIECES, itemNum: 30 },
];

const battle: Step[] = [['WndBarrageTalkBattle', 'btnTask']];

/** Ends a battle that is being shown. Operators may skip any. */
export const skipBattle: Step[] = [call('WndBattleLineUp', 'ShowBattleSkip', 1), ['WndBattleLineUp', 'btnSkip']];

/** The main screen. */
export const home: Step = call('WndBattle', 'OnBtnTab', 0);

/** How the tour comes to windows that do not open by themselves, or have nothing to show then. */
export const openers: Partial<Record<Name, readonly Step[]>> = {
  WndBlack: [['WndAchieve']],
  WndTop2: [['WndHeroMain']],

  WndBattleLineUp: battle,
  WndBattleRes: [...battle, ...skipBattle],
  WndWarReportInfo: [...battle, ...skipBattle, ['WndBattleRes', 'btnReportWin']],
  WndConfirm2: [...battle, ['WndBattleLineUp', 'btnExit']],
  WndOfflineIncome: [['WndBarrageTalkBattle', 'eftBX']],
  WndMinCombatPower: [call('WndMinCombatPower', 'Open', 100001, 0)],
  WndReconnectConfirm: [
    call('WndReconnectConfirm', 'Open', { Title: 'Notice', Content: 'The link is lost. Go on?', Content1: '', BtnNum: 2, CheckType: 0 }),
  ],
  WndAgreenments: [call('WndAgreenments', 'Open', 0)],

  WndMapEntrance: [['WndBattle', 'btnMap']],
  WndBagNew: [['WndBattle', 'btnBagNew']],
  WndBagNewCompose: [call('WndBagNewCompose', 'Open', thing(PIECES))],
  WndBox: [call('WndBox', 'OpenGift', 5000003, 'Claim')],
  WndFlyGetItem2: [call('WndFlyGetItem2', 'AddItem', prizes)],
  WndKnapsack: [call('WndKnapsack', 'Open', { content: 'Twenty more places for gear?', costItem: 100, costNum: 50, sacType: 35 })],
  WndOpenBox: [call('WndOpenBox', 'OpenWnd', thing(CHEST))],
  WndOpenBox4in1: [call('WndOpenBox4in1', 'OpenFor', CHEST_OF_CHOICE)],
  WndPreViewItem: [call('WndPreViewItem', 'OpenFor', { Title: 'Rewards', Desc: 'For ten maps', State: 2, ItemArr: prizes })],
  WndRandomGift: [call('WndRandomGift', 'Open', thing(BAG_OF_WONDERS))],
  WndTipRule: [call('WndRandomGift', 'Open', thing(BAG_OF_WONDERS)), ['WndRandomGift', 'btnRule']],

  WndTipBox: [call('WndTipBox', 'Open', 6000002)],
  WndTipCompose: [call('WndTipCompose', 'Open', PIECES, 2)],
  WndTipItemGetway: [call('WndTipItemGetway', 'Open', PIECES)],
  WndTipItemInfo: [call('WndTipItemInfo', 'OpenFor', PIECES, true)],
  WndTipSkill: [call('WndTipSkill', 'OpenCardSkill', HERO, 60, 1)],
  WndTips_HeroInfo: [call('WndTips_HeroInfo', 'OpenCardType', HERO, 60, 6)],
  WndTipsHeroAttrbute: [call('WndTipsHeroAttrbute', 'Open', 1, { x: 360, y: 600 })],
};

/** These close by themselves after a moment. */
export const passing: readonly string[] = ['WndBattleBegin', 'WndBattleRage', 'WndBattleRes', 'WndTipPower', 'WndTipScore'];
