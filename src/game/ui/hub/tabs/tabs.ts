import { UIFlyWndMgr } from '#core/tips/UIFlyWndMgr';
import { FuncOpen } from '#game/flag/check';
import { SoundEnv } from '#game/sound/MapBgSoundMgr';
import { TimeLimitedGiftMgr } from '#game/ui/activity/offers/TimeLimitedGiftMgr';
import { getWnd } from '#game/ui/getWnd';
import { E_BATTLE_TYPE } from '#game/ui/pve/adventure/E_BATTLE_TYPE';
import { ContestMgr } from '#game/ui/pvp/contest/ContestMgr';
import { Func } from '#wire/Func';
import { WND } from '../../windows';

interface Tab {
  readonly button: string;
  /** The function that opens the tab. The running map is always open. */
  readonly func?: number;
  readonly music?: () => SoundEnv;
  /** The window that the tab opens first; the running map has none. */
  readonly window?: number;
  /** Opens the tab's first window. `param` chooses something in it; 0 for nothing. */
  open(param: number): void;
}

/** No page of the bag in particular. */
const ANY_PAGE = 99;
/** A contest has no window to close: it holds the player with its battle. */
const NO_WINDOW = 0;

export const tabs: readonly Tab[] = [
  { button: 'btnFight', music: () => SoundEnv.mainMap, open: () => TimeLimitedGiftMgr.Ins.OpenDialog() },
  {
    button: 'btnCard',
    func: Func.heroList,
    window: WND.WndHeroList,
    open: (param) => {
      UIFlyWndMgr.Ins.ClearAll();
      getWnd('WndHeroList').Open(param);
    },
  },
  {
    button: 'btnAdventure',
    func: Func.dailyBattles,
    window: WND.WndAdventure,
    open: (param) => getWnd('WndAdventure').OpenWindow(param, E_BATTLE_TYPE.DailyBattle),
  },
  {
    button: 'btnMap',
    func: Func.city,
    window: WND.WndMapEntrance,
    music: () => SoundEnv.entrance,
    open: (param) => getWnd('WndMapEntrance').Open(param),
  },
  {
    button: 'btnEudemon',
    func: Func.eudemons,
    window: WND.WndEudemonsList,
    open: (param) => getWnd('WndEudemonsList').Open(param || Func.eudemons),
  },
  { button: 'btnBagNew', func: Func.bag, window: WND.WndBagNew, open: (param) => getWnd('WndBagNew').Open(param || ANY_PAGE) },
  {
    button: 'btnTrialBattle',
    func: Func.trialBattles,
    window: WND.WndAdventure,
    open: (param) => {
      if (FuncOpen(Func.trialBattles, true)) getWnd('WndAdventure').OpenWindow(param, E_BATTLE_TYPE.TrialBattle);
    },
  },
];

/**
 * Whether the player may leave what he is doing. If he would lose something, he is asked first, and `leave` and `then` run when he agrees.
 * He cannot leave while new heroes are being revealed. With `closing`, only what these windows hold counts, because the others stay open.
 */
export function mayLeave(leave: () => void, then?: () => void, closing?: ReadonlySet<number>): boolean {
  const holders: [window: number, letsGo: () => boolean][] = [
    [WND.WndLotteryGet, () => getWnd('WndLotteryGet').ActionEnd],
    [WND.WndLotteryGet2, () => getWnd('WndLotteryGet2').ActionEnd],
    [WND.WndCampTemple, () => getWnd('WndCampTemple').OnCheckSwapEnd(leave, then)],
    [NO_WINDOW, () => ContestMgr.Ins.CheckOnContest(leave, then)],
    [WND.WndCompTalentSwitch, () => getWnd('WndCompTalentSwitch').OnCheckSwapEnd(leave, then)],
    [WND.WndForm3v3, () => getWnd('WndForm3v3').CheckEnd(leave, then)],
    [WND.WndForm5v5, () => getWnd('WndForm5v5').CheckEnd(leave, then)],
  ];
  const concerned = holders.filter(([window]) => !closing || closing.has(window));
  // A window that is not loaded, as in most unit tests, holds nobody back.
  return concerned.every(([, letsGo]) => letsGo() !== false);
}
