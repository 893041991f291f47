import { strFormat } from '#core/base/strings';
import { errorTip_strFormat, errorTip_strGet } from '#core/base/tips';
import { Observer } from '#core/host/Observer';
import { singleton } from '#core/host/singleton';
import type { UIBase } from '#core/window/UIBase';
import type { s_level_package_item } from '#game/data/tables/s_level_package';
import { s_level_package } from '#game/data/tables/s_level_package';
import { ZXComAttrMgr } from '#game/model/ZXComAttrMgr';
import { AttrObser } from '#game/msg/AttrObser';
import { CheckItemNum } from '#game/ui/common/main/spending';
import { getWnd } from '#game/ui/getWnd';
import { Attr } from '#wire/Attr';
import { Evt } from '#wire/Evt';
import type { InBuffer } from '#wire/InBuffer';

const ALL_TAKEN = 420000409;
const ALREADY_TAKEN = 420000410;
const NEEDS_LEVEL = 420000411;
const NEEDS_VIP = 420000412;
const PREVIOUS_FIRST = 420000413;

export interface LevPackageInfo {
  /** The level of the last package that was taken. */
  CurPackageLev: number;
}

/** Packages that the team's level unlocks. They must be taken in the order of their levels. */
export class ZXLevPackageMgr {
  static get Ins(): ZXLevPackageMgr {
    return singleton(this);
  }

  readonly mLevPackageInfo: LevPackageInfo = { CurPackageLev: 0 };

  constructor() {
    AttrObser.addEventListener(Attr.levelPackageLevel, () => this.DoUpd(), this);
  }

  IsOpen(): boolean {
    return true;
  }

  /** Whether there are packages that the player has not taken. With `tip`, he is told if there are none. */
  IsShowLevGift(tip = false): boolean {
    const isLeft = this.mLevPackageInfo.CurPackageLev < s_level_package.Ins.GetLastLev();
    if (!isLeft && tip) errorTip_strGet(ALL_TAKEN);
    return isLeft;
  }

  /** Whether the player has taken the package. */
  GetIsReach(row: s_level_package_item): boolean {
    return this.mLevPackageInfo.CurPackageLev >= row.sk_level;
  }

  /** Whether the player can take the package now. With `tip` he is told the reason if he cannot. `window` closes if the VIP tip opens. */
  GetCanReach(row: s_level_package_item | undefined, tip = false, window?: Pick<UIBase, 'SimpleClose'>): boolean {
    if (!row || !this.IsShowLevGift(tip)) return false;
    const refuse = (tell: () => void) => {
      if (tip) tell();
      return false;
    };
    const before = s_level_package.Ins.GetPre(row);
    if (this.GetIsReach(row)) return refuse(() => errorTip_strGet(ALREADY_TAKEN));
    if (lacksTeamLevel(row)) return refuse(() => errorTip_strFormat(NEEDS_LEVEL, row.sk_level));
    if (lacksVipLevel(row))
      return refuse(() => {
        getWnd('WndTipVipup').OpenFor(strFormat(NEEDS_VIP, row.sk_vip_lev), row.sk_vip_lev);
        window?.SimpleClose();
      });
    if (before && !this.GetIsReach(before)) return refuse(() => errorTip_strGet(PREVIOUS_FIRST));
    return !hasCost(row) || CheckItemNum(row.sk_item_type, row.sk_item_num, tip);
  }

  GetIsOneCanReach(): boolean {
    return s_level_package.Ins.QueryNextArr().some((row) => this.GetCanReach(row));
  }

  /** Reads the level of the last package from the player's attributes. */
  DoUpd(notify = true): void {
    this.mLevPackageInfo.CurPackageLev = ZXComAttrMgr.Ins.Query(Attr.levelPackageLevel, 0);
    if (notify) Observer.dispatchEvent(Evt.levelPackageChanged);
  }

  parseUserLevPackageInfo(_buf: InBuffer): void {
    this.DoUpd();
  }

  ReloginClearData(): void {
    this.mLevPackageInfo.CurPackageLev = 0;
  }
}

export const hasCost = (row: s_level_package_item): boolean => !!row.sk_item_type && !!row.sk_item_num;
export const lacksTeamLevel = (row: s_level_package_item): boolean => ZXComAttrMgr.Ins.Query(Attr.teamLevel, 0) < row.sk_level;
export const lacksVipLevel = (row: s_level_package_item): boolean => ZXComAttrMgr.Ins.Query(Attr.vipLevel, 0) < row.sk_vip_lev;
