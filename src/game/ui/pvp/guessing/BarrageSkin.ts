import { strHtmlParse } from '#core/base/strings';
import { ComponentEx } from '#core/ui/ComponentEx';
import { registerView } from '#core/ui/views';
import { SetUserNameWithGrowthVip } from '#game/ui/common/main/colours';
import { IsMe } from '#game/ui/common/main/players';
import { BarrageItem } from '#game/ui/social/barrage/BarrageItem';
import type { RecvChatMsg } from '#game/ui/social/chat/RecvChatMsg';
import { Label } from '#platform/ui/Label';
import { UIComponent } from '#platform/ui/UIComponent';

export const LINE_SKIN = 'barrage_MySkin';
/** The code of a face, like "#12#". The label cannot show its picture, so it is left out. */
const FACE = /\s*#\d+#/g;

const parts = { content: Label, bg: UIComponent };

/** One line, of the chat or of the server's barrage, that flies over the screen. The player's own lines have a background. */
export class BarrageSkin extends ComponentEx<typeof parts> {
  private mMsg?: RecvChatMsg | BarrageItem;

  constructor() {
    super();
    this.touchEnabled = this.touchChildren = false;
  }

  Create(line: RecvChatMsg | BarrageItem): void {
    this.mMsg = line;
    this.OnCreate();
  }

  SetVisible(isShown: boolean): void {
    this.visible = isShown;
  }

  override OnCreate(): void {
    const { ui, mMsg: line } = this;
    if (!line || !this.skin) return;
    if (line instanceof BarrageItem) ui.content.textFlow = strHtmlParse(line.GetColorTxt());
    else SetUserNameWithGrowthVip(ui.content, line.msg.replace(FACE, ''), line.vip);
    ui.bg.visible = IsMe(line instanceof BarrageItem ? line.userid : line.idSender);
  }
}

registerView('BarrageSkin', BarrageSkin, parts, LINE_SKIN);
