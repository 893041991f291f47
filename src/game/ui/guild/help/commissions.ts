import { s_achieve, type s_achieve_item } from '#game/data/tables/s_achieve';
import { AchiState, GetAchiState } from '#game/flag/achi';
import { AchieveGroup } from '#wire/AchieveGroup';

export interface Commission {
  readonly goal: s_achieve_item;
  readonly state: AchiState;
}

/** The achievement types of the guild's commissions. */
export const commissionTypes = (): number[] =>
  [...s_achieve.Ins.QueryTypeIdGroup(AchieveGroup.guildCommissions)].filter((type) => !s_achieve.Ins.IsNotShowAch(type));

const urgency = ({ state }: Commission) => (state === AchiState.claimable ? 0 : state === AchiState.claimed ? 2 : 1);

/** The current goal of each type whose function is open: claimable ones first, claimed ones last. */
export function commissions(): Commission[] {
  return commissionTypes()
    .flatMap((type) => s_achieve.Ins.QueryCurAchieve(type, AchieveGroup.guildCommissions) ?? [])
    .filter((goal) => s_achieve.Ins.CheckGetway(goal.sk_achieveType))
    .map((goal) => ({ goal, state: GetAchiState(goal.sk_id, false) }))
    .sort((a, b) => urgency(a) - urgency(b) || a.goal.sk_id - b.goal.sk_id);
}
