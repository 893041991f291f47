import { singleton } from '#core/host/singleton';
import { MoveListFocus } from '#core/ui/listFocus';
import { fillList } from '#core/ui/lists';
import { rows } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { UIMgr } from '#core/window/UIMgr';
import { registerWindow } from '#core/window/WND_INFO';
import { s_config } from '#game/data/tables/s_config';
import { OFFER_REWARD_TYPE, type s_league_activity_item } from '#game/data/tables/s_league_activity';
import { FuncOpen } from '#game/flag/check';
import { LeagueFlag } from '#game/flag/family/LeagueFlag';
import { DoUpdateSrvOpenDay, GetSrvOpenDay, msUntilSrvDay } from '#game/model/time';
import { getTimeLeft2Str } from '#game/model/timeTexts';
import { MsgT7VQ2 } from '#game/msg/MsgT7VQ2';
import { ClaimGuard } from '#game/msg/RequestGuard';
import { openRules } from '#game/ui/common/openTips';
import { registerEntrance } from '#game/ui/entrances';
import { TickingWindow } from '#game/ui/hub/TickingWindow';
import { WND } from '#game/ui/windows';
import { Button } from '#platform/ui/controls/Button';
import { ToggleButton } from '#platform/ui/controls/ToggleButton';
import { Label } from '#platform/ui/Label';
import { UIComponent } from '#platform/ui/UIComponent';
import { Func } from '#wire/Func';
import { ParseUserLeagueActList } from '#wire/MsgT7VQ2';
import { ZXLeagueMgr } from '../league/ZXLeagueMgr';
import { FamilyOfferRewardMgr } from './FamilyOfferRewardMgr';
import { OFFER_REWARD_STATE, offerStateOf } from './offerRules';
import { OFFER_BUTTON_SKINS, WndFamilyOfferRewardTbl } from './WndFamilyOfferRewardTbl';

const RULES = 10000267;
const TICK_MS = 500;
const { S_TYPE, A_TYPE, B_TYPE, C_TYPE } = OFFER_REWARD_TYPE;

const TABS = [
  { quality: S_TYPE, tab: 'tblS', dot: 'flag_s' },
  { quality: A_TYPE, tab: 'tblA', dot: 'flag_a' },
  { quality: B_TYPE, tab: 'tblB', dot: 'flag_b' },
  { quality: C_TYPE, tab: 'tblC', dot: 'flag_c' },
] as const;

const parts = {
  List: rows(WndFamilyOfferRewardTbl),
  leftTime: Label,
  btnTips: Button,
  tblS: ToggleButton,
  tblA: ToggleButton,
  tblB: ToggleButton,
  tblC: ToggleButton,
  flag_s: UIComponent,
  flag_a: UIComponent,
  flag_b: UIComponent,
  flag_c: UIComponent,
};

const stateOf = (task: s_league_activity_item) => offerStateOf(FamilyOfferRewardMgr.Ins.standingOn(task));
const claimable = () => FamilyOfferRewardMgr.Ins.openTasks.filter((task) => stateOf(task) === OFFER_REWARD_STATE.canGet);

/** The tasks that the family offers until the holy land opens, by their quality. */
export class WndFamilyOfferReward extends TickingWindow<typeof parts> {
  static get Ins(): WndFamilyOfferReward {
    return singleton(this);
  }

  /** A relogin need not clear this, because each opening sets it. */
  static readonly keptAtRelogin = ['mType'];

  private mType: number = S_TYPE;
  private readonly taking = new ClaimGuard(ParseUserLeagueActList);

  constructor() {
    super(TICK_MS);
  }

  /** Opens the window at this quality, or by default at one that has a reward to claim. */
  Open(quality = 0): void {
    ZXLeagueMgr.Ins.EnsureJoined();
    this.mType = quality || this.GetOpenType();
    UIMgr.Ins.OpenWindow(WND.WndFamilyOfferReward);
  }

  GetOpenType(): number {
    return claimable()[0]?.sk_quality ?? S_TYPE;
  }

  /** Whether a reward of this quality, or of any, can be taken. */
  GetFlag(quality = -1): boolean {
    return claimable().some(({ sk_quality }) => quality === -1 || sk_quality === quality);
  }

  CheckIsOpen(): boolean {
    return FuncOpen(Func.familyOffers) && GetSrvOpenDay() < s_config.Ins.QueryVal('HOLY_LAND_OPEN_MAP_DAY');
  }

  Take(idTask: number): void {
    this.taking.send(MsgT7VQ2.CreateGetLeagueActGiftReq(idTask));
  }

  /** The list stays where the player has scrolled it. */
  OnTasksChanged(): void {
    if (this.curSkin) this.PartUI_List();
  }

  override OnCreateWindow(): void {
    for (const { quality, tab } of TABS) this.tap(this.ui[tab], () => this.OnBtnTbl(quality));
    this.tap(this.ui.btnTips, () => openRules(RULES));
  }

  override OnUpdateUI(): void {
    this.PartUI_List();
    MoveListFocus(this.ui.List, 0, 0);
    this.OnTimer();
  }

  override OnHideWindow(): void {
    super.OnHideWindow();
    LeagueFlag.Ins.DoUpdate();
  }

  protected OnTimer(): void {
    const leftMs = msUntilSrvDay(FamilyOfferRewardMgr.Ins.GetEndDay());
    if (leftMs <= 0) DoUpdateSrvOpenDay();
    this.ui.leftTime.text = getTimeLeft2Str(Math.max(0, leftMs));
    if (!this.CheckIsOpen()) this.SimpleClose();
  }

  private PartUI_List(): void {
    const { ui } = this;
    const { openTasks } = FamilyOfferRewardMgr.Ins;
    const tasksOf = (quality: number) => openTasks.filter(({ sk_quality }) => sk_quality === quality);
    const listed = FamilyOfferRewardMgr.Ins.GetUserLeagueActList() ? tasksOf(this.mType) : [];
    listed.sort((a, b) => stateOf(a) - stateOf(b) || a.sk_Index - b.sk_Index);
    fillList(ui.List, listed);
    for (const { quality, tab, dot } of TABS) {
      ui[tab].selected = quality === this.mType;
      visible(ui[tab], tasksOf(quality).length > 0);
      visible(ui[dot], this.GetFlag(quality));
    }
  }

  private OnBtnTbl(quality: number): void {
    const isOther = quality !== this.mType;
    this.mType = quality;
    this.PartUI_List();
    if (isOther) MoveListFocus(this.ui.List, 0, 0);
  }
}

registerWindow('WndFamilyOfferReward', WndFamilyOfferReward, parts, { needSkins: OFFER_BUTTON_SKINS });
registerEntrance(Func.familyOffers, { inCity: true, open: () => WndFamilyOfferReward.Ins.Open() });
