/**
 * The board round, from 1, at which the player may next choose more prizes; 0 when there is none.
 * `steps` are the rounds at which that number changes: of 1, 4 and 8, round 1 looks ahead to 4, and round 4 to 8.
 */
export function nextStep(steps: readonly number[], round: number): number {
  return steps.slice(1).find((step) => !step || round < step) ?? 0;
}
