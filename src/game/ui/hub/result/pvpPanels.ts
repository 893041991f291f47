import { strFormat, strGet } from '#core/base/strings';
import { visible } from '#core/ui/visible';
import { s_card } from '#game/data/tables/s_card';
import { s_config } from '#game/data/tables/s_config';
import { s_guild_battle } from '#game/data/tables/s_guild_battle';
import { s_league_job } from '#game/data/tables/s_league_job';
import { s_ms_expedition_robot } from '#game/data/tables/s_ms_expedition_robot';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { ZXComAttrMgr } from '#game/model/ZXComAttrMgr';
import { ZXPlayerMgr } from '#game/model/ZXPlayerMgr';
import { Component } from '#platform/ui/Component';
import { Attr } from '#wire/Attr';
import { Evt } from '#wire/Evt';
import { FormType } from '#wire/FormType';
import { hide, labelOf, partOf, setText, show } from '../../common/fill';
import { type HeadParam, tmpHeadParam } from '../../common/HeadParam';
import { head } from '../../common/head';
import { SlotAttr, tmpItemParam } from '../../common/ItemParam';
import { item } from '../../common/item';
import { MainCommon } from '../../common/MainCommon';
import { WndFamilyKingReady } from '../../family/WndFamilyKingReady';
import { WndGuildBattleFortress } from '../../guild/WndGuildBattleFortress';
import { ZXGuildBattleMgr } from '../../guild/ZXGuildBattleMgr';
import { WndMSExpeditionMain } from '../../pve/WndMSExpeditionMain';
import { ContestMgr } from '../../pvp/ContestMgr';
import { WndPKMain2 } from '../../pvp/WndPKMain2';
import { ZXPKCSMgr } from '../../pvp/ZXPKCSMgr';
import { ZXPVPMgr } from '../../pvp/ZXPVPMgr';
import { ZXToptenzMgr } from '../../pvp/ZXToptenzMgr';
import { fillSlots } from './pvePanels';
import { PkRanking } from './ResKind';
import type { ResultView } from './ResultView';

/** What battles against other players change. */

const attr = (id: number) => ZXComAttrMgr.Ins.Query(id, 0);

function setName(skin: Component, part: string, name: string, growthVip = 0): void {
  MainCommon.SetUserNameWithGrowthVip(labelOf(skin, part), name, growthVip);
}

const slotOf = (skin: Component, part: string): Component | undefined => {
  const control = partOf(skin, part);
  return control instanceof Component ? control : undefined;
};

function showMe(skin: Component, headPart: string, namePart: string): void {
  head.SetMyHead(slotOf(skin, headPart));
  setName(skin, namePart, ZXComAttrMgr.Ins.Query(Attr.roleName, ''), attr(Attr.growthVipLevel));
}

/** An item with its amount; nothing when there is none of it. */
export function showAmount(skin: Component, part: string, itemType: number, amount: number): void {
  const slot = slotOf(skin, part);
  visible(slot, amount > 0);
  item.SetType(slot, itemType, amount);
}

// ---- the arena and the ladder of the family kings: both sides with what they win or lose

const SIDES = ['g_PkSuc', 'g_PkFail'];
/** 0 is the winner's side of the skin, 1 the loser's. */
type Side = 0 | 1;

function showSides({ skin, record }: ResultView, side: Side, withOther: boolean): void {
  hide(skin, 'g_TrialItem');
  show(skin, SIDES[side], true);
  show(skin, `${SIDES[side]}_my`, true);
  show(skin, `${SIDES[side]}_other`, withOther);
  fillSlots(skin, `pkItem${side}_`, 5, record.mItems);
}

export function PartUI_Pk(view: ResultView, isWon: boolean): void {
  ZXPVPMgr.Ins.UpdateEvent(PkRanking.arena, true);
  showSides(view, isWon ? 0 : 1, true);
  view.whenTold(Evt.pkRecordsArrived, () => PartUI_PkScore(view, isWon ? 0 : 1));
}

export function PartUI_LeagueLeaderPK(view: ResultView, isWon: boolean): void {
  ZXPVPMgr.Ins.UpdateEvent(PkRanking.familyKing, true);
  showSides(view, isWon ? 0 : 1, true);
  view.whenTold(Evt.pkRecordsArrived, () => PartUI_LeagueLeaderPkScore(view, isWon ? 0 : 1));
}

function showScores(skin: Component, side: Side, on: boolean): void {
  for (const part of ['g_otherScore', 'g_myScore', 'g_myChg', 'g_otherChg']) show(skin, part + side, on);
  for (const part of ['myJobName', 'otherJobName']) show(skin, part + side, !on);
}

interface PkChange {
  readonly i32Money: number;
  readonly i32ChangeValue: number;
}

/** The points of both sides after a fight: the winner gains one value, the loser loses the other. */
export function pkScores(isWon: boolean, { i32Money, i32ChangeValue }: PkChange, otherBefore: number) {
  return isWon
    ? { mine: i32Money, other: i32ChangeValue, otherNow: otherBefore - i32ChangeValue }
    : { mine: i32ChangeValue, other: i32Money, otherNow: otherBefore + i32Money };
}

function PartUI_PkScore({ skin }: ResultView, side: Side): void {
  const target = WndPKMain2.Ins.GetFightTarget();
  if (!target) return;
  const me = attr(Attr.roleId);
  const fight = ZXPVPMgr.Ins.GetEventList(PkRanking.arena).find(({ atker, defender }) => atker === me && defender === target.idRole);
  const change = pkScores(side === 0, fight ?? { i32Money: 0, i32ChangeValue: 0 }, target.val);
  showScores(skin, side, true);
  showMe(skin, `myHead${side}`, `myName${side}`);
  setText(skin, `myScore${side}`, ZXToptenzMgr.Ins.GetMyVal(PkRanking.arena) || ZX_GLOBAL.PK_USER_DEFAULT_POINT);
  setText(skin, `myChg${side}`, change.mine);
  setName(skin, `otherName${side}`, target.name, target.growthVip);
  head.SetHead(slotOf(skin, `otherHead${side}`), tmpHeadParam.get().SetTargetInfo(target));
  setText(skin, `otherScore${side}`, change.otherNow);
  setText(skin, `otherChg${side}`, change.other);
  WndPKMain2.Ins.ClearFightTarget();
}

/** Who wins takes the other one's place. */
function PartUI_LeagueLeaderPkScore({ skin }: ResultView, side: Side): void {
  const target = WndFamilyKingReady.Ins.GetTargetInfo();
  if (!target) return;
  showScores(skin, side, false);
  showMe(skin, `myHead${side}`, `myName${side}`);
  setText(skin, `myScore${side}`, ZXToptenzMgr.Ins.GetMyVal(PkRanking.familyKing));
  setName(skin, `otherName${side}`, target.name, target.growthVip);
  head.SetHead(slotOf(skin, `otherHead${side}`), tmpHeadParam.get().SetRankInfo(target));
  const titles = [target.pos, target.pos + 1].map((pos) => s_league_job.Ins.QueryName(pos));
  setText(skin, `myJobName${side}`, titles[side]);
  setText(skin, `otherJobName${side}`, titles[1 - side]);
}

export function PartUI_PKCS(view: ResultView): void {
  const { ui, skin, info } = view;
  const me = ZXPKCSMgr.Ins.GetUserInfo();
  if (!me) return;
  const side = info.base_bWin ? 0 : 1;
  if (side) visible(ui.g_normalFail, false);
  showSides(view, side, false);
  showMe(skin, `myHead${side}`, `myName${side}`);
  hide(skin, `myJobName${side}`);
  show(skin, `g_myScore${side}`, true);
  setText(skin, `myScore${side}`, me.nScore);
  show(skin, `g_myChg${side}`, !side);
  if (!side) setText(skin, 'myChg0', ZXPKCSMgr.Ins.GetTargetScore(info.extra_targetID));
}

// ---- contests

export function PartUI_Contest({ ui, skin, battle }: ResultView, isWon: boolean): void {
  const at = isWon ? '_s' : '_f';
  // Expeditions borrow the panel without these.
  for (const part of ['btnGuild', 'btnLeague', 'btnReplay', 'contest_score']) show(skin, part + at, true);
  showMe(skin, `contest_head${at}`, `contest_name${at}`);
  const target = ContestMgr.Ins.ContestTargetInfo;
  if (target) showPlayer(skin, `contest_head2${at}`, `contest_name2${at}`, target.name, target);
  show(skin, `contest_win${at}`, isWon);
  show(skin, `contest_win2${at}`, !isWon);
  show(skin, `g_Contest${at}`, true);
  const [fights, wins] = [battle.Data.Info.GetTotalUnit(), battle.Data.Info.GetTotalWin()];
  setText(skin, `contest_score${at}`, fights > 1 ? `${wins} : ${fights - wins}` : '');
  if (isWon) {
    for (const part of [ui.winBackG, ui.btnWinBack]) visible(part, false);
    hide(skin, 'g_TrialItem');
  } else {
    for (const part of [ui.g_Failed_Button, ui.Back, ui.btnMore]) visible(part, false);
    hide(skin, 'g_Failed_item', 'g_Failed_reward');
  }
}

interface Opponent {
  readonly lookface: number;
  readonly lev: number;
  readonly vip: number;
  readonly nHeadFrame: number;
  readonly growthVip: number;
}

function showPlayer(skin: Component, headPart: string, namePart: string, name: string, who: Opponent): void {
  const param: HeadParam = tmpHeadParam.get().SetCardType(who.lookface).SetLev(who.lev).SetSvip(who.vip).SetDecorate(who.nHeadFrame);
  head.SetHead(slotOf(skin, headPart), param.SetTip(false));
  setName(skin, namePart, name, who.growthVip);
}

// ---- expeditions

const SERVERS = 1000;

export function PartUI_MSExpedition({ ui, skin, record }: ResultView, isWon: boolean): void {
  const [at, names] = isWon ? ['_s', 'contest'] : ['_f', 'MS'];
  if (isWon) {
    for (const part of ['g_Contest_s', 'g_ms_Suc', 'g_contest_pk']) show(skin, part, true);
    hide(skin, 'btnGuild_s', 'btnLeague_s', 'btnReplay_s', 'contest_score_s');
    fillSlots(
      skin,
      'MSItem',
      5,
      record.mItems.filter(({ itemType, itemNum }) => itemType > 0 && itemNum > 0),
    );
  } else {
    show(skin, 'g_MSFail', true);
    visible(ui.g_normalFail, false);
    hide(skin, 'g_ore', 'g_seek');
    showTired(skin);
  }
  show(skin, `${names}_win${at}`, isWon);
  show(skin, `${names}_win2${at}`, !isWon);
  showMe(skin, `${names}_head${at}`, `${names}_name${at}`);
  showOpponent(skin, `${names}_head2${at}`, `${names}_name2${at}`);
}

/** The heroes who have fought are tired now. */
function showTired(skin: Component): void {
  const main = WndMSExpeditionMain.Ins;
  const cards = main.GetBtlCardObj().map((id) => main.GetFormCInfo(id));
  for (let n = 1; n <= 5; n++) {
    const slot = slotOf(skin, `MSfailed_card${n}`);
    const card = cards[n - 1];
    visible(slot, !!card);
    if (!slot || !card) continue;
    item.SetParam(
      slot,
      tmpItemParam
        .get()
        .SetCardInfo(card)
        .SetAttr(SlotAttr.lent, main.IsFriendTag(card.idCard) ? 1 : 0),
    );
    MainCommon.setComponentGray(slot, true);
  }
}

function showOpponent(skin: Component, headPart: string, namePart: string): void {
  const id = WndMSExpeditionMain.Ins.GetBtlTarget();
  if (MainCommon.IsUserID(id)) {
    const player = ZXPlayerMgr.Ins.QueryPlayer(id, FormType.expedition);
    if (!player) return;
    const server = player.gs_id && Math.max(1, player.gs_id % SERVERS);
    showPlayer(skin, headPart, namePart, server ? strFormat(420000243, server, player.name) : player.name, player);
    return;
  }
  const robot = s_ms_expedition_robot.Ins.Query(id);
  if (!robot || !s_card.Ins.Query(robot.sk_facade_card)) return;
  head.SetHead(slotOf(skin, headPart), tmpHeadParam.get().SetCardType(robot.sk_facade_card).SetLev(robot.sk_team_lev).SetTip(false));
  setName(skin, namePart, robot.sk_name);
}

// ---- the forts of the guild battle

const FORT_SCORE = 58;

export function PartUI_GuildBattleFort({ ui, skin }: ResultView, isWon: boolean): void {
  const fort = s_guild_battle.Ins.Query(WndGuildBattleFortress.Ins.TargetPos);
  if (!fort) return;
  const score = s_config.Ins.QueryVal('GUILD_BATTLE_FIGHT_EXT_SCORE');
  if (isWon) {
    for (const part of ['g_Ore', 'g_ore_pvp', 'g_ore_pvp_item0', 'guildBattleWin']) show(skin, part, true);
    hide(skin, 'g_ore_pve', 'g_ore_pvp_item1', 'g_ore_pvp_item2', 'ore_pvp_score', 'ore_pvp_score2', 'ore_pvp_item1', 'wxSub', 'gBtlScore');
    showAmount(skin, 'ore_pvp_item0', FORT_SCORE, score);
    setText(skin, 'guildBattleWin', strFormat(410000385, fort.sk_name));
    return;
  }
  visible(ui.g_normalFail, false);
  const last = ZXGuildBattleMgr.Ins.GetLastFort();
  show(skin, 'g_ore', !!last);
  if (last) {
    const now = ZXGuildBattleMgr.Ins.GetFortRole(last.nFortId);
    showDefence(skin, (now ?? last).HP, (now ?? last).HP2, now ? now.HP2 - last.HP2 : 0);
  }
  for (const part of ['g_ore_hp', 'g_ore_fail_item']) show(skin, part, true);
  showAmount(skin, 'orescore', FORT_SCORE, score);
  hide(skin, 'oreItem0', 'g_Failed_reward', 'g_Failed_item');
  visible(ui.BossDead, true);
  ui.BossDead.text = strGet(410000386) + fort.sk_name;
}

/** What is left of a defence, and what the fight has taken from it: a negative number. */
export function showDefence(skin: Component, bar: number, left: number, change: number): void {
  const { g_ore_bar: control } = skin.parts;
  if (control && typeof control === 'object' && 'value' in control) control.value = bar;
  setText(skin, 'g_ore_bar_text', strFormat(34500279, left));
  setText(skin, 'g_ore_val', strFormat(34500280, Number((-change).toFixed(2))));
}
