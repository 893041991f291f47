import { KeyedTable } from '../reader/KeyedTable';
import { TBDataMgr } from '../reader/TBDataMgr';
import { ZX_GLOBAL } from '../ZX_GLOBAL';

export class s_boss_dmg_lev_item {
  sk_id = 0;
  /** The damage that it takes. */
  sk_val_min = 0;
  sk_gift = 0;

  /** The badge of the level, and the font of its number. */
  GetLevImgObj(): { Ico: string; TextImg: string } {
    const { OPEN_SERVER_BOSS_STYLE_Lev: bounds, OPEN_SERVER_BOSS_STYLE: styles } = ZX_GLOBAL;
    const { Img: Ico, Font: TextImg } = styles[bounds.findIndex((bound) => this.sk_id <= bound)] ?? styles[styles.length - 1];
    return { Ico, TextImg };
  }
}

/** Levels of the damage to the open-server boss. */
export class s_boss_dmg_lev extends KeyedTable<s_boss_dmg_lev_item> {
  declare static readonly Ins: s_boss_dmg_lev;
  protected override readonly rowCls = s_boss_dmg_lev_item;

  QueryItem(level: number): s_boss_dmg_lev_item | undefined {
    return this.Query(level);
  }

  /** The level that a damage reaches; nobody is below the first. */
  QueryDmg(damage: number): s_boss_dmg_lev_item | undefined {
    return this.rows().findLast(({ sk_val_min }) => sk_val_min <= Math.max(damage, 0)) ?? this.Query(1);
  }

  /** The part of a damage that counts towards the next level. */
  GetRemainder(damage: number): number {
    const level = this.QueryDmg(damage)?.sk_id ?? 1;
    return level === 1 ? damage : damage - (this.Query(level - 1)?.sk_val_min ?? 0);
  }
}
TBDataMgr.DclIns(s_boss_dmg_lev, 's_boss_dmg_lev');
