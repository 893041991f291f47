/*
 * Lets the player leaf through the recommended line-ups, grouped into camp tabs. The camp and the
 * index within its group are the only state; the line-up shown is looked up from them each time.
 * Handlers change these two and then call OnUpdateUI, which redraws everything. A tap on a hero
 * leaves the window for a preview of him.
 */
import { strHtmlParse } from '#core/base/strings';
import { singleton } from '#core/host/singleton';
import { MoveListFocus } from '#core/ui/listFocus';
import { each, optional, rows } from '#core/ui/parts';
import { selectOnly } from '#core/ui/selectOnly';
import { visible } from '#core/ui/visible';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import { s_recommend_array, type s_recommend_array_item } from '#game/data/tables/s_recommend_array';
import { getWnd } from '#game/ui/getWnd';
import { HeroInfo } from '#game/ui/hero/list/HeroInfo';
import { WND } from '#game/ui/windows';
import { Button } from '#platform/ui/controls/Button';
import { ToggleButton } from '#platform/ui/controls/ToggleButton';
import { Label } from '#platform/ui/Label';
import { ArrayCollection } from '#platform/ui/list/ArrayCollection';
import { showBond } from '../bonds/showBond';
import { WndFormGay } from '../bonds/WndFormGay';
import { showStyle } from '../styles/showStyle';
import { RecommendedHero, shownStarOf } from './RecommendedHero';
import { WndRecommendLineup_tbl_desc } from './WndRecommendLineup_tbl_desc';

const LIGHT = 5;
const DARKNESS = 6;

const parts = {
  btnCamp: each(optional(ToggleButton), 0, 8),
  btnL: Button,
  btnR: Button,
  lineup_name: Label,
  btnStyle: Button,
  btnGay: Button,
  pos: each(RecommendedHero, 1, 9),
  desc_title: Label,
  list: rows(WndRecommendLineup_tbl_desc),
};

/** Light and darkness share a tab. */
const tabOf = ({ sk_camp }: s_recommend_array_item): number => (sk_camp === DARKNESS ? LIGHT : sk_camp);
const allLineUps = (): s_recommend_array_item[] => Object.values(s_recommend_array.Ins.QueryAll());
/**
 * Rows of camp 5 and camp 6 both come back for tab 5, while tab 6 stays empty.
 */
const groupOf = (camp: number): s_recommend_array_item[] => allLineUps().filter((row) => tabOf(row) === camp);

/** Line-ups that work well, by camp. A tap on a hero shows him at his best. */
export class WndRecommendLineup extends UIBase<typeof parts> {
  static get Ins(): WndRecommendLineup {
    return singleton(this);
  }

  private mCamp = 0;
  private mIndex = 0;

  /**
   * Undefined when the camp has no line-up, so callers have to allow for that.
   */
  private get lineUp(): s_recommend_array_item | undefined {
    return groupOf(this.mCamp)[this.mIndex];
  }

  /**
   * The camp and the index are set before the window opens, because OnInit and OnUpdateUI read
   * them.
   */
  Open(camp = 1): void {
    this.mCamp = camp;
    this.mIndex = 0;
    UIMgr.Ins.OpenWindow(WND.WndRecommendLineup);
  }

  override OnCreateWindow(): void {
    const { ui } = this;
    this.tap(ui.btnCamp, (camp) => this.OnBtnCamp(camp));
    this.tap(ui.btnL, () => this.OnBtnTurn(-1));
    this.tap(ui.btnR, () => this.OnBtnTurn(1));
    this.tap(ui.btnGay, () => WndFormGay.Ins.Open(this.lineUp?.posObj ?? {}));
    this.tap(ui.pos, (position) => this.OnBtnPos(position));
  }

  override OnInit(): void {
    const camps = allLineUps().map(tabOf);
    for (const [camp, tab] of this.ui.btnCamp.entries()) visible(tab, camps.includes(camp));
    // Falls back to the lowest tab that has line-ups: with tabs 2, 3 and 5, a request for camp 1
    // opens 2. The length is checked because Math.min without arguments gives Infinity.
    if (camps.length && !camps.includes(this.mCamp)) this.mCamp = Math.min(...camps);
  }

  override OnUpdateUI(): void {
    const { ui, lineUp } = this;
    visible(ui.btnL, this.mIndex > 0);
    visible(ui.btnR, this.mIndex + 1 < groupOf(this.mCamp).length);
    selectOnly(ui.btnCamp, this.mCamp);
    // Done before the return below, so that heroes of an earlier line-up are replaced even when
    // there is none now. Show then receives undefined and uses card type 0.
    for (const [position, hero] of ui.pos.entries()) hero.Show(lineUp?.posObj[position]);
    if (!lineUp) return;
    ui.lineup_name.text = lineUp.sk_name;
    showStyle(ui.btnStyle, lineUp.sk_style);
    showBond(ui.btnGay, lineUp.posObj);
    ui.desc_title.textFlow = strHtmlParse(lineUp.sk_desc_title1);
    // One string holds all the descriptions, separated by #; each piece becomes a row.
    ui.list.dataProvider = new ArrayCollection(lineUp.sk_desc1.split('#'));
    MoveListFocus(ui.list, 0, 0);
  }

  ReloginClearData(): void {
    this.mCamp = this.mIndex = 0;
  }

  private OnBtnCamp(camp: number): void {
    // A tap that changes nothing still sets the selection again, so the tabs keep matching mCamp
    // whatever the tap did to the button.
    if (camp === this.mCamp || !groupOf(camp).length) {
      selectOnly(this.ui.btnCamp, this.mCamp);
      return;
    }
    this.mCamp = camp;
    // The old index may lie beyond the end of the new group, so each camp starts with its first
    // line-up.
    this.mIndex = 0;
    this.OnUpdateUI();
  }

  private OnBtnTurn(by: number): void {
    // An index of -1 or one past the end finds no row, so turning stops at both ends without
    // wrapping round.
    if (!groupOf(this.mCamp)[this.mIndex + by]) return;
    this.mIndex += by;
    this.OnUpdateUI();
  }

  private OnBtnPos(position: number): void {
    const cardType = this.lineUp?.posObj[position];
    if (!cardType) return;
    const card = HeroInfo.preview(cardType, shownStarOf(cardType));
    // The formation window is closed along with this one before the hero window opens on the
    // preview card.
    UIMgr.Ins.CloseWindow(WND.WndForm);
    this.SimpleClose();
    getWnd('WndHeroMain').Open({ card, bSingle: true });
  }
}

registerWindow('WndRecommendLineup', WndRecommendLineup, parts, DIALOG);
