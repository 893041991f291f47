/*
 * Shows the holders of the first three places as models with names, and lets the player like each
 * of them. The base class calls showHolders on every full update and whenever standings, figures
 * or rankings arrive; showHolders ends with PartUI_Like, which can also run alone when only likes
 * have changed. A tap goes through OnBtnLike to the server, and the counts are drawn again once a
 * change of likes is announced. The barrage switch has no state of its own here and follows the
 * main window.
 */
import { errorTip_strGet } from '#core/base/tips';
import { singleton } from '#core/host/singleton';
import { each } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { registerWindow } from '#core/window/WND_INFO';
import { s_toptenz_like_reward } from '#game/data/tables/s_toptenz_like_reward';
import { PKMasterFlag } from '#game/flag/pvp/PKMasterFlag';
import { ZXComAttrMgr } from '#game/model/ZXComAttrMgr';
import type { Heard } from '#game/msg/EventData';
import { MsgVD } from '#game/msg/MsgVD';
import { ClaimGuard } from '#game/msg/RequestGuard';
import { MainCommon } from '#game/ui/common/MainCommon';
import { tmpMdParams } from '#game/ui/common/ModelParams';
import { UIEffect } from '#game/ui/common/UIEffect';
import { UIMapRole } from '#game/ui/common/UIMapRole';
import { WND } from '#game/ui/windows';
import { Button } from '#platform/ui/controls/Button';
import { CheckBox } from '#platform/ui/controls/CheckBox';
import { Label } from '#platform/ui/Label';
import { UIComponent } from '#platform/ui/UIComponent';
import { Attr } from '#wire/Attr';
import { Evt } from '#wire/Evt';
import { hallParts } from '../guessing/hallParts';
import { ZXLikedMgr } from '../rankings/ZXLikedMgr';
import { PODIUM } from './editions';
import { StandingsPage } from './StandingsPage';
import { WndPKMasterMain } from './WndPKMasterMain';

const LIKES_USED_UP = 30000020;
const NOT_YOURSELF = 30000021;

const parts = {
  ...hallParts,
  g_pos: each(UIComponent, 1, 3),
  pos_name: each(Label, 1, 3),
  pos_role: each(UIMapRole, 1, 3),
  pos_like: each(Button, 1, 3),
  pos_none: each(UIComponent, 1, 3),
  my_like: Label,
  btnBarrrage: Button,
  check_barrage: CheckBox,
};

/** The first three places of the server's own tournament. Players can like them. */
export class WndPKMasterEnding extends StandingsPage<typeof parts> {
  static get Ins(): WndPKMasterEnding {
    return singleton(this);
  }

  /**
   * Tied to the same event that OnLikesChanged observes, so the answer to a like also refreshes
   * the buttons.
   */
  private readonly liking = new ClaimGuard(Evt.ownLikesChanged);

  protected get window(): number {
    return WND.WndPKMasterEnding;
  }

  override OnCreateWindow(): void {
    super.OnCreateWindow();
    this.tap(this.ui.pos_like, (place) => this.OnBtnLike(place));
    this.tap(this.ui.btnBarrrage, () => WndPKMasterMain.Ins.OnBtnBarrage());
    this.tap(this.ui.check_barrage, () => this.OnCheckBarrage());
  }

  override OnInit(): void {
    for (const event of [Evt.likeCountChanged, Evt.ownLikesChanged]) this.AddObserver(event, this.OnLikesChanged);
    super.OnInit();
    // The setting belongs to the main window and may have changed since this tab was last open, so
    // the box is set on each OnInit.
    this.ui.check_barrage.selected = WndPKMasterMain.Ins.GetBarrageOpen();
  }

  override AskServer(): void {
    super.AskServer();
    MsgVD.CreateToptenzLikedList(this.mTopType).send();
  }

  protected showHolders(): void {
    const { ui } = this;
    for (const place of PODIUM) {
      // A place without an entry, or with an entry whose details are absent, is shown as vacant.
      const holder = this.data.GetAllPosInfo().get(place)?.PData;
      visible(ui.g_pos[place], !!holder);
      visible(ui.pos_like[place], !!holder);
      visible(ui.pos_none[place], !holder);
      if (holder) {
        MainCommon.SetUserNameWithGrowthVip(ui.pos_name[place], holder.name, holder.growthVip);
        UIEffect.SetModel(ui.pos_role[place], tmpMdParams.get().CardType(holder.cardType));
      } else UIEffect.DelModel(ui.pos_role[place]);
    }
    // Counts and button states depend on who holds each place, so they have to follow every change
    // of holders.
    this.PartUI_Like();
  }

  private PartUI_Like(): void {
    const { ui, mTopType } = this;
    const likes = ZXLikedMgr.Ins;
    // Goes over vacant places too, with the id 0. Their buttons are hidden by showHolders.
    for (const [place, button] of ui.pos_like.entries()) {
      button.label = String(likes.GetBelikeNum(mTopType, this.holderOf(place)));
      button.enabled = !likes.CheckUserDolike(mTopType, this.holderOf(place));
    }
    ui.my_like.text = String(likes.GetBelikeNum(mTopType, ZXComAttrMgr.Ins.Query(Attr.roleId)));
  }

  /**
   * Returns 0 for a vacant place, so callers can pass the result on without a check.
   */
  private holderOf(place: number): number {
    return this.data.GetAllPosInfo().get(place)?.idUser ?? 0;
  }

  private OnLikesChanged({ data }: Heard<'likeCountChanged' | 'ownLikesChanged'>): void {
    // Likes of other rankings arrive through the same events. An event without data is dropped
    // here as well, since undefined equals no type.
    if (data?.eType !== this.mTopType) return;
    PKMasterFlag.Ins.Notify();
    this.PartUI_Like();
  }

  private OnBtnLike(place: number): void {
    const { mTopType } = this;
    const row = s_toptenz_like_reward.Ins.Query(mTopType);
    // Without a row in the table there is no limit to check against, so the tap has no effect.
    if (!row) return;
    // The limit applies to all likes given in this ranking, not to one holder. With a sk_max_count
    // of 3, the fourth tap is refused. This is checked first, so a player at the limit gets this
    // message even on his own place.
    if (ZXLikedMgr.Ins.GetUserDolikeNum(mTopType) >= row.sk_max_count) errorTip_strGet(LIKES_USED_UP);
    else if (MainCommon.IsMe(this.holderOf(place))) errorTip_strGet(NOT_YOURSELF);
    else this.liking.send(MsgVD.CreateUserToptenzLikeReq(this.holderOf(place), mTopType));
  }

  private OnCheckBarrage(): void {
    const main = WndPKMasterMain.Ins;
    main.SetBarrage(!main.GetBarrageOpen());
    // Reads the state back from the main window, so the box shows what is in force there and not
    // what the tap itself did to the box.
    this.ui.check_barrage.selected = main.GetBarrageOpen();
  }
}

registerWindow('WndPKMasterEnding', WndPKMasterEnding, parts);
