/** What making a god king of two heroes takes. He comes from one of two camps. */
export class GodKingCamps {
  sk_camp1 = 0;
  sk_camp2 = 0;
  // Hundredths of a percent.
  sk_camp_rate1 = 0;
  sk_camp_rate2 = 0;
  sk_cost_item = 0;
  sk_cost_num = 0;

  GetCamp(index: number): number {
    return index === 0 ? this.sk_camp1 : this.sk_camp2;
  }

  /** 0 for any other camp. */
  GetRate(camp: number): number {
    if (camp === this.sk_camp1) return this.sk_camp_rate1;
    return camp === this.sk_camp2 ? this.sk_camp_rate2 : 0;
  }
}
