import { strFormat, strGet, strHtmlFormateParse } from '#core/base/strings';
import { visible } from '#core/ui/visible';
import { s_achieve } from '#game/data/tables/s_achieve';
import { s_config } from '#game/data/tables/s_config';
import { s_gift } from '#game/data/tables/s_gift';
import { s_pk_daypos_award } from '#game/data/tables/s_pk_daypos_award';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { FuncOpen } from '#game/flag/check';
import { getTimeLeft2Str } from '#game/model/timeTexts';
import { ZXDestinyTowerUserMgr } from '#game/ui/pve/destiny/ZXDestinyTowerUserMgr';
import { type DestinyTowerSchedule, ZXTowerRankMgr } from '#game/ui/pve/destiny/ZXTowerRankMgr';
import { ZXToptenzMgr } from '#game/ui/pvp/rankings/ZXToptenzMgr';
import { Func } from '#wire/Func';
import { item } from '../../common/item';
import type { TowerUi } from './hudParts';
import { isSignUpOver } from './hudRules';

/** The ranking of the destiny tower, as the HUD tells of it. */

enum Step {
  signUp = 1,
  running = 2,
  locked = 3,
  awarded = 4,
}

/** Rankings over several servers give their rewards under this type. */
const MULTI_SERVER = 9;
/** Nobody stands higher, in hundredths of a percent. */
const FIRST = 10000;

const [SIGN_UP, SIGNED_UP, TOP, FIRST_PLACE] = [320000172, 320000173, 320000175, 320000176];

export function showTower(ui: TowerUi): void {
  const schedule = ZXTowerRankMgr.Ins.GetData();
  const { step, mult_server: isMulti, left_time: left } = schedule;
  const isShown = FuncOpen(Func.destinyTower) && s_achieve.Ins.AchieveTypeIsDone(ZX_GLOBAL.ACHIEVE_TYPE_MAX_MAPROUND) && schedule.show;
  visible(ui.g_tower, isShown && step >= Step.signUp && step <= Step.awarded);
  visible(ui.g_tower_item, false);
  visible(ui.btnTowerSignIn, false);
  if (!isShown) return;

  const isSigned = ZXTowerRankMgr.Ins.GetSignup();
  const mustWait = step === Step.awarded || (isMulti && !isSigned && (step === Step.running || step === Step.locked));
  visible(ui.tower_ready_img, mustWait);
  if (step === Step.signUp || (mustWait && step !== Step.awarded)) {
    const end = s_config.Ins.QueryVal('DESTINY_TOWER_MS_SIGNUP_END_HHMM');
    visible(ui.btnTowerSignIn, true);
    ui.btnTowerSignIn.label = strGet(isSigned ? SIGNED_UP : SIGN_UP);
    ui.btnTowerSignIn.enabled = step === Step.signUp && !isSigned && !isSignUpOver(end, left);
  } else if (!mustWait) showPlace(ui, schedule);
}

/** How far up the player is, and what that brings. */
function showPlace(ui: TowerUi, { mult_server: isMulti, msg_toptype, show_toptype }: DestinyTowerSchedule): void {
  visible(ui.g_tower_item, true);
  const { posRate, Rank } = ZXDestinyTowerUserMgr.Ins.UserInfo;
  const ownPlace = ZXToptenzMgr.Ins.GetMyVal(msg_toptype);
  const place = isMulti ? posRate : ownPlace;
  const awards = s_pk_daypos_award.Ins;
  const award = (isMulti ? awards.FilterAward(MULTI_SERVER, posRate, Rank) : undefined) ?? awards.FilterAward(show_toptype, ownPlace);
  const gifts = award ? s_gift.Ins.Query(award.sk_gift) : [];
  ui.tower_top_val.textFlow = place === FIRST ? strHtmlFormateParse(FIRST_PLACE) : strHtmlFormateParse(TOP, place / 100);
  for (const [n, slot] of ui.tower_item.entries()) {
    visible(slot, !!gifts[n]);
    if (gifts[n]) item.SetBase(slot, gifts[n]);
  }
  visible(ui.tower_no_item, !gifts.length);
}

/** Counts down to the end of the step. */
export function showTowerTime(ui: TowerUi): void {
  const { step, time_strid, left_time } = ZXTowerRankMgr.Ins.GetData();
  if (step >= Step.signUp && step <= Step.awarded) ui.tower_time.text = strFormat(time_strid, getTimeLeft2Str(left_time));
  else visible(ui.g_tower, false);
}
