/** Positions of the main bag; those above form the extra bag. */
export const KATA_MAX_BAG = 20;
/** The number of positions for equipped cards. */
export const KATA_MAX_POS = 9;
export const KATA_MAX_STAR = 3;

export enum E_KATA_PKG_TYPE {
  none = 0,
  /** The positions for equipped cards. */
  inpos = 1,
  bag = 2,
}

/** An opened position and its card. The object stays the same when the card changes, so windows may keep it. */
export class KataInfo {
  constructor(
    public pkgType = E_KATA_PKG_TYPE.none,
    /** Counted from 1. */
    public pos = 0,
    /** The card at this position; 0 while the position is empty. */
    public kataCard = 0,
  ) {}

  Reset(): void {
    this.pkgType = E_KATA_PKG_TYPE.none;
    this.pos = 0;
    this.kataCard = 0;
  }
}

export const isEquipped = ({ pkgType }: KataInfo): boolean => pkgType === E_KATA_PKG_TYPE.inpos;
export const isInMainBag = ({ pkgType, pos }: KataInfo): boolean => pkgType === E_KATA_PKG_TYPE.bag && pos <= KATA_MAX_BAG;
export const isInExtraBag = ({ pkgType, pos }: KataInfo): boolean => pkgType === E_KATA_PKG_TYPE.bag && pos > KATA_MAX_BAG;
