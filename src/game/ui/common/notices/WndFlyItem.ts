import { NumFormat } from '#core/base/numbers';
import { FlyWnd } from '#core/tips/FlyWnd';
import { CYPADD } from '#core/tips/UIFlyWndMgrBase';
import { registerView } from '#core/ui/views';
import { IconInfoMgr } from '#game/data/IconInfoMgr';
import { IsCard, IsCardChip, IsGodGem, IsTalentChip } from '#game/data/itemKinds';
import { Events } from '#platform/events/GameEvent';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { SetTypeName } from '../items/labels';
import { gemPicture } from '../items/pictures';

const parts = { ItemIcon: Image, ItemName: Label, ItemNum: Label };

/** An item that the player has got. */
export class WndFlyItem extends FlyWnd<typeof parts> {
  private mItemType = 0;
  private mItemNum = 0;

  constructor() {
    super();
    this.touchEnabled = this.touchChildren = false;
    this.addEventListener(Events.RESIZE, this.UpdatePos, this);
  }

  override GetFlyType(): number {
    return 99;
  }

  SetInfo(itemType: number, amount: number): void {
    this.mItemType = itemType;
    this.mItemNum = amount;
  }

  override OnCreate(): void {
    this.SetUI();
    this.UpdatePos();
  }

  SetUI(): void {
    const { mItemType: type, mItemNum: amount } = this;
    const { ItemIcon, ItemName, ItemNum } = this.ui;
    if (!type || !amount) return;
    ItemIcon.source = pictureOf(type);
    SetTypeName(ItemName, type, amount);
    ItemNum.text = `x${NumFormat(amount)}`;
  }

  UpdatePos(): void {
    const stage = this.mgr?.stage;
    if (!stage) return;
    this.x = stage.stageWidth / 2;
    this.y = stage.stageHeight / 2 - CYPADD;
    this.mgr?.SetWndNewFly();
  }
}
registerView('WndFlyItem', WndFlyItem, parts, 'FlyGetItemSkin');

function pictureOf(type: number): string | undefined {
  const icons = IconInfoMgr.Ins;
  if (IsCard(type)) return icons.QueryCard(type);
  if (IsGodGem(type)) return gemPicture(type);
  if (IsCardChip(type)) return icons.QueryCardChip(type);
  return IsTalentChip(type) ? icons.QueryTalentChip(type) : icons.QueryItem(type);
}
