/*
 * Lists the point rewards of one turntable and sends the claim for them. Open stores the turntable
 * before the window opens, since filling the list and claiming both depend on it. After new
 * turntable data arrives, LuckyRouletteMgr calls OnInfoArrived, which fills the list again if the
 * window is open.
 */
import { strGet } from '#core/base/strings';
import { singleton } from '#core/host/singleton';
import { MoveListFocus } from '#core/ui/listFocus';
import { fillList } from '#core/ui/lists';
import { rows } from '#core/ui/parts';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import { s_turntable_point } from '#game/data/tables/s_turntable_point';
import { MsgVD } from '#game/msg/MsgVD';
import { ClaimGuard } from '#game/msg/RequestGuard';
import { WND } from '#game/ui/windows';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { Evt } from '#wire/Evt';
import * as wire from '#wire/MsgVD';
import { WndLuckyRouletteGift_tbl } from './rows';
import { TURNTABLE_TYPE, TURNTABLES } from './turntables';

const TITLE = 22000334;

const parts = { DataList: rows(WndLuckyRouletteGift_tbl), banner: Image, title: Label };

/** What the points of a turntable bring, rung by rung. */
export class WndLuckyRouletteGift extends UIBase<typeof parts> {
  static get Ins(): WndLuckyRouletteGift {
    return singleton(this);
  }

  private type = TURNTABLE_TYPE.TT_TYPE_LUCK;
  private readonly claiming = new ClaimGuard(wire.parseUserTurntableInfo);

  Open(type: TURNTABLE_TYPE): void {
    this.type = type;
    UIMgr.Ins.OpenWindow(WND.WndLuckyRouletteGift);
  }

  override OnInit(): void {
    this.AddObserver(Evt.achievementClaimed, this.OnUpdateUI);
  }

  override OnUpdateUI(): void {
    const { ui, type } = this;
    ui.banner.source = TURNTABLES[type].banner;
    ui.title.text = strGet(TITLE);
    fillList(ui.DataList, s_turntable_point.Ins.Query(type));
    // Only a full update goes back to the top.
    MoveListFocus(ui.DataList, 0, 0);
  }

  OnInfoArrived(): void {
    // Refills the rows without moving the focus, unlike OnUpdateUI, so the list is not sent back
    // to its start after a claim.
    if (this.curSkin) fillList(this.ui.DataList, s_turntable_point.Ins.Query(this.type));
  }

  /**
   * The request names only the turntable and no rung, so the caller cannot choose which reward is
   * claimed.
   */
  claimNext(): void {
    this.claiming.send(MsgVD.CreateTurntablePointGiftReq(this.type));
  }
}

registerWindow('WndLuckyRouletteGift', WndLuckyRouletteGift, parts, DIALOG);
