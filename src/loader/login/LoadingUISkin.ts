/*
 * Builds the first loading screen from a backdrop, a picture, a framed progress bar and a text
 * line. `LoadingUI` later finds the bar as `prg1` and the text as `tips2`, so these names must
 * stay the same in both places.
 */
import { translated } from '#core/base/translated';
import { gGameCfg } from '#core/host/GameCfg';
import { Rectangle } from '#platform/display/geometry';
import { PlainSkin } from '#platform/ui/controls/PlainSkin';
import { ProgressBar } from '#platform/ui/controls/ProgressBar';
import { Group } from '#platform/ui/Group';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';

/** A picture from the client's own files, because no manifest is loaded yet. */
const own = (file: string): Image => new Image(`${gGameCfg.CodeAssetPre}innerRes/assets/ui/jpg/${file}`);

/** The skin of the first screen. It is written in code, because no skin file is loaded yet. */
export class LoadingUISkin extends PlainSkin {
  constructor() {
    super();
    this.rect('backdrop', { left: 0, right: 0, top: 0, bottom: 0, fillColor: 0 });

    // The picture is larger than its group and centred in it, so it reaches 120 units beyond each
    // side and 75 beyond top and bottom.
    const pictureG = this.part('pictureG', new Group(), { width: 720, height: 1430, bottom: 0, horizontalCenter: 0 });
    const picture = own('4s_jpg016.jpg');
    pictureG.addChild(Object.assign(picture, { width: 960, height: 1580, horizontalCenter: 0, verticalCenter: 0 }));

    const barG = this.part('barG', new Group(), { width: 560, height: 27, horizontalCenter: 0, verticalCenter: 500 });
    const frame = Object.assign(own('loading_003_1.png'), { left: 0, right: 0, top: 0, bottom: 0 });
    // Only the 7 by 6 middle stretches, which keeps the frame's ends undistorted at 560 units.
    frame.scale9Grid = new Rectangle(30, 11, 7, 6);
    const bar = Object.assign(new ProgressBar(), { left: 6, right: 6, verticalCenter: 0, slideDuration: 150 });
    bar.skin = new BarSkin();
    const leftCap = Object.assign(own('loading_003_3.png'), { left: -19, verticalCenter: 0 });
    const rightCap = Object.assign(own('loading_003_3.png'), { right: -19, verticalCenter: 0, scaleX: -1 });
    for (const element of [frame, bar, leftCap, rightCap]) barG.addChild(element);

    const tips = this.part('tips2', new Label(), { size: 20, text: translated('加载中'), horizontalCenter: 0, verticalCenter: 540 });
    tips.textColor = 0xffffff;
    // The bar is added to its group by hand, so it is registered here. Without that, `LoadResEnd`
    // would find no bar and show no progress.
    this.members.prg1 = bar;
    this.skinParts = [...this.skinParts, 'prg1'];
  }
}

class BarSkin extends PlainSkin {
  /**
   * The bar is given its sides but no height, so this keeps it from collapsing.
   */
  override minHeight = 13;

  constructor() {
    super();
    const thumb = this.part('thumb', own('loading_003_2.png'), { left: 0, right: 0, top: 0, bottom: 0, fillMode: 'repeat' });
    thumb.scale9Grid = new Rectangle(7, 6, 5, 4);
  }
}
