import { Func } from '#wire/Func';
import { Item } from '#wire/Item';
import { type Activity, type ActivityFile, always } from '../frame/records';

export const QUESTIONNAIRE = 300;

const REWARD = [
  [Item.boundDiamonds, 200],
  [Item.recruitmentScroll, 2],
  [Item.gold, 50_000],
] as const;

export const activities: Activity[] = [
  { id: QUESTIONNAIRE, title: 'Survey', schedule: always, lines: [{ goods: REWARD, paidBy: 'rule' }] },
];

export const entrances: ActivityFile['entrances'] = [{ func: Func.activity300, name: 'Survey', look: ['forest', 'quill-ink'], order: 9 }];
