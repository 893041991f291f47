/*
 * Supplies countQuickFights with the player's live attributes, the settings and the server time.
 */
import { s_config } from '#game/data/tables/s_config';
import { s_vip2 } from '#game/data/tables/s_vip2';
import { ZXComAttrMgr } from '#game/model/ZXComAttrMgr';
import { TimeSeviceGet } from '#game/net/TimeSeviceGet';
import type { RapidFightData } from './quickFights';
import { countQuickFights } from './quickFights';

/** The player's quick fights of today. */
export const ownQuickFights = (): RapidFightData =>
  countQuickFights({
    now: TimeSeviceGet.Ins.NowSec,
    attribute: (id) => ZXComAttrMgr.Ins.Query(id, 0),
    setting: (name) => s_config.Ins.QueryVal(name),
    privilege: (id) => {
      // The value is read at the first level that has the privilege, not at the player's own, so
      // higher levels add nothing more.
      const level = s_vip2.Ins.QueryMinLev(id);
      return { level, value: s_vip2.Ins.QueryVipNum(id, level) };
    },
  });
