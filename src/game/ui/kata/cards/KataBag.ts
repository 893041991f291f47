import { strHtmlFormat } from '#core/base/strings';
import { errorTip_strGet } from '#core/base/tips';
import { singleton } from '#core/host/singleton';
import { askThen } from '#core/window/askThen';
import { s_sacrifice_price } from '#game/data/tables/s_sacrifice_price';
import { KataFlag } from '#game/flag/kata/KataFlag';
import { MsgCommon } from '#game/msg/MsgCommon';
import { RequestGuard } from '#game/msg/RequestGuard';
import { MainCommon } from '#game/ui/common/MainCommon';
import { getWnd } from '#game/ui/getWnd';
import { BuyType } from '#wire/BuyType';
import { Evt } from '#wire/Evt';
import { Item } from '#wire/Item';
import { byBagOrder } from './cardRules';
import { E_KATA_PKG_TYPE, isInExtraBag, isInMainBag, KATA_MAX_BAG, type KataInfo } from './KataInfo';
import { ZXKataMgr } from './ZXKataMgr';

const NO_MORE_PLACES = 320000455;
const BUY_PLACE = 320000456;
const BUY_EXTRA_PLACE = 320000481;

type Part = 'main' | 'extra';

/** What the main bag and the extra bag do alike: the order of their cells, and what a tap on one does. */
export class KataBag {
  static get Ins(): KataBag {
    return singleton(this);
  }

  private readonly buying = new RequestGuard(Evt.kataPositionAnswered);

  /** The opened positions in their order, then a 0 for each locked one. */
  cellsOf(part: Part): (KataInfo | 0)[] {
    const records = ZXKataMgr.Ins.records.filter(part === 'main' ? isInMainBag : isInExtraBag);
    const size = part === 'main' ? KATA_MAX_BAG : s_sacrifice_price.Ins.QueryMaxCount(BuyType.kataPlace) - KATA_MAX_BAG;
    records.sort(byBagOrder((kataCard) => KataFlag.Ins.GetFlag(kataCard)));
    return Array.from({ length: Math.max(size, records.length) }, (_, i) => records[i] ?? 0);
  }

  tapCell(part: Part, cell: KataInfo | 0): void {
    if (!cell) this.offerPlace(part);
    else if (cell.kataCard) getWnd('WndTipKata').Open(cell);
  }

  /** Positions open one after the other, so this offers the next one, whichever lock was tapped. */
  private offerPlace(part: Part): void {
    const opened = ZXKataMgr.Ins.GetMaxPos(E_KATA_PKG_TYPE.bag, part === 'extra');
    const price = s_sacrifice_price.Ins.QueryPrice(BuyType.kataPlace, opened, false);
    if (!price) {
      errorTip_strGet(NO_MORE_PLACES);
      return;
    }
    const buy = () => {
      if (MainCommon.CheckItemNum(Item.diamonds, price, true))
        this.buying.send(MsgCommon.CreateKataActivePos(E_KATA_PKG_TYPE.bag, opened + 1));
    };
    const question = strHtmlFormat(part === 'main' ? BUY_PLACE : BUY_EXTRA_PLACE, price);
    askThen(question, buy);
  }
}
