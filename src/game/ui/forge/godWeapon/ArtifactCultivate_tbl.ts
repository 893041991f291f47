/*
 * Draws a god weapon as a row in a list, in two variants that look alike but act differently. The
 * row's data is just the weapon's type; the shared base looks up the table row and the player's
 * weapon for it and fills the parts. The variants decide what a tap does and whether a dot
 * appears, and both are registered with the same skin.
 */
import { strGet } from '#core/base/strings';
import { BaseItemRenderer } from '#core/ui/BaseItemRenderer';
import { registerView } from '#core/ui/views';
import { s_god_weapon } from '#game/data/tables/s_god_weapon';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { GodWeaponFlag } from '#game/flag/forge/GodWeaponFlag';
import { GodWeaponGemFlag } from '#game/flag/forge/GodWeaponGemFlag';
import { item } from '#game/ui/common/item';
import { getWnd } from '#game/ui/getWnd';
import { Group } from '#platform/ui/Group';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { cardRowOf } from '../equipment/pieces';
import { starOfWeapon } from './weaponRules';
import { ZXGodWeaponMgr } from './ZXGodWeaponMgr';

const NOT_WORN = 440000184;

const parts = { gTbl: Group, sName: Label, artifact: Image, gLock: Group, owner: Label, qua: Image, flag: Image };

/** A god weapon in a list, by its type. */
abstract class ArtifactCultivate_tblBase extends BaseItemRenderer<typeof parts, number> {
  protected abstract OnTap(): void;

  /**
   * Rows show no dot unless a variant overrides this.
   */
  protected get hasDot(): boolean {
    return false;
  }

  override OnCreateTbl(): void {
    // The handler is bound once, and `OnTap` reads `data` at the moment of the tap, so it follows
    // the row when its data changes.
    this.tap(this.ui.gTbl, () => this.OnTap());
  }

  OnDataChg(): void {
    const { ui, data: type } = this;
    const row = s_god_weapon.Ins.Query(type);
    // A type missing from the table returns here, and the row keeps what it showed before.
    if (!row) return;
    const weapon = ZXGodWeaponMgr.Ins.QueryGodWeapon(type);
    ui.sName.text = item.GetName(type);
    ui.artifact.source = row.sk_img;
    ui.gLock.visible = !weapon;
    // Three cases: no weapon gives an empty text, a weapon whose card has no row gives the text
    // for not worn, and otherwise the card's name is shown.
    ui.owner.text = weapon ? (cardRowOf(weapon.idWearCard)?.sk_name ?? strGet(NOT_WORN)) : '';
    // The quality becomes part of the picture's name: quality 3 gives `ywtybg041_3_png`. It is
    // also worked out for a locked weapon.
    ui.qua.source = `ywtybg041_${ZX_GLOBAL.GetCardQua(starOfWeapon(type))}_png`;
    ui.flag.visible = this.hasDot;
  }
}

/** A god weapon whose tap opens its window. */
export class ArtifactCultivate_tbl extends ArtifactCultivate_tblBase {
  protected override get hasDot(): boolean {
    // One dot stands for both the weapon itself and the gems in it.
    return GodWeaponFlag.Ins.GetFlag(this.data) || GodWeaponGemFlag.Ins.GetFlagByType(this.data);
  }

  protected OnTap(): void {
    getWnd('WndGodWeaponMain').Open(this.data);
  }
}

/** A god weapon whose tap gives it to the chosen hero. */
export class ArtifactCultivate_tbl2 extends ArtifactCultivate_tblBase {
  protected OnTap(): void {
    // Just the weapon type is passed; the hero is known to the window that is called.
    getWnd('WndGodWeaponPick').OnBtnWear(this.data);
  }
}

registerView('ArtifactCultivate_tbl', ArtifactCultivate_tbl, parts, 'Artifact_cultivate_tblSkin');
registerView('ArtifactCultivate_tbl2', ArtifactCultivate_tbl2, parts, 'Artifact_cultivate_tblSkin');
