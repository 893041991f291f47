import { s_config } from '#game/data/tables/s_config';
import type { UserTalentInfo } from '#game/ui/hero/talents/UserTalentInfo';
import { hasMasterSkill, ownTalents } from '../talents/talentViews';

export const TALENTS_IN_A_MELTING = 5;
export const QUALITIES_GAINED = 2;

/** The talents that can be melted, including those that heroes wear. */
export function meltableTalents(): UserTalentInfo[] {
  const quality = s_config.Ins.QueryVal('TALENT_MELTING_MIN_QUALITY');
  return ownTalents().filter(({ nType, u8Quality }) => u8Quality === quality && hasMasterSkill(nType));
}
