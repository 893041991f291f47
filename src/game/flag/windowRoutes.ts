/*
 * Maps function ids to handlers that open a window over the current screen. Entries made by
 * `opens` name their window through `WND`; the others call a window's shared instance directly,
 * because they also choose what it starts with.
 */
import { WndAchieve } from '#game/ui/hub/achieve/WndAchieve';
import { WndAddrmb } from '#game/ui/shop/WndAddrmb';
import { WND } from '#game/ui/windows';
import { Func } from '#wire/Func';
import { opens } from './entrances';

/**
 * Passed as they are to `WndAchieve`'s `Open`, so their values must match what that window
 * expects.
 */
const [DAILY_TASKS, ACHIEVEMENTS] = [0, 1];

/** Functions whose window opens above whatever screen the player is on, with what it is to show. */
export const windowRoutes: Readonly<Record<number, (param: number) => void>> = {
  [Func.dailyTasks]: () => WndAchieve.Ins.Open(DAILY_TASKS),
  [Func.achievements]: () => WndAchieve.Ins.Open(ACHIEVEMENTS),
  [Func.chapterRewards]: opens(WND.WndClearanceReward),
  [Func.heroRecovery]: opens(WND.WndRecMain),
  [Func.heroSouls]: opens(WND.WndHeroSoulMain),
  [Func.quickFight]: opens(WND.WndRapidFight),
  [Func.voyages]: opens(WND.WndVoyageList),
  [Func.decorations]: opens(WND.WndDecorateMain),

  // Two functions share this window and differ only in the method that opens it.
  [Func.rechargeCentre]: () => WndAddrmb.Ins.OpenAddrmb(),
  [Func.rechargeVip]: () => WndAddrmb.Ins.OpenIntro(),
  [Func.growthVip]: opens(WND.WndVipPrivilege),

  [Func.cityShop]: opens(WND.WndShopNew),
  [Func.friends]: opens(WND.WndFriend),
  [Func.mail]: opens(WND.WndMail),
  [Func.rankings]: opens(WND.WndToptenzAll),
  [Func.chat]: opens(WND.WndBarrageTalk2),
  [Func.privateChat]: opens(WND.WndBarrageTalk2),
};
