import { strGet, strHtmlFormateParse } from '#core/base/strings';
import { errorTip_strGet } from '#core/base/tips';
import { ZXProgressBar } from '#core/controls/bar/ZXProgressBar';
import { BaseItemRenderer } from '#core/ui/BaseItemRenderer';
import { fillList } from '#core/ui/lists';
import { rows } from '#core/ui/parts';
import { registerView } from '#core/ui/views';
import { visible } from '#core/ui/visible';
import { ItemBase } from '#game/data/ItemBase';
import { s_gift } from '#game/data/tables/s_gift';
import { s_sgmap, type s_sgmap_item } from '#game/data/tables/s_sgmap';
import { UserDataMgr } from '#game/model/UserDataMgr';
import { MsgCard2 } from '#game/msg/MsgCard2';
import { tmpHeadParam } from '#game/ui/common/HeadParam';
import { head } from '#game/ui/common/head';
import { SetUserNameWithGrowthVip } from '#game/ui/common/main/colours';
import { IsMe } from '#game/ui/common/main/players';
import { getWnd } from '#game/ui/getWnd';
import { auctionLotsOf } from '#game/ui/pvp/rankings/placeRewards';
import { ZXToptenzMgr } from '#game/ui/pvp/rankings/ZXToptenzMgr';
import { Component } from '#platform/ui/Component';
import { Button } from '#platform/ui/controls/Button';
import { Label } from '#platform/ui/Label';
import { ConfirmKey } from '#wire/ConfirmKey';
import { UserData } from '#wire/UserData';
import { type TaggedItem, TaggedItemTbl, tagged } from '../../boss/TaggedItemTbl';
import { askOnce, checkAttack, fightOnMap, hasFreeAttack } from '../allowance';
import type { EvilDragonInfo } from '../battleRecords';
import { ZXGuildBattleMgr } from '../ZXGuildBattleMgr';
import { revivalText, showDragonHp } from './dragonRules';

const LEADER = 320000405;
const SLAYER = 320000406;
const NOBODY = 320000407;
const BACK_IN = 320000408;
const IS_DEAD = 320000409;
const USE_ITEM = 320000410;

const parts = {
  dragon_name: Label,
  dragon_head: Component,
  dragon_hp: Label,
  dragon_bar: ZXProgressBar,
  list: rows(TaggedItemTbl),
  player_desc: Label,
  player_name: Label,
  time: Label,
  btnAtk: Button,
  btnRank: Button,
  btnPlayer: Button,
  btnReward: Button,
};

/** One dragon: its health, who leads against it or has slain it, and what it brings. */
export class WndGuildBattleBossList_Tbl extends BaseItemRenderer<typeof parts, number> {
  /** The row holds only the dragon's type, as each change brings a new record. */
  get dragon(): EvilDragonInfo | undefined {
    return ZXGuildBattleMgr.Ins.GetDragonInfo(this.data);
  }

  override OnCreateTbl(): void {
    const { ui } = this;
    const bind = (button: Button, run: (dragon: EvilDragonInfo) => void) => this.tap(button, () => this.dragon && run(this.dragon));
    bind(ui.btnPlayer, ({ idKillUser }) => getWnd('WndPlayerInfo').Open(idKillUser));
    bind(ui.btnRank, ({ topType }) => getWnd('WndGuildBattleBossRank').Open(topType));
    bind(ui.btnReward, ({ nCurMap }) => getWnd('WndGuildBattleBossReward').Open(nCurMap));
    bind(ui.btnAtk, OnBtnAtk);
  }

  OnDataChg(): void {
    const { ui, dragon } = this;
    if (!dragon) return;
    const map = s_sgmap.Ins.Query(dragon.nCurMap);
    ui.dragon_name.text = map?.sk_nickname ?? '';
    visible(ui.dragon_head, !!map);
    if (map) head.SetHead(ui.dragon_head, tmpHeadParam.get().SetCardType(map.sk_lookface));
    showDragonHp(ui.dragon_bar, ui.dragon_hp, dragon);
    fillList(ui.list, map ? rewardsOf(map) : []);
    const isAlive = dragon.nCurHp > 0;
    const leader = ZXToptenzMgr.Ins.GetTUInfo(dragon.topType, 1);
    for (const button of [ui.btnAtk, ui.btnRank]) visible(button, isAlive);
    visible(ui.btnPlayer, !isAlive && !IsMe(dragon.idKillUser));
    ui.player_desc.text = strGet(isAlive ? LEADER : SLAYER);
    if (isAlive) SetUserNameWithGrowthVip(ui.player_name, leader?.name ?? strGet(NOBODY), leader?.growthVip);
    else SetUserNameWithGrowthVip(ui.player_name, dragon.szKillName, dragon.nKillUserVip);
    this.OnTimer();
  }

  OnTimer(): void {
    const left = this.dragon && revivalText(this.dragon);
    this.ui.time.textFlow = left ? strHtmlFormateParse(BACK_IN, left) : [];
  }
}

function rewardsOf({ sk_fighting_gift, sk_boss_gift }: s_sgmap_item): TaggedItem[] {
  const forFight = s_gift.Ins.Query(sk_fighting_gift);
  const kinds = [...forFight, ...auctionLotsOf(sk_boss_gift).map(({ goods }) => goods)].map(({ itemType }) => new ItemBase(itemType, 0));
  return tagged(kinds, forFight.length).map((reward) => ({ ...reward, hasTip: false }));
}

function OnBtnAtk({ nCurHp, nType }: EvilDragonInfo): void {
  if (nCurHp <= 0) errorTip_strGet(IS_DEAD);
  else if (hasFreeAttack()) attack(nType);
  else if (checkAttack()) askOnce(ConfirmKey.dragonAttackItem, USE_ITEM, () => attack(nType));
}

/** Attacks the dragon as it is now: others may have slain it while the player was asked. */
function attack(type: number): void {
  const { topType = 0, nCurMap = 0, nCurHp = 0 } = ZXGuildBattleMgr.Ins.GetDragonInfo(type) ?? {};
  if (nCurHp <= 0) {
    errorTip_strGet(IS_DEAD);
    return;
  }
  MsgCard2.CreateQueryToptenzVal(topType).send();
  fightOnMap(nCurMap);
  UserDataMgr.Ins.AddDayNum(UserData.dragonFightsToday, UserData.dragonFightsDay);
}

registerView('WndGuildBattleBossList_Tbl', WndGuildBattleBossList_Tbl, parts, 'GuildBattle_BOSS_List_tblSkin');
