import { strGet } from '#core/base/strings';
import { errorTip_strGet } from '#core/base/tips';
import { singleton } from '#core/host/singleton';
import { each } from '#core/ui/parts';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import { BattleMgr } from '#game/battle/flow/BattleMgr';
import { BtlTypeMgr } from '#game/battle/flow/BtlTypeMgr';
import { BtlNormalReqParam, BtlPKReqParam } from '#game/battle/flow/params';
import { s_card } from '#game/data/tables/s_card';
import { s_league_job } from '#game/data/tables/s_league_job';
import { s_sgmap, type s_sgmap_item } from '#game/data/tables/s_sgmap';
import { s_story } from '#game/data/tables/s_story';
import { NumValFormate } from '#game/data/text/numberTexts';
import { E_QUERY_INFO_TYPE } from '#game/model/E_QUERY_INFO_TYPE';
import { ClaimGuard } from '#game/msg/RequestGuard';
import { item } from '#game/ui/common/item';
import { tmpMdParams } from '#game/ui/common/ModelParams';
import { UIEffect } from '#game/ui/common/UIEffect';
import { UIMapRole } from '#game/ui/common/UIMapRole';
import { registerFightMode } from '#game/ui/formation/lineUp/modes';
import { getWnd } from '#game/ui/getWnd';
import { returnToFight } from '#game/ui/hub/result/returnToFight';
import { ToptenzUserInfo } from '#game/ui/pvp/rankings/ToptenzUserInfo';
import { WND } from '#game/ui/windows';
import { Component } from '#platform/ui/Component';
import { Button } from '#platform/ui/controls/Button';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { Evt } from '#wire/Evt';
import { FormType } from '#wire/FormType';
import { MapType } from '#wire/MapType';
import { Ranking } from '#wire/Ranking';
import { askForHolders, campPictureOf, dailyGiftOf, hasTry, holderOf, ownPosition } from './ladderRules';

const GUARD = 320000137;
const GUARD_REWARD = 320000138;
const IDENTITY = 320000139;
const CHARACTER = 320000140;
const PHRASE = 320000141;
const HERO = 320000142;
const RIVAL = 320000143;
const RUNG_REWARD = 320000144;
const LEVEL = 320000145;
const POWER = 320000146;
const TITLE = 320000147;
const RUNG = 320000148;
const LADDER_HAS_CHANGED = 320000153;

const parts = {
  role: UIMapRole,
  card_name: Label,
  img_camp: Image,
  title_info: Label,
  desc: each(Label, 0, 3),
  title_reward: Label,
  item: each(Component, 0, 2),
  btnForm: Button,
  btnFight: Button,
};

/** An opponent as the window presents him. */
interface Opponent {
  readonly name: string;
  readonly figure: { readonly idCardType: number; readonly nSkinId: number };
  readonly headings: readonly [info: number, reward: number];
  /** Four lines, each a caption and its value. */
  readonly facts: readonly (readonly [textId: number, value: string | number | undefined])[];
  readonly gift: number;
}

function guardOn({ sk_lookface: idCardType, sk_nickname: name, sk_boss_gift: gift }: s_sgmap_item): Opponent {
  const story = s_story.Ins.Query(idCardType);
  const facts = [
    [HERO, s_card.Ins.Query(idCardType)?.sk_name],
    [IDENTITY, story?.sk_identity],
    [CHARACTER, story?.sk_character],
    [PHRASE, story?.sk_phrase],
  ] as const;
  return { name, figure: { idCardType, nSkinId: 0 }, headings: [GUARD, GUARD_REWARD], facts, gift };
}

function rivalOf(holder: ToptenzUserInfo): Opponent {
  const facts = [
    [LEVEL, holder.lev],
    [POWER, NumValFormate(holder.battlePower)],
    [TITLE, s_league_job.Ins.Query(holder.pos)?.sk_name],
    [RUNG, holder.pos],
  ] as const;
  return { name: holder.name, figure: holder, headings: [RIVAL, RUNG_REWARD], facts, gift: dailyGiftOf(holder.pos) };
}

/** Opens before a fight on the ladder. It shows the guard or the holder of a rung, and the rewards for beating him. */
export class WndFamilyKingReady extends UIBase<typeof parts> {
  static get Ins(): WndFamilyKingReady {
    return singleton(this);
  }

  private mIDMap = 0;
  private mTUInfo?: ToptenzUserInfo;
  private readonly asking = new ClaimGuard([Evt.rankingArrived, Ranking.familyKing]);

  /**
   * Opens for the guard of a map, or, with map 0, for the holder of a rung. The target is kept for the formation editor and the result, so
   * during a duel this leads back to it.
   */
  Open(mapId: number, holder?: ToptenzUserInfo): void {
    if ((!mapId && !holder) || (this.duel && returnToFight(this.duel))) return;
    this.mIDMap = mapId;
    // A copy: the ranking's own entry gets another holder as soon as the fight is won.
    this.mTUInfo = holder && Object.assign(new ToptenzUserInfo(), holder);
    UIMgr.Ins.OpenWindow(WND.WndFamilyKingReady);
  }

  GetIDMap(): number {
    return this.mIDMap;
  }

  GetTargetInfo(): ToptenzUserInfo | undefined {
    return this.mTUInfo;
  }

  /** A battle that is already running is shown again, and needs neither a try nor the newest ranking. */
  OnBtnFight(): void {
    const battle = this.mIDMap ? Object.assign(new BtlNormalReqParam(), { mapId: this.mIDMap, eventId: 0 }) : this.duel;
    if (!battle || returnToFight(battle) || !hasTry()) return;
    const fight = () => BtlTypeMgr.Ins.ReqBtl(battle);
    if (this.mIDMap) fight();
    else
      this.asking.send(
        askForHolders(),
        this.whileShown(() => this.checkRival() && fight()),
      );
  }

  override OnCreateWindow(): void {
    this.tap(this.ui.btnForm, () => this.OnBtnForm());
    this.tap(this.ui.btnFight, () => this.OnBtnFight());
  }

  override OnInit(): void {
    this.AddObserver(Evt.battleShowCleanedUp, () => BattleMgr.Ins.IsWin() && this.SimpleClose());
  }

  override OnUpdateUI(): void {
    const { ui } = this;
    const map = s_sgmap.Ins.Query(this.mIDMap);
    const opponent = map ? guardOn(map) : this.mTUInfo && rivalOf(this.mTUInfo);
    UIEffect.DelModel(ui.role);
    if (!opponent) return;
    UIEffect.SetModel(ui.role, tmpMdParams.get().SetCardMP(opponent.figure));
    ui.card_name.text = opponent.name;
    ui.img_camp.source = campPictureOf(opponent.figure.idCardType);
    [ui.title_info.text, ui.title_reward.text] = opponent.headings.map((id) => strGet(id));
    for (const [n, [caption, value]] of opponent.facts.entries()) ui.desc[n].text = value === undefined ? '' : strGet(caption) + value;
    item.SetGifts(opponent.gift, 'item', 3, this.curSkin);
  }

  ReloginClearData(): void {
    this.mIDMap = 0;
    this.mTUInfo = undefined;
  }

  private OnBtnForm(): void {
    getWnd('WndForm').OpenForFight(this.mIDMap ? MapType.familyKingLadder : MapType.familyKingChallenge);
  }

  private get duel(): BtlPKReqParam | undefined {
    const { mTUInfo: rival } = this;
    return rival && Object.assign(new BtlPKReqParam(), { idTarget: rival.idRole, pos: rival.pos, type: Ranking.familyKing });
  }

  /** Whether the rival still stands just above the player. If not, the window leads back to the ladder, which has changed. */
  private checkRival(): boolean {
    const { mTUInfo: rival } = this;
    const isNextAbove = !!rival && holderOf(rival.pos)?.idRole === rival.idRole && ownPosition() === rival.pos + 1;
    if (isNextAbove) return true;
    errorTip_strGet(LADDER_HAS_CHANGED);
    this.SimpleClose();
    return false;
  }
}

/** A try may be missing, or the rival may have moved, so the window starts the battle itself. */
function fightFromLineUp(): undefined {
  getWnd('WndForm').SimpleClose();
  WndFamilyKingReady.Ins.OnBtnFight();
}

registerWindow('WndFamilyKingReady', WndFamilyKingReady, parts, DIALOG);

registerFightMode(MapType.familyKingLadder, {
  map: () => WndFamilyKingReady.Ins.GetIDMap(),
  enemy: () => ({ id: WndFamilyKingReady.Ins.GetIDMap(), form: FormType.defence, queryType: E_QUERY_INFO_TYPE.eQIT_MAP }),
  battle: fightFromLineUp,
});
registerFightMode(MapType.familyKingChallenge, {
  enemy() {
    const target = WndFamilyKingReady.Ins.GetTargetInfo();
    return target && { id: target.idRole, form: FormType.defence, queryType: E_QUERY_INFO_TYPE.eQIT_USER };
  },
  battle: fightFromLineUp,
});
