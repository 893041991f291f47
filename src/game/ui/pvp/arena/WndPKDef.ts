/*
 * Shows one player's name, power, heroes and head from one of two sources. Open keeps an id and a
 * form, looks for the details in ZXPlayerMgr and requests them if they are not there; their
 * arrival redraws the window. OpenTarget brings its data along and sends no request. Each way of
 * opening clears the other source and hiding clears both, so at most one is set.
 */
import { singleton } from '#core/host/singleton';
import { each } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import { E_QUERY_INFO_TYPE } from '#game/model/E_QUERY_INFO_TYPE';
import type { PlayerInfo } from '#game/model/PlayerInfo';
import { ZXPlayerMgr } from '#game/model/ZXPlayerMgr';
import { MsgT7VQ2 } from '#game/msg/MsgT7VQ2';
import { tmpHeadParam } from '#game/ui/common/HeadParam';
import { head } from '#game/ui/common/head';
import { MainCommon } from '#game/ui/common/MainCommon';
import { WND } from '#game/ui/windows';
import { Component } from '#platform/ui/Component';
import { Label } from '#platform/ui/Label';
import { UIComponent } from '#platform/ui/UIComponent';
import { Evt } from '#wire/Evt';
import { FormType } from '#wire/FormType';
import { CSTargeInfo } from '../crossArena/CSTargeInfo';
import { showHeroes } from './heroSlots';

/**
 * Below zero, so that a real score of 0 is still shown.
 */
const NO_SCORE = -1;

const parts = { Name: Label, power: Label, g_score: UIComponent, score: Label, head: Component, card: each(Component, 0, 4) };

/** The line-up with which a player defends himself. */
export class WndPKDef extends UIBase<typeof parts> {
  static get Ins(): WndPKDef {
    return singleton(this);
  }

  /** The window shows either `player`, whose details are requested, or `target` from the cross-server arena. */
  private player?: { readonly id: number; readonly form: number; readonly score: number };
  private target?: CSTargeInfo;

  Open(id: number, form: number = FormType.main, score = NO_SCORE): void {
    this.player = { id, form, score };
    this.target = undefined;
    const queryType = form === FormType.serverPk ? E_QUERY_INFO_TYPE.eQIT_SERVER_PK : E_QUERY_INFO_TYPE.eQIT_USER;
    if (!ZXPlayerMgr.Ins.QueryPlayer(id, form)) MsgT7VQ2.CreateUserDetailInfoReq(id, form, queryType).send();
    // The window opens without waiting for the details. Until they arrive the texts are empty and
    // the head is hidden.
    UIMgr.Ins.OpenWindow(WND.WndPKDef);
  }

  OpenTarget(target: CSTargeInfo | PlayerInfo | undefined): void {
    if (!target) return;
    this.player = undefined;
    // The argument may be of either type, so it is brought into one shape here and drawing has to
    // know only that one.
    this.target = CSTargeInfo.of(target);
    UIMgr.Ins.OpenWindow(WND.WndPKDef);
  }

  override OnInit(): void {
    // Details of other players raise the same event, so the id is compared. With a `target` there
    // is no `player`, and no id matches.
    this.AddObserver(Evt.playerDetailsArrived, ({ data }) => data === this.player?.id && this.OnUpdateUI());
  }

  override OnUpdateUI(): void {
    const { ui, player, target } = this;
    const details = player && ZXPlayerMgr.Ins.QueryPlayer(player.id, player.form);
    const shown = details ?? target;
    // The score waits for the details, so it never stands beside an empty name.
    const score = details ? player.score : NO_SCORE;
    ui.Name.text = shown?.name ?? '';
    ui.power.text = shown ? MainCommon.NumValFormate(shown.power, 1) : '';
    visible(ui.g_score, score !== NO_SCORE);
    ui.score.text = score === NO_SCORE ? '' : String(score);
    // The cards of a target call their star and level `card_star` and `card_lev`, so they are
    // copied to `star` and `lev`. With neither source the list is empty.
    showHeroes(ui.card, details?.CardList ?? target?.arrCard.map((card) => ({ ...card, star: card.card_star, lev: card.card_lev })) ?? []);

    // Set before the return, or the head of the player shown earlier would stay.
    ui.head.visible = !!shown;
    if (!shown) return;
    const face = tmpHeadParam.get().SetPlayerID(shown.id).SetDecorate(shown.nHeadFrame);
    if (details) face.SetCardType(details.lookface).SetLev(details.lev).SetSvip(details.vip);
    // The details of players on other servers cannot be requested, so a tap on the head does nothing.
    else face.SetCardType(target?.look_face ?? 0).SetTip(false);
    head.SetHead(ui.head, face);
  }

  override OnHideWindow(): void {
    this.player = undefined;
    this.target = undefined;
  }
}

registerWindow('WndPKDef', WndPKDef, parts, DIALOG);
