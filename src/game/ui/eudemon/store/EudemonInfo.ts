/** A eudemon, as far as others show it. Attributes are 1 strength, 2 mana, 3 guard, 4 recovery, 5 dexterity. */
export interface EudemonInfo {
  readonly nType: number;
  /** Types that awaken alike. */
  readonly GroupType: number;
  /** 0 for one that nobody has. */
  readonly idEudemon: number;
  /** When it came, in seconds. */
  readonly u32Time: number;
  readonly u8PowerLev: number;
  readonly u8PassiveLev: number;
  /** Its own skill: type × 1000 + level. */
  readonly u32ActiveSkill: number;
  /** What its power skill has become; 0 for nothing. */
  readonly u32EvolutionMagicId: number;
  /** A bit for each evolution that it has unlocked. */
  readonly u32ActiveEvolutionFlag: number;
  readonly u32HeartStar: number;
  readonly bIsAwake: boolean;
  /** Its aptitude. */
  readonly TotalInt: number;

  GetName(): string;
  GetVal(attribute: number): number;
  /** With what its awakening adds. */
  GetAllVal(attribute: number): number;
  /** Of the range that its type has. */
  GetCalcPercent(value: number, type: number, attribute: number): number;
  GetAwakeAddUp(attribute: number): number;
  // What others that it has swallowed, and its heart, add in percent.
  GetSwallowAddUp(attribute: number): number;
  GetHeartAddUp(): number;
  /** Slots are 1 passive, 2 power, 3 active, 4 awakening. */
  GetSkillID(slot: number): number;
  GetSkillLev(slot: number): number;
  GetSkillNum(): number;
  GetMaxPowerLev(): number;
  GetMaxPassiveLev(): number;
  GetSQua(): number;
  /** "1" in the looks of its awakening, else empty. */
  GetSetSkin(): string;
}
