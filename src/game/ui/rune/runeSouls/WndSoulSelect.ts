/*
 * Lists the player's souls, filtered by camp, and puts the chosen one into the slot that Open was
 * given. A tap in a row calls Load, which sends one request for a free soul and two in turn for a
 * soul that sits in another rune. OnLoaded runs after the last successful answer, refreshes the
 * rune's tip window and closes this one. Without a matching soul, a button leads to the place for
 * hero souls instead.
 */
import { strHtmlFormat } from '#core/base/strings';
import { singleton } from '#core/host/singleton';
import { MoveListFocus } from '#core/ui/listFocus';
import { each, rows } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { askThen } from '#core/window/askThen';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import { s_soul } from '#game/data/tables/s_soul';
import { MsgCommon } from '#game/msg/MsgCommon';
import { RequestGuard } from '#game/msg/RequestGuard';
import { getWnd } from '#game/ui/getWnd';
import { CampBar } from '#game/ui/hero/common/CampBar';
import { openHeroSouls } from '#game/ui/hero/souls/soulRules';
import { ZXUserHeroSoulMgr } from '#game/ui/hero/souls/ZXUserHeroSoulMgr';
import { TabNo } from '#game/ui/hub/tabs/TabNo';
import { WND } from '#game/ui/windows';
import { Button } from '#platform/ui/controls/Button';
import { ToggleButton } from '#platform/ui/controls/ToggleButton';
import { Group } from '#platform/ui/Group';
import { ArrayCollection } from '#platform/ui/list/ArrayCollection';
import { Evt } from '#wire/Evt';
import { ZXRuneMgr } from '../runes/ZXRuneMgr';
import { wearerOfSoul } from './soulViews';
import { type SoulEntry, WndSoulSelect_tbl } from './WndSoulSelect_tbl';

const REALLY_MOVE = 700000004;

const parts = { btnStarCamp: each(ToggleButton, 0, 6), list: rows(WndSoulSelect_tbl), g_none: Group, btnGo: Button };

/** Puts one of the player's hero souls into a slot of an ancient rune. */
export class WndSoulSelect extends UIBase<typeof parts> {
  static get Ins(): WndSoulSelect {
    return singleton(this);
  }

  RuneID = 0;
  /** The number of the slot, from 1. */
  Pos = 0;
  /**
   * A new camp needs a new list, and OnUpdateUI draws the camp buttons as well. If the choice is
   * the same as before, drawing the buttons is enough.
   */
  private readonly camps = new CampBar([0, 1, 2, 3, 4, 5, 6], (hasChanged) => (hasChanged ? this.OnUpdateUI() : this.PartUI_Camp()));
  private readonly guard = new RequestGuard(Evt.runeSoulAnswered);

  Open(idRune: number, _idCard: number, slot: number): void {
    this.RuneID = idRune;
    this.Pos = slot;
    UIMgr.Ins.OpenWindow(WND.WndSoulSelect);
  }

  /** Puts a soul into the slot. If it is in another rune, it is removed there first. If a hero wears that rune, the player is asked. */
  Load({ soul, row }: SoulEntry): void {
    // Copied at the tap, because Open can change both fields before the answer comes. The request
    // and OnLoaded must speak of the same slot.
    const { RuneID: idRune, Pos: slot } = this;
    // Slots count from 1 in this window but from 0 in the request, so slot 1 is sent as 0.
    const putIn = () =>
      void this.guard.send(MsgCommon.CreateUserSetSoulReq(true, soul.id, idRune, slot - 1), (ok) => ok && this.OnLoaded(idRune, slot));
    if (!soul.idOwner) {
      putIn();
      return;
    }
    // This place already counts from 0 and is sent as it is: soul 9 in a rune with the souls [0,
    // 9] has place 1. If the soul isn't found there, nothing is sent.
    const place = ZXRuneMgr.Ins.GetSoulPos(soul.idOwner, soul.id);
    if (place === undefined) return;
    // The soul is put in only after its removal has succeeded. If the removal is refused, the
    // second request is never sent and the window stays open.
    const move = () => void this.guard.send(MsgCommon.CreateUserSetSoulReq(false, soul.id, soul.idOwner, place), (ok) => ok && putIn());
    const question = strHtmlFormat(REALLY_MOVE, row.sk_name, wearerOfSoul(soul));
    // Here idOwner is the id of a rune, so this asks whether that rune is worn. A soul in an
    // unworn rune moves without a question.
    if (ZXRuneMgr.Ins.IsEquip(soul.idOwner)) askThen(question, move);
    else move();
  }

  override OnCreateWindow(): void {
    this.tap(this.ui.btnStarCamp, (n) => this.camps.choose(n));
    this.tap(this.ui.btnGo, () => this.OnBtnGo());
  }

  override OnInit(): void {
    this.camps.index = 0;
  }

  override OnUpdateUI(): void {
    const { ui } = this;
    const entries = ownedSouls().filter(({ row }) => this.camps.passes(row.sk_camp));
    ui.list.dataProvider = new ArrayCollection(entries);
    MoveListFocus(ui.list, 0, 0);
    visible(ui.list, entries.length > 0);
    // The hint and the button take the place of the list, so one of the two is seen but not both.
    for (const part of [ui.g_none, ui.btnGo]) visible(part, !entries.length);
    this.PartUI_Camp();
  }

  ReloginClearData(): void {
    this.RuneID = this.Pos = 0;
  }

  private PartUI_Camp(): void {
    this.camps.show(this.ui.btnStarCamp);
  }

  /**
   * Called for the request that puts a soul in, not for the removal before it.
   */
  private OnLoaded(idRune: number, slot: number): void {
    // Meanwhile the window may have been opened for another slot.
    if (idRune !== this.RuneID || slot !== this.Pos) return;
    const tip = getWnd('WndRuneAncientTip');
    tip.OnUpdateUI();
    // Takes the slot counted from 1, not the index that was sent to the server.
    tip.Load_Ef(slot);
    this.SimpleClose();
  }

  private OnBtnGo(): void {
    getWnd('WndBattle').OnBtnTab(TabNo.city, openHeroSouls);
    this.SimpleClose();
  }
}

function ownedSouls(): SoulEntry[] {
  // The spread makes a new array, so sorting leaves the manager's own map in its order.
  const souls = [...ZXUserHeroSoulMgr.Ins.UserSoulInfoList.values()].sort((a, b) => a.Type - b.Type);
  return souls.flatMap((soul) => {
    // A soul without a table row for its type and star is left out, so each entry in the list has
    // a row to show and to filter by.
    const row = s_soul.Ins.QueryItem(soul.Type, soul.star);
    return row ? [{ soul, row }] : [];
  });
}

registerWindow('WndSoulSelect', WndSoulSelect, parts, DIALOG);
