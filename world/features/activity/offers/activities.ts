import { Func } from '#wire/Func';
import { type Activity, type ActivityFile, Hub, whenSetOff } from '../frame/records';
import { catalogue, packageOf } from './catalogue';

const HOURS_ON_SALE = 12;

export const activities = catalogue.map((offer): Activity => {
  const { id, title, tab: name, look, occasion, price, goods } = offer;
  return {
    id,
    title,
    schedule: whenSetOff(HOURS_ON_SALE),
    params: { 2: packageOf(offer) },
    lines: [{ goods, pack: { id: packageOf(offer), price } }],
    // The client takes the hero of a breach offer from the key of the tab's picture.
    tab: 'hero' in occasion ? { group: Hub.heroOffers, name, look: `card_${occasion.hero}_png` } : { group: Hub.limitedPacks, name, look },
  };
});

export const entrances: ActivityFile['entrances'] = [
  { func: Func.timeLimitedPacks, name: 'Hurry!', look: ['ember', 'stopwatch'], time: true },
  { func: Func.breachOffers, name: 'Hero', look: '', time: true },
];
