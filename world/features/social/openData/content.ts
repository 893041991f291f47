import { Func } from '#wire/Func';
import type { FeatureContent } from '#world/content/kit';

export const content: FeatureContent = {
  functions: { [Func.miniGameRanking]: { name: 'Friend Ranking', desc: 'Your friends on the host, by power.', icon: 'podium' } },
};
