/*
 * Shows the expedition ranking in a dialog, with the player's own result on a separate line.
 * AskServer requests the ranking, and its arrival event leads to OnUpdateUI, which redraws
 * everything from ZXToptenzMgr. The window keeps no copy of the data, so a redraw shows whatever
 * that manager holds at the moment.
 */
import { strFormat, strGet } from '#core/base/strings';
import { singleton } from '#core/host/singleton';
import { MoveListFocus } from '#core/ui/listFocus';
import { fillList } from '#core/ui/lists';
import { rows } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import { setText, show } from '#game/ui/common/fill';
import { RankRow } from '#game/ui/pvp/rankings/RankRow';
import { ownLine, playerLine, showRankLine } from '#game/ui/pvp/rankings/rankLines';
import { ZXToptenzMgr } from '#game/ui/pvp/rankings/ZXToptenzMgr';
import { WND } from '#game/ui/windows';
import { Component } from '#platform/ui/Component';
import { UIComponent } from '#platform/ui/UIComponent';
import { Evt } from '#wire/Evt';
import { EXPEDITION_RANKING } from './difficulties';
import { closeOnNewDay } from './expeditionWindows';
import { ZXMSExpeditionMgr } from './ZXMSExpeditionMgr';

const STAGE = 420000246;
const UNRANKED = 420000247;

const parts = { listData: rows(RankRow), g_none: UIComponent, myRank: Component };

/** The players who have come furthest today. */
export class WndMSExpeditionRank extends UIBase<typeof parts> {
  static get Ins(): WndMSExpeditionRank {
    return singleton(this);
  }

  Open(): void {
    UIMgr.Ins.OpenWindow(WND.WndMSExpeditionRank);
  }

  override OnInit(): void {
    this.AddObserver(Evt.rankingArrived, this.OnUpdateUI);
    closeOnNewDay(this);
  }

  override AskServer(): void {
    ZXToptenzMgr.Ins.UpdateData(EXPEDITION_RANKING);
  }

  override OnUpdateUI(): void {
    const { ui } = this;
    // The score comes after the spread, so the stage text replaces any score that playerLine
    // supplies.
    const lines = ZXToptenzMgr.Ins.playersOf(EXPEDITION_RANKING).map((row) => ({ ...playerLine(row), score: strFormat(STAGE, row.val) }));
    fillList(ui.listData, lines);
    visible(ui.g_none, ZXToptenzMgr.Ins.isEmpty(EXPEDITION_RANKING));
    MoveListFocus(ui.listData, 0, 0);
    this.PartUI_My();
  }

  private PartUI_My(): void {
    const { myRank } = this.ui;
    // A missing or zero ranking value falls back to the expedition record. There curMap is the map
    // still to be passed, so curMap 6 means 5 maps passed; without a record, 1 - 1 gives 0.
    const passed = ZXToptenzMgr.Ins.GetMyVal(EXPEDITION_RANKING) || (ZXMSExpeditionMgr.Ins.GetUserInfo()?.curMap ?? 1) - 1;
    showRankLine(myRank, { ...ownLine(EXPEDITION_RANKING), score: strFormat(STAGE, passed) }, 'UserName');
    // Zero passed maps count as unranked: the position is hidden and the text of UNRANKED appears
    // instead.
    show(myRank, 'pos', passed > 0);
    setText(myRank, 'rank', passed > 0 ? '' : strGet(UNRANKED));
  }
}

registerWindow('WndMSExpeditionRank', WndMSExpeditionRank, parts, DIALOG);
