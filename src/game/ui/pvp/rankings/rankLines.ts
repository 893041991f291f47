import { visible } from '#core/ui/visible';
import { NumValFormate, PowerFormate } from '#game/data/text/numberTexts';
import { ZXComAttrMgr } from '#game/model/ZXComAttrMgr';
import { ZXDecorateMgr } from '#game/model/ZXDecorateMgr';
import { labelOf, partOf, setText } from '#game/ui/common/fill';
import { tmpHeadParam } from '#game/ui/common/HeadParam';
import { head } from '#game/ui/common/head';
import { SetNameFrame } from '#game/ui/common/helpers';
import { SetRankPosFlag } from '#game/ui/common/main/badges';
import { SetUserNameWithGrowthVip } from '#game/ui/common/main/colours';
import { whenSkinned } from '#game/ui/common/wearSkin';
import { Component } from '#platform/ui/Component';
import { Image } from '#platform/ui/Image';
import { Attr } from '#wire/Attr';
import type { ToptenzGuildInfo } from './ToptenzData';
import type { ToptenzUserInfo } from './ToptenzUserInfo';
import { ZXToptenzMgr } from './ZXToptenzMgr';

/** One line of a ranking, ready to be shown. If your ranking shows something else, replace it: `{ ...playerLine(row), score: mapName }`. */
export interface RankLine {
  readonly place: number;
  /** The player whose head is shown; undefined for a guild. */
  readonly face?: ToptenzUserInfo | 'me';
  readonly name: string;
  readonly growthVip?: number;
  readonly nameFrame?: number;
  readonly power: string;
  readonly score: string;
}

export const playerLine = (row: ToptenzUserInfo): RankLine => ({
  place: row.pos,
  face: row,
  name: row.name,
  growthVip: row.growthVip,
  nameFrame: row.nNameFrame,
  power: PowerFormate(row.battlePower),
  score: NumValFormate(row.val),
});

export const guildLine = (row: ToptenzGuildInfo): RankLine => ({
  place: row.pos,
  name: row.guildName,
  power: PowerFormate(row.guildPower),
  score: NumValFormate(row.val),
});

/** The player's own line. He need not be in the ranking. */
export function ownLine(topType: number): RankLine {
  const attributes = ZXComAttrMgr.Ins;
  return {
    place: ZXToptenzMgr.Ins.GetMyPos(topType),
    face: 'me',
    name: attributes.Query(Attr.roleName, ''),
    growthVip: attributes.Query(Attr.growthVipLevel, 0),
    nameFrame: ZXDecorateMgr.Ins.GetUsingNameDecorate(),
    power: PowerFormate(attributes.Query(Attr.battlePower, 0)),
    score: NumValFormate(ZXToptenzMgr.Ins.GetMyVal(topType)),
  };
}

/** Shows a line in `control`. Of `pos`, `head`, the name, `namecard`, `power` and `score`, it fills those that the skin has. */
export function showRankLine(control: Component, line: RankLine, namePart = 'Name'): void {
  whenSkinned(control, () => drawLine(control, line, namePart));
}

function drawLine(control: Component, line: RankLine, namePart: string): void {
  SetRankPosFlag(labelOf(control, 'pos'), line.place);
  SetUserNameWithGrowthVip(labelOf(control, namePart), line.name, line.growthVip);
  setText(control, 'power', line.power);
  setText(control, 'score', line.score);
  const frame = partOf(control, 'namecard');
  if (frame instanceof Image) SetNameFrame(frame, line.nameFrame ?? 0, labelOf(control, namePart));
  const portrait = partOf(control, 'head');
  if (portrait instanceof Component) showFace(portrait, line.face);
}

function showFace(portrait: Component, face: RankLine['face']): void {
  visible(portrait, !!face);
  if (face === 'me') head.SetMyHead(portrait);
  else if (face) head.SetHead(portrait, tmpHeadParam.get().SetRankInfo(face).SetPlayerID(face.idRole));
}
