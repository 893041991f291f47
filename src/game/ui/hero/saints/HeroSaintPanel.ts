import { strGet, strHtmlFormat } from '#core/base/strings';
import { errorTip_strFormat } from '#core/base/tips';
import { Observer } from '#core/host/Observer';
import { each, rows } from '#core/ui/parts';
import { registerView } from '#core/ui/views';
import { visible } from '#core/ui/visible';
import { askThen } from '#core/window/askThen';
import { s_card } from '#game/data/tables/s_card';
import { s_card_frame } from '#game/data/tables/s_card_frame';
import { s_config } from '#game/data/tables/s_config';
import { s_saint_skin, type s_saint_skin_item } from '#game/data/tables/s_saint_skin';
import type { s_saint_skin_theme_item } from '#game/data/tables/s_saint_skin_theme';
import { HeroSaintFlag } from '#game/flag/hero/HeroSaintFlag';
import { MsgCommon } from '#game/msg/MsgCommon';
import { RequestGuard } from '#game/msg/RequestGuard';
import { getWnd } from '#game/ui/getWnd';
import { Button } from '#platform/ui/controls/Button';
import { Group } from '#platform/ui/Group';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { ArrayCollection } from '#platform/ui/list/ArrayCollection';
import { Evt } from '#wire/Evt';
import { showInPlace } from '../common/showInPlace';
import type { HeroInfo } from '../list/HeroInfo';
import { BagTab } from '../list/heroLists';
import { HeroPanel } from '../main/HeroPanel';
import { HeroSaintTbl } from './HeroSaintTbl';
import { HeroSaintThemeTbl } from './HeroSaintThemeTbl';
import { firstSaint, saintThemes, showSaintEffect, wearerOf } from './saintRules';
import { type SaintInfo, ZxGodAreaMgr } from './ZxGodAreaMgr';

const WEAR = 420000504;
const TAKE_OFF = 420000505;
const NEEDS_STAR = 420000507;
const NEEDS_CAMP_AND_STAR = 420000508;
const GO_AND_GET = 440000512;
const TAKE_FROM_OTHER = 440000516;

const parts = {
  lock: Group,
  needStar: Image,
  btnwearsaint: Button,

  wear: Group,
  saint: Image,
  saint_card_name: Label,
  star: Label,
  g_type: each(Group, 1, 4),
  icon: each(Image, 1, 4),
  Attr: each(Label, 1, 4),

  unwear: Group,
  saintTabList: rows(HeroSaintThemeTbl),
  saint_list0: rows(HeroSaintTbl),
  wear_attr_preview: Group,
  attr: each(Group, 1, 3),
  base_icon: each(Image, 1, 3),
  wear_Attr: each(Label, 1, 3),
};

const starNeeded = (): number => s_config.Ins.QueryVal('WEAR_SAINT_NEED_STAR');

/** The saint tab of the hero window: the saint that the hero wears; if he wears none, those he could wear. */
export class HeroSaintPanel extends HeroPanel<typeof parts> {
  /** The saint that is chosen; 0 for none. */
  CurSid = 0;
  /** The chosen theme, from 0. */
  mSaintTab = 0;
  /** The hero for whom the saint was chosen. */
  private chosenFor?: HeroInfo;
  private readonly mSaintList = new ArrayCollection<s_saint_skin_item>();
  private readonly mSaintListTbl = new ArrayCollection<s_saint_skin_theme_item>();
  private readonly guard = new RequestGuard(Evt.saintWornAnswered);

  override get hasDot(): boolean {
    return HeroSaintFlag.Ins.GetSetFlagById(this.mCard.idCard);
  }

  private get worn(): SaintInfo | undefined {
    return this.mCard.CInfo && ZxGodAreaMgr.Ins.GetWearSaint(this.mCard.idCard);
  }

  private get lacksChosen(): boolean {
    return !!this.CurSid && !ZxGodAreaMgr.Ins.GetSaintInfo(this.CurSid);
  }

  SelSaintInfo(saint: number): void {
    this.CurSid = saint;
    this.PartUI_Saint();
    this.wnd.PartUI_CardInfo(false);
  }

  /** Shows a theme. Its first saint is chosen, because the values and the button below the list are those of the chosen one. */
  OnBtnSaintTab(index: number): void {
    if (index !== this.mSaintTab) this.CurSid = firstSaint(index + 1);
    this.mSaintTab = index;
    this.SelSaintInfo(this.CurSid);
  }

  override OnCreate(): void {
    const { ui } = this;
    ui.saint_list0.dataProvider = this.mSaintList;
    ui.saintTabList.dataProvider = this.mSaintListTbl;
    this.tap(ui.btnwearsaint, () => this.OnSetSaint());
  }

  override OnInit(): void {
    this.subscriptions.on(Observer, Evt.saintsChanged, this.PartUI_Saint);
    this.subscriptions.onFlag(HeroSaintFlag.Ins, this.OnFlagSaint);
  }

  OnUpdateUI(): void {
    if (!this.CurSid || this.chosenFor !== this.mCard) this.initSaintTbl();
    this.PartUI_Saint();
  }

  override OnHide(): void {
    super.OnHide();
    this.CurSid = 0;
    this.chosenFor = undefined;
  }

  private initSaintTbl(): void {
    this.chosenFor = this.mCard;
    this.CurSid = this.worn?.nSkinType ?? (this.mCard.u32Star < starNeeded() ? 0 : firstSaint());
    // The list shows the theme of a worn saint as soon as he is taken off.
    this.mSaintTab = (s_saint_skin.Ins.Query(this.CurSid)?.sk_theme_type ?? 1) - 1;
  }

  private OnFlagSaint(): void {
    this.PartUI_Saint();
    this.wnd.PartUI_TabFlags();
  }

  private PartUI_Saint(): void {
    const { ui, worn } = this;
    const mayWear = this.mCard.u32Star >= starNeeded();
    ui.lock.visible = !mayWear;
    ui.needStar.source = s_card_frame.Ins.Query(starNeeded())?.sk_qua_img;
    ui.wear.visible = mayWear && !!worn;
    ui.unwear.visible = ui.wear_attr_preview.visible = mayWear && !worn;
    ui.btnwearsaint.visible = mayWear;
    ui.btnwearsaint.label = strGet(this.lacksChosen ? GO_AND_GET : worn ? TAKE_OFF : WEAR);

    const effects = ZxGodAreaMgr.Ins.CurWearAttrObj(worn?.nSkinType ?? this.CurSid);
    const [lines, icons, labels] = worn ? [ui.g_type, ui.icon, ui.Attr] : [ui.attr, ui.base_icon, ui.wear_Attr];
    for (const [n, line] of lines.entries()) {
      visible(line, n <= effects.length);
      if (n <= effects.length) showSaintEffect(icons[n], labels[n], effects[n - 1]);
    }
    if (worn) {
      const row = s_saint_skin.Ins.Query(worn.nSkinType);
      ui.saint_card_name.text = row?.sk_name ?? '';
      ui.saint.source = row?.sk_icon;
      ui.star.text = String(worn.nStar);
    } else {
      showInPlace(this.mSaintListTbl, saintThemes());
      showInPlace(this.mSaintList, s_saint_skin.Ins.AllArrlist(this.mSaintTab + 1));
    }
  }

  private OnSetSaint(): void {
    const { worn, mCard: hero, CurSid: saint } = this;
    if (this.lacksChosen) {
      const bag = getWnd('WndHeroList');
      this.wnd.SimpleClose();
      bag.Open(BagTab.saints);
      // A bag that was closed a moment ago takes no choice until it shows again.
      bag.SetCurSId(saint);
      return;
    }
    const row = s_saint_skin.Ins.Query(saint);
    if (worn) this.send(worn.nSkinType, 0);
    // A preview has the id 0, which would take the saint off its wearer.
    else if (row && this.CheckOwned()) this.putOn(row, hero);
  }

  private putOn(row: s_saint_skin_item, hero: HeroInfo): void {
    const wearer = wearerOf(row.sk_id);
    const wear = () => this.send(row.sk_id, hero.idCard);
    if (!ZxGodAreaMgr.Ins.isCanSet(hero, row)) {
      if (row.sk_wear_camp) errorTip_strFormat(NEEDS_CAMP_AND_STAR, s_card.GetCampName(row.sk_wear_camp), row.sk_wear_card_star);
      else errorTip_strFormat(NEEDS_STAR, row.sk_wear_card_star);
    } else if (wearer) askThen(strHtmlFormat(TAKE_FROM_OTHER, wearer), wear);
    else wear();
  }

  private send(saint: number, idCard: number): void {
    this.wnd.RememberCard();
    this.guard.send(MsgCommon.UserSaintSkinSetReq(saint, idCard));
  }
}

registerView('HeroSaintPanel', HeroSaintPanel, parts, 'HeroSaintPanelSkin');
