import { Func } from '#wire/Func';
import { FORTUNE_STALL, lotteryLevels } from '../draws/things';
import { type Activity, everyDays, Hub, type Tab } from '../frame/records';
import { SKIN_LOTTERY } from '../skinLottery/activities';
import { BOSS_LEVEL } from '../yearBoss/activities';

export const FAIR = 327;
export const SOUL_MARKET = 328;
export const EUDEMON_STALL = 331;
export const TAILOR = 340;
export const BEAST_SHOP = 341;
export const SEASONS = [
  { id: 336, name: 'Spring', look: ['forest', 'flower-twirl'], firstDay: 15 },
  { id: 337, name: 'Summer', look: ['sea', 'spiral-shell'], firstDay: 22 },
  { id: 338, name: 'Autumn', look: ['ember', 'maple-leaf'], firstDay: 1 },
  { id: 339, name: 'Winter', look: ['frost', 'snowflake-1'], firstDay: 8 },
] as const;

const shop = (id: number, title: string, tab: Tab, more: Partial<Activity> = {}): Activity => ({
  id,
  title,
  schedule: everyDays(7),
  tab: { order: 1, ...tab },
  ...more,
});

/** A shop comes when players can get what it takes. */
export const activities: Activity[] = [
  shop(EUDEMON_STALL, 'Egg Stall', { group: Hub.eudemonShop, look: ['forest', 'nest-eggs'] }),
  shop(FORTUNE_STALL, 'Fortune Stall', { group: Hub.draws, look: ['desert', 'shop'] }),
  shop(FAIR, 'Fair', { group: Hub.draws, look: ['noon', 'token'] }),
  shop(
    TAILOR,
    'Tailor',
    { group: Hub.draws, look: ['rose', 'sewing-string'] },
    { schedule: everyDays(14), level: lotteryLevels[SKIN_LOTTERY] },
  ),
  shop(SOUL_MARKET, 'Soul Market', { group: Hub.events, look: ['void', 'spectre'], getway: Func.heroRecovery }),
  shop(BEAST_SHOP, 'Beast Shop', { group: Hub.contests, look: ['ember', 'fangs'] }, { level: BOSS_LEVEL }),
  ...SEASONS.map(({ id, name, look, firstDay }) =>
    shop(id, name, { group: Hub.events, look }, { schedule: everyDays(28, 5, firstDay), level: lotteryLevels[FORTUNE_STALL], showDays: 2 }),
  ),
];
