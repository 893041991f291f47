/** The columns of tables that raise a hero's four attributes, and the growth of these attributes with each level. */
export abstract class HeroAttributes {
  sk_hp = 0;
  sk_atk = 0;
  sk_def = 0;
  sk_spe = 0;
  sk_hp_growth = 0;
  sk_atk_growth = 0;
  sk_def_growth = 0;
  sk_spe_growth = 0;

  /** Always in this order: hit points, attack, defence, speed. */
  get arrAttr(): number[] {
    return [this.sk_hp || 0, this.sk_atk || 0, this.sk_def || 0, this.sk_spe || 0];
  }

  get arrGrowth(): number[] {
    return [this.sk_hp_growth || 0, this.sk_atk_growth || 0, this.sk_def_growth || 0, this.sk_spe_growth || 0];
  }
}
