/*
 * Shows one god weapon and sends the requests to activate it or raise its star. `Open` stores the
 * type, and the drawing methods look up the table row and the player's record from it afresh, so
 * changing `mGodWeapon` and redrawing is enough to show another weapon. Tab 0 is drawn here, while
 * tabs 1 to 3 are panels that are updated when shown and cleared when hidden. A request leaves a
 * mark in `mFlagActive` or `mTmpStar`, and the next weapon event uses the mark to decide on an
 * effect and then wipes it.
 */
import { strFormat } from '#core/base/strings';
import { errorTip_strGet } from '#core/base/tips';
import { singleton } from '#core/host/singleton';
import { each } from '#core/ui/parts';
import { selectOnly } from '#core/ui/selectOnly';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { registerWindow } from '#core/window/WND_INFO';
import { IconInfoMgr } from '#game/data/IconInfoMgr';
import { s_card } from '#game/data/tables/s_card';
import { s_god_weapon, type s_god_weapon_item } from '#game/data/tables/s_god_weapon';
import { s_god_weapon_star } from '#game/data/tables/s_god_weapon_star';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { GodWeaponGemFlag } from '#game/flag/forge/GodWeaponGemFlag';
import { ZxCardMgr } from '#game/model/ZxCardMgr';
import type { Heard } from '#game/msg/EventData';
import { MsgCommon } from '#game/msg/MsgCommon';
import { RequestGuard } from '#game/msg/RequestGuard';
import { tmpItemParam } from '#game/ui/common/ItemParam';
import { item } from '#game/ui/common/item';
import { MainCommon } from '#game/ui/common/MainCommon';
import { SetTextWithQua } from '#game/ui/common/main/colours';
import { playOnce } from '#game/ui/common/playOnce';
import { Subscriptions } from '#game/ui/hub/Subscriptions';
import { WndTipSkill } from '#game/ui/hub/tips/WndTipSkill';
import { WND } from '#game/ui/windows';
import { Button } from '#platform/ui/controls/Button';
import { ToggleButton } from '#platform/ui/controls/ToggleButton';
import { Group } from '#platform/ui/Group';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { Evt } from '#wire/Evt';
import { WndGodWeaponGemBook } from '../gems/WndGodWeaponGemBook';
import { WndGodWeaponGemChoose } from '../gems/WndGodWeaponGemChoose';
import { WndGodWeaponGemCompose } from '../gems/WndGodWeaponGemCompose';
import { WndTipGem } from '../gems/WndTipGem';
import { WndTipGroupGem } from '../gems/WndTipGroupGem';
import { heartParam } from '../hearts/heartViews';
import { WndGodHeartList } from '../hearts/WndGodHeartList';
import { WndGodWeaponHeartCompose } from '../hearts/WndGodWeaponHeartCompose';
import { WndTipGodHeart } from '../hearts/WndTipGodHeart';
import { type UserGodWeaponHeartInfo, ZxGodWeaponHeartMgr } from '../hearts/ZxGodWeaponHeartMgr';
import { showWeaponFigure } from './weaponFigure';
import { bestStarOf, powerParts, showPowers } from './weaponPowers';
import { nextStarOfWeapon, qualityOfStar, starOfWeapon, unlockedSkill } from './weaponRules';
import { HEART_SOCKET, hasHeartSocket, showGems, showHeartSocket, socketParts, suitsOfWeapon } from './weaponSockets';
import { type UserGodWeaponInfo, ZXGodWeaponMgr } from './ZXGodWeaponMgr';

const HEART_IS_LOCKED = 20004141;
const WEARER = 440000192;

const WEAPON_TAB = 0;
/** The place of the cost of a star. Places 0 and 1 have the costs of the two ways to activate the weapon. */
const STAR_COST = 2;

const parts = {
  ...powerParts,
  ...socketParts,
  btnTab: each(ToggleButton, 0, 3),
  flag1: Image,
  g_weapon: Group,
  ComGodWeaponGemCompose: WndGodWeaponGemCompose,
  ComGodWeaponGemBook: WndGodWeaponGemBook,
  ComGodWeaponHeartCompose: WndGodWeaponHeartCompose,
  gwName: Label,
  qua: Image,
  model: Group,
  levUp_eff: Group,
  gName: Group,
  cardName: Label,
  btnChgLeft: Button,
  btnChgRight: Button,
  btnBelong: Image,
  costIcon: each(Image, 0, 2),
  costNum: each(Label, 0, 2),
  gActive: Group,
  btnActive: each(Button, 0, 1),
  flagActive: each(Image, 0, 1),
  gStar: Group,
  gStarUp: Group,
  gStarMax: Group,
  quality_now: Image,
  quality_new: Image,
  btnStar: Button,
  flagStar: Image,
};

/** One god weapon with its stars, powers, gems and heart. Its other tabs are the workshops for gems and hearts. */
export class WndGodWeaponMain extends UIBase<typeof parts> {
  static get Ins(): WndGodWeaponMain {
    return singleton(this);
  }

  private mGodWeapon = 0;
  private mTab = WEAPON_TAB;
  /** Whether the powers for the weapon's own hero are shown, and not those for everybody. */
  private mIsBelong = false;
  /** The star before a star-up that was asked for; 0 for none. */
  private mTmpStar = 0;
  /**
   * Whether an activation was sent whose answer is still to be celebrated.
   */
  private mFlagActive = false;
  private readonly guard = new RequestGuard(Evt.godWeaponsRead);
  private readonly subscriptions = new Subscriptions(this);

  private get row(): s_god_weapon_item | undefined {
    return s_god_weapon.Ins.Query(this.mGodWeapon);
  }

  /**
   * Undefined as long as the weapon is not activated; the methods below use that as their test for
   * it.
   */
  private get weapon(): UserGodWeaponInfo | undefined {
    return ZXGodWeaponMgr.Ins.QueryGodWeapon(this.mGodWeapon);
  }

  /** The types of all weapons in the group of the shown one. */
  private get mList(): readonly number[] {
    return s_god_weapon.Ins.QueryGroup(this.row?.sk_group ?? 0) ?? [];
  }

  Open(type: number): void {
    this.mGodWeapon = type;
    UIMgr.Ins.OpenWindow(WND.WndGodWeaponMain);
  }

  /** Selects a heart on the heart tab. */
  SetItemInfo(heart: UserGodWeaponHeartInfo | undefined): void {
    // Without a skin there is no panel to hand the heart to, so the call is dropped.
    if (this.curSkin) this.ui.ComGodWeaponHeartCompose.SetMItemInfo(heart);
  }

  override OnCreateWindow(): void {
    const { ui } = this;
    this.tap(ui.btnTab, (tab) => this.showTab(tab));
    this.tap(ui.btnActive, (way) => this.OnBtnActive(way));
    this.tap(ui.btnStar, () => this.OnBtnStar());
    this.tap(ui.skillSlot, (slot) => this.OnBtnSkill(slot));
    this.tap(ui.gSkillB, (slot) => this.OnBtnSkill(slot));
    this.tap(ui.btnBelong, () => this.showSide(!this.mIsBelong));
    this.tap(ui.btnChgLeft, () => this.OnBtnChange(-1));
    this.tap(ui.btnChgRight, () => this.OnBtnChange(1));
    // The heart shares the row of the gem sockets, so its number has to be sorted out before a tap
    // is treated as a gem position.
    this.tap(ui.g_gem, (socket) => (socket === HEART_SOCKET ? this.OnBtnHeart() : this.OnBtnGem(socket)));
    this.tap(ui.gemact, (badge) => this.OnBtnSuit(badge));
  }

  /**
   * Tab, side and pending marks start afresh, but `mGodWeapon` must not be reset here: `Open` has
   * set it before it opens the window.
   */
  override OnInit(): void {
    this.mTab = WEAPON_TAB;
    this.mIsBelong = false;
    this.forgetRequest();
    this.AddObserver(Evt.godWeaponsRead, this.OnWeaponsRead);
    // A change in the bag can alter what the player is able to pay, so the costs alone are drawn
    // again.
    this.AddObserver(Evt.bagRecordChanged, this.PartUI_Costs);
    for (const event of [
      Evt.gemStarUpAnswered,
      Evt.gemSetAnswered,
      Evt.weaponHeartSetAnswered,
      Evt.weaponHeartComposeAnswered,
      Evt.weaponHeartsChanged,
    ])
      this.AddObserver(event, this.PartUI_Sockets);
    this.subscriptions.onFlag(GodWeaponGemFlag.Ins, this.OnFlag);
  }

  override OnUpdateUI(): void {
    const { ui, row } = this;
    // A type that is not in the table leaves nothing to draw, so the window closes before any part
    // is filled.
    if (!row) {
      this.SimpleClose();
      return;
    }
    ui.g_weapon.visible = this.mTab === WEAPON_TAB;
    // Panel 0 belongs to tab 1, as tab 0 is the weapon itself. Hidden panels are cleared at every
    // redraw, not just when the tab changes, so their `OnClear` has to bear repeated calls.
    for (const [i, panel] of this.panels.entries()) {
      panel.visible = this.mTab === i + 1;
      if (panel.visible) panel.UpdSkinName();
      else panel.OnClear();
    }
    this.PartUI_Weapon();
    this.PartUI_Costs();
    this.showSide(this.mIsBelong);
    this.PartUI_Sockets();
    this.OnFlag();
  }

  override OnHideWindow(): void {
    for (const panel of this.panels) panel.OnClear();
    this.forgetRequest();
  }

  ReloginClearData(): void {
    this.mGodWeapon = 0;
    this.mTab = WEAPON_TAB;
    this.mIsBelong = false;
  }

  /** The panels of tabs 1 to 3. */
  private get panels() {
    return [this.ui.ComGodWeaponGemCompose, this.ui.ComGodWeaponGemBook, this.ui.ComGodWeaponHeartCompose];
  }

  private showTab(tab: number): void {
    this.mTab = tab;
    this.OnUpdateUI();
  }

  /**
   * Stores the side as well as drawing it, because `OnBtnSkill` later reads `mIsBelong` to know
   * which skills are on show.
   */
  private showSide(isBelong: boolean): void {
    this.mIsBelong = isBelong;
    this.ui.btnBelong.source = isBelong ? 'ywwd475_1_png' : 'ywwd475_2_png';
    if (this.row) showPowers(this.ui, this.row, isBelong);
  }

  private PartUI_Weapon(): void {
    const { ui, weapon, mGodWeapon: type } = this;
    const star = starOfWeapon(type);
    const wearer = ZxCardMgr.Ins.GetCInfo(weapon?.idWearCard ?? 0);
    ui.qua.source = qualityOfStar(star);
    SetTextWithQua(ui.gwName, item.GetName(type), ZX_GLOBAL.Star2Qua(star));
    ui.gName.visible = !!wearer;
    if (wearer) ui.cardName.text = strFormat(WEARER, s_card.Ins.Query(wearer.idCardType)?.sk_name ?? '', wearer.u32Star);
    selectOnly(ui.btnTab, this.mTab);
    // At either end of the group the arrow that would lead out of it is hidden. In a group of one
    // weapon both are.
    ui.btnChgLeft.visible = type !== this.mList[0];
    ui.btnChgRight.visible = type !== this.mList.at(-1);
    showWeaponFigure(ui.model, type, star, !!weapon);
  }

  /**
   * Draws either the two ways to activate or the star section, depending on whether the player has
   * the weapon. The amounts are compared with the bag for the dots, so this also runs when the bag
   * changes.
   */
  private PartUI_Costs(): void {
    const { ui, row, weapon } = this;
    const next = nextStarOfWeapon(this.mGodWeapon);
    const showCost = (n: number, itemType: number, amount: number, dot: Image) => {
      ui.costIcon[n].source = IconInfoMgr.Ins.QueryItem(itemType);
      item.SetCost(ui.costNum[n], itemType, amount);
      dot.visible = MainCommon.CheckItemNum(itemType, amount);
    };
    ui.gActive.visible = !weapon;
    ui.gStar.visible = !!weapon;
    ui.gStarUp.visible = !!next;
    ui.gStarMax.visible = !next;
    // `!!way` turns way 0 into false and way 1 into true, which is how the row tells its two costs
    // apart. `OnBtnActive` uses the same conversion, so the cost shown is the cost checked.
    if (row && !weapon) for (const [way, dot] of ui.flagActive.entries()) showCost(way, row.GetType(!!way), row.GetNum(!!way), dot);
    // At the highest star there is no next row. The visibilities are set above so that `gStarMax`
    // still appears before this return.
    if (!next) return;
    showCost(STAR_COST, next.sk_cost_item_type1, next.sk_cost_item_num1, ui.flagStar);
    // The row describes the star to be reached: for `sk_star` 8 the qualities shown are those of
    // stars 7 and 8.
    ui.quality_now.source = qualityOfStar(next.sk_star - 1);
    ui.quality_new.source = qualityOfStar(next.sk_star);
  }

  /**
   * The suits depend only on the type and are settled first; gems and heart need the player's
   * record, so a weapon that is not activated stops after the visibilities.
   */
  private PartUI_Sockets(): void {
    const { ui, weapon } = this;
    ui.item.visible = !!weapon;
    ui.g_gem_group.visible = suitsOfWeapon(this.mGodWeapon).length > 0;
    if (!weapon) return;
    showGems(ui, weapon);
    showHeartSocket(ui, weapon);
  }

  /**
   * Touches nothing but the dots, so a change of flags does not redraw the whole window. The heart
   * socket has a flag of its own and is not asked for by position.
   */
  private OnFlag(): void {
    const flags = GodWeaponGemFlag.Ins;
    for (const [socket, dot] of this.ui.gflag.entries())
      dot.visible = socket === HEART_SOCKET ? flags.GetHeartFlagByType(this.mGodWeapon) : flags.GetFlagByPos(this.mGodWeapon, socket);
    this.ui.flag1.visible = flags.GetAllComposeFlagFlag();
  }

  /** Way 0 pays with the weapon's own pieces, way 1 with their replacement. */
  private OnBtnActive(way: number): void {
    const { row } = this;
    // Stops when the table row is missing, when the weapon is already activated, or when the group
    // needed before it is incomplete.
    if (!row || this.weapon || !ZXGodWeaponMgr.Ins.CheckGroup(row.sk_active_need_group)) return;
    if (!MainCommon.CheckItemNum(row.GetType(!!way), row.GetNum(!!way), true)) return;
    // The mark is set only if the guard let the request out; otherwise some later event would be
    // celebrated as an activation.
    if (this.guard.send(MsgCommon.CreateUserGodWeaponActiveReq(way, row.sk_id))) this.mFlagActive = true;
  }

  private OnBtnStar(): void {
    const next = nextStarOfWeapon(this.mGodWeapon);
    if (!next || !MainCommon.CheckItemNum(next.sk_cost_item_type1, next.sk_cost_item_num1, true)) return;
    // Keeps the star held before the request, one below the star asked for. With `sk_star` 8 that
    // is 7, which `celebrateStar` compares with the star held after the answer.
    if (this.guard.send(MsgCommon.CreateUserGodUpStarReq(this.mGodWeapon))) this.mTmpStar = next.sk_star - 1;
  }

  /**
   * Taps on both sets of skill slots arrive here. The side comes from `mIsBelong` and not from the
   * control tapped.
   */
  private OnBtnSkill(slot: number): void {
    const skill = bestStarOf(this.mGodWeapon)?.Skills(this.mIsBelong)[slot];
    if (skill) WndTipSkill.Ins.OpenSkill(skill);
  }

  /**
   * A step beyond either end finds no entry and keeps the present weapon. Pending marks are
   * dropped before the redraw, so an answer for the former weapon plays nothing on the new one.
   */
  private OnBtnChange(by: number): void {
    this.mGodWeapon = this.mList[this.mList.indexOf(this.mGodWeapon) + by] ?? this.mGodWeapon;
    this.forgetRequest();
    this.OnUpdateUI();
  }

  /**
   * Sockets count from 1 and the array from 0, so socket 1 reads entry 0. An entry of 0 means an
   * empty socket and opens the choice of a gem; without an activated weapon nothing opens.
   */
  private OnBtnGem(position: number): void {
    const gem = this.weapon?.WearGemArr[position - 1];
    if (gem) WndTipGem.Ins.Open(tmpItemParam.get().SetItemType(gem), gem, this.mGodWeapon);
    else if (this.weapon) WndGodWeaponGemChoose.Ins.Open(position, this.mGodWeapon);
  }

  /**
   * The lock is checked first. A heart that is worn but whose record is not known opens nothing,
   * since the list of hearts is meant for an empty socket only.
   */
  private OnBtnHeart(): void {
    const { weapon } = this;
    const heart = ZxGodWeaponHeartMgr.Ins.QueryGodWeaponHeart(weapon?.idGodWeaponHeart ?? 0);
    if (!hasHeartSocket(weapon)) errorTip_strGet(HEART_IS_LOCKED);
    else if (heart) WndTipGodHeart.Ins.Open(heartParam(heart), heart.idCard, this.mGodWeapon, true);
    else if (!weapon?.idGodWeaponHeart) WndGodHeartList.Ins.Open(this.mGodWeapon);
  }

  /**
   * Badge 1 stands for the first suit, and a badge beyond the last suit does nothing.
   */
  private OnBtnSuit(badge: number): void {
    const suit = suitsOfWeapon(this.mGodWeapon).at(badge - 1);
    if (suit) WndTipGroupGem.Ins.Open(suit, this.mGodWeapon);
  }

  /**
   * A list without the shown weapon, such as the empty one of a refusal, redraws the sockets only.
   * The marks are wiped in both cases, after they have been used.
   */
  private OnWeaponsRead({ data: types }: Heard<'godWeaponsRead'>): void {
    if (this.mTab === WEAPON_TAB && types?.includes(this.mGodWeapon)) {
      if (this.mFlagActive) playOnce(this.ui.levUp_eff, 'sqsx', { action: 'd_show' });
      // Has to come before the redraw, because it may switch `mIsBelong` to the side on which a
      // skill was unlocked, and the redraw then shows that side.
      if (this.mTmpStar) this.celebrateStar();
      this.OnUpdateUI();
    } else this.PartUI_Sockets();
    this.forgetRequest();
  }

  /** Called when the request was answered, and when the window shows something else. Then the answer is not celebrated. */
  private forgetRequest(): void {
    this.mFlagActive = false;
    this.mTmpStar = 0;
  }

  private celebrateStar(): void {
    const [before, after] = [this.mTmpStar, starOfWeapon(this.mGodWeapon)].map((star) =>
      s_god_weapon_star.Ins.Query(this.mGodWeapon, star),
    );
    // The event can also come without a new star. Then both lookups give the same row, and there
    // is nothing to celebrate.
    if (!before || !after || before === after) return;
    playOnce(this.ui.levUp_eff, 'sqsx', { action: 'd_show' });
    const skill = unlockedSkill(before, after);
    if (!skill) return;
    this.mIsBelong = skill.isBelong;
    // The slot number counts within one side, so the side decides which set of frames gets the
    // effect.
    playOnce((skill.isBelong ? this.ui.rectB : this.ui.rect)[skill.slot], 'ui_tt02');
  }
}

registerWindow('WndGodWeaponMain', WndGodWeaponMain, parts);
