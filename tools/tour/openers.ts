import type { WindowName } from '#game/ui/windows';

type Name = WindowName | 'WndAgreenments' | 'WndBlack';
type Path = readonly (string | number)[];

/** A tap on a control, by its window and the way to it; a window alone is opened. Or a call of a window. Guides are made of the same. */
export type Step =
  readonly [wnd: Name, ...control: Path] | { readonly cls: Name; readonly func: string; readonly param?: readonly unknown[] };

const battle: Step[] = [['WndBarrageTalkBattle', 'btnTask']];

/** Ends a battle that is being shown. Operators may skip any. */
export const skipBattle: Step[] = [{ cls: 'WndBattleLineUp', func: 'ShowBattleSkip', param: [1] }, ['WndBattleLineUp', 'btnSkip']];

/** The main screen. */
export const home: Step = { cls: 'WndBattle', func: 'OnBtnTab', param: [0] };

const things = (...types: number[]) => types.map((itemType, i) => ({ itemType, itemNum: 3 * i + 1, groupIndex: 0, ID: 0 }));

/** How the tour comes to windows that do not open by themselves, or have nothing to show then. */
export const openers: Partial<Record<Name, readonly Step[]>> = {
  WndBlack: [['WndAchieve']],
  WndTop2: [['WndHeroMain']],

  WndBattleLineUp: battle,
  WndBattleRes: [...battle, ...skipBattle],
  WndConfirm2: [...battle, ['WndBattleLineUp', 'btnExit']],
  WndMinCombatPower: [{ cls: 'WndMinCombatPower', func: 'Open', param: [100001, 0] }],
  WndReconnectConfirm: [
    { cls: 'WndReconnectConfirm', func: 'Open', param: [{ Content: 'The link is lost. Go on?', Content1: '', BtnNum: 2, CheckType: 0 }] },
  ],

  WndAgreenments: [{ cls: 'WndAgreenments', func: 'Open', param: [1] }],
  WndTipItemInfo: [{ cls: 'WndTipItemInfo', func: 'OpenFor', param: [80001, 1] }],
  WndTipItemGetway: [{ cls: 'WndTipItemGetway', func: 'Open', param: [104] }],
  WndTipCompose: [{ cls: 'WndTipCompose', func: 'Open', param: [2100110, 5] }],
  WndTipBox: [{ cls: 'WndTipBox', func: 'Open', param: [6000004] }],
  WndTipRule: [{ cls: 'WndTipRule', func: 'OpenFor', param: [10090001] }],
  WndFlyGetItem2: [{ cls: 'WndFlyGetItem2', func: 'AddItem', param: [things(101, 104, 301, 302, 230, 298, 600102, 51001, 21201, 100110)] }],
  WndOpenBox: [{ cls: 'WndOpenBox', func: 'OpenWnd', param: [{ TypeID: 51001, Amount: 20 }] }],
  WndOpenBox4in1: [{ cls: 'WndOpenBox4in1', func: 'OpenFor', param: [57001] }],
  WndRandomGift: [{ cls: 'WndTipBox', func: 'Open', param: [6000001] }, ['WndTipBox', 'list', 3, 'item']],
  WndBox: [{ cls: 'WndBox', func: 'OpenGift', param: [6000004, 'Take it'] }],
  WndPreViewItem: [
    { cls: 'WndPreViewItem', func: 'OpenFor', param: [{ Title: 'Chapter 1', Desc: 'Pass ten maps', State: 2, ItemArr: things(101, 301) }] },
  ],
  WndKnapsack: [
    { cls: 'WndKnapsack', func: 'Open', param: [{ content: 'Buy ten more places?', costItem: 100, costNum: 50, sacType: 35 }] },
  ],
  WndTips_HeroInfo: [{ cls: 'WndTips_HeroInfo', func: 'OpenCardType', param: [102100, 40, 7] }],
  WndTipSkill: [{ cls: 'WndTipSkill', func: 'OpenCardSkill', param: [102100, 15, 1] }],
  WndTipsHeroAttrbute: [{ cls: 'WndTipsHeroAttrbute', func: 'Open', param: [1, { x: 200, y: 500 }] }],
  WndTipsEudemonsAttrbute: [{ cls: 'WndTipsEudemonsAttrbute', func: 'Open', param: [1] }],
  WndBagNew: [['WndBattle', 'btnBagNew']],
  WndBagNewCompose: [{ cls: 'WndBagNewCompose', func: 'Open', param: [{ ID: 1, TypeID: 2101000, Amount: 60 }] }],
};

/** These close by themselves after a moment. */
export const passing: readonly string[] = ['WndBattleBegin', 'WndBattleRage'];
