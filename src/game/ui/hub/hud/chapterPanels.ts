/** The rewards for chapters of the main line. The first chapters have their own panel. */

import { strFormat, strGet } from '#core/base/strings';
import { visible } from '#core/ui/visible';
import { IsCard, ItemType2EudemonType } from '#game/data/itemKinds';
import { s_achieve } from '#game/data/tables/s_achieve';
import { s_card } from '#game/data/tables/s_card';
import { s_fchaptermap } from '#game/data/tables/s_fchaptermap';
import { s_gift } from '#game/data/tables/s_gift';
import { s_sgmap } from '#game/data/tables/s_sgmap';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { ChapterFlag } from '#game/flag/hub/ChapterFlag';
import { ZXComAttrMgr } from '#game/model/ZXComAttrMgr';
import { MsgAchieve2 } from '#game/msg/MsgAchieve2';
import { loopWhile } from '#game/ui/common/loopWhile';
import { ZxEudemonMgr } from '#game/ui/eudemon/store/ZxEudemonMgr';
import { getWnd } from '#game/ui/getWnd';
import { HeroInfo } from '#game/ui/hero/list/HeroInfo';
import type { Label } from '#platform/ui/Label';
import { Attr } from '#wire/Attr';
import { MapType } from '#wire/MapType';
import { item } from '../../common/item';
import type { ChapterUi } from './hudParts';
import { chapterProgress } from './hudRules';

const WHITE = 0xffffff;
const CLAIMABLE = 30000276;
const GOAL = 30000220;

const firstChapters = () => ZX_GLOBAL.ACHIEVE_TYPE_MAX_MAPROUND;
const passedMap = () => ZXComAttrMgr.Ins.Query(Attr.highestMap, 0);
const firstMap = () => s_sgmap.Ins.GetBeginMapId(MapType.mainLine);

export function showChapters(ui: ChapterUi): void {
  const isDone = s_achieve.Ins.AchieveTypeIsDone(firstChapters());
  visible(ui.g_speChapter, false);
  visible(ui.g_fChapter, !isDone);
  if (!isDone) {
    PartUI_FChapter(ui);
    if (s_achieve.Ins.QueryGetVal(firstChapters()) < ZX_GLOBAL.SPE_CHAPTER_SHOW_VAL) return;
  }
  const reward = ChapterFlag.Ins.GetShowAchi();
  const gift = reward && s_gift.Ins.QueryFirstItem(reward.sk_achieveItem);
  if (!reward || !gift) return;
  visible(ui.g_speChapter, true);
  item.SetType(ui.itemSpe, gift.itemType, gift.itemNum);
  const isReached = passedMap() >= reward.sk_goalVal;
  const { done, total } = chapterProgress(passedMap(), reward.sk_goalVal, firstMap());
  setProgress(ui.awardPro, isReached ? strGet(CLAIMABLE) : `${done}/${total}`, isReached ? 0x4dff1d : WHITE);
  loopWhile(isReached, ui.eftSpe, 'ui_lingqu');
}

function PartUI_FChapter(ui: ChapterUi): void {
  const chapter = s_fchaptermap.Ins.QueryMap(s_achieve.Ins.QueryGetVal(firstChapters()));
  if (!chapter) return;
  const { done, total, percent } = chapterProgress(passedMap(), chapter.sk_battle_id, firstMap());
  const isReached = done >= total;
  ui.imgFChapter.source = chapter.sk_show;
  ui.descChapter.text = strFormat(GOAL, total);
  setProgress(ui.numFChapter, isReached ? strGet(CLAIMABLE) : `${done}/${total}`, isReached ? 0x44e819 : WHITE);
  ui.prgFChapter.value = percent;
}

function setProgress(label: Label, text: string, colour: number): void {
  label.text = text;
  label.textColor = colour;
}

/** Claims the reward of the first chapters, or shows what it will be. */
export function tapFirstChapter(): void {
  const goal = s_achieve.Ins.QueryNextRewarded(firstChapters());
  if (!goal) return;
  if (goal.CanGet()) {
    MsgAchieve2.CreateGet(goal.sk_id).send();
    return;
  }
  const type = s_gift.Ins.QueryFirstItem(goal.sk_achieveItem)?.itemType ?? 0;
  if (IsCard(type)) showHero(type);
  else {
    const eudemon = ZxEudemonMgr.Ins.GetPreEudemonByTypeID(ItemType2EudemonType(type));
    if (eudemon) getWnd('WndEudemonsMain').Open(eudemon, 2, false);
  }
}

function showHero(cardType: number): void {
  const card = s_card.Ins.Query(cardType);
  if (!card) return;
  if (!s_fchaptermap.Ins.QueryMap(s_achieve.Ins.QueryGetVal(firstChapters()))?.sk_show_card) {
    getWnd('WndTips_HeroInfo').OpenCardType(cardType);
    return;
  }
  getWnd('WndHeroMain').Open({ card: HeroInfo.preview(cardType, card.sk_star), bSingle: true });
}
