import { strFormat } from '#core/base/strings';
import { gGameCfg } from '#core/host/GameCfg';
import { page } from '#core/host/page';
import { singleton } from '#core/host/singleton';
import { hostRectOver } from '#core/scene/miniGameScreen';
import { UIBase } from '#core/window/UIBase';
import { registerWindow } from '#core/window/WND_INFO';
import { MsgGuild } from '#game/msg/MsgGuild';
import { gamePF } from '#game/net/gamePF';
import { TimeSeviceGet } from '#game/net/TimeSeviceGet';
import { URLS } from '#game/net/URLS';
import type { MyGuildInfo } from '#game/ui/guild/home/guildRecords';
import { closeWithGuild } from '#game/ui/guild/home/guildWindows';
import { ZXGuildMgr } from '#game/ui/guild/home/ZXGuildMgr';
import { wallTime } from '#platform/time/clock';
import { Button } from '#platform/ui/controls/Button';
import { Label } from '#platform/ui/Label';
import { WECHAT } from './hostKinds';
import { placeOver } from './placeOver';

const BIND_GROUP = 560015566;
const JOIN_GROUP = 560015567;
/** The pause before WeChat's button appears. */
const OFFER_AFTER_MS = 100;
/** The top of WeChat's button is this far above the middle of `Btn_Yes`. */
const ABOVE_MIDDLE = 17;

const parts = { Content: Label, Btn_Yes: Button, Btn_No: Button };

/** Connects the guild with a group chat of WeChat, or lets the player join that. WeChat's own button for this covers `Btn_Yes`. */
export class WndWXQInfo extends UIBase<typeof parts> {
  static get Ins(): WndWXQInfo {
    return singleton(this);
  }

  private removeOffer?: () => void;
  /** Whether the guild had a group when WeChat's button was made. */
  private offeredBound?: number;

  override OnCreateWindow(): void {
    this.tap(this.ui.Btn_No, () => this.SimpleClose());
  }

  override OnInit(): void {
    closeWithGuild(this, this.OnGuildRecord);
  }

  override OnUpdateUI(): void {
    this.removeOffer?.();
    this.removeOffer = placeOver(this, this.ui.Btn_Yes, (rect) => (rect ? this.offerGroup() : this.withdrawOffer()), OFFER_AFTER_MS);
  }

  override OnHideWindow(): void {
    this.removeOffer?.();
  }

  /** The word that the group is bound may come when the dialog is open again. */
  private OnGuildRecord(): void {
    if (this.offeredBound !== undefined && ZXGuildMgr.Ins.GetMyGuildInfo()?.bindedWx !== this.offeredBound) this.OnUpdateUI();
  }

  private withdrawOffer(): void {
    this.offeredBound = undefined;
    page.zx_allsdk?.ExtendAPI('WXQ_CLOSE');
  }

  private offerGroup(): void {
    const { Content, Btn_Yes } = this.ui;
    const guild = ZXGuildMgr.Ins.GetMyGuildInfo();
    if (!guild || gamePF !== WECHAT) return;
    const { bindedWx, guildName, memberNum } = guild;
    this.offeredBound = bindedWx;
    Content.text = strFormat(bindedWx ? JOIN_GROUP : BIND_GROUP, guildName);
    const group = {
      nonceStr: String(wallTime()),
      timeStamp: TimeSeviceGet.Ins.NowRelSec,
      guildChatroomId: ChatRoomId(guild),
      guildName,
      guildMemberCount: memberNum,
      image: bindedWx ? URLS.WX_JOIN_WXQ_PNG : URLS.WX_CRT_WXQ_PNG,
      style: hostRectOver(Btn_Yes, Btn_Yes.height / 2 - ABOVE_MIDDLE),
    };
    page.zx_allsdk?.ExtendAPI(bindedWx ? 'JoinWXQ' : 'BindWXQ', group, () => this.OnBtnCB());
  }

  /** The callback does not tell whether the group was connected, so the channel is asked. */
  private OnBtnCB(): void {
    this.SimpleClose();
    const guild = ZXGuildMgr.Ins.GetMyGuildInfo();
    if (!guild) return;
    const tellServer = (isBound: unknown) => isBound && MsgGuild.CreateBindWxqSuc().send();
    page.zx_allsdk?.ExtendAPI('ISBindedWXQ', { guild_chatroom_id: ChatRoomId(guild) }, tellServer);
  }
}

/** Guilds of different servers can have the same id, but WeChat needs unique ones. */
const ChatRoomId = ({ idGuild }: MyGuildInfo): string => `${gGameCfg.group}_${idGuild}`;

// This window opens without an animation, because WeChat's button could not take part in it.
registerWindow('WndWXQInfo', WndWXQInfo, parts, { need_black: true });
