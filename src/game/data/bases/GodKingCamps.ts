/** The cost of making a god king from two heroes, and the two camps to which he can belong. */
export class GodKingCamps {
  sk_camp1 = 0;
  sk_camp2 = 0;
  // The chances of the two camps, in hundredths of a percent.
  sk_camp_rate1 = 0;
  sk_camp_rate2 = 0;
  sk_cost_item = 0;
  sk_cost_num = 0;

  GetCamp(index: number): number {
    return index === 0 ? this.sk_camp1 : this.sk_camp2;
  }

  /** The chance of a camp; 0 if it is neither of the two. */
  GetRate(camp: number): number {
    if (camp === this.sk_camp1) return this.sk_camp_rate1;
    return camp === this.sk_camp2 ? this.sk_camp_rate2 : 0;
  }
}
