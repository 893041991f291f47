/** Colours that mean something. */

import { s_config } from '#game/data/tables/s_config';
import { s_growth_vip } from '#game/data/tables/s_growth_vip';
import { GetColorByQua, GetStrokeColorByQua } from '#game/model/qualityColour';
import type { ColorMatrix, DisplayObject } from '#platform/display/DisplayObject';
import type { Label } from '#platform/ui/Label';

const GREY: ColorMatrix = [0.3, 0.59, 0.11, 0, 0, 0.3, 0.59, 0.11, 0, 0, 0.3, 0.59, 0.11, 0, 0, 0, 0, 0, 1, 0];

/** Fulfilled costs and conditions have the green of quality 2, all others the red of quality 6. */
const MET = 2;
const UNMET = 6;

/** Sets the colour of the outline only if the label has one. */
function colour(label: Label | undefined, text: number, stroke: number): void {
  if (!label) return;
  label.textColor = text;
  if (label.stroke) label.strokeColor = stroke;
}

function colourByQuality(label: Label | undefined, quality: number): void {
  colour(label, GetColorByQua(quality), GetStrokeColorByQua(quality));
}

export function SetTextWithQua(label: Label | undefined, text: string, quality: number): void {
  if (!label) return;
  label.text = text;
  colourByQuality(label, quality);
}

/** Colours a cost or a condition by whether it is met. */
export function SetCommonTextColor(label: Label | undefined, isMet: boolean): void {
  colourByQuality(label, isMet ? MET : UNMET);
}

export function GetColorWGrowthVIP(level: number): number {
  return s_growth_vip.Ins.Query(level)?.name_color ?? (s_config.Ins.QueryVal('NAME_VIP0_COLOR') || 0xffffff);
}

export function GetColorWStrokeGrowthVIP(level: number): number {
  return s_growth_vip.Ins.Query(level)?.name_color_stroke ?? s_config.Ins.QueryVal('NAME_VIP0_OUTLINE');
}

export function SetUserNameWithGrowthVip(label: Label | undefined, name: string, level = 0): void {
  if (!label) return;
  label.text = name;
  colour(label, GetColorWGrowthVIP(level), GetColorWStrokeGrowthVIP(level));
}

export function setComponentGray(control: DisplayObject | undefined, isGray: boolean): void {
  setComponentWithColorFilter(control, GREY, isGray);
}

export function setComponentWithColorFilter(control: DisplayObject | undefined, filter: ColorMatrix, on: boolean): void {
  if (control) control.colorMatrix = on ? filter : undefined;
}
