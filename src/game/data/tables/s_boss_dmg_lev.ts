import { KeyedTable } from '../reader/KeyedTable';
import { TBDataMgr } from '../reader/TBDataMgr';
import { ZX_GLOBAL } from '../ZX_GLOBAL';

export class s_boss_dmg_lev_item {
  sk_id = 0;
  /** The least damage for the level. */
  sk_val_min = 0;
  sk_gift = 0;

  /** The picture of the level's badge, and the font of its number. */
  GetLevImgObj(): { Ico: string; TextImg: string } {
    const { OPEN_SERVER_BOSS_STYLE_Lev: bounds, OPEN_SERVER_BOSS_STYLE: styles } = ZX_GLOBAL;
    const { Img: Ico, Font: TextImg } = styles[bounds.findIndex((bound) => this.sk_id <= bound)] ?? styles[styles.length - 1];
    return { Ico, TextImg };
  }
}

/** Reward levels for the damage to the open-server boss. */
export class s_boss_dmg_lev extends KeyedTable<s_boss_dmg_lev_item> {
  declare static readonly Ins: s_boss_dmg_lev;
  protected override readonly rowCls = s_boss_dmg_lev_item;

  QueryItem(level: number): s_boss_dmg_lev_item | undefined {
    return this.Query(level);
  }

  /** The level for a damage, at least the first one. */
  QueryDmg(damage: number): s_boss_dmg_lev_item | undefined {
    return this.rows().findLast(({ sk_val_min }) => sk_val_min <= Math.max(damage, 0)) ?? this.Query(1);
  }

  /** The damage above the start of the previous level. */
  GetRemainder(damage: number): number {
    const level = this.QueryDmg(damage)?.sk_id ?? 1;
    return level === 1 ? damage : damage - (this.Query(level - 1)?.sk_val_min ?? 0);
  }
}
TBDataMgr.DclIns(s_boss_dmg_lev, 's_boss_dmg_lev');
