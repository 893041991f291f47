import { Func } from '#wire/Func';
import { Item } from '#wire/Item';
import { type Activity, type ActivityFile, always } from '../../activity/frame/records';

export const ENVELOPE_ACT = 5000;

/** The rewards for recharging `goal` diamonds in a day: further diamonds and a key. */
export const ENVELOPE_REWARDS = [
  { goal: 60, diamonds: 18 },
  { goal: 300, diamonds: 68 },
  { goal: 980, diamonds: 188 },
];

export const activities: Activity[] = [
  {
    id: ENVELOPE_ACT,
    title: 'Lucky Envelopes',
    schedule: always,
    daily: true,
    inOrder: true,
    progress: { deed: 'recharged' },
    lines: ENVELOPE_REWARDS.map(({ goal, diamonds }) => ({
      goal,
      goods: [
        [Item.diamonds, diamonds],
        [Item.envelopeKey, 1],
      ],
    })),
  },
];

export const entrances: ActivityFile['entrances'] = [
  { func: Func.redEnvelopeRewards, name: 'Envelopes', look: ['ember', 'envelope'], time: true, order: 5 },
];
