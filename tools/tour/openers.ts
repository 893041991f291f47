import type { WindowName } from '#game/ui/windows';

type Name = WindowName | 'WndAgreenments' | 'WndBlack' | 'WndTop';
type Path = readonly (string | number)[];

/** A tap on a control, by its window and the way to it; a window alone is opened. Or a call of a window. Guides are made of the same. */
export type Step =
  readonly [wnd: Name, ...control: Path] | { readonly cls: Name; readonly func: string; readonly param?: Path | readonly object[] };

const battle: Step[] = [['WndBarrageTalkBattle', 'btnTask']];

/** Ends a battle that is being shown. Operators may skip any. */
export const skipBattle: Step[] = [{ cls: 'WndBattleLineUp', func: 'ShowBattleSkip', param: [1] }, ['WndBattleLineUp', 'btnSkip']];

/** The main screen. */
export const home: Step = { cls: 'WndBattle', func: 'OnBtnTab', param: [0] };

/** How the tour comes to windows that do not open by themselves, or have nothing to show then. */
export const openers: Partial<Record<Name, readonly Step[]>> = {
  WndBlack: [['WndAchieve']],
  WndTop: [['WndHeroMain']],

  WndBattleLineUp: battle,
  WndBattleRes: [...battle, ...skipBattle],
  WndConfirm2: [...battle, ['WndBattleLineUp', 'btnExit']],
  WndMinCombatPower: [{ cls: 'WndMinCombatPower', func: 'Open', param: [100001, 0] }],
  WndReconnectConfirm: [
    { cls: 'WndReconnectConfirm', func: 'Open', param: [{ Content: 'The link is lost. Go on?', Content1: '', BtnNum: 2, CheckType: 0 }] },
  ],

  WndAgreenments: [{ cls: 'WndAgreenments', func: 'Open', param: [1] }],
  WndBagNew: [['WndBattle', 'btnBagNew']],
  WndBagNewCompose: [{ cls: 'WndBagNewCompose', func: 'Open', param: [{ ID: 1, TypeID: 2101000, Amount: 60 }] }],
};

/** These close by themselves after a moment. */
export const passing: readonly string[] = ['WndBattleBegin', 'WndBattleRage'];
