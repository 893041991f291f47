/*
 * Pages through the rounds handed to Open and shows one at a time: its winner, the next joiners in
 * four panels and the rest in a list. ZXMSBlessMgr keeps the joiners; the window asks it for more
 * and redraws when they arrive. The shown round follows from rounds and index, so Open sets both
 * before the window opens.
 */
import { strFormat } from '#core/base/strings';
import { singleton } from '#core/host/singleton';
import { MoveListFocus } from '#core/ui/listFocus';
import { fillList } from '#core/ui/lists';
import { bindParts, each, rows } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import { WND } from '#game/ui/windows';
import { Events } from '#platform/events/GameEvent';
import { Component } from '#platform/ui/Component';
import { Button } from '#platform/ui/controls/Button';
import { Label } from '#platform/ui/Label';
import { Scroller } from '#platform/ui/scroll/Scroller';
import { UIComponent } from '#platform/ui/UIComponent';
import { Evt } from '#wire/Evt';
import { faceParts, isAtEnd, showJoiner, WndMSBlessingHistory_tbl } from './rows';
import { ZXMSBlessMgr } from './ZXMSBlessMgr';

const WINNER_OF = 440000066;
const TITLE = 440000079;
const PANELS = 4;

const parts = {
  title: Label,
  winner: UIComponent,
  head: Component,
  Name: Label,
  round: Label,
  comp: each(Component, 0, PANELS - 1),
  scr: Scroller,
  DataList: rows(WndMSBlessingHistory_tbl),
  page: Label,
  btnDec: Button,
  btnAdd: Button,
};

/** The winner and the joiners of past rounds, a round a page. */
export class WndMSBlessingHistory extends UIBase<typeof parts> {
  static get Ins(): WndMSBlessingHistory {
    return singleton(this);
  }

  private rounds: readonly number[] = [];
  private index = 0;

  private get shownRound(): number {
    return this.rounds[this.index];
  }

  Open(rounds: readonly number[]): void {
    this.rounds = rounds;
    this.index = 0;
    UIMgr.Ins.OpenWindow(WND.WndMSBlessingHistory);
  }

  override OnCreateWindow(): void {
    const { ui } = this;
    this.tap(ui.btnDec, () => this.turnPage(-1));
    this.tap(ui.btnAdd, () => this.turnPage(1));
    this.AddCtrlLsn(ui.scr, () => isAtEnd(ui.DataList) && this.askForJoiners(), Events.CHANGE_END);
  }

  override OnInit(): void {
    // Redraws without moving the list focus, whereas OnUpdateUI puts it back at the start.
    this.AddObserver(Evt.blessingJoinersArrived, this.PartUI_List);
  }

  override OnUpdateUI(): void {
    const { ui, index, rounds } = this;
    // Only the last four digits are shown, without leading zeros: round 1230045 reads as 45.
    ui.title.text = strFormat(TITLE, this.shownRound % 10_000);
    ui.page.text = `${index + 1}/${rounds.length}`;
    ui.btnDec.enabled = index > 0;
    ui.btnAdd.enabled = index + 1 < rounds.length;
    // A round whose joiners are already held is not asked for again here; its further parts come
    // from scrolling to the end.
    if (!ZXMSBlessMgr.Ins.GetJoinerObj(this.shownRound).length) this.askForJoiners();
    this.PartUI_List();
    MoveListFocus(ui.DataList, 0, 0);
  }

  override OnHideWindow(): void {
    fillList(this.ui.DataList, []);
    this.rounds = [];
    this.index = 0;
  }

  private PartUI_List(): void {
    const { ui } = this;
    const joiners = ZXMSBlessMgr.Ins.GetJoinerObj(this.shownRound);
    const winner = joiners.find(({ awardFlag }) => awardFlag);
    // Without a winner nothing is filtered out. With six joiners and a winner, four of the other
    // five fill the panels and one goes to the list.
    const others = joiners.filter((joiner) => joiner !== winner);
    visible(ui.winner, !!winner);
    if (winner) showJoiner(ui.head, ui.Name, winner);
    ui.round.text = strFormat(WINNER_OF, this.shownRound % 10_000);
    for (const [n, panel] of ui.comp.entries()) {
      const face = bindParts(faceParts, panel);
      visible(panel, n < others.length);
      if (n < others.length) showJoiner(face.head, face.sName, others[n]);
    }
    fillList(ui.DataList, others.slice(PANELS));
  }

  private turnPage(by: number): void {
    // The test is on the index, not on the round number: with three rounds, neither 2 + 1 nor 0 -
    // 1 is an index, so the page stays.
    if (this.index + by in this.rounds) this.index += by;
    this.OnUpdateUI();
  }

  private askForJoiners(): void {
    ZXMSBlessMgr.Ins.QueryNationalTreasureJoinerInfoReq(this.shownRound);
  }
}

registerWindow('WndMSBlessingHistory', WndMSBlessingHistory, parts, DIALOG);
