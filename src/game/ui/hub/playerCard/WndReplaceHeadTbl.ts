import { BaseItemRenderer } from '#core/ui/BaseItemRenderer';
import { rows } from '#core/ui/parts';
import { registerView } from '#core/ui/views';
import { Label } from '#platform/ui/Label';
import { ArrayCollection } from '#platform/ui/list/ArrayCollection';
import { type HeadItem, WndReplaceHeadTbl_Head } from './WndReplaceHeadTbl_Head';

export interface HeadSection {
  readonly title: string;
  readonly cardArr: readonly number[];
  /** Whether the player can choose from its heads. */
  readonly bGet: boolean;
}

const parts = { title: Label, list_head: rows(WndReplaceHeadTbl_Head) };

/** A title with some heads below it. */
export class WndReplaceHeadTbl extends BaseItemRenderer<typeof parts, HeadSection> {
  private readonly heads = new ArrayCollection<HeadItem>();

  override OnCreateTbl(): void {
    this.ui.list_head.dataProvider = this.heads;
  }

  OnDataChg(): void {
    const { title, cardArr, bGet } = this.data;
    this.ui.title.text = title;
    this.heads.source = cardArr.map((cardtype) => ({ cardtype, bGet }));
  }
}

registerView('WndReplaceHeadTbl', WndReplaceHeadTbl, parts, 'ReplaceHead_tblSkin');
