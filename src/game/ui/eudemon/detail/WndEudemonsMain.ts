import { strGet } from '#core/base/strings';
import { errorTip_strGet } from '#core/base/tips';
import { singleton } from '#core/host/singleton';
import { each } from '#core/ui/parts';
import { selectOnly } from '#core/ui/selectOnly';
import { visible } from '#core/ui/visible';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import { SKILL_LEV_EXTENDING_BASIC_NUM } from '#game/data/tables/s_skill';
import { FuncOpen } from '#game/flag/check';
import { EudemonFlag } from '#game/flag/eudemon/EudemonFlag';
import { Raise } from '#game/flag/eudemon/eudemonDots';
import { ZXGoFuncMgr } from '#game/flag/ZXGoFuncMgr';
import { ActData_EudemonArena } from '#game/model/ActData_EudemonArena';
import type { DataOf, Heard } from '#game/msg/EventData';
import { MsgCommon } from '#game/msg/MsgCommon';
import { MsgT7VQ2 } from '#game/msg/MsgT7VQ2';
import { RequestGuard } from '#game/msg/RequestGuard';
import { loopWhile } from '#game/ui/common/loopWhile';
import { MainCommon } from '#game/ui/common/MainCommon';
import { UIEffect } from '#game/ui/common/UIEffect';
import { UIMapRole } from '#game/ui/common/UIMapRole';
import { getWnd } from '#game/ui/getWnd';
import { Subscriptions } from '#game/ui/hub/Subscriptions';
import { WndTipRule } from '#game/ui/hub/tips/WndTipRule';
import { WND } from '#game/ui/windows';
import { Events } from '#platform/events/GameEvent';
import { Button } from '#platform/ui/controls/Button';
import { ToggleButton } from '#platform/ui/controls/ToggleButton';
import { Group } from '#platform/ui/Group';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import type { UIComponent } from '#platform/ui/UIComponent';
import { Evt } from '#wire/Evt';
import { Func } from '#wire/Func';
import { WndEudemonsAwake } from '../growth/WndEudemonsAwake';
import { WndEudemonsDevour } from '../growth/WndEudemonsDevour';
import { WndEudemonsFuse } from '../growth/WndEudemonsFuse';
import { WndEudemonsHeart } from '../growth/WndEudemonsHeart';
import { CallType, skillUpOf } from '../picker/materials';
import { WndEudemonsChoice } from '../picker/WndEudemonsChoice';
import { gradePicture, showFigure, typePicture } from '../store/display';
import type { EudemonInfo } from '../store/EudemonInfo';
import { SkillKind } from '../store/traits';
import { ZxEudemonMgr } from '../store/ZxEudemonMgr';
import { release, share, transfer } from './actions';
import { CulturePanel, isAwakeable } from './CulturePanel';
import { OpenType } from './OpenType';
import { protectionOf, SkillUpPanel } from './SkillUpPanel';
import { TransferPanel, transferOf } from './TransferPanel';
import { WndEudemonsName } from './WndEudemonsName';
import { WndEudemonsSkillPre } from './WndEudemonsSkillPre';

const TOO_FEW_MATERIALS = 410000545;
const SKILL_UP_FAILED = 410000546;
const TRANSFER_FAILED = 410000547;
const AWAKEN = 410000548;
const CHANGE_SKIN = 410000549;
const Rules = { attributes: 410000551, skills: 410000552, transfer: 410000553 };
const WakePicture = { skinOff: 'ywwd498_1_png', other: 'ywwd498_2_png' };
/** The first places of a ranking, which have a badge each. */
const BADGES = 6;

enum Tab {
  culture = 0,
  power = 1,
  passive = 2,
  active = 3,
}

/** The skill that a tab raises, and its red dot. */
const skillTabs = {
  [Tab.power]: { kind: SkillKind.power, raise: Raise.powerSkill },
  [Tab.passive]: { kind: SkillKind.passive, raise: Raise.passiveSkill },
  [Tab.active]: { kind: SkillKind.active, raise: Raise.activeSkill },
};
const SKILL_TABS = [Tab.power, Tab.passive, Tab.active] as const;

const CHANGES = [
  Evt.eudemonListArrived,
  Evt.eudemonUpdated,
  Evt.eudemonAwakeningAnswered,
  Evt.eudemonHeartAnswered,
  Evt.eudemonSwallowAnswered,
  Evt.eudemonDisplayChanged,
];

const parts = {
  // The figure, the name and the looks of the eudemon.
  card_role: UIMapRole,
  eName: Label,
  score: Label,
  imgInt: Image,
  imgQua: Image,
  imgType: Image,
  imgTypeName: Image,
  btnChgLeft: Button,
  btnChgRight: Button,
  btnEudemonsRank: Button,
  Eudemons_rank: Group,
  btnActArena: Button,
  // The buttons for the eudemon's owner.
  g_up: Group,
  btnRename: Button,
  btnShare: Button,
  btnRelease: Button,
  awake_g: Group,
  btn_wake: Button,
  txt_wake: Label,
  flag_wake: Image,
  star: Group,
  astarnum: Label,
  heart_flag: Image,
  eat: Group,
  // The tabs and their panels.
  g_tab: each(Group, 1, 3),
  tab: each(ToggleButton, 0, 3),
  flag: each(Image, 0, 3),
  g_culture: CulturePanel,
  g_skill: SkillUpPanel,
  g_skill_max: Group,
  g_ActiveSkill: TransferPanel,
};

const home = () => getWnd('WndEudemonsList');
const skillBanner = () => getWnd('WndSkillUpUnlock');

/** One eudemon in detail. An own one is raised from here; of any other it shows what its type can become. */
export class WndEudemonsMain extends UIBase<typeof parts> {
  static get Ins(): WndEudemonsMain {
    return singleton(this);
  }

  private mEudemonsInfo?: EudemonInfo;
  private mOpenType = OpenType.owned;
  /** Whether the arrows lead through the list of the home screen. */
  private pages = false;
  private mTab = Tab.culture;
  /** The eudemons that were chosen as material for the skill of the open tab. */
  private mSelList: readonly EudemonInfo[] = [];
  private mSkillProtect = false;
  private readonly raising = new RequestGuard(Evt.eudemonAttrChanged);
  private readonly changingSkin = new RequestGuard(Evt.eudemonAwakeningAnswered);
  private readonly subscriptions = new Subscriptions(this);

  /** Without `inList` the eudemon is shown alone, whatever its open type. */
  Open(eudemon: EudemonInfo, openType: OpenType, inList = true): void {
    this.mEudemonsInfo = eudemon;
    this.mOpenType = openType;
    this.pages = inList && (openType === OpenType.owned || openType === OpenType.handbook);
    this.mTab = Tab.culture;
    this.mSelList = [];
    UIMgr.Ins.OpenRefresh(WND.WndEudemonsMain);
  }

  SetSelList(materials: readonly EudemonInfo[]): void {
    this.mSelList = materials;
    this.OnUpdateUI();
  }

  override OnCreateWindow(): void {
    const { ui } = this;
    const culture = ui.g_culture.ui;
    this.tap(ui.tab, (tab) => this.OnBtnTab(tab));
    this.tap(ui.btnChgLeft, () => this.turnPage(-1));
    this.tap(ui.btnChgRight, () => this.turnPage(1));
    this.tap(ui.btnActArena, () => ZXGoFuncMgr.Ins.OnGoFunc(Func.eudemonArena));
    this.onTap([ui.btnEudemonsRank, ui.Eudemons_rank], openRanking);
    this.onTap([ui.btnRename], ({ idEudemon }) => WndEudemonsName.Ins.Open(idEudemon));
    this.onTap([ui.btnShare], share);
    this.onTap([ui.btnRelease], (eudemon) => this.OnBtnRelease(eudemon));
    this.onTap([ui.btn_wake], (eudemon) => this.OnBtnWake(eudemon));
    this.onTap([ui.star], (eudemon) => WndEudemonsHeart.Ins.Open(eudemon));
    this.onTap([ui.eat], (eudemon) => WndEudemonsDevour.Ins.Open(eudemon));
    this.onTap([culture.btnFuse], (eudemon) => WndEudemonsFuse.Ins.Open(eudemon));
    this.onTap([culture.btnMoreSkill], ({ nType }) => WndEudemonsSkillPre.Ins.Open(nType));
    this.tap(culture.attrRule, () => WndTipRule.Ins.OpenFor(Rules.attributes));
    this.bindSkillPanels();
  }

  override OnInit(): void {
    this.subscriptions.onFlag(EudemonFlag.Ins, this.OnFlag);
    for (const event of CHANGES) this.AddObserver(event, this.OnUpdateUI);
    this.AddObserver(Evt.eudemonFuseAnswered, ({ data }) => data && this.dropSpent());
    this.AddObserver(Evt.eudemonSaleAnswered, ({ data }) => data && this.OnRetSale());
    this.AddObserver(Evt.eudemonPositionsChanged, this.RetBattlePosUpd);
    this.AddObserver(Evt.eudemonRenameAnswered, this.PartUI_Name);
    this.AddObserver(Evt.eudemonSkillTransferAnswered, this.TransferRet);
    this.AddObserver(Evt.activityChanged, this.OnRetActInfoUpdate);
  }

  override OnUpdateUI(): void {
    const eudemon = this.mEudemonsInfo;
    if (!eudemon) return;
    this.PartUI_Eudemons(eudemon);
    this.PartUI_Name();
    this.PartUI_Rank(eudemon);
    this.PartUI_Tabs(eudemon);
    this.PartUI_Panel(eudemon);
    this.PartUI_Arrows();
    this.OnRetActInfoUpdate();
    this.OnFlag();
  }

  override OnHideWindow(): void {
    this.mSelList = [];
    UIEffect.DelSeqAni(this.ui.Eudemons_rank);
  }

  ReloginClearData(): void {
    this.mEudemonsInfo = undefined;
    this.mOpenType = OpenType.owned;
    this.mTab = Tab.culture;
    this.pages = this.mSkillProtect = false;
  }

  private get isOwn(): boolean {
    return this.mOpenType === OpenType.owned;
  }

  /** The skill of the open tab. */
  private get kind(): SkillKind {
    return this.mTab === Tab.culture ? SkillKind.power : skillTabs[this.mTab].kind;
  }

  /** Lets taps on these controls run an action with the shown eudemon. */
  private onTap(controls: readonly UIComponent[], act: (eudemon: EudemonInfo) => void): void {
    for (const control of controls) this.tap(control, () => this.mEudemonsInfo && act(this.mEudemonsInfo));
  }

  private bindSkillPanels(): void {
    const [skill, active] = [this.ui.g_skill.ui, this.ui.g_ActiveSkill.ui];
    this.onTap([skill.add, skill.addItem, active.activeAdd, active.activeItem[1]], (eudemon) => this.chooseMaterials(eudemon));
    this.onTap([skill.btnSkillUp, active.btnTransfer], (eudemon) => this.OnBtnSkillUp(eudemon));
    this.onTap([skill.upSkill[0], active.activeSkill[0]], (eudemon) => MainCommon.OnEudemonSkill(eudemon, this.kind));
    this.onTap([skill.upSkill[1]], (eudemon) => MainCommon.OnEudemonSkill(eudemon, this.kind, 1));
    this.tap(active.activeSkill[1], () => this.mSelList[0] && MainCommon.OnEudemonSkill(this.mSelList[0], SkillKind.active));
    this.tap(skill.skillRule, () => WndTipRule.Ins.OpenFor(Rules.skills));
    this.tap(active.activeRule, () => WndTipRule.Ins.OpenFor(Rules.transfer));
    this.AddCtrlLsn(skill.checkProtect, this.OnCheckProtect, Events.CHANGE);
  }

  // ---- drawing

  private PartUI_Eudemons(eudemon: EudemonInfo): void {
    const { ui, isOwn } = this;
    const canAwaken = isOwn && isAwakeable(eudemon);
    visible(ui.g_up, isOwn);
    visible(ui.awake_g, canAwaken);
    for (const button of [ui.star, ui.eat]) visible(button, canAwaken && eudemon.IsAwake());
    ui.astarnum.text = String(eudemon.u32HeartStar);
    ui.btn_wake.icon = eudemon.IsAwake() && !eudemon.bIsSetAwakeSkin ? WakePicture.skinOff : WakePicture.other;
    ui.txt_wake.text = strGet(eudemon.IsAwake() ? CHANGE_SKIN : AWAKEN);
    showFigure(ui.card_role, eudemon);
    ui.imgInt.source = gradePicture(eudemon.TotalInt);
    const { row } = eudemon;
    if (!row) return;
    MainCommon.SetStarQuaImage(ui.imgQua, row.sk_quality);
    ui.imgType.source = typePicture(row.sk_type);
    ui.imgTypeName.source = `ywtybg037_${row.sk_type}_png`;
    ui.score.text = MainCommon.NumValFormate(eudemon.GetScore());
  }

  private PartUI_Name(): void {
    this.ui.eName.text = this.mEudemonsInfo?.GetName() ?? '';
  }

  /** A eudemon on one of the first places of its ranking shows a badge in place of the button. */
  private PartUI_Rank({ row, u16ToptenzPos: place }: EudemonInfo): void {
    const { ui } = this;
    const isRanked = !!row?.sk_toptenz_type;
    const hasBadge = isRanked && place >= 1 && place <= BADGES;
    visible(ui.btnEudemonsRank, isRanked && !hasBadge && FuncOpen(Func.rankings));
    visible(ui.Eudemons_rank, hasBadge);
    loopWhile(hasBadge, ui.Eudemons_rank, 'paiming', `ani_${place}`);
  }

  /** A tab for each skill that the eudemon has learnt. The active skill always has one, as it can be taken over from another eudemon. */
  private PartUI_Tabs(eudemon: EudemonInfo): void {
    for (const tab of SKILL_TABS) {
      const isOffered = this.isOwn && (tab === Tab.active || eudemon.GetSkillLev(skillTabs[tab].kind) > 0);
      visible(this.ui.g_tab[tab], isOffered);
      if (isOffered || tab !== this.mTab) continue;
      this.mTab = Tab.culture;
      this.mSkillProtect = false;
    }
    selectOnly(this.ui.tab, this.mTab);
  }

  private PartUI_Panel(eudemon: EudemonInfo): void {
    const { ui, mTab: tab, kind } = this;
    const raisesSkill = tab === Tab.power || tab === Tab.passive;
    const isAtTop = eudemon.GetSkillLev(kind) >= eudemon.GetSkillMax(kind);
    visible(ui.g_culture, tab === Tab.culture);
    visible(ui.g_skill, raisesSkill && !isAtTop);
    visible(ui.g_skill_max, raisesSkill && isAtTop);
    visible(ui.g_ActiveSkill, tab === Tab.active);
    if (tab === Tab.culture) ui.g_culture.show(eudemon, this.isOwn);
    else if (tab === Tab.active) ui.g_ActiveSkill.show(eudemon, this.mSelList[0]);
    else if (!isAtTop) ui.g_skill.show(eudemon, kind, this.mSelList.length, this.mSkillProtect);
  }

  private PartUI_Arrows(): void {
    visible(this.ui.btnChgLeft, !!this.neighbour(-1));
    visible(this.ui.btnChgRight, !!this.neighbour(1));
  }

  private OnRetActInfoUpdate(): void {
    ActData_EudemonArena.SetButton(this.ui.btnActArena, this.mEudemonsInfo?.idEudemon ?? 0);
  }

  private OnFlag(): void {
    const { ui } = this;
    const { Ins: flag } = EudemonFlag;
    const id = this.mEudemonsInfo?.idEudemon ?? 0;
    const [canFuse, canEvolve, heartWaits] = [
      flag.GetFlagByIdType(id, Raise.growth, true),
      flag.GetPowerMagFlag(id),
      flag.GetHeartFlag(id),
    ];
    visible(ui.g_culture.ui.flag_fuse, canFuse);
    visible(ui.g_culture.ui.flag_ev, canEvolve);
    visible(ui.heart_flag, heartWaits);
    visible(ui.flag[Tab.culture], canFuse || canEvolve || heartWaits);
    for (const tab of SKILL_TABS) visible(ui.flag[tab], flag.GetFlagByIdType(id, skillTabs[tab].raise, true));
    visible(ui.flag_wake, flag.GetAwakeFlag(id));
  }

  // ---- paging

  /** Where the shown eudemon stands in the list of the home screen; -1 when it is shown alone. */
  private get index(): number {
    const { mEudemonsInfo: shown } = this;
    // The previews of the handbook are made anew with each redraw.
    const isShown = ({ idEudemon, nType }: EudemonInfo) => idEudemon === shown?.idEudemon && nType === shown.nType;
    return this.pages ? home().GetShowList().findIndex(isShown) : -1;
  }

  private neighbour(step: number): EudemonInfo | undefined {
    const { index } = this;
    return index < 0 ? undefined : home().GetShowList()[index + step];
  }

  private turnPage(step: number): void {
    const next = this.neighbour(step);
    if (!next) return;
    home().SetmFlagCur(this.index + step);
    this.moveTo(next);
  }

  /** The player may have turned to another eudemon before the answer came. */
  private OnRetSale(): void {
    if (this.isOwn && !isStillOwned(this.mEudemonsInfo)) this.GoNext();
    else this.PartUI_Arrows();
  }

  private GoNext(): void {
    const next = this.pages ? home().GoToNextEudemon() : undefined;
    if (next) this.moveTo(next);
    else this.SimpleClose();
  }

  private moveTo(eudemon: EudemonInfo): void {
    this.mEudemonsInfo = eudemon;
    this.SetSelList([]);
  }

  /** Called when the order of the list has changed. */
  private RetBattlePosUpd(): void {
    this.PartUI_Arrows();
    this.OnFlag();
  }

  // ---- taps and answers

  private OnBtnTab(tab: Tab): void {
    const materials = tab === this.mTab ? this.mSelList : [];
    this.mTab = tab;
    this.SetSelList(materials);
  }

  private OnCheckProtect(): void {
    this.mSkillProtect = this.ui.g_skill.ui.checkProtect.selected;
    this.OnUpdateUI();
  }

  /** Tells the home screen where the eudemon stands now, as raising it may have moved it. Afterwards the next one is shown. */
  private OnBtnRelease(eudemon: EudemonInfo): void {
    home().SetmFlagCur(this.index);
    release(eudemon);
  }

  /** An awakened eudemon changes between its two skins. */
  private OnBtnWake(eudemon: EudemonInfo): void {
    if (eudemon.IsAwake()) this.changingSkin.send(MsgCommon.UserEudemonAwakeReq(eudemon.idEudemon, eudemon.nType));
    else WndEudemonsAwake.Ins.Open(eudemon);
  }

  private chooseMaterials(eudemon: EudemonInfo): void {
    WndEudemonsChoice.Ins.Open(this.kind, eudemon, this.mSelList, this.mTab === Tab.active ? CallType.transfer : CallType.skillUp);
  }

  /** The table's row that names the cost of the open tab. */
  private get mCostItem(): { sk_item_type: number; sk_item_num: number } | undefined {
    return this.mTab === Tab.active ? transferOf(this.mSelList[0]) : this.mEudemonsInfo && skillUpOf(this.mEudemonsInfo, this.kind);
  }

  /** How many materials it takes. */
  private GetCostNum(eudemon: EudemonInfo): number {
    return this.mTab === Tab.active ? 1 : (skillUpOf(eudemon, this.kind)?.sk_eudemon_num ?? 0);
  }

  private OnBtnSkillUp(eudemon: EudemonInfo): void {
    const { mCostItem: cost, mSelList: materials } = this;
    const isTransfer = this.mTab === Tab.active;
    if (!cost) {
      if (isTransfer) this.chooseMaterials(eudemon);
    } else if (materials.length < this.GetCostNum(eudemon)) errorTip_strGet(TOO_FEW_MATERIALS);
    else if (MainCommon.CheckItemNum(cost.sk_item_type, cost.sk_item_num, true)) {
      if (isTransfer) transfer(eudemon, materials[0]);
      else this.raiseSkill(eudemon, this.kind);
    }
  }

  private raiseSkill(eudemon: EudemonInfo, kind: SkillKind): void {
    const seal = this.mSkillProtect ? protectionOf(eudemon, kind) : undefined;
    if (seal && !MainCommon.CheckItemNum(seal.itemType, seal.itemNum, true)) return;
    const ids = this.mSelList.map(({ idEudemon }) => idEudemon);
    const request = MsgT7VQ2.CreateEudemonUpSkillReq(eudemon.idEudemon, kind, Number(!!seal), ids);
    this.raising.send(request, (answer) => this.RetAttrChg(answer, eudemon, kind));
  }

  /** Materials that still exist stay chosen: they have survived a failure, or were chosen for something else before the answer came. */
  private dropSpent(): void {
    this.SetSelList(this.mSelList.filter(isStillOwned));
  }

  private RetAttrChg({ ok, levelRose }: DataOf<typeof Evt.eudemonAttrChanged>, eudemon: EudemonInfo, kind: SkillKind): void {
    if (!ok || !this.curSkin) return;
    this.dropSpent();
    if (!levelRose) {
      errorTip_strGet(SKILL_UP_FAILED);
      return;
    }
    const skill = eudemon.GetSkillID(kind) * SKILL_LEV_EXTENDING_BASIC_NUM + eudemon.GetSkillLev(kind);
    skillBanner().SetSkill(skill - 1, skill, false, kind === SkillKind.power ? eudemon.u32EvolutionMagicId : 0);
    skillBanner().OpenWindow();
  }

  private TransferRet({ data: ok }: Heard<'eudemonSkillTransferAnswered'>): void {
    this.dropSpent();
    if (ok) skillBanner().OpenWindow();
    else errorTip_strGet(TRANSFER_FAILED);
  }
}

const isStillOwned = (eudemon?: EudemonInfo): boolean => !!ZxEudemonMgr.Ins.GetEudemonByID(eudemon?.idEudemon ?? 0);

function openRanking({ row }: EudemonInfo): void {
  if (row && FuncOpen(Func.rankings, true)) getWnd('WndToptenzAll').OpenFor(row.sk_toptenz_type);
}

registerWindow('WndEudemonsMain', WndEudemonsMain, parts, DIALOG);
