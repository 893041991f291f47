/** The boss that a guild is fighting. */
export class GuildBossInfo {
  /** The map of the boss; 0 until the server has sent it. */
  mapId = 0;
  maxHp = 0;
  curHp = 0;
  /** Whether the player has bought today's pack for money. */
  isCharge = false;

  get IsDeath(): boolean {
    return this.maxHp > 0 && this.curHp === 0;
  }

  Clear(): void {
    Object.assign(this, new GuildBossInfo());
  }
}
