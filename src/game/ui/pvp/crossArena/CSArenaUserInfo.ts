/** The player's standing in the cross-server arena. */
export class CSArenaUserInfo {
  /** The player's tier; 0 for none. */
  nRank = 0;
  nScore = 0;
  /** The ids of the three opponents: players, or robots; 0 for an empty slot. */
  idMatchUser1 = 0;
  idMatchUser2 = 0;
  idMatchUser3 = 0;
  /** When the opponents were last refreshed, as a timestamp of the server. */
  nRefreshTime = 0;
  /** Not 0 if the player has bought this season's privilege. */
  nPrivilegeState = 0;
  /** The highest tier whose normal gift is claimed, and the highest one whose privilege gift is. */
  nNormalGiftPhase = 0;
  nPrivilegeGiftPhase = 0;
  /** Not 0 while the server is searching for new opponents. */
  bDuringMatch = 0;

  get arrTargetID(): number[] {
    return [this.idMatchUser1, this.idMatchUser2, this.idMatchUser3];
  }

  /** Whether the player can claim a gift of this tier. */
  hasGiftAt(tier: number): boolean {
    return tier <= this.nRank && tier > this.claimedUpTo;
  }

  /** The highest tier of which the player has claimed all gifts that he can get. Those of the privilege count only if he has it. */
  get claimedUpTo(): number {
    return this.nPrivilegeState ? Math.min(this.nNormalGiftPhase, this.nPrivilegeGiftPhase) : this.nNormalGiftPhase;
  }
}
