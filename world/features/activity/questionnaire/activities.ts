import { Attr } from '#wire/Attr';
import { Func } from '#wire/Func';
import { type Activity, type ActivityFile, always } from '../frame/records';

export const QUESTIONNAIRE = 300;
const SCROLL = 301;

const REWARD = [
  [Attr.boundDiamonds, 200],
  [SCROLL, 2],
  [Attr.gold, 50_000],
] as const;

export const activities: Activity[] = [
  { id: QUESTIONNAIRE, title: 'Survey', schedule: always, lines: [{ goods: REWARD, paidBy: 'rule' }] },
];

export const entrances: ActivityFile['entrances'] = [{ func: Func.activity300, name: 'Survey', look: ['forest', 'quill-ink'], order: 9 }];
