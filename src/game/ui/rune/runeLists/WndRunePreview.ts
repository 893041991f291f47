/*
 * Shows the skills that runes can have, filtered by a profession and one of three tabs. Open
 * derives the first tab, the profession and the skill level from an item type and a hero; later
 * taps change only the tab and profession, through choose. OnUpdateUI queries the table and
 * replaces the whole list. The rows read Lev from this window, so the level must be set before
 * they are drawn.
 */
import { singleton } from '#core/host/singleton';
import { MoveListFocus } from '#core/ui/listFocus';
import { each, rows } from '#core/ui/parts';
import { selectOnly } from '#core/ui/selectOnly';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import { s_card } from '#game/data/tables/s_card';
import { s_rune } from '#game/data/tables/s_rune';
import { s_rune_skillshow } from '#game/data/tables/s_rune_skillshow';
import { ZxCardMgr } from '#game/model/ZxCardMgr';
import { openRules } from '#game/ui/common/openTips';
import { WND } from '#game/ui/windows';
import { Button } from '#platform/ui/controls/Button';
import { ToggleButton } from '#platform/ui/controls/ToggleButton';
import { ArrayCollection } from '#platform/ui/list/ArrayCollection';
import { RUNE_MAX_QUA } from '../runes/RuneInfo';
import { WndRunePreview_tbl } from './WndRunePreview_tbl';

const RULES = 21001415;

/**
 * The values are also the numbers of the btnTab buttons, since a tapped button's number is used
 * directly as the tab. A change here must be matched in the order of the buttons.
 */
enum Tab {
  rated = 0,
  plain = 1,
  best = 2,
}
const BEST_RATING = 3;
const HIGHEST_LEVEL = 4;

const parts = { DataList: rows(WndRunePreview_tbl), btnPro: each(ToggleButton, 1, 4), btnTab: each(ToggleButton, 0, 2), btnRule: Button };

/** The skills that runes can have, by profession and rating. */
export class WndRunePreview extends UIBase<typeof parts> {
  static get Ins(): WndRunePreview {
    return singleton(this);
  }

  private mTab = Tab.rated;
  private mPro = 1;
  private mLev = 1;

  /** The level at which the skills are shown. */
  get Lev(): number {
    return this.mLev;
  }

  Open(itemType: number, idCard = 0): void {
    const quality = s_rune.Ins.Query(itemType)?.sk_quality;
    if (quality === undefined) return;
    const cardType = ZxCardMgr.Ins.GetCInfo(idCard)?.idCardType ?? 0;
    // Qualities up to RUNE_MAX_QUA give level 1, and each step above it adds one level, up to 4.
    // Two steps above gives 3; three steps or more give 4.
    this.mLev = Math.min(HIGHEST_LEVEL, 1 + Math.max(0, quality - RUNE_MAX_QUA));
    this.mTab = quality < RUNE_MAX_QUA ? Tab.plain : Tab.rated;
    // Without a known hero, as with the default id of 0, the first profession is shown.
    this.mPro = s_card.Ins.Query(cardType)?.sk_profession ?? 1;
    UIMgr.Ins.OpenWindow(WND.WndRunePreview);
  }

  override OnCreateWindow(): void {
    const { ui } = this;
    // These buttons are numbered from 1, so the number of the tapped one is the profession itself.
    this.tap(ui.btnPro, (profession) => this.choose(this.mTab, profession));
    this.tap(ui.btnTab, (tab) => this.choose(tab, this.mPro));
    this.tap(ui.btnRule, () => openRules(RULES));
  }

  override OnUpdateUI(): void {
    const { mTab: tab, mPro: profession } = this;
    const table = s_rune_skillshow.Ins;
    const skills = tab === Tab.best ? table.QueryType(profession, BEST_RATING) : table.QueryInfo(tab === Tab.rated, profession);
    this.ui.DataList.dataProvider = new ArrayCollection(skills);
    MoveListFocus(this.ui.DataList, 0, 0);
    this.PartUI_Btn();
  }

  private choose(tab: Tab, profession: number): void {
    // A repeated choice skips the query and keeps the scroll position, but the buttons are set
    // again in either case, because a tap can flip a toggle button that was already chosen.
    const hasChanged = tab !== this.mTab || profession !== this.mPro;
    this.mTab = tab;
    this.mPro = profession;
    if (hasChanged) this.OnUpdateUI();
    else this.PartUI_Btn();
  }

  private PartUI_Btn(): void {
    selectOnly(this.ui.btnPro, this.mPro);
    selectOnly(this.ui.btnTab, this.mTab);
  }
}

registerWindow('WndRunePreview', WndRunePreview, parts, DIALOG);
