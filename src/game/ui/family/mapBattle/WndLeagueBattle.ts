import { strFormat, strGet } from '#core/base/strings';
import { singleton } from '#core/host/singleton';
import { each } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { UIBase } from '#core/window/UIBase';
import { registerWindow } from '#core/window/WND_INFO';
import { s_card } from '#game/data/tables/s_card';
import { s_sgmap } from '#game/data/tables/s_sgmap';
import { LeagueFlag } from '#game/flag/family/LeagueFlag';
import { MsgVD } from '#game/msg/MsgVD';
import { item } from '#game/ui/common/item';
import { SetUserNameWithGrowthVip } from '#game/ui/common/main/colours';
import { openRules } from '#game/ui/common/openTips';
import { registerEntrance } from '#game/ui/entrances';
import { registerFightMode } from '#game/ui/formation/lineUp/modes';
import { getWnd } from '#game/ui/getWnd';
import { bossFigureParts, bossHpParts, percentLeft, showBossFigure, showBossHp } from '#game/ui/guild/boss/bossPanel';
import { ZXActivityMapMgr } from '#game/ui/pve/progress/ZXActivityMapMgr';
import { WND } from '#game/ui/windows';
import { Component } from '#platform/ui/Component';
import { Button } from '#platform/ui/controls/Button';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { UIComponent } from '#platform/ui/UIComponent';
import { Evt } from '#wire/Evt';
import { Func } from '#wire/Func';
import { MapType } from '#wire/MapType';
import { buyAttemptsOrTellVip, FamilyAttempts } from '../attempts/attempts';
import { enterMode } from '../league/enterMode';
import { type LeagueMapInfo, PASSES_A_PAGE } from '../league/leagueRecords';
import { ZXLeagueMgr } from '../league/ZXLeagueMgr';
import { buffOf, firstCampaignMap, showPasser } from './passes';
import { WndLeagueBattleRank } from './WndLeagueBattleRank';

const RULES = 10000217;
const NOBODY_YET = 550010713;
const TRIES_LEFT = 10200018;
const BUFF = 30000252;
const NONE_FOR_SALE = 500000716;
const SLOTS = 2;

const parts = {
  ...bossFigureParts,
  ...bossHpParts,
  boss_name: Label,
  m_head: Image,
  m_ncikName: Label,
  p_head: Component,
  p_Name: Label,
  p_nobody: UIComponent,
  fight_Gift: each(Component, 0, SLOTS - 1),
  boss_Gift: each(Component, 0, SLOTS - 1),
  lab_remain: Label,
  passNum: Label,
  buff: Label,
  btnRecord: Button,
  btnAdd: Button,
  btnChallenge: Button,
  btnRule: Button,
};

const currentMapId = () => ZXLeagueMgr.Ins.CurLeagueMap?.nMapId || firstCampaignMap();
const triesLeft = () => ZXActivityMapMgr.Ins.triesLeft(MapType.leagueBattle);
const buyTries = () => buyAttemptsOrTellVip(FamilyAttempts.mapBattle, NONE_FOR_SALE);

/** The campaign: the map whose monster the family is wearing down. */
export class WndLeagueBattle extends UIBase<typeof parts> {
  static get Ins(): WndLeagueBattle {
    return singleton(this);
  }

  Open(): void {
    enterMode(Func.leagueBattle, MapType.leagueBattle, WND.WndLeagueBattle);
  }

  override OnCreateWindow(): void {
    const { ui } = this;
    this.tap(ui.btnRecord, openRank);
    this.tap(ui.btnAdd, buyTries);
    this.tap(ui.btnChallenge, () => (triesLeft() > 0 ? getWnd('WndForm').OpenForFight(MapType.leagueBattle) : buyTries()));
    this.tap(ui.btnRule, () => openRules(RULES));
  }

  override OnInit(): void {
    this.AddObserver(Evt.leagueMapPassesChanged, this.OnUpdateUI);
    this.AddObserver(Evt.leagueBattleArrived, this.OnArrived);
    this.AddObserver(Evt.diamondBuyAnswered, this.OnBought);
  }

  override AskServer(): void {
    if (!ZXLeagueMgr.Ins.CurLeagueMap) MsgVD.CreateQueryLeagueMap().send();
    askForPass();
  }

  override OnUpdateUI(): void {
    const map = s_sgmap.Ins.Query(currentMapId());
    const monster = ZXLeagueMgr.Ins.CurLeagueMap;
    if (map) {
      item.SetGifts(map.sk_fighting_gift, 'fight_Gift', SLOTS, this.curSkin);
      item.SetGifts(map.sk_boss_gift, 'boss_Gift', SLOTS, this.curSkin);
      this.ui.m_ncikName.text = map.sk_nickname;
    }
    if (monster) this.PartUI_Monster(monster);
    this.PartUI_Passes();
    this.PartUI_Tries();
  }

  private PartUI_Monster({ nCardType, nCurHP, nMaxHP }: LeagueMapInfo): void {
    const { ui } = this;
    showBossFigure(ui, nCardType);
    showBossHp(ui, percentLeft({ curHp: nCurHP, maxHp: nMaxHP }));
    ui.m_head.source = `card_${nCardType}_png`;
    ui.boss_name.text = s_card.Ins.Query(nCardType)?.sk_name ?? '';
  }

  private PartUI_Passes(): void {
    const { ui } = this;
    const pass = ZXLeagueMgr.Ins.GetPassInfo(currentMapId());
    visible(ui.p_head, !!pass?.idUser);
    visible(ui.p_nobody, !pass?.idUser);
    if (pass?.idUser) showPasser(ui.p_head, ui.p_Name, pass);
    else SetUserNameWithGrowthVip(ui.p_Name, strGet(NOBODY_YET));
    ui.passNum.text = String(pass?.nPassNum ?? 0);
    ui.buff.text = strFormat(BUFF, buffOf(pass?.nPassNum ?? 0));
  }

  private PartUI_Tries(): void {
    this.ui.lab_remain.text = strFormat(TRIES_LEFT, triesLeft());
  }

  private OnArrived(): void {
    askForPass();
    this.OnUpdateUI();
  }

  private OnBought(): void {
    this.PartUI_Tries();
    LeagueFlag.Ins.Notify();
  }
}

function askForPass(): void {
  const mapId = ZXLeagueMgr.Ins.CurLeagueMap?.nMapId;
  if (mapId && !ZXLeagueMgr.Ins.GetPassInfo(mapId)) MsgVD.CreateQueryLeagueMapPass(mapId, mapId).send();
}

/** Opens the list of victors at the page of the current map. */
function openRank(): void {
  WndLeagueBattleRank.Ins.Open(Math.floor((currentMapId() - firstCampaignMap()) / PASSES_A_PAGE));
}

registerWindow('WndLeagueBattle', WndLeagueBattle, parts);
registerEntrance(Func.leagueBattle, { inCity: true, open: () => WndLeagueBattle.Ins.Open() });
registerFightMode(MapType.leagueBattle, { map: currentMapId });
