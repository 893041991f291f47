import { FORTUNE_STALL } from '../draws/things';
import type { Look } from '../frame/calendar/Activity';
import { type Activity, everyDays, Hub } from '../frame/records';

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

const shop = (id: number, title: string, group: number, look: Look, days = 7): Activity => ({
  id,
  title,
  schedule: everyDays(days),
  tab: { group, look, order: 1 },
});

export const activities: Activity[] = [
  shop(EUDEMON_STALL, 'Egg Stall', Hub.eudemonShop, ['forest', 'nest-eggs']),
  shop(FORTUNE_STALL, 'Fortune Stall', Hub.draws, ['desert', 'shop']),
  shop(FAIR, 'Fair', Hub.draws, ['noon', 'token']),
  shop(TAILOR, 'Tailor', Hub.draws, ['rose', 'sewing-string'], 14),
  shop(SOUL_MARKET, 'Soul Market', Hub.events, ['void', 'spectre']),
  shop(BEAST_SHOP, 'Beast Shop', Hub.contests, ['ember', 'fangs']),
  ...SEASONS.map(({ id, name, look, firstDay }) => ({
    ...shop(id, name, Hub.events, look),
    schedule: everyDays(28, 5, firstDay),
    showDays: 2,
  })),
];
