/*
 * Draws one chapter of the biography list: its picture and name, its star boxes, and either a red
 * dot or the reason why it is locked. OnDataChg fills the whole row when it receives a chapter,
 * while PartUI_Open and OnStarsChanged redraw single aspects on the list's request. Locks are
 * worked out from the chapter's first map and the map before it, with the rules in biography.
 */
import { strFormat, strGet } from '#core/base/strings';
import { errorTip_strGet } from '#core/base/tips';
import { BaseItemRenderer } from '#core/ui/BaseItemRenderer';
import { registerView } from '#core/ui/views';
import { s_card } from '#game/data/tables/s_card';
import { s_hero_chaptermap } from '#game/data/tables/s_hero_chaptermap';
import { s_sgmap, type s_sgmap_item } from '#game/data/tables/s_sgmap';
import { getTimeLeft2Str } from '#game/model/timeTexts';
import { getWnd } from '#game/ui/getWnd';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { UIComponent } from '#platform/ui/UIComponent';
import { AchieveGroup } from '#wire/AchieveGroup';
import { MapType } from '#wire/MapType';
import { BIOGRAPHY_STARS } from '../clearance/steps';
import { StarBoxes, starBoxParts } from '../parts/StarBoxes';
import { tmpAtkInfo } from '../progress/MapAtkInfo';
import { CHAPTER_STARS, isChapterOpen, isMainLineFarEnough, msToDayAfterPass, starsOn } from './biography';

const NEEDS_MAIN_LINE = 10000051;
const NEEDS_CHAPTER_BEFORE = 10000052;
const OPENS_IN = 22000305;
const IS_LOCKED = 30000149;
const WHITE = 0xffffff;
const GREEN = 0x4efe00;

export interface HeroChapter {
  readonly fakeChapter: number;
  /** The chapter's maps, in ascending order. */
  readonly arrMapID: readonly number[];
}

const parts = {
  ...starBoxParts,
  cardimg: Image,
  img_bg: Image,
  lbl_name: Label,
  lbl_need: Label,
  rect_btn: UIComponent,
  img_flag: UIComponent,
  img_pass: Image,
};

/** One hero chapter of the list. */
export class WndHeroicBiographyTbl extends BaseItemRenderer<typeof parts, HeroChapter> {
  private readonly boxes = new StarBoxes(() => ({ ui: this.ui, skin: this }), AchieveGroup.biography, CHAPTER_STARS);

  override OnCreateTbl(): void {
    const { ui } = this;
    this.tap(ui.img_bg, () => this.OnTap());
    for (const box of [ui.btnBox, ui.boxEft]) this.tap(box, (n) => this.boxes.Press(n));
  }

  OnDataChg(): void {
    const { ui, data, first } = this;
    // Chapters count from 0 here but from 1 in this table, so chapter 0 takes its picture from
    // entry 1.
    ui.cardimg.source = s_hero_chaptermap.Ins.Query(data.fakeChapter + 1)?.sk_img;
    // If the map or its card is not found, the camp falls back to 1 and the background is
    // ywbg363_1_png.
    ui.img_bg.source = `ywbg363_${s_card.Ins.Query(first?.sk_lookface ?? 0)?.sk_camp ?? 1}_png`;
    ui.lbl_name.text = first?.sk_name ?? '';
    this.PartUI_Open();
    this.boxes.Show(BIOGRAPHY_STARS + data.fakeChapter);
    ui.img_pass.visible = this.boxes.isFull;
  }

  /** Shows the red dot and, on a locked chapter, the reason or the countdown. */
  PartUI_Open(): void {
    const { ui, first } = this;
    if (!first) return;
    const isOpen = isChapterOpen(first);
    // Finds the first map without a single star. A map with one star is passed over, even though
    // two more could be won there.
    const unstarred = this.data.arrMapID.find((mapId) => !starsOn(mapId));
    ui.rect_btn.visible = ui.lbl_need.visible = !isOpen;
    ui.img_flag.visible = isOpen && !!unstarred && tmpAtkInfo.SetMapID(unstarred).CanAtk;

    // The map before this chapter sets the wait: infinite while it is not passed, positive until
    // the following midnight, and 0 or less after that.
    const wait = msToDayAfterPass(first.sk_id - 1);
    // The countdown appears only if time is the last obstacle. Two hours before midnight wait is
    // 7,200,000, so the text is green; with an infinite wait the white text names the condition
    // instead.
    const countsDown = isMainLineFarEnough(first) && Number.isFinite(wait) && wait > 0;
    ui.lbl_need.textColor = countsDown ? GREEN : WHITE;
    if (countsDown) ui.lbl_need.text = strFormat(OPENS_IN, getTimeLeft2Str(wait));
    else if (isMainLineFarEnough(first)) ui.lbl_need.text = strGet(NEEDS_CHAPTER_BEFORE);
    else ui.lbl_need.text = strFormat(NEEDS_MAIN_LINE, s_sgmap.Ins.numberOf(first.sk_need_pass_map, MapType.mainLine));
  }

  OnStarsChanged(): void {
    this.boxes.OnChanged();
    this.ui.img_pass.visible = this.boxes.isFull;
  }

  /**
   * Looked up anew on each read, because a row object can be given another chapter. It is
   * undefined if the table lacks the map.
   */
  private get first(): s_sgmap_item | undefined {
    return s_sgmap.Ins.Query(this.data.arrMapID[0]);
  }

  private OnTap(): void {
    // The lock is checked again on the tap, since what the row shows can be as old as the last
    // tick.
    if (this.first && isChapterOpen(this.first)) getWnd('WndHeroicBiographyLevel').Open(this.data.fakeChapter);
    else errorTip_strGet(IS_LOCKED);
  }
}

registerView('WndHeroicBiographyTbl', WndHeroicBiographyTbl, parts, 'HeroicBiography_tblSkin');
