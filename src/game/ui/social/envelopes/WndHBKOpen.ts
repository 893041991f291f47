import { singleton } from '#core/host/singleton';
import { rows } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import { IconInfoMgr } from '#game/data/IconInfoMgr';
import { MsgT7VQ2 } from '#game/msg/MsgT7VQ2';
import { IsMe } from '#game/ui/common/main/players';
import { playOnce } from '#game/ui/common/playOnce';
import { UIEffect } from '#game/ui/common/UIEffect';
import { WND } from '#game/ui/windows';
import { Group } from '#platform/ui/Group';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { ArrayCollection } from '#platform/ui/list/ArrayCollection';
import { Evt } from '#wire/Evt';
import { HBdropMgr } from './HBdropMgr';
import { luckiestOf, type RedPackageGet, type RedPackageInfo } from './RedPackageInfo';
import { senderParts, showSender } from './showSender';
import { WndHBKOpen_tbl } from './WndHBKOpen_tbl';

const parts = {
  ...senderParts,
  DataList: rows(WndHBKOpen_tbl),
  /** Shows the player's own share. `g_getNone` replaces it if he has none. */
  g_get: Group,
  g_getNone: Group,
  getNum: Label,
  getItemType: Image,
  item_eff: Group,
};

/** Shows an open envelope: the player's share, and those of all others. */
export class WndHBKOpen extends UIBase<typeof parts> {
  static get Ins(): WndHBKOpen {
    return singleton(this);
  }

  private redPackageInfo?: RedPackageInfo;
  private readonly takers = new ArrayCollection<RedPackageGet>();

  SetRedPackageInfo(envelope: RedPackageInfo | undefined): void {
    this.redPackageInfo = envelope;
  }

  Open(): void {
    UIMgr.Ins.OpenWindow(WND.WndHBKOpen);
  }

  OpenFor(envelope: RedPackageInfo): void {
    this.SetRedPackageInfo(envelope);
    this.Open();
  }

  IsLuckyGuy(name: string): boolean {
    return luckiestOf(this.takers.source)?.userName === name;
  }

  override OnCreateWindow(): void {
    this.ui.DataList.dataProvider = this.takers;
  }

  override OnInit(): void {
    this.AddObserver(Evt.redEnvelopeTakersArrived, this.OnUpdateUI);
    if (this.redPackageInfo) MsgT7VQ2.CreateRedPackageGetReq(this.redPackageInfo.idRedPackage).send();
  }

  override OnUpdateUI(): void {
    const { ui, redPackageInfo: envelope } = this;
    if (!envelope) return;
    showSender(ui, envelope);
    // Until the server has answered, these are the takers of another envelope.
    const held = HBdropMgr.Ins.GetRedPackageGetList();
    const takers = held?.idRedPackage === envelope.idRedPackage ? held.redPackageGet : undefined;
    this.takers.source = [...(takers ?? [])];
    const own = takers?.find(({ idUser }) => IsMe(idUser));
    UIEffect.DelSeqAni(ui.item_eff);
    visible(ui.g_get, !!own?.itemNum);
    visible(ui.g_getNone, !!takers && !own?.itemNum);
    if (!own?.itemNum) return;
    ui.getNum.text = String(own.itemNum);
    ui.getItemType.source = IconInfoMgr.Ins.QueryAny(own.itemType);
    playOnce(ui.item_eff, 'ui_khb');
    HBdropMgr.Ins.AddRedPackageHistoryData(envelope.idRedPackage);
  }

  override OnHideWindow(): void {
    UIEffect.DelSeqAni(this.ui.item_eff);
    this.takers.removeAll();
  }

  ReloginClearData(): void {
    this.redPackageInfo = undefined;
  }
}

registerWindow('WndHBKOpen', WndHBKOpen, parts, DIALOG);
