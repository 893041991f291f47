import { playBattle } from '#game/battle/flow/testing/playBattle';
import { workIfAsked } from '../shared/inProcesses';

workIfAsked(import.meta.url, async (seed: number) => ({ problems: await playBattle(seed) }));
