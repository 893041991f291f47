import { later } from '#core/host/later';

/** The player's heroes on the running map. */
export class RunTeams {
  AllStop(): void {
    later('RunTeams.AllStop');
  }
}
