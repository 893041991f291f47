import { Observer } from '#core/host/Observer';
import { singleton } from '#core/host/singleton';
import { s_item_compose } from '#game/data/tables/s_item_compose';
import { s_item_type } from '#game/data/tables/s_item_type';
import { ZXComAttrMgr } from '#game/model/ZXComAttrMgr';
import { ZxUserReuseMgr } from '#game/model/ZxUserReuseMgr';
import { AttrObser } from '#game/msg/AttrObser';
import { Evt } from '#wire/Evt';
import { ZXFlagBase } from '../ZXFlagBase';

/** Package types, each a page of the bag. */
const [CHIPS, USABLE] = [2, 4];
/** Gifts that are opened step by step. */
const [FIRST_REUSABLE, LAST_REUSABLE] = [851, 875];

/** The dots for items in the bag that can be used or combined. */
export class BagFlag extends ZXFlagBase {
  static get Ins(): BagFlag {
    return singleton(this);
  }

  private readonly FlagCache = new Set<number>();
  /** Whether there is a package with a choice. It sets a dot on its page, but not on the bag, because many players keep it on purpose. */
  private FlagMulti = false;

  override Init(): boolean {
    Observer.addEventListenerGroup([Evt.itemUsed, Evt.reuseGiftArrived, Evt.reuseGiftRemoved], this.Notify, this);
    for (const packageType of [CHIPS, USABLE]) AttrObser.addEventListenerPackage(packageType, this.Notify, this);
    this.DoUpdate();
    return super.Init();
  }

  override DoUpdate(): void {
    const usable = ZXComAttrMgr.Ins.GetItemInfoList(USABLE).flatMap(({ TypeID }) => s_item_type.Ins.Query(TypeID) ?? []);
    this.FlagMulti = usable.some((row) => row.sk_multi_choice_package_id);
    this.FlagCache.clear();
    if (hasReusable() || usable.some((row) => !row.sk_multi_choice_package_id)) this.FlagCache.add(USABLE);
    if (hasFullChips()) this.FlagCache.add(CHIPS);
  }

  AllFlag(): boolean {
    return this.FlagCache.size > 0;
  }

  GetFlag(packageType: number): boolean {
    return this.FlagCache.has(packageType) || (packageType === USABLE && this.FlagMulti);
  }
}

function hasReusable(): boolean {
  for (let type = FIRST_REUSABLE; type <= LAST_REUSABLE; type++) if (ZxUserReuseMgr.Ins.GetFlag(type)) return true;
  return false;
}

function hasFullChips(): boolean {
  return ZXComAttrMgr.Ins.GetItemInfoList(CHIPS).some(({ TypeID, Amount }) => {
    const row = s_item_compose.Ins.Query(TypeID);
    return !!row && Amount >= row.sk_item_num;
  });
}
