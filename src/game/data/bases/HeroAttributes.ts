/** Columns of a table that adds to a hero's four attributes, and to what each level adds to them. */
export abstract class HeroAttributes {
  sk_hp = 0;
  sk_atk = 0;
  sk_def = 0;
  sk_spe = 0;
  sk_hp_growth = 0;
  sk_atk_growth = 0;
  sk_def_growth = 0;
  sk_spe_growth = 0;

  /** Hit points, attack, defence, speed: everywhere in this order. */
  get arrAttr(): number[] {
    return [this.sk_hp || 0, this.sk_atk || 0, this.sk_def || 0, this.sk_spe || 0];
  }

  get arrGrowth(): number[] {
    return [this.sk_hp_growth || 0, this.sk_atk_growth || 0, this.sk_def_growth || 0, this.sk_spe_growth || 0];
  }
}
