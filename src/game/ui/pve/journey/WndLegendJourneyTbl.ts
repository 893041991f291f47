import { strFormat } from '#core/base/strings';
import { BaseItemRenderer } from '#core/ui/BaseItemRenderer';
import { each, rows } from '#core/ui/parts';
import { registerView } from '#core/ui/views';
import type { s_chaptermap_item } from '#game/data/tables/s_chaptermap';
import { NumValFormate } from '#game/data/text/numberTexts';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import type { WndFinger } from '#game/guide/WndFinger';
import { WndFingerMgr } from '#game/guide/WndFingerMgr';
import { playOnce } from '#game/ui/common/playOnce';
import { getWnd } from '#game/ui/getWnd';
import { Tween } from '#platform/tween/Tween';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { ArrayCollection } from '#platform/ui/list/ArrayCollection';
import { UIComponent } from '#platform/ui/UIComponent';
import { RewardKindTbl, rewardKindParts } from '../parts/RewardKindTbl';
import { ChapterState, cardOf, chapterGifts } from './chapters';

const PER_MINUTE = 10001200;

/** One reward of a chapter. */
export class WndLegendJourneyTblComp extends RewardKindTbl {}

const parts = {
  chapterName: Label,
  cardimg: Image,
  chapterBG: Image,
  labStatus: Label,
  itemList: rows(WndLegendJourneyTblComp),
  offline_: each(Label, 0, 3),
  imgLock: Image,
  imgPass: Image,
  locked: UIComponent,
  effect: UIComponent,
};

/** One chapter of the journey. */
export class WndLegendJourneyTbl extends BaseItemRenderer<typeof parts, s_chaptermap_item> {
  /** Set when the animation of the unlocking has ended. From then on a tap closes the window. */
  private isUnlocked = false;

  override OnCreateTbl(): void {
    this.tap(this, () => this.isUnlocked && journey().SimpleClose());
  }

  OnDataChg(): void {
    const { ui, data: chapter } = this;
    const [current, isUnlocking] = [journey().GetCurChapter(), journey().GetPlayNext()];
    const card = cardOf(chapter.sk_chapter_id, current, isUnlocking);
    if (!card) return;
    const { state, map, status } = card;
    ui.chapterName.text = chapter.sk_chapter_name;
    ui.cardimg.source = chapter.sk_chapter_card;
    ui.chapterBG.source = chapter.sk_chapter_img;
    ui.labStatus.text = status;
    ui.itemList.dataProvider = new ArrayCollection(chapterGifts(chapter));
    const income = [map.sk_offline_money, map.sk_offline_card_exp, map.sk_offline_exp, map.sk_offline_info_val];
    for (const [n, label] of ui.offline_.entries()) label.text = strFormat(PER_MINUTE, NumValFormate(income[n], 1));
    ui.imgLock.visible = state === ChapterState.lock;
    ui.imgPass.visible = state === ChapterState.pass;
    Tween.removeTweens(ui.locked);
    this.isUnlocked = false;
    ui.locked.alpha = 1;
    ui.locked.visible = state === ChapterState.lock || (isUnlocking && chapter.sk_chapter_id === current);
  }

  PlayUnlock(): void {
    const { effect, locked } = this.ui;
    playOnce(effect, 'ui_kaisuo');
    Tween.get(locked)
      .to({ alpha: 0 }, ZX_GLOBAL.LEGENDBTL_ALPHA_CHG_DURATION)
      .call(() => this.OnUnlocked());
  }

  PointAt(finger: WndFinger | undefined): void {
    WndFingerMgr.ShowFinger(finger, this.ui.effect, journey().curSkin);
  }

  private OnUnlocked(): void {
    Object.assign(this.ui.locked, { visible: false, alpha: 1 });
    // The window may have been closed meanwhile.
    if (!journey().GetPlayNext()) return;
    this.isUnlocked = true;
    const finger = WndFingerMgr.GetNewFinger();
    journey().SetFinger(finger);
    this.PointAt(finger);
  }
}

const journey = () => getWnd('WndLegendJourney');

registerView('WndLegendJourneyTblComp', WndLegendJourneyTblComp, rewardKindParts, 'LegendJourney_tbl_CompSkin');
registerView('WndLegendJourneyTbl', WndLegendJourneyTbl, parts, 'LegendJourney_tblSkin');
