/** A player's figure in the cells of the tournament. If a cell has two of them, the names of their parts end with 0 and 1. */
import { each, type Parts, type Ui } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { NumValFormate } from '#game/data/text/numberTexts';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { MainCommon } from '#game/ui/common/MainCommon';
import { tmpMdParams } from '#game/ui/common/ModelParams';
import { UIEffect } from '#game/ui/common/UIEffect';
import { UIMapRole } from '#game/ui/common/UIMapRole';
import { getWnd } from '#game/ui/getWnd';
import type { Component } from '#platform/ui/Component';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { UIComponent } from '#platform/ui/UIComponent';
import { FormType } from '#wire/FormType';
import type { ServerPKUserDetail } from './records';
import { LOST_PICTURE, serverName, WON_PICTURE } from './words';

const NOT_DRAWN = 'ywwd206_png';
const VACANT = 'ywwd206_1_png';

export const contenderParts = {
  gNobody: UIComponent,
  imgNo: Image,
  gInfo: UIComponent,
  role: UIMapRole,
  Artifact_g: UIComponent,
  myself: UIComponent,
  power: Label,
  sName: Label,
  state: Image,
};

export const pairParts: Parts = Object.fromEntries(Object.entries(contenderParts).map(([name, cls]) => [name, each<object>(cls, 0, 1)]));

/** The controls of one player in a cell. */
const contenderOf = (cell: Component, suffix: number | ''): Ui<typeof contenderParts> =>
  Object.fromEntries(Object.keys(contenderParts).map((name) => [name, cell.parts[name + suffix]])) as Ui<typeof contenderParts>;

/** `idWinner` is 0 if no outcome shall be shown. */
export function showContender(cell: Component, suffix: number | '', side: ServerPKUserDetail | undefined, idWinner: number): void {
  if (!cell.skin) return;
  const ui = contenderOf(cell, suffix);
  const fighter = side?.idUser ? side : undefined;
  const hasLost = !!idWinner && idWinner !== fighter?.idUser;
  visible(ui.gNobody, !fighter);
  visible(ui.gInfo, !!fighter);
  ui.imgNo.source = side ? VACANT : NOT_DRAWN;
  ui.state.source = fighter && idWinner ? [WON_PICTURE, LOST_PICTURE][Number(hasLost)] : undefined;
  MainCommon.SetArtifactBall(cell, fighter?.nFacadeCardGodWeapon ?? 0, fighter?.nFacadeCardGodWeaponStar ?? 0, suffix);
  if (!fighter) {
    UIEffect.DelModel(ui.role);
    return;
  }
  UIEffect.SetModel(ui.role, tmpMdParams.get().CardType(fighter.nFacadeCard).Star(fighter.nFacadeCardStar));
  MainCommon.setComponentWithColorFilter(ui.role, ZX_GLOBAL.SERVER_PK_ROLE_FILTER, hasLost);
  MainCommon.setComponentWithColorFilter(ui.Artifact_g, ZX_GLOBAL.SERVER_PK_BALL_FILTER, hasLost);
  MainCommon.SetUserNameWithGrowthVip(ui.sName, serverName(fighter.nSvrID, fighter.szName), fighter.nGrowthVip);
  visible(ui.myself, MainCommon.IsMe(fighter.idUser));
  ui.power.text = NumValFormate(fighter.nBattlePower);
}

export function openDefence(side: ServerPKUserDetail | undefined): void {
  if (side?.idUser) getWnd('WndPKDef').Open(side.idUser, FormType.serverPk);
}
