import type { ValueOf } from '#wire/layout';
import type * as wire from '#wire/MsgGuild';

/** The bosses of a chapter stand in these slots. */
export const BOSS_SLOTS = [1, 2, 3, 4];

/** The chapter of the guild map that is being fought, with the HP of its bosses. */
export class GuildMapInfo {
  curChapter = 0;
  /** The chapter that the map was reset to; 0 for none. */
  resetChapter = 0;
  ResetType = 0;

  private readonly hp = new Map<number, number>();
  private readonly totalHp = new Map<number, number>();

  static from({ bosses, ...chapter }: ValueOf<typeof wire.SetMapInfo.body>): GuildMapInfo {
    const info = Object.assign(new GuildMapInfo(), chapter);
    for (const [i, { hp, totalHp }] of bosses.entries()) {
      info.SetHp(i + 1, hp);
      info.SetTotalHp(i + 1, totalHp);
    }
    return info;
  }

  SetHp(slot: number, hp: number): void {
    if (BOSS_SLOTS.includes(slot)) this.hp.set(slot, hp);
  }

  SetTotalHp(slot: number, hp: number): void {
    if (BOSS_SLOTS.includes(slot)) this.totalHp.set(slot, hp);
  }

  GetHp(slot: number): number {
    return this.hp.get(slot) ?? 0;
  }

  GetTotalHp(slot: number): number {
    return this.totalHp.get(slot) ?? 0;
  }

  GetCurBossHp(): number {
    return BOSS_SLOTS.reduce((sum, slot) => sum + this.GetHp(slot), 0);
  }

  GetTotalBossHp(): number {
    return BOSS_SLOTS.reduce((sum, slot) => sum + this.GetTotalHp(slot), 0);
  }
}
