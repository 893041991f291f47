/** The rules of the invite tasks, the rows of `s_invite_task`. */

export enum InviteTaskType {
  /** Invited players who have reached a level. */
  level = 1,
  /** Invited players, a bought one included. */
  count = 2,
  /** Invited players who have reached a map. */
  map = 3,
}

export enum InviteState {
  running = 1,
  claimable = 2,
  /** Claimed as often as its row allows. */
  claimed = 3,
}

/** A task that can be claimed again asks for its goal once more for each claim. */
export function stateOfTask(reached: number, goal: number, claims: number, allowed: number): InviteState {
  if (claims >= allowed && claims > 0) return InviteState.claimed;
  if (reached < goal * (claims + 1)) return InviteState.running;
  return allowed > claims ? InviteState.claimable : InviteState.claimed;
}

const PAGE = 4;

/**
 * The four tasks of the invitee count that the player is at. The very first task has a window of its own and stands on no page.
 * `base` is the goal before the page, from which its texts count on.
 */
export function pageOfCountTasks<Row extends { sk_cond_val1: number }>(all: readonly Row[], isClaimed: (row: Row) => boolean) {
  const rest = all.slice(1);
  const lastStart = Math.max(0, rest.length - PAGE);
  const firstOpen = rest.findIndex((row) => !isClaimed(row));
  const start = firstOpen < 0 ? lastStart : PAGE * Math.floor(Math.min(firstOpen, lastStart) / PAGE);
  return { rows: rest.slice(start, start + PAGE), base: all.at(start)?.sk_cond_val1 ?? 0 };
}
