import { ComponentEx } from '#core/ui/ComponentEx';
import { registerView } from '#core/ui/views';
import { s_sgmap } from '#game/data/tables/s_sgmap';
import { MainCommon } from '#game/ui/common/MainCommon';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { MapType } from '#wire/MapType';
import { chapterName, currentChapter, lastCleared, lookOf } from './temple';

const parts = { bg: Image, chapter: Label, imgPass: Image, arrow: Image };

/** The button of one chapter in the overview. */
export class TempleChapter extends ComponentEx<typeof parts> {
  Show(chapter: number): void {
    const { ui } = this;
    const last = s_sgmap.Ins.GetChapterEnd(MapType.ancientTemple, chapter);
    this.visible = last > 0;
    ui.bg.source = `ywbg725_${lookOf(chapter)}_png`;
    ui.chapter.text = chapterName(chapter);
    ui.imgPass.visible = lastCleared() >= last;
    ui.arrow.visible = chapter === currentChapter();
    MainCommon.setComponentGray(ui.bg, chapter > currentChapter());
  }
}

registerView('TempleChapter', TempleChapter, parts, 'TempleChapterSkin');
