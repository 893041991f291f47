import { UIFlyWndMgr } from '#core/tips/UIFlyWndMgr';
import { FuncOpen } from '#game/flag/check';
import { SoundEnv } from '#game/sound/MapBgSoundMgr';
import { Func } from '#wire/Func';
import { TimeLimitedGiftMgr } from '../../activity/TimeLimitedGiftMgr';
import { WndBagNew } from '../../bag/WndBagNew';
import { WndEudemonsList } from '../../eudemon/WndEudemonsList';
import { WndCompTalentSwitch } from '../../forge/WndCompTalentSwitch';
import { WndCampTemple } from '../../hero/WndCampTemple';
import { WndHeroList } from '../../hero/WndHeroList';
import { WndLotteryGet } from '../../hero/WndLotteryGet';
import { WndLotteryGet2 } from '../../hero/WndLotteryGet2';
import { E_BATTLE_TYPE, WndAdventure } from '../../pve/WndAdventure';
import { WndForm3v3 } from '../../pve/WndForm3v3';
import { WndForm5v5 } from '../../pve/WndForm5v5';
import { ContestMgr } from '../../pvp/ContestMgr';
import { WND } from '../../windows';
import { WndMapEntrance } from '../city/WndMapEntrance';

/** The places at the foot of the main screens. Their numbers are known to the whole game. */
export const TabNo = { fight: 0, heroes: 1, adventure: 2, city: 3, eudemons: 4, bag: 5, trials: 6 } as const;

interface Tab {
  readonly button: string;
  /** Open to those who have this function; the running map is open to all. */
  readonly func?: number;
  readonly music?: () => SoundEnv;
  /** Its first window; the running map has none. */
  readonly window?: number;
  /** Opens the tab's first window; 0 says nothing more about it. */
  open(param: number): void;
}

/** No page of the bag in particular. */
const ANY_PAGE = 99;

export const tabs: readonly Tab[] = [
  { button: 'btnFight', music: () => SoundEnv.mainMap, open: () => TimeLimitedGiftMgr.Ins.OpenDialog() },
  {
    button: 'btnCard',
    func: Func.heroList,
    window: WND.WndHeroList,
    open: (param) => {
      UIFlyWndMgr.Ins.ClearAll();
      WndHeroList.Ins.Open(param);
    },
  },
  {
    button: 'btnAdventure',
    func: Func.dailyBattles,
    window: WND.WndAdventure,
    open: (param) => WndAdventure.Ins.OpenWindow(param, E_BATTLE_TYPE.DailyBattle),
  },
  {
    button: 'btnMap',
    func: Func.city,
    window: WND.WndMapEntrance,
    music: () => SoundEnv.entrance,
    open: (param) => WndMapEntrance.Ins.Open(param),
  },
  {
    button: 'btnEudemon',
    func: Func.eudemons,
    window: WND.WndEudemonsList,
    open: (param) => WndEudemonsList.Ins.Open(param || Func.eudemons),
  },
  { button: 'btnBagNew', func: Func.bag, window: WND.WndBagNew, open: (param) => WndBagNew.Ins.Open(param || ANY_PAGE) },
  {
    button: 'btnTrialBattle',
    func: Func.trialBattles,
    window: WND.WndAdventure,
    open: (param) => {
      if (FuncOpen(Func.trialBattles, true)) WndAdventure.Ins.OpenWindow(param, E_BATTLE_TYPE.TrialBattle);
    },
  },
];

/**
 * Whether the player may leave what he is doing. Who has begun something is asked first, and when he agrees `leave` and `then`
 * run; while heroes are being revealed nobody leaves.
 */
export function mayLeave(leave: () => void, then?: () => void): boolean {
  return (
    WndLotteryGet.Ins.ActionEnd &&
    WndLotteryGet2.Ins.ActionEnd &&
    WndCampTemple.Ins.OnCheckSwapEnd(leave, then) &&
    ContestMgr.Ins.CheckOnContest(leave, then) &&
    WndCompTalentSwitch.Ins.OnCheckSwapEnd(leave, then) &&
    WndForm3v3.Ins.CheckEnd(leave, then) &&
    WndForm5v5.Ins.CheckEnd(leave, then)
  );
}
