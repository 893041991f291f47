/*
 * Draws the rows of the damage ranking and handles the tap on their like button. The function
 * scored is shared with WndToptenzHurt, so that the player's own line and the rows word their
 * scores by the same rules. A like is only requested here; the counts change when the window
 * refreshes its rows after a like event.
 */
import { strGet } from '#core/base/strings';
import { errorTip_strGet } from '#core/base/tips';
import { BaseItemRenderer } from '#core/ui/BaseItemRenderer';
import { registerView } from '#core/ui/views';
import { visible } from '#core/ui/visible';
import { s_toptenz_like_reward } from '#game/data/tables/s_toptenz_like_reward';
import { NumValFormate } from '#game/data/text/numberTexts';
import { MsgVD } from '#game/msg/MsgVD';
import { IsMe } from '#game/ui/common/main/players';
import { playerLine, type RankLine, showRankLine } from '#game/ui/pvp/rankings/rankLines';
import { ZXLikedMgr } from '#game/ui/pvp/rankings/ZXLikedMgr';
import { Button } from '#platform/ui/controls/Button';
import { Label } from '#platform/ui/Label';
import { UIComponent } from '#platform/ui/UIComponent';
import type { PlayerPlace } from './hallRows';
import { lookOf } from './rankLooks';

const UNRANKED = 320000323;
const NO_LIKE_LEFT = 30000020;
const NOT_ONESELF = 30000021;

/** Returns the line with the value as its ranking shows it. `unranked` is the text for a player without a place. */
export function scored(line: RankLine, topType: number, value: number, unranked: number): RankLine {
  const look = lookOf(topType);
  // The unranked text comes first: with tellsUnranked and place 0 it is shown even if the value is
  // 500. With place 4 the look's own format of 500 is used, and without such a format the score
  // already in the line stays.
  const score = look.tellsUnranked && !line.place ? strGet(unranked) : (look.score?.(value) ?? line.score);
  return { ...line, score };
}

const parts = { g_pkm: UIComponent, point: Label, btnLike: Button };

/** A row of the damage ranking. In some rankings its player can be liked. */
export class WndToptenzHurt_Tbl extends BaseItemRenderer<typeof parts, PlayerPlace> {
  override OnCreateTbl(): void {
    // The data is read at the tap and not at creation, because a reused row may show another
    // player by then.
    this.tap(this.ui.btnLike, () => like(this.data.topType, this.data.info.idRole));
  }

  OnDataChg(): void {
    const { ui } = this;
    const { topType, info } = this.data;
    const hasLikes = lookOf(topType).likes === 'rows';
    const line = scored(playerLine(info), topType, info.val, UNRANKED);
    // Where rows have likes, the score is left empty, as g_pkm shows the points beside the button.
    // Those come from extData, not from val.
    showRankLine(this, hasLikes ? { ...line, score: '' } : line);
    visible(ui.g_pkm, hasLikes);
    ui.point.text = NumValFormate(info.extData);
    ui.btnLike.label = String(ZXLikedMgr.Ins.GetBelikeNum(topType, info.idRole));
    ui.btnLike.enabled = !ZXLikedMgr.Ins.CheckUserDolike(topType, info.idRole);
  }
}

/**
 * A ranking without an entry in the like table ignores the tap. With sk_max_count 3, a player who
 * has given 3 likes gets the tip, and one who has given 2 sends the request, unless the row is his
 * own.
 */
function like(topType: number, idUser: number): void {
  const limit = s_toptenz_like_reward.Ins.Query(topType);
  if (!limit) return;
  if (ZXLikedMgr.Ins.GetUserDolikeNum(topType) >= limit.sk_max_count) errorTip_strGet(NO_LIKE_LEFT);
  else if (IsMe(idUser)) errorTip_strGet(NOT_ONESELF);
  else MsgVD.CreateUserToptenzLikeReq(idUser, topType).send();
}

// The same skin as OWN_RANK_SKIN in WndToptenzHurt, so a change to it also affects the player's
// own line.
registerView('WndToptenzHurt_Tbl', WndToptenzHurt_Tbl, parts, 'Toptenz_Hurt_tblSkin');
