import { MAPS_A_TEMPLE_CHAPTER } from '#game/ui/pve/temple/temple';
import { AchieveType } from '#wire/AchieveType';
import { BuyType } from '#wire/BuyType';
import { FormType } from '#wire/FormType';
import { MapType } from '#wire/MapType';
import type { Feature } from '#world/game/Feature';
import { holdFieldRecords } from '../progress/fieldRecords';
import { rulesOfModes } from '../progress/modes';
import { climbTo } from '../trialTower/rules';
import { FIRST_TEMPLE_SWEEP } from './content';

const LONG_TIME_MAPS = 4;

/** The ancient temple. Each map has three fields, and one sweep a day is free. */
export const rules = (): Feature => ({
  ...rulesOfModes({
    type: MapType.ancientTemple,
    form: FormType.ancientTemple1,
    goal: AchieveType.ancientTempleRewards,
    sweep: { from: FIRST_TEMPLE_SWEEP },
    buy: { buyType: BuyType.ancientTempleSweep, limit: ({ server }) => server.tables.setting('ANCIENT_TEMPLE_BUY_SWEEP_NUM') },
  }),
  longTimePlayer: (actor) => climbTo(actor, MapType.ancientTemple, LONG_TIME_MAPS),
  populate: (server) => holdFieldRecords(server, MapType.ancientTemple, MAPS_A_TEMPLE_CHAPTER),
});
