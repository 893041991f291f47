import { Func } from '#wire/Func';
import type { ActivityFile } from '../frame/records';

export const entrances: ActivityFile['entrances'] = [{ func: Func.luckyRoulette, name: 'Roulette', look: ['void', 'cartwheel'], order: 1 }];
