/*
 * Applies the shared bench to equipment and adds the display of VIP chances. `OnBtnCompound`
 * checks the choice and the gold, notes the star and sends; `SetCritical` can then raise its flag
 * before the answer arrives, and `OnSuccess` uses both for the show and clears them. Automatic
 * compounds run in a window of their own and only cause a fresh start here. VIP level, equipment
 * and flag changes each redraw just the part they concern.
 */
import { strFormat } from '#core/base/strings';
import { errorTip_strGet } from '#core/base/tips';
import { singleton } from '#core/host/singleton';
import { each } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { UIMgr } from '#core/window/UIMgr';
import { registerWindow } from '#core/window/WND_INFO';
import { s_config } from '#game/data/tables/s_config';
import { s_equip_compose } from '#game/data/tables/s_equip_compose';
import { s_vip2 } from '#game/data/tables/s_vip2';
import { neededText } from '#game/data/text/numberTexts';
import { EquipFlag } from '#game/flag/forge/EquipFlag';
import { AMDynInfoMgr } from '#game/model/AMDynInfoMgr';
import { ZXComAttrMgr } from '#game/model/ZXComAttrMgr';
import { AttrObser } from '#game/msg/AttrObser';
import type { Heard } from '#game/msg/EventData';
import { Msgh5new } from '#game/msg/Msgh5new';
import { MainCommon } from '#game/ui/common/MainCommon';
import { playSound } from '#game/ui/hub/playSound';
import { Subscriptions } from '#game/ui/hub/Subscriptions';
import { WND } from '#game/ui/windows';
import { Button } from '#platform/ui/controls/Button';
import { Group } from '#platform/ui/Group';
import { Label } from '#platform/ui/Label';
import { Attr } from '#wire/Attr';
import { Evt } from '#wire/Evt';
import { Item } from '#wire/Item';
import { CompoundPrivilege } from '../equipment/equipNumbers';
import type { EquipEntry } from '../equipment/pieces';
import { SetFakeStarEquip } from '../equipment/SetFakeStarEquip';
import { checkGrowthPrivilege } from '../workbench/privileges';
import { EquipBench, TOO_FEW_CHOSEN } from './EquipBench';
import { compoundMaterials, preChoice } from './materials';
import { WndEquipAutoCompound } from './WndEquipAutoCompound';

const BENCH_IS_FULL = 320000036;
const STILL_WAITING = 560015742;
const CRITICAL_CHANCE = 320000422;
const CRITICAL_STARS = 320000423;
const AT_VIP_LEVEL = 320000338;

const parts = {
  btnVip: Button,
  g_vip: Group,
  vip_desc: each(Label, 0, 1),
  g_nex_vip: Group,
  next_vip_lev: Label,
  next_vip_crit: Label,
  next_vip_star: Label,
};

/** The equipment tab of the forge: pieces of one star and gold make a piece of the next star, or with luck a better one. */
export class WndCompEquip extends EquipBench<typeof parts> {
  static get Ins(): WndCompEquip {
    return singleton(this);
  }

  protected readonly fullTip = BENCH_IS_FULL;
  /** The star of the pieces that were sent last. */
  private mLastStar = 0;
  /**
   * Belongs to the request under way: lowered before sending and again after the show has started
   * or the window is hidden.
   */
  private mCritical = false;
  private mShowVip = false;
  private readonly subscriptions = new Subscriptions(this);

  constructor() {
    super(Evt.equipCompoundAnswered);
  }

  Open(pos = 1): void {
    // Set before the window opens, so that its first list is made for this position.
    this.mEquipPos = pos;
    UIMgr.Ins.OpenWindow(WND.WndCompEquip);
  }

  /** Called when the gains of a critical compound arrive, which is before the answer. */
  SetCritical(flag: boolean): void {
    this.mCritical = flag;
  }

  override OnCreateWindow(): void {
    super.OnCreateWindow();
    this.tap(this.ui.btnVip, () => {
      this.mShowVip = !this.mShowVip;
      this.PartUI_Vip();
    });
  }

  override OnInit(): void {
    super.OnInit();
    // The VIP details start folded each time the window opens.
    this.mShowVip = false;
    EquipFlag.Ins.SetOpenFlag();
    this.AddObserver(Evt.autoCompoundAnswered, this.OnAutoAnswer);
    this.AddObserver(Evt.equipmentChanged, this.OnEquipmentChanged);
    this.subscriptions.on(AttrObser, Attr.vipLevel, this.PartUI_Vip);
    this.subscriptions.onFlag(EquipFlag.Ins, this.OnFlag);
  }

  override OnUpdateUI(): void {
    super.OnUpdateUI();
    this.PartUI_Vip();
  }

  override OnHideWindow(): void {
    // Goes first, because it hands over gains that are still waiting; only then is the record of
    // the last compound cleared.
    super.OnHideWindow();
    this.mLastStar = 0;
    this.mCritical = false;
  }

  protected get mNeedNum(): number {
    return s_config.Ins.QueryVal('EQUIP_COMPOSE_COST_NUM');
  }

  /** The star of the chosen equipment; 0 while nothing is chosen. */
  private get equipStar(): number {
    // The chosen pieces share one star, so the first speaks for all of them.
    return this.mEquipSel[0]?.star ?? 0;
  }

  protected get resultStar(): number {
    // Pieces of star 4 give 5. With nothing chosen this is 1, a value that `PartUI_Centre` does
    // not show.
    return this.equipStar + 1;
  }

  protected materials(): EquipEntry[] {
    return compoundMaterials(this.mEquipPos);
  }

  protected override firstChoice(): EquipEntry[] {
    return preChoice(this.materials());
  }

  protected hasDot(position: number): boolean {
    return EquipFlag.Ins.GetComposeFlag(position);
  }

  protected PartUI_Centre(): void {
    const { ui } = this;
    ui.item_center.visible = ui.g_cost.visible = !!this.equipStar;
    // Without a choice there is no result to draw and no cost to look up; both parts are already
    // hidden.
    if (!this.equipStar) return;
    SetFakeStarEquip(ui.item_center, this.mEquipPos, this.resultStar);
    ui.cost_money.text = neededText(s_equip_compose.Ins.QueryCost(this.resultStar));
  }

  private PartUI_Vip(): void {
    const { ui } = this;
    const level = ZXComAttrMgr.Ins.Query(Attr.vipLevel, 0);
    // Reads the same two privileges for the present level and the one after it. The chance is
    // stored in hundredths: 250 in the table is shown as 2.5.
    const [now, next] = [level, level + 1].map((vip) => ({
      chance: s_vip2.Ins.QueryVipNum(CompoundPrivilege.criticalChance, vip) / 100,
      stars: s_vip2.Ins.QueryVipNum(CompoundPrivilege.criticalStars, vip),
    }));
    ui.btnVip.visible = now.chance > 0 || now.stars > 0;
    // The details need both a privilege at the present level and the player's own tap on the
    // button.
    ui.g_vip.visible = ui.btnVip.visible && this.mShowVip;
    ui.vip_desc[0].text = now.chance > 0 ? strFormat(CRITICAL_CHANCE, now.chance) : '';
    ui.vip_desc[1].text = now.stars > 0 ? strFormat(CRITICAL_STARS, now.stars) : '';
    // Shown if the next level raises at least one of the two numbers; equal numbers keep it
    // hidden.
    visible(ui.g_nex_vip, next.chance > now.chance || next.stars > now.stars);
    ui.next_vip_lev.text = strFormat(AT_VIP_LEVEL, level + 1);
    ui.next_vip_crit.text = strFormat(CRITICAL_CHANCE, next.chance);
    ui.next_vip_star.text = strFormat(CRITICAL_STARS, next.stars);
  }

  protected OnBtnCompound(): void {
    // The tests run from state to choice to gold, so the gold check, which may show a tip, is
    // reached only with a full bench.
    if (this.mMixingEquip) errorTip_strGet(STILL_WAITING);
    else if (this.mEquipSel.length < this.mNeedNum) errorTip_strGet(TOO_FEW_CHOSEN);
    else if (MainCommon.CheckItemNum(Item.gold, s_equip_compose.Ins.QueryCost(this.resultStar), true)) {
      // Noted now because `equipStar` follows the choice on the bench, while the show needs the
      // star of the pieces that were sent.
      this.mLastStar = this.equipStar;
      // Lowered before sending, so that a flag left from an earlier compound cannot mark this one
      // as critical.
      this.mCritical = false;
      this.bench.send(Msgh5new.CreateEquipCompound(this.bench.ids));
    }
  }

  protected OnSuccess(): void {
    // The gains are copied because they are held until the show is over, whatever happens to the
    // cache. Pieces of star 3 make the ordinary result 4, and a critical piece is compared with
    // that.
    this.celebrate([...AMDynInfoMgr.Ins.GetCache()], this.mCritical, this.mLastStar + 1);
    this.mLastStar = 0;
    this.mCritical = false;
  }

  protected OnBtnAuto(): void {
    // The automatic window gets the current position and all its materials, whatever is chosen on
    // the bench.
    if (checkGrowthPrivilege(CompoundPrivilege.automatic)) WndEquipAutoCompound.Ins.Open(this.mEquipPos, this.materials());
  }

  private OnAutoAnswer({ data: ok }: Heard<'autoCompoundAnswered'>): void {
    // A refusal leaves the bench and the choice untouched.
    if (!ok) return;
    playSound('hecheng_mp3');
    this.startAnew();
  }

  /** During a compound the slots go on showing the pieces that it consumes. */
  private OnEquipmentChanged(): void {
    // The list is redrawn even during a compound, but the base class then leaves the choice alone.
    this.EquipUI_List();
    if (!this.mMixingEquip) this.PartUI_Slots();
  }
}

registerWindow('WndCompEquip', WndCompEquip, parts);
