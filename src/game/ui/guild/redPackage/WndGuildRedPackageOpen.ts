/*
 * Opens a red package, takes the player's share if he can have one, and shows who got what. Open
 * first makes sure that the log of takes is complete, then takeOrShow either asks the server for a
 * share or goes straight on, and show records the package and opens the window. OnInit and
 * OnUpdateUI read the two fields that show has set. While the window is up, changes to the shown
 * package redraw it.
 */
import { errorTip_strGet } from '#core/base/tips';
import { singleton } from '#core/host/singleton';
import { ResetAnimationGroup } from '#core/ui/animations';
import { fillList } from '#core/ui/lists';
import { rows } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import { IconInfoMgr } from '#game/data/IconInfoMgr';
import { ItemBase } from '#game/data/ItemBase';
import { NumValFormate } from '#game/data/text/numberTexts';
import { AMDynInfoMgr } from '#game/model/AMDynInfoMgr';
import type { Heard } from '#game/msg/EventData';
import { MsgT7VQ2 } from '#game/msg/MsgT7VQ2';
import { ClaimGuard } from '#game/msg/RequestGuard';
import { tmpHeadParam } from '#game/ui/common/HeadParam';
import { head } from '#game/ui/common/head';
import { SetUserNameWithGrowthVip } from '#game/ui/common/main/colours';
import { WND } from '#game/ui/windows';
import { Events } from '#platform/events/GameEvent';
import { Component } from '#platform/ui/Component';
import { Group } from '#platform/ui/Group';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { TweenGroup } from '#platform/ui/TweenGroup';
import { UIComponent } from '#platform/ui/UIComponent';
import { Evt } from '#wire/Evt';
import { closeWithGuild } from '../home/guildWindows';
import { ZXGuildMgr } from '../home/ZXGuildMgr';
import { originText } from './packageLooks';
import { type GuildRedPackageInfo, isEmptied, kindOf } from './redPackages';
import { WndGuildRedPackageOpen_tbl } from './WndGuildRedPackageOpen_tbl';

const NOT_TAKEN = 320000192;

const parts = {
  head: Component,
  ownerName: Label,
  owner_rmb: Label,
  max_num: Label,
  total_get: Label,
  get_over: UIComponent,
  g_itemw: Group,
  item_icon2: Image,
  item_num2: Label,
  list: rows(WndGuildRedPackageOpen_tbl),
  open1: TweenGroup,
  over: TweenGroup,
};

/** An opened red package: the player's share, and everybody else's. */
export class WndGuildRedPackageOpen extends UIBase<typeof parts> {
  static get Ins(): WndGuildRedPackageOpen {
    return singleton(this);
  }

  /**
   * Holds the callback for a requested log until the event with the changed logs arrives.
   */
  private readonly readingLog = new ClaimGuard(Evt.guildRedPackageLogsChanged);
  /**
   * Busy from the request for a share until its answer, which blocks Open in the meantime.
   */
  private readonly taking = new ClaimGuard(Evt.guildRedPackageTakeAnswered);
  private idShown = 0;
  /**
   * Chooses between the opening animation and the finished state when the window is set up.
   */
  private playsOpening = false;

  /** Opens a package. If the player can have a share of it, he gets that first. Until then no other package opens in its place. */
  Open(id: number, playTween = false): void {
    const info = ZXGuildMgr.Ins.GetRPInfo(id);
    if (!info || this.taking.busy) return;
    // The log is complete once it has as many entries as there were takes. With 5 takes and 3
    // entries it is requested; with 5 entries it is not. An untouched package has 0 of both and
    // needs no request either.
    if ((ZXGuildMgr.Ins.GetRPLog(id)?.length ?? 0) >= info.receivedNum) this.takeOrShow(info, playTween);
    else {
      // The event lists the packages whose logs changed, so the package goes on only if it is
      // among them.
      const onLog = (ids: readonly number[]) => ids.includes(id) && this.takeOrShow(info, playTween);
      this.readingLog.send(MsgT7VQ2.CreateGuildRedPackageQueryLog(id), onLog);
    }
  }

  /** The player's share, if he has one. */
  GetAvgItem(): ItemBase[] {
    const share = ZXGuildMgr.Ins.GetMyRedGetLog(this.idShown);
    // A list of one or none, because the same result is also handed on as a list of gained items.
    return share ? [new ItemBase(share.itemType, share.itemNum)] : [];
  }

  IsMaxRed(id: number, position: number): boolean {
    // Both numbers count from zero, so the row's position in the log can be compared directly.
    return position === ZXGuildMgr.Ins.GetRPInfo(id)?.luckNum;
  }

  override OnCreateWindow(): void {
    // The gained item is passed on only when the opening animation has finished. A package opened
    // without that animation passes nothing on.
    this.AddCtrlLsn(this.ui.open1, () => AMDynInfoMgr.Ins.SetCache(this.GetAvgItem(), true), Events.COMPLETE);
  }

  override OnInit(): void {
    closeWithGuild(this);
    this.AddObserver(Evt.guildRedPackagesChanged, this.OnChanged);
    this.AddObserver(Evt.guildRedPackageLogsChanged, this.OnChanged);
    // Must follow show, which sets the flag. The opening starts from its beginning; without it the
    // group for the finished state is reset instead.
    ResetAnimationGroup(this.playsOpening ? this.ui.open1 : this.ui.over);
    if (this.playsOpening) this.PlayUITween(this.ui.open1, 0);
  }

  override OnUpdateUI(): void {
    const { ui } = this;
    const info = ZXGuildMgr.Ins.GetRPInfo(this.idShown);
    // The package may be gone from ZXGuildMgr by the time of a redraw; the window then keeps what
    // it shows.
    if (!info) return;
    const [share] = this.GetAvgItem();
    const face = tmpHeadParam.get().SetPlayerID(info.idOwner).SetCardType(info.ownerLookface);
    head.SetHead(ui.head, face.SetLev(info.ownerLev).SetSvip(info.ownerVip).SetDecorate(info.lookFaceFrame));
    SetUserNameWithGrowthVip(ui.ownerName, info.ownerName, info.ownerGroupVip);
    ui.owner_rmb.text = originText(info);
    // luckNum counts from zero and players count from one: a luckNum of 3 is shown as 4 and marks
    // the row with index 3.
    ui.max_num.text = String(info.luckNum + 1);
    // An unknown kind gives 0 as the total instead of failing.
    ui.total_get.text = `${info.receivedNum}/${kindOf(info)?.sk_num ?? 0}`;
    // Only for a player who came too late: he has no share and none is left. With a share, the
    // item is shown instead.
    visible(ui.get_over, !share && isEmptied(info));
    visible(ui.g_itemw, !!share);
    if (share) ui.item_icon2.source = IconInfoMgr.Ins.QueryItem(share.itemType);
    ui.item_num2.text = NumValFormate(share?.itemNum ?? 0);
    // A log that has not been loaded gives an empty list. Its order must stay as it is, since the
    // mark for the best share goes by position.
    fillList(ui.list, ZXGuildMgr.Ins.GetRPLog(this.idShown) ?? [], this.idShown);
  }

  override OnHideWindow(): void {
    ResetAnimationGroup(this.ui.open1);
  }

  ReloginClearData(): void {
    this.idShown = 0;
    this.playsOpening = false;
  }

  private takeOrShow(info: GuildRedPackageInfo, playTween: boolean): void {
    const { idRedPackage: id } = info;
    const kind = kindOf(info);
    // Without its kind the type for the request is missing, so nothing opens.
    if (!kind) return;
    // Checked here and not in Open, because the log may have had to be fetched first. When a share
    // is granted the opening is played whatever playTween says; when it is refused the player gets
    // a tip and the window does not open.
    if (!ZXGuildMgr.Ins.CheckRPCanGet(id, true, true)) this.show(id, playTween);
    else
      this.taking.send(MsgT7VQ2.CreateGuildRedPackageGet(id, kind.sk_type), (ok) =>
        ok ? this.show(id, true) : errorTip_strGet(NOT_TAKEN),
      );
  }

  private show(id: number, playsOpening: boolean): void {
    // Both fields have to be set before the window opens, because OnInit and OnUpdateUI read them.
    this.idShown = id;
    this.playsOpening = playsOpening;
    UIMgr.Ins.OpenRefresh(WND.WndGuildRedPackageOpen);
  }

  private OnChanged({ data: ids }: Heard<'guildRedPackagesChanged' | 'guildRedPackageLogsChanged'>): void {
    // News about other packages, or news without ids, causes no redraw.
    if (ids?.includes(this.idShown)) this.OnUpdateUI();
  }
}

registerWindow('WndGuildRedPackageOpen', WndGuildRedPackageOpen, parts, DIALOG);
