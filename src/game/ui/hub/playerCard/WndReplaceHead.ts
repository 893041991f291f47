import { strGet } from '#core/base/strings';
import { errorTip_strGet } from '#core/base/tips';
import { singleton } from '#core/host/singleton';
import { MoveListFocus } from '#core/ui/listFocus';
import { rows } from '#core/ui/parts';
import { askThen } from '#core/window/askThen';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import { s_user_lookface } from '#game/data/tables/s_user_lookface';
import { UserLookfaceFlag } from '#game/flag/hub/UserLookfaceFlag';
import { gPlatUserInfo } from '#game/model/PlatformUserInfo';
import { ZXComAttrMgr } from '#game/model/ZXComAttrMgr';
import type { Heard } from '#game/msg/EventData';
import { MsgVD } from '#game/msg/MsgVD';
import { RequestGuard } from '#game/msg/RequestGuard';
import { WND } from '#game/ui/windows';
import { ArrayCollection } from '#platform/ui/list/ArrayCollection';
import { Attr } from '#wire/Attr';
import { Evt } from '#wire/Evt';
import { Subscriptions } from '../Subscriptions';
import { type HeadSection, WndReplaceHeadTbl } from './WndReplaceHeadTbl';
import { PLATFORM_AVATAR } from './WndReplaceHeadTbl_Head';

const PLATFORM_HEAD = 550010819;
const FREE_HEADS = 22000015;
const HERO_HEADS = 22000016;
const REFUSED = 22000011;
const CHANGED = 22000012;
const REALLY_CHANGE = 22000014;
/** The set of attributes that holds the player's name and head. */
const IDENTITY = 0;

const parts = { DataList: rows(WndReplaceHeadTbl) };

/** The player chooses his head here. The heads of heroes cannot be chosen: they show how to get the hero. */
export class WndReplaceHead extends UIBase<typeof parts> {
  static get Ins(): WndReplaceHead {
    return singleton(this);
  }

  private readonly ListArr = new ArrayCollection<HeadSection>();
  private _use = 0;
  private _sel = 0;
  private readonly guard = new RequestGuard(Evt.lookFaceAnswered);
  private readonly subscriptions = new Subscriptions(this);

  Open(): void {
    UIMgr.Ins.OpenWindow(WND.WndReplaceHead);
  }

  GetUseCard(): number {
    return this._use;
  }

  GetSelCard(): number {
    return this._sel;
  }

  SetSel(look: number): void {
    if (look === this._use) return;
    this._sel = look;
    UserLookfaceFlag.Ins.SetFlag(look, false);
    this.redraw();
    askThen(strGet(REALLY_CHANGE), () => this.OnChangeOK(look));
  }

  override OnCreateWindow(): void {
    this.ui.DataList.dataProvider = this.ListArr;
  }

  override OnInit(): void {
    this._sel = ownHead();
    this.AddObserver(Evt.lookFaceAnswered, this.OnAnswer);
    this.subscriptions.onFlag(UserLookfaceFlag.Ins, this.redraw);
  }

  override OnUpdateUI(): void {
    const heroes = s_user_lookface.Ins.QueryAll().filter(({ sk_group }) => !sk_group);
    this._use = ownHead();
    this.ListArr.source = [
      ...(gPlatUserInfo.avatarUrl ? [{ title: strGet(PLATFORM_HEAD), cardArr: [PLATFORM_AVATAR], bGet: true }] : []),
      { title: strGet(FREE_HEADS), cardArr: s_user_lookface.Ins.QueryFree(), bGet: true },
      { title: strGet(HERO_HEADS), cardArr: heroes.map(({ sk_id }) => sk_id), bGet: false },
    ];
    MoveListFocus(this.ui.DataList, 0, 0);
  }

  override OnHideWindow(): void {
    UserLookfaceFlag.Ins.CancelAllFlag();
  }

  ReloginClearData(): void {
    this._use = this._sel = 0;
    this.ListArr.removeAll();
  }

  private redraw(): void {
    this.ListArr.allUpdated();
  }

  /** The new head is shown at once. If the server refuses it, the old one comes back, even if the window is closed by then. */
  private OnChangeOK(look: number): void {
    const wear = (head: number) => ZXComAttrMgr.Ins.Update(Attr.lookFace, head, IDENTITY);
    const before = ZXComAttrMgr.Ins.Query(Attr.lookFace, 0, IDENTITY);
    const request =
      look === PLATFORM_AVATAR ? MsgVD.CreateModifyLookface(0, gPlatUserInfo.avatarUrl) : MsgVD.CreateModifyLookface(look, '');
    if (!this.guard.send(request, (ok) => ok || wear(before))) return;
    wear(look);
    this._use = look;
  }

  private OnAnswer({ data: ok }: Heard<'lookFaceAnswered'>): void {
    errorTip_strGet(ok ? CHANGED : REFUSED);
    this._sel = ownHead();
    this.OnUpdateUI();
  }
}

function ownHead(): number {
  const attributes = ZXComAttrMgr.Ins;
  return attributes.Query(Attr.platformAvatar) ? PLATFORM_AVATAR : attributes.Query(Attr.lookFace, 0, IDENTITY);
}

registerWindow('WndReplaceHead', WndReplaceHead, parts, DIALOG);
