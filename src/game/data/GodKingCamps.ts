/** What making a god king of two heroes takes. He comes from one of two camps. */
export class GodKingCamps {
  declare sk_camp1: number;
  declare sk_camp2: number;
  // Hundredths of a percent.
  declare sk_camp_rate1: number;
  declare sk_camp_rate2: number;
  declare sk_cost_item: number;
  declare sk_cost_num: number;

  GetCamp(index: number): number {
    return index === 0 ? this.sk_camp1 : this.sk_camp2;
  }

  /** 0 for any other camp. */
  GetRate(camp: number): number {
    if (camp === this.sk_camp1) return this.sk_camp_rate1;
    return camp === this.sk_camp2 ? this.sk_camp_rate2 : 0;
  }
}
