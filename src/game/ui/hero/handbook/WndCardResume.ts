import { strHtmlParse } from '#core/base/strings';
import { singleton } from '#core/host/singleton';
import { each } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import { IconInfoMgr } from '#game/data/IconInfoMgr';
import { s_card_handbook } from '#game/data/tables/s_card_handbook';
import { s_story, type s_story_item } from '#game/data/tables/s_story';
import type { CardInfo } from '#game/model/CardInfo';
import { MsgCommon } from '#game/msg/MsgCommon';
import { ClaimGuard } from '#game/msg/RequestGuard';
import { WND } from '#game/ui/windows';
import { Group } from '#platform/ui/Group';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { Scroller } from '#platform/ui/scroll/Scroller';
import { Evt } from '#wire/Evt';
import { ZXUserCardHandBookMgr } from './ZXUserCardHandBookMgr';

const parts = {
  scroller: Scroller,
  img_card: Image,
  title: Label,
  gender: Label,
  hometown: Label,
  identity: Label,
  character: Label,
  phrase: Label,
  g_resume: each(Group, 1, 3),
  Head: each(Label, 1, 3),
  Content: each(Label, 1, 3),
  g_award: Group,
  num: Label,
};

/** A hero's biography, with the reward for his entry in the handbook. */
export class WndCardResume extends UIBase<typeof parts> {
  static get Ins(): WndCardResume {
    return singleton(this);
  }

  private mCardType = 0;
  private readonly claiming = new ClaimGuard(Evt.handbookEntryChanged);

  Open(card: CardInfo): void {
    this.mCardType = card.idCardType;
    UIMgr.Ins.OpenWindow(WND.WndCardResume);
  }

  override OnCreateWindow(): void {
    this.tap(this.ui.g_award, () => this.OnBtnAward());
  }

  override OnInit(): void {
    this.AddObserver(Evt.handbookEntryChanged, this.OnUpdateUI);
    const { viewport } = this.ui.scroller;
    if (viewport) viewport.scrollV = 0;
  }

  override OnUpdateUI(): void {
    const { ui, mCardType: cardType } = this;
    const entry = s_card_handbook.Ins.Query(cardType);
    if (entry) ui.num.text = String(entry.sk_item_num);
    const story = s_story.Ins.Query(cardType);
    if (!story) return;
    visible(ui.g_award, ZXUserCardHandBookMgr.Ins.GetPreFlag(cardType));
    ui.img_card.source = IconInfoMgr.Ins.QueryCardModelPic(story.sk_Card_type);
    ui.title.text = story.sk_title;
    ui.gender.text = story.sk_Sex;
    ui.hometown.text = story.sk_Hometown;
    ui.identity.text = story.sk_identity;
    ui.character.text = story.sk_character;
    ui.phrase.text = story.sk_phrase;
    this.PartUI_Sections(story);
  }

  override OnHideWindow(): void {
    this.ui.img_card.source = undefined;
    this.mCardType = 0;
  }

  /** Sections after the first empty one are not shown. */
  private PartUI_Sections(story: s_story_item): void {
    const { ui } = this;
    let goesOn = true;
    for (const [n, group] of ui.g_resume.entries()) {
      const [head, content] = [`sk_Head${n}`, `sk_Content${n}`].map((column) => String(Reflect.get(story, column) ?? ''));
      goesOn &&= !!(head || content);
      visible(group, goesOn);
      ui.Head[n].textFlow = strHtmlParse(head);
      ui.Content[n].textFlow = strHtmlParse(content);
    }
  }

  private OnBtnAward(): void {
    const { mCardType: cardType } = this;
    const entry = s_card_handbook.Ins.Query(cardType);
    const isWaiting = () => ZXUserCardHandBookMgr.Ins.GetPreFlag(cardType);
    if (entry && isWaiting()) this.claiming.send(MsgCommon.CreateUserCardHandbookGiftReq(entry.sk_id));
  }
}

registerWindow('WndCardResume', WndCardResume, parts, DIALOG);
