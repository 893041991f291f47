/*
 * Shows the registration ranking that ZXToptenzMgr holds. AskServer requests the list, and the
 * arrival event redraws the window from the manager's data. The leader gets a large entry of his
 * own, the following places fill the list, and the player's own place, the registrant count and
 * the remaining time stand beside them.
 */
import { singleton } from '#core/host/singleton';
import { MoveListFocus } from '#core/ui/listFocus';
import { fillList } from '#core/ui/lists';
import { rows } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import { NumValFormate } from '#game/data/text/numberTexts';
import { tmpHeadParam } from '#game/ui/common/HeadParam';
import { head } from '#game/ui/common/head';
import { SetUserNameWithGrowthVip } from '#game/ui/common/main/colours';
import { WND } from '#game/ui/windows';
import { Component } from '#platform/ui/Component';
import { Label } from '#platform/ui/Label';
import { UIComponent } from '#platform/ui/UIComponent';
import { Evt } from '#wire/Evt';
import { Ranking } from '#wire/Ranking';
import type { ToptenzUserInfo } from '../../rankings/ToptenzUserInfo';
import { ZXToptenzMgr } from '../../rankings/ZXToptenzMgr';
import { showOwnName, timeLeftText } from '../drawing';
import { ServerBattleMgr } from '../ServerBattleMgr';
import { RegistrantRow } from './RegistrantRow';
import { askForRegistrants, isRegistered, LISTED_REGISTRANTS, NEEDED_REGISTRANTS } from './registration';

const LIST = Ranking.serverBattleRegistered;

const parts = {
  g_first: UIComponent,
  first_head: Component,
  first_name: Label,
  first_power: Label,
  list: rows(RegistrantRow),
  g_my: UIComponent,
  my_pos: Label,
  my_name: Label,
  my_power: Label,
  g_need_desc: UIComponent,
  need_desc: Label,
  left_time: Label,
};

/** The registered players of this server, the strongest first. */
export class WndServerBattleRegisterList extends UIBase<typeof parts> {
  static get Ins(): WndServerBattleRegisterList {
    return singleton(this);
  }

  Open(): void {
    UIMgr.Ins.OpenWindow(WND.WndServerBattleRegisterList);
  }

  override OnInit(): void {
    // The event is shared by all rankings, so the others are filtered out by their type.
    this.AddObserver(Evt.rankingArrived, ({ data }) => data === LIST && this.OnUpdateUI());
    MoveListFocus(this.ui.list, 0, 0);
  }

  override AskServer(): void {
    askForRegistrants();
  }

  override OnUpdateUI(): void {
    const { ui } = this;
    const ranks = ZXToptenzMgr.Ins;
    // Place 1 is left out because PartUI_First draws it. Places 2 to 10 remain, at most nine rows.
    const others = ranks.playersOf(LIST).filter(({ pos }) => pos > 1 && pos <= LISTED_REGISTRANTS);
    this.PartUI_First(ranks.GetTUInfo(LIST, 1));
    fillList(ui.list, others);
    // A place of 0 means not registered. The labels below are filled all the same, but their group
    // is hidden then.
    visible(ui.g_my, isRegistered());
    ui.my_pos.text = String(ranks.GetMyPos(LIST));
    showOwnName(ui.my_name);
    ui.my_power.text = NumValFormate(ranks.GetMyVal(LIST));
    // The hint disappears once enough players have registered: 3 of them show "3/5", while 5 hide
    // it.
    visible(ui.g_need_desc, ranks.GetAmount(LIST) < NEEDED_REGISTRANTS);
    ui.need_desc.text = `${ranks.GetAmount(LIST)}/${NEEDED_REGISTRANTS}`;
    // Fills the countdown at once, so it does not wait for the next timer call.
    this.OnTimer();
  }

  /**
   * Touches just the countdown; the ranking is not drawn again.
   */
  OnTimer(): void {
    this.ui.left_time.text = timeLeftText(ServerBattleMgr.Ins.GetTimeRegisterLeft());
  }

  private PartUI_First(first: ToptenzUserInfo | undefined): void {
    const { ui } = this;
    // With an empty ranking there is no leader. The group is hidden before the return, so an
    // earlier leader does not stay visible.
    visible(ui.g_first, !!first);
    if (!first) return;
    head.SetHead(ui.first_head, tmpHeadParam.get().SetRankInfo(first).SetPlayerID(first.idRole));
    SetUserNameWithGrowthVip(ui.first_name, first.name, first.growthVip);
    ui.first_power.text = NumValFormate(first.battlePower);
  }
}

registerWindow('WndServerBattleRegisterList', WndServerBattleRegisterList, parts, DIALOG);
