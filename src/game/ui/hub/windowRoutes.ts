import { opens } from '#game/flag/entrances';
import { getWnd } from '#game/ui/getWnd';
import type { WndHeroSoulMain } from '#game/ui/hero/souls/WndHeroSoulMain';
import type { WndAchieve } from '#game/ui/hub/achieve/WndAchieve';
import type { WndDecorateMain } from '#game/ui/hub/decorations/WndDecorateMain';
import type { WndClearanceReward } from '#game/ui/pve/clearance/WndClearanceReward';
import type { WndRapidFight } from '#game/ui/pve/quickFight/WndRapidFight';
import type { WndVoyageList } from '#game/ui/pve/voyage/WndVoyageList';
import type { WndToptenzAll } from '#game/ui/pvp/rankings/WndToptenzAll';
import type { WndShopNew } from '#game/ui/shop/general/WndShopNew';
import type { WndVipPrivilege } from '#game/ui/shop/growthVip/WndVipPrivilege';
import type { WndAddrmb } from '#game/ui/shop/recharge/WndAddrmb';
import type { WndBarrageTalk2 } from '#game/ui/social/chat/WndBarrageTalk2';
import type { WndFriend } from '#game/ui/social/friends/WndFriend';
import type { WndMail } from '#game/ui/social/mail/WndMail';
import { WND } from '#game/ui/windows';
import { AchieveType } from '#wire/AchieveType';
import { Func } from '#wire/Func';

const [DAILY_TASKS, ACHIEVEMENTS] = [0, 1];
/** The first tab of the city's shop. */
const GENERAL_SHOP = 68;

/** Functions whose window opens above whatever screen the player is on, with what it is to show. */
export const windowRoutes: Readonly<Record<number, (param: number) => void>> = {
  [Func.dailyTasks]: () => getWnd<WndAchieve>('WndAchieve').Open(DAILY_TASKS),
  [Func.achievements]: () => getWnd<WndAchieve>('WndAchieve').Open(ACHIEVEMENTS),
  [Func.chapterRewards]: () => getWnd<WndClearanceReward>('WndClearanceReward').Open(AchieveType.chapterRewards),
  [Func.heroRecovery]: opens(WND.WndRecMain),
  [Func.heroSouls]: () => getWnd<WndHeroSoulMain>('WndHeroSoulMain').open(),
  [Func.quickFight]: () => getWnd<WndRapidFight>('WndRapidFight').Open(),
  [Func.voyages]: () => getWnd<WndVoyageList>('WndVoyageList').Open(),
  [Func.decorations]: () => getWnd<WndDecorateMain>('WndDecorateMain').Open(),

  [Func.rechargeCentre]: () => getWnd<WndAddrmb>('WndAddrmb').OpenAddrmb(),
  [Func.rechargeVip]: () => getWnd<WndAddrmb>('WndAddrmb').OpenIntro(),
  [Func.growthVip]: () => getWnd<WndVipPrivilege>('WndVipPrivilege').OpenWindow(),

  [Func.cityShop]: () => getWnd<WndShopNew>('WndShopNew').Open(GENERAL_SHOP),
  [Func.friends]: () => getWnd<WndFriend>('WndFriend').Open(),
  [Func.mail]: () => getWnd<WndMail>('WndMail').Open(),
  [Func.rankings]: () => getWnd<WndToptenzAll>('WndToptenzAll').OpenFor(),
  [Func.chat]: () => getWnd<WndBarrageTalk2>('WndBarrageTalk2').OpenWindow(),
  [Func.privateChat]: () => getWnd<WndBarrageTalk2>('WndBarrageTalk2').OpenWindow(),
};
