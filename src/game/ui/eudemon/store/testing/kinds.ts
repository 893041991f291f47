/** A small world of eudemons for the tests of their windows. */
import { fillTable } from '#game/data/reader/testing/fillTable';
import { s_config } from '#game/data/tables/s_config';
import { s_eudemon } from '#game/data/tables/s_eudemon';
import { receive } from '#game/msg/testing/TestLink';
import type { RecordOf } from '#wire/layout';
import * as wire from '#wire/MsgT7VQ2';
import type { EudemonInfo } from '../EudemonInfo';
import { FODDER_GROUP } from '../traits';
import { ZxEudemonMgr } from '../ZxEudemonMgr';

/** The first two are of one group; all but the fodder have the same skills. */
export const DRAGON = 800001;
export const RED_DRAGON = 800002;
export const WOLF = 800003;
export const FODDER = 800004;
export const POWER = 11;
export const PASSIVE = 12;
export const AWAKE = 13;

export function fillKinds(settings: Record<string, number> = {}): void {
  const skills = { sk_power_skill: POWER, sk_passive_skill: PASSIVE, sk_awake_skill: AWAKE };
  const kinds = [
    { sk_id: DRAGON, sk_group: 1, ...skills },
    { sk_id: RED_DRAGON, sk_group: 1, ...skills },
    { sk_id: WOLF, sk_group: 2, ...skills },
    { sk_id: FODDER, sk_group: FODDER_GROUP },
  ];
  fillTable(s_eudemon.Ins, kinds, 'sk_id');
  fillTable(
    s_config.Ins,
    Object.entries(settings).map(([sk_name, sk_val]) => ({ sk_name, sk_val })),
    'sk_name',
  );
}

/** Adds a eudemon as if the server had sent it. */
export function arrives(idEudemon: number, nType: number, more: Partial<RecordOf<typeof wire.eudemon>> = {}): EudemonInfo {
  receive(wire.parseEudemonInfo, { idEudemon, nType, u8PowerLev: 1, ...more });
  return ZxEudemonMgr.Ins.GetEudemonByID(idEudemon) as EudemonInfo;
}
