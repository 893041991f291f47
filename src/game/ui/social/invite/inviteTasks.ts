/** The rules for invite tasks, which are the rows of `s_invite_task`. */

export enum InviteTaskType {
  /** Counts the invited players who have reached a level. */
  level = 1,
  /** Counts the invited players, including one whom the player has bought. */
  count = 2,
  /** Counts the invited players who have reached a map. */
  map = 3,
}

export enum InviteState {
  running = 1,
  claimable = 2,
  /** The reward was claimed as often as possible. */
  claimed = 3,
}

/** The first claim needs `goal`, the second one twice as much, and so on. */
export function stateOfTask(reached: number, goal: number, claims: number, allowed: number): InviteState {
  if (claims >= allowed && claims > 0) return InviteState.claimed;
  if (reached < goal * (claims + 1)) return InviteState.running;
  return allowed > claims ? InviteState.claimable : InviteState.claimed;
}

const PAGE = 4;

/**
 * Tasks about the number of invited players are shown in pages of four. This returns the page with the first unclaimed one. The very first
 * task is on no page, because it has a window of its own. `base`: the goal of the task before the page. The page's texts count from there.
 */
export function pageOfCountTasks<Row extends { sk_cond_val1: number }>(all: readonly Row[], isClaimed: (row: Row) => boolean) {
  const rest = all.slice(1);
  const lastStart = Math.max(0, rest.length - PAGE);
  const firstOpen = rest.findIndex((row) => !isClaimed(row));
  const start = firstOpen < 0 ? lastStart : PAGE * Math.floor(Math.min(firstOpen, lastStart) / PAGE);
  return { rows: rest.slice(start, start + PAGE), base: all.at(start)?.sk_cond_val1 ?? 0 };
}
