import { UIMgr } from '#core/window/UIMgr';
import { WndAchieve } from '#game/ui/hub/achieve/WndAchieve';
import { WndAddrmb } from '#game/ui/shop/WndAddrmb';
import { WND } from '#game/ui/windows';
import { Func } from '#wire/Func';

const open = (window: number) => () => void UIMgr.Ins.OpenWindow(window);
const [DAILY_TASKS, ACHIEVEMENTS] = [0, 1];

/** Functions whose window opens above whatever screen the player is on, with what it is to show. */
export const windowRoutes: Readonly<Record<number, (param: number) => void>> = {
  [Func.dailyTasks]: () => WndAchieve.Ins.Open(DAILY_TASKS),
  [Func.achievements]: () => WndAchieve.Ins.Open(ACHIEVEMENTS),
  [Func.chapterRewards]: open(WND.WndClearanceReward),
  [Func.offlineIncome]: open(WND.WndOfflineIncome),
  [Func.heroRecovery]: open(WND.WndRecMain),
  [Func.heroSouls]: open(WND.WndHeroSoulMain),
  [Func.voyages]: open(WND.WndVoyageList),
  [Func.decorations]: open(WND.WndDecorateMain),

  [Func.rechargeCentre]: () => WndAddrmb.Ins.OpenAddrmb(),
  [Func.rechargeVip]: () => WndAddrmb.Ins.OpenIntro(),
  [Func.growthVip]: open(WND.WndVipPrivilege),

  [Func.friends]: open(WND.WndFriend),
  [Func.mail]: open(WND.WndMail),
  [Func.rankings]: open(WND.WndToptenzAll),
  [Func.chat]: open(WND.WndBarrageTalk2),
  [Func.privateChat]: open(WND.WndBarrageTalk2),
};
