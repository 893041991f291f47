import { SkillEvtAction, SkillEvtActionTime } from './SkillEvtAction';
import { SkillEvtArrow, SkillEvtArrowPingpong } from './SkillEvtArrow';
import { SkillEvtAtkPos } from './SkillEvtAtkPos';
import { SkillEvtAtkPosB, SkillEvtAtkPosB_Col, SkillEvtAtkPosB_Fix, SkillEvtAtkPosB_Row } from './SkillEvtAtkPosB';
import { SkillEvtAtkPosS, SkillEvtAtkPosS_Col, SkillEvtAtkPosS_Fix, SkillEvtAtkPosS_Row } from './SkillEvtAtkPosS';
import { SkillEvtBlackHole } from './SkillEvtBlackHole';
import { SkillEvtRotate, SkillEvtScale } from './SkillEvtBody';
import { SkillEvtCastWnd } from './SkillEvtCastWnd';
import { SkillEvtEffect } from './SkillEvtEffect';
import { SkillEvtEffect2 } from './SkillEvtEffect2';
import { SkillEvtEffect3 } from './SkillEvtEffect3';
import { SkillEvtBackUpRun, SkillEvtPreBtlRun } from './SkillEvtEnter';
import { SkillEvtFading } from './SkillEvtFading';
import { SkillEvtFly } from './SkillEvtFly';
import { SkillEvtFocuseTarget } from './SkillEvtFocuseTarget';
import { SkillEvtFSS } from './SkillEvtFSS';
import { SkillEvtHit } from './SkillEvtHit';
import { SkillEvtHit2 } from './SkillEvtHit2';
import { SkillEvtHitBack, SkillEvtHitBack2 } from './SkillEvtHitBack';
import { SkillEvtMapBlack } from './SkillEvtMapBlack';
import { SkillEvtMapColorChg } from './SkillEvtMapColorChg';
import { SkillEvtMapEffect } from './SkillEvtMapEffect';
import { SkillEvtOrb } from './SkillEvtOrb';
import { SkillEvtRotateSkin } from './SkillEvtRotateSkin';
import { SkillEvtRunBack } from './SkillEvtRunBack';
import { SkillEvtRoleShake, SkillEvtShake } from './SkillEvtShake';
import { SkillEvtSkyItem } from './SkillEvtSkyItem';
import { SkillEvtTopWnd } from './SkillEvtTopWnd';
import { SkillEvtTrail } from './SkillEvtTrail';
import { SkillEvtClient, SkillEvtSound, SkillEvtSuperCardShow, SkillEvtWait } from './simpleSteps';
import type { ZXSkillEvtBase } from './ZXSkillEvtBase';

/** The steps of shows by their types, as `eventForms` numbers them. */
export const skillEvents = (): Readonly<Record<number, new () => ZXSkillEvtBase>> => ({
  1: SkillEvtAtkPos,
  2: SkillEvtAction,
  3: SkillEvtHit,
  4: SkillEvtMapEffect,
  5: SkillEvtHitBack,
  6: SkillEvtEffect,
  7: SkillEvtArrow,
  8: SkillEvtShake,
  9: SkillEvtClient,
  10: SkillEvtSkyItem,
  11: SkillEvtFading,
  12: SkillEvtRunBack,
  13: SkillEvtRotate,
  14: SkillEvtFly,
  15: SkillEvtScale,
  16: SkillEvtOrb,
  17: SkillEvtFSS,
  18: SkillEvtTrail,
  19: SkillEvtAtkPosB,
  20: SkillEvtBackUpRun,
  21: SkillEvtAtkPosS,
  22: SkillEvtHit2,
  23: SkillEvtHitBack2,
  24: SkillEvtEffect2,
  25: SkillEvtEffect3,
  26: SkillEvtRotateSkin,
  27: SkillEvtCastWnd,
  28: SkillEvtRoleShake,
  29: SkillEvtTopWnd,
  30: SkillEvtSound,
  31: SkillEvtArrowPingpong,
  32: SkillEvtMapBlack,
  33: SkillEvtPreBtlRun,
  34: SkillEvtAtkPosS_Col,
  35: SkillEvtAtkPosS_Row,
  36: SkillEvtAtkPosS_Fix,
  37: SkillEvtAtkPosB_Col,
  38: SkillEvtAtkPosB_Row,
  39: SkillEvtAtkPosB_Fix,
  40: SkillEvtActionTime,
  41: SkillEvtFocuseTarget,
  42: SkillEvtMapColorChg,
  43: SkillEvtBlackHole,
  44: SkillEvtSuperCardShow,
  45: SkillEvtWait,
});
