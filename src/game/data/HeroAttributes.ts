/** Columns of a table that adds to a hero's four attributes, and to what each level adds to them. */
export abstract class HeroAttributes {
  declare sk_hp: number;
  declare sk_atk: number;
  declare sk_def: number;
  declare sk_spe: number;
  declare sk_hp_growth: number;
  declare sk_atk_growth: number;
  declare sk_def_growth: number;
  declare sk_spe_growth: number;

  /** Hit points, attack, defence, speed: everywhere in this order. */
  get arrAttr(): number[] {
    return [this.sk_hp || 0, this.sk_atk || 0, this.sk_def || 0, this.sk_spe || 0];
  }

  get arrGrowth(): number[] {
    return [this.sk_hp_growth || 0, this.sk_atk_growth || 0, this.sk_def_growth || 0, this.sk_spe_growth || 0];
  }
}
