import { ComponentEx } from '#core/ui/ComponentEx';
import { registerView } from '#core/ui/views';
import { SetUserNameWithGrowthVip } from '#game/ui/common/main/colours';
import { IsMe } from '#game/ui/common/main/players';
import type { RecvChatMsg } from '#game/ui/social/chat/RecvChatMsg';
import { Label } from '#platform/ui/Label';
import { UIComponent } from '#platform/ui/UIComponent';

export const LINE_SKIN = 'barrage_MySkin';
/** The code of a face, like "#12#". The label cannot show its picture, so it is left out. */
const FACE = /\s*#\d+#/g;

const parts = { content: Label, bg: UIComponent };

/** One line of chat that flies over the screen. The player's own lines have a background. */
export class BarrageSkin extends ComponentEx<typeof parts> {
  private mMsg?: RecvChatMsg;

  constructor() {
    super();
    this.touchEnabled = this.touchChildren = false;
  }

  Create(line: RecvChatMsg): void {
    this.mMsg = line;
    this.OnCreate();
  }

  SetVisible(isShown: boolean): void {
    this.visible = isShown;
  }

  override OnCreate(): void {
    if (!this.mMsg || !this.skin) return;
    SetUserNameWithGrowthVip(this.ui.content, this.mMsg.msg.replace(FACE, ''), this.mMsg.vip);
    this.ui.bg.visible = IsMe(this.mMsg.idSender);
  }
}

registerView('BarrageSkin', BarrageSkin, parts, LINE_SKIN);
