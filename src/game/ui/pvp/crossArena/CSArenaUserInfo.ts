/** The player's standing in the cross-server arena. */
export class CSArenaUserInfo {
  /** The player's tier; 0 for none. */
  nRank = 0;
  nScore = 0;
  /** Players or robots; 0 for an empty slot. */
  idMatchUser1 = 0;
  idMatchUser2 = 0;
  idMatchUser3 = 0;
  /** When the opponents were last refreshed, as a stamp of the server. */
  nRefreshTime = 0;
  /** Not 0 once this season's privilege is bought. */
  nPrivilegeState = 0;
  /** The highest tiers whose gifts are claimed. */
  nNormalGiftPhase = 0;
  nPrivilegeGiftPhase = 0;
  /** Not 0 while the server is looking for new opponents. */
  bDuringMatch = 0;

  get arrTargetID(): number[] {
    return [this.idMatchUser1, this.idMatchUser2, this.idMatchUser3];
  }

  /** Whether a tier that he has reached still has a gift for him. */
  hasGiftAt(tier: number): boolean {
    return tier <= this.nRank && tier > this.claimedUpTo;
  }

  /** The highest tier of which he has all that he is entitled to. */
  get claimedUpTo(): number {
    return this.nPrivilegeState ? Math.min(this.nNormalGiftPhase, this.nPrivilegeGiftPhase) : this.nNormalGiftPhase;
  }
}
