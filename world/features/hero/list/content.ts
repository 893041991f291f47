import { Func } from '#wire/Func';
import { type FeatureContent, shine } from '#world/content/kit';

export const content: FeatureContent = {
  functions: { [Func.heroDotChoice]: { name: 'Red Dots', desc: 'Choose whose red dots you see.', icon: 'ringing-bell', level: 18 } },
  settings: { RECOVERY_LOWEST_STAR: 5, GODKING_CONTRACT_OPEN_TRIAL_TOWER_MAP: 2700010 },
  effects: () => ({ kuang: { kuang: shine('#ffe08a') } }),
};
